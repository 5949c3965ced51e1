// A club's country and colours: the same in the career and in the games.
import { type Country, RW3_COLORS, RW3_LEAGUES } from './names';

/** The club at a place of its country's league, counted from 1. */
export const abroad = (country: Country, place: number): string => RW3_LEAGUES[country].clubs[place - 1] as string;

/** The foreign clubs of the ladder; any other club counts as English. */
export const RW3_COUNTRY: Readonly<Record<string, Country>> = {
  [abroad('eng', 1)]: 'eng',
  [abroad('eng', 2)]: 'eng',
  [abroad('eng', 3)]: 'eng',
  [abroad('eng', 5)]: 'eng',
  [abroad('eng', 10)]: 'eng',
  [abroad('esp', 1)]: 'esp',
  [abroad('esp', 2)]: 'esp',
  [abroad('ita', 6)]: 'ita',
  [abroad('ger', 1)]: 'ger',
  [abroad('fra', 1)]: 'fra',
};

/** Crest files under img/clubs by club name. None ship: every club has its drawn shield. */
export const RW3_LOGO: Readonly<Record<string, string>> = {};

/** Colours of clubs that no table knows. */
export const RW3_PALETTE = [
  ['#2756a6', '#f0f0f0'],
  ['#1d7a3a', '#e9f5ec'],
  ['#9b1b30', '#f6e7c8'],
  ['#e07b1f', '#1d2b4f'],
  ['#5b2a86', '#f2f2f2'],
  ['#0f6e6e', '#f2e8c9'],
  ['#c8102e', '#1f1f1f'],
  ['#3b4fa0', '#f5c400'],
] as const;

/** A name always falls on the same colour. */
export function hashN(name: string): number {
  let hash = 0;
  for (let i = 0; i < name.length; i++) hash = (hash * 31 + name.charCodeAt(i)) % 2 ** 32;
  return hash;
}

/** Three letters for the crest of a club that no table knows. */
export const shortOf = (name: string): string =>
  name
    .replace(/^(СШ|ФК)\s*/, '')
    .replace(/[«»"]/g, '')
    .slice(0, 3)
    .toUpperCase();

/** How a club is drawn (see `ClubColors`), also one that no table knows. */
export function rw3Colors(name: string): [short: string, color1: string, color2: string, dark: 0 | 1] {
  const [short, color1, color2, dark = 0] = RW3_COLORS[name] ?? [];
  if (short && color1 && color2) return [short, color1, color2, dark];
  const [first, second] = RW3_PALETTE[hashN(name) % RW3_PALETTE.length]!;
  return [shortOf(name), first, second, 0];
}
