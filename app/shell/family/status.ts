// What the parents' screen says of the family: how this device is connected, and the note under the field for a code.

import type { FamilyChild, FamilyInfoReply } from '../../../shared/wire';
import { chooseGrade } from '../grade';
import { $, activeScreen, setText } from '../page';
import { childBusy } from '../record/pull';
import { childGrade, saveState, state } from '../record/state';
import { keepsNothing, readKey } from '../record/storage';
import { pullServerState } from '../record/sync';
import { ask, consentSync, famChild, famKey, identity } from '../server';
import { readingTime, rw3Toast } from '../toast';
import { finishDeletion } from './delete';

const HELP =
  'Код даёт кабинет родителя на сайте («Подключить устройство ребёнка») или разработчик. Ключ хранится только на этом устройстве';
const CONNECTED = 'Поле выше — чтобы переподключить другой код или ключ. Ключ хранится только на этом устройстве';
const KEEPS_NOTHING =
  'Этот браузер не хранит данные: когда его закроют, приложение начнёт заново. Прогресс вернёт код из кабинета родителя';

/** What the note tells of: where a code comes from, a connection that stands, or what has just happened. */
let told: 'help' | 'connected' | 'news';

export function note(text: string, about: typeof told = 'news'): void {
  told = about;
  setText('fam-note', text);
  $('fam-note')?.classList.remove('done', 'failed');
}

/** The outcome of a code, kept until somebody could read it. */
let untold = '';

/** Called when the note tells the outcome of a code. If the parents' screen is closed by now, home tells it. */
export function tellNote(): void {
  untold = $('fam-note')?.textContent ?? '';
  $('fam-note')?.classList.add(told === 'connected' ? 'done' : 'failed');
  tellAtHome();
}

/** Called when home may have come into sight. A lesson isn't disturbed, and a layer or a game would hide the news. */
export function tellAtHome(): void {
  const screen = activeScreen();
  if (screen === 's-parent') untold = '';
  if (screen !== 's-home' || !untold || document.querySelector('.in-games, [aria-modal]:not([hidden])')) return;
  rw3Toast(untold, readingTime(untold));
  untold = '';
}

export const showHelp = (): void => note(HELP, 'help');

/** The key that the status line speaks of. */
let checked = '';

export async function famRefreshStatus(): Promise<void> {
  if (!$('fam-status-txt') || (await finishDeletion())) return;
  const key = famKey();
  const agreed = consentSync() === '1';
  $('fam-consent')?.toggleAttribute('hidden', agreed);
  if (!agreed || !key) {
    setText(
      'fam-status-txt',
      agreed
        ? 'Сервер ещё не ответил: пока пересказы не сохраняются и не приносят звёзд. Проверьте интернет'
        : 'Нет согласия родителя: пересказы не записываются и не приносят звёзд',
    );
    showFamilyButtons(!!key);
    return;
  }
  if (checked !== key) setText('fam-status-txt', 'Проверяю подключение…');
  const answer = await ask<FamilyInfoReply>('/family/info', { key, fresh: true });
  // The device has come to another family meanwhile: another call asks for that family's status.
  if (famKey() !== key) return;
  if (!answer) {
    setText('fam-status-txt', 'Подключено, но сервер сейчас не отвечает');
    return;
  }
  checked = key;
  const info = answer.body;
  if (!info.ok) {
    const reason = info.error || `HTTP ${answer.status}`;
    setText('fam-status-txt', `Ключ не принят сервером — возможно, его сменили (${reason})`);
    if (told === 'connected') showHelp();
    showFamilyButtons(false);
    return;
  }
  // A phone that began as a guest's doesn't know its child's id: it is the family's first.
  const child = info.children?.find(({ id }) => !famChild() || id === famChild());
  const whose = child ? ` · ребёнок: ${child.name}` : ', кабинет родителя — ещё нет';
  setText(
    'fam-status-txt',
    `Семья подключена${whose} · записей на сервере: ${info.recordings} · аудио хранится ${info.retention_days} дн.`,
  );
  if (told === 'help') note(keepsNothing() ? KEEPS_NOTHING : CONNECTED);
  showFamilyButtons(true);
  if (child) void takeClass(child);
}

/** Takes the class from the parent's cabinet when none was chosen here, and whenever the parent changes it there. A
 *  record that has never taken one can't know whether the parent has changed it. So it takes only a higher class: then
 *  its own is probably last year's. */
async function takeClass({ grade: typed }: FamilyChild): Promise<void> {
  const grade = Number(/^\D*([1-4])(?!\d)/.exec(String(typed))?.[1]) || 0;
  if (grade === state.cabinetGrade) return;
  const owner = identity();
  // First take another phone's record if it is better: the parent may have chosen a class on that phone since.
  if ((await pullServerState()) !== 'safe' || childBusy() || identity() !== owner) return;
  const heard = state.cabinetGrade;
  if (grade === heard) return;
  state.cabinetGrade = grade;
  const isNews = heard !== undefined || grade > childGrade() || !(readKey('zw_grade') || state.grade);
  if (grade && isNews) chooseGrade(grade);
  else saveState();
}

function showFamilyButtons(on: boolean): void {
  for (const id of ['fam-panel-btn', 'fam-panel-note', 'fam-del']) $(id)?.toggleAttribute('hidden', !on);
}
