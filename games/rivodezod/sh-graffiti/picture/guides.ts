// What leads the finger: the dashed guide, the place to begin, the can in the hand, and the intro's demonstration.
import { clamp } from '../../../../shared/values';
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, ring, stroke } from '../../../kit/pen';
import { fxOn } from '../../../kit/quality';
import { hexA } from '../../common/stamps';
import { type Contour, covFrac } from '../contour';
import { contourOf, heroColor, isFriends, type Mural, painting } from '../mural';
import { OFF, PAINTED, RF, T_IN } from '../settings';
import { blend, plate, WHITE } from './brush';
import { drawCan, GOLD_CAN, PLAIN_CAN } from './cans';
import type { Scene } from './scene';

/** The intro's hand goes round the first contour in so many ms, and rests for so many. */
export const DEMO_MS = 2600;
const DEMO_REST = 450;

/** The can in the hand: its place from the finger, and its pose. */
export const HELD = { x: 19, y: 30, size: 0.78, rot: -0.42, alpha: 0.95, gems: true };

/** Draws a contour where it still needs paint, but only its first part: the share `reveal`. */
function drawGuide(g: Ctx2D, m: Mural, c: Contour, strength: number, reveal: number, t: number): void {
  const { set } = m;
  const shown = Math.floor(c.pts.length * reveal);
  const bare = (i: number) => c.best[i]! < PAINTED;
  const color = c.kind === 'tag' || isFriends(m, c) ? set.TAGC.glow : set.GOLD ? '#ffd23f' : '#3ee6ff';
  if (!shown) return;
  g.beginPath();
  for (let i = 0; i < shown; i++) {
    if (bare(i)) g[i && bare(i - 1) ? 'lineTo' : 'moveTo'](...c.pts[i]!);
  }
  if (c.closed && reveal >= 1 && bare(shown - 1) && bare(0)) g.lineTo(...c.pts[0]!);
  stroke(g, hexA(color, 0.3 * strength), 10);
  g.setLineDash([9, 7]);
  g.lineDashOffset = -26 * t;
  stroke(g, hexA(WHITE, Math.min(1, 0.95 * strength + 0.1)), 2.2);
  g.setLineDash([]);
  if (m.ph?.anchors && c === contourOf(m)) {
    const every = c.kind === 'tag' && set.DARK ? 14 : 10;
    for (let i = 0; i < shown; i += every) if (bare(i)) disc(g, ...c.pts[i]!, 3.2, hexA(color, 0.9));
  }
  if (reveal < 1) m.ctx.gfx.glow(g, ...c.pts[shown - 1]!, 18, color, 0.8);
}

/** The mist from the finger at (x, y) up to the spray point. */
function drawCone(g: Ctx2D, color: string, x: number, y: number): void {
  const top = y - OFF;
  g.beginPath();
  g.moveTo(x + 9, y - 6);
  g.lineTo(x - 9, top);
  g.lineTo(x + 9, top);
  plate(g, blend(g, x, y, x, top, hexA(color, 0), hexA(color, 0.32)));
}

/** On a short screen the medal's ring covers the wall's corner, down and across to here. */
const RING = { x: 68, y: 130 };

/** Above the stencil, so that no letter lies on the line; the friend's poster begins in the middle. */
function drawFriendsName(g: Ctx2D, { ctx: { gfx }, set, L }: Mural, { cx, y0 }: Contour): void {
  const name = `★ ${set.CNAME}`;
  const y = y0 - 10;
  const [left, right] = [y < RING.y ? RING.x : 8, L.W / 2 - 6];
  const fits = Math.min(1, (right - left) / gfx.textWidth(name, 15));
  const half = (fits * gfx.textWidth(name, 15)) / 2;
  const style = { size: 15 * fits, color: set.PAL.gold, stroke: '#12051c', strokeW: 3 };
  gfx.text(g, name, clamp(cx, left + half, right - half), y, style);
}

/** A pulsing dot where the finger goes, and the mist that will rise from there to the line's beginning. */
function drawStart(g: Ctx2D, sc: Scene, c: Contour, t: number): void {
  const { ctx, set } = sc.m;
  const [x, y] = c.pts[0]!;
  const k = (1.4 * t) % 1;
  const signs = c.kind === 'tag';
  const color = signs ? set.TAGC.glow : WHITE;
  drawCone(g, color, x, y + OFF);
  ring(g, x, y, 8, hexA(WHITE, 0.6), 2);
  ring(g, x, y + OFF, 8 + 18 * k, hexA(color, 1 - k), 3);
  disc(g, x, y + OFF, 6, hexA(WHITE, 0.95));
  drawCan(g, sc, signs ? GOLD_CAN : PLAIN_CAN, x + 17, y + OFF + 24, {
    size: 0.62,
    rot: -0.34,
    alpha: 0.45,
    gems: true,
  });
  const hand = ctx.gfx.image(ctx.common.hand);
  g.globalAlpha = 0.9;
  if (hand) g.drawImage(hand, x - 22, y + OFF - (k > 0.5 ? 14 : 6), 64, 64);
  g.globalAlpha = 1;
  if (isFriends(sc.m, c)) drawFriendsName(g, sc.m, c);
}

/** The line that the intro's hand would paint. */
function drawDemo(g: Ctx2D, sc: Scene, ms: number): void {
  const { ctx, set, C } = sc.m;
  const { pts } = C[0];
  if (ms > DEMO_MS) return;
  const head = Math.min(pts.length - 1, Math.floor(ctx.juice.ease.inOutSine!(ms / DEMO_MS) * pts.length));
  const [x, y] = pts[head]!;
  line(g, hexA(set.LINE.glow, 0.5), 9, ...pts.slice(0, head + 1));
  stroke(g, WHITE, 3);
  ctx.gfx.glow(g, x, y, 16, set.LINE.glow, 0.9);
  drawCan(g, sc, PLAIN_CAN, x + HELD.x, y + OFF + HELD.y, HELD);
}

/** Before play, on the real clock: the venue's name and the first contour. */
export function drawIntro(g: Ctx2D, sc: Scene, ms: number): void {
  const { m } = sc;
  const { ctx, set, L, C } = m;
  const t = ms / 1000;
  if (ctx.params.dbgshow === '1') {
    for (const c of C) drawGuide(g, m, c, 1, 1, t);
    return;
  }
  if (set.VNAME) {
    const size = Math.min(30, ((L.W - 60) / Math.max(4, set.VNAME.length)) * 1.6);
    ctx.gfx.text(g, set.VNAME, L.rib.x, L.rib.y, { size, shadow: set.LINE.glow, shadowBlur: 16, alpha: 0.9 });
  }
  drawGuide(g, m, C[0], 1, 1, t);
  if (ctx.handActive()) drawDemo(g, sc, (ms - (sc.handSince ||= ms)) % (DEMO_MS + DEMO_REST));
  else drawStart(g, sc, C[0], t);
}

export function drawTask(g: Ctx2D, sc: Scene, t: number): void {
  const { m } = sc;
  const c = contourOf(m);
  if (!c || !m.ph || !painting(m)) return;
  const reveal = m.stage === 'intro' ? clamp((t - m.stT) / T_IN, 0, 1) : 1;
  const strength = m.ph.guide * (1 + 2.5 * m.ctx.assist()) * (0.82 + 0.18 * Math.sin(4 * t));
  drawGuide(g, m, c, c.kind === 'tag' ? Math.max(0.3, strength) : strength, reveal, t);
  // A finger that is still down from the last phase paints nothing: the hand shows it to begin anew.
  if ((m.touch?.blocked ?? true) && reveal >= 1 && covFrac(c) < 0.02) drawStart(g, sc, c, t);
}

/** The finger lies on the line, so the paint lands above it: an arrow shows where the finger belongs. */
function drawLower(g: Ctx2D, warm: string, x: number, y: number, t: number): void {
  g.globalAlpha = 0.55 + 0.45 * (0.5 + 0.5 * Math.sin(7 * t));
  line(g, warm, 5, [x + 30, y + 10], [x + 30, y + OFF]);
  line(g, warm, 5, [x + 20, y + 32], [x + 30, y + OFF], [x + 40, y + 32]);
  ring(g, x, y + OFF, 16, warm, 3);
  g.globalAlpha = 1;
}

export function drawSprayer(g: Ctx2D, sc: Scene, t: number): void {
  const { m } = sc;
  const { touch, spr, set } = m;
  if (!touch || touch.blocked || !painting(m)) return;
  const { x, y } = touch;
  const top = y - OFF;
  const color = heroColor(m);
  const filling = m.ph?.kind === 'fill';
  const r = filling ? RF : 8;
  if (spr.on && fxOn(m)) drawCone(g, color, x, y);
  const rot = HELD.rot + (m.shakeT > 0 ? 0.3 * Math.sin(60 * t) : 0);
  drawCan(g, sc, color, x + HELD.x, y + HELD.y, { ...HELD, rot, label: filling ? m.sel : 0 });
  ring(g, x, top, r, hexA(WHITE, 0.85), 2);
  if (!filling && spr.hiT > 0.5) drawLower(g, set.PAL.warm, x, y, t);
  // When this ring closes, a drip runs.
  if (spr.wet > 0.05) ring(g, x, top, r + 4, set.PAL.warm, 3, spr.wet);
  disc(g, x, top, 2.2, color);
}

/** The record's spray point, with its way of the last second. */
export function drawGhost(g: Ctx2D, m: Mural, t: number): void {
  const { ghost } = m.ctx;
  const cur = ghost.on && m.live && contourOf(m) && ghost.lerp(t);
  if (!cur) return;
  ghost.draw(g, (g, color) => {
    let joined = false;
    g.beginPath();
    for (let k = 14; k >= 0; k--) {
      const at = ghost.lerp(t - 0.08 * k);
      const sprays = !!at && at.o >= 0.5;
      if (sprays) g[joined ? 'lineTo' : 'moveTo'](at.x, at.y);
      joined = sprays;
    }
    stroke(g, color, 7);
  });
  if (cur.o >= 0.5) ghost.mark(g, cur.x, cur.y, 9);
}
