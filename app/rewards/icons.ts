// Small icons of the careers. Colours of coins and points never change, so that a child knows them everywhere.

import { SC_MIC24 } from '../shell/skins/emblems';

const LINE = '#8A5A08';
const icon = (box: number, inside: string): string =>
  `<svg viewBox="0 0 ${box} ${box}" aria-hidden="true">${inside}</svg>`;

export const RW3_ICON = {
  pts: icon(
    32,
    `<path d="M16 2.8L27.5 9.2V22.3L16 28.8 4.5 22.3V9.2Z" fill="#D3930F" stroke="${LINE}" stroke-width="2" stroke-linejoin="round"/><path d="M16 8.2L22.8 12V19.6L16 23.4 9.2 19.6V12Z" fill="#FFDF80"/>`,
  ),
  coin: icon(
    32,
    `<circle cx="16" cy="17.5" r="12.5" fill="#B5790F"/><circle cx="16" cy="15" r="12.5" fill="#FFCB3D" stroke="${LINE}" stroke-width="2"/><circle cx="16" cy="15" r="7.6" fill="none" stroke="#D3930F" stroke-width="2.4"/><path d="M10 9.5q2.5 -3.5 6 -3.6" fill="none" stroke="#FFF3C2" stroke-width="2.4" stroke-linecap="round"/>`,
  ),
  fans: icon(
    32,
    `<g fill="#D3930F" stroke="${LINE}" stroke-width="1.6"><circle cx="7.5" cy="12" r="4.6"/><circle cx="24.5" cy="12" r="4.6"/><path d="M1.5 25Q1.5 17 8 17T14 25ZM18 25Q18 17 24.5 17T30.5 25Z"/></g><circle cx="16" cy="10.5" r="6" fill="#FFCB3D" stroke="${LINE}" stroke-width="2"/><path d="M6.5 28.5Q6.5 18 16 18T25.5 28.5Z" fill="#FFCB3D" stroke="${LINE}" stroke-width="2" stroke-linejoin="round"/>`,
  ),
  gem: icon(
    32,
    `<path d="M8 5H24L30 13 16 29 2 13Z" fill="#FFCB3D" stroke="${LINE}" stroke-width="2" stroke-linejoin="round"/><path d="M2 13H30M11 13L16 28M21 13L16 28M8 5L11 13 16 5 21 13 24 5" fill="none" stroke="#C98A12" stroke-width="1.6" stroke-linejoin="round"/><path d="M8 7l-3 4" stroke="#FFF3C2" stroke-width="2.4" stroke-linecap="round"/>`,
  ),
  mic: icon(24, SC_MIC24),
  back: icon(24, '<use href="#ic-back"/>'),
};
