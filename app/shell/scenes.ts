// The pictures of the home screen: what stands behind the greeting and on the mission card, in both worlds.
// Whatever moves lies in a layer of its own, so that a phone only shifts it and never paints it again.

import { artist, head, INK } from '../../shared/styles/figures';
import { ball, SC_SPARK } from './skins/emblems';

const layer = (kind: string, frame: string, inside: string): string =>
  `<svg class="${kind}" viewBox="${frame}" aria-hidden="true">${inside}</svg>`;

/** One thick line in ink and a thinner one in colour on it. */
const limb = (path: string, width: number, colour: string): string =>
  [`stroke="${INK.football}" stroke-width="${width + 5}"`, `stroke="${colour}" stroke-width="${width}"`]
    .map((look) => `<path d="${path}" fill="none" ${look} stroke-linecap="round" stroke-linejoin="round"/>`)
    .join('');
const part = (path: string, colour: string): string =>
  `<path d="${path}" fill="${colour}" stroke="${INK.football}" stroke-width="2.8" stroke-linejoin="round"/>`;

const SHIRTS = ['#FFCB3D', '#FFFFFF', '#EE6C33', '#2F6FE0', '#E9A97C', '#8D5A3A', '#F6C9A0'];

/** A full stand: dots on a slightly uneven grid, one path per colour. */
export function crowd(width: number, rows: number): string {
  const paths = SHIRTS.map(() => '');
  for (let row = 0; row < rows; row++) {
    for (let seat = 0; seat * 10.4 < width + 6; seat++) {
      const chance = (Math.sin(row * 91.7 + seat * 47.3) + 1) * 1000;
      const x = seat * 10.4 + (row % 2) * 5.2 + (chance % 1.4);
      const y = 8 + row * 9.4 + (chance % 1.1);
      paths[Math.floor(chance) % SHIRTS.length] += `M${x.toFixed(1)} ${y.toFixed(1)}h.1`;
    }
  }
  return paths
    .map((path, i) => `<path d="${path}" stroke="${SHIRTS[i]}" stroke-width="7" stroke-linecap="round" fill="none"/>`)
    .join('');
}

const lamps = [-11, 0, 11].map((x) => `M${x} -6h.1M${x} 5h.1`).join('');
export const floodlight = (x: number, y: number): string =>
  `<g transform="translate(${x} ${y})"><path d="M0 8V60" stroke="#2C5A6B" stroke-width="5"/><path d="M-4 27L4 36M4 27L-4 36" stroke="#2C5A6B" stroke-width="2"/><g transform="skewY(-6)"><rect x="-18" y="-13" width="36" height="25" rx="5" fill="#2C5A6B"/><path d="${lamps}" stroke="#FFF6C8" stroke-width="8.4" stroke-linecap="round"/></g></g>`;
const flag = (x: number, colour: string): string =>
  `<path d="M${x} 132V116" stroke="#2C5A6B" stroke-width="2"/><path d="M${x} 116l13 4.5-13 4.5Z" fill="${colour}"/>`;
const board = (i: number): string =>
  `<rect x="${6 + i * 60}" y="185" width="48" height="10" rx="2" fill="${['#EE6C33', '#1F8A4B', '#FFCB3D'][i % 3]}"/>`;
const CLOUD = '<path d="M16 34Q2 34 2 23T17 12Q22 0 36 2T52 14Q66 14 66 25T54 34Z" fill="#fff" opacity=".88"/>';

/** Behind the greeting: a summer sky over a full stadium. */
export const SKY = `${layer(
  'wide',
  '0 0 360 300',
  `<rect width="360" height="60" fill="#7CCBEF"/><rect y="60" width="360" height="40" fill="#9BD9F1"/><rect y="100" width="360" height="40" fill="#C4ECF3"/>${floodlight(334, 92)}${flag(262, '#EE6C33')}${flag(302, '#FFCB3D')}<path d="M0 130H360V200H0Z" fill="#2C5A6B"/><g transform="translate(0 138)"><rect width="360" height="46" fill="#3E7D93"/>${crowd(360, 5)}</g><rect y="182" width="360" height="16" fill="#F4FBF6"/>${[0, 1, 2, 3, 4, 5].map(board).join('')}<rect y="198" width="360" height="102" fill="#2E9F5B"/><path d="M0 206H360" stroke="#fff" stroke-width="4"/>`,
)}${layer('cloud near', '0 0 68 36', CLOUD)}${layer('cloud far', '0 0 68 36', CLOUD)}`;

/** He wears the child's kit and number: `renderCareer` puts both on the mission card. */
function striker(): string {
  const skin = '#F6C9A0';
  const red = 'var(--kit, #EE5A33)';
  return `${limb('M60 84Q40 88 34 72', 9, skin)}${limb('M60 82L48 86', 12, red)}${limb('M68 122Q62 138 48 146', 11, skin)}${limb('M53 142L47 147', 11.5, red)}${part('M52 152L38 158Q32 150 38 143Z', '#FFCB3D')}${limb('M86 120Q104 122 114 134', 11, skin)}${limb('M108 127L115 136', 11.5, red)}${part('M107 140Q114 133 121 134Q134 138 134 146L112 148Q107 146 107 140Z', '#FFCB3D')}${part('M57 108H96L99 126Q88 132 79 126Q68 134 58 128Z', '#fff')}${part('M58 74Q76 66 94 74L97 112Q78 119 57 112Z', red)}<path d="M70 71Q76 78 84 71" fill="none" stroke="${INK.football}" stroke-width="2.8"/><text id="hero-number" x="77" y="107" text-anchor="middle" font-family="Russo One" font-size="24" fill="var(--kit-ink, #fff)">10</text>${limb('M94 80Q114 82 122 66', 9, skin)}${limb('M94 80L106 82', 12, red)}<g transform="translate(77 44) rotate(4)">${head({ hair: 'spiky', color: '#C96A2B', skin, mouth: 'grin' }, 'football')}</g>`;
}

const NET = `${[230, 242.5, 255, 267.5, 280, 292.5, 305].map((x) => `M${x} 52V124`).join('')}${[64, 77, 90, 103, 116].map((y) => `M216 ${y}H316`).join('')}`;

/** On the mission card: a shot, again and again. */
export const SHOT = `${layer(
  'ground',
  '0 24 328 148',
  `<rect y="24" width="328" height="48" fill="#3E7D93"/>`,
)}${layer('fans', '0 24 328 148', `<g transform="translate(0 26)">${crowd(328, 4)}</g>`)}${layer(
  'grass',
  '0 24 328 148',
  `<path d="M0 66H328V172H0Z" fill="#2E9F5B"/><path d="M0 88H328V112H0ZM0 142H328V172H0Z" fill="#279150"/><path d="M0 70H328" stroke="#fff" stroke-width="3.5"/><path d="M217 129V53H321V129" fill="none" stroke="#0b3b26" stroke-opacity=".25" stroke-width="9"/><path d="M218 54H314V124H218Z" fill="#fff" opacity=".16"/><path d="${NET}" stroke="#fff" stroke-opacity=".65" stroke-width="1.6"/><path d="M214 128V50H318V128" fill="none" stroke="#fff" stroke-width="7" stroke-linejoin="round" stroke-linecap="round"/><ellipse cx="84" cy="158" rx="52" ry="6" fill="#0b3b26" opacity=".28"/>`,
)}${layer('flying', '0 0 36 36', `<g transform="translate(18 18)">${ball(16.5)}</g>`)}${layer(
  'figure',
  '0 24 328 148',
  `<g transform="translate(2 -8) scale(1.02)">${striker()}</g>`,
)}`;

/** Scallops of a curtain's upper hem with its gold cord. */
export function hem(width: number, count: number, drop: number): string {
  const w = width / count;
  let cord = '';
  let cloth = '';
  for (let i = 0; i < count; i++) {
    const x = i * w;
    cloth += `<path d="M${x} 0h${w}v${drop}q${-w / 2} ${drop * 1.9} ${-w} 0Z" fill="${i % 2 ? '#D5308D' : '#B01F74'}"/>`;
    cord += `M${x} ${drop}q${w / 2} ${drop * 1.9} ${w} 0`;
  }
  return `${cloth}<path d="${cord}" fill="none" stroke="#FFCB3D" stroke-width="3.4" stroke-linejoin="round"/>`;
}

/** Behind the greeting: a dark hall with beams of light. */
export const HALL = `<div class="hall"><i class="beam left"></i><i class="beam right"></i>${layer('wide', '0 0 360 30', hem(360, 9, 13))}</div>`;

const drape = (mirrored: boolean): string =>
  `<g${mirrored ? ' transform="translate(328 0) scale(-1 1)"' : ''}>${[0, 1, 2, 3, 4]
    .map(
      (i) =>
        `<path d="M${i * 12.4} 24h12.4V${136 - i * 5.6}q-6.2 9 -12.4 0Z" fill="${i % 2 ? '#C2267F' : '#9A1766'}"/>`,
    )
    .join('')}</g>`;
const note = (x: number, y: number, colour: string): string =>
  `<g transform="translate(${x} ${y})"><path d="M4 0V-17Q6 -11 13 -9" fill="none" stroke="${colour}" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/><ellipse rx="5" ry="4" transform="rotate(-18)" fill="${colour}"/></g>`;

/** On the mission card: a song in the spotlight. */
export const SONG = `${layer(
  'ground',
  '0 24 328 148',
  `<rect width="328" height="156" fill="#4A2390"/><path d="M30 0L180 150H90Z" fill="#FF6FB5" opacity=".22"/><path d="M298 0L148 150H240Z" fill="#4FC3F7" opacity=".2"/><path d="M164 10L70 140H258Z" fill="#FFF0B8" opacity=".38"/><rect y="128" width="328" height="44" fill="#8A55D8"/><path d="M0 158H328" stroke="#6E3BC0" stroke-width="3"/><ellipse cx="164" cy="146" rx="92" ry="11" fill="#FFF0B8" opacity=".7"/>${drape(false)}${drape(true)}<g transform="translate(0 24)">${hem(328, 8, 11)}</g>`,
)}${layer('sparks', '0 24 328 148', `${SC_SPARK(96, 84, 10, '#FFCB3D')}${SC_SPARK(238, 70, 12, '#FFCB3D')}${SC_SPARK(222, 112, 7, '#fff')}`)}${layer(
  'notes',
  '0 24 328 148',
  `${note(112, 118, '#FF9BD0')}${note(86, 134, '#9BE4FF')}${note(228, 134, '#FFE38A')}`,
)}${layer('figure', '0 24 328 148', `<g transform="translate(90 -10) scale(.93)">${artist({ hair: 'tail', color: '#6B2A7A', skin: '#F6C9A0', mouth: 'sing' }, 'var(--dress, #FF4FA3)')}</g>`)}`;
