// Dressing: the three waves of things, putting on and taking off, and what the studio says to it.

import type { Point } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { later } from '../../kit/timers';
import type { Item } from './catalogue';
import { type Evaluation, evalLook } from './judging';
import { BELOW_HUD } from './layout';
import { anchor, cellPos, type Flyer, PEDESTAL, type Studio, wishOf, worn } from './studio';
import { FAM, GOLD, WHITE } from './tables';

const STARS = { shape: 'star', colors: [GOLD, WHITE], add: true };

/**
 * A word above the hero's head, of praise or of warning. A quick child causes several in a row: each waits until the
 * last one has faded, and is left out if it is no longer true by then.
 */
function announce(
  s: Studio,
  text: string,
  o: { tone: 'good' | 'gold' | 'almost'; ms: number; size?: number },
  holds = () => true,
): void {
  const wait = Math.max(0, s.wordT - s.t);
  s.wordT = s.t + wait + (0.85 * o.ms) / 1000;
  later(s, wait, () => s.phase === 'build' && holds() && s.ctx.banner(text, { y: s.at.wordY, ...o }));
}

export function fly(s: Studio, it: Item, from: Point, to: Point, dur: number, sc: number, done?: Flyer['done']): void {
  s.flyers.push({ it, from, to, k: 0, dur, sc, done });
}

export function moveFlyers(s: Studio, dt: number): void {
  if (!s.flyers.length) return;
  const landed = s.flyers.filter((flyer) => (flyer.k += dt / flyer.dur) >= 1);
  s.flyers = s.flyers.filter(({ k }) => k < 1);
  for (const { done } of landed) done?.();
}

/** The thing flies to the hero, and is worn when it lands. */
export const send = (s: Studio, it: Item, from: Point, dur: number, sc: number): void =>
  fly(s, it, from, anchor(s, it.slot), dur, sc, () => applyEquip(s, it));

const sendBack = (s: Studio, it: Item) => fly(s, it, anchor(s, it.slot), cellPos(s, it), 0.22, 0.8);

/** Judges the look anew; tells by how much the score has changed. The secret is left for the jury to reveal. */
function reEval(s: Studio): number {
  const { ev: before, live, ctx } = s;
  s.ev = evalLook(s.eq, s.theme, wishOf(s), s.CFG);
  s.live = 100 * (s.ev.th0 + s.ev.det);
  ctx.hud.score(s.live);
  [s.ev.th0 - before.th0, s.ev.det - before.det].forEach((change, i) => {
    if (change) ctx.juice.squash(s.judges[i]!, change > 0 ? 0.22 : -0.15, 380);
  });
  return s.live - live;
}

// ── Waves ───────────────────────────────────────────────────────────────────

function deliver(s: Studio): void {
  const { juice, audio, seq } = s.ctx;
  s.cellSt.forEach((cell, i) => {
    if (cell.wave === 2) juice.tween(cell, { pop: 1 }, 380, { ease: 'outBack', delay: 60 * i });
  });
  juice.tween(s.st, { wishK: 1 }, 420, { ease: 'outBack', delay: 300 });
  audio.play('whoosh');
  later(s, 0.3, () => audio.play('pop', { pitch: 5 }));
  later(s, 0.55, () => audio.play('pop', { pitch: 7 }));
  juice.squash(s.judges[1]!, 0.3, 420);
  seq.setLayer(2);
  reEval(s);
}

function lightPedestal(s: Studio): void {
  const { juice, audio } = s.ctx;
  const { ped } = s.at;
  juice.tween(s.cellSt[PEDESTAL]!, { pop: 1 }, 520, { ease: 'outBack' });
  juice.slowmo(0.5, 300);
  juice.flash(GOLD, 90, 0.3);
  audio.play('star');
  audio.play('flash');
  juice.burst(ped.x, ped.y, { ...STARS, n: 26, speed: [80, 300], gravity: 60, life: [0.5, 1] });
  announce(s, 'Редкая вещь', { tone: 'gold', ms: 950, size: Math.round(42 * s.at.s) });
}

export function startWave(s: Studio, n: 2 | 3): void {
  s.wave = n;
  s.ctx.hud.dot(n - 2, DOT.good);
  s.ctx.hud.dot(n - 1, DOT.current);
  if (n === 2) deliver(s);
  else lightPedestal(s);
}

// ── Putting on and taking off ───────────────────────────────────────────────

/** One word at most, for the weightiest thing that has just happened. */
function remark(s: Studio, before: Evaluation): void {
  const { ev } = s;
  const { audio, juice } = s.ctx;
  const size = Math.round(46 * s.at.s);
  if (ev.over && !before.over) {
    announce(s, 'Перегруз', { tone: 'almost', ms: 900, size }, () => s.ev.over);
    audio.play('almost', { vol: 0.6 });
  } else if (ev.accent && !before.accent) {
    announce(s, 'Акцент!', { tone: 'gold', ms: 850 });
    audio.play('star');
    juice.flash(GOLD, 70, 0.18);
  } else if (ev.setN >= 3 && ev.setN > before.setN) {
    const big = ev.setN > 3;
    announce(s, big ? `Сет ×${ev.setN}` : 'Сет!', { tone: big ? 'gold' : 'good', ms: 800 });
    audio.play(big ? 'perfect' : 'great');
  } else if (ev.harm === 3 && before.harm < 3 && ev.colored >= 3) {
    announce(s, 'Гармония', { tone: 'good', ms: 800, size });
    audio.play('good');
  }
}

function wishMet({ ctx, st, rail: { wish }, judges, at }: Studio): void {
  const { x, y } = judges[1]!;
  const colors = [wish.t === 'fam' ? FAM[wish.v][0] : GOLD, WHITE];
  ctx.audio.play('coin');
  ctx.juice.squash(st, 0.3, 400);
  ctx.juice.burst(x - 46 * at.s, y, { ...STARS, n: 12, colors, speed: [60, 200], gravity: 80, life: [0.4, 0.7] });
}

function thankStylist(s: Studio, to: Point): void {
  const { ctx } = s;
  const { ped } = s.at;
  s.styDone = true;
  const name = `★ ${s.CAP}`;
  const o = { tone: 'gold', ms: 1100, size: Math.round(34 * s.at.s) } as const;
  // Above the other words. On a short screen the display is there: the name takes its turn among them.
  const y = s.at.wordY - 0.08;
  if (y * s.at.H >= BELOW_HUD) ctx.banner(name, { ...o, y });
  else announce(s, name, o);
  ctx.voice('125').catch(() => {});
  ctx.audio.play('levelup', { vol: 0.5 });
  ctx.juice.flash(GOLD, 90, 0.25);
  for (let i = 0; i <= 5; i++) {
    const [x, y] = [ped.x + ((to.x - ped.x) * i) / 5, ped.y + ((to.y - ped.y) * i) / 5];
    ctx.juice.burst(x, y, { ...STARS, n: 4, speed: [20, 90], gravity: 0, life: [0.5, 0.9], size: [4, 8] });
  }
}

export function applyEquip(s: Studio, it: Item): void {
  if (s.phase !== 'build' || worn(s, it)) return;
  const { juice, audio } = s.ctx;
  const { ev: before, at } = s;
  const old = s.eq[it.slot];
  if (old) sendBack(s, old);
  s.eq = { ...s.eq, [it.slot]: it };
  s.lastOn = { it, t: s.t };
  const gain = reEval(s);

  const place = anchor(s, it.slot);
  juice.hitstop(2);
  juice.squash(s.shur, 0.14, 300);
  juice.burst(place.x, place.y, {
    n: 14,
    shape: 'spark',
    colors: [...FAM[it.fam], WHITE],
    speed: [120, 340],
    life: [0.25, 0.5],
    gravity: 160,
    add: true,
  });
  audio.play('pop', { pitch: gain > 0 ? 4 : -2, vol: 0.8 });
  audio.play('fabric', { vol: 0.6 });
  if (gain) {
    const style = { color: gain > 0 ? GOLD : '#cdb8ff', size: Math.round(26 * at.s) };
    juice.popup(place.x + 0.95 * at.R, place.y - 0.2 * at.R, gain > 0 ? `+${gain}` : gain, style);
  }

  if (it.kind === s.STY && !s.styDone) thankStylist(s, place);
  remark(s, before);
  if (s.ev.wishOk && !before.wishOk) wishMet(s);
}

export function unequip(s: Studio, it: Item): void {
  if (s.phase !== 'build' || !worn(s, it)) return;
  s.eq = { ...s.eq, [it.slot]: undefined };
  sendBack(s, it);
  reEval(s);
  s.ctx.audio.play('whoosh', { vol: 0.35 });
  s.ctx.juice.squash(s.shur, -0.08, 240);
}
