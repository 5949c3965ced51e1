// Places of the games hub for `npm run look`.
import type { Frame } from 'playwright-core';
import { pressGames, WEEK_SEEN } from '../../../app/games/places';
import type { Place, Places } from '../../../tools/look';
import { type Child, insideApp } from './testing';

async function settle(games: Frame, down?: string, tapOn?: string): Promise<void> {
  await games.waitForSelector('.hub-page');
  if (down) await games.evaluate((y) => document.querySelector('#g3-hub')!.scrollTo(0, y), Number(down));
  if (tapOn) await games.click(tapOn);
  await games.waitForTimeout(900);
}

/** What a child sees: the real app and its games. `--saved games-day`, `-done`, `-year` show other children. */
const real = (about: string, tapOn?: string): Place => ({
  page: 'app',
  saved: 'games-month',
  before: WEEK_SEEN,
  about,
  async go(page, { moment }) {
    await pressGames(page, 'open');
    await settle((await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!, moment, tapOn);
  },
});

/** Five invented games that have everything, for what no real game shows yet. */
const invented = (about: string, tapOn?: string): Place => ({
  page: 'games',
  about,
  async go(page, { world, moment }) {
    const [who, down] = moment.split('-');
    await settle(await insideApp(page, world, (who || 'fullest') as Child), down, tapOn);
  },
});

const WALL = '.hub-foot button:first-child';

export const places: Places = {
  hub: real('the games hub (:PIXELS scrolls)'),
  'hub-wall': real('the showcase', WALL),
  'hub-comfort': real('the comfort sheet', '.hub-foot button:last-child'),
  'hub-trials': real('the trials of a game', '.option[aria-label^="Испытания"]'),
  'hub-five': invented('a hub of five invented games; :first :empty :middle :fullest :done, and -400 to scroll'),
  'hub-five-wall': invented('their showcase', WALL),
  'hub-five-legends': invented('their legends', '.option[aria-label^="Легенды"]'),
  'hub-alone': { page: 'games', about: 'the hub without the app' },
  'hub-owner': {
    page: 'games',
    about: 'the owner’s test panel',
    async go(page) {
      await page.click('.owner-toggle');
    },
  },
};
