import { describe, expect, it } from 'vitest';
import { rng } from '../../../shared/rng';
import { type Item, kitMode, onTheme, variant } from './catalogue';
import { bestLook, evalLook, type Judging, lookOf, type Wish } from './judging';
import { genRail, ownedOf, placeOwned, secretsOf } from './rail';
import { type Family, KSECRET, SLOTS, THEMES } from './tables';
import { sheet } from './testing';

const racks = [sheet('sh-look-items'), sheet('sh-look-items2')];
const { byId } = kitMode(racks);

/** "cap" as it is, "cap~hot" recoloured, "cap!" from the pedestal. */
function thing(word: string): Item {
  const [id = '', fam] = word.replace('!', '').split('~');
  const it = { ...byId.get(id)!, rare: word.endsWith('!') };
  return fam ? variant(it, fam as Family) : it;
}
const things = (words: string) => words.split(' ').filter(Boolean).map(thing);

const ASTRONAUT = 'helmet-space space-jacket space-suit moon-boots visor planet-rings!';
const ORBIT: Wish = { t: 'line', v: 'orbit' };
const sec = [KSECRET.space];

describe('the two judges', () => {
  it.each<[string, Wish | null, Judging, object]>([
    ['', ORBIT, { strict: true }, { th0: 0, th: 0, det: 0, harm: 0 }],
    ['pyro!', null, {}, { th0: 1, det: 3, harm: 0 }],
    ['headband platforms', null, {}, { harm: 2 }],
    ['headband cape', null, {}, { harm: 3 }],
    ['headband bomber', null, {}, { harm: 2 }],
    ['headband flares cape', null, {}, { harm: 3 }],
    ['headband bomber cape', null, {}, { harm: 1 }],
    ['headband bomber flares cape', null, {}, { harm: 0 }],
    ['cargo boots', null, {}, { harm: 1 }],
    ['helmet-space~hot space-suit~hot', { t: 'fam', v: 'hot' }, { sec }, { th0: 4, th: 5, wishOk: true, det: 4 }],
    ['helmet-space space-suit visor', null, { cov: 4 }, { th0: 7, setN: 3, det: 4 }],
    [ASTRONAUT, ORBIT, { sec }, { th0: 9, th: 10, det: 10 }],
    [ASTRONAUT, ORBIT, { sec, overN: 2 }, { over: true, det: 7 }],
    [ASTRONAUT, null, { strict: true }, { det: 9 }],
    [ASTRONAUT, { t: 'line', v: 'dj' }, { strict: true }, { det: 7 }],
    [ASTRONAUT, null, { sec, th2: 'rock' }, { th0: 5, th: 6 }],
    ['hoodie-led visor wings-neon', null, {}, { over: true, det: 1 }],
  ])('mark "%s" for space, wishing %j under %j', (words, wish, cfg, marks) => {
    expect(evalLook(lookOf(things(words)), 'space', wish, cfg)).toMatchObject(marks);
  });

  it('have a best look, the first of equals', () => {
    const best = bestLook(things(`cap ${ASTRONAUT} helmet-space~ice cargo`), 'space', ORBIT, { sec });
    expect([best.v, best.eq.head?.id]).toEqual([20.06, 'helmet-space']);
    expect(bestLook([], 'space', null)).toMatchObject({ v: 0, eq: {} });
  });
});

describe('the search', () => {
  it.each(THEMES)('finds for %s the look that trying them all finds', (theme) => {
    const { cells, rare, wish, cov } = genRail(rng(3), theme, kitMode(racks), { tint: true });
    const pool = [...cells, rare];
    const cfg = { sec: secretsOf(theme), cov, strict: true, overN: 2 };
    const looks = SLOTS.reduce<Item[][]>(
      (all, slot) => all.flatMap((worn) => [worn, ...pool.filter((it) => it.slot === slot).map((it) => [...worn, it])]),
      [[]],
    ).map(lookOf);
    const values = looks.map((eq) => evalLook(eq, theme, wish, cfg)).map(({ th, det, n }) => 100 * (th + det) + n);
    expect(bestLook(pool, theme, wish, cfg).eq).toEqual(looks[values.indexOf(Math.max(...values))]);
  });
});

describe('the rail', () => {
  it.each(THEMES)(
    'of %s always holds the secret, and allows the marks that it promises',
    (theme) => {
      const reached: number[] = [];
      for (let seed = 1; seed <= 60; seed++) {
        const th2 = seed % 3 ? null : THEMES.filter((one) => one !== theme)[seed % 5];
        const gold = seed % 2 === 0;
        const rail = genRail(rng(seed), theme, kitMode(racks), { th2, gold, tint: true });
        const pool = [...rail.cells, rail.rare];
        const kinds = pool.map(({ kind }) => kind);
        expect(new Set(kinds).size).toBe(13);
        expect(kinds).toEqual(expect.arrayContaining(secretsOf(theme, th2).flat()));
        expect(rail.wave.filter((wave) => wave === 2)).toHaveLength(4);
        expect(pool.filter(({ goldV }) => goldV)).toHaveLength(gold ? 3 : 0);
        if (th2) expect(pool.filter((it) => onTheme(it, th2)).length).toBeGreaterThan(1);
        const { ev } = bestLook(pool, theme, rail.wish, { th2, sec: secretsOf(theme, th2), cov: rail.cov });
        expect(ev.th + ev.det).toBe(rail.max);
        reached.push(rail.max);
      }
      expect(Math.min(...reached)).toBeGreaterThanOrEqual(16);
    },
    60_000,
  );

  it('makes do with the first sheet alone', () => {
    const few = kitMode(racks.slice(0, 1));
    const rail = genRail(rng(1), 'space', few);
    expect([few.themes.length, rail.rare.id, rail.cells.length]).toEqual([6, 'wings-neon', 12]);
    expect(ownedOf(['s-mic'], few, true).size).toBe(0);
  });

  it.each([
    // It replaces its own kind; else a distractor of its slot; else any; but nothing of the theme or of a secret.
    ['high-tops cap high-tops~mint', 's-kometa-shoes', 'high-tops cap high-tops~ice'],
    ['cap boots', 's-kometa-shoes', 'cap high-tops~ice'],
    ['visor cap cargo', 's-costume s-siyanie-costume s-cape', 'visor sequin-jacket~gold-g cape'],
    ['visor space-suit', 's-mic', 'visor space-suit'],
  ])('"%s" with %s bought', (cells, bought, expected) => {
    const rail = { ...genRail(rng(1), 'space', kitMode(racks)), cells: things(cells) };
    placeOwned(rail, ownedOf(bought.split(' '), kitMode(racks), true), 'space', null);
    expect(rail.cells.map(({ id }) => id).join(' ')).toBe(expected);
  });
});
