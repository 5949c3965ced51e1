// What dresses a round: story themes, arenas, venues and bows.
import type { BgLayer } from '../../kit/contract';

/** The colours of the show: its sparks, confetti and lights. */
export const GOLD = '#ffcc4d';
export const PINK = '#ff5fb0';
export const CYAN = '#3ee6ff';
export const WHITE = '#ffffff';
export const CREAM = '#fff3c2';

/** One wash laid over the dome. */
type Wash = Pick<BgLayer, 'css' | 'blend' | 'opacity'>;

export type Flake = 'snow' | 'bubble' | 'star' | 'city' | 'leaf' | 'spark' | 'lamp' | 'confetti';

export interface Theme {
  over: string;
  blend: string;
  /** Marks on the bars, and the costume of hero and catchers. */
  tape: string;
  suit: string;
  /** What drifts through the air. */
  fx: Flake;
  planet?: boolean;
}

const down = (from: string, to: string): string => `linear-gradient(180deg, ${from}, ${to})`;

/** Strong on the wall behind the flight, where a pale wash would turn grey; weak over the audience. */
const wash = (from: string, to: string): string => `linear-gradient(180deg, ${from}d9, ${to}d9 58%, ${to}59 76%)`;

export const THEME: Record<string, Theme> = {
  winter: { over: wash('#9fdcff', '#3f8ce8'), blend: 'color', tape: '#bfe6ff', suit: '#7fc8ff', fx: 'snow' },
  sea: { over: wash('#0c4a96', '#14c4c4'), blend: 'color', tape: '#3ee6ff', suit: '#22b8d8', fx: 'bubble' },
  night: { over: down('#28307899', '#0c0c2480'), blend: 'multiply', tape: '#9fb4ff', suit: '#5a6cff', fx: 'star' },
  space: {
    over: `radial-gradient(60% 40% at 80% 20%, #b070ffb3, #b070ff00), ${wash('#6a35c0', '#2c1a86')}`,
    blend: 'color',
    tape: '#c79bff',
    suit: '#9b6bff',
    fx: 'star',
    planet: true,
  },
  city: { over: wash('#ff8a5a', '#8a4fe0'), blend: 'color', tape: '#ffb347', suit: '#ff9a3c', fx: 'city' },
  forest: { over: wash('#4fbf5e', '#0f7a4a'), blend: 'color', tape: '#5fe08a', suit: '#3cc46a', fx: 'leaf' },
  summer: {
    over: `radial-gradient(70% 40% at 50% 8%, #ffe27acc, #ffe27a00), ${wash('#ff9a2c', '#ff5f8e')}`,
    blend: 'color',
    tape: '#ffd34d',
    suit: '#ffb020',
    fx: 'spark',
  },
  home: { over: wash('#ffa870', '#a8552a'), blend: 'color', tape: '#ffb37a', suit: '#ff8a5c', fx: 'lamp' },
  circus: {
    // The tent's canvas ends above the stands, and lies in shadow where the hero flies.
    over:
      'linear-gradient(#40062a00 20%, #40062a80 55%, #40062ad9) top / 100% 57% no-repeat, ' +
      'repeating-conic-gradient(from 0deg at 50% -21%, #d81432d9 0deg 6deg, #ffc79ecc 6deg 12deg) top / 100% 57% no-repeat',
    blend: 'normal',
    tape: '#ff3b5c',
    suit: '#ff3b5c',
    fx: 'confetti',
  },
};

export interface Arena {
  bar: string;
  tape: string;
  rope: string;
  net: string;
  mesh: string;
  beams: readonly [string, string];
  over: readonly Wash[];
  /** Golden bars, platform and net. */
  props?: 'gold';
}

/** Small lights on a tile of so many pixels. */
const dots = (size: number, ...at: [x: number, y: number, r: number, color: string][]): string =>
  at
    .map(([x, y, r, color]) => `radial-gradient(circle at ${x}px ${y}px, ${color} ${r}px, transparent ${r + 0.8}px)`)
    .map((light) => `${light} 0 0 / ${size}px ${size}px`)
    .join(', ');

export const ARENA: Record<'club' | 'a2' | 'a3' | 'gold', Arena> = {
  club: {
    bar: '#d9d4e8',
    tape: '#ff5fb0',
    rope: '#f1dcc0',
    net: 'rgba(255,150,205,.7)',
    mesh: 'rgba(255,205,230,.28)',
    beams: ['#ff5fb0', '#7bd8ff'],
    over: [],
  },
  a2: {
    bar: '#cfe4ff',
    tape: '#6fb8ff',
    rope: '#dbe8ff',
    net: 'rgba(150,200,255,.75)',
    mesh: 'rgba(205,228,255,.3)',
    beams: ['#9fd0ff', '#ffffff'],
    over: [
      { css: down('#4656b0', '#7080c8'), blend: 'multiply' },
      {
        css: [
          dots(97, [18, 24, 1, '#ffffffd9'], [70, 61, 0.7, '#cfe4ffb3']),
          dots(139, [44, 101, 1.3, '#ffffffe6'], [112, 32, 0.8, '#b9d4ffb3']),
          'radial-gradient(46% 26% at 82% 12%, #bcd8ff73, transparent)',
        ].join(', '),
        blend: 'screen',
      },
    ],
  },
  a3: {
    bar: '#3dffb0',
    tape: '#ff2dd4',
    rope: '#b8fff0',
    net: 'rgba(70,240,255,.85)',
    mesh: 'rgba(70,240,255,.32)',
    beams: ['#ff2dd4', '#3dffb0'],
    over: [
      { css: 'linear-gradient(135deg, #ff2dd4b3, #22d8ffb3)', blend: 'color' },
      {
        css: [
          'repeating-linear-gradient(115deg, transparent 0 86px, #3dffb04d 86px 88px)',
          'repeating-linear-gradient(65deg, transparent 0 118px, #ff2dd44d 118px 120px)',
        ].join(', '),
        blend: 'screen',
      },
    ],
  },
  gold: {
    bar: '#ffcc4d',
    tape: '#fff2b8',
    rope: '#ffe0a0',
    net: 'rgba(255,204,77,.8)',
    mesh: 'rgba(255,232,170,.28)',
    beams: ['#ffd36b', '#fff1c0'],
    over: [],
  },
};

/** The arena that the child has bought, in its colour. */
export function dreamArena(c: string): Arena {
  const n = Number.parseInt(c.replace('#', ''), 16) || 0xff2d95;
  const rgb = `${(n >> 16) & 255}, ${(n >> 8) & 255}, ${n & 255}`;
  const light = (size: string, at: string, alpha: number) =>
    `radial-gradient(${size} at ${at}, rgba(${rgb}, ${alpha}), rgba(${rgb}, 0) 70%)`;
  return {
    props: 'gold',
    bar: c,
    tape: '#ffffff',
    rope: '#ffe0a0',
    net: `rgba(${rgb}, .8)`,
    mesh: `rgba(${rgb}, .3)`,
    beams: [c, '#ffffff'],
    over: [
      { css: down(`rgba(${rgb}, .66)`, `rgba(${rgb}, .5)`), blend: 'color' },
      { css: `${light('60% 26%', '50% 10%', 0.55)}, ${light('45% 20%', '50% 96%', 0.45)}`, blend: 'screen' },
    ],
  };
}

export interface Place {
  id: 'yard' | 'club' | 'fest' | 'tv' | 'stadium';
  /** Size of the front row. */
  crowd: number;
  /** Fireworks greet the artist. */
  fireworks?: true;
}

/** The venues of the career, from tier 1 on. */
export const VENUE: readonly Place[] = [
  { id: 'yard', crowd: 0.85 },
  { id: 'club', crowd: 1 },
  { id: 'fest', crowd: 1 },
  { id: 'tv', crowd: 1 },
  { id: 'stadium', crowd: 1.2, fireworks: true },
];
