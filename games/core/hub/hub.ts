// The home screen of the games page: the day's rounds, the goals and a tile for every game.
// It is drawn afresh whenever the child comes back; in between, buttons only change themselves.
import './hub.css';
import { EVENT } from '../audio/voice';
import { comfort } from '../comfort/comfort';
import { COMMON } from '../common';
import { G3, Game } from '../g3';
import type { Hub } from '../types';
import { box, button, el } from '../ui';
import { backdrop } from './backdrop';
import { gamesOf, openArenas, tap } from './games';
import { goals } from './goals';
import { hero } from './hero';
import { legends, trials } from './lists';
import { tiles } from './tile';
import { roundTokens } from './tokens';
import { wall } from './wall';

const OWNER = 'core/proto/owner.js';
const GREETING_MS = 900;

let greeted = false;

/** Inside the app: the button back to it. On a page that runs alone: a button for each world. */
function doors(): HTMLElement[] {
  if (G3.meta.host) {
    const leave = () => {
      tap();
      G3.bridge.post('g3:exit');
    };
    return [button('round hub-door', { icon: COMMON.home, label: 'Назад', back: true, onTap: leave })];
  }
  return (['football', 'rivodezod'] as const).map((id) => {
    const { icon, name } = G3.worlds[id]!;
    const chosen = id === hub.world;
    const enter = () => {
      if (id === hub.world) return;
      G3.audio.play('swish');
      hub.show(id);
    };
    const door = button(`round hub-door ${chosen ? 'is-chosen' : ''}`, { icon, label: name, onTap: enter });
    door.setAttribute('aria-pressed', String(chosen));
    return door;
  });
}

function footer(): HTMLElement {
  const entry = (icon: string, text: string, show: () => void) => {
    const onTap = () => {
      tap();
      show();
    };
    return button('soft grow', { icon, text, onTap });
  };
  return box('hub-foot', entry(COMMON.trophy, 'Витрина', hub.wall), entry(COMMON.gear, 'Комфорт', hub.comfort));
}

function render(): void {
  const { hub: root, hubOver } = G3.shell.nodes();
  const { hubTitle, name } = G3.world!;
  const page = box(
    'hub-page',
    box('hub-top', ...doors(), el('h1', null, hubTitle || name), roundTokens()),
    hero(),
    goals(),
    tiles(footer()),
  );
  root.textContent = '';
  root.append(backdrop(hub.world), page);
  if (G3.meta.host) return;
  const addOwner = () => {
    if (page.isConnected && hub.ownerPanel) page.append(hub.ownerPanel({ render, over: hubOver }));
  };
  if (hub.ownerPanel) addOwner();
  else G3.load.script(OWNER).then(addOwner, () => {});
}

function greet(): void {
  greeted = true;
  if (G3.meta.oldRounds() > 0 && G3.voice.has(EVENT.old)) setTimeout(() => G3.voice.play(EVENT.old), GREETING_MS);
  if (G3.params.wall) Promise.all(gamesOf(hub.world).map(({ id }) => G3.shell.ensureGame(id))).then(wall);
}

export const hub: Hub = {
  world: 'football',
  arenas: {},

  arenaOf(id) {
    const wanted = hub.arenas[id] ?? G3.meta.game(id).arena ?? 'club';
    return openArenas(id, Game.get(id)).includes(wanted) ? wanted : 'club';
  },

  show(world) {
    if (world === 'football' || world === 'rivodezod') hub.world = world;
    G3.shell.setWorld(hub.world);
    G3.shell.nodes().hub.hidden = false;
    render();
    if (!greeted) greet();
  },

  trials,
  legends,
  wall,
  comfort,
};
