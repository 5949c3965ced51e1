// The two footballers with their numbers, crests and gear; their shadows; the record's ghost.
import { clamp } from '../../../shared/values';
import type { Ctx2D, Drawable } from '../../kit/contract';
import { disc, line, stroke } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { drawGear, frameAt, numberBox } from '../common/kicker';
import { BODYR, BODYY, BR, HEADR, HEADX, HEADY, PH, SC0 } from './constants';
import { type Layout, sx, sy } from './layout';
import type { Player } from './match';
import { CENTRED, chargeOf, ON_EDGE, ON_FEET, P, PIVOTED, type Pose } from './poses';
import type { GhostSnap } from './snapshot';
import { BARE, type Outfit, PROP, type Scene } from './wardrobe';

/** Where a crest sits on each frame of a sheet: x, y, degrees, visibility. */
type Emblems = Record<string, number[][] | undefined> & { emb_px_tv?: number };
const measured = globalThis as { FB_EMB?: Emblems; FB_EMB_SLEEVE?: Emblems };
const CREST_PX = 7.8;

/** All that a drawing needs of a player. */
type Figure = Pick<Player, 'x' | 'y' | 'face'> & { sq?: Player['sq'] };

export function drawShadow(g: Ctx2D, lay: Layout, x: number, height: number, r: number): void {
  const k = clamp(1 - height / 220, 0.3, 1);
  g.globalAlpha = 0.32 * k;
  g.fillStyle = '#00140a';
  g.beginPath();
  g.ellipse(sx(lay, x), lay.GY + 2 * lay.U, r * lay.U * (0.6 + 0.4 * k), 5 * lay.U * k, 0, 0, 2 * Math.PI);
  g.fill();
  g.globalAlpha = 1;
}

/** In the frame's own pixels; `flip` is −1 on a mirrored figure, whose crest must still be read. */
function crest(g: Ctx2D, point: number[] | undefined, image: Drawable | undefined, size: number, flip: number): void {
  const [x = 0, y = 0, degrees = 0, seen = 0] = point ?? [];
  if (!image || seen < 0.12) return;
  g.save();
  g.translate(x, y);
  g.rotate((degrees * Math.PI) / 180);
  g.scale(flip * Math.max(0.45, seen), 1);
  g.drawImage(image, -size / 2, -size / 2, size, size);
  g.restore();
}

/** Number, crests and gear over frame i, whose anchor is (ax, ay). */
function drawBelongings(
  g: Ctx2D,
  { m, sheets }: Scene,
  key: string,
  i: number,
  ax: number,
  ay: number,
  flip: number,
): void {
  const { num, myCrest } = sheets.kept;
  const box = numberBox(sheets, key, i);
  // Not on a back that is seen edge-on or lies flat.
  if (num && box && box.w >= 7 && box.h >= 8 && box.w <= 1.3 * box.h) {
    g.save();
    g.translate(ax + box.x, ay + box.y);
    g.scale(flip, 1);
    g.drawImage(num, -box.w / 2, -box.h / 2, box.w, box.h);
    g.restore();
  }
  const size = measured.FB_EMB?.emb_px_tv ?? CREST_PX;
  crest(g, measured.FB_EMB?.[key]?.[i], myCrest, 1.25 * size, flip);
  crest(g, measured.FB_EMB_SLEEVE?.[key]?.[i], myCrest, 1.1 * size, flip);
  drawGear(g, sheets, m.set.GEAR, key.replace(BARE, ''), i, ax, ay, 1);
}

function sheetFor({ sheets }: Scene, has: Outfit, player: string, nm: string): string {
  if (nm === 'cel' || nm === 'scissors') return has[nm] ?? player;
  return sheets.ready[player]?.A.anims?.[nm] ? player : (has.duel ?? player);
}

export function drawPlayer(g: Ctx2D, sc: Scene, p: Figure, { nm, k, rot, an, m: turned }: Pose): void {
  const { sheets, m } = sc;
  const { lay } = m;
  const { U } = lay;
  const isHero = p.face > 0;
  const has = isHero ? sc.hero : sc.foe;
  const X = sx(lay, p.x);
  const Y = sy(lay, p.y);
  if (has.wait) return;
  if (!has.player) {
    disc(g, X, Y - BODYY * U, BODYR * U, (isHero ? m.hero : m.foe).kit, 2);
    disc(g, X + HEADX * U * p.face, Y - HEADY * U, HEADR * U, '#f2c9a0', 2);
    return;
  }
  const key = sheetFor(sc, has, has.player, nm);
  const frames = framesOf(sheets, key, nm);
  const i = frameAt(frames.length ? frames : framesOf(sheets, key, 'run'), k);
  const A = sheets.ready[key]?.A;
  const f = A?.frames[i];
  if (!A || !f) return;
  const { ax = 0, ay = 0 } = f;
  // A fall travels far inside its frames: by its anchor he would leave the screen, and jump back when he gets up.
  const ox = an === CENTRED || nm === 'fall' ? f.w / 2 : ax;
  const oy = an === ON_FEET ? ay : an === ON_EDGE ? f.h - 3 : an === PIVOTED ? ay - BODYY / SC0 : f.h / 2;
  const flip = p.face * has.face * (turned ? -1 : 1);

  g.save();
  g.translate(X, an === CENTRED || an === PIVOTED ? Y - BODYY * U : Y);
  g.rotate(rot);
  g.scale(SC0 * U * flip * (p.sq?.sx ?? 1), SC0 * U * (p.sq?.sy ?? 1));
  g.translate(-ox, -oy);
  if (key === has.cel) drawCS(g, sheets, PROP, i, ax, ay, 1);
  drawCS(g, sheets, key, i, ax, ay, 1);
  if (isHero) drawBelongings(g, sc, key, i, ax, ay, flip);
  else crest(g, A.emb?.[i], sheets.kept.crestC, 1.25 * (A.emb_px ?? CREST_PX), flip);
  g.restore();
}

/** The light at the feet of a player who charges a cannon. */
export function drawCharge(g: Ctx2D, { m: { ctx, lay, set } }: Scene, p: Player): void {
  if (!p.charging) return;
  const c = chargeOf(p);
  ctx.gfx.glow(g, sx(lay, p.x + 14 * p.face), sy(lay, p.y + 10), (30 + 50 * c) * lay.U, set.ENERGY, 0.35 + 0.5 * c);
}

// ── Celebrations without their sheets ───────────────────────────────────────

const KNEELING = { sx: 1.08, sy: 0.84 };

/** The hero as he is drawn: a knee slide without its sheet is only a crouch. */
export function heroFigure({ m: { hero }, hero: has }: Scene): Figure {
  return hero.celT >= 0 && hero.cel === 'knees' && !has.cel ? { ...hero, sq: KNEELING } : hero;
}

function heart(g: Ctx2D, r: number, color: string): void {
  g.beginPath();
  g.moveTo(0, 0.9 * r);
  g.bezierCurveTo(-1.6 * r, -0.2 * r, -0.6 * r, -1.4 * r, 0, -0.5 * r);
  g.bezierCurveTo(0.6 * r, -1.4 * r, 1.6 * r, -0.2 * r, 0, 0.9 * r);
  g.fillStyle = color;
  g.fill();
  stroke(g, '#fff', 2);
}

/** From the foot of its pole; k is how far it has grown. */
function flag(g: Ctx2D, k: number, wave: number, cloth: string, stripe: string): void {
  line(g, '#e6e6e6', 2.5, [0, 0], [0, -52 * k]);
  g.beginPath();
  g.moveTo(0, -52 * k);
  g.quadraticCurveTo(14, wave - 56 * k, 28, -50 * k);
  g.lineTo(28, -34 * k);
  g.quadraticCurveTo(14, wave - 40 * k, 0, -36 * k);
  g.fillStyle = cloth;
  g.fill();
  g.fillStyle = stripe;
  g.fillRect(2, -46 * k, 24, 4 * k);
}

export function drawCel(g: Ctx2D, { m: { hero, lay, set }, hero: has }: Scene): void {
  const t = hero.celT;
  if (t < 0 || has.cel) return;
  const k = Math.min(1, 4 * t);
  g.save();
  g.translate(sx(lay, hero.x), sy(lay, hero.y));
  g.scale(lay.U, lay.U);
  if (hero.cel === 'heart') {
    g.translate(0, -PH - 26);
    heart(g, (11 + 2 * Math.sin(10 * t)) * k, set.HERO_KIT);
  } else if (hero.cel === 'flag') {
    g.translate(10, -60);
    flag(g, k, 3 * Math.sin(12 * t), set.HERO_KIT, set.C2);
  }
  g.restore();
}

// ── The record's ghost ──────────────────────────────────────────────────────

export function drawGhost(g: Ctx2D, sc: Scene): void {
  const { ctx, lay, tG } = sc.m;
  const now = ctx.ghost.lerp(tG) as Partial<GhostSnap> | null;
  if (now?.hx === undefined) return;
  const { hx: x, hy: y = 0, bx, by = 0 } = now;
  const before = ctx.ghost.lerp(Math.max(0, tG - 0.15)) as Partial<GhostSnap> | null;
  const speed = (x - (before?.hx ?? x)) / 0.15;
  const onGrass = Math.abs(speed) > 25 ? P('run', (12 * tG) % 8, 0.04 * Math.sign(speed)) : P('dribble', 0);
  ctx.ghost.draw(g, () => drawPlayer(g, sc, { x, y, face: 1 }, y > 2 ? P('jump', 3, 0, ON_EDGE) : onGrass));
  if (bx !== undefined) ctx.ghost.mark(g, sx(lay, bx), sy(lay, by), BR * lay.U);
}
