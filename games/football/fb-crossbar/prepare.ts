// Brings the round's sheets in, each in its colours. 3-2-1 waits for the first ones; what never comes is drawn by code.

import { compact, type Sheets } from '../../kit/sheets';
import { ballStrip } from '../common/ball';
import { FOLDER } from '../common/folder';
import { BACK, faceOf, loadGear, PROP } from '../common/kicker';
import { BK0, NEAREST } from './camera';
import type { Match } from './match';
import type { Scene } from './scene';
import { PICTURES } from './trials';

/** The kicker pulling back and stopping a ball. */
export const PULL = 'fb-kicker-back-2-nonum';
/** The goal straight on and from the side; the wind flag; basket, plate and rings with their pixels a metre. */
export const GOAL = 'fb-goal-back';
export const SIDE_GOAL = 'fb-goal-back-2';
export const FLAG = 'fb-wind-flag';
export const PROPS = 'cb-props';
export const PROPS_PPM = 132;

/** Which side view of the goal a camera at this x sees; empty for the straight one. */
export function goalOff(x: number): '' | 'o15' | 'o30' {
  const a = Math.abs(x);
  return a < 0.75 ? '' : a < 2.25 ? 'o15' : 'o30';
}

/** The far picture of the goal gives way to the near one at this distance. */
export const GOAL_SWITCH = 19.75;

/** Frames of the goal from the side that this round's shots can see. */
async function sideGoals({ SH, ctx }: Match, sheets: Sheets): Promise<void> {
  const views = new Set<string>();
  for (const { x0, D } of SH) {
    const look = (view: string, x: number) => {
      const off = goalOff(x);
      if (off) views.add(`${view}-${off}`);
    };
    look('far', x0 * (1 + BK0 / D));
    look('far', (x0 * GOAL_SWITCH) / D);
    look('near', (x0 * GOAL_SWITCH) / D);
    look('near', (x0 * NEAREST) / D);
  }
  if (!views.size) return;
  const data = await ctx.gfx.atlasData(`${FOLDER}${SIDE_GOAL}.atlas.js`);
  const first = (name: string) => (data?.anims?.[name] as number[] | undefined)?.[0];
  const pick = [...views].flatMap((view) => [first(`${view}-frame`), first(`${view}-net`)]);
  await compact(sheets, SIDE_GOAL, { pick: pick.filter((i) => i !== undefined) });
}

/** Asks for everything drawn from sheets, in the order in which the child sees it; settles when play can be seen. */
export async function loadSheets(sc: Scene): Promise<unknown> {
  const { m, sheets } = sc;
  const { KICK, LAYERS, CELID, CAPCEL, BALLSKIN, BALLCOL, GOLD } = m.set;
  const ball = async () =>
    (BALLSKIN && (await ballStrip(sheets, BALLSKIN, 'spin', BALLSKIN === 'fb-ball-club' ? BALLCOL : null))) ||
    ballStrip(sheets, 'fb-ball', GOLD ? 'gold' : 'spin', null);
  const kicker = async () => {
    sc.KFAIL = !(await compact(sheets, BACK, { color: KICK }));
  };
  const play = [
    compact(sheets, GOAL),
    compact(sheets, PROPS, { dir: PICTURES }),
    compact(sheets, FLAG),
    kicker(),
    ball(),
    loadGear(sheets, LAYERS, BACK),
    compact(sheets, PULL, { color: KICK }),
    loadGear(sheets, LAYERS, PULL),
    sideGoals(m, sheets),
  ];
  const joy = [...new Set([CELID, CAPCEL])].flatMap((id) =>
    id
      ? [
          compact(sheets, faceOf(id), { color: KICK }),
          loadGear(sheets, LAYERS, faceOf(id)),
          id === 'flag' && compact(sheets, PROP, { color: BALLCOL }),
        ]
      : [],
  );
  return Promise.all(m.ctx.round.replay ? [...play, ...joy] : play);
}
