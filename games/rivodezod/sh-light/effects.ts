// What the show answers with: big words, the narrator, fountains, confetti and sparks. Nothing here scores.
import type { GameLine } from '../../../shared/lines';
import { clamp } from '../../../shared/values';
import type { BurstOptions } from '../../kit/contract';
import { fxOn } from '../../kit/quality';
import { saySpaced } from '../../kit/say';
import type { Sparkle } from '../common/worn';
import { COL_L, WHITE } from './dress';
import { apos } from './geometry';
import { BOW_B, type Ring, realNow, type Show } from './show';

/** Seconds of life. */
export const FOUNTAIN_S = 0.9;
export const SPARK_S = 0.6;
const MOST_SPARKS = 24;
/** Two accents' points need so much room between their middles. */
const PAIR_PX = 84;
const CREAM = '#fff3c8';

const say = (s: Show, id: GameLine) => saySpaced(s, id, realNow(), 3);

/** A big word; for a moment it is not replaced by a less important one. */
function ban(s: Show, text: string, tone: 'good' | 'gold' | 'info', ms: number, priority: number): void {
  if (realNow() - s.banT < 0.75 && priority < s.banPriority) return;
  s.banT = realNow();
  s.banPriority = priority;
  // A level often rises just as a wave begins: two words in one place can't be read.
  const taken = realNow() < s.banUntil;
  if (!taken) s.banUntil = realNow() + ms / 1000;
  s.ctx.banner(text, { tone, ms, y: taken ? 0.22 : 0.3 });
}

const stars = ({ ctx }: Show, x: number, y: number, o: BurstOptions) =>
  ctx.juice.burst(x, y, { shape: 'star', life: [0.4, 0.8], add: true, ...o });

function confetti({ ctx, dress, GM }: Show, y: number, o: BurstOptions): void {
  const colors = [dress.GOLDC, dress.COL[0], dress.COL[1], WHITE];
  ctx.juice.burst(GM.W / 2, y, { shape: 'confetti', colors, life: [1, 1.8], size: [5, 9], ...o });
}

function points({ ctx }: Show, n: number, x: number, y: number, color: string): void {
  if (n > 0) ctx.juice.popup(x, y, `+${Math.round(n)}`, { color, size: 30 });
}

export function cheerLevel(s: Show): void {
  const { audio, juice, replay, settings } = s.ctx;
  const top = s.level === 3;
  audio.play('whoosh', { vol: 0.5 });
  audio.play('applause', { dur: 1.2, vol: 0.45 });
  if (s.level >= 2) audio.play('flash', { vol: 0.4 });
  ban(s, ['Свет!', 'Лазеры!', 'Стадион!'][s.level - 1]!, top ? 'gold' : 'good', 800, 0);
  if (!settings.reduced) juice.flash(top ? '#ffe9a8' : WHITE, 90, 0.25);
  if (!top) return;
  juice.shake(0.3);
  replay.mark(1.5);
}

export function announceWave(s: Show, wave: number): void {
  if (wave === 1) ban(s, s.dress.CAP || 'Два света', 'info', 900, 1);
  if (wave === 2) ban(s, 'Быстрее!', 'info', 900, 1);
  if (wave !== 3) return;
  ban(s, 'Финал!', 'gold', 900, 1);
  s.ctx.audio.play('roar', { dur: 1.2, vol: 0.4 });
  s.ctx.juice.shake(0.2);
}

/** Two fountains at the stage's edge, on both sides of the artist. */
function pyro(s: Show, x: number, y: number, big: boolean): void {
  const { ctx, dress } = s;
  const { W, ah, edge } = s.GM;
  for (const foot of [x - 0.1 * W, x + 0.1 * W]) {
    s.fountains.push({ x: foot, big, born: realNow() });
    ctx.juice.burst(foot, edge, {
      n: !fxOn(s) ? 9 : big ? 28 : 20,
      shape: 'spark',
      colors: [dress.GOLDC, WHITE, '#ffe08a'],
      add: true,
      speed: [420, big ? 820 : 660],
      spread: 0.22,
      gravity: 900,
      drag: 0.5,
      life: [0.6, 1.1],
      size: [3, 6],
    });
  }
  const colors = [dress.GOLDC, COL_L[0], COL_L[1]];
  stars(s, x, y - 0.5 * ah, { n: big ? 16 : 8, colors, speed: [80, 220], size: [6, 12] });
  ctx.audio.play('shl-pyro', { vol: big ? 0.9 : 0.7, pan: clamp((x / W - 0.5) * 1.4, -0.8, 0.8) });
}

function cheerShow(s: Show): void {
  const { audio, juice, replay } = s.ctx;
  juice.slowmo(0.35, 450);
  juice.flash(CREAM, 120, 0.5);
  juice.shake(0.65);
  confetti(s, 0.32 * s.GM.H, { n: fxOn(s) ? 60 : 24, speed: [160, 420], gravity: 260 });
  audio.play('roar', { dur: 2, vol: 0.7 });
  audio.play('applause', { dur: 2.5, vol: 0.6 });
  ban(s, 'Шоу!', 'gold', 1100, 5);
  replay.mark(4);
}

/** An accent alone on its beat, the first of a pair, the one that completes a pair, or the last pair. */
type AccentKind = 'single' | 'half' | 'double' | 'show';

export function cheerAccent(s: Show, { j }: Ring, kind: AccentKind): void {
  const { audio, juice, replay } = s.ctx;
  const { ah } = s.GM;
  const { x, y } = s.at[j];
  const both = kind === 'double' || kind === 'show';
  pyro(s, x, y, kind === 'show');
  say(s, '092');
  if (s.dress.mic && j === 0) juice.popup(x + 0.2 * ah, y - ah - 30, '♪', { color: CREAM, size: 30, rise: 80 });
  // The points of two who stand together go side by side: one above the other would reach the big word.
  const gap = x - s.at[j ? 0 : 1].x || j - 0.5;
  const aside = kind === 'single' ? 0 : Math.max(0, PAIR_PX - Math.abs(gap)) / 2;
  points(s, s.piece.PT_ACC, x + (gap < 0 ? -aside : aside), y - ah - 10, s.dress.GOLDC);
  juice.hitstop(both ? 6 : 3);
  juice.shake(both ? 0.45 : 0.25);
  juice.flash('#ffd98a', 80, both ? 0.35 : 0.2);
  if (kind === 'show') cheerShow(s);
  if (kind === 'double') {
    ban(s, 'Дубль!', 'gold', 700, 3);
    audio.play('great', { vol: 0.6 });
    replay.mark(3);
  }
  if (kind === 'single') {
    ban(s, 'Огонь!', 'good', 600, 2);
    replay.mark(1);
  }
}

export function cheerCrossing(s: Show, perfect: boolean): void {
  const { audio, juice, replay } = s.ctx;
  const [hero, partner] = s.at;
  const x = (hero.x + partner.x) / 2;
  const y = Math.min(hero.y, partner.y) - 0.6 * s.GM.ah;
  if (perfect) say(s, '091');
  points(s, s.piece.PT_DUET, x, y, COL_L[1]);
  ban(s, perfect ? 'Крест!' : 'Дуэт!', perfect ? 'gold' : 'good', 650, 3);
  audio.play(perfect ? 'perfect' : 'great', { vol: 0.6 });
  audio.play('swish', { vol: 0.5 });
  stars(s, x, y + 30, { n: fxOn(s) ? 22 : 10, colors: [...COL_L], speed: [120, 300], size: [6, 11] });
  juice.hitstop(3);
  replay.mark(2);
}

function beginBow(s: Show): void {
  const { ah, floor0 } = s.GM;
  const { x, y } = s.at[0];
  s.bowed = true;
  confetti(s, floor0 - 1.1 * ah, { n: fxOn(s) ? 40 : 16, speed: [140, 360], gravity: 240 });
  s.ctx.audio.play('applause', { dur: 2.2, vol: 0.55 });
  if (s.dress.bow?.anim !== 'heart') return;
  for (let i = 0; i < 5; i++)
    s.ctx.juice.popup(x + (i - 2) * 16, y - ah - 10 - 6 * i, '♥', { color: '#ff6fb5', size: 26, rise: 70 });
}

function addTrail({ TRAIL }: Show, kind: Sparkle, x: number, y: number, mirror: boolean): void {
  if (TRAIL.length < MOST_SPARKS) TRAIL.push({ kind, x, y, mirror, born: realNow() });
}

function dropOld(list: { born: number }[], life: number): void {
  while (list[0] && realNow() - list[0].born >= life) list.shift();
}

/** What comes with the beat, as the dance goes from b0 to b: the bow, the worn trail, glitter on lit artists. */
export function decorate(s: Show, b0: number, b: number): void {
  const { gfx, rng } = s.ctx;
  const { bow, trail } = s.dress;
  const { ah } = s.GM;
  const ticks = (perBeat: number) => Math.floor(perBeat * b) !== Math.floor(perBeat * b0);
  const lively = !s.ended && fxOn(s);
  const hero = apos(s, 0, b, s.at[0]);
  dropOld(s.fountains, FOUNTAIN_S);
  dropOld(s.TRAIL, SPARK_S);

  if (bow && !s.bowed && b >= BOW_B) beginBow(s);
  if (gfx.has('sh-items')) {
    if (trail && lively && hero.mv && ticks(6))
      addTrail(s, trail, hero.x - hero.mv * 0.08 * ah, hero.y - ah * rng.range(0.1, 0.35), hero.mv < 0);
    if (bow?.sparkle && s.bowed && b < 111 && ticks(4))
      addTrail(s, bow.sparkle, hero.x + ah * rng.range(-0.25, 0.25), hero.y - ah * rng.range(0.3, 0.9), rng() < 0.5);
  }
  if (s.level < 2 || !lively || !ticks(1)) return;
  for (const { j, cred } of s.spots) {
    if (cred < 0.8) continue;
    const { x, y } = s.at[j];
    stars(s, x, y - 0.55 * ah, { n: 3, colors: [COL_L[j], WHITE], speed: [40, 120], life: [0.3, 0.6], size: [4, 8] });
  }
}
