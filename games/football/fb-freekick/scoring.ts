// What a kick has earned: points, feats and statistics, and how the child is told.

import { clamp } from '../../../shared/values';
import type { PopupOptions } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { INK } from '../../kit/pen';
import { later } from '../../kit/timers';
import { BR, GH, GW } from '../common/ground';
import { screenOf } from './camera';
import { MOVE_TEXTS } from './content';
import { type Flight, type Match, note, type Outcome, say, sayOnce } from './match';
import { at, newVec, PH, type Plan } from './plan';

/** A goal that follows the legend's so closely, in percent, counts as the same. */
const ORIGINAL = 90;

/** How closely a flight follows the legend's, in percent. */
export function legMatch(pl: Plan, lp: Plan, goal: boolean): number {
  let d = 0;
  for (let k = 1; k <= 10; k++) {
    const a = at(pl, (pl.T * k) / 10, newVec());
    const b = at(lp, (lp.T * k) / 10, newVec());
    d += Math.hypot(a.x - b.x, a.y - b.y, a.z - b.z);
  }
  const e = Math.hypot(pl.ax - lp.ax, pl.ay - lp.ay);
  return Math.round(clamp(100 * (1 - (0.05 * d + 0.5 * e) / 2.6), 0, goal ? 100 : 70));
}

/** What is special about a goal. */
function judge({ s }: Match, { pl, wt, postIn }: Flight, match: number | null) {
  const { ax, ay, cn, cut, mv } = pl;
  return {
    corner: Math.abs(ax) > GW - 0.95 && ay > GH - 0.78,
    curl: wt.outer && Math.abs(cn) >= 0.35,
    overWall: wt.y - BR > PH && !wt.outer,
    postIn,
    dry: cut,
    /** Name of a clean captain's move. */
    move: mv && !postIn ? MOVE_TEXTS[mv].name : '',
    match,
    original: (match ?? 0) >= ORIGINAL,
    /** Kind of the ring hit, else 0. */
    ring: s.ring && Math.hypot(ax - s.ring.x, ay - s.ring.y) < 0.62 ? s.ring.k : 0,
  };
}
type Goal = ReturnType<typeof judge>;
type Bonus = [name: string, points: number];

function bonusesOf(goal: Goal): Bonus[] {
  const all: [earned: boolean, ...Bonus][] = [
    [goal.corner, 'Девятка', 100],
    [goal.curl, 'Обвод', 50],
    [goal.postIn, 'Штанга', 50],
    [goal.dry, 'Сухой лист', 50],
    [!!goal.move, goal.move, 50],
    [goal.match !== null, 'Совпадение', goal.match ?? 0],
    [goal.ring === 1, 'Мишень', 50],
  ];
  return all.filter(([earned]) => earned).map(([, name, points]) => [name, points]);
}

function count(m: Match, goal: Goal): void {
  const { st, s } = m;
  const metres = Math.round(s.D);
  st.goals++;
  st.streakMax = Math.max(st.streakMax, ++m.streak);
  st.far = Math.max(st.far, metres);
  if (goal.corner) st.corners++;
  if (goal.corner) st.farCorner = Math.max(st.farCorner, metres);
  if (goal.curl) st.curls++;
  if (goal.dry) st.dries++;
  if (goal.postIn) st.posts++;
  if (goal.original) st.originals++;
  if (goal.ring) st.rings++;
  if (goal.move) st.moves++;
  if (s.boss) [st.finalGoal, st.finalCorner, st.finalRing] = [true, goal.corner, goal.ring > 0];
}

// ── Telling it ──────────────────────────────────────────────────────────────

/** A word by the ball, so many pixels lower; one at a post is moved in until all of it is on the screen. */
function popAt(m: Match, [x, y]: [number, number], lower: number, text: string, o: PopupOptions & { size: number }) {
  const half = Math.min(m.ctx.W / 2, 0.33 * o.size * text.length + 8);
  m.ctx.juice.popup(clamp(x, half, m.ctx.W - half), y + lower, text, o);
}

function praise(m: Match, goal: Goal): void {
  if ((goal.original && sayOnce(m, '071')) || (goal.move && sayOnce(m, '125'))) return;
  const corner = goal.overWall ? '051' : '048';
  say(m, goal.dry ? '052' : goal.corner ? corner : '047');
}

function bannerOf(goal: Goal): string {
  if (goal.original) return 'Как в оригинале!';
  if (goal.dry) return 'Сухой лист!';
  if (goal.postIn) return 'От штанги!';
  if (goal.move) return `${goal.move}!`;
  if (goal.corner) return 'Девятка!';
  return goal.curl ? 'Обвод!' : 'Гол!';
}

/** The points rise no higher than this: above it are the attempt dots and the medal. */
const CEILING = 132;

/** The points rise from the ball; what they are for stands on the open grass, clear of banner and wall. */
function showPoints(m: Match, goal: Goal, points: number, bonuses: Bonus[]): void {
  const { W, H, world } = m.ctx;
  const color = world.palette.gold;
  const [x, y] = screenOf(m, m.B.x, m.B.y, 0);
  // Moved in from a corner, where they would cover the ball.
  const middle = clamp(x, 140, W - 140);
  const rise = clamp(y - 10 - CEILING, 10, 80);
  popAt(m, [middle, y], -10, `+${points}`, { color, size: 46, life: 1.3, rise });
  if (goal.ring === 2) {
    const beside = middle + (middle < W / 2 ? 100 : -100);
    later(m, 0.1, () => popAt(m, [beside, y], -10, '×2', { color, size: 40, life: 1.2, rise }));
  }
  const below = 0.78 * H;
  const look = { color: '#ffffff', stroke: INK, size: 19, font: 'body', life: 1.1, rise: 40 } as const;
  bonuses.slice(0, 3).forEach(([name, worth], i) => {
    later(m, 0.12 * (i + 1), () => popAt(m, [W / 2, below], 24 * i, `${name} +${worth}`, look));
  });
}

function cheer(m: Match, goal: Goal, points: number, bonuses: Bonus[]): void {
  const { ctx, V } = m;
  const { audio } = ctx;
  const text = bannerOf(goal);
  const golden = goal.corner || goal.ring || goal.dry || goal.move || m.set.LG;
  praise(m, goal);
  ctx.banner(text, { tone: golden ? 'gold' : 'good', ms: 1100, y: 0.5, ...(text.length > 11 && { size: 34 }) });

  showPoints(m, goal, points, bonuses);
  if (goal.ring) {
    V.ring = 1;
    audio.play('star');
  }
  audio.play('roar', { vol: 0.9, dur: 2.6 });
  audio.play('applause', { vol: 0.5, dur: 2.2 });
  audio.play(goal.corner || goal.dry ? 'perfect' : 'great', { vol: 0.8 });
  V.cel = 1.6;
}

/** Offers the last goal for the poster's replay. */
export function markHighlight(m: Match): void {
  if (m.highlight) m.ctx.replay.mark(m.highlight);
  m.highlight = 0;
}

function onGoal(m: Match, F: Flight, match: number | null): void {
  const { ctx, s } = m;
  const goal = judge(m, F, match);
  const bonuses = bonusesOf(goal);
  const streak = m.streak ? 25 : 0;
  const points = bonuses.reduce((sum, [, worth]) => sum + worth, 100) * (goal.ring === 2 ? 2 : 1) + streak;
  if (streak) bonuses.push(['Серия', streak]);
  m.score += points;
  count(m, goal);
  F.big = goal.corner || goal.dry || s.boss || goal.ring > 0;
  ctx.hud.score(m.score);
  ctx.hud.dot(s.i, DOT.good);
  cheer(m, goal, points, bonuses);
  m.highlight = 1 + +goal.corner + +s.boss + +goal.dry + 0.5 * +goal.postIn + (goal.ring ? 0.5 : 0);
  later(m, 1.6, () => markHighlight(m));
}

const STOPPED_BY: Partial<Record<Outcome, string>> = { wall: 'Стенка', post: 'Штанга!', save: 'Сейв' };

function onFailure(m: Match, kind: Outcome): void {
  const { ctx, B } = m;
  const word = STOPPED_BY[kind];
  m.streak = 0;
  if (kind === 'wall') {
    m.st.wallHits++;
    m.touch.vain = true;
  }
  ctx.hud.dot(m.s.i, DOT.almost);
  ctx.almost({ y: 0.52 });
  if (word)
    popAt(m, screenOf(m, B.x, B.y, B.z), -26, word, { color: ctx.world.palette.warm, size: 26, life: 1, rise: 50 });
}

/** The kick is decided, where the ball is now. */
export function outcome(m: Match, F: Flight, kind: Outcome): void {
  const { ctx, s, K } = m;
  const { pl, wt } = F;
  const goal = kind === 'goal';
  const match = s.lp && legMatch(pl, s.lp, goal);
  F.out = kind;
  const { ax, ay, V, cn, cut } = pl;
  note(m, { i: s.i, out: kind, ax, ay, V, cn, cut, kx: K.x, kd: K.kd, wall: wt.hit, wy: wt.y, outer: wt.outer });
  if (goal) onGoal(m, F, match);
  else onFailure(m, kind);
  if (match === null) return;
  m.st.ml.push(match);
  // The mean of all five tries decides, and one of them at least must be a goal.
  ctx.merit(m.st.goals ? m.st.ml.reduce((sum, one) => sum + one, 0) / 5 : 0);
  note(m, { match, goal });
  const color = match >= ORIGINAL ? ctx.world.palette.gold : '#ffffff';
  const look = { color, size: 30, life: 1.6, rise: 30 };
  later(m, 0.55, () => ctx.juice.popup(ctx.W / 2, 0.6 * ctx.H, `Совпадение ${match} %`, look));
}
