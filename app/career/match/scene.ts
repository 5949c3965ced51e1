// Who watches the match: the fans over the edge of the scoreboard, or the artist before the jury.

import { rw3Colors } from '../../../shared/clubs';
import { artist, at, bust, type Face } from '../../../shared/styles/figures';
import { rw3 } from '../../rewards/bound';
import { FRIENDS } from '../../rewards/scenes';
import { safeColor } from '../../rewards/words';
import { onStage } from '../../shell/record/state';
import { crowd, hem } from '../../shell/scenes';

function flag(x: number, lean: number, cloth: string, stripe: string): string {
  const side = lean > 0 ? 1 : -1;
  return `<g transform="translate(${x} 66) rotate(${lean}) scale(${side} 1)"><path d="M0 90V-52" stroke="#12322A" stroke-width="5" stroke-linecap="round"/><path d="M0 -50Q18 -60 30 -48T58 -46V-12Q44 -4 30 -14T0 -16Z" fill="${cloth}" stroke="#12322A" stroke-width="2.8" stroke-linejoin="round"/><path d="M0 -33Q18 -43 30 -31T58 -29" fill="none" stroke="${stripe}" stroke-width="7"/></g>`;
}

function stadium(stars: number): string {
  const merry = stars >= 2;
  const [, shirt, trim] = rw3Colors(rw3().pick.football);
  const fans = FRIENDS.map((face, i) => {
    const look: Face = { ...face, eyes: merry ? 'happy' : 'open', mouth: merry ? 'laugh' : 'smile' };
    return `<g class="fan">${at(48 + 82 * i, i === 1 ? 16 : 26, 1, bust(look, shirt, 'football'))}</g>`;
  }).join('');
  const flags = merry ? flag(14, 6, shirt, '#fff') + flag(346, -6, trim, '#fff') : '';
  return `<rect width="360" height="170" fill="#8FD0E8"/><g opacity=".42">${crowd(360, 17)}</g><path d="M0 152H360V190H0Z" fill="#1D8348"/><path d="M0 152H360" stroke="#fff" stroke-width="4"/>${flags}${fans}`;
}

function hall(stars: number): string {
  const singer = artist(
    { hair: 'tail', color: '#6B2A7A', skin: '#F6C9A0', mouth: stars >= 2 ? 'laugh' : 'smile' },
    safeColor(rw3().look, '#FF4FA3'),
  );
  return `<rect width="360" height="190" fill="#3A1870"/><path d="M60 0L0 190H110Z" fill="#FF6FB5" opacity=".24"/><path d="M300 0L250 190H360Z" fill="#4FC3F7" opacity=".2"/><path d="M140 0L70 190H290L220 0Z" fill="#FFF3C4" opacity=".32"/>${hem(360, 9, 13)}<g class="fan">${at(118, 14, 0.8, singer)}</g>`;
}

export function matchScene(stars: number): string {
  const inside = onStage() ? hall(stars) : stadium(stars);
  return `<svg class="scene" viewBox="0 0 360 190" aria-hidden="true">${inside}</svg>`;
}
