import { describe, expect, it } from 'vitest';
import { rng } from '../../../shared/rng';
import { headless, type Setting } from '../../core/headless';
import { loop } from '../../core/loop';
import { BR, GH, GW } from '../common/ground';
import { crossOf, mkPlan, pFor, type Spin } from './flight';
import { definition } from './index';
import { launch } from './kick';
import { release } from './pull';
import { end, setupShot } from './round';
import { onBar, onReturn } from './scoring';
import { CANNONEER } from './testing';
import { featsOf } from './trials';

const newRound = (o?: Setting) => headless(definition, o);
const playRound = (o: Setting) => newRound({ ...o, bot: true }).play();

/** A shot as the child would make it, flown until it is decided. */
function shoot(played: ReturnType<typeof newRound>, p: number, aim = 0, spin: Spin = 0): void {
  const m = played.state;
  launch(m, p, aim, spin);
  played.until(() => m.S?.resolved);
}

describe('flight', () => {
  it('meets the bar where the pull says, at every distance', () => {
    const m = newRound().state;
    const calm = { ...m.s, wx: 0, wz: 0 };
    const cross = crossOf(mkPlan(calm, 0.6, 2, 0));
    expect([cross.x, cross.y, cross.z]).toEqual([2, GH, 0].map((v) => expect.closeTo(v, 6)));
    expect(crossOf(mkPlan(calm, 0.6, 0, 0)).t).toBeCloseTo(1.294, 3);
    expect(crossOf(mkPlan(calm, 0.6, 0, -1)).t).toBeCloseTo(0.932, 3);
    expect(crossOf(mkPlan(calm, 0.85, 0, 0)).y).toBeCloseTo(GH + 1, 6);
  });

  it.each([
    ['the bar', 0.6, 0, { bar: true, ok: true }],
    ['a post', 0.4, GW, { post: true, ok: true }],
    ['the net', 0.45, 0, { bar: false, post: false, crossed: true, ok: false }],
    ['over the bar', 0.9, 0, { bar: false, crossed: true, ok: false }],
  ])('a shot at %s', (_, p, aim, want) => {
    const played = newRound();
    shoot(played, p, aim);
    expect(played.state.S).toMatchObject(want);
  });

  it('time is slow when the ball meets the bar', () => {
    const played = newRound();
    const m = played.state;
    launch(m, 0.6, 0, 0);
    played.until(() => m.B.z > -0.5);
    expect(loop.scale).toBeLessThan(0.7);
  });

  it('a falling ball that grazes the bar just behind the line has hit it', () => {
    const played = newRound();
    const m = played.state;
    shoot(played, pFor(m.s, GH + 0.272));
    expect(m.S).toMatchObject({ crossed: true, bar: true, ok: true });
  });

  it('the kicker is in the picture when he stops a returning ball', () => {
    const played = newRound();
    const m = played.state;
    launch(m, 0.59, 0, 1);
    played.until(() => !m.S || m.V.trT >= 0.15);
    expect(m.S).toMatchObject({ ret: true, trap: true });
    expect(m.V.cd).toBeLessThan(0.4);
  });

  it('a ball that went in stays in, and the frame no longer counts', () => {
    const played = newRound();
    const m = played.state;
    for (const aim of [-3.3, -1, 0, 2, 3.3]) {
      shoot(played, 0.45, aim);
      played.step(60);
      expect(m.S!.ok).toBe(false);
      expect(Math.abs(m.B.x)).toBeLessThanOrEqual(GW - BR + 0.001);
      expect(m.score).toBe(0);
    }
  });
});

describe('the pull', () => {
  const still = (x: number, y: number, times: number) => Array.from({ length: times }, () => [x, y]);
  const pulled = (captain: boolean, ...path: number[][]) =>
    newRound({ captain: captain ? CANNONEER : null }).gesture(path, 65 * (path.length - 1)).state;
  // 0.6 of the pull unit on a screen 780 high.
  const at = 500 + 0.6 * 0.3 * 780;

  it('kicks by its depth; a flick spins the ball and is not measured', () => {
    const plain = pulled(false, [180, 500], ...still(180, at, 8));
    const spun = pulled(false, [180, 500], ...still(180, at, 8), [180, at + 70]);
    const fired = pulled(true, [180, 500], ...still(180, at, 8), [180, at - 70]);
    expect(plain.lastP).toBeCloseTo(0.6, 2);
    expect([spun.lastP, fired.lastP]).toEqual([expect.closeTo(0.6, 2), expect.closeTo(0.6, 2)]);
    expect([plain, spun, fired].map((m) => m.plan!.spin)).toEqual([0, 1, -1]);
  });

  it.each([
    ['base', 0],
    ['trial:1', 1],
  ] as const)('the intro of %s shows the gesture that it asks for', (mode, spin) => {
    const { inst, gesture } = newRound({ mode });
    const { path, ms } = inst.ghost!()!;
    const m = gesture(path!, ms!).state;
    expect([m.plan!.spin, m.lastP]).toEqual([spin, expect.closeTo(0.6, 1)]);
  });

  it.each([
    ['base', { bar: true }],
    ['trial:2', { joint: true }],
    ['trial:4', { basket: true }],
  ] as const)('whoever copies the hand in %s does what is asked', (mode, want) => {
    const played = newRound({ mode });
    const { path, ms } = played.inst.ghost!()!;
    const m = played.gesture(path!, ms!).until(() => played.state.S?.resolved).state;
    expect(m.S).toMatchObject(want);
  });

  it.each([-0.8, 0.8])('the golden window leads into the basket, not onto the net: at %f of its half', (off) => {
    const played = newRound({ mode: 'trial:4', seed: 1 });
    const m = played.state;
    for (let i = 0; i < 6; i++) {
      played.until(() => m.phase === 'aim' && m.s.i === i);
      shoot(played, m.s.pStar + off * m.s.pWin, m.s.xStar);
      expect(m.S).toMatchObject({ basket: true });
    }
  });

  it("the hint leads to what the last shot asks for, in a master's wind too", () => {
    const missed = { spin: 0, joint: 0, wall: 0, basket: 0 };
    for (let seed = 1; seed <= 60; seed++) {
      const played = newRound({ seed, mode: 'master' });
      const m = played.state;
      setupShot(m, 5, true);
      const asked = m.s.ch as keyof typeof missed;
      shoot(played, m.s.pStar, m.s.xStar, asked === 'spin' ? 1 : 0);
      const S = m.S!;
      const met = { spin: S.bar, joint: S.joint, wall: S.bar && Math.abs(S.wallLat) > 1.01, basket: S.basket };
      if (!met[asked]) missed[asked]++;
    }
    // Some shots lie so far away that no aim takes them past the wall.
    expect(missed).toEqual({ spin: 0, joint: 0, wall: 5, basket: 0 });
  });

  it.each([120, 400, 3000])('a finger that lay unreported for %i ms flicks all the same', (rest) => {
    const m = newRound().state;
    const line = (from: number, to: number, t: number, steps: number) =>
      Array.from({ length: steps }, (_, i) => ({ x: 180, y: from + ((to - from) * (i + 1)) / steps, t: t + 16 * i }));
    release(m, { x0: 180, y0: 500, path: [...line(500, at, 0, 30), ...line(at, at + 70, 480 + rest, 5)] });
    expect([m.plan!.spin, m.lastP]).toEqual([1, expect.closeTo(0.6, 2)]);
  });

  it.each([110, 150, 250, 400])('one even stroke of %i ms is a plain pull to where it ends', (ms) => {
    const stroke = [500, at].map((y) => [180, y]);
    const m = newRound().gesture(stroke, ms).state;
    expect([m.plan?.spin, m.lastP]).toEqual([0, expect.closeTo(0.6, 2)]);
  });

  it('a pause lets go of the pull, and the shot is not spent', () => {
    const played = newRound();
    const { finger, state: m } = played;
    finger.down(180, 500);
    played.step(30).finger.move(180, at);
    played.step(30).pause().finger.up();
    expect([m.phase, m.pull.on]).toEqual(['aim', false]);
  });

  it('without the captain a flick up is only a weaker pull, and a short pull is none', () => {
    const weak = pulled(false, [180, 500], ...still(180, at, 8), [180, at - 70]);
    expect(weak.plan!.spin).toBe(0);
    expect(weak.lastP).toBeLessThan(0.4);
    expect(pulled(false, [180, 500], [180, 515], [180, 515]).plan).toBeNull();
  });

  it.each([
    ['a tap on the ball', [[180, 600]]],
    ['a tap on the bar', [[180, 200]]],
    [
      'a stroke towards the goal',
      [
        [180, 600],
        [180, 400],
      ],
    ],
  ])('%s kicks nothing, and the hint comes at once', (_, path) => {
    const m = newRound().gesture(path, 120).step(40).state;
    expect([m.plan, m.V.hint]).toEqual([null, 1]);
  });
});

describe('points', () => {
  interface Hit extends Setting {
    shot: number;
    D?: number;
    x: number;
    streak?: number;
    spin?: boolean;
    cannon?: boolean;
    points: number;
    feats: string[];
  }
  it.each<[string, Hit]>([
    ['the middle', { shot: 0, x: 0, points: 250, feats: [] }],
    ['aside', { shot: 0, x: 2, points: 190, feats: [] }],
    [
      'a far joint with backspin, the third in a row',
      { shot: 4, x: 3.5, streak: 2, spin: true, points: 715, feats: ['ding3', 'joint', 'far', 'spin'] },
    ],
    ['a golden joint', { shot: 3, x: -3.5, gold: true, points: 850, feats: ['joint'] }],
    [
      'the cannon from 40 m',
      { shot: 4, x: 0, mode: 'master', captain: CANNONEER, cannon: true, points: 600, feats: ['far', 'm40'] },
    ],
  ])('%s', (_, { shot, x, streak = 0, spin = false, cannon = false, points, feats, ...setting }) => {
    const m = newRound(setting).state;
    m.s = { ...m.SH[shot]!, plate: null };
    launch(m, 0.6, 0, spin ? 1 : cannon ? -1 : 0);
    m.streak = streak;
    onBar(m, x, 1, false);
    expect(m.score).toBe(points);
    expect(featsOf(m.ST).sort()).toEqual([...feats].sort());
  });
});

describe('the six shots', () => {
  // Records and ghosts keep only the seed: the shots are drawn from it again.
  it('are drawn in a fixed order: the challenge, the table, then wind angles (also of calm shots) and targets', () => {
    const { SH } = newRound({ seed: 9, mode: 'trial:1' }).state;
    const own = rng(9);
    own();
    expect(SH.map((s) => s.x0)).toEqual([0, ...SH.slice(1).map(() => own.range(-2, 2))]);
    expect(SH[5]).toMatchObject({ boss: false, ch: '' });

    const third = newRound({ seed: 9 }).state.SH[2]!;
    const again = rng(9);
    // The challenge, ten numbers of the table, two calm shots' angles.
    for (let i = 0; i < 13; i++) again();
    expect(third.wx).toBeCloseTo(third.w * Math.cos(again.range(0, 2 * Math.PI)), 9);
    expect(third.plate).toBe((again.chance(0.5) ? 1 : -1) * again.range(1, 2.6));
  });

  it.each([
    ['through the wall', 0.05, 0, { blocked: true, bar: false }, 0],
    ['over the wall', 0.6, 0, { blocked: false, bar: true }, 300],
    ['beside the wall', 0.6, 3, { blocked: false, bar: true }, 420],
  ])('the challenge: with backspin %s', (_, p, aim, want, points) => {
    const played = newRound();
    const m = played.state;
    m.s = { ...m.s, boss: true, ch: 'wall', wall: true };
    shoot(played, p, aim, 1);
    expect(m.S).toMatchObject(want);
    expect(m.score).toBe(points);
  });
});

describe('whole rounds', () => {
  it('the same seed and touches give the same score', () => {
    const scores = [3, 3, 4].map((seed) => playRound({ seed, skill: 0.7 }).state.score);
    expect(scores[0]).toBe(scores[1]);
    expect(scores[0]).not.toBe(scores[2]);
  });

  it('medals follow skill in every mode', () => {
    for (const mode of ['base', 'master', 'trial:1', 'trial:2', 'trial:3', 'trial:4', 'trial:5'] as const) {
      const means = [0.3, 0.7, 1].map((skill) => {
        let sum = 0;
        for (let seed = 1; seed <= 8; seed++) {
          const { medal, time } = playRound({ seed, skill, mode });
          sum += medal;
          expect(time).toBeLessThan(66);
        }
        return sum / 8;
      }) as [number, number, number];
      expect(means[0]).toBeLessThan(means[1]);
      expect(means[1]).toBeLessThan(means[2]);
      expect(means[2]).toBeGreaterThan(2.5);
    }
  });

  it('the narrator says nothing of the last shot once the round is over', () => {
    const played = newRound();
    shoot(played, 0.6);
    onReturn(played.state);
    end(played.state);
    const words = played.said.length;
    expect(played.step(90).said.length).toBe(words);
  });

  it('a child who never shoots is sent home', () => {
    const played = newRound().play();
    expect(played.time).toBeCloseTo(57, 0);
    expect(played.result).toMatchObject({ score: 0, feats: [], stats: { dings: '0/6', far: 0 } });
    expect(played.result!.stats).not.toHaveProperty('rec2');
  });
});
