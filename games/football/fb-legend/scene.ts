// One frame, from the film at the back to the card in front. A frame of the film depends on its view alone.
import type { Ctx2D } from '../../kit/contract';
import { box } from '../../kit/pen';
import { drawShotArt } from './behind';
import { drawBug, drawCapBug, drawClubChip, drawReplayStrip } from './broadcast';
import { placeCard } from './card';
import { drawClap } from './clapper';
import { drawPad, drawStrip } from './lane';
import { liveView, type View } from './snapshot';
import { venueFx } from './stadium';
import type { Studio } from './studio';
import { drawMainTV, drawScheme } from './tv';
import { drawWeather } from './weather';

function drawFilm(g: Ctx2D, studio: Studio, s: View): void {
  const { f } = studio;
  if (!f.artReady) {
    box(g, '#0a1426', 0, 0, f.L.W, f.L.stripTop);
    return;
  }
  if (s.mode === 1 && f.finBack) drawShotArt(g, studio, s);
  else (f.ART_TV ? drawMainTV : drawScheme)(g, studio, s);
  venueFx(g, studio);
  drawWeather(g, studio, s);
}

export function render(g: Ctx2D, studio: Studio): void {
  const { f } = studio;
  const s = liveView(f);
  drawFilm(g, studio, s);
  if (f.phase === 'clap') drawClap(g, studio);
  if (f.phase !== 'pre') {
    drawBug(g, studio, s.scoreB);
    drawCapBug(g, studio);
    drawClubChip(g, studio);
  }
  drawPad(g, f);
  drawStrip(g, studio);
  placeCard(g, studio);
}

export function renderReplay(g: Ctx2D, studio: Studio, s: View): void {
  drawFilm(g, studio, s);
  drawBug(g, studio, s.scoreB);
  drawReplayStrip(g, studio, studio.f.TK[s.take]!);
}
