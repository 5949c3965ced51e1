// The retelling: the child hears what to do, taps the ball or the microphone, tells the story, taps again
// and waits for the score.

import './retell.css';
import { scoreWait, sleep } from '../../../shared/time';
import { sentenceCount } from '../../content/shelf';
import type { Heard, Lesson, Take } from '../../rules/road';
import { callParent } from '../../shell/gates/gates';
import { renderRetellGoal } from '../../shell/grade';
import { lesson } from '../../shell/lesson';
import { speakInstruction, stopInstruction } from '../../shell/narrator';
import { hasNative, native } from '../../shell/native';
import { $, activeScreen, onShow, onTap, setHTML, setNodes, setText, show } from '../../shell/page';
import { onStage } from '../../shell/record/state';
import { readKey, writeKey } from '../../shell/record/storage';
import { consentSync } from '../../shell/server';
import { W2 } from '../../shell/skins/skins';
import { ensureAudio, sndKick, sndWhistle, tapSound } from '../../shell/sound';
import { showFeedback } from '../feedback/feedback';
import { stopSpeech } from '../narration/narration';
import { type Deaf, type Exercise, isRecording, type Speech, startRecording, tapRecord } from '../recording';
import { audience, ground } from '../scenes';
import { sendRecording, waitForScore } from '../upload';
import { followVoice, stopRing } from './ring';

const TELLING: Exercise = {
  screen: 's-retell',
  button: 'btn-ball',
  labels: ['Начать запись', 'Остановить запись'],
  clock: 'rec-timer',
  begun: listen,
  unheard: micHelp,
  told(speech) {
    stopRing();
    void waitForWord(stopRec(speech), speech.dur);
  },
};

/** The child tells the story for practice, while no parent has agreed to a recording. */
let practising = false;

export function enterRetell(): void {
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
  setHTML('retell-h', 'Расскажи историю<br>своими словами');
  setText('retell-sub', W2().s.retell.sub);
  const tap = onStage() ? 'Нажми на микрофон — и рассказывай. ' : 'Нажми на мяч — и рассказывай. ';
  setHTML('retell-hint', `${tap.replace(' — и ', '&nbsp;— и&nbsp;')}<small>Начни с главного героя</small>`);
}

function practise(on: boolean): void {
  practising = on;
  $('btn-ball')?.setAttribute('aria-pressed', String(on));
  if (on) setText('retell-hint', W2().s.retell.stopHint);
}

/** Only a microphone that listens starts the clock: nothing here may look like a recording without being one. */
export async function startRec(): Promise<void> {
  sndKick();
  stopInstruction();
  hideHelp();
  if (consentSync() === '1') await startRecording(TELLING);
  else practise(true);
}

function listen(microphone: MediaStream | null): void {
  setText('retell-h', 'Слушаю тебя');
  setText('retell-sub', 'Рассказывай спокойно — можно с самого начала');
  setText('retell-hint', W2().s.retell.stopHint);
  if (microphone) followVoice(microphone);
}

/** Sends what was told; null when it is empty. */
export async function stopRec({ dur, audio: recorded }: Speech): Promise<Take | null> {
  const attempts = lesson.attempts++;
  const audio = await recorded;
  return audio && sendRecording(audio, { kind: 'retell', dur, attempts });
}

const MIN_WAIT = 1800;

function tapBall(): void {
  if (practising) {
    ensureAudio();
    sndWhistle();
    showFeedback('consent');
  } else if (news?.told === lesson && !isRecording()) {
    tapSound();
    showFeedback(news.heard);
  } else tapRecord(startRec);
}

/** A score for which the child had stopped waiting. */
let news: { told: Lesson; heard: Heard } | null = null;

/** Shows a late score at once if the child is still at the feedback, which has said that nobody heard the story. On any
 *  other screen the score waits for the next tap on the record button or on the day's lesson. */
export function tellNews(heard: Heard): void {
  if (activeScreen() === 's-feedback') showFeedback(heard);
  else news = { told: lesson, heard };
}

/** Device storage: the server has scored the last retelling by its length. So the next wait doesn't mention moments. */
const BY_LENGTH_KEY = 'zw_by_length';

/** Shows the processing screen until the score comes, or the child has waited long enough. `length` is in seconds. */
export async function waitForWord(sent: Promise<Take | null>, length: number): Promise<void> {
  drawPlace('proc');
  const byLength = readKey(BY_LENGTH_KEY);
  setText('proc-hint', byLength ? 'Отправляем запись — не\u00a0закрывай приложение' : W2().s.proc.hint);
  show('s-processing');
  const word = sent.then((take) => (take ? waitForScore(take, scoreWait('retell', length)) : 'empty'));
  const [heard] = await Promise.all([word, sleep(MIN_WAIT)]);
  if (typeof heard !== 'string') writeKey(BY_LENGTH_KEY, heard.by_length ? '1' : '');
  showFeedback(heard);
}

// ---------------------------------------------------------------- help with the microphone

const HELP_NATIVE =
  'Нажми «Разрешить» в окне системы. Если окна не было — открой настройки приложения, включи микрофон и нажми «Проверить снова».';
const HELP_SITE =
  'Сайт запрещён в браузере: нажми на замок 🔒 рядом с адресом → включи «Микрофон» → «Обновить страницу». Потом нажми «Проверить снова».';
const HELP_PHONE =
  'Браузеру, скорее всего, запрещён микрофон в самом телефоне: Настройки → Приложения → найди браузер → Разрешения → Микрофон → Разрешить. Если там уже разрешено — проверь замок 🔒 рядом с адресом сайта. Потом нажми «Проверить снова».';
/** For iPhones and computers: they don't have the menu of `HELP_PHONE`, and not all of their browsers show the lock. */
const HELP_DEVICE = 'Разреши этому браузеру микрофон в настройках устройства, а потом обнови страницу';
const HELP_MISSING = 'Микрофон не нашёлся: подключи его и нажми «Проверить снова»';
/** For a phone that has opened a home server by its http address. */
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

/** Why nothing can be recorded, and the way out. */
export function micHelp(why: Deaf = 'refused'): void {
  const again: HelpButton = ['Проверить снова', retry, 'main'];
  const understood: HelpButton = ['Понятно', hideHelp];
  if (consentSync() !== '1') {
    showHelp(
      'Пока без записи',
      'Родитель ещё не дал согласие — пересказ не записывается и звёзды за голос не начисляются. Кнопка работает, игра идёт дальше.',
      [
        ['Позвать родителя', () => callParent(foresee), 'main'],
        ['Играть', hideHelp],
      ],
    );
  } else if (why === 'mute') {
    showHelp('Пока без записи', 'Этот браузер не умеет записывать голос. Открой историю в Chrome или в приложении', [
      understood,
    ]);
  } else if (hasNative('askMic')) {
    showHelp('Микрофон выключен', HELP_NATIVE, [['Открыть настройки', () => native('openMicSettings')], again]);
    native('askMic');
  } else if (!isSecureContext) {
    showHelp('Пока без записи', HELP_ADDRESS, [understood]);
  } else if (why === 'missing') {
    showHelp('Пока без записи', HELP_MISSING, [again, understood]);
  } else {
    const apple = navigator.vendor.startsWith('Apple');
    showHelp('Микрофон запрещён', apple ? HELP_DEVICE : HELP_SITE, [again, understood]);
    // The site may be allowed while the device itself forbids the browser to listen.
    const ownHelp = /Android/.test(navigator.userAgent) ? HELP_PHONE : HELP_DEVICE;
    void micDenied().then((site) => site === false && setText('mic-note-text', ownHelp));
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
  // The phone app's web view can't tell whether the microphone is allowed: there the first tap on the button shows it.
  if (consentSync() !== '1' || (!hasNative() && (await micDenied()) && !isRecording())) micHelp();
}

function retry(): void {
  invite();
  ensureAudio();
  void startRec();
}

export function wireRetell(): void {
  onTap('btn-toretell', () => {
    stopSpeech();
    tapSound();
    lesson.attempts = 0;
    enterRetell();
  });
  onTap('btn-ball', tapBall);
  onShow((id) => {
    practise(false);
    // The feedback shows the best attempt, so there is no news left.
    if (id === 's-feedback') news = null;
  });
}
