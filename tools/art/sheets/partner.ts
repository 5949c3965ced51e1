// The partner dances the hero's dance frame for frame; the hit has room only for a smaller copy without the bow.
import { canvas } from '../engine/canvas';
import { patch, tube } from '../engine/clay';
import { DANCE_PARTNER, REDUCED } from '../facts/dance';
import { sculptCollar, starShape } from '../figure/clothes';
import { type Model, tint, torso, WHITE } from '../figure/figure';
import { partner } from '../figure/people';
import { dance, run } from '../poses/dance';
import { type Frame, figureSheet, type Recipe } from '../press/recipe';
import { seenPixels, trim } from '../press/trim';
import { type Dancer, danceShots } from '../stage/dance';

/** What makes a bomber jacket of his top: a zip, a ribbed collar and a star over the heart. */
function jacket(m: Model): void {
  const gold = { c: tint(m, 'band'), line: 99 };
  const zip = Array.from({ length: 9 }, (_, i) => torso(m, 0.12 + i * 0.1, 0, 0.026 - i * 0.001));
  tube(m.clay, zip, [0.008], { ...gold, c: WHITE }, { segments: 6 });
  sculptCollar(m, 0.955, 0.018, 0.02, gold);
  patch(m.clay, (u, v) => torso(m, 0.6 + v, 34 + u * 100, 0.02), starShape(0.2, 0.14), gold, 0.008);
}
const fig = { ...partner, wear: partner.wear.filter((garment) => garment !== 'emblem') };
const dancer: Dancer = { fig, scale: 272, dress: jacket };
const full = figureSheet(DANCE_PARTNER, 'sh-partner', { shots: danceShots(dancer, dance) });

function reduced({ colour, ax, ay }: Frame): Frame {
  const { data } = colour.getContext('2d')!.getImageData(0, 0, colour.width, colour.height);
  const [left, top, right, bottom] = trim(seenPixels(data), colour.width)!;
  const [small, g] = canvas(Math.round((right - left) * REDUCED), Math.round((bottom - top) * REDUCED));
  g.imageSmoothingQuality = 'high';
  g.drawImage(colour, left, top, right - left, bottom - top, 0, 0, small.width, small.height);
  return { colour: small, mask: small, ax: (ax - left) * REDUCED, ay: (ay - top) * REDUCED, points: {}, whole: true };
}

const BOW = full.facts.anims.bow;
const STUB = { x: 0, y: 0, w: 1, h: 1, ax: 0.5, ay: 1 };

export const sheets: Recipe[] = [
  full,
  figureSheet(DANCE_PARTNER, 'sh-partner-run', { shots: danceShots(dancer, run) }),
  {
    key: 'sh-hit-partner',
    facts: DANCE_PARTNER['sh-hit-partner'],
    async draw(easel) {
      const frames = await full.draw(easel);
      const small = new Map(frames.map((frame) => [frame, reduced(frame)]));
      // The bow has no pictures here: its frames repeat the first one, which takes no room, and their record is STUB.
      return frames.map((frame, i) => small.get(BOW.includes(i) ? frames[0] : frame)!);
    },
    fields: (_points, _at, i) => (BOW.includes(i) ? STUB : {}),
  },
];
