// The whole picture: what is prepared for it, and its layers from back to front. Drawing only reads the round.
import type { Ctx2D } from '../../../kit/contract';
import { keep, newSheets, type Sheets } from '../../../kit/sheets';
import { wiped } from '../../common/backlight';
import { danceInit } from '../../common/dance';
import { newTexts } from '../../common/stamps';
import { LANES } from '../geometry';
import type { Show } from '../show';
import { setBg } from './backdrop';
import { drawDecor, drawWeather } from './decor';
import { crowdRow, drawCrowd, drawFarRows, drawPoster, posterOf } from './hall';
import { drawHighway, highwayOf, laneGlows, prepareTexts } from './highway';
import { beamsOf, COARSE, drawLights, drawStage, litDown } from './lights';
import { drawMeter, prepareTimes } from './meter';
import { drawHint } from './notes';
import { DANCER, drawPartner, drawPerformer, loadCel, loadFigures } from './performer';
import type { Caches, Scene } from './scene';
import { drawLED, drawLEDText, eqTex, ledTxt } from './screen';
import type { View } from './view';

const caches = (s: Show, sheets: Sheets): Caches => ({
  highway: highwayOf(s, sheets),
  lanes: laneGlows(s, sheets),
  rowB: crowdRow(s, sheets),
  columns: eqTex(s, sheets),
  caption: ledTxt(s, sheets),
});

export function newScene(s: Show): Scene {
  const { ctx } = s;
  const sheets = newSheets(ctx, 'sh-hit');
  const sc: Scene = {
    s,
    sheets,
    texts: newTexts(sheets),
    C: caches(s, sheets),
    backlight: setBg(s, sheets),
    beams: beamsOf(s, sheets),
    DANCE: danceInit(ctx.gfx, DANCER, 'finale'),
    poster: posterOf(s, sheets),
    hand: null,
    closed: false,
  };
  prepareTexts(s, sc.texts);
  prepareTimes(sc);
  return sc;
}

/** Sends for the pictures that the scene can begin without. */
export function loadExtras(sc: Scene): void {
  const { ctx } = sc.s;
  loadFigures(sc.s, sc.sheets);
  ctx.load.image(ctx.common.hand).then(
    (hand) => (sc.hand = hand),
    () => {},
  );
}

/** The screen has another size. */
export function relayScene(sc: Scene): void {
  sc.backlight = setBg(sc.s, sc.sheets);
  sc.C = caches(sc.s, sc.sheets);
}

/** After the final turn no lane flashes any more: the glows make room for the bow's sheet. */
export function closeShow(sc: Scene): void {
  if (sc.closed) return;
  sc.closed = true;
  sc.C.lanes = [];
  for (const lane of LANES) keep(sc.sheets, `lane ${lane}`, null);
  loadCel(sc);
}

/** A replay's stage is a little darker. */
function dim(behind: Ctx2D, g: Ctx2D, { GM }: Show): void {
  const edge = litDown(GM);
  behind.fillStyle = g.fillStyle = 'rgba(8,2,14,.25)';
  behind.fillRect(0, 0, GM.W, edge);
  g.fillRect(0, edge, GM.W, GM.H - edge);
}

export function renderScene(g: Ctx2D, sc: Scene, V: View): void {
  const { s } = sc;
  const behind = wiped(sc.backlight, COARSE);
  if (!V.live) dim(behind, g, s);
  drawLED(g, sc, V);
  drawLights(behind, g, sc, V);
  drawStage(behind, g, s, V);
  drawDecor(g, s, V, 'stage');
  drawPoster(g, sc, V);
  drawPartner(g, sc, V);
  drawPerformer(g, sc, V);
  drawFarRows(g, sc, V);
  drawHighway(g, sc, V);
  drawCrowd(g, sc, V);
  if (V.live) drawHint(g, sc, V);
  drawDecor(g, s, V, 'air');
  drawWeather(g, s, V);
  drawMeter(g, sc, V);
  if (V.live) drawLEDText(g, sc);
}
