// What a finger means. On the wall: spray. On a can, during the fill: take that colour. One finger at a time.
import { assign, clamp } from '../../../shared/values';
import type { Pointer } from '../../kit/contract';
import { burst, type Mural, painting, toWall } from './mural';
import { OFF } from './settings';

function selectCan(m: Mural, i: number): void {
  const { audio, juice } = m.ctx;
  const slot = m.L.cans[i]!;
  if (i === m.sel) {
    juice.squash(slot, 0.15, 200);
    return;
  }
  m.sel = i;
  audio.play('gr-cap');
  audio.play('gr-rattle', { vol: 0.5 });
  juice.squash(slot, 0.25, 280);
  burst(m, slot.x, slot.y - 30, {
    n: 12,
    colors: [m.choice.CANS[i]!.c, '#ffffff'],
    add: true,
    speed: [60, 160],
    life: [0.25, 0.5],
    size: [2, 4],
  });
}

function onDown(m: Mural, { id, t, ...at }: Pointer): void {
  if (!m.live || m.touch) return;
  const [x, y] = toWall(m, at.x, at.y);
  const choosing = m.ph?.kind === 'fill' && painting(m) && y >= m.L.canTop;
  const can = choosing ? m.L.cans.findIndex((slot) => Math.abs(x - slot.x) < slot.w / 2) : -1;
  if (can >= 0) {
    selectCan(m, can);
    return;
  }
  m.touch = { id, x, y, speed: 0, t, rest: 0, steps: 1, blocked: !painting(m) };
  m.strokeId++;
  // The first step lays a dab at once.
  assign(m.spr, { x, y: y - OFF, v: 0, acc: 0.99, wet: 0, on: false, hiT: 0 });
}

function onMove(m: Mural, { id, t, vx, vy, ...at }: Pointer): void {
  const { touch } = m;
  if (touch?.id !== id) return;
  const [x, y] = toWall(m, at.x, at.y);
  // A slow phone reports one long move where a quick one reports several: it is painted in as many steps. One step too
  // many is never seen, one too few breaks the line.
  const steps = clamp(Math.round(60 * Math.max((t - touch.t) / 1000, touch.rest)), 1, 3);
  assign(touch, { x, y, speed: Math.hypot(...toWall(m, vx, vy)), t, rest: 0, steps });
}

function onUp(m: Mural, { id }: Pointer): void {
  if (m.touch?.id !== id) return;
  m.touch = null;
  m.lastUpT = m.ctx.time();
  m.spr.on = false;
}

/** A finger that is down sprays nothing more until it is lifted. */
export function blockTouch(m: Mural): void {
  if (m.touch) m.touch.blocked = true;
  m.spr.on = false;
}

export function bindInput(m: Mural): void {
  const { input } = m.ctx;
  const finger = input.drag({
    onDown: (_, pointer) => onDown(m, pointer),
    onMove: (_, pointer) => pointer && onMove(m, pointer),
    onUp: (_, pointer) => onUp(m, pointer),
  });
  m.unsub.push(finger.off);
}
