// The last note of a take: the aim, the strike, and the goal that always comes of it.

import { assign, clamp } from '../../../shared/values';
import type { Pointer } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { later } from '../../kit/timers';
import { GOLD, WHITE } from './colors';
import { goalFx } from './effects';
import { add, type Filming, slips } from './filming';
import { COMBO_PTS, mp, OK_PTS, TOP_PTS } from './takes';

export function startShot(f: Filming, tu: number, tv: number, good: boolean): void {
  if (f.st.shotK >= 0) return;
  const { audio, juice, seq } = f.ctx;
  const dur = f.finBack ? 0.42 : (f.attack.goal.fl?.[1] ?? 0.4);
  const top = good && Math.abs(tu) >= 0.7 && tv >= 0.68;
  assign(f.st, { mode: f.finBack ? 1 : 0, shotK: 0, tu, tv, good, dur, top, kick: 1 });
  audio.play('kickHeavy');
  audio.play('whoosh', { vol: 0.8 });
  juice.hitstop(5);
  juice.slowmo(0.32, 520, 260);
  juice.shake(0.3);
  juice.buzz(25);
  seq.setLayer(0);
  audio.duck(0.5, 900);
}

/** The shot of a missed note; and that of a note which was hit or forgiven, when no finger tells where to aim. */
export const weakShot = (f: Filming): void => startShot(f, 0.18, 0.12, false);
export const centredShot = (f: Filming): void => startShot(f, 0, 0.6, true);

/** Ends the wait and shoots: the flick's slant is the side, its length the height. */
export function aimFrom(f: Filming, finger: Pointer | undefined): void {
  f.flick = null;
  if (!finger) {
    centredShot(f);
    return;
  }
  const { dir, len } = f.ctx.input.analyzeSwipe(finger);
  startShot(f, clamp(1.9 * dir.x, -1, 1), dir.y > -0.2 ? 0.15 : clamp((len - 40) / 190, 0.08, 1), true);
}

export function goal(f: Filming): void {
  const { hud, juice, banner, replay, seq } = f.ctx;
  const { st, ts, T, GK, L } = f;
  const full = !slips(ts);
  const award = mp(st.top ? TOP_PTS : st.good ? OK_PTS : 0, T, GK);
  assign(st, { shotK: 1, goalT: 0, scoreB: 2 });
  f.phase = 'goal';
  f.possible += mp(TOP_PTS, T, GK) + mp(COMBO_PTS, T, GK);
  ts.top = st.top;
  add(f, award);
  if (full) add(f, mp(COMBO_PTS, T, GK));

  goalFx(f);
  // It rises only a little: just above it stands the banner.
  if (award) juice.popup(L.W / 2, 0.36 * L.H, `+${award}`, { color: GOLD, size: 30, life: 0.9, rise: 16 });
  if (full) later(f, 0.45, () => banner('Полная серия', { tone: 'good', ms: 900, y: 0.42, size: 32 }));
  replay.mark(1 + f.ti + (st.top ? 0.5 : 0) + (full ? 0.3 : 0));
  seq.setLayer(3);
  f.crowdV = 1.8;
  const share = Math.round((ts.pts / ts.max) * 100);
  hud.dot(f.ti, share >= 60 ? DOT.good : DOT.almost);
  later(f, 0.7, () =>
    juice.popup(L.W / 2, 0.33 * L.H, `${T.word} · ${share}%`, { color: WHITE, size: 30, life: 1.4, rise: 20 }),
  );
}
