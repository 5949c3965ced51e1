import { beforeEach, expect, test, vi } from 'vitest';
import { rw3Colors } from '../../shared/clubs';
import { RW3_TXT } from '../content/careers';
import { changeForGood, rw3 } from '../rewards/bound';
import { rw3Initial } from '../rewards/crest';
import { filled, safeColor, words } from '../rewards/words';
import { rw3Buy } from '../rules/careers/buy';
import { rw3Lesson } from '../rules/careers/lesson';
import { rw3Default } from '../rules/careers/record';
import { rw3PickOffers } from '../rules/careers/transfer';
import { finishLesson, startLesson } from '../shell/lesson';
import { RW3_VOICE } from '../shell/narrator';
import { noteEvent, state } from '../shell/record/state';
import { read } from '../shell/testing';
import { rw3Claim } from './claim';
import { rw3FinalHTML } from './final/final';
import { chronicle } from './match/chronicle';
import { rw3MatchHTML } from './match/match';
import { rw3Goal } from './panel/goal';
import { rw3ContractHTML } from './ritual/contract';
import { rw3PresentHTML } from './ritual/present';
import { rw3PressHTML } from './ritual/press';
import { rw3WindowHTML } from './ritual/window';
import { rw3ShopHTML } from './shop/shop';
import { rw3SquadHTML } from './squad/squad';
import { rw3TableHTML } from './table/table';
import { CAREERS } from './testing';
import { rw3TrophiesHTML } from './trophies/trophies';

beforeEach(() => {
  state.world = 'football';
  state.rw3 = rw3Default();
});

test('the bar of the careers names the next goal within reach', () => {
  const goal = (step: number, pts: number, tour: number) => {
    Object.assign(rw3(), { step, pts });
    rw3().season.tour = tour;
    const { kind, need, left } = rw3Goal();
    return [kind, need ?? left];
  };
  expect(goal(1, 300, 4)).toEqual(['step', 150]);
  expect(goal(1, 300, 5)).toEqual(['final', 5]);
  expect(goal(1, 450, 7)).toEqual(['offers', 3]);
  expect(goal(11, 9999, 9)).toEqual(['final', 1]);
  rw3().window = { next: null, offers: [], form: 2 };
  expect(rw3Goal()).toEqual({ kind: 'window', pct: 100 });
});

test('clubs without a row get their colours and letters from the name', () => {
  expect(rw3Colors('abc')).toEqual(['ABC', '#9b1b30', '#f6e7c8', 0]);
  expect(rw3Colors('СШ «Олимп»')).toEqual(['ОЛИ', '#3b4fa0', '#f5c400', 0]);
  expect(rw3Colors('Ракета')[1]).toBe('#1d7a3a');
  expect(rw3Initial('«abc»')).toContain('>A</text>');
  expect(rw3Initial('abc')).toContain('#3D7FD9');
});

test.each(['football', 'rivodezod'] as const)('what comes from a stored record cannot become markup: %s', (world) => {
  const nasty = '"><img src=x onerror=alert(1)>';
  const rw = CAREERS.offers();
  Object.assign(state, { world, rw3: rw });
  rw.cards[nasty] = 1;
  rw.pick = { football: nasty, rivodezod: nasty };
  rw.dream = { [world]: { name: nasty, color: nasty, chant: nasty } };
  Object.assign(rw, { look: nasty, num: nasty, cup: nasty, days: nasty, gAll: nasty });
  Object.assign(rw.season, { n: nasty, goals: nasty, wins: nasty, rank: nasty });
  Object.assign(rw.season.table[0]!, { w: nasty, f: nasty });
  rw.seen.rule = 1;
  const screens = [rw3TableHTML, rw3FinalHTML, rw3WindowHTML, rw3PressHTML, rw3ContractHTML, rw3PresentHTML];
  for (const screen of [...screens, rw3TrophiesHTML, rw3SquadHTML, rw3ShopHTML]) {
    expect(screen(), screen.name).not.toContain('<img src=x');
  }
  expect(safeColor('red;background:url(//x)', '#E8B23F')).toBe('#E8B23F');
});

test('a second half keeps what the games wrote into the feed after the first', () => {
  state.events = [];
  startLesson('task');
  finishLesson(1, '');
  rw3Claim(false);
  changeForGood(() => noteEvent('Мастер игры: Перекладина'));
  finishLesson(3, '');
  rw3Claim(true);
  expect(state.events.map(({ t }) => t)).toEqual(['Мастер игры: Перекладина']);
});

test('a fact told in another attempt is no missed chance', () => {
  const input = { stars: 1, told: 2, total: 5, kind: 'retell' } as const;
  const ctx = { date: '2026-01-05', world: 'football', rng: () => 0, preCoins: 0 } as const;
  const out = rw3Lesson(rw3(), input, ctx)!;
  out.caught = ['нашла фонарик', 'помогла ёжику'];
  out.missed = ['нашла фонарик', 'повесила его на дуб'];
  expect(read(chronicle(out))).toContain('Был момент: «повесила его на дуб» Ещё 1 факт — и будет');
  out.missed = ['помогла ёжику'];
  expect(read(chronicle(out))).not.toContain('Был момент');
});

test('the narrator says what the stamp says, and never tells of facts that were missed', () => {
  const heard = (stars: number, kind: 'retell' | 'read', told = 2 * stars) => {
    const ctx = { date: '2026-01-05', world: 'football', rng: () => 0, preCoins: 0 } as const;
    state.rw3 = rw3Default();
    const out = rw3Lesson(rw3(), { stars, told, total: 8, kind }, ctx)!;
    return /data-line="(.*?)"/.exec(rw3MatchHTML(out))?.[1];
  };
  expect([heard(3, 'retell'), heard(2, 'retell'), heard(3, 'read')]).toEqual(['F-05', 'F-04', 'F-04']);
  expect(heard(3, 'retell', 8)).toBe('F-08');
});

test('a match whose facts nobody has heard names none', () => {
  const ctx = { date: '2026-01-05', world: 'football', rng: () => 0, preCoins: 0 } as const;
  state.rw3 = rw3Default();
  const match = read(rw3MatchHTML(rw3Lesson(rw3(), { stars: 3, told: 0, total: 0, kind: 'retell' }, ctx)!));
  expect(match).toContain('Голы — «Пересказ»: 5');
  expect(match).not.toMatch(/факт/i);
});

test('of a raised card the narrator speaks aloud', () => {
  const heard: string[] = [];
  class Recording {
    set src(file: string) {
      heard.push(file);
    }
    play = async () => {};
    pause() {}
    removeAttribute() {}
  }
  vi.stubGlobal('Audio', Recording);
  vi.stubGlobal('location', { protocol: 'https:' });
  for (const id of ['F-05', 'F-32']) RW3_VOICE.add(id);
  state.rw3 = rw3Default();
  const ctx = { date: '2026-01-05', world: 'football', rng: () => 0, preCoins: 0 } as const;
  const out = rw3Lesson(rw3(), { stars: 3, told: 5, total: 5, kind: 'retell' }, ctx)!;
  rw3MatchHTML({ ...out, cardUp: { name: rw3().lineup[0]!, from: 1, to: 3 } });
  RW3_VOICE.clear();
  vi.unstubAllGlobals();
  expect(heard.at(-1)).toContain('F-32');
});

test('only a tour’s draw promises a point in the table', () => {
  state.rw3 = rw3Default();
  const lesson = { stars: 1, told: 2, total: 8, kind: 'retell' } as const;
  const ctx = { date: '2026-01-05', world: 'football', rng: () => 0, preCoins: 0 } as const;
  const [tour, friendly] = [1, 2].map(() => read(rw3MatchHTML(rw3Lesson(rw3(), lesson, ctx)!)));
  expect(tour).toContain('+1 в таблицу');
  expect(friendly).toContain('Товарищеский матч');
  expect(friendly).not.toContain('в таблицу');
});

test('a renewal stays one when game rounds have lifted the points over the threshold', () => {
  state.rw3 = CAREERS.renewal();
  rw3().pts = 449;
  expect(read(rw3WindowHTML())).toContain('До предложений других клубов — 1 очко');
  rw3().pts = 470;
  expect(read(rw3WindowHTML())).toContain('До предложений других клубов — 0 очков');
});

test('stars are drawn, and quotes inside quotes differ', () => {
  const club = (club: string) => filled('Почему именно «{club}»?', { club });
  expect(club('Ледокол')).toBe('Почему именно «Ледокол»?');
  expect(club('Академия «Ветроград»')).toBe('Почему именно «Академия „Ветроград“»?');
  expect(club('«Сольдорадо» / «Торрефуэго»')).toBe('Почему именно «„Сольдорадо“ / „Торрефуэго“»?');
  expect(words('на ★★★')).toContain('aria-label="3 звезды"');
});

test('a name out of a table stands where Russian leaves it as it is', () => {
  const texts = (value: unknown): string[] =>
    typeof value === 'string' ? [value] : Object.values(value ?? {}).flatMap(texts);
  // After a colon, a dash or a dot, or after a word for what it names: «игрок клуба «Бобры»», never «игрок «Бобры»».
  const fits = /(^|[:·—] |клуба? |историю |[Пп]очему именно )«?$/;
  const before = texts(RW3_TXT).flatMap((text) =>
    [...text.matchAll(/\{(club|cup|lg|t)\}/g)].map(({ index }) => text.slice(0, index)),
  );
  expect(before.filter((words) => !fits.test(words))).toEqual([]);
  expect(filled('Ты — игрок клуба «{club}»', { club: 'ФК «Одуванчик»' })).toBe('Ты — игрок клуба «Одуванчик»');
});

test('the shop sells for coins, once, and never below zero', () => {
  const rw = rw3();
  rw.coins = 35;
  const buy = (id: string, card?: string) => {
    const bought = rw3Buy(rw, 'football', id, card);
    return bought.ok ? rw.coins : bought.why === 'coins' ? -bought.need : bought.why;
  };
  expect(buy('s-cape')).toBe('none');
  expect(buy('f-cel-plane')).toBe(20);
  expect(rw.cel?.football).toBe('f-cel-plane');
  expect(buy('f-cel-plane')).toBe('owned');
  expect(buy('f-boots')).toBe(-5);
  const [first, second] = rw3PickOffers(rw, 'football') as [string, string];
  expect(buy('f-pick', 'Степан Передачин')).toBe('pick');
  expect(buy('f-pick', first)).toBe(0);
  expect(rw.cards[first]).toBe(1);
  rw.coins = 20;
  expect(buy('f-pick', second)).toBe(0);
  expect(rw.shop).toEqual({ 'f-cel-plane': 1 });
});
