// What the screens of careers and games have in common: title bar, heading, main button, the narrator's face.

import { bust, INK } from '../../shared/styles/figures';
import { rw3Esc } from '../../shared/text';
import { onStage } from '../shell/record/state';
import { RW3_ICON } from './icons';

/** Title bar with a back button; the games' screens name an action of their own. */
export function rw3Back(title: string, action = 'data-rw3="home"'): string {
  return `<header class="top"><button class="round back" ${action} aria-label="Назад">${RW3_ICON.back}</button><h1>${rw3Esc(title)}</h1></header>`;
}

/** A small line over a title, and a chip beside them; all three are markup. */
export function heading(eyebrow: string, title: string, chip = ''): string {
  return `<div class="head"><p class="tag">${eyebrow}</p><h2>${title}</h2>${chip}</div>`;
}

/** The screen's one main button, always in reach of the thumb. */
export function mainButton(action: string, text: string, more = ''): string {
  return `<div class="dock"><button class="go" data-rw3="${action}"${more && ` ${more}`}>${rw3Esc(text)}</button></div>`;
}

/** Scrolls an element up to the main button: on a short phone it may lie behind the button or below the edge. */
export function bringIntoView(selector: string): void {
  const part = document.querySelector(selector);
  const screen = part?.closest('.screen');
  const dock = screen?.querySelector('.dock');
  if (part && screen && dock) screen.scrollTop = part.getBoundingClientRect().bottom - dock.getBoundingClientRect().top;
}

const line = (width: number): string =>
  `stroke="${INK.stage}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;

/** Тембрик: the team's coach, or the little creature of the stage. */
export function narrator(): string {
  if (!onStage()) {
    const face = { hair: 'cap', color: '#EE6C33', skin: '#F6C9A0' } as const;
    const moustache = `<path d="M50 54Q58 49 64 57Q57 63 50 59Q43 63 36 57Q42 49 50 54Z" fill="#7A4A2A" stroke="${INK.football}" stroke-width="2.4" stroke-linejoin="round"/>`;
    const whistle = `<path d="M38 76L50 96 62 76" fill="none" stroke="#fff" stroke-width="3"/><circle cx="50" cy="99" r="7" fill="#FFCB3D" stroke="${INK.football}" stroke-width="2.6"/>`;
    return `<svg class="narrator" viewBox="0 0 100 110" aria-hidden="true">${bust(face, '#2F6FE0', 'football')}${moustache}${whistle}</svg>`;
  }
  return `<svg class="narrator" viewBox="0 0 60 70" aria-hidden="true"><path d="M30 8Q30 2 36 2" fill="none" ${line(2.6)}/><path d="M39 0L40.4 3.6L44 5L40.4 6.4L39 10L37.6 6.4L34 5L37.6 3.6Z" fill="#FFCB3D"/><path d="M20 58v7M40 58v7" ${line(5)}/><path d="M30 9C50 9 56 26 54 42C52 56 42 61 30 61S8 56 6 42C4 26 10 9 30 9Z" fill="#3FD3C6" ${line(2.6)}/><path d="M14 46C16 34 44 34 46 46C44 56 38 58 30 58S16 56 14 46Z" fill="#D8FFF6"/><path d="M15 28q5 -7 10 0M35 28q5 -7 10 0" fill="none" ${line(2.6)}/><path d="M6 34Q-2 24 2 16M54 34Q62 24 58 16" fill="none" ${line(4.5)}/><path d="M24 38Q30 46 36 38Z" fill="#8E2B33" ${line(2.6)}/><circle cx="13" cy="36" r="3" fill="#FF6FB5" opacity=".7"/><circle cx="47" cy="36" r="3" fill="#FF6FB5" opacity=".7"/></svg>`;
}
