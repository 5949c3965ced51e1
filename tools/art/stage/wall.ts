// The sheets of a hero at the wall: one camera and one floor point for spraying and for the bows.
import { Vector3 } from 'three';
import type { View } from '../engine/easel';
import type { Pose } from '../engine/skeleton';
import type { SheetFacts } from '../facts/types';
import { nozzle, sculptCan } from '../figure/can';
import type { Figure, Model } from '../figure/figure';
import { sculptHeart } from '../figure/heart';
import type { FigureShot } from '../figure/shot';
import { type Stance, spraySheet, wallBows } from '../poses/wall';
import { type FrameFields, figureSheet, type Recipe } from '../press/recipe';
import { STAGE_ITEMS, wornPoints } from './worn';

function props(m: Model, { can, heart }: Stance): void {
  sculptCan(m, can);
  if (!heart) return;
  const [size, left, up] = heart;
  const ahead = Math.max(m.bones.armL.end.z, m.bones.armR.end.z) + 0.1;
  sculptHeart(m.clay, new Vector3(left, m.bones.chest.y + up, ahead), size);
}

/** `scale` in pixels for one unit; `correct` fits the poses to the hero. */
export function wallSheets(
  facts: Record<string, SheetFacts>,
  fig: Figure,
  scale: number,
  correct = (pose: Pose) => pose,
): Recipe[] {
  const sheet = (key: string, stances: Stance[], more?: FrameFields) => {
    const h = key.endsWith('jump') ? 640 : 500;
    const view: View = { yaw: 0, pitch: 6, scale, w: 580, h, ax: 290, ay: h - 26 };
    // A recurring stance is one shot, and so one picture.
    const known = new Map(
      stances.map((s): [Stance, FigureShot] => [
        s,
        {
          fig,
          clip: { keys: [correct(s.pose)], loop: false, wind: s.wind },
          view,
          turn: s.turn,
          extra: (m) => props(m, s),
          marks: (m) => ({ nozzle: nozzle(m, s.can) }),
        },
      ]),
    );
    const worn = wornPoints(facts[key].hidden);
    return figureSheet(
      facts,
      key,
      { shots: stances.map((s) => known.get(s)!), ...STAGE_ITEMS },
      { fields: (...frame) => ({ ...more?.(...frame), ...worn(...frame) }) },
    );
  };
  return [
    sheet('sh-spray', spraySheet, ({ marks }, at) => {
      const [nx, ny] = at(marks!.nozzle);
      return { nx, ny };
    }),
    ...Object.entries(wallBows).map(([name, stances]) => sheet(`sh-spray-cel-${name}`, stances)),
  ];
}
