// Where things are in the finished picture: for speech bubbles, microphones, balls and shirt numbers.
import { type Camera, Vector3 } from 'three';
import type { Clay } from '../engine/clay';
import type { View } from '../engine/easel';
import type { Limb } from '../engine/skeleton';
import { local, type Model, onHead, torso } from './figure';
import { numberPlace } from './number';

export interface Spot {
  x: number;
  y: number;
  /** Degrees on the screen. */
  angle?: number;
  /** 0 hidden to 1 fully seen. */
  seen?: number;
}
export interface Points {
  chest: Spot;
  mouth: Spot;
  handL: Spot;
  handR: Spot;
  /** The centre of mass, round which the body turns in the air. */
  middle: Spot;
  /** The crown of the head, the tips of both feet. */
  crown: Spot;
  footL: Spot;
  footR: Spot;
  /** Between the knees. */
  knees: Spot;
  /** Where a club's crest is worn: left on the chest and on the right sleeve. Angle 0 is upright. */
  emblem: Spot;
  sleeve: Spot;
  /** The box of the shirt number, or nothing when the back is turned away. */
  number: { x: number; y: number; w: number; h: number; seen: number } | null;
  /** The shot's own points. */
  marks?: Record<string, Spot>;
}

/** Big heads: the centre of mass lies above the hips, as a share of the way to the chest. */
const MIDDLE = 0.9;
/** The crest's height on the trunk, and degrees round it. */
const EMBLEM = [0.66, 32] as const;

export function findPoints(
  clay: Clay,
  m: Model,
  view: View,
  camera: Camera,
  marks: Record<string, Vector3> = {},
): Points {
  const { bones: b, fig } = m;
  const hand = fig.build.hand;
  const at = (p: Vector3): Spot => {
    const q = p.clone().project(camera);
    return { x: ((q.x + 1) / 2) * view.w, y: ((1 - q.y) / 2) * view.h };
  };
  const hidden = hiddenBehind(clay, camera);
  const grip = (l: Limb): Spot => {
    const inHand = (x: number, y: number) =>
      l.end.clone().add(new Vector3(x, y, 0).multiplyScalar(hand).applyQuaternion(l.q));
    const middle = at(inHand(0, 0.8));
    const ahead = at(inHand(0, 2.5));
    const probes = [inHand(0, 0.8), inHand(0.5, 0.8), inHand(-0.5, 0.8), inHand(0, 0.3), inHand(0, 1.4)];
    return {
      ...middle,
      angle: Math.round((Math.atan2(ahead.y - middle.y, ahead.x - middle.x) * 180) / Math.PI),
      seen: probes.filter((p) => !hidden(p, hand * 1.25)).length / probes.length,
    };
  };
  const lean = (p: Vector3, q: Vector3) => {
    const [from, to] = [at(p), at(q)];
    return Math.round((Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI);
  };
  const chest = torso(m, 0.66, 0, 0.01);
  const towardsCamera = (direction: Vector3) => direction.clone().transformDirection(camera.matrixWorldInverse).z;
  const outOfTrunk = (degrees: number) =>
    local(b.chestQ, Math.sin((degrees * Math.PI) / 180), 0, Math.cos((degrees * Math.PI) / 180));
  const facing = towardsCamera(outOfTrunk(0));
  /** Something sewn on at `p`, facing `out`, whose upright runs from `top` to `bottom`. */
  const badge = (p: Vector3, out: Vector3, top: Vector3, bottom: Vector3): Spot => ({
    ...at(p),
    angle: ((lean(top, bottom) + 450) % 360) - 180,
    seen: hidden(p, 0.05) ? 0 : Math.max(0, towardsCamera(out)),
  });
  const upperArm = b.armR.mid.clone().sub(b.armR.root);
  const outOfSleeve = outOfTrunk(-90).projectOnPlane(upperArm).normalize();
  const onSleeve = b.armR.root
    .clone()
    .addScaledVector(upperArm, 0.36)
    .addScaledVector(outOfSleeve, fig.build.arm * 1.6);
  const lips = onHead(m, 0, -(fig.face.mouthY ?? 33));
  const toe = (l: Limb) => l.end.clone().add(new Vector3(0, 0, fig.build.foot[2] * 1.3).applyQuaternion(l.q));
  return {
    chest: {
      ...at(chest),
      angle: lean(b.neck, b.pelvis),
      seen: hidden(chest, 0.05) ? 0 : Math.max(0, Math.min(1, facing * 1.4)),
    },
    mouth: { ...at(lips), seen: hidden(lips, 0.02) ? 0 : 1 },
    handL: grip(b.armL),
    handR: grip(b.armR),
    middle: at(b.pelvis.clone().lerp(b.chest, MIDDLE)),
    crown: at(onHead(m, 0, 89)),
    footL: at(toe(b.legL)),
    footR: at(toe(b.legR)),
    knees: at(b.legL.mid.clone().lerp(b.legR.mid, 0.5)),
    marks: Object.fromEntries(
      Object.entries(marks).map(([name, p]) => [name, { ...at(p), seen: hidden(p, 0.03) ? 0 : 1 }]),
    ),
    emblem: badge(torso(m, ...EMBLEM, 0.014), outOfTrunk(EMBLEM[1]), b.neck, b.pelvis),
    sleeve: badge(onSleeve, outOfSleeve, b.armR.root, b.armR.mid),
    number: numberBox(m, at, hidden, towardsCamera(outOfTrunk(numberPlace(m).middle))),
  };
}

function numberBox(
  m: Model,
  at: (p: Vector3) => Spot,
  hidden: (p: Vector3, room: number) => boolean,
  facing: number,
): Points['number'] {
  if (facing < 0.04) return null;
  const { middle, half, low, high } = numberPlace(m);
  const [from, to] = [middle - half, middle + half];
  const corners = [from, to].flatMap((a) => [low, high].map((t) => at(torso(m, t, a, 0.014))));
  const xs = corners.map((c) => c.x);
  const ys = corners.map((c) => c.y);
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  const probes = [0.25, 0.5, 0.75].flatMap((u) =>
    [0.2, 0.5, 0.8].map((v) => torso(m, low + (high - low) * v, from + (to - from) * u, 0.014)),
  );
  const free = probes.filter((p) => !hidden(p, 0.03)).length / probes.length;
  return { x, y, w: Math.max(...xs) - x, h: Math.max(...ys) - y, seen: Math.min(1, facing * 1.06) * free };
}

/** Is anything in front of this point? Plain triangle tests: no reading back from the graphics side. */
function hiddenBehind(clay: Clay, camera: Camera): (p: Vector3, room: number) => boolean {
  const m = camera.matrixWorldInverse.elements;
  const { pos, index } = clay;
  const seen = new Float32Array(clay.points * 3);
  for (let i = clay.firstPoint * 3; i < clay.points * 3; i += 3) {
    for (let k = 0; k < 3; k++) seen[i + k] = m[k] * pos[i] + m[k + 4] * pos[i + 1] + m[k + 8] * pos[i + 2] + m[k + 12];
  }
  return (p, room) => {
    const q = p.clone().applyMatrix4(camera.matrixWorldInverse);
    const side = (i: number, j: number) =>
      (seen[j] - seen[i]) * (q.y - seen[i + 1]) - (seen[j + 1] - seen[i + 1]) * (q.x - seen[i]);
    for (let t = clay.firstCorner; t < clay.corners; t += 3) {
      const [a, b, c] = [index[t] * 3, index[t + 1] * 3, index[t + 2] * 3];
      if (seen[a + 2] < q.z + room) continue;
      const [u, v, w] = [side(a, b), side(b, c), side(c, a)];
      if ((u > 0 && v > 0 && w > 0) || (u < 0 && v < 0 && w < 0)) return true;
    }
    return false;
  };
}
