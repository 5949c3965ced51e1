import { beforeEach, describe, expect, it, vi } from 'vitest';

/** A loop on a clock of our own: `frames(ms, n)` plays n display frames. */
async function newLoop() {
  let onFrame: ((ts: number) => void) | null = null;
  let ts = 1000;
  vi.stubGlobal('requestAnimationFrame', (fn: typeof onFrame) => {
    onFrame = fn;
    return 1;
  });
  vi.stubGlobal('cancelAnimationFrame', () => {
    onFrame = null;
  });
  vi.resetModules();
  const { loop } = await import('./loop');
  const { quality } = await import('./quality');
  const frames = (ms: number, n = 1, each?: () => void) => {
    for (let i = 0; i < n; i++) {
      ts += ms;
      onFrame?.(ts);
      each?.();
    }
  };
  return { loop, quality, frames };
}

let at: Awaited<ReturnType<typeof newLoop>>;
let steps: number[];
let drawn: number;

beforeEach(async () => {
  at = await newLoop();
  steps = [];
  drawn = 0;
  at.loop.start(
    (dt) => steps.push(dt),
    () => drawn++,
  );
  at.frames(16);
});

describe('frame loop', () => {
  it('runs as many fixed steps as fit, never more than a long frame may hold', () => {
    at.frames(10);
    expect(steps).toHaveLength(0);
    at.frames(10);
    expect(steps).toHaveLength(1);
    at.frames(5000);
    expect(steps).toHaveLength(4);
    expect(at.loop.realTime).toBeCloseTo(0.07);
  });

  it('freezes steps for hit-stop while drawing goes on', () => {
    at.loop.hitstop(6);
    at.loop.hitstop(3);
    at.frames(17, 6);
    expect(steps).toHaveLength(0);
    expect(drawn).toBe(7);
    at.frames(17);
    expect(steps).toHaveLength(1);
  });

  it('slows game time and eases back to full speed', () => {
    at.loop.slowmo(0.3, 400);
    at.frames(20, 20);
    expect(at.loop.scale).toBe(0.3);
    at.frames(25, 3);
    expect(at.loop.scale).toBeCloseTo(0.3 + 0.7 * 0.25);
    at.frames(25, 4);
    expect(at.loop.scale).toBe(1);
  });

  it('holds game time and figures in a pause, and jumps over nothing after it', () => {
    at.frames(17, 20);
    const { time } = at.loop;
    const { frames } = at.loop.stats();
    at.loop.pause();
    at.frames(17, 20);
    at.loop.resume();
    at.frames(3000);
    expect(at.loop.time).toBe(time);
    expect(at.loop.stats().frames).toBe(frames);
  });

  it('may be stopped and started again from inside a step', () => {
    const second = vi.fn();
    at.loop.stop();
    at.loop.start(
      () => {
        at.loop.stop();
        at.loop.start(second, () => {});
      },
      () => {},
    );
    at.frames(17, 2);
    expect(second).not.toHaveBeenCalled();
    at.frames(17, 2);
    expect(second).toHaveBeenCalledTimes(1);
  });

  it('goes on after a failing callback and tells of it once', async () => {
    const { G3 } = await import('./g3');
    at.loop.stop();
    at.loop.start(
      () => {
        throw new Error('broken');
      },
      () => drawn++,
    );
    at.frames(17, 5);
    expect(G3.errors).toEqual([expect.stringMatching(/^broken @ .+loop\.test\.ts:\d+$/)]);
    expect(at.loop.running).toBe(true);
  });

  it('counts slow frames above the bounds only', () => {
    at.loop.resetStats();
    for (const ms of [33.4, 33.5, 50, 51]) at.frames(ms);
    expect(at.loop.stats()).toMatchObject({ frames: 4, over33: 0.75, long: 1, maxMs: 51 });
  });
});

describe('quality tiers', () => {
  const play = (ms: number, sec: number) => at.frames(ms, Math.round((sec * 1000) / ms), at.quality.watch);
  const begin = () => {
    at.loop.resetStats();
    at.quality.resetWatch();
  };

  it('steps down while a round stutters, with time to settle between the steps', () => {
    begin();
    play(25, 1.4);
    expect(at.quality.level).toBe('high');
    play(25, 1);
    expect(at.quality.level).toBe('mid');
    play(25, 2);
    expect(at.quality.level).toBe('mid');
    play(25, 30);
    expect([at.quality.level, at.quality.drops]).toEqual(['low', 2]);
  });

  it('takes a step back once when only single long frames were to blame', () => {
    begin();
    play(16.6, 2);
    for (let i = 0; i < 2; i++) {
      play(120, 0.12);
      play(16.6, 0.6);
    }
    expect(at.quality.level).toBe('mid');
    play(16.6, 8);
    expect(at.quality.level).toBe('high');
  });

  it('judges nothing while the round is paused, nor by frames from before the pause', () => {
    begin();
    play(16.6, 2);
    play(60, 0.3);
    at.loop.pause();
    play(16.6, 30);
    at.loop.resume();
    play(16.6, 5);
    expect(at.quality.level).toBe('high');
  });

  it('never leaves a profile that the address names', () => {
    at.quality.init('mid');
    begin();
    play(50, 20);
    expect(at.quality.level).toBe('mid');
  });
});
