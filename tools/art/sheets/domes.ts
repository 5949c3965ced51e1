// The halls behind the trapeze, as panoramas that stand beside themselves. From above: the roof in the dark, one straight
// truss, deep calm air for the flight, the far side's spectators, the ring, and night where the front row is drawn.
import { rng } from '../../../shared/rng';
import type { Picture } from '../press/recipe';
import { beam, glow, joined, line, n, picture, put, rect, shade, times, wash } from '../scenery/kit';
import { giraffe, type Mood, rows } from '../scenery/people';
import { type Bricks, bulbs, cat, cloud, house, stars, tree } from '../scenery/town';

const [W, H] = [2160, 2340];
/** Trapezes hang from here: a share of the height that the game counts on. */
const TRUSS = Math.round(H * 0.23);
const SEATS = 1330;
const RING = 1720;

interface Hall {
  /** Air from the roof down to the seats. */
  air: readonly [string, string, string];
  steel: readonly [string, string];
  lamp: string;
  halo: string;
  people: Mood;
  /** Darkens the people. */
  dusk: string;
  tiers: readonly [string, string];
  barrier: readonly [string, string];
  floor: readonly [string, string];
  night: string;
  cones: readonly string[];
  roof: string;
  behind: string;
  guests: string;
  ring: string;
}

const truss = ([light, dark]: Hall['steel'], lamp: string, halo: string) =>
  `<path d="M0 ${TRUSS - 26}H${W}M0 ${TRUSS + 14}H${W}" ${line(dark, 15)}/><path d="${times(36, (i) => `M${i * 60} ${TRUSS + 14}l30 -40 30 40`)}" fill="none" ${line(dark, 8)}/>
  <path d="M0 ${TRUSS - 29}H${W}M0 ${TRUSS + 10}H${W}" ${line(light, 4)}/>
  ${joined(
    W,
    times(
      12,
      (i) =>
        `<rect x="${76 + i * 180}" y="${TRUSS + 16}" width="28" height="14" rx="5" fill="${dark}"/><path d="M${82 + i * 180} ${TRUSS + 33}h16" ${line(lamp, 7)}/>${glow(90 + i * 180, TRUSS + 34, 58, halo, 0.5)}`,
    ),
  )}`;

function hall(h: Hall, seed: number): string {
  const crowd = rows(rng(seed), h.people, {
    x: 0,
    y: SEATS + 50,
    w: W,
    seat: 50,
    rows: 9,
    step: 40,
    size: 0.82,
    empty: 0.05,
  });
  return picture(
    W,
    H,
    `${shade(0, 0, W, SEATS + 400, [0, h.air[0]], [0.34, h.air[1]], [0.82, h.air[2]])}${h.behind}
    ${times(10, (i) => rect(0, SEATS + i * 40, W, 40, h.tiers[i % 2]!))}${joined(W, h.guests + crowd)}${wash(rect(0, SEATS, W, 400, h.dusk), 'multiply')}
    ${shade(0, SEATS - 60, W, 470, [0, h.air[2], 0.5], [0.3, h.air[2], 0.05], [1, h.night, 0.45])}
    ${rect(0, RING - 8, W, 76, h.barrier[0])}${joined(
      W,
      times(18, (i) => `<path d="M${i * 120 + 14} ${RING + 6}h92v34q-46 26 -92 0Z" fill="${h.barrier[1]}"/>`),
    )}${rect(0, RING - 12, W, 10, '#fff', 'opacity=".35"')}
    ${shade(0, RING + 60, W, H - RING, [0, h.floor[0]], [0.45, h.floor[1]], [1, h.night])}${h.ring}
    ${shade(0, RING - 60, W, H - RING + 60, [0, h.night, 0], [0.35, h.night, 0.35], [0.75, h.night, 0.85], [1, h.night, 0.96])}
    ${h.roof}${joined(W, h.cones.map((c, i) => wash(beam(260 + i * (W / h.cones.length), TRUSS + 20, 1250, 560, i % 2 ? 13 : -11, c, 0.3), 'screen')).join(''))}
    ${truss(h.steel, h.lamp, h.halo)}`,
  );
}

/** Cloth that hangs from masts above the picture to the truss, in stripes. */
function bigTop(colors: readonly [string, string], trim: string, masts = 2, dark = '#0C0418'): string {
  const span = W / masts;
  const stripes = 12;
  const sail = (x: number) =>
    times(stripes, (i) => {
      const at = (k: number) => x - span / 2 + (k * span) / stripes;
      const top = (k: number) => n(x + (at(k) - x) * 0.1);
      const sag = TRUSS - 40 + 14;
      return `<path d="M${top(i)} -60Q${n(x + (at(i) - x) * 0.62)} ${TRUSS * 0.62} ${n(at(i))} ${TRUSS - 40}Q${n((at(i) + at(i + 1)) / 2)} ${sag + 40} ${n(at(i + 1))} ${TRUSS - 40}Q${n(x + (at(i + 1) - x) * 0.62)} ${TRUSS * 0.62} ${top(i + 1)} -60Z" fill="${colors[i % 2]}" ${line(trim, 3.5)}/>`;
    });
  return `${joined(
    W,
    times(masts, (i) => sail(span / 2 + i * span)),
  )}${shade(0, 0, W, TRUSS, [0, dark, 0.85], [0.6, dark, 0.45], [1, dark, 0.12])}`;
}

/** Curtains far behind the air, in folds. */
const folds = (color: string, opacity: number, count = 36) =>
  `<path d="${times(count, (i) => `M${n((i * W) / count)} ${TRUSS}q14 400 0 800h${n(W / count / 2)}q-14 -400 0 -800Z`)}" fill="${color}" opacity="${opacity}"/>`;

/** Where the artists come from, with the band on its balcony. */
const entrance = (x: number, cloth: string, dark: string, gold: string, music: string) =>
  put(
    x,
    RING,
    `<path d="M-190 0V-330Q-190 -440 0 -440T190 -330V0Z" fill="${dark}" ${line(gold, 12)}/>
    <path d="M-174 0V-320Q-170 -420 0 -424Q-40 -210 -110 0ZM174 0V-320Q170 -420 0 -424Q40 -210 110 0Z" fill="${cloth}"/><path d="M-140 0Q-80 -210 -30 -400M140 0Q80 -210 30 -400M-162 -10Q-120 -210 -70 -390M162 -10Q120 -210 70 -390" fill="none" ${line(dark, 6)} opacity=".5"/>
    ${music}<path d="M-210 -440H210V-396H-210Z" fill="${cloth}" ${line(gold, 7)}/>`,
  );
const band = (ink: string, brass: string) =>
  `<g fill="${ink}"><circle cx="-120" cy="-500" r="24"/><path d="M-160 -440Q-156 -480 -120 -480T-80 -440Z"/><circle cx="0" cy="-506" r="24"/><path d="M-40 -440Q-36 -486 0 -486T40 -440Z"/><circle cx="118" cy="-500" r="24"/><path d="M78 -440Q82 -480 118 -480T158 -440Z"/></g>
  <path d="M-108 -494L-60 -512V-480ZM20 -470a18 18 0 1 0 30 12M138 -470l34 -44" fill="none" ${line(brass, 9)}/>`;

// ── The small circus, and the same in gold ──────────────────────────────────

const CROWD = ['#E2459E', '#7C5CE0', '#FFCC4D', '#19C39A', '#F4F4F4', '#E8463A', '#3E86D8'];

const club = hall(
  {
    air: ['#160624', '#3A1050', '#5A1C66'],
    steel: ['#C79BDE', '#34104A'],
    lamp: '#FFE7B0',
    halo: '#FF7AB8',
    people: { shirts: CROWD, lively: 0.2, ink: '#25102E' },
    dusk: '#A884C4',
    tiers: ['#4A1858', '#3A1048'],
    barrier: ['#B32462', '#E8B23F'],
    floor: ['#8A4A5E', '#4A1C48'],
    night: '#12041C',
    cones: ['#FF5FB0', '#8A7BFF', '#FFB46A'],
    roof: bigTop(['#8E1C56', '#5A1A6E'], '#2A0A3A'),
    behind: folds('#7A2478', 0.28),
    guests: put(1490, 1392, giraffe('#FF5FB0', '#fff'), 0.92),
    ring: `<ellipse cx="700" cy="1900" rx="640" ry="80" fill="#FFB9A0" opacity=".14"/>${entrance(700, '#7E1C50', '#240830', '#94682A', band('#1C0828', '#C99A3A'))}`,
  },
  3,
);

const gold = hall(
  {
    air: ['#1C0D04', '#54300C', '#8A5416'],
    steel: ['#FFE08A', '#4A2A08'],
    lamp: '#FFF6D0',
    halo: '#FFB43A',
    people: { shirts: ['#FFD23F', '#FFF1B8', '#E8962A', '#C9761E'], lively: 0.45, ink: '#33190A' },
    dusk: '#C99A5A',
    tiers: ['#6B3F10', '#52300C'],
    barrier: ['#B5760F', '#FFE08A'],
    floor: ['#B5822E', '#5E3A10'],
    night: '#160A02',
    cones: ['#FFD36B', '#FFB03A', '#FFE9A8'],
    roof: bigTop(['#B5760F', '#6E430E'], '#33190A', 2, '#140902'),
    behind: folds('#B5760F', 0.26),
    guests: put(1490, 1392, giraffe('#FFF6D8', '#D99A22'), 0.92),
    ring: `<ellipse cx="700" cy="1900" rx="640" ry="80" fill="#FFE9A8" opacity=".2"/>${entrance(700, '#8E5C12', '#2A1406', '#C9963A', band('#2A1406', '#E8C878'))}`,
  },
  3,
);

// ── The yard: bed sheets for a roof ─────────────────────────────────────────

const HOMES: Bricks = {
  wall: '#3B2A62',
  side: '#2C1F4E',
  lit: ['#D9975A', '#C98262'],
  dark: '#2A1F4A',
  frame: '#211640',
};

function sheets(): string {
  const cloths: [string, string][] = [
    ['#B7A6D8', 'M40 40h90M40 110h90M40 180h90'],
    ['#D98AA8', 'M60 60v.1M140 90v.1M70 140v.1M150 190v.1M60 220v.1'],
    ['#7FA6C9', 'M30 0V260M90 0V260M150 0V260'],
    ['#D9B46A', 'M50 130l26 -50 26 50ZM120 210l22 -44 22 44Z'],
    ['#8CC0A6', 'M40 60q30 30 60 0t60 0M40 140q30 30 60 0t60 0'],
    ['#C9A0C9', 'M100 90a30 30 0 1 0 .1 0'],
  ];
  let body = '';
  for (let i = 0; i < 12; i++) {
    const [color, sign] = cloths[(i * 5) % 6]!;
    const x = i * 180;
    const low = TRUSS - 120 - (i % 3) * 46;
    body += `<path d="M${x - 8} -20Q${x + 90} 60 ${x + 190} -20Q${x + 184} ${low * 0.6} ${x + 196} ${low}Q${x + 90} ${low + 62} ${x - 6} ${low - 8}Q${x + 6} ${low * 0.5} ${x - 8} -20Z" fill="${color}" ${line('#1B1030', 5)}/>
    ${put(x, 40 + (i % 2) * 60, `<path d="${sign}" fill="none" ${line('#1B1030', 13)} opacity=".22"/>`)}<path d="M${x} ${low - 26}v36M${x + 188} ${low - 20}v36" ${line('#E8B23F', 9)}/>`;
  }
  return `${joined(W, body)}${shade(0, 0, W, TRUSS, [0, '#0F0820', 0.82], [0.7, '#1B1038', 0.5], [1, '#1B1038', 0.3])}`;
}

function yard(): string {
  const r = rng(8);
  const homes = joined(
    W,
    times(6, (i) => house(r, HOMES, i * 360 + 14, SEATS + 40, 3, 4 + ((i * 2) % 3), 1.5)),
  );
  const chalk = `<g fill="none" opacity=".5"><path d="M420 1850l60 -46h120l-30 46ZM570 1850l30 -46h120l0 46ZM720 1850v-46h120l40 46Z" ${line('#F4F4F4', 6)}/><path d="M1420 1870q40 -50 90 0t90 -4M1700 1830l14 26 30 2 -22 18 8 28" ${line('#FF9FD0', 7)}/></g>`;
  return hall(
    {
      air: ['#140C30', '#2E2260', '#5A3A78'],
      steel: ['#B79BD0', '#2A1840'],
      lamp: '#FFE7B0',
      halo: '#FF9F45',
      people: { shirts: CROWD, lively: 0.3, ink: '#221436' },
      dusk: '#A292CC',
      tiers: ['#4A3460', '#3A2850'],
      barrier: ['#8A5A3A', '#C98A4A'],
      floor: ['#5A4A72', '#3A2C56'],
      night: '#0E0820',
      cones: ['#FFB46A', '#8A9BFF'],
      roof: sheets(),
      behind: `${stars(r, 60, W, 900)}<g opacity=".75">${homes}</g>${shade(0, 560, W, 800, [0, '#2E2260', 0.1], [1, '#4A3070', 0.72])}${joined(W, tree(1000, SEATS + 60, 420, '#2A2A54', '#343666') + tree(2050, SEATS + 60, 360, '#2A2A54', '#343666'))}
      ${bulbs(0, 880, 1080, 880, 60, ['#D98A3A', '#B0508A', '#4A86B0'], 12, 8)}${bulbs(1080, 880, 2160, 880, 60, ['#D98A3A', '#B0508A', '#4A86B0'], 12, 8)}`,
      guests: put(1490, 1392, giraffe('#35A66B', '#fff'), 0.92) + cat(420, 1372, '#1B1030', '#FFE27A', 1.1),
      ring: chalk,
    },
    21,
  );
}

// ── The festival ────────────────────────────────────────────────────────────

function fest(): string {
  const wheel = put(
    1500,
    1010,
    `<g fill="none"><circle r="250" ${line('#8A5CB8', 12)}/><circle r="205" ${line('#6A4498', 6)}/><path d="${times(8, (i) => `M0 0L${n(250 * Math.cos((i * Math.PI) / 4))} ${n(250 * Math.sin((i * Math.PI) / 4))}`)}" ${line('#6A4498', 6)}/><path d="M0 0L-110 380M0 0L110 380" ${line('#5A3A88', 16)}/></g>
    ${times(8, (i) => `<path transform="translate(${n(250 * Math.cos((i * Math.PI) / 4))} ${n(250 * Math.sin((i * Math.PI) / 4))})" d="M-26 4H26Q24 40 0 40T-26 4ZM-26 4L0 -14L26 4" fill="${['#B0508A', '#B5823A', '#3A8A8A', '#7A5CC0'][i % 4]}" ${line('#3A2060', 4)}/>`)}`,
  );
  const tents = times(4, (i) =>
    put(
      120 + i * 540,
      SEATS + 30,
      `<path d="M-130 0L-112 -120L0 -230L112 -120L130 0Z" fill="#5E3A86"/><path d="M-40 0L-36 -120L0 -230L36 -120L40 0ZM-130 0L-112 -120L0 -230L-76 -120L-88 0ZM130 0L112 -120L0 -230L76 -120L88 0Z" fill="#8A4A8E"/><path d="M0 -230V-280l44 14 -44 14" fill="#C98A3A" ${line('#3A2060', 4)}/>`,
      1 + (i % 2) * 0.3,
    ),
  );
  return hall(
    {
      air: ['#1C0A38', '#4A2478', '#A04A84'],
      steel: ['#E0B0E8', '#3A1656'],
      lamp: '#FFF0C0',
      halo: '#FF8A6A',
      people: { shirts: CROWD, lively: 0.5, ink: '#2A1238' },
      dusk: '#B08CC8',
      tiers: ['#5A2A6A', '#4A205A'],
      barrier: ['#2E9A8E', '#FFCC4D'],
      floor: ['#7A5A78', '#4A2A5C'],
      night: '#140620',
      cones: ['#FFB46A', '#FF5FB0', '#5FD8E8'],
      roof:
        bigTop(['#C9A8C0', '#A03A7A'], '#3A1450', 3) +
        joined(
          W,
          times(
            24,
            (i) =>
              `<path d="M${i * 90 + 10} ${TRUSS + 26}h70l-35 62Z" fill="${['#C93A78', '#D9A03A', '#2E9A8E', '#6A5CD0'][i % 4]}" ${line('#2A0F40', 3.5)}/>`,
          ),
        ),
      behind: `${joined(W, cloud(600, 760, 380, '#6A3A8E', 0.5) + cloud(1900, 900, 320, '#8A4488', 0.5))}${joined(W, `<g opacity=".8">${wheel}</g>${tents}`)}${shade(0, 700, W, 680, [0, '#5A2A7E', 0.1], [1, '#7A3A80', 0.62])}`,
      guests:
        put(880, 1392, giraffe('#FFCC4D', '#E2459E'), 0.92) +
        `<path d="M1180 1380Q1170 1290 1190 1240" fill="none" ${line('#2A1238', 3)}/><path d="M1190 1240Q1156 1210 1160 1176Q1164 1146 1192 1146T1224 1178Q1224 1210 1190 1240Z" fill="#E8463A" ${line('#2A1238', 4)}/>`,
      ring: '',
    },
    33,
  );
}

// ── The television studio ───────────────────────────────────────────────────

function tv(): string {
  const screen = (x: number, y: number, w: number, h: number, ground: string, sign: string) =>
    put(
      x,
      y,
      `<rect width="${w}" height="${h}" rx="16" fill="${ground}" ${line('#120A30', 14)}/><rect x="7" y="7" width="${w - 14}" height="${h - 14}" rx="12" fill="none" ${line('#8A8AE8', 3)} opacity=".6"/>${put(w / 2, h / 2, sign)}`,
    );
  const STAR = 'M0 -80L24 -26L82 -20L39 19L51 77L0 47L-51 77L-39 19L-82 -20L-24 -26Z';
  const camera = (x: number, mirror = false) =>
    put(
      x,
      RING + 30,
      `<path d="M0 0L-56 170M0 0L56 170M0 0V170" ${line('#0E0826', 15)}/><rect x="-74" y="-78" width="140" height="84" rx="14" fill="#2A2458" ${line('#0E0826', 7)}/><path d="M66 -64L116 -80V4L66 -10Z" fill="#3E3878" ${line('#0E0826', 7)}/><circle cx="-24" cy="-92" r="30" fill="#2A2458" ${line('#0E0826', 7)}/><circle cx="34" cy="-92" r="24" fill="#2A2458" ${line('#0E0826', 7)}/><path d="M-56 -54h.1" ${line('#FF4A5E', 15)}/>`,
      1.1,
      mirror,
    );
  const grid = `<path d="${times(18, (i) => `M${i * 120 + 30} -10V${TRUSS - 30}`)}${times(4, (i) => `M0 ${60 + i * 120}H${W}`)}" fill="none" ${line('#2A2258', 9)}/>${joined(
    W,
    times(12, (i) =>
      put(
        100 + i * 180,
        210 + (i % 3) * 90,
        `<path d="M0 -40V0" ${line('#3E3478', 8)}/><path d="M-26 0H26L34 44H-34Z" fill="#3E3478" ${line('#120A30', 5)}/><path d="M-24 46H24" ${line(['#7A5CE0', '#3A9AB8', '#B0488A'][i % 3]!, 9)}/>`,
      ),
    ),
  )}`;
  return hall(
    {
      air: ['#0C0822', '#1E1650', '#38267A'],
      steel: ['#A8A8F0', '#1E1646'],
      lamp: '#F4F7FF',
      halo: '#8A9BFF',
      people: { shirts: CROWD, lively: 0.3, ink: '#181038' },
      dusk: '#8E8ACC',
      tiers: ['#2E2466', '#241C54'],
      barrier: ['#3A2E8A', '#3EC8D8'],
      floor: ['#4A3E9A', '#241A5E'],
      night: '#0A0620',
      cones: ['#3EC8E8', '#B05CE8', '#FF5FA8'],
      roof: `${grid}${shade(0, 0, W, TRUSS, [0, '#0A0620', 0.7], [1, '#0A0620', 0.2])}`,
      behind: `${joined(W, `${screen(80, 740, 560, 380, '#2E2A7E', `<path d="${STAR}" fill="#5A50B8"/>`)}${screen(760, 700, 640, 440, '#402A7A', `<path d="M-200 40q40 -120 80 0t80 0 80 0 80 0 80 0" fill="none" ${line('#7A58B8', 16)}/>`)}${screen(1520, 740, 560, 380, '#2A3A80', `<path d="M0 70Q-100 0 -64 -56Q-32 -90 0 -44Q32 -90 64 -56Q100 0 0 70Z" fill="#5468B0"/>`)}`)}${shade(0, 620, W, 740, [0, '#1E1650', 0.35], [1, '#38267A', 0.55])}`,
      guests: put(1490, 1392, giraffe('#3EE6FF', '#fff'), 0.92),
      ring: joined(W, `${camera(360)}${camera(1820, true)}`),
    },
    41,
  );
}

// ── The great hall ──────────────────────────────────────────────────────────

function stadium(): string {
  const r = rng(66);
  const lights = (y: number, h: number, count: number, size: number) =>
    ['#FFE7B0', '#FF9FD0', '#9AD7FF']
      .map(
        (c) =>
          `<path d="${times(count, () => `M${r.int(0, W)} ${r.int(y, y + h)}h.1`)}" ${line(c, size)} opacity=".5"/>`,
      )
      .join('');
  const far = times(9, (i) => rect(0, 880 + i * 50, W, 50, i % 2 ? '#2E1458' : '#26104A')) + lights(890, 440, 190, 6);
  const rim = `${rect(0, 836, W, 46, '#1A0A38')}${joined(
    W,
    times(18, (i) => rect(i * 120 + 6, 844, 108, 28, ['#8A2E78', '#4A3AA8', '#2A7A98'][i % 3]!, 'rx="6"')),
  )}`;
  const arch =
    joined(
      W,
      times(
        4,
        (i) =>
          `<path d="M${i * 540} ${TRUSS}Q${i * 540 + 270} -150 ${i * 540 + 540} ${TRUSS}" fill="none" ${line('#3A2068', 26)}/><path d="M${i * 540} ${TRUSS}Q${i * 540 + 270} 60 ${i * 540 + 540} ${TRUSS}" fill="none" ${line('#2C1854', 16)}/>`,
      ),
    ) + lights(30, 420, 50, 5);
  return hall(
    {
      air: ['#0E0628', '#2A1458', '#4A2484'],
      steel: ['#C8B0FF', '#241048'],
      lamp: '#FFFFFF',
      halo: '#B08AFF',
      people: { shirts: CROWD, lively: 0.6, ink: '#1E0E38' },
      dusk: '#9A84D0',
      tiers: ['#3E1E70', '#321860'],
      barrier: ['#5A2AA8', '#FF5FB0'],
      floor: ['#5E3AA8', '#2E1666'],
      night: '#0C0420',
      cones: ['#FF5FB0', '#5FC8FF', '#FFCC4D', '#8A7BFF'],
      roof: `${arch}${shade(0, 0, W, TRUSS, [0, '#0C0420', 0.75], [1, '#0C0420', 0.15])}`,
      behind: `${far}${rim}${shade(0, 820, W, 540, [0, '#2A1458', 0.35], [1, '#4A2484', 0.5])}`,
      guests: put(1490, 1392, giraffe('#7C5CE0', '#FFCC4D'), 0.92),
      ring: lights(RING + 90, 420, 60, 9),
    },
    52,
  );
}

const dome = (kind: string, svg: string): Picture => ({
  file: `rivodezod/bg-dome-pan-${kind}.webp`,
  w: W,
  h: H,
  svg,
  quality: 0.8,
});

export const pictures: Picture[] = [
  dome('yard', yard()),
  dome('club', club),
  dome('fest', fest()),
  dome('tv', tv()),
  dome('stadium', stadium()),
  dome('gold', gold),
];
