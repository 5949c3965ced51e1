// The synthetic player: plans a look, drags it on, and taps the marks. Less skill means worse picks and looser taps.
import { type Rng, rng } from '../../../shared/rng';
import { clamp } from '../../../shared/values';
import type { Bot, Ctx } from '../../kit/contract';
import { normal } from '../../kit/num';
import type { Item } from './catalogue';
import { bestLook, type Look, lookOf } from './judging';
import { anchor, canGo, cellPos, offered, type Podium, pedOn, type Studio, wishOf } from './studio';
import { SLOTS } from './tables';

interface Player {
  skill: number;
  /** Random numbers of its own: a draw from the round's would change what comes after it. */
  rng: Rng;
  /** The look it wants, and how many things were on offer when it chose. */
  plan: Look;
  planW: number;
  /** By how many seconds it misses each mark's moment. */
  botOff: number[];
}

export function newPlayer({ params, seed }: Ctx): Player {
  const skill = Number.parseFloat(params.skill ?? '');
  return {
    skill: Number.isNaN(skill) ? 0.75 : clamp(skill, 0, 1),
    rng: rng((seed || 1) ^ 0x9e3779b9),
    plan: {},
    planW: -1,
    botOff: [],
  };
}

function botPlan(s: Studio, { rng, skill }: Player, avail: readonly Item[]): Look {
  const { eq } = bestLook(avail, s.theme, wishOf(s), s.CFG);
  const choice = SLOTS.flatMap((slot) => {
    if (rng() <= skill) return eq[slot] ?? [];
    const options = avail.filter((it) => it.slot === slot);
    return options.length ? rng.pick(options) : [];
  });
  return lookOf(choice);
}

function readyToLeave(s: Studio, skill: number): boolean {
  if (s.TID === 'blitz') return s.t >= s.W2T + 1.5 + 6 * (1 - skill);
  return pedOn(s) > 0.9 && (skill >= 0.9 || s.t >= s.W3T + (20 * (1 - skill) * s.BUILD) / 45);
}

function dress(s: Studio, player: Player, bot: Bot): void {
  if (bot.busy() || s.flyers.length) return;
  const avail = s.cellSt.flatMap((cell) => offered(cell) ?? []);
  if (avail.length !== player.planW) {
    player.plan = botPlan(s, player, avail);
    player.planW = avail.length;
  }
  const { plan, skill } = player;
  const pause = Math.round(120 + (1 - skill) * 900 * player.rng());
  const slot = SLOTS.find((one) => plan[one] !== s.eq[one]);
  if (!slot) {
    if (readyToLeave(s, skill) && canGo(s)) bot.tap(s.at.goB.x, s.at.goB.y, 80).wait(400);
    return;
  }
  const { x, y } = cellPos(s, plan[slot] ?? s.eq[slot]!);
  const to = anchor(s, slot);
  const path = [
    [x, y],
    [(x + to.x) / 2, y - 60],
    [to.x, to.y + 10],
  ];
  if (plan[slot]) bot.drag(path, Math.round(380 + (1 - skill) * 520));
  else bot.tap(x, y, 70);
  bot.wait(pause);
}

function pose({ t, at }: Studio, { i, t0, dur }: Podium, player: Player, bot: Bot): void {
  const offset = (player.botOff[i] ??= normal(player.rng) * (0.015 + 0.24 * (1 - player.skill)));
  if (t >= t0 + dur + offset - 0.02 && !bot.busy()) bot.tap(at.W / 2, 0.55 * at.H, 50);
}

export function botStep(s: Studio, player: Player, bot: Bot): void {
  if (s.phase === 'build') dress(s, player, bot);
  else if (s.pod?.ph === 'ring') pose(s, s.pod, player, bot);
}
