// The notes of the lane: each kind has a colour and a sign of its own.
import type { Ctx2D, JudgeNote, SwipeDir } from '../../kit/contract';
import { disc, INK, polygon, stroke } from '../../kit/pen';
import { bakeSharp, type Chore, drawSharp } from '../common/stamps';
import { drawBall } from './ball';
import { CORAL, CYAN, GOLD, GREEN, WHITE } from './colors';
import type { Filming } from './filming';
import { plate, shine } from './shapes';
import type { Studio } from './studio';
import { ARROWS, type Cue } from './takes';

const COLOR = { tap: CYAN, swipe: CORAL, hold: GREEN, flick: GOLD };
const MISSED = '#8a93a6';
type Kind = keyof typeof COLOR;

export const kindOf = (cue: Cue): Kind => (cue.flick ? 'flick' : cue.type);
const radiusOf = (kind: Kind): number => (kind === 'flick' ? 31 : 25);
const nameOf = (kind: Kind, dir: SwipeDir | null, dead: boolean): string => `note-${kind}-${dir}-${dead}`;

/** Where something due in dt seconds is on the lane. */
export const xAt = ({ L, T }: Filming, dt: number): number => L.ringX + (dt * (L.W + 40 - L.ringX)) / T.lead;

function arrow(g: Ctx2D, dir: SwipeDir, s: number): void {
  const [dx, dy] = ARROWS[dir];
  g.transform(s * dx, s * dy, -s * dy, s * dx, 0, 0);
  polygon(g, INK, [1, 0], [-0.1, 0.85], [-0.1, 0.32], [-1, 0.32], [-1, -0.32], [-0.1, -0.32], [-0.1, -0.85]);
}

function noteSprite({ f, sheets }: Studio, kind: Kind, dir: SwipeDir | null, dead: boolean): void {
  const r = radiusOf(kind);
  const color = dead ? MISSED : COLOR[kind];
  bakeSharp(sheets, nameOf(kind, dir, dead), 2 * (r + 5), 2 * (r + 5), (g) => {
    g.translate(r + 5, r + 5);
    plate(g, f.ctx, INK, -r - 3, -r - 3, 2 * r + 6, 2 * r + 6, kind === 'swipe' ? 12 : r + 3);
    plate(g, f.ctx, color, -r, -r, 2 * r, 2 * r, kind === 'swipe' ? 10 : r);
    disc(g, -0.25 * r, -0.3 * r, 0.55 * r, 'rgba(255,255,255,.28)');
    if (dir) arrow(g, dir, kind === 'flick' ? 15 : 13);
    else if (kind === 'hold') plate(g, f.ctx, INK, -9, -9, 18, 18, 4);
    else drawBall(g, 0, 0, 10, 0.4, f.set.gold);
  });
}

const SPRITES: readonly (readonly [Kind, SwipeDir | null])[] = [
  ['tap', null],
  ['hold', null],
  ['flick', 'up'],
  ...(Object.keys(ARROWS) as SwipeDir[]).map((dir) => ['swipe', dir] as const),
];

export const noteChores = (studio: Studio): Chore[] =>
  SPRITES.flatMap(([kind, dir]) => [false, true].map((dead) => () => noteSprite(studio, kind, dir, dead)));

function drawTail(g: Ctx2D, f: Filming, { holding, state, dt, dtEnd }: JudgeNote): void {
  const y = f.L.laneY;
  const from = xAt(f, holding ? 0 : dt);
  const end = Math.max(from, xAt(f, dtEnd ?? dt));
  const color = state === 2 ? 'rgba(138,147,166,.25)' : `rgba(61,220,132,${holding ? 0.85 : 0.45})`;
  plate(g, f.ctx, color, from - 13, y - 13, end - from + 26, 26, 13);
  if (holding) stroke(g, WHITE, 2);
  disc(g, end, y, 10, INK);
  disc(g, end, y, 7, state === 2 ? MISSED : GREEN);
}

export function drawNote(g: Ctx2D, { f, sheets }: Studio, note: JudgeNote): void {
  if (note.state === 1 && !note.holding) return;
  if (note.type === 'hold') drawTail(g, f, note);
  if (note.holding) return;
  const kind = kindOf(note.data as Cue);
  const dead = note.state === 2;
  const [x, y] = [xAt(f, note.dt), f.L.laneY];
  const half = radiusOf(kind) + 5;
  if (kind === 'flick' && !dead) shine(g, f.ctx, x, y, 62, GOLD, 0.5);
  g.globalAlpha = dead ? 0.35 : 1;
  drawSharp(g, sheets, nameOf(kind, note.dir, dead), x - half, y - half);
  g.globalAlpha = 1;
}
