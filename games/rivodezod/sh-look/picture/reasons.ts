// Why the marks are what they are, for a child who can't read: with each plate a row of signs appears at the runway's
// end. What has earned points is bright and ticked, what hasn't is dim.
import { clamp } from '../../../../shared/values';
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, oval, ring, stroke } from '../../../kit/pen';
import { drawStamp, hexA, repaint, stamp } from '../../common/stamps';
import { onTheme } from '../catalogue';
import { wornIn } from '../judging';
import { type Layout, TOP } from '../layout';
import { BOSS, GOOD_POSE, wishOf } from '../studio';
import { FAM, FUCHSIA, GOLD, SLOTS, WHITE } from '../tables';
import { countOf, judgeBadge, markPlate, wishBubble } from './jury';
import type { Scene } from './scene';
import { around, boltIcon, colourWheel, DARK, lineIcon, panel, placed, star5, tick } from './signs';
import { drawIcon } from './wardrobe';

/** A row and the step between its signs, in the row's own units. */
const ROW = { w: 324, h: 38, step: 38 };

interface Reason {
  /** It has earned points; or it has cost some. */
  good: boolean;
  bad?: boolean;
  /** Draws its sign round the origin. */
  draw(): void;
}

/** The worn things, and an empty ring for each that is missing. */
function themeReasons(g: Ctx2D, sc: Scene): Reason[] {
  const { eq, theme, theme2, at } = sc.s;
  return SLOTS.map((slot) => {
    const it = eq[slot];
    if (!it) return { good: false, draw: () => ring(g, 0, 0, 9, WHITE, 2) };
    return { good: onTheme(it, theme, theme2), draw: () => drawIcon(g, sc, it, 0, 0, 35 / at.cw) };
  });
}

/** Harmony, a set of one line, the rare thing, the wish, and an overload. */
function detailReasons(g: Ctx2D, sc: Scene): Reason[] {
  const { s } = sc;
  const { harm, setN, accent, wishOk, over } = s.ev;
  const lines = wornIn(s.eq).map((it) => it.line);
  const longest = lines.find((one) => lines.filter((other) => other === one).length === setN) ?? '';
  const set = () => {
    for (const x of [-9, 0, 9]) lineIcon(g, longest, x, x ? 5 : -7, 6, WHITE);
  };
  const bolts = () => {
    for (const x of [-8, 0, 8]) boltIcon(g, x, 0, 11, FUCHSIA);
  };
  const rare = () => {
    drawIcon(g, sc, s.rail.rare, 0, 0, 33 / s.at.cw);
    star5(g, -11, -10, 6, GOLD);
  };
  return [
    { good: harm >= 2, draw: () => colourWheel(g, 0, 0, 12) },
    { good: setN >= 3, draw: set },
    { good: accent, draw: rare },
    ...(wishOf(s) ? [{ good: wishOk, draw: () => wishBubble(g, s, -2, 0, 0.62) }] : []),
    ...(over ? [{ good: false, bad: true, draw: bolts }] : []),
  ];
}

/** Each mark with a star as big as its tap was good. */
const poseReasons = (g: Ctx2D, { s }: Scene): Reason[] =>
  s.poses.map((q) => ({
    good: q >= GOOD_POSE,
    draw() {
      oval(g, 0, 9, 14, 4.5, null);
      stroke(g, WHITE, 2);
      star5(g, 0, -2, 4 + 10 * q, GOLD);
    },
  }));

const REASONS = [themeReasons, detailReasons, poseReasons];

function paintRow(g: Ctx2D, sc: Scene, i: number): void {
  const { gfx } = sc.s.ctx;
  const left = 20 - ROW.w / 2;
  panel(g, gfx, around(0, 0, ROW.w, ROW.h - 2), 14, hexA(DARK, 0.94));
  stroke(g, hexA(FAM.hot[1], 0.4), 1.5);
  judgeBadge(g, sc.s, i, left, 0, 14);
  REASONS[i]!(g, sc).forEach(({ good, bad, draw }, n) => {
    placed(g, left + ROW.step * (n + 1), 0, 1, () => {
      g.globalAlpha = good || bad ? 1 : 0.3;
      draw();
      if (good) tick(g, 12, 10, 6);
      if (!bad) return;
      disc(g, 12, 10, 6, '#ff4a5e');
      line(g, WHITE, 2, [9, 10], [15, 10]);
    });
  });
}

/** The rows stand below the last mark. Where three would be tiny there, the first goes up under the progress bar. */
function placeOf({ W, H, marks }: Layout, i: number): { y: number; size: number } {
  const sizeFor = (rows: number) => clamp((H - marks[BOSS]!.y - 14) / (rows * ROW.h), 0.6, (W - 16) / ROW.w);
  const cramped = sizeFor(3) < 0.85;
  const size = sizeFor(cramped ? 2 : 3);
  return { y: cramped && !i ? TOP + 10 + (ROW.h * size) / 2 : H - 4 - (2.5 - i) * ROW.h * size, size };
}

export function makeRow(sc: Scene, i: number): void {
  const { at, ctx } = sc.s;
  // Painted empty, so that it takes its memory now.
  const surface = stamp(sc.sheets, `reasons${i}`, ROW.w + 2, ROW.h, ctx.dpr * placeOf(at, i).size, () => {});
  sc.rows[i] = { ...surface, painted: false };
}

export function drawReasons(g: Ctx2D, sc: Scene): void {
  const { at, judges, ctx } = sc.s;
  sc.rows.forEach((row, i) => {
    const { plate } = judges[i]!;
    if (plate <= 0.01) return;
    if (!row.painted) repaint(row, (r) => placed(r, row.w / 2, row.h / 2, 1, () => paintRow(r, sc, i)));
    row.painted = true;
    const { y, size } = placeOf(at, i);
    // It fills the screen's width: unlike the plate it must not swell beyond its size.
    placed(g, at.W / 2, y, size * Math.min(1, plate), () => {
      drawStamp(g, row, 0, 0);
      g.translate(ROW.w / 2 - 22, 0);
      markPlate(g, ctx.gfx, countOf(judges[i]!), 32, 27, 20);
    });
  });
}
