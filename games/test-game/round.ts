// The state of one round, and the rules that change it: they take the state first and run without a page.
import type { AnimPlayer, Ctx, DragRecognizer, Round } from '../kit/contract';

export const SHEET = 'demo-bot';
export const ROUND_SEC = 30;
const STAR_EVERY = 0.7;
const FALL = 230;
/** Half the width that catches; near misses make it wider. */
const REACH = 34;

interface Star {
  x: number;
  y: number;
  big: boolean;
}

/** One moment of a replay; the ghost keeps only the place. */
export interface Snap {
  x: number;
  frame: number;
  stars: Star[];
}

export interface Starfall {
  ctx: Ctx<Snap, Pick<Snap, 'x'>>;
  round: Round;
  /** Seconds of play. */
  length: number;
  /** Where he stands, and how juice squeezes him. */
  robot: { x: number; y: number; sx: number; sy: number };
  /** The colour of his shirt. */
  kit: string;
  /** His steps. */
  run: AnimPlayer;
  /** The finger that pulls him. */
  drag: DragRecognizer;
  /** What falls, the lowest first. */
  stars: Star[];
  /** Seconds until the next star. */
  nextStar: number;
  score: number;
  caught: number;
  /** Stars in a row without a loss, and the longest such row. */
  combo: number;
  bestCombo: number;
  over: boolean;
}

export function newStarfall(ctx: Starfall['ctx'], round: Round): Starfall {
  const { kits } = ctx.world;
  const robot = { x: ctx.W / 2, y: ground(ctx), sx: 1, sy: 1 };
  return {
    ctx,
    round,
    // A game may have debugging keys of its own in the page's address.
    length: Number(ctx.params.sec) || ROUND_SEC,
    robot,
    kit: kits[round.gold ? 'gold' : 'home'] ?? kits.star ?? '#e8463a',
    run: ctx.gfx.anim(SHEET, 'idle'),
    drag: ctx.input.drag({ target: robot, mode: 'relative', gain: 1.2 }),
    stars: [],
    nextStar: 0.4,
    score: 0,
    caught: 0,
    combo: 0,
    bestCombo: 0,
    over: false,
  };
}

export const ground = ({ H }: Pick<Ctx, 'H'>): number => H * 0.86;

function take(s: Starfall, star: Star): void {
  const { ctx } = s;
  const points = (star.big ? 50 : 20) + Math.min(s.combo, 5) * 4;
  s.combo++;
  s.caught++;
  s.bestCombo = Math.max(s.bestCombo, s.combo);
  s.score += points;
  ctx.hud.score(s.score);
  // The better it goes, the more of the song is heard.
  ctx.seq.setLayer(Math.min(3, s.combo >> 1));
  ctx.audio.play('tick', { n: Math.min(s.combo, 12) });
  ctx.juice.squash(s.robot, 0.2);
  ctx.juice.burst(star.x, star.y, { n: 14, colors: ['#ffd23f', '#fff3c4'], shape: 'star' });
  ctx.juice.popup(star.x, star.y - 20, `+${points}`, { color: '#ffd23f' });
  if (star.big) ctx.replay.mark(points);
}

function lose(s: Starfall): void {
  s.combo = 0;
  s.ctx.seq.setLayer(0);
  s.ctx.almost();
}

function moveStars(s: Starfall, dt: number): void {
  const { ctx, robot } = s;
  s.nextStar -= dt;
  if (s.nextStar <= 0) {
    s.nextStar += STAR_EVERY;
    s.stars.push({ x: ctx.rng.range(40, ctx.W - 40), y: -20, big: ctx.rng.chance(0.2) });
  }
  for (const star of s.stars) star.y += FALL * dt;
  const low = ground(ctx);
  const reach = REACH * (1 + ctx.assist());
  s.stars = s.stars.filter((star) => {
    if (star.y > low - 70 && star.y < low && Math.abs(star.x - robot.x) < reach) take(s, star);
    else if (star.y >= low) lose(s);
    else return true;
    return false;
  });
}

function end(s: Starfall): void {
  const { ctx, score, caught, bestCombo } = s;
  s.over = true;
  s.drag.off();
  ctx.seq.stop();
  ctx.finish({ score, feats: bestCombo >= 10 ? ['ten'] : [], stats: { caught, bestCombo } });
}

/** One step of play. */
export function update(s: Starfall, dt: number): void {
  const { ctx, robot, run } = s;
  run.update(dt);
  // He stands on the ground: the finger moves him sideways only.
  robot.x = ctx.util.clamp(robot.x, 30, ctx.W - 30);
  robot.y = ground(ctx);
  if (s.over) return;
  moveStars(s, dt * s.round.comfort.speed);
  ctx.replay.record({ x: robot.x, frame: run.frame, stars: s.stars.map((star) => ({ ...star })) });
  ctx.ghost.record({ x: robot.x });
  ctx.hud.progress(ctx.time() / s.length);
  if (ctx.time() >= s.length) end(s);
}
