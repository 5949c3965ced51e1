// The child's one record: its defaults, its stored form, and the repair of what was stored by older versions.

import type { ChildState, FeedEntry, World } from '../../../shared/child-state';
import { dayMonth } from '../../../shared/dates';
import { type Saved, stampOf } from '../../../shared/progress';
import { isNumber, isRecord } from '../../../shared/values';
import { rw3SyncOwned } from '../../rules/careers/lesson';
import { rw3Migrate, rw3SceneMigrate, sceneMigrateEvents } from '../../rules/careers/migrate';
import { rw3Repaired } from '../../rules/careers/repair';
import { DECK_24 } from '../../rules/careers/tables';
import { g3Unbegun } from '../../rules/rounds/budget';
import { g3Ensure, g3Valid } from '../../rules/rounds/record';
import { analyticsSrc } from '../usage';
import { keptEvents } from '../wallet/week';
import { holdRecord, keepRecord, readDevice } from './device';
import { dropKey, readKey, writeKey } from './storage';
import { __wiped, pushLast, pushState } from './sync';

const YARD = 'Дворовая команда';

export function freshState(): ChildState {
  return {
    base: 10,
    gold: 0,
    capDay: 35,
    stars: 0,
    match: 1,
    matchNeed: 10,
    sound: true,
    wcpm: [],
    readPos: { i: 0, date: '' },
    taskPos: { n: 0, date: '' },
    events: [],
    cards: { owned: [], pool: DECK_24.map((card) => ({ ...card })) },
    leagues: [YARD],
    transfers: 0,
    transfer: null,
    clubHistory: [],
    world: 'football',
    album: {},
    rw3: null,
    g3: null,
  };
}

/** Everything the app remembers. Every change ends with `saveState`. */
export const state: ChildState = freshState();

/** The child lives in the world of songs now, not in football. */
export const onStage = (): boolean => state.world === 'rivodezod';

/** The stored form. Field names and order are fixed: the parent's page and older versions read them. */
export function savedForm(s: ChildState) {
  return {
    base: s.base,
    gold: s.gold,
    goldDay: s.goldDay || '',
    capDay: s.capDay,
    stars: s.stars,
    match: s.match,
    matchNeed: s.matchNeed,
    sound: s.sound,
    nickname: s.nickname || '',
    wcpm: s.wcpm.slice(-30),
    skill: s.skill || 1,
    streak3: s.streak3 || 0,
    streakLow: s.streakLow || 0,
    challenge: s.challenge || null,
    pos: s.pos || { i: 0, date: '' },
    readPos: s.readPos || { i: 0, date: '' },
    taskPos: s.taskPos || { n: 0, date: '' },
    events: keptEvents(s.events),
    owned: s.cards.owned,
    pool: s.cards.pool,
    transfers: s.transfers || 0,
    clubHistory: (s.clubHistory || []).slice(0, 10),
    leagues: s.leagues,
    grade: childGrade(),
    transfer: null,
    world: s.world || 'football',
    album: s.album || {},
    rw3: s.rw3,
    g3: s.g3,
    cabinetGrade: s.cabinetGrade,
    src: analyticsSrc(),
    savedTs: Date.now(),
  };
}

/** Keeps the record on the device and plans its copy to the server. A device that refuses to store stays silent. */
export function saveState(): void {
  if (__wiped) return;
  keepRecord(savedForm(state));
  pushState();
}

/** Adds a line to the feed that the wallet and the parent's page show; `v` is the minutes it brought. A second half
 *  sets the feed back to before the first half's reward: of the lines since then, only those noted within
 *  `changeForGood` stay. */
export function noteEvent(t: string, v = ''): void {
  if (t) state.events.unshift({ t, v, d: dayMonth() });
}

/** Once at start. A device without a record keeps the defaults untouched. */
export function loadState(): void {
  const saved = readDevice();
  if (!saved) return;
  try {
    takeFields(state, saved);
    ensureDeck24();
    holdRecord(savedForm(state), stampOf(saved));
  } catch {
    // a broken record reads as a new device
  }
}

/** Takes a copy from the server or another tab. Nothing of the record that was here before is carried over: it may be
 *  another child's. */
export function loadStateFrom(saved: Saved, savedTs = stampOf(saved)): void {
  for (const key of Object.keys(state)) delete (state as unknown as Saved)[key];
  Object.assign(state, freshState(), { nickname: '' });
  takeFields(state, saved);
  takeGrade(saved);
  ensureDeck24();
  holdRecord(savedForm(state), savedTs);
}

/** The device keeps the grade under a key of its own; to other devices it travels inside the record. */
export function takeGrade({ grade, cabinetGrade }: Saved): void {
  if (isNumber(cabinetGrade)) state.cabinetGrade = cabinetGrade;
  if (!isGrade(grade) || grade === childGrade()) return;
  state.grade = grade;
  if (!writeKey('zw_grade', String(grade))) dropKey('zw_grade');
}

const isGrade = (x: unknown): x is number => x === 1 || x === 2 || x === 3 || x === 4;
const isText = (x: unknown): x is string => typeof x === 'string';
const isFlag = (x: unknown): x is boolean => typeof x === 'boolean';
const isList = Array.isArray;

/** Takes each field that has its proper shape; any other keeps the value it has. A stored null is a value too:
 *  it reads as 0, "" or off. */
function takeFields(s: ChildState, saved: Saved): void {
  for (const key of [
    'base',
    'gold',
    'capDay',
    'stars',
    'match',
    'matchNeed',
    'streak3',
    'streakLow',
    'transfers',
    'cabinetGrade',
  ] as const) {
    const value = saved[key] === null ? 0 : saved[key];
    if (isNumber(value)) s[key] = value;
  }
  for (const key of ['goldDay', 'nickname'] as const) {
    const value = saved[key] === null ? '' : saved[key];
    if (isText(value)) s[key] = value;
  }
  if (isFlag(saved.sound) || saved.sound === null) s.sound = !!saved.sound;
  if (isNumber(saved.skill) && saved.skill) s.skill = saved.skill;
  if (isText(saved.challenge) || saved.challenge === null) s.challenge = saved.challenge;
  // A faster measure comes from a recording that was stopped at once.
  if (isList(saved.wcpm))
    s.wcpm = saved.wcpm.filter((m) => isRecord(m) && isNumber(m.wpm) && m.wpm > 0 && m.wpm <= 260);
  for (const key of ['pos', 'readPos'] as const) {
    const value = saved[key];
    if (isRecord(value) && isNumber(value.i)) s[key] = { i: value.i, date: isText(value.date) ? value.date : '' };
  }
  if (isRecord(saved.taskPos) && isNumber(saved.taskPos.n)) {
    const { n, date, first } = saved.taskPos;
    s.taskPos = { n, date: isText(date) ? date : '', first: typeof first === 'boolean' ? first : undefined };
  }
  if (isWorld(saved.world)) s.world = saved.world;
  if (isRecord(saved.album)) s.album = takeAlbum(saved.album);
  if (isList(saved.events)) s.events = saved.events.filter(isFeedEntry);
  if (isList(saved.clubHistory)) s.clubHistory = saved.clubHistory.filter(isRecord) as ChildState['clubHistory'];
  for (const key of ['owned', 'pool'] as const) {
    const value = saved[key];
    if (isList(value)) s.cards[key] = value.filter((card) => isRecord(card) && isText(card.name));
  }
  if (isList(saved.leagues) && saved.leagues.length) s.leagues = saved.leagues.filter(isText);
  if (isRecord(saved.rw3) && saved.rw3.v === 1) s.rw3 = rw3Repaired(saved.rw3);
  if (g3Valid(saved.g3)) s.g3 = saved.g3;
}

/** An album holds one, two or three stars for a story, and nothing else. */
function takeAlbum(saved: Saved): ChildState['album'] {
  const album: ChildState['album'] = {};
  for (const [id, stars] of Object.entries(saved)) if (stars === 1 || stars === 2 || stars === 3) album[id] = stars;
  return album;
}

export function isWorld(x: unknown): x is World {
  return x === 'football' || x === 'rivodezod';
}

function isFeedEntry(x: unknown): x is FeedEntry {
  return isRecord(x) && isText(x.t);
}

/** Repairs and completes the record after every load: older saves know neither the careers nor the games. */
export function ensureDeck24(): void {
  const { owned, pool } = state.cards;
  const known = new Set([...owned, ...pool].map((card) => card.name));
  for (const card of DECK_24) if (!known.has(card.name)) pool.push({ ...card });
  if (!state.transfers) state.transfers = 0;
  if (!isList(state.clubHistory)) state.clubHistory = [];
  if (!isList(state.leagues) || !state.leagues.length) {
    state.leagues = [state.clubHistory[state.clubHistory.length - 1]?.club || YARD];
  }
  if (!isWorld(state.world)) state.world = 'football';
  if (!isRecord(state.album)) state.album = {};
  if (!state.rw3) {
    state.rw3 = rw3Migrate(state);
    state.match = 1;
  }
  if (!state.rw3.sc) {
    state.rw3 = rw3SceneMigrate(state.rw3);
    state.events = sceneMigrateEvents(state.events);
    state.rw3.sc = 1;
  }
  rw3SyncOwned(state);
  g3Ensure(state);
  if (state.g3) g3Unbegun(state.g3);
}

/** School grade 1 to 4; 3 when unknown. */
export function childGrade(): number {
  const grade = Number(readKey('zw_grade')) || state.grade || 3;
  return isGrade(grade) ? grade : 3;
}

/** When the page goes away the last state leaves at once. */
export function wirePageHide(): void {
  window.addEventListener('pagehide', () => {
    saveState();
    pushLast();
  });
}
