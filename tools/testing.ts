// What every page test begins with: the built site, and a browser that lives as long as the test file.
import type { Browser, BrowserContext, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, inject } from 'vitest';
import { calmDown, findShell, launch, openPage, type PageOptions } from './browser';

export const site = inject('site');

/** Call it once at the top of a test file. What a test opens is closed after it; what a `beforeAll` opens stays. */
export function testBrowser(args: string[] = []) {
  let browser: Browser;
  let older: BrowserContext[] = [];
  beforeAll(async () => {
    browser = await launch(args, findShell());
  });
  beforeEach(() => {
    older = browser.contexts();
  });
  // An open page goes on drawing: it would slow down all tests after it.
  afterEach(async () => {
    for (const context of browser.contexts()) if (!older.includes(context)) await context.close();
  });
  afterAll(() => browser?.close());
  return {
    /** One of the three pages, from the site's home server or from the one at `url`. */
    open: (options: PageOptions, url = site.url) => openPage(browser, { ...site, url }, options),
    /** An empty page on a device of its own. */
    async blank(options?: BrowserContextOptions): Promise<Page> {
      const context = await browser.newContext(options);
      calmDown(context);
      return context.newPage();
    },
  };
}

/** Expects something of a page that needs a moment; patient enough for a busy machine. */
export const eventually = <T>(read: () => T) => expect.poll(read, { timeout: 30_000 });
