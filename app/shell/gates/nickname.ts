// The child's made-up name in the game.

import { tellAtHome } from '../family/status';
import { $, closeLayer, onTap, openLayer, setText } from '../page';
import { saveState, state } from '../record/state';

const ADJECTIVES = ['Смелый', 'Ловкий', 'Весёлый', 'Быстрый', 'Тихий'];
const ANIMALS = ['Тигр', 'Сокол', 'Енот', 'Кот', 'Барс'];
const VALID = /^[A-Za-zА-яЁё0-9 _-]{2,24}$/;

const oneOf = (list: string[]): string => list[Math.floor(Math.random() * list.length)]!;

/** Single spaces and none around, or null when it is no valid nickname. */
function cleanNickname(typed: string): string | null {
  const name = typed.trim().replace(/\s+/g, ' ');
  return VALID.test(name) ? name : null;
}

export function renderNickname(): void {
  setText('home-nickname', state.nickname || '');
}

/** Without `force` only when the child has no nickname yet. */
export function openNickname(force = false): void {
  const field = $<HTMLInputElement>('nickname-input');
  if (!field || (state.nickname && !force)) return;
  field.value = state.nickname || '';
  setText('nickname-error', '');
  openLayer('nickname-gate');
}

export function closeNickname(): void {
  closeLayer('nickname-gate');
  tellAtHome();
}

export function wireNickname(): void {
  const field = $<HTMLInputElement>('nickname-input');
  onTap('nickname-suggest', () => {
    if (field) field.value = `${oneOf(ADJECTIVES)} ${oneOf(ANIMALS)}`;
    setText('nickname-error', '');
  });
  const save = (): void => {
    const name = cleanNickname(field?.value || '');
    if (!name) {
      setText('nickname-error', 'Напиши от 2 до 24 букв или цифр. Можно пробел, дефис и подчёркивание.');
      return;
    }
    state.nickname = name;
    saveState();
    renderNickname();
    closeNickname();
  };
  onTap('nickname-save', save);
  field?.addEventListener('keydown', (event) => {
    if (event.key === 'Enter') save();
  });
  onTap('nickname-later', closeNickname);
  onTap('nickname-edit', () => openNickname(true));
  renderNickname();
}
