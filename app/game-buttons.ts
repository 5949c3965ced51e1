// All buttons of the games' screens in the app: `data-g3` names what a tap does.

import { renderCareer } from './career/panel/panel';
import { rw3ShowSquad } from './career/squad/squad';
import { rw3ShowTrophies } from './career/trophies/trophies';
import { G3_ERRORS } from './games/frame/bridge';
import { g3Close, g3Open, wireFrame } from './games/frame/frame';
import { g3PlayerBig, g3ShowPlayer } from './games/player-card/player';
import { g3PfShow, g3ShowPortfolio } from './games/portfolio/portfolio';
import { G3_BACK, returnTo } from './games/screens';
import { G3_SAY_LOG } from './games/texts/say';
import { g3ShowWeek, g3WeekBig, wireWeek } from './games/week/week';
import { activeScreen, show, tapTooSoon } from './shell/page';
import { tapSound } from './shell/sound';

const here = (): string => activeScreen() || 's-home';

function back(): void {
  const screen = G3_BACK;
  returnTo('s-home');
  if (screen === 's-trophies') rw3ShowTrophies();
  else if (screen === 's-squad') rw3ShowSquad();
  else {
    renderCareer();
    show('s-home');
  }
}

const ACTIONS: ReadonlyMap<string, (button: HTMLElement) => void> = new Map(
  Object.entries<(button: HTMLElement) => void>({
    open: () => g3Open(),
    wall: () => g3Open({ wall: true }),
    leave: () => g3Close(false),
    week: () => g3ShowWeek('cur', here()),
    'week-prev': () => g3ShowWeek('prev'),
    'week-cur': () => g3ShowWeek('cur'),
    show: g3WeekBig,
    player: () => g3ShowPlayer(here()),
    pshow: g3PlayerBig,
    pf: ({ dataset }) => g3ShowPortfolio(dataset.pf ?? '', here()),
    'pf-show': ({ dataset }) => g3PfShow(dataset.id ?? ''),
    back,
  }),
);

function onClick(event: MouseEvent): void {
  const button = (event.target as Element).closest<HTMLElement>('[data-g3]');
  if (!button || tapTooSoon(button)) return;
  tapSound();
  ACTIONS.get(button.dataset.g3 ?? '')?.(button);
}

export function wireGamesHost(): void {
  document.addEventListener('click', onClick);
  wireFrame(renderCareer);
  wireWeek();
  // For the developer's console.
  Object.assign(window, { G3DEBUG: { errors: G3_ERRORS, said: G3_SAY_LOG } });
}
