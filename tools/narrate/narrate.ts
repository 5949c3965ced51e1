// `npm run narrate`: records the texts that changed; with names, also what they name (`npm run narrate -- games/001`).
// A recording that somebody else has put in place of the voice's own is kept, and measured anew.

import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { dirname, join } from 'node:path';
import { guesses } from './festival';
import { secondsOf } from './mp3';
import { read } from './narrator';
import {
  cuesOf,
  FOLDER,
  hashOf,
  hashOfText,
  manifestPath,
  manifestText,
  REGISTER,
  type Recording,
  recordings,
  register,
} from './recordings';
import { writeRecording } from './sound';
import { sentencesOf } from './speech';

const PACKAGES = ['festival', 'festvox-ru', 'ffmpeg'];
/** Loading the voice takes longer than a line, so that many lines are read in one go. */
const LINES = 20;

function runs(command: string, ...args: string[]): boolean {
  try {
    execFileSync(command, args, { stdio: 'ignore' });
    return true;
  } catch {
    return false;
  }
}

/** Installs the voice where that is allowed. */
function ready(): boolean {
  const speaks = () => runs('ffmpeg', '-version') && runs('festival', '-b', '(voice_msu_ru_nsh_clunits)');
  if (speaks()) return true;
  if (process.getuid?.() === 0 && runs('apt-get', '--version')) {
    console.log(`Installing ${PACKAGES.join(', ')} …`);
    runs('apt-get', 'update');
    runs('apt-get', 'install', '-y', '--no-install-recommends', ...PACKAGES);
  }
  return speaks();
}

const wanted = recordings();
const named = process.argv.slice(2);
const known = register();

/** The voice's own work may be made anew; what somebody else has put there may not. */
function isForeign(file: string): boolean {
  const path = join(FOLDER, file);
  return existsSync(path) && !!known[file] && known[file].file !== hashOf(readFileSync(path));
}
const isOutdated = ({ file, text }: Recording) =>
  !existsSync(join(FOLDER, file)) ||
  known[file]?.text !== hashOfText(text) ||
  named.some((name) => file.includes(name));

const outdated = wanted.filter(isOutdated);
const todo = outdated.filter(({ file }) => !isForeign(file));

async function record(texts: Recording[]): Promise<void> {
  const spoken = await read(
    texts.map(({ text }) => text),
    !!texts[0]?.story,
  );
  for (const [i, { file, text, story }] of texts.entries()) {
    const path = join(FOLDER, file);
    await mkdir(dirname(path), { recursive: true });
    await writeRecording(spoken[i]!.samples, path);
    if (story)
      await writeFile(manifestPath(story), manifestText(story, secondsOf(await readFile(path)), spoken[i]!.cues));
    known[file] = { text: hashOfText(text), file: hashOf(await readFile(path)) };
  }
}

function writeRegister(): void {
  const files = Object.keys(known).sort();
  writeFileSync(REGISTER, `${JSON.stringify(Object.fromEntries(files.map((file) => [file, known[file]])), null, 1)}\n`);
}

if (todo.length && !ready()) {
  console.error(`The voice is missing. As root: apt-get install ${PACKAGES.join(' ')}`);
  process.exit(1);
}

const lines = todo.filter(({ story }) => !story);
const queue = todo.filter(({ story }) => story).map((one) => [one]);
while (lines.length) queue.push(lines.splice(0, LINES));
await Promise.all(
  Array.from({ length: availableParallelism() }, async () => {
    for (let job = queue.shift(); job; job = queue.shift()) {
      await record(job);
      writeRegister();
      console.log(job[0]!.story ? job[0]!.file : `${job.length} lines`);
    }
  }),
);

const files = new Set(wanted.map(({ file }) => file));
for (const file of Object.keys(known)) {
  if (files.has(file) || isForeign(file)) continue;
  rmSync(join(FOLDER, file.endsWith('/full.mp3') ? dirname(file) : file), { recursive: true, force: true });
  delete known[file];
}
writeRegister();

for (const { file, story } of wanted) {
  if (!story) continue;
  // The voice's cues say nothing about somebody else's reading.
  const cues = isForeign(file) ? undefined : cuesOf(story);
  await writeFile(manifestPath(story), manifestText(story, secondsOf(readFileSync(join(FOLDER, file))), cues));
}
for (const { file } of outdated.filter((recording) => !todo.includes(recording))) {
  console.log(`${file} is read by somebody else, from an older text. Without the file the voice would read it.`);
}
if (todo.length) {
  const guessed = await guesses(todo.flatMap(({ text }) => sentencesOf(text)));
  if (guessed.length)
    console.log(`The voice guesses the stress of these; stresses.ts can tell it: ${guessed.join(' ')}`);
}
console.log(todo.length ? `${todo.length} of ${wanted.length} recorded.` : 'Nothing is left to record.');
