// The course of a round: four lines, the fill and the signature, one fixed step after another.

import { assign, clamp } from '../../../shared/values';
import { DOT } from '../../kit/dots';
import { runTimers } from '../../kit/timers';
import { beginCel } from './bows';
import { covFrac } from './contour';
import { enterFinal } from './final';
import { heroFrame, shPlay } from './hero';
import { contourOf, type Mural, painting, toScreen } from './mural';
import { countCover, fillEnd, lineEnd, tagEnd } from './scoring';
import { closeSeam } from './seam';
import { NPH, T_IN } from './settings';
import { hissSet, songOf } from './sounds';
import { shakeCan, sprayStep, updDrips } from './spray';
import { bindInput, blockTouch } from './touch';
import { meanCov, ZONES } from './zones';

/** Seconds between the end of a phase and the next one. */
const T_OUT = { line: 1.4, fill: 1.6, tag: 1.8 };
/** With this share painted a line is finished. */
const WHOLE = 0.985;
/** The progress bar's usual place ends here: where the wall begins above that, the bar goes to the screen's edge. */
const BAR_Y = 136;

function enterPhase(m: Mural, phI: number): void {
  const { audio, juice, hud, seq } = m.ctx;
  const ph = m.set.PH[phI]!;
  const stT = m.ctx.time();
  assign(m, { ph, phI, stage: 'intro', stT, phaseDrips: 0, phEnd: Math.min(stT + ph.cap / m.set.SPD, ph.dl) });
  blockTouch(m);
  hud.dot(phI, DOT.current);
  seq.setLayer(ph.layer);
  audio.play('gr-rattle', { vol: 0.7 });
  shPlay(m, 'shake');
  if (ph.kind === 'fill') {
    m.fillShown = true;
    m.L.cans.forEach((slot, k) => {
      slot.lift = 30;
      juice.tween(slot, { lift: 0 }, 420, { ease: 'outBack', delay: 70 * k });
    });
    audio.play('whoosh', { vol: 0.6 });
  } else if (ph.kind === 'tag') {
    juice.tween(m.BOSS, { a: 1 }, 500, { ease: 'outQuad' });
    audio.play('whoosh', { vol: 0.8 });
    audio.duck(0.3, 600);
  } else audio.play('swish', { vol: 0.5 });
}

function endPhase(m: Mural): void {
  const contour = contourOf(m);
  if (contour && m.spr.on && covFrac(contour) >= WHOLE) closeSeam(m, contour);
  blockTouch(m);
  if (m.ctx.botMode) m.ctx.bot.clear();
  if (!contour) fillEnd(m);
  else if (contour.kind === 'line') lineEnd(m, contour);
  else {
    tagEnd(m, contour);
    // The drum roll is over.
    m.ctx.seq.setLayer(3);
  }
  assign(m, { stage: 'out', stT: m.ctx.time() });
}

/** How much of the phase is painted, and whether that will do: nearly all, or most of it and the child has stopped. */
function progress(m: Mural, t: number): { share: number; enough: boolean } {
  const idle = m.touch ? 0 : t - m.lastUpT;
  const contour = contourOf(m);
  if (contour) {
    const share = covFrac(contour);
    return { share, enough: share >= WHOLE || (share >= 0.85 && idle > 0.9) };
  }
  if (t - m.covT > 0.2) countCover(m);
  const share = meanCov(m.grid, m.covs);
  const full = !m.touch && ZONES.every((zone) => m.covs[zone]! >= 0.97);
  return { share, enough: full || (share >= 0.9 && idle > 1.6) };
}

const showProgress = (m: Mural, share: number): void => m.ctx.hud.progress(share, toScreen(m, 0, m.L.WY0)[1] < BAR_Y);

function phaseUpdate(m: Mural, t: number): void {
  if (m.stage === 'intro' && t - m.stT >= T_IN) m.stage = 'play';
  if (painting(m)) {
    const { share, enough } = progress(m, t);
    showProgress(m, (m.phI + share) / NPH);
    if (m.stage === 'play' && (enough || t >= m.phEnd)) endPhase(m);
  } else if (m.stage === 'out' && t - m.stT >= T_OUT[m.ph!.kind]) {
    if (m.phI + 1 < NPH) enterPhase(m, m.phI + 1);
    else enterFinal(m);
  }
}

/** The hiss rises with the stroke's speed. */
function steerHiss(m: Mural): void {
  const { on, v } = m.spr;
  const level = on ? (m.ph?.kind === 'fill' ? 0.16 : 0.11) : 0;
  if (on || m.hissOn) hissSet(m.ctx, m.hiss, level, 3000 + 4 * clamp(v, 0, 900));
  m.hissOn = on;
}

function record({ ctx, touch, spr, tagDabs, phI, set }: Mural): void {
  ctx.replay.record({ x: touch?.x ?? -1, y: touch?.y ?? -1, on: +spr.on, ti: tagDabs.length, p: phI });
  const seen = { x: Math.round(spr.x), y: Math.round(spr.y), o: +spr.on };
  ctx.ghost.record(ctx.time() < 1 ? { ...seen, th: set.THEME } : seen);
}

/** A record that was painted in another story's theme followed other stencils: there is no racing it. */
export function checkGhost({ ctx, round, set }: Mural): void {
  if (!ctx.ghost.on) return;
  const first = round.ghost?.snaps.slice(0, 12).find(([, snap]) => 'th' in snap)?.[1];
  if (!first || !('th' in first) || first.th !== set.THEME) ctx.ghost.key(set.THEME);
}

export function start(m: Mural): void {
  const { hud, audio, seq } = m.ctx;
  m.live = true;
  hud.dots(NPH);
  bindInput(m);
  audio.play('gr-hissloop', m.hiss);
  try {
    seq.play(songOf(), { layer: 0 });
  } catch {
    // the round plays without music
  }
  enterPhase(m, 0);
}

/** It goes on after the finish, for the bow. */
export function update(m: Mural, dt: number): void {
  if (m.live) runTimers(m, dt, 'newest first');
  if (m.hero.celWait && m.hero.CELOK) beginCel(m);
  heroFrame(m, dt);
  if (!m.live) return;
  shakeCan(m, dt);
  sprayStep(m, dt);
  steerHiss(m);
  phaseUpdate(m, m.ctx.time());
  updDrips(m, dt);
  record(m);
}
