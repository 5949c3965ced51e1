// The one place where a recorded narrator line plays: the retelling's instruction, the reward lines, the games' lines.
// At most one of them sounds at a time.

import { playFile } from '../../shared/play-file';
import { onStage, state } from './record/state';
import { serverBase } from './server';

/** The voice whose recordings ship inside the app, so that it works without a network. */
export const APK_BUNDLED_VOICE = 'tembrik';

/** The folder of everything a voice has recorded. */
export function audioBase(voice: string): string {
  const server = serverBase();
  return server === '' || voice === APK_BUNDLED_VOICE ? `audio/${voice}` : `${server}/audio/${voice}`;
}

/** A line that is being played. Its event "over" says that it has ended or can't be played at all. An "error" isn't the
 *  end: the line may still be played from memory (`playFile`). */
export interface SpokenLine extends HTMLAudioElement {
  /** The line may go on over the reward screens and home. */
  __rw3?: boolean;
}

/** The line now playing. */
export let instructionAudio: SpokenLine | null = null;

/** Lines the games' narrator still wants to say, oldest first. `stopInstruction` drops them too. */
export const G3_SAY_Q: { id: string; t: number }[] = [];

/** Ids of the recorded lines and card stories, from the list that ships with the app; instructions begin with "ui:". */
export const RW3_VOICE = new Set<string>();

interface LineOptions {
  rw3?: boolean;
  /** The line came to its end (true) or could not play (false); not called for a line that was silenced. */
  ended?(played: boolean): void;
}

/** Silences the line now playing, and plays this one. */
export function playLine(src: string, options: LineOptions = {}): SpokenLine {
  silence();
  const line: SpokenLine = new Audio();
  line.__rw3 = options.rw3 === true;
  instructionAudio = line;
  const leave = (played: boolean) => {
    if (instructionAudio !== line) return;
    instructionAudio = null;
    line.dispatchEvent(new Event('over'));
    options.ended?.(played);
  };
  line.onended = () => leave(true);
  const fail = () => leave(false);
  playFile(line, src).then(() => (line.onerror = fail), fail);
  return line;
}

function silence(): void {
  const line = instructionAudio;
  instructionAudio = null;
  if (!line) return;
  line.pause();
  line.removeAttribute('src');
}

export function stopInstruction(): void {
  silence();
  G3_SAY_Q.length = 0;
}

/** The retelling's instruction in the voice of the child's world. */
export function speakInstruction(): void {
  stopInstruction();
  if (!state.sound) return;
  const word = onStage() ? 'scene' : 'football';
  if (word === 'scene' && !RW3_VOICE.has('ui:retell-scene')) return;
  playLine(`${audioBase('tembrik')}/ui/retell-${word}.mp3`, { ended: (played) => played || stopInstruction() });
}
