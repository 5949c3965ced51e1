// What every game owes the page. A game is taken by its row in the manifest; one alone:
//   npx vitest run --project page games/contract -t fb-crossbar
// The page's time moves only when the test moves it, so nothing here depends on the machine's speed.
import type { Page } from 'playwright-core';
import { describe, expect, it } from 'vitest';
import { OWN_CLOCK } from '../tools/clock';
import { testBrowser } from '../tools/testing';
import { DRESS, heldMB, launchRound, playFor, until } from './core/testing';
import { GAMES } from './manifest';

const browser = testBrowser();

/** Every round is over by then. */
const LONGEST_SEC = 180;
const PATIENCE_MS = 600_000;
/** Their pictures are what is played with: without them the round is given back. */
const NEED_PICTURES = ['sh-look', 'sh-trapeze'];

/** The page with a masterly synthetic player, and the game's definition as far as it is data. */
async function open(id: string, query: string) {
  const { page, errors } = await browser.open({
    page: 'games',
    query: `bot=1&skill=1&nointro=1&mute=1&seed=5&club=1&venue=1&${query}`,
    before: `${OWN_CLOCK}; window.frozen = true`,
  });
  await until(page, () => G3.meta?.lesson?.());
  const text = await page.evaluate(async (id) => {
    return JSON.stringify(await G3.shell.ensureGame(id));
  }, id);
  const def: ReturnType<typeof Game.get> = JSON.parse(text);
  if (!def) throw new Error(`${id} has not registered itself`);
  return { page, errors, def, text };
}

const sound = async (page: Page, when: string) => expect(await page.evaluate(() => G3.errors), when).toEqual([]);

/** A game never sees a turned phone: it keeps a strip of 360 × 640. */
async function resize(page: Page, width: number, height: number): Promise<void> {
  await page.setViewportSize({ width, height });
  const H = Math.max(640, height);
  await page.waitForFunction((h) => G3.run?.ctx.H === h, H, { polling: 50, timeout: PATIENCE_MS });
  await playFor(page, 0.1);
  await sound(page, `at ${width} × ${height}`);
}

/** What has moved during two minutes behind the pause screen. */
const longPause = (page: Page) =>
  page.evaluate(async () => {
    const run = G3.run!;
    const now = () => ({ sec: run.playSec, score: run.score, song: G3.seq.time(), phase: run.phase });
    G3.shell.pause();
    const before = now();
    window.tick(4, 30_000);
    document.querySelector<HTMLElement>('.pause-play')!.click();
    await Promise.resolve();
    const after = now();
    return { before, after: { ...after, paused: run.paused } };
  });

async function playToResult(page: Page) {
  await playFor(page, LONGEST_SEC);
  await sound(page, 'in play');
  expect(await page.evaluate(() => G3.run!.phase), 'the round ends').not.toBe('play');
  await until(page, () => G3.run!.phase !== 'end');
  await sound(page, 'at the end');
  return page.evaluate(() => ({ ...G3.run!.result!, mb: G3.gfx.totalMB(), lateTints: G3.gfx.lateTints }));
}

/** Presses the button that shows a clip, and tells how many frames of it were drawn. */
async function watchClip(page: Page, button: string): Promise<number> {
  await page.locator(button).dispatchEvent('click');
  await until(page, () => G3.run?.replaying || G3.errors.length);
  return page.evaluate(() => {
    let frames = 0;
    for (; G3.run?.replaying && frames < 100; frames++) window.tick(1, 400);
    return frames;
  });
}

/** Goes home, and tells how much is left for the next round: sheets, but no loose surfaces. */
async function leave(page: Page) {
  await page.evaluate(() => G3.shell.home());
  const mb = await heldMB(page);
  expect(await page.evaluate(() => G3.gfx.canvasMB()), 'MB of surfaces left').toBeLessThan(1);
  return mb;
}

/** Another game frees what this one has left. */
async function makeRoom(page: Page): Promise<void> {
  const left = await page.evaluate(() => {
    G3.gfx.enter('another');
    return Object.keys(G3.gfx.images).filter((key) => !key.startsWith('assets/'));
  });
  expect(left, 'left in the picture cache').toEqual([]);
}

describe.each(GAMES.map(({ id, world }) => [id, world]))('a game', { timeout: PATIENCE_MS }, (id, world) => {
  it(`${id} is played through trouble to its medal, shown again, raced, and leaves nothing behind`, async () => {
    const { page, errors, def, text } = await open(id, `world=${world}&quality=mid&ghost=1`);
    const dress = DRESS[world];
    await launchRound(page, id, {}, dress);
    await playFor(page, 4);
    await resize(page, 780, 360);
    await resize(page, 360, 640);
    await resize(page, 360, 780);
    await playFor(page, 4);
    const { before, after } = await longPause(page);
    expect(after, 'after a pause').toEqual({ ...before, song: expect.closeTo(before.song, 3), paused: false });

    const { score, medal, mb, lateTints } = await playToResult(page);
    const { bronze, silver, gold } = def.thresholds;
    expect(medal).toBe([bronze, silver, gold].filter((least) => score >= least).length);
    expect(score, 'a master reaches silver at least').toBeGreaterThanOrEqual(silver);
    expect(score, 'gold is not given away').toBeLessThan(4 * gold);
    expect(mb, "MB at the round's peak").toBeLessThan(64);
    expect(lateTints, 'sheets recoloured during play').toBe(0);

    expect(await page.evaluate(() => G3.run!.clip?.length ?? 0), 'scenes of the best moment').toBeGreaterThan(10);
    const replayed = await watchClip(page, '.poster-pair button:first-child');
    await sound(page, 'in the replay');
    expect(replayed, 'frames of the replay').toBeGreaterThan(1);
    await leave(page);

    const stored = await page.evaluate((id) => G3.meta.ghost(id, 'base'), id);
    expect(stored?.best, 'the stored record').toBe(score);
    const shown = await watchClip(page, `[data-game="${id}"] [aria-label="Показать рекорд"]`);
    await sound(page, "in the record's replay");
    expect(shown, "frames of the record's replay").toBeGreaterThan(1);
    expect(await page.evaluate(() => G3.shell.inGame())).toBe(false);

    // A ghost shows its touches, or what the game has recorded for it.
    expect((def.ghostTouches === false ? stored!.snaps : stored!.input).length, "the ghost's moves").toBeGreaterThan(0);
    await launchRound(page, id, {}, dress);
    await playFor(page, 15);
    expect(await page.evaluate(() => G3.run!.ctx.ghost.on), 'the ghost races').toBe(true);
    const held = await leave(page);
    await sound(page, 'beside the ghost');

    // On a busy machine the first round may have ended before its last picture came: only the next ones are alike.
    await launchRound(page, id, {}, dress);
    await playFor(page, 15);
    expect(await leave(page), 'MB held after a third round').toBeLessThan(held + 1);
    await makeRoom(page);

    // Also fetches the pictures of feats, trials and arenas that this child hasn't seen. A 404 is an error of the page.
    const pictures = new Set(text.match(/(?<=")assets\/[^"]+/g));
    await page.evaluate((paths) => Promise.all(paths.map((path) => fetch(path).then(({ ok }) => ok))), [...pictures]);
    expect([...new Set(errors)], 'errors of the page, and files that are not there').toEqual([]);
  });

  it(`${id} is played on a weak phone without any of its pictures`, async () => {
    const { page, def } = await open(id, `world=${world}&quality=low`);
    await page.route(/assets\/(football|rivodezod).*\.(atlas\.js|webp|png|svg)/, (route) => route.abort());
    const mode = def.thresholdsMaster ? 'master' : 'base';
    await launchRound(page, id, { mode, gold: true }, DRESS[world]);
    if (NEED_PICTURES.includes(id)) {
      expect(await page.evaluate(() => G3.run!.phase)).toBe('error');
      expect(await page.textContent('body')).toContain('Раунд не потрачен');
    } else {
      const { score, medal } = await playToResult(page);
      const thresholds = Object.values(def.thresholdsMaster ?? def.thresholds);
      expect(medal).toBe(thresholds.filter((least) => score >= least).length);
      expect(medal, 'a master wins a medal').toBeGreaterThan(0);
      await watchClip(page, '.poster-pair button:first-child');
    }
    await leave(page);
    await makeRoom(page);
    await sound(page, 'without pictures');
  });
});
