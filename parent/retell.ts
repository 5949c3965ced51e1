// The card «Пересказы»: how much of the stories is told.

import { fill } from '../shared/fill';
import { timeLimit } from '../shared/time';
import type { MetricsRow, StateCopy } from '../shared/wire';
import { coverageText, isScored, mean, retellFlag, signed } from './figures';
import { $, line, make, none, tile } from './page';
import { dayText } from './week';

/** Titles of the stories by id. */
export const TITLES: Record<string, string> = Object.create(null);

export async function loadTitles(): Promise<void> {
  await Promise.all(['stories', 'card-stories'].map(loadFrom));
}

async function loadFrom(file: string): Promise<void> {
  try {
    const stories: unknown = await (await fetch(`/app/${file}.json`, { signal: timeLimit() })).json();
    for (const { id, title, part } of stories as { id: string; title: string; part?: number }[]) {
      TITLES[id] = part ? `${title} · ч.${part}` : title;
    }
  } catch {
    // the page works without titles
  }
}

const BY_LENGTH =
  '«По длине»: сервер не распознавал речь, поэтому звёзды — за длину рассказа, а факты не посчитаны. Сам пересказ можно послушать ниже.';

export function renderRetell(rows: MetricsRow[], world?: StateCopy['world']): void {
  const all = rows.filter(({ kind }) => kind === 'retell');
  const scored = all.filter(isScored);
  const last = scored[scored.length - 1];
  if (!all.length) {
    const start = world === 'rivodezod' ? 'расскажите «Историю дня»' : 'сыграйте «Матч дня»';
    fill($('retell-cov'), none(`оценённых пересказов пока нет — ${start} в приложении (нужен интернет)`));
    return;
  }
  const tiles = make('div', 'tiles');
  if (last) {
    tiles.append(
      tile(`${last.coverage}%`, 'последний охват'),
      tile(`${last.facts_caught}/${last.facts_total}`, 'фактов прозвучало'),
    );
  }
  if (scored.length > 3) {
    const coverage = scored.map((row) => row.coverage ?? 0);
    tiles.append(tile(`${signed(mean(coverage.slice(-3)) - mean(coverage.slice(0, 3)))}%`, 'динамика'));
  }
  const shown = all.slice(-8).reverse();
  fill($('retell-cov'), ...(last ? [tiles] : []), ...shown.map(retellLine));
  if (shown.some((row) => row.by_length)) $('retell-cov').append(make('p', 'note', BY_LENGTH));
}

/** Day and story, the result, and under them the share of the story as a bar. */
function retellLine(row: MetricsRow): HTMLElement {
  const flag = retellFlag(row);
  const one = line(TITLES[row.story] ?? 'история', flag || coverageText(row), flag ? 'soft' : '');
  one.classList.add('told');
  one.firstElementChild!.prepend(make('small', '', `${dayText(String(row.d ?? ''), new Date())} · `));
  if (!isScored(row)) return one;
  const share = make('i');
  share.style.width = `${Number(row.coverage) || 0}%`;
  one.append(make('span', 'bar', share));
  return one;
}
