// The stands behind the goal: the career's picture under the round's light, or a crowd of dots while it is missing.

import { sleep } from '../../../shared/time';
import type { Ctx2D, Drawable } from '../../kit/contract';
import { scatter } from '../../kit/num';
import { box, disc, polygon, stroke } from '../../kit/pen';
import { bake, free, keep, takePicture, warm } from '../../kit/sheets';
import { newSurface } from '../../kit/surface';
import { FOLDER } from '../common/folder';
import { BANDS, paintBand } from '../common/pass';
import { darkenTile, softLight, TILE_H, TILE_W } from '../common/stands';
import type { Scene } from './scene';
import type { Settings } from './settings';

const PLAIN = 'fb-stands-tile';
const BIG = 'fb-venue-bigstadium';
const VENUES: Record<string, string> = {
  yard: 'fb-crossbar/cb-yard',
  academy: 'fb-venue-academy',
  europe: BIG,
  legend: BIG,
};

// ── What the fans hold up after a story, in tile units ──────────────────────

const WINDOW = '#ffd88a';
const BULBS = ['#ffd23f', '#ff7a5c', '#7fd0ff', '#9fe8a0'];

function city(g: Ctx2D): void {
  for (let i = 0; i < 12; i++) {
    const h = 190 + 50 * ((97 * i) % 5);
    box(g, 'rgba(14,26,60,.9)', 90 * i + 4, TILE_H - h, 82, h);
    for (let y = 1230 - h; y < 1190; y += 30) {
      for (let j = 0; j < 3; j++) if ((i + j + Math.floor(y / 30)) % 3) box(g, WINDOW, 90 * i + 14 + 24 * j, y, 12, 14);
    }
  }
}

function garland(g: Ctx2D, k: number): void {
  const y = 820 + 170 * k;
  for (let x = 0; x < TILE_W; x += 270) {
    g.beginPath();
    g.moveTo(x, y);
    g.quadraticCurveTo(x + 135, y + 92, x + 270, y);
    stroke(g, '#1a1420', 2);
    for (let j = 1; j < 10; j++) disc(g, x + 27 * j, y + 1.84 * j * (10 - j), 7, BULBS[(j + k) % 4]!);
  }
}

function house(g: Ctx2D, middle: number): void {
  g.save();
  g.translate(middle, TILE_H);
  g.scale(0.8, 1);
  g.translate(-540, -TILE_H);
  box(g, '#f6e7c8', 370, 930, 340, 282);
  polygon(g, '#d8323a', [330, 936], [540, 770], [750, 936]);
  for (const x of [405, 600]) box(g, WINDOW, x, 985, 76, 76);
  box(g, '#7a4a26', 506, 1090, 68, 122);
  for (const x of [526, 554]) disc(g, x, 858, 16, '#ff9fbd');
  polygon(g, '#ff9fbd', [512, 866], [568, 866], [540, 894]);
  g.restore();
}

function home(g: Ctx2D): void {
  // The scoreboard hangs in the middle of the tile.
  for (const middle of [170, 910]) house(g, middle);
  garland(g, 0);
  garland(g, 1);
}

const tifo: Record<string, (g: Ctx2D) => void> = { city, home };

// ── The tile ────────────────────────────────────────────────────────────────

function mkStandC(g: Ctx2D, set: Settings, img: Drawable): void {
  const { NIGHT, RAIN, TH, DREAM, KIND } = set;
  const veil = (color: string) => box(g, color, 0, 0, TILE_W, TILE_H);
  g.scale(0.5, 0.5);
  g.drawImage(img, 0, 0, TILE_W, TILE_H);
  if (NIGHT) {
    veil('rgba(3,6,22,.62)');
    g.globalCompositeOperation = 'lighter';
    // It ends within the tile: a light cut off at the edge would show every seam.
    softLight(g, 540, 180, 20, 540, 'rgba(190,220,255,.34)');
    g.globalCompositeOperation = 'source-over';
  }
  if (RAIN) veil('rgba(60,78,98,.58)');
  if (TH.tint) veil(TH.tint);
  if (!set.PAINT) {
    const own = set.CLUB && !set.GOLD ? set.KITC : null;
    const tint = DREAM?.color ?? (KIND === 'europe' ? '#3a63e0' : KIND === 'legend' ? '#ffbf3a' : own);
    g.globalAlpha = DREAM ? 0.22 : 0.12;
    if (tint) veil(tint);
    g.globalAlpha = 1;
    tifo[set.THEME ?? '']?.(g);
  }
  darkenTile(g, 0.78, 0.2, 0);
}

const SHIRTS = ['#e8463a', '#c22f2a', '#f4f4f4', '#d9e2f0', '#2f6fe0', '#1d4aa0', '#ffb347', '#e8902a'];
const GOLD_SHIRTS = ['#ffd23f', '#e8b02a', '#b8860b', '#ffe9a0', '#fff7d6', '#ffffff'];
const SKINS = ['#ffd9b8', '#e9b48f', '#c08552', '#8a5233'];

const ROWS = 17;

function paintRow(g: Ctx2D, row: number, gold: boolean): void {
  const size = 2.6 + 0.14 * row;
  g.globalAlpha = 0.35 + (0.65 * row) / ROWS;
  box(g, 'rgba(0,0,0,.4)', 0, 15 + 15 * row, 512, 3);
  for (let i = 0; i < 74; i++) {
    const any = (n: number) => scatter(i + 74 * n, row);
    const oneOf = (list: string[], n: number) => list[Math.floor(any(n) * list.length)]!;
    if (any(0) < 0.08) continue;
    const x = 7 * i + 3.5 * (row % 2) + 2 * any(1);
    const y = 6 + 15 * row + 2 * any(2);
    box(g, oneOf(gold ? GOLD_SHIRTS : SHIRTS, 3), x - 0.8 * size, y + 1, 1.6 * size, 1.5 * size);
    disc(g, x, y, 0.62 * size, oneOf(SKINS, 4));
  }
}

/** The spectators, on 512 × 256. Each row is a task of its own; the work stops when the picture comes after all. */
async function mkStand({ m: { set }, sheets, still }: Scene): Promise<void> {
  const needed = () => !sheets.gone && !sheets.kept.stands;
  if (!needed()) return;
  const crowd = bake(sheets, 'crowd', 512, 256);
  const g = crowd.getContext('2d')!;
  const night = g.createLinearGradient(0, 0, 0, 256);
  night.addColorStop(0, set.GOLD ? '#140d03' : '#050b17');
  night.addColorStop(1, set.GOLD ? '#3a270c' : '#16284a');
  g.fillStyle = night;
  g.fillRect(0, 0, 512, 256);
  for (let row = 0; row < ROWS && needed(); row++) {
    paintRow(g, row, set.GOLD);
    warm(crowd);
    await sleep();
  }
  still.LKEY = '';
}

async function loadTile({ m: { set }, sheets, still }: Scene): Promise<void> {
  const take = (name: string) => takePicture(sheets, `${FOLDER}${name}.webp`);
  const own = set.GOLD ? `${PLAIN}-gold` : set.DREAM ? BIG : VENUES[set.KIND];
  const img = (own && (await take(own))) || (await take(PLAIN));
  if (!img) return;
  const tile = newSurface(TILE_W / 2, TILE_H / 2);
  for (let i = 0; i < BANDS && !sheets.gone; i++) {
    await sleep();
    paintBand(tile, i, (g) => mkStandC(g, set, img));
    warm(tile);
  }
  free(img);
  keep(sheets, 'stands', tile);
  keep(sheets, 'crowd', null);
  still.LKEY = '';
}

/** The crowd of dots is much work, and is painted only when the picture has not come after so many ms. */
const PATIENCE = 1000;

export async function loadStands(sc: Scene): Promise<void> {
  const tile = loadTile(sc);
  await Promise.race([tile, sleep(PATIENCE)]);
  await mkStand(sc);
  await tile;
}
