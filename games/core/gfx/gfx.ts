// The graphics of the games page in one namespace.

import { layersOf } from '../../kit/look-tables';
import type { Gfx } from '../types';
import { paintApart } from './apart';
import * as sheets from './atlas';
import { bg } from './background';
import { begin, glow, resize, rrect, setup, surface, text, textWidth } from './canvas';
import { loadLook, spriteLook } from './hero-look';
import { canvasMB, enter, game, memoryMB, rest, totalMB } from './memory';
import { decode, images, loadImage } from './pictures';

export const gfx: Gfx = Object.assign(surface, {
  images,
  bg,
  setup,
  resize,
  begin,
  decode,
  loadImage,
  image: (path: string) => images[path] ?? null,
  paintApart,
  memoryMB,
  canvasMB,
  totalMB,
  enter,
  rest,
  game,
  text,
  textWidth,
  rrect,
  glow,

  atlases: sheets.atlases,
  lateTints: 0,
  loadAtlas: sheets.loadAtlas,
  atlasData: sheets.atlasData,
  heroPath: sheets.heroPath,
  atlas: sheets.atlas,
  has: sheets.has,
  frameSize: sheets.frameSize,
  recolor: sheets.recolor,
  prepareTint: sheets.prepareTint,
  sprite: sheets.sprite,
  anim: sheets.anim,

  layersOf,
  loadLook,
  spriteLook,
});
Object.defineProperty(gfx, 'lateTints', { get: () => sheets.late.tints, enumerable: true });
