// For a server that can't hear: a retelling still earns its stars, by its length alone. It is worth as much as if a
// fact had been told in every 4 seconds. Which ones, nobody knows, so none is named.
import { starsOf } from '../shared/stars';
import type { Score, ScoreReply } from '../shared/wire';
import type { Family, Recording, Store } from './store';
import { allRecordings, readTranscript, writeScore } from './store';
import { readStories } from './texts';

const SECONDS_PER_FACT = 4;

export function scoreByLength(
  site: string,
  { kind, dur, story }: Pick<Recording, 'kind' | 'dur' | 'story'>,
): ScoreReply {
  if (kind !== 'retell') return { score_status: 'unavailable' };
  const facts = readStories(site).find(({ id }) => id === story)?.facts.length;
  if (!facts) return { score_status: 'unavailable', score_reason: 'no_story' };
  const stars = starsOf(Math.floor(dur / SECONDS_PER_FACT) / facts);
  // The app takes a score for missing if it has neither a list of facts nor a flag.
  const told = stars ? { facts_detail: [] } : { too_short: true };
  return { score_status: 'done', score: { mode: 'retell', stars, ...told, by_length: true } };
}

/** Scores a recording that an earlier run of the server was to hear: this run can't, so the length decides. */
export function scoreUnheard(kept: Store, site: string, family: Family, recording: Recording): ScoreReply {
  if (recording.score.score_status !== 'pending') return recording.score;
  const score = scoreByLength(site, recording);
  writeScore(kept, family, recording, score, '');
  return score;
}

/** Older servers didn't note `by_length`. Those that couldn't hear named the story's first facts, as many as the length
 *  allowed. From the first score that looks otherwise, the server could hear, and all later ones count as heard. */
export function markUnheard(kept: Store): void {
  let hears = false;
  for (const { family, recording } of allRecordings(kept)) {
    const { score } = recording.score;
    if (score?.mode !== 'retell' || score.by_length !== undefined) continue;
    hears ||= !isInvented(recording.dur, score) || readTranscript(kept, family, recording) !== undefined;
    writeScore(kept, family, recording, { ...recording.score, score: { ...score, by_length: !hears } }, '');
  }
}

function isInvented(dur: number, { facts_detail: facts, too_short }: Score): boolean {
  const told = Math.floor(dur / SECONDS_PER_FACT);
  return facts ? facts.every(({ ok }, i) => ok === i < told) : !!too_short && !told;
}
