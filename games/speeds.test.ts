// A slower game must not be a harder one: whatever ends a round waits as much longer.
import { expect, it } from 'vitest';
import { headless } from './core/headless';
import { definition as freekick } from './football/fb-freekick/index';
import { definition as keeper } from './football/fb-keeper/index';
import type { GameDef } from './kit/contract';
import { definition as trapeze } from './rivodezod/sh-trapeze/index';

it.each([freekick, keeper, trapeze] as GameDef[])('$title lasts longer at a comfortable speed', (game) => {
  const lasts = (speed: number) => headless(game, { speed }).play().time;
  expect(lasts(0.7) / lasts(1)).toBeGreaterThan(1.3);
});
