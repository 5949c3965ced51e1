import { describe, expect, it, vi } from 'vitest';
import type { RoundMode } from '../../../shared/bridge';
import { assign } from '../../../shared/values';
import { headless, type Setting } from '../../core/headless';
import '../clubs.script';
import { near } from '../common/colors';
import { jerk } from './controls';
import { definition } from './index';
import { proj } from './layout';
import type { Gloves, Match, Shot } from './match';
import { solidity } from './scene';
import { snap } from './snapshot';

type Played = ReturnType<typeof start>;
const start = (o?: Setting) => headless(definition, o);

/** A round whose first shot is that of the wave w, changed so. */
function withShot(change: Partial<Shot> = {}, o?: Setting, w = 0) {
  const played = start(o);
  const m = played.state;
  m.qi = m.queue.findIndex((shot) => shot.w === w);
  assign(m.queue[m.qi]!, { ric: null, fake: null, ...change });
  return { played, m };
}

function putGloves(m: Match, x: number, y: number): void {
  assign(m.gl, { x, y, vx: 0, vy: 0 });
  assign(m.T, { x, y });
}

/** The gloves meet the ball so many pixels beside it, in that state. */
function meet(played: Played, dx = 0, dy = 0, gloves: Partial<Gloves> = {}): void {
  const m = played.state;
  played.until(() => m.st === 'flight' && m.ball.u + 1 / 60 / m.ball.T >= 1);
  const { x, y } = proj(m.L, m.ball.to.x, m.ball.to.y, 0);
  putGloves(m, x + dx, y + dy);
  assign(m.gl, gloves);
  played.until(() => m.st === 'post');
}

const LOW = { tx: 0.5, ty: 0.6 };
const keeperCaptain = { id: 'k', name: 'Кип Ловкий', short: 'Кип', num: 1, role: 'Вратарь', photo: null, cel: null };

describe('the plan', () => {
  it.each([
    ['base', 13, 0, 1],
    ['master', 13, 3, 1],
    ['trial:3', 13, 2, 1],
    ['trial:4', 13, 0, 2],
    ['trial:5', 10, 0, 0],
  ] as [RoundMode, number, number, number][])('of %s is fair for every seed', (mode, shots, crosses, fewestRics) => {
    for (let seed = 1; seed <= 25; seed++) {
      const { queue, rules } = start({ mode, seed }).state;
      expect([queue.length, queue.filter((shot) => shot.cross).length]).toEqual([shots, crosses]);
      expect(queue.map((shot) => shot.lat + 1).join('')).not.toMatch(/(.)\1\1/);
      rules.CFG.waves.forEach((wave, w) => {
        const own = queue.filter((shot) => shot.w === w);
        const rics = own.filter((shot) => shot.ric).length;
        if (wave.team.length > 1) expect(own.map((shot) => shot.shooter).join('')).not.toMatch(/(.)\1/);
        expect(rics).toBeGreaterThanOrEqual(wave.ric ? fewestRics : 0);
        expect(rics).toBeLessThanOrEqual(wave.ric ? rules.CFG.ricCap : 0);
      });
      for (const { boss, fake, lat, hi } of queue) {
        if (boss) expect(fake).toEqual({ lat: -lat, hi: !hi });
        if (boss || mode === 'trial:3') expect(lat).not.toBe(0);
      }
    }
  });

  it('of a seed stays what stored records were played against', () => {
    const told = ({ queue }: Match) => queue.map(({ tx, ty }) => `${tx.toFixed(1)}/${ty.toFixed(1)}`).join(' ');
    expect(told(start({ mode: 'master', seed: 7 }).state)).toMatchInlineSnapshot(
      `"3.0/0.4 -2.2/1.7 2.0/0.5 -0.6/0.6 -2.9/0.3 2.6/0.4 -3.1/1.5 -0.0/0.5 3.1/1.7 -0.2/1.9 -0.1/0.6 -3.1/1.9 -2.5/0.4"`,
    );
  });
});

describe('a shot', () => {
  const landing = { st: 'down', t: 0 } as const;
  it.each([
    ['still gloves hold it', LOW, 0, 0, {}, 150, 'Намертво!'],
    ['moving gloves push it aside', LOW, 0, 0, { vx: 400 }, 125, 'Сейв!'],
    ['still gloves off its centre parry it', LOW, 45, 0, {}, 100, 'Сейв!'],
    ['it passes beside the gloves', LOW, 60, 0, {}, 0, undefined],
    ['an upward dive reaches far along itself', LOW, 0, 60, { ...landing, ux: 0, uy: -1 }, 125, 'Рыбка!'],
    ['but not across', LOW, 50, 0, { ...landing, ux: 0, uy: -1 }, 0, undefined],
    ['nor long after landing', LOW, 0, 60, { ...landing, t: 0.2, uy: -1, ux: 0, land: 999 }, 0, undefined],
    ['a dive takes it from the top corner', { tx: 3, ty: 2 }, 0, 0, landing, 175, 'Из девятки!'],
    ['the boss is worth more', { ...LOW, boss: true }, 0, 0, {}, 250, 'Пушка взята!'],
  ] as const)('%s', (_name, shot, dx, dy, gloves, score, word) => {
    const { played, m } = withShot(shot);
    meet(played, dx, dy, gloves);
    expect([m.stats.score, m.stats.goals, played.said[0]]).toEqual([score, score ? 0 : 1, word]);
  });

  it('is easier to reach after a goal, and saves running earn more', () => {
    const { played, m } = withShot(LOW);
    for (const shot of m.queue) assign(shot, LOW);
    for (const dx of [60, 60, 0]) meet(played, dx);
    expect(m.stats).toMatchObject({ goals: 1, streak: 2, score: 100 + 170 });
  });

  it('is slowed by the comfort speed', () => {
    const { played, m } = withShot({ T: 0.5 }, { speed: 0.7 });
    const kicked = played.until(() => m.st === 'flight').state.t;
    expect(played.until(() => m.st === 'post').state.t - kicked).toBeCloseTo(0.71, 1);
  });

  it('goes to its new target off the defender', () => {
    const { played, m } = withShot({ tx: 2.5, ty: 1, ric: { x2: -0.5, y2: 0.5, u: 1 } }, {}, 2);
    meet(played);
    expect([m.ball.x, m.stats.rics, m.stats.ricShots]).toEqual([expect.closeTo(-0.5), 1, 1]);
  });
});

describe('a finger', () => {
  it('dives by a jerk, and finds the gloves where they have landed', () => {
    const played = start();
    const m = played.state;
    played
      .gesture(
        [180, 160].map((x) => [x, 650]),
        300,
      )
      .step(20);
    expect([m.gl.st, m.gl.x]).toEqual(['ready', expect.closeTo(150, 0)]);
    played
      .gesture(
        [100, 340].map((x) => [x, 650]),
        100,
      )
      .until(() => m.gl.st === 'ready')
      .step(30);
    expect(m.gl.x).toBeCloseTo(150 + m.L.dive, -1);
  });

  it('that only taps is shown how to drag, until it does', () => {
    const played = start();
    const m = played.state;
    const touch = (...xs: number[]) =>
      played.gesture(
        xs.map((x) => [x, 650]),
        200,
      );
    touch(180);
    touch(180);
    expect(m.taps).toBe(2);
    touch(180, 120, 180);
    expect(m.taps).toBe(0);
  });

  it('keeps to the zone and the goal of a turned phone', () => {
    const played = start();
    const m = played.state;
    played.inst.resize!(780, 360);
    played.gesture(
      [100, 700].map((x) => [x, 200]),
      1000,
    );
    expect(m.T.x).toBeCloseTo(m.L.gx1 - 0.3 * m.L.pw);
  });
});

it('the gloves let the striker and his ball show through, and are solid when it arrives', () => {
  const { played, m } = withShot({ tx: 0.5, ty: 2 });
  const seen = () => solidity(m.L, snap(m));
  played.until(() => m.st === 'tell');
  expect(seen(), 'below him').toBe(1);
  const { x, y } = proj(m.L, m.cur!.p.x, 1, m.cur!.p.z);
  putGloves(m, x, y);
  expect(seen(), 'over his pose').toBeCloseTo(0.4);
  played.until(() => m.st === 'flight' && m.ball.z < 4);
  const ball = proj(m.L, m.ball.x, m.ball.y, m.ball.z);
  putGloves(m, ball.x, ball.y);
  expect(seen(), 'over the ball').toBeCloseTo(0.4);
  meet(played);
  expect(seen(), 'with the ball').toBe(1);

  meet(played, 150);
  putGloves(m, x, y);
  played.until(() => m.tellRep!.k > 0.5);
  expect(seen(), 'over the pose that gave a goal away').toBeCloseTo(0.4);
});

describe('off the line', () => {
  it.each([
    [0.5, 0, 0, undefined],
    [0.65, 0, 125, 'Кулаками!'],
    [0.8, 0.3, 150, 'Выход!'],
    [0.8, 0.7, 125, 'Кулаками!'],
    [0.8, 1, 0, undefined],
  ])('a jerk up at %f of a cross, %f pairs aside', (u, aside, score, word) => {
    const played = start({ mode: 'master' });
    const m = played.state;
    m.qi = 4;
    played.until(() => m.st === 'cross' && m.ball.u >= u);
    putGloves(m, proj(m.L, m.ball.x, m.ball.y, m.ball.z).x + aside * m.L.pw, m.L.readyY);
    jerk(m, 0, -1);
    played.until(() => m.st === 'post' || m.st === 'flight');
    expect([m.stats.score, played.said[0], m.cur!.header, m.cur!.p.ctl]).toEqual([score, word, !score, false]);
  });

  it.each([
    ['without a keeper for captain it is shot again, to the open side', null, 'post', { doubles: 1, intercepts: 0 }],
    ['the captain takes it at once', keeperCaptain, 'post', { doubles: 0, intercepts: 1 }],
    ['or from the running striker', keeperCaptain, 'rerun', { doubles: 0, intercepts: 1 }],
  ])('a loose ball: %s', (_name, captain, state, counts) => {
    const { played, m } = withShot(LOW, { captain }, 2);
    const { qi } = m;
    meet(played, 45);
    played.until(() => m.st === state);
    jerk(m, 0, 1);
    if (!captain) meet(played);
    if (!captain) expect(m.ball.to.x).toBeLessThan(-1.9);
    played.until(() => m.qi > qi);
    expect(m.stats).toMatchObject({ ...counts, saves: 2, goals: 0, score: 270 });
    expect(m.players.some((p) => p.ctl)).toBe(false);
  });
});

describe('a round', () => {
  it('without a goal is a clean sheet with all its records', () => {
    const played = start();
    for (let i = 0; i < 13; i++) meet(played);
    expect(played.play().result).toMatchObject({
      score: 13 * 150 + 100 + 900,
      feats: ['clean-sheet', 'catch5', 'cannon', 'streak10'],
      delay: 1300,
      stats: { saves: '13/13', rec2: 13 },
    });
    expect(played.said).toEqual(expect.arrayContaining(['Намертво ×5', 'Серия 10', 'Сухой раунд!', '059']));
  });

  it('pays the ricochets of a child who comes for the last shots only', () => {
    const played = start({ mode: 'trial:4', seed: 6 });
    const m = played.state;
    m.qi = 9;
    while (m.qi < 12) {
      played
        .until(() => m.st === 'runup')
        .gesture(
          [180, 140].map((x) => [x, 650]),
          100,
        );
      meet(played);
      played.until(() => m.st !== 'post');
    }
    expect(m.stats).toMatchObject({ rics: 2, met: 3 });
    expect(played.play().result!.conds).toEqual([true, false, true]);
  });

  it('shakes the net for as long as the ball lies in it, but not behind the poster', () => {
    const { played, m } = withShot({}, {}, 3);
    played.until(() => m.ball.mode === 'net');
    const shake = vi.spyOn(played.ctx.juice, 'shake');
    played.play();
    const shakes = shake.mock.calls.length;
    expect(shakes).toBeGreaterThan(1);
    played.step(300);
    expect(shake).toHaveBeenCalledTimes(shakes);
    shake.mockRestore();
  });

  it.each([-3.15, 3.15])('shows the ball and the net around it also in a corner: %f m', (tx) => {
    const { played, m } = withShot({ tx }, {}, 3);
    played.until(() => !!m.netFx);
    expect(m.netFx!.x).toBeGreaterThan(m.L.br);
    expect(m.netFx!.x).toBeLessThan(m.L.W - m.L.br);
  });

  it('is ended by the clock with a ball in the air, which no longer counts', () => {
    const { played, m } = withShot();
    played.until(() => m.st === 'flight');
    m.t = 70;
    played.play().step(120);
    expect([played.result!.stats!.saves, m.stats.goals, m.ball.mode]).toEqual(['0/0', 0, 'none']);
  });

  it.each([
    ['club', '#1f8a4c'],
    ['a3', '#ffffff'],
  ] as const)('dresses the rival unlike the defender and the ground of arena %s', (arena, ground) => {
    for (const own of ['#e8463a', '#ffffff', '#2f6fe0']) {
      const club = {
        name: 'Наши',
        short: 'НАШ',
        colors: [own],
        dark: false,
        logo: null,
        num: 7,
        step: 3,
        tier: 3,
        kind: 'league',
      };
      for (let i = 0; i < 16; i++) {
        const { ST_COLOR } = start({ seed: i << 5, arena, round: { club } }).state.look;
        expect(near(ST_COLOR, own) || near(ST_COLOR, ground)).toBe(false);
      }
    }
  });
});
