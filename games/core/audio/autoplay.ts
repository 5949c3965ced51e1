// The rhythm judge's synthetic player: it decides beforehand which notes it leaves alone and how far off it plays.

import { G3 } from '../g3';
import type { AutoplayOptions, Judge, JudgeNote, SwipeDir } from '../types';

const SWIPES: Record<SwipeDir, [number, number]> = { left: [-90, 0], right: [90, 0], up: [0, -90], down: [0, 90] };

export function planBot(notes: JudgeNote[], { skill = 0.85, rng = Math.random }: AutoplayOptions): void {
  for (const note of notes) {
    note.botMiss = rng() > skill + 0.1;
    note.botDelta = (2 * rng() - 1) * ((1 - skill) * 0.25 + 0.01);
  }
}

/** Plays the notes that are due: by touches where their places are known, else by the judge itself. */
export function playAlong(judge: Judge, { pos }: AutoplayOptions, now: number): void {
  for (const note of judge.notes) {
    if (note.t > now + 0.2) break;
    // Without touches, a hold that was pressed early is released equally early. The judge ends all others.
    if (!pos && note.holding && note.botDone && now >= (note.end ?? note.t) + note.delta) judge.release(note.lane);
    if (note.state !== 0 || note.botDone || note.botMiss || now < note.t + (note.botDelta ?? 0)) continue;
    note.botDone = true;
    if (pos) touch(note, pos(note));
    else if (note.type === 'swipe') judge.swipe(note.lane, note.dir);
    else judge.press(note.lane);
  }
}

function touch({ type, dir, t, end }: JudgeNote, [x, y]: [number, number]): void {
  const [dx, dy] = SWIPES[dir ?? 'up'];
  const path: [number, number][] = [
    [x, y],
    [x + dx, y + dy],
  ];
  if (type === 'swipe') G3.bot.swipe(path, 90, { parallel: true });
  else G3.bot.hold(x, y, type === 'hold' && end !== null ? (end - t) * 1000 : 70, { parallel: true });
}
