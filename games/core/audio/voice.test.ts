import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { Award } from '../../../shared/bridge';
import type { GameLine } from '../../../shared/lines';
import { G3 } from '../g3';
import type { Meta, Run } from '../shell/types';
import { audio } from './engine';
import { voice } from './voice';

/** The page's player, whose files load when the test says so. */
class Player {
  static made = 0;
  static line = '';
  static loaded: () => void = () => {};
  private failed: (e: Error) => void = () => {};
  volume = 1;
  duration = 2;
  constructor() {
    Player.made++;
  }
  set src(path: string) {
    this.pause();
    Player.line = path.slice(-7, -4);
  }
  play() {
    return new Promise<void>((yes, no) => {
      Player.loaded = yes;
      this.failed = no;
    });
  }
  pause() {
    this.failed(new Error('interrupted'));
  }
}
const load = async (id: string) => {
  expect(Player.line).toBe(id);
  Player.loaded();
  await vi.advanceTimersByTimeAsync(0);
};
const spoken = () => voice.log.map((line) => line.id);

beforeEach(() => {
  vi.useFakeTimers();
  vi.unstubAllGlobals();
  vi.stubGlobal('Audio', Player);
  voice.log.length = 0;
  voice.busyUntil = 0;
  voice.current = null;
  Player.made = 0;
  audio.muted = false;
  G3.world = null;
  G3.meta = { settings: () => null, budget: () => ({ dayDone: true }) } as unknown as Meta;
});

it('one line at a time: ordinary lines wait for nobody, a forced one cuts in', async () => {
  const first = voice.play('017');
  expect(await voice.play('019')).toBe(false);
  await load('017');
  expect(await first).toBe(true);
  expect(await voice.play('019')).toBe(false);
  voice.play('020', { force: true });
  await load('020');
  expect(spoken()).toEqual(['017', '020']);
  vi.advanceTimersByTime(2001);
  voice.play('019');
  await load('019');
  expect(spoken()).toEqual(['017', '020', '019']);
  expect(Player.made, 'players, of which an iPhone lets only the first speak long after a touch').toBe(1);
});

it('a narrator turned down to nothing says nothing, and lowers no music', async () => {
  const duck = vi.spyOn(audio, 'duck');
  G3.meta.settings = () => ({ vol: { music: 1, sfx: 1, voice: 0 } }) as ReturnType<Meta['settings']>;
  expect(await voice.play('017')).toBe(false);
  expect([voice.busyUntil, duck.mock.calls.length]).toEqual([0, 0]);
});

it('a new request ends the one still loading, whatever becomes of that', async () => {
  const slow = voice.play('017');
  const next = voice.play('043', { force: true });
  expect(await slow).toBe(false);
  await load('043');
  expect(await next).toBe(true);
  expect(spoken()).toEqual(['043']);
  expect(voice.busyUntil).toBeGreaterThan(performance.now());
});

it('a forced line of a game waits for the countdown, and is dropped when its moment has passed', async () => {
  voice.count();
  await load('001');
  const late = voice.playForce('053', () => false);
  const fits = voice.playForce('054', () => true);
  await vi.advanceTimersByTimeAsync(2000);
  expect(spoken()).toEqual(['001']);
  await vi.advanceTimersByTimeAsync(200);
  await load('054');
  expect([await late, await fits]).toEqual([false, true]);
});

it('with the sound off, without a recording, or on a hidden page, there is silence at once', async () => {
  expect(await voice.play('018' as GameLine)).toBe(false);
  audio.muted = true;
  expect(await voice.play('017')).toBe(false);
  audio.muted = false;
  vi.stubGlobal('document', { hidden: true });
  void voice.play('017', { force: true });
  expect(voice.busyUntil).toBe(0);
});

describe('the poster says the most important thing', () => {
  const up = (level: number) => ({ levelUp: true, unlocked: [{ level, text: '', icon: '' }] });
  const record = (prev: number, more = {}) => ({ record: { prev, now: prev, isNew: false, beaten: false, ...more } });
  it.each<[string, object, object, string]>([
    ['a level that opens the trials', up(4), {}, '119'],
    ['a level without a line of its own', up(2), {}, '117'],
    ['a beaten record before the medal', { medal: 2, ...record(50, { beaten: true }) }, {}, '108'],
    ['gold in a master round', { medal: 3 }, { round: { mode: 'master' } }, '116'],
    ['a rare badge, new or not', { medal: 1, newFeats: ['a'] }, { result: { feats: ['r'] } }, '115'],
    ['just short of the record', { medal: 1, ...record(104) }, {}, '109'],
    ['a silver medal', { medal: 2, ...record(200) }, {}, '106'],
    // The first two rows have no medal either: they have used up the turns of '110' and '111'.
    ['no medal', {}, {}, '112'],
    ['no medal again', {}, {}, '110'],
  ])('%s', async (_, award, run, line) => {
    const base = { score: 100, medal: 0, levelUp: false, unlocked: [], newFeats: [], roundsLeft: 1, ...record(0) };
    const played = {
      def: { feats: [{ id: 'r', rare: true }] },
      round: { mode: 'base' },
      result: { feats: [] },
      ...run,
    };
    voice.poster({ ...base, ...award } as unknown as Award, played as unknown as Run);
    await load(line);
    expect(spoken()).toEqual([line]);
  });

  it('and then that the day is done, unless there are rounds or the child has gone', async () => {
    const run = { def: {}, round: { mode: 'base' }, result: null } as unknown as Run;
    const award = { score: 1, medal: 3, newFeats: [], roundsLeft: 0, ...record(0) } as unknown as Award;
    for (const [total, current] of [
      [0, run],
      [2, run],
      [0, null],
    ] as const) {
      voice.log.length = 0;
      G3.run = current;
      G3.meta.budget = () => ({ total, dayDone: true }) as ReturnType<Meta['budget']>;
      voice.poster(award, run);
      await load('107');
      await vi.advanceTimersByTimeAsync(2400);
      const isSaid = !total && !!current;
      if (isSaid) await load('014');
      expect(spoken()).toEqual(isSaid ? ['107', '014'] : ['107']);
      await vi.advanceTimersByTimeAsync(5000);
    }
  });
});
