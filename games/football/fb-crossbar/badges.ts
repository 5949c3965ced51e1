// The badges at the screen's sides, which speak to the child without words, and the captain's card.

import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { disc, line, polygon, stroke } from '../../kit/pen';
import type { Match } from './match';
import type { Scene } from './scene';
import type { Challenge } from './settings';
import type { Shot } from './shots';

const ORANGE = '#ffb347';
const DISC = 28;

/** Both columns of badges begin here, clear of the medal above them. */
export const badgeTop = (H: number): number => Math.max(158, 0.17 * H);

function badge(g: Ctx2D, x: number, y: number, r: number): void {
  disc(g, x, y, r, 'rgba(5,11,24,.62)');
  stroke(g, 'rgba(255,255,255,.35)', 2);
}

/** The wind's direction, as on a map with the goal at the top, and its strength. */
export function drawWind(g: Ctx2D, m: Match, s: Shot, x: number, y: number): void {
  const ice = m.ctx.world.palette.ice!;
  const L = 10 + 3.2 * s.w;
  badge(g, x, y, DISC);
  g.save();
  g.translate(x, y - 4);
  g.rotate(Math.atan2(-s.wz, s.wx));
  g.lineCap = 'round';
  line(g, ice, 4, [-0.6 * L, 0], [0.5 * L, 0]);
  polygon(g, ice, [0.75 * L, 0], [0.2 * L, 7], [0.2 * L, -7]);
  g.restore();
  m.ctx.gfx.text(g, Math.round(s.w), x, y + 15, { size: 14, color: '#fff' });
}

// ── What the last shot asks for, around (0, 0) ──────────────────────────────

const SIGNS: Record<Challenge, (g: Ctx2D, gold: string) => void> = {
  spin(g, gold) {
    const a = -0.1 * Math.PI;
    g.beginPath();
    g.arc(0, -4, 10, a, 1.35 * Math.PI);
    g.stroke();
    const [x, y] = [10 * Math.cos(a), -4 + 10 * Math.sin(a)];
    polygon(g, gold, [x, y - 8], [x - 6, y + 1], [x + 6, y + 1]);
  },
  joint(g, gold) {
    line(g, gold, 4, [-10, -10], [8, -10], [8, 6]);
    disc(g, 8, -10, 4, gold);
  },
  wall(g, gold) {
    for (const k of [-1, 0, 1]) {
      const x = -4 + 7 * k;
      disc(g, x, -12, 2.6, gold);
      g.fillRect(x - 2, -8, 4, 10);
    }
    g.beginPath();
    g.moveTo(-4, 5);
    g.quadraticCurveTo(12, 4, 13, -10);
    g.stroke();
    polygon(g, gold, [13, -17], [8, -9], [18, -9]);
  },
  basket(g) {
    g.beginPath();
    g.ellipse(0, -10, 11, 4, 0, 0, 2 * Math.PI);
    g.moveTo(-11, -10);
    g.lineTo(-8, 4);
    g.lineTo(8, 4);
    g.lineTo(11, -10);
    g.stroke();
  },
};

export function drawChal(g: Ctx2D, m: Match, s: Shot, x: number, y: number): void {
  const gold = m.ctx.world.palette.gold!;
  badge(g, x, y, DISC);
  g.save();
  g.translate(x, y);
  g.strokeStyle = gold;
  g.lineWidth = 3;
  g.lineCap = 'round';
  g.lineJoin = 'round';
  if (s.ch) SIGNS[s.ch](g, gold);
  g.restore();
  m.ctx.gfx.text(g, '×2', x, y + 16, { size: 14, color: gold });
}

// ── The captain ─────────────────────────────────────────────────────────────

/** The flick up that fires the captain's move. */
export function drawCannonBadge(g: Ctx2D, m: Match, x: number, y: number): void {
  badge(g, x, y, DISC);
  g.fillStyle = ORANGE;
  g.fillRect(x - 2, y - 6, 4, 16);
  polygon(g, ORANGE, [x, y - 16], [x + 9, y - 4], [x - 9, y - 4]);
  const num = m.set.CAP?.num;
  if (num) m.ctx.gfx.text(g, num, x + 15, y + 15, { size: 12, color: '#fff' });
}

/** How long the card stays while the first shot is aimed. */
export const CARD_TIME = 3.5;
const CARD = { w: 132, h: 58, photo: 22 };

export function drawCaptain(g: Ctx2D, sc: Scene): void {
  const { m, CAPIMG } = sc;
  const { gfx, world, H } = m.ctx;
  const { short, name, num } = m.set.CAP!;
  const gold = world.palette.gold!;
  const { w, h, photo: r } = CARD;
  const x = 14;
  const top = Math.max(130, 0.15 * H);
  // On a short screen it would cover the bar, which lies at the horizon: there it stands on the grass.
  const y = top + h < m.YH ? top : H - h - 14;
  const cx = x + 29;
  const cy = y + h / 2;
  g.save();
  if (m.phase === 'aim') g.globalAlpha = clamp((CARD_TIME - m.aimT) / 0.6, 0, 1);
  gfx.rrect(g, x, y, w, h, 14);
  g.fillStyle = 'rgba(5,11,24,.78)';
  g.fill();
  stroke(g, gold, 2);

  const circle = () => {
    g.beginPath();
    g.arc(cx, cy, r, 0, 2 * Math.PI);
  };
  circle();
  if (CAPIMG) {
    const k = (2 * r) / (Math.min(CAPIMG.width, CAPIMG.height) || 2 * r);
    const pw = (CAPIMG.width || 2 * r) * k;
    const ph = (CAPIMG.height || 2 * r) * k;
    g.save();
    g.clip();
    g.drawImage(CAPIMG, cx - pw / 2, cy - ph / 2, pw, ph);
    g.restore();
  } else {
    g.fillStyle = m.set.KICK;
    g.fill();
    if (num) gfx.text(g, num, cx, cy, { size: 20, color: '#fff' });
  }
  circle();
  g.strokeStyle = '#fff';
  g.stroke();

  if (num) gfx.text(g, num, x + 92, y + 22, { size: 22, color: gold });
  const called = (short || name).toUpperCase().slice(0, 12);
  // Long names stay beside the portrait.
  gfx.text(g, called, x + 92, y + 44, { size: Math.min(13, 88 / called.length), color: '#fff' });
  if (m.set.CANNON) {
    polygon(g, ORANGE, [x + w - 14, y + 8], [x + w - 6, y + 20], [x + w - 22, y + 20]);
    g.fillRect(x + w - 16, y + 20, 4, 10);
  }
  g.restore();
}
