// The stages that belong to no step of the career: the theatre, its golden evening, the neon club and the open air.
// Games draw bars, captions and posters on the screen and the hero before it: it stays dark and calm, and never pink.
import { rng } from '../../../shared/rng';
import type { Picture } from '../press/recipe';
import { glow, line, n, put, rect, shade, times } from '../scenery/kit';
import { giraffe } from '../scenery/people';
import { column, FLOOR, H, NOTE, STAR, stage, TRUSS, W } from '../scenery/stage';
import { bulbs, cloud, fir, moon, stars, tree } from '../scenery/town';

/**
 * Read while the module loads, by `mirrorBall` and `flags` among others, so it has to stay above
 * them.
 */
const INK = '#0E0418';
/** Left as it is drawn, and mirrored on the right. */
const bothSides = (body: string) => body + put(W, 0, body, 1, true);
/** What the screen shows, cut to its edges; the origin is its middle. */
const onScreen = (body: string) =>
  `<svg x="-345" y="-268" width="690" height="536" viewBox="-345 -268 690 536">${body}</svg>`;
/**
 * Twelve wedges, one every 30 degrees, each about 15 degrees wide, so light and gap come out
 * nearly equal. They reach 620 from the centre. With `y` at -130 the farthest corner of the screen
 * is about 527 away, so the wedges' outer ends stay hidden once `onScreen` has cut them.
 */
const rays = (y: number, color: string, opacity: number) =>
  put(
    0,
    y,
    `<g fill="${color}" opacity="${opacity}">${times(12, (i) => `<path transform="rotate(${i * 30})" d="M0 0L-80 -620H80Z"/>`)}</g>`,
  );
const bulb = (x: number, y: number, color: string) =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="9" fill="${color}" ${line(INK, 3)}/>${glow(x, y, 34, color, 0.5)}`;

// ── The theatre, plain and golden ───────────────────────────────────────────

interface Velvet {
  cloth: string;
  fold: string;
  /**
   * Narrow highlights between the folds of the side curtains; the swags do not use it.
   */
  lit: string;
  braid: string;
}

/** A curtain drawn aside and tied, under a row of swags. */
function curtains({ cloth, fold, lit, braid }: Velvet): string {
  // One outline serves the edge and the folds: `k` scales every x and leaves every y alone. The
  // edge, `k` 1, runs from 250 in to 74 at the tie and out to 132 at the floor; a fold at 0.52
  // runs 130, 38.5, 68.6, so all the folds gather at the tie.
  const drape = (k: number) =>
    `M${n(250 * k)} 300C${n(240 * k)} 700 ${n(190 * k)} 930 ${n(74 * k)} 1090Q${n(140 * k)} 1260 ${n(132 * k)} ${FLOOR + 4}`;
  // The cloth closes at x -20, past the picture's edge, so its outline does not show there. The
  // tie is drawn twice, ink 26 wide and then braid 15 wide, which leaves a dark rim of 5.5 on each
  // side.
  const side = `<path d="${drape(1)}H-20V300Z" fill="${cloth}" ${line(INK, 8)}/>
    <path d="${[0.2, 0.52, 0.84].map(drape).join('')}" fill="none" ${line(fold, 20)}/><path d="${[0.34, 0.67].map(drape).join('')}" fill="none" ${line(lit, 8)}/>
    <path d="${drape(0.98)}" fill="none" ${line(braid, 8)}/><path d="M-10 1070Q40 1110 84 1082V1150" fill="none" ${line(INK, 26)}/><path d="M-10 1070Q40 1110 84 1082V1150" fill="none" ${line(braid, 15)}/>
    <path d="M72 1146H96L106 1204H62Z" fill="${braid}" ${line(INK, 6)}/>`;
  // A quadratic curve sinks only half as far as its control point: `deep` 220 hangs 110 below the
  // truss.
  const swag = (x: number, deep: number) => `M${x} ${TRUSS}Q${x + 108} ${TRUSS + deep} ${x + 216} ${TRUSS}`;
  const swags = times(5, (i) => {
    const x = i * 216;
    // Each piece of cloth is closed above the picture's top, at y -10. The braid follows the same
    // curve as the cloth, so both must keep the same depth of 220.
    return `<path d="${swag(x, 220)}V-10H${x}Z" fill="${cloth}"/><path d="${swag(x, 130)}M${x + 40} 0V360M${x + 108} 0V380M${x + 176} 0V360" fill="none" ${line(fold, 16)}/>
    <path d="${swag(x, 220)}" fill="none" ${line(INK, 22)}/><path d="${swag(x, 220)}" fill="none" ${line(braid, 11)}/>`;
  });
  // The swags come after the side curtains and lie over them. The shade comes last to darken both,
  // and fades to nothing at y 460 so that no edge shows.
  return `${bothSides(side)}${swags}${shade(0, 0, W, 460, [0, INK, 0.92], [0.6, INK, 0.55], [1, INK, 0])}`;
}

/** Paper stars on threads, between the swags and the screen. */
const hangingStars = (color: string) =>
  [
    [330, 590, 0.26],
    [440, 650, 0.18],
    [648, 640, 0.2],
    [756, 580, 0.24],
  ]
    .map(
      ([x, y, size]) =>
        `<path d="M${x} ${TRUSS}V${y}" ${line(color, 3)} opacity=".5"/>${glow(x, y, 90, color, 0.35)}${put(x, y, STAR(color), size)}`,
    )
    .join('');
/**
 * The bulbs sit just outside the screen (y -288 against its edge at -268, x 366 against 345), so
 * they must be drawn beside `onScreen`, never inside it. Even `i` goes left and odd goes right,
 * and `i >> 1` is the row: 16 and 17 share the last one, at y 244. The lower edge has no bulbs.
 */
const marquee = (color: string) =>
  times(13, (i) => bulb(-336 + i * 56, -288, color)) +
  times(18, (i) => bulb(i % 2 ? 366 : -366, -236 + (i >> 1) * 60, color));

/**
 * The giraffe shares x 968 with the right column, which is the left one at 112 mirrored in a width
 * of 1080. Move one and the other must follow.
 */
const theatre = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#0C0A2C'], [0.5, '#1A1C5C'], [1, '#26307E'])}${stars(rng(12), 120, W, FLOOR, '#9AA8FF')}${hangingStars('#FFCC4D')}`,
  screen: '#121650',
  show: `${onScreen(rays(-130, '#2A3A9E', 0.4) + glow(0, -130, 260, '#4A6AFF', 0.4) + put(0, -130, STAR('#4458D0'), 0.72))}${marquee('#FFE7B0')}`,
  wings: `${curtains({ cloth: '#8E1A62', fold: '#621048', lit: '#B42E7C', braid: '#FFCC4D' })}${bothSides(column(112, FLOOR + 26, 1, '#1C1444', '#3A3278', '#FFCC4D'))}`,
  floor: ['#262468', '#4A46A0', '#2E2A74'],
  seams: '#14123E',
  front: ['#8E1A62', '#4E1248'],
  lamps: ['#FFE7B0', '#FFCC4D'],
  steel: ['#C9B8F0', '#241A4E'],
  beams: ['#B07CFF', '#FFF0D0', '#5FC8FF'],
  night: '#0E0416',
  extra: put(968, FLOOR - 134, giraffe('#7B5CFF', '#FFCC4D'), 1.25),
});

/**
 * The bar under the crown is a line without area, so only the stroke makes it visible.
 */
const CROWN = `<path d="M-96 44L-112 -70L-48 -22L0 -96L48 -22L112 -70L96 44ZM-92 76H92" fill="#C98A24" ${line('#C98A24', 16)}/>`;
const confetti = (seed: number) => {
  const r = rng(seed);
  return times(70, (i) => {
    // Each piece takes three numbers from `r`: x, y and then its turn. Another draw in between
    // would shift every piece after it.
    const [x, y] = [r.int(0, W), r.int(420, 760)];
    return rect(
      x,
      y,
      14,
      7,
      i % 3 ? '#FFCC4D' : '#FFF2C4',
      `opacity=".6" transform="rotate(${r.int(0, 180)} ${x} ${y})"`,
    );
  });
};
/**
 * The building repeats the numbers of `theatre` for columns, giraffe and rays; a change of place
 * there has to be made here too.
 */
const golden = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#1A0A10'], [0.5, '#3E1C14'], [1, '#5A2E14'])}${confetti(5)}${hangingStars('#FFF2C4')}`,
  screen: '#2C1410',
  show: `${onScreen(rays(-130, '#7A4612', 0.42) + glow(0, -130, 280, '#FFB42E', 0.36) + put(0, -130, CROWN, 0.9))}${marquee('#FFD95E')}`,
  wings: `${curtains({ cloth: '#D6961E', fold: '#9C5E12', lit: '#FFD566', braid: '#FFF2C4' })}${bothSides(column(112, FLOOR + 26, 1, '#2C1410', '#6A3C14', '#FFE27A'))}`,
  floor: ['#4A2612', '#8A5420', '#52300F'],
  seams: '#2A1208',
  front: ['#E8AC2E', '#8A5416'],
  lamps: ['#FFF6DC', '#FFE27A'],
  steel: ['#FFE27A', '#6A4010'],
  beams: ['#FFC23D', '#FFF6DC', '#FFC23D'],
  night: '#0E0416',
  extra: put(968, FLOOR - 134, giraffe('#FFCC4D', '#fff'), 1.25),
});

// ── The neon club ───────────────────────────────────────────────────────────

/** A glass tube: a wide dim glow, its colour, a white core. */
const neon = (path: string, color: string, width = 12) =>
  `<g fill="none"><path d="${path}" ${line(color, width * 4.5)} opacity=".1"/><path d="${path}" ${line(color, width * 2.4)} opacity=".2"/><path d="${path}" ${line(color, width)}/><path d="${path}" ${line('#fff', width * 0.3)} opacity=".85"/></g>`;
const BOLT = 'M18 -86L-40 12H-4L-20 86L42 -20H4Z';
const HEART = 'M0 52Q-70 0 -50 -36Q-28 -64 0 -28Q28 -64 50 -36Q70 0 0 52Z';
/**
 * Seven by seven tiles of 20 make a square of 140, enough to cover the ball's 132. The colour
 * index mixes `i * i` with `i >> 2` to avoid plain stripes: the first row reads 0, 1, 4, 4, 2, 1,
 * 2. The outline stays outside the clipped group, which would cut off its outer half. The clip's
 * id must be unique in the whole SVG.
 */
const mirrorBall = `<path d="M540 ${TRUSS}V540" ${line('#8A8AD0', 5)}/>${glow(540, 600, 200, '#9AD7FF', 0.45)}
  <clipPath id="ball"><circle cx="540" cy="600" r="66"/></clipPath><g clip-path="url(#ball)">${times(49, (i) => rect(470 + (i % 7) * 20, 530 + Math.floor(i / 7) * 20, 20, 20, ['#E8F6FF', '#8AB4F0', '#5A62C0', '#C9A8FF', '#7A86DC'][(i * i + (i >> 2)) % 5], line('#2A2468', 2)))}</g><circle cx="540" cy="600" r="66" fill="none" ${line(INK, 7)}/>`;
/**
 * The bars over the sun and the ground below it have the colour of the club's `screen`, so they
 * look like gaps; change both together. The bars thicken downwards, from 4 to 14. The ground
 * begins at y 40 and hides the sun's foot. Its cross lines lie at 40, 52, 88, 148 and 232, wider
 * apart as they come nearer.
 */
const horizon = `<circle cy="-20" r="170" fill="#3A2A9E"/>${times(5, (i) => rect(-180, -90 + i * 26, 360, 4 + i * 2.5, '#0C0C3A'))}${rect(-345, 40, 690, 240, '#0C0C3A')}
  <path d="${times(15, (i) => `M${(i - 7) * 50} 40L${(i - 7) * 190} 268`)}${times(5, (i) => `M-345 ${40 + i * i * 12}H345`)}" ${line('#1E6AB0', 3)} opacity=".7"/>`;
const neonClub = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#06041C'], [0.5, '#100C40'], [1, '#1A1460'])}
  ${neon(`M-20 250${times(10, (i) => `L${i * 120 + 40} ${i % 2 ? 250 : 180}`)}`, '#7B5CFF', 9)}${mirrorBall}
  ${neon(`M150 ${FLOOR}V720L250 620H400`, '#3EE6FF')}${neon(`M930 ${FLOOR}V720L830 620H680`, '#FF2D95')}`,
  screen: '#0C0C3A',
  show: onScreen(horizon),
  wings: `${put(72, 790, neon(BOLT, '#FFE14D', 10))}${put(1008, 800, neon(HEART, '#19E3B1', 10))}${put(84, 600, NOTE('#FF5FB0'), 0.42)}${glow(84, 600, 110, '#FF2D95', 0.5)}${put(996, 590, STAR('#3EE6FF'), 0.34)}${glow(996, 590, 110, '#3EE6FF', 0.5)}
  ${column(72, FLOOR + 22, 2, '#120E3A', '#2A2478', '#3EE6FF')}${column(1008, FLOOR + 22, 2, '#120E3A', '#2A2478', '#FF2D95')}`,
  floor: ['#14104A', '#2A2486', '#181254'],
  seams: '#3EE6FF',
  front: ['#1E1870', '#141050'],
  lamps: ['#3EE6FF', '#FF5FB0', '#B07CFF'],
  steel: ['#7AE8FF', '#181450'],
  beams: ['#3EE6FF', '#B9A6FF', '#FF2D95'],
  night: '#06041C',
  extra: put(72, FLOOR - 306, giraffe('#19E3B1', '#fff'), 1.25),
});

// ── The open air, on an evening that will bring rain ────────────────────────

const tower = `<path d="M118 ${TRUSS}V${FLOOR + 10}M160 ${TRUSS}V${FLOOR + 10}" ${line('#1A2648', 13)}/><path d="M118 ${TRUSS}${times(12, () => 'l42 43 -42 43')}" fill="none" ${line('#1A2648', 7)}/><path d="M115 ${TRUSS}V${FLOOR}" ${line('#8AA8D8', 3)}/>`;
const flags = times(12, (i) => {
  // The sine follows the string drawn in `wings`, whose lowest point is about y 601. Flag 5 hangs
  // at x 488, y 598.8, where the string is at about 598.4. If the string changes, these numbers
  // must change with it.
  const [x, y] = [178 + i * 62, 470 + 130 * Math.sin(((i + 0.4) / 11.8) * Math.PI)];
  // The turn runs from 24 degrees through nearly level to -24.4, as the string falls and rises
  // again.
  return `<path transform="rotate(${n(24 - i * 4.4)} ${x} ${n(y)})" d="M${x} ${n(y)}h46l-23 52Z" fill="${['#D8588E', '#E0B44A', '#3AB0B4'][i % 3]}" ${line(INK, 4)}/>`;
});
/**
 * The four arcs of the rainbow share the centre (0, -30): their radii are 190, 164, 138 and 112,
 * and each start and width is derived from its radius. The two clouds cover their feet. The string
 * of flags ends at x 160 and 920, on the inner legs of the two towers.
 */
const openAir = stage({
  behind: `${shade(0, 0, W, FLOOR, [0, '#08122E'], [0.45, '#1C3866'], [1, '#4A7496'])}${stars(rng(6), 40, W, 500)}${moon(850, 190, 54, '#1C3866')}
  ${cloud(760, 260, 380, '#24406E', 0.9)}${cloud(170, 210, 440, '#1C3460', 0.9)}${cloud(520, 690, 520, '#34588A', 0.7)}${cloud(40, 820, 320, '#3E6494', 0.7)}${cloud(1040, 760, 340, '#3E6494', 0.7)}
  <path d="M0 1230Q260 1130 540 1290T1080 1200V${FLOOR}H0Z" fill="#24485E"/>${times(13, (i) => fir(i * 90, FLOOR + 14, 100 + ((i * 37) % 40), '#14303E', '#1C404C'))}`,
  screen: '#10224A',
  show: onScreen(
    `${glow(0, -110, 280, '#3A78D0', 0.4)}${['#7A3E7E', '#86784E', '#2E7484', '#3A54A8'].map((c, i) => `<path d="M${-190 + i * 26} -30a${190 - i * 26} ${190 - i * 26} 0 0 1 ${380 - i * 52} 0" fill="none" ${line(c, 24)}/>`).join('')}${cloud(-160, -20, 170, '#34528E')}${cloud(160, -20, 170, '#34528E')}`,
  ),
  wings: `${tree(20, FLOOR + 20, 430, '#143440', '#1E4C52')}${tree(1066, FLOOR + 20, 480, '#143440', '#1E4C52')}${bothSides(tower)}<path d="M160 462Q540 740 920 462" fill="none" ${line(INK, 4)}/>${flags}
  ${bothSides(bulbs(-10, 560, 118, 470, 30, ['#FFE7B0'], 3, 9))}`,
  floor: ['#2A3A58', '#4E6688', '#30425E'],
  seams: '#16203A',
  front: ['#22786F', '#164850'],
  lamps: ['#FFE7B0', '#BFE9FF'],
  steel: ['#A8C4F0', '#1A2648'],
  beams: ['#A9C8FF', '#F0F6FF', '#7BE8DC'],
  night: '#060C1C',
  extra: put(70, FLOOR + 14, giraffe('#FFCC4D', '#3AB0B4'), 1.5),
});

/**
 * The name may carry a folder: 'sh-light/bg-stage-neon' becomes
 * `rivodezod/sh-light/bg-stage-neon.webp`.
 */
const hall = (file: string, svg: string): Picture => ({
  file: `rivodezod/${file}.webp`,
  w: W,
  h: H,
  svg,
  quality: 0.82,
});

export const pictures: Picture[] = [
  hall('bg-stage', theatre),
  hall('bg-stage-gold', golden),
  hall('sh-light/bg-stage-neon', neonClub),
  hall('sh-light/bg-stage-open', openAir),
];
