// Cards of players and artists.

import type { World } from '../../shared/child-state';
import { rw3Esc } from '../../shared/text';
import { ownedCards, rw3WorldOf } from '../rules/careers/record';
import { CARD_IMG, RW3, RW3_ARTIST_IMG, RW3_ARTISTS, RW3_DECK } from '../rules/careers/tables';
import { rw3, rw3T } from './bound';
import { rw3Initial } from './crest';

interface CardFacts {
  /** Short name: the surname, or an artist's whole name. */
  n: string;
  full: string;
  role: string;
  /** Shirt number, "" when none. */
  num: number | '';
  /** Path of the portrait. */
  img: string | null;
}

export function rw3CardInfo(id: string): CardFacts {
  if (rw3WorldOf(id) === 'rivodezod') {
    const { n, role } = RW3_ARTISTS.find((artist) => artist.id === id) ?? { n: id, role: '' };
    const file = RW3_ARTIST_IMG[id];
    return { n, full: n, role, num: '', img: file ? `img/scene/${file}` : null };
  }
  const { role, num } = RW3_DECK.find((card) => card.name === id) ?? { role: '', num: '' as const };
  const file = CARD_IMG[id];
  return { n: id.split(' ').pop() || id, full: id, role, num, img: file ? `img/cards/${file}` : null };
}

export function rw3Cards(world: World): string[] {
  return ownedCards(rw3(), world);
}

export function jerseySVG({ num }: { num: number | string }): string {
  return `<svg class="jersey" viewBox="0 0 64 56" width="72" height="64" aria-hidden="true"><path d="M22 5Q32 13 42 5L60 14 53 28 46 24V51H18V24L11 28 4 14Z" fill="var(--kit, var(--tint))" stroke="var(--main-deep)" stroke-width="3.4" stroke-linejoin="round"/><text x="32" y="42" text-anchor="middle" style="font-family:var(--font-display)" font-size="${String(num).length > 2 ? 13 : 17}" fill="var(--kit-ink, var(--main-deep))">${rw3Esc(num)}</text></svg>`;
}

/** A card's portrait alone, small and round. */
export function cardFace(id: string): string {
  const { img } = rw3CardInfo(id);
  return img ? `<img class="face photo" src="${rw3Esc(img)}" width="40" height="40" alt="">` : '';
}

const METAL = ['', 'bronze', 'silver', 'gold'];

/** What a card shows, without the button around it. */
function face(id: string, bonus: boolean): string {
  const card = rw3CardInfo(id);
  const level = rw3().cards[id] || 1;
  const drawn = rw3WorldOf(id) === 'rivodezod' ? rw3Initial(card.n, 72) : jerseySVG(card);
  const picture = card.img ? `<img class="photo" src="${rw3Esc(card.img)}" alt="" loading="lazy">` : drawn;
  const long = card.n.split(' ').some((word) => word.length >= 10) ? ' class="long"' : '';
  const badge = bonus ? `<em class="num">+${RW3.CARD_BONUS[level] ?? 0}</em>` : '';
  return `${badge}<span class="pic">${picture}</span><b${long}>${rw3Esc(card.n)}</b><small>${rw3Esc(rw3T().level[level])}</small>`;
}

const look = (id: string): string => `pcard ${METAL[rw3().cards[id] || 1] ?? 'gold'}`;

/** A tile that opens the card's sheet. Tiles appear one after another. */
export function rw3CardHTML(id: string, index = 0, bonus = false): string {
  return `<button class="${look(id)}" data-rw3-card="${rw3Esc(id)}" style="animation-delay:${(index * 0.07).toFixed(2)}s">${face(id, bonus)}</button>`;
}

/** The same card as a picture that does nothing when tapped. */
export function cardPicture(id: string): string {
  return `<div class="${look(id)}">${face(id, false)}</div>`;
}

export function cardOffer(id: string, affordable: boolean): string {
  const act = affordable ? `data-rw3="pick" data-card="${rw3Esc(id)}"` : 'disabled';
  return `<button class="${look(id)}" ${act}>${face(id, false)}</button>`;
}
