// The synthetic player: looks ahead with the game's own physics, errs as much as its skill says, and holds and taps
// like a finger.
import { clamp } from '../../../shared/values';
import type { Bot } from '../../kit/contract';
import { type Act, type BotPlan, playing, type Sample } from './act';
import { K } from './constants';
import { ampOf, TURN } from './geometry';
import { type Prediction, predict } from './predict';

/** A normally distributed random number, from the synthetic player's own generator. */
export function gauss({ brng }: Act): number {
  const u = brng() || 1e-6;
  return Math.sqrt(-2 * Math.log(u)) * Math.cos(TURN * brng());
}

/** Fingers move in real time, and the game falls behind it on a slow device: measures by how much. */
function botTempo(a: Act): void {
  const { botClock, hero } = a;
  const r = performance.now();
  const g = a.ctx.time();
  const reads = hero.st === 'stand' || hero.st === 'swing';
  if (botClock.r && reads && r >= a.botFreeze) {
    const real = (r - botClock.r) / 1000;
    if (real < 0.25) return;
    if (real < 1) botClock.k += (clamp((g - botClock.g) / real, 0.3, 1.05) - botClock.k) / 2;
  }
  botClock.r = r;
  botClock.g = g;
}

type Class = 'weak' | 'middle' | 'strong';
const classOf = (skill: number): Class => (skill < 0.5 ? 'weak' : skill >= 0.85 ? 'strong' : 'middle');

function wantedFlips({ set: { SKILL }, brng }: Act): number {
  if (classOf(SKILL) === 'strong') return 3;
  if (SKILL >= 0.6) return brng() < 0.5 ? 2 : 1;
  if (SKILL >= 0.4) return 1;
  return brng() < 0.35 ? 1 : 0;
}

interface Pick {
  at: Sample;
  flips: number;
}

/** The moment to let go, with as many somersaults as fit into the flight. */
function pickRelease(a: Act, p: Prediction, fromStand: boolean): Pick | null {
  const { set, brng, hero } = a;
  const { SKILL } = set;
  const kind = classOf(SKILL);
  const any = (list: readonly Sample[], most = list.length) => list[Math.floor(brng() * Math.min(most, list.length))]!;
  const wanted = wantedFlips(a);
  const hits = p.s.filter(({ hit }) => hit);
  if (!hits.length) {
    const first = p.s.filter(({ seg }) => seg === 0);
    return kind === 'weak' && first.length && brng() < 0.6 ? { at: any(first), flips: 0 } : null;
  }
  let pick: Pick | null = null;
  for (let k = wanted; k >= 0 && !pick; k--) {
    const need = k && k * K.FLIP_T + 0.17 + (1 - SKILL) * 0.05;
    const fit = hits.filter(({ tca }) => tca >= need).sort((one, two) => one.d - two.d);
    if (fit.length) pick = { at: kind === 'strong' ? fit[0]! : any(fit, kind === 'weak' ? fit.length : 4), flips: k };
  }
  const pumpsOn =
    kind === 'strong' &&
    pick &&
    pick.flips < 2 &&
    K.ROUND - a.ctx.time() > 10 &&
    ampOf(hero.th, hero.om) < 1.2 &&
    !fromStand;
  return pumpsOn ? null : pick;
}

const planOf = (a: Act, { at, flips }: Pick): BotPlan => {
  const blur = 1 - a.set.SKILL;
  return { flips, tca: at.tca * (1 + gauss(a) * blur * 0.14), done: 0, over: a.brng() < blur * 0.35 ? 1 : 0 };
};

function botPress(a: Act, bot: Bot, fromStand: boolean): void {
  const { set, wave, brng, ctx } = a;
  const blur = 1 - set.SKILL;
  const kind = classOf(set.SKILL);
  const p = predict(a, true, kind === 'weak' ? 2 : 1, fromStand);
  const spread = (0.02 + blur * 0.16) * (kind === 'strong' ? 1 : 1 + 0.2 * wave);
  const pick = pickRelease(a, p, fromStand);
  const real = (sec: number) => (sec / set.SPEED / a.botClock.k) * 1000;
  let ms: number;
  if (pick) {
    // In a slower game this player's timing errors grow, a child's don't: there it scores less than a child would.
    ms = real(pick.at.t + gauss(a) * spread) - 8;
    a.botPlan = planOf(a, pick);
  } else {
    // One more push: the finger leaves on the way back.
    const peak = p.peaks.find(({ t }) => t > 0.05);
    if (!peak) {
      bot.wait(50);
      return;
    }
    const late = kind === 'weak' ? 0.25 + 0.4 * brng() : 0.07 + blur * 0.12;
    ms = real(peak.t + late + gauss(a) * spread * 0.5);
    a.botPlan = null;
  }
  bot.hold(0.5 * ctx.W, 0.74 * ctx.H, Math.max(40, ms)).wait(40);
}

/** Turns as many somersaults as the flight has time for. */
function botFlips(a: Act, bot: Bot): void {
  const { hero, botPlan: plan, ctx, set } = a;
  if (!plan || plan.done >= plan.flips + plan.over) return;
  const queued = (hero.rotT - hero.rot) / TURN;
  const margin = plan.over ? -0.05 : 0.08 - 0.04 * set.SKILL;
  if (plan.tca - hero.tf <= (queued + 1) * K.FLIP_T + margin) return;
  bot.tap(0.5 * ctx.W, 0.74 * ctx.H, 35).wait(30);
  plan.done++;
}

/** Called every step of play in bot mode. */
export function botStep(a: Act, bot: Bot): void {
  botTempo(a);
  if (!playing(a) || !a.tgt || bot.busy() || performance.now() < a.botFreeze) return;
  const { hero, set } = a;
  if (hero.st === 'stand') {
    if (a.idleT > 0.15 + (1 - set.SKILL) * 0.4) botPress(a, bot, true);
  } else if (hero.st === 'swing') {
    const weak = classOf(set.SKILL) === 'weak';
    const ready = weak ? hero.om > -0.5 && hero.th < 0.25 : hero.om >= -0.08 && hero.th < 0.05;
    if (ready) botPress(a, bot, false);
  } else if (hero.st === 'fly') botFlips(a, bot);
}
