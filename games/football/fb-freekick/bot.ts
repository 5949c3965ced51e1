// The synthetic player: finds a kick that clears the wall, misses as much as its skill says, and swipes like a finger.

import { clamp } from '../../../shared/values';
import type { Bot } from '../../kit/contract';
import { gauss } from '../common/gauss';
import { GW } from '../common/ground';
import { MOVE_CURL, strokeSpeed, WOBBLE } from './aim';
import { ballScreen, restScreen } from './camera';
import type { Move } from './content';
import type { Match } from './match';
import { hgt, mkW, type Plan, powFor, wallTest } from './plan';
import type { Shot } from './shots';

export interface BotPlan {
  /** The x aimed at, and the power that gives the height. */
  tx: number;
  p: number;
  /** Curl and speed; a dry leaf; the captain's move. */
  cn: number;
  V: number;
  cut?: boolean;
  mv?: Move;
}
type Style = readonly [cn: number, V: number, cut?: boolean];

const passes = (pl: Plan): boolean => wallTest(pl).hit < 0;
/** How far the wind carries a kick of this speed. */
const drift = (s: Shot, V: number): number => 0.5 * s.wind * (s.D / V) ** 2;
const power = (height: number, off: number): number => clamp(powFor(height) + off, 0.1, 1);

function copyLegend({ ctx: { rng, skill } }: Match, { ax, ay, cn, V, cut }: Plan): BotPlan {
  const e = 1 - skill;
  return {
    tx: ax + gauss(rng) * (0.1 + 1.2 * e),
    p: power(ay, gauss(rng) * (0.01 + 0.1 * e)),
    cn: cn + gauss(rng) * (0.03 + 0.35 * e),
    V: V + gauss(rng) * 3 * e,
    cut,
  };
}

function captainsMove({ s, set: { MOVE: mv }, ctx: { rng, skill, params } }: Match): BotPlan | null {
  if (!mv || params.botmove !== '1' || skill < 0.85) return null;
  const [cn, V, wobble] = mv === 'knuckle' ? [0, 27, WOBBLE] : [0.9 * s.sg, 22, 0];
  const clears = (x: number) =>
    [wobble, -wobble].every((kn) => passes({ ...mkW(s, x, 2, V, cn * MOVE_CURL[mv], false), kn }));
  const x = [s.near, -s.near].map((side) => side * (GW - 0.6)).find(clears);
  if (x === undefined) return null;
  return { tx: x - drift(s, V) + gauss(rng) * 0.12, p: power(2, gauss(rng) * 0.012), cn, V, mv };
}

function target({ s, set, ctx: { rng, skill } }: Match): readonly [x: number, y: number] {
  const r = rng();
  const side = s.near;
  if (s.ring && skill >= 0.6 && (r < 0.6 || (set.TR?.id === 'final' && s.boss))) return [s.ring.x, s.ring.y];
  if (skill >= 0.85) return r < 0.7 ? [side * (GW - 0.55), 1.95] : [-side * (GW - 0.5), 2];
  if (skill < 0.5) return [rng.range(-2.4, 2.4), rng.range(0.7, 2)];
  const x = side * (GW - 0.75);
  return rng.pick([
    [x, 1.9],
    [-x, 1.9],
    [-x, 0.7],
  ] as const);
}

/** Curl towards the wall's outer edge, and speed, in the order in which they are tried. */
const STYLES: Record<'wallSide' | 'open' | 'plain', readonly Style[]> = {
  wallSide: [
    [0.8, 22],
    [0.55, 21],
    [0, 21],
    [0, 19.5],
    [0.95, 23],
  ],
  open: [
    [0, 25.5],
    [0.4, 24],
    [0, 23],
    [0, 21],
  ],
  plain: [
    [0, 21],
    [0, 19.5],
    [0.55, 21],
    [0.9, 22],
    [-0.55, 21],
    [0, 24],
  ],
};
const DRY_LEAF: Style = [0, 20, true];

function styleFor({ s, set, ctx: { rng, skill } }: Match, x: number, y: number): Style {
  if (skill < 0.5) return [rng.range(-0.35, 0.35), rng.range(19, 25)];
  const master = skill >= 0.85;
  const own = STYLES[!master ? 'plain' : x * s.near > 0 ? 'wallSide' : 'open'];
  const styles = own.map(([cn, V]): Style => [cn * s.sg, V]);
  if (master) styles.splice(set.TR?.id === 'dry' ? 0 : styles.length, 0, DRY_LEAF);
  const found = styles.find(([cn, V, cut]) => passes(mkW(s, x, y, V, cn, !!cut)));
  return found && (master || rng.chance(0.6)) ? found : [rng.range(-0.3, 0.3), rng.range(19, 24)];
}

export function botPlan(m: Match): BotPlan {
  const { s } = m;
  const { rng, skill } = m.ctx;
  const special = s.lp ? copyLegend(m, s.lp) : captainsMove(m);
  if (special) return special;
  const e = 1 - skill;
  const [x, y] = target(m);
  const [cn, V, cut] = styleFor(m, x, y);
  const windSense = skill >= 0.85 ? 1 : skill >= 0.5 ? 0.5 : 0;
  return {
    tx: x - windSense * drift(s, V) + gauss(rng) * (0.12 + 1.1 * e),
    p: power(y, gauss(rng) * (0.012 + 0.1 * e)),
    cn: clamp(cn + gauss(rng) * (0.04 + 0.3 * e), -1, 1),
    V,
    cut,
  };
}

/** The stroke from the ball to the target, bent and timed so that the game reads the plan's curl and speed from it. */
export function strokeOf(m: Match, { tx, p, cn, V, cut }: BotPlan): [path: number[][], ms: number] {
  const [x0, y0] = ballScreen(m);
  const [x1, y1] = restScreen(m, tx, hgt(p), 0);
  const [dx, dy] = [x1 - x0, y1 - y0];
  /** In lengths of the stroke: along it, and to its right. */
  const point = (along: number, right: number) => [x0 + dx * along - dy * right, y0 + dy * along + dx * right];
  const ms = clamp((1000 * Math.hypot(dx, dy)) / Math.max(1, strokeSpeed(V)), 90, 420);
  if (!cut) return [Array.from({ length: 9 }, (_, i) => point(i / 8, 4 * 0.22 * cn * (i / 8) * (1 - i / 8))), ms];
  const straight = Array.from({ length: 7 }, (_, i) => point((0.84 * i) / 6, (0.17 * i) / 6));
  return [[...straight, point(0.92, 0.085), point(1, 0)], 1.5 * ms];
}

/** Called every step of play in bot mode. */
export function botSwipe(m: Match, bot: Bot): void {
  if (m.phase !== 'aim' || bot.busy() || m.pt < m.botWait) return;
  const plan = botPlan(m);
  m.botPlain = !plan.mv;
  bot.swipe(...strokeOf(m, plan)).wait(500);
}
