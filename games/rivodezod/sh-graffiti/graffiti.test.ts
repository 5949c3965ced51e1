import { describe, expect, it, vi } from 'vitest';
import { headless, type Setting } from '../../core/headless';
import { runOf } from './bot';
import { hashStr, symbols } from './choice';
import { covFrac } from './contour';
import { inspection, pairing } from './debug';
import { rankOf, type Stats } from './final';
import { harmonyOf } from './harmony';
import { definition } from './index';
import { contourOf } from './mural';
import { decorChance, OFF } from './settings';
import './stencils.script';

const round = (o: Setting = {}) => headless(definition, { seed: 3, ...o });
type Played = ReturnType<typeof round>;
const statsOf = ({ result }: Played) => result!.stats as Stats;
const captain = { id: 'mira', name: 'Мира Звонкая', short: 'Мира', num: 7, role: '', photo: null, cel: null };

/** A finger follows a share of the phase's contour at 200 px/s, `below` px under it. */
function trace(played: Played, from = 0, to = 1, below = OFF): Played {
  const c = contourOf(played.state)!;
  const line = runOf(c, Math.floor(from * c.pts.length), Math.ceil(to * c.pts.length));
  return played.gesture(
    line.map(([x, y]) => [x, y + below]),
    20 * line.length,
  );
}
const toPhase = (played: Played, i: number) => played.until(() => played.state.phI === i, 60);

describe('what a round paints', () => {
  it('keeps the numbers that stored records rely on', () => {
    expect([hashStr(''), hashStr('a'), hashStr('Я')]).toEqual([2166136261, 0xe40c292c, 0x2a064b5e]);
    for (const drand of [decorChance(0), decorChance(7)]) {
      expect([drand(), drand()]).toEqual([expect.closeTo(0.3453671804, 9), expect.closeTo(0.5420505153, 9)]);
    }
  });

  it.each<[Setting, object]>([
    [
      { mode: 'trial:5', captain },
      { S1SRC: 'logo', S1K: 'horn', PORT: null },
    ],
    [{ mode: 'master' }, { S1SRC: 'theme', PORT: { dx: 0.08 } }],
    [
      { mode: 'master', captain, round: { hero: 'rivodezod' } },
      { S1SRC: 'friend', PORT: { dx: 0.1 } },
    ],
    [{ captain: { ...captain, name: '', short: '' } }, { S1SRC: 'base' }],
  ])('chooses its stencils by mode, friend and hero: %#', (setting, choice) => {
    expect(round(setting).state.choice).toMatchObject(choice);
  });

  it('can be played without the stencil library', () => {
    const library = globalThis.GR_STENCILS;
    globalThis.GR_STENCILS = undefined;
    const played = round({ mode: 'master', captain, round: { theme: 'night' }, bot: true, skill: 1 }).play();
    globalThis.GR_STENCILS = library;
    expect(statsOf(played)).toMatchObject({ s1: 'moon', s2: 'moon' });
    expect(played.medal).toBeGreaterThan(1);
  });

  it.each([640, 780])('never lets two stencils touch on a screen %i high', (h) => {
    const { state } = round({ size: { w: 360, h } });
    const { base, logo, friend, sym } = inspection(state).keys;
    const touching = [...base, ...logo, ...friend].flatMap((s1) =>
      [...sym, 'artist', 'rivodezod'].flatMap((s2) => {
        const { gap, ribbonGap, symbol } = pairing(state, s1, s2);
        return gap < 12 || ribbonGap < 5 || symbol.x1 > 352 ? [`${s1} ${s2}`] : [];
      }),
    );
    expect(touching).toEqual([]);
  });
});

describe('the can', () => {
  it('drips under a finger that has stopped dead', () => {
    const played = round();
    const { finger, state } = played;
    finger.down(100, 400);
    for (let i = 1; i <= 12; i++) played.step().finger.move(100 + 4 * i, 400);
    expect(played.step(30).state.dripsTotal).toBe(0);
    expect(played.step(15).state.dripsTotal).toBe(1);
    expect(played.step(23).state.dripsTotal).toBe(2);
    finger.up();
    toPhase(played, 1);
    expect([state.SC.drips, state.score]).toEqual([2 * state.DRIPN, 0]);
  });

  it('sprays for one finger, on the wall, and not across a change of phase', () => {
    const played = round();
    const { finger, state } = played;
    finger.down(180, 740);
    expect(played.step(5).state).toMatchObject({ paint: 1, spr: { on: false } });
    finger.move(180, 500);
    finger.down(60, 300, 2);
    finger.move(70, 300, 2);
    finger.up(2);
    expect(played.step(3).state.spr).toMatchObject({ on: true, x: 180, y: 500 - OFF });
    expect(toPhase(played, 1).step(5).state.spr.on).toBe(false);
    finger.cancel();
    finger.down(180, 500);
    expect(played.step().state.spr.on).toBe(true);
    expect(state.strokeId).toBe(2);
  });

  it('stays with a finger that lies still when another one touches the wall, and leaves a thumb with the next touch', () => {
    const { state, finger, step } = round();
    const [x, y] = state.C[0]!.pts[0]!;
    finger.down(x, y + OFF);
    for (const [id, holder] of [
      [2, 1],
      [3, 3],
    ] as const) {
      step(240);
      finger.down(180, y + OFF, id);
      expect(state.touch?.id).toBe(holder);
      finger.up(id);
    }
  });

  it('shakes itself when it is empty, and economy is lost for good', () => {
    const played = round();
    played.state.paint = 0.001;
    played.finger.down(180, 500);
    expect(played.step(30).state).toMatchObject({ paint: 0, refills: 0, spr: { on: false } });
    expect(played.step(30).state).toMatchObject({ paint: expect.closeTo(0.12, 1), refills: 1, spr: { on: true } });
    played.finger.up();
    played.state.paint = 1;
    expect(statsOf(played.play()).eco).toBe(0);
    expect(played.result!.feats).not.toContain('saver');
  });

  it.each([0, 3])('points a finger that lies on line %i to the place below it', (phase) => {
    const played = toPhase(round(), phase);
    // The highest point of the first line: from there the paint goes over the wall's edge.
    const [x, y] = contourOf(played.state)!.pts.reduce((top, point) => (point[1] < top[1] ? point : top));
    played.finger.down(x, y);
    expect(played.step(40).state.spr).toMatchObject({ on: phase > 0, hiT: expect.closeTo(0.65, 1) });
    played.finger.move(x, y + OFF);
    expect(played.step(4).state.spr.hiT).toBe(0);
  });

  it.each([1, 2, 3])('draws an unbroken line when a move comes every %i steps', (steps) => {
    const played = toPhase(round(), 5);
    const { finger, state } = played;
    finger.down(60, 600);
    for (let x = 60; x < 300; x += 6 * steps) {
      finger.move(x, 600);
      played.step(steps);
    }
    const xs = state.tagDabs.filter((_, i) => i % 2 === 0);
    expect(xs.length).toBeGreaterThan(55);
    expect(Math.max(...xs.map((x, i) => x - (xs[i - 1] ?? x)))).toBeLessThan(4);
  });

  it('is chosen by a tap during the fill, and fills with that colour', () => {
    const played = toPhase(round(), 4);
    const { L, grid } = played.state;
    played.gesture([[L.cans[2]!.x, L.cans[2]!.y]], 60);
    expect(played.state).toMatchObject({ sel: 2, paint: 1, strokeId: 0 });
    played.gesture(
      [70, 290].map((x) => [x, L.rib.y + OFF]),
      1100,
    );
    expect(grid.hist[3]).toEqual([0, 0, expect.any(Number), 0]);
    expect([played.step(15).state.covs[3]! > 0.6, grid.os]).toEqual([true, 0]);
  });
});

describe('scoring', () => {
  it('gives the bonus to a loop in one stroke, twice at most, and the friend a move', () => {
    const played = round({ captain, params: { s2: 'whale' } });
    for (const phase of [0, 1, 2, 3]) trace(toPhase(played, phase));
    expect(statsOf(played.play())).toMatchObject({ one: 200, ones: '11101', oneAll: true, move: true });
    expect(played.said.filter((word) => /приём|росчерк/.test(word))).toEqual(['Фирменный приём!', 'Одним росчерком!']);
  });

  it('gives none to a loop in two strokes', () => {
    const { state } = toPhase(trace(trace(round({ params: { s1: 'gem' } }), 0, 0.5), 0.5, 1), 1);
    expect([state.C[0].q > 0.9, state.C[0].one, state.SC.one]).toEqual([true, false, 0]);
  });

  it.each([
    [[], 0],
    [[330], 0.35],
    [[330, 188], 1],
    [[330, 21], 1],
    [[188, 200], 0.55],
    [[330, 188, 252], 0.6],
    [[0, 30, 180, 210], 0.3],
  ])('finds the hues %j harmonious by %d', (hues, harmony) => {
    expect(harmonyOf(hues.map((h) => ({ c: '', h })))).toBeCloseTo(harmony);
  });

  it.each([
    [0, 'Почти!', []],
    [0.4, 'Есть', ['applause']],
    [1, 'Золотая подпись!', ['applause']],
  ])('%d of a signature earns "%s"', (share, word, claps) => {
    const played = toPhase(round(), 5);
    const { said, sounds, ctx } = played;
    const before = said.length;
    ctx.almost = () => said.push('Почти!');
    if (share) trace(played, 0, share);
    played.until(() => played.state.stage === 'out');
    expect([said.slice(before), sounds.filter((sound) => sound === 'applause')]).toEqual([[word], claps]);
  });

  it.each([0, 0.2])('a fifth of a line is a finished picture, a bare wall is none: %d', (share) => {
    const played = round();
    if (share) trace(played, 0, share);
    expect(played.play().said.includes('Картина готова')).toBe(!!share);
  });

  it('ranks the totals', () => {
    expect([2050, 2049, 1900, 1500, 1000, 999].map(rankOf)).toEqual(['S', 'A', 'A', 'B', 'C', '']);
  });

  it.each([
    [1, 9],
    [0.7, 11],
  ])('at comfort speed %d ends the first line after %d s and the round on time', (speed, sec) => {
    const played = round({ speed });
    expect(played.until(() => played.state.stage === 'out').time).toBeCloseTo(sec, 1);
    expect(played.play().time).toBeCloseTo(58.7, 0);
  });

  it('lays a bare wall out anew on a new screen, and stretches a painting with the touches on it', () => {
    const played = round();
    const { state, inst, ctx } = played;
    const turn = (w: number, h: number) => inst.resize!((ctx.W = w), (ctx.H = h));
    turn(360, 640);
    expect(state.L).toMatchObject({ WY0: 99, WY1: 512, MH: 397, shS: 0.285, canTop: 530 });
    trace(played, 0, 0.5);
    const before = covFrac(state.C[0]);
    turn(360, 780);
    expect([state.L.H, covFrac(state.C[0]), before > 0.45]).toEqual([640, before, true]);
    const rest = state.C[0].pts.slice(Math.floor(state.C[0].pts.length / 2));
    played.gesture(
      rest.map(([x, y]) => [x, ((y + OFF) * 780) / 640]),
      20 * rest.length,
    );
    expect(toPhase(played, 1).state.C[0].q).toBeGreaterThan(0.9);
  });

  it.each(['base', 'trial:2', 'trial:3', 'trial:4'] as const)(
    'neither praises nor photographs a wall left after two lines: %s',
    (mode) => {
      const played = round({ mode });
      const photo = vi.spyOn(played.ctx, 'photo');
      for (const phase of [0, 1]) trace(toPhase(played, phase));
      expect(played.play()).toMatchObject({ medal: 0, result: { feats: [], stats: { painting: false } } });
      expect(photo).not.toHaveBeenCalled();
    },
  );

  it.each([
    ['trial:1', [true, true, true]],
    ['trial:2', [true, true, false]],
    ['trial:3', [true, true, false]],
    ['trial:4', [false, true, false]],
  ] as const)('takes only the conditions about the fill from a picture of lines alone: %s', (mode, conds) => {
    const played = round({ mode });
    const photo = vi.spyOn(played.ctx, 'photo');
    for (const phase of [0, 1, 2, 3, 5]) trace(toPhase(played, phase));
    expect([played.play().result!.conds, photo.mock.calls.length]).toEqual([conds, 1]);
  });

  it('photographs a painting, even a shaky one', () => {
    const played = round({ bot: true, skill: 0 });
    const photo = vi.spyOn(played.ctx, 'photo');
    expect([played.play().medal, photo.mock.calls.length]).toEqual([0, 1]);
  });
});

describe('the synthetic player', () => {
  const medals = (skill: number) => [1, 2, 3, 4].map((seed) => round({ seed, skill, bot: true }).play().medal);

  it('wins better medals with more skill', () => {
    expect(Math.max(...medals(0.3))).toBe(1);
    expect(Math.min(...medals(0.7))).toBe(2);
    expect(medals(1)).toEqual([3, 3, 3, 3]);
  });

  it('reaches every feat, and counts its S paintings', () => {
    const played = round({ skill: 1, bot: true, round: { rec2: 4 } }).play();
    expect(played.result!.feats).toEqual(definition.feats!.map(({ id }) => id));
    expect([played.run.score, statsOf(played).rec2]).toEqual([played.result!.score, 5]);
  });

  it.each([1, 2, 3, 4, 5] as const)('meets all conditions of trial %i, and an idle hand does not', (n) => {
    const mode = `trial:${n}` as const;
    const wins = (s2: string) => round({ mode, skill: 1, bot: true, params: { s2 } }).play().medal === 3;
    expect(Object.keys(symbols()).some(wins)).toBe(true);
    expect(round({ mode }).play().medal).toBeLessThan(3);
  });
});

it.each([
  ['sea', true],
  ['night', false],
])('races a record of the sea in the theme %s: %s', (theme, on) => {
  const ghost = { best: 1, score: [], input: [], snaps: [[0, { x: 0, y: 0, o: 0, th: 'sea' }]] as [number, object][] };
  expect(round({ round: { theme, ghost } }).ctx.ghost.on).toBe(on);
});
