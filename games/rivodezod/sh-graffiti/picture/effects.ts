// Light, and whatever flies through the air: that moves by `dt`, the real time between two frames.
import type { Ctx2D } from '../../../kit/contract';
import { box, stroke } from '../../../kit/pen';
import { fxOn } from '../../../kit/quality';
import { animOf } from '../../common/dance';
import { hexA } from '../../common/stamps';
import { about } from '../motes';
import type { Mote, Mural } from '../mural';
import { blend, plate, WHITE } from './brush';
import type { Scene } from './scene';

/** The signature's spotlight: the rest of the screen goes dark. */
export function drawBoss(g: Ctx2D, m: Mural): void {
  const { a } = m.BOSS;
  const { W, H, WY0, rib } = m.L;
  if (a <= 0.01) return;
  const dark = g.createRadialGradient(rib.x, rib.y, 0.25 * W, rib.x, rib.y, W);
  dark.addColorStop(0, 'rgba(6,1,12,0)');
  dark.addColorStop(0.4, `rgba(6,1,12,${0.45 * a})`);
  dark.addColorStop(1, `rgba(6,1,12,${0.7 * a})`);
  box(g, dark, 0, 0, W, H);
  if (!fxOn(m)) return;
  const color = m.set.NEON ?? m.set.TAGC.glow;
  const foot = rib.y + 50;
  g.globalCompositeOperation = 'lighter';
  g.beginPath();
  g.moveTo(W / 2 - 14, WY0 - 6);
  g.lineTo(W / 2 + 14, WY0 - 6);
  g.ellipse(rib.x, foot - 14, 1.15 * rib.hw, 22, 0, 0, Math.PI);
  plate(g, blend(g, 0, WY0, 0, foot, hexA(color, 0), hexA(color, 0.14 * a)));
  g.globalCompositeOperation = 'source-over';
}

/** A finished contour lights up like a neon tube. */
export function drawFlash(g: Ctx2D, { m: { flash }, on }: Scene, t: number): void {
  const k = flash ? (t - flash.t) / 0.55 : 1;
  if (!flash || k >= 1) return;
  g.strokeStyle = hexA(flash.color, 0.7 * (1 - k));
  g.lineWidth = 14 + 10 * k;
  g.stroke(on.paths[flash.c]!);
  g.strokeStyle = hexA(WHITE, 1 - k);
  g.lineWidth = 3;
  g.stroke(on.paths[flash.c]!);
}

/** Moves the motes, drops those whose time is up, and draws the rest. */
function fly<T extends Mote>(motes: T[], dt: number, draw: (mote: T) => void): void {
  let kept = 0;
  for (const mote of motes) {
    mote.l -= dt;
    if (mote.l <= 0) continue;
    mote.x += mote.vx * dt;
    mote.y += mote.vy * dt;
    motes[kept++] = mote;
    draw(mote);
  }
  motes.length = kept;
}

export function drawMist(g: Ctx2D, { mist }: Mural, dt: number): void {
  fly(mist, dt, ({ x, y, s, c, l }) => {
    g.globalAlpha = Math.min(0.7, 2.5 * l);
    box(g, c, x, y, s, s);
  });
  g.globalAlpha = 1;
}

export function drawHearts(g: Ctx2D, { hearts }: Mural, dt: number): void {
  fly(hearts, dt, (heart) => {
    const { x, y, s, c, l } = heart;
    heart.vy *= 0.6 ** dt;
    g.globalAlpha = Math.min(1, l);
    g.beginPath();
    g.moveTo(x, y + 0.9 * s);
    g.bezierCurveTo(x - 1.4 * s, y - 0.1 * s, x - 0.6 * s, y - 1.1 * s, x, y - 0.35 * s);
    g.bezierCurveTo(x + 0.6 * s, y - 1.1 * s, x + 1.4 * s, y - 0.1 * s, x, y + 0.9 * s);
    plate(g, c);
  });
  g.globalAlpha = 1;
}

/** The particles of worn items. */
export function drawItP(g: Ctx2D, { ctx: { gfx }, itP }: Mural, dt: number): void {
  g.globalCompositeOperation = 'lighter';
  fly(itP, dt, ({ anim, x, y, scale, rot, l, life }) => {
    gfx.sprite(g, 'sh-items', animOf(gfx, 'sh-items', anim)?.[0] ?? -1, x, y, { scale, rot, alpha: l / life });
  });
  g.globalCompositeOperation = 'source-over';
}

export function drawRain(g: Ctx2D, { m, rain }: Scene, dt: number): void {
  const { W, H } = m.L;
  if (m.set.ARENA !== 'a2' || m.set.RED || !fxOn(m)) return;
  while (rain.length < 36)
    rain.push({ x: about(m, 0, W), y: about(m, 0, H), v: about(m, 700, 1100), len: about(m, 12, 28) });
  g.beginPath();
  for (const drop of rain) {
    drop.y += drop.v * dt;
    drop.x = (drop.x + 0.12 * drop.v * dt) % W;
    if (drop.y > H) [drop.x, drop.y] = [about(m, 0, W), -drop.len];
    g.moveTo(drop.x, drop.y);
    g.lineTo(drop.x + 0.12 * drop.len, drop.y + drop.len);
  }
  stroke(g, 'rgba(190,225,255,.22)', 1.2);
}
