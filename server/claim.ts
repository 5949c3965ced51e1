// One data folder, one server: two would write over each other's families and scores.
//
// The file "server" in the folder names a port of this machine, the "door", where its server says which folder it has.
// The port closes with its process: after a crash or a power cut the file is still there, but nobody answers.
import { existsSync, mkdirSync, readFileSync, realpathSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { hostname } from 'node:os';
import { join } from 'node:path';
import { remove } from './files';

/** Milliseconds for an answer. */
const PATIENCE = 5000;

/** What is said behind a door; "" when it is closed, or when a program there doesn't speak http. */
async function knock(door: string): Promise<string> {
  try {
    return await (await fetch(`http://127.0.0.1:${door}/`, { signal: AbortSignal.timeout(PATIENCE) })).text();
  } catch (error) {
    if ((error as Error).name === 'TimeoutError') throw error; // perhaps a server that was halted, not ended
    return '';
  }
}

const fileOf = (dir: string): string => join(dir, 'server');

/** Fails when the folder is being served, and says by whom. Returns the machine that had it last, if known. */
export async function mustBeFree(dir: string): Promise<string> {
  const file = fileOf(dir);
  if (!existsSync(file)) return '';
  const [, door, machine] = /^(\d+) (.+)/.exec(readFileSync(file, 'utf8')) ?? [];
  if (!door) return ''; // a power cut has left it empty
  const answer = await knock(door).catch(() => {
    throw new Error(`The server of ${dir} doesn’t answer. If there is none, delete ${file}.`);
  });
  // The file may have come with a copy of another folder: what counts is the one that is served behind the door.
  const [served, port] = answer.split('\n');
  if (served === realpathSync.native(dir)) {
    const other = Number(port) + 10;
    throw new Error(
      `${dir} already has a server, on port ${port}. End that one first, with Ctrl+C in its window. For another one beside it, with other children: npm start PORT=${other} DATA_DIR=data-${other}`,
    );
  }
  return machine!;
}

/** Takes the folder for the server on this port. Gives back how to leave it. */
export async function claim(dir: string, port: number): Promise<() => void> {
  mkdirSync(dir, { recursive: true, mode: 0o700 });
  const last = await mustBeFree(dir);
  if (last && last !== hostname()) {
    console.error(
      `${dir} was last served by ${last}. If it still is, stop one of the two: they spoil each other’s work.`,
    );
  }
  const file = fileOf(dir);
  remove(file);
  const folder = realpathSync.native(dir);
  const door = createServer((_, answer) => answer.end(`${folder}\n${port}`)).unref();
  await new Promise<void>((done, fail) => door.once('error', fail).listen(0, '127.0.0.1', done));
  writeFileSync(file, `${(door.address() as AddressInfo).port} ${hostname()}\n`, { flag: 'wx' });
  return () => {
    door.close();
    try {
      remove(file);
    } catch {
      // read-only by now: the closed door says enough
    }
  };
}
