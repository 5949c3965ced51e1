// Runs in the drawing browser: one family of sheets is loaded, and the tool asks for its sheets one by one.

import { canvas } from '../engine/canvas';
import { clearClay, createClay } from '../engine/clay';
import { createEasel, type Easel } from '../engine/easel';
import type { SheetFacts } from '../facts/types';
import { type AtlasEntry, finish } from './assemble';
import { withTwins } from './half';
import type { Family, Picture, Script } from './recipe';

export interface FileOut {
  /** Under games/assets. */
  file: string;
  text?: string;
  /** A picture as base64. */
  data?: string;
}
interface Made {
  files: FileOut[];
  /** A sheet is checked outside, so that a change of the checks is no change of the family. */
  sheet?: { facts: SheetFacts; entry: AtlasEntry; layers: Record<string, AtlasEntry> };
}
export interface Press {
  sheets: string[];
  pictures: string[];
  /** One sheet or picture; `bare` leaves out the layers. */
  make(name: string, smooth: number, bare: boolean): Promise<Made>;
}

/** All vectors of a family are one job. */
const VECTORS = 'vectors';
const clay = createClay();
let easel: Easel | null = null;
function easelFor(smooth: number): Easel {
  if (easel?.smooth !== smooth) easel = createEasel(1760, 1000, clay, smooth);
  clearClay(clay);
  return easel;
}

async function encode(c: HTMLCanvasElement, type: string, quality: number): Promise<string> {
  const blob = await new Promise<Blob>((resolve) => c.toBlob((b) => resolve(b!), type, quality));
  const url = await new Promise<string>((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.readAsDataURL(blob);
  });
  return url.slice(url.indexOf(',') + 1);
}

/** Drawings are written over several lines; the files need none of that. */
const tidy = (svg: string) => svg.replace(/\s*\n\s*/g, '');

async function paintPicture({ w, h, svg, paint }: Picture): Promise<HTMLCanvasElement> {
  const [c, g] = canvas(w, h);
  if (svg) {
    const drawing = new Image();
    drawing.src = `data:image/svg+xml,${encodeURIComponent(tidy(svg))}`;
    await drawing.decode();
    g.drawImage(drawing, 0, 0, w, h);
  }
  await paint?.(g);
  return c;
}

/** One frame a line: readable, and small differences stay small. */
function atlasFile(key: string, entry: object): string {
  const lines = Object.entries(entry).map(([name, value]) => {
    const many = Array.isArray(value) && value.length > 1 && typeof value[0] === 'object';
    const text = many
      ? `[\n${(value as unknown[]).map((v) => `    ${JSON.stringify(v)}`).join(',\n')}\n  ]`
      : JSON.stringify(value);
    return `  ${JSON.stringify(name)}: ${text}`;
  });
  return `(window.ATLAS = window.ATLAS || {})[${JSON.stringify(key)}] = {\n${lines.join(',\n')}\n};\n`;
}

/** A script adds to its tables and replaces nothing, so scripts that share one load in any order. */
async function scriptFile({ sheets = [], tables }: Script, smooth: number): Promise<string> {
  const entries: AtlasEntry[] = [];
  for (const recipe of sheets) entries.push((await finish({ ...recipe, layers: {} }, easelFor(smooth)))[0].entry);
  const added = Object.entries(tables(entries)).map(([name, members]) => {
    const lines = Object.entries(members).map(([key, value]) => `  ${JSON.stringify(key)}: ${JSON.stringify(value)}`);
    return `window.${name} = Object.assign(window.${name} || {}, {\n${lines.join(',\n')}\n});\n`;
  });
  return added.join('');
}

export function openPress(family: Family): void {
  const { sheets = [], pictures = [], scripts = [], vectors = {} } = family;
  const press: Press = {
    sheets: sheets.map((s) => s.key),
    pictures: [...[...pictures, ...scripts].map((p) => p.file), ...(family.vectors ? [VECTORS] : [])],
    async make(name, smooth, bare) {
      if (name === VECTORS) {
        const files = Object.entries(vectors).map(([file, svg]) => ({ file, text: tidy(svg) }));
        return { files };
      }
      const script = scripts.find((s) => s.file === name);
      if (script) return { files: [{ file: name, text: await scriptFile(script, smooth) }] };
      const picture = pictures.find((p) => p.file === name);
      if (picture) {
        const c = await paintPicture(picture);
        const type = name.endsWith('.png') ? 'image/png' : 'image/webp';
        return { files: [{ file: name, data: await encode(c, type, picture.quality ?? 0.9) }] };
      }
      const recipe = sheets.find((s) => s.key === name);
      if (!recipe) throw new Error(`there is no sheet ${name}`);
      const files: FileOut[] = [];
      const { facts } = recipe;
      const { folder } = facts;
      const finished = await finish(bare ? { ...recipe, layers: {} } : recipe, easelFor(smooth));
      for (const { key, entry, pictures: made } of withTwins(finished, facts.half)) {
        const stem = key === name ? (facts.file ?? key) : key;
        files.push({ file: `${folder}/${stem}.atlas.js`, text: atlasFile(key, entry) });
        for (const [file, c] of Object.entries(made)) {
          files.push({ file: `${folder}/${file}.webp`, data: await encode(c, 'image/webp', 0.95) });
        }
      }
      const layers = Object.fromEntries(finished.slice(1).map(({ key, entry }) => [key.slice(name.length + 1), entry]));
      return { files, sheet: { facts, entry: finished[0].entry, layers } };
    },
  };
  Object.assign(window, { press });
}
