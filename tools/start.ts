// Builds the pages, starts the home server and builds again whenever a source changes.
import { accessSync, constants, existsSync, type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { mustBeFree } from '../server/claim';
import { readAccount } from '../server/mail';
import { RUSSIAN } from '../server/recogniser/model';
import { startServer } from '../server/server';
import { build, report } from './build';
import { welcome } from './welcome';

const port = Number(process.env.PORT ?? 8080);
const host = process.env.HOST;
const dataDir = process.env.DATA_DIR ?? 'data';
const { HEAR } = process.env;
// `sudo`, `su` and a console put the path of the user's own mailbox into MAIL: that is no mail account.
const MAIL = process.env.MAIL?.replace(/^\/.*/, '');
delete process.env.MAIL; // its password is no business of the programs that the server starts
const options = {
  port,
  host,
  dataDir,
  site: 'dist',
  hear: HEAR === 'no' ? undefined : HEAR,
  model: HEAR ? undefined : RUSSIAN,
  mail: MAIL,
};

/** Whether this user may not open a file, as after an earlier start with `sudo`. Windows has neither `sudo` nor owners
 *  that matter here. */
const isShut = ({ code, path }: NodeJS.ErrnoException): boolean => code === 'EACCES' && !!path && !!process.getuid?.();

function giveUp(error: NodeJS.ErrnoException): never {
  const { code, path, syscall, message } = error;
  // Windows keeps some ports for itself, and refuses them with another code.
  const isKept = process.platform === 'win32' && syscall === 'listen' && code === 'EACCES';
  const isTaken = isKept || code === 'EADDRINUSE';
  if (isTaken) {
    console.error(
      `Port ${port} is taken. If an earlier start has it, end that one first, with Ctrl+C in its window. Else put another behind your command: PORT=${port + 10}`,
    );
  } else if (path === dataDir) console.error(`Nothing can be kept in ${dataDir}: ${message}. Is its drive plugged in?`);
  else if (isShut(error)) {
    // Quoted: drives have spaces in their names.
    const folders = ['.', dataDir].filter(existsSync).map((folder) => `'${folder.replaceAll("'", "'\\''")}'`);
    console.error(
      `${message}. If it was once started with sudo, only root can open what that left. To get it back: sudo chown -R $USER ${folders.join(' ')}`,
    );
  } else console.error(path || code === 'ENOSPC' ? `Nothing can be kept in ${dataDir}: ${message}` : message);
  process.exit(1);
}

/** Fails if a file of the data folder can't be read: the server would go on without some of its families, or never
 *  again remove what is old. */
function mustBeOpen(dir: string): void {
  for (const folder of ['families', 'parents', 'codes', 'mails'].map((room) => join(dir, room)).filter(existsSync)) {
    for (const name of readdirSync(folder, { recursive: true })) {
      const path = join(folder, `${name}`);
      if (existsSync(path)) accessSync(path, constants.R_OK); // not a link to nothing
    }
  }
}

// Whoever starts it twice, or with a wrong setting, is told so at once, not after a build.
await mustBeFree(dataDir)
  .then(() => mustBeOpen(dataDir))
  .then(() => MAIL && readAccount(MAIL))
  .catch(giveUp);
await build().catch((error) => {
  if (isShut(error)) giveUp(error);
  report(error);
  process.exit(1);
});
const server = await startServer(options).catch(giveUp);

// A recogniser at work ends with the server. Ctrl+C comes twice: from the terminal, and from the parent process.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.close().then(() => process.exit()));

console.log(welcome(host, server.port, process.stdout.isTTY));
// While something is marked in an older Windows' terminal, the next line there waits, and with it the server.
if (process.platform === 'win32' && process.stdout.isTTY) {
  console.log('  A click into this window can halt the server, for all phones. Enter lets it go on.\n');
}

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

const SOURCES = ['app', 'games', 'parent', 'shared', 'audio'];
const foldersOf = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .flatMap(({ name }) => foldersOf(join(folder, name)))
    .concat(folder);

let watchers: FSWatcher[] = [];
/**
 * Watches every folder by itself, and all anew before each build: when Node watches a whole tree, it loses sight of
 * each file that was replaced, and git replaces every file that it changes.
 */
function watchSources(): void {
  for (const watcher of watchers) watcher.close();
  watchers = [];
  try {
    // A folder that is moved away while it is looked at is an error for the watcher, and a change like any other.
    for (const folder of SOURCES.filter(existsSync).flatMap(foldersOf)) {
      watchers.push(watch(folder, changed).on('error', changed));
    }
    // The root tells when one of them comes back; another server's data folder there is no source.
    watchers.push(watch('.', (_, name) => SOURCES.includes(name ?? '') && changed()).on('error', changed));
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') changed();
    else console.log('Changes are not watched on this machine; start again to see them.');
  }
}
watchSources();
