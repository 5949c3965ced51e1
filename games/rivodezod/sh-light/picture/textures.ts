// Soft light, painted once for a round: a frame only stretches and copies it.
import type { Ctx2D } from '../../../kit/contract';
import type { Sheets } from '../../../kit/sheets';
import { hexA, stampSoon } from '../../common/stamps';
import { COL_L, type Dress, WHITE } from '../dress';

type Texture = HTMLCanvasElement;
type Stop = [at: number, color: string, alpha: number];
type Blob = [x: number, y: number, r: number, color: string, alpha: number];

export interface Textures {
  /** What a beam takes out of the darkness. */
  HOLE: Texture;
  /** For each beam: its pool on the floor, its cone, its glow. */
  SPOT: Texture[];
  BEAM: Texture[];
  GLOW: Texture[];
  white: Texture;
  gold: Texture;
  HAZE: Texture;
  /** Tints the darkness of the neon club and the dream. */
  NEON: Texture | null;
}

function graded(gradient: CanvasGradient, ...stops: Stop[]): CanvasGradient {
  for (const [at, color, alpha] of stops) gradient.addColorStop(at, hexA(color, alpha));
  return gradient;
}

function paintRound(g: Ctx2D, x: number, y: number, r: number, ...stops: Stop[]): void {
  g.fillStyle = graded(g.createRadialGradient(x, y, 0, x, y, r), ...stops);
  g.fillRect(x - r, y - r, 2 * r, 2 * r);
}

/** The cone is designed in a box of 128 × 512, 100 wide at the floor. */
function paintCone(g: Ctx2D, color: string, tint: string): void {
  const wedge = (top: number, foot: number, ...stops: Stop[]) => {
    g.beginPath();
    g.lineTo(64 - top, 4);
    g.lineTo(64 + top, 4);
    g.lineTo(64 + foot, 512);
    g.lineTo(64 - foot, 512);
    g.fillStyle = graded(g.createLinearGradient(0, 0, 0, 512), ...stops);
    g.fill();
  };
  g.scale(0.5, 0.5);
  g.filter = 'blur(1.5px)';
  wedge(4, 50, [0, tint, 0.75], [0.25, tint, 0.36], [1, color, 0.16]);
  wedge(2, 16, [0, WHITE, 0.55], [1, WHITE, 0]);
}

function neonOf({ arena, dream }: Dress): Blob[] | null {
  if (dream) {
    const color = dream.color || '#e8463a';
    return [
      [12, 34, 60, color, 0.34],
      [52, 70, 60, color, 0.34],
      [32, 110, 60, '#ffcc4d', 0.22],
    ];
  }
  if (arena !== 'a2') return null;
  return [
    [10, 30, 60, '#28e1ff', 0.3],
    [56, 50, 60, '#ff28aa', 0.26],
    [32, 100, 60, '#7b5cff', 0.22],
  ];
}

const PUFFS: Blob[] = [
  [40, 34, 30, WHITE, 0.5],
  [70, 28, 34, WHITE, 0.45],
  [95, 36, 26, WHITE, 0.4],
  [60, 40, 40, WHITE, 0.3],
];

export function texturesOf(sheets: Sheets, dress: Dress): Textures {
  const { COL, GOLDC } = dress;
  const texture = (name: string, w: number, h: number, paint: (g: Ctx2D) => void) =>
    stampSoon(sheets, name, w, h, 1, paint).c;
  const round = (name: string, size: number, ...stops: Stop[]) =>
    texture(name, size, size, (g) => paintRound(g, size / 2, size / 2, size / 2, ...stops));
  const cloud = (name: string, w: number, h: number, blobs: Blob[]) =>
    texture(name, w, h, (g) => {
      for (const [x, y, r, color, alpha] of blobs) paintRound(g, x, y, r, [0, color, alpha], [1, color, 0]);
    });
  const neon = neonOf(dress);
  return {
    HOLE: round('hole', 64, [0, WHITE, 1], [0.45, WHITE, 0.9], [1, WHITE, 0]),
    SPOT: COL.map((color, i) =>
      round(`spot ${i}`, 128, [0, WHITE, 0.95], [0.35, COL_L[i]!, 0.75], [0.75, color, 0.32], [1, color, 0]),
    ),
    BEAM: COL.map((color, i) => texture(`beam ${i}`, 64, 256, (g) => paintCone(g, color, COL_L[i]!))),
    GLOW: COL.map((color, i) => round(`glow ${i}`, 64, [0, WHITE, 1], [0.3, COL_L[i]!, 0.7], [1, color, 0])),
    white: round('white', 64, [0, WHITE, 1], [0.3, '#fff0fa', 0.6], [1, WHITE, 0]),
    gold: round('gold', 64, [0, '#fff0c8', 1], [0.35, GOLDC, 0.6], [1, GOLDC, 0]),
    HAZE: cloud('haze', 128, 64, PUFFS),
    NEON: neon && cloud('neon', 64, 128, neon),
  };
}
