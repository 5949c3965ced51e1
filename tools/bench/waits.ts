// How long a child waits from the tap on a tile until play begins, and until every picture of the round is there: in
// the first round and in the next one, on a processor slowed four times.
import type { Browser, Page } from 'playwright-core';
import { GAMES } from '../../games/manifest';
import { sleep } from '../../shared/time';
import type { Bench, BenchFigure } from '../bench';
import { CHIP, launch, type Site } from '../browser';
import { openDressed } from './rounds';

/** Pictures are still coming as long as a new one appears within this time. */
const QUIET_MS = 3000;

/**
 * Slows the page together with its workers, from which most pictures come: the browser's own throttling slows only the
 * page's thread. The function that it returns ends this.
 */
async function slowAll(browser: Browser, rate: number): Promise<() => Promise<void>> {
  const { processInfo } = await (await browser.newBrowserCDPSession()).send('SystemInfo.getProcessInfo');
  // The browser may keep a spare process. The page's own is the one that has worked most.
  const pages = processInfo.filter(({ type }) => type === 'renderer').sort((a, b) => b.cpuTime - a.cpuTime);
  const { id } = pages[0]!;
  let slowed = true;
  const slowing = (async () => {
    // `rest`: how long the process must still stand still. Timers come late, so each turn makes up for the last one.
    for (let rest = 0; slowed; ) {
      const began = performance.now();
      await sleep(4);
      const stopped = performance.now();
      rest += (rate - 1) * (stopped - began);
      if (rest <= 0) continue;
      process.kill(id, 'SIGSTOP');
      await sleep(rest);
      process.kill(id, 'SIGCONT');
      rest -= performance.now() - stopped;
    }
  })();
  return () => {
    slowed = false;
    return slowing;
  };
}

async function playTwice(page: Page, id: string) {
  return page.evaluate(
    async ({ id, quiet }) => {
      const { gfx, shell } = G3;
      const held = () => {
        const sheets = Object.values(gfx.atlases).flatMap(({ img, _tints }) => [img, ...Object.values(_tints)]);
        return [...sheets, ...Object.values(gfx.images)];
      };
      let painting = 0;
      const { paintApart } = gfx;
      gfx.paintApart = (order) => {
        painting++;
        return paintApart(order).finally(() => painting--);
      };
      const round = async () => {
        const tap = performance.now();
        const seen = new WeakSet<object>();
        let [play, last] = [0, tap];
        void shell.launch(id);
        while (!play || painting || performance.now() - last < quiet) {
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
}

async function measure(site: Site, id: string, world: string): Promise<BenchFigure[]> {
  const browser = await launch(CHIP);
  const page = await openDressed(browser, site, world, '');
  const letGo = await slowAll(browser, 4);
  const rounds = await playTwice(page, id).finally(letGo);
  await browser.close();
  return rounds.flatMap(({ play, pictures, mb }, i) => [
    { name: `${id}: ${i ? 'next' : 'first'} round, tile to play`, value: play, unit: 's' },
    { name: `${id}: ${i ? 'next' : 'first'} round, tile to the last picture`, value: pictures, unit: 's' },
    { name: `${id}: ${i ? 'next' : 'first'} round, decoded graphics`, value: mb, unit: 'MB', limit: { most: 64 } },
  ]);
}

export const benches: Bench[] = GAMES.map(({ id, world }) => ({
  name: `wait ${id}`,
  run: ({ site }) => measure(site, id, world),
}));
