// The album of told stories: counted in both worlds, shown on the stage only.

import { rw3Esc } from '../../../shared/text';
import type { Story } from '../../content/types';
import { STORIES } from '../../lessons/active';
import { $, closeLayer, onTap, openLayer, restart, setText, show } from '../page';
import { W2 } from '../skins/skins';
import { tapSound } from '../sound';
import { state } from '../state';
import { albumHearts, SC_SHELF, SC_STORY } from './pictures';
import './album.css';

/** The child's own stage grows with the number of told stories. */
export const PET_STAGES = [
  { n: 'Репетиционная', min: 0 },
  { n: 'Клубная сцена', min: 10 },
  { n: 'Концертный зал', min: 25 },
  { n: 'Стадион', min: 50 },
];

/** Entries whose story has left the library stay stored but count nowhere. */
export function albumCount(): number {
  const known = new Set(STORIES.map((story) => story.id));
  return Object.keys(state.album).filter((id) => known.has(id)).length;
}

export function petStage(told: number): number {
  return PET_STAGES.filter((stage) => told >= stage.min).length - 1;
}

export function byOrder(stories: Story[]): Story[] {
  return [...stories].sort((a, b) => (a.order || 0) - (b.order || 0));
}

/** One shelf per author, in the order in which the library reaches them. */
export function albumShelves(): [author: string, stories: Story[]][] {
  const shelves = new Map<string, Story[]>();
  for (const story of byOrder(STORIES)) {
    const shelf = shelves.get(story.author);
    if (shelf) shelf.push(story);
    else shelves.set(story.author, [story]);
  }
  return [...shelves];
}

const partLine = (story: Story): string =>
  story.part ? (W2().s.al.part || '').replace('{n}', String(story.part)) : '';

export function albumCardHTML(story: Story, big = false): string {
  const stars = state.album[story.id] || 0;
  const size = big ? ' big' : '';
  if (!stars) return `<button class="album-card locked${size}" aria-label="Эта история ещё не рассказана">?</button>`;
  const part = partLine(story);
  // Inside the preview a card is a picture, on a shelf it is a button.
  const tag = big ? 'div' : 'button';
  return `<${tag} class="album-card rarity${stars}${size}" data-story="${rw3Esc(story.id)}">${SC_STORY}<b>${rw3Esc(story.title)}</b>${part && `<small>${rw3Esc(part)}</small>`}${albumHearts(stars)}</${tag}>`;
}

function shelfHTML(author: string, stories: Story[]): string {
  const texts = W2().s.al;
  const told = stories.filter((story) => state.album[story.id]).length;
  const progress = (texts.shelfProgress || '').replace('{k}', String(told)).replace('{m}', String(stories.length));
  const title = (texts.shelf || '').replace('{Автор}', () => author);
  return `<section class="shelf"><h2><span>${rw3Esc(title)}</span><em>${progress}</em>${told === stories.length ? SC_SHELF : ''}</h2><div class="album-grid">${stories.map((story) => albumCardHTML(story)).join('')}</div></section>`;
}

export function renderAlbum(): void {
  const texts = W2().s.al;
  if (!texts.topbar) return;
  const told = albumCount();
  setText('album-title', texts.topbar);
  setText('album-sub', texts.subtitle || '');
  setText('album-progress', (texts.progress || '').replace('{n}', String(told)));
  setText('album-stage', (texts.stage || '').replace('{стадия}', PET_STAGES[petStage(told)]!.n));
  const shelves = $('album-shelves');
  if (!shelves) return;
  const banner = told >= STORIES.length ? `<p class="album-full">${texts.full}</p>` : '';
  shelves.innerHTML = told
    ? banner +
      albumShelves()
        .map(([author, stories]) => shelfHTML(author, stories))
        .join('')
    : `<p class="album-empty card">${texts.emptyAll}</p>`;
}

export function albumPreview(id: string): void {
  const story = STORIES.find((one) => one.id === id);
  const layer = $('album-preview');
  if (!story || !layer) return;
  const stars = state.album[id] || 0;
  const part = partLine(story);
  const rarity = { 1: W2().s.al.rarity1, 2: W2().s.al.rarity2, 3: W2().s.al.rarity3 }[stars] || '';
  layer.innerHTML = `<div class="box card">${albumCardHTML(story, true)}<h2>${rw3Esc(story.title + (part && ` · ${part}`))}</h2><p>${rw3Esc(story.author)}</p><p class="rarity">${albumHearts(stars)} ${rarity}</p><button class="soft">Закрыть</button></div>`;
  openLayer('album-preview');
}

function openAlbum(): void {
  tapSound();
  renderAlbum();
  show('s-album');
}

export function wireAlbum(): void {
  onTap('btn-album', openAlbum);
  onTap('album-preview', () => closeLayer('album-preview'));
  onTap('album-shelves', (event) => {
    const card = (event.target as Element).closest<HTMLElement>('.album-card');
    if (card?.dataset.story) albumPreview(card.dataset.story);
    else if (card) restart(card, 'shake');
  });
}
