// What stands still: the stadium behind the game's surface, and the pitch and the goal, two layers for each layout.

import { sleep } from '../../../shared/time';
import type { Ctx2D, Drawable, Rect } from '../../kit/contract';
import { bake, free, takePicture } from '../../kit/sheets';
import { FOLDER } from '../common/folder';
import { type Layout, M, MOUTH } from './layout';
import type { Match } from './match';
import { drawFrame, drawPitch } from './pitch';
import type { Look } from './settings';
import { PICTURES } from './trials';
import type { Scene, Still } from './wardrobe';

/** A picture and its place on the screen that it was painted for. */
type ViewLayer = Rect & { image: string };

interface KeeperView {
  /** The goal on that screen. */
  ref: Pick<Layout, 'cx' | 'gw' | 'gy1'>;
  layers: Record<string, ViewLayer | undefined>;
}

declare global {
  var FB_KEEPER_VIEW: KeeperView | undefined;
}

type Layers = NonNullable<Parameters<Match['ctx']['bg']['set']>[0]>;

const VEILS: Record<string, string | undefined> = {
  rain: 'linear-gradient(rgba(12,20,38,.62),rgba(12,20,38,.38) 70%,rgba(12,20,38,.2))',
  snow: 'linear-gradient(rgba(196,214,240,.34),rgba(232,240,255,.18))',
};
/** The stadium's picture, and the horizon in it. */
const STADIUM = { w: 1080, h: 2340, horizon: 1128 };

function setBg({ ctx, L, look }: Match): void {
  const { GOLD, WX, THV, DREAM } = look;
  const gold = GOLD ? ' is-gold' : '';
  const sc = Math.max(0.55, (L.yH - 110) / 345);
  const moreLights = { className: 'fb-lights', depth: 0.04, opacity: 0.8 };
  const layers: Layers = [
    { className: `fb-sky${gold}` },
    {
      src: `${FOLDER}bg-keeper${GOLD ? '-gold' : ''}.webp`,
      depth: 0.15,
      size: '100% 100%',
      w: `${Math.round(STADIUM.w * sc)}px`,
      h: `${Math.round(STADIUM.h * sc)}px`,
      left: Math.round((L.W - STADIUM.w * sc) / 2),
      top: Math.round(L.yH + 2 - STADIUM.horizon * sc),
    },
  ];
  for (const css of [WX && VEILS[WX], THV?.sky]) if (css) layers.push({ css });
  if (DREAM) {
    const color = DREAM.color || '#e8463a';
    layers.push({ css: `linear-gradient(${color}66,${color}00 60%)` }, moreLights);
  }
  layers.push({ className: `fb-lights${gold}`, depth: 0.04 });
  if (THV?.lights) layers.push(moreLights);
  ctx.bg.set(layers);
}

/** A view picture at its place on this screen. */
type Placed = Rect & { picture: Drawable };

const kvDraw = (g: Ctx2D, { picture, x, y, w, h }: Placed): void => g.drawImage(picture, x, y, w, h);

/** A layer as wide as the screen with its margins, painted in screen coordinates. */
function bakeLayer(
  { m, sheets, SL }: Scene,
  name: Still,
  top: number,
  bottom: number,
  paint: (g: Ctx2D) => void,
): void {
  const d = Math.min(2, m.ctx.gfx.dpr || 1);
  const box = (SL[name] = { x: -M, y: top, w: m.L.W + 2 * M, h: bottom - top });
  bake(sheets, name, box.w * d, box.h * d, (g) => {
    g.setTransform(d, 0, 0, d, M * d, -top * d);
    paint(g);
  });
}

/** Without its picture each layer is drawn by code. */
function bakePitch(sc: Scene, picture?: Placed): void {
  const { L, look } = sc.m;
  bakeLayer(sc, 'pitch', L.yH - 1, L.H + M, (g) => {
    if (picture) kvDraw(g, picture);
    else drawPitch(g, sc.m);
    if (!look.THV?.grass) return;
    g.fillStyle = look.THV.grass;
    g.fillRect(-M, 0, L.W + 2 * M, L.H + M);
  });
}

function bakeFrame(sc: Scene, picture?: Placed): void {
  const { L } = sc.m;
  if (!picture) bakeLayer(sc, 'frame', L.gy0 - 0.2 * L.H, L.H + M, (g) => drawFrame(g, sc.m));
  else bakeLayer(sc, 'frame', Math.floor(picture.y), Math.ceil(picture.y + picture.h) + 1, (g) => kvDraw(g, picture));
}

function layerNames({ GOLD, WX }: Look): string[] {
  if (GOLD) return ['pitch-gold', 'frame-gold'];
  if (WX === 'snow') return ['pitch-snow', 'frame-snow'];
  return [WX === 'rain' ? 'pitch-rain' : 'pitch-club', 'frame-club'];
}

/** The pictures suit only a goal whose height the screen has not cut. */
const kvOK = (L: Layout): boolean => Math.abs(L.gh - L.gw / MOUTH) < 0.5;

/** The pitch's picture and the goal's: both, or none. The caller frees them. */
async function kvLoad({ m: { L, look }, sheets }: Scene): Promise<Placed[]> {
  const view = globalThis.FB_KEEPER_VIEW;
  if (!view || !kvOK(L)) return [];
  const { ref } = view;
  const k = L.gw / ref.gw;
  const place = async (name: string): Promise<Placed | null> => {
    const layer = view.layers[name];
    const picture = layer && (await takePicture(sheets, PICTURES + layer.image));
    if (!picture) return null;
    const { x, y, w, h } = layer;
    return { picture, x: L.cx + (x - ref.cx) * k, y: L.gy1 + (y - ref.gy1) * k, w: w * k, h: h * k };
  };
  const [pitch, frame] = await Promise.all(layerNames(look).map(place));
  if (pitch && frame) return [pitch, frame];
  free((pitch ?? frame)?.picture);
  return [];
}

/** The dark that closes in before the boss's shot, at half the screen's size. */
function bakeTension({ m, sheets }: Scene): void {
  const [w, h] = [m.L.W / 2, m.L.H / 2];
  bake(sheets, 'tension', w, h, (g) => {
    const dark = g.createRadialGradient(w / 2, h / 2, 0.25 * h, w / 2, h / 2, 0.75 * h);
    dark.addColorStop(0, 'rgba(2,4,10,0)');
    dark.addColorStop(1, 'rgba(2,4,10,.7)');
    g.fillStyle = dark;
    g.fillRect(0, 0, w + 1, h + 1);
  });
}

/** So many ms the view waits for its pictures before it is drawn by code for the time being. */
const PATIENCE = 400;

async function buildStatic(sc: Scene): Promise<void> {
  const request = ++sc.SL.request;
  /** One surface to a task: together they hold up the intro. A newer layout, or the round's end, drops the rest. */
  const inSlices = async (...jobs: (() => void)[]) => {
    for (const job of jobs) {
      await sleep();
      if (request === sc.SL.request && !sc.sheets.gone) job();
    }
  };
  const layers = ([pitch, frame]: Placed[]) =>
    inSlices(
      () => bakePitch(sc, pitch),
      () => bakeFrame(sc, frame),
    );

  // One request after another, so that quick resizes don't load and decode all their pictures at once.
  const coming = sc.viewLoad.then(() => kvLoad(sc));
  sc.viewLoad = coming;
  // After a resize the old layers no longer fit: the view is drawn by code at once, without waiting for the pictures.
  const early = await Promise.race([coming, sleep(request === 1 ? PATIENCE : 0)]);
  if (!early?.length) await layers([]);
  const pictures = await coming;
  if (pictures.length) await layers(pictures);
  for (const { picture } of pictures) free(picture);
  await inSlices(() => bakeTension(sc));
}

/** For a new round and after every resize. */
export function buildView(sc: Scene): Promise<void> {
  setBg(sc.m);
  return buildStatic(sc);
}
