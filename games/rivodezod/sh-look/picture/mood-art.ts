// Six themes without a word: a sky, a few motifs, three colours, and the secret pair in outline.
// The hero stands before the middle and the judge's wish appears halfway down the right side: what tells the theme
// and the secret keeps clear of both.
import { rng } from '../../../../shared/rng';
import type { Ctx2D, Gfx } from '../../../kit/contract';
import { disc, line, oval, type Point, polygon, ring, star, stroke } from '../../../kit/pen';
import { CYAN, FAM, type Family, GOLD, type Theme, WHITE } from '../tables';
import { type Board, band, blend, faint, lit, points, times } from './board';
import { hints } from './secrets';
import { flake, panel, placed, TURN, themeIcon } from './signs';

/** The themes whose hint stands on the right. */
export const HINT_R: readonly Theme[] = ['space', 'rock', 'sport', 'retro70'];

/** The board was designed at 350 × 200. */
export const unitOf = (w: number, h: number): number => Math.min(w / 350, h / 200);

const ORANGE = '#ff7a3d';
const [HOT, ICE, VIOLET] = [FAM.hot[0], FAM.ice[0], FAM.violet[0]];

function space(b: Board): void {
  const { g, gfx, h, u, at, chance } = b;
  gfx.glow(g, ...at(0.25, 0.5), 0.6 * h, VIOLET, 0.5);
  gfx.glow(g, ...at(0.75, 0.3), 0.5 * h, CYAN, 0.3);
  g.fillStyle = WHITE;
  times(50, () => {
    const side = chance.range(1, 2.6);
    faint(g, chance.range(0.3, 1), () => g.fillRect(...at(chance(), chance()), side, side));
  });
  const [x, y] = at(0.17, 0.46);
  const r = 0.2 * h;
  const orbit = (from: number) => {
    g.beginPath();
    g.ellipse(x, y, 1.8 * r, 0.45 * r, -0.35, from, from + Math.PI);
    stroke(g, GOLD, 4 * u);
  };
  orbit(Math.PI);
  disc(g, x, y, r, blend(g, [x - r, y - r], [x + r, y + r], [0.15, FAM.violet[1]], [0.5, VIOLET], [0.9, '#4524a8']));
  for (const [dx, dy, size] of [
    [-0.35, -0.4, 0.2],
    [0.3, -0.5, 0.12],
    [0.1, 0.65, 0.15],
  ] as const) {
    disc(g, x + dx * r, y + dy * r, size * r, 'rgba(60,30,150,.3)');
  }
  orbit(0);
  disc(g, ...at(0.88, 0.3), 0.065 * h, '#e8e2ff');
  disc(g, ...at(0.865, 0.285), 0.018 * h, '#b3a8de');
  line(g, 'rgba(255,255,255,.55)', 2 * u, at(0.4, 0.12), at(0.58, 0.3));
  star(g, ...at(0.58, 0.3), 7 * u, 4, 0.4, WHITE);
  line(g, GOLD, 2 * u, ...points(b, '0.86,0.8 0.93,0.86 0.96,0.8 1,0.82'));
  hints(b, FAM.ice[1], ICE, ['astronaut', 0.84, 0.8, 0.11]);
}

function winter(b: Board): void {
  const { g, h, u, at, chance } = b;
  [FAM.mint[0], FAM.violet[1], FAM.ice[1]].forEach((color, n) => {
    const wave = Array.from({ length: 17 }, (_, i) => at(i / 16, 0.16 + 0.08 * n + 0.06 * Math.sin(0.6 * i + 1.7 * n)));
    faint(g, 0.45, () => line(g, color, 0.07 * h, ...wave));
  });
  const ridge = points(b, '0,1 0.12,0.55 0.22,0.72 0.36,0.42 0.52,0.78 0.66,0.5 0.8,0.74 0.92,0.58 1,0.7 1,1');
  polygon(g, '#dff1ff', ...ridge);
  polygon(g, '#9cc8ee', ...points(b, '0.36,0.42 0.52,0.78 0.46,1 0.33,0.7'));
  for (const [x, y] of [at(0.8, 0.97), at(0.9, 0.92)]) {
    times(3, (i) => {
      const [top, half] = [y - (0.16 + 0.06 * i) * h, (0.075 - 0.016 * i) * h];
      polygon(g, i % 2 ? '#1c8f7c' : '#15705f', [x, top], [x + half, top + 0.13 * h], [x - half, top + 0.13 * h]);
    });
  }
  g.beginPath();
  times(12, (i) => flake(g, ...at((i + chance()) / 12, chance.range(0.04, 0.5)), chance.range(3, 7) * u));
  stroke(g, WHITE, 1.6 * u);
  themeIcon(g, 'winter', ...at(0.84, 0.34), 0.09 * h, WHITE);
  hints(b, WHITE, ICE, ['beanie', 0.18, 0.38, 0.1], ['boots', 0.18, 0.64, 0.09]);
}

function sport(b: Board): void {
  const { g, h, u, at } = b;
  disc(g, ...at(0.82, 0.26), 0.13 * h, 'rgba(255,244,200,.85)');
  times(7, (i) => {
    const [x, y] = [0.02 + 0.14 * i, 0.42 + 0.05 * (i % 3)];
    band(b, ['#3a2466', '#4a2a78', '#2e1c56'][i % 3]!, x, y, 0.12, 0.3);
    times(9, (n) =>
      disc(
        g,
        ...at(x + 0.025 + 0.035 * (n % 3), y + 0.04 + 0.05 * Math.floor(n / 3)),
        2.6 * u,
        [GOLD, HOT, ICE, WHITE][(i + n) % 4]!,
      ),
    );
  });
  band(b, '#2a1a44', 0, 0.68, 1, 0.32);
  for (const y of [0.74, 0.84]) line(g, 'rgba(255,255,255,.35)', 1.5 * u, at(0, y), at(1, y));
  line(g, WHITE, 3 * u, ...points(b, '0.62,0.7 0.62,0.36 0.7,0.36'));
  oval(g, ...at(0.73, 0.38), 11 * u, 3.5 * u, null);
  stroke(g, ORANGE, 3 * u);
  [HOT, ICE, GOLD].forEach((color, i) => {
    g.beginPath();
    g.moveTo(...at(0.02 + 0.04 * i, 0.7));
    g.quadraticCurveTo(...at(0.04 + 0.04 * i, 0.45), ...at(0.13 + 0.03 * i, 0.38 + 0.03 * i));
    stroke(g, color, 4 * u);
  });
  disc(g, ...at(0.21, 0.34), 0.1 * h, ORANGE);
  themeIcon(g, 'sport', ...at(0.21, 0.34), 0.11 * h, '#4a1c10');
  hints(b, WHITE, ICE, ['cap', 0.84, 0.35, 0.09], ['sneaker', 0.84, 0.73, 0.09]);
}

function mirrorBall({ g, u }: Board, [x, y]: Point, r: number): void {
  line(g, WHITE, 1.5 * u, [x, 0], [x, y]);
  times(8, (i) => {
    const [dx, dy] = [r * Math.cos(((i + 0.5) * TURN) / 8), r * Math.sin(((i + 0.5) * TURN) / 8)];
    line(g, 'rgba(255,255,255,.25)', 3 * u, [x + 1.2 * dx, y + 1.2 * dy], [x + 2.6 * dx, y + 2.6 * dy]);
  });
  g.save();
  disc(g, x, y, r, '#b9b4cc');
  g.clip();
  const tile = (2 * r) / 9;
  times(81, (i) => {
    const [column, row] = [i % 9, Math.floor(i / 9)];
    g.fillStyle = (column + row) % 3 ? WHITE : '#5b3d96';
    g.fillRect(x - r + column * tile, y - r + row * tile, 0.8 * tile, 0.8 * tile);
  });
  g.restore();
  star(g, x + 0.6 * r, y - 0.6 * r, 0.5 * r, 4, 0.25, FAM.gold[1]);
}

function retro70(b: Board): void {
  const { g, h, u, at } = b;
  [ORANGE, GOLD, HOT, VIOLET, ORANGE, GOLD].forEach((color, i) => {
    faint(g, 0.55, () => band(b, color, 0, 0.62 + 0.065 * i, 1, 0.04));
  });
  mirrorBall(b, at(0.5, 0.3), 0.17 * h);
  mirrorBall(b, at(0.2, 0.38), 0.11 * h);
  const record = at(0.17, 0.7);
  disc(g, ...record, 0.12 * h, '#160a1e');
  for (const r of [0.07, 0.095]) ring(g, ...record, r * h, 'rgba(255,255,255,.3)', u);
  disc(g, ...record, 0.04 * h, ORANGE);
  hints(b, '#fff3d6', GOLD, ['flares', 0.84, 0.33, 0.1], ['guitar', 0.84, 0.73, 0.1]);
}

function rock(b: Board): void {
  const { g, gfx, w, h, u, at, chance } = b;
  gfx.glow(g, ...at(0.5, 0.7), 0.9 * h, '#ff2d4d', 0.35);
  band(b, '#070104', 0, 0.78, 1, 0.22);
  times(3, (i) => {
    const [x, y] = at(0.02 + 0.1 * i, 0.48);
    panel(g, gfx, { x, y, w: 0.09 * w, h: 0.3 * h }, 3 * u, '#1d1420');
    stroke(g, '#8a6a86', 1.5 * u);
    for (const down of [0.08, 0.21]) {
      ring(g, x + 0.045 * w, y + down * h, 0.03 * w, '#b08aa8', 2 * u);
      disc(g, x + 0.045 * w, y + down * h, 0.011 * w, HOT);
    }
  });
  lit(g, GOLD, () => {
    for (const [x, y] of [at(0.45, 0.08), at(0.62, 0.15), at(0.22, 0.2)]) {
      line(g, FAM.gold[1], 3 * u, [x, y], [x - 16 * u, y + 28 * u], [x + 2 * u, y + 26 * u], [x - 14 * u, y + 58 * u]);
    }
  });
  times(9, (i) => {
    const [x] = at(0.3 + 0.07 * i, 1);
    const [half, high] = [0.04 * w, chance.range(0.12, 0.26) * h];
    g.beginPath();
    g.moveTo(x - half, h);
    g.bezierCurveTo(x - 1.6 * half, h - 0.5 * high, x + 0.3 * half, h - 0.6 * high, x, h - high);
    g.quadraticCurveTo(x + 1.8 * half, h - 0.4 * high, x + half, h);
    g.fillStyle = i % 2 ? HOT : GOLD;
    g.fill();
  });
  hints(b, '#ffd0ea', HOT, ['headphones', 0.82, 0.34, 0.1], ['guitar', 0.84, 0.71, 0.1]);
}

function neon(b: Board): void {
  const { g, gfx, h, u, at } = b;
  gfx.glow(g, ...at(0.5, 0.62), 0.8 * h, HOT, 0.5);
  g.save();
  disc(g, ...at(0.5, 0.62), 0.3 * h, blend(g, at(0, 0.32), at(0, 0.75), [0, GOLD], [1, HOT]));
  g.clip();
  times(5, (i) => band(b, '#35094a', 0, 0.48 + 0.05 * i, 1, 0.008 + 0.005 * i));
  g.restore();
  band(b, '#12021f', 0, 0.72, 1, 0.28);
  times(5, (i) => line(g, VIOLET, 1.5 * u, ...[0, 1].map((x) => at(x, 0.72 + 0.28 * (i / 4) ** 1.7))));
  times(13, (i) => line(g, VIOLET, 1.5 * u, at(0.5 + 0.08 * (i - 6), 0.72), at(0.5 + 0.22 * (i - 6), 1)));
  const palm =
    'M0 0Q2-8 0-15M0-15Q-4-19-7-14M0-15Q4-19 7-14M0-15Q-2-21-5-20M0-15Q2-21 5-20M0-15Q-4-15-4-10M0-15Q5-15 5-10';
  for (const x of [0.07, 0.93]) {
    placed(g, ...at(x, 0.74), 0.016 * h, () => {
      g.strokeStyle = '#0a0112';
      g.lineWidth = 1.5;
      lit(g, FAM.mint[0], () => g.stroke(new Path2D(palm)));
    });
  }
  hints(b, FAM.hot[1], HOT, ['wings', 0.19, 0.36, 0.09]);
  hints(b, FAM.ice[1], ICE, ['visor', 0.8, 0.33, 0.095]);
}

interface Mood {
  sky: [number, string][];
  paint(board: Board): void;
  chips: Family[];
}

const MOODS: Record<Theme, Mood> = {
  space: {
    sky: [
      [0, '#0a0926'],
      [1, '#2c1268'],
    ],
    paint: space,
    chips: ['ice', 'violet', 'mono'],
  },
  winter: {
    sky: [
      [0, '#0c2142'],
      [1, '#3f8fcf'],
    ],
    paint: winter,
    chips: ['ice', 'mint', 'mono'],
  },
  sport: {
    sky: [
      [0, '#2b6fd6'],
      [0.7, '#ffb057'],
      [1, ORANGE],
    ],
    paint: sport,
    chips: ['violet', 'mint', 'mono'],
  },
  retro70: {
    sky: [
      [0, '#2a0b3a'],
      [1, '#7a2a12'],
    ],
    paint: retro70,
    chips: ['gold', 'hot', 'violet'],
  },
  rock: {
    sky: [
      [0, '#140306'],
      [1, '#4d0b1c'],
    ],
    paint: rock,
    chips: ['hot', 'violet', 'mono'],
  },
  neon: {
    sky: [
      [0, '#13021e'],
      [1, '#420b57'],
    ],
    paint: neon,
    chips: ['hot', 'violet', 'ice'],
  },
};

export function moodArt(g: Ctx2D, gfx: Gfx, w: number, h: number, theme: Theme): void {
  const { sky, paint, chips } = MOODS[theme];
  const u = unitOf(w, h);
  const board: Board = { g, gfx, w, h, u, chance: rng(theme.length * 7919 + 13), at: (x, y) => [x * w, y * h] };
  band(board, blend(g, [0, 0], [0, h], ...sky), 0, 0, 1, 1);
  g.lineCap = g.lineJoin = 'round';
  paint(board);
  chips.forEach((fam, i) => {
    panel(g, gfx, { x: 12 + 22 * u * i, y: h - 22 * u, w: 18 * u, h: 12 * u }, 4 * u, FAM[fam][0]);
    stroke(g, 'rgba(255,255,255,.6)', 1);
  });
}
