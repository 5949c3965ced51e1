// Counts graphics memory, and frees what the previous rounds left when a game begins.
// Phones kill a web view that holds too much, so nothing waits for the garbage collector.
import { sleep } from '../../../shared/time';
import { G3 } from '../g3';
import { load } from '../load';
import type { Asset, Drawable, Round, Sheet } from '../types';
import { bytesApart } from './apart';
import { atlases, forgetSheets, hasPictures, heroPath, loadedSheets } from './atlas';
import { currentOwner, images, isMarked, markUse, setOwner, survives } from './pictures';

const MEASURE_EVERY = 250;

// ── Every surface the page makes ────────────────────────────────────────────

interface SurfaceRef {
  deref(): HTMLCanvasElement | undefined;
}
/** Web views older than 2021 have no weak references: there, surfaces are neither counted nor freed. */
const { WeakRef: Weak } = globalThis as { WeakRef?: new (surface: HTMLCanvasElement) => SurfaceRef };

/** Every surface that the page has made, held weakly: the list keeps none of them alive. */
let surfaces: SurfaceRef[] = [];
/** The game that was on the stage when the surface was made. */
const madeFor = new WeakMap<HTMLCanvasElement, string>();
/** Surfaces that were counted with the sheets or the picture cache: `canvases` must not count them again. */
const registered = new WeakSet<Drawable>();
/** Surfaces of the interface, and those the engine keeps for the page's life. */
const uncounted = new WeakSet<HTMLCanvasElement>();
const kept = new WeakSet<HTMLCanvasElement>();

/** Marks a surface of the engine's own, which is never freed. */
export function keepSurface(surface: HTMLCanvasElement): HTMLCanvasElement {
  kept.add(surface);
  return surface;
}

/** A phone may take graphics memory back, for instance during a call: then every painted surface is blank. */
const wiped = () => G3.shell.wiped();

function trackSurfaces(Ref: NonNullable<typeof Weak>): void {
  const create = document.createElement;
  document.createElement = function (this: Document, ...args: Parameters<typeof create>) {
    const el = create.apply(this, args);
    if (el instanceof HTMLCanvasElement) {
      surfaces.push(new Ref(el));
      el.addEventListener('contextlost', wiped);
      const game = currentOwner();
      if (game) madeFor.set(el, game);
    }
    return el;
  } as typeof create;
}

if (typeof document !== 'undefined' && Weak) trackSurfaces(Weak);

// ── Counting ────────────────────────────────────────────────────────────────

const bytes = (d: Drawable) =>
  ((d as HTMLImageElement).naturalWidth || d.width) * ((d as HTMLImageElement).naturalHeight || d.height) * 4;

const megabytes = (n: number) => Math.round((n / 1048576) * 10) / 10;

function addSheet(all: Set<Drawable>, sheet: Sheet): void {
  if (sheet.img) all.add(sheet.img);
  if (sheet.maskImg) all.add(sheet.maskImg);
  for (const piece of sheet._apart?.values() ?? []) all.add(piece);
  for (const color in sheet._tints) all.add(sheet._tints[color]!);
}

/** Every drawable that the sheets and the picture cache hold. */
function heldDrawables(withImages = true): Set<Drawable> {
  const all = new Set<Drawable>();
  for (const name in atlases) addSheet(all, atlases[name]!);
  if (withImages) for (const key in images) all.add(images[key]!);
  return all;
}

function decoded(): number {
  let sum = bytesApart();
  for (const drawable of heldDrawables()) {
    registered.add(drawable);
    sum += bytes(drawable);
  }
  return sum;
}

function canvases(): number {
  let sum = 0;
  surfaces = surfaces.filter((ref) => {
    const surface = ref.deref();
    if (!surface) return false;
    if (surface === G3.gfx.canvas || registered.has(surface) || uncounted.has(surface)) return true;
    if (surface.parentNode && surface.closest('[data-ui]')) uncounted.add(surface);
    else sum += surface.width * surface.height * 4;
    return true;
  });
  return sum;
}

const peak = { bytes: 0, round: null as Round | null, at: 0 };

function measure(): void {
  const round = G3.run?.round;
  if (!round) return;
  if (round !== peak.round) {
    peak.bytes = 0;
    peak.round = round;
  }
  peak.bytes = Math.max(peak.bytes, decoded() + canvases());
  markOwn();
}

/** Pictures that a game has put into the cache by itself are counted as used by that game. */
function markOwn(): void {
  for (const key in images) if (!isMarked(key)) markUse(key);
}

/** Asked in every frame. The count itself waits until the frame has gone to the screen. */
export function memTick(): void {
  const now = performance.now();
  if (G3.run?.round === peak.round && now - peak.at < MEASURE_EVERY) return;
  peak.at = now;
  void sleep().then(measure);
}

export const memoryMB = () => megabytes(decoded());

export function canvasMB(): number {
  decoded();
  return megabytes(canvases());
}

/** The peak of the current round, or of the last one. */
export function totalMB(): number {
  measure();
  return megabytes(peak.bytes);
}

// ── Freeing ─────────────────────────────────────────────────────────────────

function release(drawable: Drawable | null): void {
  if (drawable instanceof HTMLCanvasElement) {
    drawable.width = 0;
    drawable.height = 0;
  } else if (drawable && 'close' in drawable) drawable.close();
}

function releaseSheet(sheet: Sheet): void {
  const pictures = new Set<Drawable>();
  addSheet(pictures, sheet);
  pictures.forEach(release);
  sheet._apart = null;
  sheet.img = null;
  sheet.maskImg = null;
  sheet._tints = {};
  sheet._look = null;
  if (atlases[sheet.name] === sheet) delete atlases[sheet.name];
}

/** Frees the previous game's sheets and pictures, except what the new one needs or has used before. */
function leave(id: string, assets: Asset[]): number {
  const needed = new Set<string>();
  for (const asset of assets) {
    const path = typeof asset === 'string' ? asset : asset.data ? null : asset.src;
    if (path) needed.add(path).add(heroPath(path));
  }
  const stays = (key: string) => needed.has(key) || survives(key, id);
  let freed = 0;

  // One sheet may have been loaded under two paths.
  const staying = new Set([...loadedSheets].flatMap(([path, sheets]) => (stays(path) ? sheets : [])));
  for (const [path, sheets] of [...loadedSheets]) {
    if (stays(path)) continue;
    for (const sheet of sheets) {
      if (staying.has(sheet) || !hasPictures(sheet)) continue;
      releaseSheet(sheet);
      freed++;
    }
    forgetSheets(path);
  }

  const inSheets = heldDrawables(false);
  for (const key of Object.keys(images)) {
    if (stays(key)) continue;
    const drawable = images[key]!;
    delete images[key];
    load.forget(key);
    if (!inSheets.has(drawable)) release(drawable);
    freed++;
  }
  return freed;
}

/** Every round builds its surfaces afresh: what earlier rounds made and nobody holds is dead. */
function releaseLoose(): number {
  const held = heldDrawables();
  let freed = 0;
  for (const ref of surfaces) {
    const surface = ref.deref();
    if (!surface?.width || !surface.height || !madeFor.has(surface)) continue;
    if (held.has(surface) || kept.has(surface) || surface.isConnected || surface === G3.gfx.canvas) continue;
    release(surface);
    freed++;
  }
  return freed;
}

/** The last game that was on the stage, also while the hub is shown. */
let entered: string | null = null;

/** Called before a game's assets are loaded; tells how many sheets, pictures and surfaces were freed. */
export function enter(id: string, assets: Asset[] = []): number {
  const before = entered;
  entered = id;
  markOwn();
  setOwner(id);
  if (before === null) return 0;
  return (before === id ? 0 : leave(id, assets)) + releaseLoose();
}

/** Back in the hub: what is loaded from now on belongs to no game and stays. */
export function rest(): void {
  markOwn();
  setOwner(null);
}

export const game = () => entered;
