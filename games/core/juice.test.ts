import { beforeEach, expect, it, vi } from 'vitest';
import { juice } from './juice';
import { loop } from './loop';
import { quality } from './quality';

beforeEach(() => {
  juice.reset();
  juice.reduced = false;
  quality.set('high', true);
});

const run = (ms: number) => {
  for (let i = 0; i < Math.round(ms / 10); i++) juice.update(0.01);
};

it('a hop of two tweens queued on one value rises and comes back', () => {
  const ball = { y: 0 };
  const done = vi.fn();
  juice.tween(ball, { y: -44 }, 260, { ease: 'outQuad' });
  juice.tween(ball, { y: 0 }, 260, { ease: 'no such curve', delay: 260, onDone: done });
  run(260);
  expect(ball.y).toBeCloseTo(-44);
  run(300);
  expect(ball.y).toBe(0);
  expect(done).toHaveBeenCalledTimes(1);
});

it('tweens may be started and ended from inside their callbacks', () => {
  const a = { x: 0 };
  const b = { x: 0 };
  juice.tween(b, { x: 1 }, 1000);
  juice.tween(a, { x: 1 }, 10, {
    onDone() {
      juice.killTweens(b);
      juice.tween(a, { x: 5 }, 10);
    },
  });
  run(100);
  expect([a.x, b.x]).toEqual([5, 0]);
});

it.each([
  ['high', false, 16, 16],
  ['low', false, 16, 8],
  ['low', true, 16, 4],
  ['low', false, 5, 3],
  ['low', false, 500, 60],
  ['high', false, 500, 300],
] as const)('on the %s tier, calmed %s, a burst of %i makes %i particles', (tier, reduced, n, made) => {
  quality.set(tier, true);
  juice.reduced = reduced;
  juice.burst(0, 0, { n, shape: 'no such shape' });
  expect(juice.particleCount()).toBe(made);
  run(1000);
  expect(juice.particleCount()).toBe(0);
});

it('reduced motion shortens the stops of time', () => {
  const hitstop = vi.spyOn(loop, 'hitstop');
  const slowmo = vi.spyOn(loop, 'slowmo');
  juice.reduced = true;
  juice.hitstop(8);
  juice.slowmo(0.3);
  expect([hitstop.mock.calls[0], slowmo.mock.calls[0]?.slice(0, 2)]).toEqual([[4], [0.3, 200]]);
});
