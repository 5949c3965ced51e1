/*
 * Checks by numbers what a player has to read from the football drawings: where a shot will go,
 * which way a keeper dives, and that worn items and crests sit on the figure. Most of it compares
 * a frame's size with its anchor, which shows how far the outline reaches to each side.
 */
import { readFileSync } from 'node:fs';
import { runInNewContext } from 'node:vm';
import { expect, it } from 'vitest';
import { readAtlas } from './testing';

const sheet = (key: string) => readAtlas('football', key);
const framesOf = (key: string, anim: string) => {
  const { anims, frames } = sheet(key);
  return (anims[anim] as number[]).map((i) => frames[i]);
};

it('every drawing of a tell shows its side and its height in the outline alone', () => {
  const tell = (name: string) => framesOf('fb-striker-aim', name);
  for (const height of ['high', 'low']) {
    // Negative when the outline leans to the left of the anchor: a width of 200 with ax 120 gives
    // -20.
    const offCentre = (side: string) => tell(`${side}-${height}`).map((f) => f.w / 2 - f.ax);
    expect(Math.max(...offCentre('l'))).toBeLessThan(-10);
    expect(Math.max(...offCentre('c').map(Math.abs))).toBeLessThan(6);
    expect(Math.min(...offCentre('r'))).toBeGreaterThan(10);
  }
  const tall = (height: string) => ['l', 'c', 'r'].flatMap((side) => tell(`${side}-${height}`).map((f) => f.ay));
  // The lowest high tell must beat the tallest low one by 15 percent: if that is 200, every high
  // one needs more than 230.
  expect(Math.min(...tall('high'))).toBeGreaterThan(1.15 * Math.max(...tall('low')));
});

it.each([
  ['fb-keeper-front-s', -1],
  ['fb-keeper-back', 1],
])('%s dives from his stance to the side that the games expect', (key, side) => {
  const { w, h, ax, ay } = framesOf(key, 'idle')[0];
  for (const dive of ['dive-high', 'dive-low']) {
    const frames = framesOf(key, dive);
    expect(frames[0]).toMatchObject({ w, h, ax, ay });
    const reach = frames.map((f) => (side < 0 ? f.ax : f.w - f.ax));
    // Equal to its sorted copy, so the reach may pause but never shrinks during the dive.
    expect(reach).toEqual([...reach].sort((a, b) => a - b));
    expect(Math.abs(reach[9] - 345)).toBeLessThan(15);
  }
});

it.each(['boots', 'socks', 'laces', 'band'])('the hero from the front shows his %s in every frame', (layer) => {
  const { anims, frames } = sheet(`fb-kicker-front-${layer}`);
  // A piece up to 2 pixels wide is an empty stub. A frame whose list is empty counts as bare too.
  const bare = (anims[layer] as number[][]).filter((list) => !list.some((i) => frames[i].w > 2));
  expect(bare).toEqual([]);
});

it("the attacker's crest points lie within his frames and leave the hero's points alone", () => {
  // The hero's entry is there before the script runs, which proves that the script adds to the
  // table and does not replace it.
  const window = { FB_EMB: { 'fb-player-tv': [] } as Record<string, number[][]> };
  runInNewContext(readFileSync('games/assets/football/fb-striker-emb.js', 'utf8'), { window });
  expect(window.FB_EMB).toMatchObject({ 'fb-player-tv': [], emb_px: 17.9 });
  for (const key of ['fb-striker', 'fb-striker-aim', 'fb-striker-header']) {
    const { frames } = sheet(key);
    expect(window.FB_EMB[key]).toHaveLength(frames.length);
    const astray = window.FB_EMB[key].filter(
      ([x, y], i) => Math.abs(x / frames[i].w - 0.5) > 0.25 || Math.abs(y / frames[i].h - 0.5) > 0.2,
    );
    expect(astray).toEqual([]);
  }
});
