import { expect, test, vi } from 'vitest';
import type { GoalEvent } from '../../../shared/bridge';
import { instructionAudio, playLine } from '../../shell/narrator';
import { G3_SAY_LOG, g3Say, g3SayGoals } from './say';

test('the wait behind the screen’s reward line doesn’t make a line stale', () => {
  vi.useFakeTimers();
  vi.stubGlobal('location', { protocol: 'https:' });
  const spoken: string[] = [];
  function Recording() {
    const play = async () => spoken.push(line.src.slice(-7, -4));
    const line = Object.assign(new EventTarget(), { src: '', play, onended() {} });
    line.addEventListener('ended', () => line.onended());
    return line;
  }
  vi.stubGlobal('Audio', Recording);
  playLine('F-005.mp3', { rw3: true });
  for (const id of ['010', '137', '139'] as const) g3Say(id);
  for (const seconds of [7, 2, 2]) {
    vi.advanceTimersByTime(seconds * 1000);
    instructionAudio?.dispatchEvent(new Event('ended'));
    vi.advanceTimersByTime(250);
  }
  expect(spoken).toEqual(['005', '010', '137', '139']);
});

test('a gift is spoken of only where one came', () => {
  const goal = (items: object) => ({ t: 'goal', set: 0, title: '', i: 0, kind: 'gold', target: 1, items }) as GoalEvent;
  const set = (cards: object) => ({ t: 'set', set: 0, title: '', cards }) as GoalEvent;
  const cases: [events: GoalEvent[], lines: string[]][] = [
    [[goal({ football: 'f-molniya-laces' })], ['136']],
    [[goal({})], []],
    [
      [goal({}), set({ football: 'Марк' })],
      ['137', '139'],
    ],
    [[goal({}), set({ rivodezod: 'st-lira' })], ['139']],
  ];
  for (const [events, lines] of cases) {
    G3_SAY_LOG.length = 0;
    g3SayGoals(events);
    expect(G3_SAY_LOG).toEqual(lines);
  }
});
