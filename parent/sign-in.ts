// The ways into the cabinet: a code by e-mail, a mailed link, a family key; and taking over the child of the app.
import { unbroken } from '../shared/text';
import { timeLimit } from '../shared/time';
import type {
  BindRequest,
  EmailCodeRequest,
  EmailVerifyRequest,
  MailReply,
  RedeemRequest,
  SignInReply,
} from '../shared/wire';
import { $, hideGate, keep, make, parentNotice, read, showGate } from './page';
import { childChanged, loadAll } from './refresh';
import { KQ, PK, parentApi, post, refusal } from './requests';

const input = (id: string): HTMLInputElement => $<HTMLInputElement>(id);
const typed = (id: string): string => input(id)?.value.trim() ?? '';

/** The line under the fields: a warning, or good news. */
function say(text: string, good = false): void {
  $('gate-err').textContent = text;
  $('gate-err').classList.toggle('good', good);
}

const message = (error: unknown): string => (error instanceof Error ? error.message : String(error));

/** What happens when the page opens, once the story titles are there, and when a link comes later. */
export async function parentStartup(login: string): Promise<void> {
  if (read('zw_connect')) {
    const name = $<HTMLInputElement>('parent-child-name') ?? make('input');
    name.id = 'parent-child-name';
    name.placeholder = 'Имя ребёнка';
    name.setAttribute('aria-label', 'Имя ребёнка');
    name.maxLength = 30;
    $('gate-email').before(name);
    parentNotice('Подключите почту к этому ребёнку. Пройденные занятия сохранятся.');
    showGate();
    return;
  }
  if (login) {
    try {
      const sent: RedeemRequest = { token: login };
      const reply = await parentApi<{ key: string; token: string }>('/parent/redeem', sent);
      keep('pk', reply.key);
      keep('zw_parent_token', reply.token);
      hideGate();
    } catch (error) {
      showGate();
      say(message(error));
      return;
    }
    return childChanged();
  }
  if (PK()) await loadAll();
}

/** A code has been sent: its field comes back after a look at the sign-in with a key. */
let codeSent = false;

export async function sendCode(): Promise<void> {
  const email = typed('gate-email');
  say('');
  if (!email.includes('@')) return say('Введите e-mail');
  const button = $<HTMLButtonElement>('gate-send');
  button.disabled = true;
  button.textContent = 'Отправляю…';
  try {
    const sent: EmailCodeRequest = { email };
    const reply = await post<MailReply>('/auth/email/request', sent);
    if (!reply.ok) return say(reply.error || 'Не получилось — попробуйте ещё');
    codeSent = true;
    input('gate-code').value = ''; // of an earlier mail
    $('email-form').classList.add('sent');
    $('gate-code-row').hidden = false;
    input('gate-code').focus();
    say(unbroken(reply.lies || `Код отправлен на ${email}`), true);
  } catch {
    say('Сервер недоступен');
  } finally {
    button.disabled = false;
    button.textContent = 'Отправить код';
  }
}

/** A used code must not wait in its field for the next sign-in. */
function closeCode(): void {
  codeSent = false;
  input('gate-code').value = '';
  $('email-form').classList.remove('sent');
  $('gate-code-row').hidden = true;
  say('');
}

/** What the server is checking. A code works once: a second tap would be told that it is wrong. */
let checking: EmailVerifyRequest | null = null;

export async function verifyCode(): Promise<void> {
  const sent: EmailVerifyRequest = { email: typed('gate-email'), code: typed('gate-code') };
  if (sent.code === checking?.code && sent.email === checking.email) return;
  checking = sent;
  say('');
  try {
    const reply = await post<SignInReply>('/auth/email/verify', sent);
    if (!reply.ok) return say(reply.error || 'Неверный код');
    keep('pk', reply.key);
    if (reply.token) keep('zw_parent_token', reply.token);
    await finishParentConnection();
    closeCode();
    hideGate();
    void childChanged();
  } catch {
    say('Сервер недоступен');
  } finally {
    if (checking === sent) checking = null;
  }
}

/** Ties the child that the app handed over to the parent who has just signed in. */
export async function finishParentConnection(): Promise<void> {
  const token = read('zw_connect');
  if (!token) return;
  try {
    const sent: BindRequest = { handoff: token, name: typed('parent-child-name') || 'Ребёнок' };
    await parentApi('/parent/bind', sent);
  } catch (error) {
    // Without an answer the hand-off waits for another try. A refused one (used, too old) goes: it would lock the page.
    if (!refusal(error)) throw error;
    endHandoff();
    parentNotice(message(error));
    return;
  }
  endHandoff();
  parentNotice('Профиль подключён. Пройденные занятия сохранены.');
  try {
    const { lies } = await parentApi<{ lies?: string }>('/parent/mail');
    parentNotice(`Профиль подключён. ${lies || 'Ссылка на кабинет отправлена на вашу почту.'}`);
  } catch (error) {
    parentNotice(message(error));
  }
}

function endHandoff(): void {
  keep('zw_connect', null);
  $('parent-child-name')?.remove();
}

export function toggleKeyMode(): void {
  const byKey = $('gate-key-row').hidden;
  $('gate-key-row').hidden = !byKey;
  $('gate-send').hidden = byKey;
  $('gate-code-row').hidden = byKey || !codeSent;
}

export async function tryKey(): Promise<void> {
  const key = typed('gate-key');
  say('');
  try {
    const { status } = await fetch(`/state${KQ(key)}`, { signal: timeLimit() });
    if (status !== 200) return say('Ключ не подошёл');
  } catch {
    return say('Сервер недоступен');
  }
  keep('pk', key);
  if (read('zw_connect')) return say('Ключ принят. Чтобы подключить ребёнка, войдите по коду из письма', true);
  hideGate();
  void childChanged();
}

export function wireSignIn(): void {
  const onSubmit = (id: string, act: () => unknown): void =>
    $(id).addEventListener('submit', (event) => {
      event.preventDefault();
      act();
    });
  onSubmit('email-form', sendCode);
  onSubmit('gate-code-row', verifyCode);
  onSubmit('gate-key-row', tryKey);
  $('gate-key-mode').onclick = toggleKeyMode;
}
