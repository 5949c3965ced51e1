// The synthetic player: two fingers on the real input, with a child's faults. It lags, wobbles, freezes for a moment,
// joins in late with the second finger and sometimes forgets to cross them.
import { ARTISTS, type Artist } from './choreography';
import { apos, newPosition } from './geometry';
import { beatOf, playing, type Show } from './show';

interface Finger {
  id: number;
  x: number;
  y: number;
  /** It is frozen until this second of the dance. */
  lapse: number;
}

interface Player {
  fingers: [Finger, Finger];
  /** The beat at which the second finger comes down. */
  grab2: number;
  /** Between these beats each finger follows the wrong artist. */
  swapFrom: number;
  swapUntil: number;
  /** How many crossings it has seen coming. */
  crossSeen: number;
}

export function newPlayer({ ctx: { skill, params } }: Show): Player {
  const finger = (id: number) => ({ id, x: 0, y: 0, lapse: 0 });
  const grab2 = skill >= 0.9 ? 19 : skill >= 0.6 ? 23 : 26 + 6 * (1 - skill);
  return {
    fingers: [finger(901), finger(902)],
    grab2: params.bot1 === '1' ? Number.POSITIVE_INFINITY : grab2,
    swapFrom: -1,
    swapUntil: -1,
    crossSeen: 0,
  };
}

function meetCrossings({ ctx: { rng, skill }, piece: { crossings } }: Show, player: Player, b: number): void {
  while (player.crossSeen < crossings.length && b >= crossings[player.crossSeen]! - 1.5) {
    const at = crossings[player.crossSeen++]!;
    if (!rng.chance((1 - skill) * 1.1)) continue;
    player.swapFrom = at - 0.3;
    player.swapUntil = at + 1.5 + rng() * 2.5 * (1.3 - skill);
  }
}

const seen = newPosition();

function follow(s: Show, player: Player, i: Artist, b: number, dt: number): void {
  const { input, rng, skill } = s.ctx;
  const finger = player.fingers[i];
  const t = s.tc;
  const swapped = b >= player.swapFrom && b < player.swapUntil;
  const lead = skill >= 0.95 ? 0.1 : -(1 - skill) * 0.7;
  apos(s, swapped ? ((1 - i) as Artist) : i, b + lead, seen);
  const wobble = (1 - skill) * 90 + 2;
  const x = seen.x + (wobble * (Math.sin(1.7 * t + 2.1 * i) + 0.5 * Math.sin(3.9 * t + i))) / 1.5;
  const y = seen.y + s.GM.off + wobble * 0.5 * Math.sin(2.3 * t + 1.3 * i);

  // At first, and again after a pause, which takes every finger off the glass.
  if (!input.pointers().has(finger.id)) {
    finger.x = x;
    finger.y = y;
    input._down(finger.id, x, y, performance.now());
    return;
  }
  if (rng.chance(dt * (1 - skill) * 0.6)) finger.lapse = t + 0.6 + 1.2 * rng();
  if (t < finger.lapse) return;
  const k = Math.min(1, dt * (3 + 13 * skill));
  finger.x += (x - finger.x) * k;
  finger.y += (y - finger.y) * k;
  input._move(finger.id, finger.x, finger.y, performance.now());
}

export function botStep(s: Show, player: Player, dt: number): void {
  if (!playing(s)) return;
  const b = beatOf(s);
  meetCrossings(s, player, b);
  for (const i of ARTISTS) if (i === 0 || b >= player.grab2) follow(s, player, i, b, dt);
}
