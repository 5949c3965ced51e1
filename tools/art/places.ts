// Sheets as the games draw them. /second after the name shows the second hero, /draft what `art --draft` has drawn.
import { cpSync, existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { buildSync } from 'esbuild';
import type { Page } from 'playwright-core';
import { LOOK_ORDER } from '../../shared/wardrobe';
import { build } from '../build';
import type { Places } from '../look';
import { DRAFTS, familyNames, loadFamily, SCRATCH } from './families';
import type { Shelf } from './viewer/player';

/**
 * Matches at the end of a path only, so a sheet with such a word in the middle of its name still
 * counts as a whole sheet.
 */
const LAYER = new RegExp(`-(${LOOK_ORDER.join('|')}|half)$`);

/** `wanted`: paths under assets, or all there are. */
function shelf(assets: string, wanted?: string[]): Shelf {
  // A list of wanted paths decides alone, so a layer named in it is kept and an empty list gives
  // an empty shelf. The `??` falls through to the layer rule only when there is no list, because a
  // plain `false` from `includes` stays as it is.
  const paths = (readdirSync(assets, { recursive: true }) as string[])
    .filter((file) => /^(football|rivodezod)\/.*\.atlas\.js$/.test(file))
    .map((file) => file.replace('.atlas.js', ''))
    .filter((path) => wanted?.includes(path) ?? !LAYER.test(path))
    .sort();
  return { paths, masked: paths.filter((path) => existsSync(join(assets, `${path}-mask.webp`))) };
}

/** Puts the viewer into a built games page, which stays on the disk so that a person can open it too. */
async function open(
  page: Page,
  how: string[],
  wanted: string[] | undefined,
  call: (shelf: string) => string,
): Promise<void> {
  const site = join(SCRATCH, 'site');
  const games = join(site, 'app/games');
  await build(site);
  // Drafts are copied last so that they replace the finished sheets of the same name.
  for (const from of how.includes('draft') ? ['games/assets', DRAFTS] : ['games/assets']) {
    cpSync(from, join(games, 'assets'), { recursive: true });
  }
  const entryPoints = ['tools/art/viewer/player.ts'];
  buildSync({ entryPoints, bundle: true, format: 'iife', globalName: 'viewer', outfile: join(games, 'viewer.js') });
  // `call` returns source text, not a result: the shelf is written into the page as JSON. The
  // outcome is kept on `window` so that the code below can wait for it.
  const start = `window.shown = viewer.${call(JSON.stringify(shelf(join(games, 'assets'), wanted)))}`;
  const html = readFileSync(join(games, 'index.html'), 'utf8');
  writeFileSync(
    join(games, 'sheets.html'),
    html.replace('</body>', `<script src="viewer.js"></script><script>onload = () => { ${start} }</script></body>`),
  );

  // The query is added after the path has become a URL; put in earlier, its question mark would be
  // escaped as part of a file name.
  const address = `${pathToFileURL(join(games, 'sheets.html'))}${how.includes('second') ? '?hero=rivodezod' : ''}`;
  await page.setViewportSize({ width: 1100, height: 200 });
  await page.goto(address);
  // If the viewer gave back a promise, this waits for it, so the height below is measured on a
  // finished page.
  await page.evaluate('window.shown');
  await page.setViewportSize({
    width: 1100,
    height: await page.locator('body > main:last-child').evaluate((m) => m.scrollHeight),
  });
  console.log(`In a browser: ${address}`);
}

export const places: Places = {
  sheet: {
    about: 'the player of sheets, as in sheet:fb-ball; then /second, /draft',
    page: 'games',
    go(page, { moment }) {
      // `fb-ball/second/draft` gives the key `fb-ball` and the words `second` and `draft`, in
      // whatever order they come.
      const [key, ...how] = moment.split('/');
      return open(page, how, undefined, (all) => `openPlayer(${all}, ${JSON.stringify(key)})`);
    },
  },
  family: {
    about:
      'the contact sheet of a family, as in family:kicker; then /second, /draft, /TEXT for the sheets that contain it',
    page: 'games',
    async go(page, { moment }) {
      const [name, ...how] = moment.split('/');
      if (!familyNames().includes(name)) throw new Error(`The families are ${familyNames().join(', ')}.`);
      // Taken before `second` may be added to `how` below. Several texts widen the choice: a key
      // that contains one of them is enough.
      const texts = how.filter((word) => word !== 'second' && word !== 'draft');
      const { sheets = [] } = await loadFamily(name);
      const shown = sheets.filter(
        ({ key, facts }) => !facts.file && (!texts.length || texts.some((text) => key.includes(text))),
      );
      // The engine itself takes the second hero's sheets in place of the artist's.
      if (shown.some(({ facts }) => facts.folder.endsWith('-hero'))) how.push('second');
      // The ending is dropped to match the paths `shelf` finds: key `k` in folder `x-hero` is
      // looked up as `x/k`.
      const paths = shown.map(({ key, facts }) => `${facts.folder.replace(/-hero$/, '')}/${key}`);
      return open(page, how, paths, (some) => `openContactSheet(${some})`);
    },
  },
};
