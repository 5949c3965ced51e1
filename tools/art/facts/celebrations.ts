// The nine celebrations: eight drawings each, then `loop` again and again; seen from the front and by the TV camera.
import { BEHIND } from './football';
import { type Box, type Range, run, type SheetFacts } from './types';

/** Pieces of each item over each frame, as digits; without a text two each. */
interface Items {
  boots?: string;
  socks?: string;
  laces?: string;
  band?: string;
}
interface View extends Items {
  /** Ranges of width, height and anchor. */
  w: Range;
  h: Range;
  ax: Range;
  ay: Range;
  /** Shirt numbers by frame. */
  num?: Record<number, Box>;
}
interface Celebration {
  item: string;
  fps: number;
  loop: number[];
  /** Something stands beside him. */
  prop?: boolean;
  face: View;
  /** On TV the games place a frame by its anchor alone, and the number follows the back. */
  tv: Items;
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
    tv: { boots: '11111122', socks: '11111122' },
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
    tv: { boots: EACH, socks: EACH },
  },
  heart: {
    item: 'f-cel-heart',
    fps: 10,
    loop: run(4, 7),
    face: { w: [177, 221], h: [355, 358], ax: [94.2, 115.2], ay: [336, 350], boots: EACH, socks: '22222122' },
    tv: { boots: EACH, socks: EACH, band: '22111111' },
  },
  flag: {
    item: 'f-cel-flag',
    fps: 10,
    loop: run(0, 7),
    prop: true,
    face: { w: [222, 255], h: [351, 362], ax: [118.8, 168.8], ay: [340.8, 351.8], boots: '22222111' },
    tv: { boots: EACH, socks: EACH, band: '22222122' },
  },
  salute: {
    item: 'f-cel-salute',
    fps: 9,
    loop: run(5, 7),
    face: { w: [196, 215], h: [328, 364], ax: [98.5, 126.5], ay: [325.4, 396.4], boots: EACH, socks: EACH },
    tv: { boots: EACH, socks: EACH },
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
    tv: { boots: EACH, socks: EACH, band: '21122222' },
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
    tv: { boots: '11122222', socks: '11111121' },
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
      // He dives with his face to the camera: the number on his back never shows.
      num: {
        1: [64, 101, 10, 12, 0],
        2: [90, 97, 8, 6, 0],
        3: [110, 64, 9, 13, 0],
        4: [103, 88, 8, 12, 0],
        5: [91, 92, 5, 9, 0],
        6: [97, 93, 6, 7, 0],
        7: [72, 98, 7, 9, 0],
      },
      boots: '22211111',
      socks: '12111111',
      laces: '22112221',
    },
    tv: { boots: '22111111', socks: '12111111', band: '21222221' },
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
    tv: { boots: '11221111', socks: '11221111' },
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
    const items = c[view];
    const { w, h, ax, ay, num } = c.face;
    return [
      key,
      {
        folder: 'football',
        anims: { cel: run(0, 7) },
        fps: { cel: c.fps },
        mask: true,
        // Among the filmed scorers who turn round, one wears stripes.
        ...(view === 'face' ? { patterns: ['stripes'] } : {}),
        ppm: scale.ppm,
        kit: '#e8463a',
        ranges: view === 'face' ? { w, h, ax, ay } : undefined,
        num: run(0, 7).map((i) => (view === 'face' ? (num?.[i] ?? 0) : 'if seen')),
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
