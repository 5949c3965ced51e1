// Every shot of a round, drawn by lot before play. A record keeps the seed, not the shots: if the order of the draws
// changed, the child would meet other shots than the record's ghost did.

import type { Rng } from '../../../shared/rng';
import { clamp } from '../../../shared/values';
import type { Aim, Cross, Match, Shot } from './match';
import { CHS, type Character, ROOKIE, type Wave } from './waves';

export const side = (rng: Rng): number => (rng() < 0.5 ? -1 : 1);
const opposite = (rng: Rng, lat: number): number => -lat || side(rng);

export const target = (rng: Rng, lat: number, hi: boolean): Pick<Shot, 'tx' | 'ty'> => ({
  tx: lat ? lat * rng.range(1.95, 3.15) : rng.range(-0.75, 0.75),
  ty: hi ? rng.range(1.5, 2.12) : rng.range(0.28, 0.72),
});

function castOf({ ctx: { rng }, rules }: Match, wave: Wave, w: number): number[] {
  const order = CHS.map((_, i) => i);
  for (let a = order.length - 1; a > 0; a--) {
    const b = rng.int(0, a);
    [order[a], order[b]] = [order[b]!, order[a]!];
  }
  if (wave.boss) return [];
  return w === 0 && !rules.TIER3 ? [ROOKIE] : order.slice(0, wave.team.length);
}

/** Side and height of the next shot, the i-th of the wave w. */
function aimOf({ ctx: { rng }, rules, queue }: Match, w: number, i: number, ch?: Character): Aim {
  const { CHK, CFG } = rules;
  let lat = rng.int(-1, 1);
  let hi = rng.chance(0.45 + (ch ? (ch.hi - 0.45) * CHK : 0));
  if (ch?.corner && !lat && rng.chance(ch.corner * CHK)) lat = side(rng);
  if (ch?.center && rng.chance(ch.center * CHK)) lat = 0;
  // The first shots teach the poses: low to one side, high to the other, low again.
  if (w === 0 && i < 3) {
    if (i === 0) lat = side(rng);
    if (i === 1) lat = -queue[0]!.lat;
    hi = i === 1;
  }
  if (CFG.waves[w]!.boss) [lat, hi] = [side(rng), rng.chance(0.6)];
  if (CFG.corners) [lat, hi] = [lat || side(rng), rng.chance(0.6)];
  const third = queue.length > 1 && queue.slice(-2).every((shot) => shot.lat === lat);
  return { lat: third ? opposite(rng, lat) : lat, hi };
}

function crossOf(rng: Rng, master: boolean): Cross {
  const flank = side(rng);
  return {
    side: flank,
    x0: flank * rng.range(9.5, 11.5),
    z0: rng.range(9, 12.5),
    px: flank * rng.range(0.4, 2),
    py: rng.range(2.35, 2.85),
    pz: rng.range(2.3, 3.6),
    Tc: rng.range(1.15, 1.35) * (master ? 0.88 : 1),
    h: rng.range(2.6, 3.4),
    wg: null,
  };
}

function planShot(m: Match, wave: Wave, w: number, i: number): Shot {
  const { rng } = m.ctx;
  const { CHK, CFG, TIER3, MASTER } = m.rules;
  const chMul = (factor = 1) => 1 + (factor - 1) * CHK;
  const n = wave.team.length;
  const prev = m.queue[m.queue.length - 1]?.shooter ?? 0;
  const shooter = n === 1 ? 0 : (prev + 1 + rng.int(0, n - 2)) % n;
  const ch = CHS[m.cast[w]![shooter] ?? -1];
  const { lat, hi } = aimOf(m, w, i, ch);
  const shot: Shot = {
    w,
    lat,
    hi,
    shooter,
    boss: wave.boss,
    ch: ch?.id ?? null,
    ric: null,
    fake: null,
    cross: null,
    ...target(rng, lat, hi),
    T: wave.T * rng.range(0.94, 1.06) * chMul(ch?.T),
    tell: wave.tell * chMul(ch?.tell),
    passer: wave.pass ? prev % n : -1,
    // The ball first swings towards the other side.
    c: rng.chance(clamp(wave.curve + (ch?.curve ?? 0) * CHK, 0, 0.9)) ? opposite(rng, lat) * rng.range(0.8, 1.35) : 0,
  };

  const crossed = (i === 1 && wave.cross >= 1) || (i === 3 && wave.cross >= 2);
  const rics = m.queue.filter((earlier) => earlier.w === w && earlier.ric).length;
  if (wave.ric && !crossed && rics < CFG.ricCap && (rng.chance(wave.ric) || wave.n - i <= CFG.ricMin - rics)) {
    const x2 = clamp(shot.tx + (shot.tx > 0 ? -1 : 1) * rng.range(1.9, 2.9), -3.25, 3.25);
    shot.ric = { x2, y2: rng.range(0.3, 1.9), u: 1 };
    shot.c = 0;
  }

  if (wave.boss) shot.fake = { lat: -lat, hi: !hi };
  else if (rng.chance(wave.fake + (TIER3 ? (ch?.fake ?? 0) : 0))) {
    shot.fake = { lat: opposite(rng, lat), hi: rng.chance(0.5) };
  }
  return crossed ? { ...shot, cross: crossOf(rng, MASTER), c: 0, fake: null, ch: null } : shot;
}

export function planAll(m: Match): void {
  const { waves } = m.rules.CFG;
  m.cast = waves.map((wave, w) => castOf(m, wave, w));
  waves.forEach((wave, w) => {
    for (let i = 0; i < wave.n; i++) m.queue.push(planShot(m, wave, w, i));
  });
}
