// The jury raises its plates one after another, and the score on the display climbs to the round's result.
import type { GameLine } from '../../../shared/lines';
import { assign, clamp } from '../../../shared/values';
import { later } from '../../kit/timers';
import type { Studio } from './studio';
import { CYAN, FAM, FUCHSIA, GOLD, WHITE } from './tables';

/** A plate's bell, from a mark of 5 or less up to 10. */
const NOTES = ['C5', 'D5', 'E5', 'G5', 'A5', 'C6'];

const presOf = (poses: readonly number[]): number =>
  clamp(1 + Math.round(3 * poses.reduce((sum, q) => sum + q, 0)), 1, 10);

function addScore(s: Studio, points: number): void {
  s.ctx.hud.score((s.live += points));
}

/** `extra`: the points that the display doesn't hold yet. */
function raisePlate(s: Studio, i: number, val: number, extra = 0): void {
  const { juice, audio } = s.ctx;
  const judge = assign(s.judges[i]!, { val, shown: 0 });
  juice.tween(judge, { plate: 1 }, 320, { ease: 'outBack' });
  juice.tween(judge, { shown: val }, 360, { ease: 'outQuad', delay: 120 });
  audio.play('swish', { vol: 0.5 });
  later(s, 0.48, () => {
    const { x, y } = judge;
    audio.play('plate', { vol: 0.9, note: NOTES[Math.max(0, val - 5)] });
    juice.hitstop(val >= 9 ? 4 : 2);
    juice.squash(judge, 0.25, 380);
    if (val >= 9) {
      const sparks = { n: 18, shape: 'spark', colors: [GOLD, WHITE], gravity: 200, add: true };
      juice.burst(x, y, { ...sparks, speed: [120, 320], life: [0.3, 0.6] });
    }
    if (!extra) return;
    addScore(s, extra);
    juice.popup(x, y + (s.JUR ? 30 : 46) * s.at.s, `+${extra}`, { size: Math.round(26 * s.at.s) });
  });
}

const say = (s: Studio, line: GameLine) => void s.ctx.voice(line).catch(() => {});

function revealSecret(s: Studio, val: number): void {
  const { juice, audio } = s.ctx;
  const judge = assign(s.judges[0]!, { val });
  juice.tween(judge, { shown: val }, 300, { ease: 'outBack' });
  say(s, '104');
  s.ctx.banner('Секрет темы!', { tone: 'gold', y: s.JUR ? 0.52 : 0.4, ms: 1100, size: Math.round(40 * s.at.s) });
  audio.play('levelup');
  juice.flash(GOLD, 100, 0.35);
  juice.hitstop(6);
  juice.shake(0.3);
  addScore(s, 100);
  const stars = { n: 30, shape: 'star', colors: [GOLD, WHITE, CYAN], gravity: 120, add: true };
  juice.burst(judge.x, judge.y, { ...stars, speed: [120, 380], life: [0.6, 1.1] });
}

function addBonus(s: Studio, points: number, color: string, pitch: number): void {
  const { W, H, s: unit } = s.at;
  addScore(s, points);
  s.ctx.juice.popup(W / 2, H / 2, `+${points}`, { color, size: Math.round(34 * unit) });
  s.ctx.audio.play('coin', { pitch });
}

function cheerThirty({ ctx, at, JUR }: Studio): void {
  const { juice } = ctx;
  ctx.banner('30 из 30!', { tone: 'gold', y: JUR ? 0.52 : 0.38, ms: 1300 });
  ctx.audio.play('record');
  juice.flash(GOLD, 120, 0.45);
  juice.shake(0.4);
  const confetti = { n: 30, shape: 'confetti', colors: [GOLD, WHITE, FUCHSIA] };
  for (const x of [0.25, 0.5, 0.75]) {
    juice.burst(x * at.W, 0.3 * at.H, { ...confetti, speed: [200, 520], life: [0.9, 1.6], size: [5, 9] });
  }
}

function startCelebration({ ctx: { juice, audio }, shur, at, t, CELID }: Studio): void {
  const height = at.KH * shur.sc;
  shur.cel = t;
  audio.play('applause', { dur: 1.6 });
  audio.play('goldRound', { vol: 0.5 });
  if (CELID === 's-cel-heart') {
    const style = { color: FAM.hot[0], size: Math.round(30 * at.s), life: 1.3, rise: 90 };
    for (let k = 0; k < 5; k++)
      juice.popup(shur.x + (k - 2) * 26 * at.s, shur.y - (k % 2 ? 1.01 : 0.95) * height, '♥', style);
  }
  juice.burst(shur.x, shur.y - 0.9 * height, {
    n: 36,
    shape: 'confetti',
    colors: [GOLD, WHITE, FUCHSIA, CYAN],
    spread: 1.4,
    speed: [260, 620],
    life: [0.9, 1.5],
    size: [5, 9],
    gravity: 520,
  });
}

/** Sets the whole reveal on the game's timers; the last of them makes the phase "done". */
export function startReveal(s: Studio): void {
  const { ev, podPts, speedPts } = s;
  const { th0, th, det } = ev;
  const pres = presOf(s.poses);
  const plates = th + det + pres;
  assign(s, { phase: 'reveal', fin: { ev, pres, score: 100 * plates + podPts + speedPts } });

  let clock = 0;
  /** Runs `act` at the timeline's present end plus `after` seconds, and lengthens the timeline by `takes`. */
  const step = (after: number, takes: number, act: () => void) => {
    later(s, clock + after, act);
    clock += takes;
  };
  step(0, 0.85, () => raisePlate(s, 0, th0));
  if (ev.secret) step(0.1, 1.1, () => revealSecret(s, th));
  else if (th0 >= 9) step(-0.3, 0, () => say(s, '083'));
  step(0, 0.85, () => raisePlate(s, 1, det));
  if (det >= 9) step(-0.3, 0, () => say(s, '084'));
  step(0, 0.85, () => raisePlate(s, 2, pres, 100 * pres));
  if ([th, det, pres].filter((mark) => mark === 10).length >= 2) step(-0.2, 0, () => say(s, '085'));
  step(0.1, 0.6, () => addBonus(s, podPts, CYAN, 0));
  if (speedPts) step(0.1, 0.6, () => addBonus(s, speedPts, GOLD, 4));
  if (plates === 30) step(0.2, 1, () => cheerThirty(s));
  if (s.CEL || s.CELID) step(0.3, 1.2, () => startCelebration(s));
  step(0.5, 0, () => assign(s, { phase: 'done' }));
}
