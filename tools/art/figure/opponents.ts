// Those whom the hero faces. Each is known by his outline alone: a crest, a cloud of curls, a flat top, a sheaf.
import type { Figure, Lock } from './figure';
import { boy, keeper, strand, twice } from './people';

const KIT: Figure['wear'] = ['shirt', 'shorts', 'socks', 'boots'];

/** Long limbs and a smaller head: his pose can be read across the whole box. His crest of hair shows his lean. */
export const striker: Figure = {
  ...boy,
  build: {
    ...boy.build,
    head: [0.186, 0.184, 0.18],
    shoulder: 0.126,
    upper: 0.19,
    fore: 0.178,
    thigh: 0.29,
    shin: 0.285,
    hand: 0.056,
    arm: 0.041,
    jaw: 0.09,
  },
  skin: 0xe9ab78,
  hair: 0x33264a,
  clipped: 0x4a3550,
  ears: 'plain',
  cap: [44, 14, -46],
  face: { iris: '#7a4420', brow: '#241a33', skinDark: '#bf7c4e', blush: '#f07c66' },
  locks: [
    ...twice([strand(0.06, [34, 46, 0.02, 44, 62, 0.2, 60, 74, 0.4]), strand(0.055, [80, 44, 0.02, 104, 58, 0.2])]),
    strand(0.05, [-16, 44, 0.04, -22, 58, 0.36, -50, 66, 0.62], { c: 0xff8a2e, loose: 0.4 }),
    strand(0.056, [2, 42, 0.06, 2, 60, 0.42, 10, 78, 0.8], { c: 0xffb83d, loose: 0.4 }),
    strand(0.048, [20, 44, 0.04, 28, 56, 0.36, 54, 62, 0.66], { c: 0xff8a2e, loose: 0.4 }),
    strand(0.06, [0, 76, 0.02, 180, 84, 0.3, 180, 66, 0.56], { c: 0xff8a2e, loose: 0.4 }),
  ],
  wear: KIT,
  tint: { boots: 0xd8f04a, sole: 0x2f3550, laces: 0x2f3550 },
};

/** Round curls in a spiral from the crown, down to the hairline. */
const curls = Array.from({ length: 74 }, (_, i) => [((i * 137.5 + 180) % 360) - 180, 90 - 13.6 * Math.sqrt(i)])
  .filter(([around, up]) => up > 46 - Math.abs(around) * 0.4)
  .map(([around, up]): Lock => strand(0.052, [around, up, 0.06, around + 7, up - 2, 0.2], { flat: 1, loose: 0.3 }));

export const wallMan: Figure = {
  ...boy,
  build: { ...boy.build, head: [0.196, 0.192, 0.186], torso: 0.39, upper: 0.19, fore: 0.18, hand: 0.054 },
  skin: 0xb0713f,
  hair: 0x4a2c30,
  clipped: 0x33202a,
  cap: [48, 12, -48],
  face: { iris: '#5a2f1c', brow: '#20141a', skinDark: '#7d4526', blush: '#d9624a', big: 1.04 },
  locks: curls,
  wear: KIT,
  tint: { boots: 0xf4f4f8, sole: 0x2aa7d8 },
};

/** Broad as a wardrobe, with a ginger brush. */
export const defender: Figure = {
  ...boy,
  build: {
    ...boy.build,
    head: [0.204, 0.188, 0.19],
    neck: 0.012,
    torso: 0.4,
    shoulder: 0.152,
    hip: 0.08,
    upper: 0.18,
    fore: 0.17,
    hand: 0.058,
    arm: 0.046,
    leg: 0.061,
    jaw: -0.04,
    trunk: boy.build.trunk.map(([t, wide, deep, ahead]) => [t, wide * (t < 1 ? 1.22 : 1.1), deep * 1.12, ahead]),
  },
  skin: 0xffcfae,
  hair: 0xf0702e,
  clipped: 0xc9562a,
  cap: [44, 14, -48],
  face: { iris: '#4a8ab0', brow: '#a8431c', skinDark: '#dd906c', freckles: true, big: 0.94 },
  locks: [0, 180].flatMap((side) =>
    [-2, -1, 0, 1, 2].map((i) => {
      const out = Math.abs(i);
      const path = [side + i * 24, 46 - out * 2, 0.02, side + i * 30, 66 - out * 6, 0.24 + out * 0.05];
      return strand(0.046, path, { flat: 0.9, loose: 0.1 });
    }),
  ),
  wear: KIT,
  tint: { boots: 0x2f3550, sole: 0xffffff },
};

/** Long arms, huge gloves, and a sheaf of dark hair that a band holds out of his eyes. */
export const goalie: Figure = {
  ...boy,
  build: { ...boy.build, head: [0.194, 0.188, 0.184], shoulder: 0.13, upper: 0.195, fore: 0.185, hand: 0.067 },
  hair: 0x6b4234,
  clipped: 0x503028,
  cap: [44, 10, -50],
  face: { iris: '#3a7fc4', brow: '#4a2a1e', skinDark: '#d98a62' },
  locks: [
    ...[0, 40, 80, 120, 160, 200, 240, 280, 320].map((around, i) =>
      strand(0.062, [around, 42, 0.02, around + 4, 48, 0.26, around + 10, 44 + (i % 3) * 6, 0.58], {
        loose: 0.3,
        c: i % 2 ? 0x94603c : undefined,
      }),
    ),
    ...[20, 140, 260].map((around) => strand(0.066, [around, 66, 0.02, around, 76, 0.44], { loose: 0.3 })),
    ...[140, 167, 193, 220].map((around) => strand(0.052, [around, 16, 0.02, around, -12, 0.1, around, -36, 0.16])),
  ],
  wear: [...KIT, 'sleeves', 'gloves', 'headband'],
  tint: { boots: 0x2f3550, sole: 0xd8f04a, gloves: 0xff7a3d, band: 0x3fe0d0 },
};

/** The others in the wall: his body, with a head and boots of their own. */
const mate = ({ skin, hair, clipped, cap, face, locks }: Figure, own: Partial<Figure>): Figure => ({
  ...wallMan,
  ...{ skin, hair, clipped, cap, face, locks },
  ...own,
});

/** A girl with two dark bunches and a straight fringe. */
const bunches: Lock[] = [
  ...[-48, -24, 0, 24, 48].map((around) =>
    strand(0.06, [around * 0.5, 78, 0.03, around, 54, 0.13, around * 1.1, 28, 0.08]),
  ),
  ...twice([
    strand(0.056, [72, 64, 0.03, 76, 36, 0.1, 78, 2, 0.05]),
    strand(0.07, [100, 54, 0.02, 98, 52, 0.34, 96, 30, 0.5], { loose: 0.6 }),
    strand(0.06, [116, 54, 0.02, 116, 58, 0.36, 112, 42, 0.62], { loose: 0.7 }),
  ]),
];

export const wallMates: Figure[] = [
  mate(defender, { tint: defender.tint }),
  mate(boy, {
    skin: 0xf3c08e,
    hair: 0x2e2740,
    clipped: 0x2e2740,
    cap: [44, 4, -56],
    ears: 'plain',
    face: { iris: '#5a3420', brow: '#1f1a2e', skinDark: '#c98a58', blush: '#f2786c', lash: 1, big: 1.04 },
    locks: bunches,
    tint: { boots: 0xff5f8f, sole: 0xffffff },
  }),
  mate(keeper, {
    locks: boy.locks.slice(0, -1).map((lock) => ({ ...lock, c: lock.c && 0xffdc7a })),
    tint: { boots: 0xd8f04a, sole: 0x2f3550 },
  }),
];
