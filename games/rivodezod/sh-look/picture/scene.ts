// The surfaces of one round. They are made a few to a task while the intro runs; what isn't there yet isn't drawn.
import type { Sheet } from '../../../kit/contract';
import { newSheets, type Sheets } from '../../../kit/sheets';
import { paintSoon, type Stamp } from '../../common/stamps';
import type { Item } from '../catalogue';
import { type Look, wornIn } from '../judging';
import type { Studio } from '../studio';
import { FAM, FUCHSIA, GOLD, WHITE } from '../tables';
import { placeMood, setBackdrop } from './backdrop';
import { pretint } from './dye';
import { makeSign } from './hall';
import { makeStylist } from './pedestal';
import { railCanvas } from './rail';
import { makeRow } from './reasons';
import { makeIcon, makePose } from './wardrobe';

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
  /** The rail, and what each of its cells showed when it was last painted. */
  rail: (Stamp & { shows: number[] }) | null;
  /** The venue's neon sign and the star friend's name plate. */
  sign: Stamp | null;
  stylist: Stamp | null;
  /** Each judge's row of reasons; it is painted when the plate rises. */
  rows: (Stamp & { painted: boolean })[];
  /** The background is the runway. */
  onRunway: boolean;
}

const POSES = [0, 1, 2];

/** The hero, these things' icons, and the rail on which they hang. */
function dressSoon(sc: Scene, things: readonly Item[]): void {
  for (const p of POSES) paintSoon(sc.sheets, () => makePose(sc, p));
  for (const it of things) paintSoon(sc.sheets, () => makeIcon(sc, it));
  paintSoon(sc.sheets, () => railCanvas(sc));
}

/** Makes everything that depends on the screen's size and sharpness. An old surface serves until its turn has come. */
export function fitScene(sc: Scene): void {
  dressSoon(sc, sc.things);
  for (const make of [placeMood, makeSign, makeStylist]) paintSoon(sc.sheets, () => make(sc));
  for (const i of sc.s.judges.keys()) paintSoon(sc.sheets, () => makeRow(sc, i));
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
    sign: null,
    stylist: null,
    rows: [],
    onRunway: false,
  };
  paintSoon(sc.sheets, () => setBackdrop(sc));
  fitScene(sc);
  // A colour's glow is made when it is first drawn, and that must not be in play.
  for (const color of new Set([WHITE, GOLD, FUCHSIA, ...sc.things.map(({ fam }) => FAM[fam][0])])) {
    paintSoon(sc.sheets, () => s.ctx.gfx.glow(s.ctx.g, -2, -2, 1, color));
  }
  for (const rack of racks) pretint(sc, rack);
  // Until now the recoloured things have shown their own colours.
  dressSoon(
    sc,
    sc.things.filter(({ base }) => base),
  );
  return sc;
}
