// What outlives the round: the photo for the portfolio, and the signature being painted again.
import { isNumber, isRecord } from '../../../../shared/values';
import type { Ctx2D, Drawable } from '../../../kit/contract';
import { free } from '../../../kit/sheets';
import { newSurface } from '../../../kit/surface';
import type { Snap } from '../mural';
import { OFF } from '../settings';
import { drawCan } from './cans';
import { HELD } from './guides';
import { dab, tagDab } from './paint';
import { drawPaint, onScreen } from './render';
import type { Scene } from './scene';
import { drawSurface } from './surface';
import { drawBareWall } from './wall';

/** Stored with a record. */
interface ClipData {
  v: 1;
  /** The screen it was painted on, and the band of it that `img` shows. */
  w: number;
  h: number;
  y0: number;
  hh: number;
  /** The painting before its signature, as a data address; empty when it was too large or could not be made. */
  img: string;
  /** x, y, x, y … of the signature's dabs. */
  tag: number[];
}
export type Recorded = ClipData & { picture: Drawable | null };

const WEBP = 'data:image/webp';
const LONGEST_IMG = 15_500;
const PHOTO_SIDE = 192;

/** Null for a picture from another origin: a surface that it was drawn on can never be read again. */
function readable(picture: Drawable | null): Drawable | null {
  if (!picture) return null;
  const probe = newSurface(1, 1);
  try {
    const g = probe.getContext('2d')!;
    g.drawImage(picture, 0, 0, 1, 1, 0, 0, 1, 1);
    g.getImageData(0, 0, 1, 1);
    return picture;
  } catch {
    return null;
  } finally {
    free(probe);
  }
}

function bandOf({ m: { L } }: Scene) {
  const y0 = Math.max(0, L.WY0 - 10);
  return { y0, hh: Math.min(L.H, L.WY1 + 10) - y0 };
}

/** A small copy of the wall with its painting, sure to be readable. The caller frees it. */
function muralShot(sc: Scene, scale: number, signed: boolean): HTMLCanvasElement {
  const { y0, hh } = bandOf(sc);
  const { W } = sc.m.L;
  const shot = newSurface(Math.round(W * scale), Math.round(hh * scale));
  const g = shot.getContext('2d')!;
  g.scale(shot.width / W, shot.height / hh);
  g.translate(0, -y0);
  g.imageSmoothingQuality = 'high';
  drawBareWall(g, sc, readable(sc.BGI), readable(sc.photo));
  drawPaint(g, sc);
  if (signed) drawSurface(g, sc.on.tag);
  return shot;
}

export function photoShot(sc: Scene): void {
  const shot = muralShot(sc, PHOTO_SIDE / Math.max(sc.m.L.W, bandOf(sc).hh), true);
  sc.m.ctx.photo(shot, { kind: 'painting' }).catch(() => {});
  free(shot);
}

function encoded(shot: HTMLCanvasElement): string {
  try {
    for (const quality of [0.6, 0.45, 0.32, 0.22]) {
      const text = shot.toDataURL('image/webp', quality);
      if (text.length < LONGEST_IMG) return text.startsWith(WEBP) ? text : '';
    }
  } catch {
    // the record shows its signature on the bare wall
  }
  return '';
}

export function clipData(sc: Scene): ClipData | undefined {
  const { ph, L, tagDabs } = sc.m;
  if (ph?.kind !== 'tag') return undefined;
  const shot = muralShot(sc, 0.5, false);
  const img = encoded(shot);
  free(shot);
  return { v: 1, w: L.W, h: L.H, ...bandOf(sc), img, tag: tagDabs.slice(0, 1600).map(Math.round) };
}

/** Takes what a stored record has brought, as far as it is sound. */
export function loadRecord(sc: Scene): void {
  const { ctx, round, L } = sc.m;
  const data = round.replay?.data;
  if (!isRecord(data)) return;
  const size = (value: unknown, usual: number) => (isNumber(value) && value > 0 ? value : usual);
  const band = bandOf(sc);
  const recorded: Recorded = {
    v: 1,
    w: size(data.w, L.W),
    h: size(data.h, L.H),
    y0: size(data.y0, band.y0),
    hh: size(data.hh, band.hh),
    img: typeof data.img === 'string' && data.img.startsWith(WEBP) ? data.img : '',
    tag: Array.isArray(data.tag) && data.tag.every(isNumber) ? data.tag : [],
    picture: null,
  };
  sc.recorded = recorded;
  if (!recorded.img) return;
  ctx.load.image(recorded.img).then(
    (picture) => (recorded.picture = picture),
    () => {},
  );
  ctx.load.forget(recorded.img);
}

export function drawReplay(g: Ctx2D, sc: Scene, { x, y, on, ti }: Snap): void {
  const { m, recorded, DAB } = sc;
  const dabs = recorded?.tag ?? m.tagDabs;
  const sx = recorded ? m.L.W / recorded.w : 1;
  const sy = recorded ? m.L.H / recorded.h : 1;
  const n = Math.min(dabs.length, ti);
  const { glow } = m.set.TAGC;
  onScreen(g, m, () => {
    drawSurface(g, sc.on.wall);
    if (recorded?.picture) g.drawImage(recorded.picture, 0, recorded.y0 * sy, m.L.W, recorded.hh * sy);
    else drawPaint(g, sc);
    for (let i = 0; i < n; i += 2) dab(g, DAB.tagShadow, dabs[i]! * sx, dabs[i + 1]! * sy, 17);
    for (let i = 0; i < n; i += 2) tagDab(g, DAB, dabs[i]! * sx, dabs[i + 1]! * sy);
    if (!on || x < 0) return;
    m.ctx.gfx.glow(g, x * sx, y * sy - OFF, 22, glow, 0.8);
    drawCan(g, sc, glow, x * sx + HELD.x, y * sy + HELD.y, { ...HELD, alpha: 1, gems: false });
  });
}
