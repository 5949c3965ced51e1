// What would happen if the finger were lifted at this moment: one simulation for the golden stretch on the arc, for the
// intro's own swing and for the synthetic player.
import { type Act, type FlightTest, playing, type Sample, sound } from './act';
import { K } from './constants';
import { ampOf, bodyPt, rigAngleAt } from './geometry';

/** The target's catch radius with the present help. */
export const reachOf = (a: Act): number => (a.tgt?.R ?? K.R0) * (1 + (a.live ? a.ctx.assist() : 0.2));

/** How the swing's speed changes at an angle, with the push of a held finger. */
export function swingAcc(th: number, om: number, push: number): number {
  return -K.W02 * Math.sin(th) + push - K.DRAG * om * Math.abs(om) - K.DLIN * om;
}
export const pushOf = (hold: boolean, om: number): number => (hold ? K.PUMP * (om >= 0 ? 1 : K.PUMP_BACK) : 0);

/** Only in the front half of a forward swing does a lifted finger mean a jump. */
export const canJump = (th: number, om: number): boolean => th >= 0 && om > K.OM_JUMP;

/** Lets go of the present trapeze at an angle and a speed, tau physics seconds from now, and flies at the target. */
export function flightTest(a: Act, th: number, om: number, tau: number): FlightTest {
  const tgt = a.tgt!;
  const R = reachOf(a);
  const from = bodyPt(a.cur, th);
  const v = K.RC * om * K.KV;
  const vx = v * Math.cos(th);
  const vy = -v * Math.sin(th);
  let d = 1e9;
  let tca = 0;
  for (let i = 0; i < 75; i++) {
    const tf = i / 50;
    const y = from.y + vy * tf + 0.5 * K.GF * tf * tf;
    if (y > K.NETY) break;
    const at = tgt.mode === 'own' ? rigAngleAt(tgt, a.clock + tau + tf / K.AIR) : tgt.th;
    const dx = from.x + vx * tf - tgt.x - K.L * Math.sin(at);
    const dy = y - K.BODY - tgt.y - K.L * Math.cos(at);
    const now = Math.sqrt(dx * dx + dy * dy);
    if (now < d) {
      d = now;
      tca = tf;
    } else if (now > d + 80) break;
  }
  return { hit: d < 0.82 * R, d, tca, R };
}

export interface Prediction {
  s: Sample[];
  /** The forward turning points. */
  peaks: { t: number; th: number; seg: number }[];
}

/** The swing from now on, held all the time or never, over so many forward swings. */
export function predict(a: Act, hold: boolean, strokes: number, fromStand: boolean): Prediction {
  const dt = 1 / 100;
  const out: Prediction = { s: [], peaks: [] };
  let { th, om } = fromStand ? { th: -K.START, om: 0.12 } : a.hero;
  let seg = -1;
  let inside = false;
  let last = false;
  let count = 0;
  for (let i = 1; i <= 700; i++) {
    const before = om;
    om += swingAcc(th, om, pushOf(hold, om)) * dt;
    th += om * dt;
    if (before > 0 && om <= 0) {
      out.peaks.push({ t: i * dt, th, seg: Math.max(0, seg) });
      if (last || out.peaks.length > strokes) break;
    }
    const now = canJump(th, om);
    if (now && !inside) seg++;
    if (!now && inside && seg + 1 >= strokes) last = true;
    inside = now;
    if (now && count++ % 2 === 0) out.s.push({ ...flightTest(a, th, om, i * dt), th, om, t: i * dt, seg });
  }
  return out;
}

/** The stretches of a swing in which letting go ends in a catch, each as its samples, in the order of the swing. */
export function runsOf(samples: readonly Sample[]): Sample[][] {
  const runs: Sample[][] = [];
  let open = false;
  for (const one of samples) {
    if (one.hit && open) runs[runs.length - 1]!.push(one);
    else if (one.hit) runs.push([one]);
    open = one.hit;
  }
  return runs;
}

/**
 * The golden stretch that hand and ring show: the one nearest the top, where the bar is slow and the flight long. Most
 * swings have another on the way up, and nobody can follow two signs half a second apart.
 */
export const taught = (runs: readonly Sample[][]): Sample[] | undefined => runs[runs.length - 1];

/** The hand still teaches when to let go. */
export const learns = ({ catches, missRun }: Act): boolean => catches < 2 || missRun >= 2;

/**
 * Now is a good moment to let go. While the hand teaches, only the stretch that the hand shows counts. If an earlier
 * one lit up, a child would let go too late for it, and at a slow comfort speed too early for the next.
 */
function goodNow(a: Act): boolean {
  const { hero, zone } = a;
  const ahead = (taught(zone.runs)?.[0]?.t ?? 0) > 0.05;
  if (hero.st !== 'swing' || (ahead && learns(a))) return false;
  return canJump(hero.th, hero.om) && flightTest(a, hero.th, hero.om, 0).hit;
}

/** Refreshes the golden stretches every fourth step, and ticks when the hero swings into one. */
export function updateZone(a: Act, holding: boolean, force = false): void {
  const { zone, hero } = a;
  if (!a.tgt) {
    zone.runs = [];
    return;
  }
  if (!force && a.tick % 4) return;
  const stands = hero.st === 'stand';
  if (!stands && hero.st !== 'swing') {
    zone.runs = [];
    zone.now = false;
    return;
  }
  zone.runs = runsOf(predict(a, stands || holding, 1, stands).s);
  zone.at = a.clock;
  zone.A = stands ? K.START : ampOf(hero.th, hero.om);
  const now = goodNow(a);
  if (now && !zone.now) {
    if (playing(a) && a.wave === 0 && !a.set.NOZONE) sound(a, 'tick', 0.35, { n: 6 });
    zone.cueT = a.clock;
  }
  zone.now = now;
}
