// The games' tiles. Each is full, and can be played, when its game's script has loaded. Until then those after it are
// hidden.
import './tile.css';
import { eventLine } from '../audio/voice';
import { COMMON } from '../common';
import { G3 } from '../g3';
import type { ManifestEntry } from '../shell/types';
import { gameIcon, gameTitle } from '../titles';
import type { RegisteredGame } from '../types';
import { box, button, el, pic } from '../ui';
import { util } from '../util';
import { gamesOf, refuse, startRound } from './games';
import { options } from './options';
import { ring } from './ring';

/** The games from this place of the catalogue on are opened by lessons, one after another. */
const FIRST_LATER = 3;
let newGameSaid = false;

/** Says that a new game has opened: once for each game and child, and only once when several have opened together. */
function announce(id: string): void {
  const { meta, voice } = G3;
  const place = gamesOf(G3.hub.world).findIndex((game) => game.id === id);
  if (place < FIRST_LATER || meta.mark('seen', id)) return;
  meta.mark('seen', id, 1);
  if (newGameSaid) return;
  newGameSaid = true;
  voice.play(eventLine('newGame'));
}

/** The picture with the mastery ring, the level on a shield, the frame of high levels and the master's crown. */
function badge(id: string, icon: string): HTMLElement {
  const { meta } = G3;
  const { level, frac } = meta.game(id).level;
  return box(
    `badge-of-game ${meta.frame(level) && `is-${meta.frame(level)}`}`,
    ring(frac),
    pic(icon, 'badge-icon'),
    box('badge-level num', pic(COMMON.shield), String(level)),
    level >= meta.OPEN.master && pic(COMMON.crown, 'badge-crown'),
  );
}

function stats(id: string): HTMLElement {
  const { bestMedal, best } = G3.meta.game(id);
  return box(
    'tile-stats num',
    pic(COMMON.medal[bestMedal] ?? COMMON.medal[0]!, bestMedal ? '' : 'is-dim'),
    best ? pic(COMMON.crown) : null,
    el('span', best ? '' : 'is-dim', best ? util.fmt(best) : '—'),
  );
}

function tile(entry: ManifestEntry, wide: boolean): HTMLElement {
  const { id } = entry;
  const { meta, shell } = G3;
  const loading = shell.ensureGame(id);
  let nudge: Animation | undefined;

  const play = button('tile-play', {
    onTap: async () => {
      const def = await loading;
      if (def && meta.isOpen(id)) {
        startRound(id);
        return;
      }
      refuse();
      nudge?.cancel();
      nudge = card.animate({ transform: [0, -6, 6, -6, 6, 0].map((x) => `translateX(${x}px)`) }, 350);
    },
  });
  const card = box(`card tile-of-game is-loading ${wide ? 'is-wide' : 'is-half'}`, play);
  card.dataset.game = id;
  const picture = (def: RegisteredGame | null) => gameIcon(id, def, entry);
  play.append(box('badge-of-game', pic(picture(null), 'badge-icon')), el('b', 'tile-name', gameTitle(id, null, entry)));

  loading.then((def) => {
    // The hub may have been drawn anew by now, or a round may have begun.
    if (!card.isConnected || shell.nodes().hub.hidden) return;
    card.classList.remove('is-loading');
    const name = el('b', 'tile-name', gameTitle(id, def, entry));
    play.textContent = '';
    if (!def || !meta.isOpen(id)) {
      card.classList.add('is-closed');
      const icon = box('badge-of-game', pic(picture(def), 'badge-icon'), pic(COMMON.lock, 'badge-lock'));
      play.append(icon, box('tile-words', name, !def && box('tile-stats', 'скоро')));
      return;
    }
    const go = wide && box(`tile-go ${meta.budget().total ? 'go' : 'soft'}`, pic(COMMON.play));
    play.append(badge(id, picture(def)), box('tile-words', name, stats(id), go));
    if (meta.fresh().includes(id)) {
      card.append(box('tile-new', pic(COMMON.spark), 'Новая'));
      announce(id);
    }
    card.append(options(def));
  });
  return card;
}

/** Tiles stand in pairs. A game with arenas to choose from takes a whole row, and so does one without a neighbour. Below
 *  them stands `foot`, hidden with those that may still move. */
export function tiles(foot: HTMLElement): HTMLElement {
  const { meta, hub } = G3;
  const games = gamesOf(hub.world);
  const wide = games.map(({ id }) => meta.game(id).level.level >= meta.OPEN.a2);
  // Paired from the end, so that the odd one is the first.
  for (let i = games.length - 1; i >= 0; i--) {
    if (wide[i]) continue;
    if (wide[i - 1] === false) i--;
    else wide[i] = true;
  }
  return box('hub-games', ...games.map((entry, i) => tile(entry, wide[i]!)), foot);
}
