// Over the scene: the wordless hint, the chain and the billboard.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { ring } from '../../kit/pen';
import { free } from '../../kit/sheets';
import { newSurface } from '../../kit/surface';
import { type Act, playing } from './act';
import { toScreen } from './camera';
import { K } from './constants';
import { catchPt, TURN } from './geometry';
import { learns, taught } from './predict';
import type { Poster, Scene } from './scene';
import { holdingNow } from './swing';
import { CREAM, GOLD, WHITE } from './tables';

// ── Hint ────────────────────────────────────────────────────────────────────

/** Seconds before the moment to let go: when the pressing hand appears, and when a ring begins to close on the hero. */
const HAND = 1.1;
const RING = 0.5;
/** The hand goes up this many seconds before the moment to let go: a child who copies it is that much later. */
const COPY = 0.3;

/** Seconds until the moment to let go that is taught. */
function untilLetGo({ zone, clock, set }: Act): number {
  const first = taught(zone.runs)?.[0];
  return first ? Math.max(0, first.t - (clock - zone.at)) / set.SPEED : 1e9;
}

/**
 * The hand shows "press and hold" to a child who waits: always in the first wave, later only while the child still
 * learns to let go. "Let go" is shown only while that is learnt. A child who only taps never waits: after two falls in
 * a row, or two presses that pushed nothing, the hand shows that the finger stays down all the way forward.
 */
export function hintOf(a: Act): 'press' | 'let go' | null {
  const { hero, set, idleT, round } = a;
  // After the last catch nothing is left to press for.
  if (!playing(a) || !a.tgt) return null;
  const holds = holdingNow(a);
  if (!set.NOZONE && hero.st === 'swing' && holds && learns(a) && untilLetGo(a) < HAND) return 'let go';
  const forward = hero.st === 'stand' || (hero.st === 'swing' && hero.om >= 0);
  if (Math.max(a.missRun, a.vain) >= 2 && forward && !(holds && set.NOZONE)) return 'press';
  const waits = hero.st === 'stand' || (hero.st === 'swing' && !holds);
  const patience = round.first && !a.catches ? 1.4 : 2.6;
  return (a.wave === 0 || learns(a)) && waits && idleT > patience ? 'press' : null;
}

/** The hand lets go of the glass. */
export const handUp = (a: Act): boolean => hintOf(a) === 'let go' && untilLetGo(a) < COPY;

/** The moment to let go is too short to react to. So a ring closes until that moment comes, and then opens. */
function drawLetGo(g: Ctx2D, a: Act, alpha: number): void {
  const until = untilLetGo(a);
  const { zone, clock, hero, cur } = a;
  const grip = catchPt(cur, hero.th);
  const { x, y } = toScreen(a, grip.x, grip.y + K.BODY / 2);
  const now = zone.now && until < 0.03;
  const k = now ? Math.min(1, (clock - zone.cueT) / 0.45) : Math.min(1, until / RING);
  g.globalAlpha = alpha * (now ? 1 - 0.8 * k : 0.8 * (1 - k));
  ring(g, x, y, 30 + 90 * k, CREAM, now ? 6 - 4 * k : 3);
}

export function drawHint(g: Ctx2D, a: Act): void {
  const hint = hintOf(a);
  if (!hint) return;
  const { ctx, clock } = a;
  const before = g.globalAlpha;
  const up = handUp(a);
  if (hint === 'let go') drawLetGo(g, a, before);
  const x = 0.5 * ctx.W;
  const y = 0.8 * ctx.H;
  const share = hint === 'press' ? Math.min(1, 1.4 * ((0.8 * clock) % 1)) : 1;
  g.globalAlpha = before * 0.85;
  ring(g, x, y, up ? 48 : 34, 'rgba(255,255,255,.85)', 5, share);
  const hand = ctx.gfx.image(ctx.common.hand);
  const tip = up ? y - 18 : y;
  if (hand) g.drawImage(hand, x - 22, tip - 6, 64, 64);
  else {
    g.fillStyle = 'rgba(255,255,255,.8)';
    g.beginPath();
    g.arc(x, tip, 10, 0, TURN);
    g.fill();
  }
  g.globalAlpha = before;
}

// ── Chain ───────────────────────────────────────────────────────────────────

export function drawBadge(g: Ctx2D, { a }: Scene): void {
  if (!playing(a) || a.chain < 2) return;
  const { gfx, H } = a.ctx;
  const k = 1 + 0.35 * a.badge.k;
  g.save();
  // On the billboard's line: higher up is the heads-up display.
  g.translate(18 + 36, Math.max(132, 0.2 * H) + 18);
  g.scale(k, k);
  gfx.rrect(g, -36, -18, 84, 36, 18);
  g.fillStyle = 'rgba(18,6,28,.62)';
  g.fill();
  g.lineWidth = 3;
  g.strokeStyle = GOLD;
  for (const x of [-20, -11]) {
    g.beginPath();
    g.ellipse(x, 0, 7, 5, 0.5, 0, TURN);
    g.stroke();
  }
  gfx.text(g, `×${a.chain}`, 18, 1, { size: 24, color: GOLD, stroke: 'rgba(0,0,0,.5)' });
  g.restore();
}

// ── Billboard ───────────────────────────────────────────────────────────────

/** Drawn, because none of the fonts has a star. */
function drawStar(g: Ctx2D, x: number, y: number, r: number): void {
  g.beginPath();
  for (let i = 0; i < 10; i++) {
    const far = i % 2 ? 0.45 * r : r;
    g.lineTo(x + far * Math.sin((TURN * i) / 10), y - far * Math.cos((TURN * i) / 10));
  }
  g.fillStyle = GOLD;
  g.fill();
}

/** Who plays tonight, and where; null when there is nothing to tell. */
function makePoster({ set, ctx }: Act): Poster | null {
  const { gfx, W, dpr } = ctx;
  const place = set.DREAM ? set.DREAM.name || '' : set.VNAME;
  const star = set.STAR.toUpperCase();
  if (!place && !star) return null;
  const wide = Math.max(gfx.textWidth(place, 12), star ? gfx.textWidth(star, 15) + 22 : 0);
  const w = Math.ceil(Math.min(W - 24, wide + 22));
  const h = (place ? 18 : 0) + (star ? 24 : 0) + 8;
  const c = newSurface(Math.round(w * dpr), Math.round(h * dpr));
  const g = c.getContext('2d')!;
  g.scale(dpr, dpr);
  gfx.rrect(g, 0, 0, w, h, 8);
  g.fillStyle = 'rgba(20,6,32,.8)';
  g.fill();
  gfx.rrect(g, 2, 2, w - 4, h - 4, 6);
  g.lineWidth = 2;
  g.strokeStyle = set.DREAM?.color || GOLD;
  g.stroke();
  if (place) gfx.text(g, place, w / 2, 13, { size: 12, color: set.DREAM ? WHITE : GOLD });
  if (star) {
    const down = place ? 18 : 0;
    drawStar(g, 16, 16 + down, 7);
    gfx.text(g, star, w / 2 + 8, 17 + down, { size: 15 });
  }
  return { c, w, h };
}

/** Paints the billboard for the screen's present size. */
export function hangPoster(sc: Scene): void {
  free(sc.poster?.c);
  sc.poster = makePoster(sc.a);
}

/** From the hero's middle to the hair, on the screen. */
const HERO_REACH = 40;

export function drawPoster(g: Ctx2D, { a, poster }: Scene): void {
  if (!poster) return;
  const { c, w, h } = poster;
  const x = a.ctx.W - 12 - w;
  const y = Math.max(132, Math.round(0.2 * a.ctx.H));
  // The board fades when a high flight passes behind it: the child has somersaults to count there.
  const hero = toScreen(a, a.hero.x, a.hero.y);
  const away = Math.max(x - hero.x, hero.y - y - h) - HERO_REACH;
  g.globalAlpha = clamp(away / 40, 0.2, 1);
  g.drawImage(c, x, y, w, h);
  g.globalAlpha = 1;
}
