// The slingshot: pull down for the height, aside for the aim, let go to kick. A sharp flick before letting go spins it.

import { clamp } from '../../../shared/values';
import type { Pointer, Recognizer } from '../../kit/contract';
import { BR, GH, GW } from '../common/ground';
import { ballScreen } from './camera';
import { crossOf, landAt, mkPlan, type Spin } from './flight';
import { launch } from './kick';
import type { Match, Pull } from './match';
import type { Shot } from './shots';
import { BKR } from './sizes';
import { besideWall, jointX, overNet, solveBar, solveBasket } from './solve';

/** Finds the pull that a shot asks for (into the basket, or else to the bar), and how far off it may be. */
export function aimWin(m: Match, s: Shot): void {
  if (s.asks === 'basket') {
    const [power, x] = solveBasket(s, 1, 0);
    const reach = (p: number) => landAt(mkPlan(s, p, x, 0)).z;
    const off = (0.1 * BKR) / (reach(power + 0.05) - reach(power - 0.05));
    const least = Math.max(power - off, overNet(s, x));
    s.pStar = (least + power + off) / 2;
    s.pWin = (power + off - least) / 2;
    s.xStar = x;
    return;
  }
  const aside = s.asks === 'joint' ? jointX(s) : s.asks === 'wall' ? besideWall(s) : 0;
  if (aside) s.xStar = solveBar(s, aside, GH, 0, 1)[1];
  const height = (p: number) => crossOf(mkPlan(s, p, s.xStar, s.asks === 'spin' ? 1 : 0)).y;
  const y1 = height(0.4);
  const k = (height(0.8) - y1) / 0.4 || 1;
  s.pStar = clamp(0.4 + (GH - y1) / k, 0.15, 1.05);
  s.pWin = ((BR + m.set.BARR) * s.ease) / Math.abs(k);
}

const MAX = 1.12;
/** The pull of a finger that went down at (x0, y0). Aiming is mirrored: pulled left, the ball flies right. */
export function pullFrom(m: Match, px: number, py: number, x0: number, y0: number): Pull {
  const { W } = m.ctx;
  const dx = clamp(px - x0, -0.45 * W, 0.45 * W);
  const dy = clamp(py - y0, 0, MAX * m.PL);
  return { dx, dy, p: dy / m.PL, aim: (-dx / (0.4 * W)) * (GW + 3) };
}

/** How far aside such a pull goes, to send the ball to an x on the goal line. */
export const asideFor = ({ ctx }: Match, aim: number): number => (-aim / (GW + 3)) * 0.4 * ctx.W;

type PathPoint = Pointer['path'][number];
/** The latest point that is at least so many ms older than `than`. */
const before = (path: readonly PathPoint[], than: PathPoint, ms: number): PathPoint | undefined => {
  for (let i = path.length - 1; i >= 0; i--) if (path[i]!.t <= than.t - ms) return path[i];
  return undefined;
};

const FLICK = { ms: 110, px: 26, speed: 350, faster: 2.2 };

/** A moving finger is reported more often than every so many ms; one that lies still often isn't reported at all. */
const SILENT_MS = 50;

/**
 * Where the finger was when the time for a flick began, and until when. In a gap between two reports it lay still,
 * until `SILENT_MS` before the second.
 */
function flickStart(path: readonly PathPoint[], e: PathPoint): PathPoint | undefined {
  const point = before(path, e, FLICK.ms);
  if (!point) return undefined;
  const next = path[path.indexOf(point) + 1]!;
  return { ...point, t: clamp(next.t - SILENT_MS, point.t, e.t - FLICK.ms) };
}

/** The flick at the end of a pull, if there was one, and the point where the pull itself ended. */
function flickOf(path: readonly PathPoint[], cannon: boolean): { spin: Spin; at: PathPoint } {
  const e = path[path.length - 1]!;
  const A1 = flickStart(path, e);
  const press = path[0]!;
  // The finger was still where it came down when the time for a flick began: this stroke is the pull itself.
  if (!A1 || (A1.x === press.x && A1.y === press.y)) return { spin: 0, at: e };
  const A0 = before(path, A1, 150) ?? press;
  const way = e.y - A1.y;
  const speed = way / (e.t - A1.t);
  const earlier = Math.hypot(A1.x - A0.x, A1.y - A0.y) / (A1.t - A0.t);
  const sharp = (dir: 1 | -1) =>
    dir * way > FLICK.px &&
    dir * speed * 1000 > FLICK.speed &&
    dir * speed > FLICK.faster * earlier &&
    Math.abs(e.x - A1.x) < dir * way;
  if (sharp(1)) return { spin: 1, at: A1 };
  if (cannon && sharp(-1)) return { spin: -1, at: A1 };
  return { spin: 0, at: e };
}

export function release(m: Match, { path, x0, y0 }: Pick<Pointer, 'path' | 'x0' | 'y0'>): void {
  const { spin, at } = flickOf(path, m.set.CANNON);
  const { dy, p, aim } = pullFrom(m, at.x, at.y, x0, y0);
  if (dy < 22) {
    m.vain = true;
    m.ctx.audio.play('tap', { vol: 0.3 });
    return;
  }
  m.lastP = p;
  launch(m, p, aim, spin);
}

/** How far the demonstrations flick. */
export const FLICK_PX = 70;

/** The path of the intro's hand: a good first shot. For backspin it rests at the end of the pull, and then flicks. */
export function demoPath(m: Match): number[][] {
  const [x, y] = ballScreen(m);
  const { pStar, xStar, asks } = m.s;
  const to = (k: number) => [x + k * asideFor(m, xStar), y + k * pStar * m.PL];
  const pull = [[x, y + 4], to(0.6), to(1), to(1)];
  if (asks !== 'spin') return pull;
  // All steps take equally long: the more steps the hand rests, the less time the flick has, and the sharper it is.
  const rest = Array.from({ length: 16 }, () => to(1));
  return [...pull, ...rest, [x, y + pStar * m.PL + FLICK_PX]];
}

/** The lower part of the screen, where a pull may begin. */
export const pullZone = ({ ctx }: Match) => ({ x: 0, y: 0.4 * ctx.H, w: ctx.W, h: 0.6 * ctx.H });

export function bindInput(m: Match): Recognizer {
  const { pull, ctx } = m;
  const { audio, juice } = ctx;
  const drop = () => {
    pull.on = false;
    pull.live = null;
  };
  const read = (p: Pointer) => (pull.live = pullFrom(m, p.x, p.y, p.x0, p.y0));

  // Many a child taps where the ball should go.
  ctx.input.tap({
    zone: (_, y) => y < pullZone(m).y,
    onTap: () => void (m.vain ||= m.phase === 'aim'),
  });
  return ctx.input.swipe({
    zone: pullZone(m),
    minLen: 18,
    onStart(p) {
      if (m.phase !== 'aim') return;
      pull.on = true;
      pull.lastTick = 0;
      m.vain = false;
      m.inZone = false;
      m.V.hint = 0;
      read(p);
      audio.play('swish', { vol: 0.22 });
    },
    onMove(p) {
      if (!pull.on || m.phase !== 'aim') return;
      const { p: power } = read(p);
      const n = Math.floor(8 * power);
      if (n !== pull.lastTick && n >= 1) {
        pull.lastTick = n;
        audio.play('tick', { n, vol: 0.18 });
      }
      const inside = Math.abs(power - m.s.pStar) <= m.s.pWin;
      if (inside && !m.inZone) {
        audio.play('slot', { vol: 0.5 });
        juice.buzz(12);
      }
      m.inZone = inside;
    },
    onEnd(_, p) {
      const ready = pull.on && m.phase === 'aim';
      drop();
      if (ready) release(m, p);
    },
    onTap() {
      m.vain = pull.on;
      drop();
    },
    onCancel: drop,
  });
}
