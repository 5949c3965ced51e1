import { describe, expect, it } from 'vitest';
import type { RoundMode } from '../../../shared/bridge';
import { assign } from '../../../shared/values';
import { headless, type Setting } from '../../core/headless';
import type { Sheets } from '../../kit/sheets';
import { BR, GH, GW, ND } from '../common/ground';
import './data.script';
import { type BotPlan, strokeOf } from './bot';
import { ballScreen, restScreen } from './camera';
import { LEG } from './content';
import { glovesOf } from './defence';
import { ghostAt, recordKicks } from './ghosts';
import { definition } from './index';
import { keeperPose, saveTest } from './keeper';
import { launch } from './kick';
import { at, mk, mkW, newVec, powFor, wallTest } from './plan';
import { KEEPER, keeperKey } from './prepare';
import { setupShot } from './round';
import { liveView, replayView, snap } from './snapshot';
import { captainWith } from './testing';

const newRound = (o?: Setting) => headless(definition, o);
type Played = ReturnType<typeof newRound>;
const botRounds = (n: number, o: Setting) =>
  Array.from({ length: n }, (_, seed) => newRound({ bot: true, skill: 1, seed, ...o }).play());
const near = (values: number[], digits = 2) => values.map((value) => expect.closeTo(value, digits));

const CLUB = { name: 'Наши', short: 'НАШ', dark: false, logo: null, num: 7, step: 3, tier: 3, kind: 'league' };

/** A kick past no wall, flown until it is decided; the goalkeeper saves nothing unless he is wanted. */
function kick(played: Played, ax: number, ay: number, { cn = 0, cut = false, keeper = false, V = 22 } = {}) {
  const m = played.until(() => played.state.phase === 'aim').state;
  m.s.wl = [];
  if (!keeper) m.s.kreach = 0;
  launch(m, mkW(m.s, ax, ay, V, cn, cut));
  const F = m.F!;
  played.until(() => F.out);
  return F;
}

describe('the five kicks', () => {
  it.each([
    ['base', 30, [2, 3, 3, 4, 5]],
    ['master', 32, [5, 5, 5, 5, 5]],
  ] as const)('of a %s round look alike on the screen and end with the far final', (mode, metres, men) => {
    const m = newRound({ mode }).state;
    expect(m.SH.map((s) => s.wl.length)).toEqual(men);
    expect(m.SH[4]!.D).toBeCloseTo(metres, 9);
    for (const s of m.SH) {
      m.s = s;
      expect([...restScreen(m, 0, GH, 0), ...ballScreen(m)]).toEqual(near([180, 0.215 * 780, 180, 0.79 * 780]));
    }
  });

  it("are the record's kicks in any arena, after any story, and in a gold round", () => {
    const layout = (o: Setting) => newRound({ mode: 'master', ...o }).state.SH.map((s) => [s.x0, s.near, s.wind, s.ch]);
    for (const o of [{ arena: 'a2' }, { round: { theme: 'sea' } }, { gold: true }] as Setting[]) {
      expect(layout(o)).toEqual(layout({}));
    }
  });

  it.each([
    ['grass', ['#ffc2d6', '#c9d3dc'], null, '#e8463a'],
    ['snow', ['#c8102e', '#1f1f1f'], 'winter', '#2f6fe0'],
  ])('are taken past a wall that stands out against the %s', (_, colors, theme, kit) => {
    const { WALLC } = newRound({ round: { club: { ...CLUB, colors }, theme } }).state.set;
    expect(WALLC).toBe(kit);
  });
});

it('of two pairs of boots the kicker wears the last', () => {
  const colors = (...items: string[]) => newRound({ look: { items } }).state.set.LAYERS.map(({ color }) => color);
  expect([colors('f-kometa-boots', 'f-laces', 'f-boots'), colors('f-boots', 'f-kometa-boots')]).toEqual([
    ['#ff6a1a', '#ffe14d'],
    ['#4c8dff'],
  ]);
});

describe('flight', () => {
  it('bows to the side of its curl and comes back; wind carries it off; a wobble does not', () => {
    const { s } = newRound().state;
    const [bent, straight] = [mk(s, 3, 2, 20, 1, false), mk(s, 3, 2, 20, 0, false)];
    expect(at(bent, bent.T / 2, newVec()).x - at(straight, bent.T / 2, newVec()).x).toBeGreaterThan(1.4);
    const windy = { ...mkW({ ...s, wind: 2 }, 3, 2, 20, 1, false), kn: 0.2 };
    expect([windy.T, windy.ax]).toEqual(near([bent.T, 3 + bent.T ** 2]));
    expect(Object.values(at(windy, windy.T, newVec()))).toEqual(near([windy.ax, 2, 0], 6));
  });

  it.each([
    ['blocks a kick at its chest', true, 0.6, 26, true],
    ['lets a ground shot under it when it jumps', true, 0.2, 24, false],
    ['stops a ground shot when it stands', false, 0.2, 24, true],
    ['is cleared by a slow high kick', true, 2.2, 18, false],
  ])('the wall %s', (_, jump, ay, V, blocked) => {
    const s = { ...newRound().state.SH[1]!, jump };
    expect(wallTest(mk(s, s.near * 2.6, ay, V, 0, false)).hit >= 0).toBe(blocked);
  });

  it.each([
    ['inside a post', GW - 0.1, 1, 'goal', 'От штанги!'],
    ['under the bar', 0, GH - 0.1, 'goal', 'От штанги!'],
    ['outside a post', GW + 0.1, 1, 'post', '049'],
    ['just beyond the corner of post and bar', -GW - 0.12, GH + 0.12, 'post', '049'],
    ['over the bar', 0, 3.2, 'miss', '076'],
  ])('a ball %s', (_, ax, ay, out, said) => {
    const played = newRound();
    expect(kick(played, ax, ay).out).toBe(out);
    expect(played.said).toContain(said);
    expect(played.state.B.vz < 0).toBe(out === 'post');
  });

  it('a fast goal from a sharp angle stays in the net', () => {
    for (let ax = 2.9; ax < 3.48; ax += 0.03) {
      const played = newRound();
      const m = played.state;
      setupShot(m, 2, false);
      const F = kick(played, ax, 1, { V: 28 });
      played.until(() => F.outT > 1);
      expect([m.B.x < GW, m.B.z < ND, F.netT > 0]).toEqual([true, true, true]);
    }
  });
});

describe('the goalkeeper', () => {
  it('stops a straight ball that beats him when it is bent, and ignores one going wide', () => {
    const face = (ax: number, cn: number) => {
      const played = newRound();
      assign(played.state.s, { early: false, weak: 0 });
      played.state.K.x = 0;
      return { out: kick(played, ax, 1, { cn, keeper: true }).out, x: played.state.K.x };
    };
    expect([face(1.7, 0).out, face(1.7, -0.8).out]).toEqual(['save', 'goal']);
    expect(face(6, 0)).toEqual({ out: 'miss', x: 0 });
  });

  it('holds what meets his hands, parries at his feet, and is shorter after near misses', () => {
    const { state: m, ctx } = newRound();
    const { fx, fy, hx, hy } = keeperPose(m.K);
    expect([saveTest(m, hx + 0.2, hy), saveTest(m, fx - 0.2, fy)]).toEqual([
      { caught: true, side: 1 },
      { caught: false, side: -1 },
    ]);
    expect(saveTest(m, hx + 0.4, hy)).not.toBeNull();
    ctx.assist = () => 0.2;
    expect(saveTest(m, hx + 0.4, hy)).toBeNull();
  });

  it('is drawn with the held ball in his gloves, and short of one that beats him', () => {
    // Stretched out in his sheet: a high dive and a low one.
    const frames = [
      { x: 0, y: 0, w: 256, h: 187, ay: 242 },
      { x: 0, y: 0, w: 270, h: 103, ay: 111 },
    ];
    const A = { frames, anims: { 'dive-high': [0], 'dive-low': [1] }, k: 0.7805 };
    const seen = { held: 0, goals: 0 };
    for (let seed = 0; seed < 12; seed++) {
      const played = newRound({ bot: true, skill: 0.3, seed });
      let judged: unknown;
      played.play(({ state: m }) => {
        const { F, K, s } = m;
        if (!F?.out || F === judged || !K.dive) return;
        judged = F;
        const sheets = { ready: { [keeperKey(KEEPER[0], s)]: { A } } } as unknown as Sheets;
        const v = liveView(m);
        const [gx, gy] = glovesOf(sheets, v, s)!;
        const { ax, ay } = F.pl;
        if (m.B.att) {
          seen.held++;
          expect(Math.hypot(ax - gx, ay - gy)).toBeLessThan(0.35);
        } else if (F.out === 'goal' && !F.postIn) {
          seen.goals++;
          expect(Math.hypot(ax - gx, ay - gy)).toBeGreaterThan(0.3);
        }
      });
    }
    expect([seen.held > 1, seen.goals > 10]).toEqual([true, true]);
  });
});

describe('scoring', () => {
  it('doubles by the ring before it adds the streak, which a miss ends', () => {
    const played = newRound({ gold: true });
    const m = played.state;
    kick(played, 0, 1);
    const { x, y } = m.SH[1]!.ring!;
    kick(played, x, y, { cut: true });
    expect(m.score).toBe(100 + 525);
    kick(played, 8, 1);
    kick(played, 0, 1);
    expect(m.score).toBe(725);
    expect(played.play().result).toMatchObject({
      feats: ['top-corner', 'dry-leaf'],
      stats: { goals: '3/5', rec2: Math.round(m.SH[1]!.D) },
    });
  });

  it('judges a legend by the mean of five tries, taken or not', () => {
    const tries = (n: number, off = 0) => {
      const played = newRound({ mode: 'legend:2' });
      const { ax, ay, cn, V } = played.state.s.lp!;
      played.finger.down(180, 100);
      played.finger.up();
      for (let i = 0; i < n; i++) kick(played, ax, ay + off, { cn, V });
      const { result, medal } = played.play();
      return { ...result!, medal };
    };
    expect(tries(5)).toMatchObject({ legend: 2, match: 100, medal: 3, feats: expect.arrayContaining(['original']) });
    expect(tries(4)).toMatchObject({ match: 100, medal: 2, stats: { match: '100 %' } });
    expect(tries(5, 0.55)).toMatchObject({ match: 70, medal: 0, score: 0 });
  });

  it('plays the ordinary kicks without its data', () => {
    const data = globalThis.FK_DATA;
    globalThis.FK_DATA = undefined;
    const [played] = botRounds(1, { mode: 'legend:1' });
    globalThis.FK_DATA = data;
    expect(played!.result!.legend).toBeUndefined();
    expect(played!.state.SH[4]!.boss).toBe(true);
  });
});

it('kicks far beside the goal pass no wall', () => {
  const passed = (...kicks: number[]) => {
    const played = newRound({ mode: 'trial:2' });
    kicks.forEach((ax, i) => {
      kick(played, ax, 1);
      if (i < 4) played.until(() => played.state.s.i > i);
    });
    return played.play().result!.conds![2];
  };
  expect([passed(-10, -10, -10, -10, -10), passed(-10, -10, 2, -10, -10)]).toEqual([false, true]);
});

describe('a stroke', () => {
  const stroke = (played: Played, plan: Partial<BotPlan> = {}) =>
    played.gesture(...strokeOf(played.state, { tx: 2.5, p: powFor(1.8), cn: 0, V: 22, ...plan })).state.F?.pl;

  it.each([
    [0, { tx: -3, cn: 0.7 }],
    [2, { tx: 3.2, cn: -0.9, V: 25 }],
    [3, { tx: 0.5, cut: true, V: 19 }],
  ] as [number, Partial<BotPlan>][])('at kick %i sends the ball where it ends, as it was drawn: %o', (i, plan) => {
    const played = newRound();
    setupShot(played.state, i, false);
    played.until(() => played.state.phase === 'aim');
    const pl = stroke(played, plan)!;
    expect([pl.ax, pl.ay, pl.cut]).toEqual([...near([plan.tx!, 1.8]), !!plan.cut]);
    if (plan.cut) return;
    expect(pl.cn).toBeCloseTo(plan.cn!, 1);
    expect(Math.abs(pl.V - (plan.V ?? 22))).toBeLessThan(0.8);
  });

  it('that is short aims by its direction and length, from anywhere', () => {
    const { pl } = newRound().gesture(
      [
        [60, 760],
        [60, 600],
      ],
      400,
    ).state.F!;
    expect([pl.ax, pl.ay, pl.V]).toEqual(near([0, 3.55 * (160 / 374.4) - 0.3, 18]));
  });

  it('that ends below the goal flies lower the nearer it comes, and never over the bar', () => {
    const heights = [250, 270, 290, 310, 330, 350].map((length) => {
      const played = newRound();
      const [x, y] = ballScreen(played.state);
      return played.gesture(
        [
          [x, y],
          [x, y - length],
        ],
        400,
      ).state.F!.pl.ay;
    });
    expect(heights).toEqual([...heights].sort((a, b) => b - a));
    expect([heights[0]! < GH - 0.2, heights[5]]).toEqual([true, BR]);
  });

  it.each([1, 2, 3, 4, 5])("along the dots of legend %i is the legend's kick, also when it is a little off", (n) => {
    const played = newRound({ mode: `legend:${n}` as RoundMode, captain: captainWith('outside') });
    const { path, ms } = played.inst.ghost!()!;
    const drawn = path!.map(([x, y], i) => [x! + 12 * Math.sin(i), y! + 12 * Math.cos(2 * i)]);
    const m = played.gesture(drawn, ms!).state;
    const { cn, V, cut } = m.s.lp!;
    expect(m.F!.pl).toMatchObject({ cn, V, cut, mv: null });
    played.until(() => m.st.ml.length);
    expect([m.F!.out, m.st.ml[0]! >= 80]).toEqual(['goal', true]);
  });

  it.each([
    ['knuckle', { V: 28 }, { mv: 'knuckle', cn: 0 }],
    ['knuckle', { V: 22 }, { mv: null }],
    ['outside', { cn: 0.8 }, { mv: 'outside', cn: expect.closeTo(1.2, 1) }],
  ] as const)("with the captain's %s: %o", (move, plan, want) => {
    expect(stroke(newRound({ captain: captainWith(move) }), plan)).toMatchObject(want);
  });

  it('kicks nothing sideways, cancelled, or when it was begun before the whistle', () => {
    const played = newRound();
    const { state: m, finger } = played;
    played.gesture(
      [
        [60, 600],
        [300, 580],
      ],
      200,
    );
    finger.down(180, 600);
    finger.move(180, 300);
    played.pause();
    expect([m.F, m.live, m.touch.on]).toEqual([null, null, false]);
    setupShot(m, 1, false);
    finger.down(180, 600, 2);
    played.until(() => m.phase === 'aim');
    finger.move(180, 300, 2);
    finger.up(2);
    expect(m.F).toBeNull();
    expect(stroke(played)).toBeDefined();
  });

  it.each([
    ['a tap on the ball', [[180, 600]]],
    ['a tap on the goal', [[240, 200]]],
    [
      'a pull',
      [
        [180, 560],
        [180, 700],
      ],
    ],
  ])('%s kicks nothing, and the hint comes at once', (_, path) => {
    const played = newRound();
    const m = played.until(() => played.state.phase === 'aim').state;
    played.gesture(path, 120).step(40);
    expect([m.F, m.V.hint]).toEqual([null, 1]);
  });

  it('into the wall brings the hint to the next kick', () => {
    const played = newRound();
    const m = played.until(() => played.state.phase === 'aim').state;
    launch(m, mkW(m.s, 2.8 * m.s.near, 0.9, 22, 0, false));
    const { F } = m;
    played.until(() => m.s.i === 1 && m.phase === 'aim').step(40);
    expect([F!.out, m.V.hint]).toEqual(['wall', 1]);
  });
});

describe('after a goal', () => {
  it('the TV cameras take turns, a touch skips the replay, and a late goal has none but is still the highlight', () => {
    const played = newRound();
    const m = played.state;
    for (const kind of [2, 1]) {
      kick(played, 1, 1);
      played.until(() => m.phase === 'tv').step(30);
      const live = { ...liveView(m).cam };
      expect([m.TV.kind, snap(m).length]).toEqual([kind, 32]);
      expect(replayView(m, snap(m))!.cam).toEqual(live);
      played.gesture([[180, kind === 2 ? 100 : 600]], 50);
      expect(m.phase).toBe('setup');
    }
    played.time = 56;
    const { frames } = kick(played, 3.2, 2);
    played.play(() => expect(m.phase).not.toBe('tv'));
    expect([played.run.clipW, frames[0]!.by > BR]).toEqual([2, true]);
  });

  it("the record's ball is found between its samples", () => {
    const snaps = [[1, 0.1, 0, 1, -3], [1, 0.2, 2, 2, 1], { old: 1 }].map((one, i) => [i, one] as [number, object]);
    const kicks = recordKicks({ best: 1, score: [], input: [], snaps });
    expect([kicks[0], kicks[1]!.cross]).toEqual([undefined, { x: 1.5, y: 1.75, z: 0 }]);
    expect([0, 0.15, 9].map((t) => ghostAt(kicks[1]!, t).x)).toEqual(near([0, 1, 2]));
  });
});

describe('the synthetic player', { timeout: 120_000 }, () => {
  it('earns medals by its skill', () => {
    const mean = (skill: number) => botRounds(20, { skill }).reduce((sum, { medal }) => sum + medal, 0) / 20;
    const [weak, fair, master] = [0.3, 0.7, 1].map(mean) as [number, number, number];
    expect([weak < 0.8, fair > weak + 0.5, master > 2.5]).toEqual([true, true, true]);
  });

  it('meets every condition of every trial, can equal every legend, and does every feat', () => {
    const feats = new Set<string>();
    const results = (mode: string, skill = 1) => {
      const all = botRounds(12, { mode: mode as RoundMode, skill }).map(({ result, medal }) => ({ ...result!, medal }));
      for (const id of all.flatMap((result) => result.feats!)) feats.add(id);
      return all;
    };
    for (let n = 1; n <= 5; n++) {
      const tried = results(`trial:${n}`);
      expect(
        [0, 1, 2].map((i) => tried.some(({ conds }) => conds![i])),
        `trial ${n}`,
      ).toEqual([true, true, true]);
      expect(
        results(`legend:${n}`).some(({ medal }) => medal === 3),
        LEG[n - 1]!.id,
      ).toBe(true);
    }
    results('master', 0.7);
    expect([...feats].sort()).toEqual(definition.feats!.map(({ id }) => id).sort());
  });
});
