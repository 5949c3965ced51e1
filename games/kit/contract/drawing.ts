// The drawing contracts: sprite sheets as their files write them, and what the graphics offer.
import type { Layer } from '../../../shared/wardrobe';

export type Ctx2D = CanvasRenderingContext2D;
/** What the engine draws from: a decoded bitmap, an off-screen surface or a picture element. */
export type Drawable = ImageBitmap | HTMLCanvasElement | HTMLImageElement;
export type Point = { x: number; y: number };
export type Rect = { x: number; y: number; w: number; h: number };

// ── Sprite sheets ───────────────────────────────────────────────────────────

/** Point on a hero's frame: x, y, angle in degrees, visibility 0 to 1; `mouth` has no angle. */
type FramePoint = number[];

export interface Frame extends Rect {
  /** Anchor in pixels from the frame's top left corner (a fraction only by the rule of `anchorOf`). */
  ax?: number;
  ay?: number;
  /** Second pin: the hands' grip. */
  hx?: number;
  hy?: number;
  /** Third pin: the centre of mass. */
  cx?: number;
  cy?: number;
  /** The spray can's nozzle. */
  nx?: number;
  ny?: number;
  /** Beam angle of a spotlight head, degrees, 90 points down. */
  ang?: number;
  /** Pixels per metre of this frame where the frames of a sheet differ. */
  ppm?: number;
  /** Field for the score plate in a judge's frame. */
  card?: Rect;
  pts?: Record<string, FramePoint>;
}

/** One sheet as its atlas file writes it into the page-level table `ATLAS`. */
export interface AtlasEntry {
  /** The sheet's picture, relative to the atlas file's folder. */
  image: string;
  /** Picture of the same size, white where the recolouring colour goes. */
  mask?: string;
  frames: Frame[];
  /** Animation → frames. In a football colour layer: frame i of the base sheet → layer frames drawn over it. */
  anims?: Record<string, number[] | number[][]>;
  fps?: Record<string, number>;
  /** Pixels per metre of the model. */
  ppm?: number;
  /** The sheet this one belongs to; with `layer` it marks a football colour layer. */
  of?: string;
  layer?: string;
  note?: string;

  // Carried for single games and the hero card; the engine doesn't read them.
  kit?: string;
  ref?: string;
  view?: string;
  item?: string;
  loop?: number[];
  /** Per frame the box of the shirt number (x, y, w, h, visibility), 0 when it isn't visible. */
  num?: (number[] | 0)[];
  /** Per frame the left and the right hand. */
  hand?: number[][][];
  prop?: string;
  ball?: number[];
  emb?: number[][];
  emb_px?: number;
  bg?: string;
  place?: number[][];
  views?: Record<string, Record<string, number>>;
  k?: number;
  pts?: Record<string, number[]>;
  band?: number;
  judges?: Record<string, Record<string, unknown>>;
  items?: unknown;
  slots?: unknown;
  themes?: unknown;
  lines?: unknown;
}

/** Item layer loaded over a hero's sheet. */
export interface LookLayer {
  name: string;
  layer: Layer;
  /** Colour by mask, or null when the layer is painted in its own colours. */
  color: string | null;
  half: boolean;
  /** Scale of the layer against the hero's sheet. */
  k: number;
}

/** Small item pinned to a point of the hero's frame. */
export interface SmallItem {
  item: string;
  anim: string;
  point: string;
  /** Drawn only while the hero holds a microphone. */
  mic: boolean;
}

/** A table entry with its pictures loaded. */
export interface Sheet extends AtlasEntry {
  name: string;
  /** Folder of the atlas file with a trailing "/". */
  base: string;
  img: Drawable | null;
  maskImg: Drawable | null;
  /** Each frame's own picture, in place of `img`, when the sheet was loaded `apart`. */
  _apart?: Map<Frame, Drawable> | null;
  /** Colour text → recoloured copy of the whole sheet. */
  _tints: Record<string, Drawable>;
  _look: LookLayer[] | null;
  _small: SmallItem[] | null;
}

export interface AtlasOptions {
  /** Look for a mask by its default name when the entry names none. */
  mask?: boolean;
  /** Colours whose copies are made as soon as the sheet is loaded. */
  tints?: string[];
  /**
   * Keep a picture for each frame and let the whole one go: a browser that is handed more than about 32 MB of pictures
   * in one frame stops the script to paint them. For a large sheet without a mask that only `sprite` and
   * `spriteLook` draw.
   */
  apart?: boolean;
}

/** One colour laid on a sheet. A mask is a file's path, its place in a list of files, or the picture itself. */
export interface Pass<Mask = string> {
  color: string;
  /** White where the colour goes. */
  mask: Mask;
  /** Its white is taken out of the mask: the stripes of a kit. */
  except?: Mask;
  way?: DyeWay;
}

/**
 * How a colour is laid on, when the sheet's shading isn't simply multiplied by it. With `hue` the cloth takes the
 * colour's hue and keeps its own light and shadow; with `gold` it also shines.
 */
export type DyeWay = 'hue' | 'gold';

/** A part of a sheet, and its place on a surface. */
export type Piece = [from: Rect, to: Rect];

/** What can be done with a sheet apart from the page's thread. */
export interface ApartOrder {
  /** Path of the sheet's picture. */
  image: string;
  frames: Frame[];
  passes?: readonly Pass[];
  /** The picture to paint; the sheet as it lies when absent. */
  layout?: { w: number; h: number; parts: Piece[] };
  /** Parts to get as pictures of their own, in place of one. */
  cuts?: Rect[];
  /** Asked just before painting: false when the pictures are no longer needed, as after the round's end. */
  wanted(): boolean;
}

export interface SpriteOptions {
  scale?: number;
  sx?: number;
  sy?: number;
  /** Radians, clockwise on screen. */
  rot?: number;
  mirror?: boolean;
  alpha?: number;
  /** Draws the recoloured copy for this colour. */
  color?: string | null;
  ax?: number;
  ay?: number;
}

export interface LookSpriteOptions extends SpriteOptions {
  /** Anchor every frame at its grip ("h") or its centre of mass ("c"). */
  pin?: 'h' | 'c';
  /** The hero holds a microphone in this pose. */
  mic?: boolean;
}

export interface AnimPlayer {
  name: string;
  anim: string;
  frames: number[];
  i: number;
  t: number;
  fps: number;
  loop: boolean;
  done: boolean;
  /** The frame to draw with `sprite`. */
  frame: number;
  onDone: ((player: AnimPlayer) => void) | null;
  play(name: string, loop?: boolean, fps?: number): AnimPlayer;
  update(dt: number): void;
}

// ── The namespace ───────────────────────────────────────────────────────────

export interface TextOptions {
  size?: number;
  font?: 'display' | 'body';
  weight?: number | string;
  align?: CanvasTextAlign;
  base?: CanvasTextBaseline;
  color?: string;
  stroke?: string;
  strokeW?: number;
  shadow?: string;
  shadowBlur?: number;
  alpha?: number;
}

/** One layer behind the main drawing surface. */
export interface BgLayer {
  src?: string;
  /** A background in CSS notation; it replaces the picture. */
  css?: string;
  className?: string;
  /** 0 stays fixed, 1 moves fully with the camera. */
  depth?: number;
  w?: string;
  h?: string;
  /** A number is pixels. */
  left?: number | string;
  top?: number | string;
  size?: string;
  pos?: string;
  repeat?: string;
  opacity?: number;
  blend?: string;
}

export interface Background {
  layers: { el: HTMLElement; depth: number }[];
  set(layers?: BgLayer[] | null): { el: HTMLElement; depth: number }[] | undefined;
  camera(x: number, y: number): void;
  /** A game may put a surface of its own into the layer; it then moves with that layer. */
  layer(i: number): HTMLElement | null;
  clear(): void;
}

export interface Gfx {
  /** Stage size in layout pixels. */
  W: number;
  H: number;
  dpr: number;
  canvas: HTMLCanvasElement;
  g: Ctx2D;
  /** Picture cache; a game puts surfaces of its own here under "<game>:<name>" so that they are counted and freed. */
  images: Record<string, Drawable>;
  bg: Background;
  setup(canvas: HTMLCanvasElement, bgNode: HTMLElement): void;
  resize(w: number, h: number): void;
  begin(): void;
  decode(img: HTMLImageElement | HTMLCanvasElement): Promise<Drawable>;
  loadImage(path: string): Promise<Drawable>;
  image(path: string): Drawable | null;
  /** Null where this web view can't do it, or a picture is missing: then the page does it itself. */
  paintApart(order: ApartOrder): Promise<ImageBitmap[] | null>;
  memoryMB(): number;
  canvasMB(): number;
  totalMB(): number;
  enter(id: string, assets?: Asset[]): number;
  /** Back in the hub: what is loaded from now on belongs to no game and is never freed. */
  rest(): void;
  game(): string | null;
  text(g: Ctx2D, text: string | number, x: number, y: number, o?: TextOptions): void;
  textWidth(words: string, size: number, font?: 'display' | 'body'): number;
  rrect(g: Ctx2D, x: number, y: number, w: number, h: number, r: number): void;
  glow(g: Ctx2D, x: number, y: number, r: number, color: string, alpha?: number): void;

  atlases: Record<string, Sheet>;
  /** Recoloured copies made while a round was being played; 0 in a healthy game. */
  readonly lateTints: number;
  loadAtlas(path: string, o?: AtlasOptions): Promise<Sheet | Sheet[]>;
  atlasData(path: string): Promise<Sheet | null>;
  heroPath(path: string): string;
  atlas(name: string): Sheet | null;
  has(name: string): boolean;
  frameSize(name: string, frame: number): { w: number; h: number } | null;
  recolor(name: string, color: string): Drawable | null;
  prepareTint(name: string, colors?: string | string[] | null): (Drawable | null)[];
  sprite(g: Ctx2D, name: string, frame: number, x: number, y: number, o?: SpriteOptions): boolean;
  anim(name: string, anim: string, o?: { loop?: boolean; fps?: number }): AnimPlayer;

  layersOf(name: string): string;
  loadLook(name: string, items: string[], o?: { half?: boolean }): Promise<LookLayer[]>;
  spriteLook(g: Ctx2D, name: string, frame: number, x: number, y: number, o?: LookSpriteOptions): void;
}

interface AssetRecord extends AtlasOptions {
  src: string;
  /** Only the frame data of a sheet, without its picture. */
  data?: boolean;
  /** Name of a sound sample. */
  name?: string;
}

export type Asset = string | AssetRecord;
