// Reads the story aloud and lights each word as it is spoken. The voice is a recording with its manifest. Without a
// recording, the phone's own voice reads only a `bonus` text: the request to retell a whole work.

import './story.css';
import { playFile } from '../../../shared/play-file';
import type { NarrationManifest, NarrationPiece } from '../../content/types';
import { localFetch } from '../../shell/files';
import { lesson, startLesson } from '../../shell/lesson';
import { APK_BUNDLED_VOICE, audioBase, stopInstruction } from '../../shell/narrator';
import { $, activeScreen, onTap, setHTML, setNodes, setText, show } from '../../shell/page';
import { writeKey } from '../../shell/record/storage';
import { W2 } from '../../shell/skins/skins';
import { tapSound } from '../../shell/sound';
import { listener } from '../scenes';
import { buildStory, clearHighlight, handsOff, highlightAt, wireTouch } from './highlight';
import { characterAt } from './words';

/** The recorded voices; each is offered once a manifest of it was found. */
const EXTRA_VOICES = [{ id: 'tembrik', name: 'Тембрик' }];
const extraAvail = new Set<string>();
let curVoice = APK_BUNDLED_VOICE;
/** Number of the latest voice selection; an answer to an earlier one is stale. */
let voiceRequest = 0;

const TTS = {
  /** "unavailable": no narration of this story was found, or it can't be played. */
  mode: 'browser' as 'browser' | 'loading' | 'recorded' | 'unavailable',
  manifest: null as NarrationManifest | null,
  /** Folder of the story's recordings. */
  baseDir: '',
  /** Voice and story to manifest; a failed request is never kept. */
  cache: new Map<string, NarrationManifest>(),
  /** Time of the latest selection, so that a new one fetches its recordings afresh. */
  bust: 0,
  audio: null as HTMLAudioElement | null,
  rafId: 0,
  /** Every start and stop is a new generation; callbacks of an older one do nothing. */
  seq: 0,
  /** The story that `mode` and `manifest` belong to. */
  storyId: '',
};

let speechOn = false;
let boundaryTimer = 0;
let fallbackInt = 0;

/** Phones that cannot play Ogg get the same recording in another format. */
const AUDIO_OGG_OK = (() => {
  try {
    return new Audio().canPlayType('audio/ogg; codecs="vorbis"') !== '';
  } catch {
    return true;
  }
})();

// ---------------------------------------------------------------- voices

async function readManifest(voice: string, storyId: string): Promise<NarrationManifest> {
  const text = await localFetch(`${audioBase(voice)}/${storyId}/story.json?v=${Date.now()}`);
  if (!text) throw new Error('no manifest');
  const manifest = JSON.parse(text) as NarrationManifest;
  if (!Array.isArray(manifest?.sentences)) throw new Error('no manifest');
  return manifest;
}

export async function fetchManifest(voice: string, storyId: string): Promise<NarrationManifest> {
  const key = `${voice}/${storyId}`;
  const manifest = TTS.cache.get(key) || (await readManifest(voice, storyId));
  TTS.cache.set(key, manifest);
  return manifest;
}

/** Which recorded voices this story can be heard in; asked once, at start. */
export async function probeExtras(): Promise<void> {
  const storyId = lesson.story.id;
  for (const { id } of EXTRA_VOICES) {
    const manifest = await fetchManifest(id, storyId).catch(() => null);
    if (manifest?.sentences.length) extraAvail.add(id);
  }
  renderVoiceChips();
}

export async function selectVoice(voice: string): Promise<void> {
  const request = ++voiceRequest;
  const storyId = lesson.story.id;
  stopStory();
  clearHighlight();
  TTS.mode = 'loading';
  TTS.manifest = null;
  curVoice = voice;
  TTS.bust = Date.now();
  writeKey('zw_voice', voice);
  renderVoiceChips();
  const manifest = await fetchManifest(voice, storyId).catch(() => null);
  if (request !== voiceRequest || storyId !== lesson.story.id) return;
  TTS.storyId = storyId;
  TTS.manifest = manifest;
  if (!manifest) TTS.mode = lesson.story.bonus ? 'browser' : 'unavailable';
  else if (manifest.sentences.length) {
    TTS.baseDir = `${audioBase(voice)}/${storyId}`;
    TTS.mode = 'recorded';
  }
}

/** The narration must belong to the story on screen: a new part is never read with the recording of the last one. */
export async function refreshTTS(): Promise<void> {
  if (TTS.mode === 'recorded' && TTS.manifest && TTS.storyId === lesson.story.id) return;
  await selectVoice(curVoice);
}

/** A card's story without a recording is read by the child: neither server nor phone voice is asked. */
export function narrateNothing(): void {
  voiceRequest++;
  TTS.mode = 'unavailable';
  TTS.manifest = null;
  TTS.storyId = lesson.story.id;
}

/** Nobody is asked to choose a voice when this story has no recording, when no recorded voice was found at start, and
 *  for the request to retell a whole work. */
const hideVoices = (hidden: boolean): void => {
  $('voice-block')?.toggleAttribute('hidden', hidden || !!lesson.story.bonus || !extraAvail.size);
};

export function renderVoiceChips(): void {
  hideVoices(false);
  const chips = EXTRA_VOICES.filter(({ id }) => extraAvail.has(id)).map(({ id, name }) => {
    const chip = document.createElement('button');
    chip.className = 'chip';
    chip.textContent = W2().s.voice[id] || name;
    chip.setAttribute('aria-pressed', String(id === curVoice));
    chip.onclick = () => {
      tapSound();
      void selectVoice(id);
    };
    return chip;
  });
  setNodes('voice-chips', chips);
}

// ---------------------------------------------------------------- playing

export function setPlayerUI(on: boolean): void {
  const button = $('btn-play');
  button?.classList.toggle('on', on);
  button?.querySelector('use')?.setAttribute('href', on ? '#ic-stop' : '#ic-play');
  setText('play-label', on ? 'Остановить' : 'Послушать историю');
}

export function srcFor(sentence: NarrationPiece): string {
  const file = AUDIO_OGG_OK ? sentence.file : sentence.file.replace(/\.ogg$/i, '.m4a');
  return `${TTS.baseDir}/${file}?v=${TTS.bust}`;
}

const PAUSE_BETWEEN = 180;
const UNAVAILABLE = 'Запись недоступна — попробуй ещё раз';

export function playRecorded(): void {
  const sentences = TTS.manifest?.sentences || [];
  const seq = ++TTS.seq;
  const current = () => seq === TTS.seq;
  const audio = new Audio();
  let k = 0;
  speechOn = true;
  setPlayerUI(true);
  TTS.audio = audio;

  const lose = () => {
    if (!current()) return;
    stopSpeech();
    clearHighlight();
    TTS.mode = 'unavailable';
    setText('play-label', UNAVAILABLE);
  };
  const load = () => {
    audio.onerror = null;
    playFile(audio, srcFor(sentences[k]!)).then(
      () => (audio.onerror = lose),
      ({ name }: Error) => {
        // Some web views let nothing sound before a touch: the button is ready again for the next tap.
        if (name === 'NotAllowedError' && current()) stopSpeech();
        else if (name !== 'AbortError') lose();
      },
    );
  };
  const step = () => {
    if (!current()) return;
    if (!audio.paused && audio.duration > 0) highlightAt(characterAt(sentences[k]!, audio.currentTime, audio.duration));
    TTS.rafId = requestAnimationFrame(step);
  };
  audio.onended = () => {
    if (!current()) return;
    if (k === sentences.length - 1) return finishPlayback();
    setTimeout(() => {
      if (!current()) return;
      k++;
      load();
    }, PAUSE_BETWEEN);
  };
  // A phone call pauses the voice. Started again by the phone or by the play button, it goes on from there.
  audio.onpause = () => current() && !audio.ended && setPlayerUI(false);
  audio.onplay = () => current() && setPlayerUI(true);
  load();
  step();
}

/** A Russian voice of the phone. Asked once at start, because phones fill their list only after the first question. */
export function pickRuVoice(): SpeechSynthesisVoice | undefined {
  const voices = 'speechSynthesis' in window ? speechSynthesis.getVoices() : [];
  return voices.find((v) => /^ru/i.test(v.lang)) || voices.find((v) => /рус/i.test(v.name));
}

const NO_VOICE = 'Голос недоступен — читай сам';

/** For a phone's voice that doesn't tell which word it is reading: it reads about 13 characters a second. */
const MS_PER_CHARACTER = 75;

export function playSpeech(): void {
  if (!('speechSynthesis' in window)) {
    setText('play-label', NO_VOICE);
    return;
  }
  const seq = ++TTS.seq;
  const current = () => seq === TTS.seq;
  speechOn = true;
  setPlayerUI(true);
  const speech = new SpeechSynthesisUtterance(lesson.story.text);
  const voice = pickRuVoice();
  if (voice) speech.voice = voice;
  speech.lang = 'ru-RU';
  speech.rate = 0.92;
  speech.pitch = 1.05;
  let boundaries = false;
  speech.onboundary = (event) => {
    if (!current()) return;
    boundaries = true;
    clearInterval(fallbackInt);
    if (!event.name || event.name === 'word') highlightAt(event.charIndex);
  };
  speech.onend = () => {
    if (current()) finishPlayback();
  };
  speech.onerror = ({ error }) => {
    if (!current()) return;
    stopSpeech();
    // A phone call breaks the voice off with one of these two errors. Any other: the phone has no Russian voice.
    if (error !== 'interrupted' && error !== 'canceled') setText('play-label', NO_VOICE);
  };
  const started = Date.now();
  speechSynthesis.cancel();
  speechSynthesis.speak(speech);
  boundaryTimer = window.setTimeout(() => {
    if (boundaries) return;
    fallbackInt = window.setInterval(() => {
      const ci = Math.floor((Date.now() - started) / MS_PER_CHARACTER);
      if (ci > lesson.story.text.length) clearInterval(fallbackInt);
      else highlightAt(ci);
    }, 220);
  }, 450);
}

/** The voice has read to the end: the way on to the retelling comes into sight. */
export function finishPlayback(): void {
  stopSpeech();
  clearHighlight();
  if (activeScreen() === 's-story' && handsOff()) $('story-foot')?.scrollIntoView({ behavior: 'smooth', block: 'end' });
}

export function stopSpeech(): void {
  stopInstruction();
  stopStory();
}

/** Stops the story, but not the narrator's words about a reward: the child hears them to the end at home, while the
 *  next story is made ready. */
function stopStory(): void {
  speechOn = false;
  TTS.seq++;
  cancelAnimationFrame(TTS.rafId);
  TTS.audio?.pause();
  TTS.audio?.removeAttribute('src');
  TTS.audio = null;
  if ('speechSynthesis' in window) speechSynthesis.cancel();
  clearInterval(fallbackInt);
  clearTimeout(boundaryTimer);
  setPlayerUI(false);
}

async function togglePlayer(): Promise<void> {
  tapSound();
  if (TTS.audio?.paused && TTS.audio.currentTime > 0 && !TTS.audio.ended) return void TTS.audio.play().catch(() => {});
  if (speechOn) {
    stopSpeech();
    clearHighlight();
    return;
  }
  clearHighlight();
  const ready = refreshTTS();
  // A later tap or stop makes this tap void. Leaving the screen is a stop, too.
  const seq = ++TTS.seq;
  await ready;
  if (seq !== TTS.seq || activeScreen() !== 's-story') return;
  if (TTS.mode === 'recorded' && TTS.manifest) playRecorded();
  else if (TTS.mode === 'browser') playSpeech();
  else setText('play-label', UNAVAILABLE);
}

// ---------------------------------------------------------------- the screen

/** A card's story may have neither recording nor voices to choose from. */
export function showPlayer(on: boolean): void {
  $('btn-play')?.toggleAttribute('hidden', !on);
  hideVoices(!on);
}

export function enterStory(): void {
  stopSpeech();
  buildStory();
  showPlayer(true);
  startLesson('retell');
  setText('story-note', W2().s.story.note);
  setText('story-topbar', W2().s.story.topbar);
  openStory();
}

/** Shows the story screen as it stands, with the listener of the child's world. */
export function openStory(): void {
  setHTML('story-peek', listener());
  show('s-story');
}

export function wireStory(): void {
  wireTouch();
  onTap('btn-play', () => void togglePlayer());
}
