// Everything that changes from one frame to the next, taken from the live round or from a replay's snapshot.
import { clamp } from '../../../../shared/values';
import { frac } from '../../common/dance';
import { barAt, calm, comboOf, type Pose, type Show, songTime } from '../show';
import type { Snap } from '../snapshot';
import type { Section } from '../track';

interface Moment {
  /** Song time. */
  st: number;
  /** False in a replay. */
  live: boolean;
  /** The music's layer; the hall sings. */
  L: number;
  hall: boolean;
  combo: number;
  dark: number;
  blast: number;
  solo: number;
  pose: Pose;
  flash: number[];
  press: number[];
}

export interface View extends Moment {
  /** The intro's frame. */
  demo: boolean;
  /** Position in beats, and the beat's pulse from 1 down. */
  bt: number;
  kick: number;
  /** Strength of the lights. */
  int: number;
  /** Share of all movement: less where the child has asked for calm. */
  mot: number;
  /** How much of the middle lane is covered. */
  cl: number;
  /** The clock of things that drift. */
  time: number;
}

const LIGHT: Record<Section, number> = { I: 0.5, V: 0.62, P: 0.75, B: 0.8, D: 1, F: 1.1, E: 1 };

function makeV(s: Show, moment: Moment): View {
  const { set } = s;
  const { st, live, L } = moment;
  const demo = live && !s.R;
  const bt = st / set.BEAT;
  // The intro may last for ever: it never leaves the song's first section.
  const section = demo || st < 0 ? 'I' : set.chart.SEC[barAt(s, st)]!;
  const pulses = st > -0.05 && (section !== 'B' || bt % 4 < 1);
  // Not a spread: followed by more fields it is many times slower, and this runs in every frame.
  return Object.assign(moment, {
    demo,
    bt,
    kick: pulses ? Math.exp(-6 * frac(bt)) : 0.15,
    int: LIGHT[section] * (0.7 + 0.075 * L),
    mot: calm(s) ? 0.3 : 1,
    cl: !set.TIER1 ? 0 : demo ? 1 : clamp(1 - (st - set.OPEN_T) / 0.6, 0, 1),
    time: st > 0 ? st : s.idleT,
  });
}

export function liveView(s: Show): View {
  const { dark, blast, flash, press } = s.fx;
  const st = s.R ? songTime(s) : s.idleT;
  const { layer: L, hallOn: hall, soloK: solo, pose } = s;
  return makeV(s, { st, live: true, L, hall, combo: comboOf(s), dark, blast, solo, pose, flash, press });
}

export function replayView(s: Show, snap: Snap): View {
  const flash = [snap.f0, snap.f1, snap.f2];
  return makeV(s, {
    st: snap.st,
    live: false,
    L: snap.L,
    hall: !!snap.hl,
    combo: snap.cb,
    dark: snap.dk,
    blast: snap.bl,
    solo: snap.so,
    flash,
    press: flash.map((level) => level / 2),
    pose: {
      armL: snap.aL,
      armR: snap.aR,
      spin: snap.sp,
      sd: 1,
      jump: snap.jp,
      mouth: snap.mo,
      wob: snap.wb,
      hold: snap.ho,
      step: snap.sk,
      finT: snap.ft,
    },
  });
}
