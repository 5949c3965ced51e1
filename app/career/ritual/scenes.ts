// The pictures of the ceremony: the reporters, the new shirt, the premiere.

import { rw3Colors } from '../../../shared/clubs';
import { artist, at, bust, INK, type Mood } from '../../../shared/styles/figures';
import { rw3Esc } from '../../../shared/text';
import { teamMate } from '../../rewards/scenes';
import { onStage } from '../../shell/record/state';
import { SC_SPARK } from '../../shell/skins/emblems';

const outline = (mood: Mood, width = 2.8): string =>
  `stroke="${INK[mood]}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;

/** Three reporters with a microphone, a notebook and a camera; they laugh once they have their answers. */
export function reporters(pleased: boolean): string {
  const mood = onStage() ? 'stage' : 'football';
  const ink = outline(mood);
  const merry = pleased ? ({ eyes: 'happy', mouth: 'laugh' } as const) : {};
  const hand = (x: number, y: number, skin: string): string =>
    `<circle cx="${x}" cy="${y}" r="7" fill="${skin}" ${ink}/>`;
  const microphone = `<g transform="translate(84 62) rotate(18)"><path d="M-4 10H4V52H-4Z" fill="#3B4656" ${ink}/><circle r="11" fill="#EE4B3A" ${ink}/><path d="M-6 -3Q-4 -7 0 -7" fill="none" stroke="#fff" stroke-width="2.6" stroke-linecap="round"/><path d="M-9 12H9V25H-9Z" fill="#fff" ${ink}/>${hand(0, 34, '#F6C9A0')}</g>`;
  const notebook = `<g transform="translate(14 84) rotate(-12)"><rect x="-15" y="-17" width="30" height="38" rx="3" fill="#fff" ${ink}/><path d="M-7 -21v7M0 -21v7M7 -21v7" ${ink}/><path d="M-8 -5H8M-8 3H4" stroke="#2F6FE0" stroke-width="2.6" stroke-linecap="round"/>${hand(-14, 12, '#9A6442')}</g>`;
  const camera = `<g transform="translate(44 88) rotate(-6)"><path d="M-24 -22H-9V-12H-24Z" fill="#FFF6C8" ${ink}/><rect x="-28" y="-14" width="56" height="34" rx="7" fill="#3B4656" ${ink}/><circle cy="3" r="12" fill="#9BE4FF" ${ink}/><circle cx="-3" r="3.4" fill="#fff"/>${hand(29, 4, '#F6C9A0')}<g class="flash"><circle cx="-17" cy="-19" r="26" fill="#fff" opacity=".3"/>${SC_SPARK(-17, -19, 22, '#fff')}</g></g>`;
  const people = [
    at(
      26,
      84,
      0.92,
      bust({ hair: 'long', color: '#8A4A26', skin: '#F6C9A0', look: 1, ...merry }, '#2F6FE0', mood) + microphone,
    ),
    at(
      244,
      84,
      0.92,
      bust({ hair: 'short', color: '#E08A2E', skin: '#F6C9A0', look: -1, mouth: 'oh', ...merry }, '#3FD3A6', mood) +
        camera,
    ),
    at(
      134,
      76,
      1,
      bust({ hair: 'curls', color: '#4A2C1E', skin: '#9A6442', mouth: 'grin', ...merry }, '#FFCB3D', mood) + notebook,
    ),
  ];
  return `<svg class="reporters" viewBox="0 72 360 137" preserveAspectRatio="xMidYMax" aria-hidden="true">${people.join('')}</svg>`;
}

/** The new shirt in the stadium's light. A child who stays at the club gets the captain's armband. */
export function newShirt(club: string, number: number, captain: boolean): string {
  const [, body, trim, dark] = rw3Colors(club);
  const ink = outline('football', 3.4);
  const lettering = 'text-anchor="middle" style="font-family:var(--font-display)"';
  const band = `<g transform="translate(236 100) rotate(-56)"><rect x="-25" y="-9" width="50" height="18" rx="3" fill="#FFCB3D" ${ink}/><text transform="rotate(56)" y="5.5" ${lettering} font-size="16" fill="#12322A">C</text></g>`;
  const shirt = `<path d="M142 58L102 94L128 124L144 110ZM218 58L258 94L232 124L216 110Z" fill="${trim}" ${ink}/><path d="M158 50Q180 72 202 50L220 59L224 204Q180 214 136 204L140 59Z" fill="${body}" ${ink}/><path d="M137 190Q180 200 223 190L224 204Q180 214 136 204ZM158 50Q180 72 202 50L208 53Q180 86 152 53Z" fill="${trim}" ${ink}/><path d="M148 78L147 112" stroke="#fff" stroke-opacity=".35" stroke-width="5" stroke-linecap="round"/><text x="180" y="156" ${lettering} font-size="56" fill="${dark ? '#1b1b1b' : '#fff'}">${rw3Esc(number)}</text>${captain ? band : ''}`;
  const light = `<path d="M150 0H210L286 222H74Z" fill="#FFF0B8" opacity=".3"/><ellipse cx="180" cy="222" rx="106" ry="15" fill="#8FD08A"/><ellipse cx="180" cy="223" rx="48" ry="6" fill="#06140f" opacity=".3"/>`;
  return `${light}<g class="hero-shirt">${shirt}</g>${SC_SPARK(104, 52, 10, '#FFCB3D')}${SC_SPARK(262, 44, 8, '#fff')}`;
}

/** Two team mates greet the new shirt from its sides. */
export const greeters = (club: string): string =>
  at(2, 122, 0.7, teamMate(0, club)) + at(260, 122, 0.7, teamMate(2, club));

const CURTAIN = [3, 2, 1, 0]
  .map(
    (i) =>
      `<path d="M${i * 17} 0h18Q${16 + i * 15} 110 ${12 + i * 6} 150Q${14 + i * 10} 190 ${13 + i * 10} 222H0V0Z" fill="${i % 2 ? '#C2267F' : '#9A1766'}"/>`,
  )
  .join('');
const TIED = `${CURTAIN}<path d="M0 152Q16 158 31 148" fill="none" stroke="#FFCB3D" stroke-width="6" stroke-linecap="round"/>`;

/** The curtain is open, and the artist wears the new look. The child's own stage stands beside her. */
export function premiere(look: string): string {
  const singer = artist({ hair: 'tail', color: '#6B2A7A', skin: '#F6C9A0', mouth: 'sing' }, look);
  return `<ellipse cx="180" cy="216" rx="128" ry="17" fill="#C9A6FF"/>${TIED}<g transform="translate(360 0) scale(-1 1)">${TIED}</g><g class="hero-shirt">${at(168, 58, 0.98, singer)}</g>${SC_SPARK(196, 56, 9, '#FFCB3D')}${SC_SPARK(92, 58, 7, '#fff')}`;
}
