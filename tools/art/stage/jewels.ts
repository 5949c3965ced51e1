// Pendants, the neon bracelet and the particles, painted at the size of the sheet of small things.
import { INK } from '../engine/ink';

type Pen = CanvasRenderingContext2D;

function shape(g: Pen, path: () => void, fill: string, ink: number): void {
  g.beginPath();
  path();
  g.closePath();
  g.lineJoin = 'round';
  g.strokeStyle = INK;
  g.lineWidth = ink;
  g.stroke();
  g.fillStyle = fill;
  g.fill();
}
const rays = (g: Pen, n: number, r: number, inner: number, x = 0, y = 0) => {
  for (let i = 0; i < n * 2; i++) {
    const a = (i * Math.PI) / n;
    const k = i % 2 ? r * inner : r;
    g.lineTo(x + Math.sin(a) * k, y - Math.cos(a) * k);
  }
};
/** A streak of light above left and a soft shade below right. */
function polish(g: Pen, path: () => void): void {
  g.save();
  g.beginPath();
  path();
  g.clip();
  g.fillStyle = 'rgba(90,40,110,.28)';
  g.beginPath();
  g.rect(-60, -60, 120, 120);
  g.arc(-5, -6, 21, 0, 7);
  g.fill('evenodd');
  g.fillStyle = 'rgba(255,255,255,.85)';
  g.beginPath();
  g.ellipse(-7, -8, 6, 3, -0.7, 0, 7);
  g.fill();
  g.restore();
}

/** A chain from both shoulders of the frame to the jewel in its middle. */
function chain(g: Pen, top: number): void {
  for (const [colour, width] of [
    [INK, 6],
    ['#ffe08a', 2.8],
  ] as const) {
    g.strokeStyle = colour;
    g.lineWidth = width;
    g.lineCap = 'round';
    g.beginPath();
    g.moveTo(-25, top + 4);
    g.quadraticCurveTo(-15, -28, 0, -23);
    g.quadraticCurveTo(15, -28, 25, top + 4);
    g.stroke();
  }
}

export type Jewel = 'pend_star' | 'pend_note' | 'pend_bolt';
/** A pendant round the origin; `high` is the height of its frame. */
export function paintJewel(g: Pen, jewel: Jewel, high: number): void {
  chain(g, -high / 2);
  if (jewel === 'pend_star') {
    const star = () => rays(g, 5, 26, 0.55, 0, 4);
    shape(g, star, '#ffcc4d', 6);
    polish(g, star);
  } else if (jewel === 'pend_note') {
    const note = () => {
      g.moveTo(-9, -18);
      g.lineTo(24, -25);
      g.lineTo(24, 15);
      g.ellipse(14, 16, 10, 8, -0.3, 0.2, 5.2);
      g.lineTo(17, -9);
      g.lineTo(-2, -5);
      g.lineTo(-2, 22);
      g.ellipse(-12, 23, 10, 8, -0.3, 0.2, 5.2);
      g.lineTo(-9, 14);
    };
    // Ice blue stands out on the pink hoodie and on both sequin costumes.
    shape(g, note, '#8df4ff', 6);
    polish(g, note);
  } else {
    const bolt = () => {
      g.moveTo(6, -24);
      g.lineTo(-17, 8);
      g.lineTo(-3, 9);
      g.lineTo(-8, 34);
      g.lineTo(18, -3);
      g.lineTo(4, -3);
      g.lineTo(14, -24);
    };
    shape(g, bolt, '#ffe14d', 6);
    polish(g, bolt);
  }
}

/** A glowing band round the wrist, its far side behind the arm. */
export function paintBracelet(g: Pen): void {
  const band = (colour: string, width: number, from = 0.12, to = Math.PI - 0.12) => {
    g.strokeStyle = colour;
    g.lineWidth = width;
    g.lineCap = 'round';
    g.beginPath();
    g.ellipse(0, -3, 24, 8, 0, from, to);
    g.stroke();
  };
  band(INK, 17);
  band('#0fae8b', 12);
  band('#19e3b1', 9);
  band('#d2fff3', 3, 0.5, Math.PI - 0.5);
}

/** Light that the games add to the picture: white in the middle, the colour round it. */
export function paintParticle(g: Pen, kind: 'spark' | 'comet' | 'shine'): void {
  const glow = (r: number, stops: [number, string][]) => {
    const light = g.createRadialGradient(0, 0, 0, 0, 0, r);
    for (const [at, colour] of stops) light.addColorStop(at, colour);
    g.fillStyle = light;
    g.beginPath();
    g.arc(0, 0, r, 0, 7);
    g.fill();
  };
  if (kind === 'spark') {
    glow(15, [
      [0, 'rgba(255,214,92,.75)'],
      [1, 'rgba(255,190,60,0)'],
    ]);
    g.fillStyle = '#fff6d0';
    g.beginPath();
    rays(g, 4, 15, 0.24);
    g.fill();
  } else if (kind === 'comet') {
    const tail = g.createLinearGradient(-56, 0, 4, 0);
    tail.addColorStop(0, 'rgba(76,141,255,0)');
    tail.addColorStop(0.7, 'rgba(98,164,255,.55)');
    tail.addColorStop(1, 'rgba(214,240,255,.95)');
    g.fillStyle = tail;
    g.beginPath();
    g.moveTo(-57, 0);
    g.quadraticCurveTo(-20, -5, 0, -9);
    g.arc(0, 0, 9, -Math.PI / 2, Math.PI / 2);
    g.quadraticCurveTo(-20, 5, -57, 0);
    g.fill();
    glow(13, [
      [0, '#ffffff'],
      [0.45, 'rgba(190,226,255,.9)'],
      [1, 'rgba(90,150,255,0)'],
    ]);
  } else {
    glow(31, [
      [0, 'rgba(255,255,255,.95)'],
      [0.25, 'rgba(255,206,240,.7)'],
      [0.6, 'rgba(255,140,216,.28)'],
      [1, 'rgba(255,120,210,0)'],
    ]);
    g.fillStyle = 'rgba(255,255,255,.8)';
    g.beginPath();
    rays(g, 4, 26, 0.12);
    g.fill();
  }
}
