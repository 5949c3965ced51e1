// One way to open the built pages in a real browser: for tests, pictures and measurements.
import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Browser, type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { onPath } from '../server/run';
import { startServer } from '../server/server';
import { build, buildExample } from './build';
import { settle } from './clock';
import { type SavedName, savedStates } from './saved';

export type World = 'football' | 'rivodezod';

/** Installs what a test needs, as root on a Debian machine; elsewhere it does nothing. */
export function install(...packages: string[]): void {
  if (process.getuid?.() !== 0) return;
  try {
    console.log(`Installing ${packages.join(', ')} …`);
    execFileSync('apt-get', ['update', '-qq'], { stdio: 'ignore' });
    execFileSync('apt-get', ['install', '-y', '-qq', ...packages], { stdio: 'ignore' });
  } catch {
    // whoever needs them tells that they are missing
  }
}

const chromiumOnPath = (): string | undefined =>
  onPath('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome');

/** The browser of the setting CHROMIUM or of the PATH, installed when it is missing. */
function findChromium(): string {
  const found = process.env.CHROMIUM || chromiumOnPath();
  if (found) return found;
  install('chromium');
  const installed = chromiumOnPath();
  if (installed) return installed;
  throw new Error('Install Chromium or Chrome, or set CHROMIUM to its path.');
}

/** The same browser without windows of its own. Tests take a third of the processor's time there; but it paints more
 *  slowly, so nothing is measured in it. */
export const SHELL = 'chromium-headless-shell';
export const findShell = (): string => process.env.CHROMIUM || onPath(SHELL) || findChromium();

/**
 * A graphics chip, in software: as on a phone, a process of its own paints. Without one a page's worker waits for the
 * page's thread whenever it paints.
 */
export const CHIP = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

export function launch(args: string[] = [], executablePath = findChromium()): Promise<Browser> {
  return chromium.launch({
    executablePath,
    args: ['--autoplay-policy=no-user-gesture-required', '--disable-background-networking', '--disable-quic', ...args],
  });
}

/** A fresh build in a folder of its own, with a home server in front of it. */
export interface Site {
  url: string;
  dir: string;
  dataDir: string;
  close(): Promise<void>;
}

export async function openSite(): Promise<Site> {
  const home = mkdtempSync(join(tmpdir(), 'verbinka-'));
  const dir = join(home, 'site');
  const dataDir = join(home, 'data');
  await Promise.all([build(dir), buildExample(dir)]);
  const server = await startServer({ port: 0, dataDir, site: dir, quiet: true });
  return {
    url: `http://localhost:${server.port}`,
    dir,
    dataDir,
    async close() {
      await server.close();
      rmSync(home, { recursive: true, force: true });
    },
  };
}

/** Opens a family on the site's home server. */
export async function guestKey(site: Pick<Site, 'url'>): Promise<string> {
  const reply = await fetch(`${site.url}/guest`, { method: 'POST', body: '{}' });
  return ((await reply.json()) as { key: string }).key;
}

export interface PageOptions {
  page: 'app' | 'games' | 'parent';
  world?: World;
  /** A prepared device: what local storage holds before the page loads. */
  saved?: SavedName;
  /** A family key that the server knows, in place of the prepared device's made-up one. */
  key?: string;
  query?: string;
  size?: { width: number; height: number };
  /** Straight from the disk, as in the phone's web view. */
  file?: boolean;
  reduced?: boolean;
  /** Runs before the page's own scripts. */
  before?: string;
}

const ADDRESS = { app: '/', games: '/games/index.html', parent: '/parent/' };
const FILE = { app: 'app/index.html', games: 'app/games/index.html', parent: 'parent/index.html' };

/** On each page of this device two clicks are two taps, not one double tap. The first one waits until the app listens:
 *  it ignores taps in its first 450 ms. */
function calmDown(context: BrowserContext): void {
  context.on('page', (page) => {
    const click = page.click.bind(page);
    let last = 0;
    const note = (): void => void (last = Date.now());
    page.on('domcontentloaded', note);
    page.click = async (selector, options) => {
      if (Date.now() - last < 460) {
        await click(selector, { ...options, trial: true }); // waits until it can be clicked
        await settle(page);
      }
      await click(selector, options);
      note();
    };
  });
}

/** An empty page on a new device. */
export async function newDevice(browser: Browser, device: BrowserContextOptions): Promise<Page> {
  const context = await browser.newContext(device);
  // A busy machine may need more than the usual 30 s for a page; a test has a limit of its own.
  context.setDefaultNavigationTimeout(120_000);
  calmDown(context);
  return context.newPage();
}

/** Opens a page at phone size; errors of the page are collected in `errors`. */
export async function openPage(
  browser: Browser,
  site: Omit<Site, 'close'>,
  options: PageOptions,
  emptyPage = newDevice,
): Promise<{ page: Page; errors: string[] }> {
  const page = await emptyPage(browser, {
    viewport: options.size ?? { width: 360, height: 780 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'ru-RU',
    reducedMotion: options.reduced ? 'reduce' : 'no-preference',
  });
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(`${message.text()} (${message.location().url})`);
  });
  const stored = savedStates[options.saved ?? 'new'](options.world ?? 'football');
  if (options.key && stored.zw_family_key) stored.zw_family_key = options.key;
  // The tools' compiler marks the names of functions, also in code that is sent into the page.
  await page.addInitScript('globalThis.__name = (fn) => fn');
  // Only on the first load: a reload must find what the page itself stored.
  await page.addInitScript((entries) => {
    if (sessionStorage.getItem('prepared')) return;
    sessionStorage.setItem('prepared', '1');
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
  }, stored);
  if (options.before) await page.addInitScript(options.before);
  const query = new URLSearchParams(options.query ?? '');
  if (options.page === 'games' && options.world && !query.has('world')) query.set('world', options.world);
  const address = options.file
    ? pathToFileURL(join(site.dir, FILE[options.page])).href
    : site.url + ADDRESS[options.page];
  await page.goto(query.size ? `${address}?${query}` : address);
  return { page, errors };
}
