import { expect, it } from 'vitest';
import { later, runTimers, type Timed } from './timers';

it.each([
  ['oldest first', 'ab'],
  ['newest first', 'ba'],
] as const)('runs what is due %s, and what that adds a step later', (order, due) => {
  const state: Timed = { timers: [] };
  let ran = '';
  later(state, 0.1, () => {
    ran += 'a';
    later(state, 0, () => (ran += 'c'));
  });
  later(state, 0.1, () => (ran += 'b'));
  runTimers(state, 0.1, order);
  expect(ran).toBe(due);
  runTimers(state, 0.1, order);
  expect(ran).toBe(`${due}c`);
});

it('runs nothing more once an action has ended the round', () => {
  const state: Timed = { timers: [] };
  later(state, 0, () => (state.timers = []));
  later(state, 0, () => expect.unreachable());
  runTimers(state, 0.1);
});
