// The synthetic player. He keeps goal with a finger, and errs as a child does: late, off the mark, fooled by a fake.

import type { Bot, Point } from '../../kit/contract';
import { timeLeft } from './ball';
import { GAIN } from './controls';
import { proj } from './layout';
import type { BotEvent, Match } from './match';

/** He draws from a generator of his own, so that he meets the same shots as the child. */
interface Keeper {
  m: Match;
  skill: number;
  brng(): number;
}

export function newKeeper(m: Match): Keeper {
  let state = ((m.round.seed || 1) ^ 1540483477) >>> 0;
  const brng = () => (state = (Math.imul(state, 1664525) + 1013904223) >>> 0) / 2 ** 32;
  return { m, skill: m.ctx.skill, brng };
}

const gauss = ({ brng }: Keeper): number => (brng() + brng() + brng() - 1.5) * 1.15;

const bLater = (m: Match, sec: number, act: (b: Bot) => void): void => void m.BOT.q.push({ at: m.t + sec, act });

/** One stroke of the finger from its usual place. */
function stroke({ L }: Match, b: Bot, dx: number, dy: number, ms: number): void {
  const [x, y] = [0.5 * L.W, 0.84 * L.H];
  b.clear();
  b.drag(
    [
      [x, y],
      [x + dx, y + dy],
    ],
    ms,
  );
}

/** Drags the gloves to a point. Without a time it is slow enough not to count as a jerk. */
function bDrag(m: Match, b: Bot, to: Point, ms?: number): void {
  const [dx, dy] = [(to.x - m.T.x) / GAIN, (to.y - m.T.y) / GAIN];
  stroke(m, b, dx, dy, ms ?? Math.max(70, Math.hypot(dx, dy) / 0.8));
}

const flick = (m: Match, b: Bot, ux: number, uy: number): void => stroke(m, b, 120 * ux, 120 * uy, 60);
const gap = ({ gl }: Match, to: Point): number => Math.hypot(to.x - gl.x, to.y - gl.y);

function bDive(m: Match, b: Bot, to: Point): void {
  const d = gap(m, to) || 1;
  flick(m, b, (to.x - m.gl.x) / d, (to.y - m.gl.y) / d);
}

function tRemNow(m: Match): number {
  if (m.st === 'flight') return timeLeft(m);
  return m.st === 'tell' ? (m.stDur - m.stT + m.cur!.T) / m.rules.SP : 2;
}

/** Drags the gloves there, and dives at the last moment when that won't do. */
function bGo(m: Match, b: Bot, to: Point): void {
  const { vmax, pw } = m.L;
  if (m.gl.st !== 'ready') return;
  const d = gap(m, to);
  const tr = tRemNow(m);
  bDrag(m, b, to);
  if (d <= 0.8 * vmax * tr || d < 0.25 * pw) return;
  bLater(m, Math.max(0, tr - 0.2), () => {
    if (gap(m, to) > 0.35 * pw) bDive(m, b, to);
  });
}

function botPlan(keeper: Keeper, kind: 'read' | 'react'): void {
  const { m, skill, brng } = keeper;
  const { tx, ty, lat, c } = m.cur!;
  const lack = 1 - skill;
  const noise = lack * 0.18 * m.L.gw;
  const rt = 0.36 - 0.24 * skill + 0.07 * brng() + 0.1 * lack + (kind === 'react' ? 0.1 + 0.1 * lack : 0);
  let x = tx;
  if (kind === 'read' && brng() < 0.25 * lack) x = lat ? -tx : brng() < 0.5 ? -2.4 : 2.4;
  if (kind === 'react' && m.BOT.type === 'flight') x += c * 0.9 * lack;
  const aim = proj(m.L, x, ty, 0);
  const to = { x: aim.x + gauss(keeper) * noise, y: aim.y + gauss(keeper) * 0.6 * noise };
  bLater(m, rt, (b) => bGo(m, b, to));
}

const HANDLERS: Record<BotEvent, (keeper: Keeper) => void> = {
  reset({ m, skill, brng }) {
    m.BOT.q = [];
    if (m.rules.MOVE && m.cur?.pendingReb && skill >= 0.5) {
      bLater(m, 0.1 + 0.25 * (1 - skill), (b) => {
        if (m.ball.mode === 'loose') flick(m, b, 0, 1);
      });
    } else bLater(m, 0.15 + 0.1 * brng(), (b) => bDrag(m, b, { x: m.L.cx, y: m.L.readyY }, 300));
  },
  tell(keeper) {
    const { BOT } = keeper.m;
    BOT.q = [];
    BOT.read = keeper.brng() < 0.05 + 0.89 * keeper.skill ** 3;
    if (BOT.read) botPlan(keeper, 'read');
  },
  fake({ m, skill, brng }) {
    if (brng() >= 0.75 * (1 - skill)) return;
    const { lat, hi } = m.cur!.fake!;
    bLater(m, 0.1, (b) => bDive(m, b, proj(m.L, 2.6 * lat, hi ? 1.8 : 0.5, 0)));
  },
  flight(keeper) {
    if (!keeper.m.BOT.read) botPlan(keeper, 'react');
  },
  ric(keeper) {
    keeper.m.BOT.q = [];
    botPlan(keeper, 'react');
  },
  cross(keeper) {
    const { m, skill, brng } = keeper;
    const { L, BOT } = m;
    BOT.q = [];
    BOT.read = false;
    if (brng() >= 0.2 + 0.75 * skill) return;
    const { px, py, pz, Tc } = m.cur!.cross!;
    const lack = 1 - skill;
    const x = proj(L, px, py, pz).x + gauss(keeper) * lack * 0.6 * L.pw;
    const tc = (Tc * (0.84 + gauss(keeper) * lack * 0.14)) / m.rules.SP;
    bLater(m, 0.2 + 0.25 * lack, (b) => bDrag(m, b, { x, y: L.readyY - 0.3 * L.ph }, 240));
    bLater(m, Math.max(0.35, tc), (b) => flick(m, b, 0, -1));
  },
};

export function botStep(keeper: Keeper, b: Bot): void {
  const { BOT, t } = keeper.m;
  if (BOT.seen !== BOT.ev) {
    BOT.seen = BOT.ev;
    HANDLERS[BOT.type](keeper);
  }
  const due = BOT.q.filter(({ at }) => at <= t);
  BOT.q = BOT.q.filter(({ at }) => at > t);
  for (const { act } of due) act(b);
}
