import { readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { headless, type Setting } from '../../core/headless';
import type { JudgeNote, Round } from '../../kit/contract';
import { ballScr, pTV, setTV } from './camera';
import './data.script';
import { TOP } from './filming';
import { definition } from './index';
import { gestureOf, hinted } from './lane';
import { fkGeom, goalPt } from './mouth';
import { filmBeat, snap } from './snapshot';
import { ARROWS, K } from './takes';
import { at } from './track';

for (const name of ['bg-points', 'bg-angle-points'])
  new Function('window', readFileSync(`games/assets/football/${name}.js`, 'utf8'))(globalThis);

/** Without pictures the first take begins at once. */
const newRound = (o: Setting = {}, goal = 1) => headless(definition, { ...o, params: { art: '0', goal: `${goal}` } });
type Played = ReturnType<typeof newRound>;

/** Plays on to the frame nearest to so many seconds after a beat of this take. */
const toBeat = (played: Played, b: number, late = 0) =>
  played.until(() => played.state.R!.now() >= (b * 60) / played.state.bpm + late - 0.008);
const noteAt = ({ state }: Played, b: number) => state.R!.notes.find((note) => note.data.b === b)!;

function tap({ finger }: Played): void {
  finger.down(180, 700);
  finger.up();
}

describe('the choice of the goal', () => {
  const ghost = { best: 1, score: [], input: [], snaps: [[0, { g: 4 }]] } satisfies Round['ghost'];
  it.each<[string, Setting, number, number]>([
    ['the mode before the address', { mode: 'legend:3' }, 5, 3],
    ["a record's replay", { round: { replay: { data: { g: 6 } } } }, 5, 6],
    ["the ghost's, when the address names none", { round: { ghost } }, 9, 4],
    ['only whole numbers', { round: { ghost } }, 2.5, 4],
    ['an open one by the seed', { seed: 4, round: { legends: { open: [1, 2, 5], best: {} } } }, 0, 2],
    ['opened by a story', { seed: 1, round: { legends: null, unlocks: { players: ['Бруно Солейра'] } } }, 0, 6],
  ])('%s', (_, o, asked, want) => expect(newRound(o, asked).state.set.n).toBe(want));
});

describe('notes', () => {
  it.each([
    ['on time', {}, 0, 300],
    ['a little late', {}, 0.08, 200],
    ['early', {}, -0.13, 100],
    ['too early', {}, -0.2, 0],
    ['slowed for comfort', { speed: 0.7 }, 0, 300],
  ])('a tap %s', (_, o, late, points) => {
    const played = toBeat(newRound(o), 4, late);
    tap(played);
    expect(played.state.score).toBe(points);
  });

  it('are due later after a calibration, film and all', () => {
    const played = toBeat(newRound({ settings: { latencyMs: 120 } }), 4);
    tap(played);
    expect(played.ctx.seq.time()).toBeCloseTo(2.5 + 0.12, 1);
    expect([played.state.score, played.state.beat]).toEqual([300, expect.closeTo(4, 1)]);
  });

  it.each([
    ['a quick one counts at its press', 0, 8, [40, 0], 'perfect'],
    ['a slow one counts from when the finger set off', -0.4, 24, [40, 0], 'perfect'],
    ['a diagonal counts for both arrows', 0, 2, [25, -35], 'perfect'],
    ['a steep one only for its main arrow', 0, 2, [12, -40], null],
  ])('swipes: %s', (_, late, frames, [dx, dy], grade) => {
    const played = toBeat(newRound(), 6, late);
    played.finger.down(180, 700);
    played.step(frames).finger.move(182, 700);
    played.finger.move(180 + dx!, 700 + dy!);
    expect(noteAt(played, 6).grade).toBe(grade);
  });

  it.each([
    [-0.1, 0, 450],
    [-0.25, 1, 300],
  ])('a hold let go %f s from its end', (late, broken, score) => {
    const played = toBeat(newRound({ settings: { assist: false } }), 10);
    played.finger.down(180, 700);
    toBeat(played, 12, late).finger.up();
    expect([played.state.ts.broken, played.state.score]).toEqual([broken, score]);
  });

  it('swap left and right in a mirrored take, and meet the eased film exactly', () => {
    expect(noteAt(newRound({ mode: 'trial:5' }), 6).dir).toBe('left');
    const { state } = newRound();
    expect([3.5, 7, 7.2, 9].map((b) => filmBeat(state, b))).toEqual([3.5, 7, expect.closeTo(7.254), 9]);
  });

  it('are forgiven after a stall', () => {
    const stalled = toBeat(newRound(), 3.5).stall(600).step();
    expect(stalled.state).toMatchObject({ score: 240, possible: 300, ts: { forg: 1, miss: 0 } });
  });

  it.each([-0.05, 0, 0.08])('are forgiven when a pause falls on them, %f s from their time', (late) => {
    const paused = toBeat(newRound(), 4, late).pause(120_000).step(24);
    expect(paused.state).toMatchObject({ score: 240, possible: 300, ts: { forg: 1, miss: 0 } });
  });
});

it.each([250, 350, 450])('a child who copies the hint %i ms later hits the first note of each kind', (ms) => {
  const played = newRound();
  const { state, finger } = played;
  const copied = new Set<JudgeNote>();
  for (let [gesture, due] = [0, 0]; state.phase === 'take'; played.step()) {
    const note = hinted(state);
    if (!note) continue;
    copied.add(note);
    if (gestureOf(note) < gesture) due = played.time + ms / 1000;
    gesture = gestureOf(note);
    if (!due || played.time < due) continue;
    due = 0;
    const [dx, dy] = ARROWS[note.dir ?? 'up'];
    finger.up();
    finger.down(180, 650);
    if (note.dir) finger.move(180 + 60 * dx, 650 + 60 * dy);
  }
  expect([...copied].map(({ type, grade }) => [type, !!grade])).toEqual([
    ['swipe', true],
    ['hold', true],
    ['swipe', true],
  ]);
});

describe('the shot', () => {
  it.each([
    ['straight', [0, -200], 'up', { tu: 0, tv: 0.842, top: false }, 100],
    ['into a corner', [100, -173.2], 'up', { tu: 0.95, tv: 0.842, top: true }, 300],
    ['flat', [200, -30], 'up', { tu: 1, tv: 0.15, top: false }, 100],
    ['with a finger that stays', [-100, -173.2], 'stay', { tu: -0.95, tv: 0.842, top: true }, 300],
    ['with a finger that is taken away', [100, -173.2], 'cancel', { tu: 0, tv: 0.6, top: false }, 100],
  ] as const)('%s', (_, [dx, dy], end, { tu, tv, top }, award) => {
    const played = toBeat(newRound(), 26);
    played.finger.down(100, 700);
    played.finger.move(100, 669);
    played.finger.move(100 + dx, 700 + dy);
    // Another finger neither aims nor ends the wait.
    played.finger.down(300, 700, 2);
    played.finger.up(2);
    if (end !== 'stay') played.finger[end]();
    played.until(() => played.state.phase === 'goal');
    expect(played.state.st).toMatchObject({ tu: expect.closeTo(tu), tv: expect.closeTo(tv), top });
    expect(played.state.score).toBe(300 + award);
  });
});

it.each([1, 2, 3, 4, 5, 6])('the camera never loses the scorer or the ball of goal %i', (goal) => {
  const lost = [false, true].flatMap((gold) => {
    const f = newRound({ gold }, goal).state;
    const { CUT, tracks } = f.attack;
    return Array.from({ length: 4 * CUT }, (_, i) => i / 4).flatMap((beat) =>
      [0, 1, 2].flatMap((take) => {
        const view = { ...snap(f), beat, take };
        const { x, y } = at(tracks.hero!, beat, { x: 0, y: 0, d: 0 });
        const seen = [pTV(setTV(f, view), x, y, 0, { x, y }), ballScr(f, view)];
        return seen.some(({ x }) => x < 8 || x > f.L.W - 8) ? [`${gold ? 'gold ' : ''}take ${take} at ${beat}`] : [];
      }),
    );
  });
  expect(lost).toEqual([]);
});

it.each([
  [320, 568],
  [360, 640],
  [360, 780],
])('on a screen of %i × %i no badge lies on the corners to aim at', (w, h) => {
  const ring = 18;
  const covered = FB_LEGEND!.goals.flatMap(({ fin, id }, i) => {
    if (fin === 'tv') return [];
    const f = newRound({ size: { w, h } }, i + 1).state;
    const corners = [-0.86, 0.86].map((u) => goalPt(fkGeom(f), u, 0.86));
    const scoreboard = TOP + 32;
    const card = { left: w - 62, foot: TOP + 67 };
    return corners.some(({ x, y }) => y - ring < (x + ring < card.left ? scoreboard : card.foot)) ? [id] : [];
  });
  expect(covered).toEqual([]);
});

describe('a round', () => {
  it('ends with three goals even when nothing is touched', () => {
    const { result, said } = newRound().play();
    expect(result).toMatchObject({ score: 0, feats: [], match: 0 });
    expect(said).toEqual(['Гол!', '148', 'Гол!', '047', 'Гол!', '074']);
  });

  it.each([1, 2, 3, 4, 5, 6])('of goal %i played flawlessly by a master wins every feat', (goal) => {
    const best = Object.fromEntries([1, 2, 3, 4, 5, 6].map((n) => [n, n === goal ? 0 : 95]));
    const round = { legends: { open: [1], best } };
    const played = newRound({ bot: true, skill: 1, mode: 'master', round }, goal);
    // With draws of 0 the synthetic player is exactly on time.
    played.ctx.rng = Object.assign(() => 0, played.ctx.rng);
    const { result } = played.play();
    expect(Math.abs(result!.score! - K)).toBeLessThan(20);
    expect(result).toMatchObject({ legend: goal, match: 100, feats: definition.feats!.map(({ id }) => id) });
  });

  it.each([1, 2, 3, 4, 5])('of trial %i gives a master all three conditions and an idler none', (n) => {
    const mode = `trial:${n}` as const;
    expect(newRound({ bot: true, skill: 1, mode }).play().medal).toBe(3);
    expect(newRound({ mode }).play().medal).toBe(0);
    // The third goal has no swipe but its shot: one tap, and then nobody, has missed none.
    const tapped = toBeat(newRound({ mode }, 3), 3);
    tap(tapped);
    expect([tapped.state.score > 0, tapped.play().medal]).toEqual([true, 0]);
  });

  it('of one hit and a pause at every other note wins nothing', () => {
    const seen = new Set<JudgeNote>();
    const { medal } = newRound().play((played) => {
      const { R } = played.state;
      const note = R?.notes.find((one) => one.state === 0 && !seen.has(one) && R.now() >= one.t);
      if (!note) return;
      seen.add(note);
      if (seen.size > 1) played.pause();
      else tap(played);
    });
    expect([seen.size > 40, medal]).toEqual([true, 0]);
  });

  it('that was forgiven from end to end is no «Как в оригинале»', () => {
    const { result } = newRound().play((played) => played.state.phase === 'take' && played.stall(400));
    expect(result!.stats).toMatchObject({ lag: 54, perfect: '0/0' });
    expect(result!.feats).not.toContain('original');
  });
});
