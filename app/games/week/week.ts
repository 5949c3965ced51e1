// The week card: what the child has done from Monday to Sunday.

import type { Trophy, WeekRecord } from '../../../shared/child-state';
import { addDays, weekDay } from '../../../shared/dates';
import { rw3Esc, rw3Fill } from '../../../shared/text';
import { STORIES } from '../../content/shelf';
import { rw3, rw3Today } from '../../rewards/bound';
import { rw3TrophyName } from '../../rewards/names';
import { words } from '../../rewards/words';
import { rw3Date } from '../../rules/careers/record';
import { g3Week, g3WeekAny } from '../../rules/rounds/budget';
import { g3Title } from '../../rules/rounds/record';
import { __shownAt, activeScreen, setHTML, show } from '../../shell/page';
import { saveState } from '../../shell/record/state';
import { g3 } from '../bound';
import { G3_FRAME } from '../frame/frame';
import { G3_ICON } from '../icons';
import { backBar, dock, g3ShowBig, returnTo } from '../screens';
import { g3Say } from '../texts/say';
import { G3_TXTC } from '../texts/tables';
import { worldTexts } from '../texts/texts';
import { weekFriend } from './friend';
import './week.css';

type Which = 'cur' | 'prev';

/** The week that the screen shows. */
let G3_WK: Which = 'cur';
/** Last week's card opens by itself only a while after the start. */
let G3_WK_READY = false;
/** Time of the last press anywhere, on the page's own clock. */
let G3_TAP_AT = 0;

/** From Thursday on (0 is Monday) the card no longer says of an empty week that it is only beginning. */
const HALF_WEEK = 3;

/** A week with so many days of retelling counts. */
const DAYS_COUNTED = 3;

export function g3WeekData(which: Which): WeekRecord | null {
  const cur = g3Week(g3(), rw3Today());
  return which === 'prev' ? g3().wk.prev : cur;
}

const dayOf = (date: string): number => Number(date.slice(8));
const monthOf = (date: string): string => G3_TXTC.months[Number(date.slice(5, 7)) - 1] ?? '';
/** On one line, at any width. */
const dateOf = (date: string): string => `${dayOf(date)}\u00a0${monthOf(date)}`;

/** «14–20 декабря» or «28 декабря – 3 января». */
export function g3WeekRange(monday: string): string {
  const sunday = addDays(monday, 6);
  const same = monthOf(monday) === monthOf(sunday);
  return same ? `${dayOf(monday)}–${dateOf(sunday)}` : `${dateOf(monday)} – ${dateOf(sunday)}`;
}

/** A season takes ten days: no more have ended since last week began. */
const SEASONS = 2;

/** Trophies carry no year: their season tells them from trophies that were won on the same date in an earlier year. */
export function g3WeekTrophies({ w }: WeekRecord): Trophy[] {
  const { trophies, season } = rw3();
  const days = [0, 1, 2, 3, 4, 5, 6]
    .map((i) => addDays(w, i))
    .filter((date) => date <= rw3Today())
    .map((date) => rw3Date({ date }));
  return trophies.filter(({ d, s }) => days.includes(d) && s >= season.n - SEASONS);
}

const daysDone = ({ d }: WeekRecord): number => d.filter(Boolean).length;

function dayCells({ d }: WeekRecord): string {
  const cells = G3_TXTC.days.map((name, i) =>
    d[i]
      ? `<li class="lit" aria-label="${name} ✓"><i>${G3_ICON.check}</i><b aria-hidden="true">${name}</b></li>`
      : `<li aria-label="${name}"><i></i><b aria-hidden="true">${name}</b></li>`,
  );
  return `<ol class="week-days">${cells.join('')}</ol>`;
}

const counted = (week: WeekRecord): string =>
  daysDone(week) >= DAYS_COUNTED ? `<p class="week-stamp">${G3_TXTC.wk.counted}</p>` : '';
const daysLine = (week: WeekRecord): string =>
  `<p class="week-sum">${rw3Fill(G3_TXTC.wk.days, { n: daysDone(week) })}</p>`;

function tiles({ m, v, f }: WeekRecord): string {
  const t = worldTexts().wk;
  // The word stands first: «Матчей 3», not «3 Матчей».
  const tile = (n: number, label: string): string => `<li><span>${label}</span><b class="num">${rw3Esc(n)}</b></li>`;
  return `<ul class="week-tiles">${tile(m, t.m)}${tile(v, t.v)}${tile(f, t.f)}</ul>`;
}

/** A row for each thing that happened in the week. */
function rows(week: WeekRecord): string {
  const t = G3_TXTC.wk;
  const { s, sid, r, au, lv } = week;
  const story = STORIES.find(({ id }) => id === sid);
  const levels = lv.map((entry) => {
    const [game = '', level] = entry.split(':');
    return rw3Fill(t.lvV, { g: g3Title(game), l: level }).replace(/ /g, '\u00a0');
  });
  const found: [label: string, value: string][] = [
    [t.best, s > 0 ? '★'.repeat(s) + (story ? ` · «${story.title}»` : '') : ''],
    [t.rec, r > 0 || au > 0 ? rw3Fill(t.recV, { r, a: au }) : ''],
    [t.lv, levels.join(', ')],
    [t.tro, g3WeekTrophies(week).map(rw3TrophyName).join(', ')],
  ];
  const list = found.flatMap(([label, value]) =>
    value ? [`<li><span>${label}</span><b>${words(value)}</b></li>`] : [],
  );
  return list.length ? `<ul class="week-rows">${list.join('')}</ul>` : '';
}

export function g3WeekHTML(which: Which): string {
  const week = g3WeekData(which);
  if (!week) return '';
  const t = G3_TXTC.wk;
  const other: Which = which === 'prev' ? 'cur' : 'prev';
  const turn = g3WeekData(other) ? `<button class="soft week-turn" data-g3="week-${other}">${t[other]}</button>` : '';
  return `${backBar(t.title)}
<div class="week-head">${weekFriend(daysDone(week))}<p class="tag">${t.title}</p><h2>${g3WeekRange(week.w)}</h2></div>
<section class="card week-card">${dayCells(week)}${counted(week)}${daysLine(week)}
${g3WeekAny(week) ? tiles(week) + rows(week) : `<p class="week-empty">${weekDay(rw3Today()) < HALF_WEEK ? t.empty : t.emptyLate}</p>`}</section>
<p class="note week-total">${rw3Fill(t.total, { n: rw3().days || 0 })}</p>
${turn}${dock('show')}`;
}

/** Shows a week; `from` becomes the screen to return to. */
export function g3ShowWeek(which: Which, from?: string): void {
  G3_WK = which === 'prev' && g3WeekData('prev') ? 'prev' : 'cur';
  if (from) returnTo(from);
  setHTML('s-week', g3WeekHTML(G3_WK));
  show('s-week');
}

export function g3WeekBig(): void {
  const week = g3WeekData(G3_WK);
  if (!week) return;
  g3ShowBig(
    `${weekFriend(daysDone(week))}<p class="tag">${G3_TXTC.wk.title}</p><h2>${g3WeekRange(week.w)}</h2>${dayCells(week)}<p class="week-huge">${rw3Esc(worldTexts().wk.f)}<b class="num">${rw3Esc(week.f)}</b></p>${counted(week)}${daysLine(week)}`,
  );
}

/** Shows last week's card, once. */
export function g3WeekCheck(): boolean {
  const week = g3WeekData('prev');
  const { wk } = g3();
  if (!week || week.w === wk.seen) return false;
  wk.seen = week.w;
  saveState();
  g3ShowWeek('prev', 's-home');
  g3Say('140');
  if (daysDone(week) >= DAYS_COUNTED) g3Say('141');
  return true;
}

/** Shows last week's card if the child is at home and does nothing. `at`: when home has opened. After a later tap or
 *  change of screen the card waits. */
export function g3WeekHome(at?: number): void {
  if (at !== undefined && (at !== __shownAt || G3_TAP_AT > at + 50)) return;
  if (G3_WK_READY && activeScreen() === 's-home' && !rw3().window && !G3_FRAME) g3WeekCheck();
}

export function wireWeek(): void {
  document.addEventListener(
    'pointerdown',
    () => {
      G3_TAP_AT = performance.now();
    },
    true,
  );
  setTimeout(() => {
    G3_WK_READY = true;
    g3WeekHome();
  }, 900);
}
