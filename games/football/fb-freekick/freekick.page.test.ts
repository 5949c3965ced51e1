import type { Frame, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { tell } from '../../../app/career/places';
import { WEEK_SEEN } from '../../../app/games/places';
import { answerScore, HUMMING, retold } from '../../../app/lessons/testing';
import { savedRecord } from '../../../app/shell/testing';
import { guestKey } from '../../../tools/browser';
import { OWN_CLOCK, settle } from '../../../tools/clock';
import { site, testBrowser } from '../../../tools/testing';
import { touchscreen } from '../../core/testing';
import { LEG } from './content';

const browser = testBrowser();
const ROW = 3;
const PLAYER = LEG[ROW - 1]!.player!;

/** A child who has drawn the player's card and not yet retold its story. Only the games run on the test's clock. */
const WITH_CARD = `if (window !== top) ${OWN_CLOCK};
else {
  const state = JSON.parse(localStorage.getItem('zw_state_v1'));
  state.rw3.cards['${PLAYER}'] = 1;
  localStorage.setItem('zw_state_v1', JSON.stringify(state));
  window.__g3qs = '&nointro=1&mute=1&seed=1';
}`;

const PATIENT = { polling: 50, timeout: 120_000 };
const TILE = '[data-game="fb-freekick"]';
const LEGENDS = `${TILE} .option[aria-label^="Легенды"]`;

async function enterGames(page: Page): Promise<Frame> {
  await settle(page);
  await page.locator('.screen.active [data-g3="open"]').first().click();
  const games = (await (await page.waitForSelector('#g3-layer iframe')).contentFrame())!;
  await games.waitForSelector(`${TILE} .tile-play`);
  await games.waitForFunction(() => Game.get('fb-freekick'), null, PATIENT);
  return games;
}

/** From the ball to the gold ring in the left top corner, bowed a little to the right. */
async function copyLegend(page: Page, games: Frame): Promise<void> {
  const touch = await touchscreen(page, games);
  for (let u = 0; u <= 1; u += 1 / 8) {
    await touch(u ? 'touchMove' : 'touchStart', { x: 180 - 118 * u + 120 * u * (1 - u), y: 616 - 438 * u });
    await games.evaluate(() => window.tick(2));
  }
  await touch('touchEnd');
}

it("a card's story opens its player's legend; a finger copies the kick, and the tile keeps the best match", async () => {
  const before = WEEK_SEEN + HUMMING + WITH_CARD;
  const { page, errors } = await browser.open({ page: 'app', saved: 'games-day', before, key: await guestKey(site) });
  page.setDefaultTimeout(120_000);
  let games = await enterGames(page);
  expect(await games.locator(LEGENDS).count()).toBe(0);
  await games.click('[aria-label="Назад"]');
  await page.waitForSelector('#g3-layer', { state: 'detached' });

  await answerScore(page, retold(2, 5));
  await settle(page);
  await page.click('[data-rw3="squad"]');
  await settle(page);
  await page.click(`[data-rw3-card="${PLAYER}"]`);
  await settle(page);
  await page.click('[data-rw3="card-retell"]');
  await settle(page);
  await page.click('#btn-toretell');
  await tell(page);

  games = await enterGames(page);
  const lines = games.locator('.sheet-line');
  await games.click(LEGENDS);
  const open = await lines.evaluateAll((all) => all.flatMap((line, i) => (line.matches('.is-dim') ? [] : [i + 1])));
  expect(open).toEqual([ROW]);
  await lines.nth(ROW - 1).click();
  await games.waitForFunction(() => G3.run?.phase === 'play' && (window.frozen = true), null, PATIENT);
  await copyLegend(page, games);
  await games.evaluate(() => {
    // The other tries run out unseen.
    G3.run!.inst.render = undefined;
    while (G3.run!.phase === 'play') window.tick();
    window.frozen = false;
  });
  await games.waitForFunction(() => G3.run?.phase === 'poster', null, PATIENT);
  const { match, feats } = await games.evaluate(() => G3.run!.result!);
  expect(feats).toEqual(expect.arrayContaining(['top-corner', 'original']));

  await games.click('[aria-label="Домой"]');
  await games.click(LEGENDS);
  expect(await lines.nth(ROW - 1).textContent()).toContain(`${match} %`);
  expect(JSON.stringify((await savedRecord(page)).g3.games['fb-freekick'])).toContain(`"${ROW}":${match}`);
  expect(errors).toEqual([]);
});
