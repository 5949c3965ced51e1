import { describe, expect, it } from 'vitest';
import { RW3_COLORS, RW3_DECK } from '../../../shared/names';
import { assign } from '../../../shared/values';
import { headless, type Setting } from '../../core/headless';
import '../clubs.script';
import { channels } from '../common/colors';
import { AW, BAR, BR, GH, GW } from './constants';
import { doSwipe } from './controls';
import { goal } from './goals';
import { definition } from './index';
import { doKick } from './kicks';
import { type Ball, mixWave, type Player, type Touch } from './match';
import { simulate } from './round';
import { foeKit, testCaptain } from './settings';
import { popup } from './words';

/** Play has begun with the ball and the hero put so, and a rival who only watches. */
function scene(ball: Partial<Ball> = {}, hero: Partial<Player> = {}, o?: Setting) {
  const played = headless(definition, o);
  const m = played.state;
  played.until(() => m.st === 'play');
  assign(m.ball, { x: 200, y: BR, vx: 0, vy: 0, ...ball });
  assign(m.hero, hero);
  assign(m.foe, { x: 275, vx: 0, tv: 0 });
  assign(m.ai, { dT: 99, tx: m.foe.x, shotCd: 99, clearCd: 99 });
  const { CXR, PADY } = m.lay;
  const run = (sec: number) => {
    for (let i = 0; i < sec * 60; i++) simulate(m, 1 / 60);
  };
  return { played, m, run, press: (id = 1) => played.finger.down(CXR, PADY, id) };
}

const speedOf = ({ vx, vy }: Ball) => Math.hypot(vx, vy);
const AT_FOOT = { x: 126 };
const IN_AIR = { y: 60, air: true };

describe('the ball', () => {
  it.each([
    ['club', 113],
    ['a2', 238],
  ] as const)('rolls out on the arena %s without landing again and again', (arena, far) => {
    const { m, run } = scene({ x: 60, vx: 300 }, { x: 24 }, { arena });
    m.foe.x = 351;
    run(6);
    expect(m.ball.x - 60).toBeCloseTo(far, -1);
  });

  it('hops off the kicker at the kick-off without a touch', () => {
    const played = headless(definition).step(80);
    expect(played.state.ball.x).toBeGreaterThan(128);
    expect(played.state.lastTouch).toBeNull();
  });

  it.each([
    ['a crossbar', { x: 20, y: GH + BR + BAR }],
    ['a head', { x: 105, y: 119 }],
  ])('never rests on %s', (_, ball) => {
    const { m, run } = scene(ball);
    run(4);
    expect(m.ball.y).toBe(BR);
  });

  it('is not headed up through the crossbar', () => {
    const { m } = scene({ x: 33, y: GH - BR - BAR }, { x: 24, y: 10, vy: 30, air: true });
    simulate(m, 1 / 60);
    expect(m.ball.y).toBeLessThan(GH);
  });

  it('pops up from between the players', () => {
    const { m } = scene({ x: 220, y: 20 }, { x: 200 });
    m.foe.x = 240;
    simulate(m, 1 / 60);
    expect(m.ball.vy).toBeGreaterThan(400);
  });

  it.each<[string, Partial<Ball>, Partial<Player>]>([
    ['on the grass by a hero who runs back', { x: 150 }, { x: 200, tv: -205 }],
    ['at the chest by a hero who runs back', { x: 150, y: 60, vy: 150 }, { x: 200, tv: -205 }],
    ['by a hero who stands where it popped up', { x: 131, y: 76, vx: -40, vy: 260 }, { x: 125, noBall: 0.02 }],
  ])('is passed %s', (_, ball, hero) => {
    const { m, run } = scene(ball, hero);
    run(0.5);
    expect(m.lastTouch).toBeNull();
  });

  it('that comes down on a hero who runs back hops off his head, never on towards his own net', () => {
    const { m, run } = scene({ x: 180, y: 150, vy: -100 }, { x: 200, tv: -205 });
    run(0.5);
    expect(m.lastTouch).toMatchObject({ who: 'hero' });
    expect(m.ball.x).toBeGreaterThan(175);
  });

  it('that is as fast as he is never rides on his neck', () => {
    const { m, run } = scene({ x: 285, y: 130, vx: -205 }, { x: 300, vx: -205, tv: -205 });
    m.foe.x = 340;
    run(1);
    expect(m.ball.x - m.hero.x).toBeGreaterThan(40);
  });

  it('is never carried into his own net by a hero who turns back at his kick-off', () => {
    const played = headless(definition);
    const { CXL, TRK, PADY } = played.state.lay;
    played.finger.down(CXL + TRK, PADY);
    played.step(24).finger.move(CXL - TRK, PADY);
    expect(played.step(120).state.stats.conceded).toBe(0);
  });

  it('knocks the rival down with a cannon and flies on into the goal', () => {
    const { m, run } = scene({ x: 200 }, { x: 170 });
    doKick(m, m.hero, { kind: 'cannon', charge: 1 }, 'foot');
    run(0.5);
    expect(m.stats).toMatchObject({ knocks: 1, cannonGoals: 1 });
    expect(m.score).toBe(80);
  });

  it.each([
    ['play', 75],
    ['end', 0],
  ] as const)('gives a block on the line its points only in play: %s', (st, points) => {
    const { m, run } = scene({ x: 120, y: 50, vx: -600 }, { x: 60 });
    assign(m, { st, lastTouch: { who: 'foe', kind: 'shot', air: false, t: 0 } });
    run(0.2);
    expect(m.score).toBe(points);
  });
});

describe('words', () => {
  it.each<[string, Partial<Ball>, string]>([
    ['goes in off it', { x: 350, y: 90, vy: 400 }, 'Гол!'],
    ['comes back from it', { x: 300, y: GH, vx: 500 }, 'Штанга!'],
  ])('tell of the crossbar only when the ball stays out: it %s', (_, ball, word) => {
    const { played, m } = scene(ball);
    m.foe.x = 200;
    m.lastTouch = { who: 'hero', kind: 'shot', air: false, t: 0 };
    expect(played.step(40).said).toEqual([word]);
  });

  it('never stand on each other', () => {
    const { played, m } = scene();
    const heights: number[] = [];
    m.ctx.banner = (_, o) => void heights.push(o!.y! * m.lay.H);
    played.time = 14.9;
    played.step();
    goal(m, 'hero');
    played.step(20);
    expect(heights).toHaveLength(2);
    expect(heights[1]! - heights[0]!).toBeGreaterThan(50);
  });

  it('of one moment rise in places of their own', () => {
    const { m } = scene();
    for (const size of [22, 18, 40]) popup(m, 180, 400, '+200 +200', { size, life: 1 });
    const [first, ...others] = m.said.map(({ y, rise, size }) => [y - rise - 0.4 * size, y + 0.4 * size] as const);
    for (const [top, bottom] of others) expect(bottom < first![0] || top > first![1]).toBe(true);
  });
});

describe('the button', () => {
  it.each([
    [3, 'shot', 622.725],
    [15, 'shot', 622.725],
    [60, 'cannon', 969],
  ])('held for %i frames makes a %s', (frames, kind, speed) => {
    const { played, m, press } = scene(AT_FOOT, { noBall: 9 });
    press();
    played.step(frames);
    expect(m.lastTouch).toBeNull();
    played.finger.up();
    expect(m.lastTouch?.kind).toBe(kind);
    expect(speedOf(m.ball)).toBeCloseTo(speed);
  });

  it.each([
    [18, 'shot'],
    [22, undefined],
  ])('moved after %i frames is a swipe only while the charge is small', (frames, kind) => {
    const { played, m, press } = scene(AT_FOOT);
    press();
    played.step(frames).finger.move(m.lay.CXR + 30, m.lay.PADY);
    expect(m.lastTouch?.kind).toBe(kind);
  });

  it.each<[string, number, Partial<Ball>, Partial<Player>, string | null, boolean]>([
    ['forward', 61.9, AT_FOOT, {}, 'shot', false],
    ['up and forward', 62.1, AT_FOOT, {}, 'lob', false],
    ['straight up', 90, AT_FOOT, {}, null, true],
    ['down', -40, AT_FOOT, {}, 'low', false],
    ['back, on the grass', 180, AT_FOOT, {}, null, true],
    ['up, in the air', 90, { x: 125, y: 160 }, IN_AIR, 'head', true],
    ['forward, at the waist', 0, { x: 135, y: 95 }, IN_AIR, 'scissors', true],
  ])('swiped %s', (_, degrees, ball, hero, kind, air) => {
    const { m } = scene(ball, hero, { captain: testCaptain() });
    const a = (degrees * Math.PI) / 180;
    doSwipe(m, Math.cos(a), -Math.sin(a), 800);
    expect([m.hero.kickKind, m.hero.air]).toEqual([kind, air]);
  });

  it('keeps a swipe backwards until the ball is over his head', () => {
    const { played, m } = scene({ x: 110, y: 230 });
    doSwipe(m, -1, 0, 800);
    played.step(30);
    expect(m.stats.bicycles).toBe(1);
  });

  it('keeps an early press for the ball, and takes it from a rival who winds up', () => {
    const { played, m } = scene({ x: 170, vx: -400 });
    assign(m.foe, { windT: 0, windDur: 9 });
    doSwipe(m, 1, 0, 800);
    played.step(14);
    expect(m.stats).toMatchObject({ kicks: 1, steals: 1 });
    expect(m.foe.windT).toBe(-1);
  });

  it('pressed twice in haste kicks once', () => {
    const { played, m } = scene(AT_FOOT);
    doSwipe(m, 1, 0, 800);
    played.step(3);
    doSwipe(m, 1, 1, 800);
    expect(m.stats.kicks).toBe(1);
  });

  it('plays no stored press after a goal', () => {
    const { played, m } = scene({ x: 170, vx: -900 }, { x: 110 });
    doSwipe(m, 1, 0, 800);
    goal(m, 'foe');
    played.step(20);
    expect(m.score).toBe(0);
  });

  it.each(['cancel', 'pause'] as const)('fires nothing after a %s', (trouble) => {
    const { played, m, press } = scene(AT_FOOT);
    press();
    played.step(40);
    if (trouble === 'pause') played.pause(120_000);
    else played.finger.cancel();
    played.step(2).finger.up();
    expect([m.stats.kicks, m.hero.charging]).toEqual([0, false]);
  });

  it('leaves the track to a calm finger when another one touches it, and takes it from a thumb with the next touch', () => {
    const { played, m } = scene();
    const { CXL, TRK, PADY } = m.lay;
    played.finger.down(CXL + TRK / 2, PADY, 1);
    for (const [id, holder] of [
      [2, 1],
      [3, 3],
    ] as const) {
      played.step(240).finger.down(CXL, PADY, id);
      expect(m.stickId).toBe(holder);
      played.finger.up(id);
    }
  });

  it('and the track each obey their own first finger', () => {
    const { played, m, press } = scene();
    const { CXL, TRK, PADY } = m.lay;
    played.finger.down(CXL - TRK, PADY, 1);
    played.finger.down(CXL + TRK, PADY, 2);
    press(3);
    press(4);
    played.finger.up(4);
    played.step();
    expect([m.hero.tv, m.hero.air]).toEqual([-205, false]);
    played.finger.cancel(1);
    played.finger.up(3);
    played.step();
    expect([m.hero.tv, m.hero.air]).toEqual([0, true]);
  });
});

describe('the match', () => {
  it('goes on when the child only runs to the right', () => {
    const { played, m } = scene();
    played.finger.down(m.lay.CXL + m.lay.TRK, m.lay.PADY);
    played.until(() => m.foe.x < m.hero.x - 34, 5);
  });

  it.each<[Touch['who'], Touch['kind'], boolean, number, boolean, number, string]>([
    ['hero', 'shot', false, 5, false, 50, 'Гол!'],
    ['foe', 'head', true, 5, false, 50, 'Гол!'],
    ['hero', 'nod', true, 5, false, 100, 'С лёта!'],
    ['hero', 'head', true, 5, false, 150, 'Головой!'],
    ['hero', 'shot', false, 5, true, 100, 'Контратака!'],
    ['hero', 'cannon', false, 5, true, 100, 'Пушка!'],
    ['hero', 'bicycle', true, 48, true, 350, 'Через себя!'],
  ])('scores a goal off %s: %s', (who, kind, air, tG, counter, points, word) => {
    const { played, m } = scene();
    assign(m, { tG, stealT: counter ? tG - 3 : -9, lastTouch: { who, kind, air, t: tG } });
    goal(m, 'hero');
    expect(m.score).toBe(points);
    expect(played.said).toContain(word);
  });

  it('lets a last goal be celebrated, and knows a comeback', () => {
    const { played, m } = scene();
    assign(m.stats, { goals: 2, conceded: 2 });
    m.trailed = true;
    played.time = 56.9;
    played.step();
    goal(m, 'hero');
    const { result } = played.play();
    expect(played.time).toBeCloseTo(58.37, 1);
    expect(result?.feats).toEqual(['hattrick', 'comeback', 'win']);
    expect(result?.stats).toMatchObject({ match: '3:2', rec2: 1 });
  });

  it('slows the pitch, never the clock', () => {
    const played = headless(definition, { speed: 0.7 });
    played.until(() => played.state.st === 'play');
    expect(played.time).toBeCloseTo(0.6, 1);
    played.step(14);
    expect(played.state.ball.vy).toBeCloseTo(-175, -1);
    expect(played.play().time).toBeLessThan(59);
  });

  it('has a master rival who jumps from the first second', () => {
    const { set } = headless(definition, { mode: 'master' }).state;
    expect([0, 1, 2].map((i) => mixWave(set, i))).toMatchObject([
      { jump: 0.35, cannon: 0 },
      { cannon: 7 },
      { cannon: 4.5, power: expect.closeTo(1.02) },
    ]);
  });

  it('gives every outfield captain the scissors, and no goalkeeper', () => {
    const without = RW3_DECK.filter(({ name }) => !definition.moves?.[name]);
    expect(without.map(({ role }) => role)).toEqual(Array(RW3_DECK.length - 34).fill('Вратарь'));
  });

  it('dresses every pair of clubs apart', () => {
    const clubs = Object.values(RW3_COLORS);
    const gaps = clubs.flatMap(([, own]) =>
      clubs.map(([, c1, c2]) =>
        channels(foeKit(own, c1, c2)).reduce((sum, c, i) => sum + Math.abs(c - channels(own)[i]!), 0),
      ),
    );
    expect(Math.min(...gaps)).toBeGreaterThan(150);
  });

  it('keeps the ball in the arena and in play, and pays skill', () => {
    const means = [0.2, 1].map((skill) => {
      let sum = 0;
      for (let seed = 1; seed <= 12; seed++) {
        let last = { x: 0, y: 0, live: false };
        let still = 0;
        const { result } = headless(definition, { seed: 8 * seed, skill, bot: true }).play(({ state: { ball } }) => {
          const { x, y, live } = ball;
          const overGoal = (at: number) => at < GW - BR || at > AW - GW + BR;
          const throughBar = live && last.live && overGoal(x) && overGoal(last.x) && (y - GH) * (last.y - GH) < 0;
          still = Math.hypot(x - last.x, y - last.y) < 0.1 ? still + 1 : 0;
          if (!(x >= BR && x <= AW - BR && y >= BR) || throughBar || still > 6 * 60) {
            throw new Error(`seed ${seed}: the ball at ${x}, ${y}`);
          }
          last = { x, y, live };
        });
        sum += result!.score!;
      }
      return sum / 12;
    });
    expect(means[0]).toBeLessThan(definition.thresholds.silver);
    expect(means[1]).toBeGreaterThan(definition.thresholds.silver);
  });
});
