// The lesson's facts as the story of a match.

import { rw3Esc, rw3Fmt, rw3Pl } from '../../../shared/text';
import { rw3, rw3T } from '../../rewards/bound';
import { cardFace, rw3CardInfo } from '../../rewards/cards';
import { words } from '../../rewards/words';
import { type LessonResult, rw3NextNeed } from '../../rules/careers/lesson';
import { rw3Lineup } from '../../rules/careers/record';
import { onStage, state } from '../../shell/record/state';

/** Name of a lesson whose goals are no facts told. */
export const kindName = ({ kind }: Pick<LessonResult, 'kind'>): string => rw3T().match.kind[kind];

/** Facts told as the goals of the match, minute by minute; then the chance that was missed. */
export function chronicle(out: LessonResult): string {
  const { match: t, factW } = rw3T();
  const { kind, goals, stars, told, total, caught } = out;
  if (kind !== 'retell') {
    const s = '★'.repeat(stars) + '☆'.repeat(3 - stars);
    const text = words(t.nonRetell, { k: kindName(out), s, g: goals, gw: rw3Pl(goals, t.goalW) });
    return `<p class="card plain">${text}</p>`;
  }
  if (!caught.length) return '';
  const partners = rw3Lineup(rw3(), state.world);
  const rows = caught.map((fact, i) => {
    const minute = Math.round(4 + (i * 84) / Math.max(1, caught.length) + ((i * 37) % 7));
    const partner = partners.length ? partners[i % partners.length]! : '';
    const who = partner ? words(t.who, { p: rw3CardInfo(partner).n }) : rw3Esc(t.whoSolo);
    return `<li><span class="minute">${partner && cardFace(partner)}<em class="num">${rw3Fmt(minute)}${onStage() ? '″' : '′'}</em></span><p>${words('«{f}»', { f: fact })}<small>${who}</small></p></li>`;
  });
  // A fact can be told in one attempt and missed in the next: it is no missed chance then.
  const missed = stars < 3 && out.missed.find((fact) => !caught.includes(fact));
  if (missed) {
    const k = rw3NextNeed(stars, told, total);
    const need = k ? words(t.need, { n: k, facts: rw3Pl(k, factW), s: '★'.repeat(stars + 1) }) : '';
    rows.push(
      `<li class="missed"><span class="minute">—</span><p>${words(t.miss, { f: missed })}<small>${need}${words(t.again)}</small></p></li>`,
    );
  }
  const scaled = goals < told ? words(t.goalsCap, { g: goals }) : '';
  return `<section class="card chronicle"><h2>${words(t.goalsT, { n: told, m: total })}${scaled}</h2><ol>${rows.join('')}</ol></section>`;
}
