// The device's microphone, and what it hears as a recording.

/** An open microphone; or why there is none: the device has none, or the child may not use it. */
export type Microphone = MediaStream | 'missing' | 'refused';

export async function openMicrophone(): Promise<Microphone> {
  try {
    return await navigator.mediaDevices.getUserMedia({ audio: true });
  } catch (error) {
    // The second name is WebKit's.
    return /NotFoundError|OverconstrainedError/.test(String(error)) ? 'missing' : 'refused';
  }
}

export function closeMicrophone(microphone: Microphone | null): void {
  if (!microphone || typeof microphone === 'string') return;
  for (const track of microphone.getTracks()) track.stop();
}

/** Ends a recording and gives it. */
export type Recorder = () => Promise<Blob>;

/** Begins to record; null in a browser that can't. */
export function recordFrom(microphone: MediaStream): Recorder | null {
  const recorder = makeRecorder(microphone);
  if (!recorder) return null;
  const recorded = collect(recorder);
  if (!start(recorder)) return null;
  return () => {
    // It stops by itself when the microphone is taken away; what it heard until then still counts.
    if (recorder.state !== 'inactive') recorder.stop();
    return recorded;
  };
}

/** The home server decodes these by itself; for what a browser would choose it may need `ffmpeg`. */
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
    // Firefox's recorder forgets its type once it has stopped; its pieces know it.
    recorder.onstop = () => resolve(new Blob(chunks, { type: recorder.mimeType || chunks[0]?.type || 'audio/webm' }));
  });
}
