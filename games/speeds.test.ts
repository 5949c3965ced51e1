// The comfort speed slows what moves, never a round's clock.
import { expect, it } from 'vitest';
import { headless } from './core/headless';
import { definition as crossbar } from './football/fb-crossbar/index';
import { definition as duel } from './football/fb-duel/index';
import { definition as freekick } from './football/fb-freekick/index';
import { definition as keeper } from './football/fb-keeper/index';
import type { GameDef } from './kit/contract';
import { definition as trapeze } from './rivodezod/sh-trapeze/index';

it.each<{ game: unknown; sec: number }>([
  { game: crossbar, sec: 57 },
  { game: freekick, sec: 59.3 },
  { game: duel, sec: 57 },
  { game: trapeze, sec: 58 },
  // Its round waits for the end of the last shot, but no longer than this.
  { game: keeper, sec: 70 },
])('$game.title ends when it does, however slow the ball', ({ game, sec }) => {
  expect(headless(game as GameDef, { speed: 0.7 }).play().time).toBeCloseTo(sec, 0);
});
