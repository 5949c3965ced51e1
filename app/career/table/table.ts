// The league table. After a match the rows slide from their places before the tour to their new ones.

import type { TableRow } from '../../../shared/child-state';
import { rw3Esc, rw3Pl } from '../../../shared/text';
import { bringIntoView, heading, mainButton, rw3Back } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3Mark } from '../../rewards/crest';
import { botIndex, rw3BotCity, rw3BotName, rw3CupName, rw3League } from '../../rewards/names';
import { cupIcon, rw3CupDots } from '../../rewards/trophies';
import { words } from '../../rewards/words';
import { rw3Order } from '../../rules/careers/season';
import { RW3 } from '../../rules/careers/tables';
import { lesson } from '../../shell/lesson';
import { $, calm, setHTML, show } from '../../shell/page';
import { onStage, saveState } from '../../shell/record/state';
import { sndStar } from '../../shell/sound';
import { lineId, rw3Line } from '../voice';
import './table.css';
import { clamp } from '../../../shared/values';

/** Where the table was last opened from. */
export let RW3_FROM: 'home' | 'match' = 'home';
/** All sixteen rows are shown; kept for later openings. */
let RW3_FULL = false;

/** Places gained in the last match; 0 when the table wasn't opened from its result. */
function gain(): number {
  const tour = RW3_FROM === 'match' && lesson.out?.tour;
  return tour ? tour.placeBefore - tour.place : 0;
}

function power(id: string): string {
  const t = rw3T().table;
  const p = RW3.POWER[botIndex(id)] ?? 1;
  const dots = [1, 2, 3, 4, 5].map((i) => `<i class="power-dot${i <= p ? ' on' : ''}"></i>`).join('');
  const city = onStage() ? `${rw3Esc(rw3BotCity(id))} · ` : '';
  return `${city}<span class="power" role="img" aria-label="${words(t.powerAria, { n: p })}">${dots}</span>`;
}

function row({ id, w, d, l, f, a, pts }: TableRow, index: number, risen: number): string {
  const t = rw3T().table;
  const me = id === 'me';
  const name = !me ? rw3BotName(id, rw3().season) : onStage() ? t.meName : rw3().pick.football;
  const under = me ? rw3Esc(t.you) + (risen > 0 ? ` <em>▲ ${risen}</em>` : '') : power(id);
  const cell = (text: string | number, kind: string): string =>
    `<span role="cell" class="${kind}">${rw3Esc(text)}</span>`;
  const medal = ['gold', 'silver', 'bronze'][index] ?? '';
  return `<div role="row" class="row-club${me ? ' mine' : ''}" data-row="${rw3Esc(id)}">${cell(index + 1, `place num ${medal}`)}<span role="cell" class="club">${rw3Mark(id, 24)}<span><b>${rw3Esc(name)}</b><small>${under}</small></span></span>${cell(w + d + l, 'played')}${cell(onStage() ? f : `${f}:${a}`, 'goals')}${cell(pts, 'pts num')}</div>`;
}

/** The leaders and the child's neighbours; a gap stands between rows that aren't next to each other. */
function rows(order: TableRow[], me: number): string {
  const risen = gain();
  const shown = order.map((_, i) => i).filter((i) => RW3_FULL || i < 6 || Math.abs(i - me) <= 1);
  return shown
    .map((i, n) => {
      const gap = n > 0 && shown[n - 1] !== i - 1 ? '<p class="gap" aria-hidden="true">⋯</p>' : '';
      return gap + row(order[i]!, i, risen);
    })
    .join('');
}

function note(order: TableRow[], me: number): string {
  const t = rw3T().table;
  if (!rw3().season.tour) return words(t.noteStart);
  const n = order[0]!.pts - order[me || 1]!.pts;
  return words(me ? t.notePlace : t.noteFirst, { p: me + 1, n, w: rw3Pl(n, t.ptW) });
}

export function rw3TableHTML(): string {
  const rw = rw3();
  const t = rw3T().table;
  const { season } = rw;
  const order = rw3Order(season.table);
  const me = order.findIndex(({ id }) => id === 'me');
  const first = !rw.seen.rule;
  if (first) {
    rw.seen.rule = 1;
    saveState();
  }
  const league = `${rw3Esc(rw3League(season.step, rw.pick.football))} · ${words(t.season, { n: season.n })}`;
  const over = rw.window && season.endedAt;
  const column = (text: string): string => `<span role="columnheader">${rw3Esc(text)}</span>`;
  return `${rw3Back(t.topbar)}
${heading(league, rw3Esc(t.title), `<span class="chip">${words(season.tour ? t.after : t.start, { n: season.tour })}</span>`)}
<div class="card league-table" role="table" aria-label="${rw3Esc(t.title)}"><div role="row" class="row-club heads">${column('#')}${[t.colClub, t.colP, t.colG, t.colPts].map(column).join('')}</div>${rows(order, me)}</div>
<button class="soft fold" data-rw3="full" aria-expanded="${RW3_FULL}">${rw3Esc(RW3_FULL ? t.fold : t.full)}</button>
${first ? rw3Line(lineId('35')) : ''}
<p class="note strong">${note(order, me)} ${words(t.noteRule)}</p>
<p class="note">${words(t.bots)}</p>
<section class="card cup-panel">${cupIcon(36)}<p class="grow"><b>${rw3Esc(rw3CupName())}</b><small>${rw3Esc(t.cupNote)}</small></p>${rw3CupDots()}</section>
${over ? mainButton('final', t.toFinal, 'id="rw3-to-final"') : mainButton('done', t.home, 'id="btn-home-after"')}`;
}

export function rw3ShowTable(from: 'home' | 'match' = 'home'): void {
  RW3_FROM = from;
  setHTML('s-table', rw3TableHTML());
  show('s-table');
  bringIntoView('#s-table .mine');
  slideRows();
}

/** Switches between all rows and the short table, and keeps the scroll position. */
export function foldTable(): void {
  RW3_FULL = !RW3_FULL;
  const screen = $('s-table');
  const top = screen?.scrollTop ?? 0;
  setHTML('s-table', rw3TableHTML());
  if (!screen) return;
  screen.scrollTop = top;
  screen.querySelector<HTMLElement>('.fold')?.focus({ preventScroll: true });
}

function slideRows(): void {
  const tour = RW3_FROM === 'match' && lesson.out?.tour;
  const shown = Array.from(document.querySelectorAll<HTMLElement>('#s-table [data-row]'));
  const height = shown[0]?.offsetHeight ?? 0;
  if (!tour || !height || calm()) return;
  const before = rw3Order(tour.tableBefore).map(({ id }) => id);
  const now = rw3Order(rw3().season.table).map(({ id }) => id);
  const moved = shown.filter((row) => {
    const id = row.dataset.row!;
    const steps = clamp(before.indexOf(id) - now.indexOf(id), -6, 6);
    if (!steps) return false;
    // Painted as a layer of its own now, while everything rests, and only shifted later.
    row.style.willChange = 'transform';
    row.style.transform = `translateY(${steps * height}px)`;
    return true;
  });
  setTimeout(() => {
    for (const row of moved) {
      row.classList.add('sliding');
      row.style.transform = '';
    }
    if (tour.place < tour.placeBefore) sndStar(2);
  }, 400);
}
