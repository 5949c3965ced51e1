// The picture-book people of the pages as SVG text: children, listeners and the stage's dark rows of spectators.
// Everything is drawn in a box of 100 units with round ink lines, so any figure stands beside any other.

export const INK = { football: '#12322A', stage: '#2B1B45' } as const;
export type Mood = keyof typeof INK;

export type Hair = 'short' | 'spiky' | 'curls' | 'long' | 'buns' | 'tail' | 'cap';
type Eyes = 'open' | 'happy';
export type Mouth = 'smile' | 'grin' | 'laugh' | 'oh' | 'sing';

export interface Face {
  hair: Hair;
  /** Colour of the hair, of the cap for "cap". */
  color: string;
  skin: string;
  eyes?: Eyes;
  mouth?: Mouth;
  /** Where the eyes look, −3 left to 3 right. */
  look?: number;
}

const line = (ink: string, width = 2.8): string =>
  `stroke="${ink}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;

const dot = (x: number, y: number, r: number, fill: string, ink: string): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${line(ink)}/>`;

/** Hair behind the head and the fringe in front of it. */
const HAIR: Record<Hair, { back: (fill: string, ink: string) => string; front: string }> = {
  short: {
    back: () => '',
    front:
      'M-26 0C-31 -26 -14 -34 4 -33C24 -33 31 -17 26 0C23 -7 19 -13 12 -15C9 -11 -3 -10 -9 -16C-13 -13 -22 -10 -26 0Z',
  },
  spiky: {
    back: () => '',
    front:
      'M-26 0C-31 -16 -27 -25 -20 -28L-18 -36 -8 -31 -2 -40 6 -32 17 -37 19 -27C28 -22 30 -10 26 0C23 -6 20 -12 14 -15L8 -10 1 -16 -7 -10 -14 -15C-20 -12 -23 -6 -26 0Z',
  },
  curls: {
    back: (fill, ink) =>
      [
        [-24, -8, 10],
        [-20, -21, 11],
        [-7, -29, 12],
        [8, -29, 12],
        [21, -20, 11],
        [25, -7, 10],
      ]
        .map(([x, y, r]) => dot(x!, y!, r!, fill, ink))
        .join(''),
    front: 'M-24 -6C-25 -20 -12 -26 0 -26S25 -20 24 -6C18 -14 12 -16 6 -13C2 -17 -6 -17 -9 -13C-14 -15 -20 -13 -24 -6Z',
  },
  long: {
    back: (fill, ink) =>
      `<path d="M-29 18C-34 -6 -30 -33 0 -33S34 -6 29 18C26 27 16 24 14 16H-14C-16 24 -26 27 -29 18Z" fill="${fill}" ${line(ink)}/>`,
    front: 'M-25 4C-30 -24 -14 -32 0 -32S30 -24 25 4C22 -8 14 -14 2 -14S-20 -8 -25 4Z',
  },
  buns: {
    back: (fill, ink) => dot(-20, -25, 11, fill, ink) + dot(20, -25, 11, fill, ink),
    front: 'M-26 2C-31 -24 -16 -32 0 -32S31 -24 26 2C22 -10 12 -16 0 -19C-12 -16 -22 -10 -26 2Z',
  },
  tail: {
    back: (fill, ink) =>
      `<path d="M14 -24C30 -40 50 -26 46 -6C44 6 50 12 44 20C34 18 30 6 30 -4C29 -12 24 -16 14 -16Z" fill="${fill}" ${line(ink)}/>${dot(21, -22, 5.5, '#FF4FA3', ink)}`,
    front: 'M-26 2C-31 -24 -16 -33 0 -33C20 -33 31 -20 26 2C22 -9 16 -16 4 -18C-4 -12 -20 -12 -26 2Z',
  },
  cap: {
    back: () => '',
    front: 'M-27 -4C-29 -26 -14 -34 0 -34S29 -26 27 -4ZM-27 -5C-10 -10 14 -10 34 -2C36 4 28 5 24 3C10 -2 -10 -2 -27 2Z',
  },
};

function eyes(kind: Eyes, look: number, ink: string): string {
  if (kind === 'happy') return `<path d="M-13 3q4 -6 8 0M5 3q4 -6 8 0" fill="none" ${line(ink)}/>`;
  return [-9, 9]
    .map((x) => x + look)
    .map(
      (x) =>
        `<ellipse cx="${x}" cy="2" rx="3.1" ry="4" fill="${ink}"/><circle cx="${x + 1}" cy=".4" r="1.2" fill="#fff"/>`,
    )
    .join('');
}

function mouth(kind: Mouth, ink: string): string {
  const open = `fill="#8E2B33" ${line(ink, 2.2)}`;
  switch (kind) {
    case 'smile':
      return `<path d="M-6.5 11.5Q0 17.5 6.5 11.5" fill="none" ${line(ink, 2.6)}/>`;
    case 'grin':
      return `<path d="M-8 10.5Q0 12.5 8 10.5Q7 20 0 20T-8 10.5Z" ${open}/><path d="M-4 18Q0 14.5 4 18Q0 20.6 -4 18Z" fill="#FF8F87"/>`;
    case 'laugh':
      return `<path d="M-9 10Q0 12.5 9 10Q8 22 0 22T-9 10Z" ${open}/><path d="M-5 19.5Q0 15 5 19.5Q0 22.4 -5 19.5Z" fill="#FF8F87"/>`;
    case 'oh':
      return `<ellipse cy="14" rx="3.6" ry="4.2" ${open}/>`;
    case 'sing':
      return `<ellipse cy="14.5" rx="5.6" ry="6.2" ${open}/><ellipse cy="18" rx="3.4" ry="2" fill="#FF8F87"/>`;
  }
}

/** A child's head around the point 0 0. */
export function head(face: Face, mood: Mood): string {
  const ink = INK[mood];
  const { back, front } = HAIR[face.hair];
  return `${back(face.color, ink)}${dot(-26, 4, 5.4, face.skin, ink)}${dot(26, 4, 5.4, face.skin, ink)}
<ellipse rx="26.5" ry="25.5" fill="${face.skin}" ${line(ink)}/>
<ellipse cx="-16.5" cy="10" rx="4.6" ry="3.2" fill="#FF7A6B" opacity=".38"/><ellipse cx="16.5" cy="10" rx="4.6" ry="3.2" fill="#FF7A6B" opacity=".38"/>
<path d="${front}" fill="${face.color}" ${line(ink)}/>${eyes(face.eyes || 'open', face.look || 0, ink)}${mouth(face.mouth || 'smile', ink)}`;
}

/** Head and shoulders, 100 wide; the shirt reaches down to 170. */
export function bust(face: Face, shirt: string, mood: Mood): string {
  const ink = INK[mood];
  return `<path d="M8 112Q8 78 36 73Q50 80 64 73Q92 78 92 112V170H8Z" fill="${shirt}" ${line(ink)}/>
<path d="M36 73Q50 84 64 73" fill="none" ${line(ink)}/><g transform="translate(50 46)">${head(face, mood)}</g>`;
}

/** Headphones for a bust: this child listens. */
export function headphones(mood: Mood): string {
  const ink = INK[mood];
  const cup = (x: number) => `<rect x="${x}" y="38" width="14" height="25" rx="7" fill="#FFCB3D" ${line(ink)}/>`;
  return `<path d="M20 44A30 31 0 0 1 80 44" fill="none" stroke="${ink}" stroke-width="9.5"/>
<path d="M20 44A30 31 0 0 1 80 44" fill="none" stroke="#FFCB3D" stroke-width="4.5"/>${cup(12)}${cup(74)}`;
}

const limb = (path: string, fill: string, width: number, ink: string): string =>
  `<path d="${path}" fill="none" ${line(ink, width + 5)}/><path d="${path}" fill="none" ${line(fill, width)}/>`;

/** A team mate with both arms up, 140 × 160. */
export function cheering(face: Face, shirt: string, number: number): string {
  const ink = INK.football;
  return `${limb('M58 124L54 150', face.skin, 11, ink)}${limb('M82 124L88 150', face.skin, 11, ink)}
<path d="M50 108H90L93 130H72L70 122 68 130H47Z" fill="#fff" ${line(ink)}/>
${limb('M54 82Q28 72 22 40', face.skin, 9, ink)}${limb('M54 82Q42 78 36 70', shirt, 12, ink)}
${limb('M86 82Q112 72 118 40', face.skin, 9, ink)}${limb('M86 82Q98 78 104 70', shirt, 12, ink)}
<path d="M50 76Q70 68 90 76L92 112Q70 118 48 112Z" fill="${shirt}" ${line(ink)}/><path d="M62 73Q70 80 78 73" fill="none" ${line(ink)}/>
<text x="70" y="105" text-anchor="middle" font-family="Russo One" font-size="23" fill="var(--kit-ink, #fff)">${number}</text>
<g transform="translate(70 46)">${head(face, 'football')}</g>`;
}

/** The stage's artist with a microphone and one arm up, 150 × 166. */
export function artist(face: Face, dress: string): string {
  const ink = INK.stage;
  return `${limb('M66 128L63 154', face.skin, 10, ink)}${limb('M86 128L90 154', face.skin, 10, ink)}
<path d="M56 146H70V166H50Q48 158 56 156Z" fill="#FFCB3D" ${line(ink)}/><path d="M83 146H97V156Q105 158 103 166H83Z" fill="#FFCB3D" ${line(ink)}/>
${limb('M92 84Q116 78 124 46', face.skin, 8.5, ink)}
<path d="M60 76Q76 69 92 76L95 100Q108 122 112 134Q94 144 76 138Q58 144 40 134Q46 120 57 100Z" fill="${dress}" ${line(ink)}/>
<path d="M42 133Q58 143 76 137Q94 143 110 133M58 101Q76 108 94 101" fill="none" stroke="#FFCB3D" stroke-width="4.6"/>
<path d="M76 82.5L78.2 87L83.1 87.7L79.6 91.2L80.4 96.1L76 93.8L71.6 96.1L72.4 91.2L68.9 87.7L73.8 87Z" fill="#FFCB3D"/>
<g transform="translate(76 46)">${head(face, 'stage')}</g>${limb('M60 84Q38 92 46 72', face.skin, 8.5, ink)}
<g transform="translate(52 66) rotate(48)"><path d="M-3.4 4h6.8l-2 22h-2.8Z" fill="#fff" ${line(ink)}/><circle r="8" fill="#E8B23F" ${line(ink)}/>
<path d="M-5 -2h10M-4.6 2.6h9.2" stroke="${ink}" stroke-width="1.8"/></g>${dot(45, 73, 6, face.skin, ink)}`;
}

const EARS = [
  '',
  '<circle cx="34" cy="22" r="10"/><circle cx="66" cy="22" r="10"/>',
  '<path d="M62 16C84 4 92 26 84 44L72 34Z"/>',
  '<path d="M30 22L36 8 46 16 52 4 60 16 70 10 72 26Z"/>',
];

/** A spectator in the dark hall, 100 wide: a silhouette with shining eyes. `kind` 0 to 3 gives the hair. */
export function spectator(kind: number, fill: string, light: string, merry: boolean): string {
  const look = merry
    ? `<path d="M36 42q4.5 -6 9 0M55 42q4.5 -6 9 0" fill="none" stroke="${light}" stroke-width="3.4" stroke-linecap="round"/>`
    : `<circle cx="41" cy="41" r="3.7" fill="${light}"/><circle cx="59" cy="41" r="3.7" fill="${light}"/>`;
  return `<g fill="${fill}">${EARS[kind % 4]}<path d="M6 104Q6 70 34 65H66Q94 70 94 104V170H6Z"/><ellipse cx="50" cy="42" rx="27" ry="26"/></g>
${look}<path d="M42 51q8 8 16 0" fill="none" stroke="${light}" stroke-width="3.2" stroke-linecap="round"/>`;
}

/** Puts a figure at a place of the picture. */
export function at(x: number, y: number, scale: number, figure: string): string {
  return `<g transform="translate(${x} ${y}) scale(${scale})">${figure}</g>`;
}
