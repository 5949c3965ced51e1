import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Award, HostMessage } from '../../shared/bridge';
import type { World } from '../../shared/child-state';
import { addDays, localDay } from '../../shared/dates';
import { rw3Claim } from '../career/claim';
import { DEFAULT_STORIES } from '../content/stories';
import { rw3Date, rw3Default } from '../rules/careers/record';
import { RW3_DECK } from '../rules/careers/tables';
import { g3Lesson, g3Monday } from '../rules/rounds/budget';
import { g3Default, g3Game } from '../rules/rounds/record';
import { G3_GOAL_SETS } from '../rules/rounds/tables';
import { lesson } from '../shell/lesson';
import { readDevice } from '../shell/record/device';
import { ensureDeck24, freshState, loadStateFrom, savedForm, state } from '../shell/record/state';
import { g3Answer, g3EndVisit } from './frame/bridge';
import { g3BtnHTML } from './frame/button';
import { g3PfList, g3PortfolioHTML } from './portfolio/portfolio';
import { playFor } from './testing';
import { g3GoalText } from './texts/texts';
import { g3WeekRange, g3WeekTrophies } from './week/week';

const today = localDay();
const keys = new Map<string, string>();
let room = true;
vi.stubGlobal('localStorage', {
  get length() {
    return keys.size;
  },
  getItem: (key: string) => keys.get(key) ?? null,
  setItem(key: string, text: string) {
    if (!room) throw new Error('full');
    keys.set(key, text);
  },
});
vi.stubGlobal('window', { setTimeout: () => 0 });
vi.stubGlobal('location', { search: '', protocol: 'https:' });
vi.stubGlobal('document', { referrer: '' });

/** A child with three open games and the rounds of one lesson of three stars. */
beforeEach(() => {
  g3EndVisit();
  keys.clear();
  readDevice();
  room = true;
  Object.assign(state, freshState(), { rw3: rw3Default(), g3: g3Default() });
  state.g3!.open.football.push('fb-freekick', 'fb-keeper');
  g3Lesson(state.g3!, 3, true, false, today);
});

type Fields = Record<string, unknown>;
const ask = (type: string, fields: Fields = {}) => {
  const answer = g3Answer({ type: `g3:${type}`, req: 7, ...fields }) as (HostMessage & { award?: Award }) | null;
  return answer as (Fields & { award: Award }) | null;
};
const spend = (fields: Fields = {}) => ask('spend', { game: 'fb-freekick', ...fields });
const apply = (fields: Fields = {}) => ask('apply', { game: 'fb-freekick', score: 500, medal: 3, ...fields })!.award;

describe('rounds', () => {
  test('what may be played is decided here', () => {
    expect(spend({ game: 'sh-hit' })).toMatchObject({ req: 7, ok: false, index: 0 });
    expect(spend({ game: 'fb-duel' })).toMatchObject({ ok: false });
    const view = { budget: { normal: 2, gold: 1, total: 3 }, today: { rounds: 1 } };
    expect(spend({ mode: 'master', arena: 'a3' })).toMatchObject({
      ok: true,
      index: 1,
      mode: 'base',
      arena: 'club',
      view,
    });
    state.rw3!.lastDay = today;
    expect(spend({ mode: 'train' })).toMatchObject({ ok: true, mode: 'train', index: 1, last: false });
    expect(apply()).toBe(null);
    for (const _ of [1, 2, 3]) {
      spend();
      ask('begun');
    }
    expect(spend()).toMatchObject({ ok: true, gold: true, arena: 'gold', last: true });
    expect(g3Game(state.g3!, 'fb-freekick').a).toBe('club');
  });

  test('only the round granted last is credited, once, as what it was granted', () => {
    expect(apply()).toBe(null);
    spend();
    spend();
    expect(apply({ game: 'fb-keeper' })).toBe(null);
    expect(apply()).toBe(null);
    spend();
    expect(apply({ gold: true, mode: 'master' })).toMatchObject({ gold: false, mode: 'base', coins: 1, points: 2 });
    expect(apply()).toBe(null);
    expect([state.rw3!.coins, state.rw3!.pts]).toEqual([1, 2]);
  });

  test.each<[string, number, ...[type: string, req?: number][]]>([
    ['whose grant came too late', 4, ['spend', 1], ['unplayed', 1], ['unplayed', 1]],
    ['given up before its grant', 4, ['unplayed', 1], ['spend', 1], ['unplayed', 1]],
    ['that another has replaced', 3, ['spend', 1], ['spend', 2], ['unplayed', 1], ['begun'], ['apply']],
    ['whose pictures were lost in play', 4, ['spend', 1], ['begun'], ['unplayed', 1]],
    ['that was credited', 3, ['spend', 1], ['begun'], ['apply'], ['unplayed', 1]],
    ['of a page that was loaded anew', 4, ['spend', 1]],
    ['that a page loaded anew has left in play', 3, ['spend', 1], ['begun']],
  ])('a round %s is neither lost nor counted twice', (_, left, ...messages) => {
    for (const [type, req] of messages) {
      ask(type, { game: 'fb-freekick', score: 500, ...(type === 'unplayed' ? { round: req } : { req }) });
    }
    expect((ask('hello')!.view as HostMessage['view'])!.budget.total).toBe(left);
    expect(state.g3!.day.r).toBe(4 - left);
  });

  test('an app that was killed gives a round back whose play had not begun', () => {
    const leftAfterStart = () => {
      loadStateFrom(structuredClone(savedForm(state)));
      return (ask('hello')!.view as HostMessage['view'])!.budget.total;
    };
    spend();
    expect([leftAfterStart(), leftAfterStart()]).toEqual([4, 4]);
    spend();
    ask('begun');
    expect(leftAfterStart()).toBe(3);
    spend();
    g3EndVisit();
    expect(leftAfterStart()).toBe(3);
    state.rw3!.lastDay = today;
    spend({ mode: 'train' });
    loadStateFrom(structuredClone(savedForm(state)));
    expect(state.g3!.day).toMatchObject({ r: 1, t: 0 });
  });

  test('nonsense credits nothing wrong and leaves no long texts behind', () => {
    const long = 'ж'.repeat(1e6);
    const foreign = { toString: 1, valueOf: 1 };
    const before = JSON.stringify(savedForm(state)).length;
    for (const value of [long, foreign, [long], Number.NaN, null, { id: foreign }, -1e308]) {
      spend({ mode: value, arena: value });
      const fields = ['medal', 'feats', 'conds', 'legend', 'match', 'rec2', 'key', 'keyName', 'mode', 'gold'];
      apply({ ...Object.fromEntries(fields.map((field) => [field, value])), score: value });
      for (const type of ['comfort', 'hero', 'photo', 'error', 'nothing']) {
        ask(type, { comfort: { speed: value, vol: value, [long]: 1 }, hero: value, message: value, data: value });
      }
      spend({ game: value });
    }
    expect(state.rw3!.coins).toBeLessThanOrEqual(1);
    expect(state.g3!.comfort).toEqual({ speed: 1, assist: true });
    expect(JSON.stringify(savedForm(state)).length).toBeLessThan(before + 1000);
  });

  test('a second half of the lesson keeps what rounds have brought since the first', () => {
    const claim = (stars: number, again: boolean) => {
      lesson.best = { stars, told: 1, total: 3, caught: ['факт'], missed: [] };
      return rw3Claim(again)!;
    };
    const first = claim(1, false);
    const { g3, rw3 } = state;
    const [pts, coins] = [rw3!.pts, rw3!.coins];
    g3Game(g3!, 'fb-freekick').x = 3599;
    g3!.goals = { n: 0, p: [5, 2, 9], d: [1, 1, 0], got: [] };
    spend();
    const award = apply();
    const gifts = structuredClone({ cards: rw3!.cards, cel: rw3!.cel });
    expect(award.goalsDone!.map(({ t }) => t)).toEqual(['goal', 'set']);

    const second = claim(3, true);
    expect(state.rw3).toMatchObject({ ...gifts, pts: pts + second.delta + award.points });
    expect(state.rw3!.coins).toBe(coins - first.coins + second.coins + award.coins);
    expect(state.events.filter(({ t }) => t === 'Мастер игры: Штрафной')).toHaveLength(1);
  });

  test('comfort options are repaired, and answered in any case', () => {
    expect(ask('comfort', { comfort: { speed: 0.7, reduced: true, vol: { music: 0.4 } } })!.view).toMatchObject({
      comfort: { speed: 0.7, assist: true, reduced: true, vol: { music: 0.4 } },
    });
    expect(ask('comfort', { comfort: { speed: 0.5 } })!.type).toBe('g3:comfortset');
    expect(ask('comfort', { comfort: [1] })!.view).toMatchObject({ comfort: { speed: 1, reduced: true } });
  });
});

test('the games button tells what is left', () => {
  const label = () => /aria-label="([^"]+)"/.exec(g3BtnHTML('home'))?.[1];
  expect(label()).toBe('Игры: раундов 4');
  state.g3!.day = { d: today, r: 8, p: 0, c: 0, t: 0 };
  expect([label(), g3BtnHTML('match')]).toEqual(['Игры: на сегодня всё', '']);
  state.g3 = g3Default();
  expect(label()).toBe('Игры: сначала история');
});

test.each([
  ['lessons', 5, 'football', '5 матчей дня'],
  ['lessons', 1, 'rivodezod', '1 выступление'],
  ['record', 1, 'football', 'Побить свой рекорд'],
  ['record', 2, 'football', 'Побить свой рекорд: 2 раза'],
  ['card', 2, 'rivodezod', '2 истории артистов: карточки станут серебряными'],
  ['newgame', 3, 'football', '3 раунда в игре «Вратарь»'],
  ['newgame', 3, 'rivodezod', '3 раунда в игре «»'],
  ['moon', 1, 'football', ''],
] as const)('goal %s × %i in %s: %s', (kind, target, world, text) => {
  expect(g3GoalText({ kind, target }, world)).toBe(text);
});

test('a master of all games is asked for gold', () => {
  const text = (world: World) => g3GoalText({ kind: 'levelup', target: 2 }, world);
  expect(text('football')).toBe('2 новых уровня мастерства');
  for (const id of state.g3!.open.football) g3Game(state.g3!, id).x = 3600;
  // On the stage no game is open yet.
  expect([text('football'), text('rivodezod')]).toEqual(['2 раза золото в играх', '2 новых уровня мастерства']);
  expect(g3GoalText({ kind: 'record', target: 4 }, 'football')).toBe('4 раза золото в играх');
});

test('who has every card in gold is asked for lessons', () => {
  for (const { name } of RW3_DECK) state.rw3!.cards[name] = 3;
  const text = (world: World) => g3GoalText({ kind: 'card', target: 1 }, world);
  expect([text('football'), text('rivodezod')]).toEqual(['1 матч дня', 'История артиста: карточка станет серебряной']);
});

test('a week is named by its days and finds its trophies', () => {
  expect(g3WeekRange('2025-12-15')).toBe('15–21\u00a0декабря');
  expect(g3WeekRange('2025-12-29')).toBe('29\u00a0декабря – 4\u00a0января');
  const won = (d: string, s = 5) => ({ k: 'cup', step: 0, s, d, c: '' }) as const;
  const trophies = (w: string) => g3WeekTrophies({ w } as never).map(({ d, s }) => `${d} ${s}`);
  state.rw3!.season.n = 6;
  // The third is from the first season, so it was won on that date of an earlier year.
  state.rw3!.trophies = [won('28.12'), won('29.12'), won('30.12', 1), won('04.01'), won('05.01')];
  expect(trophies('2025-12-29')).toEqual(['29.12 5', '04.01 5']);
  const day = (date: string) => won(rw3Date({ date }));
  const monday = g3Monday(today);
  state.rw3!.trophies = [day(today), day(addDays(today, 1))];
  expect(trophies(monday)).toHaveLength(1);
});

describe('photos', () => {
  const photo = (t: number, more: Fields = {}) =>
    ask('photo', {
      game: 'sh-look',
      kind: 'cover',
      medal: 3,
      bytes: 100,
      t,
      data: 'data:image/webp;base64,AAAA',
      date: '2026-05-01',
      ...more,
    });
  const times = () => g3PfList('look').map(({ t }) => t);

  test('the oldest without gold makes room; the cover is the newest gold one', () => {
    for (let t = 1; t <= 12; t++) photo(t, { medal: t === 4 ? 2 : 3 });
    photo(13, { medal: 2 });
    expect(times()).toEqual([13, 12, 11, 10, 9, 8, 7, 6, 5, 3, 2, 1]);
    photo(14, { medal: 1 });
    expect(times()[0]).toBe(14);
    expect(/data-id="([^"]+)"/.exec(g3PortfolioHTML('look'))?.[1]).toBe('sh-look:12');
    expect(Object.keys(JSON.parse(keys.get('zw_g3_photos')!))).toHaveLength(12);
  });

  test('on a new phone those of the old one leave room for each new one, and are kept', () => {
    for (let t = 1; t <= 12; t++) photo(t);
    keys.delete('zw_g3_photos');
    photo(13, { medal: 1 });
    expect([times(), state.g3!.portfolio.length]).toEqual([[13], 13]);
  });

  test('a guest’s are still there when the phone was killed before it had stored them under the child’s name', () => {
    photo(1);
    keys.set('zw_child', 'sonya');
    expect(times()).toEqual([1]);
    photo(2);
    expect(times()).toEqual([2, 1]);
  });

  test('what is no photo is refused', () => {
    const data = (length: number) => `data:image/png;base64,${'A'.repeat(length - 22)}`;
    photo(1, { data: data(16425) });
    photo(2, { data: 'data:image/svg+xml;base64,AAAA' });
    photo(3, { bytes: 12289 });
    photo(4, { game: 'sh-moon' });
    photo(5, { data: data(16424) });
    photo(5);
    expect(times()).toEqual([5]);
  });

  test('a full device keeps the photos it has', () => {
    for (let t = 1; t <= 12; t++) photo(t);
    room = false;
    photo(13);
    expect(times()).toEqual([12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1]);
    expect(state.g3!.portfolio).toHaveLength(12);
  });
});

test('after a year of daily lessons and games every goal set has been done, and the record still fits into one beacon', () => {
  Object.assign(state, playFor(365, today), {
    album: Object.fromEntries(DEFAULT_STORIES.map(({ id }) => [id, 3])),
    events: Array.from({ length: 20 }, () => ({ t: 'Матч дня + три звезды · турнир', v: '+5', d: '12.12' })),
    wcpm: Array.from({ length: 30 }, () => ({ d: '12.12', wpm: 102 })),
  });
  expect(state.g3!.goals.n).toBeGreaterThan(G3_GOAL_SETS.length);
  ensureDeck24();
  for (let t = 0; t < 24; t++) {
    ask('photo', {
      game: t % 2 ? 'sh-look' : 'sh-graffiti',
      kind: t % 2 ? 'cover' : 'painting',
      bytes: 12_000,
      t: Date.now() + t,
      data: 'data:image/webp;base64,AAAA',
      date: addDays(today, -t),
      key: 'big-city-lights',
      keyName: 'Огни большого города',
    });
  }
  expect(new TextEncoder().encode(JSON.stringify(savedForm(state))).length).toBeLessThan(0.7 * 65_536);
});
