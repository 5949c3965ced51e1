// The film as the TV camera sees it, and the plain scheme of it for a phone that has no pictures.
import { clamp } from '../../../shared/values';
import type { Ctx2D } from '../../kit/contract';
import { box, disc, hoop, INK, line, oval, polygon, stroke } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { celFrame, drawGear, frameAt } from '../common/kicker';
import { type Stamp, textC } from '../common/stamps';
import { CAST, celOf, DIVER, KEEPER_TV, keeperColor, TEAM } from './art';
import { ballAt, holder, kickK, newSpot, segAt } from './attack';
import { drawBall, drawBallSpr, streakColor } from './ball';
import { BALL_R, ballIn, type Camera, fliesOnTV, flight, pTV, setTV } from './camera';
import { GOLD, PINK, ROSE, WHITE } from './colors';
import { defPose, type Entity, entities } from './figures';
import { shine, TURN } from './shapes';
import type { View } from './snapshot';
import { drawBoards, drawTVBG, drawVenueTV } from './stadium';
import type { Studio } from './studio';
import { drawDark } from './weather';

/** Celebrations are played at this rate, whatever their sheets say. */
export const CEL_FPS = 12;
/** Seconds after a goal on TV until the camera is back from the net: the scorer's own celebration waits for it. */
const SEEN = 1.45;
const SHADOW = 'rgba(0,0,0,.3)';

const ball = newSpot();
const behind = newSpot();
const p = { x: 0, y: 0 };

const share = (frames: readonly number[], k: number): number => frameAt(frames, k * frames.length);
const stride = (frames: readonly number[], { ph }: Entity): number => share(frames, (ph / TURN) % 1);

function drawKeeper(g: Ctx2D, { f, sheets }: Studio, s: View, e: Entity): void {
  const { mirror } = f.TK[s.take]!;
  if (e.dive || !sheets.ready[KEEPER_TV]) {
    drawCS(g, sheets, DIVER, share(framesOf(sheets, DIVER, 'dive'), e.dive), e.x, e.y, e.spr, { mirror });
    return;
  }
  const ready = framesOf(sheets, KEEPER_TV, 'ready');
  const runs = e.back || s.beat >= (e.F.run ?? Number.POSITIVE_INFINITY);
  const frame = runs ? stride(framesOf(sheets, KEEPER_TV, 'run'), e) : frameAt(ready, (6 * s.T) % ready.length);
  drawCS(g, sheets, KEEPER_TV, frame, e.x, e.y, e.spr, { mirror: mirror !== e.back });
}

/** The sheet and frame of the scorer who shoots on TV and then celebrates; null before his wind-up. */
function finishing({ f, sheets }: Studio, s: View): [sheet: string, frame: number] | null {
  const windUp = (s.beat - f.attack.SHOT + 0.7) / 0.7;
  if (f.finBack || (windUp < 0 && s.shotK < 0)) return null;
  if (s.goalT < 0.3) {
    const k = s.shotK < 0 ? 0.5 * clamp(windUp, 0, 1) : 0.5 + 0.5 * Math.min(1, 2 * s.shotK);
    return [TEAM, share(framesOf(sheets, TEAM, 'kick'), k)];
  }
  const own = f.attack.goal.fin === 'back' || s.goalT < SEEN ? -1 : celFrame(sheets, celOf(f), s.goalT - SEEN, CEL_FPS);
  const plain = framesOf(sheets, TEAM, 'celebrate');
  return own >= 0 ? [celOf(f), own] : [TEAM, frameAt(plain, (10 * s.goalT) % plain.length)];
}

function playing({ f: { attack }, sheets }: Studio, s: View, e: Entity, key: string): number {
  const kick = kickK(attack, e.id, s.beat);
  if (e.feintK >= 0) return share(framesOf(sheets, key, 'feint'), e.feintK);
  if (kick >= 0) return share(framesOf(sheets, key, 'kick'), kick);
  const frames = framesOf(sheets, key, holder(attack, s.beat) === e.id ? 'dribble' : 'run');
  return e.amp < 0.12 ? frameAt(frames, 0) : stride(frames, e);
}

function drawPlayer(g: Ctx2D, studio: Studio, s: View, e: Entity): void {
  const { sheets, f } = studio;
  const mirror = e.face < 0;
  const hero = e.F.k === 'hero';
  const own = hero ? TEAM : CAST[e.F.k === 'rival' ? 'rival' : 'mate'][e.n % 2]!;
  const down = e.F.k === 'rival' && defPose(e.F, s.beat);
  if (down && framesOf(sheets, own, down.a).length) {
    // His track moves him, so his frames are centred: if he slid inside them too, he would jump back on getting up.
    const frame = share(framesOf(sheets, own, down.a), down.k);
    drawCS(g, sheets, own, frame, e.x, e.y, e.spr, { mirror, ax: sheets.ready[own]!.A.frames[frame]!.w / 2 });
    return;
  }
  const [key, frame] = (hero && finishing(studio, s)) || [own, playing(studio, s, e, own)];
  const o = { mirror, rot: (e.lie || 0.5 * e.lean) * e.face };
  const y = e.lie ? e.y - 4 : e.y;
  drawCS(g, sheets, `${key}-prop`, frame, e.x, y, e.spr, o);
  drawCS(g, sheets, key, frame, e.x, y, e.spr, o);
  if (hero) drawGear(g, sheets, f.set.WEAR, key, frame, e.x, y, e.spr, o);
}

function drawSpotlight(g: Ctx2D, { f }: Studio, s: View, { x, y, spr }: Entity): void {
  const { turbo } = f.TK[s.take]!;
  if (s.fire) shine(g, f.ctx, x, y - 30 * spr, 110 * spr, turbo ? PINK : GOLD, 0.5);
  else shine(g, f.ctx, x, y, 64 * spr, turbo ? PINK : GOLD, 0.35);
  hoop(g, x, y, 34 * spr, 10 * spr, turbo ? ROSE : GOLD, 2.5);
}

/** The triangle and the number over the scorer, and over the captain who passes to him. */
const SCORER = { half: 9, h: 11, edge: 2.5 };
const CAPTAIN = { half: 7, h: 8, edge: 2 };

function drawMarker(g: Ctx2D, form: typeof SCORER, color: string, num: Stamp, x: number, y: number): void {
  polygon(g, color, [x - form.half, y], [x + form.half, y], [x, y + form.h]);
  stroke(g, INK, form.edge);
  textC(g, num, x, y - num.size + 4);
}

function trail(g: Ctx2D, { f }: Studio, s: View, camera: Camera): void {
  const flies = fliesOnTV(f, s);
  const leg = segAt(f.attack, s.beat);
  if (flies ? s.goalT >= 0 : leg.kind !== 'fly' || s.beat >= leg.b1) return;
  const back = (i: number): [number, number] => {
    if (flies) flight(f, { ...s, shotK: s.shotK - 0.05 * i }, behind);
    else ballAt(f.attack, s.beat - 0.1 * i, behind);
    pTV(camera, behind.x, behind.y, behind.z + BALL_R, p);
    return [p.x, p.y];
  };
  g.lineCap = 'round';
  for (let i = 1; i <= 6; i++) line(g, streakColor(i, f.set.gold, 0.45), 6 - 0.7 * i, back(i - 1), back(i));
  g.lineCap = 'butt';
}

export function drawMainTV(g: Ctx2D, studio: Studio, s: View): void {
  const { f } = studio;
  const { RECV } = f.attack;
  const camera = setTV(f, s);
  const spr = 0.85 * camera.k;
  drawTVBG(g, studio, camera);
  drawVenueTV(g, studio, camera, s.T);
  drawBoards(g, studio, camera, s.T);
  drawDark(g, studio);

  const seen = entities(f, s).filter((e) => {
    const { x, y } = pTV(camera, e.X, e.Y, 0, e);
    e.spr = spr;
    return x > -80 && x < f.L.W + 80 && y > 60 && y < f.L.stripTop + 160;
  });
  for (const e of seen) if (!e.lie) oval(g, e.x, e.y, 30 * spr, 8 * spr, SHADOW);
  ballIn(f, s, ball);
  pTV(camera, ball.x, ball.y, 0, p);
  oval(g, p.x, p.y, 9 * spr, 3 * spr, SHADOW);

  // Two markers with one number would leave the child guessing which is the scorer.
  const twins = String(f.set.cap?.num) === f.attack.goal.num;
  const captain = RECV && s.beat < RECV.b1 + 1 && !twins && studio.TXT.captain;
  for (const e of seen) {
    e.y -= e.z * f.TV.pz * camera.k;
    if (e.F.k === 'hero') drawSpotlight(g, studio, s, e);
    (e.F.k === 'keeper' ? drawKeeper : drawPlayer)(g, studio, s, e);
    if (captain && e.id === RECV.by) drawMarker(g, CAPTAIN, WHITE, captain, e.x, e.y - 150 * spr - 12);
  }

  const hero = seen.find((e) => e.F.k === 'hero');
  if (hero && s.goalT < 0) {
    const top = hero.y - 158 * spr - 16 - 3 * Math.abs(Math.sin(4 * s.T));
    drawMarker(g, SCORER, f.TK[s.take]!.turbo ? PINK : GOLD, studio.TXT.scorer, hero.x, top);
  }
  trail(g, studio, s, camera);
  pTV(camera, ball.x, ball.y, ball.z + BALL_R, p);
  const d = (14 * camera.k) / 0.6;
  // A high ball is seen against the crowd.
  if (ball.z > 3) disc(g, p.x, p.y, d / 2 + 2.5, INK);
  drawBallSpr(g, studio, p.x, p.y, d, s.shotK >= 0 ? 4 * s.T : s.beat);
}

/** Halfway line, touchlines and goal line, the penalty box, the goal's mouth. */
// biome-ignore format: a line of chalk a line
const CHALK: readonly (readonly [X: number, Y: number])[][] = [
  [[52.5, 0], [52.5, 68]],
  [[0, 0], [105, 0], [105, 68], [0, 68]],
  [[105, 13.84], [88.5, 13.84], [88.5, 54.16], [105, 54.16]],
  [[105, 30.34], [107, 30.34], [107, 37.66], [105, 37.66]],
];

export function drawScheme(g: Ctx2D, studio: Studio, s: View): void {
  const { f, TXT } = studio;
  const { goal } = f.attack;
  const camera = setTV(f, s);
  const screen = (X: number, Y: number, Z = 0): [number, number] => [pTV(camera, X, Y, Z, p).x, p.y];
  const kits = { hero: goal.kit[0], mate: goal.kit[0], rival: goal.rc ?? '#f1f4fa', keeper: keeperColor(f) };
  box(g, '#1f8a4c', 0, 0, f.L.W, f.L.stripBot);
  for (const chalk of CHALK) line(g, 'rgba(232,245,236,.7)', 2, ...chalk.map(([X, Y]) => screen(X, Y)));
  drawDark(g, studio);
  for (const e of entities(f, s)) {
    const [x, y] = screen(e.X, e.Y, e.z);
    disc(g, x, y - 10, 10, INK);
    disc(g, x, y - 10, 8, kits[e.F.k]);
    if (e.F.k === 'hero') textC(g, TXT.scorer, x, y - 30, 14);
  }
  ballIn(f, s, ball);
  drawBall(g, ...screen(ball.x, ball.y, ball.z + BALL_R), 5, 3.1 * s.beat, f.set.gold);
}
