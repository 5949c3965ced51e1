// A trial's medal is the number of conditions met, and some of them could also be met by not playing.
import { expect, it } from 'vitest';
import type { RoundMode } from '../shared/bridge';
import { headless } from './core/headless';
import './football/fb-freekick/data.script';
import { definition as crossbar } from './football/fb-crossbar/index';
import { definition as duel } from './football/fb-duel/index';
import { definition as freekick } from './football/fb-freekick/index';
import { definition as keeper } from './football/fb-keeper/index';
import type { GameDef } from './kit/contract';

it.each<{ game: unknown }>([{ game: crossbar }, { game: duel }, { game: freekick }, { game: keeper }])(
  '$game.title: one touch, and then nobody, wins no trial',
  ({ game }) => {
    const medals = [1, 2, 3, 4, 5].flatMap((trial) =>
      [1, 2, 3, 4].map((seed) => {
        const played = headless(game as GameDef, { seed, mode: `trial:${trial}` as RoundMode }).step(60);
        return played.gesture([[270, 650]], 60).play().medal;
      }),
    );
    expect(medals).toEqual(Array(20).fill(0));
  },
);

it('in «Дуэль» who only runs to and fro before the goal is a wall', () => {
  const medals = [1, 2, 3, 4].map((seed) => {
    const played = headless(duel, { seed, mode: 'trial:2' });
    const { CXL, TRK, PADY } = played.state.lay;
    played.finger.down(CXL, PADY);
    const run = () => played.finger.move(CXL + TRK * (played.state.hero.x < 90 ? 1 : -1), PADY);
    return played.play(run).medal;
  });
  expect(Math.min(...medals)).toBeGreaterThan(0);
});
