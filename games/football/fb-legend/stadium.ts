// The child's own stadium round the film: the crowd in the club's colours, the venue of the career, the boards.
import type { Ctx2D, Drawable, Rect } from '../../kit/contract';
import { box, disc, type Point } from '../../kit/pen';
import { bake } from '../../kit/sheets';
import { textC } from '../common/stamps';
import { TILE_H, TILE_W } from '../common/stands';
import { baseScale, type Camera } from './camera';
import { fkGeom, type Placement } from './mouth';
import type { VenueKind } from './settings';
import { shine } from './shapes';
import type { Studio } from './studio';

interface Venue {
  /** It stands over the backgrounds' own stands; without one, those are dyed. */
  picture?: string;
  /** Where its crowd sits, as shares of the picture: left, top, right, bottom. */
  crowd?: readonly [number, number, number, number];
  /** Its light over the film, and the colour of its floodlights. */
  wash?: string;
  glow?: string;
  /** Its boards are paint, not lamps. */
  painted?: boolean;
}

const BIG: Venue = { picture: 'fb-venue-bigstadium', crowd: [0, 0.26, 1, 1] };
export const VENUES: Record<VenueKind, Venue> = {
  yard: { picture: 'fb-venue-cage', wash: 'rgba(14,18,52,0.2)', painted: true },
  academy: {
    picture: 'fb-venue-academy',
    crowd: [0.02, 0.775, 0.556, 0.974],
    wash: 'rgba(255,140,70,0.1)',
    painted: true,
  },
  league: {},
  europe: { ...BIG, wash: 'rgba(20,40,130,0.14)', glow: '#cfe4ff' },
  legend: { ...BIG, wash: 'rgba(255,190,60,0.14)', glow: '#fff1b0' },
};

/** The panorama's picture is half its full size. Its boards: first row, height, width of one. */
const HALF = 0.5;
const BOARD_Y = 1368;
const BOARD_H = 52;
const BOARD_W = 260;

const corners = (left: number, top: number, right: number, bottom: number): Point[] => [
  [left, top],
  [right, top],
  [right, bottom],
  [left, bottom],
];

/** In the backgrounds of the shot: the crowd's outline, and the boards' row at the left edge with its slant. */
const AFAR = { crowd: corners(0, 515, 1080, 1250), row: 1281, slant: 0 };
const ANGLE: typeof AFAR = {
  // biome-ignore format: one outline
  crowd: [[0, 480], [300, 560], [600, 676], [840, 810], [1080, 956], [1080, 1064], [0, 1112]],
  row: 1168,
  slant: -0.065,
};
const sideOf = ({ f }: Studio) => (f.attack.goal.bg === 'angle' ? ANGLE : AFAR);

// ── Cutting the pictures ────────────────────────────────────────────────────

function isVivid(color: string): boolean {
  if (!/^#[0-9a-f]{6}$/i.test(color)) return false;
  const channels = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  return Math.max(...channels) - Math.min(...channels) > 60;
}

/** Dyes the crowd within an outline, sector by sector; it keeps its own light and shade. */
function fans(g: Ctx2D, { f }: Studio, outline: readonly Point[], sector: number): void {
  const vivid = f.set.club?.colors.filter(isVivid) ?? [];
  const { width, height } = g.canvas;
  g.save();
  g.beginPath();
  for (const [x, y] of outline) g.lineTo(x, y);
  g.clip();
  g.globalCompositeOperation = 'color';
  g.globalAlpha = 0.85;
  for (let i = 0; i * sector < width; i++)
    box(g, vivid[i % vivid.length] ?? '#808080', i * sector, 0, sector + 1, height);
  g.restore();
}

/** Keeps the rows of the panorama that the camera can see on this screen. */
export function buildTV(studio: Studio, picture: Drawable): void {
  const { TV, L, set } = studio.f;
  TV.w = picture.width / HALF;
  TV.h = picture.height / HALF;
  const first = Math.floor(HALF * Math.max(0, TV.h - (L.stripBot + 60) / (0.76 * baseScale(L.W))));
  studio.tvY0 = first / HALF;
  bake(studio.sheets, 'tv', picture.width, picture.height - first, (g) => {
    g.drawImage(picture, 0, -first);
    if (set.kind === 'league') fans(g, studio, corners(0, 0, picture.width, BOARD_Y * HALF - first), BOARD_W * HALF);
  });
}

/** Keeps the part of the shot's background that is on this screen. */
export function buildFK(studio: Studio, picture: Drawable): void {
  const { L, set } = studio.f;
  const { FKP, k, tx, ty } = fkGeom(studio.f);
  const q = picture.width / FKP.w;
  const scale = Math.min(0.75, q);
  const [x, y] = [-tx / k, -ty / k];
  const part: Rect = { x, y, w: Math.min(FKP.w - x, L.W / k), h: Math.min(FKP.h - y, L.stripBot / k) };
  studio.fkPart = part;
  bake(studio.sheets, 'fk', part.w * scale, part.h * scale, (g) => {
    g.drawImage(picture, x * q, y * q, part.w * q, part.h * q, 0, 0, g.canvas.width, g.canvas.height);
    const outline = sideOf(studio).crowd.map(([px, py]): Point => [(px - x) * scale, (py - y) * scale]);
    if (set.kind === 'league') fans(g, studio, outline, BOARD_W * scale);
  });
}

export function buildVenue(studio: Studio, picture: Drawable, { crowd }: Venue): void {
  const { width: w, height: h } = picture;
  bake(studio.sheets, 'venue', w, h, (g) => {
    g.drawImage(picture, 0, 0);
    if (crowd) fans(g, studio, corners(crowd[0] * w, crowd[1] * h, crowd[2] * w, crowd[3] * h), w / 4);
  });
}

// ── Drawing ─────────────────────────────────────────────────────────────────

/** The leftmost column of the panorama that is on the screen. */
const firstSeen = ({ k, ox, mx }: Camera, W: number): number => Math.max(0, (mx > 0 ? -ox : ox - W) / k);

export function drawTVBG(g: Ctx2D, { f: { L, TV }, sheets, tvY0 }: Studio, camera: Camera): void {
  const { k, ox, oy, mx } = camera;
  const x = firstSeen(camera, L.W);
  const y = Math.max(tvY0, -oy / k);
  const w = Math.min(TV.w - x, L.W / k);
  const h = Math.min(TV.h, (L.stripTop - oy) / k) - y;
  g.save();
  g.transform(k * mx, 0, 0, k, ox, oy);
  g.drawImage(sheets.kept.tv!, x * HALF, (y - tvY0) * HALF, w * HALF, h * HALF, x, y, w, h);
  g.restore();
}

const fraction = (value: number): number => value - Math.floor(value);

/** Cameras in the crowd; the same at the same time of a replay. */
function flashes(g: Ctx2D, { f }: Studio, t: number, top: number, bottom: number): void {
  if (f.set.kind !== 'legend' || f.ctx.settings.reduced || bottom - top < 24) return;
  for (let i = 0; i < 10; i++) {
    const u = 1.3 * t + 0.29 * i;
    const n = Math.floor(u);
    const alpha = 1 - 5 * (u - n);
    if (alpha <= 0) continue;
    const x = f.L.W * fraction(Math.sin(12.9898 * n + 78.233 * i) * 43758.5453);
    const y = top + (bottom - top - 10) * fraction(Math.sin(39.346 * n + 11.135 * i) * 24634.6345);
    disc(g, x, y, 7, `rgba(255,255,255,${0.3 * alpha})`);
    disc(g, x, y, 2.6, `rgba(255,255,255,${alpha})`);
  }
}

/** The venue's tiles at scale k: one's left edge is at `seam`, and all stand on a slanting line from `foot`. */
function drawVenue(g: Ctx2D, studio: Studio, t: number, k: number, seam: number, foot: number, slant = 0): void {
  const { venue } = studio.sheets.kept;
  const { W } = studio.f.L;
  if (!venue || foot <= 0) return;
  const w = TILE_W * k;
  const h = Math.max(TILE_H * k, foot + 4);
  g.save();
  g.transform(1, slant, 0, 1, 0, 0);
  for (let x = seam - Math.ceil(seam / w) * w; x < W; x += w) g.drawImage(venue, x, foot - h, w + 1, h);
  g.restore();
  flashes(g, studio, t, Math.max(0, foot - 0.74 * h), foot + slant * W);
}

export const drawVenueTV = (g: Ctx2D, studio: Studio, { k, ox, oy }: Camera, t: number): void =>
  drawVenue(g, studio, t, k, ox, oy + BOARD_Y * k);

export function drawVenueFK(g: Ctx2D, studio: Studio, { k, tx, ty }: Placement, t: number): void {
  const { row, slant } = sideOf(studio);
  drawVenue(g, studio, t, k, tx, ty + row * k - slant * tx, slant);
}

export function drawFKBG(g: Ctx2D, { f: { L, set }, sheets, fkPart }: Studio, { k, tx, ty }: Placement): void {
  const { x, y, w, h } = fkPart!;
  const bottom = ty + (y + h) * k;
  g.drawImage(sheets.kept.fk!, tx + x * k, ty + y * k, w * k, h * k);
  if (bottom < L.stripBot) box(g, set.gold ? '#3a7f26' : '#348431', 0, bottom - 1, L.W, L.stripBot - bottom + 1);
}

export function drawBoards(g: Ctx2D, { f: { L, set }, TXT }: Studio, camera: Camera, t: number): void {
  const { BOARD, kind } = set;
  if (!BOARD) return;
  const { k, ox, oy, mx } = camera;
  const [top, w, h] = [oy + BOARD_Y * k, BOARD_W * k, BOARD_H * k];
  const shift = kind && VENUES[kind].painted ? 0 : Math.floor(0.8 * t);
  const first = Math.floor(firstSeen(camera, L.W) / BOARD_W);
  for (let i = first; i <= first + L.W / w + 1; i++) {
    const middle = ox + (i + 0.5) * w * mx;
    const lit = (i + shift) % 2 === 0;
    box(g, lit ? BOARD.lit : BOARD.unlit, middle - w / 2, top, w + 1, h);
    const text = (i % 4 === 2 && TXT.captainsBoard) || TXT.board;
    if (text && lit && h > 9) textC(g, text, middle, top + h / 2, 0.62 * h);
  }
}

export function venueFx(g: Ctx2D, { f: { ctx, round, set, L } }: Studio): void {
  const { wash, glow } = VENUES[set.kind ?? 'league'];
  // Dusk on top of a story's night would swallow the players.
  if (wash && round.theme !== 'night' && round.theme !== 'space') box(g, wash, 0, 0, L.W, L.stripTop);
  if (glow) for (const x of [0.1, 0.9]) shine(g, ctx, x * L.W, 0.05 * L.stripTop, 0.5 * L.W, glow, 0.35);
}
