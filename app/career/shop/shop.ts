// The shop of the active world: everything for coins, nothing by chance, every price in sight.

import type { Dream } from '../../../shared/child-state';
import { rw3Esc, rw3Fmt, rw3Pl } from '../../../shared/text';
import { g3 } from '../../games/bound';
import { g3ItemIcon } from '../../games/texts/items';
import { g3Say } from '../../games/texts/say';
import { heading, mainButton, rw3Back } from '../../rewards/bar';
import { rw3, rw3SyncOwned, rw3T } from '../../rewards/bound';
import { cardOffer, cardPicture, rw3CardInfo } from '../../rewards/cards';
import { rw3ShopIcon } from '../../rewards/goods/goods';
import { RW3_ICON } from '../../rewards/icons';
import { rw3MyName } from '../../rewards/names';
import { filled, safeColor, words } from '../../rewards/words';
import { rw3Buy } from '../../rules/careers/buy';
import { RW3_SHOP, type ShopItem, type ShopKind } from '../../rules/careers/catalogue';
import { rw3PickOffers } from '../../rules/careers/transfer';
import { g3GoalItem } from '../../rules/rounds/goals';
import { G3_SHOP_SLOT } from '../../rules/rounds/tables';
import { $, activeScreen, setHTML, show } from '../../shell/page';
import { noteEvent, onStage, saveState, state } from '../../shell/record/state';
import { sndCoin, sndStar } from '../../shell/sound';
import { rw3Toast } from '../../shell/toast';
import { renderCareer } from '../panel/panel';
import { closeSheet, openSheet } from '../sheet';
import './shop.css';

const find = (id: string): ShopItem | undefined => RW3_SHOP[state.world].find((item) => item.id === id);
const only = (cat: ShopKind): ShopItem => RW3_SHOP[state.world].find((item) => item.cat === cat)!;
const coinWord = (n: number): string => rw3Pl(n, rw3T().shop.coinW);
const shortOf = (n: number): string => filled(rw3T().shop.notEnough, { n, w: coinWord(n) });
const coin = (): string => (onStage() ? RW3_ICON.gem : RW3_ICON.coin);

// ---------------------------------------------------------------- the screen

function picks(): string {
  const t = rw3T().shop;
  const { coins } = rw3();
  const { price } = only('pick');
  const cards = rw3PickOffers(rw3(), state.world);
  const title = `<p class="tag over">${words(t.pickT, { n: price, w: coinWord(price) })}</p>`;
  if (!cards.length) return `${title}<p class="note">${words(t.pickEmpty)}</p>`;
  const enough = coins >= price;
  // The hint speaks of three cards: with only one or two left it would be wrong.
  const how = !enough ? rw3Esc(shortOf(price - coins)) : cards.length > 2 ? words(t.pickHow) : '';
  return `${title}<div class="cards">${cards.map((id) => cardOffer(id, enough)).join('')}</div>${how && `<p class="note">${how}</p>`}`;
}

function buyButton({ id, price }: ShopItem, label: string): string {
  const short = rw3().coins < price;
  return `<button class="price" data-rw3="buy" data-id="${id}"${short ? ' disabled' : ''}>${coin()}<span>${label}</span></button>`;
}

/** Under a bought celebration: that it is the chosen one, or the button that chooses it. */
function wear(id: string): string {
  const t = rw3T().shop;
  if (rw3().cel?.[state.world] === id) return `<em class="worn">✓ ${rw3Esc(t.celOn)}</em>`;
  return `<button class="price wear" data-rw3="cel" data-id="${rw3Esc(id)}">${rw3Esc(t.celPick)}</button>`;
}

const tile = (icon: string, name: string, foot: string, owned: boolean): string =>
  `<li class="card goods-tile${owned ? ' owned' : ''}"><span class="display">${icon}</span><b>${rw3Esc(name)}</b>${foot}</li>`;

function shelf(cat: 'cel' | 'gear' | 'room' | 'small'): string {
  const t = rw3T().shop;
  const { world } = state;
  const { shop = {} } = rw3();
  const tiles = RW3_SHOP[world]
    .filter((item) => item.cat === cat)
    .map((item) => {
      const owned = !!shop[item.id];
      const has = cat === 'cel' ? wear(item.id) : `<em>${rw3Esc(t.owned)}</em>`;
      const foot = owned ? has : buyButton(item, `${item.price} ${coinWord(item.price)}`);
      return tile(rw3ShopIcon(item.id, 40), item.n, foot, owned);
    });
  if (cat === 'cel') {
    for (const id of g3().goals.got) {
      const item = g3GoalItem(id);
      if (item?.slot === 'cel' && item.world === world)
        tiles.push(tile(g3ItemIcon(item, world, 56), item.n, wear(id), true));
    }
  }
  if (!tiles.length) return '';
  return `<p class="tag over">${rw3Esc(t.cat[cat])}</p><ul class="goods-list for-${cat}">${tiles.join('')}</ul>`;
}

const dreamColor = (own?: Dream): string => (own ? ` style="--dream:${safeColor(own.color, 'var(--main)')}"` : '');

function dream(): string {
  const t = rw3T().shop;
  const item = only('dream');
  const own = rw3().dream?.[state.world];
  const text = own ? words(t.dreamHave, { c: own.chant }) : words(t.dreamHow, { n: item.price });
  const button = own
    ? `<button class="price wear" data-rw3="dream">${rw3Esc(t.dreamEdit)}</button>`
    : buyButton(item, String(item.price));
  return `<p class="tag over">${rw3Esc(t.cat.dream)}</p><section class="card dream-panel for-dream${own ? ' owned' : ''}"${dreamColor(own)}><span class="display">${rw3ShopIcon(item.id, 48)}</span><div class="row"><p class="grow"><b>${rw3Esc(own?.name ?? item.n)}</b><small>${text}</small></p>${button}</div></section>`;
}

export function rw3ShopHTML(): string {
  const t = rw3T().shop;
  return `${rw3Back(t.topbar)}
${heading(rw3Esc(rw3MyName()), rw3Esc(t.title), `<span class="chip balance">${coin()}<b class="num">${rw3Fmt(rw3().coins)}</b></span>`)}
<p class="note">${words(t.how)}</p>
${picks()}${(['cel', 'gear', 'room', 'small'] as const).map(shelf).join('')}${dream()}
<p class="note">${words(t.fair)}</p>
${mainButton('home', t.home)}`;
}

/** An open shop is redrawn, and keeps its scroll position. */
export function rw3ShowShop(): void {
  const screen = $('s-shop');
  const top = activeScreen() === 's-shop' ? screen?.scrollTop : undefined;
  setHTML('s-shop', rw3ShopHTML());
  if (top === undefined) show('s-shop');
  else if (screen) screen.scrollTop = top;
}

// ---------------------------------------------------------------- buying

export function rw3AskBuy(id: string, card = ''): void {
  const t = rw3T().shop;
  const item = find(id);
  if (!item) return;
  const left = rw3().coins - item.price;
  if (left < 0) {
    rw3Toast(shortOf(-left));
    return;
  }
  const picture = card ? cardPicture(card) : `<span class="display for-${item.cat}">${rw3ShopIcon(id, 64)}</span>`;
  const ask = words(t.ask, { n: item.price, w: coinWord(item.price), left });
  openSheet(`<div class="sheet-head">${picture}<div class="grow"><p class="tag">${rw3Esc(t.cat[item.cat])}</p><h2>${rw3Esc(card ? rw3CardInfo(card).full : item.n)}</h2></div></div>
<p class="ask">${ask}</p><button class="go" data-rw3="buy-ok" data-id="${id}" data-card="${rw3Esc(card)}">${rw3Esc(t.yes)}</button><button class="soft" data-rw3="sheet-close">${rw3Esc(t.no)}</button>`);
}

export function rw3DoBuy(id: string, card = ''): void {
  const t = rw3T().shop;
  const { world } = state;
  const rw = rw3();
  const bought = rw3Buy(rw, world, id, card || null);
  closeSheet();
  if (!bought.ok) {
    rw3Toast(bought.why === 'coins' ? shortOf(bought.need) : t.cant);
    return;
  }

  const { it } = bought;
  const info = bought.card ? rw3CardInfo(bought.card) : null;
  noteEvent(filled(t.ev, { n: info?.full ?? it.n }));
  const dreams = it.cat === 'dream';
  if (dreams) {
    const own = { name: t.dreamNames[0]!, color: t.dreamColors[0]![0], chant: t.dreamChants[0]! };
    rw.dream = { ...rw.dream, [world]: own };
  }
  const slot = G3_SHOP_SLOT[id];
  if (slot) g3().eq[world][slot] = id;
  if (dreams) g3Say(onStage() ? '132' : '131');
  else if (it.cat !== 'pick' && it.cat !== 'room') g3Say('133');
  rw3SyncOwned();
  saveState();
  renderCareer();
  sndCoin();
  setTimeout(sndStar, 150, 2);
  if (!dreams) rw3Toast(filled(t.done, { n: info?.n ?? it.n }));
  rw3ShowShop();
  if (dreams) setTimeout(rw3DreamSheet, 300);
}

// ---------------------------------------------------------------- the dream

/** The child names the venue, paints it and writes its chant. */
export function rw3DreamSheet(): void {
  const t = rw3T().shop;
  const own = rw3().dream?.[state.world];
  if (!own) return;
  const row = (title: string, field: keyof Dream, options: readonly (readonly [string, string])[]): string => {
    const buttons = options.map(([value, name]) => {
      const swatch = field === 'color' ? `<i style="background:${value}"></i>` : '';
      return `<button data-rw3="dream-set" data-k="${field}" data-v="${rw3Esc(value)}" aria-pressed="${own[field] === value}">${swatch}${rw3Esc(name)}</button>`;
    });
    return `<p class="tag over">${rw3Esc(title)}</p><div class="options ${field}">${buttons.join('')}</div>`;
  };
  const same = (texts: readonly string[]): [string, string][] => texts.map((text) => [text, text]);
  openSheet(`<div class="sheet-head"><span class="display for-dream"${dreamColor(own)}>${rw3ShopIcon(only('dream').id, 56)}</span><h2 class="grow">${rw3Esc(own.name)}</h2></div>
${row(t.dreamNameT, 'name', same(t.dreamNames))}${row(t.dreamColorT, 'color', t.dreamColors)}${row(t.dreamChantT, 'chant', same(t.dreamChants))}
${mainButton('sheet-close', t.dreamDone)}`);
}
