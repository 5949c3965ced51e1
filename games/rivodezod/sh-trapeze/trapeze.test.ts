import { describe, expect, it, vi } from 'vitest';
import { headless, type Setting } from '../../core/headless';
import type { Ctx2D } from '../../kit/contract';
import type { Rig } from './act';
import { type Caught, doCatch, pointsOf } from './catch';
import { K } from './constants';
import { TURN } from './geometry';
import { moveDome } from './hall';
import { definition } from './index';
import { handUp, hintOf } from './overlay';
import { canJump, flightTest } from './predict';
import { drawPlat } from './rigging';
import { nextRig } from './rigs';

const newRound = (o?: Setting) => headless(definition, o);
const playRound = (o?: Setting) => newRound({ ...o, bot: true }).play();
type Played = ReturnType<typeof newRound>;

const press = ({ finger }: Played, id?: number) => finger.down(180, 600, id);
const lift = ({ finger }: Played, cancel = false) => (cancel ? finger.cancel() : finger.up());

/** Swings, and lets go when the flight would bring the hands right onto the bar. */
function catchOne(played: Played): void {
  const a = played.state;
  press(played);
  played.until(() => {
    const { th, om } = a.hero;
    return canJump(th, om) && flightTest(a, th, om, 0).d < 0.25 * K.R0;
  });
  lift(played);
  played.until(() => a.hero.st !== 'fly');
  expect(a.catches).toBe(1);
}

describe('the swing and the finger', () => {
  it('lets go only in the front half of a forward swing', () => {
    const cases = [
      { th: 0, om: 0.36, cancel: false, st: 'fly' },
      { th: 0, om: 0.35, cancel: false, st: 'swing' },
      { th: -0.01, om: 3, cancel: false, st: 'swing' },
      { th: 0.5, om: 2, cancel: true, st: 'swing' },
    ];
    for (const { th, om, cancel, st } of cases) {
      const played = newRound();
      press(played);
      Object.assign(played.state.hero, { th, om });
      lift(played, cancel);
      expect([th, om, played.state.hero.st]).toEqual([th, om, st]);
    }
  });

  it('stays on the bar when a pause takes the finger away, and obeys the next one', () => {
    const played = newRound();
    const { hero } = played.state;
    press(played);
    Object.assign(hero, { th: 0.3, om: 2 });
    lift(played.pause());
    expect(hero.st).toBe('swing');
    press(played);
    lift(played);
    expect(hero.st).toBe('fly');
  });

  it('decides by the last finger, and only by fingers of this trapeze', () => {
    const played = newRound();
    const a = played.state;
    press(played);
    press(played, 2);
    Object.assign(a.hero, { th: 0.3, om: 2 });
    lift(played);
    expect(a.hero.st).toBe('swing');
    a.session++;
    played.finger.up(2);
    expect(a.hero.st).toBe('swing');
  });

  it.each([
    ['keeps a long hold when another finger touches the glass beside it', 5, 'swing'],
    ['lets the playing hand let go beside a thumb that rests', 20, 'fly'],
  ])('%s', (_, held, st) => {
    const played = newRound();
    const { hero } = played.state;
    press(played);
    played.step(240);
    press(played, 2);
    played.step(held);
    Object.assign(hero, { th: 0.3, om: 2 });
    played.finger.up(2);
    expect(hero.st).toBe(st);
    lift(played);
    expect(hero.st).toBe('fly');
  });

  it('grows while the finger pushes, and dies down without it', () => {
    const top = (hold: boolean): number => {
      const played = newRound();
      press(played);
      if (!hold) lift(played);
      let highest = 0;
      for (let i = 0; i < 60 * 6; i++) {
        played.step();
        highest = Math.max(highest, played.state.hero.th);
      }
      return highest;
    };
    expect(top(true)).toBeGreaterThan(K.START + 0.2);
    expect(top(false)).toBeLessThan(K.START);
  });

  it('counts pushes from the back to the top as clean, until one brakes the way back', () => {
    const played = newRound();
    const a = played.state;
    const push = (letGoAt: number) => {
      press(played);
      played.until(() => a.hero.th > 0 && a.hero.om < letGoAt);
      lift(played);
      played.until(() => a.hero.th < 0 && a.hero.om > 0);
      return a.pumpRun;
    };
    expect([push(0), push(0), push(0), push(-2), a.maxPump]).toEqual([1, 2, 3, 0, 3]);
  });

  it('counts no quick taps at the back as pushes, and shows that a push is held', () => {
    const played = newRound();
    for (let i = 0; i < 3; i++) {
      press(played);
      lift(played);
    }
    expect([played.state.maxPump, hintOf(played.state)]).toEqual([0, 'press']);
  });

  it('queues five somersaults at most', () => {
    const played = newRound();
    press(played);
    Object.assign(played.state.hero, { th: 0.3, om: 3 });
    lift(played);
    for (let i = 0; i < 8; i++) {
      press(played);
      lift(played);
    }
    expect(Math.round(played.state.hero.rotT / TURN)).toBe(5);
  });
});

describe('the hints', () => {
  it('go on after the first wave until the child has learnt to fly', () => {
    const played = newRound();
    const a = played.state;
    played.time = K.WAVE2;
    played.step(180);
    expect([a.wave, hintOf(a)]).toEqual([1, 'press']);
    a.catches = 2;
    expect(hintOf(a)).toBeNull();
  });

  it.each([1, 0.85, 0.7])('a child who follows the first sign a moment later is caught, at speed %f', (speed) => {
    for (let seed = 0; seed < 5; seed++) {
      const played = newRound({ seed, speed });
      const a = played.state;
      press(played);
      played.until(() => handUp(a) || a.zone.now).step(20);
      lift(played);
      played.until(() => a.hero.st !== 'fly');
      expect(a.catches).toBe(1);
    }
  });
});

describe('a catch', () => {
  it('is worth its somersaults, its hands and its catcher', () => {
    const plain: Caught = { fl: 0, clean: false, catcher: false, final: false, big: false };
    const cases: [Partial<Caught>, chain: number, points: number][] = [
      [{}, 5, 200],
      [{ clean: true }, 1, 300],
      [{ catcher: true }, 3, 500],
      [{ fl: 1 }, 1, 300],
      [{ fl: 1 }, 8, 400],
      [{ fl: 2 }, 2, 600],
      [{ fl: 3, clean: true, catcher: true }, 2, 1200],
    ];
    for (const [c, chain, points] of cases) expect(pointsOf({ ...plain, ...c }, chain)).toBe(points);
  });

  it('is called by its best name', () => {
    const cases: [fl: number, rig: Partial<Rig>, d: number, word?: string][] = [
      [0, {}, 0.45],
      [0, {}, 0.44, 'Идеально'],
      [2, {}, 0, 'Двойное!'],
      [5, {}, 0, 'Сальто ×5'],
      [0, { type: 'catcher' }, 0, 'Ловец!'],
      [1, { type: 'catcher' }, 0, 'Ловец! ×1'],
      [3, { type: 'catcher', final: true }, 0, 'Финал!'],
    ];
    for (const [fl, rig, d, word] of cases) {
      const { state: a, said } = newRound();
      a.hero.rotT = fl * TURN;
      Object.assign(a.tgt!, rig);
      doCatch(a, d, 1);
      expect(said.find((text) => !/^\d+$/.test(text))).toBe(word);
    }
  });

  it('is out of reach for a hero who is still tucked', () => {
    const played = newRound();
    const a = played.state;
    press(played);
    played.until(() => handUp(a)).step(15);
    lift(played);
    for (let i = 0; i < 5; i++) press(played);
    played.until(() => a.hero.st !== 'fly');
    expect([a.hero.st, a.hero.slip, a.catches, a.falls]).toEqual(['fall', true, 0, 1]);
  });

  it('can be clean without a somersault', () => {
    for (let seed = 0; seed < 5; seed++) {
      const played = newRound({ seed });
      catchOne(played);
      expect([played.state.flipsTotal, played.state.cleanN, played.state.score]).toEqual([0, 1, 300]);
    }
  });

  it('ignores the finger that held on', () => {
    const played = newRound();
    const a = played.state;
    press(played);
    Object.assign(a.hero, { th: 0.3, om: 3 });
    lift(played);
    // The tap for a somersault stays down through the catch.
    press(played);
    doCatch(a, 0, 1);
    Object.assign(a.hero, { th: 0.4, om: 2 });
    lift(played);
    expect(a.hero.st).toBe('swing');
  });

  it('ends in the net when the hands come nowhere, and the hero goes on from his platform', () => {
    const played = newRound();
    const a = played.state;
    catchOne(played);
    const { cur } = a;
    press(played);
    Object.assign(a.hero, { th: 0.05, om: 0.5 });
    lift(played);
    played.until(() => a.hero.st === 'stand');
    expect([a.falls, a.chain, a.cur]).toEqual([1, 0, cur]);
  });
});

describe('the rigs', () => {
  it('come from the seed and their number alone', () => {
    const rigs = (seed: number, t: number) => {
      const a = newRound({ seed }).state;
      return [1, 2, 3].map(() => nextRig(a, a.cur, t));
    };
    expect(rigs(7, 0)).toEqual(rigs(7, 0));
    expect(rigs(7, 0)).not.toEqual(rigs(8, 0));
    // Another wave changes the kind, never the rhythm.
    const rhythm = (t: number) => rigs(7, t).map(({ w, ph }) => [w, ph]);
    expect(rhythm(20)).toEqual(rhythm(0));
    expect(rigs(7, 0).every(({ type, amp }) => type === 'bar' && amp === 0)).toBe(true);
  });

  it('end with the last catcher, wherever the hero is at that time', () => {
    const played = newRound();
    const a = played.state;
    played.time = K.FINAL;
    played.step();
    expect([a.tgt!.final, a.finalShown]).toEqual([true, true]);
    expect(nextRig(a, a.cur, K.FINAL).final).toBe(true);
  });
});

describe('the picture', () => {
  it('moves the dome with the camera, but not with its zoom', () => {
    const a = newRound().state;
    const camera = vi.fn();
    Object.assign(a.ctx, { bg: { camera } });
    for (const [x, z] of [
      [2000, 0.72],
      [2000, 1.35],
      [2100, 1.35],
    ]) {
      Object.assign(a.cam, { x, z });
      moveDome(a);
    }
    const [far, near, onward] = camera.mock.calls.map(([x]) => x as number);
    expect(near).toBe(far);
    expect(onward).toBeGreaterThan(near!);
  });

  it('puts the glow on the head of the microphone, whatever the size of the hero', () => {
    const a = newRound({ look: { items: ['s-mic'] } }).state;
    const frames = [{ x: 0, y: 0, w: 46, h: 164, ppm: 100 }];
    const [sprite, glow] = [vi.fn(), vi.fn()];
    const atlas = () => ({ img: {}, frames, anims: { 'plat-club': [0], mic_stand: [0] } });
    Object.assign(a.ctx, { gfx: { atlas, sprite, glow } });
    a.SPS = 0.43;
    drawPlat(new Proxy({}, { get: () => () => {} }) as Ctx2D, a, { x: 0, y: 0, a: 1 });
    const top = 164 * sprite.mock.calls[0]![5].scale;
    expect(Math.abs(top + glow.mock.calls[0]![2])).toBeLessThan(6);
  });
});

describe('a round', () => {
  const scores = (o: Setting) => Array.from({ length: 7 }, (_, i) => playRound({ ...o, seed: 40 + i }).result!.score!);
  const median = (list: number[]) => [...list].sort((x, y) => x - y)[list.length >> 1]!;

  it('gives a weak player bronze at most, a good one silver and a master gold', () => {
    const [weak, good, master] = [0.3, 0.7, 1].map((skill) => median(scores({ skill })));
    expect(weak).toBeLessThan(2800);
    expect(good).toBeGreaterThanOrEqual(2800);
    expect(good).toBeLessThan(4700);
    expect(master).toBeGreaterThanOrEqual(4200);
  });

  it('ends the same way for the same seed and touches', () => {
    const played = () => playRound({ seed: 5, skill: 0.9, speed: 0.85 });
    expect(played().result).toEqual(played().result);
  });

  it('is over after 58 seconds, or soon after the last catch', () => {
    for (const seed of [1, 2, 3]) {
      const { state: a, time } = playRound({ seed, skill: 1 });
      expect(time).toBeLessThan(K.ROUND + 0.1);
      if (a.finalDone) expect(time).toBeLessThan(a.lastCatchT + 1.9);
    }
  });

  it('lets every feat be reached', () => {
    const waiting = new Set(definition.feats!.map(({ id }) => id));
    for (let seed = 0; waiting.size && seed < 60; seed++) {
      for (const id of playRound({ seed, skill: 1 }).result!.feats!) waiting.delete(id);
    }
    expect([...waiting]).toEqual([]);
  });

  it('tells a trial its three answers', () => {
    expect(playRound({ mode: 'trial:4', skill: 1 }).result!.conds).toEqual([true, true, true]);
    expect(playRound().result!.conds).toBeUndefined();
  });

  it.each([1, 2, 3, 4, 5] as const)('gives no medal in trial %i to a finger that only holds', (n) => {
    const played = newRound({ mode: `trial:${n}` });
    press(played);
    expect(played.play().medal).toBe(0);
  });

  it('counts and says nothing more once it is over', () => {
    const played = newRound();
    const { state: a, said } = played;
    press(played);
    played.until(() => a.zone.now, 12);
    lift(played);
    played.time = K.ROUND;
    played.step();
    const words = said.length;
    const { score, hero } = a;
    played.until(() => hero.st !== 'fly');
    played.step(120);
    expect([a.cur.id, a.score, a.catches, a.falls, said.length]).toEqual([1, score, 0, 0, words]);
  });
});
