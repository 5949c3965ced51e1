import { readdirSync, readFileSync } from 'node:fs';
import { describe, expect, test } from 'vitest';
import type { BankEntry, ChildState, G3State, Rw3 } from '../../../shared/child-state';
import { copyOf } from '../../../shared/values';
import type { LessonResult } from '../careers/lesson';
import { rw3Default } from '../careers/record';
import { RW3_DECK } from '../careers/tables';
import { g3Apply, g3Level, g3RoundOpts, type RoundResult } from './award';
import {
  g3Budget,
  g3GiveBack,
  g3Lesson,
  g3LessonCredit,
  g3Monday,
  g3PreCoins,
  g3Spend,
  g3TakeLesson,
  g3TrainLeft,
  g3TrainSpend,
  g3Week,
  g3WeekDay,
} from './budget';
import { g3CapCel, g3GoalAdd, g3GoalSet, g3GoalsView, g3Look } from './goals';
import { g3ComfortFix, g3Default, g3Ensure, g3Fix, g3Game, g3OpenCount, g3StoryTheme, g3SyncOpen } from './record';

const date = '2025-10-06';

test('the rules know nothing of the page, a clock or chance', () => {
  for (const folder of ['careers', 'rounds']) {
    for (const file of readdirSync(`app/rules/${folder}`).filter((name) => !name.endsWith('.test.ts'))) {
      const code = readFileSync(`app/rules/${folder}/${file}`, 'utf8');
      const from = [...code.matchAll(/from '(.+)'/g)].map((match) => match[1]);
      for (const path of from) expect(path, file).toMatch(/^(\.\/|\.\.\/careers\/|\.\.\/\.\.\/\.\.\/shared\/)\w/);
      expect(code, file).not.toMatch(/\b(document|window\.|localStorage|Date\.now|new Date\(\)|Math\.random)/);
    }
  }
});

describe('the record after a load', () => {
  const child = (g3: unknown, change: object = {}): ChildState =>
    ({ g3, stars: 0, album: {}, rw3: null, ...change }) as unknown as ChildState;

  test('a returning child without a record starts with four games a world', () => {
    const state = child({ v: 2 }, { stars: 12 });
    g3Ensure(state);
    expect(state.g3!.open.football).toEqual(['fb-freekick', 'fb-keeper', 'fb-legend', 'fb-crossbar']);
    expect(state.g3!.open.rivodezod).toHaveLength(4);
    const fresh = child(null);
    g3Ensure(fresh);
    expect(fresh.g3).toEqual(g3Default());
  });

  test('what is broken falls back alone, and a second repair changes nothing', () => {
    const broken = {
      ...g3Default(),
      seq: 7,
      cur: undefined,
      bank: null,
      games: { 'fb-duel': { x: 50, k: { a: { best: 3 }, b: { best: 'x' }, c: 1 } }, 'fb-keeper': { k: [] } },
      open: { football: 'all', rivodezod: ['sh-hit'] },
      hero: 'dragon',
      goals: { n: -1, p: [1, 2], d: [1, 0, 0], got: null },
      wk: { cur: { d: 5 }, prev: 3, seen: 1 },
      lc: 'x',
      portfolio: [{ id: 'a', game: 'sh-look', t: 1, b: 2 }, { id: 'b' }, null],
      comfort: { speed: 0.9, assist: 'yes', shake: 1, vibro: false, vol: { music: 1.5, sfx: 0.5 }, zoom: 2 },
    } as unknown as G3State;
    const fixed = copyOf(g3Fix(broken));
    expect(fixed).toMatchObject({
      seq: 7,
      cur: null,
      bank: [],
      games: { 'fb-duel': { x: 50, k: { a: { best: 3 } } }, 'fb-keeper': {} },
      open: { football: [], rivodezod: ['sh-hit'] },
      hero: 'artist',
      goals: { n: 0, p: [0, 0, 0], d: [1, 0, 0], got: [] },
      wk: { cur: null, prev: null, seen: '' },
      lc: null,
      comfort: { speed: 1, assist: true, vibro: false, vol: { sfx: 0.5 } },
    });
    expect(Object.keys(fixed.comfort)).toHaveLength(4);
    expect(fixed.portfolio).toHaveLength(1);
    expect(g3Fix(copyOf(fixed))).toEqual(fixed);
    expect(g3ComfortFix({ speed: 0.7, assist: false })).toEqual({ speed: 0.7, assist: false });
    expect(g3Game(fixed, 'fb-duel')).toMatchObject({ x: 50, mM: [0, 0, 0, 0], bM: 0, t: {} });
  });

  test('a record from the time of two games keeps them, and opens the others in the catalogue’s order', () => {
    const g = g3Default();
    g.open = { football: ['fb-crossbar'], rivodezod: ['sh-trapeze'] };
    g3Game(g, 'fb-crossbar').x = 500;
    const loaded = g3Fix(copyOf(g));
    expect(g3SyncOpen(loaded, 1)).toEqual(['fb-freekick', 'fb-keeper', 'sh-hit', 'sh-look']);
    expect(g3SyncOpen(loaded, 10)).toEqual(['fb-legend', 'fb-duel', 'sh-graffiti', 'sh-light']);
    expect([loaded.open.football[0], loaded.open.rivodezod[0]]).toEqual(['fb-crossbar', 'sh-trapeze']);
    expect(loaded.games['fb-crossbar']).toEqual(g.games['fb-crossbar']);
    expect(g3GoalsView(loaded, rw3Default(), 'football').newgame).toBe('fb-duel');
  });

  test('games open by lesson days, stories give their themes', () => {
    expect([0, 1, 4, 5, 9, 10, 19, 20].map(g3OpenCount)).toEqual([0, 3, 3, 4, 4, 5, 5, 6]);
    const themes = ['w3-chetvertyy-chemodan-p2', 'w3-velikansha-dora-bonus', 'w3-kto-morgnul', 'other', ''];
    expect(themes.map(g3StoryTheme)).toEqual(['circus', 'night', 'summer', '', '']);
  });
});

describe('rounds', () => {
  test('a day allows eight, the oldest lesson first, its gold round last', () => {
    const g = g3Default();
    for (let i = 0; i < 3; i++) g3Lesson(g, 3, true, false, date);
    expect(g3Budget(g, date)).toMatchObject({ total: 8, normal: 8, gold: 0, nextGold: false, grade: 3 });
    const spent = Array.from({ length: 9 }, () => g3Spend(g, date));
    expect(spent.map((round) => round && `${round.k}${round.gold ? 'g' : ''}${round.index}`)).toEqual([
      '11',
      '12',
      '13',
      '1g4',
      '21',
      '22',
      '23',
      '2g4',
      null,
    ]);
    expect(g3Budget(g, date)).toMatchObject({ total: 0, dayDone: true });
    expect(g3Budget(g, '2025-10-07')).toMatchObject({ total: 4, normal: 3, gold: 1 });
    // Only two stories a day bring rounds: after them none is promised.
    const told = [1, 2].map((dayLessons) => g3Budget(g3Default(), date, { lastDay: date, dayLessons }).dayDone);
    expect(told).toEqual([false, true]);
  });

  test('a round that could not be played goes back to its lesson, and to its day', () => {
    const g = g3Default();
    const rw = { ...rw3Default(), lastDay: date };
    g3Lesson(g, 3, true, false, date);
    g3Budget(g, date);
    for (let i = 0; i < 4; i++) {
      const before = structuredClone(g);
      g3GiveBack(g, date, g3Spend(g, date)!);
      expect(g).toEqual(before);
      g3Spend(g, date);
    }
    const before = structuredClone(g);
    g3TrainSpend(g, rw, date);
    g3GiveBack(g, date, null);
    expect(g).toEqual(before);
  });

  test('a better second half lifts a lesson whose rounds are already used', () => {
    const g = g3Default();
    g3Lesson(g, 1, true, false, date);
    g3Spend(g, date);
    g3Spend(g, date);
    const out = { stars: 3, counted: true, date } as LessonResult;
    g3TakeLesson(g, 1, out, true, null);
    expect([out.roundsUp, g3Budget(g, date).normal, g3Budget(g, date).gold]).toEqual([true, 1, 1]);
    g3TakeLesson(g, 1, out, true, null);
    expect(out.roundsUp).toBe(false);
    // An uncounted lesson makes no entry, and its second half lifts nothing.
    g3Lesson(g, 3, false, false, date);
    expect([g3Lesson(g, 3, true, true, date), g.bank.length]).toEqual([null, 1]);
  });

  test('a child who never plays keeps every round, in a record that stops growing', () => {
    const g = g3Default();
    for (let i = 0; i < 1200; i++) g3Lesson(g, 3, true, false, date);
    const sum = (read: (e: BankEntry) => number) => g.bank.reduce((all, entry) => all + read(entry), 0);
    expect([sum((e) => e.n), sum((e) => e.g), sum((e) => 5 - e.p)]).toEqual([3600, 1200, 6000]);
    expect(JSON.stringify(g.bank).length).toBeLessThan(3000);
  });

  test('training needs a lesson today and counts as rounds of the day', () => {
    const g = g3Default();
    const rw = rw3Default();
    expect(g3TrainLeft(g, rw, date)).toBe(0);
    rw.lastDay = date;
    g3Lesson(g, 3, true, false, date);
    g3Lesson(g, 3, true, false, date);
    for (let i = 0; i < 7; i++) g3Spend(g, date);
    expect([g3TrainSpend(g, rw, date), g3TrainSpend(g, rw, date)]).toEqual([{ train: true, index: 1 }, null]);
    expect(g3Budget(g, date).total).toBe(0);
  });

  test('coins of the day before the first lesson are handed over, also without a record', () => {
    const g = g3Default();
    g.day = { d: date, r: 2, p: 0, c: 2, t: 0 };
    expect([g3PreCoins(g, date), g3PreCoins(g, '2025-10-07'), g3PreCoins(null, date)]).toEqual([2, 0, 0]);
  });
});

describe('the award of a round', () => {
  const setUp = (x = 0) => {
    const g = g3Default();
    const rw = rw3Default();
    g3SyncOpen(g, 1);
    g3Lesson(g, 3, true, false, date);
    g3Game(g, 'fb-duel').x = x;
    const play = (res: Partial<RoundResult>, gold = false) =>
      g3Apply(g, rw, { game: 'fb-duel', ...res }, { date, k: 1, gold });
    return { g, rw, play };
  };

  test('first play, then a beaten record with feats in a gold round', () => {
    const { play } = setUp();
    expect(play({ score: 50, medal: 2 })).toMatchObject({
      xpGained: 16,
      record: { prev: 0, now: 50, isNew: true, beaten: false, first: true },
    });
    const feats = ['a', { id: 'b' }, 'c', 'a'];
    expect(play({ score: 60.5, medal: 3, feats }, true)).toMatchObject({
      xpBase: 30,
      xpGained: 60,
      newFeats: ['a', 'b', 'c'],
      record: { prev: 50, now: 61, beaten: true },
    });
  });

  test.each([
    [35, 1, 2, ['Эффект игры']],
    [190, 3, 4, ['Испытания']],
    [250, 3, 4, []],
  ])('%o experience and medal %o lead to level %o', (x, medal, level, opened) => {
    const award = setUp(x).play({ medal });
    expect([award.level.level, award.unlocked.map((unlock) => unlock.text)]).toEqual([level, opened]);
  });

  test('trials and legends touch no record, but earn experience, points and goals', () => {
    const { g, rw, play } = setUp();
    const trial = play({ mode: 'trial:2', conds: [true, false, true, true], medal: 3, score: 900 });
    expect([trial.medal, trial.trialBest, trial.record.isNew, trial.points]).toEqual([2, 2, false, 1]);
    const legend = play({ mode: 'legend:4', match: 87.6, medal: 3, score: 900 });
    expect(legend.legend).toEqual({ n: 4, prev: 0, now: 88, isNew: true });
    expect(g3Game(g, 'fb-duel')).toMatchObject({ p: 0, b: 0, m: [0, 0, 0, 0], t: { 2: 2 }, lg: { 4: 88 }, x: 36 });
    expect([rw.pts, g.goals.p[2]]).toEqual([3, 2]);
  });

  test('points and coins stop at the caps of the lesson and of the day', () => {
    const { g, rw, play } = setUp();
    const gold = [1, 2, 3, 4].map(() => play({ medal: 3 }));
    expect(gold.map((award) => award.points)).toEqual([2, 2, 1, 0]);
    expect(gold.map((award) => award.coins)).toEqual([1, 1, 1, 0]);
    rw.lastDay = date;
    rw.dayCoins = 19;
    g3Lesson(g, 3, true, false, date);
    const more = [1, 2].map(() => g3Apply(g, rw, { game: 'fb-duel', medal: 1 }, { date, k: 2, gold: false }).coins);
    expect([more, rw.dayCoins]).toEqual([[1, 0], 20]);
    expect(g3Apply(g, rw, { game: 'fb-duel', medal: 3 }, { date, k: 99, gold: false })).toMatchObject({
      points: 0,
      coins: 0,
    });
  });

  test('the last round of a lesson without medals brings a coin', () => {
    const { g, rw } = setUp();
    const coins: number[] = [];
    for (let round = g3Spend(g, date); round; round = g3Spend(g, date)) {
      coins.push(g3Apply(g, rw, { game: 'fb-duel', medal: 0 }, { date, ...round }).coins);
    }
    expect(coins).toEqual([0, 0, 0, 1]);
  });

  test('records per key, lower or higher is better, at most forty', () => {
    const { play } = setUp();
    expect(play({ key: 'sea', keyName: 'Море', score: 5, rec2: 12, rec2Low: true }).byKey).toMatchObject({
      first: true,
      rec2New: false,
    });
    expect(play({ key: 'sea', score: 3, rec2: 10, rec2Low: true })).toMatchObject({
      byKey: { name: 'Море', prev: 5, best: 5, isNew: false, rec2: 10, rec2New: true },
      rec2: { prev: 12, now: 10, isNew: true },
    });
    for (let i = 0; i < 39; i++) play({ key: `k${i}` });
    expect([play({ key: 'more' }).byKey, play({ key: 'sea', mode: 'master' }).byKey]).toEqual([null, null]);
  });

  test('one master event a date; a message full of nonsense earns a round without medal', () => {
    const { g, play } = setUp(3595);
    expect(play({ medal: 1 }).event).toEqual({ t: 'Мастер игры: Дуэль 1×1', v: '' });
    g3Game(g, 'fb-duel').x = 3595;
    expect(play({ medal: 1 }).event).toBeNull();
    const nonsense = {
      score: 'x',
      medal: Number.NaN,
      feats: 5,
      conds: 'x',
      legend: '',
      match: {},
      rec2: null,
      key: null,
    };
    expect(play(nonsense)).toMatchObject({ score: 0, medal: 0, newFeats: [], legend: null, rec2: null, byKey: null });
  });

  test('the goal of new levels counts levels, not the mastery stars after the last one', () => {
    const reached = (x: number) => {
      const { g, play } = setUp(x);
      g.goals.n = 6;
      play({ medal: 3 });
      return g.goals.p[2];
    };
    expect([reached(39), reached(4295)]).toEqual([1, 0]);
    // A master of all games has no level left, and hardly a record to beat: there gold counts.
    for (const set of [6, 4]) {
      const { g, play } = setUp(4295);
      Object.assign(g, { open: { football: ['fb-duel'], rivodezod: [] } }).goals.n = set;
      for (const medal of [2, 3]) play({ medal });
      expect(g.goals.p[2]).toBe(1);
    }
  });

  test('levels and what they allow', () => {
    expect(g3Level(4400)).toMatchObject({ level: 10, stars: 1, from: 4300, to: 5000 });
    expect(g3Level(39)).toMatchObject({ level: 1, from: 0, to: 40 });
    const { g } = setUp(100);
    const options = (mode: string, arena: string, dream = false) =>
      Object.values(g3RoundOpts(g, 'fb-duel', mode, arena, dream));
    expect(options('master', 'a2')).toEqual(['base', 'a2']);
    expect(options('trial:1', 'a3')).toEqual(['base', 'club']);
    expect(options('legend:3', 'dream')).toEqual(['legend:3', 'club']);
    expect(options('', 'dream', true)).toEqual(['base', 'dream']);
  });
});

describe('goals by three', () => {
  const start = (n: number): { g: G3State; rw: Rw3 } => {
    const g = g3Default();
    g.goals.n = n;
    return { g, rw: rw3Default() };
  };

  test('a finished set dresses the hero in both worlds and brings the next cards', () => {
    const { g, rw } = start(3);
    const events = [
      ...g3GoalAdd(g, rw, 'comeback', 1),
      ...g3GoalAdd(g, rw, 'rounds', 99),
      ...g3GoalAdd(g, rw, 'card', 1),
    ];
    expect(events.map((event) => event.t)).toEqual(['goal', 'goal', 'goal', 'set']);
    expect(rw.cel).toEqual({ football: 'f-siyanie-cel', rivodezod: 's-siyanie-cel' });
    expect(g3Look(g, rw, 'football').slots).toEqual({ kit: 'f-siyanie-kit', ball: 'f-siyanie-ball' });
    expect(events[3]).toMatchObject({ cards: { football: RW3_DECK[38]!.name } });
    expect(g3GoalsView(g, rw, 'football')).toMatchObject({ title: 'Вулкан', list: [{ p: 0, item: null }, {}, {}] });
    expect(g3GoalAdd(g, rw, 'lessons', -3)).toEqual([]);
  });

  test.each([
    [8, 'Молния 2', [7, 3, 13]],
    [13, 'Океан 2', [4, 38, 3]],
    [16, 'Молния 3', [8, 4, 16]],
  ])('set %o is %s', (n, title, targets) => {
    const set = g3GoalSet(n);
    expect([set.title, set.goals.map(([, target]) => target), set.items]).toEqual([title, targets, false]);
  });

  test('what was put on last is worn; a captain keeps one celebration', () => {
    const { g, rw } = start(0);
    rw.shop = { 'f-boots': 1, 's-mic': 1 };
    expect(g3Look(g, rw, 'football').slots).toEqual({ boots: 'f-boots' });
    g.goals.got.push('f-kometa-boots');
    g.eq.football = { boots: 'f-kometa-boots', ball: 'f-ball' };
    expect(g3Look(g, rw, 'football').slots).toEqual({ boots: 'f-kometa-boots' });
    const worn = ['abc', '🦊', ''].map((name) => g3CapCel('football', name));
    expect(worn).toEqual(['f-cel-plane', 'f-siyanie-cel', null]);
  });
});

describe('the credit of a lesson', () => {
  const lesson = (change: Partial<LessonResult>) =>
    ({ stars: 2, counted: true, goals: 4, delta: 0, date, ...change }) as LessonResult;

  test('a second half adds only the difference', () => {
    const g = g3Default();
    const rw = rw3Default();
    g.goals.n = 1; // wins, record, facts
    g3LessonCredit(g, rw, lesson({}), false, null, 'w3-a');
    g3LessonCredit(g, rw, lesson({ stars: 3, goals: 7, delta: 8 }), true, null, 'w3-a');
    expect(g.goals.p).toEqual([1, 0, 7]);
    expect(g.wk.cur).toMatchObject({ w: date, d: [1, 0, 0, 0, 0, 0, 0], m: 1, v: 1, f: 7, s: 3, sid: 'w3-a' });
    expect(g.lc).toEqual({ s: 3, w: 1, f: 7, c: 1, u: 0 });
  });

  test('the goal of cards takes a raised card; once all of a world are gold, any lesson there', () => {
    const rw = rw3Default();
    const reached = (change: Partial<LessonResult> = {}, cardUp = { from: 3, to: 3 }) => {
      const g = g3Default();
      g.goals.n = 3;
      g3LessonCredit(g, rw, lesson({ world: 'football', ...change }), false, cardUp, 'w3-a');
      return g.goals.p[2];
    };
    const [last, ...others] = RW3_DECK.map(({ name }) => name);
    for (const id of others) rw.cards[id] = 3;
    const withLast = (level: number) => {
      rw.cards[last!] = level;
      return reached();
    };
    expect([reached(), withLast(2), reached({}, { from: 1, to: 2 }), withLast(3)]).toEqual([0, 0, 1, 1]);
    expect([reached({ counted: false }), reached({ world: 'rivodezod' })]).toEqual([0, 0]);
  });

  test('a new week keeps the last active one', () => {
    const g = g3Default();
    g3LessonCredit(g, rw3Default(), lesson({}), false, null, null);
    g3Week(g, '2025-10-13');
    g3Week(g, '2025-11-03');
    expect([g.wk.prev?.w, g.wk.cur?.w]).toEqual([date, '2025-11-03']);
    expect([g3Monday('2026-01-04'), g3WeekDay('2026-01-04'), g3WeekDay(date)]).toEqual(['2025-12-29', 6, 0]);
  });

  test('a second half that is told after Sunday’s midnight leaves the new week as it is', () => {
    const g = g3Default();
    const rw = rw3Default();
    g3LessonCredit(g, rw, lesson({ date: '2025-10-12', stars: 2 }), false, null, null);
    g3Week(g, '2025-10-13').r = 1;
    g3LessonCredit(g, rw, lesson({ date: '2025-10-12', stars: 3 }), true, null, null);
    expect(g.wk).toMatchObject({ prev: { w: date, m: 1, s: 3 }, cur: { w: '2025-10-13', r: 1 } });
  });

  test('a clock set ahead once leaves the week as it was', () => {
    const g = g3Default();
    const rw = rw3Default();
    for (const day of [date, '2031-10-06', date]) {
      g3LessonCredit(g, rw, lesson({ date: day }), false, null, null);
      g.wk.seen = g.wk.prev?.w ?? g.wk.seen; // last week's card greets the child
    }
    expect(g.wk).toMatchObject({ prev: null, cur: { w: date, m: 2 }, seen: '' });
  });
});
