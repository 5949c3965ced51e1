// The whole picture: what is prepared for it, and its layers from back to front. Drawing only reads the round.
import type { Ctx2D } from '../../../kit/contract';
import { bake, keep, newSheets, takePicture } from '../../../kit/sheets';
import { hangBacklight, wiped } from '../../common/backlight';
import { danceInit } from '../../common/dance';
import { asLight, newTexts, paintSoon, txt } from '../../common/stamps';
import { want } from '../../common/worn';
import { mark, type Perf } from '../debug';
import { playing, type Show } from '../show';
import { drawBeamParts, drawHaze, drawPyro, drawRain, drawTrail } from './air';
import {
  backupOf,
  DANCER,
  drawArtists,
  drawAuras,
  drawFloorMarks,
  drawHeadMarks,
  drawThroughFire,
  loadFigures,
  nameOf,
} from './artists';
import { decorOf, drawBulbs, drawDecor } from './decor';
import { drawFingers, drawGhost, drawMeter, drawTeach, HAND_SIDE, PERCENT, panelsOf } from './guidance';
import { drawAfisha, drawCrowd, drawHall, posterOf, rowsOf } from './hall';
import { drawBeam, drawDark, drawLamp, drawLasers, lightMap } from './light';
import { drawRings } from './rings';
import type { Scene } from './scene';
import { texturesOf } from './textures';
import { liveView, type View } from './view';

/** The poster shows the friend's initial until the photo has come. */
async function loadPhoto(sc: Scene, path: string): Promise<void> {
  const photo = await takePicture(sc.sheets, path);
  if (!photo) return;
  keep(sc.sheets, 'photo', photo);
  sc.photo = photo;
  sc.poster = posterOf(sc.s, sc.sheets, photo);
}

async function loadDecor(sc: Scene): Promise<void> {
  await want(sc.sheets, 'sh-light/shl-decor');
  if (!sc.sheets.gone) sc.decor = decorOf(sc.s, sc.sheets);
}

/** The hand is painted on a surface once: as a vector picture it would be traced anew in every frame. */
async function loadHand(sc: Scene): Promise<void> {
  const { load, common, dpr } = sc.s.ctx;
  const hand = await load.image(common.hand).catch(() => null);
  const side = Math.ceil(HAND_SIDE * dpr);
  if (hand) sc.HAND = bake(sc.sheets, 'hand', side, side, (g) => g.drawImage(hand, 0, 0, side, side));
}

export function newScene(s: Show, perf: Perf | null): Scene {
  const { ctx, dress } = s;
  const sheets = newSheets(ctx, 'sh-light');
  ctx.bg.set([{ src: dress.background, depth: 0 }, {}]);
  const sc: Scene = {
    s,
    sheets,
    backlight: hangBacklight(sheets, s.GM.H, 1),
    texts: newTexts(sheets),
    T: texturesOf(sheets, dress),
    LM: lightMap(s, sheets),
    DANCE: danceInit(ctx.gfx, DANCER, 'idle'),
    leaps: [0, 0],
    backup: backupOf(s, sheets),
    poster: posterOf(s, sheets, null),
    rows: rowsOf(s, sheets),
    decor: null,
    panels: panelsOf(s, sheets),
    photo: null,
    HAND: null,
    painted: false,
    DBG_OFF: ctx.params.off?.split(',') ?? [],
    perf,
  };
  for (const sign of '0123456789%') paintSoon(sheets, () => txt(sc.texts, sign, PERCENT));
  if (dress.CAP) paintSoon(sheets, () => nameOf(sc));
  paintSoon(sheets, () => (sc.painted = true));
  loadFigures(s, sheets);
  if (dress.theme) void loadDecor(sc);
  if (ctx.round.captain?.photo) void loadPhoto(sc, ctx.round.captain.photo);
  void loadHand(sc);
  return sc;
}

/** The screen has another size. */
export function relayScene(sc: Scene): void {
  sc.backlight.remove();
  sc.backlight = hangBacklight(sc.sheets, sc.s.GM.H, 1);
  sc.LM = lightMap(sc.s, sc.sheets);
  sc.rows = rowsOf(sc.s, sc.sheets);
  sc.decor = decorOf(sc.s, sc.sheets);
  sc.poster = posterOf(sc.s, sc.sheets, sc.photo);
}

export function drawScene(g: Ctx2D, sc: Scene, V: View): void {
  const { s, perf } = sc;
  // The stage stays dark for its first moment: copying from surfaces that are still empty costs more than a frame has.
  const behind = wiped(sc.backlight, 1);
  if (!sc.painted) {
    drawDark(g, behind, sc, { ...V, lights: [] });
    return;
  }
  // On a slow network the artists' sheet comes after the round has begun.
  sc.DANCE ??= danceInit(s.ctx.gfx, DANCER, 'idle');
  drawLasers(behind, sc, V);
  drawAuras(behind, sc, V);
  mark(perf, 'lasers');
  drawArtists(g, sc, V);
  mark(perf, 'artists');
  drawDark(g, behind, sc, V);
  mark(perf, 'dark');
  drawHaze(behind, sc, V);
  drawBulbs(behind, sc, V);
  mark(perf, 'haze');
  drawDecor(g, sc);
  drawFloorMarks(g, s, V);
  asLight(g, () => {
    for (const light of V.lights) drawBeam(g, sc, light, V.b);
    drawRain(g, s, V);
  });
  mark(perf, 'beams');
  // Under the pools of light the gold would burn out to white.
  drawRings(g, sc, V);
  mark(perf, 'rings');
  drawBeamParts(g, sc, V);
  drawAfisha(g, sc, V);
  mark(perf, 'afisha');
  if (V.live) {
    asLight(g, () => {
      drawPyro(g, sc);
      drawTrail(g, s);
    });
    drawThroughFire(g, sc, V);
  }
  mark(perf, 'pyro');
  for (const light of V.lights) drawLamp(g, sc, light);
  mark(perf, 'lamps');
  drawHall(g, sc, V);
  mark(perf, 'hall');
  drawCrowd(g, sc, V);
  mark(perf, 'crowd');
  drawHeadMarks(g, sc, V);
}

export function render(g: Ctx2D, sc: Scene): void {
  const { s } = sc;
  const V = liveView(s);
  drawScene(g, sc, V);
  if (!playing(s)) return;
  drawGhost(g, s);
  drawFingers(g, sc, V);
  if (s.TEACH) drawTeach(g, sc, V);
  drawMeter(g, sc);
}
