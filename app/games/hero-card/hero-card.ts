// The child's hero in everything it wears, drawn from the same pictures as in the games.

import { anchorOf } from '../../../games/kit/anchor';
import { ballOf, LOOK, LOOK_ORDER } from '../../../games/kit/look-tables';
import { ballColor } from '../../../games/kit/place';
import { recolored } from '../../../games/kit/recolor';
import { newSurface } from '../../../games/kit/surface';
import type { World } from '../../../shared/child-state';
import { rw3Colors } from '../../../shared/clubs';
import { SIYANIE } from '../../../shared/wardrobe';
import { rw3 } from '../../rewards/bound';
import { g3GoalItem, g3Look } from '../../rules/rounds/goals';
import { g3 } from '../bound';
import { type CardSheet, g3HcAtlas, g3HcFile, g3HcPicture } from './files';

export interface HeroDrawing {
  surface: HTMLCanvasElement;
  /** What was drawn, from the back, for diagnosis. */
  drawn: string[];
  /** Where the hero stands. */
  foot: readonly [x: number, y: number];
  /** Top of the head. */
  top: number;
}

/** What the child wears, in the order of drawing. Earned items come last: of two for one place, the last is seen. */
export function g3HcItems(world: World): string[] {
  const worn = Object.values(g3Look(g3(), rw3(), world).slots);
  const isEarned = (id: string): boolean => g3GoalItem(id) !== null;
  return [...worn.filter((id) => !isEarned(id)), ...worn.filter(isEarned)];
}

// ---------------------------------------------------------------- football

/** The sheet's picture in a colour; without a mask or a proper colour as it was painted. */
export function g3HcTint({ picture, mask }: CardSheet, color: string | null): HTMLImageElement | HTMLCanvasElement {
  return mask && color && /^#[0-9a-f]{6}$/i.test(color) ? recolored(picture, mask, color) : picture;
}

/** A ball's frame is 216 high, a little more than the ball itself: 2.1 of its radii. */
const BALL_SCALE = 2.1 / 216;

export async function g3HcFootball(items: string[]): Promise<HeroDrawing> {
  const [, color1, color2] = rw3Colors(rw3().pick.football);
  const colors = new Map<string, string | null>();
  for (const id of items) {
    const look = LOOK[id];
    if (look) colors.set(look.layer, look.color);
  }
  const layers = LOOK_ORDER.filter((layer) => colors.has(layer));
  const ballName = ballOf(items) ?? 'fb-ball';
  const [hero, ball, ...worn] = await Promise.all([
    g3HcAtlas('hero-card'),
    g3HcAtlas(ballName).catch(() => null),
    ...layers.map((layer) => g3HcAtlas(`hero-card-${layer}`).catch(() => null)),
  ]);

  const base = hero.entry.frames[0]!;
  const surface = newSurface(base.w, base.h);
  const g = surface.getContext('2d')!;
  const drawn: string[] = [];

  /** Draws a frame with its anchor on a point. */
  const put = (sheet: CardSheet, frame: number, color: string | null, x: number, y: number, scale = 1): void => {
    const f = sheet.entry.frames[frame];
    if (!f) return;
    const pin = anchorOf(f);
    const [left, top] = [x - pin.x * scale, y - pin.y * scale];
    g.drawImage(g3HcTint(sheet, color), f.x, f.y, f.w, f.h, left, top, f.w * scale, f.h * scale);
  };

  const [ballX, ballY, radius] = hero.entry.ball ?? [];
  if (ball && ballX !== undefined && ballY !== undefined && radius !== undefined) {
    const color = ballName === 'fb-ball-club' ? ballColor([color1, color2]) : null;
    put(ball, 0, color, ballX, ballY, radius * BALL_SCALE);
    drawn.push(ballName);
  }
  const { x, y } = anchorOf(base);
  put(hero, 0, items.includes('f-siyanie-kit') ? SIYANIE : color1, x, y);
  drawn.push('hero');
  layers.forEach((layer, i) => {
    const sheet = worn[i];
    if (!sheet) return;
    const frames = sheet.entry.anims?.[layer]?.[0];
    for (const frame of Array.isArray(frames) ? frames : []) put(sheet, frame, colors.get(layer) ?? null, x, y);
    drawn.push(layer);
  });
  return { surface, drawn, foot: [x, y], top: 0 };
}

// ---------------------------------------------------------------- stage

/** Set by the data file beside the stage hero's pictures. */
interface StageHero {
  /** Size of every picture. */
  w: number;
  h: number;
  anchor?: [number, number];
  /** Places from the back. */
  order: string[];
  /** Item → layer, and layer → place. */
  items: Record<string, string>;
  slot: Record<string, string>;
  /** Hero → layer → picture. */
  heroes: Record<string, Record<string, string>>;
}
declare global {
  interface Window {
    G3_HERO_CARD?: StageHero;
  }
}

const STAGE = 'games/assets/rivodezod/hero-card/';
/** Share of a picture's height above the hero's head. */
const HEADROOM = 0.118;

export async function g3HcScene(items: string[]): Promise<HeroDrawing> {
  await g3HcFile(`${STAGE}hero-card.js`);
  const data = window.G3_HERO_CARD;
  const files = data?.heroes[g3().hero === 'rivodezod' ? 'zaviduvu' : 'artist'];
  if (!data || !files?.base) throw new Error('hero-card');

  const worn = new Map([['base', 'base']]);
  for (const id of items) {
    const layer = data.items[id];
    if (layer && files[layer]) worn.set(data.slot[layer] ?? layer, layer);
  }
  const layers = data.order.flatMap((place) => worn.get(place) ?? []);
  const pictures = await Promise.all(
    layers.map((layer) => {
      const picture = g3HcPicture(STAGE + files[layer]);
      return layer === 'base' ? picture : picture.catch(() => null);
    }),
  );

  const { w, h, anchor = [w / 2, h] } = data;
  const surface = newSurface(w, h);
  const g = surface.getContext('2d')!;
  for (const picture of pictures) if (picture) g.drawImage(picture, 0, 0, w, h);
  const drawn = layers.filter((_, i) => pictures[i]);
  return { surface, drawn, foot: anchor, top: Math.round(HEADROOM * h) };
}
