// The strikers and the defender: which drawing shows a moment, the rival's emblem on it, and a character's badge.

import type { Ctx2D } from '../../kit/contract';
import { disc, line, oval, polygon, stroke } from '../../kit/pen';
import { drawCS, type FrameOptions, framesOf, type Sheets } from '../../kit/sheets';
import { frameAt } from '../common/kicker';
import type { Figure } from './match';
import { AIM, DEFENDER, HDR, type Scene, STRIKER } from './wardrobe';
import { CHS, type Character } from './waves';

/** Where the emblem sits on each frame of a sheet: x, y, degrees, visibility; and its size. */
type Emblems = Record<string, number[][] | undefined> & { emb_px?: number };
const measured = globalThis as { FB_EMB?: Emblems };

/** Frames of the striker's main sheet; those before `stand` are his run. */
const F = { stand: 6, low: 7, high: 8, kick: 9, follow: 10, land: 11, jump: 15 };
/** How high a figure of scale 1 jumps; it is 100 high itself. */
const JUMP = 55;

/** `dx` and `dy` move it, in the units of a figure. */
interface Pose extends FrameOptions {
  sheet: string;
  frame: number;
  dx?: number;
  dy?: number;
}

/** The wind-up while its own sheet isn't there: the plain one, leaning and stretched. */
function leaning({ lean, back, tell }: Figure): Pose {
  const turned = { sheet: STRIKER, rot: lean * 0.26 * tell, mirror: lean > 0, dx: lean * 6 * tell };
  if (back > 0) return { ...turned, frame: F.high, sx: 1 - 0.03 * tell, sy: 1 + 0.07 * tell };
  return { ...turned, frame: F.low, sx: 1 + 0.07 * tell, sy: 1 - 0.11 * tell };
}

function poseOf(sheets: Sheets, p: Figure): Pose {
  const mirror = p.lean > 0;
  if (p.role) return { sheet: DEFENDER, frame: p.blk > 0.72 ? 2 : p.blk > 0.3 ? 1 : 0, mirror };
  if (p.hk > 0.001 && sheets.ready[HDR]) return { sheet: HDR, frame: Math.min(5, Math.floor(p.hk * 6)) };
  if (p.jmp > 0.02) return { sheet: STRIKER, frame: F.jump, dy: -JUMP * p.jmp };
  if (p.kick > 0.3 || p.fol > 0.05) {
    return {
      sheet: STRIKER,
      frame: p.kick > 0.3 ? F.kick : p.fol > 0.45 ? F.follow : F.land,
      rot: p.lean * 0.1,
      mirror,
    };
  }
  if (p.tell > 0.05) {
    const frames = framesOf(sheets, AIM, `${'lcr'[p.lean + 1]}-${p.back > 0 ? 'high' : 'low'}`);
    return frames.length ? { sheet: AIM, frame: frameAt(frames, Math.floor(p.tk * 3)) } : leaning(p);
  }
  if (p.run >= 0) return { sheet: STRIKER, frame: Math.floor((p.run / (2 * Math.PI)) * 6) % 6 };
  return { sheet: STRIKER, frame: F.stand, sy: 1 + 0.012 * Math.sin(p.bob) };
}

function embDraw(g: Ctx2D, { m, sheets }: Scene, pose: Pose, x: number, y: number, scale: number): void {
  const { RIVAL } = m.look;
  const frame = sheets.ready[pose.sheet]?.A.frames[pose.frame];
  const [ex = 0, ey = 0, tilt = 0, seen = 0] = measured.FB_EMB?.[pose.sheet]?.[pose.frame] ?? [];
  if (!RIVAL || !frame || seen < 0.12) return;
  const d = measured.FB_EMB?.emb_px ?? 18;
  const flip = pose.mirror ? -1 : 1;
  g.save();
  g.translate(x, y);
  g.rotate(pose.rot ?? 0);
  g.scale(flip * scale * (pose.sx ?? 1), scale * (pose.sy ?? 1));
  g.translate(ex - (frame.ax ?? 0), ey - (frame.ay ?? 0));
  g.rotate((tilt * Math.PI) / 180);
  g.scale(flip * Math.max(0.45, seen), 1);
  if (sheets.kept.rival) g.drawImage(sheets.kept.rival, -d / 2, -d / 2, d, d);
  else {
    disc(g, 0, 0, d / 2, RIVAL.c2);
    g.fillStyle = RIVAL.c1;
    g.fillRect(-d / 2, -0.13 * d, d, 0.26 * d);
  }
  g.restore();
}

/** A plain figure with its feet at (x, y). With a pose he leans and crouches, so that a shot can still be read. */
export function silhouette(g: Ctx2D, x: number, y: number, k: number, color = '#ffffff', p?: Figure): void {
  const tell = p?.tell ?? 0;
  const high = p && p.back > 0 ? tell : 0;
  g.save();
  g.translate(x, y);
  g.rotate((p?.lean ?? 0) * 0.3 * tell);
  g.scale(k, k * (1 - 0.22 * (tell - high)));
  g.lineCap = 'round';
  disc(g, 0, -88, 10, color);
  polygon(g, color, [-14, -74], [14, -74], [11, -42], [-11, -42]);
  line(g, color, 8, [-6, -44], [-10, -2]);
  line(g, color, 8, [6, -44], [12, -2]);
  for (const side of [-1, 1]) line(g, color, 8, [13 * side, -72], [24 * side, -48 - 50 * high]);
  // On the pitch there is the real ball.
  if (!p) disc(g, -20, -2, 7, '#ffd23f');
  g.restore();
}

function drawKitPlayer(g: Ctx2D, sc: Scene, x: number, y: number, k: number, p: Figure): void {
  const pose = poseOf(sc.sheets, p);
  const scale = (k * 100) / (p.role ? 290 : 330);
  const [X, Y] = [x + (pose.dx ?? 0) * k, y + (pose.dy ?? 0) * k];
  drawCS(g, sc.sheets, pose.sheet, pose.frame, X, Y, scale, pose);
  if (pose.sheet !== STRIKER || pose.frame >= F.stand) embDraw(g, sc, pose, X, Y, scale);
}

export function drawPlayer(g: Ctx2D, sc: Scene, x: number, y: number, k: number, p: Figure): void {
  const { look, ctx } = sc.m;
  const sheet = p.role ? DEFENDER : STRIKER;
  if (sc.awaited.has(sheet)) return;
  g.globalAlpha = p.alpha;
  oval(g, x, y, 22 * k, 5 * k, 'rgba(0,0,0,.32)');
  if (p.hl > 0) {
    g.globalAlpha = p.alpha * p.hl * 0.6;
    oval(g, x, y + k, 18 * k, 6 * k, look.GOLDC);
    g.globalAlpha = p.alpha;
  }
  if (p.boss && ctx.quality.p.fx) ctx.gfx.glow(g, x, y - 45 * k, 75 * k, look.GOLDC, 0.32);
  if (sc.sheets.ready[sheet]) drawKitPlayer(g, sc, x, y, k, p);
  else silhouette(g, x, y - JUMP * p.jmp * k, k, p.role ? look.KIT_DF : look.ST_COLOR, p);
  g.globalAlpha = 1;
}

// ── Badges ──────────────────────────────────────────────────────────────────

const CHC = { power: '#ff8a3d', trick: '#c77dff', tech: '#5cf2ff', sniper: '#ff5a5f', rookie: '#7ed957' };
const DARK = 'rgba(7,16,31,.82)';
const PEN = 2.2;

function ring(g: Ctx2D, color: string, from: number, to: number): void {
  g.beginPath();
  g.arc(0, 0, 5.5, from * Math.PI, to * Math.PI);
  stroke(g, color, PEN);
}

/** A bolt, a feint, a curling arrow, a sight and a leaf. */
const SIGNS: Record<Character['id'], (g: Ctx2D, color: string) => void> = {
  power: (g, color) => polygon(g, color, [2, -8], [-5, 1.5], [-0.5, 1.5], [-2, 8], [5, -1.5], [0.5, -1.5]),
  trick(g, color) {
    line(g, color, PEN, [-6.5, 0], [-2.5, -5], [2, 0], [6.5, -5]);
    disc(g, 0, 5.5, 1.8, color);
  },
  tech(g, color) {
    ring(g, color, 1.1, 2.3);
    polygon(g, color, [1.2, 1.4], [5.6, 7], [-1.8, 7.4]);
  },
  sniper(g, color) {
    ring(g, color, 0, 2);
    line(g, color, PEN, [-8, 0], [8, 0]);
    line(g, color, PEN, [0, -8], [0, 8]);
  },
  rookie(g, color) {
    oval(g, 0, 0, 3.5, 7, color, 0.6);
    line(g, DARK, 1.2, [-3.4, 5], [2.5, -3.7]);
  },
};

export function chBadge(g: Ctx2D, x: number, y: number, ch: number, alpha: number): void {
  const id = CHS[ch]?.id;
  if (!id) return;
  g.save();
  g.globalAlpha *= alpha;
  g.translate(x, y);
  g.lineJoin = 'round';
  disc(g, 0, 0, 11, DARK);
  SIGNS[id](g, CHC[id]);
  g.restore();
}
