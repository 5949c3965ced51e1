import { describe, expect, it } from 'vitest';
import { readParams } from './params';

describe('address parameters', () => {
  it.each([
    ['?game=fb-keeper&bot&seed=42', { game: 'fb-keeper', bot: true, seed: 42 }],
    ['?seed=x', { seed: 0 }],
    ['?seed=-1', { seed: 4294967295 }],
    ['', { seed: null, grade: null, skill: 0.7, quality: 'auto', hero: 'artist', items: null, speed: null }],
    ['?grade=4&skill=2&mode=trial&arena=moon&hero=someone', { grade: null, skill: 1, mode: null, arena: null }],
    ['?skill=x&mode=trial:2&hero=rivodezod&host=yes', { skill: 0.7, mode: 'trial:2', hero: 'rivodezod', host: false }],
    ['?players=%D0%90+%D0%91,%D0%92&grade=1&grade=3', { players: ['А Б', 'В'], grade: 3 }],
    // A broken code must not stop the page.
    ['?cel=%E0%A4%A&theme=Sea1', { cel: '%E0%A4%A', theme: null }],
  ])('%s', (search, expected) => {
    expect(readParams(search)).toMatchObject(expected);
  });
});
