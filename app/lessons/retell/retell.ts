// The retelling: the child hears what to do, taps the ball or the microphone, tells the story, taps again
// and waits for the score.

import './retell.css';
import { sleep } from '../../../shared/time';
import { hasNative, native } from '../../shell/native';
import { $, onShow, onTap, setHTML, setNodes, setText, show } from '../../shell/page';
import { consentSync } from '../../shell/server';
import { W2 } from '../../shell/skins/skins';
import { ensureAudio, sndKick, sndWhistle, tapSound } from '../../shell/sound';
import { onStage } from '../../shell/state';
import { type Capture, EMPTY_RECORDING, openCapture } from '../capture';
import { clock, seconds } from '../clock';
import { showFeedback } from '../feedback/feedback';
import { speakInstruction, stopInstruction } from '../instruction';
import { lesson } from '../lesson';
import { stopSpeech } from '../narration/narration';
import { audience, ground } from '../scenes';
import { type Sent, uploadRecording, waitForScore } from '../upload';
import { followVoice, pretendVoice, stopRing } from './ring';

/** The record button is in its recording state. */
let recOn = false;
let recStart = 0;
let recTimer = 0;
/** The microphone did not open and the ring only pretends. */
let demoMode = false;
let capture: Capture | null = null;

export function enterRetell(): void {
  dropRec();
  invite();
  for (const screen of ['retell', 'proc']) {
    setHTML(`${screen}-ground`, ground());
    setHTML(`${screen}-audience`, audience());
  }
  speakInstruction();
  show('s-retell');
}

/** The screen before a recording. */
function invite(): void {
  setText('rec-timer', '');
  setHTML('retell-h', 'Расскажи историю<br>своими словами');
  setText('retell-sub', W2().s.retell.sub);
  const tap = onStage() ? 'Нажми на микрофон — и рассказывай. ' : 'Нажми на мяч — и рассказывай. ';
  setHTML('retell-hint', `${tap.replace(' — и ', '&nbsp;— и&nbsp;')}<small>Начни с главного героя</small>`);
}

function setRecording(on: boolean): void {
  recOn = on;
  $('s-retell')?.classList.toggle('on', on);
  $('btn-ball')?.setAttribute('aria-pressed', String(on));
  $('btn-ball')?.setAttribute('aria-label', on ? 'Остановить запись' : 'Начать запись');
  clearInterval(recTimer);
}

export async function startRec(): Promise<void> {
  stopInstruction();
  setRecording(true);
  recStart = Date.now();
  setText('retell-h', 'Слушаю тебя');
  setText('retell-sub', 'Рассказывай спокойно — можно с самого начала');
  setText('retell-hint', W2().s.retell.stopHint);
  setText('rec-timer', clock(0));
  recTimer = window.setInterval(() => setText('rec-timer', clock(Date.now() - recStart)), 250);
  const mine = openCapture();
  capture = mine;
  await mine.opened;
  if (capture !== mine) return;
  try {
    if (!mine.stream) throw new Error('no microphone');
    followVoice(mine.stream);
    demoMode = false;
    hideHelp();
  } catch {
    demoMode = true;
    micHelp();
    pretendVoice();
  }
}

/** Ends the recording and gives at once what will become of it. */
export async function stopRec(): Promise<Sent> {
  const mine = capture;
  const dur = seconds(recStart);
  const { attempts } = lesson;
  capture = null;
  setRecording(false);
  stopRing();
  // A microphone that never opened was not available either, whatever it answers later.
  const deaf = demoMode || mine?.state === 'opening' || mine?.state === 'none';
  const audio = await mine?.finish();
  if (!audio) return deaf ? 'mic' : 'norec';
  return audio.size > EMPTY_RECORDING ? uploadRecording(audio, { kind: 'retell', dur, attempts }) : 'empty';
}

/** Leaving the screen ends the recording: what was not finished is neither kept nor sent. */
function dropRec(): void {
  capture?.drop();
  capture = null;
  setRecording(false);
  stopRing();
}

const MIN_WAIT = 1800;

async function tapBall(): Promise<void> {
  ensureAudio();
  if (!recOn) {
    sndKick();
    await startRec();
    return;
  }
  sndWhistle();
  const length = seconds(recStart);
  const upload = stopRec();
  show('s-processing');
  const [heard] = await Promise.all([waitForScore(upload, 15_000 + 700 * length), sleep(MIN_WAIT)]);
  showFeedback(heard);
}

// ---------------------------------------------------------------- help with the microphone

const HELP_NATIVE =
  'Нажми «Разрешить» в окне системы. Если окна не было — открой настройки приложения, включи микрофон и нажми «Проверить снова».';
const HELP_SITE =
  'Сайт запрещён в браузере: нажми на замок 🔒 рядом с адресом → включи «Микрофон» → «Обновить страницу». Потом нажми «Проверить снова».';
const HELP_PHONE =
  'Браузеру, скорее всего, запрещён микрофон в самом телефоне: Настройки → Приложения → найди браузер → Разрешения → Микрофон → Разрешить. Если там уже разрешено — проверь замок 🔒 рядом с адресом сайта. Потом нажми «Проверить снова».';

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
}

function hideHelp(): void {
  $('demo-note')?.setAttribute('hidden', '');
}

export function micHelp(): void {
  const again: HelpButton = ['Проверить снова', retry, 'main'];
  if (consentSync() === 'skip') {
    showHelp(
      'Пока без записи',
      'Родитель ещё не дал согласие — пересказ не записывается и звёзды за голос не начисляются. Кнопка работает, игра идёт дальше.',
      [['Играть', hideHelp, 'main']],
    );
  } else if (hasNative('askMic')) {
    showHelp('Микрофон выключен', HELP_NATIVE, [['Открыть настройки', () => native('openMicSettings')], again]);
    native('askMic');
  } else {
    showHelp('Микрофон запрещён', HELP_SITE, [again, ['Понятно', hideHelp]]);
    void explainPhone();
  }
}

/** The site may be allowed while the phone itself forbids the browser to listen. */
async function explainPhone(): Promise<void> {
  try {
    const { state: permission } = await navigator.permissions.query({ name: 'microphone' as PermissionName });
    if (permission !== 'denied') setText('mic-note-text', HELP_PHONE);
  } catch {
    // the first text stands
  }
}

export function micRetry(): void {
  hideHelp();
  demoMode = false;
  dropRec();
  invite();
}

function retry(): void {
  micRetry();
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
  onShow((id) => {
    if (id !== 's-retell' && capture) dropRec();
  });
}
