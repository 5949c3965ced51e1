// How long a child waits from the tap on a tile until play begins, and until every picture of the round is there: in the
// first round and in the next one, on a processor slowed four times.
import type { Browser } from 'playwright-core';
import { GAMES } from '../../games/manifest';
import type { Bench, BenchFigure } from '../bench';
import type { Site } from '../browser';
import { openDressed, slow } from './rounds';

/** Pictures are still coming as long as a new one appears within this time. */
const QUIET_MS = 3000;

async function measure(browser: Browser, site: Site, id: string, world: string): Promise<BenchFigure[]> {
  const page = await openDressed(browser, site, world, '');
  await slow(page, 4);
  const rounds = await page.evaluate(
    async ({ id, quiet }) => {
      const { gfx, shell } = G3;
      const held = () => {
        const sheets = Object.values(gfx.atlases).flatMap(({ img, _tints }) => [img, ...Object.values(_tints)]);
        return [...sheets, ...Object.values(gfx.images)];
      };
      const round = async () => {
        const tap = performance.now();
        const seen = new WeakSet<object>();
        let [play, last] = [0, tap];
        void shell.launch(id);
        while (!play || performance.now() - last < quiet) {
          await new Promise((go) => setTimeout(go, 30));
          const now = performance.now();
          if (!play && G3.run?.phase === 'play') play = now;
          for (const picture of held()) {
            if (!picture || seen.has(picture)) continue;
            seen.add(picture);
            last = now;
          }
        }
        const mb = gfx.totalMB();
        shell.home();
        return { play: (play - tap) / 1000, pictures: (last - tap) / 1000, mb };
      };
      return [await round(), await round()];
    },
    { id, quiet: QUIET_MS },
  );
  await page.context().close();
  return rounds.flatMap(({ play, pictures, mb }, i) => [
    { name: `${id}: ${i ? 'next' : 'first'} round, tile to play`, value: play, unit: 's' },
    { name: `${id}: ${i ? 'next' : 'first'} round, tile to the last picture`, value: pictures, unit: 's' },
    { name: `${id}: ${i ? 'next' : 'first'} round, decoded graphics`, value: mb, unit: 'MB', limit: { most: 64 } },
  ]);
}

export const benches: Bench[] = GAMES.map(({ id, world }) => ({
  name: `wait ${id}`,
  run: ({ browser, site }) => measure(browser, site, id, world),
}));
