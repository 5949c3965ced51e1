// The trapeze sheets of a hero: one camera for all of them, every frame with its grip and its centre of mass.
import { Quaternion, Vector3 } from 'three';
import type { View } from '../engine/easel';
import type { Pose } from '../engine/skeleton';
import type { SheetFacts } from '../facts/types';
import type { Figure } from '../figure/figure';
import { sculptHeart } from '../figure/heart';
import type { Points, Spot } from '../figure/points';
import type { FigureShot } from '../figure/shot';
import { type Beat, catcher, trapeze, trapeze2 } from '../poses/trapeze';
import { trapezeBows } from '../poses/trapeze-bows';
import { type FrameFields, figureSheet, type Recipe } from '../press/recipe';
import { STAGE_ITEMS, wornPoints } from './worn';

/** Hero looking to the right; for bows he turns to the hall; the catcher looks to the left. */
const YAW = { hero: -58, bow: -44, catcher: 76 };

const RAD = Math.PI / 180;

const middle = (a: Spot, b: Spot): Spot => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const hands = (p: Points) => middle(p.handL, p.handR);
const leftHand = (p: Points) => p.handL;

/** The grip and the centre of mass, where the game can pin any frame. */
const pins =
  (grip: (p: Points) => Spot): FrameFields =>
  (p, at) => {
    const [hx, hy] = at(grip(p));
    const [cx, cy] = at(p.middle);
    return { hx, hy, cx, cy };
  };

/** The camera goes round the middle of its picture: the light stays above left, hair and cape fly outwards. */
function rolled(view: View, roll: number): View {
  const below = view.ay - view.h / 2;
  const [ax, ay] = [view.w / 2 + below * Math.sin(roll * RAD), view.h / 2 + below * Math.cos(roll * RAD)];
  return { ...view, roll, ax: Math.round(ax), ay: Math.round(ay) };
}

/** Frames that show the same drawing share one picture. */
function shots(fig: Figure, beats: Beat[], view: View, correct = (pose: Pose) => pose): FigureShot[] {
  const known = new Map<Beat, FigureShot>();
  return beats.map((b) => {
    const { pose, wind, heart, turn = 0, roll } = b;
    const facing = new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), (view.yaw - turn) * RAD);
    const shot: FigureShot = known.get(b) ?? {
      fig,
      clip: { keys: [correct(pose)], loop: false, wind },
      view: roll ? rolled(view, roll) : view,
      turn,
      ...(heart
        ? {
            extra: ({ clay, bones }) =>
              sculptHeart(clay, new Vector3(0, 0.045, 0.1).applyQuaternion(facing).add(bones.armR.end), heart, facing),
          }
        : {}),
    };
    known.set(b, shot);
    return shot;
  });
}

/** `scale` in pixels for one unit: the same for hero and catcher, as the game draws them. `correct` fits the poses to
 *  the hero. */
export function trapezeSheets(
  facts: Record<string, SheetFacts>,
  hero: Figure,
  partner: Figure,
  scale: number,
  correct?: (pose: Pose) => Pose,
): Recipe[] {
  const view = (yaw: number, high: number): View => ({
    yaw,
    pitch: 0,
    scale,
    w: 520,
    h: 720,
    ax: 260,
    ay: 360 + high * scale,
  });
  const pelvis = ({ build }: Figure) => build.ankle + (build.thigh + build.shin) * 2.985;

  const sheet = (key: string, beats: Beat[], yaw: number, grip: (p: Points) => Spot, hanging: number[]) => {
    const pin = pins(grip);
    const worn = wornPoints(facts[key].hidden);
    return figureSheet(
      facts,
      key,
      { shots: shots(hero, beats, view(yaw, pelvis(hero)), correct), ...STAGE_ITEMS },
      {
        anchor: (p, frame) => (hanging.includes(frame) ? grip(p) : p.middle),
        fields: (p, at, frame) => ({ ...pin(p, at, frame), ...worn(p, at, frame) }),
        layerFields: pin,
      },
    );
  };
  const hanging = (key: string, ...anims: string[]) => anims.flatMap((name) => facts[key].anims[name]);
  return [
    sheet('sh-trapeze', trapeze, YAW.hero, hands, hanging('sh-trapeze', 'hang', 'catch')),
    sheet('sh-trapeze2', trapeze2, YAW.hero, hands, hanging('sh-trapeze2', 'swing', 'catch')),
    figureSheet(
      facts,
      'sh-catcher',
      { shots: shots(partner, catcher, view(YAW.catcher, pelvis(partner))) },
      { anchor: (p) => p.knees, fields: pins(hands) },
    ),
    ...Object.entries(trapezeBows).map(([name, beats]) =>
      sheet(`sh-trapeze-cel-${name}`, beats, YAW.bow, leftHand, [0, 1, 2, 3]),
    ),
  ];
}
