// The careers on the home screen: points, coins, the next match, the cup, the team.

import { rw3Esc, rw3Fmt, rw3Pl } from '../../../shared/text';
import { g3BtnHTML } from '../../games/frame/button';
import { rw3, rw3T } from '../../rewards/bound';
import { jerseySVG } from '../../rewards/cards';
import { myKit, rw3Mark } from '../../rewards/crest';
import { RW3_ICON } from '../../rewards/icons';
import { rw3BotName, rw3CupName, rw3MyName } from '../../rewards/names';
import { cupIcon, rw3CupDots } from '../../rewards/trophies';
import { words } from '../../rewards/words';
import { rw3TeamBonus } from '../../rules/careers/record';
import { rw3Opponent } from '../../rules/careers/season';
import { FIRST_NUMBER, RW3, RW3_STEPS } from '../../rules/careers/tables';
import { $, setHTML, setText } from '../../shell/page';
import { onStage, state } from '../../shell/record/state';
import { type HomeGoal, rw3Goal } from './goal';
import './panel.css';
import { clamp } from '../../../shared/values';

/** The honour that a step brings in place of a choice of clubs. */
function honour(step: number): string {
  const { trophy } = RW3_STEPS.football[step]!.offers[0]!;
  return trophy ? rw3T().win[`keep_${trophy}`] : '';
}

/** What the window after the season is about: an honour, a choice of clubs, or the old contract. */
const news = (next: number | null, choice: string): string =>
  next === null ? rw3T().final.toRenew : honour(next) || choice;

function caption(goal: HomeGoal): [text: string, value: string] {
  const t = rw3T();
  const { step, window: market } = rw3();
  const tours = `${goal.left} ${rw3Pl(goal.left ?? 0, t.tourW)}`;
  switch (goal.kind) {
    case 'window':
      return [news(market?.next ?? null, t.goalWindow), '→'];
    case 'offers':
      return [honour(step + 1) ? `${honour(step + 1)} ${t.goalFinal}` : t.goalOffers, tours];
    case 'step':
      return [t.goalStep, rw3Fmt(goal.need)];
    case 'final':
      return [t.goalFinal, tours];
  }
}

function fixture(): string {
  const t = rw3T();
  const { season, window: market } = rw3();
  if (market) {
    return `<button class="card fixture open" data-rw3="window">${rw3Mark('me')}<span class="grow"><b>${rw3Esc(t.windowT)}</b><span class="vs">${rw3Esc(news(market.next, t.windowN))}</span></span></button>`;
  }
  const opponent = rw3Opponent(season);
  if (!opponent) return '';
  const tour = season.tour + 1;
  const title = tour === RW3.TOURS ? words(t.fixLast) : words(t.fixT, { n: tour });
  return `<button class="card fixture" data-rw3="table">${rw3Mark('me')}<span class="grow"><b>${title}</b><span class="vs">${rw3Esc(rw3BotName(opponent, season))}</span><small>${words(t.fixS, { p: season.rank })}</small></span>${rw3Mark(opponent)}</button>`;
}

/** Redraws the block on home and the club in the greeting; called after everything that changes the careers. */
export function renderCareer(): void {
  const rw = rw3();
  const t = rw3T();
  const stage = onStage();
  setText('home-league', rw3MyName());
  setText('home-match', clamp(rw.season.tour + (rw.window ? 0 : 1), 1, RW3.TOURS));
  $('btn-mission')?.setAttribute('style', myKit());
  setText('hero-number', rw.num || FIRST_NUMBER);

  const goal = rw3Goal();
  const width = clamp(goal.pct, 4, 100);
  const [text, value] = caption(goal);
  const bonus = rw3TeamBonus(rw, state.world);
  setHTML(
    'rw3-home',
    `<div class="purses">
<button class="card purse points" data-rw3="trophies"><span class="row">${stage ? RW3_ICON.fans : RW3_ICON.pts}<span><span class="num" id="rw3-pts">${rw3Fmt(rw.pts)}</span><span class="lab">${rw3Esc(t.pts)}</span></span></span><span class="bar" aria-hidden="true"><i class="won" style="width:${width}%"></i></span><span class="cap"><span>${words(text, { s: goal.name })}</span> <b class="keep">${value}</b></span></button>
<button class="card purse coins" data-rw3="shop">${stage ? RW3_ICON.gem : RW3_ICON.coin}<span class="num">${rw3Fmt(rw.coins)}</span><span class="lab">${rw3Esc(t.coins)}</span></button>
</div>
${fixture()}
<div class="card ways">
<button data-rw3="trophies">${cupIcon(38)}<span class="grow">${rw3Esc(rw3CupName())}</span>${rw3CupDots()}</button>
<button data-rw3="squad">${jerseySVG({ num: `+${bonus}` })}<span class="grow">${words(t.squadChip, { n: bonus })}</span>${RW3_ICON.back}</button>
</div>
${g3BtnHTML('home')}`,
  );
}
