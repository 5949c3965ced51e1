// The nine celebrations on TV: three-quarters to the camera, looking to the right.
import { Vector3 } from 'three';
import type { View } from '../engine/easel';
import { shoot } from '../engine/shoot';
import type { Pose } from '../engine/skeleton';
import { TV_SHEETS } from '../facts/tv';
import type { SheetFacts } from '../facts/types';
import { SCORERS } from '../figure/football-items';
import { boy } from '../figure/people';
import type { FigureShot } from '../figure/shot';
import { sculptSigns } from '../figure/signs';
import { type Beat, celebrations } from '../poses/celebrations';
import { run } from '../poses/player';
import { figureSheet, type Recipe } from '../press/recipe';
import { CORNER, flag } from '../scenery/flag';
import { TV_ITEMS, TV_VIEW } from '../tv/camera';

/** How far he is turned from the camera: those who travel show more of their side. */
const TURNED: Record<string, number> = { plane: 40, knees: 40, kometa: 44, own: 36, flag: 18 };
const STANDING = 30;

/**
 * The games move the celebration `plane` along the pitch, so here its legs run: a full cycle in the six drawings that
 * repeat.
 */
function running(pose: Pose, frame: number): Pose {
  const { legL, legR, hips } = run[[5, 6, 0, 1, 3, 4, 5, 7][frame]];
  return frame ? { ...pose, legL, legR, hips } : pose;
}

function shot(id: string, beat: Beat, frame: number): FigureShot {
  return {
    fig: boy,
    pose: id === 'plane' ? running(beat.pose, frame) : beat.pose,
    turn: beat.turn,
    view: { ...TV_VIEW, yaw: -(TURNED[id] ?? STANDING), ay: 190 },
    extra: (m) => sculptSigns(m, beat),
  };
}

const FLAG_VIEW: View = { ...TV_VIEW, w: 160, h: 160, ax: 20.3, ay: 140.6 };
const FLAG_FOOT = new Vector3(0.63, 0.06, -0.24);

export const sheets: Recipe[] = [
  ...Object.entries(celebrations).map(([id, beats]) =>
    figureSheet(
      TV_SHEETS as Record<string, SheetFacts>,
      `fb-cel-${id}-tv`,
      // The one filmed scorer who celebrates on TV has short hair.
      { shots: beats.map((beat, frame) => shot(id, beat, frame)), layers: { ...TV_ITEMS, short: SCORERS.short } },
      { lists: { hand: (p, at) => [at(p.handL), at(p.handR)] } },
    ),
  ),
  {
    key: 'fb-cel-flag-tv-prop',
    facts: TV_SHEETS['fb-cel-flag-tv-prop'],
    draw: (easel) =>
      shoot(
        easel,
        Array.from({ length: 8 }, (_, i) => ({
          view: FLAG_VIEW,
          model(clay) {
            flag(clay, { ...CORNER, pole: 0.96 }, (i / 4) * Math.PI, 0.75, FLAG_FOOT);
            return {};
          },
        })),
      ),
  },
];
