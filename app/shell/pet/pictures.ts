// The child's own stage in its four sizes, and the hall's two moods. All pictures are 200 by 200. The gold #E8B23F
// stands for the colour that the child has chosen: the careers replace it.

import { SC_INK, SC_SPARK } from '../skins/emblems';

const PALE = '#F4EEFF';
const BULBS = ['#FF6FB5', '#FFCB3D', '#4FC3F7', '#7CE38B', '#FF9457', '#C49BFF'];

/** A microphone stand at x 100 whose foot bar lies at `floor`; `top` is where the capsule begins. */
function stand(line: string, floor = 160, top = 34): string {
  return `<ellipse cx="100" cy="${floor + 3}" rx="36" ry="7" fill="${SC_INK}" opacity=".3"/>
<path d="M100 ${top + 62}V${floor - 2}M82 ${floor}H118" stroke="${line}" stroke-width="8" stroke-linecap="round"/>
<path d="M80 ${top + 32}v8a20 20 0 0 0 40 0v-8" fill="none" stroke="${line}" stroke-width="7" stroke-linecap="round"/>
<rect x="86" y="${top}" width="28" height="50" rx="14" fill="#E8B23F" stroke="${SC_INK}" stroke-width="5"/>
<path d="M100 ${top + 16}h12M100 ${top + 28}h12" stroke="${SC_INK}" stroke-width="4" stroke-linecap="round"/>
<path d="M93 ${top + 12}v14" stroke="#fff" stroke-opacity=".75" stroke-width="4" stroke-linecap="round"/>`;
}

const SC_STAND = stand(SC_INK);

/** A line of people seen from behind. */
function SC_CROWD(y: number, colour: string, n: number, x0: number, x1: number, r: number): string {
  let line = '';
  for (let i = 0; i < n; i++) {
    const x = x0 + (i * (x1 - x0)) / (n - 1);
    const foot = y + 2.3 * r;
    line += `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0ZM${x - 1.6 * r} ${foot}A${1.6 * r} ${1.4 * r} 0 0 1 ${x + 1.6 * r} ${foot}Z`;
  }
  return `<path d="${line}" fill="${colour}"/>`;
}

const speaker = (x: number, y: number): string =>
  `<rect x="${x}" y="${y}" width="36" height="60" rx="7" fill="#26123F" stroke="${SC_INK}" stroke-width="4"/><circle cx="${x + 18}" cy="${y + 18}" r="8" fill="#7C56B5"/><circle cx="${x + 18}" cy="${y + 41}" r="12" fill="#7C56B5"/><circle cx="${x + 18}" cy="${y + 41}" r="5" fill="#26123F"/>`;

const floor = (y: number, colour: string, edge: string): string =>
  `<rect y="${y}" width="200" height="${200 - y}" fill="${colour}"/><path d="M0 ${y}H200" stroke="${edge}" stroke-width="4"/>`;

/** The corners are cut by the style, not by a clip with an id: the same picture may stand on the page twice. The white
 *  frame reaches over the edge: otherwise a hair of the picture shows around it. */
function picture(label: string, inside: string): string {
  return `<svg viewBox="0 0 200 200" role="img" aria-label="${label}" style="overflow:hidden;border-radius:17%">${inside}<rect width="200" height="200" rx="34" fill="none" stroke="#fff" stroke-width="12"/></svg>`;
}

const garland = BULBS.map((colour, i) => {
  const x = 18 + i * 33;
  const y = 24 + 30 * (1 - ((x - 100) / 100) ** 2);
  return `<circle cx="${x}" cy="${y.toFixed(1)}" r="8" fill="${colour}" stroke="${SC_INK}" stroke-width="4"/>`;
}).join('');

/** Curtains hang from y 0; the valance's scallops end at y 36. */
const curtains = [0, 1, 2]
  .map((i) => {
    const w = 16;
    const colour = i % 2 ? '#C2267F' : '#9A1766';
    const end = 152 - i * 16;
    return `<path d="M${i * w} 0h${w}V${end}q-${w / 2} 10 -${w} 0ZM${200 - i * w} 0h-${w}V${end}q${w / 2} 10 ${w} 0Z" fill="${colour}"/>`;
  })
  .join('');
const valance = [0, 1, 2, 3, 4]
  .map((i) => `<path d="M${i * 40} 0h40v18q-20 30 -40 0Z" fill="${i % 2 ? '#D5308D' : '#B01F74'}"/>`)
  .join('');

const mast = (x: number, lean: number): string =>
  `<path d="M${x} 62V150" stroke="#8C6BC4" stroke-width="5"/><path d="M${x} 50l${lean * 70} 100h${lean * 46}Z" fill="#FFF0B8" opacity=".22"/><rect x="${x - 15}" y="38" width="30" height="24" rx="5" fill="#8C6BC4" stroke="${SC_INK}" stroke-width="3"/><path d="M${x - 8} 45h.1M${x} 45h.1M${x + 8} 45h.1M${x - 8} 55h.1M${x} 55h.1M${x + 8} 55h.1" stroke="#FFF6C8" stroke-width="6" stroke-linecap="round"/>`;

export const SC_STAGES = [
  picture(
    'Репетиционная — ступень 1',
    `<rect width="200" height="200" fill="#EFE6FF"/><path d="M14 16h50v104H14ZM76 16h50v104H76ZM138 16h50v104H138Z" fill="#E0D0FA"/>${floor(146, '#C4A8EE', '#A98AD9')}
<circle cx="158" cy="52" r="30" fill="#FFE38A" opacity=".5"/><path d="M158 0V34" stroke="${SC_INK}" stroke-width="4"/><path d="M150 34h16v8h-16Z" fill="${SC_INK}"/><circle cx="158" cy="52" r="12" fill="#FFD84D" stroke="${SC_INK}" stroke-width="4"/>
<rect x="24" y="28" width="38" height="48" rx="4" fill="#fff" stroke="${SC_INK}" stroke-width="4"/><path d="M32 44h22M32 56h14" stroke="#E2459E" stroke-width="5" stroke-linecap="round"/>${speaker(18, 104)}${SC_STAND}`,
  ),
  picture(
    'Клубная сцена — ступень 2',
    `<rect width="200" height="200" fill="#4A2390"/><path d="M24 0L70 168H176Z" fill="#FFE38A" opacity=".42"/><path d="M176 0L130 168H24Z" fill="#FF6FB5" opacity=".42"/>${floor(150, '#8A55D8', '#C9A6FF')}<path d="M0 22Q100 84 200 22" fill="none" stroke="${SC_INK}" stroke-width="4"/>${garland}${speaker(12, 100)}${speaker(152, 100)}${stand(PALE, 166, 52)}`,
  ),
  picture(
    'Концертный зал — ступень 3',
    `<rect width="200" height="200" fill="#341669"/><path d="M100 0L24 150H176Z" fill="#FFD98A" opacity=".4"/><path d="M100 0L70 150H130Z" fill="#FFF6D8" opacity=".5"/>${curtains}${valance}${floor(140, '#7C3CCB', '#C9A6FF')}${stand(PALE, 146, 40)}${SC_CROWD(172, '#1D0B38', 7, 10, 190, 12)}`,
  ),
  picture(
    'Стадион — ступень 4',
    `<rect width="200" height="200" fill="#1F0C45"/>${SC_SPARK(36, 26, 14, '#FFD84D')}${SC_SPARK(78, 16, 10, '#FF6FB5')}${SC_SPARK(128, 20, 12, '#4FC3F7')}${SC_SPARK(168, 24, 10, '#7CE38B')}
<path d="M34 136V92Q34 40 100 40T166 92V136Z" fill="#8A55D8" stroke="${SC_INK}" stroke-width="4"/><path d="M50 132V94Q50 56 100 56T150 94V132Z" fill="#32146A"/><path d="M100 58l5 10.5 11.5 1.5-8.4 8 2 11.400L100 84l-10.100 5.400 2-11.400-8.400-8 11.500-1.500Z" fill="#FFCB3D"/>${mast(20, 1)}${mast(180, -1)}${floor(134, '#9D63EA', '#E0C8FF')}${stand(PALE, 142, 72)}${SC_CROWD(156, '#3B1B73', 8, 6, 194, 10)}${SC_CROWD(176, '#16072F', 7, 12, 188, 12)}`,
  ),
];

const confetti = [
  [38, 58, '#FF6FB5', 24],
  [160, 52, '#7CE38B', -30],
  [56, 104, '#4FC3F7', -16],
  [148, 108, '#FFCB3D', 38],
]
  .map(
    ([x, y, colour, tilt]) =>
      `<rect x="${x}" y="${y}" width="14" height="8" rx="2" fill="${colour}" transform="rotate(${tilt} ${x} ${y})"/>`,
  )
  .join('');

/** The hall applauds. */
export const SC_FB_HAPPY = picture(
  'Зал аплодирует',
  `<rect width="200" height="200" fill="#341669"/><path d="M100 0L30 170H170Z" fill="#FFD98A" opacity=".5"/>${floor(150, '#B99BEA', '#E0C8FF')}${confetti}${SC_SPARK(46, 34, 12, '#FFD84D')}${SC_SPARK(154, 30, 14, '#FFD84D')}${SC_SPARK(170, 84, 8, '#fff')}${stand(PALE, 168, 56)}`,
);

/** The hall waits for more. */
export const SC_FB_WAIT = picture(
  'Зал ждёт продолжения',
  `<rect width="200" height="200" fill="#54486E"/><path d="M100 0L70 170H130Z" fill="#fff" opacity=".12"/>${floor(150, '#7D7196', '#9A8FB0')}<path d="M126 22H178Q190 22 190 34V58Q190 70 178 70H150L136 84V70H126Q114 70 114 58V34Q114 22 126 22Z" fill="#fff" stroke="${SC_INK}" stroke-width="4" stroke-linejoin="round"/><path d="M134 46h.1M152 46h.1M170 46h.1" stroke="${SC_INK}" stroke-width="9" stroke-linecap="round"/>${stand(PALE, 168, 72)}`,
);
