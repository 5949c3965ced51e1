// The skeleton: a pose (a handful of numbers, independent of the figure's size) becomes joints in space.
// Axes: x = the figure's left, y = up, z = the way it faces. Angles in degrees.
import { Euler, Matrix4, Quaternion, Vector3 } from 'three';

export type Tri = [number, number, number];
export type Grip = 'rest' | 'fist' | 'open' | 'flat' | 'point' | 'thumb';

export interface Arm {
  /** The hand, seen from the shoulder, in arm lengths: out, up, forward. */
  at: Tri;
  /** Where the elbow points. */
  elbow: Tri;
  wrist: Tri;
  grip: Grip;
  /** The hand holds on to something in the air instead: out, up, forward from the hips, 1 up being the crown. */
  hold?: Tri;
}
export interface Leg {
  /** The ankle in leg lengths: out, up, forward. */
  at: Tri;
  /** Toe down, toe out, roll. */
  turn: Tri;
  /** How far the knee points outwards. */
  knee: number;
  /** 0: `at` is measured on the ground; 1: from the hip, turning with the body. */
  air: number;
  /** Shorter legs than this, in units, grow to it: a split needs legs to be seen. */
  least?: number;
}
export interface Pose {
  /** The pelvis in leg lengths, away from standing straight. */
  hips: Tri;
  /** Turns the whole body, as in a dive or a spin. */
  tumble: Tri;
  hipTurn: Tri;
  spine: Tri;
  head: Tri;
  armL: Arm;
  armR: Arm;
  legL: Leg;
  legR: Leg;
  /** 0.88 squashed to 1.12 stretched. */
  squash: number;
  face: string;
  gaze: [number, number];
}

export interface Build {
  head: Tri;
  neck: number;
  torso: number;
  shoulder: number;
  hip: number;
  upper: number;
  fore: number;
  thigh: number;
  shin: number;
  ankle: number;
  /** Half width, height, half length. */
  foot: Tri;
  hand: number;
  /** Thickness of arms and legs. */
  arm: number;
  leg: number;
  /** Slices of the trunk: height (0 hips, 1 neck), half width, half depth, forward. */
  trunk: [number, number, number, number][];
  jaw: number;
  cheek: number;
  /** How high he reaches for a bar, compared with others. */
  reach?: number;
}

export interface Limb {
  root: Vector3;
  mid: Vector3;
  end: Vector3;
  /** How the hand or foot is turned. */
  q: Quaternion;
  side: 1 | -1;
  /** An arm that bows round the head runs through these points instead of bending once. */
  curve?: Vector3[];
}
export interface Bones {
  pelvis: Vector3;
  chest: Vector3;
  neck: Vector3;
  head: Vector3;
  /** How the whole body is turned. */
  tumbleQ: Quaternion;
  pelvisQ: Quaternion;
  chestQ: Quaternion;
  headQ: Quaternion;
  armL: Limb;
  armR: Limb;
  legL: Limb;
  legR: Limb;
  girth: number;
  /** The direction in which loose things (hair, hems, capes) trail. */
  drag: Vector3;
}

const RAD = Math.PI / 180;
export const vec = (a: Tri) => new Vector3(...a);
export const turn = (a: Tri, side = 1) =>
  new Quaternion().setFromEuler(new Euler(a[0] * RAD, a[1] * RAD * side, a[2] * RAD * side, 'YXZ'));

/** Two bones from `from` to the target; the limb may stretch a little before it gives up. */
function reach(from: Vector3, target: Vector3, upper: number, lower: number, pole: Vector3, give = 1.06) {
  const d = target.clone().sub(from);
  const wanted = d.length() || 1e-4;
  const longest = upper + lower;
  const length = Math.min(Math.max(wanted, Math.abs(upper - lower) + longest * 0.12), longest * give);
  const stretch = Math.max(1, length / (longest * 0.998));
  d.divideScalar(wanted);
  const a = upper * stretch;
  const b = lower * stretch;
  const along = (length * length + a * a - b * b) / (2 * length);
  const off = Math.sqrt(Math.max(0, a * a - along * along));
  const side = pole.clone().addScaledVector(d, -pole.dot(d)).normalize();
  return {
    mid: from.clone().addScaledVector(d, along).addScaledVector(side, off),
    end: from.clone().addScaledVector(d, length),
  };
}

/** The joints of a pose. `before`: the same figure half a drawing earlier, for what trails behind. */
export function solve(b: Build, p: Pose, before?: Bones, wind: Tri = [0, 0, 0]): Bones {
  const leg = b.thigh + b.shin;
  const tumble = turn(p.tumble);
  const pelvis = new Vector3(p.hips[0] * leg, b.ankle + leg * (0.985 + p.hips[1]), p.hips[2] * leg);
  const pelvisQ = tumble.clone().multiply(turn(p.hipTurn));
  const spine = turn(p.spine);
  const middleQ = pelvisQ.clone().multiply(new Quaternion().slerp(spine, 0.5));
  const chestQ = pelvisQ.clone().multiply(spine);
  const long = b.torso * p.squash;
  const up = (q: Quaternion, length: number) => new Vector3(0, length, 0).applyQuaternion(q);
  const chest = pelvis.clone().add(up(middleQ, long * 0.55));
  const neck = chest.clone().add(up(chestQ, long * 0.45));
  // The head keeps itself level: it takes only two fifths of the body's lean.
  const headQ = tumble.clone().slerp(chestQ, 0.4).multiply(turn(p.head));
  const head = neck
    .clone()
    .add(up(chestQ, b.neck))
    .add(up(headQ, b.head[1] * 0.93));

  const drag = vec(wind);
  if (before) drag.add(before.head.clone().sub(head).multiplyScalar(1.3).clampLength(0, 0.13));
  const trunk = { pelvis, chest, neck, head, tumbleQ: tumble, pelvisQ, chestQ, headQ };
  return {
    ...trunk,
    drag,
    girth: 1 / Math.sqrt(p.squash),
    armL: solveArm(b, p.armL, 1, trunk),
    armR: solveArm(b, p.armR, -1, trunk),
    legL: solveLeg(b, p.legL, 1, trunk),
    legR: solveLeg(b, p.legR, -1, trunk),
  };
}

type Trunk = Pick<Bones, 'pelvis' | 'chest' | 'neck' | 'head' | 'pelvisQ' | 'chestQ' | 'headQ' | 'tumbleQ'>;

function solveArm(b: Build, arm: Arm, side: 1 | -1, t: Trunk): Limb {
  const length = b.upper + b.fore;
  const at = (v: Tri, k: number) => new Vector3(v[0] * side, v[1], v[2]).multiplyScalar(k).applyQuaternion(t.chestQ);
  const raised = Math.max(0, arm.at[1]);
  const shrug: Tri = [-raised * 0.05, raised * 0.14, arm.at[2] * 0.1]; // shoulders follow the hand
  const root = t.neck
    .clone()
    .add(at([b.shoulder, -b.torso * 0.13, 0], 1))
    .add(at(shrug, length));
  // Short arms and a big head: arms grow when they reach up, and hands go round the head, never through it.
  const grow = 1 + 0.55 * Math.min(1, raised) ** 1.4;
  if (arm.hold) return holdOn(b, arm, arm.hold, side, root, t);
  const target = root.clone().add(at(arm.at, length * grow));
  const inHead = target.clone().sub(t.head).applyQuaternion(t.headQ.clone().invert()).divide(vec(b.head));
  const room = 1.12 + b.hand / b.head[0];
  if (inHead.length() < room) {
    inHead.x += side * 0.3;
    if (arm.at[1] > 0.5) {
      inHead.y += 0.6;
      inHead.z *= 0.3;
    }
    target.copy(t.head).add(inHead.setLength(room).multiply(vec(b.head)).applyQuaternion(t.headQ));
  }
  const { mid, end } = reach(root, target, b.upper, b.fore, at(arm.elbow, 1), 1.06 * grow);

  const fingers = end.clone().sub(mid).normalize();
  const thumb = at([0, 0.7, 0.72], 1);
  thumb.addScaledVector(fingers, -thumb.dot(fingers)).normalize();
  const frame = new Matrix4().makeBasis(thumb, fingers, thumb.clone().cross(fingers));
  return { root, mid, end, q: new Quaternion().setFromRotationMatrix(frame).multiply(turn(arm.wrist, side)), side };
}

/** An arm that holds a bar: it grows as long as it must and passes the head on the elbow's side. */
function holdOn(b: Build, arm: Arm, hold: Tri, side: 1 | -1, root: Vector3, t: Trunk): Limb {
  const tall = (b.torso + b.neck + b.head[1] * 1.93) * (b.reach ?? 1);
  const space = (v: Tri) => new Vector3(v[0] * side, v[1], v[2]).applyQuaternion(t.tumbleQ);
  const fist = t.pelvis.clone().add(space(hold).multiplyScalar(tall));
  const pole = space(arm.elbow).normalize();
  const shape = vec(b.head).addScalar(b.arm * 1.2);
  const inHead = (p: Vector3) =>
    p.clone().sub(t.head).applyQuaternion(t.headQ.clone().invert()).divide(shape).length() < 1;
  // A wide head would swallow a straight arm: every part of it gives way.
  const around = [0.08, 0.28, 0.5, 0.72].map((share) => {
    const p = root.clone().lerp(fist, share);
    while (inHead(p)) p.addScaledVector(pole, 0.005);
    return p;
  });
  const mid = around[2];
  // The fingers close round the bar from behind, the thumbs point at each other.
  const fingers = fist
    .clone()
    .sub(mid)
    .normalize()
    .lerp(space([0, 1, 0]), 0.5)
    .normalize();
  const thumb = space([-1, 0, 0]);
  thumb.addScaledVector(fingers, -thumb.dot(fingers)).normalize();
  const frame = new Matrix4().makeBasis(thumb, fingers, thumb.clone().cross(fingers));
  const q = new Quaternion().setFromRotationMatrix(frame).multiply(turn(arm.wrist, side));
  const end = fist.addScaledVector(fingers, -0.8 * b.hand);
  return { root, mid, end, q, side, curve: [root, ...around, end] };
}

function solveLeg(b: Build, leg: Leg, side: 1 | -1, t: Trunk): Limb {
  const grow = Math.max(1, (leg.least ?? 0) / (b.thigh + b.shin));
  const length = (b.thigh + b.shin) * grow;
  const root = t.pelvis.clone().add(new Vector3(b.hip * side, -0.01, 0).applyQuaternion(t.pelvisQ));
  const ground = new Vector3(side * (b.hip + leg.at[0] * length), b.ankle + leg.at[1] * length, leg.at[2] * length);
  const free = new Vector3(leg.at[0] * side, leg.at[1] - 0.985, leg.at[2])
    .multiplyScalar(length)
    .applyQuaternion(t.pelvisQ)
    .add(root);
  const target = ground.lerp(free, leg.air);
  const q = turn(leg.turn, side);
  if (leg.air > 0) q.slerp(t.pelvisQ.clone().multiply(turn(leg.turn, side)), leg.air);
  // The sole never sinks into the ground.
  const soles = [-0.55, 1.45].map((z) => new Vector3(0, -b.ankle, z * b.foot[2]).applyQuaternion(q).y);
  const lowest = Math.min(...soles) + target.y;
  if (lowest < 0) target.y -= lowest;
  const pole = new Vector3(side * leg.knee, 0.15, 1).applyQuaternion(t.pelvisQ);
  return { root, ...reach(root, target, b.thigh * grow, b.shin * grow, pole), q, side };
}

/** The same pose for the other side of the body. Numbers on shirts stay readable, unlike in a mirrored picture. */
export function mirror(p: Pose): Pose {
  const flip = (a: Tri): Tri => [a[0], -a[1], -a[2]];
  return {
    ...p,
    hips: [-p.hips[0], p.hips[1], p.hips[2]],
    tumble: flip(p.tumble),
    hipTurn: flip(p.hipTurn),
    spine: flip(p.spine),
    head: flip(p.head),
    armL: p.armR,
    armR: p.armL,
    legL: p.legR,
    legR: p.legL,
    gaze: [-p.gaze[0], p.gaze[1]],
  };
}

type Values = number | string | Values[] | { [key: string]: Values };

/** A pose between drawings: a smooth curve through every number; words (face, grip) come from the nearer drawing. */
export function between(keys: Pose[], t: number, loop: boolean): Pose {
  const n = keys.length;
  const i = Math.floor(t);
  const f = t - i;
  const at = (j: number) => keys[loop ? ((j % n) + n) % n : Math.min(n - 1, Math.max(0, j))];
  if (f < 1e-6) return at(i);
  const curve = (a: Values, b: Values, c: Values, d: Values): Values => {
    if (typeof b === 'string') return f < 0.5 ? b : c;
    if (typeof b === 'number') {
      const [p, q, r, s] = [a, b, c, d] as number[];
      return q + 0.5 * f * (r - p + f * (2 * p - 5 * q + 4 * r - s + f * (3 * (q - r) + s - p)));
    }
    const child = (v: Values, key: string) => (v as Record<string, Values>)[key];
    const entries = Object.keys(b).map((k) => [k, curve(child(a, k), child(b, k), child(c, k), child(d, k))] as const);
    return Array.isArray(b) ? entries.map(([, v]) => v) : Object.fromEntries(entries);
  };
  const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)] as unknown as Values[];
  return curve(a, b, c, d) as unknown as Pose;
}
