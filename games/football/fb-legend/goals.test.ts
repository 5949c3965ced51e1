import { describe, expect, it } from 'vitest';
import { attackOf, ballAt, newSpot, segAt, segPos } from './attack';
import { LEGENDS } from './catalogue';
import './data.script';
import { defPose } from './figures';
import { K, scaleOf, takeMax, takesOf } from './takes';
import { at, mkTrack, vel } from './track';

const { goals } = FB_LEGEND!;
const stand = () => ({ x: 0, y: 0, d: 0 });
const apart = (a: { x: number; y: number }, b: { x: number; y: number }) => Math.hypot(a.x - b.x, a.y - b.y);
const MODES = [
  { master: false, trial: null },
  { master: false, trial: {} },
  { master: true, trial: null },
];

/** Mates, rivals, touches; taps, swipes, holds; notes of three ordinary takes, of a trial's and of a master's. */
const SHAPES = [
  [2, 4, 21, 9, 6, 2, 17, 18, 19, 19, 20],
  [2, 2, 8, 5, 2, 1, 8, 9, 10, 12, 16],
  [2, 3, 5, 8, 1, 1, 10, 11, 12, 13, 15],
  [2, 4, 0, 5, 3, 1, 9, 10, 11, 13, 15],
  [2, 4, 3, 8, 3, 1, 12, 13, 14, 16, 18],
  [2, 4, 21, 10, 6, 2, 18, 19, 20, 20, 20],
];

describe.each(goals.map((goal, i) => ({ goal, i, id: goal.id })))('$id', ({ goal, i }) => {
  const attack = attackOf(goal);
  const [base, trial, master] = MODES.map((mode) => takesOf(goal, mode));
  const takes = [...base!, trial![0]!, master![0]!];
  const beats = Array.from({ length: 20 * (goal.shot + 3) }, (_, step) => step / 20);

  it('has its place in the catalogue and its share of figures and notes', () => {
    const figures = ['mate', 'rival'].map((k) => Object.values(goal.figs).filter((F) => F.k === k).length);
    const rows = ['tap', 'swipe', 'hold'].map((type) => goal.chart.filter((row) => row[1] === type).length);
    expect(goal.id).toBe(LEGENDS[i]!.id);
    expect([...figures, goal.touch?.length ?? 0, ...rows, ...takes.map((take) => take.chart.length)]).toEqual(
      SHAPES[i],
    );
  });

  it('can be played by one finger, and every note about the ball falls on a touch of it', () => {
    const passes = attack.legs.flatMap((leg) => (leg.kind === 'fly' ? [leg.b0] : []));
    for (const { chart } of takes) {
      expect(chart[chart.length - 1]).toMatchObject({ b: goal.shot, flick: true, dir: 'up' });
      chart.forEach(({ b, act, len = 0 }, j) => {
        expect(b % 0.5).toBe(0);
        expect(chart[j + 1]?.b ?? 99, `after ${b}`).toBeGreaterThanOrEqual(b + len + 0.5);
        const dribbling = segAt(attack, b).kind === 'drib' && act !== 'step';
        if (act === 'pass') expect(passes).toContain(b);
        else if (dribbling || ['ctrl', 'chest', 'lob'].includes(act)) expect(goal.touch).toContain(b);
      });
    }
  });

  it('has a ball that never jumps and stays near the dribbler', () => {
    attack.legs.slice(1).forEach((leg, j) => {
      const before = attack.legs[j]!;
      expect(leg.b0).toBe(before.b1);
      expect(apart(segPos(before, leg.b0, newSpot()), segPos(leg, leg.b0, newSpot())), `at ${leg.b0}`).toBeLessThan(
        0.25,
      );
    });
    expect(attack.legs[attack.legs.length - 1]!.b1).toBe(goal.shot);
    const far = beats
      .filter((b) => b <= goal.shot && segAt(attack, b).kind === 'drib')
      .filter((b) => apart(ballAt(attack, b, newSpot()), at(attack.tracks.hero!, b, stand())) > 2.6);
    expect(far).toEqual([]);
  });

  it('has nobody who runs faster than 7.5 m/s in the first take, or through somebody else', () => {
    const tracks = Object.entries(attack.tracks);
    const faults = beats.flatMap((b) =>
      tracks.flatMap(([id, track], j) => {
        const fast = (apart(vel(track, b, stand()), stand()) * 96) / 60 > 7.5;
        const met = tracks
          .slice(j + 1)
          .filter(([, other]) => apart(at(track, b, stand()), at(other, b, stand())) < 0.8);
        return [...(fast ? [`${id} too fast at ${b}`] : []), ...met.map(([other]) => `${id} in ${other} at ${b}`)];
      }),
    );
    expect(faults).toEqual([]);
  });

  it('leaves on the grass whoever slides or falls: nobody jumps up in one frame', () => {
    const poses = Object.values(goal.figs).map((F) => beats.map((b) => (defPose(F, b) ? 'down' : 'up')));
    expect(poses.filter((pose) => pose.lastIndexOf('up') > pose.indexOf('down') && pose.includes('down'))).toEqual([]);
  });

  it('is worth the same as every other, in every mode', () => {
    for (const round of [base!, trial!, master!]) {
      const most = round.reduce((sum, take) => sum + takeMax(take, scaleOf(round)), 0);
      expect(Math.abs(most - K)).toBeLessThan(20);
    }
  });
});

it('draws a track through keyframes at unequal beats', () => {
  // biome-ignore format: one track
  const track = mkTrack([[0, 0, 0], [1, 3, 4], [4, 3, 10]]);
  expect([-1, 1, 9].map((b) => at(track, b, stand()))).toEqual([stand(), { x: 3, y: 4, d: 5 }, { x: 3, y: 10, d: 11 }]);
  // The tangents are (0.75, 2.5) and (0, 2), each over three beats.
  expect(at(track, 2.5, stand())).toEqual({ x: 3.28125, y: 7.1875, d: 8 });
  expect(vel(mkTrack([[0, 5, 5]]), 2, { x: 1, y: 1 })).toEqual({ x: 0, y: 0 });
});

it('keeps a ball under its holder when told so, and starts a flight at the height of the one before', () => {
  const attack = attackOf({
    ...goals[0]!,
    figs: { hero: { k: 'hero', tr: [[0, 50, 20]] } },
    touch: [],
    // biome-ignore format: one path
    ball: [['at', 0, 1, 'hero'], ['at', 1, 2, 'hero', 0], ['fly', 2, 3, [60, 20], 2], ['fly', 3, 4, 'hero', 0, 1]],
  });
  const path = [0.5, 1.5, 3, 3.5, 4].map((b) => ballAt(attack, b, newSpot())).map(({ x, z }) => [x, z]);
  expect(path.flat()).toEqual([50.6, 0, 50, 0, 60, 2, 55.225, 2, 50.45, 0].map((value) => expect.closeTo(value)));
});
