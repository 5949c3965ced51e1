// What a hit, a miss and the end of a long note bring.
import type { Grade } from '../../kit/contract';
import { WHITE } from './dress';
import { hitFx, pop, say, stars } from './effects';
import { dropHit, finalHit, hallStart, layerDown, layerUp, soloMove } from './events';
import { wordY, xq } from './geometry';
import { HALL_RUN, holdPoints, LAYER_RUN, mult, POINTS, TOP } from './points';
import { comboOf, DRUMMING, type Played, type Show, songTime } from './show';
import { breakOff, youNote } from './sound/sing';

/** Seconds between two «почти». */
const ALMOST_GAP = 1.4;

const isAt = (note: Played, time: number) => Math.abs(note.t - time) <= 0.01;

/** Adds these points at the present multiplier, and tells what they came to. */
function addScore(s: Show, base: number): number {
  const points = Math.round(base * mult(s.layer, s.hallOn) * s.set.PK);
  s.score += points;
  s.ctx.hud.score(s.score);
  return points;
}

function sing({ band, ctx }: Show, note: Played, grade: Grade): void {
  // Read anew for every note, because a pause moves the song's start. Without sound there is no start.
  const { startAt } = ctx.seq;
  note.voice = band && youNote(band, note.data, note.i, grade, startAt && startAt + note.t);
}

function turn(s: Show, note: Played): void {
  const { set, pose, GM } = s;
  const { P } = s.dress;
  pose.spin = 0.001;
  pose.sd = note.dir === 'left' ? -1 : 1;
  s.ctx.audio.play('whoosh', { vol: 0.7, pan: 0.4 * pose.sd });
  stars(s, GM.cx, GM.perfY - GM.unit, 16, [P.emerald, WHITE, P.cyan]);
  if (isAt(note, set.DROP_T)) dropHit(s);
  if (isAt(note, set.LAST_T)) finalHit(s);
  if (note.data.star) soloMove(s);
}

export function onJudge(s: Show, note: Played, grade: Grade): void {
  const { TS, GM, holdF } = s;
  note.hitAt = songTime(s);
  // After many touches that met no note, the first hit may be luck.
  note.drummed = s.empty >= DRUMMING && comboOf(s) === 1;
  s.empty = Math.max(0, s.empty - 1);
  sing(s, note, grade);
  if (note.type === 'hold') s.holding.add(note);
  hitFx(s, note.lane, grade, addScore(s, POINTS[grade]));
  TS.perfRun = grade === 'perfect' ? TS.perfRun + 1 : 0;
  if (TS.perfRun === 16) say(s, '043', 'once');
  if (note.type === 'swipe') turn(s, note);
  if (note.type === 'tap' && holdF?.holding && note.data.bar === holdF.data.bar) s.twoF++;

  const combo = comboOf(s);
  if (combo % 25 === 0) {
    s.fx.comboPulse = 1;
    say(s, '045');
    // Beside the badge: the friend's poster is below.
    s.ctx.juice.popup(GM.multX - 62, GM.multY + 50, combo, { color: s.dress.P.gold, size: 38, life: 1, rise: 24 });
  }
  if (isAt(note, s.set.LAST_T)) return;
  if (s.layer < TOP) {
    if (combo % LAYER_RUN === 0) layerUp(s);
  } else if (combo > s.topSince && (combo - s.topSince) % HALL_RUN === 0) hallStart(s, false);
}

export function onMiss(s: Show, note: Played): void {
  const st = songTime(s);
  note.missAt = st;
  s.TS.perfRun = 0;
  s.fx.puff[note.lane] = 1;
  s.pose.wob = 1;
  if (s.layer > 0) layerDown(s);
  if (st - s.lastAlmost < ALMOST_GAP) return;
  s.lastAlmost = st;
  s.ctx.almost({ y: wordY(s.GM, 46), ms: 700 });
}

/** Letting go early costs the hold's own points, nothing more. */
export function onHoldEnd(s: Show, note: Played, ok: boolean): void {
  note.relAt = songTime(s);
  s.holding.delete(note);
  if (!ok) {
    if (note.voice) breakOff(note.voice);
    return;
  }
  pop(s, note.lane, addScore(s, holdPoints(note.data.len)), { above: 3.4, gold: true, size: 25, life: 0.7 });
  stars(s, xq(s.GM, note.lane), s.GM.hitY, 18, [s.dress.P.gold, WHITE]);
  if (note === s.holdF && s.twoF >= 2) s.feat.twoHands = true;
}
