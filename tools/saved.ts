// Prepared devices: what local storage holds when a page opens, by name. Add yours here.
import { CAREERS } from '../app/career/testing';
import { playFor } from '../app/games/testing';
import { localDay } from '../shared/dates';
import type { World } from './browser';

type Stored = Record<string, string>;

/** A child whose parent has put off the consent, on a device without a family key. */
const settled = (world: World): Stored => ({
  zw_welcome: '1',
  zw_world_seen: '1',
  zw_consent: 'skip',
  zw_state_v1: JSON.stringify({ world, nickname: 'Соня', savedTs: 1 }),
});

/** A child in the middle of the school year, with the parent's consent and a family key. */
const pupil = (world: World): Stored => ({
  ...settled(world),
  zw_consent: '1',
  zw_consent_logged: '1',
  zw_family_key: 'fam_demo',
  zw_start: '2026-01-05',
});

/** The longest texts that a home screen can show. */
const longest = (world: World): Stored => ({
  ...pupil(world),
  zw_state_v1: JSON.stringify({
    world,
    nickname: 'Быстрый Смелый Сокол2026',
    gold: 25,
    challenge: 'Назови имена всех героев и расскажи, чем закончилась история',
    album: { 'w3-sapog-zanyat': 3, 'w3-kto-sel-pirog': 2, 'w3-osel-professor': 1 },
    events: Array.from({ length: 20 }, (_, i) => {
      const [day, month] = new Date(Date.now() - i * 36e5 * 12).toLocaleDateString('ru-RU').split('.');
      return {
        t: i % 3 ? 'Матч дня + три звезды · турнир' : 'Твоя сцена выросла: Концертный зал!',
        v: i % 3 ? `+${i % 5}` : '',
        d: `${day}.${month}`,
      };
    }),
    savedTs: 1,
  }),
});

/** A child at a moment of the careers. */
const career =
  (name: keyof typeof CAREERS) =>
  (world: World): Stored => ({
    ...pupil(world),
    zw_state_v1: JSON.stringify({ world, nickname: 'Соня', rw3: CAREERS[name](), wcpm: SPEEDS, savedTs: 1 }),
  });
const SPEEDS = [52, 58, 57, 66, 71].map((wpm, i) => ({ d: `0${i + 3}.11`, wpm }));

/** A child after so many days of lessons and games, with some of today's rounds left. */
const games =
  (days: number, left: number) =>
  (world: World): Stored => {
    const life = playFor(days, localDay(), left);
    return {
      ...pupil(world),
      zw_state_v1: JSON.stringify({ world, nickname: 'Соня', ...life, album: ALBUM, savedTs: 1 }),
    };
  };
const ALBUM = { 'w3-sapog-zanyat': 3, 'w3-kto-sel-pirog': 2, 'w3-osel-professor': 1 };

export const savedStates = {
  /** A device that has never seen the app. */
  new: (): Stored => ({}),
  settled,
  pupil,
  longest,
  'career-first': career('first'),
  'career-climbing': career('climbing'),
  'career-middle': career('middle'),
  'career-fullest': career('fullest'),
  'career-champion': career('champion'),
  'career-nineTours': career('nineTours'),
  'career-offers': career('offers'),
  'career-call': career('call'),
  'career-award': career('award'),
  'career-renewal': career('renewal'),
  'career-legend': career('legend'),
  'games-day': games(1, 8),
  'games-month': games(40, 5),
  'games-done': games(40, 0),
  'games-year': games(365, 8),
} satisfies Record<string, (world: World) => Stored>;

export type SavedName = keyof typeof savedStates;
