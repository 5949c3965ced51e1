// The child speaks: the retelling, the reading and the task's steps are recorded in one way, one at a time. A tap on
// the record button begins, the next one ends. If the child leaves the screen in between, the recording is dropped.

import { answerTap } from '../../shared/fingers';
import { closeMicrophone, openMicrophone, type Recorder, recordFrom } from '../shell/capture';
import { $, onShow, setText } from '../shell/page';
import { leftBehind } from '../shell/record/device';
import { takeWaiting } from '../shell/record/pull';
import { consentSync } from '../shell/server';
import { ensureAudio, sndWhistle } from '../shell/sound';

/** What is spoken, where it shows, and what follows. */
export interface Exercise {
  /** The screen has the class "on" while the clock runs, and "heard" while it is being recorded. */
  screen: string;
  /** The record button. */
  button: string;
  /** What the button says to a screen reader before and during the recording, unless it always says the same. */
  labels?: readonly [begin: string, end: string];
  clock: string;
  /** The clock stands still while the page is out of sight, as in a phone call. */
  rests?: boolean;
  /** The clock has started. Without a microphone (null) nothing is recorded. */
  begun?(microphone: MediaStream | null): void;
  /** Called when nothing can be recorded: the exercise then doesn't begin. It also ends when the microphone is taken
   *  away. An exercise without this function goes on unrecorded in both cases. */
  unheard?(why: Deaf): void;
  /** It has ended. */
  told(speech: Speech): void;
  /** The child has left the screen in the middle. */
  left?(): void;
}

/** There is no microphone, the child may not use it, or the browser can't record. */
export type Deaf = 'missing' | 'refused' | 'mute';

export interface Speech {
  /** Whole seconds on the clock. */
  dur: number;
  /** Null when nothing was recorded, or too little to hold a voice. */
  audio: Promise<Blob | null>;
  /** The microphone was taken away before the end. */
  broken: boolean;
}

interface Recording {
  exercise: Exercise;
  /** When its clock began, by `performance.now()`: the phone may correct its time of day in the middle. 0 while the
   *  microphone is asked for. */
  since: number;
  microphone: MediaStream | null;
  recorder: Recorder | null;
  /** The microphone was taken away. */
  broken: boolean;
}

let recording: Recording | null = null;
let timer = 0;

/** Also while the microphone is being asked for. */
export const isRecording = (): boolean => !!recording;

/** A tap on the record button. */
export function tapRecord(begin: () => void): void {
  ensureAudio();
  if (!recording) begin();
  else if (recording.since) endRecording();
}

/** Without the parent's consent nobody is recorded. The clock starts when the microphone has answered: nobody speaks
 *  while a parent looks for the permission. */
export async function startRecording(exercise: Exercise): Promise<void> {
  // Another tab has given this device to another child: the page reloads for that child, before anybody speaks in vain.
  if (leftBehind()) return takeWaiting();
  const mine: Recording = { exercise, since: 0, microphone: null, recorder: null, broken: false };
  recording = mine;
  const opened = consentSync() === '1' ? await openMicrophone() : 'refused';
  // The child has already left: a permission that comes late must not keep the microphone open.
  if (recording !== mine) return closeMicrophone(opened);
  const microphone = typeof opened === 'string' ? null : opened;
  const recorder = microphone && recordFrom(microphone);
  Object.assign(mine, { microphone, recorder });
  if (!recorder && exercise.unheard) {
    close();
    return exercise.unheard(typeof opened === 'string' ? opened : 'mute');
  }
  mine.since = performance.now();
  for (const track of microphone?.getTracks() ?? []) track.onended = () => recording === mine && loseMicrophone();
  draw(exercise, true, !!recorder);
  answerTap();
  tick();
  timer = window.setInterval(tick, 250);
  exercise.begun?.(recorder && microphone);
}

/** After this time the microphone closes: the child must have put the phone away, for even a first-grader reads the
 *  longest text in 19 minutes. Others at home must not be recorded, and the server takes about half an hour at most. */
const FORGOTTEN = 20 * 60_000;

/** A headset that goes off, a permission taken back, or a recording that was forgotten. */
function loseMicrophone(): void {
  recording!.broken = true;
  if (recording!.exercise.unheard) endRecording();
  else draw(recording!.exercise, true, false);
}

function endRecording(): void {
  const { exercise, since, recorder, broken } = recording!;
  const dur = Math.round((performance.now() - since) / 1000);
  const audio = recorder?.().then(unlessEmpty) ?? Promise.resolve(null);
  close();
  sndWhistle();
  exercise.told({ dur, audio, broken });
}

/** A recording this small holds no voice and is never sent. */
const EMPTY_RECORDING = 1000;
const unlessEmpty = (audio: Blob): Blob | null => (audio.size > EMPTY_RECORDING ? audio : null);

/** Nothing goes on looking like a recording, and no microphone stays open. */
function close(): void {
  const { exercise, microphone } = recording!;
  recording = null;
  closeMicrophone(microphone);
  clearInterval(timer);
  setText(exercise.clock, '');
  draw(exercise, false, false);
}

function draw({ screen, button, labels }: Exercise, on: boolean, heard: boolean): void {
  $(screen)?.classList.toggle('on', on);
  $(screen)?.classList.toggle('heard', heard);
  $(button)?.setAttribute('aria-pressed', String(on));
  if (labels) $(button)?.setAttribute('aria-label', labels[on ? 1 : 0]);
}

function tick(): void {
  if (!recording) return;
  const { exercise, since, microphone, broken } = recording;
  const passed = performance.now() - since;
  setText(exercise.clock, clock(passed));
  if (passed < FORGOTTEN || !microphone || broken) return;
  closeMicrophone(microphone);
  loseMicrophone();
}

/** Whole seconds of a stretch of time as "00:24". */
function clock(ms: number): string {
  const whole = Math.floor(ms / 1000);
  return [Math.floor(whole / 60), whole % 60].map((n) => String(n).padStart(2, '0')).join(':');
}

/** When the page went out of sight. */
let awaySince = 0;

function restClock(): void {
  if (document.hidden) awaySince = performance.now();
  else if (recording?.since && recording.exercise.rests) {
    recording.since += performance.now() - Math.max(awaySince, recording.since);
  }
}

export function wireRecording(): void {
  document.addEventListener('visibilitychange', restClock);
  onShow((id) => {
    if (!recording || recording.exercise.screen === id) return;
    const { left } = recording.exercise;
    close();
    left?.();
  });
}
