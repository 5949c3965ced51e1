// Builds the pages, starts the home server and builds again whenever a source changes.
import { existsSync, type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { RUSSIAN } from '../server/recogniser/model';
import { startServer } from '../server/server';
import { build, report } from './build';
import { welcome } from './welcome';

const port = Number(process.env.PORT ?? 8080);
const host = process.env.HOST;
const dataDir = process.env.DATA_DIR ?? 'data';
const { HEAR } = process.env;
const options = {
  port,
  host,
  dataDir,
  site: 'dist',
  hear: HEAR === 'no' ? undefined : HEAR,
  model: HEAR ? undefined : RUSSIAN,
};

await build().catch((error) => {
  report(error);
  process.exit(1);
});
const server = await startServer(options).catch((error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE'
      ? `Port ${port} is taken. To use another: npm start PORT=${port + 10} DATA_DIR=${dataDir}`
      : error.message,
  );
  process.exit(1);
});

// A recogniser at work ends with the server. Ctrl+C comes twice: from the terminal, and from the command around this one.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.close().then(() => process.exit()));

console.log(welcome(host, server.port, process.stdout.isTTY));

let waiting: NodeJS.Timeout | undefined;
let running = false;
async function rebuild(): Promise<void> {
  if (running) {
    waiting = setTimeout(rebuild, 200);
    return;
  }
  running = true;
  watchSources();
  await build().then(() => console.log('Built again.'), report);
  running = false;
}

function changed(): void {
  clearTimeout(waiting);
  waiting = setTimeout(rebuild, 150);
}

const foldersOf = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .flatMap(({ name }) => foldersOf(join(folder, name)))
    .concat(folder);

let watchers: FSWatcher[] = [];
/**
 * Every folder by itself, and all anew before each build: asked for a whole tree, Node loses sight of each file that was
 * replaced, and git replaces every file that it changes.
 */
function watchSources(): void {
  for (const watcher of watchers) watcher.close();
  watchers = [];
  try {
    const folders = ['app', 'games', 'parent', 'shared', 'audio'].filter(existsSync).flatMap(foldersOf);
    // The root tells when one of them comes back.
    for (const folder of ['.', ...folders]) {
      // A folder that is moved away while it is looked at is an error for the watcher, and a change like any other.
      watchers.push(watch(folder, changed).on('error', changed));
    }
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') changed();
    else console.log('Changes are not watched on this machine; start again to see them.');
  }
}
watchSources();
