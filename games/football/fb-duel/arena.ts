// The arena as it stands still: the stands, the boards and the pitch, in the look of the round.
import { rng } from '../../../shared/rng';
import type { Ctx2D, Drawable } from '../../kit/contract';
import { box, disc, line, polygon, star, stroke } from '../../kit/pen';
import { channels } from '../common/colors';
import { AW, DZ, GH, GW } from './constants';
import { type Layout, sy } from './layout';
import type { Match } from './match';
import { across, downwards, shine } from './paint';
import type { Arena, Settings } from './settings';
import { drawTheme, roofOf } from './themes';
import { GOAL, type Scene } from './wardrobe';

interface Look {
  /** From the top down. */
  sky: readonly [string, string];
  /** How much of that sky covers the one in the stands' picture. */
  dusk: number;
  flood: string;
  grass: readonly [string, string];
  lines: string;
  /** The pool of light in the middle of the pitch, and the shade of the boards, as "r,g,b". */
  turf?: readonly [lit: string, shade: string];
  /** Over the stands. */
  tint?: string;
}

const GREEN = ['#46a843', '#3f9a3e'] as const;

const AR: Record<Arena, Look> = {
  club: {
    sky: ['#0a1428', '#1b2a4a'],
    dusk: 0,
    flood: 'rgba(190,220,255,.22)',
    grass: GREEN,
    lines: 'rgba(240,255,240,.8)',
  },
  a2: {
    sky: ['#22324e', '#6f86a6'],
    dusk: 0,
    flood: 'rgba(225,238,255,.14)',
    grass: ['#e4eefa', '#cfdff2'],
    turf: ['255,255,255', '30,70,150'],
    lines: 'rgba(40,95,170,.8)',
    tint: 'rgba(200,225,255,.08)',
  },
  a3: {
    sky: ['#04020c', '#140a2c'],
    dusk: 0.85,
    flood: 'rgba(255,60,200,.16)',
    grass: ['#22703c', '#1c6234'],
    lines: 'rgba(130,255,240,.9)',
    tint: 'rgba(12,0,36,.42)',
  },
  gold: {
    sky: ['#2a1238', '#4a2440'],
    dusk: 0,
    flood: 'rgba(255,200,120,.30)',
    grass: GREEN,
    lines: 'rgba(255,248,225,.85)',
  },
  dream: {
    sky: ['#130b2e', '#3a2a5e'],
    dusk: 0.7,
    flood: 'rgba(255,230,180,.30)',
    grass: ['#4cb048', '#43a042'],
    lines: 'rgba(255,255,255,.9)',
  },
};

function boardsOf({ ARENA, MYCL, DREAM }: Settings): readonly string[] {
  if (ARENA === 'a2') return ['#2f6fe0', '#f2f6ff', '#13284a'];
  if (ARENA === 'a3') return ['#ff2bd6', '#20f0ff', '#7a3cff'];
  if (ARENA === 'dream') return [DREAM.color, '#ffffff', DREAM.color];
  return MYCL ? [MYCL.c1, MYCL.c2, '#13284a'] : ['#e8463a', '#1aa37a', '#13284a'];
}

// ── Behind the pitch ────────────────────────────────────────────────────────

const SHIRTS = ['#e8463a', '#2f6fe0', '#ffd23f', '#3ddc84', '#e6ebf2'];

/** For a round without the stands' picture. */
function drawCrowd(g: Ctx2D, { W, U, FAR }: Layout): void {
  const next = rng(77);
  for (let r = 0, y = FAR - 40 * U; r < 22 && y >= 0; r++, y -= 13 * U) {
    box(g, 'rgba(6,12,28,.55)', 0, y - 6 * U, W, 3 * U);
    g.globalAlpha = 0.35 + 0.4 * (1 - r / 22);
    for (let x = 8 * next(); x < W; x += 7 * U + 5 * next()) box(g, next.pick(SHIRTS), x, y - 5 * U, 4 * U, 6 * U);
  }
  g.globalAlpha = 1;
}

function drawStands(g: Ctx2D, lay: Layout, look: Look, tile: Drawable): void {
  const { W, U, FAR } = lay;
  const h = FAR - 14 * U;
  const w = (h * tile.width) / tile.height;
  const count = Math.ceil((W - w) / (2 * w));
  // The picture's own middle stays in the middle.
  for (let i = -count; i <= count; i++) g.drawImage(tile, (W - w) / 2 + i * w, 0, w + 0.5, h + 0.5);
  const roof = roofOf(lay);
  // A white ball flies before the crowd, so the crowd sits in the roof's shade.
  box(
    g,
    downwards(g, roof, h, 'rgba(8,18,56,0)', [0.16, 'rgba(8,18,56,.4)'], 'rgba(8,18,56,.22)'),
    0,
    roof,
    W,
    h - roof,
  );
  if (!look.dusk) return;
  g.globalAlpha = look.dusk;
  box(g, downwards(g, 0, roof, look.sky[0], [0.6, look.sky[1]], `${look.sky[1]}00`), 0, 0, W, roof);
  g.globalAlpha = 1;
}

/** Six short boards, with stars on those that neither shine by themselves nor carry a name. */
function drawPanels(g: Ctx2D, { set, lay: { W, U, FAR } }: Match): void {
  const colors = boardsOf(set);
  const w = W / 6;
  for (let i = 0; i < 6; i++) {
    const color = colors[i % 3]!;
    box(g, color, i * w + 1, FAR - 14 * U, w - 2, 14 * U);
    const pale = channels(color).reduce((sum, c) => sum + c) > 520;
    if (set.ARENA === 'a3') box(g, 'rgba(255,255,255,.55)', i * w + 5, FAR - 8 * U, w - 10, 2 * U);
    else if (set.ARENA !== 'dream' || !set.DREAM.name)
      for (const k of [-1, 0, 1])
        star(g, (i + 0.5) * w + 13 * U * k, FAR - 7.5 * U, 4 * U, 5, 0.45, pale ? '#13284a88' : '#ffffffaa');
  }
}

/** The dream's name twice, whole between the goalposts. Its dark edge keeps it readable on white boards too. */
function drawName(g: Ctx2D, { ctx: { gfx }, set: { DREAM }, lay: { W, U, FAR } }: Match): void {
  const name = DREAM.name.toUpperCase();
  const wide = W / 2 - (GW + 5) * U;
  const size = 9 * U * Math.min(1, (wide - 8 * U) / gfx.textWidth(name, 9 * U));
  for (const x of [(W - wide) / 2, (W + wide) / 2])
    gfx.text(g, name, x, FAR - 6.5 * U, { size, stroke: '#0b1426', strokeW: 3.5 * U });
}

function drawBoards(g: Ctx2D, m: Match): void {
  const { W, U, FAR } = m.lay;
  const top = FAR - 14 * U;
  box(g, '#0b1426', 0, top, W, 14 * U);
  drawPanels(g, m);
  box(g, 'rgba(255,255,255,.25)', 0, top, W, 1.5 * U);
  box(g, 'rgba(0,0,0,.25)', 0, FAR - 2 * U, W, 2 * U);
  if (m.set.ARENA === 'dream' && m.set.DREAM.name) drawName(g, m);
}

/** A gold round's light, its band in place of the boards, and its sparkles. */
function drawGold(g: Ctx2D, { set: { GOLDC }, lay: { W, U, FAR, NEAR, ATOP } }: Match): void {
  const next = rng(9);
  box(
    g,
    downwards(g, 0, NEAR, 'rgba(255,160,50,.22)', [0.7, 'rgba(255,160,50,.1)'], 'rgba(255,160,50,0)'),
    0,
    0,
    W,
    NEAR,
  );
  box(g, downwards(g, FAR - 16 * U, FAR, '#fff1a8', [0.5, GOLDC], '#b57f00'), 0, FAR - 16 * U, W, 16 * U);
  for (let x = 6 * U; x < W; x += 26 * U) disc(g, x, FAR - 9 * U, 3 * U, 'rgba(90,50,0,.55)');
  for (let i = 0; i < 70; i++) {
    g.globalAlpha = 0.25 + 0.6 * next();
    const color = next() < 0.5 ? '#fff1a8' : GOLDC;
    star(g, next() * W, ATOP + next() * (FAR - ATOP - 30 * U), 2.6 * U, 4, 0.35, color);
  }
  g.globalAlpha = 1;
}

// ── The pitch ───────────────────────────────────────────────────────────────

/** Screen y of the near touchline: just before the goals' near posts. */
export const touchline = ({ GY, U }: Layout): number => GY + 50 * U;

function drawGrass(g: Ctx2D, { W, H, U, FAR, GY, NEAR }: Layout, { grass, turf }: Look): void {
  const [lit, shade] = turf ?? ['240,255,170', '0,40,16'];
  const edge = (i: number, wide: number) => W / 2 + (i / 9 - 0.5) * wide * W;
  box(g, grass[1], 0, FAR, W, H - FAR);
  for (let i = 0; i < 9; i += 2) {
    polygon(g, grass[0], [edge(i, 0.94), FAR], [edge(i + 1, 0.94), FAR], [edge(i + 1, 1.25), H], [edge(i, 1.25), H]);
  }
  shine(g, W / 2, GY, 0.6 * W, FAR, H, `rgba(${lit},.22)`, `rgba(${lit},0)`);
  box(g, downwards(g, FAR, NEAR, `rgba(${shade},.28)`, `rgba(${shade},0)`), 0, FAR, W, NEAR - FAR);
  // Tufts of three blades, all of one colour in one path.
  const next = rng(3);
  for (const color of [`rgba(${lit},.22)`, `rgba(${shade},.16)`]) {
    g.beginPath();
    for (let i = 0; i < 45; i++) {
      const x = next() * W;
      const y = FAR + (12 + 130 * next()) * U;
      const s = U * (0.6 + (y - FAR) / (170 * U));
      g.moveTo(x - 3 * s, y);
      for (let k = -1; k <= 1; k++) {
        g.lineTo(x + 4 * k * s, y - (k ? 4 : 6) * s);
        g.lineTo(x + (2 * k + 1) * s, y);
      }
    }
    g.fillStyle = color;
    g.fill();
  }
}

function drawSnowPatches(g: Ctx2D, { W, U, FAR, NEAR }: Layout): void {
  const next = rng(5);
  g.fillStyle = 'rgba(255,255,255,.55)';
  for (let i = 0; i < 26; i++) {
    g.beginPath();
    g.ellipse(
      next() * W,
      FAR + next() * (NEAR - FAR + 30 * U),
      next.range(8, 30) * U,
      next.range(2, 6) * U,
      0,
      0,
      2 * Math.PI,
    );
    g.fill();
  }
  box(g, 'rgba(255,255,255,.9)', 0, FAR - 1, W, 5 * U);
}

function drawBeams(g: Ctx2D, { W, U, NEAR }: Layout): void {
  ['255,43,214', '32,240,255', '255,43,214'].forEach((rgb, i) => {
    const x = W * (0.2 + 0.3 * i);
    const beam = downwards(g, 0, NEAR, `rgba(${rgb},.3)`, `rgba(${rgb},0)`);
    polygon(g, beam, [x - 8 * U, 0], [x + 8 * U, 0], [x + 70 * U, NEAR], [x - 70 * U, NEAR]);
  });
}

function drawLines(g: Ctx2D, lay: Layout, { lines }: Look): void {
  const { W, U, FAR } = lay;
  const far = FAR + 6 * U;
  const near = touchline(lay);
  const thin = Math.max(1.5, 2 * U);
  line(g, lines, thin, [0, far], [W, far]);
  line(g, lines, Math.max(2, 3 * U), [0, near], [W, near]);
  line(g, lines, thin, [W / 2, far], [W / 2, near]);
  g.beginPath();
  g.ellipse(W / 2, (far + near) / 2, 52 * U, 0.27 * (near - far), 0, 0, 2 * Math.PI);
  stroke(g, lines, thin);
}

/** The left end: its box, the glass wall above the goal, and the goal's far side when that has no picture. */
function drawEnd(g: Ctx2D, lay: Layout, { lines }: Look, noGoal: boolean): void {
  const { U, FAR, GY, ATOP } = lay;
  const [gx, gt, dz] = [GW * U, sy(lay, GH), DZ * U];
  const [far, near] = [FAR + 14 * U, touchline(lay) - 5 * U];
  const thin = Math.max(1.5, 2 * U);
  line(g, lines, thin, [gx, far], [gx + 70 * U, far], [gx + 62 * U, near], [gx, near]);
  line(g, lines, thin, [gx, FAR + 6 * U], [gx, touchline(lay)]);
  box(g, across(g, 0, gx, 'rgba(0,24,20,.3)', 'rgba(0,24,20,.1)'), 0, far, gx, near - far);
  if (noGoal) {
    box(g, 'rgba(255,255,255,.07)', 0, gt - dz, gx, GY - gt + dz);
    line(g, 'rgba(220,226,236,.75)', 3 * U, [gx, GY - dz], [gx, gt - dz], [0, gt - dz]);
  }
  box(g, across(g, 0, 10 * U, 'rgba(190,227,255,.32)', 'rgba(190,227,255,0)'), 0, ATOP + 8, 10 * U, gt - ATOP - 8);
  box(g, 'rgba(210,236,255,.55)', 0, ATOP + 8, 2.5 * U, gt - ATOP - 8);
}

/** Only the sky and the grass, for the moment until the pictures have come. */
export function drawDraft(g: Ctx2D, { set, lay: { W, H, FAR } }: Match): void {
  const { sky, grass } = AR[set.ARENA];
  box(g, downwards(g, 0, FAR, ...sky), 0, 0, W, FAR);
  box(g, downwards(g, FAR, H, grass[1], sky[0]), 0, FAR, W, H - FAR);
}

export function drawArena(g: Ctx2D, { m, sheets }: Scene): void {
  const { set, lay } = m;
  const { W, U, FAR, ATOP } = lay;
  const look = AR[set.ARENA];
  const { crowd } = sheets.kept;
  if (crowd) drawStands(g, lay, look, crowd);
  else {
    box(g, downwards(g, 0, FAR, ...look.sky), 0, 0, W, FAR);
    drawCrowd(g, lay);
  }
  if (look.tint) box(g, look.tint, 0, 0, W, FAR);
  drawGrass(g, lay, look);
  drawTheme(g, m);
  if (!set.GOLD) drawBoards(g, m);
  const unlit = look.flood.replace(/[\d.]+\)$/, '0)');
  for (const x of [0.1 * W, 0.9 * W]) shine(g, x, 0.4 * ATOP, 0.7 * W, 0, FAR, look.flood, unlit);
  box(g, downwards(g, 0, ATOP + 30, 'rgba(5,11,30,.65)', 'rgba(5,11,30,0)'), 0, 0, W, ATOP + 30);

  if (set.ARENA === 'a2' || set.THEME === 'winter') drawSnowPatches(g, lay);
  if (set.ARENA === 'a3') drawBeams(g, lay);
  drawLines(g, lay, look);
  for (let end = 0; end < 2; end++) {
    drawEnd(g, lay, look, !sheets.ready[GOAL]);
    // Mirrored for the right end, and back again after it.
    g.transform(-1, 0, 0, 1, AW * U, 0);
  }
  if (set.GOLD) drawGold(g, m);
}
