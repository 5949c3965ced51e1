// Places of the games hub for `npm run look`.
import type { Place, Places } from '../../../tools/look';
import { type Child, insideApp } from './testing';

/** The hub inside the app; after a colon the child: first, empty, middle, fullest or done. */
const hub = (about: string, tapOn?: string, child: Child = 'fullest'): Place => ({
  page: 'games',
  about,
  async go(page, { world, moment }) {
    const [who, low] = moment.split('-');
    const frame = await insideApp(page, world, (who || child) as Child);
    if (low) await frame.evaluate((y) => document.querySelector('#g3-hub')!.scrollTo(0, Number(y)), low);
    if (tapOn) await frame.click(tapOn);
    await page.waitForTimeout(700);
  },
});

export const places: Places = {
  hub: hub('the games hub; :first :empty :middle :fullest :done, and -400 to scroll', undefined, 'middle'),
  'hub-wall': hub('the showcase', '.hub-foot button:first-child'),
  'hub-comfort': hub('the comfort sheet', '.hub-foot button:last-child'),
  'hub-trials': hub('the trials of a game', '.option[aria-label^="Испытания"]'),
  'hub-legends': hub('the legends of a game', '.option[aria-label^="Легенды"]'),
  'hub-alone': { page: 'games', about: 'the hub without the app' },
  'hub-owner': {
    page: 'games',
    about: 'the owner’s test panel',
    async go(page) {
      await page.click('.owner-toggle');
    },
  },
};
