// The child among the team: who plays, who waits, the room of things bought and earned, the reading speed.

import { rw3Esc, rw3Fmt } from '../../../shared/text';
import { g3 } from '../../games/bound';
import { g3VitrinaHTML } from '../../games/portfolio/vitrina';
import { g3ItemIcon } from '../../games/texts/items';
import { heading, mainButton, rw3Back } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3CardHTML, rw3Cards } from '../../rewards/cards';
import { kit, rw3Crest, rw3Pet } from '../../rewards/crest';
import { rw3ShopIcon } from '../../rewards/goods/goods';
import { rw3MyName } from '../../rewards/names';
import { words } from '../../rewards/words';
import { RW3_SHOP } from '../../rules/careers/catalogue';
import { rw3Lineup, rw3TeamBonus } from '../../rules/careers/record';
import { FIRST_NUMBER } from '../../rules/careers/tables';
import { g3GoalItem } from '../../rules/rounds/goals';
import { albumCount, PET_STAGES, petStage } from '../../shell/album/album';
import { $, setHTML, show } from '../../shell/page';
import { scMascot, scMascotFill } from '../../shell/pet/mascot';
import { onStage, state } from '../../shell/record/state';
import { chartHTML, speedTiles, tilesHTML } from '../../shell/speed/speed';
import './squad.css';

function me(): string {
  const rw = rw3();
  const t = rw3T().squad;
  const picture = onStage()
    ? `<div class="my-stage">${rw3Pet({ look: rw.look })}${scMascot('idle', 48)}</div>`
    : `<div class="my-number" style="${kit(rw.pick.football)}"><b class="num">${rw3Esc(rw.num || FIRST_NUMBER)}</b><small>${rw3Esc(t.pos)}</small></div>`;
  const stage = onStage() ? `<span class="chip">${rw3Esc(PET_STAGES[petStage(albumCount())]?.n)}</span>` : '';
  // «Матчей 12»: the word small, its number large under it.
  const figure = (template: string, n: number): string =>
    `<li>${words(template).replace('{n}', () => `<b class="num">${rw3Fmt(n)}</b>`)}</li>`;
  return `<section class="card me-card"><div class="row">${picture}<div class="grow"><p class="tag">${rw3Esc(t.me)}</p><b class="my-club">${onStage() ? '' : rw3Crest(rw.pick.football, 30)}<span>${rw3Esc(rw3MyName())}</span></b>${stage}</div></div><ul>${figure(t.days, rw.days)}${figure(t.goals, rw.gAll || 0)}${figure(t.tro, rw.trophies.length)}</ul></section>`;
}

/** Things bought in the shop and earned by the games' goals; nothing while there are none. */
export function rw3Room(): string {
  const { shop = {}, dream } = rw3();
  const { world } = state;
  const bought = RW3_SHOP[world].filter(({ id, cat }) => cat !== 'pick' && shop[id]);
  const earned = g3().goals.got.flatMap((id) => {
    const item = g3GoalItem(id);
    return item?.world === world ? [item] : [];
  });
  if (!bought.length && !earned.length) return '';
  const tile = (icon: string, name: string): string => `<li>${icon}<span>${rw3Esc(name)}</span></li>`;
  const tiles = [
    ...bought.map(({ id, cat, n }) => tile(rw3ShopIcon(id, 36), (cat === 'dream' && dream?.[world]?.name) || n)),
    ...earned.map((item) => tile(g3ItemIcon(item, world, 48), item.n)),
  ];
  return `<p class="tag over">${rw3Esc(rw3T().shop.room)}</p><ul class="room">${tiles.join('')}</ul>`;
}

export function rw3SquadHTML(): string {
  const { squad: t, shop } = rw3T();
  const { world } = state;
  const line = rw3Lineup(rw3(), world);
  const reserve = rw3Cards(world).filter((id) => !line.includes(id));
  const tiles = (ids: string[], bonus: boolean): string =>
    `<div class="cards">${ids.map((id, i) => rw3CardHTML(id, i, bonus)).join('')}</div>`;
  return `${rw3Back(t.topbar)}${me()}${g3VitrinaHTML()}
${heading(rw3Esc(t.lineT), words(t.title, { n: rw3TeamBonus(rw3(), world) }))}
<div class="line-up">${tiles(line, true)}</div><p class="note">${words(t.levels)}</p>
${reserve.length ? `<p class="tag over">${words(t.coll, { n: reserve.length })}</p>${tiles(reserve, false)}` : ''}
<button class="soft wide" data-rw3="shop">${rw3ShopIcon(world === 'rivodezod' ? 's-cape' : 'f-kit', 30)}${rw3Esc(shop.open)}</button>
${rw3Room()}
${t.album ? `<button class="soft wide" data-rw3="album">${rw3ShopIcon('s-posters', 30)}${rw3Esc(t.album)}</button>` : ''}
<h3 class="sub-title">${rw3Esc(t.wcpm)}</h3><section class="card speed"><div id="wcpm-chart"></div><div id="wcpm-stats"></div></section>
${mainButton('home', t.home)}`;
}

/** The child's reading speed. */
function renderWcpm(): void {
  setHTML('wcpm-chart', chartHTML(state.wcpm));
  setHTML('wcpm-stats', tilesHTML(speedTiles(state.wcpm)));
}

export function rw3ShowSquad(): void {
  setHTML('s-squad', rw3SquadHTML());
  scMascotFill($('s-squad') ?? undefined);
  show('s-squad');
  renderWcpm();
}
