// The TV camera: side-on and a little raised, one scale for everybody on the pitch.
import type { View } from '../engine/easel';
import { type Arm, mirror, type Pose, type Tri, turn, vec } from '../engine/skeleton';
import type { Figure, Garment } from '../figure/figure';
import { sculptTen } from '../figure/number';
import { boy, dancer, rival } from '../figure/people';
import type { FigureShot } from '../figure/shot';

export const TV_VIEW: View = { yaw: 0, pitch: 12, scale: 100.5, w: 420, h: 240, ax: 210, ay: 205 };
/** Laces would be a pixel wide. */
export const TV_ITEMS: Record<string, Garment[]> = { boots: ['boots'], socks: ['socks'], band: ['band'] };

/** Somebody in front of the camera. Like an actor he cheats a little, so that face and shirt are seen. */
export interface Actor {
  fig: Figure;
  /** Where the camera stands; above 0 he looks to the left, and plays every pose with his other side. */
  yaw: number;
  /** Degrees by which the shoulders turn away from the camera, and the head towards it. */
  shoulders: number;
  head: number;
  /** The number 10 is printed on his shirt. */
  ten?: boolean;
}

/** Seen a little from behind, with the number slid towards the camera as the face is. */
export const HERO: Actor = {
  fig: { ...boy, numberAt: { middle: 200, half: 42 } },
  yaw: -102,
  shoulders: 20,
  head: 52,
  ten: true,
};

/** The duel's rival shows his chest, where his club's crest is; a bush of curls over a band tells him from the hero. */
export const RIVAL: Actor = {
  fig: {
    ...rival,
    skin: 0xbd7a4a,
    hair: 0x4a2c34,
    locks: dancer.locks.map((lock) => ({
      ...lock,
      w: 0.058,
      loose: 0.08,
      at: lock.at.map(([a, up, lift]) => [a, up, lift * 0.75]),
    })),
    wear: [...rival.wear, 'headband'],
    tint: { ...rival.tint, band: 0xffd34d },
  },
  yaw: 76,
  shoulders: -10,
  head: 18,
};

export interface Move {
  keys: Pose[];
  loop?: boolean;
  wind?: Tri;
  /** Degrees by which each drawing is turned to his left: a pirouette. */
  spin?: number[];
  /** Played to the camera, three-quarters on. */
  toCamera?: boolean;
}
export const RUNNING = { loop: true, wind: [0, 0.01, -0.06] as Tri };

const THREE_QUARTERS = 42;

/** Arms go on swinging across the picture when the shoulders have turned away: in depth they would be stumps. */
function inPicture(arm: Arm, side: 1 | -1, degrees: number): Arm {
  const back = (v: Tri) =>
    vec(v)
      .applyQuaternion(turn([0, -degrees, 0], side))
      .toArray();
  return { ...arm, at: back(arm.at), elbow: back(arm.elbow) };
}

/** The drawings of a move as the camera takes them. */
export function film(actor: Actor, { keys, loop = false, wind, spin, toCamera }: Move): FigureShot[] {
  const left = actor.yaw > 0;
  const away = actor.shoulders + Math.abs(actor.yaw) - 90;
  const staged = keys.map((key, i) => {
    const cheat = toCamera ? 0 : Math.max(0, Math.cos(((spin?.[i] ?? 0) * Math.PI) / 180));
    const turned = ([x, y, z]: Tri, by: number): Tri => [x, y + by * cheat, z];
    const pose = {
      ...key,
      spine: turned(key.spine, actor.shoulders),
      head: turned(key.head, -actor.head),
      armL: inPicture(key.armL, 1, away * cheat),
      armR: inPicture(key.armR, -1, away * cheat),
    };
    return left ? mirror(pose) : pose;
  });
  const view = { ...TV_VIEW, yaw: toCamera ? Math.sign(actor.yaw) * THREE_QUARTERS : actor.yaw };
  const clip = { keys: staged, loop, wind };
  return keys.map((_, at) => ({
    fig: actor.fig,
    clip,
    at,
    view,
    turn: spin?.[at],
    extra: actor.ten ? sculptTen : undefined,
  }));
}
