// npm run look -- PLACE [--world football|rivodezod] [--saved NAME] [--size 360x780] [--out file.png]
// Takes a picture of any screen, game scene or sheet. Each room lists its places in a `places.ts` of its own.
import { stripVTControlCharacters } from 'node:util';
import type { Browser, Page } from 'playwright-core';
import { guestKey, launch, openPage, openSite, type PageOptions, type World } from './browser';
import { fromRooms } from './rooms';
import { type SavedName, savedStates } from './saved';

/** One place that can be looked at: which page to open and how to get there. */
export interface Place extends Omit<PageOptions, 'world' | 'size' | 'key'> {
  /** The only world that has this place. */
  world?: World;
  /** What is seen there, in a few words. */
  about: string;
  /** Walks from the opened page to the place; `moment` is the text after a colon in the place's name. */
  go?(page: Page, at: { world: World; moment: string }): Promise<void>;
}
export type Places = Record<string, Place>;

function option(name: string): string | undefined {
  const at = process.argv.indexOf(`--${name}`);
  return at < 0 ? undefined : process.argv[at + 1];
}

const rooms = await fromRooms<{ places: Places }>(['app', 'games', 'parent', 'tools/art'], '/places.ts');
const places: Places = Object.assign({}, ...rooms.map((room) => room.places));
const [asked = '', next = '--'] = process.argv.slice(2);
const [name = '', moment = ''] = asked.split(':');
const place = places[name];
const saved = option('saved');
const world = (option('world') ?? place?.world ?? 'football') as World;
const wrong = [
  name && !place && `There is no place "${name}".`,
  !next.startsWith('--') && `One place at a time: "${next}" is one too many.`,
  saved && !(saved in savedStates) && `There is no saved state "${saved}".`,
  !['football', 'rivodezod'].includes(world) && `There is no world "${world}".`,
  place?.world && place.world !== world && `"${name}" is only in the world ${place.world}.`,
].filter(Boolean);
if (wrong.length) {
  console.log(`${wrong.join('\n')}\n\`npm run look\` lists all places, saved states and options.`);
  process.exit(1);
}
if (!place) {
  console.log('Places (add :MOMENT where one is named):');
  for (const [key, { about }] of Object.entries(places)) console.log(`  ${key.padEnd(24)} ${about}`);
  console.log(`\nSaved states: ${Object.keys(savedStates).join(', ')}`);
  console.log('\nOptions: --world rivodezod (the stage), --saved NAME, --size 360x780, --out FILE');
  process.exit();
}

const [width = 360, height = 780] = (option('size') ?? '360x780').split('x').map(Number);
const out = option('out') ?? `/tmp/look-${name.replace(/\W+/g, '-')}${moment && `-${moment}`}-${world}.png`;
const site = await openSite();
let browser: Browser | undefined;
try {
  // Sheets are shown by a page on the disk, which reads the files beside it.
  browser = await launch(['--allow-file-access-from-files']);
  const { page, errors } = await openPage(browser, site, {
    ...place,
    ...(saved ? { saved: saved as SavedName } : {}),
    world,
    size: { width, height },
    key: await guestKey(site),
  });
  await place.go?.(page, { world, moment });
  await page.evaluate(() => document.fonts.ready);
  await page.waitForTimeout(place.go ? 100 : 600);
  await page.screenshot({ path: out });
  for (const error of errors) console.log(`the page reports: ${error}`);
  console.log(out);
} catch (error) {
  const why = stripVTControlCharacters((error as Error).message).replace(/\s+/g, ' ');
  console.log(`"${asked}" could not be opened: ${why}`);
  process.exitCode = 1;
} finally {
  await browser?.close();
  await site.close();
}
