// The wall drawn by the game itself, until its picture has come or when it is missing.
import type { Ctx2D } from '../../../kit/contract';
import { box, disc, line, oval, type Point, polygon, stroke } from '../../../kit/pen';
import { hexA } from '../../common/stamps';
import type { Layout } from '../layout';
import type { Mural } from '../mural';
import { blend, light } from './brush';

/** A random number between these two, for decoration alone. */
type Some = (from: number, to: number) => number;

const LAMPS = [0.22, 0.78];
const WARM = '#ffd9a0';

function drawSky(g: Ctx2D, { W, WY0 }: Layout, gold: boolean, some: Some): void {
  box(g, blend(g, 0, 0, 0, WY0 + 30, ...(gold ? ['#120a02', '#4a2c08'] : ['#07020f', '#33145a'])), 0, 0, W, WY0 + 30);
  for (let i = 0; i < 26; i++) box(g, hexA('#ffffff', some(0.2, 0.7)), some(0, W), some(0, WY0 / 2), 1.2, 1.2);
  for (const x of gold ? [0.18 * W, 0.82 * W] : []) {
    const y = 0.32 * WY0;
    light(g, x, y, 0.45 * W, '#ffc860', 0.3);
    box(g, '#1c1204', x - 2, y, 4, WY0 - y);
    for (let i = 0; i < 12; i++) box(g, '#fff3c4', x - 13 + 7 * (i % 4), y - 9 + 6 * Math.floor(i / 4), 5, 4);
  }
  for (let x = -10; x < W; ) {
    const [w, h] = [some(26, 72), some(20, 20 + 0.55 * WY0)];
    box(g, gold ? '#1c1204' : '#130826', x, WY0 + 4 - h, w, h);
    for (let y = WY0 + 9 - h; y < WY0 - 4; y += 9) {
      for (let at = x + 4; at < x + w - 5; at += 8) {
        if (some(0, 1) < 0.36) box(g, hexA(some(0, 1) < 0.75 ? '#ffd678' : '#3ee6ff', 0.6), at, y, 3, 4);
      }
    }
    x += w + 2;
  }
}

function drawPanels(g: Ctx2D, { W, WY0, WY1 }: Layout, some: Some): void {
  box(g, blend(g, 0, WY0, 0, WY1, '#3a280c', '#231705'), 0, WY0, W, WY1 - WY0);
  for (let y = WY0; y < WY1; y += 64) {
    for (let x = 0; x < W; x += 92) {
      box(g, hexA('#ffd23f', some(0.03, 0.08)), x, y, 92, 64);
      g.beginPath();
      g.rect(x, y, 92, 64);
      stroke(g, '#160e02', 2);
    }
  }
  for (const y of [WY0 + 2, WY1 - 18]) box(g, '#c9982e', 0, y, W, 3);
}

function drawBricks(g: Ctx2D, { W, WY0, WY1 }: Layout, some: Some): void {
  box(g, '#150b1d', 0, WY0, W, WY1 - WY0);
  for (let row = 0, y = WY0; y < WY1; row++, y += 20) {
    for (let x = row % 2 ? -27 : 0; x < W; x += 54) {
      box(g, `hsl(${some(278, 296)},${some(16, 28)}%,${some(15, 22)}%)`, x, y, 51, 17);
      box(g, 'rgba(255,255,255,.05)', x, y, 51, 2);
      if (some(0, 1) < 0.18) box(g, 'rgba(0,0,0,.22)', x + some(3, 38), y + some(4, 11), some(4, 10), 3);
    }
  }
}

/** Old posters: place and size as shares of the wall, and colour. */
const SCRAPS = [
  [0.04, 0.05, 0.22, 0.12, '#b04a78'],
  [0.83, 0.02, 0.2, 0.15, '#3f8a9c'],
  [0.86, 0.58, 0.16, 0.13, '#b08a3c'],
  [-0.02, 0.62, 0.14, 0.14, '#6a5ab0'],
] as const;
const OLD_TAGS = [
  [0.04, 0.3],
  [0.78, 0.52],
  [0.24, 0.74],
] as const;

function drawOldMarks(g: Ctx2D, { W, WY0, WY1 }: Layout, some: Some): void {
  const tall = WY1 - WY0;
  for (const [x, y, wide, high, color] of SCRAPS) {
    const [w, h] = [wide * W, high * tall];
    const torn = (top: number, deep: number) =>
      Array.from({ length: 7 }, (_, i): Point => [(i * w) / 6, top + (i % 2) * deep]);
    g.save();
    g.translate(x * W, WY0 + y * tall);
    g.rotate(some(-0.06, 0.06));
    g.globalAlpha = 0.28;
    polygon(g, color, ...torn(0, 4), ...torn(h, -5).reverse());
    for (let i = 0; i < 26; i++) box(g, '#150b1d', some(0, w), some(0, h), 2, 2);
    box(g, '#f1dcc0', -4, -2, 14, 6);
    box(g, '#f1dcc0', w - 10, h - 5, 14, 6);
    g.restore();
  }
  for (const [across, down] of OLD_TAGS) {
    const [x, y] = [across * W, WY0 + down * tall];
    g.beginPath();
    g.moveTo(x, y);
    for (let i = 1; i <= 6; i++) g.quadraticCurveTo(x + 9 * i - 4.5, y + some(-14, 14), x + 9 * i, y + some(-5, 5));
    stroke(g, 'rgba(190,170,255,.1)', 5);
  }
}

function drawLights(g: Ctx2D, { W, WY0, WY1 }: Layout, gold: boolean): void {
  const tall = WY1 - WY0;
  const [dark, clear] = ['rgba(0,0,0,.38)', 'rgba(0,0,0,0)'];
  for (const at of LAMPS) light(g, at * W, WY0, 0.8 * tall, WARM, 0.12);
  box(g, blend(g, 0, 0, 0.18 * W, 0, dark, clear), 0, WY0, 0.18 * W, tall);
  box(g, blend(g, W, 0, 0.82 * W, 0, dark, clear), 0.82 * W, WY0, 0.18 * W, tall);
  box(g, blend(g, 0, WY1, 0, WY1 - 0.3 * tall, 'rgba(0,0,0,.4)', clear), 0, WY1 - 0.3 * tall, W, 0.3 * tall);

  box(g, '#2b2238', 0, WY0 - 5, W, 10);
  for (let x = 14; x < W; x += 28) disc(g, x, WY0, 1.4, '#6c5f84');
  for (const at of LAMPS) {
    box(g, '#15101f', at * W - 13, WY0 - 6, 26, 11);
    box(g, WARM, at * W - 10, WY0 + 3, 20, 3);
  }

  const bulbs = gold ? ['#ffd23f', '#fff3c4', '#ffb321'] : ['#ff2d95', '#3ee6ff', '#ffcc4d', '#19d3a2'];
  const sag = (i: number) => 9 * Math.sin((Math.PI * (i % 10)) / 10);
  const wire = Array.from({ length: 41 }, (_, i): Point => [(i * W) / 40, WY0 + 10 + sag(i)]);
  line(g, '#0b0612', 1.4, ...wire);
  for (let i = 0; i < 20; i++) {
    const [x, y] = wire[2 * i + 1]!;
    light(g, x, y + 2, 11, bulbs[i % bulbs.length]!, 0.5);
    disc(g, x, y + 2, 2.4, bulbs[i % bulbs.length]!);
  }
}

function drawPavement(g: Ctx2D, { L: { W, H, WY1 }, set, choice }: Mural, some: Some): void {
  box(g, blend(g, 0, WY1, 0, H, ...(set.GOLD ? ['#2a1d08', '#120a02'] : ['#241535', '#0e0718'])), 0, WY1, W, H - WY1);
  box(g, set.GOLD ? '#4a3510' : '#3a2a52', 0, WY1, W, 6);
  box(g, 'rgba(255,255,255,.14)', 0, WY1, W, 1);
  for (let x = 0; x < W + 46; x += 46) line(g, 'rgba(0,0,0,.3)', 1.5, [x, WY1 + 6], [x - 26, H]);
  g.globalCompositeOperation = 'lighter';
  for (const at of LAMPS)
    box(g, blend(g, 0, WY1, 0, H, hexA(WARM, 0.07), hexA(WARM, 0)), at * W - 26, WY1, 52, H - WY1);
  g.globalCompositeOperation = 'source-over';
  for (let i = 0; i < 5; i++) {
    oval(g, some(100, W - 60), some(WY1 + 20, H - 6), some(6, 13), some(2, 5), hexA(choice.CANS[i % 4]!.c, 0.14));
  }
}

export function drawWall(g: Ctx2D, m: Mural, drand: () => number): void {
  const some: Some = (from, to) => from + (to - from) * drand();
  const { L, set } = m;
  drawSky(g, L, set.GOLD, some);
  if (set.GOLD) drawPanels(g, L, some);
  else {
    drawBricks(g, L, some);
    drawOldMarks(g, L, some);
  }
  drawLights(g, L, set.GOLD);
  drawPavement(g, m, some);
}
