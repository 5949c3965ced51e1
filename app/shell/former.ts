// Apps before the journal kept a told lesson in three entries of the lasting store: the one on the screen, those set
// aside, and recordings to be sent. What a phone still holds of them is taken over once, at its next start.

import { isRecord } from '../../shared/values';
import { DEFAULT_STORIES } from '../content/stories';
import { identity } from './server';

export const FORMER_ENTRIES = ['unpaid', 'aside', 'voices'];

type Entry = Record<string, unknown>;
const rows = (value: unknown): Entry[] => (Array.isArray(value) ? value : [value]).filter(isRecord);

/** Those lessons in the journal's form, not checked yet. */
export function formerLessons(entries: Map<string, unknown>): Entry[] {
  const stored = (name: string): unknown => {
    const entry = entries.get(name);
    return isRecord(entry) && [entry.owner, entry.former].includes(identity()) ? entry.value : null;
  };
  const voices = rows(rows(stored('voices'))[0]?.voices ?? []).map(({ audio, query }) => {
    return { query, take: { about: Object.fromEntries(new URLSearchParams(String(query))), audio, file: '' } };
  });
  const take = (entry: Entry, aside: boolean): Entry => {
    const sent = { about: { kind: 'retell' }, audio: null, file: entry.file };
    const mine = voices.findIndex(({ query }) => query === entry.voice);
    return { ...entry, aside, takes: mine < 0 ? [sent] : [voices.splice(mine, 1)[0]!.take] };
  };
  const lessons = [
    ...rows(stored('aside')).map((entry) => take(entry, true)),
    ...rows(stored('unpaid')).map((entry) => take(entry, false)),
  ];
  // The recordings left over belong to lessons that were told again, or paid.
  const others = voices.map(({ take }, i): Entry => {
    const { kind, story, told } = take.about;
    const known = DEFAULT_STORIES.find(({ id }) => id === story) ?? { ...DEFAULT_STORIES[0], id: story };
    return {
      since: Number(told) + i,
      kind: kind === 'read' ? kind : 'retell',
      story: known,
      aside: true,
      takes: [take],
    };
  });
  return [...lessons, ...others];
}
