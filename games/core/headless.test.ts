import { expect, it } from 'vitest';
import { headless } from './headless';
import type { GameDef, Judge } from './types';

/** Four taps and a hold of two beats, a beat a second. */
const drum: GameDef<object, object, Judge> = {
  id: 'drum',
  thresholds: { bronze: 1, silver: 3, gold: 5 },
  create(ctx) {
    const notes = [{ b: 1 }, { b: 2 }, { b: 3 }, { b: 4 }, { b: 5, type: 'hold' as const, len: 2 }];
    const judge = ctx.rhythm.create({ chart: { bpm: 60, notes } });
    return {
      state: judge,
      start() {
        ctx.seq.play({ bpm: 60, tracks: {} });
        ctx.input.tap({ onPress: (p) => judge.press(0, p.t), onRelease: (p) => judge.release(0, p.t) });
        if (ctx.botMode) judge.autoplay({ skill: ctx.skill, rng: ctx.rng, pos: () => [180, 600] });
      },
      update() {
        judge.update();
        if (judge.done()) ctx.finish({ score: judge.stats.hits });
      },
    };
  },
};

it('the synthetic player plays a song to its medal', () => {
  const { state, medal, time } = headless(drum, { bot: true, skill: 1 }).play();
  expect([state.stats.perfect, state.notes[4]!.holdOk, medal]).toEqual([5, true, 3]);
  expect(time).toBeCloseTo(7.1, 1);
});

it('a finger is judged by the song clock, which stands in a pause and goes on in a stall', () => {
  const played = headless(drum);
  const judge = played.state;
  played.pause(60_000).until(() => judge.now() >= 1.07);
  played.finger.down(180, 600);
  played.finger.up();
  played.stall(1200).play();
  expect(judge.notes.map(({ grade }) => grade)).toEqual(['great', 'forgiven', 'almost', 'almost', 'almost']);
  expect([played.medal, played.run.almosts]).toEqual([1, 3]);
});

it.each([
  ['a finger that lets go too early is broken', false],
  ['a pause is forgiven', true],
])('a hold cut by %s', (_, paused) => {
  const played = headless(drum);
  const { finger, state: judge } = played;
  played.until(() => judge.now() >= 5).finger.down(180, 600);
  played.step(30);
  if (paused) played.pause();
  finger.up();
  expect(played.play().state.notes[4]!.holdOk).toBe(paused);
});

it("a game's error is thrown to the test", () => {
  const update = () => JSON.parse('{');
  expect(() => headless({ ...drum, create: () => ({ update }) }).step()).toThrow(SyntaxError);
});
