// The nine celebrations: eight drawings each, then `loop` again and again; seen from the front and by the TV camera.
import { BEHIND } from './football';
import { type Box, type Range, run, type SheetFacts } from './types';

interface View {
  /** Ranges of width, height and anchor. */
  w: Range;
  h: Range;
  ax: Range;
  ay: Range;
  /** Shirt numbers by frame. */
  num?: Record<number, Box>;
  /** Pieces of each item over each frame, as digits; without a text two each. */
  boots?: string;
  socks?: string;
  laces?: string;
  band?: string;
}
interface Celebration {
  item: string;
  fps: number;
  loop: number[];
  /** Something stands beside him. */
  prop?: boolean;
  face: View;
  tv: View;
}
const PAIRS = '22222222';
const EACH = '11111111';

const CELEBRATIONS: Record<string, Celebration> = {
  plane: {
    item: 'f-cel-plane',
    fps: 12,
    loop: run(2, 7),
    face: {
      w: [271, 339],
      h: [315, 340],
      ax: [116.6, 226.6],
      ay: [301.7, 338.7],
      boots: '11122213',
      socks: '11122111',
      laces: '22222221',
    },
    tv: {
      w: [91, 114],
      h: [123, 146],
      ax: [33.2, 63.2],
      ay: [117.8, 140.8],
      num: { 0: [21, 43, 6, 5, 1] },
      boots: '11111122',
      socks: '11111122',
    },
  },
  knees: {
    item: 'f-cel-knees',
    fps: 12,
    loop: [6, 7],
    face: {
      w: [184, 304],
      h: [296, 354],
      ax: [106.6, 186.6],
      ay: [234.5, 360.5],
      boots: '21222222',
      socks: '21222222',
      laces: '22111111',
    },
    tv: { w: [84, 107], h: [124, 146], ax: [-8.5, 37.5], ay: [96.6, 147.6], boots: EACH, socks: EACH },
  },
  heart: {
    item: 'f-cel-heart',
    fps: 10,
    loop: run(4, 7),
    face: { w: [177, 221], h: [355, 358], ax: [94.2, 115.2], ay: [336, 350], boots: EACH, socks: '22222122' },
    tv: {
      w: [71, 80],
      h: [149, 151],
      ax: [28.1, 33.1],
      ay: [137.8, 142.8],
      boots: EACH,
      socks: EACH,
      band: '22111111',
    },
  },
  flag: {
    item: 'f-cel-flag',
    fps: 10,
    loop: run(0, 7),
    prop: true,
    face: { w: [222, 255], h: [351, 362], ax: [118.8, 168.8], ay: [340.8, 351.8], boots: '22222111' },
    tv: {
      w: [87, 98],
      h: [146, 153],
      ax: [27.3, 39.3],
      ay: [138.6, 144.6],
      boots: EACH,
      socks: EACH,
      band: '22222122',
    },
  },
  salute: {
    item: 'f-cel-salute',
    fps: 9,
    loop: run(5, 7),
    face: { w: [196, 215], h: [328, 364], ax: [98.5, 126.5], ay: [325.4, 396.4], boots: EACH, socks: EACH },
    tv: {
      w: [69, 88],
      h: [138, 152],
      ax: [30.9, 35.9],
      ay: [132.8, 162.8],
      num: { 4: [18, 43, 6, 6, 1] },
      boots: EACH,
      socks: EACH,
    },
  },
  own: {
    item: 'f-cel-own',
    fps: 14,
    loop: [6, 7],
    face: {
      w: [186, 211],
      h: [329, 369],
      ax: [67.5, 127.5],
      ay: [325.6, 437.6],
      num: { 2: [31, 154, 45, 57, 1], 3: [128, 148, 39, 58, 0.88] },
      boots: EACH,
      socks: '11111122',
      laces: '21221222',
      band: '22112222',
    },
    tv: {
      w: [75, 88],
      h: [139, 152],
      ax: [27.9, 49.9],
      ay: [133.4, 177.4],
      num: {
        0: [18, 44, 6, 6, 0.06],
        1: [11, 59, 12, 24, 0.61],
        2: [47, 66, 21, 22, 1],
        3: [58, 50, 6, 22, 0.07],
        5: [18, 44, 6, 6, 0.06],
      },
      boots: EACH,
      socks: EACH,
      band: '21122222',
    },
  },
  molniya: {
    item: 'f-molniya-cel',
    fps: 9,
    loop: run(4, 7),
    face: {
      w: [172, 268],
      h: [323, 376],
      ax: [90.4, 135.4],
      ay: [319.6, 375.6],
      boots: '12122222',
      socks: '22122222',
    },
    tv: { w: [75, 120], h: [136, 156], ax: [28.4, 58.4], ay: [130.2, 147.2], boots: '11122222', socks: '11111121' },
  },
  kometa: {
    item: 'f-kometa-cel',
    fps: 12,
    loop: [6, 7],
    face: {
      w: [198, 270],
      h: [168, 326],
      ax: [-80.1, 94.9],
      ay: [60.9, 304.9],
      num: {
        1: [64, 101, 10, 12, 0.51],
        2: [90, 97, 8, 6, 0.29],
        3: [110, 64, 9, 13, 1],
        4: [103, 88, 8, 12, 0.85],
        5: [91, 92, 5, 9, 0.38],
        6: [97, 93, 6, 7, 0.3],
        7: [72, 98, 7, 9, 0.42],
      },
      boots: '22211111',
      socks: '12111111',
      laces: '22112221',
    },
    tv: {
      w: [95, 134],
      h: [73, 135],
      ax: [-55.1, 48.9],
      ay: [29.1, 124.1],
      num: {
        1: [36, 41, 10, 10, 0.61],
        2: [46, 41, 10, 8, 0.59],
        3: [58, 26, 10, 9, 1],
        4: [56, 36, 10, 8, 0.92],
        5: [49, 39, 8, 6, 0.62],
        6: [52, 38, 7, 6, 0.41],
        7: [39, 42, 7, 6, 0.33],
      },
      boots: '22111111',
      socks: '12111111',
      band: '21222221',
    },
  },
  siyanie: {
    item: 'f-siyanie-cel',
    fps: 12,
    loop: [6, 7],
    face: {
      w: [167, 326],
      h: [329, 381],
      ax: [92.7, 174.7],
      ay: [325.9, 409.9],
      boots: '11222111',
      socks: '12222112',
    },
    tv: {
      w: [74, 108],
      h: [139, 158],
      ax: [30.4, 46.4],
      ay: [133.7, 167.7],
      num: { 0: [18, 44, 6, 6, 1], 5: [25, 44, 5, 4, 0.69] },
      boots: '11221111',
      socks: '11221111',
    },
  },
};

/** The nine sheets of one view, by key. On TV laces would be a pixel wide: they have no layer there. */
export function celebrationSheets(
  view: 'face' | 'tv',
  scale: { ppm: number; ref: string },
): Record<string, SheetFacts> {
  const pieces = (digits = PAIRS) => ({ pieces: [...digits].map(Number) });
  const sheets = Object.entries(CELEBRATIONS).map(([id, c]): [string, SheetFacts] => {
    const key = `fb-cel-${id}-${view}`;
    const { w, h, ax, ay, num, ...items } = c[view];
    return [
      key,
      {
        folder: 'football',
        anims: { cel: run(0, 7) },
        fps: { cel: c.fps },
        mask: true,
        ppm: scale.ppm,
        kit: '#e8463a',
        ranges: { w, h, ax, ay },
        num: run(0, 7).map((i) => num?.[i] ?? 0),
        layers: {
          boots: pieces(items.boots),
          socks: pieces(items.socks),
          ...(view === 'face' ? { laces: pieces(items.laces) } : {}),
          band: pieces(items.band),
        },
        fields: {
          loop: c.loop,
          view,
          ref: scale.ref,
          item: c.item,
          ...(c.prop ? { prop: `${key}-prop` } : {}),
        },
      },
    ];
  });
  return Object.fromEntries(sheets);
}

export const FACE_CELEBRATIONS = celebrationSheets('face', { ppm: BEHIND, ref: 'fb-kicker-back-nonum' });
