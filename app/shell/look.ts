// Places of the shell for `npm run look`.
import type { Page } from 'playwright-core';
import type { Places } from '../../tools/look';

const tap = (button: string) => (page: Page) => page.click(`#${button}`);

async function low(page: Page): Promise<void> {
  await page.evaluate(() => document.querySelector('.screen.active')?.scrollTo(0, 1e5));
}

export const places: Places = {
  home: {
    page: 'app',
    saved: 'longest',
    about: 'the home screen; :low for its lower half',
    go: async (page, { moment }) => void (moment && (await low(page))),
  },
  wallet: { page: 'app', saved: 'longest', about: 'the minutes wallet', go: tap('btn-wallet-home') },
  parents: {
    page: 'app',
    saved: 'longest',
    about: 'the parents’ screen; :low for its lower half',
    go: async (page, { moment }) => {
      await tap('btn-parent')(page);
      if (moment) await low(page);
    },
  },
};
