// For a server that can't hear: so that everything else can be tried, it scores retellings by their length alone. One
// fact is told in every 4 seconds, in the story's order, and under 4 seconds it is too short.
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
export function scoreByLength(kind: RecordingKind, dur: number, facts: string[] | null): ScoreReply {
  if (kind !== 'retell') return { score_status: 'unavailable' };
  return facts?.length
    ? { score_status: 'done', score: { ...scoreRetelling(dur, facts), by_length: true } }
    : { score_status: 'unavailable', score_reason: 'no_story' };
}
