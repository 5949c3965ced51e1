import { beforeEach, expect, test, vi } from 'vitest';
import type { RoundMode } from '../../../shared/bridge';
import type { Meta, Result } from '../shell/types';
import { standaloneModel } from './standalone';

let meta: Meta;

const result = (medal: number, score = 100, feats: string[] = []): Result => ({
  score,
  medal,
  feats,
  stats: {},
  highlight: null,
  conds: null,
  match: null,
});

beforeEach(async () => {
  vi.resetModules();
  const stored = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
    removeItem: (key: string) => stored.delete(key),
  });
  const { G3 } = await import('../g3');
  G3.load.script = () => new Promise(() => {});
  ({ meta } = await import('../meta'));
  Object.assign(meta, standaloneModel(meta, meta._p, G3.params));
  meta.load();
});

const spend = (mode: RoundMode = 'base') => meta.spend(false, 'g', { mode });
const playedToday = (rounds: number) => {
  meta._p.rollDay().rounds = rounds;
};

test.each([
  [1, ['normal', 'normal']],
  [2, ['normal', 'normal', 'normal']],
  [3, ['normal', 'normal', 'normal', 'gold']],
])('a lesson of grade %i gives its rounds, the gold one last', async (grade, rounds) => {
  meta.newLesson(grade);
  const spent: string[] = [];
  for (let round = await spend(); round; round = await spend()) spent.push(round.gold ? 'gold' : 'normal');
  expect(spent).toEqual(rounds);
});

test('the day cap cuts the gold round first', () => {
  meta.newLesson(3);
  playedToday(6);
  expect(meta.budget()).toMatchObject({ total: 2, normal: 2, gold: false });
  playedToday(4);
  expect(meta.budget()).toMatchObject({ total: 4, normal: 3, gold: true });
});

test('a third lesson gives no rounds but keeps training open, twice a day', async () => {
  expect(meta.trainLeft()).toBe(0);
  for (let i = 0; i < 3; i++) meta.newLesson(2);
  expect(await spend()).toBeNull();
  expect([await spend('train'), await spend('train'), await spend('train')].map(Boolean)).toEqual([true, true, false]);
});

test('experience: medal, record and feats, capped, doubled in gold', async () => {
  meta.newLesson(3);
  expect(await meta.apply('g', result(2, 50), {})).toMatchObject({
    xpGained: 16,
    record: { prev: 0, now: 50, isNew: true, beaten: false, first: true },
  });
  expect(await meta.apply('g', result(3, 60, ['a', 'b']), {})).toMatchObject({ xpGained: 30, level: { level: 2 } });
  expect(await meta.apply('g', result(3, 70, ['c', 'd']), { gold: true })).toMatchObject({
    xpGained: 60,
    unlocked: [{ level: 3, icon: 'arena' }],
  });
});

test('points and coins stop at the lesson caps; the last round consoles with a coin', async () => {
  meta.newLesson(3);
  const gains = [];
  for (let i = 0; i < 4; i++) gains.push(await meta.apply('g', result(3), {}));
  expect(gains.map((a) => [a.points, a.coins])).toEqual([
    [2, 1],
    [2, 1],
    [1, 1],
    [0, 0],
  ]);
  meta.newLesson(1);
  await spend();
  expect(await meta.apply('h', result(0), {})).toMatchObject({ coins: 0, roundsLeft: 1 });
  await spend();
  expect(await meta.apply('h', result(0), {})).toMatchObject({ coins: 1, roundsLeft: 0 });
});

test('each mode keeps its own records', async () => {
  await meta.apply('g', result(3, 500), { mode: 'trial:2' });
  await meta.apply('g', result(1, 400), { mode: 'legend:1', match: 87.4 });
  expect(await meta.apply('g', result(1, 300), { mode: 'master' })).toMatchObject({
    record: { first: true, now: 300 },
  });
  expect(meta.game('g')).toMatchObject({
    best: 0,
    plays: 0,
    bestMaster: 300,
    medalsMaster: [0, 1, 0, 0],
    trials: { 2: 3 },
    legends: { 1: 87 },
  });
});

test('records by key: at most forty, with a second record of their own', async () => {
  const key = (name: string, score: number, rec2?: number) =>
    meta.apply('g', result(1, score), { key: name, keyName: 'Песня', rec2, rec2Low: true }).then((a) => a.byKey);
  expect(await key('k0', 10, 5)).toMatchObject({ first: true, isNew: true, rec2: 5, rec2New: false, name: 'Песня' });
  expect(await key('k0', 8, 4)).toMatchObject({ first: false, isNew: false, best: 10, rec2: 4, rec2New: true });
  for (let i = 1; i < 40; i++) await key(`k${i}`, 1);
  expect(await key('k40', 1)).toBeNull();
  expect(await key('k39', 2)).toMatchObject({ best: 2 });
});
