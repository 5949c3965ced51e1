// The transfer window: offers of new clubs, a call that keeps the club, or the renewal of the contract.

import type { TransferWindow } from '../../../shared/child-state';
import { rw3Esc, rw3Fmt, rw3Pl } from '../../../shared/text';
import { mainButton } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3Crest, rw3Face, rw3Initial } from '../../rewards/crest';
import { rw3MyName } from '../../rewards/names';
import { evening, honours, supporters } from '../../rewards/scenes';
import { rw3TrophyIcon } from '../../rewards/trophies';
import { words } from '../../rewards/words';
import { type Offer, RW3, RW3_STEPS } from '../../rules/careers/tables';
import { partnersOf, partnersToCome } from '../../rules/careers/transfer';
import { setHTML, show } from '../../shell/page';
import { onStage, state } from '../../shell/record/state';
import { lineId, rw3Line } from '../voice';
import { rw3Offer } from './offers';
import './ritual.css';

const heading = (eyebrow: string, title: string): string => `<p class="tag">${eyebrow}</p><h2>${title}</h2>`;

function ceremonyHead(eyebrow: string, title: string): string {
  return `${evening()}<div class="ceremony">${heading(eyebrow, title)}</div>`;
}

export function rw3WindowHTML(): string {
  const market = rw3().window;
  if (!market) return '';
  if (market.next === null) return renewal();
  const [only] = market.offers;
  const call = market.offers.length === 1 && only !== undefined ? rw3Offer(state.world, only) : null;
  return call?.keep ? keepOffer(call, only!) : offers(market, market.next);
}

function renewal(): string {
  const { win: t, ptW, goalStep } = rw3T();
  const { pts, step } = rw3();
  // Game rounds can lift the points over the threshold after the final: it stays a renewal then.
  const missing = Math.max(0, (RW3.LADDER[step + 1] ?? 0) - pts);
  const above = RW3_STEPS[state.world][step + 1];
  // Where the next step is an honour and no new club, the sentence names that step.
  const need = above?.offers[0]?.keep ? `${goalStep} — {n} {w}` : t.renewNeed;
  const next = above ? words(need, { s: above.name, n: rw3Fmt(missing), w: rw3Pl(missing, ptW) }) : words(t.renewTop);
  const club = rw3MyName();
  const [before = '', after = ''] = t.renewWhat.split('{club}');
  return `${ceremonyHead(rw3Esc(t.eyebrow), rw3Esc(t.renewT))}${rw3Line(lineId('23'))}
<section class="card panel own">${mark(club, 96)}<p>${rw3Esc(before)}<b>${rw3Esc(club)}</b>${words(after)}</p><small>${next}</small></section>
${supporters(club)}${mainButton('stay', t.renewGo)}`;
}

function keepOffer({ n, trophy = 'call' }: Offer, idx: number): string {
  const t = rw3T().win;
  return `${honours(heading(rw3Esc(t.eyebrow), rw3Esc(t[`keep_${trophy}`])), rw3TrophyIcon(trophy, 124), true)}
${rw3Line(lineId(trophy === 'ball' ? '34' : '29'))}
<section class="card panel own"><h3>${rw3Esc(n)}</h3><p>${words(t.keepSub, { club: rw3MyName() })}</p></section>
${supporters(n)}${mainButton('offer', t.keepGo, `data-i="${idx}"`)}`;
}

function mark(club: string, size: number): string {
  if (!onStage()) return rw3Crest(club, size);
  const [artist] = partnersOf(state.world, club);
  return artist ? rw3Face(artist, size) : rw3Initial(club, size);
}

function offers(market: TransferWindow, next: number): string {
  const { win: t, ptW } = rw3T();
  const { pts } = rw3();
  const n = market.offers.length;
  const strong = market.form >= RW3.FORM_STRONG;
  // The first offer needs strong form. A step with fewer than three offers gives it in any form: nothing to explain.
  const form = strong ? t.formStrong : market.offers.includes(0) ? '' : t.formWeak;
  const step = RW3_STEPS[state.world][next]!.name;
  const row = (idx: number): string => {
    const offer = rw3Offer(state.world, idx);
    if (!offer) return '';
    const partners = partnersToCome(rw3(), state.world, offer.n).length;
    const rest = words(partners ? t.partners : t.newKit, { n: partners });
    const why = offer.duet ? rw3Esc(t.duet) : offer.star && strong ? rw3Esc(t.starWhy) : rest;
    return `<button class="card offer${offer.star ? ' star' : ''}" data-rw3="offer" data-i="${idx}">${mark(offer.n, 52)}<span class="grow"><b>${rw3Esc(offer.n)}</b><small>${rw3Esc(step)} · ${why}</small></span><em>${rw3Esc(t.pick)}</em></button>`;
  };
  return `${ceremonyHead(rw3Esc(t.eyebrow), words(t.title, { n, w: rw3Pl(n, t.clubW) }))}${rw3Line(lineId('22'))}
<section class="card panel"><p><b>${rw3Fmt(pts)}</b> ${rw3Pl(pts, ptW)} — ${words(t.open, { s: step })}</p>${form && `<small>${rw3Esc(form)}</small>`}</section>
${market.offers.map(row).join('')}
<button class="soft wide stay" data-rw3="stay">${words(t.stay, { club: rw3MyName() })}</button>`;
}

export function rw3ShowWindow(): void {
  setHTML('s-window', rw3WindowHTML());
  show('s-window');
}
