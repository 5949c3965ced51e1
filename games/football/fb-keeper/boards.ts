// The child's club and captain in the stands; in the intro also the captain's card and the jerks to know.

import { sleep } from '../../../shared/time';
import { clamp } from '../../../shared/values';
import type { Captain, Ctx2D, Drawable, Rect } from '../../kit/contract';
import { disc, INK, line, polygon, stroke } from '../../kit/pen';
import { bake, free, takePicture } from '../../kit/sheets';
import { boardsY } from './effects';
import type { Match } from './match';
import { capName } from './settings';
import { paint } from './shapes';
import type { Scene } from './wardrobe';
import { hasCrosses } from './waves';

const WHITE = '#ffffff';
const NAVY = '#1d2f55';
const BOARD = 'rgba(5,10,22,.86)';
const CARD = 'rgba(7,16,31,.85)';
const EDGE = 'rgba(255,210,63,.7)';

export function plate(g: Ctx2D, m: Match, box: Rect, r: number, fill: string, edge: string, width: number): void {
  m.ctx.gfx.rrect(g, box.x, box.y, box.w, box.h, r);
  paint(g, fill);
  stroke(g, edge, width);
}

const label = (g: Ctx2D, { ctx }: Match, text: string, x: number, y: number, size: number, color = WHITE): void =>
  ctx.gfx.text(g, text, x, y, { size, color, align: 'left' });

/** (x, y) is the top of its pole; k from 0 to 1 unfurls it a little more. */
export function clubFlag(g: Ctx2D, { look, t }: Match, x: number, y: number, k: number, foot = y + 48): void {
  const stripe = (34 + 10 * k) / 6;
  line(g, INK, 2.5, [x, foot], [x, y]);
  for (const [first, color] of [look.CC1, look.CC2].entries()) {
    g.beginPath();
    for (let i = first; i < 6; i += 2) {
      const left = x + i * stripe;
      const top = y + 3 * Math.sin(8 * t + i);
      g.moveTo(left, top);
      g.lineTo(left + stripe, top + 1.5 * Math.sin(8 * t + i + 1));
      g.lineTo(left + stripe, top + 22);
      g.lineTo(left, top + 22);
    }
    paint(g, color);
  }
}

function clubDisc(g: Ctx2D, m: Match, emblem: Drawable | null, x: number, y: number, r: number): void {
  const { short, colors, dark } = m.look.CLUB!;
  if (emblem) {
    g.drawImage(emblem, x - r, y - r, 2 * r, 2 * r);
    return;
  }
  disc(g, x, y, r, colors[0] ?? NAVY);
  stroke(g, m.look.CC2, 2);
  m.ctx.gfx.text(g, short.slice(0, 3), x, y, { size: 0.8 * r, color: dark ? INK : WHITE });
}

function clubBoard(g: Ctx2D, m: Match, emblem: Drawable | null, middle: number, y: number): void {
  const { CLUB, DREAM, GOLDC } = m.look;
  const name = DREAM?.name.slice(0, 18) ?? '';
  g.font = `14px ${m.ctx.fonts.display}`;
  const w = (CLUB ? 76 : 0) + (name ? 12 + Math.max(8.5 * name.length, g.measureText(name).width + 2) : 0);
  if (!w) return;
  const x = middle - w / 2;
  plate(g, m, { x, y, w, h: 30 }, 7, BOARD, DREAM ? DREAM.color || GOLDC : (CLUB?.colors[0] ?? EDGE), 2);
  if (name) label(g, m, name, x + (CLUB ? 76 : 8), y + 16, 14);
  if (!CLUB) return;
  clubDisc(g, m, emblem, x + 18, y + 15, 11);
  m.ctx.gfx.text(g, CLUB.num || '', x + 50, y + 16, { size: 18, color: GOLDC });
}

function captainBoard(g: Ctx2D, m: Match, captain: Captain, middle: number, y: number): void {
  const name = capName(captain);
  // Some have no number.
  const [left, room] = captain.num ? [38, 70] : [16, 32];
  const w = Math.min(0.62 * m.L.W, room + 11 * name.length);
  const x = middle - w / 2;
  plate(g, m, { x, y, w, h: 30 }, 7, BOARD, EDGE, 1.5);
  m.ctx.gfx.text(g, captain.num ?? '', x + 20, y + 16, { size: 18, color: m.look.GOLDC });
  label(g, m, name, x + left, y + 16, 15);
}

/** The surface with both boards, from the middle of the captain's board's top edge. */
const BOTH = { x: -160, y: -38, w: 320, h: 70 };

function bakeBoards({ m, sheets }: Scene, emblem: Drawable | null): void {
  const d = Math.min(2, m.ctx.gfx.dpr || 1);
  bake(sheets, 'boards', BOTH.w * d, BOTH.h * d, (g) => {
    g.setTransform(d, 0, 0, d, -BOTH.x * d, -BOTH.y * d);
    clubBoard(g, m, emblem, 0, -36);
    if (m.round.captain) captainBoard(g, m, m.round.captain, 0, 0);
  });
}

/** They are written once, and again when the club's emblem has come: writing a text in every frame would be slow. */
export async function hangBoards(sc: Scene): Promise<void> {
  const logo = sc.m.look.CLUB?.logo;
  await sleep();
  bakeBoards(sc, null);
  const emblem = logo ? await takePicture(sc.sheets, logo) : null;
  if (emblem) bakeBoards(sc, emblem);
  free(emblem);
}

/** Jerks that no striker's pose asks for: up (−1) for a cross, down (1) with the captain's move. */
const HINTS = {
  cross: { way: -1, title: 'Навес', text: 'подлетел — рывок вверх' },
  intercept: { way: 1, title: 'Перехват', text: 'мяч отскочил — рывок вниз' },
};

/** The hint for a jerk: a finger moves up or down, again and again. */
function jerkHint(g: Ctx2D, { m }: Scene, kind: keyof typeof HINTS, x: number, y: number): void {
  const { ctx, look } = m;
  const hand = ctx.gfx.image(ctx.common.hand);
  const { way, title, text } = HINTS[kind];
  const c = ctx.settings.reduced ? 0.7 : (performance.now() / 1000) % 1.4;
  const k = clamp((c - 0.35) / 0.2, 0, 1) ** 2;
  const from = y + (way > 0 ? 7 : 22);
  const [fx, fy] = [x + 22, from + 15 * way * k];
  plate(g, m, { x, y, w: Math.min(m.L.W - 32, 226), h: 46 }, 12, CARD, look.GOLDC, 1.5);
  label(g, m, title, x + 44, y + 15, 16, look.GOLDC);
  ctx.gfx.text(g, text, x + 44, y + 33, { size: 12, align: 'left', font: 'body' });
  g.save();
  g.globalAlpha *= clamp((1.4 - c) / 0.35, 0, 1);
  g.lineCap = 'round';
  if (k > 0) line(g, 'rgba(255,255,255,.55)', 6, [fx, from], [fx, fy]);
  if (hand) g.drawImage(hand, fx - 22 * 0.36, fy - 6 * 0.36, 64 * 0.36, 64 * 0.36);
  else polygon(g, WHITE, [fx - 7, fy - 6 * way], [fx + 7, fy - 6 * way], [fx, fy + 4 * way]);
  g.restore();
}

function captainCard(g: Ctx2D, sc: Scene, captain: Captain): void {
  const { m } = sc;
  const { GOLDC } = m.look;
  const photo = sc.sheets.kept.captain;
  const num = String(captain.num ?? '');
  const [x, y] = [16, 0.86 * m.L.H - 70];
  const name = capName(captain);
  plate(g, m, { x, y, w: Math.max(132, 78 + 10 * name.length), h: 64 }, 14, CARD, GOLDC, 2);
  g.save();
  disc(g, x + 32, y + 32, 24, NAVY);
  g.clip();
  if (photo) g.drawImage(photo, x + 8, y + 8, 48, 48);
  else m.ctx.gfx.text(g, num || '★', x + 32, y + 32, { size: 22, color: GOLDC });
  g.restore();
  label(g, m, num, x + 64, y + 22, 18, GOLDC);
  label(g, m, name, x + 64, y + (num ? 44 : 33), 13);
  if (m.rules.MOVE) jerkHint(g, sc, 'intercept', x, y - 52);
}

/** The flags in the stands: shares of the screen across, and above the horizon. */
const FLAGS = [
  [0.07, 0.13],
  [0.86, 0.15],
] as const;

export function drawBoards(g: Ctx2D, sc: Scene, intro: boolean): void {
  const { m } = sc;
  const { W, H, yH, gy0, post } = m.L;
  const { captain } = m.round;
  const { boards } = sc.sheets.kept;
  // They hang in the stands, and sway with the stadium's picture.
  const [px, py] = [0.15 * m.cam.x, 0.15 * m.cam.y];
  g.globalAlpha = m.waveCard ? 0.2 : 1;
  if (m.look.CLUB && !m.look.GOLD) {
    for (const [across, up] of FLAGS) {
      const y = yH - up * H - py;
      // Far behind the goal: the poles reach down behind its bar.
      clubFlag(g, m, across * W - px, y, 0.4, gy0 - post - 2 - m.cam.y);
    }
  }
  if (boards) g.drawImage(boards, W / 2 - px + BOTH.x, boardsY(m) + BOTH.y, BOTH.w, BOTH.h);
  if (captain && intro) captainCard(g, sc, captain);
  // Above the captain's card, or below it when his own hint stands there.
  if (intro && hasCrosses(m.rules.CFG)) jerkHint(g, sc, 'cross', 16, 0.86 * H - (m.rules.MOVE ? 0 : 122));
  g.globalAlpha = 1;
}
