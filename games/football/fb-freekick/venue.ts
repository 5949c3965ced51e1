// Where the round is played: the grass and its light, the boards and the scoreboard. All of it is painted once.

import type { Ctx2D, Drawable } from '../../kit/contract';
import { disc, INK } from '../../kit/pen';
import { bake, keep, paintInTurn, warm } from '../../kit/sheets';
import { mkBoard, PANEL, type Panel } from '../common/boards';
import { channels } from '../common/colors';
import { sizeLayer } from '../common/pass';
import { mkVig, softLight } from '../common/stands';
import { mkTufts, mkTurf } from '../common/turf';
import { screenOfLayer } from './backdrop';
import type { Scene } from './scene';
import type { Settings } from './settings';
import { loadStands } from './stands';

const NAVY = '#14284f';
const GOLD_INK = '#ffd23f';
const RED = '#d8323a';
const BRAND = 'ВЕРБИНКА';

// ── Grass and light ─────────────────────────────────────────────────────────

/** The turf's three colours, and the light on it. */
function grassOf({ GOLD, NIGHT, RAIN, TH }: Settings): Parameters<typeof mkTurf> {
  if (GOLD) return [['#173f22', '#1d6a36', '#11502a'], '#86b53a'];
  if (NIGHT) return [['#07261a', '#0f4427', '#062a19'], '#1c8450'];
  if (RAIN) return [['#173f30', '#1b5a3c', '#123f2c'], '#35956e'];
  return [TH.grass ?? ['#155a33', '#1b7a42', '#13623a'], TH.snow ? '#dcefff' : TH.sun ? '#7bd04e' : '#45c257'];
}

/** The night light, `NLC`: a pool on the pitch and a beam from each upper corner, on 180 × 390. */
function paintFloodlight(g: Ctx2D): void {
  softLight(g, 90, 197, 4, 215, 'rgba(190,220,255,.2)');
  for (const side of [-1, 1]) {
    const lamp = 90 + 83 * side;
    const beam = g.createLinearGradient(lamp, 14, 90, 117);
    beam.addColorStop(0, 'rgba(190,220,255,.3)');
    beam.addColorStop(1, 'rgba(190,220,255,0)');
    g.fillStyle = beam;
    g.beginPath();
    g.moveTo(lamp, 14);
    g.lineTo(90 + 58 * side, 253);
    g.lineTo(90 - 9 * side, 253);
    g.fill();
    softLight(g, lamp, 14, 0, 70, 'rgba(190,220,255,.55)');
  }
}

// ── Boards ──────────────────────────────────────────────────────────────────

function inkOn(back: string): string {
  const [r = 0, g = 0, b = 0] = channels(back);
  return (0.3 * r + 0.59 * g + 0.11 * b) / 255 > 0.62 ? INK : '#fff';
}

function panelsOf({ GOLD, DREAM, CLUB, CAP, KITC, C2, THEME }: Settings): Panel[] {
  const panel = (back: string, text: string, color = inkOn(back)): Panel => ({ back, color, text: text.toUpperCase() });
  const tag = CAP?.short ? `${CAP.short.slice(0, 11)} ${CAP.num || ''}`.trim() : 'ФУТБОЛ';
  if (GOLD) {
    return [
      panel('#b8860b', BRAND, '#fff7d6'),
      panel('#5a3d08', 'ФУТБОЛ', GOLD_INK),
      panel('#2a1c05', BRAND, '#ffe27a'),
    ];
  }
  if (DREAM) return [panel(DREAM.color, DREAM.name), panel(NAVY, BRAND, GOLD_INK), panel(DREAM.color, '★ ★ ★')];
  if (CLUB) return [{ ...panel(KITC, CLUB.name), logo: true }, panel(RED, BRAND), panel(C2, tag)];
  return [panel(RED, BRAND), panel('#1f9d55', tag), panel(THEME === 'sea' ? '#0f6f86' : NAVY, BRAND, GOLD_INK)];
}

/** Writes in the largest type up to `size` that fits the width. */
function fitted(g: Ctx2D, { m }: Scene, text: string, x: number, y: number, size: number, width: number): void {
  const family = m.ctx.world.fontDisplay || 'sans-serif';
  g.font = `${size}px ${family}`;
  const fits = Math.floor((size * width) / g.measureText(text).width);
  if (fits < size) g.font = `${Math.max(13, fits)}px ${family}`;
  g.fillText(text, x, y);
}

function paintBoard(sc: Scene, logo: Drawable | null): HTMLCanvasElement {
  const { set } = sc.m;
  const write = (g: Ctx2D, panel: Panel, x: number) => {
    const emblem = panel.logo && logo;
    const taken = emblem ? 46 : 0;
    const starred = set.KIND === 'europe';
    if (emblem) g.drawImage(emblem, x + 8, 4, 36, 36);
    fitted(g, sc, panel.text, x + (PANEL + taken) / 2, 24, 25, 316 - taken - (starred ? 28 : 0));
    g.fillStyle = GOLD_INK;
    if (starred) for (const at of [14 + taken, 326]) fitted(g, sc, '★', x + at, 24, 20, 28);
  };
  return mkBoard(panelsOf(set), write, set.PAINT);
}

/** The scoreboard, `SCB`, on 420 × 150. */
function mkScb(g: Ctx2D, sc: Scene, name: string, logo: Drawable | null): void {
  const { DREAM, CLUB, KITC, KIND, GOLD, LG } = sc.m.set;
  const box = (color: string, inset: number) => {
    g.fillStyle = color;
    g.fillRect(inset, inset, 420 - 2 * inset, 150 - 2 * inset);
  };
  box(KIND === 'legend' || DREAM || GOLD ? GOLD_INK : KITC, 0);
  box(INK, 8);
  box('#132447', 14);
  g.textBaseline = 'middle';
  if (logo) g.drawImage(logo, 22, 21, 108, 108);
  else {
    const color = DREAM?.color ?? KITC;
    disc(g, 76, 75, 50, color);
    g.fillStyle = inkOn(color);
    g.textAlign = 'center';
    fitted(g, sc, DREAM ? '★' : (CLUB?.short || name).slice(0, 3), 76, 77, 28, 90);
  }
  g.textAlign = 'left';
  g.fillStyle = '#fff';
  fitted(g, sc, name, 144, 62, 34, 256);
  g.fillStyle = GOLD_INK;
  fitted(g, sc, LG ? `${LG.name} · ${LG.year}` : 'ШТРАФНОЙ', 144, 104, 20, 256);
  g.fillStyle = 'rgba(255,255,255,.06)';
  for (let y = 14; y < 136; y += 4) g.fillRect(14, y, 392, 1);
}

/** Lettering is slow: the boards and the scoreboard take a task each. */
async function letter(sc: Scene, logo: Drawable | null): Promise<void> {
  const { sheets } = sc;
  const { DREAM, CLUB, PAINT } = sc.m.set;
  const name = (DREAM ?? CLUB)?.name.toUpperCase();
  await paintInTurn(sheets, () => {
    const board = paintBoard(sc, logo);
    keep(sheets, 'board', board);
    warm(board);
  });
  if (!name || PAINT) return;
  await paintInTurn(sheets, () => warm(bake(sheets, 'SCB', 420, 150, (g) => mkScb(g, sc, name, logo))));
  sc.still.LKEY = '';
}

/** With the club's colours at once, and again with its logo when that has come. */
async function loadBoards(sc: Scene): Promise<void> {
  const { set, ctx } = sc.m;
  const path = !set.DREAM && set.CLUB?.logo;
  const [logo] = await Promise.all([path ? ctx.gfx.loadImage(path).catch(() => null) : null, letter(sc, null)]);
  if (logo) await letter(sc, logo);
}

/** Grass and light are there for the first frame; boards and stands follow. */
export function buildVenue(sc: Scene): Promise<unknown> {
  const { sheets } = sc;
  const { set } = sc.m;
  keep(sheets, 'turf', mkTurf(...grassOf(set)));
  keep(sheets, 'tufts', mkTufts());
  // Black corners would make snow look dirty.
  keep(sheets, 'vignette', mkVig(set.NIGHT || set.RAIN ? 0.78 : 0.5, set.TH.snow ? '36,72,150' : undefined));
  if (set.NIGHT) bake(sheets, 'NLC', 180, 390, paintFloodlight);
  const layer = paintInTurn(sheets, () => sizeLayer(sc.still, screenOfLayer(sc.m.ctx)));
  return Promise.all([layer, loadBoards(sc), loadStands(sc)]);
}
