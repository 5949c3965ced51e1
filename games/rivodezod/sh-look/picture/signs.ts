// The signs that a child reads instead of words: themes, lines and colours; and the shapes they stand on.
import type { Ctx2D, Gfx, Rect } from '../../../kit/contract';
import { disc, line, oval, polygon, ring, star, stroke } from '../../../kit/pen';
import { FAM, type Family, type Theme, WHITE, WISH } from '../tables';

export const TURN = 2 * Math.PI;
/** The ground of badges and cards. */
export const DARK = '#1c0b2b';
export const MINT = FAM.mint[0];
const SHADE = 'rgba(0,0,0,.45)';

export const around = (x: number, y: number, w: number, h = w): Rect => ({ x: x - w / 2, y: y - h / 2, w, h });

/** A filled rounded rectangle; its path stays, to be stroked. */
export function panel(g: Ctx2D, gfx: Gfx, { x, y, w, h }: Rect, corner: number, fill: string): void {
  gfx.rrect(g, x, y, w, h, corner);
  g.fillStyle = fill;
  g.fill();
}

/** Draws round a point, with `size` as the unit and with round ends. */
export function placed(g: Ctx2D, x: number, y: number, size: number, draw: () => void): void {
  g.save();
  g.translate(x, y);
  g.scale(size, size);
  g.lineCap = g.lineJoin = 'round';
  draw();
  g.restore();
}

export const star5 = (g: Ctx2D, x: number, y: number, r: number, color: string): void =>
  star(g, x, y, r, 5, 0.45, color);

export function heart(g: Ctx2D, x: number, y: number, r: number, color: string): void {
  placed(g, x, y, r, () => {
    g.beginPath();
    g.moveTo(0, 0.9);
    g.bezierCurveTo(-1.6, -0.2, -0.6, -1.3, 0, -0.45);
    g.bezierCurveTo(0.6, -1.3, 1.6, -0.2, 0, 0.9);
    g.fillStyle = color;
    g.fill();
  });
}

/** Adds a snowflake's three strokes to the path. */
export function flake(g: Ctx2D, x: number, y: number, r: number): void {
  for (let i = 0; i < 3; i++) {
    const [dx, dy] = [r * Math.cos((i * TURN) / 6), r * Math.sin((i * TURN) / 6)];
    g.moveTo(x - dx, y - dy);
    g.lineTo(x + dx, y + dy);
  }
}

/** A white tick on a mint disc. */
export function tick(g: Ctx2D, x: number, y: number, r: number): void {
  placed(g, x, y, r / 9, () => {
    disc(g, 0, 0, 9, MINT);
    line(g, WHITE, 2.2, [-4, 0], [-1, 3], [4, -3]);
  });
}

/** A pictogram of radius 1. */
type Sign = (g: Ctx2D, color: string) => void;

const THEME_SIGNS: Record<Theme, Sign> = {
  space(g, color) {
    disc(g, 0, 0, 0.52, color);
    oval(g, 0, 0, 1, 0.3, null, -0.4);
    stroke(g, color, 0.16);
  },
  winter(g, color) {
    for (let i = 0; i < 6; i++) {
      line(g, color, 0.17, [0, 0], [1, 0]);
      line(g, color, 0.17, [0.75, -0.3], [0.5, 0], [0.75, 0.3]);
      g.rotate(TURN / 6);
    }
  },
  sport(g, color) {
    ring(g, 0, 0, 0.9, color, 0.14);
    line(g, color, 0.14, [-0.9, 0], [0.9, 0]);
    line(g, color, 0.14, [0, -0.9], [0, 0.9]);
    for (let side = 0; side < 2; side++) {
      g.beginPath();
      g.arc(-1.25, 0, 0.9, -0.75, 0.75);
      g.stroke();
      g.rotate(Math.PI);
    }
  },
  retro70(g, color) {
    disc(g, 0, 0, 0.85, color);
    for (let i = -2; i <= 2; i++) {
      line(g, SHADE, 0.1, [-1, 0.3 * i], [1, 0.3 * i]);
      line(g, SHADE, 0.1, [0.3 * i, -1], [0.3 * i, 1]);
    }
  },
  rock(g, color) {
    line(g, color, 0.2, [-0.15, 0.15], [0.85, -0.85]);
    oval(g, -0.35, 0.4, 0.55, 0.45, color, -0.6);
    disc(g, -0.3, 0.35, 0.14, SHADE);
  },
  neon: (g, color) =>
    polygon(g, color, [0.15, -1], [-0.55, 0.15], [-0.05, 0.15], [-0.2, 1], [0.55, -0.15], [0.05, -0.15]),
};

const LINE_SIGNS: Record<string, Sign> = {
  orbit(g, color) {
    disc(g, 0, 0, 0.38, color);
    oval(g, 0, 0, 1, 0.38, null, -0.5);
    stroke(g, color, 0.24);
  },
  dj(g, color) {
    ring(g, 0, 0, 0.8, color, 0.3);
    disc(g, 0, 0, 0.22, color);
  },
  snow(g, color) {
    g.beginPath();
    flake(g, 0, 0, 1);
    stroke(g, color, 0.26);
  },
  street(g, color) {
    g.beginPath();
    g.moveTo(0, -1);
    g.bezierCurveTo(0.9, 0, 0.75, 1, 0, 1);
    g.bezierCurveTo(-0.75, 1, -0.9, 0, 0, -1);
    g.fillStyle = color;
    g.fill();
  },
  glam: (g, color) => polygon(g, color, [0, -1], [0.85, -0.2], [0, 1], [-0.85, -0.2]),
};

export const themeIcon = (g: Ctx2D, theme: Theme, x: number, y: number, r: number, color: string): void =>
  placed(g, x, y, r, () => THEME_SIGNS[theme](g, color));

export const lineIcon = (g: Ctx2D, style: string, x: number, y: number, r: number, color: string): void =>
  placed(g, x, y, r, () => (LINE_SIGNS[style] ?? LINE_SIGNS.glam!)(g, color));

/** The mark of a loud thing. */
export const boltIcon = (g: Ctx2D, x: number, y: number, r: number, color: string): void =>
  themeIcon(g, 'neon', x, y, r, color);

/** A slice of a disc, in turns from the top. */
function sector(g: Ctx2D, x: number, y: number, r: number, from: number, to: number, color: string): void {
  g.beginPath();
  g.moveTo(x, y);
  g.arc(x, y, r, (from - 0.25) * TURN, (to - 0.25) * TURN);
  g.fillStyle = color;
  g.fill();
}

export function famDot(g: Ctx2D, fam: Family, x: number, y: number, r: number): void {
  disc(g, x, y, r, FAM[fam][0]);
  if (fam === 'mono') sector(g, x, y, r, 0, 0.5, '#1a1420');
  ring(g, x, y, r, 'rgba(255,255,255,.85)', 1.2);
}

export function colourWheel(g: Ctx2D, x: number, y: number, r: number): void {
  for (const [i, fam] of WISH.entries()) sector(g, x, y, r, i / WISH.length, (i + 1) / WISH.length, FAM[fam][0]);
}
