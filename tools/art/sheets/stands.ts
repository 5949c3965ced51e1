// What stands behind the goal, one tile for each kind of ground. Tiles repeat without a seam and meet the boards below;
// 62 units are a metre. A plain wall stands behind the bar, a few rows of large faces above it, and open sky behind the
// score.
import { rng } from '../../../shared/rng';
import type { Picture } from '../press/recipe';
import { glow, joined, line, picture, put, rect, shade, times } from '../scenery/kit';
import { giraffe, type Mood, rows, WOOL_HAT } from '../scenery/people';
import { banner, type Evening, GOLD, HEART, LEAGUE, mast, roof, STAR } from '../scenery/stadium';
import { type Bricks, bulbs, cat, cloud, fence, house, lamp, moon, stars, tree, window } from '../scenery/town';

const [W, H] = [1080, 1212];

interface Extras {
  /** In the sky, among the last row, and on cloth hung over the people. */
  sky?: string;
  guests: string;
  cloth?: string;
  snow?: boolean;
}

/** The top of the wall: the bar stays below it from every distance. */
const WALL = 1056;

/** The wall under the first row, with a rail and the fans' pennants. */
const parapet = ([light, steel, dark]: Evening['wall'], pennants: readonly string[]) =>
  `${shade(0, WALL, W, H - WALL, [0, steel], [1, dark])}${times(6, (i) => rect(i * 180 + 88, WALL, 4, H, dark, 'opacity=".45"'))}
  ${times(24, (i) => `<path d="M${i * 45 + 3} ${WALL}h39l-19.5 30Z" fill="${pennants[i % pennants.length]}" opacity=".7"/>`)}${rect(0, WALL - 10, W, 13, light)}`;

function stand(e: Evening, seed: number, { sky = '', guests, cloth = '', snow = false }: Extras): string {
  const top = 668;
  const people = rows(rng(seed), e.people, { x: 0, y: 872, w: W, seat: 72, rows: 4, step: 62, size: 1.66, empty: 0 });
  return picture(
    W,
    H,
    `${shade(0, 0, W, top + 20, [0, e.sky[0]], [0.55, e.sky[1]], [1, e.sky[2]])}${joined(W, sky)}
    ${joined(W, mast(180, 520, e) + mast(900, 520, e))}
    ${shade(0, top + 40, W, WALL - top, [0, e.wall[1]], [0.4, e.wall[0]])}
    ${joined(W, people + guests + cloth)}${rect(0, top + 40, W, WALL - top, e.haze, 'opacity=".2"')}
    ${parapet(e.wall, e.flags)}${roof(e, top, snow)}`,
  );
}

const league = stand(LEAGUE, 7, {
  sky:
    cloud(520, 400, 280, '#DCEBFF', 0.55) + cloud(740, 250, 190, '#DCEBFF', 0.35) + cloud(60, 300, 220, '#DCEBFF', 0.4),
  guests: put(770, WALL, giraffe('#E8463A', '#fff'), 1.6),
  cloth: banner(150, 990, '#F4F4F4', '#27407E', HEART),
});

const gold = stand(GOLD, 11, {
  sky: times(44, (i) => {
    const r = rng(i + 50);
    return `<path d="M${r.int(0, W)} ${r.int(60, 650)}l${r.int(-9, 9)} 12" ${line(r.pick(['#FFD23F', '#FFF1B8', '#FF9F2E']), 7)}/>`;
  }),
  guests: put(
    770,
    WALL,
    giraffe(
      '#FFF6D8',
      '#D99A22',
      '<path d="M-15 -126L-17 -148L-7 -138L1 -152L9 -138L18 -148L16 -126Z" fill="#FFD23F" stroke="#7A4B00" stroke-width="3" stroke-linejoin="round"/>',
    ),
    1.6,
  ),
  cloth: banner(150, 990, '#C9521E', '#6E3E12', STAR),
});

const snow = stand(
  {
    sky: ['#2A50C0', '#5A98FF', '#A8D4FF'],
    wall: ['#B4CCF0', '#4A6CB0', '#2C4682'],
    roof: '#6E86B4',
    light: '#FFF6DC',
    halo: '#B4CCFF',
    people: {
      shirts: ['#E8463A', '#3E86D8', '#35A66B', '#3E86D8', '#E8463A'],
      lively: 0.2,
      winter: true,
      ink: '#3A5088',
    },
    flags: ['#3E86D8', '#F4F4F4'],
    haze: '#7AB4FF',
  },
  23,
  {
    sky: times(90, (i) => {
      const r = rng(i + 9);
      return `<path d="M${r.int(0, W)} ${r.int(0, 660)}h.1" ${line('#fff', r.range(4, 9))} opacity=".8"/>`;
    }),
    guests: put(770, WALL, giraffe('#3E86D8', '#fff', WOOL_HAT('#E8463A', '#fff')), 1.6),
    cloth: banner(
      150,
      990,
      '#F4F4F4',
      '#22304F',
      '<g transform="translate(0 -2)"><circle cy="12" r="22" fill="#DCE9FB"/><circle cy="-18" r="15" fill="#DCE9FB"/><path d="M-5 -21v.1M6 -21v.1" stroke="#22304F" stroke-width="5" stroke-linecap="round"/><path d="M0 -15L16 -11L0 -10Z" fill="#FF8A3C"/></g>',
    ),
    snow: true,
  },
);

// ── The big stadium ─────────────────────────────────────────────────────────

const BIG: Mood = {
  shirts: ['#F2564A', '#F2564A', '#3F8CF5', '#FFC93F', '#3F8CF5', '#3F8CF5'],
  lively: 0.35,
  ink: '#2A3478',
};

/** Three decks under a ring of light; the crowd begins a quarter below the top and reaches the boards. */
function big(): string {
  const r = rng(31);
  /** The further up, the smaller the people and the more air lies before them. */
  const deck = (y: number, count: number, size: number, haze: number) => {
    const step = 38 * size;
    const seats = { x: 0, y: y + 50 * size, w: W, seat: 44 * size, rows: count, step, size, empty: 0 };
    return `${rect(0, y - 20, W, count * step + 70, '#3A4FA8')}${joined(W, rows(r, BIG, seats))}${rect(0, y - 20, W, count * step + 70, '#4458C4', `opacity="${haze}"`)}`;
  };
  const ring = (y: number, colors: readonly string[]) =>
    `${rect(0, y - 8, W, 44, '#0E1738')}${times(12, (i) => rect(i * 90 + 3, y, 84, 26, colors[i % colors.length]!, 'rx="4"'))}${shade(0, y - 34, W, 92, [0, '#9FC4FF', 0], [0.5, '#9FC4FF', 0.2], [1, '#9FC4FF', 0])}`;
  return picture(
    W,
    H,
    `${shade(0, 0, W, H, [0, '#14206A'], [0.2, '#3450B8'], [0.3, '#4458C4'])}${stars(r, 50, W, 130)}
    ${joined(W, `<path d="M0 150Q270 96 540 96T1080 150V236H0Z" fill="#2C3F7A"/><path d="M0 152Q270 98 540 98T1080 152" fill="none" ${line('#8FA9E8', 7)}/>${times(13, (i) => `<path d="M${i * 90} ${148 - 52 * Math.sin((i * Math.PI) / 12)}V236" ${line('#1B2A58', 5)}/>`)}`)}
    ${rect(0, 232, W, 34, '#101A40')}${joined(
      W,
      times(
        18,
        (i) =>
          `<path d="M${16 + i * 60} 250h28" ${line('#F2F8FF', 12)}/>${i % 2 ? glow(30 + i * 60, 256, 130, '#BFD8FF', 0.5, 110) : ''}`,
      ),
    )}
    ${deck(300, 6, 0.9, 0.62)}${ring(536, ['#3F6FE0', '#6A8CF0'])}${deck(592, 4, 1.2, 0.5)}
    ${ring(792, ['#F2564A', '#FFD23F'])}${deck(846, 3, 1.62, 0.3)}${put(770, WALL, giraffe('#FFD23F', '#E8463A'), 1.5)}
    ${banner(150, 990, '#FFD23F', '#2A3478', '<path d="M-26 -24H26V-4Q26 22 0 22T-26 -4ZM-34 -20Q-40 0 -24 4M34 -20Q40 0 24 4M0 22V34M-14 36H14" fill="#fff" stroke="#B57F00" stroke-width="6" stroke-linejoin="round"/>')}
    ${parapet(['#9AB0FF', '#3444A0', '#1C2668'], ['#FFD23F', '#F4F7FF'])}
    ${joined(
      W,
      times(16, (i) => {
        const f = rng(i + 4);
        return `<g opacity=".85">${glow(f.int(0, W), f.int(340, 900), 26, '#fff', 0.9)}</g>`;
      }),
    )}`,
  );
}

// ── Houses ──────────────────────────────────────────────────────────────────

const NIGHT: readonly Bricks[] = [
  { wall: '#3E5AAE', side: '#2E4590', lit: ['#FFD88A', '#FFE9B8', '#FFC46B'], dark: '#2C4088', frame: '#141D40' },
  { wall: '#6A4C9E', side: '#523A84', lit: ['#FFD88A', '#9AD7FF', '#FFE9B8'], dark: '#463478', frame: '#17153A' },
  { wall: '#35709A', side: '#285880', lit: ['#FFD88A', '#FFB98A', '#FFE9B8'], dark: '#26527A', frame: '#13233D' },
];

const laundry = (x: number, y: number) =>
  `<path d="M${x} ${y}Q${x + 80} ${y + 18} ${x + 160} ${y}" fill="none" ${line('#C9D6F2', 2.5)}/>
  <path d="M${x + 16} ${y + 6}h34l8 14-9 5v32h-32v-32l-9 -5Z" fill="#E8463A"/><path d="M${x + 66} ${y + 10}h30v20l-6 26h-6l-3 -22-3 22h-6l-6 -26Z" fill="#F4F4F4"/><path d="M${x + 112} ${y + 8}h11v28l14 8v8h-25Z" fill="#FFD23F"/>`;

/** The night yard: neighbours at their windows, a fence, two lamps and the garages in front. */
function yard(): string {
  const r = rng(5);
  const row = (y: number, storeys: readonly number[], scale: number) => {
    let x = 0;
    return storeys
      .map((s, i) => {
        const columns = i % 2 ? 2 : 3;
        const body = house(r, NIGHT[i % 3]!, x, y, columns, s, scale);
        x += (columns * 66 + 24) * scale + 6;
        return body;
      })
      .join('');
  };
  return picture(
    W,
    H,
    `${shade(0, 0, W, H, [0, '#101C5A'], [0.35, '#2A48A8'], [0.75, '#9A78C8'])}${stars(r, 90, W, 460)}${moon(760, 250, 46, '#18265C')}
    ${joined(W, cloud(230, 300, 240, '#6A7ED0', 0.6))}
    ${joined(W, `<g opacity=".5">${row(1000, [6, 5, 7, 5, 6, 5], 0.9)}</g>`)}${shade(0, 420, W, 600, [0, '#2A48A8', 0], [1, '#8A70C0', 0.55])}
    ${joined(W, row(1120, [5, 7, 4, 6], 1.2) + cat(330, 662, '#0C1230') + laundry(470, 850) + put(930, 742, giraffe('#35A66B', '#fff')) + rect(876, 742, 118, 12, '#141D40') + times(8, (i) => `<path d="M${882 + i * 15} 742v-34" ${line('#5A6AA8', 4)}/>`) + `<path d="M876 706h118" ${line('#5A6AA8', 6)}/>`)}
    ${joined(W, tree(70, 1130, 230, '#1A6660', '#2C8A72') + tree(615, 1130, 190, '#1A6660', '#2C8A72'))}
    ${joined(W, lamp(236, 1180, 330, '#26335E', '#FFE9A8', 230) + lamp(800, 1180, 330, '#26335E', '#FFE9A8', 230))}
    ${shade(0, 940, W, 272, [0, '#182A66', 0], [0.45, '#182A66', 0.8], [1, '#142254', 0.95])}
    ${fence(0, 1052, W, 160, 27, '#8FA9D855', '#3A4A7A', 6)}`,
  );
}

/** The cage in the big city: bars, paint on the walls, a train that passes above. */
function cage(): string {
  const r = rng(15);
  const far = joined(
    W,
    times(9, (i) => `<g opacity=".55">${house(r, NIGHT[(i + 1) % 3]!, i * 120, 940, 2, 4 + ((i * 5) % 4), 0.74)}</g>`),
  );
  const sign = (x: number, y: number, color: string, path: string) =>
    put(
      x,
      y,
      `${glow(0, 0, 120, color, 0.55)}<path d="${path}" fill="none" ${line(color, 9)}/><path d="${path}" fill="none" ${line('#fff', 3.5)}/>`,
    );
  const wagon = (x: number) =>
    `<rect x="${x}" y="742" width="244" height="78" rx="14" fill="#E8463A" ${line('#1B1440', 5)}/><path d="M${x + 4} 796H${x + 240}" ${line('#FFD23F', 8)}/>${times(4, (i) => `<rect x="${x + 16 + i * 56}" y="756" width="42" height="30" rx="6" fill="#FFE9B8"/>`)}
    <path d="M${x + 84} 786v-8q0-9 9-9t9 9v8M${x + 196} 786v-10q0-8 8-8t8 8v10" fill="#5A3A5A"/>`;
  return picture(
    W,
    H,
    `${shade(0, 0, W, H, [0, '#0A0824'], [0.3, '#2A1E66'], [0.62, '#94468E'], [0.76, '#C85E84'])}${stars(r, 60, W, 320)}${far}${shade(0, 460, W, 480, [0, '#2A1E66', 0], [1, '#7A3C86', 0.55])}
    ${joined(W, house(r, NIGHT[1]!, 20, 1090, 3, 6, 1.16) + house(r, NIGHT[0]!, 420, 1090, 2, 4, 1.16) + house(r, NIGHT[2]!, 760, 1090, 3, 7, 1.16))}
    ${sign(516, 640, '#3EE6FF', 'M-44 0A44 44 0 1 0 44 0A44 44 0 1 0 -44 0M0 -18L18 -5L11 16H-11L-18 -5Z')}${sign(930, 470, '#FF4FA3', 'M0 -40L12 -13L40 -10L18 8L25 37L0 21L-25 37L-18 8L-40 -10L-12 -13Z')}
    ${joined(W, rect(0, 930, W, 120, '#2B2460') + times(9, (i) => `<circle cx="${60 + i * 120}" cy="${946 - (i % 3) * 12}" r="74" fill="#2B2460"/>`))}${joined(W, `${rect(0, 820, W, 26, '#3A2F6E')}${rect(0, 820, W, 6, '#8A7AD0')}${times(4, (i) => `<path d="M${130 + i * 270} 846V1212M${130 + i * 270} 900L${80 + i * 270} 848M${130 + i * 270} 900L${180 + i * 270} 848" ${line('#2A2256', 16)}/>`)}${wagon(120)}${wagon(372)}`)}
    ${put(658, 790, giraffe('#3EE6FF', '#fff'), 0.86)}<rect x="624" y="742" width="244" height="78" rx="14" fill="#E8463A" ${line('#1B1440', 5)}/><path d="M628 796H864" ${line('#FFD23F', 8)}/>${times(3, (i) => `<rect x="${700 + i * 54}" y="756" width="42" height="30" rx="6" fill="#FFE9B8"/>`)}
    ${joined(W, `${rect(0, 1010, W, 202, '#4A3A86')}<path d="M60 1180Q40 1070 140 1060Q230 1050 240 1130Q330 1040 420 1110T600 1180Z" fill="#19C39A"/><path d="M420 1180Q440 1060 560 1070Q690 1090 700 1180Z" fill="#FF4FA3"/><circle cx="860" cy="1110" r="62" fill="#FFD23F"/><path d="M838 1100v.1M882 1100v.1" ${line('#2A1E66', 13)}/><path d="M832 1124q28 26 56 0" fill="none" ${line('#2A1E66', 8)}/>`)}
    ${shade(0, 940, W, 272, [0, '#120C34', 0], [0.5, '#120C34', 0.55], [1, '#120C34', 0.85])}
    ${times(20, (i) => `<path d="M${27 + i * 54} 930V1212" ${line('#1B1440', 9)}/><path d="M${25 + i * 54} 930V1212" ${line('#7A6CC0', 2.5)} opacity=".7"/>`)}${rect(0, 924, W, 12, '#7A6CC0')}${rect(0, 1040, W, 8, '#4A3F8A')}`,
  );
}

/** The academy: a school for players with a clock like a ball, parents on a small stand, the team's bus. */
function academy(): string {
  const r = rng(44);
  const bricks: Bricks = {
    wall: '#B8604E',
    side: '#8E4644',
    lit: ['#FFE9B8', '#FFD88A'],
    dark: '#5A3A5E',
    frame: '#F2DFC8',
  };
  const parents: Mood = {
    shirts: ['#3E86D8', '#FFD23F', '#35A66B'],
    lively: 0.4,
    ink: '#232247',
  };
  const school = `${rect(90, 620, 880, 480, bricks.wall)}${rect(90, 620, 880, 14, '#fff', 'opacity=".25"')}${rect(940, 620, 30, 480, bricks.side)}
  <path d="M70 622L130 540H930L990 622Z" fill="#3E4E8E"/><path d="M70 622L130 540H300L250 622Z" fill="#5468AE"/>
  ${times(24, (i) => put(126 + (i % 12) * 68 + (i % 12 > 5 ? 30 : 0), 660 + Math.floor(i / 12) * 100, window(r, bricks, r.chance(0.7), r.chance(0.6)), 0.94))}
  <path d="M450 1100V470L540 390L630 470V1100Z" fill="#9C5262"/><path d="M606 1100V450L630 470V1100Z" fill="${bricks.side}"/><path d="M432 478L540 380L648 478" fill="none" ${line('#3E4E8E', 22)}/><path d="M540 380V330" ${line('#2A3360', 7)}/><path d="M540 330q24 -9 46 0v30q-22 -9 -46 0Z" fill="#FFD23F"/>
  <circle cx="540" cy="540" r="52" fill="#fff" ${line('#2A3360', 8)}/><path d="M540 520L559 534L552 556H528L521 534Z" fill="#2A3360"/><path d="M540 520V492M559 534L586 526M552 556L568 580M528 556L512 580M521 534L494 526" ${line('#2A3360', 5)}/>
  <path d="M488 1100V830Q488 770 540 770T592 830V1100Z" fill="#FFE9B8"/>`;
  return picture(
    W,
    H,
    `${shade(0, 0, W, 900, [0, '#24409A'], [0.4, '#6A72D0'], [0.68, '#E88AA8'], [1, '#FFC08A'])}${joined(W, cloud(250, 330, 280, '#8A6CA8', 0.7) + cloud(860, 420, 230, '#C87C9C', 0.6) + cloud(820, 250, 180, '#5A559E', 0.7))}
    ${joined(W, tree(10, 1100, 420, '#234562', '#33626F') + tree(1050, 1100, 340, '#234562', '#33626F'))}${school}${cat(820, 542, '#2A2348', '#FFE27A', 1.1)}
    ${joined(W, lamp(660, 1180, 400, '#2A3360', '#FFF0B8', 230) + bulbs(612, 800, 1010, 770, 30, ['#FFD23F', '#FF8A6A', '#8FD3FF'], 12, 8))}
    ${put(772, 1040, giraffe('#3E86D8', '#FFD23F'), 1.08)}
    <path d="M690 1180V1010Q690 980 724 980H1010Q1044 980 1052 1014L1062 1090V1180Z" fill="#E8A92E" ${line('#232247', 6)}/><path d="M694 1120H1062" ${line('#2F6FE0', 16)}/>${times(5, (i) => `<rect x="${712 + i * 62}" y="1004" width="50" height="56" rx="9" fill="#FFE9B8" ${line('#232247', 4)}/>`)}<circle cx="770" cy="1180" r="30" fill="#232247"/><circle cx="980" cy="1180" r="30" fill="#232247"/>
    ${rect(22, 930, 578, 282, '#3A4278')}${times(5, (i) => rect(22, 950 + i * 46, 578, 46, i % 2 ? '#4A5490' : '#3A4278'))}${rows(r, parents, { x: 26, y: 1016, w: 570, seat: 64, rows: 3, step: 58, size: 1.45, empty: 0 })}
    <path d="M10 934Q160 892 311 902T612 934V910Q460 866 311 868T10 910Z" fill="#E8463A" ${line('#232247', 5)}/><path d="M22 934V1212M600 934V1212" ${line('#232247', 8)}/>
    ${rect(22, 930, 578, 282, '#4A5490', 'opacity=".3"')}${shade(0, 1000, W, 212, [0, '#232C6A', 0], [0.45, '#232C6A', 0.62], [1, '#1C2458', 0.92])}`,
  );
}

const tile = (file: string, svg: string): Picture => ({
  file: `football/${file}.webp`,
  w: W / 2,
  h: H / 2,
  svg,
  quality: 0.86,
});

export const pictures: Picture[] = [
  tile('fb-stands-tile', league),
  tile('fb-stands-tile-gold', gold),
  tile('fb-stands-tile-snow', snow),
  tile('fb-venue-academy', academy()),
  tile('fb-venue-cage', cage()),
  tile('fb-venue-bigstadium', big()),
  tile('fb-crossbar/cb-yard', yard()),
];
