// Keeps weak phones smooth: three profiles of drawing cost, stepped down when a round stutters.
// All times are the loop's running time without pauses: a paused round says nothing about the phone.
import { loop } from './loop';
import type { Quality, QualityProfile, Tier } from './types';

const ORDER: Tier[] = ['high', 'mid', 'low'];
const profiles: Record<Tier, QualityProfile> = {
  high: { name: 'high', dpr: 3, particles: 300, fx: true },
  mid: { name: 'mid', dpr: 2, particles: 150, fx: true },
  low: { name: 'low', dpr: 1.5, particles: 60, fx: false },
};

const CHECK_EVERY = 0.5;
/** For so many seconds after a start, a pause or a change of profile, frames aren't judged: a few are always long. */
const SETTLE_START = 1.5;
const SETTLE_CHANGE = 3;
const MAX_DOWN = 3;
const MAX_UP = 1;

let checked = 0;
let settled = 0;
let changed = Number.NEGATIVE_INFINITY;
/** The last step down answered single long frames, not a slow phone: it may be taken back. */
let stallsOnly = false;
let ups = 0;

/** The loop's time spent in pauses; and its time when `watch` last saw the present pause, null when there is none. */
let pausedTime = 0;
let pauseSeen: number | null = null;

const now = () => loop.realTime - pausedTime;

function step(by: 1 | -1): void {
  quality.set(ORDER[ORDER.indexOf(quality.level) + by]!);
  changed = now();
  settled = changed + SETTLE_CHANGE;
}

function isSlow(): boolean {
  const w = loop.window(1500);
  return !!w && w.ms >= 1400 && (w.fps < 48 || w.p5 < 24);
}

function isStalling(): boolean {
  const span = Math.min(3000, (now() - changed - 0.5) * 1000);
  return span >= 1000 && (loop.window(span)?.long100 ?? 0) >= 2;
}

function isClean(): boolean {
  const w = loop.window(5000);
  return !!w && w.ms >= 4900 && w.fps >= 57 && w.maxMs <= 50;
}

/** True while the round is paused; the first look after a pause starts a new settling time. */
function seesPause(): boolean {
  if (pauseSeen !== null) pausedTime += loop.realTime - pauseSeen;
  if (loop.paused) {
    pauseSeen = loop.realTime;
    return true;
  }
  if (pauseSeen !== null) {
    pauseSeen = null;
    changed = now();
    settled = changed + SETTLE_START;
  }
  return false;
}

export const quality: Quality = {
  profiles,
  auto: true,
  level: 'high',
  p: profiles.high,
  drops: 0,
  onChange: null,

  init(param) {
    const fixed = ORDER.find((tier) => tier === param);
    quality.auto = !fixed;
    quality.set(fixed ?? ((navigator.hardwareConcurrency || 4) <= 2 ? 'mid' : 'high'), true);
  },

  set(level, silent) {
    const tier = ORDER.find((name) => name === level);
    if (!tier) return;
    quality.level = tier;
    quality.p = profiles[tier];
    if (!silent) quality.onChange?.(quality.p);
  },

  dpr: () => Math.min(globalThis.devicePixelRatio || 1, quality.p.dpr),

  watch() {
    if (seesPause() || !quality.auto || now() - checked < CHECK_EVERY) return;
    checked = now();
    if (checked < settled) return;
    const slow = isSlow();
    if ((slow || isStalling()) && quality.drops < MAX_DOWN && quality.level !== 'low') {
      quality.drops++;
      stallsOnly = !slow;
      step(1);
    } else if (stallsOnly && ups < MAX_UP && quality.level !== 'high' && checked - changed >= 5 && isClean()) {
      ups++;
      stallsOnly = false;
      step(-1);
    }
  },

  resetWatch() {
    pauseSeen = null;
    checked = 0;
    changed = now();
    settled = changed + SETTLE_START;
    quality.drops = 0;
    ups = 0;
    stallsOnly = false;
  },
};
