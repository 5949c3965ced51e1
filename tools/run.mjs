// Runs one of the tools by name. Plain JavaScript without dependencies: on a fresh clone it installs them first.
import { spawn, spawnSync } from 'node:child_process';
import {
  copyFileSync,
  cpSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
} from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
process.chdir(root);

const [major] = process.versions.node.split('.').map(Number);
if (major < 20) {
  console.error(`Node 20 or newer is needed; this is ${process.version}.`);
  process.exit(1);
}

// What npm has installed, by its own list. The whole folder may have come from a computer of another kind.
const list = 'node_modules/.package-lock.json';
const canRun = () => existsSync(list) && existsSync(`node_modules/@esbuild/${process.platform}-${process.arch}`);
const packagesOf = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
function isComplete() {
  if (!canRun()) return false;
  let installed;
  try {
    installed = packagesOf(list);
  } catch {
    return false; // a power cut soon after an install leaves files empty
  }
  const { '': _, ...wanted } = packagesOf('package-lock.json');
  return Object.entries(wanted).every(([path, one]) => one.optional || installed[path]?.version === one.version);
}

/** Puts a new node_modules in the place of the old one, which moves to `old`. */
function replaceWith(fresh, old) {
  try {
    if (existsSync('node_modules')) renameSync('node_modules', old);
    renameSync(fresh, 'node_modules');
  } catch {
    if (process.platform === 'win32' && existsSync('node_modules')) throw new Error('node_modules is in use');
    // A container's volume can't be moved, but emptied and filled. npm's list goes first and comes last: half a copy
    // must not count as installed.
    rmSync(list, { force: true });
    mkdirSync('node_modules', { recursive: true });
    for (const name of readdirSync('node_modules')) rmSync(`node_modules/${name}`, { recursive: true });
    renameSync(`${fresh}/.package-lock.json`, `${fresh}.json`);
    cpSync(fresh, 'node_modules', { recursive: true, verbatimSymlinks: true });
    copyFileSync(`${fresh}.json`, list);
  }
}

/** Installs beside what is there, which npm would spoil when it fails: without a network nothing would start any more. */
function install() {
  mkdirSync('.install', { recursive: true });
  const beside = mkdtempSync('.install/'); // another command may be installing, too
  try {
    for (const file of ['package.json', 'package-lock.json', '.npmrc']) copyFileSync(file, `${beside}/${file}`);
    // The tools are needed wherever it runs, also where NODE_ENV=production or npm's own settings would leave them out.
    const options = '--include=dev --include=optional --no-audit --no-fund --fetch-retry-mintimeout=1000';
    const npm = spawnSync(`npm ci ${options} --loglevel=error`, { cwd: beside, shell: true, encoding: 'utf8' });
    if (isComplete()) return; // the other one was faster
    if (npm.status !== 0) throw new Error(/ code (\w+)/.exec(npm.stderr)?.[1] ?? 'npm gave up');
    replaceWith(`${beside}/node_modules`, `${beside}/old`);
  } finally {
    // Once all is there, nobody needs what others are installing, or left when they were killed.
    rmSync(isComplete() ? '.install' : beside, { recursive: true, force: true, maxRetries: 5 });
  }
}

if (!isComplete()) {
  console.log('Installing what the tools need …');
  try {
    install();
  } catch ({ code, message }) {
    const reason = code ?? message;
    if (!canRun()) {
      console.error(`The tools could not be installed (${reason}). The first time, that needs the internet.`);
      process.exit(1);
    }
    if (!isComplete()) console.warn(`Nothing new could be installed (${reason}): it goes on with what is there.`);
  }
}

// Settings may also stand behind the command: Windows doesn't understand the form "PORT=8090 npm start".
const isSetting = (word) => /^[A-Z_]+=/.test(word);
for (const word of process.argv.filter(isSetting)) process.env[word.split('=', 1)] = word.slice(word.indexOf('=') + 1);
const [task, ...args] = process.argv.slice(2).filter((word) => !isSetting(word));
const entry = [`tools/${task}.ts`, `tools/${task}/${task}.ts`].find(existsSync);
if (!entry) {
  console.error(`There is no tool "${task}".`);
  process.exit(1);
}
// The tests' words have colours even in a file.
if (!process.stdout.isTTY) process.env.NO_COLOR ??= '1';
const child = spawn(process.execPath, ['--import', 'tsx', entry, ...args], { stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
// npm passes a signal on to its shell, which ends without telling anybody: a server would go on and keep its port.
const shell = process.ppid;
const watch = setInterval(() => {
  if (process.ppid === shell || !process.env.npm_lifecycle_event) return;
  clearInterval(watch);
  child.kill('SIGTERM');
}, 500).unref();
child.on('exit', (code, signal) => process.exit(signal ? 1 : code));
