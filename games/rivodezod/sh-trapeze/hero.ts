// The hero is drawn from fixed poses: which one, and which of its points is pinned where.

import type { Ctx2D, Point, Sheet } from '../../kit/contract';
import { drawFrame } from '../../kit/frame';
import { type Act, playing } from './act';
import { K } from './constants';
import { sheetScale } from './figures';
import { catchPt, handsOf, TURN } from './geometry';
import { drawRim } from './rim';
import { holdingNow } from './swing';

/** Stored with records: the order of sheets and frames can never change. */
export interface FrameChoice {
  /** 0 and 1 the trapeze sheets, 2 the bow's. */
  s: 0 | 1 | 2;
  f: number;
  /** 1 pins the hands, 0 the body's centre. */
  k: 0 | 1;
  x: number;
  y: number;
  /** Radians. */
  r: number;
}

/** The bow's frame: some bows go round, the others hold their last pose. */
function celFrame({ fig, set, clock, celStart }: Act): number {
  const bow = set.BOW!;
  const frames = (fig.bow?.anims?.[bow] as number[] | undefined) ?? [0];
  const i = Math.floor(Math.max(0, clock - celStart - 0.25) * (fig.bow?.fps?.[bow] ?? 8));
  return frames[bow === 'spin' || bow === 'wave' ? i % frames.length : Math.min(i, frames.length - 1)]!;
}

function hanging(a: Act, at: Point): FrameChoice {
  const { hero, fig, cel, clock } = a;
  const since = playing(a) ? a.ctx.time() - a.lastCatchT : 9;
  const one = (f: number): FrameChoice => ({ s: 0, f, k: 1, ...at, r: hero.da + (fig.CORR[f] ?? 0) });
  if (hero.st === 'stand' || !fig.hero2) {
    if (hero.st === 'swing' && since < 0.3) return one(9);
    return one(hero.legA > 0.45 ? 1 : hero.legA < -0.45 ? 2 : 0);
  }
  const two = (f: number): FrameChoice => ({ s: 1, f, k: 1, ...at, r: hero.da + (fig.CORR2[f] ?? 0) });
  if (since < 0.25) return two(since < 0.12 ? 16 : 17);
  if (cel > 0 && fig.bow && clock - a.celStart >= 0.25) {
    return { s: 2, f: celFrame(a), k: 1, ...at, r: hero.da + fig.CORRC };
  }
  if (holdingNow(a)) return two(hero.om >= 0 ? 3 : 0);
  const phase = Math.atan2(hero.om / K.W0, -hero.th);
  return two(Math.round(((phase + TURN) % TURN) * (6 / TURN)) % 6);
}

function flying(a: Act): FrameChoice {
  const { hero, fig, tgt } = a;
  const { x, y, rot, rotT, da } = hero;
  const left = rotT - rot;
  if (left >= K.OPEN_TOL) {
    const turn = (rot / TURN) % 1;
    // These frames carry the turn themselves.
    if (fig.hero2) return { s: 1, f: 6 + (Math.floor(8 * turn) % 8), k: 0, x, y, r: hero.a };
    const enters = rot < 0.5 && rotT - TURN < 0.01;
    return { s: 0, f: enters ? 3 : turn < 0.5 ? 4 : 5, k: 0, x, y, r: da };
  }
  if (hero.tf < 0.14) return { s: 0, f: 7, k: 0, x, y, r: da };
  const hands = handsOf(a, true);
  if (!fig.hero2) return { s: 0, f: 8, k: 1, ...hands, r: da + (fig.CORR[8] ?? 0) };
  const goal = tgt && catchPt(tgt, tgt.th);
  const f = goal && Math.hypot(hands.x - goal.x, hands.y - goal.y) < 55 ? 15 : 14;
  return { s: 1, f, k: 1, ...hands, r: da + (fig.CORR2[f] ?? 0) };
}

function netFrame({ bounce }: Act['hero']): number {
  if (!bounce) return 12;
  const { t, dur } = bounce;
  if (t < 0) return t < -0.08 ? 11 : 12;
  return t / dur < 0.3 ? 13 : t / dur < 0.85 ? 14 : 15;
}

export function heroFrame(a: Act): FrameChoice | null {
  const { hero, cur, fig } = a;
  if (!fig.hero) return null;
  if (hero.st === 'stand' || hero.st === 'swing') return hanging(a, catchPt(cur, hero.th));
  if (hero.st === 'fly') return flying(a);
  return { s: 0, f: hero.st === 'fall' ? 10 : netFrame(hero), k: 0, x: hero.x, y: hero.y, r: hero.da };
}

// ── Drawing ─────────────────────────────────────────────────────────────────

interface Drawn {
  fr: FrameChoice | null;
  sx: number;
  sy: number;
}

/** The sheet of a choice. Where the bow's own sheet is missing, the hero hangs as just after a catch. */
function sheetOf({ fig }: Act, { s, f }: FrameChoice): [sheet: Sheet | null, frame: number] {
  if (!fig.hero) return [null, 0];
  const sheet = [fig.hero, fig.hero2, fig.bow][s] ?? null;
  return sheet || s !== 2 ? [sheet, f] : [fig.hero2, 17];
}

/** As a ghost he wears nothing but his own suit. */
export function drawHero(g: Ctx2D, a: Act, { fr, sx, sy }: Drawn, ghost = false): void {
  if (!fr) return;
  const [sheet, index] = sheetOf(a, fr);
  const f = sheet?.frames[index];
  if (!sheet?.img || !f) return;
  const { fig, set, ctx } = a;
  const scale = sheetScale(a, sheet);
  const tinted = ghost ? undefined : fig.TINT[sheet.name];
  const [px, py] = fr.k ? [f.hx!, f.hy!] : [f.cx!, f.cy!];
  if (!ghost) drawRim(g, a, sheet.img, f, fr.x, fr.y, px, py, scale * sx, scale * sy, fr.r);
  if (ghost || !set.LOOKOK) {
    drawFrame(g, tinted ?? sheet.img, f, fr.x, fr.y, px, py, scale * sx, scale * sy, fr.r);
    return;
  }
  const own = sheet.img;
  if (tinted) sheet.img = tinted;
  try {
    ctx.look.sprite(g, sheet.name, index, fr.x, fr.y, { scale, rot: fr.r, sx, sy, pin: fr.k ? 'h' : 'c' });
  } finally {
    sheet.img = own;
  }
}
