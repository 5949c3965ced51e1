// Bars, platforms and nets of the trapeze, one set for each arena.
import { css, INK, mix, painted, type Rgb, rgb } from '../engine/ink';
import { TRAPEZE_PROPS } from '../facts/trapeze-props';
import type { Frame, Recipe } from '../press/recipe';

type Pen = CanvasRenderingContext2D;
type Point = [number, number];
interface Dress {
  bar: number;
  tape: number;
  rope: number;
  net: number;
  mesh: number;
}
const DRESS: Record<'club' | 'a2' | 'a3' | 'gold', Dress> = {
  club: { bar: 0xded8f0, tape: 0xff5fb0, rope: 0xf1dcc0, net: 0xff6fb4, mesh: 0xffd9ec },
  a2: { bar: 0xcfe4ff, tape: 0x5f9dff, rope: 0xdbe8ff, net: 0x6fb0ff, mesh: 0xdcebff },
  a3: { bar: 0x3dffb0, tape: 0xff2dd4, rope: 0xb8fff0, net: 0x2fe6e0, mesh: 0xc9fff6 },
  gold: { bar: 0xffcc4d, tape: 0xfff2b8, rope: 0xffe0a0, net: 0xffb92e, mesh: 0xfff0c4 },
};
const WHITE: Rgb = [255, 255, 255];
const VIOLET: Rgb = [64, 26, 92];
const light = (c: number, k = 0.55) => css(mix(rgb(c), WHITE, k));
const shade = (c: number, k = 0.32) => css(mix(rgb(c), VIOLET, k));

function line(g: Pen, points: Point[], colour: string, width: number): void {
  g.strokeStyle = colour;
  g.lineWidth = width;
  g.beginPath();
  for (const [x, y] of points) g.lineTo(x, y);
  g.stroke();
}
/** A line with an ink outline. */
function inked(g: Pen, points: Point[], colour: string, width: number, ink = 6): void {
  line(g, points, INK, width + ink);
  line(g, points, colour, width);
}
function twist(g: Pen, from: Point, to: Point, step: number, colour: string, width: number): void {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const n = Math.round(Math.hypot(dx, dy) / step);
  const [ux, uy] = [(dx / n) * 0.35, (dy / n) * 0.35];
  for (let i = 0; i < n; i++) {
    const [x, y] = [from[0] + (dx * (i + 0.5)) / n, from[1] + (dy * (i + 0.5)) / n];
    line(
      g,
      [
        [x - ux - uy * 0.8, y - uy + ux * 0.8],
        [x + ux + uy * 0.8, y + uy - ux * 0.8],
      ],
      colour,
      width,
    );
  }
}

function star(g: Pen, x: number, y: number, r: number, fill: string, ink: number): void {
  g.beginPath();
  for (let i = 0; i < 10; i++) {
    const a = (i * Math.PI) / 5;
    const k = i % 2 ? r * 0.54 : r;
    g.lineTo(x + Math.sin(a) * k, y - Math.cos(a) * k);
  }
  g.closePath();
  g.strokeStyle = INK;
  g.lineWidth = ink;
  g.stroke();
  g.fillStyle = fill;
  g.fill();
}

// ---------------------------------------------------------------- the bar

/** 108 pixels long, as thick as a small fist; the ropes' loops lie 45 pixels beside its middle. */
const bar = (d: Dress): Frame =>
  painted(122, 51, 61, 34.4, (g) => {
    const [x, y] = [61, 34.4];
    for (const side of [-1, 1]) {
      inked(
        g,
        [
          [x + side * 45, y],
          [x + side * 45, -8],
        ],
        css(rgb(d.rope)),
        6.5,
      );
      twist(g, [x + side * 45, y - 10], [x + side * 45, -4], 7, shade(d.rope), 1.6);
    }
    const rod: Point[] = [
      [x - 47, y],
      [x + 47, y],
    ];
    inked(g, rod, css(rgb(d.bar)), 19, 6);
    g.save();
    g.beginPath();
    g.roundRect(x - 56.5, y - 9.5, 113, 19, 9.5);
    g.clip();
    // Tape where the hands go.
    for (const side of [-1, 1]) {
      g.fillStyle = css(rgb(d.tape));
      g.fillRect(x + side * 19 - 13, y - 10, 26, 20);
      for (const k of [-6, 2, 10])
        line(
          g,
          [
            [x + side * 19 + k - 5, y - 11],
            [x + side * 19 + k + 1, y + 11],
          ],
          shade(d.tape, 0.22),
          1.5,
        );
    }
    g.fillStyle = 'rgba(64,26,92,.26)';
    g.fillRect(0, y + 2.5, 122, 10);
    g.restore();
    line(
      g,
      [
        [x - 46, y - 5],
        [x + 40, y - 5],
      ],
      'rgba(255,255,255,.75)',
      2.6,
    );
    for (const side of [-1, 1]) {
      inked(
        g,
        [
          [x + side * 45, y - 7.5],
          [x + side * 45, y + 7.5],
        ],
        css(rgb(d.rope)),
        7,
        4.5,
      );
      line(
        g,
        [
          [x + side * 45 - 2, y - 2],
          [x + side * 45 + 2, y - 4],
        ],
        shade(d.rope),
        1.5,
      );
      line(
        g,
        [
          [x + side * 45 - 2, y + 4],
          [x + side * 45 + 2, y + 2],
        ],
        shade(d.rope),
        1.5,
      );
    }
  });

// ---------------------------------------------------------------- the platform

interface Deck {
  post: number;
  board: number;
  cloth: number;
  trim: number;
}
const DECKS: Record<'club' | 'gold', Deck> = {
  club: { post: 0xb79be6, board: 0x9a6bff, cloth: 0xe5388f, trim: 0xffcc4d },
  gold: { post: 0xffcc4d, board: 0xffc23d, cloth: 0xfff0c0, trim: 0xff9d2e },
};

/** The deck is 210 pixels wide. The post stands 60 pixels right of its middle; the game continues it to the floor. */
const platform = (d: Deck): Frame =>
  painted(215, 333, 107.5, 105.1, (g) => {
    const [x, y] = [107.5, 105.1];
    const post = x + 60;
    inked(
      g,
      [
        [post, y + 10],
        [post, 345],
      ],
      css(rgb(d.post)),
      7.2,
      7.8,
    );
    inked(
      g,
      [
        [post, y + 104],
        [x - 30, y + 22],
      ],
      css(rgb(d.post)),
      6,
      6,
    );
    // A rope ladder for the way up.
    const rails: Point[][] = [0, 34].map((dx) => [
      [24 + dx, y + 20],
      [27 + dx, 308],
    ]);
    for (const rail of rails) inked(g, rail, '#f1dcc0', 3.4, 4.6);
    for (let k = 0; k < 6; k++) {
      const at = y + 66 + k * 24;
      inked(
        g,
        [
          [20 + k * 0.4, at],
          [64 + k * 0.4, at + 1],
        ],
        light(d.board, 0.35),
        5,
        4.6,
      );
    }
    // The rail behind the hero, with a pennant.
    inked(
      g,
      [
        [14, y + 4],
        [14, 30],
      ],
      css(rgb(d.post)),
      6,
      6,
    );
    g.beginPath();
    g.moveTo(17, 36);
    g.quadraticCurveTo(34, 32, 56, 46);
    g.quadraticCurveTo(34, 50, 17, 60);
    g.closePath();
    g.strokeStyle = INK;
    g.lineWidth = 5;
    g.stroke();
    g.fillStyle = css(rgb(d.cloth));
    g.fill();
    star(g, 15, 17, 12.5, css(rgb(d.trim)), 5);
    // A scalloped valance under the deck.
    const scallops = 6;
    const w = 196 / scallops;
    g.beginPath();
    g.moveTo(x - 98, y + 16);
    for (let i = 0; i < scallops; i++) {
      const left = x - 98 + i * w;
      g.bezierCurveTo(left + 2, y + 54, left + w - 2, y + 54, left + w, y + 24);
    }
    g.lineTo(x + 98, y + 16);
    g.closePath();
    g.strokeStyle = INK;
    g.lineWidth = 12;
    g.stroke();
    g.strokeStyle = css(rgb(d.trim));
    g.lineWidth = 6;
    g.stroke();
    g.fillStyle = css(rgb(d.cloth));
    g.fill();
    for (let i = 0; i < scallops; i += 2) {
      g.fillStyle = 'rgba(64,26,92,.24)';
      g.fillRect(x - 98 + i * w + 2, y + 16, w - 4, 24);
    }
    // The deck: a lit upper edge, bulbs along its front.
    g.fillStyle = INK;
    g.beginPath();
    g.roundRect(x - 105, y - 2, 210, 30, 9);
    g.fill();
    g.fillStyle = css(rgb(d.board));
    g.beginPath();
    g.roundRect(x - 102, y + 1, 204, 24, 7);
    g.fill();
    g.fillStyle = light(d.board, 0.5);
    g.beginPath();
    g.roundRect(x - 102, y + 1, 204, 8, [7, 7, 2, 2]);
    g.fill();
    for (let i = -4; i <= 4; i++) {
      g.fillStyle = INK;
      g.beginPath();
      g.arc(x + i * 22.5, y + 16.5, 5.6, 0, 7);
      g.fill();
      g.fillStyle = '#fff3b8';
      g.beginPath();
      g.arc(x + i * 22.5, y + 16.5, 3.8, 0, 7);
      g.fill();
    }
  });

// ---------------------------------------------------------------- the net

/** One swag of a net without beginning or end. A straight lower edge would make a girder of it. */
const net = (d: Dress): Frame =>
  painted(312, 103, 0, 8, (g) => {
    const [period, meshes, rows] = [312, 12, 6];
    /** `u` counts meshes along the net, `v` runs from the top rope (0) to the hem (1). */
    const at = (u: number, v: number): Point => {
      const share = (((u / meshes) % 1) + 1) % 1;
      const sag = 4 * share * (1 - share);
      // The meshes gather where the net is tied up.
      const gather = 14 * v * Math.sin(share * 2 * Math.PI);
      return [(u / meshes) * period - gather, 8 + 4 * sag + v * (34 + 51 * sag)];
    };
    const cord = (steps: number, point: (t: number) => Point) =>
      Array.from({ length: steps + 1 }, (_, i) => point(i / steps));
    const along = (v: number) => cord(meshes * 12, (t) => at((t * 3 - 1) * meshes, v));

    g.beginPath();
    for (const [x, y] of [...along(0), ...along(1).reverse()]) g.lineTo(x, y);
    g.fillStyle = css(mix(rgb(d.net), VIOLET, 0.6), 0.5);
    g.fill();
    const strings = Array.from({ length: meshes * 3 }, (_, i) => i - meshes).flatMap((u) =>
      [-1, 1].map((way) => cord(12, (v) => at(u + (way * v * rows) / 2, v))),
    );
    for (const string of strings) line(g, string, light(d.net, 0.62), 2.3);
    g.fillStyle = css(rgb(d.mesh));
    for (const [x, y] of strings.flatMap((string) => string.filter((_, i) => i % 2 === 0))) {
      g.beginPath();
      g.arc(x, y, 2.5, 0, 7);
      g.fill();
    }
    inked(g, along(1), light(d.net, 0.3), 3.6, 3.6);

    const top = along(0);
    inked(g, top, css(rgb(d.net)), 9, 5);
    for (let u = -1; u <= meshes; u += 0.5) twist(g, at(u, 0), at(u + 0.5, 0), 13, light(d.net, 0.7), 3.4);
    // A tassel hides each tie.
    for (const x of [0, period]) {
      g.beginPath();
      g.moveTo(x, 26);
      g.quadraticCurveTo(x + 13, 46, x + 11, 66);
      g.quadraticCurveTo(x, 72, x - 11, 66);
      g.quadraticCurveTo(x - 13, 46, x, 26);
      g.strokeStyle = INK;
      g.lineWidth = 5;
      g.stroke();
      g.fillStyle = '#ffcc4d';
      g.fill();
      star(g, x, 22, 16, '#ffe27a', 5);
    }
  });

export const sheets: Recipe[] = [
  {
    key: 'trp-props',
    facts: TRAPEZE_PROPS['trp-props'],
    draw: () => [
      ...Object.values(DRESS).map(bar),
      platform(DECKS.club),
      platform(DECKS.gold),
      ...Object.values(DRESS).map(net),
    ],
  },
];
