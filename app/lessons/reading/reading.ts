// The reading day: a text read aloud against the clock. There are no marks here, only the child's own growth.

import { takeWaiting } from '../../shell/record/pull';
import './reading.css';
import { dayMonth } from '../../../shared/dates';
import { rw3Esc, rw3Pl } from '../../../shared/text';
import { scoreWait } from '../../../shared/time';
import { renderCareer } from '../../career/panel/panel';
import type { ReadingText } from '../../content/types';
import type { Take } from '../../rules/road';
import { finishLesson, lesson, startLesson } from '../../shell/lesson';
import { $, onTap, setHTML, setText, show } from '../../shell/page';
import { leftBehind } from '../../shell/record/device';
import { saveState, state } from '../../shell/record/state';
import { sndKick, sndStar, tapSound } from '../../shell/sound';
import { countWords, readingMinutes, speedOf, speedTiles, tilesHTML, validReading } from '../../shell/speed/speed';
import { confetti } from '../../shell/wallet/wallet';
import { enterStory } from '../narration/narration';
import { type Exercise, type Speech, startRecording, tapRecord } from '../recording';
import { takeReward } from '../reward';
import { heroes, listener } from '../scenes';
import { type RecordingMeta, sendRecording, waitForScore } from '../upload';
import { currentReadText, readingLabel } from './position';

const READING: Exercise = {
  screen: 's-read',
  button: 'btn-readball',
  labels: ['Начать замер', 'Закончить замер'],
  clock: 'read-timer',
  rests: true,
  told: stopRead,
};

let READ_ACTIVE: ReadingText | null = null;
/** Number of the measurement on the panel; server figures of an earlier one are dropped. */
let measurement = 0;

export function enterReadingDay(sameText = false): void {
  const text = (sameText && READ_ACTIVE) || currentReadText();
  if (!text) {
    enterStory();
    return;
  }
  // The label is needed at once: a child who reads again but doesn't finish can still take the first reading's reward.
  startLesson('read', readingLabel(text));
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

/** Stanzas and their lines; prose is one stanza of paragraphs. The line feeds keep words apart for the count. */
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

export function startRead(): void {
  sndKick();
  void startRecording(READING);
}

export function stopRead({ dur: length, audio, broken }: Speech): void {
  const dur = Math.max(1, length);
  const words = readWords();
  const valid = validReading(words, dur);
  measurement++;
  finishRead(dur, valid);
  // The server would take the part that wasn't recorded for unread.
  if (!valid || broken) return;
  const meta: RecordingMeta = { kind: 'read', dur, wpm: speedOf(words, dur), ...readingNames() };
  void audio.then((said) => said && enrichRead(sendRecording(said, meta), dur));
}

/** The bank's ids begin with "rd-" themselves; the server knows readings by the doubled form. */
function readingNames(): Pick<RecordingMeta, 'storyId' | 'storyTitle'> {
  if (!READ_ACTIVE) return {};
  return { storyId: `rd-${READ_ACTIVE.id}`, storyTitle: `${READ_ACTIVE.title} · текст дня` };
}

export function finishRead(dur: number, valid: boolean): void {
  openResult(valid);
  if (valid) {
    noteSpeed(speedOf(readWords(), dur));
    showSpeed();
    finishLesson(2, lesson.label);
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
  // If the device is another child's by now, `takeWaiting` would reload the page before the recording is stored.
  if (!leftBehind()) takeWaiting();
  state.wcpm.push({ d: dayMonth(), wpm });
  saveState();
  renderCareer();
}

/** The latest measure beside those before it. */
function showSpeed(): void {
  const speeds = state.wcpm.map((m) => m.wpm);
  const wpm = speeds.pop() ?? 0;
  const best = Math.max(0, ...speeds);
  if (!best) showResult(wpm, 'Первый замер! Это твоя точка отсчёта — дальше только рост');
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
export async function enrichRead(take: Take, dur: number): Promise<void> {
  const mine = measurement;
  const score = await waitForScore(take, scoreWait('read', dur));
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
  onTap('btn-readball', () => tapRecord(startRead));
  onTap('btn-read-again', () => {
    tapSound();
    enterReadingDay(true);
  });
  onTap('btn-read-reward', () => {
    tapSound();
    takeReward();
  });
}
