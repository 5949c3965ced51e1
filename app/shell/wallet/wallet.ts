// The minutes wallet on home and on its own screen, the challenge chip, and the confetti of the moments of success.

import type { FeedEntry } from '../../../shared/child-state';
import { dayMonth } from '../../../shared/dates';
import { rw3Esc } from '../../../shared/text';
import { STORIES } from '../../content/shelf';
import type { ActiveStory } from '../../content/types';
import { $, calm, onTap, setHTML, setText, show } from '../page';
import { state } from '../record/state';
import { W2 } from '../skins/skins';
import { tapSound } from '../sound';
import './wallet.css';
import { WEEK, weekSums } from './week';

export function renderWallet(): void {
  const { base, gold, capDay } = state;
  for (const id of ['ww-total', 'wl-total']) setText(id, base + gold);
  for (const id of ['ww-gold-t', 'wl-gold-n']) setText(id, gold);
  setText('wl-base-n', base);
  const share = (minutes: number): string => `${(minutes / (capDay || 1)) * 100}%`;
  for (const id of ['ww-base', 'wl-base']) setWidth(id, share(base));
  for (const id of ['ww-gold-bar', 'wl-gold']) setWidth(id, share(gold));
  setHTML('wl-events', state.events.map(feedLine).join(''));
  renderWeek();
}

function setWidth(id: string, width: string): void {
  const bar = $(id);
  if (bar) bar.style.width = width;
}

/** The feed stands under «Сегодня» and holds weeks: an older line says its day. */
const feedLine = ({ t, v, d }: FeedEntry): string =>
  `<li><span>${rw3Esc(t)}${d && d !== dayMonth() ? `<small>${rw3Esc(d)}</small>` : ''}</span>${v ? `<b>${rw3Esc(v)} мин</b>` : ''}</li>`;

function renderWeek(): void {
  const week = $('wl-week');
  if (!week) return;
  week.innerHTML = weekSums(state.events)
    .map((sum, i) => {
      const height = Math.max((sum / 35) * 100, 6);
      return `<li${sum ? '' : ' class="zero"'} aria-label="${WEEK[i]}: ${sum} мин"><span><i style="height:${height}%">${sum ? `<b>${sum}</b>` : ''}</i></span>${WEEK[i]}</li>`;
    })
    .join('');
}

/** What the home screen asks in the next days about a story that wasn't told whole. */
export const challengeOf = ({ missQ = '' }: ActiveStory): string =>
  missQ.replace('А ', '').replace(' куда ', 'куда ').slice(0, 60);

export function renderChallenge(): void {
  const chip = $('challenge-chip');
  if (!chip) return;
  chip.hidden = !state.challenge;
  if (!state.challenge) return;
  setText('challenge-chip', W2().s.home.focusPrefix + state.challenge);
  // The question names its story, because the card below already shows the next one.
  const story = STORIES.find((one) => challengeOf(one) === state.challenge);
  chip.dataset.from = story ? `«${story.title}»` : '';
}

export function confetti(): void {
  const layer = $('confetti');
  if (!layer || calm()) return;
  layer.textContent = '';
  layer.hidden = false;
  const colours = W2().theme.confetti;
  // Older web views refuse the skin's colours, because they don't know `oklch`: there the page's own stay.
  const spare = ['var(--gold)', 'var(--accent)', 'var(--main)', '#fff'];
  for (let i = 0; i < 56; i++) {
    const piece = document.createElement('i');
    const width = 6 + Math.random() * 8;
    piece.style.width = `${width}px`;
    piece.style.height = `${width * 0.45}px`;
    piece.style.left = `${Math.random() * 100}%`;
    piece.style.background = spare[i % 4]!;
    piece.style.background = colours[i % 4]!;
    piece.style.animationDuration = `${1.4 + Math.random() * 1.4}s`;
    piece.style.animationDelay = `${Math.random() * 0.5}s`;
    layer.append(piece);
  }
  setTimeout(() => {
    layer.hidden = true;
    layer.textContent = '';
  }, 3400);
}

export function wireWallet(): void {
  const open = (): void => {
    tapSound();
    renderWallet();
    show('s-wallet');
  };
  onTap('btn-wallet-home', open);
  onTap('btn-wallet-quick', open);
}
