// «Удалить все данные семьи»: the parent reads what will be gone, and a typed word keeps a child's taps harmless.

import { fill } from '../../../shared/fill';
import { sleep } from '../../../shared/time';
import type { FamilyDeleteRequest, FamilyInfoReply, Reply } from '../../../shared/wire';
import { lessonsOfOthers } from '../lesson';
import { $, onShow, onTap, setText } from '../page';
import { DELETED, readLasting, readLastRecord } from '../record/lasting';
import { state } from '../record/state';
import { dropAllKeys, dropKey, readKey, writeKey } from '../record/storage';
import { wipe } from '../record/sync';
import { type Answer, ask, famKey } from '../server';
import { clearLeft } from './leave';

const WORD = 'УДАЛИТЬ';
const NO_ANSWER = 'Сервер не ответил — попробуйте позже';

/** The key of a family whose deletion the server has not answered: it may be gone already. */
const ASKED = 'zw_deleting';

/** The id of the family whose data the parent was shown; the server deletes no other. */
let family = '';

function note(text: string): void {
  setText('fam-del-note', text);
  if (text) $('fam-del-note')?.scrollIntoView({ block: 'center' });
}

const openQuestion = (open: boolean): void => void $('fam-del-ask')?.toggleAttribute('hidden', !open);

/** The server no longer knows the key: the family has been deleted already. */
const isGone = (answer: Answer<Reply> | null): boolean => answer?.status === 401 && answer.body.ok === false;

async function askParent(): Promise<void> {
  const button = $<HTMLButtonElement>('fam-del')!;
  button.disabled = true;
  const answer = await ask<FamilyInfoReply>('/family/info', { key: famKey(), fresh: true });
  button.disabled = false;
  if (!answer?.body.ok && !isGone(answer)) return note(NO_ANSWER);
  const info = answer?.body.ok ? answer.body : { family: '', recordings: 0, children: [] };
  family = info.family;
  const names = info.children?.length ? info.children.map(({ name }) => name) : [state.nickname || 'Ребёнок'];
  const gone = names.map((name) => `${name}: звёзды, награды и занятия`);
  if (info.recordings) gone.push(`Записи голоса: ${info.recordings}`);
  fill($('fam-del-what')!, ...gone.map((text) => Object.assign(document.createElement('li'), { textContent: text })));
  $<HTMLInputElement>('fam-del-word')!.value = '';
  checkWord();
  note('');
  openQuestion(true);
  $('fam-del-ask')!.scrollIntoView();
}

function checkWord(): void {
  const typed = $<HTMLInputElement>('fam-del-word')!.value.trim().toUpperCase();
  $<HTMLButtonElement>('fam-del-yes')!.disabled = typed !== WORD;
}

async function deleteFamily(): Promise<void> {
  const button = $<HTMLButtonElement>('fam-del-yes')!;
  const label = button.textContent;
  button.disabled = true;
  button.textContent = 'Удаляю…';
  // Recordings that this phone made as a guest may still be moving to the family: they are to be deleted too.
  await clearLeft();
  const key = famKey();
  writeKey(ASKED, key);
  const answer = await ask('/family/delete', { key, send: { confirm: family } satisfies FamilyDeleteRequest });
  const reply = answer?.body;
  if (reply?.ok || isGone(answer)) return beginAnew();
  if (reply && !reply.ok) {
    dropKey(ASKED);
    note(`Не получилось: ${reply.error || 'сервер отказал'}`);
  } else if (await finishDeletion()) return;
  else note(NO_ANSWER);
  button.disabled = false;
  button.textContent = label;
}

/** A deletion whose answer was lost is finished here as soon as the server says that the family is gone. */
export async function finishDeletion(): Promise<boolean> {
  const key = famKey();
  if (!key || readKey(ASKED) !== key) return false;
  const answer = await ask<FamilyInfoReply>('/family/info', { key, fresh: true });
  if (answer?.body.ok) dropKey(ASKED); // the request never arrived
  if (!isGone(answer)) return false;
  await beginAnew();
  return true;
}

/** Once, at start. An app that was killed soon after the deletion finds the family's keys and the child's record again,
 *  and deletes them once more. It must do so before it asks the server for that family: after the answer the record
 *  would stay (`leaveDeleted`). */
export async function deleteAgain(): Promise<void> {
  const key = famKey();
  if (!key || (await readLasting()).get(DELETED) !== key) return;
  // The deletion left no record here. If there is one, the phone has joined a family since, and `takeLasting` brings
  // that family's record back.
  if ((await readLastRecord())?.owner.trim()) return;
  await emptyDevice(key);
  location.reload();
  await new Promise(() => {}); // until the reload, the starting picture hides the former child's home
}

async function beginAnew(): Promise<void> {
  await emptyDevice();
  note('Данные семьи удалены. Приложение начнёт с чистого листа.');
  setTimeout(() => location.reload(), 1200);
}

async function emptyDevice(key = famKey()): Promise<void> {
  const wiped = wipe(await lessonsOfOthers(key), key);
  const server = readKey('zw_server');
  dropAllKeys();
  try {
    sessionStorage.clear();
  } catch {
    // nothing was kept there
  }
  if (server) writeKey('zw_server', server);
  await Promise.race([wiped, sleep(3000)]);
}

export function wireDeletion(): void {
  onTap('fam-del', askParent);
  onTap('fam-del-no', () => openQuestion(false));
  $('fam-del-word')?.addEventListener('input', checkWord);
  $('fam-del-ask')?.addEventListener('submit', (event) => {
    event.preventDefault();
    void deleteFamily();
  });
  onShow(() => openQuestion(false));
}
