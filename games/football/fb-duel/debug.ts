// What the page shows of a duel to the developer and to outside test drivers.
import type { Match, Player } from './match';

declare global {
  /** With the page's debug parameter: a line for each touch, kick, squeeze and goal. */
  var __duelEv: string[] | undefined;
  /** While the synthetic player plays: the moment. `fc`, `hc`: the rival and the hero charge a cannon. */
  var __duelSt:
    | { st: string; t: number; wind: string; fc: boolean; hc: boolean; flip: boolean; goals: number; conceded: number }
    | undefined;
}

const windOf = (p: Player): string => (p.windT >= 0 ? p.windKind : '');
const placeOf = (p: Player): string => `${Math.round(p.x)}${p.air ? '^' : ''}`;

export function note({ ctx, tG, ball, hero, foe, st }: Match, event: string): void {
  if (!ctx.debug) return;
  const flight = [ball.x, ball.y, ball.vx, ball.vy].map(Math.round);
  globalThis.__duelEv ??= [];
  globalThis.__duelEv.push(
    `${tG.toFixed(2)} ${event} b=${flight} h=${placeOf(hero)} f=${placeOf(foe)} ${windOf(foe)} ${st}`,
  );
}

export function publish({ ctx, st, tG: t, hero, foe, stats: { goals, conceded } }: Match): void {
  if (!ctx.botMode) return;
  const flip = hero.flipT >= 0;
  globalThis.__duelSt = { st, t, wind: windOf(foe), fc: foe.charging, hc: hero.charging, flip, goals, conceded };
}
