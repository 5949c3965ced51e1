// The pictures behind the lesson screens: who listens, who cheers, and where it happens.

import { artist, at, bust, cheering, type Face, headphones, spectator } from '../../shared/styles/figures';
import { rw3 } from '../rewards/bound';
import { myKit } from '../rewards/crest';
import { FIRST_NUMBER } from '../rules/careers/tables';
import { onStage } from '../shell/record/state';
import { ball } from '../shell/skins/emblems';

const LISTENER: Record<'football' | 'stage', [Face, string]> = {
  football: [{ hair: 'short', color: '#5A3420', skin: '#F6C9A0', look: -1.3 }, '#EE6C33'],
  stage: [{ hair: 'buns', color: '#6B2A7A', skin: '#F6C9A0', look: -1.3 }, '#FF4FA3'],
};

/** The child with headphones who looks over the player's edge. */
export function listener(): string {
  const mood = onStage() ? 'stage' : 'football';
  const [face, shirt] = LISTENER[mood];
  return bust(face, shirt, mood) + headphones(mood);
}

/** Face, shirt and height in the row. */
const TEAM: [Face, string, number][] = [
  [{ hair: 'curls', color: '#2B1A14', skin: '#9A6442', look: 1.6 }, '#2F6FE0', 14],
  [{ hair: 'long', color: '#C8502B', skin: '#F6C9A0', look: 0.8, mouth: 'oh' }, '#2F6FE0', 2],
  [{ hair: 'cap', color: '#FFCB3D', skin: '#F6C9A0', look: -0.6, mouth: 'grin' }, '#EE6C33', 8],
  [{ hair: 'buns', color: '#3A2418', skin: '#E8AE80', eyes: 'happy', mouth: 'laugh' }, '#2F6FE0', 12],
];

/** Those who listen to the retelling, 360 × 170: the team, or the hall's first rows. */
export function audience(): string {
  if (!onStage()) {
    return TEAM.map(([face, shirt, y], i) => at(-14 + 90 * i, y, 1.18, bust(face, shirt, 'football'))).join('');
  }
  const back = [3, 1, 0].map((kind, i) =>
    at([33, 126, 219][i]!, [2, -4, 0][i]!, 1, spectator(kind, '#46258A', '#BFA0E8', kind === 1)),
  );
  const front = [1, 0, 2, 3].map((kind, i) =>
    at(-20 + 93 * i, 36, 1.2, spectator(kind, i % 2 ? '#7A4CCB' : '#6A3FB8', '#FFE9A8', i % 2 === 0)),
  );
  return back.join('') + front.join('');
}

const PITCH = `<path d="M-300 0H300" stroke="#F4FAF5" stroke-width="7"/>
<circle r="104" fill="#239553" stroke="#F4FAF5" stroke-width="7"/>`;
const BOARDS = `<path d="M-190 -420L-60 86H-240Z" fill="#FF6FB5" opacity=".2"/><path d="M190 -420L60 86H240Z" fill="#4FC3F7" opacity=".16"/>
<path d="M-300 86H300V170H-300Z" fill="#6A36B8"/><path d="M-300 86H300" stroke="#B48BEE" stroke-width="4"/>
<path d="M-14 -420H14L126 104H-126Z" fill="#FFF3C4" opacity=".14"/><path d="M-6 -420H6L84 104H-84Z" fill="#FFF3C4" opacity=".1"/>
<ellipse cy="104" rx="126" ry="24" fill="#E9D6BE"/><ellipse cy="102" rx="84" ry="14" fill="#FFF3C4"/>`;

/** Where the record button lies, around the point 0 0: the centre circle, or the boards under the spotlight. */
export function ground(): string {
  return onStage() ? BOARDS : PITCH;
}

const STRIKER: Face = { hair: 'spiky', color: '#C96A2B', skin: '#F6C9A0' };
const MATE: Face = { hair: 'tail', color: '#7A3B1C', skin: '#E8AE80' };
const SINGER: Face = { hair: 'tail', color: '#6B2A7A', skin: '#F6C9A0' };
const SHIRT = 'var(--kit, #EE5A33)';
const LAUGHING = { eyes: 'happy', mouth: 'laugh' } as const;

/** The feedback's heroes, 360 × 110, standing behind the card of facts. */
export const heroes = (merry: boolean): string => `<g style="${myKit()}">${figures(merry)}</g>`;

function figures(merry: boolean): string {
  if (onStage()) {
    const singer = artist({ ...SINGER, mouth: merry ? 'sing' : 'smile' }, 'var(--dress, #FF4FA3)');
    return hall(merry) + at(124, -2, 0.73, singer);
  }
  if (!merry) {
    return (
      at(180, 82, 1, ball(27)) +
      at(44, 14, 1, bust({ ...STRIKER, look: 1.4 }, SHIRT, 'football')) +
      at(216, 14, 1, bust({ ...MATE, look: -1.4 }, SHIRT, 'football'))
    );
  }
  const num = rw3().num || FIRST_NUMBER;
  return (
    at(180, 82, 1, ball(27)) +
    at(34, 2, 0.84, cheering({ ...STRIKER, ...LAUGHING }, SHIRT, num)) +
    at(208, 2, 0.84, cheering({ ...MATE, ...LAUGHING }, SHIRT, num === 9 ? 7 : 9))
  );
}

/** Two near and two far spectators on both sides of the artist. */
function hall(merry: boolean): string {
  const near = (x: number, kind: number, glad: boolean) => at(x, 46, 0.66, spectator(kind, '#8A5ADF', '#FFE9A8', glad));
  const far = (x: number, kind: number, glad: boolean) => at(x, 56, 0.6, spectator(kind, '#6B3FC0', '#FFE9A8', glad));
  return far(80, 0, false) + far(216, 2, merry) + near(22, 1, merry) + near(270, 3, false);
}
