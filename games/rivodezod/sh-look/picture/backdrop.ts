// What lies behind the game's surface: the dressing room with its mood board, then the runway.
import { keep } from '../../../kit/sheets';
import { STAGE } from '../../common/worn';
import { BLEED } from '../layout';
import type { Studio } from '../studio';
import { GOLD } from '../tables';
import { moodCanvas } from './mood';
import type { Scene } from './scene';

/** The arenas are the same hall in another light. */
const ARF: Record<string, string> = {
  a2: 'hue-rotate(115deg) saturate(1.35) brightness(0.92)',
  a3: 'saturate(0.4) brightness(1.12)',
};

/** The filter of `a2` alone makes the violet halls brown and olive. A crimson glow over it makes them a laser club. */
const LASER_GLOW = { css: 'linear-gradient(#e02dc8, #ff2d78)', blend: 'color', opacity: 0.8 };

const roomOf = ({ round, VBG }: Studio) =>
  `${STAGE}${round.gold ? 'bg-stage-gold' : VBG ? `bg-venue-${VBG}` : 'bg-stage'}.webp`;

const runwayOf = ({ round, VK }: Studio) =>
  `${STAGE}bg-runway${round.gold ? '-gold' : VK === 'club' ? '' : `-${VK}`}.webp`;

export function setBackdrop(sc: Scene): void {
  const { s } = sc;
  const { bg, load } = s.ctx;
  sc.onRunway = s.phase !== 'build';
  const dream = s.DREAM && `linear-gradient(${s.DREAM.color || GOLD}, transparent 72%)`;
  bg.set([
    { src: sc.onRunway ? runwayOf(s) : roomOf(s) },
    ...(dream ? [{ css: dream, blend: 'color', opacity: 0.55 }] : []),
    ...(s.round.arena === 'a2' ? [LASER_GLOW] : []),
    // An empty layer, in which the mood board is placed.
    ...(sc.onRunway ? [] : [{}]),
  ]);
  const hall = bg.layer(0);
  if (hall) hall.style.filter = ARF[s.round.arena] ?? '';
  if (sc.onRunway) keep(sc.sheets, 'mood', null);
  // The hop onto the runway must not wait for its picture.
  else load.image(runwayOf(s)).catch(() => {});
}

export function followPhase(sc: Scene): void {
  if (!sc.onRunway && sc.s.phase !== 'build') setBackdrop(sc);
}

/** The board is an element of the background: it costs a frame nothing. */
export function placeMood(sc: Scene): void {
  const { bg } = sc.s.ctx;
  const { x, y, w, h } = sc.s.at.mood;
  const host = bg.layer(bg.layers.length - 1);
  if (sc.onRunway || !host || h <= 0) return;
  const board = moodCanvas(sc);
  board.style.cssText = `position:absolute;left:${x + BLEED}px;top:${y + BLEED}px;width:${w}px;height:${h}px`;
  host.textContent = '';
  host.append(board);
}
