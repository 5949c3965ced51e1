// The synthetic player: plans a touch for each note and sends it through the page's input, stamped with its time.
import { xq } from './geometry';
import { type Played, type Show, songTime } from './show';

/** One event of a finger, at a song time: so a pause holds it with the song. */
interface Touch {
  at: number;
  kind: '_down' | '_move' | '_up';
  id: number;
  x: number;
  y: number;
}

interface Player {
  /** Chances of skipping a note and of letting a hold go early, and the spread of its timing in seconds. */
  BS: { miss: number; early: number; sd: number };
  /** Index of the next note to plan, and the next pointer's id. */
  next: number;
  id: number;
  planned: Touch[];
}

export function newPlayer({ ctx }: Show): Player {
  const skill = Number.isNaN(Number.parseFloat(ctx.params.skill ?? '')) ? 0.8 : ctx.skill;
  const lack = 1 - skill;
  const BS = { miss: skill >= 0.98 ? 0 : 0.02 + 0.45 * lack ** 1.5, early: 0.3 * lack, sd: 0.008 + 0.075 * lack };
  return { BS, next: 0, id: 900, planned: [] };
}

/** The order of its draws is fixed: a seed and a skill always give the same touches. */
function plan({ ctx: { rng }, GM }: Show, player: Player, note: Played): void {
  const { BS, planned } = player;
  if (rng() < BS.miss) return;
  const normal = Math.sqrt(-2 * Math.log(rng() || 0.000001)) * Math.cos(6.2832 * rng());
  const at = note.t + normal * BS.sd + 0.006;
  const x = xq(GM, note.lane) + (rng() - 0.5) * 24;
  const y = GM.hitY + (rng() - 0.5) * 30;
  const id = player.id++;
  planned.push({ at, kind: '_down', id, x, y });
  if (note.type === 'swipe') {
    const way = note.dir === 'left' ? -24 : 24;
    for (const k of [1, 2, 3, 4]) planned.push({ at: at + 0.018 * k, kind: '_move', id, x: x + way * k, y: y + k });
    planned.push({ at: at + 0.08, kind: '_up', id, x: x + way * 4, y: y + 4 });
  } else {
    const held = note.end === null ? 0.07 : (note.end - note.t) * (rng() < BS.early ? 0.45 : 1.05);
    planned.push({ at: at + held, kind: '_up', id, x, y });
  }
  planned.sort((a, b) => a.at - b.at);
}

/**
 * Called before the judge's step. A touch is sent when its time has come, never ahead: the song's clock can't tell the
 * time of a moment that is still to come.
 */
export function botPlan(s: Show, player: Player): void {
  const { notes, ctx } = s;
  const now = songTime(s);
  const pageNow = performance.now();
  while (player.next < notes.length && notes[player.next]!.t < now + 0.6) plan(s, player, notes[player.next++]!);
  while (player.planned.length && player.planned[0]!.at <= now) {
    const { at, kind, id, x, y } = player.planned.shift()!;
    ctx.input[kind](id, x, y, pageNow + (at - now) * 1000);
  }
}
