// A goal: its points, its word, the joy after it, and the next kick-off.
import { assign } from '../../../shared/values';
import { later } from '../../kit/timers';
import { AW, FINAL_T, GH, GW, PH, PTS } from './constants';
import { note } from './debug';
import { addScore, burstAt, WHITE } from './effects';
import { sy } from './layout';
import { AT_REST, type Match, type Side, type Touch } from './match';
import { cancelKick, PLANE } from './players';
import { popup, shout, wordAt } from './words';

/** Where the hero, the rival and the ball stand when each side kicks off, and how long the rival waits to shoot. */
const KICKOFF = {
  hero: { hero: 96, foe: 275, ball: 128, shotCd: 1.2 },
  foe: { hero: 100, foe: 279, ball: 247, shotCd: 0.6 },
};

export function kickoff(m: Match, who: Side): void {
  const at = KICKOFF[who];
  m.st = 'kick';
  assign(m.hero, { ...AT_REST, x: at.hero });
  assign(m.foe, { ...AT_REST, x: at.foe });
  assign(m.ball, { x: at.ball, y: 70, vx: 0, vy: 0, live: false, fire: 0, trail: [] });
  assign(m.ai, { dT: 0.3, shotCd: at.shotCd, tx: at.foe });
  m.kickBuf = null;
  later(m, 0.6, () => {
    m.ball.live = true;
    m.st = 'play';
    m.ctx.audio.play('whistle', { vol: 0.6 });
  });
}

/** The hero's celebration; those that move go towards the middle of the pitch. */
export function startCel(m: Match): void {
  const { hero } = m;
  assign(hero, { celT: 0, celG: 0, cel: m.set.CEL, celDir: hero.x < AW / 2 ? 1 : -1 });
  if (hero.cel === 'plane') hero.vx = PLANE * hero.celDir;
  if (hero.cel !== 'knees') return;
  hero.vx = 230 * hero.celDir;
  burstAt(m, hero.x, 0, {
    n: 12,
    colors: ['#bff0b0', WHITE],
    spread: 1.4,
    speed: [40, 120],
    life: [0.3, 0.6],
    size: [2, 4],
  });
}

/** He jumps under confetti, and cameras flash in the stands. */
function jumpForJoy(m: Match): void {
  const { hero, ctx, set, lay } = m;
  if (m.st !== 'goal') return;
  assign(hero, { vy: 520, air: true });
  ctx.audio.play('whoosh', { vol: 0.4 });
  burstAt(m, hero.x, hero.y + PH, { n: 30, colors: [set.HERO_KIT, WHITE, set.GOLDC], shape: 'confetti', spread: 1.6 });
  for (let i = 0; i < 6; i++) {
    const x = lay.X0 + ctx.rng() * lay.W;
    const y = ctx.rng.range(lay.ATOP, lay.FAR - 30);
    ctx.juice.burst(x, y, {
      n: 3,
      color: WHITE,
      shape: 'spark',
      speed: [20, 70],
      life: [0.2, 0.45],
      gravity: 0,
      add: true,
    });
  }
}

interface Finish {
  bonus: number;
  word: string;
  stat: 'bikeGoals' | 'scissorGoals' | 'headGoals' | 'cannonGoals';
}

/** The goals that have a name. */
const FINISHES: Partial<Record<Touch['kind'], Finish>> = {
  bicycle: { bonus: 200, word: 'Через себя!', stat: 'bikeGoals' },
  scissors: { bonus: 100, word: 'Ножницы!', stat: 'scissorGoals' },
  head: { bonus: 100, word: 'Головой!', stat: 'headGoals' },
  cannon: { bonus: 0, word: 'Пушка!', stat: 'cannonGoals' },
};

/** Counts the hero's goal and tells its bonus and its word. */
function judge(m: Match, touch: Touch | null): { bonus: number; word: string } {
  const { stats } = m;
  const named = touch && FINISHES[touch.kind];
  let bonus = named?.bonus || (touch?.air ? PTS.volley : 0);
  let word = named?.word ?? (touch?.air ? 'С лёта!' : null);
  stats.goals++;
  if (named) stats[named.stat]++;
  if (m.tG - m.stealT < 3.5) {
    bonus += PTS.counter;
    stats.counters++;
    stats.actPts += PTS.counter;
    word ??= 'Контратака!';
  }
  if (m.tG >= FINAL_T) bonus += PTS.final;
  return { bonus, word: word ?? m.ctx.world.words.goal ?? 'Гол!' };
}

function heroGoal(m: Match): void {
  const { ctx, set, lay } = m;
  const { juice, audio } = ctx;
  // If the rival touched the ball last (an own goal or a deflection), the goal brings no bonus for the hero's kick.
  const touch = m.lastTouch?.who === 'hero' ? m.lastTouch : null;
  const { bonus, word } = judge(m, touch);
  const bicycle = touch?.kind === 'bicycle';
  const points = PTS.goal + bonus;
  addScore(m, points);

  juice.hitstop(8);
  juice.shake(0.55);
  juice.flash(set.GOLD ? set.GOLDC : WHITE, 90, 0.4);
  juice.buzz(40);
  if (bicycle || m.tG >= FINAL_T) juice.slowmo(0.35, 400);
  if (bicycle) void ctx.voice('068');
  const colors = set.GOLD ? [set.GOLDC, WHITE, '#ff9f2e'] : [set.GOLDC, WHITE, set.HERO_KIT, '#3ddc84'];
  const towardsPitch = { angle: -0.75 * Math.PI, spread: 1.6, speed: [220, 560] as [number, number] };
  burstAt(m, AW - GW / 2, GH / 2, { n: 46, colors, shape: 'confetti', life: [0.7, 1.3], ...towardsPitch });
  shout(m, word, 'gold', 1000);
  popup(m, 0.62 * lay.W, sy(lay, GH / 2) - 40, `+${points}`, { color: set.GOLDC, size: 40, life: 1.1 });
  audio.play('net');
  audio.play('roar', { dur: 1.8 });
  audio.play('great', { vol: 0.6 });
  ctx.replay.mark(1 + bonus / 100);

  startCel(m);
  if (!set.CEL && set.CELEB) later(m, 0.25, () => jumpForJoy(m));
  if (m.stats.goals !== 3) return;
  later(m, 0.95, () => {
    shout(m, 'Хет-трик!', 'gold', 900);
    audio.play('levelup', { vol: 0.6 });
    void ctx.voice('069');
  });
}

function foeGoal(m: Match): void {
  const { ctx, stats } = m;
  stats.conceded++;
  if (stats.conceded > stats.goals) m.trailed = true;
  ctx.juice.shake(0.2);
  ctx.audio.play('net', { vol: 0.5 });
  burstAt(m, GW / 2, GH / 2, { n: 14, colors: [WHITE, m.set.FOE_KIT] });
  ctx.almost({ y: wordAt(m, 850) });
  assign(m.foe, { celT: 0, celG: 0, tv: 0 });
}

export function goal(m: Match, side: Side): void {
  const { ball, lastTouch: last } = m;
  const ours = side === 'hero';
  m.st = 'goal';
  m.goalFx = { side, t: 0 };
  assign(ball, { vx: 0.3 * ball.vx, vy: 0.3 * ball.vy, fire: 0 });
  cancelKick(m.foe);
  cancelKick(m.hero);
  m.log.push(`${ours ? 'Я:' : 'Б:'}${last ? `${last.who[0]}-${last.kind}` : '?'}@${Math.round(m.tG)}`);
  note(m, `goal-${side}`);
  if (ours) heroGoal(m);
  else foeGoal(m);
  later(m, ours ? 1.45 : 1, () => {
    m.goalFx = null;
    kickoff(m, ours ? 'foe' : 'hero');
  });
}
