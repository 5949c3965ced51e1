// The two beams: how fingers take and steer them, when they run by themselves, and how well they light an artist.
import { clamp } from '../../../shared/values';
import type { Pointer } from '../../kit/contract';
import { fxOn } from '../../kit/quality';
import { COL_L, WHITE } from './dress';
import { apos } from './geometry';
import { WAVE_B } from './piece';
import { type Beam, playing, type Show } from './show';

export const isHeld = (beam: Beam): boolean => beam.finger !== null;

const click = ({ ctx }: Show, { j }: Beam, vol: number) => ctx.audio.play('shl-lamp', { vol, pan: j ? 0.35 : -0.35 });

function aim({ GM }: Show, beam: Beam, { x, y }: Pointer): void {
  beam.tx = clamp(x, 0.04 * GM.W, 0.96 * GM.W);
  beam.ty = clamp(y - GM.off, GM.spMinY, GM.spMaxY);
}

const fingersOf = ({ spots }: Show): Pointer[] => spots.flatMap(({ finger }) => finger ?? []);

/**
 * The finger that points best at an artist, and that artist's beam. `lead` is by how many pixels the other artist is
 * further away. For a finger on the artists themselves only left and right count, not the height: a touch on the artist
 * in front must not take the light of the one behind.
 */
function clearest({ at, spots, GM: { off } }: Show, fingers: Pointer[]): { finger: Pointer; beam: Beam; lead: number } {
  const away = (p: Pointer, { j }: Beam) => Math.hypot(at[j].x - p.x, 1.4 * Math.min(off, at[j].y - p.y + off));
  const all = fingers.map((finger) => {
    const [beam, other] = [...spots].sort((a, b) => away(finger, a) - away(finger, b)) as [Beam, Beam];
    const px = away(finger, beam);
    return { finger, beam, px, lead: away(finger, other) - px };
  });
  return all.sort((a, b) => a.px - b.px)[0]!;
}

/** The finger that points best gets its artist's beam: the other finger may be just a thumb that holds the phone. */
function deal(s: Show, fingers: Pointer[]): void {
  const { finger, beam } = clearest(s, fingers);
  for (const one of s.spots) {
    one.finger = (one === beam ? finger : fingers.find((other) => other !== finger)) ?? null;
    if (one.finger) aim(s, one, one.finger);
  }
}

function grab(s: Show, finger: Pointer): void {
  if (!playing(s)) return;
  const others = fingersOf(s);
  const all = [...others, finger];
  // While no finger clearly means one artist, the new finger takes the free beam, and the other one keeps its own.
  if (others.length && clearest(s, all).lead < s.GM.R) s.spots.find((one) => !one.finger)!.finger = finger;
  else deal(s, all);
  s.doubt = 0;
  const beam = s.spots.find((one) => one.finger === finger)!;
  beam.auto = false;
  beam.grabbed = true;
  aim(s, beam, finger);
  click(s, beam, 0.7);
  s.ctx.juice.burst(finger.x, finger.y, {
    n: 6,
    shape: 'ring',
    colors: [s.dress.COL[beam.j], WHITE],
    add: true,
    speed: [20, 60],
    life: [0.25, 0.4],
    size: [10, 18],
  });
}

/**
 * Where the artists swap sides, hands lag behind, and many children lift their fingers and put them down anew. Which
 * artist a finger means may then show only after the artists have parted. Until it does, the fingers may still exchange
 * their beams.
 */
function reconsider(s: Show, dt: number): void {
  const fingers = fingersOf(s);
  if (s.doubt === null || !fingers.length) return;
  const { finger, beam, lead } = clearest(s, fingers);
  s.doubt += (beam.finger === finger ? lead : -lead) * dt;
  if (Math.abs(s.doubt) < s.GM.R / 2) return;
  if (s.doubt < 0) {
    deal(s, fingers);
    beam.grabbed = true;
  }
  s.doubt = null;
}

export function bindFingers(s: Show): void {
  const { input } = s.ctx;
  const heldBy = (finger: Pointer) => s.spots.find((beam) => beam.finger === finger);
  const fingers = input.tap({
    multi: false,
    hands: 2,
    onPress: (finger) => grab(s, finger),
    onRelease(finger) {
      const beam = heldBy(finger);
      if (beam) beam.finger = null;
    },
    // A finger that lies still keeps its beam while that lights its artist, who may stand for many seconds.
    plays(finger) {
      const beam = heldBy(finger);
      return !!beam && lights(s, beam);
    },
  });
  s.offs.push(
    fingers.off,
    input.on('move', (finger) => {
      const beam = heldBy(finger);
      if (beam) aim(s, beam, finger);
    }),
  );
}

/**
 * A beam is left alone after `LEFT_S` seconds without a finger, or when its finger has lain still for `FORGOTTEN_S`,
 * longer than any artist stands. When both beams are left alone, the game doesn't help, and a light that nobody moves
 * earns nothing.
 */
const LEFT_S = 3;
const FORGOTTEN_S = 10;
const isLeft = ({ spots }: Show): boolean =>
  spots.every(({ free, finger }) => (finger ? performance.now() - finger.still.t > 1000 * FORGOTTEN_S : free > LEFT_S));

/**
 * The distance from the light's centre to its artist's feet. The floor is seen almost from the side, so up and down
 * count double. After near misses the distance counts as shorter.
 */
function miss(s: Show, { j, x, y, auto }: Beam): number {
  if (!auto && isLeft(s)) return Number.POSITIVE_INFINITY;
  return Math.hypot(x - s.at[j].x, 2 * (y - s.at[j].y)) / (1 + s.ctx.assist());
}

const credit = (s: Show, beam: Beam): number => clamp((s.GM.rout - miss(s, beam)) / (s.GM.rout - s.GM.rin), 0, 1);

/** Whether the beam will light its artist once it has reached its target. */
const lights = (s: Show, beam: Beam): boolean => credit(s, { ...beam, x: beam.tx, y: beam.ty }) > 0;

export const onTarget = (s: Show, beam: Beam): boolean => miss(s, beam) <= s.GM.racc;

/** Moves the artists to beat b, sends the automatic beams after them and measures the light; `dm` seconds count. */
export function lightArtists(s: Show, dm: number, b: number): void {
  const { ctx } = s;
  const entrance = b < WAVE_B[1];
  const helping = ctx.round.comfort?.assist !== false && !entrance && !isLeft(s) && ctx.assist() > 0;
  for (const beam of s.spots) {
    const artist = apos(s, beam.j, b, s.at[beam.j]);
    const held = isHeld(beam);
    const help = helping && !held && beam.free >= 1.5;
    const auto = help || (beam.j === 1 && entrance && !beam.grabbed);
    if (beam.auto && !auto) click(s, beam, 0.5);
    beam.auto = auto;
    beam.help = help;
    if (auto) {
      beam.tx = artist.x;
      beam.ty = artist.y;
    }
    if (help) s.helpSec += dm / 2;
    beam.cred = credit(s, beam);
  }
  reconsider(s, dm);
}

/** A beam follows a finger at once. A helping beam follows its artist slowly: it must be worse than a child's hand. */
export function easeBeams({ spots }: Show, dt: number): void {
  for (const beam of spots) {
    const k = Math.min(1, dt * (!beam.auto ? 30 : beam.help ? 4 : 10));
    beam.x += (beam.tx - beam.x) * k;
    beam.y += (beam.ty - beam.y) * k;
  }
}

/** The second effect of mastery: stars behind a beam that a finger is moving. */
export function sparkBeams(s: Show, dt: number): void {
  s.trailT -= dt;
  if (!s.dress.fx2 || !fxOn(s) || s.trailT > 0) return;
  s.trailT = 0.06;
  for (const beam of s.spots) {
    if (!isHeld(beam) || Math.hypot(beam.tx - beam.x, beam.ty - beam.y) <= 2) continue;
    s.ctx.juice.burst(beam.x, beam.y, {
      n: 2,
      shape: 'star',
      colors: [COL_L[beam.j], WHITE, s.dress.GOLDC],
      add: true,
      speed: [20, 70],
      life: [0.3, 0.55],
      size: [3, 6],
      gravity: -30,
    });
  }
}
