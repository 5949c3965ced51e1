// For a server that can't hear: so that everything else can be tried, it scores by the length of the recording alone.
// A retelling tells one fact in every 4 seconds, in the story's order, and under 4 seconds it is too short;
// a reading has every word right, at the speed that the app measured.
import { starsOf } from '../shared/stars';
import type { RecordingKind, Score, ScoreReply } from '../shared/wire';
import { hintPos } from './scoring';

const SECONDS_PER_FACT = 4;

function scoreRetelling(dur: number, facts: string[]): Score {
  const told = Math.min(facts.length, Math.floor(dur / SECONDS_PER_FACT));
  if (!told) return { mode: 'retell', stars: 0, coverage: 0, too_short: true };
  const share = told / facts.length;
  return {
    mode: 'retell',
    stars: starsOf(share),
    facts_detail: facts.map((fact, i) => ({ fact, ok: i < told })),
    facts_caught: told,
    facts_total: facts.length,
    coverage: Math.round(share * 100),
    ...(told < facts.length && { hint_pos: hintPos(told, facts.length) }),
  };
}

/** `facts` are those of the story told, or null when the server doesn't know it. */
export function scoreRecording(kind: RecordingKind, dur: number, wpm: number, facts: string[] | null): ScoreReply {
  if (kind === 'retell') {
    return facts?.length
      ? { score_status: 'done', score: scoreRetelling(dur, facts) }
      : { score_status: 'unavailable', score_reason: 'no_story' };
  }
  if (kind === 'read' && wpm > 0) {
    return { score_status: 'done', score: { mode: 'read', wpm_net: wpm, acc_pct: 100 } };
  }
  return { score_status: 'unavailable' };
}
