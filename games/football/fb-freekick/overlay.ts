// What is drawn over the scene: the finger's trail, the power and aim of the stroke so far, the hint, and the badges.

import { clamp } from '../../../shared/values';
import type { Ctx2D, Drawable } from '../../kit/contract';
import { disc, INK, line, oval, ring, stroke } from '../../kit/pen';
import { BR, GH, GW, pj } from '../common/ground';
import { evenly } from './aim';
import { ballScreen, restCam, restScreen, wayOf, type XY } from './camera';
import { MOVE_TEXTS } from './content';
import type { Match } from './match';
import { at, newVec, type Plan, powFor } from './plan';
import type { Scene } from './scene';

const DARK = 'rgba(5,11,24,.5)';

const ballRadius = (m: Match): number => BR * pj(restCam(m), m.s.x0, BR, m.s.z0).s;

/** The trail behind a finger that has come to the path's end. */
function drawFinger(g: Ctx2D, path: readonly { x: number; y: number }[], fade: number): void {
  for (let j = 1; fade > 0 && j <= 26 && j < path.length; j++) {
    const a = (26 - j) / 26;
    const from = path[path.length - j - 1]!;
    const to = path[path.length - j]!;
    line(g, `rgba(255,255,255,${0.6 * a * fade})`, 3 + 9 * a, [from.x, from.y], [to.x, to.y]);
  }
}

/** A ring round the ball fills with the kick's height. Beyond the small line it means a ball over the bar. */
function drawPower(g: Ctx2D, m: Match, pl: Plan): void {
  const { gold, energy } = m.ctx.world.palette;
  const [x, y] = ballScreen(m);
  const r = ballRadius(m);
  const p = clamp(powFor(pl.ay), 0, 1);
  ring(g, x, y, r + 14, DARK, 5);
  ring(g, x, y, r + 14, p < 0.56 ? '#fff' : p < 0.74 ? gold! : energy!, 5, p);
  const bar = (2 * powFor(GH - BR) - 0.5) * Math.PI;
  const out = (by: number) => [x + (r + by) * Math.cos(bar), y + (r + by) * Math.sin(bar)] as const;
  line(g, '#fff', 3, out(7), out(22));
}

const POS = newVec();

/** Where the ball would cross the line, and after near misses how it would set off. */
function drawAim(g: Ctx2D, m: Match, pl: Plan): void {
  ring(g, ...restScreen(m, pl.ax, pl.ay, 0), 7, DARK, 5);
  stroke(g, '#fff', 2);
  for (let k = 1; k <= 6 && m.ctx.assist() > 0; k++) {
    const { x, y, z } = at(pl, 0.045 * k * pl.T, POS);
    disc(g, ...restScreen(m, x, y, z), 3.2, 'rgba(255,255,255,.75)');
  }
}

/** Seconds in which the hint's finger goes its way, and until it starts again. */
const TRACE = { draw: 1.1, all: 1.6 };

/** A finger's trail runs along the line. */
function drawTracing(g: Ctx2D, m: Match, line: readonly XY[]): void {
  const share = Math.min(1, (m.clock % TRACE.all) / TRACE.draw);
  const way = evenly(line, 48).slice(0, 2 + Math.floor(46 * share));
  const [x, y] = way[way.length - 1]!;
  drawFinger(
    g,
    way.map(([x, y]) => ({ x, y })),
    m.V.hint,
  );
  disc(g, x, y, 11, `rgba(255,255,255,${0.9 * m.V.hint})`);
}

const DASHED = [8, 10];

function drawHint(g: Ctx2D, m: Match): void {
  const { near, lp } = m.s;
  if (lp) {
    drawTracing(g, m, wayOf(restCam(m), lp));
    return;
  }
  const [x0, ball] = ballScreen(m);
  const y0 = ball - ballRadius(m) - 10;
  const [x1, top] = restScreen(m, near * (GW - 0.5), 2, 0);
  const y1 = top + 12;
  const bow = 0.32 * near * m.ctx.W;
  g.setLineDash(DASHED);
  g.beginPath();
  g.moveTo(x0, y0);
  g.quadraticCurveTo((x0 + x1) / 2 + bow, (y0 + y1) / 2, x1, y1);
  stroke(g, `rgba(255,255,255,${0.5 * m.V.hint * (0.5 + 0.5 * Math.sin(5 * m.clock))})`, 4);
  g.setLineDash([]);
  const along = (u: number): XY => [x0 + (x1 - x0) * u + 2 * u * (1 - u) * bow, y0 + (y1 - y0) * u];
  drawTracing(g, m, [0, 0.2, 0.4, 0.6, 0.8, 1].map(along));
}

export function drawOverlay(g: Ctx2D, m: Match): void {
  const { phase, live, touch } = m;
  g.save();
  g.lineCap = 'round';
  if (phase === 'aim' || phase === 'flight') drawFinger(g, touch.path, touch.on ? 1 : 1 - touch.rel / 0.3);
  if (phase === 'aim' && live) drawPower(g, m, live.pl);
  if (phase === 'aim' && live?.up) drawAim(g, m, live.pl);
  if (phase === 'aim' && m.V.hint > 0) drawHint(g, m);
  g.restore();
}

// ── Badges ──────────────────────────────────────────────────────────────────

interface Badge {
  photo?: Drawable;
  /** Its first letter stands in for a missing photo. */
  name: string;
  num?: string;
  /** Up to two lines of caption. */
  lines: string[];
}

function badge(g: Ctx2D, { ctx }: Match, y: number, { photo, name, num, lines: [first, second] }: Badge): void {
  const { gfx, W } = ctx;
  const color = ctx.world.palette.gold!;
  const x = 46;
  if (first) {
    gfx.rrect(g, x, y - 26, Math.min(W - 58, 270), 52, 14);
    g.fillStyle = 'rgba(5,11,24,.66)';
    g.fill();
    gfx.text(g, first, x + 44, second ? y - 9 : y, { size: 19, align: 'left', color });
    if (second) gfx.text(g, second, x + 44, y + 13, { size: 14, align: 'left', font: 'body' });
  }
  disc(g, x, y, 35, INK);
  if (photo) {
    const k = 60 / Math.min(photo.width, photo.height);
    g.save();
    oval(g, x, y, 30, 30, null);
    g.clip();
    g.drawImage(photo, x - (photo.width * k) / 2, y - (photo.height * k) / 2, photo.width * k, photo.height * k);
    g.restore();
  } else gfx.text(g, name.charAt(0), x, y, { size: 28, color });
  ring(g, x, y, 33, color, 3);
  if (!num) return;
  disc(g, x + 24, y + 22, 14, color);
  gfx.text(g, num, x + 24, y + 22, { size: 14, color: INK });
}

/** Seconds of the first kick for which the legend's and the captain's badges stay. */
const SHOWN = { legend: 3.5, captain: 2.5 };

/** There is room for one under the ball: in a legend's round the captain comes second. */
export function drawBadges(g: Ctx2D, { m, photos }: Scene): void {
  const { CAP, MOVE, LG, SHIRT } = m.set;
  const y = m.ctx.H - 70;
  const since = m.phase === 'intro' ? 0 : m.phase === 'aim' && m.s.i === 0 ? m.pt : Infinity;
  const legendUntil = LG ? SHOWN.legend : 0;
  if (LG && since < legendUntil) {
    badge(g, m, y, { photo: photos.legend, name: LG.name, lines: [`${LG.name} · ${LG.year}`, `${LG.vs} · ${LG.d} м`] });
  } else if (CAP && (m.mvT || since < legendUntil + SHOWN.captain)) {
    const texts = MOVE ? [MOVE_TEXTS[MOVE].name, MOVE_TEXTS[MOVE].hint] : [];
    g.globalAlpha = m.mvT ? Math.min(1, m.mvT / 0.4) : 1;
    badge(g, m, y, { photo: photos.captain, name: CAP.short, num: SHIRT, lines: texts.slice(0, m.mvT ? 1 : 2) });
    g.globalAlpha = 1;
  }
}
