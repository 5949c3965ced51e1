// The road of the twelve career steps, the trophies on their shelves, and what can be won next.

import type { Trophy } from '../../../shared/child-state';
import { RW3_COUNTRY } from '../../../shared/clubs';
import { rw3Esc, rw3Fmt, rw3Pl } from '../../../shared/text';
import { g3VitrinaHTML } from '../../games/portfolio/vitrina';
import { heading, mainButton, rw3Back } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3CupName, rw3TrophyName } from '../../rewards/names';
import { cupIcon, rw3Cup, rw3TrophyIcon } from '../../rewards/trophies';
import { words } from '../../rewards/words';
import { cupAtStake } from '../../rules/careers/record';
import { RW3, RW3_STEPS } from '../../rules/careers/tables';
import { lesson } from '../../shell/lesson';
import { $, setHTML, show } from '../../shell/page';
import { onStage, state } from '../../shell/record/state';
import './trophies.css';

/** From this step on a league title is one of several countries. */
const ABROAD = 7;

function road(): string {
  const t = rw3T().tro2;
  const { step } = rw3();
  const nodes = RW3_STEPS[state.world].map(({ name }, i) => {
    const here = i === step;
    const kind = here ? ' class="here" aria-current="step"' : i < step ? ' class="done"' : '';
    return `<li${kind}><i class="num">${i + 1}</i><b>${rw3Esc(name)}</b>${here ? `<em>${rw3Esc(t.here)}</em>` : ''}</li>`;
  });
  return `<p class="tag road-title">${rw3Esc(t.road)}</p><ol class="road">${nodes.join('')}</ol>`;
}

/** Trophies that stand as one on a shelf. */
function groups(trophies: Trophy[]): Trophy[][] {
  const found = new Map<string, Trophy[]>();
  for (const trophy of trophies) {
    const country = trophy.step >= ABROAD ? (RW3_COUNTRY[trophy.c] ?? '') : '';
    const key = `${trophy.k} ${country}`;
    const group = found.get(key);
    if (group) group.push(trophy);
    else found.set(key, [trophy]);
  }
  return [...found.values()];
}

function shelves(): string {
  const { trophies } = rw3();
  const fresh = lesson.out?.trophies ?? [];
  const cup = (group: Trophy[]): string => {
    const [first] = group as [Trophy];
    const isNew = fresh.some(({ k, step }) => k === first.k && step === first.step);
    const count = group.length > 1 ? `<em class="num">×${group.length}</em>` : '';
    return `<li${isNew ? ' class="fresh"' : ''}><span>${rw3TrophyIcon(first.k, 50)}${count}</span><b>${rw3Esc(rw3TrophyName(first))}</b></li>`;
  };
  const steps = [...new Set(trophies.map(({ step }) => step))].sort((a, b) => b - a);
  return steps
    .map((step) => {
      const row = groups(trophies.filter((trophy) => trophy.step === step)).map(cup);
      return `<section class="shelf-row"><h3>${rw3Esc(RW3_STEPS[state.world][step]?.name)}</h3><ul>${row.join('')}</ul></section>`;
    })
    .join('');
}

/** The nearest four things still to be won. */
function ahead(): string {
  const t = rw3T().tro2;
  const { step, cup } = rw3();
  const left = cupAtStake(rw3()).rounds - cup;
  const next = RW3_STEPS[state.world][step + 1];
  const items: (readonly [icon: string, text: string] | false)[] = [
    [cupIcon(50), words(t.cupLeft, { cup: rw3CupName(), n: left, w: rw3Pl(left, t.winW) })],
    !!next && [rw3Cup(onStage() ? 'star' : 'league', 50), `${rw3Esc(next.name)}: ${rw3Fmt(RW3.LADDER[step + 1])}`],
    step < 6 && [rw3TrophyIcon('call', 50), words(t.call)],
    step < RW3.UCL_FROM && [rw3TrophyIcon('ucl', 50), rw3Esc(t.ucl)],
    [rw3TrophyIcon('ball', 50), rw3Esc(t.ball)],
  ];
  const row = items.flatMap((item) => (item ? [`<li><span>${item[0]}</span><b>${item[1]}</b></li>`] : [])).slice(0, 4);
  return `<section class="shelf-row ahead"><h3>${rw3Esc(t.ahead)}</h3><ul>${row.join('')}</ul></section>`;
}

export function rw3TrophiesHTML(): string {
  const t = rw3T().tro2;
  const { length } = rw3().trophies;
  return `${rw3Back(t.topbar)}${road()}
${heading(rw3Esc(t.eyebrow), rw3Esc(t.title), `<span class="chip">${length}\u00a0${rw3Pl(length, t.troW)}</span>`)}
${g3VitrinaHTML()}
<div class="cabinet">${length ? shelves() : `<p class="nothing">${words(t.empty)}</p>`}${ahead()}</div>
<p class="note">${words(t.keep)}</p>
${mainButton('home', t.home)}`;
}

export function rw3ShowTrophies(): void {
  setHTML('s-trophies', rw3TrophiesHTML());
  show('s-trophies');
  const strip = $('s-trophies')?.querySelector<HTMLElement>('.road');
  const here = strip?.querySelector<HTMLElement>('.here');
  if (strip && here) strip.scrollLeft = here.offsetLeft - strip.clientWidth / 2 + here.offsetWidth / 2;
}
