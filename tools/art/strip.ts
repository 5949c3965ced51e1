// npx tsx tools/art/strip.ts KEY … [--from games/assets] [--scale 1] [--columns 10] [--bare]
// Writes each sheet as a strip of frames, the way the games draw them, to /tmp/art/strips/KEY.png.
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSync } from 'esbuild';
import { launch } from '../browser';
import type { AtlasEntry } from './press/assemble';
import type * as Strip from './press/strip';
import { ITEMS } from './press/strip';

declare const show: typeof Strip;
const args = process.argv.slice(2);
const value = (name: string, otherwise: string) =>
  args.includes(`--${name}`) ? args[args.indexOf(`--${name}`) + 1] : otherwise;
const from = value('from', 'games/assets');
const keys = args.filter(
  (a, i) => !a.startsWith('--') && !['--from', '--scale', '--columns', '--colour'].includes(args[i - 1]),
);
const OUT = '/tmp/art/strips';

const folders = (readdirSync(from, { recursive: true }) as string[]).filter((f) => f.endsWith('.atlas.js'));
/** An atlas file is a plain script; here it fills a table of our own. */
function read(key: string): Strip.Source | undefined {
  const file = folders.find((f) => `/${f}`.endsWith(`/${key}.atlas.js`));
  if (!file) return undefined;
  const window: { ATLAS?: Record<string, AtlasEntry> } = {};
  new Function('window', readFileSync(join(from, file), 'utf8'))(window);
  const entry = window.ATLAS![key];
  const picture = (name: string) => {
    const path = join(from, file, '..', name);
    return existsSync(path) ? `data:image/webp;base64,${readFileSync(path, 'base64')}` : '';
  };
  // Stage layers don't name their mask; it lies beside the picture.
  const mask = picture(entry.mask ?? entry.image.replace('.webp', '-mask.webp'));
  return { entry, image: picture(entry.image), ...(mask ? { mask } : {}) };
}

const script = buildSync({
  entryPoints: ['tools/art/press/strip.ts'],
  bundle: true,
  format: 'iife',
  globalName: 'show',
  write: false,
}).outputFiles[0].text;

const browser = await launch();
try {
  const page = await browser.newPage();
  await page.setContent('<body></body>');
  await page.addScriptTag({ content: script });
  mkdirSync(OUT, { recursive: true });
  for (const key of keys) {
    const sheet = read(key);
    if (!sheet) throw new Error(`no sheet ${key} in ${from}`);
    const layers = args.includes('--bare')
      ? []
      : ITEMS.flatMap(([name, colour]) => {
          const layer = read(`${key}-${name}`);
          return layer ? [{ layer, colour }] : [];
        });
    const prop = read(`${key}-prop`);
    const stage = key.startsWith('sh-');
    const settings = {
      // Football kits are dyed; stage heroes keep their suit unless asked.
      ...(stage && !args.includes('--colour') ? {} : { colour: value('colour', '#e8463a') }),
      ...(stage ? { ground: '#56206e' } : {}),
      scale: Number(value('scale', '1')),
      ...(args.includes('--columns') ? { columns: Number(value('columns', '8')) } : {}),
    };
    const url = await page.evaluate((o) => show.showStrip(o.sheet, o.layers, o.prop, { ...o.settings, number: '7' }), {
      sheet,
      layers,
      prop,
      settings,
    });
    writeFileSync(`${OUT}/${key}.png`, Buffer.from(url.slice(url.indexOf(',') + 1), 'base64'));
    console.log(`${OUT}/${key}.png`);
  }
} finally {
  await browser.close();
}
