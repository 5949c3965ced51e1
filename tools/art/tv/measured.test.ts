// The measured data scripts belong to the sheets and pictures that ship beside them.
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { readAtlas } from '../facts/testing';

type Crest = [x: number, y: number, tilt: number, seen: number];
interface Tables {
  FB_EMB: Record<string, Crest[]>;
  FB_EMB_SLEEVE: Record<string, Crest[]>;
  FB_BG: Record<string, { points: Record<string, [number, number]> }>;
}

function load(names: string[], page: object = {}): Tables {
  for (const name of names) new Function('window', readFileSync(`games/assets/football/${name}.js`, 'utf8'))(page);
  return page as Tables;
}

const { FB_EMB, FB_EMB_SLEEVE } = load(['fb-hero-tv-emb'], { FB_EMB: { 'fb-striker': [] } });
const { FB_BG } = load(['bg-points', 'bg-angle-points']);

/** The share of frames that show the crest; every one of those lies inside its frame. */
function shown(key: string, crests: Crest[]): number {
  const { frames } = readAtlas('football', key);
  expect(crests).toHaveLength(frames.length);
  const seen = frames.map((frame, i) => ({ ...frame, crest: crests[i] })).filter(({ crest }) => crest[3] >= 0.12);
  expect(seen.filter(({ w, h, crest: [x, y] }) => x < 4 || y < 4 || x > w - 4 || y > h - 4)).toEqual([]);
  return seen.length / frames.length;
}

it.each(['fb-player-tv', 'fb-duel-tv', 'fb-duel-tv-2'])('%s and its twin share frames and crests', (key) => {
  expect(readAtlas('football', `${key}-nonum`).frames).toEqual(readAtlas('football', key).frames);
  for (const table of [FB_EMB, FB_EMB_SLEEVE]) expect(table[`${key}-nonum`]).toEqual(table[key]);
  shown(key, FB_EMB[key]);
  expect(shown(key, FB_EMB_SLEEVE[key])).toBeGreaterThanOrEqual(0.5);
});

it("the hero's crests leave another game's in the table", () => {
  expect(FB_EMB).toMatchObject({ 'fb-striker': [], emb_px_tv: 7.8 });
});

it.each(['fb-rival-tv', 'fb-rival-tv-2'])('%s mostly shows his crest', (key) => {
  expect(shown(key, readAtlas('football', key).emb as Crest[])).toBeGreaterThan(0.6);
});

it.each(['freekick', 'angle'])('the %s goal stands round the corners of its background', (view) => {
  const { frames, place } = readAtlas('football', `fb-goal-${view}`);
  const [[left, top]] = place as number[][];
  const { goal_tl, goal_tr, goal_bl } = FB_BG[`bg-${view}`].points;
  const margins = [goal_tl[1] - top, left + frames[0].w - goal_tr[0], top + frames[0].h - goal_bl[1]];
  expect(margins.filter((margin) => margin < 4 || margin > 20)).toEqual([]);
  expect(FB_BG[`bg-${view}-gold`]).toEqual(FB_BG[`bg-${view}`]);
});
