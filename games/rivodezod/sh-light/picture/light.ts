// The light itself: darkness with its holes, the beams, their lamps and the laser fan.
import { NEON } from '../../../../shared/wardrobe';
import type { Ctx2D, Rect } from '../../../kit/contract';
import { box, line, type Point } from '../../../kit/pen';
import { fxOn } from '../../../kit/quality';
import { bake, type Sheets } from '../../../kit/sheets';
import { animOf } from '../../common/dance';
import { asLight, hexA } from '../../common/stamps';
import { COL_L, WHITE } from '../dress';
import { BACKUP } from '../geometry';
import { pieceBeatOf } from '../piece';
import type { Show } from '../show';
import { leapOf } from './artists';
import { blot, glyph, type Scene, still } from './scene';
import type { Light, View } from './view';

/** One pixel of the darkness covers so many of the screen, across and down. */
const COARSE = 4;
/** How dark it is at each show level. */
const DARK = [0.86, 0.76, 0.62, 0.46];
/** From this show level on the lasers shine through the darkness. Below it the darkness is thinner along them. */
const BRIGHT = 3;
/** Beats of fading on both sides of the cut. */
const BLACKOUT = 0.7;

export const lightMap = ({ GM }: Show, sheets: Sheets): HTMLCanvasElement =>
  bake(sheets, 'dark', Math.max(8, GM.W / COARSE), Math.max(8, GM.H / COARSE));

/** How near the dance is to its cut, where the stage goes black: 0 to 1. */
const blackout = ({ piece }: Show, { b }: View) =>
  piece.CUT ? Math.max(0, 1 - Math.abs(pieceBeatOf(piece, b) - piece.CUT.c1) / BLACKOUT) : 0;

function darkness(s: Show, V: View): number {
  const { ctx, dress } = s;
  const usual = Math.min(0.92, DARK[V.level]! - (ctx.round.gold ? 0.06 : 0) + (dress.mood?.deeper ?? 0));
  return usual + (0.97 - usual) * blackout(s, V);
}

function updateDark(sc: Scene, V: View): void {
  const { s, LM, T } = sc;
  const { W, ah, lamp } = s.GM;
  const [w, h] = [LM.width * COARSE, LM.height * COARSE];
  const map = LM.getContext('2d')!;
  map.setTransform(1 / COARSE, 0, 0, 1 / COARSE, 0, 0);
  map.globalCompositeOperation = 'copy';
  map.fillStyle = `rgba(${T.NEON ? '12,4,44' : (s.dress.mood?.dark ?? '6,2,16')},${darkness(s, V)})`;
  map.fillRect(0, 0, w, h);
  map.globalCompositeOperation = 'source-atop';
  if (T.NEON) map.drawImage(T.NEON, 0, 0, w, h);
  map.globalCompositeOperation = 'destination-out';
  for (const light of V.lights) {
    const { i, x, y, cred, present } = light;
    // In a jump the hole in the darkness grows upward: else the dancer's face would be in the dark.
    const more = 0.8 * cred * leapOf(sc, light);
    blot(map, T.HOLE, x, y - 0.45 * ah - more, 0.16 * W, 0.78 * ah + more, present);
    blot(map, T.HOLE, lamp[i]!.x, lamp[i]!.y, 40, 40, 0.35);
  }
  if (V.level < BRIGHT) {
    const opening = hexA(WHITE, 0.6 * (1 - blackout(s, V)));
    for (const ray of raysOf(s, V)) line(map, opening, 2 * COARSE, ...ray);
  }
}

/** How far arms, cape and shadow reach from an artist's feet, in heights; a jump comes on top. */
const REACH = { side: 0.65, up: 1.05, down: 0.1 };

/** The part of the darkness, in its own pixels, that holds all artists. */
function artistsIn(sc: Scene, { lights }: View): Rect {
  const { GM } = sc.s;
  const { width, height } = sc.LM;
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (const light of lights) {
    const { x, y, sc: size } = light.artist;
    const tall = (GM.ah * size) / GM.sc;
    left = Math.min(left, (x - REACH.side * tall) / COARSE);
    right = Math.max(right, (x + REACH.side * tall) / COARSE);
    top = Math.min(top, (y - REACH.up * tall - leapOf(sc, light)) / COARSE);
    bottom = Math.max(bottom, (y + REACH.down * tall) / COARSE);
  }
  const [x, y] = [Math.max(0, Math.floor(left)), Math.max(0, Math.floor(top))];
  return { x, y, w: Math.min(width, Math.ceil(right)) - x, h: Math.min(height, Math.ceil(bottom)) - y };
}

/**
 * Darkens the whole surface behind the artists, and on the artists' own surface only the artists themselves. The page
 * puts the two surfaces together, so no frame has to blend the whole stage.
 */
export function drawDark(g: Ctx2D, behind: Ctx2D, sc: Scene, V: View): void {
  const { LM } = sc;
  updateDark(sc, V);
  behind.drawImage(LM, 0, 0, LM.width * COARSE, LM.height * COARSE);
  if (!V.lights.length) return;
  const { x, y, w, h } = artistsIn(sc, V);
  if (w <= 0 || h <= 0) return;
  g.globalCompositeOperation = 'source-atop';
  g.drawImage(LM, x, y, w, h, x * COARSE, y * COARSE, w * COARSE, h * COARSE);
  g.globalCompositeOperation = 'source-over';
}

/** The cone and its pool, which breathes with the beat. The caller adds them as light. */
export function drawBeam(g: Ctx2D, { s, T }: Scene, light: Light, b: number): void {
  const { i, x, y, lensX, lensY, angle } = light;
  const { R } = s.GM;
  // A beam without its dancer is dimmed: three at once burn the bow out to white.
  const power = 0.25 + 0.75 * light.present;
  const across = (2.1 * R) / 100;
  g.save();
  g.globalAlpha = power * (light.steered ? 1 : 0.7);
  g.translate(lensX, lensY);
  g.rotate(angle - Math.PI / 2);
  g.drawImage(T.BEAM[i]!, -64 * across, 0, 128 * across, Math.hypot(x - lensX, y - lensY));
  g.restore();
  const r = R * (1 + 0.04 * Math.sin(2 * Math.PI * b));
  blot(g, T.SPOT[i]!, x, y, r, 0.45 * r, power);
}

function drawLampCode(g: Ctx2D, { ctx, GM }: Show, { i, angle }: Light): void {
  g.save();
  g.translate(GM.lamp[i]!.x, GM.lamp[i]!.y);
  g.fillStyle = '#1c1428';
  g.fillRect(-11, -14, 22, 6);
  g.rotate(angle - Math.PI / 2);
  g.fillStyle = '#2e2440';
  ctx.gfx.rrect(g, -9, -8, 18, 20, 5);
  g.fill();
  g.fillStyle = COL_L[i];
  g.beginPath();
  g.ellipse(0, 12, 7, 3, 0, 0, 2 * Math.PI);
  g.fill();
  g.restore();
}

export function drawLamp(g: Ctx2D, { s, T }: Scene, light: Light): void {
  const { gfx } = s.ctx;
  const { i, angle } = light;
  const { pole, ls: scale } = s.GM;
  const { x, y } = s.GM.lamp[i]!;
  const top = y - 100 * scale;
  box(g, '#4a3d63', x - 2, top - pole, 4, pole);
  const heads = animOf(gfx, 'shl-rig', 'head');
  if (heads) {
    const { frames } = gfx.atlas('shl-rig')!;
    const off = (frame: number) => Math.abs((frames[frame]!.ang ?? 90) - (angle * 180) / Math.PI);
    const head = heads.reduce((best, frame) => (off(frame) < off(best) ? frame : best));
    still(g, s, 'shl-rig', 'base', x, y, { scale });
    gfx.sprite(g, 'shl-rig', head, x, y, { scale, color: COL_L[i] });
  } else drawLampCode(g, s, light);
  asLight(g, () => (heads ? blot(g, T.GLOW[i]!, light.lensX, light.lensY, 18) : blot(g, T.GLOW[i]!, x, y + 4, 22)));
  if (i !== BACKUP) glyph(g, i, x, y - (heads ? 112 * scale + 2 : 24), 6, s.dress.COL[i]);
}

const LASERS = ['#ffcc4d', '#ff2d95', '#3ee6ff'];
const NEON_LASERS = ['#96ffe2', NEON];

/** The rays of the laser fan, each from the fan's root to its end; none while it is off. */
function raysOf(s: Show, { b, level, calm }: View): [Point, Point][] {
  const { ctx, dress, GM } = s;
  if (level < dress.lasersFrom || !fxOn(s)) return [];
  const n = level === 3 || ctx.round.gold ? 7 : 4;
  const sweep = calm ? 0 : 0.2 * Math.sin((Math.PI * b) / 4);
  const root: Point = [GM.bx(0.5), GM.by(0.27)];
  return Array.from({ length: n }, (_, i) => {
    const angle = Math.PI / 2 + (i / (n - 1) - 0.5) * 1.9 + (i % 2 ? sweep : -sweep);
    return [root, [root[0] + 0.9 * GM.H * Math.cos(angle), root[1] + 0.9 * GM.H * Math.sin(angle)]];
  });
}

/** They pass behind the artists, and so lie under the darkness. */
export function drawLasers(g: Ctx2D, { s, T }: Scene, V: View): void {
  const rays = raysOf(s, V);
  if (!rays[0]) return;
  const colors = s.dress.neon ? NEON_LASERS : LASERS;
  const [root] = rays[0];
  const strength = V.level < BRIGHT ? 1 : 4 / 3;
  asLight(g, () => {
    rays.forEach((ray, i) => {
      g.globalAlpha = 0.22 * strength;
      line(g, colors[i % colors.length]!, 7, ...ray);
      g.globalAlpha = 0.75 * strength;
      g.lineWidth = 2;
      g.stroke();
    });
    g.globalAlpha = 1;
    blot(g, T.white, ...root, 22);
  });
}
