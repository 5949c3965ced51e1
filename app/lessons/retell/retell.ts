// The retelling: the child hears what to do, taps the ball or the microphone, tells the story, taps again
// and waits for the score.

import './retell.css';
import { sleep } from '../../../shared/time';
import { sentenceCount } from '../../content/shelf';
import { type Capture, EMPTY_RECORDING, openCapture } from '../../shell/capture';
import { callParent } from '../../shell/gates/gates';
import { renderRetellGoal } from '../../shell/grade';
import { keepLesson, lesson } from '../../shell/lesson';
import { speakInstruction, stopInstruction } from '../../shell/narrator';
import { hasNative, native } from '../../shell/native';
import { $, activeScreen, onShow, onTap, setHTML, setNodes, setText, show } from '../../shell/page';
import { consentSync } from '../../shell/server';
import { W2 } from '../../shell/skins/skins';
import { ensureAudio, sndKick, sndWhistle, tapSound } from '../../shell/sound';
import { onStage } from '../../shell/state';
import { clock, seconds } from '../clock';
import { showFeedback } from '../feedback/feedback';
import { stopSpeech } from '../narration/narration';
import { audience, ground } from '../scenes';
import { type Sent, sendVoice, uploadQuery, waitForScore } from '../upload';
import { followVoice, stopRing } from './ring';

/** The child is telling the story: recorded, or for practice while no parent has agreed. */
let telling = false;
let recStart = 0;
let recTimer = 0;
let capture: Capture | null = null;

export function enterRetell(): void {
  dropRec();
  invite();
  drawPlace('retell');
  const { card, text } = lesson.story;
  renderRetellGoal(card ? sentenceCount(text) : undefined);
  speakInstruction();
  show('s-retell');
  void foresee();
}

function drawPlace(screen: 'retell' | 'proc'): void {
  setHTML(`${screen}-ground`, ground());
  setHTML(`${screen}-audience`, audience());
}

/** The screen before a recording. */
function invite(): void {
  setText('rec-timer', '');
  setHTML('retell-h', 'Расскажи историю<br>своими словами');
  setText('retell-sub', W2().s.retell.sub);
  const tap = onStage() ? 'Нажми на микрофон — и рассказывай. ' : 'Нажми на мяч — и рассказывай. ';
  setHTML('retell-hint', `${tap.replace(' — и ', '&nbsp;— и&nbsp;')}<small>Начни с главного героя</small>`);
}

function setTelling(on: boolean, recorded: boolean): void {
  telling = on;
  $('s-retell')?.classList.toggle('on', recorded);
  $('btn-ball')?.setAttribute('aria-pressed', String(on));
  $('btn-ball')?.setAttribute('aria-label', recorded ? 'Остановить запись' : 'Начать запись');
  if (on) setText('retell-hint', W2().s.retell.stopHint);
  clearInterval(recTimer);
}

/** Only a microphone that listens starts the clock: nothing here may look like a recording without being one. */
export async function startRec(): Promise<void> {
  stopInstruction();
  hideHelp();
  if (consentSync() !== '1') return setTelling(true, false);
  const mine = openCapture();
  capture = mine;
  await mine.opened;
  if (capture !== mine) return; // the child has gone elsewhere meanwhile
  const { state, stream } = mine;
  if (state !== 'recording' || !stream) {
    dropRec();
    return micHelp(state === 'mute');
  }
  setTelling(true, true);
  recStart = performance.now();
  setText('retell-h', 'Слушаю тебя');
  setText('retell-sub', 'Рассказывай спокойно — можно с самого начала');
  setText('rec-timer', clock(0));
  recTimer = window.setInterval(() => setText('rec-timer', clock(performance.now() - recStart)), 250);
  followVoice(stream);
  // A headset that goes off, or a permission taken back: what was told until then is sent, as if the child had tapped.
  for (const track of stream.getTracks()) track.onended = () => capture === mine && void tapBall();
}

/** Ends the recording and gives at once what will become of it. */
export async function stopRec(): Promise<Sent> {
  const dur = seconds(recStart);
  const { attempts } = lesson;
  const recorded = capture?.finish();
  dropRec();
  const audio = await recorded;
  if (!audio || audio.size <= EMPTY_RECORDING) return 'empty';
  // The phone may close the app before the server has it.
  lesson.voice = { audio, query: uploadQuery({ kind: 'retell', dur, attempts }) };
  keepLesson();
  return sendVoice(lesson.voice);
}

/** Leaving the screen ends the recording: what was not finished is neither kept nor sent. */
function dropRec(): void {
  capture?.drop();
  capture = null;
  setTelling(false, false);
  stopRing();
}

const MIN_WAIT = 1800;
/** The length of a retelling that comes late, in seconds: long enough for most. */
export const LATE = 90;

async function tapBall(): Promise<void> {
  ensureAudio();
  if (!telling) {
    if (capture) return; // the microphone is being asked for
    sndKick();
    return startRec();
  }
  sndWhistle();
  if (!capture) return showFeedback('consent');
  const length = seconds(recStart);
  await hear(stopRec(), length);
}

/** The processing screen, until the server has heard a recording of so many seconds. */
export async function hear(upload: Promise<Sent>, length = 0): Promise<void> {
  drawPlace('proc');
  show('s-processing');
  lesson.sending = upload;
  let gaveUp = false;
  void upload.then((sent) => {
    if (typeof sent === 'string' || lesson.sending !== upload) return;
    Object.assign(lesson, { voice: null, file: sent.file });
    keepLesson();
    if (gaveUp) hearLate();
  });
  const [heard] = await Promise.all([waitForScore(upload, 15_000 + 700 * length), sleep(MIN_WAIT)]);
  gaveUp = true;
  showFeedback(heard);
}

/** Where a child is who has read that nobody heard the story, or has gone home with that. */
const AFTERWARDS = ['s-feedback', 's-retell', 's-story', 's-home'];

/** The network is back: the story is heard after all. */
function hearLate(): void {
  if (!lesson.file || telling || capture || !AFTERWARDS.includes(activeScreen())) return;
  stopSpeech();
  void hear(Promise.resolve({ file: lesson.file }), LATE);
}

// ---------------------------------------------------------------- help with the microphone

const HELP_NATIVE =
  'Нажми «Разрешить» в окне системы. Если окна не было — открой настройки приложения, включи микрофон и нажми «Проверить снова».';
const HELP_SITE =
  'Сайт запрещён в браузере: нажми на замок 🔒 рядом с адресом → включи «Микрофон» → «Обновить страницу». Потом нажми «Проверить снова».';
const HELP_PHONE =
  'Браузеру, скорее всего, запрещён микрофон в самом телефоне: Настройки → Приложения → найди браузер → Разрешения → Микрофон → Разрешить. Если там уже разрешено — проверь замок 🔒 рядом с адресом сайта. Потом нажми «Проверить снова».';
/** A home server that phones reach by its plain address. */
const HELP_ADDRESS =
  'Браузер даёт микрофон только сайтам, чей адрес начинается с https://. Попроси взрослого открыть Вербинку по такому адресу';

type HelpButton = [label: string, act: () => void, main?: 'main'];

function showHelp(title: string, text: string, buttons: HelpButton[]): void {
  setText('mic-note-title', title);
  setText('mic-note-text', text);
  const row = buttons.map(([label, act, main]) => {
    const button = document.createElement('button');
    button.className = main ? 'go' : 'soft';
    button.textContent = label;
    button.onclick = act;
    return button;
  });
  setNodes('mic-note-actions', row);
  $('demo-note')?.removeAttribute('hidden');
  $('s-retell')?.classList.add('helped');
}

function hideHelp(): void {
  $('demo-note')?.setAttribute('hidden', '');
  $('s-retell')?.classList.remove('helped');
}

/** Why nothing can be recorded, and the way out. `mute`: the browser listens but can't record. */
export function micHelp(mute = false): void {
  const again: HelpButton = ['Проверить снова', retry, 'main'];
  if (consentSync() !== '1') {
    showHelp(
      'Пока без записи',
      'Родитель ещё не дал согласие — пересказ не записывается и звёзды за голос не начисляются. Кнопка работает, игра идёт дальше.',
      [
        ['Позвать родителя', () => callParent(foresee), 'main'],
        ['Играть', hideHelp],
      ],
    );
  } else if (mute) {
    showHelp('Пока без записи', 'Этот браузер не умеет записывать голос. Открой историю в Chrome или в приложении', [
      ['Понятно', hideHelp],
    ]);
  } else if (hasNative('askMic')) {
    showHelp('Микрофон выключен', HELP_NATIVE, [['Открыть настройки', () => native('openMicSettings')], again]);
    native('askMic');
  } else if (!isSecureContext) {
    showHelp('Пока без записи', HELP_ADDRESS, [['Понятно', hideHelp]]);
  } else {
    showHelp('Микрофон запрещён', HELP_SITE, [again, ['Понятно', hideHelp]]);
    // The site may be allowed while the phone itself forbids the browser to listen.
    void micDenied().then((site) => site === false && setText('mic-note-text', HELP_PHONE));
  }
}

/** Whether the browser refuses this site the microphone; null when it doesn't say. */
async function micDenied(): Promise<boolean | null> {
  try {
    return (await navigator.permissions.query({ name: 'microphone' as PermissionName })).state === 'denied';
  } catch {
    return null;
  }
}

/** What stands in the way of a recording is told before the child begins. */
async function foresee(): Promise<void> {
  hideHelp();
  // The phone app's own web view can't tell; there the first tap does.
  if (consentSync() !== '1' || (!hasNative() && (await micDenied()) && !telling)) micHelp();
}

function retry(): void {
  invite();
  ensureAudio();
  sndKick();
  void startRec();
}

export function wireRetell(): void {
  onTap('btn-toretell', () => {
    stopSpeech();
    tapSound();
    lesson.attempts = 0;
    enterRetell();
  });
  onTap('btn-ball', () => void tapBall());
  window.addEventListener('online', hearLate);
  onShow((id) => {
    if (id !== 's-retell' && (capture || telling)) dropRec();
  });
}
