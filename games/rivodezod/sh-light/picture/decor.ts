// What a story's theme hangs on the stage. It is drawn over the darkness, and stays bright.
import type { Ctx2D, Frame } from '../../../kit/contract';
import { line } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { animOf } from '../../common/dance';
import { asLight, type Stamp, stampSoon } from '../../common/stamps';
import type { Geometry } from '../geometry';
import type { Show } from '../show';
import { blot, type Scene } from './scene';
import type { View } from './view';

const SHEET = 'shl-decor';

/** One copy of the theme's picture, in screen pixels. */
type Copy = [x: number, y: number, w: number, rot?: number];

/** Snowflakes: place on the stage's picture, relative width, turn. Trees: place across, height against the screen's. */
const DECW = [
  [0.12, 0.3, 0.11, 0.2],
  [0.88, 0.42, 0.1, -0.3],
  [0.1, 0.48, 0.07, 0.5],
  [0.9, 0.5, 0.085, 0.1],
  [0.5, 0.25, 0.06, 0.4],
] as const;
const DECF = [
  [0.04, 0.22],
  [0.96, 0.22],
  [0.13, 0.15],
  [0.87, 0.15],
] as const;

/** Tiles side by side across the screen, a pixel wider than their distance so that no seam shows. */
function strip(W: number, y: number, w: number): Copy[] {
  const tiles: Copy[] = [];
  for (let x = -((W / 2) % w) - w / 2; x < W + w; x += w) tiles.push([x, y, w + 1]);
  return tiles;
}

const DECOR: Record<string, (GM: Geometry, frame: Frame) => Copy[]> = {
  winter: ({ W, bx, by, hung }) => DECW.map(([x, y, w, rot]) => [bx(x), y > 0.4 ? by(y) : hung(y), 1.4 * w * W, rot]),
  sea: ({ W, hung }) => [0, 1, 2].map((i) => [W * (1 / 6 + i / 3), hung(0.26), 0.36 * W]),
  // The moon hangs on the left: on the right the meter would cover it.
  night: ({ W, bx, hung }) => [[bx(0.16), hung(0.25), 0.2 * W]],
  space: ({ W, bx, by, hung }) => [
    [bx(0.16), hung(0.28), 0.26 * W, -0.2],
    [bx(0.86), by(0.43), 0.09 * W, 0.3],
  ],
  city: ({ W, by }) => strip(W, by(0.37), 0.52 * W),
  forest: ({ H, bx, by }, { w, h }) => DECF.map(([x, height]) => [bx(x), by(0.47), (height * H * w) / h]),
  summer: ({ W, bx, hung }) => [[bx(0.5), hung(0.27), 0.34 * W]],
  home: ({ W, bx, by }) => [[bx(0.5), by(0.33), 0.24 * W]],
  circus: ({ W, hung }) => strip(W, hung(0.205), 0.42 * W),
};

/** Pictures that can't float hang on cords from the truss: each cord's place, in picture widths from the middle. */
const CORDS: Record<string, number[]> = { sea: [-0.2, 0.1], city: [-0.3, 0.3], forest: [0], home: [-0.25, 0.25] };

/** No theme's picture reaches lower than this share of the stage picture's height. */
const LOWEST = 0.56;

/** All copies on one surface; null without a theme or its sheet. */
export function decorOf({ ctx: { gfx, dpr }, dress: { theme }, GM }: Show, sheets: Sheets): Stamp | null {
  const index = theme ? animOf(gfx, SHEET, theme)?.[0] : undefined;
  if (index === undefined) return null;
  const frame = gfx.atlas(SHEET)!.frames[index]!;
  return stampSoon(sheets, 'decor', GM.W, Math.ceil(GM.by(LOWEST)), Math.min(2, dpr), (g) => {
    const copies = DECOR[theme!]!(GM, frame);
    const truss = GM.by(0.133);
    for (const [x, y, w] of copies)
      for (const aside of CORDS[theme!] ?? []) line(g, '#75659c', 1.5, [x + aside * w, truss], [x + aside * w, y]);
    for (const [x, y, w, rot] of copies) gfx.sprite(g, SHEET, index, x, y, { scale: w / frame.w, rot });
  });
}

export function drawDecor(g: Ctx2D, { decor }: Scene): void {
  if (decor) g.drawImage(decor.c, 0, 0, decor.w, decor.h);
}

/** A sagging garland under the truss. */
export function drawBulbs(g: Ctx2D, { s: { dress, GM }, T }: Scene, { b }: View): void {
  if (!dress.mood?.garland) return;
  const [even, odd] = dress.theme === 'circus' ? [T.GLOW[0]!, T.gold] : [T.gold, T.white];
  asLight(g, () => {
    for (let i = 0; i <= 14; i++) {
      const k = i / 14;
      const twinkle = 0.55 + 0.45 * Math.sin(Math.PI * b + 1.7 * i);
      const r = 6 + 2 * twinkle;
      blot(g, i % 2 ? odd : even, GM.bx(0.06 + 0.88 * k), GM.hung(0.205) + 16 * Math.sin(Math.PI * k), r, r, twinkle);
    }
  });
}
