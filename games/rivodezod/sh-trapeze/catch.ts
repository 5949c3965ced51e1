// What a catch and a fall are worth, and how the round ends.

import type { GameLine } from '../../../shared/lines';
import { assign, clamp } from '../../../shared/values';
import type { BurstOptions, Point } from '../../kit/contract';
import { later } from '../../kit/timers';
import { type Act, playing, type Rig, type Stats, sound } from './act';
import { toScreen } from './camera';
import { celebrate, finale } from './celebrate';
import { K } from './constants';
import { catchPt, TURN, wrap } from './geometry';
import { updateZone } from './predict';
import { nextRig } from './rigs';
import { CYAN, GOLD, PINK, WHITE } from './tables';
import { featsOf } from './trials';

/** What a catch was like. */
export interface Caught {
  /** Somersaults. */
  fl: number;
  clean: boolean;
  catcher: boolean;
  final: boolean;
  /** Worth a celebration. */
  big: boolean;
}

/** The chain already counts this catch. */
export function pointsOf({ fl, clean, catcher }: Caught, chain: number): number {
  return 200 + fl * 100 * Math.min(chain, K.CHAIN_CAP) + (clean ? 100 : 0) + (catcher ? 300 : 0);
}

// ── Voice and music ─────────────────────────────────────────────────────────

function say(a: Act, id: GameLine): void {
  a.voiceT = a.ctx.time();
  a.ctx.voice?.(id).catch(() => {});
}

/** The narrator praises somersaults and clean hands, not too often. */
function praise(a: Act, { fl, clean }: Caught): void {
  const silence = () => a.ctx.time() - a.voiceT;
  if (silence() > 9 && (fl >= 1 || clean)) say(a, fl >= 1 ? '095' : '088');
  if (a.saidNoNet || a.falls || a.chain < 6 || silence() <= 3) return;
  a.saidNoNet = true;
  say(a, '096');
}

/** The song grows with the chain; a drum roll waits with the last catcher. */
export function musicLayer(a: Act): void {
  if (!playing(a)) return;
  const roll = a.tgt?.final && !a.finalDone;
  a.ctx.seq.setLayer(roll ? 9 : a.chain >= 6 ? 3 : a.chain >= 3 ? 2 : a.chain >= 1 ? 1 : 0);
}

export function finalIntro(a: Act): void {
  if (a.finalShown) return;
  a.finalShown = true;
  a.ctx.banner('Финал', { tone: 'gold', ms: 1000, y: 0.6 });
  sound(a, 'goldRound', 0.6);
  musicLayer(a);
}

// ── A catch ─────────────────────────────────────────────────────────────────

/** The flight's speed becomes the new swing's: always onwards, and never much slower. */
function swingOn(a: Act, r: Rig): void {
  const { hero, cur } = a;
  const vy = hero.vy + K.GF * hero.tf;
  const along = (hero.vx * Math.cos(r.th) - vy * Math.sin(r.th)) / K.RC;
  const whole = Math.hypot(hero.vx, vy) / K.RC;
  const om = clamp(Math.max(along, 0.8 * whole) * K.CATCH_KEEP, -3.2, 3.2);
  cur.mode = 'free';
  a.prev = cur;
  a.cur = r;
  r.mode = 'hero';
  assign(hero, { st: 'swing', th: r.th, om, da: wrap(hero.da), a: 0, rot: 0, rotT: 0, flipsQ: 0 });
  a.session++;
  a.pump = null;
}

function nextTarget(a: Act, t: number): void {
  a.tgt = a.cur.final ? null : nextRig(a, a.cur, t);
  a.rigs = [a.prev!, a.cur, ...(a.tgt ? [a.tgt] : [])];
  updateZone(a, false, true);
}

function count(a: Act, { fl, clean, catcher }: Caught): void {
  a.chain++;
  a.catches++;
  a.missRun = 0;
  a.vain = 0;
  a.maxChain = Math.max(a.maxChain, a.chain);
  a.lastCatchT = a.ctx.time();
  a.cleanRun = clean ? a.cleanRun + 1 : 0;
  a.maxClean = Math.max(a.maxClean, a.cleanRun);
  if (clean) a.cleanN++;
  if (catcher) a.catcherN++;
  if (fl >= 2) a.dblN++;
  if (fl >= 2 && catcher) a.catcherDbl++;
  a.flipsTotal += fl;
  if (fl < 3) return;
  a.tripleN++;
  a.tripleDone = true;
  if (catcher) a.tripleC = true;
}

function bannerOf({ fl, clean, catcher, final }: Caught): string | null {
  if (final) return 'Финал!';
  if (catcher && fl >= 1) return `Ловец! ×${fl}`;
  if (fl >= 4) return `Сальто ×${fl}`;
  if (fl >= 1) return ['Сальто!', 'Двойное!', 'Тройное!'][fl - 1]!;
  if (catcher) return 'Ловец!';
  return clean ? 'Идеально' : null;
}

/** Thrown hard and braked hard: the shower stands around the hero like a wreath, and the face stays free. */
const WREATH: BurstOptions = { speed: [420, 760], drag: 0.006, gravity: 300 };
const RING: BurstOptions = { shape: 'ring', size: 26, speed: 0, life: 0.16, gravity: 0 };

/** The hands close: everything stops for a moment, and the hall answers. */
function impact(a: Act, { fl, clean, catcher, final, big }: Caught, at: Point): void {
  const { ctx, set, hero, cam } = a;
  const { juice } = ctx;
  const some = Math.min(fl, 3);

  juice.hitstop(final ? 10 : big ? 8 : 5);
  juice.shake(final ? 0.75 : big ? 0.45 : 0.25);
  juice.flash(final || fl >= 3 ? GOLD : WHITE, 90, big ? 0.4 : 0.22);
  if (!ctx.botMode) juice.buzz(big ? 35 : 18);
  juice.squash(hero, 0.28, 420);
  a.crowdUp = big || clean ? 1.4 : 0.6;
  if (!set.REDUCED) cam.z *= final ? 1.12 : big ? 1.07 : 1.04;

  // Everywhere but downward, where the hero hangs.
  const shower: BurstOptions = { ...WREATH, angle: -Math.PI / 2, spread: 4.2 };
  const colors = [GOLD, PINK, WHITE, CYAN];
  juice.burst(at.x, at.y, { ...shower, n: 24 + 10 * some, colors, shape: 'confetti', size: [6, 10], life: [0.6, 1] });
  juice.burst(at.x, at.y, { ...RING, n: 1, color: WHITE });
  if (fl) juice.burst(at.x, at.y, { ...shower, n: 10 + 6 * fl, colors: [GOLD, WHITE], shape: 'star', add: true });

  sound(a, 'glove', 0.9);
  sound(a, fl >= 2 || final ? 'perfect' : fl || clean ? 'great' : 'good');
  sound(a, 'applause', 0.55 + 0.1 * some, { dur: 1 + 0.5 * some });
  if (catcher) sound(a, 'roar', 0.45, { dur: 1.2 });
}

/** What the catch was worth, in numbers and in a word. */
function announce({ ctx, chain }: Act, c: Caught, points: number, at: Point): void {
  const { fl, clean, big } = c;
  const text = `+${points}`;
  const size = 34 + 5 * Math.min(fl, 3);
  // Beside the hands, on the side that the camera is about to clear: straight above them is the catcher's face.
  const half = 0.31 * size * text.length;
  const x = Math.min(at.x + half + 24, ctx.W - half - 8);
  ctx.juice.popup(x, at.y - 46, text, { color: big ? GOLD : WHITE, size });
  const mult = Math.min(chain, K.CHAIN_CAP);
  if (fl && mult > 1) ctx.juice.popup(x, at.y - 8, `×${mult}`, { color: CYAN, size: 24, life: 0.8, rise: 40 });
  const word = bannerOf(c);
  if (word) ctx.banner(word, { tone: big || clean ? 'gold' : 'good', ms: 900, y: 0.6 });
}

/** The open hands meet the target's: d is how near they would have come, R how far they reach. */
export function doCatch(a: Act, d: number, R: number): void {
  const r = a.tgt!;
  const { ctx, hero, set } = a;
  const fl = Math.round(hero.rotT / TURN);
  const catcher = r.type === 'catcher';
  const c: Caught = { fl, clean: d < 0.45 * R, catcher, final: r.final, big: fl >= 2 || catcher || r.final };
  swingOn(a, r);
  const hands = catchPt(r, r.th);
  const at = toScreen(a, hands.x, hands.y);

  if (!playing(a)) {
    // After the round's end the hall still cheers; nothing is counted or said any more.
    if (a.live) impact(a, c, at);
    else ctx.juice.burst(at.x, at.y, { n: 14, colors: [GOLD, PINK, WHITE, CYAN], shape: 'confetti' });
    nextTarget(a, a.live ? ctx.time() : 0);
    return;
  }

  count(a, c);
  praise(a, c);
  const points = pointsOf(c, a.chain);
  a.score += points;
  ctx.hud.score(a.score);
  a.badge.k = 1;
  impact(a, c, at);
  announce(a, c, points, at);
  ctx.replay.mark(1 + fl + (catcher ? 1 : 0) + (c.clean ? 0.5 : 0) + (c.final ? 3 : 0));
  if (set.CELEB && c.big) celebrate(a, c.final);

  if (c.final) a.finalDone = true;
  nextTarget(a, ctx.time());
  a.botPlan = null;
  if (c.final) {
    finale(a);
    return;
  }
  if (a.tgt?.type === 'catcher' && !a.tgt.final && !a.saidCatcher) {
    a.saidCatcher = true;
    later(a, 1.2, () => {
      if (!a.ended) say(a, '103');
    });
  }
  musicLayer(a);
  a.botFreeze = performance.now() + 260;
}

// ── A fall ──────────────────────────────────────────────────────────────────

/** The hero falls: past the bar, or off it when he met it still tucked. */
export function miss(a: Act, slip: boolean): void {
  const { hero, tgt, fx, ctx } = a;
  hero.st = 'fall';
  if (!a.live) return;
  if (slip) {
    sound(a, 'post', 0.6);
    if (tgt) tgt.glow = 1;
  }
  if (tgt && fx.dmin < tgt.R + 30) sound(a, 'oh', 0.55);
  if (a.ended) return;
  a.falls++;
  a.missRun++;
  a.chain = 0;
  a.cleanRun = 0;
  musicLayer(a);
  ctx.almost({ y: 0.6 });
  a.botPlan = null;
}

// ── The end ─────────────────────────────────────────────────────────────────

const statsOf = (a: Act): Stats => ({
  catches: a.catches,
  chain: a.maxChain,
  flips: a.flipsTotal,
  catchers: a.catcherN,
  falls: a.falls,
  clean: a.cleanN,
  dbl: a.dblN,
  triple: a.tripleN,
  catcherDbl: a.catcherDbl,
  pump: a.maxPump,
  score: a.score,
  rec2: a.maxChain,
});

export function endRound(a: Act): void {
  if (a.ended) return;
  a.ended = true;
  const { ctx, set } = a;
  const feats = featsOf(a);
  if (feats.includes('no-net')) ctx.banner('Без сетки!', { tone: 'gold', ms: 900, y: 0.6 });
  ctx.seq.stop(600);
  const stats = statsOf(a);
  const conds = set.TR?.conds.map(({ test }) => test(stats));
  ctx.finish({
    score: a.score,
    feats,
    ...(conds && { conds }),
    stats: { ...stats },
    delay: 900,
  });
}
