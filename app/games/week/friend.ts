// Somebody is glad about the week: a team mate who wears the number of its days, or the stage's singer.

import { artist, cheering, type Face } from '../../../shared/styles/figures';
import { onStage } from '../../shell/record/state';

export function weekFriend(days: number): string {
  const merry: Partial<Face> = { eyes: days ? 'happy' : 'open', mouth: days ? 'laugh' : 'smile' };
  const figure = onStage()
    ? artist({ hair: 'buns', color: '#6B2A7A', skin: '#E8AE80', ...merry }, '#FF4FA3')
    : cheering({ hair: 'curls', color: '#2B1A14', skin: '#C98A5B', ...merry }, '#EE5A33', days);
  return `<svg class="week-friend" viewBox="0 0 146 112" aria-hidden="true">${figure}</svg>`;
}
