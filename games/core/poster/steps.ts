// What happens on the poster and when: the medal falls, the score counts up, then record, badges,
// experience and earnings follow one after another. A tap shows the rest at once, in silence.
import type { Award } from '../../../shared/bridge';
import { G3 } from '../g3';
import { meritText } from '../merit';
import type { Run } from '../shell/types';
import type { BurstOptions } from '../types';
import { bump } from '../ui';
import { util } from '../util';
import type { Card } from './card';

export interface Show {
  run: Run;
  award: Award;
  card: Card;
  /** The whole poster; once it has left the page, nothing more happens. */
  root: HTMLElement;
  /** How many steps have run. */
  done: number;
}

/** By medal: its sound, and the burst as it lands. */
const MEDALS = [
  { sound: 'almost', n: 10, colors: ['#ffcf8a', '#ffe7c2'] },
  { sound: 'bronze', n: 26, colors: ['#e08a4f', '#ffc08a', '#b8622e'] },
  { sound: 'silver', n: 40, colors: ['#dfe7f2', '#ffffff', '#9fb0c8'] },
  { sound: 'gold', n: 70, colors: ['#ffd23f', '#fff1a8', '#ffb000', '#ffffff'] },
];
const SIGH: BurstOptions = { speed: [40, 140], gravity: -20, life: [0.6, 1.1], size: [3, 6] };
const CONFETTI: BurstOptions = {
  shape: 'confetti',
  speed: [240, 640],
  gravity: 520,
  life: [1.1, 2],
  size: [6, 11],
  spread: 1.3 * Math.PI,
  drag: 0.6,
};
const GOLD_STARS: BurstOptions = {
  n: 24,
  colors: ['#fff6c8', '#ffd23f'],
  shape: 'star',
  add: true,
  speed: [80, 300],
  gravity: 40,
  life: [0.8, 1.4],
  size: [5, 10],
};
const RECORD_STARS: BurstOptions = {
  n: 22,
  colors: ['#ffd23f', '#fff1a8'],
  shape: 'star',
  add: true,
  speed: [80, 320],
  gravity: 60,
  life: [0.7, 1.3],
  size: [5, 9],
};
const VOICE_MS = 700;
const LEVEL_UP_MS = 750;
/** The medal's disc hangs this far down its picture, under the ribbon. */
const DISC = 0.67;

function later({ root }: Show, ms: number, act: () => void): void {
  setTimeout(() => root.isConnected && act(), ms);
}

/** Shows a line that has been waiting: popping in after `delay`, or just there. */
function reveal(node: HTMLElement | null, quiet: boolean, delay = 0): void {
  if (!node) return;
  node.classList.remove('waits');
  if (quiet) return;
  node.style.animationDelay = `${delay}ms`;
  node.classList.add('pops');
}

/** Moves a bar to a share of its length. */
function fill(bar: HTMLElement, to: number, ms = 0, from = 0): void {
  const at = (share: number) => `scaleX(${share.toFixed(4)})`;
  bar.style.transform = at(to);
  if (ms) bar.animate({ transform: [at(from), at(to)] }, { duration: ms, easing: 'ease-out' });
}

/** Where the middle of the medal's disc comes to rest. */
export function medalSpot({ top: place }: Card): { x: number; y: number } {
  const { left, top, width, height } = place.getBoundingClientRect();
  return { x: left + width / 2, y: top + height * DISC };
}

function drop({ card }: Show, quiet: boolean): void {
  card.medal.classList.add(quiet ? 'is-there' : 'is-falling');
}

function land({ award: { medal }, card, root }: Show, quiet: boolean): void {
  root.classList.add('is-landed');
  if (quiet) return;
  const { audio, juice } = G3;
  const { sound, n, colors } = MEDALS[medal] ?? MEDALS[0]!;
  const { x, y } = medalSpot(card);
  audio.play(sound, { vol: medal ? 1 : 0.9 });
  juice.burst(x, y, { ...(medal ? CONFETTI : SIGH), n, colors });
  if (!medal) return;
  if (medal === 3) juice.burst(x, y, GOLD_STARS);
  juice.shake(0.25 + 0.12 * medal);
  juice.buzz(30);
  const cheer = G3.world?.sfx?.cheer;
  if (cheer) audio.play(cheer, { vol: 0.55 + 0.15 * medal, dur: 1.2 + 0.6 * medal });
}

function countUp(show: Show, quiet: boolean): void {
  const { award, card, run } = show;
  const total = run.merit ?? award.score;
  fill(card.bronzeBar, util.clamp(total / run.ctx.thresholds.bronze, 0, 1), 900);
  const ms = Math.min(1100, 400 + total / 4);
  const start = performance.now();
  let ticked = 0;
  const frame = () => {
    const now = performance.now();
    // A tap ends the count; a trial shows its conditions and has no score to count.
    const over = quiet || show.done === STEPS.length || !card.score.isConnected;
    const k = over ? 1 : Math.min(1, (now - start) / ms);
    card.score.textContent = meritText(run, total * G3.juice.ease.outCubic!(k));
    if (k >= 1) return;
    if (now - ticked > 70) {
      ticked = now;
      G3.audio.play('tick', { n: Math.round(12 * k), vol: 0.35 });
    }
    requestAnimationFrame(frame);
  };
  frame();
}

function showRecords({ run, award, card: { records } }: Show, quiet: boolean): void {
  if (!quiet && records[0] && award.record.beaten && !run.round.legend) {
    const { left, top, height } = records[0].getBoundingClientRect();
    G3.audio.play('record');
    G3.juice.burst(left + 22, top + height / 2, RECORD_STARS);
  }
  for (const line of records) reveal(line, quiet);
}

function showBadges(show: Show, quiet: boolean): void {
  show.card.badges.forEach((badge, i) => {
    reveal(badge, quiet, i * 120);
    if (!quiet) later(show, i * 120, () => G3.audio.play('pop', { pitch: 2 * i }));
  });
}

function levelUp({ award, card }: Show, quiet: boolean): void {
  card.level.textContent = String(award.level.level);
  card.shield.classList.add('is-up');
  fill(card.expBar, award.level.frac);
  reveal(card.unlock, quiet);
  if (quiet) return;
  bump(card.shield, 700);
  G3.audio.play('levelup');
}

function showExp(show: Show, quiet: boolean): void {
  const { award, card } = show;
  reveal(card.exp, quiet);
  fill(card.expBar, award.levelUp ? 1 : award.level.frac, quiet ? 0 : LEVEL_UP_MS, award.levelBefore.frac);
  if (!award.levelUp) return;
  if (quiet) levelUp(show, true);
  else later(show, LEVEL_UP_MS, () => levelUp(show, false));
}

function showEarned(show: Show, quiet: boolean): void {
  const { earned, goals, lines } = show.card;
  reveal(earned, quiet);
  goals.forEach((goal, i) => {
    reveal(goal, quiet, 250 + 180 * i);
  });
  if (quiet) return;
  if (earned) G3.audio.play('coin', { vol: 0.7 });
  if (goals.length) later(show, 250, () => G3.audio.play('star', { vol: 0.7 }));
  // On a short screen these lines lie below the edge.
  lines.scrollTo({ top: lines.scrollHeight, behavior: 'smooth' });
}

const STEPS: [ms: number, play: (show: Show, quiet: boolean) => void][] = [
  [250, drop],
  [820, land],
  [1000, countUp],
  [2150, showRecords],
  [2550, showBadges],
  [2850, showExp],
  [3500, showEarned],
];

export function begin(show: Show): void {
  G3.audio.play('transition', { vol: 0.6 });
  later(show, VOICE_MS, () => G3.voice.poster(show.award, show.run));
  STEPS.forEach(([ms, play], i) => {
    later(show, ms, () => {
      if (show.done > i) return;
      show.done++;
      play(show, false);
    });
  });
}

/** Runs the steps that have not run yet, in order and in their final form. */
export function complete(show: Show): void {
  for (const [, play] of STEPS.slice(show.done)) play(show, true);
  show.done = STEPS.length;
}
