// The album of told stories: counted in both worlds, shown on the stage only.

import { rw3Esc, rw3Fill } from '../../../shared/text';
import { clamp } from '../../../shared/values';
import { STORIES } from '../../content/shelf';
import type { Story } from '../../content/types';
import { $, closeLayer, onTap, openLayer, restart, setHTML, setText, show } from '../page';
import { SC_STAGES } from '../pet/pictures';
import { state } from '../record/state';
import { W2 } from '../skins/skins';
import { tapSound } from '../sound';
import { albumHearts, SC_SHELF, SC_STORY, WAITING_HALL } from './pictures';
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

/** The parts of a work share one title. */
const partLine = ({ part }: Story): string => (part ? (W2().s.al.part || '').replace('{n}', String(part)) : '');

export function albumCardHTML(story: Story, big = false): string {
  const stars = state.album[story.id] || 0;
  const size = big ? ' big' : '';
  if (!stars) return `<button class="album-card locked${size}" aria-label="Эта история ещё не рассказана">?</button>`;
  const part = partLine(story);
  // Inside the preview a card is a picture, on a shelf it is a button.
  const tag = big ? 'div' : 'button';
  return `<${tag} class="album-card rarity${stars}${size}" data-story="${rw3Esc(story.id)}"><span class="sleeve">${SC_STORY}</span><b>${rw3Esc(story.title)}</b>${part && `<small>${rw3Esc(part)}</small>`}${albumHearts(stars)}</${tag}>`;
}

/** Every shelf has record sleeves of its own colour. */
const SLEEVES = ['#FF8FC7', '#6FD0FA', '#FFD84D', '#8BE59A', '#FFA36B', '#C9A6FF'];
const sleeve = (shelf: number): string => `--sleeve:${SLEEVES[shelf % SLEEVES.length]}`;

function shelfHTML([author, stories]: [string, Story[]], index: number): string {
  const texts = W2().s.al;
  const told = stories.filter((story) => state.album[story.id]).length;
  const progress = (texts.shelfProgress || '').replace('{k}', String(told)).replace('{m}', String(stories.length));
  const title = (texts.shelf || '').replace('{Автор}', () => author);
  let boards = '';
  for (let i = 0; i < stories.length; i += 3) {
    const cards = stories.slice(i, i + 3).map((story) => albumCardHTML(story));
    boards += `<div class="album-row">${cards.join('')}</div>`;
  }
  return `<section class="shelf" style="${sleeve(index)}">
<h2><span>${rw3Esc(title)}</span>${told === stories.length ? SC_SHELF : ''}<em>${progress}</em></h2>${boards}</section>`;
}

/** The four stages in a row: those reached are lit, and the road to the next one fills. */
function ladderHTML(told: number): string {
  return PET_STAGES.map(({ min }, i) => {
    const next = PET_STAGES[i + 1]?.min;
    const road = next
      ? `<li class="bar"><i class="won" style="width:${clamp((told - min) / (next - min), 0, 1) * 100}%"></i></li>`
      : '';
    const look = i === petStage(told) ? 'now' : told < min ? 'ahead' : '';
    return `<li class="step ${look}">${SC_STAGES[i]}<b>${min}</b></li>${road}`;
  }).join('');
}

export function renderAlbum(): void {
  const texts = W2().s.al;
  if (!texts.topbar) return;
  const told = albumCount();
  setText('album-title', texts.topbar);
  setText('album-sub', texts.subtitle || '');
  setText('album-progress', rw3Fill(texts.progress || '', { n: told }));
  setText('album-stage', (texts.stage || '').replace('{стадия}', PET_STAGES[petStage(told)]!.n));
  setHTML('album-ladder', ladderHTML(told));
  const banner = told >= STORIES.length ? `<p class="album-full">${texts.full}</p>` : '';
  const empty = `<div class="album-empty">${WAITING_HALL}<p class="card">${texts.emptyAll}</p></div>`;
  setHTML('album-shelves', told ? banner + albumShelves().map(shelfHTML).join('') : empty);
}

export function albumPreview(id: string): void {
  const story = STORIES.find((one) => one.id === id);
  const layer = $('album-preview');
  if (!story || !layer) return;
  const stars = state.album[id] || 0;
  const part = partLine(story);
  const rarity = { 1: W2().s.al.rarity1, 2: W2().s.al.rarity2, 3: W2().s.al.rarity3 }[stars] || '';
  const shelf = albumShelves().findIndex(([author]) => author === story.author);
  layer.innerHTML = `<div class="box" style="${sleeve(shelf)}">${albumCardHTML(story, true)}<h2>${rw3Esc(story.title + (part && ` · ${part}`))}</h2><p>${rw3Esc(story.author)}</p><p class="rarity">${albumHearts(stars)} ${rarity}</p><button class="soft">Закрыть</button></div>`;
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
    if (!card) return;
    tapSound();
    if (card.dataset.story) albumPreview(card.dataset.story);
    else restart(card, 'shake');
  });
}
