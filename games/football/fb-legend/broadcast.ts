// The graphics of a TV broadcast: the scoreboard (on TV such a corner sign is called a bug), the captain's plate, the
// club's chip, and a replay's caption.
import type { Ctx2D } from '../../kit/contract';
import { box, disc, INK, stroke } from '../../kit/pen';
import { bakeSharp, type Chore, drawSharp, textC } from '../common/stamps';
import { drawSmallCard } from './card';
import { GOLD, GREEN, NIGHT, PINK, ROSE, WHITE } from './colors';
import { TOP } from './filming';
import type { VenueKind } from './settings';
import { plate } from './shapes';
import type { Studio } from './studio';
import type { Take } from './takes';

/** The scoreboard's panel and outline; the league's outline is the club's colour. */
const STYLES: Record<VenueKind, readonly [panel: string, outline?: string]> = {
  yard: ['rgba(28,52,40,0.92)', '#dfe8d6'],
  academy: ['rgba(8,24,30,0.86)', GREEN],
  league: ['rgba(5,10,22,0.82)'],
  europe: ['rgba(8,16,64,0.88)', '#8fb8ff'],
  legend: ['rgba(36,24,0,0.88)', GOLD],
};

function bugBody(g: Ctx2D, { f: { ctx, set, attack } }: Studio, scored: boolean): void {
  const { teams, tc, sc, side, min } = attack.goal;
  const [panel, outline = set.kind && set.club?.colors[0]] = STYLES[set.kind ?? 'league'];
  plate(g, ctx, panel, 2, 2, 146, 28, 8);
  if (outline) stroke(g, outline, 1.5);
  tc.forEach(([back, stripe, color], i) => {
    const x = 5 + 80 * i;
    plate(g, ctx, back, x, 5, 40, 22, 6);
    g.save();
    g.clip();
    if (stripe) box(g, stripe, x, 23, 40, 4);
    g.restore();
    ctx.gfx.text(g, teams[i]!, x + 20, 15.5, { size: 13, color });
  });
  const score = sc.map((goals, i) => goals + Number(scored && i === side));
  ctx.gfx.text(g, score.join(':'), 65, 16.5, { size: 16, color: scored ? GOLD : WHITE });
  ctx.gfx.text(g, min, 136, 16.5, { size: 10, alpha: 0.7 });
}

export const bugChores = (studio: Studio): Chore[] =>
  [1, 2].map(
    (scoreB) => () => bakeSharp(studio.sheets, `bug${scoreB}`, 150, 32, (g) => bugBody(g, studio, scoreB === 2)),
  );

export const drawBug = (g: Ctx2D, { sheets }: Studio, scoreB: number): void =>
  drawSharp(g, sheets, `bug${scoreB}`, 8, TOP);

export function drawCapBug(g: Ctx2D, { f: { ctx }, TXT }: Studio): void {
  if (!TXT.plate) return;
  const { text } = TXT.plate;
  plate(g, ctx, 'rgba(5,10,22,0.78)', 10, TOP + 34, Math.min(150, 26 + 8 * text.length), 20, 6);
  disc(g, 20, TOP + 44, 4, GOLD);
  textC(g, TXT.plate, 30 + 3.6 * text.length, TOP + 44);
}

export function drawClubChip(g: Ctx2D, { f: { set }, sheets, TXT }: Studio): void {
  const { club } = set;
  if (!club) return;
  disc(g, 178, TOP + 16, 15, INK);
  if (sheets.kept.logo) {
    g.drawImage(sheets.kept.logo, 165, TOP + 3, 26, 26);
    return;
  }
  disc(g, 178, TOP + 16, 13, club.colors[0] ?? INK);
  if (TXT.chip) textC(g, TXT.chip, 178, TOP + 16);
}

/** In a replay it stands where the lane and the pad were. */
export function drawReplayStrip(g: Ctx2D, studio: Studio, { word, turbo }: Take): void {
  const { ctx, L, attack } = studio.f;
  const { name, year, teams } = attack.goal;
  const cy = L.stripTop + Math.min(80, (L.H - L.stripTop) / 2);
  box(g, NIGHT, 0, L.stripTop, L.W, L.H - L.stripTop);
  box(g, turbo ? PINK : GOLD, 0, L.stripTop, L.W, 3);
  drawSmallCard(g, studio, 20, cy - 35);
  ctx.gfx.text(g, `${name} · ${year}`, 92, cy - 13, { size: 24, align: 'left' });
  ctx.gfx.text(g, `${word} · ${teams.join('–')}`, 92, cy + 17, { size: 17, align: 'left', color: turbo ? ROSE : GOLD });
}
