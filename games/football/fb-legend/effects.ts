// What the child sees and hears of a hit, of the ball on the move, of a goal and of the clapperboard.
import type { GameLine } from '../../../shared/lines';
import { clamp } from '../../../shared/values';
import type { BurstOptions, Grade } from '../../kit/contract';
import { saySpaced } from '../../kit/say';
import { later } from '../../kit/timers';
import { ballScr } from './camera';
import { CORAL, CYAN, GOLD, PINK, WHITE } from './colors';
import type { Filming } from './filming';
import type { Action } from './goal';
import { shotTarget } from './mouth';
import { cheers } from './settings';
import { FIRE_COMBO, snap } from './snapshot';
import { SCALE } from './song';
import type { Cue } from './takes';

export const say = (f: Filming, id: GameLine): boolean => saySpaced(f, id, f.Tm, 2.5);

const WORD: Record<Grade, string> = { perfect: 'Идеально', great: 'Отлично', good: 'Есть' };
const ACT_WORD: Partial<Record<Action, string>> = {
  turn: 'Разворот!',
  nutmeg: 'Между ног!',
  feint: 'Финт!',
  keeper: 'Обвёл!',
  lob: 'Через защитника!',
  chest: 'Грудью!',
  tackle: 'Отбор!',
};
const GRADE: Record<Grade, { color: string; sparks: number }> = {
  perfect: { color: GOLD, sparks: 12 },
  great: { color: WHITE, sparks: 8 },
  good: { color: '#9ad7ff', sparks: 4 },
};
const SPARK: BurstOptions = { shape: 'spark', gravity: 0, add: true };

function hitSound(f: Filming, cue: Cue, grade: Grade): void {
  const { audio, seq } = f.ctx;
  if (grade === 'good') audio.play('good', { vol: 0.35 });
  else seq.note('bell', SCALE[(f.combo - 1) % SCALE.length]!, 0.35, grade === 'perfect' ? 0.7 : 0.45);
  if (cue.type !== 'swipe') audio.play('kick', { vol: cue.act === 'pass' ? 0.4 : 0.3, pitch: 5 });
  else if (!cue.flick) audio.play('swish', { vol: 0.55 });
}

export function hitFx(f: Filming, cue: Cue, grade: Grade): void {
  const { juice, banner } = f.ctx;
  const { ringX, laneY } = f.L;
  const { color, sparks } = GRADE[grade];
  const perfect = grade === 'perfect';
  const colors = [color, WHITE];
  f.ringFlash = 1;
  f.ringCol = color;
  juice.burst(ringX, laneY, { ...SPARK, n: sparks, colors, speed: [140, 360], life: [0.2, 0.45] });
  juice.burst(ringX, laneY, { shape: 'ring', n: 1, color, speed: 0, gravity: 0, size: 24, life: 0.3 });
  juice.popup(ringX + 6, laneY - 62, WORD[grade], { color, size: perfect ? 25 : 21, life: 0.6, rise: 34, alone: true });
  if (f.st.mode === 0) {
    const { x, y } = ballScr(f, snap(f));
    const word = perfect && ACT_WORD[cue.act];
    juice.burst(x, y, { ...SPARK, n: perfect ? 10 : 5, colors, speed: [90, 260], life: [0.18, 0.4] });
    if (word) {
      // A long word over a ball near the edge must still be read whole.
      const half = 7 * word.length;
      // Under the ball, where there is room: above it are the scorer's face and his number.
      const under = y + 100 < f.L.stripTop ? y + 50 : y - 70;
      juice.popup(clamp(x, half, f.L.W - half), under, word, { color: WHITE, size: 22, life: 0.75, rise: 14 });
    }
  }
  if (perfect) f.punch = Math.min(0.06, f.punch + 0.035);
  if (perfect && cue.type === 'swipe' && !cue.flick) juice.hitstop(2);
  hitSound(f, cue, grade);
  if (f.combo % 10) return;
  banner(`Серия ×${f.combo}`, { tone: 'good', ms: 800, y: 0.22, size: 36 });
  juice.flash(GOLD, 70, 0.12);
  say(f, '043');
}

/** What the ball leaves behind, and every how many seconds: a long combo's fire, else a worn trail, else stars. */
function trailOf({ combo, beat, T, set }: Filming): [every: number, BurstOptions] | null {
  const dots: BurstOptions = { shape: 'dot', n: 2, add: true, life: [0.25, 0.45] };
  if (combo >= FIRE_COMBO) {
    const colors = T.turbo ? [PINK, CYAN] : [GOLD, CORAL];
    return [0.07, { ...dots, colors, size: [2, 4], gravity: -60 }];
  }
  if (set.TRAIL_C && beat > 2) {
    return [0.05, { ...dots, add: false, colors: [set.TRAIL_C, set.TRAIL_C, WHITE], size: [2.5, 4.5], gravity: 0 }];
  }
  if (!set.look.fx2 || beat <= 4) return null;
  const colors = ['#fff6c8', GOLD];
  return [0.06, { shape: 'star', n: 1, colors, life: [0.3, 0.5], size: [2.5, 4], gravity: -30 }];
}

export function trailFx(f: Filming, dt: number): void {
  // The camera flies with a shot, so its sparks would stay on the ball and hide it.
  const trail = f.st.mode === 0 && f.st.shotK < 0 && trailOf(f);
  if (!trail || (f.fireT += dt) < trail[0]) return;
  f.fireT = 0;
  const { x, y } = ballScr(f, snap(f));
  // The camera keeps the ball in one place, so the trail must drift back by itself, or it would heap up on the ball.
  const back = f.T.mirror ? 1 : -1;
  f.ctx.juice.burst(x + 12 * back, y, { ...trail[1], angle: back > 0 ? 0 : Math.PI, spread: 0.4, speed: [90, 160] });
}

function fireworks(f: Filming): void {
  const { juice, audio } = f.ctx;
  const colors = f.set.gold ? [GOLD, WHITE] : [GOLD, WHITE, CYAN, PINK];
  const stars: BurstOptions = { shape: 'star', n: 26, colors, add: true, gravity: 120 };
  for (const [i, across] of [0.2, 0.5, 0.8].entries()) {
    later(f, 0.35 + 0.22 * i, () => {
      juice.burst(across * f.L.W, 0.16 * f.L.H, { ...stars, speed: [120, 300], life: [0.6, 1.1], size: [3, 6] });
      audio.play('pop', { vol: 0.5, pitch: 3 * i });
    });
  }
}

function confetti(f: Filming): void {
  const { juice } = f.ctx;
  const { W, H } = f.L;
  const { tc, side } = f.attack.goal;
  const { x, y } = shotTarget(f, snap(f));
  const paper: BurstOptions = { shape: 'confetti', size: [5, 9] };
  const colors = f.set.gold ? [GOLD, WHITE, '#ffb000'] : [GOLD, WHITE, CYAN, CORAL];
  juice.burst(x, y, { ...paper, n: 36, colors, speed: [180, 520], life: [0.8, 1.5], gravity: 380 });
  const [back, stripe, text] = tc[side];
  const cannon: BurstOptions = { ...paper, n: 22, spread: 1.2, speed: [300, 620], life: [1, 1.7], gravity: 300 };
  cannon.colors = [GOLD, WHITE, back, stripe ?? text];
  juice.burst(0.1 * W, 0.2 * H, { ...cannon, angle: -0.6 });
  juice.burst(0.9 * W, 0.2 * H, { ...cannon, angle: -2.5 });
}

export function goalFx(f: Filming): void {
  const { juice, audio, voice, banner } = f.ctx;
  const { top } = f.st;
  const own = f.attack.goal.voice;
  banner(top ? 'Девятка!' : 'Гол!', { tone: 'gold', ms: 1300, y: 0.24 });
  audio.play('net');
  audio.play('roar', { dur: 3.2 });
  audio.play('applause', { dur: 3.6, vol: 0.8 });
  if (top) audio.play('perfect');
  say(f, f.ti === 0 && voice.has(own) ? own : f.T.turbo ? '074' : top ? '048' : '047');
  if (cheers(f.set)) fireworks(f);
  juice.flash(WHITE, 110, 0.55);
  juice.shake(top ? 0.7 : 0.55);
  juice.hitstop(8);
  juice.buzz(45);
  confetti(f);
}

export function clackFx({ ctx: { juice, audio }, L, TK, ti }: Filming): void {
  audio.play('lgClack');
  audio.play('kick', { vol: 0.45, pitch: 12 });
  juice.shake(0.25);
  juice.hitstop(3);
  if (!TK[ti + 1]?.turbo) return;
  juice.flash(PINK, 140, 0.35);
  const colors = [PINK, CYAN, WHITE];
  juice.burst(L.W / 2, 0.55 * L.stripTop, { ...SPARK, n: 30, colors, speed: [250, 650], life: [0.3, 0.7] });
}
