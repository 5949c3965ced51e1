// The season's ceremony: the main trophy, the season in four numbers, everything won.

import { rw3Esc, rw3Fmt, rw3Pl } from '../../../shared/text';
import { mainButton } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3League, rw3TrophyName } from '../../rewards/names';
import { honours } from '../../rewards/scenes';
import { rw3Cup, rw3TrophyIcon } from '../../rewards/trophies';
import { words } from '../../rewards/words';
import { RW3 } from '../../rules/careers/tables';
import { setHTML, show } from '../../shell/page';
import { sndStar } from '../../shell/sound';
import { confetti } from '../../shell/wallet/wallet';
import { lineId, rw3Line } from '../voice';
import './final.css';

/** The first of these that the season has brought is its main trophy. Each has its own line of the narrator. */
const MAIN = { champ: '17', silver: '18', bronze: '19', rise: '21' } as const;
const mainKinds = Object.keys(MAIN) as (keyof typeof MAIN)[];

const seasonTrophies = () => rw3().trophies.filter(({ s }) => s === rw3().season.n);

export function rw3FinalHTML(): string {
  const { pts, season, pick, window: market } = rw3();
  const { final: t, ptW } = rw3T();
  const got = seasonTrophies();
  const kind = mainKinds.find((k) => got.some((trophy) => trophy.k === k));
  const main = kind && got.find((trophy) => trophy.k === kind);
  const title = main ? `${rw3TrophyName(main)}!` : t.plain;
  const sub = kind ? words(t[`sub_${kind}`]) : words(t.subPlain, { p: season.rank });
  const earned = pts - season.pts0;
  const figure = (n: number | string, label: string): string =>
    `<li><b class="num">${rw3Esc(n)}</b><span>${rw3Esc(label)}</span></li>`;
  const why = (k: string): string => (`why_${k}` in t ? t[`why_${k}` as 'why_champ'] : '');
  const won = got.map(
    (trophy, i) =>
      `<li style="animation-delay:${(0.4 + 0.2 * i).toFixed(1)}s">${rw3TrophyIcon(trophy.k, 44)}<p><b>${rw3Esc(rw3TrophyName(trophy))}</b><small>${rw3Esc(why(trophy.k))}</small></p></li>`,
  );
  const eyebrow = `<p class="tag">${words(t.eyebrow, { n: season.n, lg: rw3League(season.step, pick.football) })}</p>`;
  return `${honours(eyebrow, main ? rw3TrophyIcon(main.k, 124) : rw3Cup('league', 124), !!main)}
<div class="ceremony below"><h2>${words(title)}</h2><p class="sub">${sub}</p></div>
${rw3Line(lineId(kind ? MAIN[kind] : '21'))}
<ul class="card figures">${figure(RW3.TOURS, t.tours)}${figure(season.goals, rw3Pl(season.goals, t.goalW))}${figure(season.wins, rw3Pl(season.wins, t.wins))}${figure(`+${rw3Fmt(earned)}`, rw3Pl(earned, ptW))}</ul>
${won.length ? `<ul class="card awards">${won.join('')}</ul>` : ''}
<p class="note">${words(t.keep)}</p>
${mainButton('window', market && market.next !== null ? t.toWindow : t.toRenew)}`;
}

export function rw3ShowFinal(): void {
  setHTML('s-final', rw3FinalHTML());
  show('s-final');
  for (const i of [0, 1, 2]) setTimeout(sndStar, i * 180, i);
  if (seasonTrophies().some(({ k }) => k === 'champ' || k === 'cup' || k === 'ucl')) setTimeout(confetti, 300);
}
