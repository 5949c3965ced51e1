import { expect, test } from 'vitest';
import * as names from './names';

const { RW3_ARTISTS, RW3_COLORS, RW3_DECK, RW3_LEAGUES, RW3_PLAYERS, RW3_RPL, DECK_24 } = names;
const twins = (list: readonly string[]): string[] => list.filter((x, i) => list.indexOf(x) !== i);

test('the bank has the size that careers and older saves count on, and no name twice', () => {
  const leagues = Object.values(RW3_LEAGUES).map((league) => league.clubs.length);
  expect([RW3_RPL.length, ...leagues]).toEqual([16, 20, 20, 20, 18, 18]);
  // A name used in two lists would melt into one row.
  expect(Object.keys(RW3_COLORS)).toHaveLength(118);
  expect([DECK_24.length, RW3_PLAYERS.length, RW3_ARTISTS.length]).toEqual([24, 15, 32]);
  expect(twins(Object.values(RW3_COLORS).map(([short]) => short))).toEqual([]);
  expect(twins(RW3_DECK.map((card) => card.name.split(' ').pop()!))).toEqual([]);
  expect(twins(RW3_ARTISTS.flatMap((artist) => [artist.id, artist.n]))).toEqual([]);
});

test('a short name can be read on its crest', () => {
  const light = (color: string): number => {
    const [r, g, b] = [1, 3, 5].map((i) => (Number.parseInt(color.slice(i, i + 2), 16) / 255) ** 2.2);
    return 0.2126 * r! + 0.7152 * g! + 0.0722 * b!;
  };
  for (const [club, [short, color1, color2, dark]] of Object.entries(RW3_COLORS)) {
    expect(short, club).toMatch(/^[А-ЯЁ]{2,3}$/);
    const ink = dark ? 0.01 : 1;
    const contrast = (color: string): number => {
      const [a, b] = [light(color) + 0.05, ink + 0.05];
      return Math.max(a, b) / Math.min(a, b);
    };
    // The letters lie on both colours; their outline helps on the yard team's light green.
    expect(Math.min(contrast(color1), contrast(color2)), club).toBeGreaterThan(club === names.YARD_TEAM ? 1.5 : 3);
  }
});

test('performers have their part and role by place', () => {
  const parts = RW3_ARTISTS.map((artist) => artist.part);
  expect(parts.slice(0, 18)).toEqual(Array.from({ length: 18 }, (_, i) => ['ru', 'kpop', 'west'][i % 3]));
  expect(parts.slice(18, 26)).toEqual(Array.from({ length: 8 }, (_, i) => ['ru', 'kpop'][i % 2]));
  expect(new Set(parts.slice(26))).toEqual(new Set(['kpop']));
  const groups = RW3_ARTISTS.flatMap((artist, i) => (artist.role === 'Группа' ? [i + 1] : []));
  expect(groups).toEqual([2, 4, 5, 8, 11, 14, 17, 20, 22, 24, 26, 27, 28, 29, 30, 32]);
});
