// How light turns into points: coverage, the show level, accents and crossings.
import { isHeld, lightArtists, onTarget } from './beams';
import { cheerAccent, cheerCrossing, cheerLevel } from './effects';
import { waveOf } from './piece';
import { ACC_WIN0, ACC_WIN1, CROSS_WIN, coverageOf, isClosed, lowestLevel, type Ring, type Show } from './show';

const COVERAGE_POINTS = 4000;
/** A double from this beat on crowns the show. */
const FINAL_B = 100;

const scoreAt = (s: Show, coverage: number) => Math.round(COVERAGE_POINTS * coverage + s.accPts + s.crossPts);

/** The light is measured against the counted seconds. A stall of the page isn't counted, and so costs no points. */
export const finalScore = (s: Show): number => scoreAt(s, coverageOf(s));

/** In play the light is measured against the whole piece, so that the score grows; it is shown once a second. */
export function updScore(s: Show, force: boolean): void {
  const score = scoreAt(s, s.covSum / (s.piece.END_P * s.piece.BEAT));
  if (!force && (score === s.shownScore || s.scoreT > 0)) return;
  s.shownScore = score;
  s.scoreT = 1;
  s.ctx.hud.score(score);
}

function setLevel(s: Show, level: number, b: number): void {
  const rises = level > s.level;
  s.level = level;
  s.maxLevel = Math.max(s.maxLevel, level);
  s.ctx.seq.setLayer(level);
  if (rises) {
    s.riseB = b;
    cheerLevel(s);
  } else s.drops++;
}

/** Good light on both raises the level, a lost artist lowers it; in between both timers wait. */
function weighLevel(s: Show, worse: number, dm: number, b: number): void {
  if (worse >= 0.55) {
    s.upT += dm;
    s.downT = 0;
    if (s.upT < 6 || s.level === 3) return;
    s.upT = 0;
    setLevel(s, s.level + 1, b);
  } else if (worse < 0.3) {
    s.downT += dm;
    s.upT = 0;
    if (s.downT < 1.5) return;
    s.downT = 0;
    if (s.level > lowestLevel(s.ctx.round)) setLevel(s, s.level - 1, b);
  }
}

function watchPupil({ spots, teach }: Show, dm: number): void {
  if (isHeld(spots[0]) && spots[0].cred >= 0.5) teach.hold += dm;
  teach.done = teach.hold >= 2.5;
  for (const beam of spots) teach.drift[beam.j] = isHeld(beam) && beam.cred < 0.3 ? teach.drift[beam.j] + dm : 0;
}

function countLight(s: Show, worse: number, dm: number, b: number): void {
  const [hero, partner] = s.spots;
  const light = ((hero.cred + partner.cred) / 2) * dm;
  s.covSum += light;
  s.covT += dm;
  s.waveCov[waveOf(b)]! += light;
  s.waveT[waveOf(b)]! += dm;
  weighLevel(s, worse, dm, b);
  s.duetRun = !hero.auto && !partner.auto && worse >= 0.6 ? s.duetRun + dm : 0;
  s.bestDuet = Math.max(s.bestDuet, s.duetRun);
}

function close(ring: Ring, st: Ring['st'], b: number): void {
  ring.st = st;
  ring.tEnd = b;
}

export const twinOf = ({ rings }: Show, ring: Ring): Ring | undefined =>
  rings.find((other) => other !== ring && other.b === ring.b);

function scoreAccent(s: Show, ring: Ring, b: number): void {
  close(ring, 'scored', b);
  s.pyroN++;
  s.accPts += s.piece.PT_ACC;
  const twin = twinOf(s, ring);
  const kind = !twin ? 'single' : twin.st !== 'scored' ? 'half' : ring.b < FINAL_B ? 'double' : 'show';
  if (twin?.st === 'scored') s.doubleN++;
  if (kind === 'show') s.showHit = true;
  cheerAccent(s, ring, kind);
  updScore(s, true);
}

function judgeAccents(s: Show, dm: number, b: number): void {
  for (const ring of s.rings) {
    if (isClosed(ring) || b < ring.b + ACC_WIN0) continue;
    if (b > ring.b + ACC_WIN1) {
      close(ring, 'missed', b);
      s.ctx.almost();
      continue;
    }
    ring.st = 'open';
    ring.on = onTarget(s, s.spots[ring.j]);
    if (ring.on) ring.hold += dm;
    if (ring.hold >= s.ACC_NEED) scoreAccent(s, ring, b);
  }
}

function judgeCrossings(s: Show, worse: number, dm: number, b: number): void {
  for (const crossing of s.CROSS) {
    if (crossing.closed || b < crossing.b - CROSS_WIN) continue;
    if (dm > 0) {
      crossing.sum += worse * dm;
      crossing.n += dm;
      crossing.mn = Math.min(crossing.mn, worse);
    }
    if (b <= crossing.b + CROSS_WIN) continue;
    crossing.closed = true;
    // The last test is for fingers that did not cross: they light both artists for a while, but end on the wrong ones.
    if (!crossing.n || crossing.sum / crossing.n < 0.5 || worse < 0.3) {
      s.ctx.almost();
      continue;
    }
    const perfect = crossing.mn >= 0.8;
    s.crossOk++;
    s.crossPts += s.piece.PT_DUET;
    if (perfect) s.crossPerfect++;
    cheerCrossing(s, perfect);
    updScore(s, true);
  }
}

/** One step at beat b, of which `dm` seconds count. */
export function step(s: Show, dm: number, b: number): void {
  lightArtists(s, dm, b);
  const worse = Math.min(s.spots[0].cred, s.spots[1].cred);
  if (dm > 0) {
    if (s.TEACH) watchPupil(s, dm);
    countLight(s, worse, dm, b);
  }
  judgeAccents(s, dm, b);
  judgeCrossings(s, worse, dm, b);
}

/** Windows that ended between these beats, while the page stood still, close without a word: no child can play then. */
export function forgive(s: Show, b0: number, b1: number): void {
  const lost = (end: number) => end >= b0 && end <= b1;
  for (const ring of s.rings) {
    if (isClosed(ring) || !lost(ring.b + ACC_WIN1)) continue;
    close(ring, 'forgiven', b1);
    s.forgiven++;
  }
  for (const crossing of s.CROSS) {
    if (crossing.closed || !lost(crossing.b + CROSS_WIN)) continue;
    crossing.closed = true;
    s.forgiven++;
  }
}
