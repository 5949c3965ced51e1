// The card «Записи ребёнка». A refresh never touches the player of a recording that is still listed.
import { fill } from '../shared/fill';
import { playFromMemory } from '../shared/play-file';
import { rw3Fmt } from '../shared/text';
import type { RecordingKind, RecordingRow } from '../shared/wire';
import { coverageText, retellFlag } from './figures';
import { $, make, none, starred } from './page';
import { PK } from './requests';
import { timeText } from './week';

const TAGS: Record<RecordingKind, string> = {
  read: 'чтение',
  retell: 'пересказ',
  'task-read': 'задача · чтение',
  'task-retell': 'задача · пересказ',
  'task-plan': 'задача · план',
};

/** The audio's address with the family key, which no other site ever gets. */
function audioAddress(audio: string): string {
  const key = PK();
  if (!key || Object.assign(make('a'), { href: audio }).origin !== location.origin) return audio;
  return `${audio}${audio.includes('?') ? '&' : '?'}key=${encodeURIComponent(key)}`;
}

function badge(row: RecordingRow): string {
  const score = row.score ?? {};
  const flag = retellFlag(score);
  if (score.mode === 'read' && score.wpm_net) {
    const pauses = score.pauses ?? null;
    const stops = pauses === null ? '' : ` · остановок ${pauses} (макс ${rw3Fmt(score.pause_max)} с)`;
    return `${score.wpm_net} прав. сл/мин · ${score.acc_pct}%${stops}`;
  }
  if (flag) return flag;
  if (score.by_length) return coverageText(score);
  return score.mode === 'retell' && (score.coverage ?? null) !== null ? `охват ${coverageText(score)}` : '';
}

const kindText = ({ kind }: RecordingRow): string => TAGS[kind] ?? 'запись';
const whenText = ({ saved }: RecordingRow): string => timeText(String(saved ?? ''), new Date());

function describe(row: RecordingRow): HTMLElement {
  const kind = String(row.kind);
  const look = kind === 'read' || kind.startsWith('task') ? 'reading' : 'retelling';
  const text = badge(row);
  return make(
    'div',
    'about',
    make('span', `tag ${look}`, kindText(row)),
    make('div', 'when', make('span', '', whenText(row)), ...(text ? [make('span', 'badge', ...starred(text))] : [])),
  );
}

function transcript(text: string): HTMLElement {
  const cut = text.length > 500 ? `${text.slice(0, 500)}…` : text;
  return make('details', '', make('summary', '', 'расшифровка записи'), make('p', '', cut));
}

interface Shown {
  line: HTMLElement;
  audio: HTMLAudioElement;
  /** What the line was drawn from. */
  from: string;
}
const shown = new Map<string, Shown>();

function draw(row: RecordingRow): Shown {
  const audio = make('audio');
  audio.controls = true;
  audio.preload = 'none';
  audio.src = audioAddress(String(row.audio));
  // To a screen reader all players are the same «play» without a name of their own.
  audio.setAttribute('aria-label', `${kindText(row)}, ${whenText(row)}`);
  const trouble = make('p', 'note');
  const one = { line: make('div', 'rec', describe(row), audio, trouble), audio, from: '' };
  watch(one, trouble);
  if (row.score?.transcript) one.line.append(transcript(row.score.transcript));
  return one;
}

/** A player that has failed stays dead: a fresh one takes its place, for the next tap. */
function watch(one: Shown, trouble: HTMLElement): void {
  const { audio } = one;
  const fresh = audio.cloneNode() as HTMLAudioElement;
  audio.onplaying = () => {
    trouble.textContent = '';
  };
  const fail = () => {
    trouble.textContent = 'Запись не загрузилась — проверьте интернет и нажмите ещё раз';
    one.audio = fresh;
    audio.replaceWith(fresh);
    watch(one, trouble);
  };
  audio.onerror = () => {
    audio.onerror = null;
    playFromMemory(audio).then(() => (audio.onerror = fail), fail);
  };
}

/** A score that came later changes the words around the player, not the player. */
function redraw(one: Shown, row: RecordingRow): void {
  one.line.firstElementChild!.replaceWith(describe(row));
  one.line.querySelector('details')?.remove();
  if (row.score?.transcript) one.line.append(transcript(row.score.transcript));
}

export function renderRecordings(rows: RecordingRow[]): void {
  const box = $('recs');
  const listed = new Set(rows.map(({ audio }) => audio));
  for (const [address, one] of shown) {
    if (listed.has(address) || !one.audio.paused) continue;
    one.line.remove();
    shown.delete(address);
  }
  if (!shown.size) fill(box, ...(rows.length ? [] : [none('пока пусто')]));
  let next = box.firstElementChild;
  for (const row of rows) {
    const from = JSON.stringify(row);
    const one = shown.get(row.audio) ?? draw(row);
    if (one.from && one.from !== from) redraw(one, row);
    one.from = from;
    shown.set(row.audio, one);
    if (one.line === next) next = next.nextElementSibling;
    else box.insertBefore(one.line, next);
  }
}

/** Called before another child's recordings are shown. */
export function clearRecordings(): void {
  for (const { audio } of shown.values()) audio.pause();
  shown.clear();
}
