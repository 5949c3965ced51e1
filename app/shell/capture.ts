// The microphone of one exercise: the retelling, the reading day and the task each open their own and close it again.
// A capture owns its stream and its recorder, so nothing it opened outlives it.

import { consentSync } from './server';

export interface Capture {
  /** "opening" until the microphone answers; "mute" is a microphone without a recorder; "none" is no microphone. */
  readonly state: 'opening' | 'recording' | 'mute' | 'none' | 'closed';
  readonly stream: MediaStream | null;
  /** Settles once the microphone is open or has failed. Never fails. */
  readonly opened: Promise<void>;
  /** Ends the recording and releases the microphone. Null when there was nothing to record with. */
  finish(): Promise<Blob | null>;
  /** Releases the microphone and forgets what was said. */
  drop(): void;
}

/** Without the parent's consent nobody is recorded: the exercise goes on as without a microphone. */
export function openCapture(): Capture {
  let state: Capture['state'] = 'opening';
  let stream: MediaStream | null = null;
  let recorder: MediaRecorder | null = null;
  let recorded: Promise<Blob> | null = null;

  const release = (from: MediaStream | null) => {
    for (const track of from?.getTracks() || []) track.stop();
  };

  const asked = consentSync() === '1' ? openMicrophone() : Promise.resolve(null);
  const opened = asked.then((granted) => {
    // The child has already left or stopped: a permission that comes late must not keep the microphone open.
    if (state === 'closed') return release(granted);
    stream = granted;
    recorder = granted && makeRecorder(granted);
    if (recorder) recorded = collect(recorder);
    if (recorder && !start(recorder)) recorder = recorded = null;
    state = recorder ? 'recording' : granted ? 'mute' : 'none';
  });

  const close = () => {
    state = 'closed';
    // A recorder stops by itself when the microphone is taken away; what it heard until then still counts.
    if (recorder && recorder.state !== 'inactive') recorder.stop();
    release(stream);
    stream = null;
  };

  return {
    get state() {
      return state;
    },
    get stream() {
      return stream;
    },
    opened,
    finish() {
      const result = recorded;
      close();
      return result || Promise.resolve(null);
    },
    drop: close,
  };
}

/** Null when there is no microphone or the child may not use it. */
export async function openMicrophone(): Promise<MediaStream | null> {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true });
  } catch {
    return null;
  }
}

/** The home server hears these by itself; what a browser chooses on its own may need more. */
const OPUS = ['audio/webm;codecs=opus', 'audio/ogg;codecs=opus', 'audio/mp4;codecs=opus'];

function makeRecorder(stream: MediaStream): MediaRecorder | null {
  try {
    return new MediaRecorder(stream, { mimeType: OPUS.find((type) => MediaRecorder.isTypeSupported?.(type)) });
  } catch {
    return null;
  }
}

function start(recorder: MediaRecorder): boolean {
  try {
    recorder.start();
    return true;
  } catch {
    return false;
  }
}

/** The data arrive in one piece after the stop. */
function collect(recorder: MediaRecorder): Promise<Blob> {
  const chunks: Blob[] = [];
  recorder.ondataavailable = (event) => {
    if (event.data.size > 0) chunks.push(event.data);
  };
  return new Promise((resolve) => {
    recorder.onstop = () => resolve(new Blob(chunks, { type: recorder.mimeType || 'audio/webm' }));
  });
}

/** A recording this small holds no voice and is never sent. */
export const EMPTY_RECORDING = 1000;
