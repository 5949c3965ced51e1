// What a finger means. Tap a thing or drag it up: wear it. Tap it again: take it off. Hold it: see its tags.
// On the podium any touch strikes the pose, but not a resting thumb that slips.
import { assign } from '../../../shared/values';
import type { Point, Pointer } from '../../kit/contract';
import type { Item } from './catalogue';
import { fly, send, unequip } from './dressing';
import { goPodium, podTap } from './podium';
import { canGo, cellPos, type Drag, lifted, offered, PEDESTAL, type Studio, worn } from './studio';

/** A finger that goes further drags; one that rests longer, in real time, asks for the tags. */
const DRAG_PX = 12;
const HOLD_MS = 380;
/** A second tap so soon after a thing was put on is haste, and doesn't take it off again. */
const HASTE_SEC = 0.3;
/** Cells also take a touch that is at most this far beyond their edge, in px. */
const SLACK = 3;

const near = (p: Point, round: Point & { r: number }, radii: number) =>
  Math.hypot(p.x - round.x, p.y - round.y) <= radii * round.r;

function itemAt({ at, cellSt }: Studio, p: Point): Item | null {
  const rare = offered(cellSt[PEDESTAL]!);
  if (rare && near(p, at.ped, 1.5)) return rare;
  const within = (value: number, from: number) => value >= from - SLACK && value <= from + at.cw + SLACK;
  const cell = cellSt[at.cells.findIndex(({ x, y }) => within(p.x, x) && within(p.y, y))];
  return cell ? offered(cell) : null;
}

function onDown(s: Studio, p: Pointer): void {
  if (s.phase !== 'build' || s.drag) return;
  if (near(p, s.at.goB, 1.35)) {
    s.goPress = p.id;
    return;
  }
  const it = itemAt(s, p);
  if (!it) return;
  s.drag = { id: p.id, it, x: p.x, y: p.y, ms: performance.now(), moved: false, card: false };
  s.ctx.audio.play('tap', { vol: 0.3 });
}

function onMove({ drag, ctx }: Studio, { id, x, y, x0, y0 }: Pointer): void {
  if (drag?.id !== id) return;
  assign(drag, { x, y });
  if (drag.moved || Math.hypot(x - x0, y - y0) <= DRAG_PX) return;
  assign(drag, { moved: true, card: false });
  ctx.audio.play('swish', { vol: 0.35 });
}

export function checkHold({ drag, ctx }: Studio): void {
  if (!drag || drag.moved || drag.card || performance.now() - drag.ms <= HOLD_MS) return;
  drag.card = true;
  ctx.audio.play('pop', { pitch: 9, vol: 0.4 });
}

function pressGo(s: Studio): void {
  if (canGo(s)) {
    goPodium(s);
    return;
  }
  s.ctx.juice.squash(s.st, 0.2, 300);
  s.ctx.audio.play('tap', { pitch: -5, vol: 0.4 });
}

function letGo(s: Studio, drag: Drag): void {
  const { it } = drag;
  if (drag.card) return;
  if (drag.moved) {
    // Anywhere above the rail will do: small fingers need not hit the hero.
    if (drag.y < s.at.railTop - 4 && !worn(s, it)) send(s, it, lifted(s, drag), 0.12, 1.2);
    else fly(s, it, lifted(s, drag), cellPos(s, it), 0.18, 1.2);
  } else if (!worn(s, it)) send(s, it, cellPos(s, it), 0.14, 1);
  else if (s.lastOn?.it !== it || s.t - s.lastOn.t > HASTE_SEC) unequip(s, it);
}

function onUp(s: Studio, p: Pointer, cancel: boolean): void {
  const { drag } = s;
  if (p.id === s.goPress) {
    s.goPress = null;
    if (!cancel && near(p, s.at.goB, 1.6)) pressGo(s);
  } else if (p.id === drag?.id) {
    s.drag = null;
    if (!cancel) letGo(s, drag);
  }
}

export function bindInput(s: Studio): void {
  const { input } = s.ctx;
  const finger = input.drag({
    onDown: (_, p) => onDown(s, p),
    onMove: (_, p) => p && onMove(s, p),
    onUp: (_, p, cancel) => onUp(s, p, cancel),
  });
  s.offs.push(
    finger.off,
    input.on('down', ({ slid }) => !slid && s.phase === 'podium' && podTap(s)),
  );
}
