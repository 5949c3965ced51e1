// The sheets of a dancer: one camera and one floor point for dancing, singing, running and the bows.
import { Quaternion, Vector3 } from 'three';
import { tube } from '../engine/clay';
import type { View } from '../engine/easel';
import { type Arm, type Build, type Pose, turn } from '../engine/skeleton';
import type { DANCE } from '../facts/dance';
import type { SheetFacts } from '../facts/types';
import { type Figure, local, type Model } from '../figure/figure';
import { sculptHeart } from '../figure/heart';
import { sculptMic } from '../figure/mic';
import { star } from '../figure/people';
import type { Points } from '../figure/points';
import type { FigureShot } from '../figure/shot';
import { dance, run, type Step, sing } from '../poses/dance';
import { danceBows } from '../poses/dance-bows';
import { figureSheet, type Recipe } from '../press/recipe';
import { STAGE_ITEMS, wornPoints } from './worn';

export interface Dancer {
  fig: Figure;
  /** Pixels for one unit. */
  scale: number;
  /** Fits the poses to this figure. */
  correct?(pose: Pose): Pose;
  /** Models what the figure wears only on the dance floor. */
  dress?(model: Model): void;
}

const RAD = Math.PI / 180;
/** Degrees by which the singer's microphone leans to the mouth. */
const MIC_TILT = 11;
/** How far a microphone in a dancing hand leans at most, and how far its grip lies over the palm, in hands. */
const [MIC_LEAN, MIC_LIFT] = [36, 0.6];
/** A microphone of the sheet of small things: pixels that its model's unit takes for each pixel per metre. */
const MIC_SIZE = 1.417 * 0.88;

/** Poses are written for the artist: with other shoulders and another belly the hands must still meet before it. */
function fitted(build: Build, p: Pose): Pose {
  const inArms = (b: Build, length: number) => length / (b.upper + b.fore);
  const [wide, deep] = [(b: Build) => b.shoulder, (b: Build) => b.trunk[4][2]].map(
    (size) => inArms(build, size(build)) - inArms(star.build, size(star.build)),
  );
  const fitted = (a: Arm): Arm => {
    const [out, up, forward] = a.at;
    return out < 0 && forward > 0 ? { ...a, at: [out - wide * 0.9, up, forward + deep * 0.8] } : a;
  };
  return { ...p, armL: fitted(p.armL), armR: fitted(p.armR) };
}

const palm = ({ bones, fig }: Model, hand: 'armL' | 'armR') =>
  local(bones[hand].q, 0, fig.build.hand * 0.8, 0).add(bones[hand].end);
const betweenHands = (m: Model) => palm(m, 'armL').lerp(palm(m, 'armR'), 0.5);
/** The fist holds the lower end of the handle. */
const micGrip = (m: Model) =>
  palm(m, 'armR').add(local(turn([0, 0, -MIC_TILT]), 0, m.fig.build.hand * MIC_LIFT, 0.012));

/** Short rays to both sides of the hands: without them a clap would be lost at the dancer's size. */
function sculptSparks(m: Model): void {
  const middle = betweenHands(m);
  for (const degrees of [-118, -88, -58, 58, 88, 118]) {
    const at = (far: number) => local(turn([0, 0, degrees]), 0, far + m.fig.build.hand, 0.05).add(middle);
    tube(m.clay, [at(0.05), at(0.11)], [0.008, 0.014], { c: 0xfff07a, line: 121 }, { segments: 8 });
  }
}

/** `micSize`: that of the worn microphones, which the game lays over the drawn one. */
export function danceShots(
  { fig, scale, correct = (p) => p, dress }: Dancer,
  steps: Step[],
  micSize = 1,
): FigureShot[] {
  const shot = (s: Step): FigureShot => {
    // Tall frames cost time: only a leap gets one.
    const h = s.pose.hips[1] > 0.1 ? 620 : 500;
    const view: View = { yaw: 0, pitch: 6, scale, w: 560, h, ax: 280, ay: h - 28 };
    const facing = new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), -(s.turn ?? 0) * RAD);
    return {
      fig,
      clip: { keys: [correct(fitted(fig.build, s.pose))], loop: false, wind: s.wind },
      view,
      turn: s.turn,
      marks: s.mic ? (m) => ({ mic: micGrip(m) }) : undefined,
      extra(m) {
        dress?.(m);
        if (s.clap) sculptSparks(m);
        if (s.mic) sculptMic(m.clay, micGrip(m), turn([0, 0, -MIC_TILT]), 'mic', micSize);
        if (!s.heart) return;
        const [size, left, up] = s.heart;
        sculptHeart(m.clay, local(facing, left, up, 0.07).add(betweenHands(m)), size, facing);
      },
    };
  };
  const known = new Map(steps.map((s) => [s, shot(s)]));
  return steps.map((s) => known.get(s)!);
}

/**
 * The right hand's point is where the game puts a microphone: on the drawn one, or standing in the fist, which is
 * `fist` pixels high. It only leans the way the hand points, or it would dangle from a lowered one.
 */
function withMic(p: Points, fist: number): Points {
  if (p.marks?.mic) return { ...p, handR: { ...p.marks.mic, angle: MIC_TILT - 90, seen: 1 } };
  const { x, y, angle = 0, seen } = p.handR;
  const lean = Math.round(MIC_LEAN * Math.cos(angle * RAD));
  const up = fist * MIC_LIFT;
  return {
    ...p,
    handR: { x: x + up * Math.sin(lean * RAD), y: y - up * Math.cos(lean * RAD), angle: lean - 90, seen },
  };
}

export function danceSheets(facts: Record<keyof typeof DANCE, SheetFacts>, hero: Dancer): Recipe[] {
  const { fig, scale } = hero;
  // A tail would poke through the cape: that layer is drawn without it, and so covers it.
  const tailless: Dancer = { ...hero, fig: { ...fig, wear: fig.wear.filter((garment) => garment !== 'tail') } };
  const sheet = (key: keyof typeof DANCE, steps: Step[]): Recipe => {
    const { hidden, ppm = 0 } = facts[key];
    const worn = wornPoints(hidden);
    const [whole, caped] = [hero, tailless].map((dancer) =>
      figureSheet(facts, key, { shots: danceShots(dancer, steps, (ppm * MIC_SIZE) / scale), ...STAGE_ITEMS }),
    );
    return {
      ...whole,
      layers: { ...whole.layers, cape: caped.layers!.cape },
      fields: (p, at, i) => worn(withMic(p, fig.build.hand * scale), at, i),
    };
  };
  return [
    sheet('sh-dance', dance),
    sheet('sh-sing', sing),
    sheet('sh-run', run),
    sheet('sh-cel-heart', danceBows.heart),
    sheet('sh-cel-wave', danceBows.wave),
    sheet('sh-cel-own', danceBows.own),
  ];
}
