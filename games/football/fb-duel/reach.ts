// What a player can do with the ball right now. Kicks, the rival, the pad's lights and the bot all ask here.
import { BGR, BODYY, BR, HEADR, HEADX, HEADY } from './constants';
import type { Match, Player } from './match';

export type Reach = 'head' | 'foot' | 'body';

/** The point of each part that plays the ball: before the feet, and above them. */
const POINTS: Record<Reach, readonly [number, number]> = { head: [HEADX, HEADY], foot: [16, 14], body: [12, BODYY] };

/** The ball is within r of that point; the help after near misses widens the hero's circles. */
function within({ ball, hero, ctx }: Match, p: Player, part: Reach, r: number): boolean {
  const [ahead, up] = POINTS[part];
  const R = p === hero ? 1 + 1.2 * ctx.assist() : 1;
  return Math.hypot(ball.x - p.x - ahead * p.face, ball.y - p.y - up) < r * R;
}

export function reach(m: Match, p: Player): Reach | null {
  if (!m.ball.live || (m.ball.x - p.x) * p.face < -30) return null;
  if (p.air && within(m, p, 'head', HEADR + BR + 12)) return 'head';
  if (within(m, p, 'foot', 28 + BR)) return 'foot';
  if (within(m, p, 'body', 30 + BR)) return 'body';
  return within(m, p, 'head', HEADR + BR + 8) ? 'head' : null;
}

/** The ball is where a kick comes out perfect. */
export const sweet = (m: Match, p: Player, r: Reach): boolean =>
  r === 'head' ? within(m, p, 'head', HEADR + BR + 3) : within(m, p, 'foot', 16) || within(m, p, 'body', 16);

/** A kick forward would be the captain's scissors: in the air, with the ball at the waist. */
export function scissorsOk({ set, hero, ball }: Match, r: Reach | null): boolean {
  const above = ball.y - hero.y;
  return set.SCISSORS && hero.air && !!r && r !== 'head' && above > 22 && above < HEADY - 10;
}

/** A swipe backwards would be a bicycle kick: in the air, with the ball over the head. */
export const bicycleOk = ({ hero, ball }: Match, r: Reach | null): boolean =>
  hero.air && !!r && ball.y - hero.y > HEADY - 8;

/** The ball's height after t seconds of free flight. */
export const predictY = ({ ball }: Match, t: number): number => ball.y + ball.vy * t - (BGR / 2) * t * t;
