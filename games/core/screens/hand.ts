// The hand that shows the game's gesture before play, drawn over the scene.
import { COMMON } from '../common';
import { G3 } from '../g3';
import { juice } from '../juice';
import type { Ctx2D, Demo } from '../types';
import { util } from '../util';

export const HAND_MS = 3000;
const PAUSE_MS = 450;
const FINGERTIP = { x: 22, y: 6 };

type Spot = readonly [x: number, y: number];

let showing: { kind: NonNullable<Demo['kind']>; path: Spot[]; ms: number; start: number } | null = null;
let picture: HTMLImageElement | null = null;

export function showHand(demo: Demo): void {
  const { W, H } = G3.gfx;
  const kind = demo.kind ?? 'swipe';
  const path = (demo.path?.length ? demo.path : [[W / 2, H * 0.7]]) as unknown as Spot[];
  const usual = kind === 'tap' ? 450 * path.length + 300 : kind === 'swipe' ? 750 : 1300;
  showing = { kind, path, ms: demo.ms || usual, start: performance.now() };
}

/** Asked for ahead of the showing; without the picture the trail and the rings still show the gesture. */
export function loadHand(): void {
  G3.load.image(COMMON.hand).then(
    (img) => {
      picture = img;
    },
    () => {},
  );
}

export function hideHand(): void {
  showing = null;
}

export const ghostActive = (): boolean => showing !== null;

/** The point at a share of the path; every segment takes an equal share. */
function along(path: Spot[], share: number): Spot {
  const last = path.length - 1;
  const at = util.clamp(share, 0, 1) * last;
  const i = Math.min(Math.floor(at), Math.max(0, last - 1));
  const [a, b] = [path[i]!, path[i + 1] ?? path[i]!];
  return [a[0] + (b[0] - a[0]) * (at - i), a[1] + (b[1] - a[1]) * (at - i)];
}

function ring(g: Ctx2D, [x, y]: Spot, radius: number, alpha: number, share = 1): void {
  g.globalAlpha = alpha;
  g.lineWidth = 5;
  g.beginPath();
  g.arc(x, y, radius, -Math.PI / 2, -Math.PI / 2 + share * 2 * Math.PI);
  g.stroke();
}

function trail(g: Ctx2D, path: Spot[], share: number, fade: number): void {
  const parts = 18;
  const length = 0.35;
  for (let i = 0; i < parts; i++) {
    const from = share - length + (length * i) / parts;
    const to = from + length / parts;
    if (to <= 0) continue;
    g.globalAlpha = (0.1 + (0.8 * i) / parts) * 0.85 * fade;
    g.lineWidth = 4 + (10 * i) / parts;
    g.beginPath();
    g.moveTo(...along(path, from));
    g.lineTo(...along(path, to));
    g.stroke();
  }
}

/** Draws the hand for this frame. */
export function drawGhost(g: Ctx2D): void {
  if (!showing) return;
  const t = performance.now() - showing.start;
  if (t > HAND_MS) {
    showing = null;
    return;
  }
  const { kind, path, ms } = showing;
  const inCycle = t % (ms + PAUSE_MS);
  const k = Math.min(1, inCycle / ms);
  const fade = Math.min(1, t / 200, (HAND_MS - t) / 250);
  let spot = path[0]!;
  let pressed = inCycle < ms;

  g.save();
  g.strokeStyle = '#fff';
  g.lineCap = 'round';
  if (kind === 'tap') {
    const at = Math.min(k * path.length, path.length - 0.0001);
    const share = at % 1;
    spot = path[Math.floor(at)]!;
    pressed = pressed && share >= 0.35 && share <= 0.6;
    if (share >= 0.35 && inCycle < ms) {
      const grown = (share - 0.35) / 0.65;
      ring(g, spot, 14 + 30 * grown, 0.9 * (1 - grown) * fade);
    }
  } else if (kind === 'hold') {
    if (pressed) ring(g, spot, 34, 0.9 * fade, k);
  } else {
    const share = juice.ease.inOutSine!(k);
    spot = along(path, share);
    if (pressed) trail(g, path, share, fade);
  }
  if (picture) {
    const scale = pressed ? 0.9 : 1;
    g.globalAlpha = fade;
    g.shadowColor = 'rgba(0,0,0,.45)';
    g.shadowBlur = 10 * G3.gfx.dpr;
    g.shadowOffsetY = 4 * G3.gfx.dpr;
    g.drawImage(picture, spot[0] - FINGERTIP.x * scale, spot[1] - FINGERTIP.y * scale, 64 * scale, 64 * scale);
  }
  g.restore();
}
