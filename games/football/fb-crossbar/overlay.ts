// What lies over the scene and speaks to the child: light, weather, badges and, while aiming, the slingshot.
import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, INK, line, PALE, polygon, spread, stroke } from '../../kit/pen';
import { fxOn } from '../../kit/quality';
import { type Camera, pj } from '../common/ground';
import { badgeTop, CARD_TIME, drawCannonBadge, drawCaptain, drawChal, drawWind } from './badges';
import { ballScreen } from './camera';
import { crossT, mkPlan, posAt } from './flight';
import type { Match, Pull } from './match';
import { asideFor, FLICK_PX } from './pull';
import type { Scene } from './scene';
import { drawStreaks, drawWeather } from './weather';

/** Gold in the window, warm when too strong, white below. */
function pullColor(m: Match, p: number): string {
  const { gold, energy } = m.ctx.world.palette;
  return m.inZone ? gold! : p > m.s.pStar ? energy! : '#fff';
}

// ── The power gauge ─────────────────────────────────────────────────────────

/** After a miss: where the pull was, and which way to change it. */
function drawLesson(g: Ctx2D, m: Match, x: number, by: number, yS: number): void {
  const ym = by + Math.min(m.missP, 1.1) * m.PL;
  disc(g, x, ym, 6, 'rgba(255,255,255,.8)');
  const way = yS - ym;
  if (Math.abs(way) <= 10) return;
  const dir = Math.sign(way);
  const tip = ym + dir * Math.max(Math.abs(way), 26);
  const ax = x + 20;
  const warm = m.ctx.world.palette.warm!;
  g.globalAlpha = 0.6 + 0.4 * (0.5 + 0.5 * Math.sin(6 * m.clock));
  line(g, warm, 4, [ax, ym], [ax, tip - 10 * dir]);
  polygon(g, warm, [ax, tip], [ax - 8, tip - 11 * dir], [ax + 8, tip - 11 * dir]);
  g.globalAlpha = 1;
}

/** A scale beside the ball, filled as far down as the finger pulls. The golden window is what the shot asks for. */
function drawGauge(g: Ctx2D, sc: Scene, bx: number, by: number, p: number): void {
  const { m } = sc;
  const { PL, s, ctx } = m;
  const gold = ctx.world.palette.gold!;
  const x = Math.min(bx + 64, ctx.W - 26);
  const yS = by + s.pStar * PL;
  const half = Math.max(7, s.pWin * PL);
  const hot = p >= 0 && m.inZone;
  g.save();
  g.lineCap = 'round';
  line(g, 'rgba(0,0,0,.4)', 12, [x, by], [x, by + 1.1 * PL]);
  line(g, 'rgba(255,255,255,.28)', 6, [x, by], [x, by + 1.1 * PL]);
  if (hot && fxOn(sc.m)) ctx.gfx.glow(g, x, yS, 34, gold, 0.6);
  ctx.gfx.rrect(g, x - 9, yS - half, 18, 2 * half, 6);
  g.fillStyle = hot ? PALE : gold;
  g.fill();
  g.lineCap = 'butt';
  // The goal's frame; or, open at the top, the basket.
  const up = s.asks === 'basket' ? -1 : 1;
  line(g, INK, 2.5, [x - 6, yS + 4 * up], [x - 6, yS - 3 * up], [x + 6, yS - 3 * up], [x + 6, yS + 4 * up]);
  g.lineCap = 'round';
  if (p >= 0) {
    const color = pullColor(m, p);
    const y = by + Math.min(p, 1.1) * PL;
    line(g, color, 6, [x, by], [x, y]);
    disc(g, x, y, 7, color, 2);
  } else if (m.missP >= 0) drawLesson(g, m, x, by, yS);
  g.restore();
}

// ── The slingshot ───────────────────────────────────────────────────────────

const SHADE = 'rgba(0,0,0,.35)';
const DOTS = 9;
const dot = { x: 0, y: 0, z: 0 };

/** The beginning of the flight that this pull would give. */
function drawDots(g: Ctx2D, m: Match, { p, aim }: Pull, cam: Camera): void {
  const { s } = m;
  if (!s.frac) return;
  const plan = mkPlan(s, p, aim, 0);
  const until = crossT(plan) * s.frac;
  for (let k = 1; k <= DOTS; k++) {
    posAt(plan, (until * k) / DOTS, dot);
    const at = pj(cam, dot.x, dot.y, dot.z);
    if (!at.ok) continue;
    const r = Math.max(2.2, 4.4 - 0.2 * k);
    disc(g, at.x, at.y, r, `rgba(255,255,255,${0.9 - 0.07 * k})`);
    // White alone would be lost on snow and before the net.
    stroke(g, SHADE, 1.2);
  }
}

function drawBand(g: Ctx2D, m: Match, pull: Pull, bx: number, by: number, br: number): void {
  const color = pullColor(m, pull.p);
  const hand = [bx + pull.dx, by + pull.dy] as const;
  const band = [[bx - 1.6 * br, by], hand, [bx + 1.6 * br, by]] as const;
  g.save();
  g.lineCap = 'round';
  g.lineJoin = 'round';
  line(g, SHADE, 9, ...band);
  line(g, color, 5, ...band);
  disc(g, hand[0], hand[1], 11, color, 3);
  const ring = (from: number, to: number, ink: string) => {
    g.beginPath();
    g.arc(bx, by, br + 14, from, to);
    stroke(g, ink, 5);
  };
  const top = -Math.PI / 2;
  ring(0, 2 * Math.PI, SHADE);
  if (pull.p > 0) ring(top, top + 2 * Math.PI * Math.min(1, pull.p), color);
  g.restore();
}

/** A stroke that runs from the ball to the pull that is asked for; for backspin it rests there, and flicks on. */
function drawHint(g: Ctx2D, m: Match, bx: number, by: number, br: number): void {
  const spin = m.s.asks === 'spin';
  const ph = ((spin ? 0.7 : 1.2) * m.clock) % 1;
  const way = m.PL * m.s.pStar - 30;
  const y = by + 30 + (spin ? way * Math.min(1, 2 * ph) + FLICK_PX * clamp(8 * ph - 6, 0, 1) : way * ph);
  const x = bx + ((y - by) / (m.PL * m.s.pStar)) * asideFor(m, m.s.xStar);
  g.save();
  g.globalAlpha = m.V.hint * (spin ? Math.min(1, 8 - 8 * ph) : 1 - ph);
  g.setLineDash([8, 10]);
  line(g, SHADE, 7, [bx, by + br + 8], [x, y]);
  stroke(g, '#fff', 4);
  g.setLineDash([]);
  polygon(g, '#fff', [x - 12, y - 4], [x + 12, y - 4], [x, y + 12]);
  stroke(g, SHADE, 1.5);
  g.restore();
}

function drawAim(g: Ctx2D, sc: Scene): void {
  const { m } = sc;
  const [bx, by, br, cam] = ballScreen(m);
  const pull = m.pull.on ? m.pull.live : null;
  const hint = m.V.hint > 0;
  const lesson = m.missP >= 0 && m.aimT < 3.5;
  if (pull || lesson || hint || (m.round.first && m.s.i < 2)) drawGauge(g, sc, bx, by, pull ? pull.p : -1);
  if (pull) {
    drawDots(g, m, pull, cam);
    drawBand(g, m, pull, bx, by, br);
  } else if (hint) drawHint(g, m, bx, by, br);
}

// ── The order ───────────────────────────────────────────────────────────────

export function drawOverlay(g: Ctx2D, sc: Scene): void {
  const { m } = sc;
  const { W, H } = m.ctx;
  const { s, phase, set } = m;
  const top = badgeTop(H);
  // The circus hangs up pennants; every other theme is only light.
  if (sc.THO && set.THEME === 'circus') g.drawImage(sc.THO, 0, 0, W, H);
  else if (sc.THO) spread(g, sc.THO, 0, W, H);
  drawWeather(g, m);

  const firstLook = s.i === 0 && m.aimT < CARD_TIME;
  if (set.CAP && (phase === 'intro' || (phase === 'aim' && firstLook))) drawCaptain(g, sc);
  if (s.w && phase !== 'end') {
    drawStreaks(g, m);
    drawWind(g, m, s, W - 46, top);
  }
  if (s.boss) drawChal(g, m, s, 46, top);
  if (set.CANNON && (phase === 'aim' || phase === 'setup') && !firstLook) {
    drawCannonBadge(g, m, 46, top + (s.boss ? 66 : 0));
  }
  if (phase === 'aim') drawAim(g, sc);
}
