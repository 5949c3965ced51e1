// One refresh of everything the parent sees about the selected child.

import { dayMonth, localDay } from '../shared/dates';
import { fill } from '../shared/fill';
import { RW3_ARTISTS } from '../shared/names';
import { rw3Pl, unbroken } from '../shared/text';
import type { MetricsRow, RecordingRow, StateCopy } from '../shared/wire';
import { drawChart } from './chart';
import { cq, cq1, hideCode, loadChildren, loadConnectedProfiles } from './children';
import { $, line, make, none, parentNotice, tile } from './page';
import { clearRecordings, renderRecordings } from './recordings';
import { jget, jgetList, PK, UNAUTHORIZED } from './requests';
import { renderRetell } from './retell';
import { timeText, weekLines } from './week';

/** The measurements as they came last; null before any did. */
let METRICS: MetricsRow[] | null = null;

/** The cards that hold one child's figures, with what they say before any came. */
const CARDS = ['updated', 'w-total', 'w-base', 'w-gold', 'w-events', 'chart', 'wcpm-stats', 'chart-note', 'retell-cov']
  .concat('weekly', 'season', 'cards', 'recs')
  .map((id) => ({ id, first: $(id).innerHTML }));

/** Whose figures stand on the page: family and child. */
let shownFor: string | null = null;

/** The notice of a refresh that failed; the next good one takes it away. */
let failure: string | null = null;

export function firstTexts(): void {
  for (const { id, first } of CARDS) $(id).innerHTML = first;
  $('w-b').style.width = $('w-g').style.width = '0';
  $('season-card').hidden = true;
  clearRecordings();
  hideCode();
  METRICS = null;
  shownFor = null;
}

/** One refresh: whose progress it is about, then the child's own record, then what the server has measured and kept.
 *  What doesn't come leaves its cards as they are. */
export async function loadAllInner(stale: () => boolean): Promise<void> {
  if (!(await chooseChild(stale)) || stale()) return;
  const who = `${PK()} ${cq()}`;
  if (shownFor !== null && shownFor !== who) firstTexts();
  const isFirst = shownFor === null;

  // Asked for together, shown in order.
  const asked = {
    record: askRecord(),
    metrics: jgetList<MetricsRow>(cq1('/metrics')).catch(() => null),
    recordings: jgetList<RecordingRow>(cq1('/recordings')).catch(() => null),
  };
  const record = await asked.record;
  if (stale()) return;
  $('updated').textContent = statusOf(record);
  const state = typeof record === 'string' ? null : record;
  if (state?.empty) {
    // Or «считаю…» would stand forever, and so would «сервер не ответил» of an earlier refresh.
    if (!METRICS) renderMeasured(null, []);
    if (!$('recs').querySelector('audio')) renderRecordings([]);
    return;
  }
  shownFor = who;
  if (state) {
    renderToday(state);
    renderSeason(state);
  }

  const metrics = await asked.metrics;
  if (stale()) return;
  METRICS = metrics ?? METRICS;
  if (state || metrics) renderMeasured(state, METRICS);
  else if (isFirst) showNoAnswer(NEVER_CAME);
  const recordings = await asked.recordings;
  if (recordings && !stale()) renderRecordings(recordings);
}

/** False when nobody knows whose progress to show; the parent is told. */
async function chooseChild(stale: () => boolean): Promise<boolean> {
  try {
    if (!(await loadConnectedProfiles(stale))) await loadChildren(stale);
  } catch (error) {
    failure = (error as Error).message;
    parentNotice(failure, true);
    if (shownFor === null) {
      $('updated').textContent = NO_SERVER;
      showNoAnswer(NEVER_CAME);
    }
    return false;
  }
  if ($('parent-notice')?.textContent === failure) $('parent-notice').remove();
  failure = null;
  return true;
}

const NO_SERVER = 'сервер недоступен — попробуйте позже';

/** The child's record, or why none came, in the words of the status line. */
async function askRecord(): Promise<StateCopy | string> {
  try {
    return withLists(await jget(cq1('/state')));
  } catch (error) {
    return (error as Error).message === UNAUTHORIZED ? 'ключ не подошёл — войдите заново' : NO_SERVER;
  }
}

function statusOf(record: StateCopy | string): string {
  if (typeof record === 'string') return record;
  if (record.empty)
    return unbroken(
      'Занятия пока не получены с телефона. Откройте «Родителям» в приложении ребёнка и подключите профиль.',
    );
  return `обновлено: ${record.savedAt ? timeText(String(record.savedAt), new Date()) : '—'}`;
}

/** The record as a device once sent it: what should be a list may be anything. */
function withLists(record: Record<string, unknown>): StateCopy {
  const list = (value: unknown): object[] =>
    Array.isArray(value) ? value.filter((one) => one && typeof one === 'object') : [];
  return { ...record, events: list(record.events), owned: list(record.owned), wcpm: list(record.wcpm) } as StateCopy;
}

/** The cards that set the server's measurements beside the child's record. */
function renderMeasured(state: StateCopy | null, metrics: MetricsRow[] | null): void {
  const rows = metrics ?? [];
  const net = rows.filter(({ kind, wpm_net }) => kind === 'read' && wpm_net);
  drawChart(net, state?.wcpm ?? [], state?.grade, state?.world);
  renderRetell(rows, state?.world);
  renderWeek(state, rows);
  if (!metrics) showNoAnswer(state?.wcpm?.length ? ['retell-cov'] : ['chart', 'retell-cov']);
}

const NEVER_CAME = ['chart', 'retell-cov', 'weekly', 'recs'];

/** A lost connection doesn't mean that there are no lessons. */
function showNoAnswer(cards: string[]): void {
  for (const id of cards) fill($(id), none('сервер не ответил'));
}

function renderToday(state: StateCopy): void {
  const now = new Date();
  const base = state.base ?? 10;
  const earned = state.goldDay && state.goldDay !== localDay(now) ? 0 : (state.gold ?? 0);
  const cap = state.capDay ?? 35;
  $('w-total').textContent = String(base + earned);
  $('w-base').textContent = String(base);
  $('w-gold').textContent = String(earned);
  $('w-b').style.width = `${(base / cap) * 100}%`;
  $('w-g').style.width = `${(earned / cap) * 100}%`;
  const today = (state.events ?? []).filter(({ d }) => d === dayMonth(now));
  fill(
    $('w-events'),
    ...(today.length
      ? today.map(({ t, v }) => line(t, v ? `${v} мин` : '', 'won'))
      : [none('сегодня занятий ещё не было')]),
  );
}

/** Names of the cards of the world that the child lives in; only footballers have a list of their own. */
function cardNames({ world, owned, rw3 }: StateCopy): string[] {
  if (world !== 'rivodezod') return (owned ?? []).map(({ name }) => name);
  return RW3_ARTISTS.filter(({ id }) => rw3?.cards?.[id]).map(({ n }) => n);
}

function renderSeason(state: StateCopy): void {
  const names = cardNames(state);
  $('season-card').hidden = false;
  fill(
    $('season'),
    tile(`${state.match ?? 0}/10`, state.world === 'rivodezod' ? 'выступление сезона' : 'матч сезона'),
    tile(state.stars ?? 0, rw3Pl(state.stars ?? 0, ['звезда в игре', 'звезды в игре', 'звёзд в игре'])),
    tile(names.length, rw3Pl(names.length, ['карточка', 'карточки', 'карточек'])),
  );
  $('cards').textContent = names.join(' · ');
}

function renderWeek(state: StateCopy | null, metrics: MetricsRow[]): void {
  fill(
    $('weekly'),
    ...(state
      ? weekLines(state, metrics, new Date()).map(({ text, value, kind }) =>
          kind ? make('p', `advice ${kind}`, text) : line(text, value),
        )
      : [none('данных пока нет')]),
  );
}
