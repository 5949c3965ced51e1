// Keeps the server's own recogniser whole: fetches its model while the server runs, and again when it is lost or
// damaged, and tells the terminal about it in a few lines.
import { createHash } from 'node:crypto';
import { constants, createReadStream, existsSync, statSync } from 'node:fs';
import { mkdir, open, rename, rm, stat, statfs, truncate } from 'node:fs/promises';
import { dirname } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { DEAF } from '../hear';
import { run } from '../run';
import { commandOf, type Model, RECOGNISER } from './model';

/** Seconds until the next try: twice as many each time that nothing came. */
const PAUSE = { first: 1, last: 600 };

type Say = (line: string) => void;

/** Whether the whole file is there. If it is still too short, somebody may just be copying it there by hand. */
const isThere = ({ file, size }: Model): boolean => existsSync(file) && statSync(file).size === size;

/** Calls `hear` with the recogniser's command: at once if the model is there, and each time it has been fetched. `hear`
 *  also gets `onDeaf`, to be called when the command fails. */
export function learnToHear(
  model: Model,
  hear: (command: string, onDeaf: (reason: string) => void) => void,
  signal: AbortSignal,
  say: Say,
): void {
  const command = commandOf(model);
  let [hears, isBusy, told] = [false, false, ''];
  const tell: Say = (line) => {
    if (line !== told && !signal.aborted) say(line);
    told = line;
  };
  const begin = (): void => {
    hears = true;
    hear(command, onDeaf);
  };
  /** Finds out what is wrong, and mends what can be mended. */
  const mend = async (trouble: string): Promise<void> => {
    if (!(await run(process.execPath, [RECOGNISER], { limit: 60, signal }).catch(() => null))) {
      return tell(`${DEAF} Its recogniser doesn’t run on this machine.`);
    }
    if (isThere(model) && (await sumOf(model.file)) !== model.sha256) {
      await rm(model.file, { force: true });
      hears = false;
    }
    if (isThere(model) && hears) {
      if (trouble) tell(`A recording was scored by its length: the recogniser ${trouble}`);
    } else if (await fetchModel(model, signal, tell)) {
      begin();
      tell('The server hears now: retellings are scored by what is said.');
    }
  };
  const onDeaf = (trouble: string): void => {
    if (isBusy) return;
    isBusy = true;
    mend(trouble)
      .catch(console.error)
      .finally(() => (isBusy = false));
  };
  if (isThere(model)) begin();
  onDeaf('');
}

/** Goes on until the model is there. False when its address has something else, or the server ends. */
async function fetchModel(model: Model, signal: AbortSignal, say: Say): Promise<boolean> {
  const { file, size, sha256 } = model;
  const { host } = new URL(model.url);
  const draft = `${file}.part`;
  let [quarters, trouble, pause] = [-1, '', PAUSE.first];
  let spoiled = false;
  const tell = (bytes: number): void => {
    const now = Math.floor((4 * bytes) / size);
    if (now <= quarters) return;
    if (quarters < 0) say(`${DEAF} The model for it (${Math.round(size / 1e6)} MB) is on its way to ${dirname(file)}.`);
    if (now > 0) say(`${25 * now} % of the model is here.`);
    [quarters, trouble, pause] = [now, '', PAUSE.first];
  };
  while (!signal.aborted && !isThere(model)) {
    try {
      await mkdir(dirname(file), { recursive: true });
      const before = spoiled ? 0 : await sizeOf(draft);
      if (before < size) await bring(model, draft, before, signal, tell);
      if ((await sumOf(draft)) === sha256) await rename(draft, file);
      else if (before) {
        // A crash may have spoiled a part from an earlier start. It is written over and not removed: another server may
        // be at the same file.
        await truncate(draft, size);
        [spoiled, quarters] = [true, 0];
      } else {
        await rm(draft);
        say(`${DEAF} What came from ${host} isn’t the model for it.`);
        return false;
      }
    } catch (error) {
      if (signal.aborted) return false;
      if (isThere(model)) break; // another server on this machine was quicker
      const { code, path, message, cause } = error as NodeJS.ErrnoException & { cause?: NodeJS.ErrnoException };
      if (code === 'ENOSPC') await rm(draft, { force: true }); // the recordings need the room
      let reason = message;
      if (cause) reason = `${host} can’t be reached (${cause.code ?? cause.message})`;
      else if (path) reason = `nothing can be written to ${dirname(file)} (${code})`;
      const what = quarters < 0 ? `${DEAF} The model for it` : 'The rest of the model';
      if (reason !== trouble) say(`${what} comes later: ${reason}.`);
      trouble = reason;
      await wait(pause * 1000, undefined, { signal, ref: false }).catch(() => {});
      pause = Math.min(2 * pause, PAUSE.last);
    }
  }
  return !signal.aborted;
}

/** Brings what is missing. Two servers may do so at once: both write the same bytes to the same places. */
async function bring(
  { url, size }: Model,
  draft: string,
  before: number,
  signal: AbortSignal,
  tell: (bytes: number) => void,
): Promise<void> {
  const { bavail, bsize } = await statfs(dirname(draft));
  // As much again stays free for what the children record.
  if (bavail * bsize + before < 2 * size) throw Object.assign(new Error('the disk is nearly full'), { code: 'ENOSPC' });
  const reply = await fetch(url, { headers: { Range: `bytes=${before}-` }, signal });
  let at = reply.status === 206 ? before : 0; // some servers can only begin anew
  if (!reply.ok || !reply.body || at + Number(reply.headers.get('content-length')) !== size) {
    await reply.body?.cancel();
    throw new Error(`${new URL(url).host} has something else in its place (${reply.status})`);
  }
  const out = await open(draft, constants.O_CREAT | constants.O_WRONLY);
  try {
    tell(at);
    for await (const piece of reply.body) {
      await out.write(piece, 0, piece.length, at);
      at += piece.length;
      tell(at);
    }
    await out.sync(); // or a power cut soon after leaves an empty model
  } finally {
    await out.close();
  }
}

const sizeOf = (path: string): Promise<number> =>
  stat(path).then(
    ({ size }) => size,
    () => 0,
  );

async function sumOf(path: string): Promise<string> {
  const sum = createHash('sha256');
  for await (const piece of createReadStream(path)) sum.update(piece);
  return sum.digest('hex');
}
