// The reading day: a text read aloud against the clock. There are no marks here, only the child's own growth.

import { takeWaiting } from '../../shell/pull';
import './reading.css';
import { dayMonth } from '../../../shared/dates';
import { rw3Esc, rw3Pl } from '../../../shared/text';
import { renderCareer } from '../../career/panel/panel';
import type { ReadingText } from '../../content/types';
import { type Capture, EMPTY_RECORDING, openCapture } from '../../shell/capture';
import { finishLesson, startLesson } from '../../shell/lesson';
import { $, onShow, onTap, setHTML, setText, show } from '../../shell/page';
import { W2 } from '../../shell/skins/skins';
import { ensureAudio, sndKick, sndStar, sndWhistle, tapSound } from '../../shell/sound';
import { countWords, readingMinutes, speedOf, speedTiles, tilesHTML, validReading } from '../../shell/speed/speed';
import { saveState, state } from '../../shell/state';
import { confetti } from '../../shell/wallet/wallet';
import { clock, seconds } from '../clock';
import { enterStory } from '../narration/narration';
import { takeReward } from '../reward';
import { heroes, listener } from '../scenes';
import { type RecordingMeta, type Sent, sendVoice, uploadQuery, waitForScore } from '../upload';
import { currentReadText } from './position';

let READ_ACTIVE: ReadingText | null = null;
let readOn = false;
let readStart = 0;
let timer = 0;
let capture: Capture | null = null;
/** Number of the measurement on the panel; server figures of an earlier one are dropped. */
let measurement = 0;

export function enterReadingDay(sameText = false): void {
  const text = (sameText && READ_ACTIVE) || currentReadText();
  if (!text) {
    enterStory();
    return;
  }
  dropRead();
  startLesson('read');
  READ_ACTIVE = text;
  const words = countWords(text.text);
  setText('read-title', text.title);
  setHTML('read-text', textHTML(text.text));
  $('read-text')?.classList.toggle('verse', text.text.includes('\n\n'));
  const chips = [
    text.author,
    `~${readingMinutes(words, text.level)} мин · ${words} ${rw3Pl(words, ['слово', 'слова', 'слов'])}`,
  ];
  setHTML('read-meta', chips.map((chip) => `<span class="chip">${rw3Esc(chip)}</span>`).join(' '));
  $('btn-read-reward')?.setAttribute('hidden', '');
  $('read-result')?.setAttribute('hidden', '');
  $('read-stage')?.removeAttribute('hidden');
  setHTML('read-peek', listener());
  show('s-read');
}

/** Stanzas and their lines; prose is one stanza of paragraphs. The line feeds keep the words apart when they are counted. */
function textHTML(text: string): string {
  const lines = (stanza: string) => stanza.split('\n').map((line) => `<p>${rw3Esc(line)}\n</p>`);
  return text
    .split('\n\n')
    .map((stanza) => `<div>${lines(stanza).join('')}</div>`)
    .join('');
}

/** The words of the text on screen. */
export function readWords(): number {
  return countWords($('read-text')?.textContent || '');
}

function setReading(on: boolean): void {
  readOn = on;
  $('s-read')?.classList.toggle('on', on);
  $('btn-readball')?.setAttribute('aria-pressed', String(on));
  $('btn-readball')?.setAttribute('aria-label', on ? 'Закончить замер' : 'Начать замер');
  clearInterval(timer);
}

/** The clock starts when the microphone has answered: nobody reads while a parent looks for the permission. */
export async function startRead(): Promise<void> {
  const mine = openCapture();
  capture = mine;
  await mine.opened;
  if (capture !== mine) return; // the child has gone elsewhere meanwhile
  measurement++;
  setReading(true);
  $('s-read')?.classList.toggle('heard', mine.state === 'recording');
  readStart = performance.now();
  setText('read-timer', clock(0));
  timer = window.setInterval(() => setText('read-timer', clock(performance.now() - readStart)), 250);
}

/** When the page went out of sight, or 0. */
let awaySince = 0;

/** A phone call, or a phone put down for a while, takes no time from the reading. */
function restClock(): void {
  if (document.hidden) awaySince = performance.now();
  else if (awaySince) {
    readStart += performance.now() - Math.max(awaySince, readStart);
    awaySince = 0;
  }
}

export function stopRead(): void {
  const recording = capture;
  capture = null;
  setReading(false);
  const dur = Math.max(1, seconds(readStart));
  const words = readWords();
  const valid = validReading(words, dur);
  const audio = recording?.finish() || Promise.resolve(null);
  finishRead(dur, valid);
  if (!valid) return;
  const query = uploadQuery({ kind: 'read', dur, wpm: speedOf(words, dur), ...readingNames() });
  void enrichRead(audio.then((blob) => (blob && blob.size > EMPTY_RECORDING ? sendVoice({ audio: blob, query }) : '')));
}

/** The bank's ids begin with "rd-" themselves; the server knows readings by the doubled form. */
function readingNames(): Pick<RecordingMeta, 'storyId' | 'storyTitle'> {
  if (!READ_ACTIVE) return {};
  return { storyId: `rd-${READ_ACTIVE.id}`, storyTitle: `${READ_ACTIVE.title} · текст дня` };
}

/** Leaving the screen ends the measurement: nothing is stored, nothing is sent, the microphone is released. */
function dropRead(): void {
  capture?.drop();
  capture = null;
  setReading(false);
  setText('read-timer', '');
}

export function finishRead(dur: number, valid: boolean): void {
  openResult(valid);
  if (valid) {
    noteSpeed(speedOf(readWords(), dur));
    showSpeed();
    finishLesson(2, `${W2().s.ev.read} · ${READ_ACTIVE?.title || 'текст дня'}`);
  } else {
    showResult(
      '–',
      'Похоже, рассказ прочитан не до конца. Ничего страшного! Нажми «Ещё раз» и прочитай целиком — тогда и посчитаем скорость.',
    );
    setHTML('wpm-stats', '');
  }
}

function openResult(valid: boolean): void {
  $('read-stage')?.setAttribute('hidden', '');
  $('read-result')?.removeAttribute('hidden');
  $('btn-read-reward')?.toggleAttribute('hidden', !valid);
  $('btn-read-again')?.setAttribute('class', valid ? 'soft' : 'go');
  $('wpm-unit')?.toggleAttribute('hidden', !valid);
  setHTML('read-cheer', heroes(valid));
}

function noteSpeed(wpm: number): void {
  takeWaiting();
  state.wcpm.push({ d: dayMonth(), wpm });
  saveState();
  renderCareer();
}

/** The latest measure beside those before it. */
function showSpeed(): void {
  const speeds = state.wcpm.map((m) => m.wpm);
  const wpm = speeds.pop() ?? 0;
  const best = Math.max(0, ...speeds);
  if (!best) showResult(wpm, 'Первый замер! Это твоя точка отсчёта');
  else if (wpm > best) {
    showResult(wpm, 'Быстрее, чем твой прошлый рекорд!', '<b class="wpm-record">НОВЫЙ РЕКОРД</b>');
    confetti();
    sndStar(2);
  } else showResult(wpm, `Твой рекорд — ${best}. Ещё разок?`);
  setHTML('wpm-stats', tilesHTML(speedTiles(state.wcpm)));
}

/** The day's reading again, for a child who comes back to its reward. */
export function showRead(): void {
  openResult(true);
  showSpeed();
}

function showResult(value: string | number, caption: string, record = ''): void {
  setText('wpm-val', String(value));
  setText('wpm-cap', caption);
  setHTML('wpm-record-slot', record);
}

/** The home server's figures join the panel when they come in time. */
export async function enrichRead(upload: Promise<Sent>): Promise<void> {
  const mine = measurement;
  const score = await waitForScore(upload, 20_000 + 700 * Math.floor((performance.now() - readStart) / 1000));
  if (typeof score === 'string' || score.mode !== 'read' || mine !== measurement || $('read-result')?.hidden) return;
  $('wpm-stats')?.insertAdjacentHTML(
    'beforeend',
    tilesHTML([
      [score.wpm_net ?? '–', 'правильных сл/мин'],
      [`${score.acc_pct ?? '–'}%`, 'точность'],
    ]),
  );
}

export function wireReading(): void {
  onTap('btn-readball', () => {
    ensureAudio();
    if (readOn) {
      sndWhistle();
      stopRead();
    } else if (!capture) {
      sndKick();
      void startRead();
    }
  });
  onTap('btn-read-again', () => {
    tapSound();
    enterReadingDay(true);
  });
  onTap('btn-read-reward', () => {
    tapSound();
    takeReward();
  });
  document.addEventListener('visibilitychange', restClock);
  onShow((id) => {
    if (id !== 's-read' && capture) dropRead();
  });
}
