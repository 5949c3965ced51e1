// Flags on the pitch, in clay.
import { Vector3 } from 'three';
import { ball, type Clay, grid, KIND, type Paint, tube } from '../engine/clay';
import { turn } from '../engine/skeleton';

const TAU = Math.PI * 2;

export interface Flag {
  pole: number;
  width: number;
  height: number;
  /** Triangular, as at a corner of the pitch. */
  pennant?: boolean;
  /** Stripes from top to bottom. */
  cloth: Paint[];
}

/** Cloth on a pole: waves run along it and grow towards its free end; little wind lets it hang. */
export function flag(clay: Clay, f: Flag, phase: number, wind: number, at = new Vector3()): void {
  const pole: Paint = { c: 0xf4f6ff, line: 10 };
  const up = (h: number) => at.clone().add(new Vector3(0, h, 0));
  tube(clay, [up(0), up(f.pole)], [0.019, 0.017], pole, { segments: 12 });
  for (const h of [0.2, 0.5, 0.8]) {
    if (h * f.pole < f.pole - f.height)
      tube(clay, [up(h * f.pole), up(h * f.pole + 0.11)], [0.022, 0.022], { c: 0xff7a3d, line: 11 });
  }
  ball(clay, up(f.pole + 0.015), [0.034, 0.034, 0.034], turn([0, 0, 0]), { c: 0xffc93d, line: 12, kind: KIND.shine });
  const columns = 20;
  /** A point of the cloth: s from the pole to the free end, v from the upper edge to the lower one. */
  const point = (s: number, v: number) => {
    const wave = s * TAU * 1.2 - phase;
    const tip = f.pennant ? 0.5 + (v - 0.5) * (1 - s * 0.94) : v;
    const drop = (1 - wind) * 0.75 * s ** 1.3;
    const x = 0.015 + s * f.width * (0.8 + 0.2 * wind) * (1 - 0.35 * (1 - wind) * s);
    const y = f.pole - 0.03 - f.height * (tip + drop) + Math.sin(wave) * 0.035 * s * (0.5 + wind);
    return at.clone().add(new Vector3(x, y, Math.cos(wave) * 0.09 * s ** 0.8));
  };
  /** The folds that turn away from the light. */
  const fold = (s: number) => (s > 0.12 ? 0.5 * Math.max(0, Math.sin(s * TAU * 1.2 - phase + 0.6) - 0.25) : 0);
  f.cloth.forEach((paint, k) => {
    const [top, bottom] = [k / f.cloth.length, (k + 1) / f.cloth.length];
    const rows = Array.from({ length: columns + 1 }, (_, i) =>
      Array.from({ length: 5 }, (_, j) => point(i / columns, top + ((bottom - top) * j) / 4)),
    );
    grid(clay, rows, paint, { open: true, dark: rows.map((_, i) => fold(i / columns)) });
  });
}

/** The corner flag stands to the right of the dancing hero; its pennant takes the club's colour. */
export const CORNER: Flag = {
  pole: 1.0,
  width: 0.33,
  height: 0.27,
  pennant: true,
  cloth: [{ c: 0xffffff, line: 20, kind: KIND.cloth }],
};
