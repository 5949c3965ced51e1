import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { Pointer } from '../types';
import { input } from './input';

beforeEach(() => {
  input.reset();
  input.enabled = true;
});

/** A finger along the points, one every `ms`; returns the time after its end. */
function finger(id: number, points: [number, number][], { ms = 10, t = 1000, cancel = false } = {}): number {
  const [first, ...rest] = points;
  input._down(id, ...first!, t);
  for (const point of rest) input._move(id, ...point, (t += ms));
  input._up(id, null, null, t, cancel);
  return t;
}

describe('who owns a finger', () => {
  it('the first free recogniser whose zone holds it; raw listeners see every one', () => {
    const seen: [string, number][] = [];
    const zone = { x: 0, y: 0, w: 100, h: 100 };
    input.on('down', (p) => seen.push(['raw', p.id]));
    input.hold({ zone, onStart: (p) => seen.push(['hold', p.id]) });
    const tap = input.tap({ onPress: (p) => seen.push(['tap', p.id]) });
    input._down(1, 100, 100, 0);
    input._down(2, 50, 50, 0);
    tap.enable(false);
    input._down(3, 50, 50, 0);
    expect(seen).toEqual([
      ['raw', 1],
      ['hold', 1],
      ['raw', 2],
      ['tap', 2],
      ['raw', 3],
    ]);
  });

  it('a recogniser switched off still gets the end of its finger, and a lost finger frees it', () => {
    const released = vi.fn();
    const hold = input.hold({ onRelease: released });
    input._down(1, 5, 5, 0);
    hold.enable(false);
    input._up(1, 5, 5, 300);
    expect(released.mock.calls[0]![0]).toMatchObject({ charge: 0.3, ms: 300, cancel: false });
    hold.enable(true);
    input._down(1, 5, 5, 400);
    input._down(1, 5, 5, 500);
    expect(released.mock.calls[1]![0]).toMatchObject({ cancel: true });
    expect(hold.busy).toBe(1);
  });

  it('new fingers are ignored while the input is off; those that are down go on', () => {
    const tapped = vi.fn();
    input.tap({ onTap: tapped });
    input._down(1, 5, 5, 0);
    input.enabled = false;
    input._down(2, 5, 5, 0);
    input._up(1, 5, 5, 100);
    input._up(2, 5, 5, 100);
    expect(tapped).toHaveBeenCalledTimes(1);
  });
});

describe('gestures', () => {
  const events: string[] = [];
  const say = (word: string) => () => events.push(word);
  beforeEach(() => {
    events.length = 0;
  });

  it.each([
    [
      'a long stroke',
      [
        [0, 100],
        [0, 60],
      ],
      {},
      ['end'],
    ],
    [
      'a short one',
      [
        [0, 100],
        [0, 80],
      ],
      {},
      ['tap'],
    ],
    [
      'a cancelled one',
      [
        [0, 100],
        [0, 20],
      ],
      { cancel: true },
      ['cancel'],
    ],
  ] as const)('swipe: %s', (_name, points, o, expected) => {
    input.swipe({ onEnd: say('end'), onTap: say('tap'), onCancel: say('cancel') });
    finger(1, points as never, o);
    expect(events).toEqual(expected);
  });

  it.each([
    [
      'near and short',
      [
        [0, 0],
        [24, 0],
      ],
      { ms: 450 },
      ['tap', 'release'],
    ],
    [
      'too far',
      [
        [0, 0],
        [25, 0],
      ],
      {},
      ['release'],
    ],
    [
      'too long',
      [
        [0, 0],
        [0, 0],
      ],
      { ms: 451 },
      ['release'],
    ],
    ['cancelled', [[0, 0]], { cancel: true }, ['release']],
  ] as const)('tap: %s', (_name, points, o, expected) => {
    input.tap({ onTap: say('tap'), onRelease: say('release') });
    finger(1, points as never, o);
    expect(events).toEqual(expected);
  });

  it.each([
    [
      [
        [0, 0],
        [20, -19],
        [28, -28],
      ],
      ['up'],
    ],
    [
      [
        [0, 0],
        [-40, 10],
        [0, 200],
      ],
      ['left'],
    ],
    [
      [
        [0, 0],
        [5, 5],
      ],
      ['tap'],
    ],
  ] as const)('dirSwipe %j', (points, expected) => {
    input.dirSwipe({ onDir: (dir) => events.push(dir), onTap: say('tap') });
    finger(1, points as never);
    expect(events).toEqual(expected);
  });

  it('a drag follows the finger, stays in its bounds, coasts after a flick and not after a rest', () => {
    const jerked = vi.fn();
    const bounds = { x: 0, y: 0, w: 300, h: 300 };
    const drag = input.drag({
      mode: 'relative',
      gain: 2,
      target: { x: 100, y: 100 },
      bounds,
      inertia: 0.05,
      onJerk: jerked,
    });
    const t = finger(1, [
      [10, 10],
      [20, 10],
      [30, 10],
      [40, 10],
    ]);
    expect(drag.target).toEqual({ x: 160, y: 100 });
    input.update(1 / 60);
    expect(drag.target.x).toBeCloseTo(160 + 2000 / 60);
    finger(
      1,
      [
        [10, 10],
        [20, 10],
        [20, 10],
      ],
      { ms: 100, t: t + 1000 },
    );
    const { x } = drag.target;
    input.update(1 / 60);
    expect(drag.target.x).toBe(x);
    finger(
      1,
      [
        [10, 10],
        [50, 10],
        [90, 10],
        [130, 10],
      ],
      { t: t + 9000 },
    );
    expect(jerked).toHaveBeenCalledTimes(1);
    expect(drag.target.x).toBe(300);
  });
});

it('the log thins moves to one in 33 ms a finger and stops at its cap', () => {
  input.startLog();
  const zero = performance.now();
  input._down(1, 0, 0, zero);
  for (let i = 1; i <= 100; i++) input._move(1, i, 0, zero + i * 10);
  input._up(1, 100, 0, zero + 1001);
  const kinds = input.stopLog().map(([, kind]) => kind);
  expect(kinds.filter((kind) => kind === 1)).toHaveLength(25);
  expect([kinds[0], kinds[kinds.length - 1]]).toEqual([0, 2]);
  input.startLog();
  for (let i = 0; i < 4000; i++) finger(i, [[0, 0]]);
  expect(input.stopLog()).toHaveLength(6000);
});

it('a swipe’s full power follows the stage when it is turned', () => {
  const onEnd = vi.fn();
  input.swipe({ onEnd });
  input.setSize(740, 400);
  finger(1, [
    [0, 110],
    [0, 0],
  ]);
  expect(onEnd.mock.calls[0]![0].power).toBeCloseTo(0.5);
});

describe('a finger that only lies on the glass', () => {
  it.each<[string, before: number[], between: number[], heard: number[]]>([
    ['a thumb that rests', [500], [], [3]],
    ['a thumb that rolls to and fro', [500, 525, 500], [525, 500], [3]],
    ['a stroke that aims', [500, 400], [], [3]],
    ['a finger that goes on playing', [500, 400], [380, 350], []],
  ])('beside %s the second touch is heard at the earliest', (_, before, between, heard) => {
    const tapped: number[] = [];
    input.swipe({ onTap: ({ id }) => tapped.push(id) });
    let t = 0;
    input._down(1, 0, before[0]!, t);
    for (const y of before) input._move(1, 0, y, (t += 1000));
    finger(2, [[0, 300]], { t: (t += 1000) });
    for (const y of between) input._move(1, 0, y, (t += 1000));
    finger(3, [[0, 300]], { t: (t += 1000) });
    expect(tapped).toEqual(heard);
  });

  it('loses its place to a stroke; of two fingers that move together the first one plays', () => {
    const played = vi.fn();
    input.swipe({ onEnd: played });
    const strokes = (...ids: number[]) => {
      for (let i = 1; i <= 10; i++)
        for (const id of ids) input._move(id, 40 * id, 500 - 10 * i, 1000 * ids[0]! + 20 * i);
      for (const id of ids) input._up(id, null, null, 1000 * ids[0]! + 250);
    };
    input._down(1, 40, 500, 0);
    input._down(9, 300, 500, 600);
    strokes(1);
    input._down(3, 120, 500, 3000);
    input._down(4, 160, 500, 3010);
    strokes(3, 4);
    expect(played.mock.calls.map(([{ len }, { id }]) => [id, len])).toEqual([
      [1, 100],
      [3, 100],
    ]);
  });

  it('gives way in a game for two hands, also when it rolls; who plays there may say so', () => {
    const released: number[] = [];
    const plays = vi.fn(() => false);
    const onRelease = ({ id }: Pointer) => released.push(id);
    input.tap({ multi: false, hands: 2, zone: (x) => x < 100, onRelease });
    input.tap({ multi: false, plays, zone: (x) => x >= 100, onRelease });
    for (const id of [1, 2]) input._down(id, 10, 10, id);
    for (const t of [1000, 2000, 3000]) input._move(1, 10 + (t % 2000 ? 20 : 0), 10, t);
    for (const t of [3100, 3300]) input._down(3, 10, 10, t);
    input._down(4, 200, 200, 0);
    plays.mockReturnValueOnce(true);
    input._down(5, 200, 200, 2000);
    input._down(6, 200, 200, 4000);
    expect(released).toEqual([1, 4]);
  });

  it('is no tap when it merely slips, nor a press', () => {
    const heard: unknown[] = [];
    const slip = (way: number) => {
      input._down(1, 0, 300, 0);
      input.cancel();
      heard.length = 0;
      for (let y = 300; y <= 300 + way; y += 5) input._move(1, 0, y, 1000 + y);
      const { t0, y0, vy } = input.pointers().get(1) ?? {};
      input._up(1, null, null, 1400);
      return [...heard, t0, y0, vy && Math.round(vy)];
    };
    input.on('down', ({ slid }) => heard.push(slid));
    expect(slip(40), 'a game that hears every finger').toEqual([undefined, undefined, undefined]);
    input.tap({ onPress: () => heard.push('press'), onTap: () => heard.push('tap') });
    expect(slip(40)).toEqual([undefined, undefined, undefined]);
    expect(slip(50), 'a stroke').toEqual([true, 'press', 1299, 300, 980]);
    finger(1, [[0, 315]]);
    expect(heard).toEqual([true, 'press', false, 'press', 'tap']);
    input._down(1, 0, 300, 0);
    input.cancel();
    for (const [y, t] of [
      [280, 1000],
      [265, 4000],
      [240, 4020],
      [215, 4040],
    ] as const)
      input._move(1, 0, y, t);
    expect(input.pointers().get(1)?.y0, 'a stroke after a slow slip').toBe(265);
  });

  it('steers by little where nobody else plays; once it has given way, it asks by a stroke', () => {
    const heard: number[] = [];
    input.tap({ multi: false, onPress: ({ id }) => heard.push(id) });
    input._down(1, 100, 500, 0);
    input.cancel();
    input._move(1, 115, 500, 1000);
    finger(2, [[100, 500]], { t: 2000 });
    input._move(1, 140, 500, 3000);
    expect(heard).toEqual([1, 1, 2]);
    input._move(1, 165, 500, 3100);
    expect(heard).toEqual([1, 1, 2, 1]);
  });

  it('is asked once by a whole palm, which ends no aim', () => {
    const ended = vi.fn();
    input.swipe({ onCancel: ended });
    input._down(1, 100, 400, 0);
    input._move(1, 100, 500, 300);
    for (const id of [2, 3, 4]) input._down(id, 300, 700 + id, 2000 + 10 * id);
    expect(ended).not.toHaveBeenCalled();
    input._down(5, 300, 700, 2400);
    expect(ended).toHaveBeenCalledTimes(1);
  });

  it('leaves a hold alone that has taken its place, when a third one touches the glass', () => {
    const ended: number[] = [];
    input.hold({ onRelease: (_, { id }) => ended.push(id) });
    input._down(1, 0, 500, 0);
    finger(2, [[0, 300]], { t: 1000 });
    input._down(2, 0, 300, 2000);
    finger(3, [[0, 400]], { t: 3000 });
    expect(ended).toEqual([1]);
  });

  it('counts from its next movement, where it lay, as a new one', () => {
    const played = vi.fn();
    const strokes = (): number[] => played.mock.calls.splice(0).map(([{ y0 }]) => y0);
    input.swipe({ onEnd: played });
    const stroke = (id: number, from: number) => {
      for (let y = from; y >= from - 60; y -= 10) input._move(id, 0, y, 5000 - y);
      input._up(id, null, null, 6000);
    };
    // Down before play.
    input.enabled = false;
    input._down(1, 0, 300, 0);
    input.enabled = true;
    stroke(1, 300);
    // Held through a pause, and moved in it.
    input._down(2, 0, 300, 0);
    input.cancel();
    input.enabled = false;
    input._move(2, 0, 200, 100);
    input.enabled = true;
    stroke(2, 200);
    // Come while another finger played.
    input._down(3, 0, 400, 0);
    input._down(4, 0, 500, 10);
    stroke(3, 400);
    stroke(4, 500);
    // Lifted meanwhile.
    input._down(5, 0, 300, 0);
    input.cancel();
    input._up(5, 0, 300, 0);
    stroke(5, 300);
    expect(strokes()).toEqual([300, 200, 400, 500]);
  });
});
