// The cans: their sprites in the round's colours, the row under the wall, and the gauge of what is left.
import { clamp } from '../../../../shared/values';
import type { Ctx2D, Sheet } from '../../../kit/contract';
import { copyDyed, type Dyed } from '../../../kit/dye';
import { drawFrame } from '../../../kit/frame';
import { box, oval, ring, star, stroke } from '../../../kit/pen';
import { hexA, paintSoon, stamp } from '../../common/stamps';
import { heroColor, painting } from '../mural';
import { THRIFTY } from '../settings';
import { blend, plate, shade, WHITE } from './brush';
import type { Scene } from './scene';

/** The cans that show where to begin: a contour, the signature. */
export const PLAIN_CAN = '#e9e4f2';
export const GOLD_CAN = '#ffcc4d';

/** Scales against the sheet: of the copies that are kept, and of a can drawn at size 1. */
const CANS_SC = 0.56;
const DRAWN = 0.47;
/** A sprite, and the middle of the can's body in it. */
const SPRITE = { w: 52, h: 112, x: 26, y: 65 };

/** A loaded sheet that takes this colour where its mask is white. */
export const dyedSource = ({ img, maskImg }: Sheet, color: string): Dyed => ({
  img: img!,
  passes: maskImg ? [{ color, mask: maskImg }] : [],
});

/** A can without its sheet. */
function makeCanSprite(g: Ctx2D, { m }: Scene, color: string): void {
  const part = (x: number, y: number, w: number, h: number, r: number, fill: string | CanvasGradient) => {
    m.ctx.gfx.rrect(g, x, y, w, h, r);
    plate(g, fill);
  };
  const rounded = (c: string) => blend(g, -13, 0, 13, 0, shade(c, -0.4), shade(c, 0.2), c, shade(c, -0.45));
  g.translate(SPRITE.x, SPRITE.y);
  g.scale(CANS_SC / DRAWN, CANS_SC / DRAWN);
  part(-11, -27, 22, 12, 6, rounded('#aab0c4'));
  part(-13, -22, 26, 52, 6, rounded('#d5d9e6'));
  box(g, rounded(color), -13, -7, 26, 24);
  box(g, shade(color, 0.6), -13, -7, 26, 2);
  box(g, shade(color, -0.55), -13, 15, 26, 2);
  star(g, 0, 5, 5.6, 5, 0.43, WHITE);
  part(-7.5, -35, 15, 12, 3, rounded(color));
  part(-3, -39, 6, 5, 1.5, WHITE);
}

const keyOf = (color: string, label: number | 'g') => `${color}|${label}`;

/** Every can that the round may show: the plain ones, or those with rhinestones once their sheet has come. */
export function makeCans(sc: Scene, gems: boolean): void {
  const { ctx, set, choice } = sc.m;
  const sheet = ctx.gfx.atlas(gems ? 'gr-cans-gems' : 'gr-cans');
  if (gems && !sheet) return;
  const wanted = [
    ...choice.CANS.map(({ c }, label) => ({ color: c, label })),
    ...[PLAIN_CAN, set.LINE.glow, set.TAGC.glow, GOLD_CAN].map((color) => ({ color, label: 0 })),
  ];
  for (const { color, label } of wanted) {
    const key = keyOf(color, gems ? 'g' : label);
    const f = sheet?.frames[gems ? 0 : label];
    const paint = (g: Ctx2D) => {
      if (!sheet || !f) return makeCanSprite(g, sc, color);
      g.translate(SPRITE.x, SPRITE.y);
      g.scale(CANS_SC, CANS_SC);
      copyDyed(g, dyedSource(sheet, color), f, { ...f, x: -(f.ax ?? f.w / 2), y: -(f.ay ?? f.h / 2) });
    };
    paintSoon(sc.sheets, () => sc.cans.set(key, stamp(sc.sheets, `can ${key}`, SPRITE.w, SPRITE.h, sc.CD, paint)));
  }
}

interface CanPose {
  size: number;
  rot: number;
  alpha: number;
  label?: number;
  /** With rhinestones, where they are worn. */
  gems?: boolean;
  sx?: number;
  sy?: number;
}

/** A can with the middle of its body at (x, y). */
export function drawCan(g: Ctx2D, { cans }: Scene, color: string, x: number, y: number, pose: CanPose): void {
  const { size, rot, alpha, label = 0, gems, sx = 1, sy = 1 } = pose;
  const sprite = (gems && cans.get(keyOf(color, 'g'))) || cans.get(keyOf(color, label));
  if (!sprite) return;
  const k = (size * DRAWN) / CANS_SC;
  const { c, w } = sprite;
  const density = c.width / w;
  const whole = { x: 0, y: 0, w: c.width, h: c.height };
  g.globalAlpha = alpha;
  drawFrame(g, c, whole, x, y, SPRITE.x * density, SPRITE.y * density, (k * sx) / density, (k * sy) / density, rot);
  g.globalAlpha = 1;
}

/** The four cans wait dimly until the fill. */
export function drawCans(g: Ctx2D, sc: Scene, t: number): void {
  const { m } = sc;
  const filling = m.ph?.kind === 'fill';
  const active = filling && painting(m);
  const alpha = filling ? 1 : m.fillShown ? 0.7 : 0.42;
  m.L.cans.forEach(({ x, y, lift, sx, sy }, label) => {
    const { c } = m.choice.CANS[label]!;
    const on = active && label === m.sel;
    const at = y + lift - (on ? 10 : 0);
    if (on) {
      oval(g, x, y + 34, 22, 6, hexA(c, 0.55 + 0.25 * Math.sin(6 * t)));
      m.ctx.gfx.glow(g, x, at - 28, 26, c, 0.55);
    } else oval(g, x, y + 33, 19, 5, 'rgba(0,0,0,.3)');
    const rot = on && !m.set.RED ? 0.05 * Math.sin(9 * t) : 0;
    drawCan(g, sc, c, x, at, { size: on ? 1.12 : 1, rot, alpha, label, sx, sy });
    if (on || !active || t - m.stT > 2.2) return;
    const k = ((t - m.stT) * 1.6 + 0.2 * label) % 1;
    ring(g, x, y - 6, 18 + 16 * k, hexA(c, 0.6 * (1 - k)), 2.5);
  });
}

export function drawGauge(g: Ctx2D, { m, gauges }: Scene, t: number): void {
  const { x0, x1, y, h } = m.L.gauge;
  const { rrect } = m.ctx.gfx;
  const w = x1 - x0;
  const level = clamp(m.paint, 0, 1);
  const low = level < 0.15 && m.live;
  const color = heroColor(m);
  rrect(g, x0 - 3, y - 3, w + 6, h + 6, h / 2 + 3);
  plate(g, 'rgba(10,3,18,.8)');
  stroke(g, low ? m.set.PAL.warm : 'rgba(255,255,255,.4)', 1.5);
  if (w * level > 1) {
    g.globalAlpha = low ? 0.55 + 0.45 * Math.sin(10 * t) : 1;
    rrect(g, x0, y, w * level, h, h / 2);
    plate(g, (gauges[color] ??= blend(g, 0, y, 0, y + h, shade(color, 0.45), color, shade(color, -0.3))));
    g.globalAlpha = 1;
  }
  box(g, 'rgba(255,255,255,.75)', x0 + THRIFTY * w - 0.75, y - 2, 1.5, h + 4);
}
