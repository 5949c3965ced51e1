import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import type { Score } from '../shared/wire';
import { markUnheard } from './by-length';
import { addRecording, listRecordings, newFamily, openStore } from './store';

test('of an older server’s scores only the invented ones are taken for unheard, also when no transcript is left', () => {
  const dir = mkdtempSync(join(tmpdir(), 'by-length-'));
  const kept = openStore(dir);
  const family = newFamily(kept);
  const facts = (...told: number[]): Score => ({ facts_detail: told.map((ok) => ({ fact: 'a', ok: !!ok })) });
  const rows: [dur: number, score: Score, by_length: boolean][] = [
    [9, facts(1, 1, 0), true],
    [60, facts(1, 1, 1), true],
    [3, { too_short: true }, true],
    [9, facts(1, 0, 1), false],
    [60, facts(1, 1, 1), false], // the server could hear by then
  ];
  for (const [at, [dur, score]] of rows.entries()) {
    const about = { child: '', kind: 'retell', story: 'fox', title: '', type: 'audio/webm' } as const;
    const done = { score_status: 'done', score: { mode: 'retell', ...score } } as const;
    addRecording(kept, family, Buffer.from('sound'), { ...about, at: at + 1, dur, score: done });
  }
  markUnheard(kept);
  expect(listRecordings(kept, family, '').map(({ score }) => score.score?.by_length)).toEqual(
    rows.map((row) => row[2]),
  );
  rmSync(dir, { recursive: true });
});
