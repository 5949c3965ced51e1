// What lies over the scene for the fingers: where they are, where they belong, the record's lights and the meter.
import { clamp } from '../../../../shared/values';
import type { Ctx2D, Point } from '../../../kit/contract';
import { hoop, line, polygon } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { drawNum, drawStamp, type Stamp, stampSoon, type TextStyle } from '../../common/stamps';
import { ARTISTS, type Artist } from '../choreography';
import { COL_L, WHITE } from '../dress';
import { WAVE_B } from '../piece';
import { coverageOf, type Show } from '../show';
import { glyph, type Scene } from './scene';
import type { View } from './view';

function ring(g: Ctx2D, x: number, y: number, r: number, color: string, width: number, alpha: number): void {
  g.globalAlpha = alpha;
  hoop(g, x, y, r, r, color, width);
  g.globalAlpha = 1;
}

/** The dashed line from a finger up to its light. */
function tether(g: Ctx2D, j: Artist, fx: number, fy: number, x: number, y: number, alpha: number): void {
  g.globalAlpha = alpha;
  g.setLineDash([4, 6]);
  line(g, COL_L[j], 2, [fx, fy - 22], [x, y + 6]);
  g.setLineDash([]);
  g.globalAlpha = 1;
}

export const HAND_SIDE = 57.6;

/** "Put a finger here": a hand that presses every two beats. */
function drawPress(g: Ctx2D, { HAND }: Scene, j: Artist, x: number, y: number, b: number): void {
  const k = (b % 2) / 2;
  ring(g, x, y, 18 + 22 * k, COL_L[j], 3, 0.8 * (1 - k));
  g.globalAlpha = 0.95;
  if (HAND) g.drawImage(HAND, x - 19.8, y - 5.4 - (k < 0.6 ? 0 : 8), HAND_SIDE, HAND_SIDE);
  else glyph(g, j, x, y, 12, COL_L[j]);
  g.globalAlpha = 1;
}

export function drawFingers(g: Ctx2D, sc: Scene, { b }: View): void {
  const { spots, dress, GM } = sc.s;
  for (const beam of spots) {
    const { j, x, y, finger } = beam;
    if (finger) {
      tether(g, j, finger.x, finger.y, x, y, 0.35);
      ring(g, finger.x, finger.y, 24, dress.COL[j], 3, 0.9);
      glyph(g, j, finger.x, finger.y - 38, 7, COL_L[j]);
    } else if (!beam.auto) {
      const pulse = 0.5 + 0.5 * Math.sin(Math.PI * b);
      ring(g, x, y + GM.off, 20 + 6 * pulse, COL_L[j], 2, 0.35 + 0.35 * pulse);
      glyph(g, j, x, y + GM.off, 8, dress.COL[j]);
    } else if (!beam.help && b >= 16 && b < WAVE_B[1]) drawPress(g, sc, j, x, y + GM.off, b);
  }
}

/** An arrow from a finger that has lost its artist to where it belongs. */
function drawWayBack(g: Ctx2D, j: Artist, from: Point, x: number, y: number, b: number): void {
  const length = Math.hypot(x - from.x, y - from.y);
  if (length < 40) return;
  const pulse = 0.5 + 0.5 * Math.sin(2 * Math.PI * b);
  const tip = length - 26;
  g.save();
  g.translate(from.x, from.y);
  g.rotate(Math.atan2(y - from.y, x - from.x));
  g.globalAlpha = 0.55 + 0.4 * pulse;
  g.lineCap = 'round';
  if (tip > 34) line(g, COL_L[j], 5, [34, 0], [tip, 0]);
  polygon(g, COL_L[j], [tip + 14, 0], [tip, 9], [tip, -9]);
  g.restore();
  ring(g, x, y, 22, COL_L[j], 3, 0.5 + 0.3 * pulse);
}

export function drawTeach(g: Ctx2D, sc: Scene, { b, lights }: View): void {
  const { spots, teach, GM } = sc.s;
  for (const beam of spots) {
    const { x, y } = lights[beam.j]!.artist;
    if (beam.finger) {
      if (teach.drift[beam.j] >= 1.2) drawWayBack(g, beam.j, beam.finger, x, y + GM.off, b);
    } else if (beam.j === 0 && !teach.done && b < WAVE_B[1]) {
      tether(g, 0, x, y + GM.off, x, y, 0.55);
      drawPress(g, sc, 0, x, y + GM.off, b);
    }
  }
}

export function drawGhost(g: Ctx2D, { ctx: { ghost }, GM: { W, H, R } }: Show): void {
  const snap = ghost.on && ghost.lerp();
  if (!snap) return;
  ghost.draw(g, (g, color) => {
    for (const j of ARTISTS) {
      const x = ((j ? snap.bx : snap.ax) * W) / 1000;
      const y = ((j ? snap.by : snap.ay) * H) / 1000;
      g.setLineDash([6, 6]);
      hoop(g, x, y, 0.8 * R, 0.34 * R, color, 3);
      g.setLineDash([]);
      glyph(g, j, x, y, 6, color);
    }
  });
}

export const PERCENT: TextStyle = { size: 20, color: WHITE, stroke: 'rgba(10,3,20,.85)' };

/** A bar for each show level, on a dark panel: a theme's wave or bunting may hang behind it. */
export const panelsOf = ({ ctx, dress }: Show, sheets: Sheets): Stamp[] =>
  [0, 1, 2, 3].map((level) =>
    stampSoon(sheets, `panel ${level}`, 38, 49, ctx.dpr, (g) => {
      ctx.gfx.rrect(g, 0, 0, 38, 49, 9);
      g.fillStyle = 'rgba(10,3,20,.72)';
      g.fill();
      for (const [i, color] of [COL_L[0], COL_L[1], dress.GOLDC].entries()) {
        ctx.gfx.rrect(g, 5, 5 + 15 * i, 28, 9, 4);
        g.fillStyle = level > i ? color : 'rgba(255,255,255,.28)';
        g.fill();
      }
    }),
  );

/** The coverage so far, and the show level. */
export function drawMeter(g: Ctx2D, { s, texts, panels }: Scene): void {
  const x = s.GM.W - 34;
  // Below the progress bar, also on a short screen.
  const y = clamp(0.2 * s.GM.H, 152, 168);
  drawStamp(g, panels[s.level]!, x, y + 43.5);
  drawNum(g, texts, `${Math.round(100 * coverageOf(s))}%`, PERCENT, x, y);
}
