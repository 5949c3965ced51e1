// Below the film: the strip on which notes run to the ring, the touch pad, and the hand that shows new kinds of notes.
import type { Ctx2D, Judge, JudgeNote } from '../../kit/contract';
import { box, disc, hoop, ring, stroke } from '../../kit/pen';
import { spell, textC } from '../common/stamps';
import { CYAN, GOLD, NIGHT, PINK, WHITE } from './colors';
import { type Filming, pct } from './filming';
import { cueOf } from './judging';
import { drawNote, kindOf, xAt } from './notes';
import { shine, TURN } from './shapes';
import { ghostAt } from './snapshot';
import type { Studio } from './studio';
import { ARROWS } from './takes';

/** Seconds from the hand's appearance to its note, and those of one gesture, which it repeats. */
const HINT_AHEAD = 1.5;
const HINT_CYCLE = 1.1;
/** It begins the gesture so long before the note is due: a child who copies it is on time. */
const HINT_EARLY = 0.3;

const STRIP = '#0c1834';
const LANE = '#182544';

const accentOf = ({ T, set }: Filming): string => (T.turbo ? PINK : set.gold ? GOLD : CYAN);
/** 0 to 1 through the gesture that shows this note. */
export function gestureOf({ dt }: JudgeNote): number {
  const cycles = (HINT_EARLY - dt) / HINT_CYCLE;
  return cycles - Math.floor(cycles);
}

/** In the first take, the coming note that is the first of its kind; taps need no showing. */
export function hinted({ R, ti, phase }: Filming): JudgeNote | undefined {
  if (!R || ti > 0 || phase !== 'take') return undefined;
  const isFirst = (note: JudgeNote) => R.notes.find((other) => kindOf(cueOf(other)) === kindOf(cueOf(note))) === note;
  return R.view(HINT_AHEAD).find((note) => note.state === 0 && note.type !== 'tap' && isFirst(note));
}

export function drawPad(g: Ctx2D, f: Filming): void {
  const { W, H, stripBot } = f.L;
  const h = H - stripBot;
  box(g, NIGHT, 0, stripBot, W, h);
  for (let i = 1; i <= 3; i++) {
    const rx = 44 * i + 8 * f.padPulse;
    const ry = Math.min(0.4 * h, 13 * i) + 3 * f.padPulse;
    g.globalAlpha = 0.16 - 0.03 * i + 0.25 * f.padPulse;
    hoop(g, W / 2, stripBot + h / 2, rx, ry, accentOf(f), 2);
  }
  g.globalAlpha = 1;
}

function drawBand(g: Ctx2D, f: Filming): void {
  const { W, laneY, stripTop, stripBot } = f.L;
  // Solid: the panorama ends half way down the strip, and its edge would show through.
  box(g, STRIP, 0, stripTop, W, stripBot - stripTop);
  box(g, LANE, 0, laneY - 30, W, 60);
  box(g, accentOf(f), 0, stripTop, W, 2);
  g.globalAlpha = 0.35;
  g.fillRect(0, stripBot - 2, W, 2);
  const now = f.R?.now() ?? 0;
  const beat = 60 / f.bpm;
  g.fillStyle = WHITE;
  for (let b = Math.floor((now - 0.3) / beat); xAt(f, b * beat - now) <= W + 10; b++) {
    g.globalAlpha = b % 4 ? 0.06 : 0.16;
    g.fillRect(xAt(f, b * beat - now) - 1, laneY - 30, 2, 60);
  }
  g.globalAlpha = 1;
}

function drawRing(g: Ctx2D, f: Filming, hint: JudgeNote | undefined): void {
  const { ringX: x, laneY: y } = f.L;
  const pulse = f.R ? 1 - (Math.max(0, f.ctx.seq.beat()) % 1) : 0.5;
  const flash = Math.max(f.ringFlash, hint?.type === 'hold' && gestureOf(hint) < 0.7 ? 0.15 : 0);
  if (flash) shine(g, f.ctx, x, y, 60, f.ringCol, 0.7 * flash);
  disc(g, x, y, 30, 'rgba(255,255,255,.08)');
  g.globalAlpha = 0.6 + 0.4 * pulse;
  ring(g, x, y, 30 + 3 * pulse, WHITE, 4);
  g.globalAlpha = 1;
  ring(g, x, y, 21, accentOf(f), 2);
}

/** The record's running match, and a mark over the ring for each note that it hit. */
function drawGhost(g: Ctx2D, { f, TXT }: Studio, R: Judge): void {
  const { ctx, L, ti } = f;
  const ghost = ghostAt(f, ti, f.beat);
  if (ghost?.k === ti) {
    spell(g, TXT.ghost, ['тень ', ...`${ghost.p}%`], L.W - 12, L.stripTop - 46);
  }
  for (const { dt, data } of R.view(0, 0.45)) {
    const before = ghostAt(f, ti, data.b - 0.3);
    const after = ghostAt(f, ti, data.b + 0.3);
    if (dt < -0.45 || after?.k !== ti || after.h <= (before?.k === ti ? before.h : 0)) continue;
    g.globalAlpha = 1 + dt / 0.45;
    ctx.ghost.mark(g, L.ringX, L.laneY - 44, 11);
    g.globalAlpha = 1;
  }
}

function drawHint(g: Ctx2D, { f, sheets }: Studio, note: JudgeNote): void {
  const { hand } = sheets.kept;
  if (!hand) return;
  const c = gestureOf(note);
  const { flick } = cueOf(note);
  const [dx, dy] = note.dir ? ARROWS[note.dir] : [0, 0];
  const way = Math.min(1, c / (flick ? 0.4 : 0.5));
  const x = f.L.W / 2 + (flick ? 40 : 60 * dx) * way;
  const y = f.L.stripBot + 18 + (flick ? -120 : 40 * dy) * way;
  g.globalAlpha = 0.85 * Math.min(1, 3 * (HINT_AHEAD - note.dt));
  if (note.type === 'hold') {
    g.beginPath();
    g.arc(x, y, 30, -TURN / 4, (c - 0.25) * TURN);
    stroke(g, WHITE, 4);
  }
  g.drawImage(hand, x - 22, y - 6, 64, 64);
  g.globalAlpha = 1;
}

export function drawStrip(g: Ctx2D, studio: Studio): void {
  const { f, TXT } = studio;
  const { R, T, L } = f;
  const hint = hinted(f);
  drawBand(g, f);
  drawRing(g, f, hint);
  if (!R) return;
  for (const note of R.view(T.lead + 0.1, 0.25).reverse()) drawNote(g, studio, note);
  if (f.ctx.ghost.on && f.phase === 'take') drawGhost(g, studio, R);
  spell(g, TXT.match, [...`${pct(f)}%`], L.W - 12, L.stripTop - 18);
  if (f.combo >= 3) spell(g, TXT.combo, [...`×${f.combo}`], L.W - 86, L.stripTop - 18);
  if (T.turbo) textC(g, TXT.turbo, L.W - 12 - TXT.turbo.width / 2, L.stripBot + 14);
  if (hint) drawHint(g, studio, hint);
}
