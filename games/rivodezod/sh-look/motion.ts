// How three still pictures walk, pose and celebrate.
import { assign } from '../../../shared/values';
import { scAt } from './layout';
import { BOSS, type Hero, type Podium, type Studio } from './studio';
import { FUCHSIA, GOLD, WHITE } from './tables';

const { PI, abs, cos, sin } = Math;
const AT_REST = { rot: 0, jy: 0, tw: 1 };
const CELEBRATION_SEC = 1.4;

const inOutSine = (k: number) => (1 - cos(PI * k)) / 2;

function leaveTrail({ ctx, shur, TRAIL, FX2 }: Studio, pod: Podium, dt: number): void {
  if (!(FX2 || TRAIL) || (pod.fxT -= dt) > 0) return;
  pod.fxT += 0.05;
  ctx.juice.burst(shur.x, shur.y + shur.jy - 6, {
    n: 2,
    shape: TRAIL ? 'spark' : 'star',
    colors: TRAIL ?? [GOLD, WHITE, FUCHSIA],
    spread: 2.4,
    speed: [20, 90],
    gravity: -40,
    life: [0.4, 0.75],
    size: [4, 8],
    add: true,
  });
}

/** Puts the hero at the share `k` of the way: one hop onto the runway, or three steps to a mark. */
export function travel(s: Studio, pod: Podium, k: number, dt: number): void {
  const { at, shur } = s;
  const { from } = pod;
  const hop = pod.ph === 'hop';
  const to = hop ? at.podStart : at.marks[pod.i]!;
  const e = inOutSine(k);
  shur.x = from.x + (to.x - from.x) * e;
  shur.y = from.y + (to.y - from.y) * e;
  shur.sc = hop ? from.sc + (scAt(at, to.y) - from.sc) * e : scAt(at, shur.y);
  shur.jy = -(hop ? 0.5 * sin(PI * k) : 0.12 * abs(sin(3 * PI * k))) * at.R * shur.sc;
  shur.rot = hop ? 0 : 0.06 * sin(3 * PI * k);
  if (k === 1) assign(shur, AT_REST);
  leaveTrail(s, pod, dt);
}

export function strikePose({ shur, at, t, ctx }: Studio): void {
  if (!shur.pose) return;
  const { type, start, dur } = shur.pose;
  const q = (t - start) / dur;
  const height = at.R * shur.sc * sin(PI * q);
  if (q >= 1) {
    assign(shur, { ...AT_REST, pose: null });
    if (type >= 0) ctx.juice.squash(shur, 0.18, 320);
  } else if (type < 0) shur.rot = 0.08 * sin(4 * PI * q) * (1 - q);
  else if (type === BOSS) assign(shur, { tw: cos(2 * PI * (1 - (1 - q) ** 3)), jy: -0.5 * height });
  else assign(shur, { rot: (type ? 0.22 : -0.22) * sin(PI * q), jy: -0.18 * height });
}

/** The hero after `sec` seconds, the share `c` of the celebration; `R` is the unit of a jump. */
type Dance = (sec: number, c: number, R: number) => Partial<Hero>;
const odd = (count: number) => Math.floor(count) % 2 === 1;

const DANCES: Record<string, Dance> = {
  's-cel-bow': (_, c, R) => {
    const dip = sin(2 * PI * c);
    return { pi: 0, jy: 0.06 * R * dip, sy: 1 - 0.14 * abs(dip), rot: 0.16 * abs(dip) };
  },
  's-cel-spin': (_, c, R) => ({ pi: 2, tw: cos(4 * PI * inOutSine(c)), jy: -0.25 * R * sin(PI * c) }),
  's-cel-wave': (sec) => ({ pi: 1, mir: odd(3 * sec), rot: 0.06 * sin(12 * sec) }),
  's-cel-heart': (sec, _, R) => ({ pi: 2, jy: -0.1 * R * abs(sin(5 * sec)) }),
};
const jumping: Dance = (sec, _, R) => ({
  pi: odd(4 * sec) ? 2 : 1,
  mir: odd(2 * sec),
  jy: -0.35 * R * abs(sin(7 * sec)),
});

export function celebrate({ shur, at, t, CELID }: Studio): void {
  if (shur.cel === null) return;
  const sec = t - shur.cel;
  const dance = DANCES[CELID ?? ''] ?? jumping;
  if (sec < CELEBRATION_SEC) assign(shur, dance(sec, sec / CELEBRATION_SEC, at.R * shur.sc));
  else assign(shur, { ...AT_REST, pi: 2, mir: false, sy: 1, cel: null });
}
