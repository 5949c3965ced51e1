// The synthetic player. It only moves a finger: with less skill it wobbles, lingers, lifts, and takes any colour.
import type { Rng } from '../../../shared/rng';
import { assign } from '../../../shared/values';
import type { Bot } from '../../kit/contract';
import type { Point } from '../../kit/pen';
import { apart, between, type Contour, pointAt } from './contour';
import { harmonyOf } from './harmony';
import { contourOf, type Mural, painting } from './mural';
import { OFF, RF } from './settings';
import { CELL, middleOf, ZONES } from './zones';

/** A finger's path has so many points a second. */
const FPS = 30;

interface Hand {
  /** Wobble to the sides in px; speed in px/s, and the share by which it varies. */
  amp: number;
  speed: number;
  vary: number;
  /** Stops, in order: at which share of the way, and for how many seconds. */
  pauses?: { at: number; sec: number }[];
}

/** Slow noise from −1 to 1 along a line. */
function smooth(rng: Rng): (s: number) => number {
  const [a1, a2] = [rng.range(0, 6.28), rng.range(0, 6.28)];
  const [f1, f2] = [rng.range(0.012, 0.022), rng.range(0.031, 0.051)];
  return (s) => 0.65 * Math.sin(f1 * s + a1) + 0.35 * Math.sin(f2 * s + a2);
}

/** The way of a finger that paints this line. */
export function botTrace(rng: Rng, line: readonly Point[], { amp, speed, vary, pauses = [] }: Hand): number[][] {
  const [wobble, hurry] = [smooth(rng), smooth(rng)];
  const far = [0];
  for (let i = 1; i < line.length; i++) far.push(far[i - 1]! + apart(line[i - 1]!, line[i]!));
  const length = far[far.length - 1]!;
  const path = [[line[0]![0], line[0]![1] + OFF]];
  const stops = [...pauses];
  for (let s = 0, i = 0; s < length && path.length < 80 * FPS; ) {
    s += (speed * (1 + vary * hurry(s))) / FPS;
    if (stops[0] && s >= stops[0].at * length) {
      path.push(...Array(Math.round(stops.shift()!.sec * FPS)).fill(path[path.length - 1]));
    }
    while (i < line.length - 2 && far[i + 1]! < s) i++;
    const [from, to] = [pointAt(line, i - 1, false), line[i + 1]!];
    const [x, y] = between(line[i]!, to, Math.min(1, (s - far[i]!) / (far[i + 1]! - far[i]! || 1)));
    const aside = (amp * wobble(s)) / (apart(from, to) || 1);
    path.push([x - (to[1] - from[1]) * aside, y + (to[0] - from[0]) * aside + OFF]);
  }
  return path;
}

function paintAlong(bot: Bot, rng: Rng, line: readonly Point[], hand: Hand): Bot {
  const path = botTrace(rng, line, hand);
  return bot.drag(path, Math.max(60, ((path.length - 1) * 1000) / FPS));
}

// ── Lines ───────────────────────────────────────────────────────────────────

export const runOf = ({ pts, closed }: Contour, first: number, last: number): Point[] =>
  Array.from({ length: last - first + 1 }, (_, i) => pointAt(pts, first + i, closed));

/** The three longest runs that still need paint. */
function misses({ best }: Contour): { from: number; to: number }[] {
  const runs: { from: number; to: number }[] = [];
  best.forEach((q, i) => {
    if (q >= 0.3) return;
    const last = runs[runs.length - 1];
    if (last?.to === i - 1) last.to = i;
    else runs.push({ from: i, to: i });
  });
  return runs
    .filter(({ from, to }) => to - from >= 2)
    .sort((a, b) => b.to - b.from - (a.to - a.from))
    .slice(0, 3);
}

function botLine({ ctx: { rng, skill }, botS }: Mural, bot: Bot, c: Contour): void {
  const lack = 1 - skill;
  const hand = {
    amp: 2 + 24 * lack,
    speed: (110 + 130 * skill) * (c.kind === 'tag' ? 0.9 : 1),
    vary: 0.12 + 0.45 * lack,
  };
  if (botS.plans) {
    const careful = { ...hand, amp: 0.8 * hand.amp, speed: 0.9 * hand.speed };
    for (const { from, to } of misses(c)) paintAlong(bot, rng, runOf(c, from - 3, to + 3), careful).wait(160);
  } else {
    const pauses = Array.from({ length: rng.chance(1.3 * lack) ? rng.int(1, 2) : 0 }, () => ({
      at: rng.range(0, 0.9),
      sec: rng.range(0.45, 0.8),
    })).sort((a, b) => a.at - b.at);
    const lifts = skill < 0.85 && rng.chance(1.6 * lack);
    // A loop is painted a little beyond its start.
    const end = c.pts.length + (c.closed ? 3 : -1);
    const cuts = lifts ? [0, Math.floor(end * rng.range(0.35, 0.65)), end] : [0, end];
    for (let i = 1; i < cuts.length; i++) {
      paintAlong(bot, rng, runOf(c, cuts[i - 1]!, cuts[i]!), { ...hand, pauses }).wait(
        lifts ? rng.range(220, 520) : 120,
      );
    }
  }
  bot.wait(200 + 350 * lack);
}

// ── The fill ────────────────────────────────────────────────────────────────

/** The cans for the three zones. */
function botColors({ ctx: { rng, skill }, choice }: Mural): number[] {
  if (skill < 0.6 || !rng.chance(skill + 0.1)) return ZONES.map(() => rng.int(0, 3));
  const after = (can: number) => [1, 2, 3].filter((other) => other > can);
  const plans = [0, 1, 2].flatMap((a) => after(a).flatMap((b) => [a, ...after(b)].map((c) => [a, b, c])));
  const worth = (plan: number[]) => {
    const cans = [...new Set(plan)].map((can) => choice.CANS[can]!);
    return harmonyOf(cans) + (cans.length === 3 ? 0.01 : 0);
  };
  return plans.reduce((best, plan) => (worth(plan) > worth(best) ? plan : best));
}

/** Left and right ends of the zone's stretches at this height. */
function spansAt({ grid: { zid, GW } }: Mural, zone: number, y: number): [number, number][] {
  const row = Math.floor(y / CELL) * GW;
  const spans: [number, number][] = [];
  for (let i = 0; i < GW; i++) {
    if (zid[row + i] !== zone) continue;
    if (i && zid[row + i - 1] === zone) spans[spans.length - 1]![1] = middleOf(i);
    else spans.push([middleOf(i), middleOf(i)]);
  }
  return spans;
}

/** Zigzags down through a zone, `margin` inside its edge; the first row lies `offset` spacings below its top. */
export function zoneStrokes(m: Mural, zone: number, spacing: number, margin: number, offset: number): Point[][] {
  const { y0, y1 } = m.C[zone - 1]!;
  const chains: { line: Point[]; row: number; left: number; right: number }[] = [];
  for (let row = 0, y = y0 + offset * spacing; y < y1 - 2; row++, y += spacing) {
    for (const [from, to] of spansAt(m, zone, y)) {
      if (m.ctx.skill >= 0.6 && to - from < 1.4 * margin) continue;
      const inset = Math.min(margin, (to - from) / 2);
      const [left, right] = [from + inset, to - inset];
      let chain = chains.find((one) => one.row === row - 1 && one.left <= right && one.right >= left);
      if (!chain) chains.push((chain = { line: [], row, left, right }));
      const ends = chain.line.length % 4 ? [right, left] : [left, right];
      chain.line.push(...ends.map((x): Point => [x, y]));
      assign(chain, { row, left, right });
    }
  }
  return chains.map(({ line }) => line);
}

function botFill(m: Mural, bot: Bot): void {
  const { rng, skill } = m.ctx;
  const lack = 1 - skill;
  const hand = { amp: 9 * lack, speed: 260 + 120 * skill, vary: 0.15 + 0.3 * lack };
  const margin = RF * (0.2 + 0.62 * skill) - 8 * lack;
  const cans = botColors(m);
  for (const zone of ZONES) {
    const slot = m.L.cans[cans[zone - 1]!]!;
    bot.tap(slot.x, slot.y - 10, 70).wait(120 + 200 * lack);
    for (const offset of skill >= 0.45 ? [0.35, 0.85] : [0.35]) {
      for (const line of zoneStrokes(m, zone, 23 + 16 * lack, margin, offset)) {
        const pauses = skill < 0.5 && rng.chance(0.4) ? [{ at: rng(), sec: 0.6 }] : [];
        paintAlong(bot, rng, line, { ...hand, pauses }).wait(80);
      }
    }
  }
}

/** Per phase: a look at the wall, one whole go, and at most two touch-ups of a line. */
export function botStep(m: Mural, bot: Bot): void {
  const { botS, ctx } = m;
  if (!m.live || !painting(m) || bot.busy()) return;
  if (botS.ph !== m.phI) {
    m.botS = { ph: m.phI, plans: 0 };
    bot.wait(380 + 600 * (1 - ctx.skill) + ctx.rng.range(0, 300));
    return;
  }
  const contour = contourOf(m);
  if (botS.plans >= (contour ? 3 : 1)) return;
  if (contour) botLine(m, bot, contour);
  else botFill(m, bot);
  botS.plans++;
}
