// The gloves in all their poses, from their sheet or drawn by code; and those of the record's ghost.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { INK, line, oval, polygon, stroke } from '../../kit/pen';
import { drawCS, type FrameOptions } from '../../kit/sheets';
import { clubFlag } from './boards';
import { CHEER } from './effects';
import { GLOVE_STATES, type Match } from './match';
import { CELS } from './settings';
import { paint } from './shapes';
import type { GhostSnap, Snap } from './snapshot';
import { GLOVES, type Scene } from './wardrobe';

const [READY, CATCH, PUNCH, DIVE] = [0, 1, 2, 3];
/** The middles of the punch and dive frames, whose own anchors lie elsewhere. */
const FIST = { ax: 219, ay: 230 };
const STRETCH = { ax: 171, ay: 152 };

/** One frame; at size 1 the ready pair is a quarter wider than the gloves' reach. */
function gsp(g: Ctx2D, { m, sheets }: Scene, frame: number, x: number, y: number, size = 1, o?: FrameOptions): void {
  drawCS(g, sheets, GLOVES, frame, x, y, (size * 1.25 * m.L.pw) / 574, o);
}

function drawDive(g: Ctx2D, sc: Scene, { gx, gy, gux, guy }: Snap, flying: boolean): void {
  const { pw } = sc.m.L;
  const mirror = gux > 0;
  // The frame points up and to the left.
  const turned = { ...STRETCH, mirror, rot: Math.atan2(guy, gux) - Math.atan2(-0.8, mirror ? 0.6 : -0.6) };
  const behind = (back: number, aside = 0) =>
    [gx - (gux * back + guy * aside) * pw, gy - (guy * back - gux * aside) * pw] as const;
  if (flying) {
    for (let i = 0; i < 4; i++) {
      const aside = (i - 1.5) * 0.13;
      line(g, 'rgba(255,255,255,.5)', 2, behind(0.45 + 0.12 * i, aside), behind(1.1 + 0.1 * i, aside));
    }
    gsp(g, sc, DIVE, ...behind(0.4), 1.25, { ...turned, alpha: 0.16 });
    gsp(g, sc, DIVE, ...behind(0.2), 1.25, { ...turned, alpha: 0.32 });
  }
  gsp(g, sc, DIVE, gx, gy, 1.25, turned);
}

function drawComingOut(g: Ctx2D, sc: Scene, { gx, gy, gk }: Snap, rush: boolean): void {
  const { pw, ph } = sc.m.L;
  for (let i = 0; i < 4; i++) {
    const [x, y] = [gx + (i - 1.5) * 0.18 * pw, gy + 0.2 * (i % 2) * ph];
    line(g, `rgba(255,255,255,${0.45 * (1 - gk)})`, 2, [x, y + 0.5 * ph], [x, y + 1.3 * ph]);
  }
  gsp(g, sc, CATCH, gx, gy + 0.1 * ph, 1.2 * (rush ? 1 - 0.22 * gk : 1));
}

function drawCelebration(g: Ctx2D, sc: Scene, { gx, gy, gcel, gct }: Snap): void {
  const k = clamp(1 - gcel / CHEER, 0, 1);
  const ck = Math.sin(Math.PI * k);
  const raised = (by: number) => gy - by * sc.m.L.ph * ck;
  const kind = CELS[gct];
  if (kind === 'f-cel-plane') gsp(g, sc, READY, gx, raised(0.3), 1, { sx: 1.25, rot: Math.sin(12 * k) * 0.25 * ck });
  else if (kind === 'f-cel-knees') gsp(g, sc, READY, gx, raised(-0.9));
  else if (kind === 'f-cel-heart') gsp(g, sc, CATCH, gx, raised(0.4), 1.15);
  else if (kind === 'f-cel-flag') {
    clubFlag(g, sc.m, gx, raised(1.2), ck);
    gsp(g, sc, READY, gx, gy);
  } else gsp(g, sc, PUNCH, gx, raised(0.8), 1.08, { ...FIST, rot: kind === 'fist' ? -0.15 * ck : -0.35 });
}

function drawKitGloves(g: Ctx2D, sc: Scene, V: Snap): void {
  const { gx, gy, gsq } = V;
  const st = GLOVE_STATES[V.gst];
  if (st === 'dive' || st === 'down') drawDive(g, sc, V, st === 'dive');
  else if (st === 'hold') gsp(g, sc, CATCH, gx, gy + 0.1 * sc.m.L.ph, 1.2, { sx: 2 - gsq, sy: gsq });
  else if (st !== 'ready') drawComingOut(g, sc, V, st === 'rush');
  else if (V.gcel > 0) drawCelebration(g, sc, V);
  else if (V.gpu > 0) gsp(g, sc, PUNCH, gx, gy, 1.05, { ...FIST, mirror: V.gpx > 0 });
  else gsp(g, sc, READY, gx, gy, 1, { sy: gsq, rot: clamp(V.gvx / 4000, -0.18, 0.18) });
}

/** Each finger's place across the palm, and its length. */
const FINGERS = [
  [-14, 19],
  [-4.7, 23],
  [4.7, 22],
  [14, 17],
] as const;

/** The back of one hand, fingers up, its palm 42 × s wide; `curl` 1 is a fist. */
export function glove(
  g: Ctx2D,
  m: Match,
  x: number,
  y: number,
  s: number,
  rot: number,
  mirror = false,
  curl = 0,
): void {
  const { main, acc, cuff, sleeve } = m.look.GLC;
  const bent = 1 - 0.62 * curl;
  const hand = (cuffColor: string, color: string, fat: number) => {
    const half = fat / 2;
    m.ctx.gfx.rrect(g, -17 - half, 12 - half, 34 + fat, 18 + fat, 5 + half);
    paint(g, cuffColor);
    m.ctx.gfx.rrect(g, -21 - half, -15 - half, 42 + fat, 31 + fat, 11 + half);
    paint(g, color);
    for (const [fx, fl] of FINGERS) line(g, color, 9.4 + fat, [fx, -10], [fx * (1 + 0.1 * curl), -10 - fl * bent]);
    line(g, color, 9 + fat, [17, 4], [25 - 6 * curl, -10 + 6 * curl]);
  };
  g.save();
  g.translate(x, y);
  g.rotate(rot);
  g.scale(mirror ? -s : s, s);
  g.lineCap = 'round';
  hand(INK, INK, 5);
  const fading = g.createLinearGradient(0, 26, 0, 72);
  fading.addColorStop(0, sleeve);
  fading.addColorStop(1, 'transparent');
  g.fillStyle = fading;
  g.fillRect(-14, 28, 28, 44);
  hand(cuff, main, 0);
  polygon(g, acc, [-21, 6], [21, -8], [21, 0], [-21, 14]);
  g.fillStyle = '#ffffff';
  g.fillRect(-10, 19, 20, 3);
  FINGERS.slice(1).forEach(([fx, fl], i) => {
    const [leftX, leftLength] = FINGERS[i]!;
    const between = (fx + leftX) / 2;
    line(g, 'rgba(11,20,38,.35)', 1.4, [between, -10], [between, -10 - 0.8 * bent * Math.min(fl, leftLength)]);
  });
  g.restore();
}

function drawPlainGloves(g: Ctx2D, m: Match, { gx, gy, gst, gux, guy, gsq, gop }: Snap): void {
  const s = (0.46 * m.L.pw) / 44;
  const off = 0.26 * m.L.pw;
  const st = GLOVE_STATES[gst];
  if (st === 'dive' || st === 'down') {
    const rot = Math.atan2(guy, gux) + Math.PI / 2;
    const [dx, dy] = [-guy * 0.62 * off, gux * 0.62 * off];
    const curl = st === 'down' ? 0.2 : 0;
    glove(g, m, gx + dx + 6 * gux, gy + dy + 6 * guy, s, rot, false, curl);
    glove(g, m, gx - dx, gy - dy, s, rot, true, curl);
    return;
  }
  const [spread, ra, curl] = st === 'ready' ? [1, -0.1 - 0.08 * gop, 0] : [0.84, 0.28, 0.15];
  for (const side of [-1, 1]) glove(g, m, gx + side * off * spread, gy, s * gsq, side * ra, side > 0, curl);
}

export function drawGloves(g: Ctx2D, sc: Scene, V: Snap): void {
  const { pw, gy1 } = sc.m.L;
  if (sc.awaited.has(GLOVES)) return;
  oval(g, V.gx, gy1 + 4, (GLOVE_STATES[V.gst] === 'dive' ? 0.75 : 0.45) * pw, 0.08 * pw, 'rgba(0,0,0,.28)');
  if (sc.sheets.ready[GLOVES]) drawKitGloves(g, sc, V);
  else drawPlainGloves(g, sc.m, V);
}

export function drawGhost(g: Ctx2D, { ctx, L, cam }: Match, at: GhostSnap): void {
  const x = L.cx + (at.x / 1000) * L.gw - cam.x;
  const y = L.gy0 + (at.y / 1000) * L.gh - cam.y;
  const [w, h] = [0.36 * L.pw, 0.9 * L.ph];
  ctx.ghost.draw(g, (g, color) => {
    const dim = g.globalAlpha;
    for (const side of [-1, 1]) {
      ctx.gfx.rrect(g, x + side * 0.27 * L.pw - w / 2, y - h / 2, w, h, 0.4 * w);
      g.globalAlpha = 0.35 * dim;
      paint(g, color);
      g.globalAlpha = dim;
      stroke(g, color, 3);
    }
  });
}
