// The paint on the wall. Fill, lines and signature each have a surface, so they always lie in that order.
import { clamp } from '../../../../shared/values';
import type { Ctx2D } from '../../../kit/contract';
import { box, disc, line } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { hexA, stampSoon } from '../../common/stamps';
import type { Mark, Mural } from '../mural';
import { RF } from '../settings';
import { pathOf, shade, WHITE } from './brush';
import { faceUnder } from './face';
import type { Scene } from './scene';
import { makeSurface, paintBetween, type Surface } from './surface';

export interface Surfaces extends Record<'wall' | 'fill' | 'line' | 'tag', Surface> {
  /** The contours as paths. */
  paths: Path2D[];
}

/** Heights of a strip: of paint, which changes with every dab, and of the wall, which is painted once. */
const PAINT_CUT = 96;
const WALL_CUT = 200;

export function makeSurfaces(sheets: Sheets, { L, C }: Mural, CD: number): Surfaces {
  const band = (id: string, y0: number, h: number, cut = PAINT_CUT) =>
    makeSurface(sheets, id, { w: L.W, y0, h, cut }, CD);
  return {
    wall: band('wall', 0, L.H, WALL_CUT),
    fill: band('fill', L.WY0 - 20, L.WY1 - L.WY0 + 40),
    line: band('line', L.WY0 - 20, L.WY1 - L.WY0 + 40),
    tag: band('tag', Math.floor(L.rib.y - L.rib.hh - 50), Math.ceil(2 * L.rib.hh + 100)),
    paths: C.map(pathOf),
  };
}

// ── Dabs ────────────────────────────────────────────────────────────────────

type Texture = HTMLCanvasElement;
export interface Dabs extends Record<'lineGlow' | 'lineCore' | 'tagGlow' | 'tagShadow' | 'tagCore', Texture> {
  /** For each can: its colour, then a paler and a deeper tone of it. */
  fill: [own: Texture, pale: Texture, deep: Texture][];
}

export function makeDabs(sheets: Sheets, { set: { LINE, TAGC }, choice, drand }: Mural, CD: number): Dabs {
  let count = 0;
  /** `stops` are colours by the share of the radius. */
  const radialTex = (r: number, stops: Record<number, string>, specks?: string): Texture =>
    stampSoon(sheets, `dab ${count++}`, 2 * r, 2 * r, CD, (g) => {
      const gradient = g.createRadialGradient(r, r, 0, r, r, r);
      for (const [at, color] of Object.entries(stops)) gradient.addColorStop(Number(at), color);
      box(g, gradient, 0, 0, 2 * r, 2 * r);
      for (let i = 0; specks && i < 26; i++) {
        const way = 6.283 * drand();
        const far = r * (0.45 + 0.55 * Math.sqrt(drand()));
        const side = 0.5 + 1.1 * drand();
        box(g, hexA(specks, 0.25 + 0.5 * drand()), r + far * Math.cos(way), r + far * Math.sin(way), side, side);
      }
    }).c;
  const cloud = (c: string) =>
    radialTex(RF, { 0: hexA(c, 0.95), 0.55: hexA(c, 0.75), 0.85: hexA(c, 0.25), 1: hexA(c, 0) }, c);
  const halo = (r: number, c: string, mid: number) =>
    radialTex(r, { 0: hexA(c, 0.95), 0.45: hexA(c, mid), 1: hexA(c, 0) });
  const DUSK = '#0e0316';
  return {
    lineGlow: halo(13, LINE.glow, 0.4),
    lineCore: radialTex(4, { 0: WHITE, 0.55: LINE.core, 0.8: hexA(LINE.core, 0.6), 1: hexA(LINE.core, 0) }),
    tagGlow: halo(14, TAGC.glow, 0.42),
    tagShadow: radialTex(8.5, { 0: hexA(DUSK, 0.9), 0.6: hexA(DUSK, 0.6), 1: hexA(DUSK, 0) }),
    tagCore: radialTex(4.4, { 0: WHITE, 0.5: TAGC.core, 0.8: hexA(TAGC.glow, 0.7), 1: hexA(TAGC.glow, 0) }),
    fill: choice.CANS.map(({ c }) => [cloud(c), cloud(shade(c, 0.6)), cloud(shade(c, -0.42))]),
  };
}

export function dab(g: Ctx2D, texture: Texture, x: number, y: number, side: number, alpha = 1): void {
  g.globalAlpha = alpha;
  g.drawImage(texture, x - side / 2, y - side / 2, side, side);
  g.globalAlpha = 1;
}

/** A dab only brightens those before it, so the signature keeps a white-hot core and shines like a neon tube. */
export function tagDab(g: Ctx2D, DAB: Dabs, x: number, y: number): void {
  g.globalCompositeOperation = 'lighten';
  dab(g, DAB.tagGlow, x, y, 26, 0.13);
  dab(g, DAB.tagCore, x, y, 8.8);
  g.globalCompositeOperation = 'source-over';
}

/** A line's glow and the signature's shadow go behind the paint that is there: they would dull its bright core. */
function lineDab(g: Ctx2D, DAB: Dabs, x: number, y: number, signs: boolean): void {
  if (signs) tagDab(g, DAB, x, y);
  else dab(g, DAB.lineCore, x, y, 7.2);
  g.globalCompositeOperation = 'destination-over';
  if (signs) dab(g, DAB.tagShadow, x, y, 17);
  else dab(g, DAB.lineGlow, x, y, 26, 0.22);
  g.globalCompositeOperation = 'source-over';
}

/**
 * Inside a stencil the paint lies thick, with a sharp edge, and fades from pale at the top to deep at the bottom;
 * beside it only a haze stays. So the shape is there to be seen, however shaky the hand.
 */
function fillDab(g: Ctx2D, { m, on, DAB, face }: Scene, x: number, y: number, can: number): void {
  const [own, pale, deep] = DAB.fill[can]!;
  dab(g, own, x, y, 2 * RF, 0.04);
  for (let zone = 0; zone < 3; zone++) {
    const { x0, x1, y0, y1 } = m.C[zone]!;
    if (x < x0 - RF || x > x1 + RF || y < y0 - RF || y > y1 + RF) continue;
    const down = clamp((y - y0) / (y1 - y0), 0, 1) - 0.45;
    g.save();
    g.clip(on.paths[zone]!);
    if (zone === 1 && face) dab(g, faceUnder(face, own, x, y, can), x, y, 2 * RF, 0.7);
    else {
      dab(g, own, x, y, 2 * RF, 0.55);
      dab(g, down < 0 ? pale : deep, x, y, 2 * RF, 1.1 * Math.abs(down));
    }
    g.restore();
  }
}

function runDrip(g: Ctx2D, { set }: Mural, { kind, color, x, y, to, rests }: Mark & { is: 'run' }): void {
  const thick = kind === 'fill';
  const core = thick ? hexA(color, 0.8) : (kind === 'tag' ? set.TAGC : set.LINE).core;
  const w = thick ? 4.5 : 2.4;
  if (!thick) line(g, hexA(color, 0.25), 3 * w, [x, y], [x, to]);
  // The core begins a little higher: this step's glow has just covered the end of the core painted before.
  line(g, core, w, [x, thick ? y : y - 2 * w], [x, to]);
  if (rests) disc(g, x, to, 0.85 * w, thick ? hexA(color, 0.85) : core);
}

function paintMark(g: Ctx2D, sc: Scene, mark: Mark): void {
  const { x, y } = mark;
  if (mark.is === 'run') runDrip(g, sc.m, mark);
  else if (mark.is === 'fleck') box(g, WHITE, x, y, 1.4, 1.4);
  else if (mark.kind === 'fill') fillDab(g, sc, x, y, mark.can);
  else lineDab(g, sc.DAB, x, y, mark.kind === 'tag');
}

/** No mark reaches farther up or down from its point. */
const REACH = { line: 13, tag: 13, fill: RF };

export function paintMarks(sc: Scene): void {
  for (const mark of sc.m.marks) {
    const { kind, y } = mark;
    paintBetween(sc.on[kind], y - REACH[kind], y + REACH[kind], (g) => paintMark(g, sc, mark));
  }
  sc.m.marks.length = 0;
}

/** The ribbon's middle darkens for the signature: gold shines there on any colour, and the paint stays as a border. */
export function drawTagField({ m, on }: Scene): void {
  const { x, y, hw, hh } = m.L.rib;
  const { y0, y1 } = m.C[2];
  paintBetween(on.fill, y0, y1, (g) => {
    g.save();
    g.transform(1 - 12 / hw, 0, 0, 1 - 9 / hh, (12 * x) / hw, (9 * y) / hh);
    g.fillStyle = 'rgba(34,6,84,.86)';
    g.fill(on.paths[2]!);
    g.restore();
  });
}

/** Hatching shows what is to be filled. */
export function drawHint({ m, on }: Scene): void {
  m.C.slice(0, 3).forEach(({ x0, x1, y0, y1 }, zone) => {
    const tall = y1 - y0 + 8;
    const hatching = new Path2D();
    for (let d = x0 - tall; d < x1; d += 9) {
      hatching.moveTo(d, y0 - 4);
      hatching.lineTo(d + tall, y1 + 4);
    }
    paintBetween(on.fill, y0, y1, (g) => {
      g.save();
      g.clip(on.paths[zone]!);
      g.strokeStyle = 'rgba(255,255,255,.09)';
      g.lineWidth = 1.4;
      g.stroke(hatching);
      g.restore();
    });
  });
}
