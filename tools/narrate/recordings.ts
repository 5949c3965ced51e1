// Everything the narrator records: the text of each file, and whether the file that lies there is still of this text.

import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { RW3_TXT } from '../../app/content/careers';
import { DEFAULT_STORIES } from '../../app/content/stories';
import type { Cue, NarrationManifest, Story } from '../../app/content/types';
import { GAME_LINES, INSTRUCTIONS } from '../../shared/lines';
import { secondsOf } from './mp3';
import { sentencesOf } from './speech';

export const FOLDER = 'audio/tembrik';
/** Which text each file was read from, and the file that the voice made of it. */
export const REGISTER = 'tools/narrate/recorded.json';

export interface Recording {
  /** Path of the file in the voice's folder. */
  file: string;
  text: string;
  /** A story has a manifest beside its recording, and its words are lit. */
  story?: Story;
}

type Register = Record<string, { text: string; file: string }>;

export function recordings(): Recording[] {
  const lines = (folder: string, texts: Readonly<Record<string, string>>) =>
    Object.entries(texts).map(([id, text]) => ({ file: `${folder}/${id}.mp3`, text }));
  return [
    ...lines('ui', INSTRUCTIONS),
    ...lines('rewards', { ...RW3_TXT.football.say, ...RW3_TXT.rivodezod.say }),
    ...lines('games', GAME_LINES),
    ...DEFAULT_STORIES.map((story) => ({ file: `${story.id}/full.mp3`, text: story.text, story })),
  ];
}

export const hashOf = (data: string | Buffer) => createHash('sha256').update(data).digest('hex').slice(0, 16);

/** Changes with the text and with what is known of its stresses. */
export const hashOfText = (text: string) => hashOf(JSON.stringify([text, sentencesOf(text)]));

export const register = (): Register =>
  existsSync(REGISTER) ? (JSON.parse(readFileSync(REGISTER, 'utf8')) as Register) : {};

function manifestOf(story: Story, dur: number, cues?: Cue[]): NarrationManifest {
  const { id, title, author, part = null, text } = story;
  const full = { file: 'full.mp3', text, start: 0, len: text.length, dur, cues };
  return { id, title, author, part, voice: 'Тембрик', sentences: [full] };
}

export const manifestPath = (story: Story) => join(FOLDER, story.id, 'story.json');

/** The cues of the recording that lies there. */
export function cuesOf(story: Story): Cue[] | undefined {
  if (!existsSync(manifestPath(story))) return undefined;
  return (JSON.parse(readFileSync(manifestPath(story), 'utf8')) as NarrationManifest).sentences[0]?.cues;
}

/** What a listener would stumble over, a sentence each. */
export function recordingFaults(): string[] {
  const known = register();
  return recordings().flatMap(({ file, text, story }) => {
    const path = join(FOLDER, file);
    if (!existsSync(path)) return [`${path} is missing: npm run narrate.`];
    if (known[file]?.text !== hashOfText(text)) return [`${path} was read from an older text: npm run narrate.`];
    const seconds = secondsOf(readFileSync(path));
    if (!seconds) return [`${path} is no whole MP3 file.`];
    if (!story) return [];
    const manifest = existsSync(manifestPath(story)) ? readFileSync(manifestPath(story), 'utf8') : '';
    if (manifest === manifestText(story, seconds, cuesOf(story))) return [];
    return [`${manifestPath(story)} doesn't fit the story or its recording: npm run narrate.`];
  });
}

/** The cues stand in one line. */
export function manifestText(story: Story, seconds: number, cues?: Cue[]): string {
  const text = JSON.stringify(manifestOf(story, Math.round(seconds * 100) / 100, cues), null, 1);
  return `${text.replace(/"cues": \[[^"}]*\]/, () => `"cues": ${JSON.stringify(cues)}`)}\n`;
}
