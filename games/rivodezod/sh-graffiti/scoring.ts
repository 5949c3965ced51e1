// The end of each phase: its points, and how the round answers.

import type { GameLine } from '../../../shared/lines';
import { assign, clamp } from '../../../shared/values';
import { DOT } from '../../kit/dots';
import { later } from '../../kit/timers';
import { type Contour, covFrac } from './contour';
import { harmonyOf, usedColors } from './harmony';
import { shPlay } from './hero';
import { burst, isFriends, type Mural, popup } from './mural';
import { PAINTED, THRIFTY } from './settings';
import { DEN, meanCov, ZONES, zoneCov } from './zones';

const WHITE = '#ffffff';
const CREAM = '#fff3c4';
/** Big words stand at this share of the height. */
const WORDS_Y = 0.3;

/** The banner shrinks a long word to the screen by itself. */
export const ban = ({ ctx }: Mural, text: string, tone: 'good' | 'gold', ms: number, y = WORDS_Y): void =>
  ctx.banner(text, { tone, ms, y });

export const say = ({ ctx }: Mural, line: GameLine): void => void ctx.voice(line).catch(() => {});

/** The running score never falls below 0. */
function addScore(m: Mural, points: number, x: number, y: number, color: string, size: number, rise = 70): void {
  const n = Math.max(-m.score, points);
  m.score += n;
  m.ctx.hud.score(m.score);
  if (n) popup(m, x, y, n > 0 ? `+${n}` : n, { color, size, rise });
}

/** Drips are paid for when their phase ends. */
function dripPenalty(m: Mural): number {
  const penalty = m.phaseDrips * m.DRIPN;
  m.SC.drips += penalty;
  return penalty;
}

export const totalScore = ({ SC }: Mural): number =>
  Math.max(0, Math.round(SC.acc + SC.cov + SC.harm + SC.eco + SC.one - SC.drips));

/** The mean quality of all lines, by their length. */
export const accuracy = ({ C, LEN_ALL }: Mural): number => C.reduce((sum, { q, len }) => sum + q * len, 0) / LEN_ALL;

/** Good lines are enough for a painting, even without any fill. A bare wall, a scribble or half a drawing is none. */
export const isPainting = (m: Mural): boolean => accuracy(m) + m.SC.covMean >= 2 / 3;

/** One stroke, and a good one. */
export const isClean = (c: Contour): boolean => c.one && c.q >= 0.85;
export const isThrifty = (m: Mural): boolean => isPainting(m) && m.SC.E >= THRIFTY && !m.refills;

/** From this quality on a line has succeeded. */
const MET = 0.55;

// ── Lines ───────────────────────────────────────────────────────────────────

function inOneStroke(c: Contour): boolean {
  const runs = new Map<number, number>();
  c.by.forEach((stroke, i) => {
    if (c.best[i]! >= PAINTED) runs.set(stroke, (runs.get(stroke) ?? 0) + 1);
  });
  return covFrac(c) >= 0.92 && Math.max(...runs.values()) >= 0.92 * c.pts.length;
}

function scoreContour(m: Mural, c: Contour): void {
  const { set, ctx } = m;
  assign(c, { done: true, q: c.best.reduce((sum, q) => sum + q) / c.pts.length, one: inOneStroke(c) });
  const tidy = 1 - Math.min(0.35, (0.6 * c.stray) / c.len);
  const points = Math.round(1000 * (c.len / m.LEN_ALL) * c.q * tidy);
  const signed = c.kind === 'tag';
  m.SC.acc += points;
  addScore(m, points - dripPenalty(m), c.cx, c.cy, signed ? set.PAL.gold : WHITE, signed ? 40 : 32);
  m.flash = { c: m.C.indexOf(c), t: ctx.time(), color: (signed ? set.TAGC : set.LINE).glow };
  ctx.hud.dot(m.phI, c.q >= MET ? DOT.good : DOT.almost);
}

function strokeBonus(m: Mural, c: Contour, announce: boolean): void {
  m.SC.oneN++;
  m.SC.one += 100;
  later(m, 0.35, () => {
    // The line's own points began to rise earlier. These rise less, so the two numbers never overlap.
    addScore(m, 100, c.cx, c.cy - 12, m.set.PAL.cyan, 26, 22);
    if (!announce) return;
    ban(m, 'Одним росчерком!', 'gold', 850);
    m.ctx.audio.play('star');
    say(m, '093');
  });
  m.ctx.replay.mark(1.5);
}

function captainMove(m: Mural, { cx, cy }: Contour): void {
  const { audio, replay } = m.ctx;
  const { gold } = m.set.PAL;
  m.SC.move = true;
  shPlay(m, 'tag', 1.5);
  ban(m, 'Фирменный приём!', 'gold', 1100);
  say(m, '125');
  // The friend's name goes under the banner, in the middle: the corner with the stencil is taken by the line's points.
  const name = `★ ${m.set.CNAME}`;
  later(m, 0.25, () => popup(m, m.L.W / 2, WORDS_Y * m.L.H + 84, name, { color: gold, size: 22, rise: 40 }));
  burst(m, cx, cy, { n: 30, shape: 'star', colors: [gold, CREAM, WHITE] });
  audio.play('star');
  audio.play('applause', { dur: 1.2, vol: 0.6 });
  replay.mark(2);
}

const PRAISE = [
  { from: 0.9, sound: 'perfect', word: 'Идеально', tone: 'gold' },
  { from: 0.75, sound: 'great', word: 'Чисто!', tone: 'good' },
  { from: MET, sound: 'good', word: 'Есть', tone: 'good' },
] as const;

export function lineEnd(m: Mural, c: Contour): void {
  const { ctx, set } = m;
  scoreContour(m, c);
  const bonus = c.closed && c.one && m.SC.oneN < 2;
  const move = isFriends(m, c) && isClean(c);
  if (bonus) strokeBonus(m, c, !move);
  if (move) captainMove(m, c);
  ctx.audio.play('gr-neon', { pitch: 2 * m.phI });
  const praise = PRAISE.find(({ from }) => c.q >= from);
  if (praise) {
    ctx.audio.play(praise.sound);
    if (!bonus && !move) ban(m, praise.word, praise.tone, 750);
    ctx.juice.hitstop(3);
    ctx.juice.shake(0.18);
    shPlay(m, 'pop');
  } else ctx.almost({ y: WORDS_Y });
  burst(m, c.cx, c.cy, { n: 26, shape: 'spark', colors: [set.LINE.glow, WHITE, set.PAL.gold] });
}

// ── The fill ────────────────────────────────────────────────────────────────

export function countCover(m: Mural): void {
  for (const zone of ZONES) m.covs[zone] = zoneCov(m.grid, zone);
  m.covT = m.ctx.time();
}

function harmonyBonus(m: Mural): void {
  const { L, set } = m;
  const harmony = harmonyOf(usedColors(m));
  const fine = harmony >= 0.95;
  m.SC.harm = Math.round(200 * harmony);
  later(m, 0.5, () => {
    addScore(m, m.SC.harm, L.W / 2, L.MY0 + 0.3 * L.MH, fine ? set.PAL.gold : set.PAL.cyan, 28);
    if (!fine) return;
    ban(m, 'Гармония', 'gold', 750);
    m.ctx.audio.play('star');
    shPlay(m, 'pop');
  });
}

export function fillEnd(m: Mural): void {
  const { ctx, grid, L } = m;
  countCover(m);
  const covMean = meanCov(grid, m.covs);
  const osR = (grid.os / Math.max(1, grid.zCells.reduce((sum, cells) => sum + cells) * DEN)) * m.OSK;
  const cov = Math.round(500 * covMean * clamp(1 - 1.6 * osR, 0.3, 1));
  assign(m.SC, { cov, covMean, osR });
  addScore(m, cov - dripPenalty(m), L.W / 2, L.MY0 + 0.45 * L.MH, WHITE, 34);
  ctx.hud.dot(m.phI, covMean >= 0.6 ? DOT.good : DOT.almost);
  ban(m, `${Math.round(covMean * 100)}%`, covMean >= 0.9 ? 'gold' : 'good', 700);
  ctx.audio.play(covMean >= 0.9 ? 'great' : 'good');
  if (covMean < 0.6) later(m, 0.2, () => ctx.almost({ y: 0.36 }));
  harmonyBonus(m);
  ctx.juice.hitstop(3);
  ctx.juice.shake(0.2);
  for (const zone of ZONES) {
    const paint = grid.hist[zone]!;
    const { cx, cy } = m.C[zone - 1]!;
    const most = m.choice.CANS[paint.indexOf(Math.max(...paint))]!;
    burst(m, cx, cy, { n: 16, shape: 'confetti', colors: [most.c, WHITE] });
  }
}

// ── The signature ───────────────────────────────────────────────────────────

function economy(m: Mural): void {
  const { SC, L } = m;
  SC.E = m.paint;
  SC.eco = m.refills ? 0 : Math.round(300 * clamp(SC.E / THRIFTY, 0, 1));
  if (!SC.eco) return;
  addScore(m, SC.eco, L.gauge.x1 - 30, L.gauge.y - 12, m.set.PAL.emerald, 26);
  m.ctx.audio.play('coin');
  if (isThrifty(m)) ban(m, 'Экономно', 'good', 650, 0.36);
}

function applaud(m: Mural, c: Contour): void {
  const { juice, audio } = m.ctx;
  const { PAL, TAGC, GOLD } = m.set;
  const { x, y } = m.L.rib;
  juice.hitstop(8);
  juice.slowmo(0.3, 480);
  juice.shake(0.55);
  juice.flash(GOLD ? '#ffe9a8' : '#ffd23f', 110, 0.55);
  burst(m, x, y, {
    n: 50,
    shape: 'confetti',
    colors: [PAL.gold, CREAM, PAL.fuchsia, PAL.cyan],
    gravity: 380,
    speed: [180, 460],
    life: [0.7, 1.3],
    size: [4, 8],
  });
  burst(m, x, y, { n: 30, shape: 'star', colors: [TAGC.glow, WHITE] });
  audio.play(c.q >= 0.85 ? 'perfect' : 'great');
  audio.play('applause', { dur: 2.2 });
  audio.play('roar', { dur: 1.4, vol: 0.5 });
  ban(m, isClean(c) ? 'Золотая подпись!' : c.q >= 0.6 ? 'Подпись!' : 'Есть', 'gold', 1000);
  shPlay(m, 'tag');
}

export function tagEnd(m: Mural, c: Contour): void {
  const { juice, replay } = m.ctx;
  scoreContour(m, c);
  // Nobody applauds a signature that isn't there.
  if (c.q) applaud(m, c);
  else m.ctx.almost({ y: WORDS_Y });
  replay.mark((c.q ? 3 : 1) + c.q);
  juice.tween(m.BOSS, { a: 0 }, 700, { ease: 'inOutSine', delay: 300 });
  later(m, 0.75, () => economy(m));
}
