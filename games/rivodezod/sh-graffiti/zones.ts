// The fill's grid: which cell lies in which zone, and how much paint it has got.
import type { Contour } from './contour';
import type { Contours, Layout } from './layout';
import { RF } from './settings';

/** Side of a cell in px. */
export const CELL = 5;
/** Density of a covered cell. */
export const DEN = 0.9;
export const ZONES = [1, 2, 3] as const;
/** Cells just outside an outline: paint there is neither cover nor overspray. */
const EDGE = 255;
const EDGE_PX = 6;
/** Cover is judged only at this distance, in px, or more from the outline: thin rays and the rim need not be filled. */
const CORE = 10;
/** Density that a dab adds in its middle. A stroke at 200 px/s fully covers a band of about 30 px. */
const DAB = 0.3;
/** The stencil holds most paint back: this share gets to the wall beside it. */
const BESIDE = 0.3;

export interface Grid {
  /** Columns and rows. */
  GW: number;
  GH: number;
  /** Per cell: 0 outside, its zone, or `EDGE`; and its paint. */
  zid: Uint8Array;
  dens: Float32Array;
  /** Per zone, from 1: the number of its cells, those that are judged, and the paint of each can in it. */
  zCells: number[];
  zCore: number[][];
  hist: number[][];
  /** Paint beside the zones, in the units of `DEN`. */
  os: number;
}

export const middleOf = (index: number): number => (index + 0.5) * CELL;

/** Visits the cells whose middles are within `r` of a point, with their squared distance as a share of r². */
function around({ GW, GH }: Grid, x: number, y: number, r: number, visit: (cell: number, far: number) => void): void {
  for (let j = Math.max(0, Math.floor((y - r) / CELL)); j < GH && j * CELL <= y + r; j++) {
    for (let i = Math.max(0, Math.floor((x - r) / CELL)); i < GW && i * CELL <= x + r; i++) {
      const far = ((middleOf(i) - x) ** 2 + (middleOf(j) - y) ** 2) / r ** 2;
      if (far < 1) visit(j * GW + i, far);
    }
  }
}

/** The cells that a loop winds round. */
function cellsIn({ GW, GH }: Grid, { dense }: Contour): number[] {
  const rows = Array.from({ length: GH }, (): { x: number; turn: number }[] => []);
  for (let k = 1; k < dense.length; k++) {
    const [ax, ay] = dense[k - 1]!;
    const [bx, by] = dense[k]!;
    const low = Math.max(ay, by);
    for (let j = Math.max(0, Math.ceil(Math.min(ay, by) / CELL - 0.5)); j < GH && middleOf(j) < low; j++)
      rows[j]!.push({ x: ax + ((middleOf(j) - ay) * (bx - ax)) / (by - ay), turn: Math.sign(by - ay) });
  }
  const cells: number[] = [];
  for (const [j, crossings] of rows.entries()) {
    crossings.sort((a, b) => a.x - b.x);
    let winding = 0;
    for (let k = 1; k < crossings.length; k++) {
      winding += crossings[k - 1]!.turn;
      const first = Math.max(0, Math.floor(crossings[k - 1]!.x / CELL + 0.5));
      for (let i = first; winding && i < GW && middleOf(i) <= crossings[k]!.x; i++) cells.push(j * GW + i);
    }
  }
  return cells;
}

export function buildZones({ W, H }: Layout, C: Contours): Grid {
  const [GW, GH] = [Math.ceil(W / CELL), Math.ceil(H / CELL)];
  const zid = new Uint8Array(GW * GH);
  const grid: Grid = { GW, GH, zid, dens: new Float32Array(GW * GH), zCells: [0], zCore: [[]], hist: [[]], os: 0 };
  /** Per cell: the last zone whose outline has passed too near for it to be judged. */
  const rim = new Uint8Array(GW * GH);
  const markEdge = (cell: number) => (zid[cell] ||= EDGE);
  for (const zone of ZONES) {
    const contour = C[zone - 1]!;
    const markRim = (cell: number) => (rim[cell] = zone);
    // Where stencils overlap, the earlier one keeps the cell.
    const cells = cellsIn(grid, contour).filter((cell) => zid[cell] === 0 || zid[cell] === EDGE);
    for (const cell of cells) zid[cell] = zone;
    contour.pts.forEach((point, i) => {
      around(grid, point[0], point[1], EDGE_PX, markEdge);
      if (i % 2 === 0) around(grid, point[0], point[1], CORE, markRim);
    });
    const core = cells.filter((cell) => rim[cell] !== zone);
    grid.zCells.push(cells.length);
    grid.zCore.push(core.length >= 12 ? core : cells);
    grid.hist.push([0, 0, 0, 0]);
  }
  return grid;
}

export function fillDab(grid: Grid, x: number, y: number, can: number): void {
  const { zid, dens, hist } = grid;
  around(grid, x, y, RF, (cell, far) => {
    const zone = zid[cell]!;
    if (zone === EDGE) return;
    const paint = DAB * (1 - far);
    // Beside the zones a cell takes no more paint once it is covered, however long it is sprayed.
    const added = zone ? paint : Math.min(BESIDE * paint, DEN - dens[cell]!);
    dens[cell]! += added;
    if (zone) hist[zone]![can]! += added;
    else grid.os += added;
  });
}

/** The covered share of a zone; thin paint counts in proportion. */
export function zoneCov({ zCore, dens }: Grid, zone: number): number {
  const cells = zCore[zone]!;
  return cells.length ? cells.reduce((sum, cell) => sum + Math.min(1, dens[cell]! / DEN), 0) / cells.length : 1;
}

/** Of all zones together, by their sizes. */
export function meanCov({ zCore }: Grid, covs: readonly number[]): number {
  const cells = ZONES.reduce<number>((sum, zone) => sum + zCore[zone]!.length, 0);
  return ZONES.reduce<number>((sum, zone) => sum + covs[zone]! * zCore[zone]!.length, 0) / Math.max(1, cells);
}
