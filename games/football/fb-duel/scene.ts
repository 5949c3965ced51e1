// The order of a frame. All that stands still is one backdrop behind the drawing surface.
import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { bake } from '../../kit/sheets';
import { drawArena, drawDraft } from './arena';
import { BR } from './constants';
import { drawBall, drawFrontPosts, drawGoals, drawMatchBall } from './field';
import { drawCel, drawCharge, drawGhost, drawPlayer, drawShadow, heroFigure } from './figures';
import { sx, sy } from './layout';
import { type Match, running } from './match';
import { drawControls, drawHints, drawPadBase } from './pad';
import { P, pose } from './poses';
import { drawCaptain, drawPlate, drawScoreboard, drawTelegraph } from './signs';
import type { Snap } from './snapshot';
import { drawSnow, type Weather } from './themes';
import type { Scene } from './wardrobe';

/** Hangs the backdrop, still empty, into the page's background. */
export function hangBg({ m: { ctx, set }, sheets }: Scene): HTMLCanvasElement {
  const surface = bake(sheets, 'bg', 1, 1);
  ctx.bg.set([{ css: set.GOLD ? '#1a0f24' : '#07101f', depth: 0 }]);
  ctx.bg.layer(0)?.append(surface);
  return surface;
}

/** Pixel density of the backdrop while its pictures are on their way: it is painted over in a moment. */
const DRAFT = 0.4;

export function buildBg(sc: Scene, surface: HTMLCanvasElement): void {
  if (sc.sheets.gone) return;
  const { W, H, X0 } = sc.m.lay;
  const d = sc.draft ? DRAFT : clamp(sc.m.ctx.dpr || 1, 1, 2);
  surface.width = Math.round(W * d);
  surface.height = Math.round(H * d);
  // Measured from the middle: the layer may reach beyond the stage.
  const left = `calc(50% - ${sc.m.ctx.W / 2 - X0}px)`;
  surface.style.cssText = `position:absolute;left:${left};top:calc(50% - ${H / 2}px);width:${W}px;height:${H}px`;
  const g = surface.getContext('2d')!;
  g.scale(d, d);
  if (sc.draft) {
    drawDraft(g, sc.m);
    return;
  }
  drawArena(g, sc);
  drawPlate(g, sc);
  drawPadBase(g, sc);
}

/** Moves to the arena's left board; `restore` ends it. Beside a narrow arena nothing is drawn. */
function enter(g: Ctx2D, { lay: { X0, W, H } }: Match): void {
  g.save();
  if (!X0) return;
  g.translate(X0, 0);
  g.beginPath();
  g.rect(0, 0, W, H);
  g.clip();
}

/** The two upper corners pulse in turn. */
function drawFinal(g: Ctx2D, { ctx, lay: { W, U, ATOP }, set }: Match, t: number): void {
  const pulse = 0.5 + 0.5 * Math.sin(5 * t);
  ctx.gfx.glow(g, 0.1 * W, ATOP + 10, 90 * U, set.GOLDC, 0.12 + 0.12 * pulse);
  ctx.gfx.glow(g, 0.9 * W, ATOP + 10, 90 * U, set.GOLDC, 0.24 - 0.12 * pulse);
}

export function render(g: Ctx2D, sc: Scene, weather: Weather | null): void {
  const { m, sheets } = sc;
  const { ctx, lay, hero, foe, ball } = m;
  const t = performance.now() / 1000;
  // Until the arena is painted, the score and the teaching hand would hang in the air.
  if (sc.draft && m.st === 'pre') return;
  enter(g, m);
  drawGoals(g, sc, 'back', m.goalFx);
  if (ctx.ghost.on && running(m)) drawGhost(g, sc);
  if (!sc.foe.wait) drawShadow(g, lay, foe.x, foe.y, 26);
  if (!sc.hero.wait) drawShadow(g, lay, hero.x, hero.y, 26);
  drawShadow(g, lay, ball.x, ball.y - BR, 13);
  drawCharge(g, sc, foe);
  drawPlayer(g, sc, foe, pose(foe, sc.foe, sheets));
  drawCharge(g, sc, hero);
  drawPlayer(g, sc, heroFigure(sc), pose(hero, sc.hero, sheets));
  drawCel(g, sc);
  drawBall(g, sc, t);
  drawFrontPosts(g, sc, m.goalFx);
  drawTelegraph(g, m);
  if (m.finalOn && running(m)) drawFinal(g, m, t);
  if (weather && !ctx.settings.reduced) drawSnow(g, lay, weather, t);
  if (m.st === 'pre') drawCaptain(g, sc);
  drawScoreboard(g, sc, m.stats.goals, m.stats.conceded);
  drawControls(g, sc, t);
  drawHints(g, sc, t);
  if (ctx.debug) {
    const line = `w${m.waveI + 1} ${m.set.RIVAL.style.id} ${m.st} t${m.tG.toFixed(1)}`;
    ctx.gfx.text(g, line, 8, lay.H - 14, { size: 11, font: 'body', align: 'left', color: '#9cf0a8' });
  }
  g.restore();
}

export function drawReplay(g: Ctx2D, sc: Scene, s: Snap): void {
  const { m } = sc;
  const { lay } = m;
  const [X, Y, r] = [sx(lay, s.bx), sy(lay, s.by), BR * lay.U];
  const { bg } = sc.sheets.kept;
  enter(g, m);
  if (bg) g.drawImage(bg, 0, 0, lay.W, lay.H);
  drawGoals(g, sc, 'back', null);
  drawShadow(g, lay, s.fx, s.fy, 26);
  drawShadow(g, lay, s.hx, s.hy, 26);
  drawPlayer(g, sc, { x: s.fx, y: s.fy, face: -1 }, P(s.fn, s.fk, s.fr, s.fa));
  drawPlayer(g, sc, { x: s.hx, y: s.hy, face: 1 }, P(s.hn, s.hk, s.hr, s.ha, s.hm));
  if (s.bf) m.ctx.gfx.glow(g, X, Y, 3 * r, m.set.ENERGY, 0.6);
  drawMatchBall(g, sc, X, Y, s.br);
  drawFrontPosts(g, sc, null);
  drawScoreboard(g, sc, s.g, s.c);
  g.restore();
}
