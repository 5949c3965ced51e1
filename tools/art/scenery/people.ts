// The people of the stands: heads are a third of them, everybody has something of their own.
import type { Rng } from '../../../shared/rng';
import { line, n, put } from './kit';

const SKINS = ['#F6C9A0', '#EDB48C', '#D29A6C', '#B07A4F', '#8D5A3A'];
const HAIR = ['#4A2A1A', '#2B1A16', '#C96A2B', '#E8B23F', '#6B4A3A', '#8A8FA8'];

/** Hair over a head of radius 12 round 0 0; the last ones are hats. */
const TOPS = [
  'M-12 0C-14 -12 -7 -15 1 -15C10 -15 14 -9 12 0C9 -5 4 -7 0 -7S-9 -6 -12 0Z',
  'M-13 5C-17 -8 -10 -16 0 -16S17 -8 13 5C15 10 11 12 9 8L10 -3Q0 -9 -10 -3L-9 8C-11 12 -15 10 -13 5Z',
  'M-12 1L-14 -7L-9 -11L-8 -17L-3 -13L1 -18L5 -13L11 -15L11 -8L14 -5L12 1C8 -6 4 -7 0 -7S-8 -6 -12 1Z',
  'M-12 -1A6 6 0 0 1 -11 -11A6 6 0 0 1 -3 -16A6 6 0 0 1 7 -15A6 6 0 0 1 13 -7A5 5 0 0 1 12 0Q6 -7 0 -7T-12 -1Z',
  'M-13 -3Q-13 -15 0 -15T13 -3L20 -2Q20 1 12 1Q0 -4 -13 0Z',
  'M-13 -1Q-14 -15 0 -15T13 -1Q0 -6 -13 -1ZM-4 -16A4 4 0 1 1 4 -16Z',
] as const;
const HATS = 4;

export interface Mood {
  /** Friends sit together: the seats are parted among these colours, which keeps a crowd calm. */
  shirts: readonly string[];
  /** How many of them cheer, 0 to 1. */
  lively: number;
  /** Everybody wears a hat and a scarf. */
  winter?: boolean;
  /** Raised hands hold glow sticks of these colours. */
  sticks?: readonly string[];
  ink: string;
}

/** One spectator; the seat is at 0 0, the head 40 above it. */
function fan(r: Rng, { lively, winter, sticks, ink }: Mood, shirt: string): string {
  const skin = r.pick(SKINS);
  const top = winter || r.chance(0.14) ? r.int(HATS, 5) : r.int(0, 3);
  const hair = top >= HATS ? shirt : r.pick(HAIR);
  const cheers = r.chance(lively);
  const pen = line(ink, 1.6);
  const arm = (side: number) => {
    const [x, y] = [n(side * r.range(18, 23)), n(-r.range(46, 54))];
    const reach = `M${side * 12} -19Q${side * 23} -28 ${x} ${y}`;
    const stick = sticks && side < 0 ? `<path d="M${x} ${y}l-3 -19" ${line(r.pick(sticks), 4.5)}/>` : '';
    return `${stick}<path d="${reach}" fill="none" ${line(ink, 9)}/><path d="${reach}" fill="none" ${line(shirt, 6)}/><circle cx="${x}" cy="${y}" r="4.4" fill="${skin}" ${pen}/>`;
  };
  const arms = cheers ? arm(-1) + (r.chance(0.6) ? arm(1) : '') : '';
  const scarf =
    winter || r.chance(0.25) ? `<path d="M-9 -24Q0 -18 9 -24M6 -21V-8" fill="none" ${line('#F4F4F4', 5)}/>` : '';
  const mouth = cheers
    ? '<path d="M-4 5.5h8q-.5 4.6-4 4.6t-4-4.6Z" fill="#8E2B33"/>'
    : `<path d="M-3 6.5q3 2.6 6 0" fill="none" ${line('#7A3A2E', 1.3)}/>`;
  return `<g transform="rotate(${n(r.range(-3, 3) * (cheers ? 2.4 : 1))})">${arms}
  <path d="M-18 18V-13Q-17 -26 0 -26T18 -13V18Z" fill="${shirt}" ${pen}/><path d="M8 18V-14Q14 -14 18 -9V18Z" fill="${ink}" opacity=".16"/>${scarf}
  <g transform="translate(0 -38)"><circle r="12.5" fill="${skin}" ${pen}/><path d="${TOPS[top]}" fill="${hair}" ${line(ink, 1.4)}/>
  <path d="M-4.5 1.5v.6M4.5 1.5v.6" ${line('#2B1A26', 2.6)}/>${mouth}</g></g>`;
}

/** Rows of spectators between two edges, from the back one down; `width` must hold whole seats when it repeats. */
export function rows(
  r: Rng,
  mood: Mood,
  at: { x: number; y: number; w: number; seat: number; rows: number; step: number; size?: number; empty?: number },
): string {
  let body = '';
  for (let row = 0; row < at.rows; row++) {
    const seats = Math.round(at.w / at.seat);
    // Those further up are further away.
    const size = (at.size ?? 1) * (0.88 + (0.2 * row) / at.rows);
    for (let i = 0; i < seats; i++) {
      if (r.chance(at.empty ?? 0.04)) continue;
      const x = at.x + (i + (row % 2 ? 0.75 : 0.25)) * (at.w / seats) + r.range(-2.5, 2.5);
      const shirt = mood.shirts[Math.floor((i / seats) * mood.shirts.length)]!;
      body += put(x, at.y + row * at.step + r.range(-2, 2), fan(r, mood, shirt), size * r.range(0.95, 1.05));
    }
  }
  return body;
}

/** The friend who is at every place: whoever looks three times finds her. Neck down to 0 0, 150 high. */
export function giraffe(scarf: string, stripe: string, hat = ''): string {
  const pen = line('#4A2A1A', 3);
  return `<path d="M-15 4Q-9 -50 -13 -96L13 -100Q10 -50 21 4Z" fill="#F2BB31" ${pen}/>
  <path d="M-7 -74l10 -6 5 9 -8 7ZM3 -52l9 -3 2 11 -10 2ZM-9 -40l8 -4 5 9 -10 6ZM6 -24l9 -2 2 11 -9 2Z" fill="#B9702A"/>
  <path d="M-8 -128L-12 -146M6 -129L9 -147" ${line('#4A2A1A', 7)}/><path d="M-8 -128L-12 -146M6 -129L9 -147" ${line('#F2BB31', 3)}/><circle cx="-12.500" cy="-148" r="4.500" fill="#7A4422"/><circle cx="9.500" cy="-149" r="4.500" fill="#7A4422"/>
  <path d="M-15 -118L-28 -124Q-27 -112 -14 -110M15 -119L27 -126Q27 -113 14 -111" fill="#F2BB31" ${pen}/>
  <path d="M0 -133Q18 -133 17 -115Q16 -104 19 -95Q20 -82 1 -82T-18 -95Q-15 -104 -17 -115Q-17 -133 0 -133Z" fill="#F2BB31" ${pen}/>
  <path d="M-17 -97Q0 -103 18 -97Q21 -82 1 -82T-17 -97Z" fill="#FFE3A0" ${line('#4A2A1A', 2)}/>
  <ellipse cx="-8" cy="-113" rx="3.400" ry="4.600" fill="#2B1A16"/><ellipse cx="8" cy="-113" rx="3.400" ry="4.600" fill="#2B1A16"/><path d="M-6.500 -115v.1M9.500 -115v.1" ${line('#fff', 2.4)}/>
  <path d="M-7 -90Q1 -85 8 -90" fill="none" ${line('#7A4422', 2.6)}/>
  <path d="M-16 -72Q0 -60 18 -73" fill="none" ${line('#4A2A1A', 19)}/><path d="M-16 -72Q0 -60 18 -73" fill="none" ${line(scarf, 14)}/><path d="M-16 -72Q0 -60 18 -73" fill="none" stroke="${stripe}" stroke-width="14" stroke-dasharray="6 7"/>
  <path d="M12 -66L16 -34" ${line('#4A2A1A', 17)}/><path d="M12 -66L16 -34" ${line(scarf, 12)}/><path d="M13 -58L16 -34" stroke="${stripe}" stroke-width="12" stroke-dasharray="6 7"/>${hat}`;
}

export const WOOL_HAT = (color: string, bobble: string) =>
  `<path d="M-18 -122Q-18 -143 0 -143T18 -122Q0 -129 -18 -122Z" fill="${color}" ${line('#4A2A1A', 3)}/><circle cy="-145" r="6.500" fill="${bobble}" ${line('#4A2A1A', 2.4)}/>`;
