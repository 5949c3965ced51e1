// npm run art [-- FAMILY[:TEXT,TEXT] …] [--draft] [--bare] [--all] [--browsers 4] [--out FOLDER]
// Draws every family whose source has changed, all families with --all, or the named ones; TEXT picks the sheets and
// pictures whose name contains it.
// --draft draws quickly into this checkout's draft folder instead of games/assets; --bare is a draft without layers.
// --keep draws nothing and only remembers the source (of the named families): for changes that alter no picture.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { buildSync } from 'esbuild';
import type { Browser, Page } from 'playwright-core';
import { CHIP, launch } from '../browser';
import { allDifferences } from './facts/check';
import { DRAFTS, familyNames } from './families';
import type { FileOut, Press } from './press/page';

const HERE = 'tools/art';
const ASSETS = 'games/assets';
declare const press: Press;

const args = process.argv.slice(2);
const flag = (name: string) => args.includes(`--${name}`);
const value = (name: string, otherwise: string) => (flag(name) ? args[args.indexOf(`--${name}`) + 1] : otherwise);
const names = args.filter((a, i) => !a.startsWith('--') && !['--browsers', '--out'].includes(args[i - 1]));
const draft = flag('draft') || flag('bare');
const out = value('out', draft ? DRAFTS : ASSETS);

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
    // Names stay long: shortened ones change whenever a module grows, and every family would count as changed.
    minifyWhitespace: true,
    write: false,
    logLevel: 'warning',
  });
  return result.outputFiles[0].text;
}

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

/** From which source a family was drawn last. */
const stampFile = (family: string) => `${HERE}/drawn/${family}.txt`;
const stampOf = (family: string) =>
  existsSync(stampFile(family)) ? readFileSync(stampFile(family), 'utf8').trim() : '';
const remember = ({ name, stamp }: { name: string; stamp: string }) => writeFileSync(stampFile(name), `${stamp}\n`);

const known = familyNames();
const families = (names.length ? names : known).map((asked) => {
  const [name, texts = ''] = asked.split(':');
  if (!known.includes(name)) {
    console.error(`There is no family "${name}". Write FAMILY or FAMILY:SHEET; the families are ${known.join(', ')}.`);
    process.exit(1);
  }
  const script = bundle(name);
  return {
    name,
    texts: texts.split(','),
    script,
    stamp: createHash('sha256').update(script).digest('hex').slice(0, 16),
  };
});
if (flag('keep')) {
  families.forEach(remember);
  process.exit();
}

// Four browsers are enough: the software renderer uses all cores anyway.
const browsers = await Promise.all(Array.from({ length: Number(value('browsers', '4')) }, () => launch(CHIP)));
/** Families of which something could not be drawn, or no longer agrees with its facts. */
const failed = new Set<string>();
try {
  const jobs: { family: string; script: string; name: string }[] = [];
  const whole: typeof families = [];
  const index = await openPage(browsers[0], 'void 0');
  for (const family of families) {
    const { name, texts, script, stamp } = family;
    if (!names.length && !flag('all') && stampOf(name) === stamp) continue;
    await index.evaluate('window.press = { sheets: [], pictures: [] }');
    await index.addScriptTag({ content: script });
    const all = await index.evaluate(() => [...press.sheets, ...press.pictures]);
    // A sheet's whole key picks that sheet alone, also where other keys begin with it.
    const wanted = all.filter((key) => texts.some((text) => (all.includes(text) ? key === text : key.includes(text))));
    if (!wanted.length) {
      failed.add(name);
      console.error(`${name} has nothing of that name to draw.`);
    }
    jobs.push(...wanted.map((key) => ({ family: name, script, name: key })));
    if (wanted.length === all.length) whole.push(family);
  }
  await index.close();
  if (jobs.length) console.log(`Drawing ${jobs.length} sheets and pictures into ${out} …`);
  else if (!failed.size) console.log('All sheets are up to date.');

  const started = Date.now();
  await Promise.all(
    browsers.map(async (browser) => {
      let page = { script: '', at: index };
      for (let job = jobs.shift(); job; job = jobs.shift()) {
        const { family, script, name } = job;
        if (page.script !== script) {
          if (page.at !== index) await page.at.close();
          page = { script, at: await openPage(browser, script) };
        }
        try {
          const from = Date.now();
          const how = [name, draft ? 2 : 3, flag('bare')] as const;
          const { files, sheet } = await page.at.evaluate((h) => press.make(...h), how);
          files.forEach(save);
          const wrong = sheet ? allDifferences(name, sheet.facts, sheet.entry, sheet.layers) : [];
          for (const text of wrong) console.error(`  ${text}`);
          if (wrong.length) failed.add(family);
          console.log(`  ${name} ${((Date.now() - from) / 1000).toFixed(1)} s`);
        } catch (error) {
          failed.add(family);
          console.error(`  ${name}: ${(error as Error).message.split('\n')[0]}`);
        }
      }
    }),
  );
  if (whole.length) console.log(`${((Date.now() - started) / 1000).toFixed(0)} s`);
  if (out === ASSETS && !draft) whole.filter(({ name }) => !failed.has(name)).forEach(remember);
} finally {
  await Promise.all(browsers.map((b) => b.close()));
}
if (failed.size) process.exit(1);
