// A hero's three sheets of the look studio: the body, and two catalogues of things to lay over it.
import { canvas } from '../engine/canvas';
import { type Clay, clearClay, createClay } from '../engine/clay';
import type { Easel, View } from '../engine/easel';
import { type Shot, shoot } from '../engine/shoot';
import { type Pose, solve } from '../engine/skeleton';
import { CATALOGUES, type CatalogueKey, type Slot, type ThingId } from '../facts/catalogue';
import { ICON, type STUDIO } from '../facts/studio';
import type { Figure } from '../figure/figure';
import { sculpt } from '../figure/sculpt';
import { figureShot } from '../figure/shot';
import { arm, leg, pose } from '../poses/words';
import type { Frame, Recipe } from '../press/recipe';
import { ACCESSORIES } from './accessories';
import { BOTTOMS } from './bottoms';
import { EFFECTS } from './effects';
import { HATS } from './hats';
import { ARTIST, type Hero } from './models';
import { SHOES } from './shoes';
import { RAD, spread, type Thing, v } from './tailor';
import { TOPS } from './tops';

const THINGS: Record<ThingId, Thing> = { ...HATS, ...TOPS, ...BOTTOMS, ...SHOES, ...ACCESSORIES, ...EFFECTS };
/** These don't follow the pose: one drawing serves all three. */
const STANDING: ThingId[] = ['boombox', 'snowfall', 'planet-rings', 'pyro'];
const PITCH = 7;
const LINE = 2.5;
/** Free pixels round a drawing. */
const MARGIN = 9;
/** Icons show a thing on nobody, sleeves and legs a little apart. */
const HANGER = pose({
  hips: [0, 0, 0],
  armL: arm([0.52, -0.84, 0.05], [1, 0, -0.2]),
  armR: arm([0.52, -0.84, 0.05], [1, 0, -0.2]),
  legL: leg([0.15, 0, 0]),
  legR: leg([0.15, 0, 0]),
});
/** For a shoe, which is shown from its side. */
const ON_ONE_FOOT = pose({ hips: [0, 0.015, 0], legR: leg([0, 0, 0], [0, -58, 0]) });

function tryOn(clay: Clay, id: ThingId, fig: Figure, stance: Pose, icon: boolean): void {
  const from = clay.points;
  THINGS[id]({ clay, fig, bones: solve(fig.build, stance), pose: stance, items: [], icon });
  for (let i = from; i < clay.points; i++) clay.info[i * 4] |= 16;
}

let scratch: Clay | undefined;
/** How far something reaches in the picture, in units from the floor point. */
function extent(model: (clay: Clay) => void, pitch: number) {
  scratch ??= createClay();
  clearClay(scratch);
  model(scratch);
  const up = v(0, Math.cos(pitch * RAD), -Math.sin(pitch * RAD));
  const box = { left: Infinity, right: -Infinity, low: Infinity, high: -Infinity };
  for (let i = 0; i < scratch.points; i++) {
    const p = v(0, 0).fromArray(scratch.pos, i * 3);
    box.left = Math.min(box.left, p.x);
    box.right = Math.max(box.right, p.x);
    box.low = Math.min(box.low, p.dot(up));
    box.high = Math.max(box.high, p.dot(up));
  }
  return box;
}

/** No larger than it must be, so that many share the easel; its floor point is a whole pixel, so that layers agree. */
function viewOf(model: (clay: Clay) => void, scale: number): View {
  const { left, right, low, high } = extent(model, PITCH);
  const pixels = (units: number) => Math.ceil(units * scale) + MARGIN;
  const [ax, ay] = [pixels(-left), pixels(high)];
  return { yaw: 0, pitch: PITCH, scale, ax, ay, w: ax + pixels(right), h: ay + pixels(-low) };
}

function body(clay: Clay, hero: Hero, stance: Pose, fig = hero.fig): void {
  const model = sculpt(clay, fig, solve(fig.build, stance), stance);
  hero.outfit?.(model);
}

function bodyShot(hero: Hero, stance: Pose): Shot<Frame['points']> {
  const model = (clay: Clay) => {
    body(clay, hero, stance);
    return {};
  };
  return { ...figureShot({ fig: hero.fig, pose: stance, view: viewOf(model, hero.scale) }), model, line: LINE };
}

/** The body as it hides parts of a thing. A hat covers hair and ears, and nothing shines through a jacket. */
function hiding({ fig }: Hero, id: ThingId): Figure {
  const wear = fig.wear.filter((name) => name !== 'emblem');
  if (!(id in HATS)) return { ...fig, wear };
  return { ...fig, ears: undefined, locks: [], wear: wear.filter((name) => name !== 'tails') };
}

function layerShot(hero: Hero, id: ThingId, slot: Slot, stance: Pose): Shot<Frame['points']> {
  const thing = (clay: Clay) => tryOn(clay, id, hero.fig, stance, false);
  return {
    view: viewOf(thing, hero.scale),
    alone: true,
    line: LINE,
    model(clay) {
      // An effect stays whole: the game draws the body over it, and a cut would leave a seam.
      if (slot !== 'fx') body(clay, hero, stance, hiding(hero, id));
      thing(clay);
      return {};
    },
  };
}

/** Both heroes choose from the same icons. */
function iconShot(id: ThingId, slot: Slot): Shot<Frame['points']> {
  const model = (clay: Clay) => {
    tryOn(clay, id, ARTIST.fig, slot === 'shoes' ? ON_ONE_FOOT : HANGER, true);
    return {};
  };
  const pitch = id === 'headband' ? 30 : slot === 'shoes' || slot === 'head' ? 14 : PITCH;
  const { left, right, low, high } = extent(model, pitch);
  const scale = (ICON - 2 * MARGIN) / Math.max(right - left, high - low);
  const [ax, ay] = [(ICON - (left + right) * scale) / 2, (ICON + (low + high) * scale) / 2];
  return { view: { yaw: 0, pitch, scale, w: ICON, h: ICON, ax, ay }, line: LINE, model };
}

/** A pale rim like a sticker's: black things must show on a dark rail. */
function sticker(icon: Frame): Frame {
  const [colour, g] = canvas(ICON, ICON);
  for (const a of spread(0, 330, 12)) g.drawImage(icon.colour, 3 * Math.cos(a * RAD), 3 * Math.sin(a * RAD));
  g.globalCompositeOperation = 'source-in';
  g.fillStyle = '#fff6fd';
  g.fillRect(0, 0, ICON, ICON);
  g.globalCompositeOperation = 'source-over';
  g.drawImage(icon.colour, 0, 0);
  return { ...icon, colour, ax: ICON / 2, ay: ICON / 2, whole: true };
}

/** Lets the eyes show through tinted glass. */
function glaze({ colour, mask }: Frame): void {
  const g = colour.getContext('2d')!;
  g.globalCompositeOperation = 'destination-out';
  g.globalAlpha = 0.42;
  g.drawImage(mask, 0, 0);
}

function catalogue(easel: Easel, hero: Hero, key: CatalogueKey): Frame[] {
  const things = CATALOGUES[key];
  const shots = things.flatMap(([id, , slot]) => {
    const own = hero.poses.map((stance) => layerShot(hero, id, slot, stance));
    return STANDING.includes(id) ? own.map(() => own[0]) : own;
  });
  const different = [...new Set(shots)];
  const drawings = shoot(easel, different);
  const layers = shots.map((shot) => drawings[different.indexOf(shot)]);
  const icons = shoot(
    easel,
    things.map(([id, , slot]) => iconShot(id, slot)),
  );
  return things.flatMap(([id], i) => {
    const worn = layers.slice(3 * i, 3 * i + 3);
    if (id === 'visor') worn.forEach(glaze);
    return [...worn, sticker(icons[i])];
  });
}

export const studioSheets = (facts: Record<keyof typeof STUDIO, Recipe['facts']>, hero: Hero): Recipe[] => [
  {
    key: 'sh-look-body',
    facts: facts['sh-look-body'],
    draw: (easel) =>
      shoot(
        easel,
        hero.poses.map((stance) => bodyShot(hero, stance)),
      ),
  },
  ...(Object.keys(CATALOGUES) as CatalogueKey[]).map(
    (key): Recipe => ({ key, facts: facts[key], draw: (easel) => catalogue(easel, hero, key) }),
  ),
];
