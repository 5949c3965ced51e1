// The surfaces of one round. All are made here, before the frames that show them.
import { sleep } from '../../../../shared/time';
import type { Sheet } from '../../../kit/contract';
import { newSheets, type Sheets } from '../../../kit/sheets';
import { type Stamp, stamp } from '../../common/stamps';
import type { Item } from '../catalogue';
import { type Look, wornIn } from '../judging';
import type { Studio } from '../studio';
import { placeMood, setBackdrop } from './backdrop';
import { pretint } from './dye';
import { makeSign } from './hall';
import { makeIcons, makePoses } from './wardrobe';

/** The dressed hero in one pose. */
export interface Pose extends Stamp {
  /** Its top left corner, seen from the feet. */
  x: number;
  y: number;
  /** The look that is painted on it. */
  shows: Look | null;
}

export interface Scene {
  s: Studio;
  sheets: Sheets;
  body: Sheet;
  /** Every thing that this round can show. */
  things: Item[];
  /** Small copies of their frames in the round's colours, by thing and frame. Until one is here its sheet is drawn. */
  frames: Map<string, HTMLCanvasElement>;
  icons: Map<Item, Stamp>;
  poses: Pose[];
  /** The rail, and what it showed when it was last painted. */
  rail: Stamp | null;
  railShows: string;
  sign: Stamp | null;
  /** The background is the runway. */
  onRunway: boolean;
}

function refreshThings(sc: Scene): void {
  makeIcons(sc);
  for (const pose of sc.poses) pose.shows = null;
  sc.railShows = '';
}

/** Makes everything that depends on the screen's size and sharpness. */
export function fitScene(sc: Scene): void {
  const { at, ctx } = sc.s;
  sc.rail = stamp(sc.sheets, 'rail', at.W, at.railH + 8, ctx.dpr);
  makePoses(sc);
  refreshThings(sc);
  makeSign(sc);
  // The costliest picture gets a task of its own.
  void sleep().then(() => sc.sheets.gone || placeMood(sc));
}

/** `racks`: the sheets of things. */
export function newScene(s: Studio, body: Sheet, racks: readonly Sheet[]): Scene {
  const sc: Scene = {
    s,
    sheets: newSheets(s.ctx, 'sh-look'),
    body,
    things: s.round.replay ? wornIn(s.eq) : [...s.rail.cells, s.rail.rare],
    frames: new Map(),
    icons: new Map(),
    poses: [],
    rail: null,
    railShows: '',
    sign: null,
    onRunway: false,
  };
  setBackdrop(sc);
  fitScene(sc);
  void pretint(sc, racks, () => refreshThings(sc));
  return sc;
}
