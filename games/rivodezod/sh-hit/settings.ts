// What is fixed for a round when it is created: track, tempo, chart and the scale of its points.
// Times are song seconds from beat 0, the clock of the judge.
import { isRecord } from '../../../shared/values';
import type { Ctx, Round } from '../../kit/contract';
import { cutMap, fullMap, MASTER_BPM } from './chart/bars';
import { build, type Chart } from './chart/build';
import type { Tier } from './chart/draft';
import { HALL_S, maxB } from './points';
import type { Track } from './track';

export interface Settings extends Tier {
  track: Track;
  chart: Chart;
  /** The star friend, with the name in capitals. */
  friend: { CAPN: string; photo: string | null } | null;
  /** Tempo at the comfort speed, and seconds of its beat and its sixteenth. */
  BPM: number;
  BEAT: number;
  STEP: number;
  /** Seconds that a note travels on the highway. */
  LEAD: number;
  /** The score of a flawless round, the same on every track, and the factor on all points that makes it so. */
  REF: number;
  PK: number;
  /** How many times more notes a slowed trial would have at full speed; 1 in other rounds. */
  NR: number;
  /** The last note, the drop, the ending bar, and the dark beat before the drop. */
  LAST_T: number;
  DROP_T: number;
  END_T: number;
  GAP_T: number;
  /** The friend's solo begins and ends. */
  SOLO_T: number;
  SOLO_E: number;
  /** After a warm-up on two lanes: the middle lane is shown, and touches begin to count by thirds of the screen. */
  OPEN_T: number;
  SWITCH_T: number;
}

/** The address, a replayed record and a raced ghost may name the track; else the seed picks it. */
function pickTrack({ params }: Ctx, { replay, ghost, seed }: Round): Track {
  const tracks = globalThis.G3_GAME_DATA?.['sh-hit']?.tracks;
  if (!tracks?.length) throw new Error('sh-hit: нет данных треков (assets/rivodezod/sh-hit/data)');
  const asked = [params.track, ...[replay?.data, ghost?.data].map((data) => isRecord(data) && data.track)];
  const named = asked.map((id) => tracks.find((track) => track.id === id)).find(Boolean);
  return named ?? tracks[(seed >>> 0) % tracks.length]!;
}

export function settingsOf(ctx: Ctx, round: Round): Settings {
  const track = pickTrack(ctx, round);
  const madeUp = ctx.debug && ctx.params.captain;
  const captain = madeUp ? { name: madeUp, short: '', move: 'solo', photo: null } : round.captain;
  const MASTER = round.mode === 'master';
  const TID = round.trial?.id ?? null;
  const SPEED = round.comfort.speed || 1;
  const BPM = (MASTER ? MASTER_BPM : track.bpm) * SPEED;
  const BEAT = 60 / BPM;
  const tier = { MASTER, TID, TIER1: !MASTER && !TID, SOLO: captain?.move === 'solo' && !TID, BEAT1: BEAT * SPEED };

  const { hz } = ctx.audio.kit;
  const whole = fullMap(track, MASTER);
  const slowed = SPEED < 0.999;
  const chart = build(track, slowed ? cutMap(track, whole, SPEED) : whole, tier, hz, whole.length);
  const { notes } = chart;

  const LEAD = (MASTER ? 1.25 : 1.55) / Math.sqrt(SPEED);
  const REF = MASTER ? 555_000 : TID ? 300_000 : 275_000;
  const barTime = (bar: number) => (bar - 1) * 4 * BEAT;
  const rise = notes.findIndex(({ wave }) => wave === 1);
  const opens = tier.TIER1 && rise > 0;
  return {
    ...tier,
    track,
    chart,
    friend: captain && { CAPN: (captain.short || captain.name).toUpperCase(), photo: captain.photo },
    BPM,
    BEAT,
    STEP: BEAT / 4,
    LEAD,
    REF,
    PK: REF / maxB(notes, HALL_S / BEAT),
    NR: slowed && TID ? build(track, whole, tier, hz).notes.length / notes.length : 1,
    LAST_T: notes[notes.length - 1]!.b * BEAT,
    DROP_T: barTime(chart.DROPB),
    END_T: barTime(chart.ENDB),
    GAP_T: barTime(chart.BUILDB) + 3 * BEAT,
    SOLO_T: barTime(chart.SB0),
    SOLO_E: barTime(chart.SB1),
    OPEN_T: opens ? notes[rise]!.b * BEAT - LEAD - 0.6 : 0,
    SWITCH_T: opens ? ((notes[rise - 1]!.b + notes[rise]!.b) / 2) * BEAT : 0,
  };
}
