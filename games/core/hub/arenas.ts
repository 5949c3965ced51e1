// The places that a game can be played at, as a row of pictures to choose from.
import './arenas.css';
import type { ArenaId } from '../../../shared/bridge';
import { G3 } from '../g3';
import type { RegisteredGame } from '../types';
import { box, button, pic } from '../ui';
import { tap } from './games';

const DREAM_STAR = `<path d="M50 20l3.5 7.4 7.9 .9-5.8 5.5 1.4 7.9-7-3.9-7 3.9 1.4-7.9-5.8-5.5 7.9-.9Z" fill="#FFD23F" stroke="#0B1426" stroke-width="2" stroke-linejoin="round"/>`;

/** For an arena that has no picture of its own; drawn over the arena's colour, and wider than any chip. */
const GROUND = {
  football: `<path d="M-60 40H160V60H-60Z" fill="#1F8A4C"/><path d="M-60 40H160" stroke="#E8F5EC" stroke-width="2"/>
    <path d="M24 48V14H76V48" fill="rgba(255,255,255,.2)" stroke="#fff" stroke-width="4" stroke-linejoin="round" stroke-linecap="round"/>`,
  rivodezod: `<path d="M-60 46H160V60H-60Z" fill="#3A1250"/><path d="M43 0H57L76 50H24Z" fill="#FFF0B8" opacity=".35"/><ellipse cx="50" cy="51" rx="26" ry="6" fill="#FFF0B8"/>
    <path d="M-60 0H34Q28 28 12 36Q17 46 15 60H-60ZM160 0H66Q72 28 88 36Q83 46 85 60H160Z" fill="#C81E78"/>
    <path d="M22 0Q18 20 6 32M8 0Q6 30 2 60M-8 0V60M-22 0V60M78 0Q82 20 94 32M92 0Q94 30 98 60M108 0V60M122 0V60" fill="none" stroke="#8F0C4E" stroke-width="3"/>`,
};

function view({ arenas }: RegisteredGame, arena: ArenaId): HTMLElement {
  const picture = arena !== 'dream' && arenas?.[arena];
  if (picture) return pic(picture);
  const ground = box(`arena-ground is-${arena}`);
  ground.innerHTML = `<svg viewBox="0 0 100 60" aria-hidden="true">${GROUND[G3.hub.world]}${arena === 'dream' ? DREAM_STAR : ''}</svg>`;
  if (arena === 'dream') ground.style.background = G3.meta.dream()!.color;
  return ground;
}

export function arenaChips(def: RegisteredGame, open: ArenaId[]): HTMLElement {
  const chips = open.map((arena, i) => {
    const choose = () => {
      G3.hub.arenas[def.id] = arena;
      tap();
      mark();
    };
    const chip = button('arena', { label: `Арена ${i + 1}`, onTap: choose });
    chip.append(view(def, arena));
    return chip;
  });
  const mark = () => {
    const chosen = open.indexOf(G3.hub.arenaOf(def.id));
    for (const [i, chip] of chips.entries()) chip.setAttribute('aria-pressed', String(i === chosen));
  };
  mark();
  return box('arenas', ...chips);
}
