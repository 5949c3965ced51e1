// The child's own card in the career.

import type { World } from '../../../shared/child-state';
import { rw3Colors } from '../../../shared/clubs';
import { frameAt } from '../../../shared/levels';
import { artist } from '../../../shared/styles/figures';
import { rw3Esc, rw3Fill, rw3Fmt } from '../../../shared/text';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3CardInfo } from '../../rewards/cards';
import { rw3Face, rw3Initial, rw3Pet } from '../../rewards/crest';
import { rw3ShopIcon } from '../../rewards/goods/goods';
import { rw3MyName, rw3TrophyName } from '../../rewards/names';
import { rw3TrophyIcon } from '../../rewards/trophies';
import { safeColor, words } from '../../rewards/words';
import { RW3_SHOP } from '../../rules/careers/catalogue';
import { FIRST_LOOK, RW3_STEPS } from '../../rules/careers/tables';
import { g3Level } from '../../rules/rounds/award';
import { g3GoalItem, g3Look } from '../../rules/rounds/goals';
import { g3Title } from '../../rules/rounds/record';
import { G3_CATALOG } from '../../rules/rounds/tables';
import { $, setHTML, show } from '../../shell/page';
import { scMascot, scMascotFill } from '../../shell/pet/mascot';
import { onStage, state } from '../../shell/record/state';
import { g3 } from '../bound';
import { g3Captain } from '../frame/view';
import { backBar, dock, g3ShowBig, returnTo } from '../screens';
import { g3ItemIcon } from '../texts/items';
import { G3_TXTC } from '../texts/tables';
import { worldTexts } from '../texts/texts';
import { g3HeroCard, heroBox } from './photo';
import './player.css';

/** The most important trophies first. */
const G3_TRO_RANK = ['ball', 'ucl', 'champ', 'cup', 'call', 'silver', 'bronze', 'bomb', 'rise'];

interface BestGame {
  id: string;
  level: number;
  xp: number;
  best: number;
}

/** The game mastered furthest. */
export function g3BestGame(world: World): BestGame | null {
  const { games } = g3();
  let found: BestGame | null = null;
  for (const { id } of G3_CATALOG[world]) {
    const { x: xp = 0, b: best = 0 } = games[id] ?? {};
    if (xp && xp > (found?.xp ?? 0)) found = { id, level: g3Level(xp).level, xp, best };
  }
  return found;
}

/** The child's shirt, until the photo is there. */
function shirt(): string {
  const [, color1, color2, dark] = rw3Colors(rw3().pick.football);
  const line = 'stroke="var(--ink)" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"';
  return `<svg viewBox="0 0 112 148" aria-hidden="true"><ellipse cx="56" cy="136" rx="34" ry="5" fill="var(--lip)"/><path d="M38 18Q56 32 74 18L104 36 93 62 80 56V126H32V56L19 62 8 36Z" fill="${rw3Esc(color1)}" ${line}/><path d="M32 58H80V74H32Z" fill="${rw3Esc(color2)}"/><path d="M32 56V126H80V56M38 18Q56 36 74 18" fill="none" ${line}/><path d="M18 39L32 31" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="4" stroke-linecap="round"/><text x="56" y="112" text-anchor="middle" style="font-family:var(--font-display)" font-size="36" fill="${dark ? '#1b1b1b' : '#fff'}">${rw3Esc(rw3().num || 10)}</text></svg>`;
}

/** The child's own stage, and a singer on it whose microphone has the child's colour. */
function premiere(): string {
  const look = safeColor(rw3().look, FIRST_LOOK);
  const singer = artist({ hair: 'buns', color: '#6B2A7A', skin: '#F6C9A0', mouth: 'sing' }, '#FF4FA3');
  return `<span class="premiere-pic">${rw3Pet({ look })}<svg viewBox="0 0 150 170" aria-hidden="true">${singer.replace(FIRST_LOOK, look)}</svg></span>`;
}

function portrait(): string {
  if (state.world === 'football') return heroBox('football', shirt());
  return heroBox('rivodezod', premiere()) + (g3().hero === 'rivodezod' ? '' : scMascot('idle', 52));
}

function trophies(): string {
  const rank = ({ k }: { k: string }): number => G3_TRO_RANK.indexOf(k);
  const sorted = [...rw3().trophies].sort((a, b) => rank(a) - rank(b) || b.step - a.step);
  const best = sorted.filter(({ k }, i) => sorted.findIndex((other) => other.k === k) === i).slice(0, 3);
  if (!best.length) return `<p class="player-none">${worldTexts().card.noTro}</p>`;
  const row = best.map((trophy) => `<li>${rw3TrophyIcon(trophy.k, 44)}<b>${rw3Esc(rw3TrophyName(trophy))}</b></li>`);
  return `<ul class="player-tro">${row.join('')}</ul>`;
}

function bestGame(): string {
  const t = G3_TXTC.card;
  const game = g3BestGame(state.world);
  if (!game) return `<p class="player-none">${t.noGame}</p>`;
  const { id, level, best } = game;
  // The line may break only between the level and the record.
  const line = rw3Fill(t.bestV, { l: level, r: rw3Fmt(best) }).replace(/ (?=\d|·)/g, '\u00a0');
  return `<p class="player-game ${frameAt(level)}"><b>${rw3Esc(g3Title(id))}</b><span>${line}</span></p>`;
}

function captain(): string {
  const best = g3Captain(state.world);
  if (!best) return '';
  const { id, name } = best;
  const { img } = rw3CardInfo(id);
  const photo = img
    ? `<img class="face" src="${rw3Esc(img)}" width="44" height="44" alt="" data-face="${rw3Esc(name)}">`
    : rw3Initial(name, 44);
  const face = onStage() ? rw3Face(id, 44) : photo;
  return `<div><h3 class="tag">${worldTexts().card.fav}</h3><p class="player-cap">${face}<b>${rw3Esc(name)}</b></p></div>`;
}

function worn(): string {
  const { world } = state;
  const { slots, cel } = g3Look(g3(), rw3(), world);
  const chip = (icon: string, name: string): string => `<li class="chip">${icon}<span>${words(name)}</span></li>`;
  const chips = [...Object.values(slots), cel].flatMap((id) => {
    const earned = id ? g3GoalItem(id) : null;
    if (earned) return chip(g3ItemIcon(earned, world, 28), earned.n);
    const bought = RW3_SHOP[world].find((item) => item.id === id);
    return bought ? chip(rw3ShopIcon(bought.id, 22), bought.n) : [];
  });
  return chips.length
    ? `<ul class="player-worn">${chips.join('')}</ul>`
    : `<p class="player-none">${G3_TXTC.card.wornNone}</p>`;
}

/** Number and club, or step and venue; a venue that is named after the step says both. */
function whereabouts(): string {
  const { num, step } = rw3();
  const club = rw3MyName();
  const stage = RW3_STEPS.rivodezod[step]?.name ?? '';
  if (onStage() && club.startsWith(stage)) return words(club);
  return words(worldTexts().card.sub, { n: num || 10, club, stage });
}

export function g3PlayerHTML(): string {
  const { card } = worldTexts();
  const common = G3_TXTC.card;
  const days = rw3Fill(common.days, { n: rw3().days || 0 }).replace(': ', ':\u00a0');
  return `<section class="card player"><div class="player-top"><div class="player-pic">${portrait()}</div>
<div class="grow"><p class="tag">${card.title}</p><h2>${rw3Esc(rw3T().squad.me)}</h2><p>${whereabouts()}</p><p class="player-days">${days}</p></div></div>
<h3 class="tag">${card.tro}</h3>${trophies()}
<div class="player-pair"><div><h3 class="tag">${common.best}</h3>${bestGame()}</div>${captain()}</div>
<h3 class="tag">${common.worn}</h3>${worn()}</section>`;
}

/** Shows the card; `from` becomes the screen to return to. */
export function g3ShowPlayer(from?: string): void {
  if (from) returnTo(from);
  setHTML('s-player', `${backBar(worldTexts().card.title)}${g3PlayerHTML()}${dock('pshow')}`);
  const screen = $('s-player') ?? undefined;
  scMascotFill(screen);
  g3HeroCard(screen);
  show('s-player');
}

/** A fresh copy of the card over the whole app. */
export const g3PlayerBig = (): void => g3ShowBig(g3PlayerHTML());
