// Places of the shell for `npm run look`.
import type { Page } from 'playwright-core';
import type { Place, Places } from '../../tools/look';
import { typeCode } from './testing';

/** Presses the buttons one after another; `:low` shows the screen's lower end. */
const after = (about: string, ...buttons: string[]): Place => ({
  page: 'app',
  saved: 'longest',
  about: `${about}; :low for its lower end`,
  async go(page: Page, { moment }) {
    for (const button of buttons) {
      await page.click(button);
      await page.waitForTimeout(400);
    }
    if (moment === 'low') await page.evaluate(() => document.querySelector('.screen.active')?.scrollTo(0, 1e5));
    await page.waitForTimeout(400);
  },
});

/** The album of the stage. */
const album = (about: string, query = '', ...cards: string[]): Place => ({
  ...after(`${about} (stage only)`, '#btn-album', ...cards),
  world: 'rivodezod',
  query,
});

export const places: Places = {
  home: after('the home screen with its longest texts'),
  'home-plain': { ...after('the home screen of a new child'), saved: 'pupil' },
  wallet: after('the minutes wallet', '#btn-wallet-home'),
  parents: after('the parents’ screen', '#btn-parent'),
  'parents-delete': after('the question before a family is deleted', '#btn-parent', '#fam-del'),
  album: album('the album'),
  'album-half': album('an album of 40 stories', 'demoAlbum=40'),
  'album-full': album('the whole album', 'demoAlbum=90'),
  'album-empty': album('an album without a story', 'demoAlbum=0'),
  'album-card': album('a card of the album', '', '.album-card[data-story]'),
  welcome: { ...after('the greeting with the choice of a world', '#ww-football'), saved: 'new' },
  consent: { ...after('the parent’s consent'), saved: 'settled' },
  nickname: { ...after('the choice of a nickname', '#btn-parent', '#nickname-edit', '#nickname-suggest') },
  replace: {
    ...after('the question whose the phone’s progress is; :free when the new profile has none'),
    async go(page, { moment }) {
      await page.route('**/link/apply', (route) =>
        route.fulfill({ json: { ok: true, key: 'fam_y', child: { id: 'c', name: 'Александра' } } }),
      );
      await page.route('**/state?child=c', (route) =>
        route.fulfill({ json: moment === 'free' ? { empty: true } : { nickname: 'Быстрый Сокол', stars: 132 } }),
      );
      await page.evaluate('W2DEBUG.state.stars = 60; W2DEBUG.album(0)');
      await typeCode(page, '123456');
      await page.waitForTimeout(400);
    },
  },
  'link-failed': {
    ...after('the parents’ screen after a link whose first pull failed'),
    async go(page) {
      await page.route('**/link/apply', (route) =>
        route.fulfill({ json: { ok: true, key: 'fam_y', child: { id: 'c' } } }),
      );
      await typeCode(page, '123456');
      await page.locator('#fam-note').scrollIntoViewIfNeeded();
      await page.waitForTimeout(400);
    },
  },
  update: {
    ...after('the phone app’s offer of a new version'),
    before: 'window.AndroidBridge = { appVersionCode: () => 1 }',
    async go(page) {
      await page.route('**/app/version', (route) => route.fulfill({ json: { versionCode: 2, versionName: '2.4.1' } }));
      await page.reload();
      await page.waitForSelector('#upd-gate');
      await page.waitForTimeout(400);
    },
  },
};
