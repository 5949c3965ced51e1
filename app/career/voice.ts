// The narrator Тембрик on the reward screens: always a bubble, and a voice when the line was recorded.

import { rw3Esc } from '../../shared/text';
import { isRecord, parseJson } from '../../shared/values';
import { narrator } from '../rewards/bar';
import { rw3T } from '../rewards/bound';
import { words } from '../rewards/words';
import { localFetch } from '../shell/files';
import { audioBase, playLine, RW3_VOICE, stopInstruction } from '../shell/narrator';
import { onStage, state } from '../shell/record/state';

/** Markup of a line; "F-05" and "S-05" are one occasion in two worlds. The voice starts at once, and of two lines on
 *  one screen the later one is heard. */
export function rw3Line(id: string): string {
  const { say, sayWho } = rw3T();
  const text = say[id];
  if (!text) return '';
  if (RW3_VOICE.has(id) && state.sound) {
    stopInstruction();
    playLine(`${audioBase('tembrik')}/rewards/${id}.mp3`, { rw3: true });
  }
  return `<p class="card said-line" data-line="${rw3Esc(id)}">${narrator()}<span><b>${rw3Esc(sayWho)}</b> ${words(text)}</span></p>`;
}

/** The id of an occasion in the active world. */
export function lineId(occasion: string): string {
  return `${onStage() ? 'S' : 'F'}-${occasion}`;
}

/** Learns which lines, card stories and instructions have a recording. Without the list everything stays text. */
export async function loadRewardVoices(): Promise<void> {
  const list = parseJson(await localFetch(`voice-rewards.json?v=${Date.now()}`));
  if (!isRecord(list)) return;
  for (const id of [...texts(list.lines), ...texts(list.stories)]) RW3_VOICE.add(id);
  for (const name of texts(list.ui)) RW3_VOICE.add(`ui:${name}`);
}

const texts = (x: unknown): string[] => (Array.isArray(x) ? x.filter((one) => typeof one === 'string') : []);
