import { expect, it } from 'vitest';
import { blank } from '../../../core/blank-page';
import type { Kit } from '../../../kit/contract';
import { buildMix, type Channel, gates, vo } from './mixer';

/** A desk at second 10 whose gains note when they are turned down. */
function desk(rich = true, gold = false) {
  const faded: [GainNode, number][] = [];
  const gain = () => {
    const setTargetAtTime = (to: number, at: number): AudioParam => {
      if (to === 0) faded.push([node, at]);
      return node.gain;
    };
    const node: GainNode = blank<GainNode>({
      context: blank<AudioContext>({ currentTime: 10 }),
      gain: blank<AudioParam>({ setTargetAtTime }),
    });
    return node;
  };
  const heard = { layer: 0, hallOn: false, bisOpen: false };
  const m = buildMix(blank<Kit>({ gain }), gain(), { gold, STEP: 0.15, rich: () => rich }, heard);
  faded.length = 0;
  return { m, faded };
}

it('steals the least important voice, the earliest of equals, and silences a future one from its own start', () => {
  const { m, faded } = desk();
  const hats = Array.from({ length: 22 }, (_, i) => vo(m, 'hat', 9.5 - i / 100, 1));
  const lasers = [vo(m, 'laser', 10.1, 1), vo(m, 'laser', 10.1, 1)];
  for (const name of ['hat', 'hat'] as const) expect(vo(m, name, 10, 1)).not.toBeNull();
  expect(vo(m, 'hat', 10, 1), 'no better than the worst').toBeNull();
  vo(m, 'kick', 10, 1);
  const all = [...hats, ...lasers];
  expect(faded.map(([node, at]) => [all.indexOf(node), at])).toEqual([
    [22, 10.1],
    [23, 10.1],
    [21, 10],
  ]);
});

it('keeps twelve voices on a weak phone, and forgets those that have ended', () => {
  const { m } = desk(false);
  vo(m, 'hat', 9, 0.5);
  expect(Array.from({ length: 13 }, () => vo(m, 'hat', 9, 1)).filter(Boolean)).toHaveLength(12);
});

it.each<[gold: boolean, layer: number, hallOn: boolean, bisOpen: boolean, open: string]>([
  [false, 4, false, false, ''],
  [false, 4, true, true, 'hall bis'],
  [true, 3, false, true, 'laser'],
  [true, 0, false, false, ''],
])('gold %s, layer %i, hall %s, encore %s opens "%s"', (gold, layer, hallOn, bisOpen, open) => {
  const { m } = desk(true, gold);
  gates(m, { layer, hallOn, bisOpen });
  const special: Channel[] = ['hall', 'bis', 'laser'];
  expect(special.filter((name) => m.T[name].on).join(' ')).toBe(open);
});
