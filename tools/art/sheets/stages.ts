// The five stages of a singer's career.
import { rng } from '../../../shared/rng';
import type { Picture } from '../press/recipe';
import { glow, line, n, put, rect, shade, times } from '../scenery/kit';
import { giraffe } from '../scenery/people';
import { column, EDGE, FLOOR, H, NOTE, STAR, STEP, stage, TRUSS, W } from '../scenery/stage';
import { type Bricks, bulbs, cat, cloud, house, moon, stars, tree } from '../scenery/town';

// ── The yard: a clothes-line, a sheet as a screen ───────────────────────────

const HOMES: Bricks = {
  wall: '#4A3A7C',
  side: '#3A2C66',
  lit: ['#FFD08A', '#FFB98A'],
  dark: '#33285E',
  frame: '#241A4A',
};
const yard = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#140E38'], [0.45, '#3A2E7A'], [1, '#B0688E'])}${stars(rng(4), 80, W, 700)}${moon(860, 250, 52, '#3A2E7A')}
  ${house(rng(17), HOMES, -60, FLOOR + 10, 3, 9, 1.35)}${house(rng(18), HOMES, 270, FLOOR + 10, 3, 7, 1.35)}${house(rng(19), HOMES, 620, FLOOR + 10, 4, 10, 1.35)}${shade(0, 500, W, FLOOR - 500, [0, '#3A2E7A', 0.15], [1, '#7A4A84', 0.5])}`,
  screen: '#BFB0DC',
  show: `<path d="M-330 -270Q-300 0 -336 262M330 -270Q300 0 336 262M-120 -270Q-100 -100 -126 262M150 -270Q130 40 154 262" fill="none" ${line('#A394C6', 12)}/>${NOTE('#C2307F')}<path d="M-330 -286v46M-160 -286v46M0 -286v46M160 -286v46M330 -286v46" ${line('#E8B23F', 17)}/>`,
  wings: `${tree(70, FLOOR + 20, 560, '#2A3A5E', '#3A5270')}${tree(1020, FLOOR + 20, 500, '#2A3A5E', '#3A5270')}${bulbs(-10, 560, 1090, 560, 70, ['#FFCC4D', '#FF7AB8', '#7BD8FF'], 13, 12)}`,
  floor: ['#6A4A5E', '#94664E', '#7A5248'],
  seams: '#3A2434',
  front: ['#8A5A3A', '#6A4430'],
  lamps: ['#FFCC4D', '#FF7AB8', '#7BD8FF'],
  steel: ['#C9B0E0', '#33204E'],
  beams: ['#FFB46A', '#FFE7B0', '#8A9BFF'],
  night: '#120A26',
  extra: `${cat(930, EDGE + 2, '#1B1030', '#FFE27A', 1.9)}${put(172, FLOOR + 8, giraffe('#35A66B', '#fff'), 1.3)}`,
});

// ── The club ────────────────────────────────────────────────────────────────

const bricks = (a: string, b: string) =>
  times(26, (row) =>
    times(10, (i) =>
      rect(i * 120 - (row % 2) * 60 + 4, 400 + row * 42, 112, 35, (row * 7 + i * 3) % 5 ? a : b, 'rx="5"'),
    ),
  );
const club = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#12041E'], [0.4, '#2E0E40'], [1, '#4A1858'])}<g opacity=".6">${bricks('#4A1A58', '#5A2468')}</g>${shade(0, 380, W, FLOOR - 380, [0, '#12041E', 0.7], [0.6, '#2E0E40', 0.1], [1, '#2E0E40', 0.45])}`,
  screen: '#2A0E48',
  show: `${glow(0, 0, 330, '#FF2D95', 0.5)}<path d="M-26 -150H26Q58 -150 58 -118V-6Q58 40 0 40T-58 -6V-118Q-58 -150 -26 -150ZM-104 -40V-10Q-104 84 0 84T104 -10V-40M0 84V160M-66 164H66" fill="none" ${line('#FF5FB0', 22)}/><path d="M-26 -150H26Q58 -150 58 -118V-6Q58 40 0 40T-58 -6V-118Q-58 -150 -26 -150ZM-104 -40V-10Q-104 84 0 84T104 -10V-40M0 84V160M-66 164H66" fill="none" ${line('#FFD9EE', 7)}/>`,
  wings: `${column(84, FLOOR + 22, 3, '#2A1440', '#4A2A68', '#FFCC4D')}${column(996, FLOOR + 22, 3, '#2A1440', '#4A2A68', '#FFCC4D')}`,
  floor: ['#3A1450', '#6A2A78', '#4A1C5C'],
  seams: '#220A34',
  front: ['#A3246E', '#6A1A5C'],
  lamps: ['#FFCC4D', '#FFE7B0'],
  steel: ['#D9A0E0', '#2E0E40'],
  beams: ['#FF5FB0', '#FFE7C8', '#7BD8FF'],
  night: '#0E0418',
  extra: put(996, FLOOR - 474, giraffe('#FF5FB0', '#fff'), 1.25),
});

// ── The festival ────────────────────────────────────────────────────────────

const fest = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#1A1050'], [0.4, '#5A2E9A'], [0.75, '#D0608E'], [1, '#FFA06A'])}${cloud(220, 660, 420, '#8A4AA0', 0.6)}${cloud(900, 560, 360, '#7A42A4', 0.6)}${stars(rng(9), 30, W, 400)}
  ${times(3, (i) => `<path d="M${i * 420 - 200} ${FLOOR}Q${i * 420 + 80} ${FLOOR - 210 - i * 30} ${i * 420 + 420} ${FLOOR}Z" fill="${['#4A2E74', '#5A3480', '#45296C'][i]}"/>`)}
  <clipPath id="roof"><path d="M-20 ${TRUSS - 20}Q540 20 1100 ${TRUSS - 20}V-20H-20Z"/></clipPath><g clip-path="url(#roof)">${times(12, (i) => rect(i * 90, -20, 90, 480, i % 2 ? '#C98F34' : '#22786F'))}${shade(0, 0, W, 400, [0, '#140826', 0.7], [1, '#140826', 0.1])}</g>
  <path d="M-20 ${TRUSS - 20}Q540 20 1100 ${TRUSS - 20}" fill="none" ${line('#F0C0E0', 9)}/>`,
  screen: '#3A1E74',
  show: `<circle r="150" fill="#FFCC4D"/><path d="${times(12, (i) => `M${n(180 * Math.cos((i * Math.PI) / 6))} ${n(180 * Math.sin((i * Math.PI) / 6))}L${n(228 * Math.cos((i * Math.PI) / 6))} ${n(228 * Math.sin((i * Math.PI) / 6))}`)}" ${line('#FFCC4D', 22)}/><path d="M-118 -32H-14V0Q-14 34 -66 34T-118 0ZM14 -32H118V0Q118 34 66 34T14 0ZM-14 -22H14" fill="#2A1458" ${line('#2A1458', 8)}/><path d="M-54 66Q0 116 54 66" fill="none" ${line('#2A1458', 15)}/>`,
  wings: `${times(2, (i) => put(i ? 1000 : 80, FLOOR + 20, `<path d="M0 0V-560" ${line('#2A1458', 13)}/>${times(4, (k) => `<path d="M0 ${-556 + k * 84}q50 -22 96 2t84 -4v56q-38 26 -84 4t-96 -2Z" fill="${['#FF5FB0', '#FFCC4D', '#2EC7B8', '#7B5CFF'][(k + i) % 4]}" ${line('#2A1458', 5)}/>`)}`, 1, i === 1))}`,
  floor: ['#5A3A7A', '#9A5A84', '#6E4278'],
  seams: '#33204E',
  front: ['#2E9A8E', '#1F6E74'],
  lamps: ['#FFCC4D', '#FF5FB0', '#fff'],
  steel: ['#F0C0E0', '#3A1E5E'],
  beams: ['#FFB46A', '#FFE7B0', '#FF7AB8'],
  night: '#140826',
  extra: put(985, FLOOR + 130, giraffe('#FFCC4D', '#E2459E'), 1.15),
});

// ── Television ──────────────────────────────────────────────────────────────

const tv = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#0A0824'], [0.5, '#241C68'], [1, '#4A36A8'])}${times(9, (i) => `<path d="M${i * 135} 410V${FLOOR}" ${line(['#3EC8E8', '#7B5CFF', '#FF5FB0'][i % 3]!, 13)} opacity=".5"/>`)}${shade(0, 400, W, 500, [0, '#0A0824', 0.85], [1, '#0A0824', 0])}`,
  screen: '#1C1654',
  show: `<g opacity=".9">${times(13, (i) => rect(-322 + i * 50, -((i * 47) % 150) - 40, 36, ((i * 47) % 150) * 2 + 80, ['#3EC8E8', '#7B5CFF', '#FF5FB0'][i % 3]!, 'rx="12" opacity=".55"'))}</g>${STAR('#FFE7B0')}`,
  wings: `${put(84, FLOOR + 30, `<path d="M0 -330L-70 0M0 -330L70 0" ${line('#0E0826', 17)}/><rect x="-70" y="-440" width="130" height="100" rx="16" fill="#3A3278" ${line('#0E0826', 8)}/><path d="M60 -420L112 -444V-336L60 -358Z" fill="#554AA0" ${line('#0E0826', 8)}/><path d="M-46 -414h.1" ${line('#FF4A5E', 18)}/>`)}
  ${put(1000, FLOOR + 24, `<path d="M-64 0V-250H64V0Z" fill="#5A2AA8" ${line('#0E0826', 9)}/><path d="M-78 -250H78" ${line('#0E0826', 26)}/><path d="M-78 -250H78" ${line('#FFCC4D', 14)}/><circle cy="-120" r="36" fill="#FF4A5E" ${line('#0E0826', 7)}/>`)}`,
  floor: ['#2E2684', '#5E4AC8', '#3A2E98'],
  seams: '#7A8AF0',
  front: ['#3EC8E8', '#2A3A9E'],
  lamps: ['#fff', '#BFE9FF'],
  steel: ['#B0B8FF', '#1E1650'],
  beams: ['#3EC8E8', '#F4F0FF', '#FF5FB0'],
  night: '#080618',
  extra: put(1000, FLOOR - 236, giraffe('#3EE6FF', '#fff'), 1.25),
});

// ── The stadium ─────────────────────────────────────────────────────────────

const sea = (seed: number, y: number, h: number, count: number, size: number) => {
  const r = rng(seed);
  return ['#FFE7B0', '#FF9FD0', '#9AD7FF', '#C9B0FF']
    .map(
      (c) =>
        `<path d="${times(count, () => `M${r.int(0, W)} ${r.int(y, y + h)}h.1`)}" ${line(c, size)} opacity=".75"/>`,
    )
    .join('');
};
const stadium = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#0A0424'], [0.4, '#2E1470'], [1, '#6A2E9E'])}${stars(rng(2), 50, W, 360)}
  ${times(5, (i) => `<path d="M-20 ${520 + i * 180}Q540 ${640 + i * 180} 1100 ${520 + i * 180}V${640 + i * 180}Q540 ${760 + i * 180} -20 ${640 + i * 180}Z" fill="${i % 2 ? '#34186E' : '#2A1260'}"/>`)}${sea(7, 540, 820, 110, 7)}`,
  screen: '#2A0E58',
  show: `${times(8, (i) => `<path transform="rotate(${i * 45})" d="M0 0L-62 -420H62Z" fill="#7B3CD0" opacity=".5"/>`).replace(/^/, '<svg x="-345" y="-273" width="690" height="546" viewBox="-345 -273 690 546">')}</svg><path d="M-130 70L-152 -90L-66 -26L0 -130L66 -26L152 -90L130 70Z" fill="#FFCC4D" ${line('#FFCC4D', 16)}/><path d="M-126 112H126" ${line('#FFE7B0', 24)}/><circle cy="18" r="22" fill="#FF2D95"/>`,
  wings: `${column(84, FLOOR + 22, 4, '#2A1250', '#4E2A88', '#FF5FB0')}${column(996, FLOOR + 22, 4, '#2A1250', '#4E2A88', '#FF5FB0')}`,
  floor: ['#3E1E84', '#7A3CC8', '#4E2698'],
  seams: '#B07CFF',
  front: ['#FF2D95', '#7B2AB8'],
  lamps: ['#FFE7B0', '#fff'],
  steel: ['#D0B8FF', '#241048'],
  beams: ['#FF5FB0', '#FFF0D0', '#5FC8FF'],
  night: '#0A0418',
  extra: `${sea(21, STEP + 90, 340, 26, 13)}${put(84, FLOOR - 642, giraffe('#7C5CE0', '#FFCC4D'), 1.25)}`,
});

const venue = (kind: string, svg: string): Picture => ({
  file: `rivodezod/bg-venue-${kind}.webp`,
  w: W,
  h: H,
  svg,
  quality: 0.82,
});

export const pictures: Picture[] = [
  venue('yard', yard),
  venue('club', club),
  venue('fest', fest),
  venue('tv', tv),
  venue('stadium', stadium),
];
