/*
 * Adds up the memory that the dance sheets of one round take when decoded, and holds the sum under
 * a fixed budget for both hero folders. Sizes come from the atlas frames, so a sheet that is
 * packed larger shows up here even if it keeps its own ceiling. The other tests tie frame numbers
 * to what is drawn in them and the small partner to the large one.
 */
import { describe, expect, it } from 'vitest';
import { FOLDER } from './stage';
import { readAtlas } from './testing';

/** A round may hold 64 MB; the rest is for the surfaces that the game paints itself. */
const SHEETS_MB = 58;
const BOWS = ['sh-cel-heart', 'sh-cel-wave', 'sh-cel-own'];

/**
 * Four bytes a pixel, whatever the file weighs on disk: 2048 × 2048 comes to 16 MB.
 */
function megabytes(folder: string, key: string, file = key): number {
  const { frames } = readAtlas(folder, key, file);
  return (Math.max(...frames.map((f) => f.x + f.w)) * Math.max(...frames.map((f) => f.y + f.h)) * 4) / 2 ** 20;
}
const shared = (key: string, place = '', file = key) => megabytes(`${FOLDER}/${place}`, key, file);

describe.each([FOLDER, `${FOLDER}-hero`])('the dancer in %s', (folder) => {
  const own = (key: string) => megabytes(folder, key);
  /** Only one costume can be worn; dyed shoes are a picture, a mask and a copy. */
  const worn = (key: string, size = '') =>
    own(`${key}-costume${size}`) + own(`${key}-cape${size}`) + 3 * own(`${key}-shoes${size}`);
  const always = shared('sh-crowd') + shared('sh-items');

  it('fits into a round of the hit with everything worn and a star friend', () => {
    const dressed = (key: string) => own(key) + worn(key);
    // Only the largest of the three bows is added, each with its own clothes.
    const hero = dressed('sh-dance') + dressed('sh-sing') + Math.max(...BOWS.map(dressed));
    const stage = shared('sh-hit-partner', 'sh-hit', 'partner') + shared('shh-notes', 'sh-hit');
    expect(hero + stage + always).toBeLessThan(SHEETS_MB);
  });

  it('fits into a round of the light show with everything worn and a theme', () => {
    // The figure stays at full size here and only what is worn is halved; the bow below is halved
    // together with its clothes.
    const dressed = (key: string) => own(key) + worn(key, '-half');
    const bow = Math.max(...BOWS.map((key) => own(`${key}-half`) + worn(key, '-half')));
    const partner = shared('sh-partner') + shared('sh-partner-run');
    // With their masks and dyed copies.
    const copies = { 'shl-rig': 5, 'shl-ring': 3, 'shl-pyro': 1, 'shl-decor': 1 };
    const stage = Object.entries(copies).reduce((sum, [key, count]) => sum + count * shared(key, 'sh-light'), 0);
    expect(dressed('sh-dance') + dressed('sh-run') + bow + partner + stage + always).toBeLessThan(SHEETS_MB);
  });

  it('claps on the beat, and leaves the floor where the games add their own arc', () => {
    const { frames, anims } = readAtlas(folder, 'sh-dance');
    const gap = (i: number) => {
      const { handL, handR } = frames[i].pts as Record<string, number[]>;
      return Math.abs(handL[0] - handR[0]);
    };
    // Sorts a copy, because sort would reorder the animation's own list. The two smallest gaps
    // between the hands are the claps.
    const closest = [...(anims.step as number[])].sort((a, b) => gap(a) - gap(b)).slice(0, 2);
    expect(closest.sort()).toEqual([11, 14]);
    // An anchor below the lower edge of the frame means that the feet are off the floor.
    expect((anims.jump as number[]).filter((i) => frames[i].ay > frames[i].h)).toEqual([26, 27, 28, 29]);
  });
});

it("the hit's partner is the light show's at 0.7, with stubs for the bow", () => {
  const full = readAtlas(FOLDER, 'sh-partner').frames;
  const small = readAtlas(`${FOLDER}/sh-hit`, 'sh-hit-partner', 'partner').frames;
  const off = small
    .slice(0, 40)
    .flatMap((f, i) => (['w', 'h', 'ax', 'ay'] as const).map((side) => Math.abs(f[side] - full[i][side] * 0.7)));
  // Rounding may cost up to one pixel: 395 becomes 276.5, so 276 and 277 both pass.
  expect(Math.max(...off)).toBeLessThanOrEqual(1);
  expect(small.slice(40)).toEqual(Array(6).fill({ x: 0, y: 0, w: 1, h: 1, ax: 0.5, ay: 1 }));
});
