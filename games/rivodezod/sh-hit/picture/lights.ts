// The lighting rig and the stage's edge: the better the child plays, the more of it is on.
import type { Ctx2D } from '../../../kit/contract';
import { line } from '../../../kit/pen';
import { fxOn } from '../../../kit/quality';
import type { Sheets } from '../../../kit/sheets';
import { asLight, hexA, type Stamp, stampSoon } from '../../common/stamps';
import { WHITE } from '../dress';
import type { Geometry } from '../geometry';
import { TOP } from '../points';
import type { Show } from '../show';
import { downward, glow, type Scene } from './scene';
import type { View } from './view';

/** Pixels of the light behind the figures to a point of the stage. */
export const COARSE = 0.5;
/** Radius of the glow round the performer's feet. */
const STAGE_GLOW = 120;
/** Beams and glows reach down to this height. */
export const litDown = ({ H, perfY }: Geometry): number => Math.ceil(Math.max(0.62 * H, perfY + STAGE_GLOW));

/** The lamps on the truss: their share of the width, and the layer from which they light. */
const FIX = [
  { x: 0.1, need: 0 },
  { x: 0.9, need: 0 },
  { x: 0.27, need: 1 },
  { x: 0.73, need: 1 },
  { x: 0.42, need: 2 },
  { x: 0.58, need: 2 },
];

function beamColor({ dress }: Show, lamp: number, layer: number, hall: boolean): string {
  const { P, GOLD, dream, IT, arenaLight, theme } = dress;
  const { need } = FIX[lamp]!;
  const mood = arenaLight ?? theme;
  const own = dream ?? IT.light;
  if (hall) return P.gold;
  if (GOLD) return need ? P.gold : '#fff1c2';
  if (layer === TOP && !mood) return lamp % 2 ? P.fuchsia : P.cyan;
  if (own) return need ? own : WHITE;
  return (mood?.beams ?? [WHITE, P.violet, P.cyan])[need]!;
}

/** Six cones inside each other make a bright core with soft edges. */
const beamTex = (sheets: Sheets, color: string): Stamp =>
  stampSoon(sheets, `beam ${color}`, 96, 420, 1, (g) => {
    g.fillStyle = downward(g, 0, 420, [0, hexA(color, 0.2)], [0.55, hexA(color, 0.07)], [1, hexA(color, 0)]);
    for (let i = 0; i < 6; i++) {
      const share = 1 - i / 6;
      const top = 1.5 + 3 * share;
      g.beginPath();
      g.moveTo(48 - top, 0);
      g.lineTo(48 + top, 0);
      g.lineTo(48 + 48 * share, 420);
      g.lineTo(48 - 48 * share, 420);
      g.fill();
    }
  });

/** A beam for every colour that the round's lamps can take. */
export function beamsOf(s: Show, sheets: Sheets): Scene['beams'] {
  const lamps = FIX.flatMap((_, lamp) => [0, TOP].map((layer) => beamColor(s, lamp, layer, false)));
  const beams: Scene['beams'] = {};
  for (const color of [WHITE, s.dress.P.gold, ...lamps]) beams[color] ??= beamTex(sheets, color);
  return beams;
}

/** Their soft halo belongs to the light behind the figures; the thin core is drawn sharp. */
function drawLasers(behind: Ctx2D, g: Ctx2D, s: Show, V: View, strength: number): void {
  const { dress, GM } = s;
  const { P, GOLD, venue } = dress;
  if (V.mot <= 0.5 || (V.L < (GOLD ? 1 : venue.lasers) && V.blast <= 0.3)) return;
  const [even, odd] = GOLD ? ['#fff2c4', P.gold] : [P.fuchsia, P.emerald];
  const sweep = 0.35 * Math.sin((V.bt * Math.PI) / 4);
  const y = GM.stageY - 6;
  for (let i = 0; i < 12; i++) {
    const angle = -Math.PI + 0.3 + ((Math.PI - 0.6) * i) / 11 + (i % 2 ? sweep : -sweep);
    const tip = [GM.cx + 0.5 * GM.H * Math.cos(angle), y + 0.5 * GM.H * Math.sin(angle)] as const;
    behind.globalAlpha = 0.18 * strength;
    line(behind, i % 2 ? odd : even, 5, [GM.cx, y], tip);
    // The halo lies on another surface and adds no light to the core, so the core is drawn as bright as both together.
    g.globalAlpha = 0.88 * strength;
    line(g, i % 2 ? odd : even, 1.3, [GM.cx, y], tip);
  }
  // Where all of them meet they are white.
  glow(g, s, GM.cx, y, 14, WHITE, strength);
}

function drawBeams(g: Ctx2D, { s, beams }: Scene, V: View, strength: number): void {
  const { W, H, cx, perfY } = s.GM;
  const count = Math.min(fxOn(s) ? 6 : 2, s.dress.venue.beams);
  g.globalAlpha = Math.min(1, (0.55 + 0.45 * V.kick) * 0.9 * strength);
  g.save();
  for (let lamp = 0; lamp < count; lamp++) {
    const { x, need } = FIX[lamp]!;
    if (V.L < need && !V.hall && V.blast < 0.3) continue;
    const aim = Math.atan2(W * x - cx - (x - 0.5) * 0.5 * W, perfY + 24);
    const swing = Math.sin((V.bt * Math.PI) / (V.L >= 2 ? 2 : 4) + 1.3 * lamp) * (0.22 + 0.06 * V.L) * V.mot;
    g.translate(W * x, -24);
    g.rotate(aim + swing);
    g.drawImage(beams[beamColor(s, lamp, V.L, V.hall)]!.c, -43.2, 0, 86.4, 0.62 * H);
    // Turning back costs far less than saving the context for each lamp.
    g.rotate(-aim - swing);
    g.translate(-W * x, 24);
  }
  g.restore();
}

export function drawLights(behind: Ctx2D, g: Ctx2D, sc: Scene, V: View): void {
  const { s, beams } = sc;
  const { W, cx, perfY, unit } = s.GM;
  const { P, GOLD } = s.dress;
  const strength = Math.min(1, V.int * (1 - 0.85 * V.dark) + 0.5 * V.blast);
  if (V.L >= 3 || V.hall) {
    glow(
      behind,
      s,
      cx,
      perfY - 1.1 * unit,
      0.48 * W,
      GOLD || V.hall ? P.gold : P.warm,
      (0.16 + 0.08 * V.kick) * strength,
    );
  }
  const spot = (color: string, x: number, width: number, alpha: number) => {
    behind.globalAlpha = alpha * strength;
    behind.drawImage(beams[color]!.c, x - width / 2, 0, width, perfY + 6);
  };
  asLight(g, () =>
    asLight(behind, () => {
      drawLasers(behind, g, s, V, strength);
      drawBeams(behind, sc, V, strength);
      if (V.L >= 1 || V.blast > 0.2) spot(WHITE, cx, 68, 0.5);
      if (V.solo > 0.05) spot(P.gold, 0.33 * W, 60, 0.45 * V.solo);
    }),
  );
}

export function drawStage(behind: Ctx2D, g: Ctx2D, s: Show, V: View): void {
  const { W, cx, perfY, farY } = s.GM;
  const { P, GOLD, dream } = s.dress;
  const strength = Math.min(1, V.int * (1 - 0.8 * V.dark) + 0.4 * V.blast);
  glow(behind, s, cx, perfY, STAGE_GLOW, GOLD ? P.gold : P.fuchsia, 0.22 * strength);
  asLight(g, () => {
    g.globalAlpha = 0.18 + 0.4 * V.kick * strength;
    g.fillStyle = GOLD ? P.gold : (dream ?? P.fuchsia);
    g.fillRect(0, farY - 2, W, 3);
  });
}
