// What hangs over the light show's stage, one picture for each theme of a story. The game draws it over the
// darkened hall: it glows by itself.
import { INK } from '../engine/ink';
import { trimmedFrame, vectorFrame } from '../engine/vector';
import { DANCE_THINGS } from '../facts/dance';
import type { Frame, Recipe } from '../press/recipe';
import { glow, joined, line, n, put, rect, times } from '../scenery/kit';
import { STAR } from '../scenery/stage';

const inked = (path: string, fill: string, width = 4) => `<path d="${path}" fill="${fill}" ${line(INK, width)}/>`;
const stroked = (path: string, color: string, width: number) => `<path d="${path}" fill="none" ${line(color, width)}/>`;
const turned = (degrees: number, body: string) => `<g transform="rotate(${degrees})">${body}</g>`;
const disc = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;

const flakeArms = (color: string, width: number) =>
  times(6, (i) =>
    turned(i * 60, stroked('M0 -16V-78M-19 -66L0 -50L19 -66M-14 -40L0 -30L14 -40M0 -16L14 -8', color, width)),
  );
const snowflake = glow(0, 0, 84, '#8fd3ff', 0.5) + flakeArms('#4a8ad8', 13) + flakeArms('#f2fbff', 6.5);

const CREST =
  'M-100 44Q-70 40 -52 4Q-28 -48 22 -46Q62 -42 60 -12Q44 -26 28 -14Q10 4 30 26Q54 46 100 44Q50 60 0 54Q-50 60 -100 44Z';
const wave = `${inked(CREST, '#2fa8ff')}<path d="M-70 46Q-40 30 -26 2Q-14 -20 8 -22Q-8 8 10 30Q20 44 44 49Q0 48 -70 46Z" fill="#1c6ed0"/>
  ${inked('M-46 -6Q-28 -52 22 -50Q68 -46 64 -10Q54 -2 48 -14Q38 -8 32 -21Q18 -14 12 -27Q-2 -16 -10 -25Q-18 -8 -29 -14Q-36 0 -46 -6Z', '#f2fdff', 3.5)}
  ${disc(76, -28, 6, '#c2f4ff')}${disc(74, 4, 4.5, '#c2f4ff')}${disc(88, -8, 3.5, '#c2f4ff')}`;

const sleepingMoon = `${glow(0, 0, 84, '#ffe9a0', 0.45)}${inked('M14 -64A66 66 0 1 0 60 28A52 52 0 0 1 14 -64Z', '#ffe98a')}
  <path d="M-58 14A60 60 0 0 0 48 36A70 70 0 0 1 -58 14Z" fill="#f0bc4a"/>${stroked('M-46 -8q9 9 18 0M-26 24q10 9 20 5', INK, 3.5)}${disc(-42, 12, 7, '#ffab8a')}${put(42, -20, STAR('#fff6dc'), 0.19)}`;

const planetRing = (half: string) =>
  `<g fill="none"><path d="${half}" stroke="${INK}" stroke-width="17"/><path d="${half}" stroke="#ffd45e" stroke-width="10"/></g>`;
const planet = `${glow(0, 0, 76, '#9b7bff', 0.5)}${planetRing('M-88 0A88 22 0 0 1 88 0')}${disc(0, 0, 54, '#9b7bff')}
  <path d="M-50 -20Q0 -6 50 -20L53 -6Q0 8 -53 -6ZM-34 -42Q0 -34 34 -42L42 -34Q0 -23 -42 -34Z" fill="#ff9ad0"/><path d="M38 -38A54 54 0 0 1 -38 38A70 70 0 0 0 38 -38Z" fill="#4a2ea8" opacity=".5"/>
  ${disc(0, 0, 54, 'none', line(INK, 4))}${stroked('M-42 -16Q-36 -36 -18 -43', '#fff', 5)}${planetRing('M-88 0A88 22 0 0 0 88 0')}`;

/** Strips are this wide; their origin is the middle. */
const TILE = 380;
/** Width, height and wall of each house: together as wide as the tile. */
const HOUSES: [number, number, string][] = [
  [58, 92, '#5a48b0'],
  [46, 132, '#8a3e9e'],
  [72, 72, '#3e5ab8'],
  [52, 112, '#a8448e'],
  [44, 84, '#4a48a8'],
  [62, 124, '#3a6ab0'],
  [46, 64, '#7a44b0'],
];
const street = HOUSES.map(([w, h, wall], i) => {
  const x = HOUSES.slice(0, i).reduce((sum, [wide]) => sum + wide, -TILE / 2);
  const columns = Math.floor((w - 8) / 16);
  const windows = times(columns * Math.floor((h - 12) / 20), (k) => {
    const left = x + (w - columns * 16) / 2 + (k % columns) * 16 + 3.5;
    return rect(
      left,
      10 - h + Math.floor(k / columns) * 20,
      9,
      12,
      (k * 5 + i * 3) % 7 < 5 ? '#ffe08a' : '#2a2058',
      'rx="2"',
    );
  });
  const roof = i % 2 ? inked(`M${x + 4} ${-h}l${w / 2 - 4} -18 ${w / 2 - 4} 18Z`, '#ff8a6a', 3) : '';
  return roof + rect(x, -h, w, h, wall, line(INK, 3)) + windows;
}).join('');

const bough = (y: number, wide: number, high: number) =>
  `${inked(`M0 ${y - high}Q${wide * 0.4} ${y - high * 0.35} ${wide} ${y - 6}Q${wide * 0.7} ${y + 4} ${wide * 0.4} ${y - 3}Q0 ${y + 10} ${-wide * 0.4} ${y - 3}Q${-wide * 0.7} ${y + 4} ${-wide} ${y - 6}Q${-wide * 0.4} ${y - high * 0.35} 0 ${y - high}Z`, '#1f8a62')}
  <path d="M-1 ${y - high + 8}Q${-wide * 0.4} ${y - high * 0.3} ${10 - wide} ${y - 7}Q${-wide * 0.6} ${y - 3} ${-wide * 0.35} ${y - 10}Q-6 ${y - high * 0.3} -1 ${y - high + 8}Z" fill="#4cc882"/>`;
const firefly = (x: number, y: number) => glow(x, y, 14, '#eaff8a', 0.9) + disc(x, y, 3, '#fbffd0');
const firTree = `${inked('M-11 -40H11V-3H-11Z', '#8a5a3a')}${bough(-30, 70, 100)}${bough(-82, 58, 90)}${bough(-132, 45, 76)}${bough(-176, 31, 62)}${firefly(30, -58)}${firefly(-24, -104)}${firefly(16, -152)}`;

const sun = `${glow(0, 0, 98, '#ffcc4d', 0.6)}${times(12, (i) => turned(i * 30, inked(`M-13 -52Q-6 -72 0 ${i % 2 ? -80 : -93}Q6 -72 13 -52Z`, i % 2 ? '#ff9a2e' : '#ffc02e', 3.5)))}
  ${disc(0, 0, 55, '#ffe14d', line(INK, 4))}<path d="M37 -37A53 53 0 0 1 -37 37A66 66 0 0 0 37 -37Z" fill="#ffb42e"/>
  ${stroked('M-29 -6q9 -13 18 0M11 -6q9 -13 18 0', INK, 4.5)}${inked('M-17 11H17Q14 32 0 32T-17 11Z', '#c2304e', 3.5)}${disc(-33, 12, 8, '#ff8a6a')}${disc(33, 12, 8, '#ff8a6a')}`;

const cottage = `${disc(46, -146, 7, '#d8d0f0')}${disc(58, -160, 9, '#d8d0f0', 'opacity=".7"')}${inked('M30 -132H50V-96H30Z', '#b8584a')}
  ${inked('M-58 -76L0 -122L58 -76V-3H-58Z', '#ffd9a0')}${rect(36, -76, 20, 71, '#e8b078')}${inked('M-76 -72L0 -138L76 -72L66 -60L0 -116L-66 -60Z', '#ff6a5e')}
  ${inked('M14 -3V-42Q14 -56 29 -56T44 -42V-3Z', '#3aa8a0')}${disc(37, -28, 2.5, '#ffe14d')}${disc(0, -86, 10, '#ffe98a', line(INK, 3.5))}
  ${glow(-24, -40, 40, '#ffb42e', 0.8)}${inked('M-42 -57H-6V-23H-42Z', '#ffe14d')}${stroked('M-24 -57V-23M-42 -40H-6', INK, 3)}`;

const sag = (x: number) => 22 * Math.sin((Math.PI * (x + TILE / 2)) / (TILE / 2)) ** 2;
const FLAGS = ['#ff4d5e', '#ffcc4d', '#3ee6ff', '#fff4e0'];
const bunting = `${times(8, (i) => {
  const x = (i + 0.5) * (TILE / 8) - TILE / 2;
  const [left, right] = [x - 20, x + 20];
  const flag = inked(`M${left} ${n(sag(left))}L${right} ${n(sag(right))}L${x} ${n(sag(x) + 50)}Z`, FLAGS[i % 4], 3.5);
  return flag + put(x, sag(x) + 16, STAR(i % 2 ? '#ff4d5e' : '#fff'), 0.06);
})}${stroked(`M${times(39, (i) => `${i * 10 - TILE / 2} ${n(sag(i * 10 - TILE / 2))} `)}`, '#ffe7b0', 4.5)}`;

const loose = (body: string) => trimmedFrame([260, 400, 130, 260], body);
const PICTURES: Record<string, () => Promise<Frame>> = {
  winter: () => loose(snowflake),
  sea: () => loose(wave),
  night: () => loose(sleepingMoon),
  space: () => loose(planet),
  city: () => vectorFrame([TILE, 154, TILE / 2, 154], joined(TILE, street)),
  forest: () => loose(firTree),
  summer: () => loose(sun),
  home: () => loose(cottage),
  circus: () => vectorFrame([TILE, 78, TILE / 2, 5], joined(TILE, bunting)),
};

const facts = DANCE_THINGS['shl-decor'];
export const sheets: Recipe[] = [
  { key: 'shl-decor', facts, draw: () => Promise.all(Object.keys(facts.anims).map((theme) => PICTURES[theme]())) },
];
