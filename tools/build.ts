// Builds the three pages into one folder that runs from a server and straight from the disk:
// classic scripts, no module loading, for Android web views from 2020 on.
import { existsSync } from 'node:fs';
import { copyFile, mkdir, readdir, readFile, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import * as esbuild from 'esbuild';
import { CONSENT_TEXT, inDays, MAIL_DAYS, RECORDING_DAYS } from '../shared/consent';
import { rw3Fill, unbrokenTexts, withoutSlash } from '../shared/text';

const root = fileURLToPath(new URL('..', import.meta.url));

export const common: esbuild.BuildOptions = {
  bundle: true,
  format: 'iife',
  target: 'chrome80',
  charset: 'utf8',
  minify: true,
  sourcemap: 'linked',
  legalComments: 'none',
  logLevel: 'silent',
  // Where an app opened from the disk finds the home server and the public site.
  define: {
    'process.env.HOME_SERVER': JSON.stringify(withoutSlash(process.env.HOME_SERVER ?? 'http://localhost:8080')),
    // The address that phones reach the child's app at; the parent's page takes its own when there is none.
    'process.env.PUBLIC_SITE': JSON.stringify(withoutSlash(process.env.PUBLIC_SITE)),
  },
  loader: {
    '.woff2': 'file',
    '.html': 'text',
    '.svg': 'text',
    '.webp': 'file',
    '.png': 'file',
    // Pictures whose copies must be readable on a page from the disk are carried inside a script.
    '.inline.webp': 'dataurl',
  },
};

/** The folders of the pages' html, and where it is built to. */
const PAGES = [
  { from: 'app', to: 'app' },
  { from: 'games', to: 'app/games' },
  { from: 'parent', to: 'parent' },
];

const WORLDS = ['football', 'rivodezod'];

/** Every game is a script of its own, loaded when it is first played. */
async function gameScripts(): Promise<Record<string, string>> {
  const scripts: Record<string, string> = {};
  for (const world of WORLDS) {
    for (const name of await readdir(`games/${world}`)) {
      const entry = `games/${world}/${name}/index.ts`;
      if (existsSync(entry)) scripts[`app/games/games/${world}/${name}`] = entry;
    }
  }
  // Tools that the games page loads only when it is asked for them.
  for (const tool of ['meta', 'owner', 'debug']) {
    scripts[`app/games/core/proto/${tool}`] = `games/core/proto/${tool}.ts`;
  }
  // The worker that prepares sheets beside the page.
  scripts['app/games/core/gfx/painter'] = 'games/core/gfx/painter.ts';
  return scripts;
}

/** A game's content is a script of its own too: `games/WORLD/…/NAME.script.ts` becomes `assets/WORLD/…/NAME.js`. */
async function dataScripts(): Promise<Record<string, string>> {
  const scripts: Record<string, string> = {};
  for (const world of WORLDS) {
    for (const file of await readdir(`games/${world}`, { recursive: true })) {
      const name = /^(.*)\.script\.ts$/.exec(file)?.[1];
      if (name) scripts[`app/games/assets/${world}/${name}`] = `games/${world}/${file}`;
    }
  }
  return scripts;
}

/** Puts each `<include src="…">` of a page's html in its place, so that a screen's markup can live beside its code. */
export async function withIncludes(file: string): Promise<string> {
  const text = await readFile(file, 'utf8');
  const parts = text.split(/<include src="([^"]+)"\s*(?:\/>|><\/include>)/);
  for (let i = 1; i < parts.length; i += 2) {
    parts[i] = await withIncludes(join(dirname(file), parts[i]!));
  }
  return parts.join('');
}

/** Copies what changed: sheets and recordings are large, and a build must stay quick. */
async function copyFolder(from: string, to: string): Promise<void> {
  if (!existsSync(from)) return;
  for (const entry of await readdir(from, { withFileTypes: true })) {
    const source = join(from, entry.name);
    const target = join(to, entry.name);
    if (entry.name.includes('.inline.')) continue;
    if (entry.isDirectory()) {
      await copyFolder(source, target);
      continue;
    }
    const now = await stat(source);
    const old = await stat(target).catch(() => null);
    if (old && old.size === now.size && old.mtimeMs >= now.mtimeMs) continue;
    await mkdir(dirname(target), { recursive: true });
    await copyFile(source, target);
    await utimes(target, now.atime, now.mtime);
  }
}

/** Removes files that have no source any more, and that this build hasn't written itself. */
async function dropStale(from: string, to: string, began: number): Promise<void> {
  if (!existsSync(to)) return;
  for (const entry of await readdir(to, { withFileTypes: true })) {
    const source = join(from, entry.name);
    const target = join(to, entry.name);
    if (entry.isDirectory()) await dropStale(source, target, began);
    else if (!existsSync(source) && (await stat(target)).mtimeMs < began) await rm(target, { force: true });
  }
}

/** The content banks are TypeScript tables; the pages read them as JSON files beside the app. */
async function writeContent(outdir: string): Promise<void> {
  const built = await esbuild.build({
    ...common,
    entryPoints: ['app/files.ts'],
    format: 'esm',
    minify: false,
    sourcemap: false,
    write: false,
    outdir,
  });
  const code = Buffer.from(built.outputFiles[0]!.contents).toString('base64');
  const { files } = (await import(`data:text/javascript;base64,${code}`)) as { files: Record<string, unknown> };
  for (const [name, data] of Object.entries(files)) {
    const to = join(outdir, 'app', name);
    await mkdir(dirname(to), { recursive: true });
    // A string is an SVG picture; everything else is data.
    await writeFile(to, typeof data === 'string' ? data : JSON.stringify(data));
  }
}

/** What the pages' html says of the server, in place of `{NAME}`. */
const SAID = { consent: CONSENT_TEXT, recordingsKept: inDays(RECORDING_DAYS), mailsKept: inDays(MAIL_DAYS) };

async function writePages(outdir: string): Promise<void> {
  for (const page of PAGES) {
    const to = join(outdir, page.to);
    await mkdir(to, { recursive: true });
    for (const name of await readdir(page.from)) {
      if (!name.endsWith('.html')) continue;
      const html = rw3Fill(await withIncludes(join(page.from, name)), SAID);
      const hole = /\{\w+\}/.exec(html);
      if (hole) throw new Error(`Nothing fills ${hole[0]} in ${page.from}/${name}`);
      await writeFile(join(to, name), unbrokenTexts(html.replace(/\s+/g, ' ')));
    }
  }
}

/** Folders that are copied; the build adds files of its own to them. */
const ASSETS = [
  ['games/assets', 'app/games/assets'],
  ['app/img', 'app/img'],
  ['audio', 'app/audio'],
] as const;

/** What each site carries of other people's work, and where its notice is. */
const FONTS = ['russo-one', 'golos-text', 'baloo-2'].map((font) => [font, `shared/styles/fonts/${font}-LICENSE.txt`]);
const NOTICES = { app: FONTS, parent: [...FONTS, ['uqr', 'node_modules/uqr/LICENSE']] };

async function writeNotices(outdir: string): Promise<void> {
  for (const [site, works] of Object.entries(NOTICES)) {
    const texts = works.map(async ([name, file]) => `── ${name} ──\n\n${await readFile(file!, 'utf8')}`);
    await writeFile(join(outdir, site, 'LICENSES.txt'), (await Promise.all(texts)).join('\n\n'));
  }
}

/** Each site has its fonts in its own folder: a phone carries the app's folder and nothing else. */
async function bundle(outdir: string): Promise<void> {
  const sites = {
    app: {
      'app/app': 'app/main.ts',
      'app/games/games': 'games/main.ts',
      ...(await gameScripts()),
      ...(await dataScripts()),
    },
    parent: { 'parent/parent': 'parent/main.ts' },
  };
  await Promise.all(
    Object.entries(sites).map(([site, entryPoints]) =>
      esbuild.build({ ...common, entryPoints, outdir, assetNames: `${site}/fonts/[name]` }),
    ),
  );
}

/** Builds everything once. */
export async function build(outdir = 'dist'): Promise<void> {
  await mkdir(outdir, { recursive: true });
  const [began, since] = [Date.now(), performance.now()];
  for (const [from, to] of ASSETS) await copyFolder(from, join(outdir, to));
  await Promise.all([bundle(outdir), writePages(outdir)]);
  await Promise.all([writeContent(outdir), writeNotices(outdir)]);
  // Old files are removed last: a child may be playing, and no file may be missing in between. What this build has
  // written is known by its time. A machine that has just started may have set its clock back meanwhile, and some disks
  // count in steps of two seconds.
  const oldest = Math.min(began, Date.now() - (performance.now() - since)) - 2000;
  for (const [from, to] of ASSETS) await dropStale(from, join(outdir, to), oldest);
}

/** Adds the example game to a build: tests and pictures of the engine play it, a phone never does. */
export async function buildExample(outdir: string): Promise<void> {
  await esbuild.build({ ...common, entryPoints: { 'app/games/games/test-game': 'games/test-game/index.ts' }, outdir });
}

function report(error: unknown): void {
  const { errors } = error as { errors?: esbuild.Message[] };
  if (!errors) console.error(error);
  for (const e of errors ?? []) console.error(`${e.location?.file}:${e.location?.line}: ${e.text}`);
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const began = performance.now();
  const outdir = process.argv[2] ?? 'dist';
  await build(outdir).then(
    () =>
      console.log(
        `Built ${relative(root, join(root, outdir))}/ in ${((performance.now() - began) / 1000).toFixed(1)} s`,
      ),
    (error) => {
      report(error);
      process.exitCode = 1;
    },
  );
}

export { report };
