// Runs another program: without a shell between, with a limit of time, and with an end to all that it started.
import { type ChildProcess, spawn } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { sleep } from '../shared/time';

/** The path of the first of these programs that is installed. */
export function onPath(...names: string[]): string | undefined {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of names) {
      try {
        accessSync(join(folder, name), constants.X_OK);
        return join(folder, name);
      } catch {
        // not here
      }
    }
  }
  return undefined;
}

/** Turns sound and pictures into what a recogniser wants, where it is installed. */
export const converter = (): string | undefined => onPath('ffmpeg', 'ffmpeg.exe');

/** The most bytes that a program may print. One that prints more has gone wrong, and is ended. */
const MOST = 16 * 1024 * 1024;

/** Milliseconds in which a program that is no longer needed may end by itself. */
const PATIENCE = 2000;
/** When the service or the whole machine stops, the program may be told so many milliseconds before the server. */
const MOMENT = 200;

interface RunOptions {
  /** Seconds until it is ended. */
  limit: number;
  input?: Uint8Array;
  /** Added to the server's own environment. */
  env?: Record<string, string>;
  /** Ends it early. */
  signal?: AbortSignal;
}

/** A program may be a script that has started others: all of them go. */
function end(child: ChildProcess, signal: 'SIGTERM' | 'SIGKILL' = 'SIGKILL'): void {
  try {
    if (process.platform === 'win32') child.kill();
    else process.kill(-child.pid!, signal);
  } catch {
    // it has just ended by itself
  }
}

/** What the program printed. Fails with the reason when it can't start, breaks off or takes too long. */
export function run(program: string, args: string[], { limit, input, env, signal }: RunOptions): Promise<Buffer> {
  return new Promise((done, fail) => {
    signal?.throwIfAborted();
    // A group of its own, so that it can be ended as a whole.
    const child = spawn(program, args, { detached: process.platform !== 'win32', env: { ...process.env, ...env } });
    const said: Buffer[] = [];
    let size = 0;
    let complaint = '';
    const stop = (reason: string): void => {
      fail(new Error(reason));
      if (child.pid) end(child);
    };
    child.on('error', (error) => stop(error.message));
    if (!child.pid) return; // it could not be started, and may not even have an output
    let timer = setTimeout(() => stop(`took longer than ${Math.round(limit)} s`), limit * 1000);
    // Asked to end, not killed: so if it is killed, the system has done that, for want of memory.
    const quit = (): void => {
      end(child, 'SIGTERM');
      clearTimeout(timer);
      timer = setTimeout(stop, PATIENCE, 'was stopped');
    };
    signal?.addEventListener('abort', quit);
    child.stdout.on('data', (part: Buffer) => {
      size += part.length;
      if (size > MOST) stop('printed without end');
      else said.push(part);
    });
    child.stderr.on('data', (part: Buffer) => {
      complaint = (complaint + part).replace(/\p{Cc}+/gu, ' ').slice(-300); // it may quote what a stranger has sent
    });
    child.stdin.on('error', () => {}); // it ended without reading everything
    child.stdin.end(input);
    child.on('close', async (code, killedBy) => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', quit);
      // A program that is asked to end may report success in the middle of its work. When the service or the machine
      // stops, it may be asked a moment before the server: wait for the server's own signal.
      if (signal) await sleep(MOMENT);
      if (code === 0 && !signal?.aborted) done(Buffer.concat(said));
      else {
        // A system that is short of memory kills a program like this.
        const crash = killedBy === 'SIGKILL' ? 'too little memory' : 'a crash';
        fail(new Error(`ended with ${code ?? crash}: ${complaint.trim()}`));
      }
    });
  });
}
