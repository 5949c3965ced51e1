import { describe, expect, it, vi } from 'vitest';
import type { RoundMode } from '../../../shared/bridge';
import { headless, type Setting } from '../../core/headless';
import { qz } from '../../core/shell/ghost';
import './data.script';
import { ARTISTS, type Artist } from './choreography';
import { apos } from './geometry';
import { definition } from './index';
import { ringLook } from './picture/rings';
import { beatOf } from './show';
import { snapBeat, snapOf } from './snapshot';
import { songOf } from './song';

const newRound = (o?: Setting) => headless(definition, { seed: 0, ...o });
type Game = ReturnType<typeof newRound>;

/** Puts finger `id` under an artist, so many pixels aside. */
function point({ state, finger, ctx }: Game, id: number, j: Artist, aside = 0): void {
  const { x, y } = apos(state, j, beatOf(state) + 0.1);
  finger[ctx.input.pointers().has(id) ? 'move' : 'down'](x + aside, y + state.GM.off, id);
}

function both(game: Game): void {
  for (const j of ARTISTS) point(game, j, j);
}

/** Plays on to a beat; `turn` moves the fingers, flawlessly unless it is given. */
const playTo = (game: Game, b: number, turn: (game: Game) => void = both) =>
  game.until(() => {
    turn(game);
    return beatOf(game.state) >= b;
  }, 70);

/** The fingers that hold the two lights. */
const holders = ({ state }: Game) => state.spots.map(({ finger }) => finger?.id ?? null);

describe('the piece', () => {
  it.each([
    ['neon', [76, 9, 6], [68, 8, 4]],
    ['mirror', [28, 11, 6], [64, 8, 4]],
    ['chase', [52, 11, 7], [68, 9, 3]],
    ['circle', [80, 11, 6], [32, 9, 6]],
    ['stairs', [80, 11, 5], [40, 9, 6]],
    ['echo', [84, 11, 5], [52, 9, 5]],
  ])('%s is cut where its artists stand still, and is worth 6900 at every speed', (chart, slow, slowest) => {
    for (const [speed, left] of [
      [1, [undefined, 13, 8]],
      [0.85, slow],
      [0.7, slowest],
    ] as const) {
      const game = newRound({ speed, params: { chart } });
      const { CUT, accents, crossings } = game.state.piece;
      expect([CUT?.c1, accents.length, crossings.length]).toEqual(left);
      const { score } = game.play(both).result!;
      expect(score).toBeGreaterThan(6880);
      expect(score).toBeLessThanOrEqual(6900);
    }
  });

  it.each([
    ['base', 120, [32.25, 45, 55.5, 64.25, 82, 90, 94.5, 98.5]],
    ['master', 132, [32.75, 45, 56, 64, 82, 90, 94.5, 98.25]],
  ] as const)('finds the crossings in %s; a fake step makes no second one', (mode, BPM, crossings) => {
    expect(newRound({ mode }).state.piece).toMatchObject({ BPM, crossings });
  });

  it('is danced without the data script too', () => {
    vi.stubGlobal('SHL_DATA', undefined);
    const { result } = newRound({ seed: 3, mode: 'trial:1' }).play(both);
    vi.unstubAllGlobals();
    expect(result).toMatchObject({ conds: [true, true, true], stats: { chart: 'neon' } });
  });

  it("keeps each bar's chord and role after a cut", () => {
    // Bars 7 to 10 of Am G F E are gone.
    const { tracks, lengthSteps } = songOf(newRound({ seed: 7, speed: 0.85 }).state.piece);
    expect(lengthSteps).toBe(384);
    expect(tracks.pad!.chords!.slice(6, 8)).toEqual([
      [65, 69, 72],
      [64, 68, 71],
    ]);
    expect(tracks.kick!.pat![15]).toBe('X...X...X.X.XXXX');
    expect(tracks.hat!.pat![16]).toBe('x'.repeat(16));
    expect(tracks.lead!.notes![0]).toEqual([96, 77, 2, 1]);
    expect(tracks.pad!.chords![23]).toEqual([57, 60, 64, 69]);
    expect(tracks.bass!.notes!.pop()).toEqual([368, 45, 16, 1]);
  });
});

describe('play', () => {
  it('a flawless show earns every feat, and says so in order', () => {
    const { result, said, medal } = newRound().play(both);
    expect(result).toMatchObject({ stats: { pyro: '13/13', duets: '8/8', coverage: '100%' } });
    expect(result!.feats).toEqual(definition.feats!.map(({ id }) => id));
    expect(medal).toBe(3);
    const rare = ['Свет!', 'Два света', 'Стадион!', 'Шоу!'];
    expect(said.filter((word) => rare.includes(word))).toEqual(rare);
    // It comes right after an accent's word, which outranks it.
    expect(said).not.toContain('Быстрее!');
  });

  it('fingers that do not cross lose the crossing, and then a level', () => {
    const game = playTo(newRound(), 32.2);
    playTo(game, 38, () => {
      point(game, 0, 1);
      point(game, 1, 0);
    });
    expect(game.state).toMatchObject({ crossOk: 0, level: 1, drops: 1 });
    expect(game.ctx.seq.layer).toBe(1);
  });

  it('a finger takes the beam of the artist it lands under; a third one takes nothing', () => {
    // The artists have swapped sides, the beams have not.
    const game = playTo(newRound({ settings: { assist: false } }), 37, () => {});
    point(game, 5, 1);
    expect(holders(game)).toEqual([null, 5]);
    point(game, 6, 0);
    point(game, 7, 1);
    game.finger.cancel(5);
    expect(holders(game)).toEqual([6, null]);
  });

  it('who lights a standing artist keeps the light when a third finger comes; a thumb that lights nobody gives way', () => {
    const game = newRound({ params: { chart: 'neon' } });
    const { at, spots, GM } = playTo(game, 28).state;
    // Like a child's, a finger moves only when its light no longer lies on the artist.
    const stands = (j: Artist) => performance.now() - spots[j].finger!.still.t > 3200;
    game.until(() => {
      for (const j of ARTISTS) if (spots[j].cred < 0.9) point(game, j, j);
      return ARTISTS.some(stands);
    }, 40);
    game.finger.down(at[0].x + 40, at[0].y, 7);
    expect(holders(game)).toEqual([0, 1]);
    game.finger.up(7);
    game.finger.move(GM.W - 8, 0.7 * GM.H, 1);
    for (let i = 0; i < 200; i++) point(game.step(), 0, 0);
    point(game, 7, 1);
    expect(holders(game)).toEqual([0, 7]);
  });

  it.each([
    ['one finger is put down anew', [0]],
    ['both are', [0, 1]],
    ['a pause holds the show', []],
  ] as const)('a late hand steers its own light again after a crossing where %s', (_, lifted) => {
    const game = newRound({ params: { chart: 'echo' } });
    const late = (held: readonly Artist[]) => () => {
      for (const j of held) {
        const { x, y } = apos(game.state, j, beatOf(game.state) - 0.7);
        game.finger[game.ctx.input.pointers().has(j) ? 'move' : 'down'](x, y + game.state.GM.off, j);
      }
    };
    for (const b of game.state.piece.crossings.slice(0, 3)) {
      playTo(game, b, late(ARTISTS));
      if (!lifted.length) game.pause();
      for (const j of lifted) game.finger.up(j);
      playTo(game, b + 0.5, late(lifted.length ? ARTISTS.filter((j) => !lifted.some((one) => one === j)) : ARTISTS));
      playTo(game, b + 3, late(ARTISTS));
      expect(holders(game), `crossing ${b}`).toEqual([0, 1]);
    }
  });

  it('a finger on the dancer herself takes her beam, though the one behind stands nearer to the light', () => {
    const game = newRound({ params: { chart: 'chase' } });
    const { at, GM } = game.step().state;
    game.finger.down(at[0].x, at[0].y - GM.ah / 2);
    expect(holders(game)).toEqual([1, null]);
  });

  it.each([
    ['base', 'scored'],
    ['master', 'missed'],
  ] as const)('two short holds add up: in %s the accent is %s', (mode, st) => {
    const game = newRound({ mode });
    playTo(game, 11, ({ state }) => {
      const t = (beatOf(state) - 7.75) * state.piece.BEAT;
      point(game, 0, 0, t < 0.3 || (t > 0.5 && t < 0.76) ? 0 : 50);
    });
    expect(game.state.rings[0]!.st).toBe(st);
  });

  it.each([true, false])('one finger gets help after a near miss: %s', (assist) => {
    const { result } = newRound({ bot: true, skill: 1, params: { bot1: '1' }, settings: { assist } }).play();
    expect('helpSec' in result!.stats!).toBe(assist);
    expect(result!.feats).not.toContain('all-duets');
  });

  it.each([1, 0.85, 0.7])('one touch and then nobody: no medal and no feat at speed %d', (speed) => {
    for (const chart of ['neon', 'mirror', 'chase', 'circle', 'stairs', 'echo'])
      for (const forgotten of [false, true]) {
        const game = playTo(newRound({ speed, params: { chart } }), 4, (game) => point(game, 0, 0));
        if (!forgotten) game.finger.up(0);
        expect([game.play().medal, game.result!.feats], `${chart}, finger left there: ${forgotten}`).toEqual([0, []]);
      }
  });

  it('a gold round never falls below its first level', () => {
    expect(newRound({ gold: true, settings: { assist: false } }).play().state).toMatchObject({ level: 1 });
  });

  it('a stall is forgiven and costs no coverage; a pause keeps the beat', () => {
    const game = playTo(newRound(), 7.5);
    game.pause(120_000).step();
    expect(beatOf(game.state)).toBeCloseTo(7.55, 1);
    game.stall(1500).play(both);
    expect(game.result!.stats).toMatchObject({ excused: 1, pyro: '12/13', coverage: '100%' });
    expect(game.ctx.assist()).toBe(0);
  });

  it('the medals spread over the skills', () => {
    const median = (skill: number) =>
      [0, 1, 2, 3, 4, 5, 6].map((seed) => newRound({ seed, skill, bot: true }).play().medal).sort()[3];
    expect([0.3, 0.7, 1].map(median)).toEqual([0, 2, 3]);
  });

  it.each([1, 2, 3, 4, 5])('every condition of trial %i can be met at every speed', (n) => {
    for (const speed of [1, 0.85, 0.7]) {
      const { result } = newRound({ mode: `trial:${n}` as RoundMode, speed }).play(both);
      expect(result!.conds, `at ${speed}`).toEqual([true, true, true]);
    }
    const unplayed = newRound({ mode: `trial:${n}` as RoundMode, speed: 0.7 }).play();
    expect(unplayed.result!.conds).toEqual([false, false, false]);
  });
});

describe("the record's replay", () => {
  it('shows an unplayed ring only round its beat', () => {
    const [ring] = newRound().state.rings;
    const looks = [5.9, 7, 9, 10.1].map((b) => ringLook(ring!, { b, live: false }));
    expect(looks).toEqual([null, 'waiting', 'open', null]);
  });

  it('keeps the fraction of a beat in the final, also when stored', () => {
    const { state } = playTo(newRound(), 104.4);
    expect(snapBeat(qz(snapOf(state)))).toBeCloseTo(beatOf(state), 1);
  });
});

it('puts a big word above one that still shows', () => {
  // In this dance the lasers come a moment before the partner's entrance.
  const game = newRound({ seed: 5 });
  const banner = vi.spyOn(game.ctx, 'banner');
  playTo(game, 27);
  const heightOf = (word: string) => banner.mock.calls.find(([text]) => text === word)![1]!.y;
  expect(heightOf('Лазеры!')).toBe(0.3);
  expect(heightOf('Два света')).toBeLessThan(0.25);
});
