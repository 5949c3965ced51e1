// What the games page may know of the child: the snapshot that goes with every answer.

import type { Captain, Club, HostGame, HostView } from '../../../shared/bridge';
import type { G3State, GameProgress, Rw3, World } from '../../../shared/child-state';
import { RW3_LOGO, rw3Colors } from '../../../shared/clubs';
import { rw3Fill } from '../../../shared/text';
import { rw3, rw3Today } from '../../rewards/bound';
import { rw3CardInfo } from '../../rewards/cards';
import { rw3Lineup, rw3WorldOf } from '../../rules/careers/record';
import { RW3, RW3_STEPS } from '../../rules/careers/tables';
import { g3Budget, g3Left, g3TrainLeft } from '../../rules/rounds/budget';
import { g3CapCel, g3GoalsView, g3Look } from '../../rules/rounds/goals';
import { g3Day } from '../../rules/rounds/record';
import { G3_CATALOG, G3E } from '../../rules/rounds/tables';
import { state } from '../../shell/record/state';
import { g3 } from '../bound';
import { g3GoalText, worldTexts } from '../texts/texts';

/** The games page lies one folder deeper than the app. */
const fromGames = (path: string): string => `../${path}`;

function progress(game: GameProgress): HostGame {
  const none = [0, 0, 0, 0];
  return {
    xp: game.x,
    best: game.b,
    plays: game.p,
    medals: game.m,
    bestMedal: game.bm,
    feats: game.f,
    goldRounds: game.gr,
    bestMaster: game.bM ?? 0,
    medalsMaster: game.mM ?? none,
    bestMedalMaster: game.bmM ?? 0,
    trials: game.t ?? {},
    arena: (game.a ?? 'club') as HostGame['arena'],
    goldMedal: game.gm ?? 0,
    rec2: game.r2 ?? null,
    legends: game.lg ?? {},
    byKey: game.k ?? {},
  };
}

/** Everything but the captain, the club or venue, and the goals' texts. */
export function g3View(g: G3State, rw: Rw3, world: World, date: string): HostView {
  const catalog = G3_CATALOG[world].map(({ id }) => id);
  const open = g.open[world];
  const budget = g3Budget(g, date, rw);
  const earlier = g.bank.reduce((sum, entry) => sum + (entry.d < date ? g3Left(entry) : 0), 0);
  const day = g3Day(g, date);
  const { slots, cel } = g3Look(g, rw, world);
  const dream = rw.dream?.[world];
  return {
    world,
    budget: { ...budget, old: Math.min(earlier, budget.total) },
    games: Object.fromEntries(catalog.flatMap((id) => (g.games[id] ? [[id, progress(g.games[id])]] : []))),
    open,
    catalog,
    today: {
      points: day.p,
      pointsCap: G3E.DAY_PTS,
      coins: rw.lastDay === date ? rw.dayCoins : day.c,
      coinsCap: RW3.COIN_DAY_CAP,
      rounds: day.r,
      roundsCap: G3E.DAY_ROUNDS,
    },
    comfort: g.comfort,
    hero: g.hero,
    theme: g.theme || null,
    look: { items: Object.values(slots), cel },
    dream: dream ? { name: dream.name, color: dream.color } : null,
    unlocks: { players: Object.keys(rw.cards).filter((id) => rw.cards[id]! >= 2 && rw3WorldOf(id) === world) },
    goals: g3GoalsView(g, rw, world),
    train: { left: g3TrainLeft(g, rw, date), cap: G3E.TRAIN_DAY },
    fresh: open.filter((id) => !g.games[id]?.x),
    captain: null,
    club: null,
    venue: null,
  };
}

/** The best card of the world's team leads the child's side in the games. */
export function g3Captain(world: World): Captain | null {
  const [id] = rw3Lineup(rw3(), world);
  if (!id) return null;
  const { n, full, role, num, img } = rw3CardInfo(id);
  const name = full || n;
  return { id, name, short: n, num, role, photo: img && fromGames(img), cel: g3CapCel(world, name) };
}

export function g3Club({ pick, num, step }: Rw3): Club {
  const name = pick.football;
  const [short, color1, color2, dark] = rw3Colors(name);
  const logo = RW3_LOGO[name];
  return {
    name,
    short,
    colors: [color1, color2],
    dark: !!dark,
    logo: logo ? fromGames(`img/clubs/${logo}`) : null,
    num: num || 10,
    step,
  };
}

/** The snapshot of the active world as of today. */
export function g3ViewFull(): HostView {
  const { world } = state;
  const rw = rw3();
  const view = g3View(g3(), rw, world, rw3Today());
  const goals = view.goals!;
  for (const goal of goals.list) goal.text = g3GoalText(goal, world);
  goals.setText = rw3Fill(worldTexts().setT, { t: goals.title });
  view.captain = g3Captain(world);
  if (world === 'football') view.club = g3Club(rw);
  else {
    const stage = RW3_STEPS.rivodezod[rw.step]?.name ?? '';
    view.venue = { name: rw.pick.rivodezod, stage, step: rw.step };
  }
  return view;
}
