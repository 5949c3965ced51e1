// npm run art [-- NAME …] [--draft] [--all] [--browsers 4] [--out FOLDER]
// Draws every family of sheets whose source has changed; a name draws only the families or sheets that contain it.
// --draft draws quickly into /tmp/art instead of games/assets.
// --keep draws nothing and only remembers the source (of the named families): for changes that alter no picture.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { buildSync } from 'esbuild';
import type { Browser, Page } from 'playwright-core';
import { launch } from '../browser';
import type { FileOut, Press } from './press/page';

const HERE = 'tools/art';
const STAMPS = `${HERE}/drawn.json`;
const ASSETS = 'games/assets';
declare const press: Press;

const args = process.argv.slice(2);
const flag = (name: string) => args.includes(`--${name}`);
const value = (name: string, otherwise: string) => (flag(name) ? args[args.indexOf(`--${name}`) + 1] : otherwise);
const names = args.filter((a, i) => !a.startsWith('--') && !['--browsers', '--out'].includes(args[i - 1]));
const draft = flag('draft');
const out = value('out', draft ? '/tmp/art' : ASSETS);

/** The family as one script for the drawing page; its text also tells whether anything it uses has changed. */
function bundle(family: string): string {
  const result = buildSync({
    stdin: {
      contents: `import { openPress } from './press/page'; import * as family from './sheets/${family}'; openPress(family);`,
      resolveDir: HERE,
      loader: 'ts',
    },
    bundle: true,
    format: 'iife',
    // Short names would be dealt anew whenever a module grows, and every family would count as changed.
    minifyWhitespace: true,
    write: false,
    logLevel: 'warning',
  });
  return result.outputFiles[0].text;
}

/** Four browsers are enough: the software renderer uses all cores anyway. */
async function openPage(browser: Browser, script: string): Promise<Page> {
  const page = await browser.newPage();
  page.on('pageerror', (e) => console.error(e.stack ?? e.message));
  page.on('console', (m) => {
    if (m.type() === 'error' || m.text().startsWith('art:')) console.log(m.text().slice(0, 2000));
  });
  await page.setContent('<body></body>');
  await page.addScriptTag({ content: script });
  return page;
}

function save({ file, text, data }: FileOut): void {
  const path = join(out, file);
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, text ?? Buffer.from(data!, 'base64'));
}

const stamps: Record<string, string> = existsSync(STAMPS) ? JSON.parse(readFileSync(STAMPS, 'utf8')) : {};
const families = readdirSync(`${HERE}/sheets`)
  .filter((f) => f.endsWith('.ts') && !f.endsWith('.test.ts'))
  .map((f) => f.slice(0, -3))
  .map((name) => {
    const script = bundle(name);
    return { name, script, stamp: createHash('sha256').update(script).digest('hex').slice(0, 16) };
  });

function remember(drawn: Record<string, string>): void {
  const sorted = Object.entries({ ...stamps, ...drawn }).sort(([a], [b]) => a.localeCompare(b));
  writeFileSync(STAMPS, `${JSON.stringify(Object.fromEntries(sorted), null, 2)}\n`);
}
if (flag('keep')) {
  const kept = families.filter((f) => !names.length || names.some((n) => f.name.includes(n)));
  remember(Object.fromEntries(kept.map((f) => [f.name, f.stamp])));
  process.exit();
}

const browsers = await Promise.all(
  Array.from({ length: Number(value('browsers', '4')) }, () =>
    launch(['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist']),
  ),
);
let failed = false;
try {
  const jobs: { script: string; name: string }[] = [];
  const finished: Record<string, string> = {};
  const index = await openPage(browsers[0], 'void 0');
  for (const { name, script, stamp } of families) {
    const whole = !names.length || names.some((n) => name.includes(n));
    if (whole && !names.length && !flag('all') && stamps[name] === stamp) continue;
    await index.addScriptTag({ content: script });
    const all = await index.evaluate(() => [...press.sheets, ...press.pictures]);
    const wanted = whole ? all : all.filter((key) => names.some((n) => key.includes(n)));
    jobs.push(...wanted.map((key) => ({ script, name: key })));
    if (wanted.length === all.length) finished[name] = stamp;
  }
  await index.close();
  console.log(jobs.length ? `Drawing ${jobs.length} sheets and pictures …` : 'All sheets are up to date.');

  const started = Date.now();
  await Promise.all(
    browsers.map(async (browser) => {
      let page = { script: '', at: index };
      for (let job = jobs.shift(); job; job = jobs.shift()) {
        const { script, name } = job;
        if (page.script !== script) {
          if (page.at !== index) await page.at.close();
          page = { script, at: await openPage(browser, script) };
        }
        try {
          const from = Date.now();
          const { files, wrong } = await page.at.evaluate(([n, k]) => press.make(n, k), [name, draft ? 2 : 3] as const);
          files.forEach(save);
          for (const text of wrong) console.error(`  ${text}`);
          if (wrong.length) failed = true;
          console.log(`  ${name} ${((Date.now() - from) / 1000).toFixed(1)} s`);
        } catch (error) {
          failed = true;
          console.error(`  ${name}: ${(error as Error).message.split('\n')[0]}`);
        }
      }
    }),
  );
  if (jobs.length || Object.keys(finished).length) console.log(`${((Date.now() - started) / 1000).toFixed(0)} s`);
  if (!failed && out === ASSETS) remember(finished);
} finally {
  await Promise.all(browsers.map((b) => b.close()));
}
if (failed) process.exit(1);
