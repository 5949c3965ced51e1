// The figures as data. Lengths in units (a child is about 1.45 units tall), hair in degrees around the head.
import type { Build } from '../engine/skeleton';
import type { Figure, Lock } from './figure';

/** Each strand on both sides of the head. */
export const twice = (l: Lock[]): Lock[] =>
  l.flatMap((k) => [k, { ...k, at: k.at.map(([a, e, h]) => [-a, e, h] as [number, number, number]) }]);

/**
 * The shared base that human figures spread into their own build. The spread is shallow: an
 * override replaces a whole array, so a changed trunk must restate every row. Trunk rows are
 * height along the trunk, width, depth and shift ahead, from below 0 up to 1. Keep their order,
 * because the cape takes its clearance from the depth in the fourth row by index.
 */
const child: Build = {
  head: [0.228, 0.214, 0.21],
  neck: 0.022,
  torso: 0.345,
  shoulder: 0.112,
  hip: 0.068,
  upper: 0.165,
  fore: 0.15,
  thigh: 0.27,
  shin: 0.265,
  ankle: 0.068,
  foot: [0.056, 0.08, 0.115],
  hand: 0.05,
  arm: 0.038,
  leg: 0.054,
  jaw: 0.04,
  cheek: 0.05,
  trunk: [
    [-0.3, 0.03, 0.03, 0],
    [-0.2, 0.085, 0.075, 0],
    [0, 0.124, 0.102, 0],
    [0.35, 0.112, 0.094, 0.004],
    [0.7, 0.128, 0.1, 0.004],
    [0.88, 0.108, 0.086, 0],
    [1, 0.05, 0.05, 0],
  ],
};

/** A strand through points of three numbers each: degrees around, degrees up, lift. */
export const strand = (w: number, path: number[], more: Partial<Lock> = {}): Lock => ({
  at: Array.from({ length: path.length / 3 }, (_, i) => [path[i * 3], path[i * 3 + 1], path[i * 3 + 2]]),
  w,
  ...more,
});

/**
 * Lighter than the boy's own hair; set as `c` on one strand of the fringe and two of the loose
 * tufts so that they stand out.
 */
const SUNLIT = 0xd9853a;

/** The football hero is mostly seen from behind: ears and neck are free, the long hair on top is blown to one side. */
export const boy: Figure = {
  build: { ...child, head: [0.207, 0.2, 0.194], neck: 0.026, torso: 0.375, shoulder: 0.12, thigh: 0.274, shin: 0.268 },
  skin: 0xffc59b,
  hair: 0xb4622a,
  nose: 1,
  ears: 'wide',
  cap: [46, 12, -52],
  clipped: 0x8c4a26,
  face: { iris: '#3f8f5f', brow: '#6d3618', skinDark: '#d98a62', freckles: true },
  locks: [
    // The fringe, swept to the side.
    strand(0.075, [-60, 78, 0.05, -10, 62, 0.22, 16, 48, 0.3, 42, 38, 0.36], { c: SUNLIT }),
    strand(0.064, [-72, 62, 0.04, -42, 50, 0.16, -14, 40, 0.2, 10, 30, 0.2]),
    strand(0.046, [-80, 50, 0.03, -62, 36, 0.1, -42, 24, 0.12]),
    strand(0.06, [70, 70, 0.05, 62, 52, 0.16, 66, 34, 0.14, 72, 20, 0.08]),
    // From the crown outwards, ending well above the ears.
    ...twice([strand(0.062, [130, 70, 0.04, 102, 48, 0.14, 92, 26, 0.24])]),
    strand(0.066, [170, 66, 0.04, 142, 42, 0.14, 122, 20, 0.22]),
    strand(0.068, [190, 62, 0.04, 172, 36, 0.14, 152, 10, 0.17]),
    strand(0.068, [205, 62, 0.04, 202, 34, 0.14, 184, 6, 0.15]),
    strand(0.064, [220, 66, 0.04, 232, 42, 0.14, 220, 14, 0.15]),
    strand(0.056, [235, 70, 0.04, 252, 46, 0.13, 248, 20, 0.16]),
    // Tufts that never lie down.
    strand(0.07, [220, 58, 0.06, 180, 66, 0.22, 122, 54, 0.42], { c: SUNLIT, loose: 0.4 }),
    strand(0.07, [250, 62, 0.06, 200, 80, 0.26, 104, 68, 0.54], { loose: 0.6 }),
    strand(0.05, [270, 50, 0.06, 268, 66, 0.32, 260, 86, 0.6], { c: SUNLIT, loose: 0.7 }),
  ],
  wear: ['shirt', 'shorts', 'socks', 'boots'],
  tint: { boots: 0x2f3550, sole: 0xff7a3d, laces: 0xffffff },
};
/**
 * Shares the boy's build, ears, nose and wear. The face is merged field by field, but `tint` is
 * replaced whole, so the boy's white laces do not carry over. The hair is computed: 26 short tufts
 * wind down from the crown, then a filter cuts them to a hairline.
 */
export const rival: Figure = {
  ...boy,
  skin: 0xa9693f,
  hair: 0x2a1b22,
  cap: [50, 16, -50],
  clipped: 0x2a1b22,
  face: { ...boy.face, iris: '#5a2f1c', brow: '#20141a', skinDark: '#7d4526', freckles: false, blush: '#d9624a' },
  tint: { boots: 0xf4f4f8, sole: 0x2aa7d8 },
  locks: Array.from({ length: 26 }, (_, i) => {
    // Steps of 137.5 degrees, the golden angle, keep tufts from lining up in columns. Height falls
    // evenly from 88 degrees at the first to 10.5 at the last. The angle is left to grow past 360
    // and is folded back only in the filter.
    const a = i * 137.5,
      e = 88 - i * 3.1;
    // Each tuft leans 14 degrees round and 3 down while it rises from 0.06 to 0.2. The cast lets
    // the inner arrays count as triples instead of plain number lists.
    return {
      at: [
        [a, e, 0.06],
        [a + 14, e - 3, 0.2],
      ],
      w: 0.075,
    } as Lock;
  }).filter((l) => {
    // Folds the angle into degrees away from the front, 0 to 180 on either side. The hairline
    // sinks from 48 at the front towards the back. Tuft 21 stands at 2887.5, which folds to 7.5;
    // its height of 22.9 is under the limit of about 45.5, so it goes. At the very back the limit
    // is below zero and nothing is cut.
    const a = Math.abs(((l.at[0][0] + 180) % 360) - 180);
    return l.at[0][1] > 48 - a * 0.33;
  }),
};
/**
 * Reuses the boy's locks unchanged, so the strands with their own `c` keep it whatever `hair` says
 * here. `tint` is again a full replacement, with an entry for the gloves added to `wear`.
 */
export const keeper: Figure = {
  ...boy,
  hair: 0xf0b63c,
  clipped: 0xc98a2c,
  face: { ...boy.face, iris: '#3a7fc4', brow: '#b67a1c', freckles: false },
  wear: ['shirt', 'sleeves', 'shorts', 'socks', 'boots', 'gloves'],
  tint: { boots: 0x2f3550, sole: 0xd8f04a, gloves: 0xff7a3d },
};

/**
 * The strand straight down the back stays outside `twice`: mirrored, 180 becomes -180, the same
 * place, and it would be modelled double. `dye` multiplies the white cloth, split into legs and
 * top by line number, and is skipped when a sequin costume is worn.
 */
export const star: Figure = {
  build: {
    ...child,
    shoulder: 0.104,
    trunk: [
      [-0.3, 0.03, 0.03, 0],
      [-0.2, 0.085, 0.075, 0],
      [0, 0.122, 0.102, 0],
      [0.35, 0.104, 0.09, 0.004],
      [0.7, 0.118, 0.094, 0.006],
      [0.88, 0.1, 0.082, 0],
      [1, 0.048, 0.048, 0],
    ],
  },
  skin: 0xe3a06c,
  hair: 0x9a4fe0,
  nose: 0.85,
  ears: 'plain',
  cap: [44, 4, -58],
  face: { iris: '#8a4fc0', brow: '#47205a', skinDark: '#b8744a', lash: 1, big: 1.06, blush: '#f2786c' },
  locks: [
    {
      at: [
        [-10, 76, 0.04],
        [22, 62, 0.16],
        [52, 40, 0.12],
        [66, 10, 0.06],
        [60, -8, 0.05],
      ],
      w: 0.08,
    },
    {
      at: [
        [-8, 74, 0.04],
        [-26, 58, 0.15],
        [-48, 38, 0.11],
        [-62, 8, 0.05],
      ],
      w: 0.075,
    },
    {
      at: [
        [4, 80, 0.16],
        [14, 62, 0.33],
        [38, 44, 0.33],
        [58, 24, 0.28],
        [66, 0, 0.2],
      ],
      w: 0.05,
      c: 0xffd34d,
    },
    ...twice([
      {
        at: [
          [110, 50, 0.03],
          [118, 30, 0.08],
          [122, 10, 0.06],
        ],
        w: 0.08,
      },
      // The nape, seen when she turns over.
      {
        at: [
          [112, 16, 0.02],
          [122, -18, 0.06],
          [130, -54, 0.03],
        ],
        w: 0.1,
      },
      {
        at: [
          [136, 10, 0.02],
          [144, -30, 0.06],
          [152, -66, 0.02],
        ],
        w: 0.12,
      },
      {
        at: [
          [150, 40, 0.03],
          [150, 0, 0.07],
          [160, -28, 0.05],
        ],
        w: 0.09,
      },
    ]),
    {
      at: [
        [180, 40, 0.03],
        [180, 0, 0.07],
        [180, -30, 0.05],
      ],
      w: 0.09,
    },
  ],
  wear: ['trousers', 'hoodie', 'emblem', 'sneakers', 'headset', 'tails'],
  dye: { top: 0xff5c9a, legs: 0xfff6fb },
  tint: { emblem: 0xffe04d, boots: 0xff5f8f, sole: 0xffffff, trim: 0x36e0c8, band: 0xffd34d },
};
/**
 * Must stand before the partner, whose curls are made from these finished locks while the module
 * loads. Without a `dye`, the cloth keeps the colours it was sculpted in.
 */
export const dancer: Figure = {
  build: { ...child, torso: 0.36, thigh: 0.295, shin: 0.285, upper: 0.175, fore: 0.16, head: [0.216, 0.21, 0.204] },
  skin: 0x8a5233,
  hair: 0x3a2438,
  nose: 1,
  ears: 'plain',
  cap: [46, 16, -16],
  face: { iris: '#4a2a1a', brow: '#1c1216', skinDark: '#63361f', blush: '#c8543f' },
  locks: Array.from({ length: 34 }, (_, i): Lock => {
    // The square root spaces the curls about evenly over the scalp, since rings further down have
    // more room: curl 0 sits at 90 degrees, curl 4 at 69, curl 9 at 58.5.
    const a = i * 137.5,
      e = 90 - 10.5 * Math.sqrt(i);
    // Every curl bends 16 degrees round and 7 down as it lifts off. The tips get shorter down the
    // head, from 0.42 at the crown to about 0.29 for the last candidate.
    return {
      at: [
        [a, e, 0.02],
        [a + 6, e - 1, 0.22],
        [a + 16, e - 7, 0.42 - i * 0.004],
      ],
      w: 0.047,
      flat: 1,
      loose: 0.4,
    };
  }).filter((l) => {
    // The second remainder makes negative angles fold correctly too. The limit is 52 at the front,
    // 34 at the side and 16 at the back. Curl 21, 7.5 degrees from the front and about 41.9 up,
    // falls below its 50.5 and is dropped.
    const a = Math.abs(((((l.at[0][0] + 180) % 360) + 360) % 360) - 180);
    return l.at[0][1] > 52 - a * 0.2;
  }),
  wear: ['trousers', 'shirt', 'sneakers', 'wristband', 'headband'],
  tint: { boots: 0x3c66e8, sole: 0xffffff, band: 0xffd34d },
};
/** The artist's partner, who also catches her: curls with turquoise tips, a bomber jacket, white trousers. */
export const partner: Figure = {
  ...dancer,
  build: { ...child, head: [0.208, 0.2, 0.196], shoulder: 0.124, arm: 0.041 },
  skin: 0xc98552,
  hair: 0x5a3040,
  cap: [46, 10, -46],
  face: { iris: '#1a9c94', brow: '#3a1c28', skinDark: '#9c5c36', blush: '#e8644f', big: 1.04 },
  locks: dancer.locks.flatMap((l) => {
    // The root alone decides whether a curl gets a coloured tip.
    const [around, up] = l.at[0];
    // Tips only go below the crown and within about 72 degrees of the front. The cosine needs no
    // folding of angles beyond 360: a root at 412.5 counts as 52.5, gives 0.61 and passes.
    const tipped = up < 72 && Math.cos((around * Math.PI) / 180) > 0.3;
    // One lock becomes one or two. The copy is wider and its lift is cut to 70 percent, so it ends
    // below 0.3, just where the turquoise strand begins; raising that factor would bury the tip in
    // the curl. New objects are built, so the dancer's locks stay as they are.
    return [
      { ...l, w: 0.056, at: l.at.map(([a, e, lift]): Lock['at'][0] => [a, e, lift * 0.7]) },
      ...(tipped ? [strand(0.044, [around + 8, up - 2, 0.3, around + 18, up - 8, 0.4], { flat: 1, c: 0x3fe8d8 })] : []),
    ];
  }),
  wear: ['trousers', 'shirt', 'sleeves', 'belt', 'emblem', 'sneakers', 'headband'],
  dye: { top: 0x1fd4c6, legs: 0xffffff },
  tint: { boots: 0xff7a3d, sole: 0xffffff, band: 0xffd34d, emblem: 0xffe04d },
};
/**
 * A complete build of its own, with nothing from `child`; neck and jaw are negative, so code
 * reading them must accept both signs. The three locks form a crest along the middle line. The
 * second jumps from 0 to 180 degrees around, yet at 84 up that is a short step over the crown. Top
 * and legs share one dye, so the suit shows no break at the waist.
 */
export const mascot: Figure = {
  build: {
    head: [0.335, 0.3, 0.28],
    neck: -0.085,
    torso: 0.3,
    shoulder: 0.17,
    hip: 0.1,
    upper: 0.155,
    fore: 0.135,
    thigh: 0.12,
    shin: 0.11,
    ankle: 0.07,
    foot: [0.085, 0.1, 0.13],
    hand: 0.062,
    arm: 0.054,
    leg: 0.082,
    jaw: -0.05,
    cheek: 0.12,
    reach: 1.04,
    trunk: [
      [-0.36, 0.03, 0.03, 0],
      [-0.22, 0.13, 0.12, 0],
      [0, 0.205, 0.18, 0.01],
      [0.35, 0.232, 0.2, 0.02],
      [0.7, 0.205, 0.17, 0.01],
      [0.9, 0.15, 0.13, 0],
      [1, 0.08, 0.08, 0],
    ],
  },
  skin: 0x2fc9c4,
  hair: 0xffc93d,
  nose: 0,
  cap: null,
  face: {
    iris: '#f08a24',
    brow: '#137f86',
    skinDark: '#1aa09f',
    big: 1.02,
    eyeX: 20,
    eyeY: 3,
    mouthY: 37,
    mouth: 1.8,
    tooth: true,
    blush: '#ff9fb0',
    blushA: 0.85,
  },
  locks: [
    {
      at: [
        [0, 62, 0.02],
        [0, 74, 0.2],
        [0, 84, 0.3],
      ],
      w: 0.05,
    },
    {
      at: [
        [0, 84, 0.02],
        [180, 84, 0.26],
        [180, 74, 0.4],
      ],
      w: 0.06,
    },
    {
      at: [
        [180, 66, 0.02],
        [180, 58, 0.2],
        [180, 48, 0.3],
      ],
      w: 0.052,
    },
  ],
  ears: 'round',
  wear: ['suit', 'feet', 'emblem', 'tail'],
  dye: { top: 0xff5c8f, legs: 0xff5c8f },
  tint: { emblem: 0xffe04d, inner: 0xffa9b8, belly: 0x9af0df },
};
/**
 * Scales width and depth but keeps heights and the shift ahead, in new rows. It starts from the
 * mascot each time, so factors never compound: a width of 0.232 becomes about 0.209 at 0.9 and
 * 0.172 at 0.74.
 */
const slimmer = (k: number): Build['trunk'] =>
  mascot.build.trunk.map(([t, wide, deep, ahead]) => [t, wide * k, deep * k, ahead]);
/** On the trapeze he hangs long: the head a little smaller, so that his arms reach over it, and legs that can swing. */
export const acrobat: Figure = {
  ...mascot,
  // An arm that reaches over such a head would be one long sleeve.
  bareArms: true,
  wear: [...mascot.wear, 'belt'],
  tint: { ...mascot.tint, band: 0xffd34d },
  build: {
    ...mascot.build,
    head: [0.285, 0.25, 0.24],
    neck: -0.06,
    torso: 0.34,
    shoulder: 0.18,
    thigh: 0.16,
    shin: 0.15,
    foot: [0.072, 0.085, 0.115],
    arm: 0.052,
    leg: 0.07,
    reach: 0.97,
    trunk: slimmer(0.9),
  },
};
/** His own catcher: one of his kind, in mint and turquoise. */
export const mascotPartner: Figure = {
  ...acrobat,
  build: {
    ...acrobat.build,
    head: [0.26, 0.228, 0.22],
    trunk: slimmer(0.74),
    shoulder: 0.15,
    torso: 0.38,
    neck: -0.02,
    thigh: 0.23,
    shin: 0.2,
    upper: 0.15,
    fore: 0.13,
  },
  bareArms: false,
  skin: 0x9ff0d8,
  hair: 0xff7fb0,
  face: { ...mascot.face, iris: '#3a7fc4', brow: '#3f9c8e', skinDark: '#5cc0ac', lash: 1 },
  wear: ['suit', 'belt', 'feet', 'tail'],
  dye: { top: 0x14b8d4, legs: 0x14b8d4 },
  tint: { inner: 0xffa9c4, band: 0xffd34d },
};
