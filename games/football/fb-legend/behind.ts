// The finish from behind the kicker: run-up, strike, the ball's curve into the net, and the celebration.
import { clamp } from '../../../shared/values';
import type { Ctx2D, Point } from '../../kit/contract';
import { disc, oval, ring } from '../../kit/pen';
import { drawCS, framesOf } from '../../kit/sheets';
import { BACK, celFrame, drawGear, driftOf, frameAt, numberBox, reachOf, TURN_SEC } from '../common/kicker';
import { textC } from '../common/stamps';
import { celOf, DEFENDER, GOAL, KEEPER, LEAPER, leapOf } from './art';
import { drawBallSpr, streakColor } from './ball';
import { GOLD } from './colors';
import type { Filming } from './filming';
import { fkGeom, fkPt, goalPt, type Placement } from './mouth';
import { shine } from './shapes';
import type { View } from './snapshot';
import { drawFKBG, drawVenueFK } from './stadium';
import type { Studio } from './studio';
import { CEL_FPS } from './tv';
import { drawDark } from './weather';

/** One frame's geometry on the screen. */
interface Shot {
  studio: Studio;
  s: View;
  FK: Placement;
  /** The goal is seen at an angle, not from afar. */
  ANG: boolean;
  /** The feet of the goal's posts. */
  bl: Point;
  br: Point;
  /** The kicker's height, the point of his feet, and where he strikes the ball. */
  KH: number;
  feet: Point;
  meet: Point;
  /** 0 at the cut, 1 at the shot's beat. */
  runUp: number;
}

const BALL_D = 26;
const SHADOW = 'rgba(0,0,0,.25)';

function shotOf(studio: Studio, s: View): Shot {
  const { f } = studio;
  const { W, H, stripTop } = f.L;
  const { SHOT, CUT, goal } = f.attack;
  const FK = fkGeom(f);
  const ANG = goal.bg === 'angle';
  const leap = leapOf(f);
  const KH = ANG ? 0.31 * H : 1.05 * 411 * FK.k;
  const rest = ANG
    ? { x: fkPt(FK, 'ball').x, y: Math.min(fkPt(FK, 'ball').y, stripTop - 16) }
    : { x: 0.47 * W, y: stripTop - 14 };
  const feet = { x: leap ? 0.4 * W : rest.x - 0.14 * W, y: stripTop - 2 };
  const [right, up] = leap === 'header' ? [0.03, 0.98] : [0.2, 0.28];
  const meet = leap ? { x: feet.x + right * KH, y: feet.y - up * KH } : rest;
  const runUp = clamp((s.beat - CUT) / (SHOT - CUT), 0, 1);
  return { studio, s, FK, ANG, bl: fkPt(FK, 'goal_bl'), br: fkPt(FK, 'goal_br'), KH, feet, meet, runUp };
}

/** A point of the quadratic curve from a to c that is drawn towards b. */
function curve(a: Point, b: Point, c: Point, t: number): Point {
  const of = (axis: 'x' | 'y') => (1 - t) ** 2 * a[axis] + 2 * t * (1 - t) * b[axis] + t * t * c[axis];
  return { x: of('x'), y: of('y') };
}

/** The struck ball at the share k of its way; after the goal it drops in the net. */
function struck({ studio, s, FK, meet }: Shot, k: number): Point {
  const to = goalPt(FK, s.tu, s.tv);
  if (s.goalT >= 0) return { x: to.x, y: to.y + Math.min(1, 1.6 * s.goalT) * (goalPt(FK, s.tu, 0).y - 10 - to.y) };
  const lift = (leapOf(studio.f) ? 30 : 70) + 50 * s.tv;
  return curve(meet, { x: (meet.x + to.x) / 2 + 30 * s.tu, y: Math.min(meet.y, to.y) - lift }, to, k);
}

function drawStruck(g: Ctx2D, shot: Shot, streak: boolean): void {
  const { studio, s } = shot;
  const k = clamp(s.shotK, 0, 1);
  const d = BALL_D - 15 * k;
  for (let j = 1; streak && j <= 6; j++) {
    const { x, y } = struck(shot, Math.max(0, k - 0.04 * j));
    disc(g, x, y, (d / 2) * (1 - 0.08 * j), streakColor(j, studio.f.set.gold, 0.42));
  }
  const { x, y } = struck(shot, k);
  drawBallSpr(g, studio, x, y, d, 4 * s.T);
}

/** Before the shot the ball lies ready, or comes in from the cross or the lob. */
function drawWaiting(g: Ctx2D, { studio, s, FK, meet, runUp }: Shot): void {
  const { W } = studio.f.L;
  const leap = leapOf(studio.f);
  if (!leap) {
    drawBallSpr(g, studio, meet.x, meet.y, BALL_D, 0);
    return;
  }
  const bar = fkPt(FK, 'goal_tr').y;
  const { x, y } =
    leap === 'header'
      ? curve({ x: W + 30, y: bar - 30 }, { x: 0.75 * W, y: bar - 140 }, meet, runUp)
      : curve({ x: meet.x + 70, y: -30 }, { x: meet.x + 40, y: meet.y - 160 }, meet, runUp);
  drawBallSpr(g, studio, x, y, 12 + 14 * runUp, 4 * s.T);
}

function drawGoal(g: Ctx2D, { studio: { sheets }, FK: { k, tx, ty } }: Shot, part: 'net' | 'frame', jig = 0): void {
  const frame = framesOf(sheets, GOAL, part)[0] ?? 0;
  const [x = 0, y = 0] = sheets.ready[GOAL]?.A.place?.[frame] ?? [];
  drawCS(g, sheets, GOAL, frame, tx + x * k + 0.4 * jig, ty + y * k - jig, k, { ax: 0, ay: 0 });
}

function drawKeeper(g: Ctx2D, { studio: { f, sheets, lying }, s, FK, ANG, bl, br }: Shot): void {
  const frames = sheets.ready[KEEPER]?.A.frames;
  if (!frames) return;
  if (f.attack.goal.kf !== 'dive') {
    const { w } = frames[lying]!;
    const [x, y] = ANG ? [FK.tx + 930 * FK.k, FK.ty + 1345 * FK.k] : [br.x + 0.3 * (br.x - bl.x), bl.y + 22];
    drawCS(g, sheets, KEEPER, lying, x, y, ((ANG ? 280 : 251) * FK.k) / w);
    return;
  }
  const idle = framesOf(sheets, KEEPER, 'idle');
  const dive = framesOf(sheets, KEEPER, s.tv > 0.5 ? 'dive-high' : 'dive-low');
  const frame =
    s.shotK < 0 ? frameAt(idle, (6 * s.T) % idle.length) : frameAt(dive, ((s.shotK - 0.25) / 0.75) * dive.length);
  const post = (bl.y - fkPt(FK, 'goal_tl').y + br.y - fkPt(FK, 'goal_tr').y) / 2;
  const { x, y } = ANG ? fkPt(FK, 'keeper') : goalPt(FK, 0, 0);
  drawCS(g, sheets, KEEPER, frame, x, y + 4, (0.78 * post) / frames[idle[0]!]!.h, { mirror: s.tu > 0 });
}

/** The blocker's frame: he shuffles, leaps at a ball in the air, spreads himself against the shot, and gives up. */
function blocking(f: Filming, s: View): number {
  if (s.shotK >= 0) return s.goalT >= 0 ? 3 : 1;
  if (leapOf(f) && s.beat > f.attack.SHOT - 0.5) return 2;
  return Math.floor(2 * s.T) % 2 ? 0 : 3;
}

function drawDefender(g: Ctx2D, { studio: { f, sheets }, s, ANG, bl, br, KH, runUp }: Shot): void {
  const { W, stripTop } = f.L;
  const tall = sheets.ready[DEFENDER]?.A.frames[0]?.h;
  if (!tall) return;
  const blocks = f.attack.goal.df === 'block';
  const frame = blocks ? blocking(f, s) : s.goalT >= 0 ? 0 : 1;
  const x = W * (blocks ? (ANG ? 0.76 : 0.64) : 0.99 - 0.12 * runUp);
  const inAngle = blocks ? [stripTop - 0.62 * KH, 0.64] : [br.y + 60, 0.45];
  const fromAfar = blocks ? [bl.y + 0.36 * (stripTop - bl.y), 0.4] : [bl.y + 12, 0.27];
  const [y, size] = (ANG ? inAngle : fromAfar) as [number, number];
  const scale = size * (ANG ? KH / tall : (br.x - bl.x) / 261);
  oval(g, x, y, 70 * scale, 16 * scale, SHADOW);
  drawCS(g, sheets, DEFENDER, frameAt(framesOf(sheets, DEFENDER, 'block'), frame), x, y, scale);
}

/** The top corners, where the most points are. */
function drawTargets(g: Ctx2D, { studio, s, FK }: Shot): void {
  const pulse = 0.5 + 0.5 * Math.sin(8 * s.T);
  for (const u of [-0.86, 0.86]) {
    const { x, y } = goalPt(FK, u, 0.86);
    shine(g, studio.f.ctx, x, y, 30 + 8 * pulse, GOLD, 0.5);
    // The crowd behind them is as bright as they are.
    ring(g, x, y, 13 + 3 * pulse, 'rgba(11,20,38,.75)', 7);
    ring(g, x, y, 13 + 3 * pulse, GOLD, 3);
  }
}

function kickerPose({ studio: { f, sheets }, s, runUp }: Shot): [sheet: string, frame: number] {
  const leap = leapOf(f);
  const of = (anim: string, i: number): [string, number] => {
    const key = anim === leap ? LEAPER : BACK;
    return [key, frameAt(framesOf(sheets, key, anim), i)];
  };
  const count = (anim: string) => framesOf(sheets, BACK, anim).length;
  const cheer = s.goalT - 0.15;
  if (cheer >= 0) {
    const cel = celOf(f);
    if (sheets.ready[cel] && cheer >= TURN_SEC) return [cel, celFrame(sheets, cel, cheer - TURN_SEC, CEL_FPS)];
    if (sheets.ready[cel]) return of('celebrate', Math.min(4, 12 * cheer));
    if (f.set.look.celebrate) return of('celebrate', 12 * cheer);
    return s.goalT < 0.6 ? of(leap ?? 'kick', Number.POSITIVE_INFINITY) : of('idle', (5 * s.goalT) % count('idle'));
  }
  const rk = Math.min(runUp, 0.999);
  if (leap) return of(leap, s.shotK >= 0 ? 3 + 3 * (1 - s.kick) : 3 * rk);
  if (s.shotK >= 0) return of('kick', 4 + 10 * (1 - s.kick));
  return rk > 0.75 ? of('kick', 16 * (rk - 0.75)) : of('runup', (rk / 0.75) * count('runup'));
}

/** The scorer's number on a shirt that has none. */
function numPatch(g: Ctx2D, studio: Studio, key: string, frame: number, x: number, y: number, scale: number): void {
  const patch = numberBox(studio.sheets, key, frame);
  if (!patch || patch.h * scale < 10) return;
  textC(g, studio.TXT.shirt, x + patch.x * scale, y + (patch.y + 0.04 * patch.h) * scale, 0.95 * patch.h * scale);
}

/** While he turns round he steps to where the whole celebration is seen: over the lane, and left of the combo. */
function stepBack({ studio: { f, sheets }, s, feet }: Shot, scale: number): Point {
  const k = clamp((s.goalT - 0.15) / TURN_SEC, 0, 1);
  if (!k) return feet;
  const { left, right, below } = reachOf(sheets, celOf(f));
  const x = Math.max(Math.min(feet.x, f.L.W - 120 - right * scale), 4 + left * scale);
  return { x: feet.x + k * (x - feet.x), y: feet.y - k * below * scale };
}

function drawKicker(g: Ctx2D, shot: Shot): void {
  const { studio, s, KH, runUp } = shot;
  const { f, sheets } = studio;
  const [key, frame] = kickerPose(shot);
  const scale = KH / sheets.ready[BACK]!.A.frames[0]!.h;
  const feet = stepBack(shot, scale);
  const away = s.shotK < 0 && !leapOf(f) ? 1 - runUp : 0;
  const x = feet.x - 0.04 * f.L.W * away;
  const y = feet.y + 14 * away;
  oval(g, key === celOf(f) ? x + scale * driftOf(sheets, key, frame) : x, y, 0.22 * KH, 0.05 * KH, SHADOW);
  drawCS(g, sheets, `${key}-prop`, frame, x, y, scale);
  drawCS(g, sheets, key, frame, x, y, scale);
  drawGear(g, sheets, f.set.WEAR, key, frame, x, y, scale);
  numPatch(g, studio, key, frame, x, y, scale);
}

export function drawShotArt(g: Ctx2D, studio: Studio, s: View): void {
  const shot = shotOf(studio, s);
  const { FK } = shot;
  const { shotK, goalT } = s;
  drawFKBG(g, studio, FK);
  drawVenueFK(g, studio, FK, s.T);
  drawDark(g, studio);
  drawGoal(g, shot, 'net', goalT < 0 ? 0 : 4 * Math.sin(38 * goalT) * Math.max(0, 1 - 1.4 * goalT));
  if (shotK > 0.9) drawStruck(g, shot, false);
  drawGoal(g, shot, 'frame');
  if (goalT >= 0 && goalT < 0.7) {
    const { x, y } = goalPt(FK, s.tu, s.tv);
    ring(g, x, y, 10 + 90 * goalT, `rgba(255,255,255,${0.7 - goalT})`, 3);
  }
  drawKeeper(g, shot);
  drawDefender(g, shot);
  if (shotK < 0) drawTargets(g, shot);
  else if (shotK <= 0.9) drawStruck(g, shot, true);
  drawKicker(g, shot);
  if (shotK < 0) drawWaiting(g, shot);
}
