// A spray can in the right hand. Its body and cap are the only cloth left on the figure: the game dyes them.
import { Quaternion, Vector3 } from 'three';
import { ball, KIND, loft, type Paint, type Ring, tube } from '../engine/clay';
import { turn } from '../engine/skeleton';
import { cloth, local, type Model, skin } from './figure';

/** Larger than life, or its colour would be lost at the hero's size in the game. */
const RADIUS = 0.056;
/** Heights over the fist. */
const [BOTTOM, SHOULDER, NECK, NOZZLE] = [-0.062, 0.125, 0.16, 0.19];

type Tilt = [forward: number, out: number];

/** Where the can's axis passes the fist, how it stands, and the way from there to the palm. */
function place({ bones, fig }: Model, [forward, out]: Tilt) {
  const { end, mid, q: hand } = bones.armR;
  const q = turn([forward, 0, out]);
  const axis = local(q, 0, 1, 0);
  const away = end
    .clone()
    .sub(mid)
    .normalize()
    .add(local(bones.chestQ, -0.3, 0, 0.3))
    .projectOnPlane(axis)
    .normalize();
  const grip = local(hand, 0, fig.build.hand * 0.6, 0)
    .add(end)
    .addScaledVector(away, RADIUS * 0.75);
  return { grip, q, axis, toPalm: away.negate() };
}

export function nozzle(m: Model, tilt: Tilt): Vector3 {
  const { grip, axis } = place(m, tilt);
  return grip.addScaledVector(axis, NOZZLE);
}

export function sculptCan(m: Model, tilt: Tilt): void {
  const { clay } = m;
  for (let i = clay.firstPoint; i < clay.points; i++) {
    if ((clay.info[i * 4] & 31) === KIND.cloth) clay.info[i * 4] += KIND.linen - KIND.cloth;
  }

  const { grip, q, axis, toPalm } = place(m, tilt);
  const up = (y: number) => grip.clone().addScaledVector(axis, y);
  /** A turned shape, from pairs of height and radius. */
  const lathe = (paint: Paint, ...outline: [number, number][]) => {
    const rings = outline.map(
      ([y, k]): Ring => ({ p: up(y), x: local(q, k * RADIUS, 0, 0), z: local(q, 0, 0, k * RADIUS) }),
    );
    loft(clay, rings, paint, 20);
  };
  const tin: Paint = { c: 0xd5d9ec, line: 141, kind: KIND.shine };
  lathe(tin, [BOTTOM - 0.012, 0.01], [BOTTOM - 0.012, 1.02], [BOTTOM + 0.004, 1.06], [BOTTOM + 0.006, 0.9]);
  lathe(cloth(140), [BOTTOM, 1], [0.03, 1], [SHOULDER, 1], [SHOULDER + 0.02, 0.84], [NECK, 0.45], [NECK, 0.01]);
  lathe(tin, [SHOULDER - 0.008, 1], [SHOULDER - 0.006, 1.07], [SHOULDER + 0.006, 1.07], [SHOULDER + 0.008, 0.9]);
  lathe(cloth(142), [NECK - 0.01, 0.4], [NOZZLE + 0.01, 0.4], [NOZZLE + 0.016, 0.3], [NOZZLE + 0.016, 0.01]);
  ball(clay, up(NOZZLE).add(local(q, 0, 0, 0.02)), [0.008, 0.008, 0.008], q, { c: 0x3a2a4a, line: 143 }, 8);

  // Three fingers go round one way, the thumb the other.
  const thick = m.fig.build.hand * 0.29;
  const finger = (y: number, degrees: number, line: number) => {
    const path = Array.from({ length: 7 }, (_, i) => {
      const round = new Quaternion().setFromAxisAngle(axis, ((i / 6) * degrees * Math.PI) / 180);
      return up(y).addScaledVector(toPalm.clone().applyQuaternion(round), RADIUS + thick * 0.4);
    });
    tube(clay, path, [thick], skin(m, line), { segments: 8, hint: new Vector3().copy(axis) });
  };
  for (const f of [-1, 0, 1]) finger(f * thick * 1.8 - 0.008, -125, 145 + f);
  finger(0.016, 100, 147);
}
