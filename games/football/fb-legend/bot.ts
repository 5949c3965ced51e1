// The synthetic player: plans each note, errs as often as its skill says, and plays with the same touches as a child.
import { clamp } from '../../../shared/values';
import type { Bot, JudgeNote } from '../../kit/contract';
import { normal } from '../../kit/num';
import type { Filming } from './filming';
import { cueOf } from './judging';
import { ARROWS } from './takes';

interface Plan {
  /** Nothing is left to do: it was played, or is to be missed. */
  handled: boolean;
  /** Seconds late. */
  d: number;
  /** A swipe along another arrow; a hold let go too soon. */
  wrong: boolean;
  early: boolean;
  /** The flick's aim. */
  u: number;
  v: number;
}

interface Player {
  skill: number;
  /**
   * Missed notes, wrong arrows and early releases. Each adds up from note to note and happens at 1, so that the same
   * skill errs equally often in every round.
   */
  due: Record<'m' | 'w' | 'e', number>;
  plans: Map<JudgeNote, Plan>;
}

export function newPlayer({ ctx: { rng, skill } }: Filming): Player {
  const due = { m: rng.range(0, 0.5), w: rng.range(0, 0.5), e: rng.range(0, 0.5) };
  return { skill: clamp(skill, 0, 1), due, plans: new Map() };
}

const HARD = [1, 1.12, 1.3];
const PARALLEL = { parallel: true };

function every({ due }: Player, error: keyof Player['due'], rate: number): boolean {
  const now = (due[error] += rate) >= 1;
  if (now) due[error]--;
  return now;
}

function plan(f: Filming, player: Player, note: JudgeNote): Plan {
  const { rng } = f.ctx;
  const gauss = () => normal(rng);
  const clumsy = 1 - player.skill;
  const hard = HARD[f.ti]!;
  const side = rng.chance(0.5) ? -1 : 1;
  return {
    handled: every(player, 'm', Math.min(0.95, 0.8 * clumsy ** 1.4 * hard)),
    d: gauss() * (0.01 + 0.1 * clumsy) * hard + 0.015 * clumsy,
    wrong: note.type === 'swipe' && !cueOf(note).flick && every(player, 'w', 0.25 * clumsy),
    early: note.type === 'hold' && every(player, 'e', 0.6 * clumsy),
    u: clamp(side * 0.86 + 0.55 * clumsy * gauss(), -1, 1),
    v: clamp(0.88 + 0.45 * clumsy * gauss(), 0.1, 1),
  };
}

function botAct({ L, ctx }: Filming, note: JudgeNote, { early, wrong, u, v }: Plan, B: Bot): void {
  const x = L.W / 2 + (ctx.rng() - 0.5) * 70;
  const y = Math.min(L.H - 30, L.stripBot + 34);
  if (note.type === 'tap') B.tap(x, y, 60, PARALLEL);
  else if (note.end !== null) {
    const ms = (note.end - note.t) * 1000;
    B.hold(x, y, early ? 0.45 * ms : ms + 60, PARALLEL);
  } else if (cueOf(note).flick) {
    const dx = clamp(u / 1.9, -0.95, 0.95);
    const len = 40 + 190 * v;
    const path = [0, 0.5, 1].map((k) => [x + dx * len * k, y + 10 - Math.sqrt(1 - dx * dx) * len * k]);
    B.swipe(path, 110, PARALLEL);
  } else {
    const [dx, dy] = ARROWS[wrong ? (note.dir === 'up' ? 'right' : 'up') : note.dir!];
    const path = [0, 85].map((far) => [x + dx * far, y + dy * far]);
    B.swipe(path, 70, PARALLEL);
  }
}

export function botStep(f: Filming, player: Player, B: Bot): void {
  if (f.phase !== 'take' || !f.R) return;
  const now = f.R.now();
  for (const note of f.R.notes) {
    if (note.t > now + 0.45) break;
    if (note.state !== 0) continue;
    const planned = player.plans.get(note) ?? plan(f, player, note);
    player.plans.set(note, planned);
    if (planned.handled || now < note.t + planned.d - 0.008) continue;
    planned.handled = true;
    botAct(f, note, planned, B);
  }
}
