// What the week card, the player card and the portfolio share: the way back and the view held out to others.

import { rw3Esc, unbrokenTexts } from '../../shared/text';
import { rw3Back } from '../rewards/bar';
import { rw3T } from '../rewards/bound';
import { $, activeScreen } from '../shell/page';
import { scMascotFill } from '../shell/pet/mascot';
import { g3HeroCard } from './player-card/photo';
import { G3_TXTC } from './texts/tables';
import './screens.css';

/** The screen that they return to. */
export let G3_BACK = 's-home';

export function returnTo(screen: string): void {
  G3_BACK = screen;
}

export const backBar = (title: string): string => rw3Back(title, 'data-g3="back"');

/** Always in reach: the way back to where the child came from, and the action that shows the card to others. */
export function dock(showAction?: 'show' | 'pshow'): string {
  const text = G3_BACK === 's-home' ? G3_TXTC.home : rw3T().squad.close;
  const show = showAction ? `<button class="soft" data-g3="${showAction}">${G3_TXTC.show}</button>` : '';
  return `<div class="dock g3-dock">${show}<button class="go" data-g3="back">${rw3Esc(text)}</button></div>`;
}

/** Lays a picture over the whole app, to be shown to others; a tap anywhere takes it away. */
export function g3ShowBig(markup: string): void {
  const layer = document.createElement('div');
  layer.className = 'veil g3-big';
  layer.tabIndex = -1;
  layer.setAttribute('role', 'dialog');
  layer.setAttribute('aria-modal', 'true');
  layer.innerHTML = unbrokenTexts(`<div class="box">${markup}<button class="link">${G3_TXTC.close}</button></div>`);
  layer.addEventListener('click', () => {
    layer.remove();
    $(activeScreen())?.focus({ preventScroll: true });
  });
  (document.querySelector('.phone') ?? document.body).append(layer);
  layer.focus({ preventScroll: true });
  scMascotFill(layer);
  g3HeroCard(layer);
}
