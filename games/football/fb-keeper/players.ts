// The strikers and the defender: who is on the pitch, how they walk, and how their poses die away.

import { assign, clamp } from '../../../shared/values';
import { BR } from '../common/ground';
import type { Aim, LiveShot, Match, Player, Spot } from './match';

/** The depth at which the defender meets the ball. */
export const DEFENDER_Z = 6.6;
/** A header's progress just after the hit. */
export const HEADED = 0.67;

export const mkPlayer = (m: Match, x: number, z: number, role: 0 | 1 = 0): Player => ({
  x,
  z,
  hx: x,
  hz: z,
  tx: x,
  tz: z,
  rx: x,
  rz: z,
  role,
  boss: false,
  slot: -1,
  ch: -1,
  alpha: 0,
  out: false,
  ctl: false,
  fast: false,
  run: -1,
  bob: m.ctx.rng.range(0, 6),
  lean: 0,
  back: 0,
  tell: 0,
  tk: 0,
  kick: 0,
  fol: 0,
  kickT: null,
  jmp: 0,
  hk: 0,
  blk: 0,
  hl: 0,
  bd: 0,
});

export const team = (m: Match): Player[] =>
  m.players.filter((p) => !p.out && p.slot >= 0).sort((a, b) => a.slot - b.slot);

/** The player of the team for whom the measure is least; the first by slot on a tie. */
export const nearest = (m: Match, measure: (p: Player) => number): Player =>
  team(m).reduce((best, p) => (measure(p) < measure(best) ? p : best));

/** Where the ball lies for his shot. */
export const spotOf = (p: Player): Spot => ({ x: p.hx - 0.28, y: BR, z: p.hz - 0.32 });

/** Where the shooter stops: far behind the ball for a high shot, over it for a low one. */
export const plantSpot = ({ x0, z0, hi }: LiveShot) => ({ tx: x0 + 0.28, tz: z0 + (hi ? 0.62 : 0.24) });

export const takePose = (p: Player, { lat, hi }: Aim): Player =>
  assign(p, { lean: lat, back: hi ? 1 : -1, tk: 0, run: -1 });

export const goHome = (p: Player): Player => assign(p, { tx: p.hx, tz: p.hz, ctl: false, fast: false });

const outward = (x: number): number => (x < 0 ? -1 : 1);

export const sendOff = (p: Player): Player =>
  assign(p, { out: true, ctl: false, tx: p.x + 9 * outward(p.x), tz: p.z + 2 });

export function setTeam(m: Match, wi: number, instant = false): void {
  const wave = m.rules.CFG.waves[wi]!;
  // When the boss comes, all the others leave. He himself stays if the intro has already shown him.
  const staying = team(m).filter((p, i) => i < wave.team.length && p.boss === wave.boss);
  for (const p of team(m)) if (!staying.includes(p)) sendOff(p);

  wave.team.forEach(([hx, hz], slot) => {
    let p = staying[slot];
    if (!p) m.players.push((p = wave.boss ? mkPlayer(m, hx + 6, 15) : mkPlayer(m, hx + 8 * outward(hx), hz + 3)));
    goHome(assign(p, { hx, hz, slot, boss: wave.boss, ch: m.cast[wi]![slot] ?? -1, bd: 0 }));
    if (instant) assign(p, { x: hx, z: hz, alpha: 1 });
  });

  if (wave.def) m.defender ??= assign(mkPlayer(m, 0, 9, 1), { tz: DEFENDER_Z });
  else if (m.defender) assign(m.defender, { out: true, tx: m.defender.x + 8 });
}

/** A step towards his target; tells whether he stood there already. */
export function moveP(p: Player, dtA: number, spd = 5.5): boolean {
  const d = Math.hypot(p.tx - p.x, p.tz - p.z);
  if (d <= 0.02) {
    p.run = -1;
    return true;
  }
  const share = Math.min(1, (spd * dtA) / d);
  p.x += (p.tx - p.x) * share;
  p.z += (p.tz - p.z) * share;
  stride(p, (spd > 7 ? 16 : 12) * dtA);
  return false;
}

export const stride = (p: Player, phase: number): void => void (p.run = Math.max(0, p.run) + phase);

/** Puts him at the share k of the way from his run-up start to his target. */
export function runUp(p: Player, k: number): void {
  p.x = p.rx + (p.tx - p.rx) * k;
  p.z = p.rz + (p.tz - p.rz) * k;
}

/** A share from 0 to 1 after a change. */
export const fade = (share: number, by: number): number => clamp(share + by, 0, 1);

function animateKick(p: Player, t: number): void {
  p.kickT = t;
  p.kick = clamp(t < 0.08 ? t / 0.08 : 1 - (t - 0.08) / 0.15, 0, 1);
  p.fol = clamp(Math.min((t - 0.08) / 0.15, (0.8 - t) / 0.45), 0, 1);
  // The kick is over. Its wind-up goes too, or it would show again while a slow ball still flies.
  if (t >= 0.8) assign(p, { kickT: null, tell: 0 });
}

function updatePlayer(m: Match, p: Player, dtA: number): void {
  p.bob += 3 * dtA;
  p.alpha = fade(p.alpha, (p.out ? -1.2 : 3) * dtA);
  const shoots = p === m.cur?.p;
  const introduced = m.st === 'wave' || (shoots && (m.st === 'setup' || m.st === 'pass' || m.st === 'runup'));
  // Not below the return: the badge must fade also while the attack moves him, or it would cover his raised arms.
  p.bd = fade(p.bd, (p.ch >= 0 && introduced && !p.out ? 4 : -5) * dtA);
  if (p.ctl) return;
  moveP(p, dtA, p.out ? 7 : p.fast ? 9 : 6);
  if (p.kickT !== null) animateKick(p, p.kickT + dtA);
  else if (!shoots) p.tell = fade(p.tell, -4 * dtA);
  p.blk = fade(p.blk, -1.6 * dtA);
  if (p.hk > 0.665) p.hk += 1.6 * dtA;
  if (p.hk >= 1) assign(p, { hk: 0, jmp: 0 });
}

const gone = (p: Player): boolean => p.out && p.alpha <= 0;

export function updatePlayers(m: Match, dtA: number): void {
  for (const p of m.players) updatePlayer(m, p, dtA);
  if (m.players.some(gone)) m.players = m.players.filter((p) => !gone(p));
  if (!m.defender) return;
  updatePlayer(m, m.defender, dtA);
  if (gone(m.defender)) m.defender = null;
}
