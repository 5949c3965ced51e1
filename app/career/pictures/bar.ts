// What the careers' screens have in common: the title bar, the narrator's face, the main button, the evening scenes.

import { bust, INK } from '../../../shared/look/figures';
import { rw3Esc } from '../../../shared/text';
import { crowd, floodlight, hem } from '../../shell/home/scenes';
import { onStage, state } from '../../shell/state';
import { RW3_ICON } from './icons';

/** Title bar with a back button; the games' screens name an action of their own. */
export function rw3Back(title: string, action = 'data-rw3="home"'): string {
  return `<header class="top"><button class="round back" ${action} aria-label="Назад">${RW3_ICON.back}</button><h1>${rw3Esc(title)}</h1></header>`;
}

/** The screen's one main button, always in reach of the thumb. */
export function mainButton(action: string, text: string, more = ''): string {
  return `<div class="dock"><button class="go" data-rw3="${action}"${more && ` ${more}`}>${rw3Esc(text)}</button></div>`;
}

const line = (width: number): string =>
  `stroke="${INK.stage}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;

/** Тембрик: the team's coach, or the little creature of the stage. */
export function narrator(): string {
  if (state.world !== 'rivodezod') {
    const face = { hair: 'cap', color: '#EE6C33', skin: '#F6C9A0' } as const;
    const moustache = `<path d="M50 54Q58 49 64 57Q57 63 50 59Q43 63 36 57Q42 49 50 54Z" fill="#7A4A2A" stroke="${INK.football}" stroke-width="2.4" stroke-linejoin="round"/>`;
    const whistle = `<path d="M38 76L50 96 62 76" fill="none" stroke="#fff" stroke-width="3"/><circle cx="50" cy="99" r="7" fill="#FFCB3D" stroke="${INK.football}" stroke-width="2.6"/>`;
    return `<svg class="narrator" viewBox="0 0 100 110" aria-hidden="true">${bust(face, '#2F6FE0', 'football')}${moustache}${whistle}</svg>`;
  }
  return `<svg class="narrator" viewBox="0 0 60 70" aria-hidden="true"><path d="M30 8Q30 2 36 2" fill="none" ${line(2.6)}/><path d="M39 0L40.4 3.6L44 5L40.4 6.4L39 10L37.6 6.4L34 5L37.6 3.6Z" fill="#FFCB3D"/><path d="M20 58v7M40 58v7" ${line(5)}/><path d="M30 9C50 9 56 26 54 42C52 56 42 61 30 61S8 56 6 42C4 26 10 9 30 9Z" fill="#3FD3C6" ${line(2.6)}/><path d="M14 46C16 34 44 34 46 46C44 56 38 58 30 58S16 56 14 46Z" fill="#D8FFF6"/><path d="M15 28q5 -7 10 0M35 28q5 -7 10 0" fill="none" ${line(2.6)}/><path d="M6 34Q-2 24 2 16M54 34Q62 24 58 16" fill="none" ${line(4.5)}/><path d="M24 38Q30 46 36 38Z" fill="#8E2B33" ${line(2.6)}/><circle cx="13" cy="36" r="3" fill="#FF6FB5" opacity=".7"/><circle cx="47" cy="36" r="3" fill="#FF6FB5" opacity=".7"/></svg>`;
}

const STADIUM = `<rect width="360" height="240" fill="#0E2A3F"/><path d="M13 68L-90 240H130ZM347 68L230 240H450Z" fill="#BFE3FF" opacity=".13"/><path d="M13 68L120 240H280ZM347 68L240 240H80Z" fill="#BFE3FF" opacity=".1"/><g transform="translate(0 128)" opacity=".36">${crowd(360, 5)}</g><path d="M0 178H360V240H0Z" fill="#14633A"/><path d="M0 180H360" stroke="#fff" stroke-opacity=".7" stroke-width="3"/>${floodlight(13, 74)}<g transform="translate(360 0) scale(-1 1)">${floodlight(13, 74)}</g>`;
const HALL = `<rect width="360" height="240" fill="#2A1152"/><path d="M60 0L-40 240H150Z" fill="#FF6FB5" opacity=".22"/><path d="M300 0L210 240H400Z" fill="#4FC3F7" opacity=".18"/><path d="M180 0L90 240H270Z" fill="#FFF0B8" opacity=".22"/><path d="M0 190H360V240H0Z" fill="#4A2390"/><path d="M0 190H360" stroke="#C9A6FF" stroke-width="3"/>${hem(360, 9, 13)}`;

/** Behind the great moments: the stadium under its lights, the hall before the premiere. */
export function evening(inside = ''): string {
  return `<svg class="scene" viewBox="0 0 360 240" aria-hidden="true">${onStage() ? HALL : STADIUM}${inside}</svg>`;
}
