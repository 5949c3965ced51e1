// The stage's portfolio: covers from the look game and paintings from the graffiti game.

import type { PhotoRow } from '../../../shared/child-state';
import { rw3Esc } from '../../../shared/text';
import { supporters } from '../../rewards/scenes';
import { setHTML, show } from '../../shell/page';
import { g3 } from '../bound';
import { G3_TILE_IC } from '../icons';
import { backBar, dock, g3ShowBig, returnTo } from '../screens';
import { g3PhotoData } from './photos';
import { G3_PF, G3_PF_MEDAL, type ShelfId } from './shelves';
import './portfolio.css';

/** The shelf on the screen. */
let G3_PF_K: ShelfId = 'look';

type Photo = PhotoRow & { picture: string };

/** A shelf's photos that are on this device, newest first. */
export function g3PfList(shelf: ShelfId): Photo[] {
  const { game, kind } = G3_PF[shelf];
  const pictures = g3PhotoData();
  return g3()
    .portfolio.filter((photo) => photo.game === game && photo.kind === kind)
    .flatMap((photo) => {
      const picture = pictures[photo.id];
      return typeof picture === 'string' ? [{ ...photo, picture }] : [];
    })
    .sort((a, b) => b.t - a.t);
}

/** «Огни города» · золото · 14.12 */
export function g3PfCap({ kn, m, d }: PhotoRow): string {
  const [, month, day] = String(d).split('-');
  return [kn && `«${kn}»`, G3_PF_MEDAL[m], d && `${day}.${month}`].filter(Boolean).join(' · ');
}

const FRAMES = ['', 'bronze', 'silver', 'gold'];

export function g3PfImg(photo: Photo): string {
  const { picture, w, h, m } = photo;
  return `<img class="pf-img ${FRAMES[m] ?? ''}" src="${rw3Esc(picture)}" width="${rw3Esc(w || 192)}" height="${rw3Esc(h || 192)}" alt="${rw3Esc(g3PfCap(photo))}">`;
}

const tile = (photo: Photo, kind = ''): string =>
  `<button class="pf-photo ${kind}" data-g3="pf-show" data-id="${rw3Esc(photo.id)}">${g3PfImg(photo)}<span aria-hidden="true">${rw3Esc(g3PfCap(photo))}</span></button>`;

export function g3PortfolioHTML(shelf: ShelfId): string {
  const { title, line, empty } = G3_PF[shelf];
  const photos = g3PfList(shelf);
  const cover = photos.find(({ m }) => m === 3) ?? photos[0];
  const others = photos.filter((photo) => photo !== cover);
  const pictures = cover
    ? `${tile(cover, 'cover')}<div class="pf-grid">${others.map((photo) => tile(photo)).join('')}</div>`
    : `<p class="pf-empty">${G3_TILE_IC[shelf]}${empty}</p>${supporters('')}`;
  return `${backBar(title)}<div class="pf-head"><p class="tag">${line}</p><h2>${title}</h2></div>${pictures}${dock()}`;
}

/** Shows a shelf; `from` becomes the screen to return to. */
export function g3ShowPortfolio(shelf: string, from?: string): void {
  G3_PF_K = shelf === 'paint' ? 'paint' : 'look';
  if (from) returnTo(from);
  setHTML('s-portfolio', g3PortfolioHTML(G3_PF_K));
  show('s-portfolio');
}

export function g3PfShow(id: string): void {
  const photo = g3PfList(G3_PF_K).find((one) => one.id === id);
  if (!photo) return;
  g3ShowBig(
    `<p class="tag">${G3_PF[G3_PF_K].title}</p>${g3PfImg(photo)}<p class="pf-cap"><b>${rw3Esc(g3PfCap(photo))}</b></p>`,
  );
}
