// The halls behind the trapeze, as panoramas that repeat without a seam. From above: the roof in the dark, one straight
// truss, deep blue air in which a pink or turquoise flyer shines, the far side's spectators, the ring, and night where
// the front row is drawn.
import { rng } from '../../../shared/rng';
import type { Picture } from '../press/recipe';
import { beam, glow, joined, line, n, picture, put, rect, shade, times, wash } from '../scenery/kit';
import { giraffe, type Mood, rows } from '../scenery/people';
import { type Bricks, bulbs, cat, cloud, house, moon, stars, tree } from '../scenery/town';

/**
 * Builds six backdrops as SVG strings while the module loads and wraps them as recipes for the
 * picture press. Each place fills in a Hall with colours and ready-made SVG fragments, and hall()
 * stacks them from the back to the front, so paint order decides what hides what. The parts share
 * the heights TRUSS, SEATS and RING, which keeps the pieces a place draws in line with those
 * hall() draws. Repeating parts use a step that divides W, such as 12 lamps 180 apart making 2160,
 * so the rhythm carries on over the seam. What may cross a side edge goes through joined with W.
 */
const [W, H] = [2160, 2340];
/** Trapezes hang from here: a share of the height that the game counts on. */
const TRUSS = Math.round(H * 0.23);
/**
 * Measured down from the top of the picture. The gallery, tents and houses stand near this height,
 * and hall() paints the seat wall from 30 below it, covering their feet.
 */
const SEATS = 1420;
const RING = 1720;

/**
 * Plain colours for hall() to use, together with finished SVG in roof, behind, guests and ring.
 * Pairs have a fixed order, noted at the fields, and swapping one still compiles.
 */
interface Hall {
  /** Air from the roof down to the seats. */
  air: readonly [string, string, string];
  /**
   * Light edge first, dark body second, as truss() unpacks them.
   */
  steel: readonly [string, string];
  lamp: string;
  halo: string;
  people: Mood;
  /**
   * The band first, then the 18 cloth swags painted on it.
   */
  barrier: readonly [string, string];
  /**
   * The near edge of the ring and the tone at 45 percent of the way down; from there the floor
   * runs into night.
   */
  floor: readonly [string, string];
  night: string;
  /**
   * The count sets the spacing, W divided by the length: three cones stand 720 apart, four stand
   * 540. Odd and even ones lean opposite ways.
   */
  cones: readonly string[];
  /**
   * Painted after the night in front, so that shade doesn't darken it, but before the light cones
   * and the truss, which lie over it.
   */
  roof: string;
  /**
   * Goes straight onto the air and under the crowd. It is inserted as it is, so the caller has to
   * pass pieces that cross a side edge through joined.
   */
  behind: string;
  /**
   * hall() joins this together with the crowd, so it is handed over unjoined. It lies over the
   * rows and under the barrier.
   */
  guests: string;
  /**
   * Painted over the barrier and floor, then darkened by the night shade. Like behind, it has to
   * arrive already joined where it crosses an edge.
   */
  ring: string;
}

/**
 * Two bars at 512 and 552 with 36 zigzags of 60 between them, which makes exactly W. The dark
 * strokes come first and the thin light ones sit 3 or 4 higher, so they read as a lit upper edge.
 * The lamps are centred at 90 + i * 180.
 */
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

/**
 * The order of the fragments is the depth of the picture. The shade that starts at SEATS - 220
 * ends at 1720, so it veils the crowd but not the barrier. The floor starts at 1780, behind the
 * barrier's lower edge at 1788, so no gap opens between them. The last shade grows to 0.96 of
 * night at the bottom edge, and roof, cones and truss follow it to stay bright.
 */
function hall(h: Hall, seed: number): string {
  const seats = { x: 0, y: SEATS + 84, w: W, seat: 77, rows: 4, step: 68, size: 1.7, empty: 0.02 };
  return picture(
    W,
    H,
    `${shade(0, 0, W, RING, [0, h.air[0]], [0.36, h.air[1]], [0.82, h.air[2]])}${h.behind}
    ${rect(0, SEATS + 30, W, RING - SEATS, h.air[1])}${joined(W, rows(rng(seed), h.people, seats) + h.guests)}
    ${shade(0, SEATS - 220, W, RING - SEATS + 220, [0, h.air[2], 0], [0.4, h.air[2], 0.66], [1, h.air[1], 0.5])}
    ${rect(0, RING - 8, W, 76, h.barrier[0])}${joined(
      W,
      times(18, (i) => `<path d="M${i * 120 + 14} ${RING + 6}h92v34q-46 26 -92 0Z" fill="${h.barrier[1]}"/>`),
    )}${rect(0, RING - 12, W, 10, '#fff', 'opacity=".35"')}
    ${shade(0, RING + 60, W, H - RING, [0, h.floor[0]], [0.45, h.floor[1]], [1, h.night])}${h.ring}
    ${shade(0, RING - 60, W, H - RING + 60, [0, h.night, 0.1], [0.35, h.night, 0.25], [0.75, h.night, 0.8], [1, h.night, 0.96])}
    ${h.roof}${joined(W, h.cones.map((c, i) => wash(beam(260 + i * (W / h.cones.length), TRUSS + 20, 1250, 560, i % 2 ? 13 : -11, c, 0.24), 'screen')).join(''))}
    ${truss(h.steel, h.lamp, h.halo)}`,
  );
}

/** Cloth that hangs from masts above the picture to the truss, in stripes. */
function bigTop(colors: readonly [string, string], trim: string, masts = 2, dark = '#0C0418'): string {
  // Width of one sail at the truss: 1080 with two masts, 720 with three. Masts should divide W so
  // that the sails meet at the seam.
  const span = W / masts;
  // Must stay even. Stripe 0 takes the first colour and stripe 11 the second, so the next sail can
  // begin with the first again; an odd count would put two equal stripes side by side.
  const stripes = 12;
  const sail = (x: number) =>
    times(stripes, (i) => {
      // Edge k of the stripes at the truss, running from the sail's left side at k = 0 to its
      // right side at k = 12.
      const at = (k: number) => x - span / 2 + (k * span) / stripes;
      // The same edge above the picture, drawn in to a tenth of its distance from the mast. With a
      // span of 1080 the outer edge goes from 540 off the mast to 54, so the cloth gathers there.
      const top = (k: number) => n(x + (at(k) - x) * 0.1);
      // Comes to 512, the height of the upper truss bar. The hem's control point lies 40 lower at
      // 552, and since a quadratic curve goes only halfway to it, the hem hangs from 498 down to
      // 525, where the bar is later painted across it.
      const sag = TRUSS - 40 + 14;
      return `<path d="M${top(i)} -60Q${n(x + (at(i) - x) * 0.62)} ${TRUSS * 0.62} ${n(at(i))} ${TRUSS - 40}Q${n((at(i) + at(i + 1)) / 2)} ${sag + 40} ${n(at(i + 1))} ${TRUSS - 40}Q${n(x + (at(i + 1) - x) * 0.62)} ${TRUSS * 0.62} ${top(i + 1)} -60Z" fill="${colors[i % 2]}" ${line(trim, 3.5)}/>`;
    });
  return `${joined(
    W,
    times(masts, (i) => sail(span / 2 + i * span)),
  )}${shade(0, 0, W, TRUSS, [0, dark, 0.8], [0.6, dark, 0.4], [1, dark, 0.05])}`;
}

/** Curtains far behind the air, in folds. */
const folds = (color: string, opacity: number, count = 36) =>
  `<path d="${times(count, (i) => `M${n((i * W) / count)} ${TRUSS}q14 400 0 800h${n(W / count / 2)}q-14 -400 0 -800Z`)}" fill="${color}" opacity="${opacity}"/>`;

/**
 * Drawn around the origin and about 80 in radius, so callers size it by scale alone. It serves the
 * mobiles, the arch of the entrance and a studio screen.
 */
const STAR = 'M0 -80L24 -26L82 -20L39 19L51 77L0 47L-51 77L-39 19L-82 -20L-24 -26Z';
const CRESCENT = 'M20 -76A78 78 0 1 0 74 30A62 62 0 0 1 20 -76Z';

/** Stars and moons on threads: they show how fast the hall goes by, and stay out of the flyer's way. */
const mobiles = (color: string, opacity: number) =>
  times(9, (i) => {
    // Even places hang low, from 1010 to 1130, and carry the larger signs; odd ones hang high,
    // from 680 to 860, with the smaller. The index wraps at 6, so the lookup can't miss.
    const y = [1090, 760, 1010, 680, 1130, 860][i % 6]!;
    // Of the nine signs, numbers 2 and 6 are crescents.
    const sign = `<path d="${i % 4 === 2 ? CRESCENT : STAR}" fill="${color}" ${line(color, 16)}/>`;
    // The opacity sits on the group, not on its parts, so the thread doesn't show through where it
    // runs into the sign.
    return `<g opacity="${opacity}"><path d="M${i * 240 + 110} ${TRUSS}V${y - 24}" ${line(color, 3)}/>${put(i * 240 + 110, y, sign, i % 2 ? 0.3 : 0.5)}</g>`;
  });

/** A gallery of boxes over the seats, each with its curtains and a lamp. */
const gallery = (wall: string, dark: string, cloth: string, gold: string) =>
  rect(0, SEATS - 200, W, 240, wall) +
  rect(0, SEATS - 206, W, 9, gold, 'opacity=".5"') +
  times(9, (i) =>
    put(
      i * 240 + 120,
      SEATS,
      `<path d="M-88 40V-90Q-88 -168 0 -168T88 -90V40Z" fill="${dark}"/>${glow(0, -90, 110, gold, 0.45)}<path d="M0 -168V-112" ${line(gold, 3)}/><circle cy="-102" r="11" fill="${gold}"/>
      <path d="M-88 40V-90Q-88 -168 0 -168Q-14 -90 -66 -50L-58 40ZM88 40V-90Q88 -168 0 -168Q14 -90 66 -50L58 40Z" fill="${cloth}"/>`,
    ),
  );

/** Where the artists come from: a drawn curtain under an arch of bulbs. */
const entrance = (x: number, cloth: string, dark: string, gold: string) =>
  put(
    x,
    RING,
    `<path d="M-150 0V-190Q-150 -320 0 -320T150 -190V0Z" fill="${dark}" ${line(gold, 22)}/>${glow(0, -60, 150, gold, 0.6)}
    <path d="M-139 0V-190Q-139 -309 0 -309Q-16 -170 -92 -100L-80 0ZM139 0V-190Q139 -309 0 -309Q16 -170 92 -100L80 0Z" fill="${cloth}"/>
    <path d="M-108 0L-114 -104Q-56 -180 -44 -298M108 0L114 -104Q56 -180 44 -298" fill="none" ${line(dark, 6)} opacity=".35"/>
    <path d="M-150 -20V-190Q-150 -320 0 -320T150 -190V0" fill="none" stroke-dasharray="0 41" ${line('#FFF3C8', 12)}/>${put(0, -338, `<path d="${STAR}" fill="${gold}" ${line(gold, 16)}/>`, 0.42)}`,
  );

/** The friend of every place, in the first row. */
const guest = (scarf: string, stripe: string) => put(1490, RING - 10, giraffe(scarf, stripe), 2.3);
/**
 * Three pools 720 apart, at 700, 1420 and 2140. The last reaches to 2440, which is 280 past the
 * right edge, so it needs joined. The first lies in front of the entrance, which is also placed at
 * 700.
 */
const pool = (color: string) =>
  joined(
    W,
    times(3, (i) => `<ellipse cx="${700 + i * 720}" cy="1880" rx="300" ry="62" fill="${color}" opacity=".3"/>`),
  );

// ── The small circus, and the same in gold ──────────────────────────────────

const CROWD = ['#4A8CF0', '#8A6CF0', '#E8B23F', '#4A8CF0', '#19B39A', '#8A6CF0', '#E8635A'];
/**
 * The stadium's fireworks index this list with i % 3, so it needs at least three colours.
 */
const STICKS = ['#FFF3A0', '#9FF4FF', '#FFB0E8'];

/**
 * Runs as soon as the module is loaded, so the const helpers it reaches, such as truss, folds and
 * mobiles, have to be defined above it. hall and bigTop are function declarations and could stand
 * anywhere.
 */
const club = hall(
  {
    air: ['#0A1238', '#14286E', '#1F4A9A'],
    steel: ['#B8CCF8', '#101C52'],
    lamp: '#FFE7B0',
    halo: '#FFC46A',
    people: { shirts: CROWD, lively: 0.25, sticks: STICKS, ink: '#18245E' },
    barrier: ['#B82E4A', '#E8B23F'],
    floor: ['#C98A52', '#6A3A48'],
    night: '#0C0A2C',
    cones: ['#7FD0FF', '#FFE2A0', '#7FD0FF'],
    roof: bigTop(['#E8465A', '#FFEBD0'], '#5A1838'),
    behind: folds('#2A58B8', 0.2) + mobiles('#8FC4FF', 0.3) + gallery('#1A3684', '#101E58', '#7A2E68', '#FFCF7A'),
    guests: guest('#FF5FB0', '#fff'),
    ring: pool('#FFE2A0') + entrance(700, '#A82A52', '#1A1446', '#C9963A'),
  },
  3,
);

/**
 * Same plan and same crowd seed as club, with other colours and a livelier crowd. The mast count 2
 * repeats the default only because the dark tone comes after it.
 */
const gold = hall(
  {
    air: ['#1C0A10', '#3E1820', '#7A4018'],
    steel: ['#FFE08A', '#4A2A08'],
    lamp: '#FFF6D0',
    halo: '#FFB43A',
    people: { shirts: ['#FFD23F', '#FFF1B8', '#E8962A', '#FFD23F'], lively: 0.5, sticks: ['#FFF6D0'], ink: '#4A240E' },
    barrier: ['#C98A1A', '#FFE9A0'],
    floor: ['#E0A63A', '#7A4A14'],
    night: '#160A02',
    cones: ['#FFD36B', '#FFB03A', '#FFE9A8'],
    roof: bigTop(['#FFC93A', '#FFF1C0'], '#8A5410', 2, '#140902'),
    behind: folds('#8A4A1A', 0.22) + mobiles('#FFD23F', 0.45) + gallery('#7A4614', '#3A1A10', '#C98A22', '#FFE9A0'),
    guests: guest('#FFF6D8', '#D99A22'),
    ring: pool('#FFF3C0') + entrance(700, '#B5761A', '#2A1406', '#F2C04A'),
  },
  3,
);

// ── The yard: bed sheets for a roof ─────────────────────────────────────────

const HOMES: Bricks = {
  wall: '#22407E',
  side: '#1A3268',
  lit: ['#F2C070', '#E8A468'],
  dark: '#1A3066',
  frame: '#162858',
};

function sheets(): string {
  // Each entry is a cloth colour and the path of its pattern, given from the cloth's upper left
  // corner.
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
    // Stepping by 5 through 6 cloths gives 0, 5, 4, 3, 2, 1 and then the same again. Each cloth
    // hangs twice, six places apart, and cloth 1 at the end is followed by cloth 0 over the seam.
    const [color, sign] = cloths[(i * 5) % 6]!;
    // The cloths are about 200 wide but only 180 apart, so neighbours overlap. The last starts at
    // 1980 and ends at 2176, past the edge, which is why the whole row is joined.
    const x = i * 180;
    // Hems step through 418, 372 and 326. Their sag adds at most 29, so even the lowest ends well
    // above the truss at 538.
    const low = TRUSS - 120 - (i % 3) * 46;
    body += `<path d="M${x - 8} -20Q${x + 90} 60 ${x + 190} -20Q${x + 184} ${low * 0.6} ${x + 196} ${low}Q${x + 90} ${low + 62} ${x - 6} ${low - 8}Q${x + 6} ${low * 0.5} ${x - 8} -20Z" fill="${color}" ${line('#1B1030', 5)}/>
    ${put(x, 40 + (i % 2) * 60, `<path d="${sign}" fill="none" ${line('#1B1030', 13)} opacity=".22"/>`)}<path d="M${x} ${low - 26}v36M${x + 188} ${low - 20}v36" ${line('#E8B23F', 9)}/>`;
  }
  return `${joined(W, body)}${shade(0, 0, W, TRUSS, [0, '#0A1030', 0.75], [0.7, '#0A1440', 0.25], [1, '#0A1440', 0])}`;
}

function yard(): string {
  // One generator feeds first the houses and then the stars. Changing the number or order of
  // houses can therefore move the stars as well.
  const r = rng(8);
  const homes = joined(
    W,
    times(6, (i) => house(r, HOMES, i * 360 + 14, SEATS + 40, 3, 2 + ((i * 2) % 3), 1.5)),
  );
  // Lies between x 420 and 1744, clear of both side edges, so it needs no joined.
  const chalk = `<g fill="none" opacity=".5"><path d="M420 1850l60 -46h120l-30 46ZM570 1850l30 -46h120l0 46ZM720 1850v-46h120l40 46Z" ${line('#F4F4F4', 6)}/><path d="M1420 1870q40 -50 90 0t90 -4M1700 1830l14 26 30 2 -22 18 8 28" ${line('#FF9FD0', 7)}/></g>`;
  // In the background the haze comes after stars, moon and houses but before the trees and bulbs,
  // which therefore stand out in front of it. The two strings of bulbs meet at 1080 and end at the
  // same height on both edges, so they run on across the seam.
  return hall(
    {
      air: ['#0A1440', '#16307A', '#2F62A8'],
      steel: ['#B8CCF8', '#101C52'],
      lamp: '#FFE7B0',
      halo: '#FF9F45',
      people: { shirts: CROWD, lively: 0.3, sticks: STICKS, ink: '#18245E' },
      barrier: ['#8A5A3A', '#C98A4A'],
      floor: ['#5A6C9E', '#2E3868'],
      night: '#0E0820',
      cones: ['#FFE2A0', '#7FD0FF'],
      roof: sheets(),
      behind: `${stars(r, 120, W, 1100)}${moon(1700, 680, 48, '#16307A')}${homes}${shade(0, 760, W, 700, [0, '#1F468E', 0], [0.2, '#1F468E', 0.55], [1, '#2F62A8', 0.3])}${joined(W, tree(1000, SEATS + 60, 420, '#175A72', '#227484') + tree(2050, SEATS + 60, 360, '#175A72', '#227484'))}
      ${bulbs(0, 1180, 1080, 1180, 70, STICKS, 12, 9)}${bulbs(1080, 1180, 2160, 1180, 70, STICKS, 12, 9)}`,
      guests: guest('#35A66B', '#fff'),
      ring: chalk + cat(420, RING - 10, '#1B1030', '#FFE27A', 2),
    },
    21,
  );
}

// ── The festival ────────────────────────────────────────────────────────────

function fest(): string {
  // Eight spokes, 45 degrees apart, end on the outer rim of radius 250. The cabins are moved to
  // those same points but not turned, so they hang upright all round; cabins opposite each other
  // share a colour because the four colours repeat.
  const wheel = put(
    1500,
    1090,
    `<g fill="none"><circle r="250" ${line('#6AA8E0', 12)}/><circle r="205" ${line('#4A84C8', 6)}/><path d="${times(8, (i) => `M0 0L${n(250 * Math.cos((i * Math.PI) / 4))} ${n(250 * Math.sin((i * Math.PI) / 4))}`)}" ${line('#4A84C8', 6)}/><path d="M0 0L-110 380M0 0L110 380" ${line('#3A6CB0', 16)}/></g>
    ${times(8, (i) => `<path transform="translate(${n(250 * Math.cos((i * Math.PI) / 4))} ${n(250 * Math.sin((i * Math.PI) / 4))})" d="M-26 4H26Q24 40 0 40T-26 4ZM-26 4L0 -14L26 4" fill="${['#B0508A', '#B5823A', '#3A8A8A', '#7A5CC0'][i % 4]}" ${line('#1C3A7A', 4)}/>`)}`,
  );
  // Four tents 540 apart, every second one larger by 1.3. The first spans -10 to 250, so it
  // crosses the left edge and relies on the joined around it below. Their feet stand at 1450, just
  // where the seat wall begins.
  const tents = times(4, (i) =>
    put(
      120 + i * 540,
      SEATS + 30,
      `<path d="M-130 0L-112 -120L0 -230L112 -120L130 0Z" fill="#2A5A9E"/><path d="M-40 0L-36 -120L0 -230L36 -120L40 0ZM-130 0L-112 -120L0 -230L-76 -120L-88 0ZM130 0L112 -120L0 -230L76 -120L88 0Z" fill="#9AB8E0"/><path d="M0 -230V-280l44 14 -44 14" fill="#C98A3A" ${line('#1C3A7A', 4)}/>`,
      1 + (i % 2) * 0.3,
    ),
  );
  // The roof has three sails of 720 here. The 24 pennants, 90 apart, belong to the roof string so
  // that the truss and its lamps are painted over them.
  return hall(
    {
      air: ['#0C1848', '#173C8A', '#3A56B0'],
      steel: ['#C8E4FF', '#12245E'],
      lamp: '#FFF0C0',
      halo: '#FF8A6A',
      people: { shirts: CROWD, lively: 0.5, sticks: STICKS, ink: '#18245E' },
      barrier: ['#2E9A8E', '#FFCC4D'],
      floor: ['#3E9A6E', '#1C4A52'],
      night: '#140620',
      cones: ['#FFE2A0', '#9FF4FF', '#FFE2A0'],
      roof:
        bigTop(['#FFF0C8', '#FF9A3A'], '#7A3A1A', 3) +
        joined(
          W,
          times(
            24,
            (i) =>
              `<path d="M${i * 90 + 10} ${TRUSS + 26}h70l-35 62Z" fill="${['#C93A78', '#D9A03A', '#2E9A8E', '#6A5CD0'][i % 4]}" ${line('#2A0F40', 3.5)}/>`,
          ),
        ),
      behind: `${joined(W, cloud(600, 760, 380, '#4A7ED0', 0.3) + cloud(1900, 900, 320, '#6AA0DC', 0.3))}${joined(W, `<g opacity=".8">${wheel}</g>${tents}`)}${shade(0, 700, W, 760, [0, '#1C4E96', 0], [0.2, '#1C4E96', 0.45], [0.6, '#3A56B0', 0.45], [1, '#C86AA0', 0.55])}`,
      guests: guest('#FFCC4D', '#E2459E'),
      ring: pool('#FFF3C0'),
    },
    33,
  );
}

// ── The television studio ───────────────────────────────────────────────────

function tv(): string {
  // The sign is drawn around its own origin and then moved to the middle of the screen, so it has
  // to be designed around 0, 0.
  const screen = (x: number, y: number, w: number, h: number, ground: string, sign: string) =>
    put(
      x,
      y,
      `<rect width="${w}" height="${h}" rx="16" fill="${ground}" ${line('#120A30', 14)}/><rect x="7" y="7" width="${w - 14}" height="${h - 14}" rx="12" fill="none" ${line('#8A8AE8', 3)} opacity=".6"/>${put(w / 2, h / 2, sign)}`,
    );
  // The origin is the head of the tripod and the lens points right. The second camera is mirrored,
  // so both look towards the middle of the ring.
  const camera = (x: number, mirror = false) =>
    put(
      x,
      RING + 30,
      `<path d="M0 0L-56 170M0 0L56 170M0 0V170" ${line('#0E0826', 15)}/><rect x="-74" y="-78" width="140" height="84" rx="14" fill="#2A2458" ${line('#0E0826', 7)}/><path d="M66 -64L116 -80V4L66 -10Z" fill="#3E3878" ${line('#0E0826', 7)}/><circle cx="-24" cy="-92" r="30" fill="#2A2458" ${line('#0E0826', 7)}/><circle cx="34" cy="-92" r="24" fill="#2A2458" ${line('#0E0826', 7)}/><path d="M-56 -54h.1" ${line('#FF4A5E', 15)}/>`,
      1.1,
      mirror,
    );
  // Height and tube colour of the lamps both follow i % 3, and 12 is a multiple of 3, so the
  // pattern closes at the seam. The bars end at 508, just above the truss.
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
  // The light columns use arithmetic instead of a generator: 2 + (i * i * 7) % 5 gives 2, 4, 5, 5,
  // 4 blocks, over and over. Only the fifth block of a full column passes k > 3 and gets the pale
  // colour. 54 columns of 40 fill W.
  return hall(
    {
      air: ['#060E2A', '#0E2258', '#16468A'],
      steel: ['#A8A8F0', '#1E1646'],
      lamp: '#F4F7FF',
      halo: '#8A9BFF',
      people: { shirts: CROWD, lively: 0.3, sticks: STICKS, ink: '#18245E' },
      barrier: ['#3A2E8A', '#3EC8D8'],
      floor: ['#4A3E9A', '#241A5E'],
      night: '#0A0620',
      cones: ['#3EC8E8', '#8AA8FF', '#3EC8E8'],
      roof: `${grid}${shade(0, 0, W, TRUSS, [0, '#0A0620', 0.7], [1, '#0A0620', 0.2])}`,
      behind: `${joined(W, `${screen(80, 740, 560, 380, '#17408E', `<path d="${STAR}" fill="#3E8AE0"/>`)}${screen(760, 700, 640, 440, '#1C3488', `<path d="M-200 40q40 -120 80 0t80 0 80 0 80 0 80 0" fill="none" ${line('#3AB0D8', 16)}/>`)}${screen(1520, 740, 560, 380, '#144A88', `<path d="M0 70Q-100 0 -64 -56Q-32 -90 0 -44Q32 -90 64 -56Q100 0 0 70Z" fill="#3E8AE0"/>`)}`)}${shade(0, 620, W, 740, [0, '#0E2258', 0], [0.1, '#0E2258', 0.5], [1, '#16468A', 0.2])}${times(54, (i) => times(2 + ((i * i * 7) % 5), (k) => rect(i * 40 + 5, SEATS - 30 - k * 30, 30, 22, k > 3 ? '#9FF4FF' : '#3AB0E8', 'rx="4" opacity=".6"')))}`,
      guests: guest('#3EE6FF', '#fff'),
      ring: joined(W, `${camera(360)}${camera(1820, true)}`),
    },
    41,
  );
}

// ── The great hall ──────────────────────────────────────────────────────────

function stadium(): string {
  // Shared by the three calls of lights, in the order far stands, arch, floor. A changed count in
  // one of them shifts the dots of those that follow.
  const r = rng(66);
  // Draws count dots for each of three colours, so 110 means 330. A dot is a stroke only 0.1 long,
  // whose visible size comes from the line width.
  const lights = (y: number, h: number, count: number, size: number) =>
    ['#FFE7B0', '#FF9FD0', '#9AD7FF']
      .map(
        (c) =>
          `<path d="${times(count, () => `M${r.int(0, W)} ${r.int(y, y + h)}h.1`)}" ${line(c, size)} opacity=".5"/>`,
      )
      .join('');
  // Twelve tiers of 50 run from 880 to 1480, a little below the top of the seat wall at 1450, so
  // no air shows between them.
  const far = times(12, (i) => rect(0, 880 + i * 50, W, 50, i % 2 ? '#1C2C7E' : '#182670')) + lights(1080, 360, 110, 7);
  const rim = `${rect(0, 836, W, 46, '#101A58')}${joined(
    W,
    times(18, (i) => rect(i * 120 + 6, 844, 108, 28, ['#2A48B0', '#2A6AB8', '#3A3CA8'][i % 3]!, 'rx="6"')),
  )}`;
  // Fourteen rays turned about the centre, alternately long and short, each with a spark 16 beyond
  // its tip. The farthest spark is 102 from the centre before scaling.
  const firework = (x: number, y: number, size: number, color: string) =>
    put(
      x,
      y,
      `<g opacity=".4">${times(14, (i) => `<path transform="rotate(${n((i * 360) / 14)})" d="M0 ${i % 2 ? -30 : -44}V${i % 2 ? -66 : -86}m0 -16v-.1" ${line(color, 6)}/>`)}</g>`,
      size,
    );
  // High ones are small and low ones large. The leftmost reaches about 138 from x 170, so none
  // touches a side edge and joined isn't needed.
  const fireworks = times(6, (i) => firework(170 + i * 360, i % 2 ? 700 : 1040, i % 2 ? 0.9 : 1.35, STICKS[i % 3]!));
  // Each curve rises halfway to its control point: the outer arches peak at 194 and the inner ones
  // at 299, both starting from the truss.
  const arch =
    joined(
      W,
      times(
        4,
        (i) =>
          `<path d="M${i * 540} ${TRUSS}Q${i * 540 + 270} -150 ${i * 540 + 540} ${TRUSS}" fill="none" ${line('#2E44A0', 26)}/><path d="M${i * 540} ${TRUSS}Q${i * 540 + 270} 60 ${i * 540 + 540} ${TRUSS}" fill="none" ${line('#22327E', 16)}/>`,
      ),
    ) + lights(30, 420, 50, 5);
  // The fireworks come after the shade over the stands and so keep their own brightness. The bulb
  // strings are split every 540, like the arches.
  return hall(
    {
      air: ['#080C30', '#141E68', '#2A3CA8'],
      steel: ['#C8B0FF', '#241048'],
      lamp: '#FFFFFF',
      halo: '#B08AFF',
      people: { shirts: CROWD, lively: 0.6, sticks: STICKS, ink: '#18245E' },
      barrier: ['#5A2AA8', '#FF5FB0'],
      floor: ['#5E3AA8', '#2E1666'],
      night: '#0C0420',
      cones: ['#8AA8FF', '#5FC8FF', '#FFE2A0', '#5FC8FF'],
      roof: `${arch}${shade(0, 0, W, TRUSS, [0, '#0C0420', 0.75], [1, '#0C0420', 0])}${joined(
        W,
        times(4, (i) => bulbs(i * 540, 330, i * 540 + 540, 330, 110, STICKS, 9, 9)),
      )}`,
      behind: `${far}${rim}${shade(0, 820, W, 540, [0, '#141E68', 0.35], [1, '#2A3CA8', 0.2])}${fireworks}`,
      guests: guest('#7C5CE0', '#FFCC4D'),
      ring: lights(RING + 90, 420, 60, 9),
    },
    52,
  );
}

/**
 * W and H must be the size hall() draws at, since the recipe states them separately from the SVG.
 */
const dome = (kind: string, svg: string): Picture => ({
  file: `rivodezod/bg-dome-pan-${kind}.webp`,
  w: W,
  h: H,
  svg,
  quality: 0.8,
});

/**
 * The four function-built halls are drawn here. Each hall has its own seeds, so the order of the
 * list doesn't change any picture.
 */
export const pictures: Picture[] = [
  dome('yard', yard()),
  dome('club', club),
  dome('fest', fest()),
  dome('tv', tv()),
  dome('stadium', stadium()),
  dome('gold', gold),
];
