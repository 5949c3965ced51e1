// From drawings to a finished sheet: trimmed frames, the atlas entry, the pictures.

import { canvas } from '../engine/canvas';
import type { Easel } from '../engine/easel';
import type { Box, NumberFact, Pattern } from '../facts/types';
import type { Points, Spot } from '../figure/points';
import { pack } from './pack';
import type { Frame, LayerRecipe, Recipe } from './recipe';
import { fitFrame, pieces, type Rect, seenPixels, trim } from './trim';

export interface FrameRecord {
  x: number;
  y: number;
  w: number;
  h: number;
  ax: number;
  ay: number;
  [field: string]: unknown;
}
export interface AtlasEntry {
  image: string;
  mask?: string;
  frames: FrameRecord[];
  anims: Record<string, unknown[]>;
  fps: Record<string, number>;
  [field: string]: unknown;
}
export interface Finished {
  key: string;
  entry: AtlasEntry;
  pictures: Record<string, HTMLCanvasElement>;
}

const round = (v: number, digits = 1) => +v.toFixed(digits);
const pixels = (c: HTMLCanvasElement) => seenPixels(c.getContext('2d')!.getImageData(0, 0, c.width, c.height).data);

/** A piece of a drawing on its way to the sheet. */
interface Cut {
  from: Frame;
  rect: Rect;
  anchor: Spot;
}

/** The engine reads an anchor from 0 to 1 as a share of the frame, not as pixels. Such a frame begins two pixels
 *  further left, which makes its anchor larger. */
function plainAnchor({ from, rect, anchor }: Cut): Cut {
  const [l, t, r, b] = rect;
  // An anchor on the corner needs no such shift: it is 0, 0 as a share and in pixels alike.
  if (from.whole && anchor.x === l && anchor.y === t) return { from, anchor, rect };
  const share = (v: number) => v >= -0.05 && v <= 1.05;
  return share(anchor.x - l) && share(anchor.y - t) ? { from, anchor, rect: [l - 2, t, r, b] } : { from, anchor, rect };
}

/** Copies the cuts next to each other; all pictures of a sheet share one layout. */
function lay(given: Cut[]) {
  const cuts = given.map(plainAnchor);
  // The same cut of the same drawing takes its place only once.
  const same = (a: Cut, b: Cut) => a.from === b.from && a.rect.every((v, k) => v === b.rect[k]);
  const first = cuts.map((cut) => cuts.findIndex((other) => same(cut, other)));
  const unique = [...new Set(first)];
  const placed = pack(unique.map((i) => cuts[i].rect).map(([l, t, r, b]) => [r - l, b - t]));
  const spots = first.map((i) => placed.spots[unique.indexOf(i)]);
  const frames = cuts.map(
    ({ rect: [l, t, r, b], anchor }, i): FrameRecord => ({
      x: spots[i][0],
      y: spots[i][1],
      w: r - l,
      h: b - t,
      ax: round(anchor.x - l),
      ay: round(anchor.y - t),
    }),
  );
  const picture = (which: 'colour' | 'mask' | Pattern) => {
    const [c, g] = canvas(placed.w, placed.h);
    for (const i of unique) {
      const { from, rect } = cuts[i];
      const [l, t, r, b] = rect;
      const [x, y] = spots[i];
      g.save();
      g.beginPath();
      g.rect(x, y, r - l, b - t);
      g.clip();
      const drawing = which === 'colour' || which === 'mask' ? from[which] : from.patterns?.[which];
      if (!drawing) throw new Error(`frame ${i} is drawn without ${which}`);
      g.drawImage(drawing, x - l, y - t);
      g.restore();
    }
    return c;
  };
  return { frames, picture, rects: cuts.map((c) => c.rect) };
}

/** A spot of the drawing in frame pixels. */
const within =
  (rect: Rect) =>
  (s: Spot): [number, number] => [round(s.x - rect[0]), round(s.y - rect[1])];

function numberBox(fact: NumberFact, number: Points['number'], rect: Rect): Box | 0 {
  if (typeof fact !== 'string') return fact;
  if (!number) return 0;
  const box = [number.x - rect[0], number.y - rect[1], number.w, number.h].map(Math.round);
  return [...box, round(number.seen, 2)] as Box;
}

/** Where a frame must begin so that its given number box lies on the drawn back. */
function startFor(fact: NumberFact | undefined, number: Points['number'] | undefined) {
  if (!fact || typeof fact === 'string' || !number) return undefined;
  return {
    x: Math.round(number.x + number.w / 2 - fact[0] - fact[2] / 2),
    y: Math.round(number.y + number.h / 2 - fact[1] - fact[3] / 2),
  };
}

export async function finish(recipe: Recipe, easel: Easel): Promise<Finished[]> {
  const { key, facts } = recipe;
  const { file = key, maskFile = `${file}-mask`, patterns = [] } = facts;
  easel.patterned = patterns.length > 0;
  const drawings = await recipe.draw(easel);
  const cuts = drawings.map((from, i): Cut => {
    if (from.whole)
      return { from, anchor: { x: from.ax, y: from.ay }, rect: [0, 0, from.colour.width, from.colour.height] };
    const seen = trim(pixels(from.colour), from.colour.width);
    if (!seen) throw new Error(`${key}: frame ${i} is empty`);
    const edge = Math.min(seen[0], seen[1], from.colour.width - seen[2], from.colour.height - seen[3]);
    if (edge < 0) throw new Error(`${key}: frame ${i} is cut off; give its view more room`);
    const anchor = recipe.anchor?.(from.points as Points, i) ?? { x: from.ax, y: from.ay };
    const fixed = facts.fixed?.find((f) => f.frame === i);
    const ranges = { ...facts.ranges };
    for (const side of ['w', 'h', 'ax', 'ay'] as const) {
      const value = fixed?.[side];
      if (value !== undefined) ranges[side] = [value, value];
    }
    const start = startFor(facts.num?.[i], from.points.number);
    return { from, anchor, rect: fitFrame(seen, { x: anchor.x, y: anchor.y }, ranges, start) };
  });
  const { frames, picture, rects } = lay(cuts);
  const inFrame = (i: number) => within(rects[i]);
  frames.forEach((frame, i) => {
    Object.assign(frame, recipe.fields?.(drawings[i].points as Points, inFrame(i), i));
  });

  const pictures: Finished['pictures'] = { [file]: picture('colour') };
  if (facts.mask) pictures[maskFile] = picture('mask');
  for (const pattern of patterns) pictures[`${file}-${pattern}`] = picture(pattern);
  const entry: AtlasEntry = {
    image: `${file}.webp`,
    ...(facts.mask === true ? { mask: `${maskFile}.webp` } : {}),
    frames,
    anims: facts.anims,
    fps: facts.fps,
    ...(facts.ppm ? { ppm: facts.ppm } : {}),
    ...(facts.kit ? { kit: facts.kit } : {}),
    ...facts.fields,
  };
  if (facts.num) {
    entry.num = facts.num.map((fact, i) => numberBox(fact, drawings[i].points.number ?? null, cuts[i].rect));
  }
  for (const [name, item] of Object.entries(recipe.lists ?? {})) {
    entry[name] = drawings.map((d, i) => item(d.points as Points, inFrame(i), i));
  }
  easel.patterned = false;
  const layers = Object.entries(recipe.layers ?? {}).map(([name, layer]) =>
    finishLayer(recipe, name, layer, layer.draw(easel), cuts),
  );
  return [{ key, entry, pictures }, ...layers];
}

/** A worn item: only its own pixels, each piece anchored where the figure is. */
function finishLayer(
  { key: of, facts, layerFields }: Recipe,
  layer: string,
  recipe: LayerRecipe,
  drawings: Frame[],
  base: Cut[],
): Finished {
  const key = `${of}-${layer}`;
  const cuts: Cut[] = [];
  const lists = drawings.map((from, i) => {
    const seen = pixels(from.colour);
    const { anchor } = base[i];
    const w = from.colour.width;
    const given = facts.layers?.[layer]?.frames?.map(([fw, fh, ax, ay]): Rect => {
      const [l, t] = [Math.round(anchor.x - ax), Math.round(anchor.y - ay)];
      return [l, t, l + fw, t + fh];
    });
    if (given) {
      // What lies outside the given places is lost: at most a line of ink, which the figure has too.
      const LOSS = 4;
      for (const [l, t, r, b] of pieces(seen, w)) {
        const held = given.some((g) => l + LOSS >= g[0] && t + LOSS >= g[1] && r - LOSS <= g[2] && b - LOSS <= g[3]);
        const base0 = base[i].rect;
        const place = [l - base0[0], t - base0[1], r - base0[0], b - base0[1]].map(Math.round);
        if (!held) throw new Error(`${key}: an item at ${place} does not fit into its place`);
      }
    }
    const found = given
      ? given
      : recipe.form === 'frames'
        ? [trim(seen, w) ?? ([0, 0, 2, 2] as Rect)]
        : pieces(seen, w, facts.layers?.[layer]?.pieces?.[i]);
    return found.map((rect) => cuts.push({ from, rect, anchor }) - 1);
  });
  const { frames, picture, rects } = lay(cuts);
  if (layerFields) {
    frames.forEach((frame, i) => {
      Object.assign(frame, layerFields(base[i].from.points as Points, within(rects[i]), i));
    });
  }
  const pictures: Finished['pictures'] = { [key]: picture('colour') };
  if (recipe.mask) pictures[`${key}-mask`] = picture('mask');
  const listed = recipe.form === 'lists';
  const entry: AtlasEntry = {
    image: `${key}.webp`,
    ...(recipe.mask && listed ? { mask: `${key}-mask.webp` } : {}),
    frames,
    anims: listed ? { [layer]: lists } : facts.anims,
    fps: listed ? {} : facts.fps,
    ...(listed ? { of, layer } : facts.ppm ? { ppm: facts.ppm } : {}),
  };
  return { key, entry, pictures };
}
