import { describe, expect, it } from 'vitest';
import { headless, type Setting } from '../../core/headless';
import './data.script';
import { xq } from './geometry';
import { definition } from './index';
import type { Played } from './show';
import type { Stats } from './trials';

const newRound = (o?: Setting) => headless(definition, { seed: 0, ...o });
type Game = ReturnType<typeof newRound>;
const captain = { id: 'mira', name: 'Мира', short: 'Мира', num: 7, role: '', photo: null, cel: null };

const reach = (game: Game, sec: number) => game.until(() => game.state.R!.now() >= sec, 70);
const press = ({ state, finger }: Game, lane: number, id = 1) => finger.down(xq(state.GM, lane), state.GM.hitY, id);

/** Plays one note on its beat; a hold is left held. */
function strike(game: Game, note: Played): void {
  const { finger, state } = game;
  reach(game, note.t);
  press(game, note.lane, note.i);
  if (note.type === 'swipe') finger.move(xq(state.GM, 1) + (note.dir === 'left' ? -40 : 40), state.GM.hitY, note.i);
  if (note.type !== 'hold') finger.up(note.i);
}

/** Plays the open notes before this one without a flaw. */
function playTo(game: Game, count: number): void {
  for (const note of game.state.notes.slice(0, count).filter(({ state }) => state === 0)) {
    strike(game, note);
    if (note.end === null) continue;
    reach(game, note.end);
    game.finger.up(note.i);
  }
}

/** What the next note brings, in plain points. */
function worth(game: Game): number {
  const { state } = game;
  const note = state.notes.find((one) => one.state === 0)!;
  const before = state.score;
  strike(game, note);
  game.finger.up(note.i);
  return Math.round((state.score - before) / state.set.PK / 10) * 10;
}

it('takes the track from the address, a replay or a ghost, else from the seed', () => {
  const ghost = { best: 1, score: [], snaps: [], input: [], data: { track: 'pulse' } };
  const cases: [Setting, string][] = [
    [{ seed: 7 }, 'kvartal'],
    [{ seed: 7, params: { track: 'none' } }, 'kvartal'],
    [{ round: { ghost } }, 'pulse'],
    [{ round: { ghost, replay: { data: { track: 'wave' } } } }, 'wave'],
    [{ round: { ghost }, params: { track: 'drive' } }, 'drive'],
  ];
  for (const [setting, id] of cases) expect(newRound(setting).state.set.track.id).toBe(id);
});

describe('layers and the hall', () => {
  it('pays a note before it raises the layer, doubles at the top, and takes a layer and the hall for a miss', () => {
    const game = newRound();
    const s = game.state;
    playTo(game, 7);
    expect([worth(game), s.layer, worth(game)]).toEqual([300, 1, 600]);
    playTo(game, 32);
    expect([s.layer, s.hallOn, s.fx.led.text, worth(game)]).toEqual([4, true, 'ДРОП', 3000]);
    playTo(game, 48);
    expect([s.TS.halls, game.said.filter((word) => word === 'Зал поёт!').length], 'sings on quietly').toEqual([1, 1]);
    game.until(() => s.R!.stats.miss);
    expect([s.layer, s.hallOn, s.topT0, worth(game)]).toEqual([3, false, -1, 1200]);
  });

  it("opens the encore after twenty seconds on top, but not during the friend's solo", () => {
    const openedAt = (o: Setting) => {
      const game = newRound({ bot: true, skill: 1, ...o });
      const s = game.until(() => game.state.bisOpen, 70).state;
      return { onTop: s.R!.now() - s.topT0, afterSolo: s.R!.now() - s.set.SOLO_E, said: game.said };
    };
    expect(openedAt({}).onTop).toBeCloseTo(20, 1);
    const withFriend = openedAt({ captain });
    expect(withFriend.afterSolo).toBeCloseTo(1.6, 1);
    expect(withFriend.said).toEqual(expect.arrayContaining(['125', 'Фирменный приём!', 'Полный зал']));
  });
});

describe('fingers', () => {
  it('knows two halves in the warm-up and three thirds after it, and nothing at the top of the screen', () => {
    const game = newRound();
    const laneAt = (x: number, y = 600) => {
      game.finger.down(x, y);
      const lane = game.state.fingers.get(1)?.lane;
      game.finger.up();
      return lane;
    };
    expect([laneAt(170), laneAt(190), laneAt(190, 100)]).toEqual([0, 2, undefined]);
    reach(game, game.state.set.SWITCH_T + 0.2);
    expect([laneAt(110), laneAt(190), laneAt(250)]).toEqual([0, 1, 2]);
  });

  it.each<[string, (game: Game, id: number) => void, boolean]>([
    ['kept', () => {}, true],
    ['let go', ({ finger }, id) => finger.up(id), false],
    ['cancelled', ({ finger }, id) => finger.cancel(id), false],
    ['kept while the finger slides off its lane', ({ finger }, id) => finger.move(10, 600, id), true],
    ['cut by a pause', (game) => void game.pause(120_000), true],
    [
      'kept while another finger leaves its lane',
      (game) => {
        press(game, 2, 500);
        game.finger.up(500);
      },
      true,
    ],
  ])('a hold that is %s', (_, act, paid) => {
    const game = newRound();
    const s = game.state;
    const hold = s.notes.find(({ type }) => type === 'hold')!;
    playTo(game, hold.i);
    strike(game, hold);
    const { score } = s;
    act(game.step(3), hold.i);
    reach(game, hold.end! + 0.05);
    expect([s.score > score, hold.holdOk, s.R!.stats.combo]).toEqual([paid, paid, hold.i + 1]);
  });

  it('takes a swipe only in its direction, far enough, and never from a cancelled touch', () => {
    const cases = [
      { dx: 26, dy: 0, hit: 1 },
      { dx: 25, dy: 0, hit: 0 },
      { dx: -40, dy: 0, hit: 0 },
      { dx: 30, dy: 40, hit: 0 },
      { dx: 60, dy: 0, cancelled: true, hit: 0 },
    ];
    for (const { dx, dy, cancelled, hit } of cases) {
      const game = newRound();
      reach(game, game.state.hints[0].t).finger.down(180, 600);
      game.ctx.input._up(1, 180 + dx, 600 + dy, performance.now() + 60, cancelled);
      expect([dx, dy, game.state.R!.stats.hits]).toEqual([dx, dy, hit]);
    }
  });
});

describe('drumming', () => {
  const drum = (game: Game, times: number) => {
    for (let i = 0; i < times; i++) game.gesture([[300, 600]], 20);
  };

  it('costs nothing, but more than four touches without a note begin the run anew, and what they meet is no feat', () => {
    const game = newRound();
    const s = game.state;
    playTo(game, 8);
    reach(game, s.notes[7].t + 0.3);
    const { score } = s;
    drum(game, 4);
    expect([s.R!.stats.combo, s.layer, s.score]).toEqual([8, 1, score]);
    drum(game, 1);
    expect([s.R!.stats.combo, s.layer, s.score]).toEqual([0, 1, score]);
    playTo(game, 10);
    expect(s.notes.slice(7, 10).map(({ drummed }) => drummed)).toEqual([false, true, false]);
  });

  it('is not the second tap of a child who touches every note twice', () => {
    const game = newRound();
    const s = game.state;
    for (const note of s.notes.slice(0, 12)) {
      strike(game, note);
      game.step(6);
      press(game, note.lane);
      game.finger.up();
    }
    expect([s.R!.stats.combo, s.empty]).toEqual([12, 0]);
  });

  it('is not what a stall of the page makes of good touches', () => {
    const game = newRound();
    playTo(game, 8);
    drum(game, 4);
    game.stall(1500).step();
    drum(game, 4);
    expect(game.state.R!.stats.combo).toBeGreaterThanOrEqual(8);
  });

  it.each<[string, number, number]>([
    ['three fingers', 150, 0],
    ['three fingers', 250, 0],
    ['three fingers that slide', 150, 30],
    ['three fingers that slide', 250, 30],
    ['three fingers that slide', 300, 30],
  ])('%s every %i ms win nothing in any mode', (_, every, slide) => {
    for (const mode of ['base', 'master', 'trial:1', 'trial:4'] as const) {
      let next = 0;
      const { medal, result } = newRound({ mode }).play(({ time, finger }) => {
        if (time < next) return;
        next += every / 1000;
        for (const x of [60, 180, 300]) {
          finger.down(x, 600, x);
          finger.move(x + slide, 600, x);
          finger.up(x);
        }
      });
      expect([mode, medal, result!.feats]).toEqual([mode, 0, []]);
    }
  });
});

describe('whole rounds', () => {
  it.each<[Setting, number]>([
    [{ seed: 0 }, 275_000],
    [{ seed: 1, mode: 'train', speed: 0.7 }, 275_000],
    [{ seed: 2, mode: 'master', captain }, 555_000],
    [{ seed: 3, mode: 'trial:5', speed: 0.85 }, 300_000],
  ])('a flawless one gets the same score on any track and every feat: %o', (setting, most) => {
    const { result, said } = newRound({ ...setting, bot: true, skill: 1 }).play();
    expect(result!.score! / most).toBeCloseTo(1, 1);
    expect(result!.feats).toEqual(definition.feats!.map(({ id }) => id));
    expect(said).toContain('Бис!');
  });

  it('spreads the medals by skill', () => {
    const medals = (skill: number) =>
      [0, 1, 2, 3, 4, 5].map((seed) => newRound({ seed, skill, bot: true }).play().medal);
    expect(Math.max(...medals(0.3))).toBeLessThan(2);
    expect(Math.min(...medals(0.7))).toBeGreaterThan(0);
  });

  it('wins gold in every trial when nothing is missed, also in a slowed song', () => {
    for (const mode of ['trial:1', 'trial:2', 'trial:3', 'trial:4', 'trial:5'] as const) {
      for (const speed of [1, 0.7]) {
        const medals = [0, 1, 2, 3].map((seed) => newRound({ seed, mode, speed, skill: 1, bot: true }).play().medal);
        expect(medals, `${mode} at ${speed}`).toContain(3);
      }
    }
  });

  it('ends without a single touch, with no finale, no wait for a bow and nothing earned', () => {
    const { result, said, state } = newRound({ mode: 'trial:1', look: { celebrate: true } }).play();
    expect(result).toMatchObject({ score: 0, feats: [], conds: [false, false, false], delay: 900 });
    expect(result!.stats as Stats).toMatchObject({ almost: state.notes.length, acc: 0, layers: 1 });
    expect(said).toEqual([]);
  });
});
