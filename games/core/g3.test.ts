import { beforeEach, expect, it, vi } from 'vitest';
import { G3, Game } from './g3';
import type { GameDef } from './types';

const create = () => ({});
const medals = (bronze: number, silver: number, gold: number) => ({ bronze, silver, gold });

beforeEach(() => {
  vi.stubGlobal('window', { parent: null });
  G3.errors.length = 0;
  G3.bridge.log.length = 0;
});

it.each([
  [{ id: 'a' }, ['Game.register: нужны id и create()'], false],
  [{ create }, ['Game.register: нужны id и create()'], false],
  [{ id: 'a', create }, ['Game.register(a): thresholds { bronze < silver < gold } обязательны'], true],
  [
    { id: 'a', create, thresholds: medals(1, 2, 3), thresholdsMaster: medals(5, 5, 9) },
    ['Game.register(a): thresholdsMaster { bronze < silver < gold }'],
    true,
  ],
  [{ id: 'a', create, thresholds: medals(1, 2, 3) }, [], true],
])('registering %j reports %j', (def, errors, stays) => {
  delete Game.all().a;
  Game.register(def as GameDef);
  expect(G3.errors).toEqual(errors);
  expect(G3.bridge.log).toEqual(errors.map((message) => ({ type: 'g3:error', message })));
  expect(Game.get('a')).toEqual(stays ? expect.objectContaining({ roundSec: 60, feats: [], assets: [] }) : null);
});

it('an error is told to the app although its screen fails, and only the last messages are kept', () => {
  G3.screens = {
    error() {
      throw new Error('second');
    },
  } as unknown as typeof G3.screens;
  for (let i = 0; i <= 50; i++) G3.reportError(new Error(`e${i}`), 'here');
  expect(G3.errors).toHaveLength(51);
  expect(G3.bridge.log).toHaveLength(50);
  expect(G3.bridge.log[0]).toEqual({ type: 'g3:error', message: 'e1 @ here' });
});
