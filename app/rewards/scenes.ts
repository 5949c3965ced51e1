// Backgrounds and spectators of the career's great moments: a match, a season's end, a transfer.

import { at, cheering, type Face, spectator } from '../../shared/styles/figures';
import { onStage } from '../shell/record/state';
import { crowd, floodlight, hem } from '../shell/scenes';
import { SC_SPARK } from '../shell/skins/emblems';
import { kit } from './crest';

/** Both pictures have their ground from here down, and sky enough above for tall screens. */
const GROUND = 180;
const SKY = 120;
const STADIUM = `<path d="M0 -${SKY}H360V240H0Z" fill="#0E2A3F"/><path d="M22 104L-70 240H130ZM338 104L230 240H430Z" fill="#BFE3FF" opacity=".13"/><path d="M22 104L120 240H280ZM338 104L240 240H80Z" fill="#BFE3FF" opacity=".1"/>${floodlight(22, 108)}<g transform="translate(360 0) scale(-1 1)">${floodlight(22, 108)}</g><path d="M0 128H360V180H0Z" fill="#16384F"/><g transform="translate(0 128)" opacity=".36">${crowd(360, 5)}</g><path d="M0 178H360V241H0Z" fill="#14633A"/><path d="M0 180H360" stroke="#fff" stroke-opacity=".7" stroke-width="3"/>`;
const HALL = `<path d="M0 -${SKY}H360V240H0Z" fill="#2A1152"/><path d="M80 -${SKY}L-40 240H150Z" fill="#FF6FB5" opacity=".22"/><path d="M280 -${SKY}L210 240H400Z" fill="#4FC3F7" opacity=".18"/><path d="M180 -${SKY}L90 240H270Z" fill="#FFF0B8" opacity=".22"/><path d="M0 ${GROUND}H360V241H0Z" fill="#4A2390"/><path d="M0 ${GROUND}H360" stroke="#C9A6FF" stroke-width="3"/>`;

/** The stadium under its lights, or the hall before the premiere; `inside` stands in it. */
export function evening(inside = ''): string {
  const scene = onStage() ? HALL + inside + hem(360, 9, 13) : STADIUM + inside;
  return `<svg class="scene" viewBox="0 0 360 240" aria-hidden="true">${scene}</svg>`;
}

let lights = 0;
const RAYS = Array.from({ length: 12 }, (_, i) => `<path d="M0 0L-13 -100H13Z" transform="rotate(${i * 30})"/>`);

/** The same place as a background of `inside`. At any width, and with any number of lines, the ground lies at its lower
 *  edge, and `below` is how much of the ground shows. What comes next on the screen has no picture behind it. */
export function backdrop(inside: string, below = 0): string {
  const sky = `<svg class="scene" viewBox="0 -${SKY} 360 ${SKY + GROUND + below}" preserveAspectRatio="xMidYMax slice" aria-hidden="true">${onStage() ? HALL : STADIUM}</svg>`;
  const curtain = `<svg class="scene" viewBox="0 0 360 40" aria-hidden="true">${hem(360, 9, 13)}</svg>`;
  return `<div class="ceremony backdrop">${sky}${onStage() ? curtain : ''}${inside}</div>`;
}

/** Words, and below them a trophy on the edge of the ground. */
export const honours = (said: string, trophy: string, won: boolean): string => backdrop(said + great(trophy, won));

/** A trophy in its light; one that is won shines. */
function great(trophy: string, won: boolean): string {
  // Each picture brings its own gradient under a new id: a gradient defined on a hidden screen would paint nothing.
  const id = `rays${++lights}`;
  const rays = `<svg class="rays" viewBox="-100 -100 200 200" aria-hidden="true"><radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="100"><stop offset=".2" stop-color="#FFE68C" stop-opacity=".55"/><stop offset="1" stop-color="#FFE68C" stop-opacity="0"/></radialGradient><g fill="url(#${id})">${RAYS.join('')}</g></svg>`;
  return `<div class="great">${won ? rays : ''}${trophy}</div>`;
}

/** The same three friends cheer for the child all through the career. */
export const FRIENDS: readonly Face[] = [
  { hair: 'tail', color: '#7A3B1C', skin: '#E8AE80' },
  { hair: 'spiky', color: '#C96A2B', skin: '#F6C9A0' },
  { hair: 'curls', color: '#2B1A14', skin: '#9A6442' },
];

/** A friend in the club's shirt with both arms up, 140 × 160. */
export function teamMate(i: number, club: string): string {
  const mate = cheering({ ...FRIENDS[i]!, eyes: 'happy', mouth: 'laugh' }, 'var(--kit)', [3, 5, 8][i]!);
  return `<g style="${kit(club)}">${mate}</g>`;
}

const glowStick = (x: number, y: number, lean: number, color: string): string =>
  `<g transform="translate(${x} ${y}) rotate(${lean})"><path d="M0 70V30" stroke="#8A55D8" stroke-width="13" stroke-linecap="round"/><path d="M0 22V-14" stroke="${color}" stroke-opacity=".25" stroke-width="22" stroke-linecap="round"/><path d="M0 22V-14" stroke="${color}" stroke-width="9" stroke-linecap="round"/></g>`;

function audience(): string {
  const far = [34, 138, 242].map((x, i) => at(x, 40, 0.8, spectator(i + 1, '#6A37BB', '#C9A6FF', true)));
  const near = [-4, 86, 176, 266].map((x, i) =>
    at(x, 76 + (i % 2) * 6, 0.95, spectator(i, '#8A55D8', '#FFF0B8', true)),
  );
  const sticks = glowStick(126, 62, -6, '#FF6FB5') + glowStick(232, 56, 7, '#4FC3F7');
  const sparks = SC_SPARK(24, 44, 9, '#FFCB3D') + SC_SPARK(178, 20, 7, '#fff') + SC_SPARK(336, 34, 10, '#FFCB3D');
  return sparks + far.join('') + sticks + near.join('');
}

/** The team or the hall, peeking over the main button of a screen that has room for them. */
export function supporters(club: string): string {
  const team = (): string => [0, 2, 1].map((i) => at(-4 + 107 * i, i === 1 ? 22 : 44, 1.1, teamMate(i, club))).join('');
  return `<svg class="supporters" viewBox="0 0 360 170" aria-hidden="true">${onStage() ? audience() : team()}</svg>`;
}
