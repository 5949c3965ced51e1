// What speaks over the arena: the scoreboard, the captain's card, the warning over the rival's head.
import type { Ctx2D, Drawable } from '../../kit/contract';
import { disc, INK, line, ring, stroke } from '../../kit/pen';
import { PH } from './constants';
import { type Layout, sx, sy } from './layout';
import type { Match } from './match';
import { exclamation } from './paint';
import { chargeOf } from './poses';
import { type Scene, TALLY } from './wardrobe';

/** The scoreboard's plate, in arena units; it hangs `drop` pixels below the arena's top. */
const PLATE = { w: 108, h: 30, drop: 20 };
/** The first screen y below the plate and the names under it. */
export const underPlate = ({ ATOP, U }: Layout): number => ATOP + PLATE.drop + (PLATE.h + 20) * U;

/** The plate with both crests and the names under them; it is part of the backdrop. */
export function drawPlate(g: Ctx2D, { m: { lay, set, ctx }, sheets }: Scene): void {
  const { W, U, ATOP } = lay;
  const { CAP, MYCL, RIVAL } = set;
  const [w, h] = [PLATE.w * U, PLATE.h * U];
  const [x, y] = [(W - w) / 2, ATOP + PLATE.drop];
  const box = (color: string, left: number, top: number, wide: number, high: number, r: number) => {
    ctx.gfx.rrect(g, left, top, wide, high, r);
    g.fillStyle = color;
    g.fill();
  };
  const club = (crest: Drawable | undefined, kit: string, left: number) => {
    // Many a club's colours are as dark as the plate.
    box('rgba(236,242,252,.9)', left - 0.5 * U, y + 2.5 * U, 23 * U, 25 * U, 6 * U);
    if (crest) g.drawImage(crest, left, y + 4 * U, 22 * U, 22 * U);
    else box(kit, left + 4 * U, y + 7 * U, 14 * U, h - 14 * U, 3 * U);
  };
  /** It ends at the plate's middle, however long a captain's name is. */
  const label = (text: string, side: number) => {
    const size = Math.round(10 * U);
    g.font = `${size}px ${ctx.fonts.display}`;
    const wide = Math.max(w / 2 - U, g.measureText(text).width + 12 * U);
    const centre = W / 2 + side * (wide / 2 + U);
    box('rgba(7,16,36,.72)', centre - wide / 2, y + h + 3 * U, wide, 15 * U, 5 * U);
    ctx.gfx.text(g, text, centre, y + h + 11 * U, { size });
  };

  box('rgba(7,16,36,.82)', x, y, w, h, 9 * U);
  stroke(g, 'rgba(255,255,255,.18)', 1.5);
  club(sheets.kept.myCrest, set.HERO_KIT, x + 3 * U);
  club(sheets.kept.crestC, set.FOE_KIT, x + w - 25 * U);
  if (CAP) label(`${CAP.num || ''} ${(CAP.short || CAP.name).toUpperCase()}`.trim(), -1);
  else if (MYCL) label(MYCL.short, -1);
  label(RIVAL.short, 1);
}

/** Written anew only when it changes: choosing a font on the page's surface makes the browser compute all styles. */
export function drawScoreboard(g: Ctx2D, { m: { lay, ctx }, tally }: Scene, goals: number, conceded: number): void {
  const { surface } = tally;
  const text = `${goals} : ${conceded}`;
  if (text !== tally.text) {
    tally.text = text;
    const pen = surface.getContext('2d')!;
    // Two digits must still fit between the crests.
    const size = (Math.max(goals, conceded) > 9 ? 16 : 20) * TALLY.density;
    pen.clearRect(0, 0, surface.width, surface.height);
    ctx.gfx.text(pen, text, surface.width / 2, surface.height / 2, { size });
  }
  const { W, U, ATOP } = lay;
  const top = ATOP + PLATE.drop + ((PLATE.h - TALLY.h) / 2) * U + 1;
  g.drawImage(surface, (W - TALLY.w * U) / 2, top, TALLY.w * U, TALLY.h * U);
}

export function drawCaptain(g: Ctx2D, { m: { lay, set, ctx }, sheets }: Scene): void {
  if (!set.CAP) return;
  const { U, ATOP } = lay;
  const [x, y, r] = [44 * U, ATOP + 70 * U, 30 * U];
  const capImg = sheets.kept.cap;
  disc(g, x, y, r + 3, INK);
  disc(g, x, y, r, set.HERO_KIT);
  if (capImg) g.drawImage(capImg, x - r, y - r, 2 * r, 2 * r);
  ring(g, x, y, r + 1.5, set.GOLDC, 3);
  if (!set.CAP.num) return;
  disc(g, x + 0.8 * r, y + 0.8 * r, 12 * U, set.GOLDC);
  ctx.gfx.text(g, set.CAP.num, x + 0.8 * r, y + 0.8 * r + 1, { size: Math.round(13 * U), color: INK });
}

/** Beside the warning: an arch before a lob, a level line before a straight kick. */
function drawKindHint(g: Ctx2D, x: number, y: number, U: number, lob: boolean): void {
  g.lineCap = 'round';
  for (const [color, width] of [
    [INK, 5.5],
    ['#fff', 2.5],
  ] as const) {
    if (lob) {
      g.beginPath();
      g.arc(x, y + 8 * U, 10 * U, -0.2, 0.3 - Math.PI, true);
      stroke(g, color, width * U);
    } else line(g, color, width * U, [x - 8 * U, y], [x + 8 * U, y]);
  }
  g.lineCap = 'butt';
}

/** The rival is about to kick: the ring fills until he does. */
export function drawTelegraph(g: Ctx2D, { foe, lay, set, waveI, st }: Match): void {
  if (st === 'end' || (foe.windT < 0 && !foe.charging)) return;
  const { U } = lay;
  const x = sx(lay, foe.x - 6);
  const y = sy(lay, foe.y + PH + 22);
  const k = foe.charging ? chargeOf(foe) : Math.min(1, foe.windT / foe.windDur);
  const pop = Math.min(1, 5 * k);
  const R = 13 * U * (0.6 + 0.4 * pop);
  disc(g, x, y, R + 2.5, INK);
  disc(g, x, y, R, foe.charging ? set.ENERGY : set.GOLDC);
  ring(g, x, y, R + 5 * U, 'rgba(255,255,255,.85)', 2.5 * U, k);
  exclamation(g, x, y, (0.2 + 0.8 * pop) * U, INK);
  if (waveI < 2 && !set.MASTER && !foe.charging && foe.windKind !== 'feint') {
    drawKindHint(g, x - 33 * U, y, U, foe.windKind === 'lob');
  }
}
