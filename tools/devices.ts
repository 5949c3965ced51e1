// The devices of the page tests go from one test to the next, emptied. The next test's page stays in the process of the
// last one's: in a new process the app's first start takes as long as a short test.
import type { Browser, BrowserContext, BrowserContextOptions, Disposable, Page } from 'playwright-core';
import { inject } from 'vitest';
import { PLAIN } from '../app/shell/testing';
import { newDevice } from './browser';

interface Device {
  browser: Browser;
  /** The settings that it was made with. */
  settings: string;
  /** What runs in all of its pages. */
  scripts: Disposable[];
}

/** The only page of each device that waits for its next test. */
const free = new Map<Page, Device>();
/** The devices of the tests. One without an entry of its own is closed after its test. */
const used = new Map<BrowserContext, Device | undefined>();
export const devicesInUse = (): BrowserContext[] => [...used.keys()];

function use(page: Page, device?: Device): Page {
  const context = page.context();
  used.set(context, device);
  context.once('close', () => used.delete(context));
  return page;
}

/** An empty page on a new device that no other test gets: for pages that aren't the site's. */
export const unsharedPage = async (browser: Browser, options: BrowserContextOptions): Promise<Page> =>
  use(await newDevice(browser, options));

/** An empty page on a device that holds nothing. */
export async function emptyPage(browser: Browser, options: BrowserContextOptions = {}): Promise<Page> {
  const settings = JSON.stringify(options);
  for (const [page, device] of free) {
    if (device.browser !== browser || device.settings !== settings) continue;
    free.delete(page);
    return use(page, device);
  }
  const page = await newDevice(browser, options);
  const context = page.context();
  const scripts: Disposable[] = [];
  const addInitScript: typeof context.addInitScript = context.addInitScript.bind(context);
  context.addInitScript = async (script, arg, more) => {
    const added = await addInitScript(script, arg, more);
    scripts.push(added);
    return added;
  };
  return use(page, { browser, settings, scripts });
}

/** After a test: its pages are closed, and nothing of it is left on the device. */
export async function putAway(context: BrowserContext, isUsable: boolean): Promise<void> {
  const device = used.get(context);
  const [last, ...others] = context.pages();
  if (!device || !last || !isUsable) return context.close();
  used.delete(context);
  await context.setOffline(false);
  await context.unrouteAll({ behavior: 'ignoreErrors' });
  for (const script of device.scripts.splice(0)) await script.dispose();
  const [next] = await Promise.all([
    context.waitForEvent('page'),
    last.evaluate((url) => void window.open(url), inject('site').url + PLAIN),
  ]);
  for (const page of [last, ...others]) await page.close();
  await context.clearPermissions();
  await context.clearCookies();
  await next.evaluate(async () => {
    localStorage.clear();
    sessionStorage.clear(); // a window begins with a copy of its opener's
    for (const { name } of await indexedDB.databases())
      await new Promise((done) => {
        indexedDB.deleteDatabase(name!).onsuccess = done;
      });
  });
  free.set(next, device);
}
