// Runs one of the tools by name. Plain JavaScript without dependencies: on a fresh clone it installs them first.
import { execSync, spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
process.chdir(root);

const [major] = process.versions.node.split('.').map(Number);
if (major < 20) {
  console.error(`Node 20 or newer is needed; this is ${process.version}.`);
  process.exit(1);
}

// node_modules is good when it was installed from this very lock file, and for this machine: the whole folder may have
// come from a computer of another kind.
const stamp = 'node_modules/.installed';
const compiler = `node_modules/@esbuild/${process.platform}-${process.arch}`;
const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
if (!existsSync(compiler) || !existsSync(stamp) || readFileSync(stamp, 'utf8') !== lock) {
  console.log('Installing what the tools need …');
  // The tools are needed wherever it runs, also where NODE_ENV=production or npm's own settings would leave them out.
  execSync('npm ci --include=dev --include=optional --no-audit --no-fund --loglevel=error', { stdio: 'inherit' });
  writeFileSync(stamp, lock);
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
