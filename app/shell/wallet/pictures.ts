// The wallet screen's pictures: a child of each world beside a stopwatch.

import { at, bust, type Face, INK, type Mood } from '../../../shared/styles/figures';

function keeper(face: Face, shirt: string, mood: Mood): string {
  const ink = `stroke="${INK[mood]}" stroke-width="2.8" stroke-linejoin="round" stroke-linecap="round"`;
  const watch = `<path d="M-6 -33h12v7h-12Z" fill="#FFCB3D" ${ink}/><circle r="26" fill="#FFCB3D" ${ink}/><circle r="19" fill="#fff" ${ink}/>
<path d="M0 0V-17A17 17 0 0 1 14.7 8.5Z" fill="${shirt}" opacity=".45"/><path d="M0 -12V0L9 5" fill="none" ${ink}/>`;
  return `${at(52, 0, 0.96, bust(face, shirt, mood))}<g transform="translate(34 66) rotate(-10)">${watch}</g>`;
}

export const PLAYER = keeper(
  { hair: 'curls', color: '#3B2A20', skin: '#A9703F', mouth: 'grin', look: -2 },
  '#2F6FE0',
  'football',
);
export const SINGER = keeper(
  { hair: 'buns', color: '#C96A2B', skin: '#F6C9A0', mouth: 'grin', look: -2 },
  '#FF4FA3',
  'stage',
);
