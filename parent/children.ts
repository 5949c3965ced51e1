// The card «Дети и устройства»: whose progress is shown, new children, and codes that connect a child's phone.
import { encode } from 'uqr';
import { fill } from '../shared/fill';
import type {
  ChildAddReply,
  ChildAddRequest,
  FamilyChild,
  LinkCodeReply,
  LinkCodeRequest,
  ParentProfile,
} from '../shared/wire';
import { $, keep, make, none, read, showGate } from './page';
import { childChanged } from './refresh';
import { jget, KQ, NO_CABINET, parentApi, post, refusal } from './requests';

/** Where the child's app is found by a phone. */
const SITE = process.env.PUBLIC_SITE || location.origin;

/** Children handed over to the signed-in parent; when there are any, they are what the chips show. */
let profiles: ParentProfile[] = [];
let children: FamilyChild[] = [];
let activeChild = read('zw_pc');
/** A child who was added a moment ago: the next code is meant for them, also among profiles. */
let justAdded: string | null = null;

// ---- the child in every progress request ----

export function cq(): string {
  const known = profiles.length ? activeChild : children.some(({ id }) => id === activeChild);
  return known ? `child=${encodeURIComponent(activeChild)}` : '';
}

export function cq1(url: string): string {
  const child = cq();
  return child ? `${url}${url.includes('?') ? '&' : '?'}${child}` : url;
}

// ---- choosing ----

/** Asks for the connected profiles and selects one; false when there are none. */
export async function loadConnectedProfiles(stale: () => boolean): Promise<boolean> {
  const listed = read('zw_parent_token') ? await askProfiles() : [];
  if (stale()) return true;
  profiles = listed;
  const selected =
    profiles.find(({ child }) => child === justAdded) ??
    profiles.find(({ id }) => id === read('zw_parent_profile')) ??
    profiles[0];
  justAdded = null;
  if (selected) selectProfile(selected);
  return Boolean(selected);
}

async function askProfiles(): Promise<ParentProfile[]> {
  const token = read('zw_parent_token');
  try {
    const reply = await parentApi<{ profiles: ParentProfile[] }>('/parent/profiles');
    if (!Array.isArray(reply.profiles)) throw new Error(NO_CABINET);
    return reply.profiles;
  } catch (error) {
    // A parent who has signed in since has a new token.
    if (refusal(error) === 401 && token === read('zw_parent_token')) {
      // This one is dead for good; kept, it would stop every later refresh.
      keep('zw_parent_token', '');
      showGate((error as Error).message);
    }
    throw error;
  }
}

function selectProfile(selected: ParentProfile): void {
  // A code that was asked for before the profiles came may be another child's.
  if (activeChild !== selected.child) hideCode();
  keep('zw_parent_profile', selected.id);
  keep('pk', selected.key);
  activeChild = selected.child || '';
  showChips(
    profiles.map((profile) =>
      chip(profile === selected, [profile.name], () => {
        selectProfile(profile);
        void childChanged();
      }),
    ),
    selected.name,
  );
}

export async function loadChildren(stale: () => boolean): Promise<void> {
  // After a failure the chips keep what they show.
  const reply = await jget('/family/info').catch(() => null);
  const listed = reply?.children ?? [];
  // A list that was asked for before a child was added doesn't know that child.
  if (!reply || reply.ok === false || !Array.isArray(listed) || stale()) return;
  children = listed;
  if (!children.some(({ id }) => id === activeChild)) activeChild = children[0]?.id ?? '';
  keep('zw_pc', activeChild);
  renderKids();
}

function chip(active: boolean, content: (Node | string)[], pick: () => void): HTMLElement {
  const button = make('button', 'kid', ...content);
  button.type = 'button';
  button.setAttribute('aria-pressed', String(active));
  button.onclick = pick;
  return button;
}

/** Draws the chips, and over the cards the name of the child they are about. A keyboard keeps its place among them. */
function showChips(chips: HTMLElement[], name = ''): void {
  const box = $('kids-chips');
  const focused = [...box.children].indexOf(document.activeElement!);
  fill(box, ...chips);
  chips[focused]?.focus({ preventScroll: true });
  $('whose').textContent = name;
}

export function renderKids(): void {
  const chips = children.map(({ id, name, grade }) =>
    chip(
      id === activeChild,
      [
        make('b', '', name),
        ...(grade ? [make('span', '', `класс ${String(grade).replace(/класс/i, '').trim()}`)] : []),
      ],
      () => pickChild(id),
    ),
  );
  const hint = 'Показаны общие данные семьи. Если детей несколько — добавьте их, у каждого будет свой прогресс';
  showChips(chips.length ? chips : [none(hint)], children.find(({ id }) => id === activeChild)?.name);
}

export function pickChild(id: string): void {
  activeChild = id;
  keep('zw_pc', id);
  renderKids();
  void childChanged();
}

// ---- adding a child ----

export async function addChild(): Promise<void> {
  const [name, grade, button] = [$<HTMLInputElement>('kid-name'), $<HTMLInputElement>('kid-grade'), $('kid-add')];
  if (!name.value.trim()) {
    name.focus();
    return;
  }
  if (button.hasAttribute('disabled')) return;
  button.setAttribute('disabled', '');
  button.textContent = '…';
  $('kid-note').textContent = '';
  try {
    const sent: ChildAddRequest = { name: name.value.trim(), grade: grade.value.trim() };
    // Each profile may have a family of its own, which may know the child by another name.
    const own = profiles.find((profile) => profile.name === sent.name);
    const reply = await post<ChildAddReply>(`/family/child${KQ(own?.key)}`, { ...sent, id: own?.child });
    if (!reply.ok) {
      $('kid-note').textContent = reply.error || 'Не получилось — попробуйте ещё';
      return;
    }
    // The server takes a known name for the same child, whose class has changed. A second child needs a fuller name.
    const known = children.find(({ id }) => id === reply.child);
    // A profile doesn't tell the child's class: then any class that was typed counts as a change.
    const moved = sent.grade && sent.grade !== String(known?.grade);
    if (known || profiles.some(({ child }) => child === reply.child)) {
      const news = moved ? ', класс изменён' : '';
      $('kid-note').textContent = `${sent.name} уже есть${news}. Если это другой ребёнок, впишите имя полнее`;
      if (!moved) return;
    }
    name.value = grade.value = '';
    activeChild = justAdded = reply.child;
    keep('zw_pc', activeChild);
    void childChanged();
  } catch {
    $('kid-note').textContent = 'Сервер недоступен'; // the fields keep what was typed
  } finally {
    button.removeAttribute('disabled');
    button.textContent = '+';
  }
}

// ---- a code for the child's phone ----

/** Counts the taps for a code and the changes of child: an answer from before the last of them is stale. */
let codeTurn = 0;
/** The server accepts a code for 15 minutes. Then the code leaves the screen, so that nobody tries it any more. */
const HOLDS = 15 * 60_000;
let runsOut = 0;

export async function makeLinkCode(): Promise<void> {
  if (!activeChild) return showCode('Сначала добавьте и выберите ребёнка');
  const turn = ++codeTurn;
  let reply: LinkCodeReply;
  try {
    const sent: LinkCodeRequest = { child: activeChild };
    reply = await post<LinkCodeReply>(`/link/code${KQ()}`, sent);
  } catch {
    reply = { ok: false, error: 'Сервер недоступен' };
  }
  if (turn !== codeTurn) return;
  if (reply.ok) showCode(String(reply.code), `${SITE}/app/?link=${encodeURIComponent(reply.code)}`);
  else showCode(reply.error || 'Ошибка');
}

function showCode(text: string, address = ''): void {
  clearTimeout(runsOut);
  if (address) runsOut = window.setTimeout(() => showCode('Код устарел — возьмите новый'), HOLDS);
  $('link-out').hidden = false;
  $('link-code').textContent = text;
  $('link-code').classList.toggle('digits', Boolean(address));
  fill($('link-qr'), ...(address ? drawQr(address) : []));
}

/** A code on screen belongs to the child it was made for. */
export function hideCode(): void {
  codeTurn++;
  clearTimeout(runsOut);
  $('link-out').hidden = true;
}

/** The address as a picture: 4 px a module, a margin of 2 px. */
function drawQr(text: string): Node[] {
  try {
    const { data, size } = encode(text, { ecc: 'M', border: 0 });
    const side = size * 4 + 4;
    const dark = data.flatMap((row, y) => row.map((on, x) => (on ? `M${x * 4 + 2} ${y * 4 + 2}h4v4h-4z` : '')));
    const box = make('div');
    box.innerHTML =
      `<svg width="${side}" height="${side}" viewBox="0 0 ${side} ${side}" shape-rendering="crispEdges" ` +
      `role="img" aria-label="QR-код"><path fill="#fff" d="M0 0h${side}v${side}H0z"/><path d="${dark.join('')}"/></svg>`;
    return [...box.childNodes];
  } catch {
    return []; // the digits are enough
  }
}
