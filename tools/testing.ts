// What every page test begins with: the built site, and a browser. Test files that run one after the other share both.
import type { Browser, BrowserContextOptions } from 'playwright-core';
import { expect, inject } from 'vitest';
import { findShell, launch, openPage, type PageOptions } from './browser';
import { emptyPage, unsharedPage } from './devices';

export const site = inject('site');

const browsers = new Map<string, Promise<Browser>>();

/**
 * A browser with these settings. What a test opens is closed after it; what a `beforeAll` opens stays for its file. On
 * calm devices less moves, as a family may have set it: there the tests of what is stored take less time.
 */
export function testBrowser(args: string[] = [], isCalm = false) {
  const launched = () => {
    const settings = args.join(' ');
    const browser = browsers.get(settings) ?? launch(args, findShell());
    browsers.set(settings, browser);
    return browser;
  };
  return {
    /** One of the three pages, from the site's home server or from the one at `url`. */
    open: async (options: PageOptions, url = site.url) => {
      const isOfSite = url === site.url && !options.file;
      return openPage(
        await launched(),
        { ...site, url },
        { reduced: isCalm, ...options },
        isOfSite ? emptyPage : unsharedPage,
      );
    },
    /** An empty page on a device of its own. */
    blank: async (options?: BrowserContextOptions) =>
      emptyPage(await launched(), { reducedMotion: isCalm ? 'reduce' : 'no-preference', ...options }),
  };
}

/** Expects something of a page that needs a moment; patient enough for a busy machine. */
export const eventually = <T>(read: () => T) => expect.poll(read, { timeout: 30_000 });
