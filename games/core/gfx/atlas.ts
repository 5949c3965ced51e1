// Sprite sheets: atlas files, their pictures and masks, recoloured copies, frames and animations.

import { sleep } from '../../../shared/time';
import { anchorOf } from '../../kit/anchor';
import { drawFrame, maskOf } from '../../kit/frame';
import { recolored } from '../../kit/recolor';
import { G3 } from '../g3';
import { bringAhead, load } from '../load';
import type {
  AnimPlayer,
  AtlasEntry,
  AtlasOptions,
  Ctx2D,
  Drawable,
  Frame,
  Point,
  Rect,
  Sheet,
  SpriteOptions,
} from '../types';
import { paintApart } from './apart';
import { cutApart, loadApart, loadDecoded, markUse } from './pictures';

/** Every sheet whose pictures are loaded, by name; the last one loaded under a name is the one drawn. */
export const atlases: Record<string, Sheet> = Object.create(null);

/** Recoloured copies made while a round was being played. */
export const late = { tints: 0 };

// ── The stage's second hero ─────────────────────────────────────────────────

const HERO_SHEETS = new RegExp(
  '^assets/rivodezod/(' +
    'sh-(dance|trapeze2?|catcher|look-(body|items2?)|spray|run|sing|cel-(heart|wave|own)' +
    '|spray-cel-(bow|spin|jump|wave|heart)|trapeze-cel-(bow|spin|heart|wave|jump|own))' +
    '(-costume|-costume-shine|-cape|-shoes)?(-half)?\\.atlas\\.js)$',
);

export function heroPath(path: string): string {
  return G3.meta?.hero?.() === 'rivodezod' ? path.replace(HERO_SHEETS, 'assets/rivodezod-hero/$1') : path;
}

// ── Reading atlas files ─────────────────────────────────────────────────────

/** One read per path for the page's life. */
const reads = new Map<string, Promise<Sheet[]>>();
/** Atlas files run one at a time, so that what is new in `ATLAS` is the running file's. */
let queue: Promise<unknown> = Promise.resolve();
/** Key of `ATLAS` → the atlas file that gave it. */
const givenBy = new Map<string, string>();
let reruns = 0;

const table = (): Record<string, AtlasEntry> => (globalThis.ATLAS ??= {});

/** The keys of `ATLAS` that are this file's: its own name, else what it wrote under another one. */
function pickAtlas(file: string, before: Record<string, AtlasEntry>): string[] {
  const now = table();
  const name = file.replace(/^.*\//, '').replace(/\.atlas\.js$/, '');
  if (now[name]) {
    const isNew = now[name] !== before[name];
    const isOurs = !givenBy.has(name) || givenBy.get(name) === file;
    return isNew || isOurs ? [name] : [];
  }
  return Object.keys(now).filter((key) => now[key] !== before[key] && !givenBy.has(key));
}

async function runAtlas(path: string, asked: string): Promise<Sheet[]> {
  let file = path;
  let before = { ...table() };
  try {
    await load.script(path);
  } catch (error) {
    if (path === asked) throw error;
    console.warn(`лист героя не найден: ${path} — беру ${asked}`);
    file = asked;
    await load.script(asked);
  }
  let keys = pickAtlas(file, before);
  if (!keys.length) {
    // The file ran before, and its entry has been removed or replaced. Under an address with a mark it runs again.
    before = { ...table() };
    await load.script(`${file}#g3-${++reruns}`);
    keys = pickAtlas(file, before);
  }
  if (!keys.length) console.warn(`в скрипте нет листа: ${file}`);
  return keys.map((name) => {
    givenBy.set(name, file);
    const entry = table()[name]! as Sheet;
    entry.name = name;
    entry.base = file.slice(0, file.lastIndexOf('/') + 1);
    entry._tints ??= {};
    entry._look ??= null;
    entry._small ??= null;
    return entry;
  });
}

function readAtlas(path: string, asked = path): Promise<Sheet[]> {
  let read = reads.get(path);
  if (!read) {
    // The files run one after another, but are fetched together.
    bringAhead(path);
    read = queue.then(() => runAtlas(path, asked));
    queue = read.catch(() => {});
    reads.set(path, read);
  }
  return read;
}

/** Only the frame data: for games that paint smaller surfaces of their own. */
export async function atlasData(path: string): Promise<Sheet | null> {
  try {
    return (await readAtlas(heroPath(path), path))[0] ?? null;
  } catch {
    return null;
  }
}

// ── Loading sheets ──────────────────────────────────────────────────────────

const loads = new Map<string, Promise<Sheet | Sheet[]>>();
/** Path → the sheets it loaded, for their release when another game begins. */
export const loadedSheets = new Map<string, Sheet[]>();

export function forgetSheets(path: string): void {
  loads.delete(path);
  loadedSheets.delete(path);
}

function loadMask(sheet: Sheet) {
  const path = maskOf(sheet);
  return loadDecoded(path).catch(() => {
    console.warn(`маска не загрузилась: ${path} (лист ${sheet.name} без перекраски)`);
    return null;
  });
}

export const hasPictures = (sheet: Sheet): boolean => !!(sheet.img ?? sheet._apart);

async function loadPictures(sheet: Sheet, o: AtlasOptions): Promise<void> {
  const path = sheet.base + sheet.image;
  const masked = sheet.mask || o.mask;
  sheet._apart = o.apart && !masked ? await loadApart(path, sheet.frames) : null;
  if (sheet._apart) return;
  const [img, maskImg] = await Promise.all([loadDecoded(path), masked ? loadMask(sheet) : null]);
  sheet._apart = o.apart && !maskImg ? await cutApart(img, sheet.frames) : null;
  sheet.img = sheet._apart ? null : img;
  sheet.maskImg = maskImg;
}

/** For a sheet that was loaded without its mask. */
export async function addMask(sheet: Sheet): Promise<void> {
  sheet.maskImg = await loadMask(sheet);
}

async function loadSheets(path: string, asked: string, options: AtlasOptions): Promise<Sheet | Sheet[]> {
  const sheets = await readAtlas(path, asked);
  await Promise.all(
    sheets.map(async (sheet) => {
      // The same sheet may have come under another path.
      if (!hasPictures(sheet)) await loadPictures(sheet, options);
      atlases[sheet.name] = sheet;
    }),
  );
  loadedSheets.set(path, sheets);
  return sheets.length === 1 ? sheets[0]! : sheets;
}

/** Makes the sheet's copy in a colour, apart from the page's thread where that can be done. */
async function tintAhead(sheet: Sheet, color: string): Promise<void> {
  const { base, image, frames, _tints } = sheet;
  if (_tints[color] || !sheet.maskImg) return;
  const wanted = () => hasPictures(sheet) && !_tints[color];
  const made = await paintApart({ image: base + image, frames, passes: [{ color, mask: maskOf(sheet) }], wanted });
  if (!made) {
    // One colour to a task: several at once would hold up the page.
    await sleep();
    recolor(sheet.name, color);
  } else if (wanted()) _tints[color] = made[0]!;
  else made[0]!.close();
}

export function loadAtlas(asked: string, options: AtlasOptions = {}): Promise<Sheet | Sheet[]> {
  const path = heroPath(asked);
  markUse(path);
  let loading = loads.get(path);
  if (!loading) {
    loading = loadSheets(path, asked, options);
    loads.set(path, loading);
  }
  if (!options.tints?.length) return loading;
  // Also for a sheet that is there already: a new colour must not wait until the round draws it.
  return loading.then(async (loaded) => {
    for (const sheet of [loaded].flat()) {
      await Promise.all(options.tints!.map((color) => tintAhead(sheet, color)));
    }
    return loaded;
  });
}

export const atlas = (name: string): Sheet | null => atlases[name] ?? null;
export const has = (name: string): boolean => name in atlases;

export function frameSize(name: string, frame: number): { w: number; h: number } | null {
  const f = atlases[name]?.frames[frame];
  return f ? { w: f.w, h: f.h } : null;
}

// ── Recolouring ─────────────────────────────────────────────────────────────

export function recolor(name: string, color: string): Drawable | null {
  const sheet = atlases[name];
  if (!sheet?.img) return null;
  if (!sheet.maskImg) return sheet.img;
  const ready = sheet._tints[color];
  if (ready) return ready;
  if (G3.run?.phase === 'play') late.tints++;
  return (sheet._tints[color] = recolored(sheet.img, sheet.maskImg, color));
}

/** Makes the copies ahead of play. */
export function prepareTint(name: string, colors?: string | string[] | null): (Drawable | null)[] {
  return colors ? [colors].flat().map((color) => recolor(name, color)) : [];
}

// ── Drawing ─────────────────────────────────────────────────────────────────

const NONE: SpriteOptions = {};
const at: Point = { x: 0, y: 0 };

/** The picture that a frame lies on, in this colour. */
export const pictureOf = (sheet: Sheet, f: Frame, color?: string | null): Drawable | null =>
  sheet._apart?.get(f) ?? (color ? recolor(sheet.name, color) : sheet.img);

/** Where the frame lies on that picture. */
export const placeOf = (sheet: Sheet, f: Frame): Rect => (sheet._apart ? { x: 0, y: 0, w: f.w, h: f.h } : f);

export function sprite(g: Ctx2D, name: string, frame: number, x: number, y: number, o: SpriteOptions = NONE): boolean {
  const sheet = atlases[name];
  const f = sheet?.frames[Math.trunc(frame)];
  const picture = f && pictureOf(sheet!, f, o.color);
  if (!picture) return false;
  const { alpha, scale = 1 } = o;
  const before = alpha === undefined ? 1 : g.globalAlpha;
  if (alpha !== undefined) {
    if (!(alpha > 0)) return true;
    g.globalAlpha = Math.min(1, before * alpha);
  }
  anchorOf(f, o.ax ?? f.ax, o.ay ?? f.ay, at);
  const kx = scale * (o.sx ?? 1);
  drawFrame(g, picture, placeOf(sheet!, f), x, y, at.x, at.y, o.mirror ? -kx : kx, scale * (o.sy ?? 1), o.rot ?? 0);
  if (alpha !== undefined) g.globalAlpha = before;
  return true;
}

export function anim(name: string, first: string, o: { loop?: boolean; fps?: number } = {}): AnimPlayer {
  const player: AnimPlayer = {
    name,
    anim: first,
    frames: [0],
    i: 0,
    t: 0,
    fps: 12,
    loop: true,
    done: false,
    frame: 0,
    onDone: null,

    play(next, loop, fps) {
      const sheet = atlases[name];
      const frames = sheet?.anims?.[next] as number[] | undefined;
      if (sheet && !frames) console.error(`${name} has no animation ${next}`);
      player.anim = next;
      player.frames = frames?.length ? frames : [0];
      player.fps = fps ?? o.fps ?? sheet?.fps?.[next] ?? 12;
      player.loop = loop !== false;
      player.i = 0;
      player.t = 0;
      player.done = false;
      player.frame = player.frames[0]!;
      return player;
    },

    update(dt) {
      if (player.done) return;
      const { frames } = player;
      player.t += dt;
      const position = Math.floor(player.t * player.fps);
      player.i = player.loop ? position % frames.length : Math.min(position, frames.length - 1);
      player.frame = frames[player.i]!;
      if (player.loop || position < frames.length) return;
      player.done = true;
      player.onDone?.(player);
    },
  };
  return player.play(first, o.loop, o.fps);
}
