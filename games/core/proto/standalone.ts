// The app's part of the games, played on the device when the page runs alone: lessons that give
// rounds, spending them, and the award of each round. What a round earns is decided as in the app (shared/rounds.ts).
// What is stored differs from the app's record: one lesson instead of a bank, pay even without a lesson, other names,
// no goals and no week. The app's `g3Apply` isn't used: translating there and back would take more lines than it saves.
import type { ArenaId, Award, AwardKey, AwardLegend, AwardRec2, HeroId } from '../../../shared/bridge';
import { modeNumber } from '../../../shared/levels';
import { besideBest, gainXp, payRound, ROUND_LIMITS, raiseKey, raiseRec2, roundsToday } from '../../../shared/rounds';
import { blankGame, type DeviceGame, type DeviceLesson } from '../device';
import type { ApplyOptions, Meta, MetaLink, Result } from '../shell/types';
import type { Params } from '../types';

/** Best values of the round's own key, such as a track; null when none is kept. */
function keepKey(game: DeviceGame, o: ApplyOptions, score: number, medal: number): AwardKey | null {
  const [key, name] = [String(o.key ?? '').slice(0, 40), String(o.keyName || '').slice(0, 24)];
  const raised = raiseKey(game.byKey, { key, name, score, medal, rec2: o.rec2 ?? null, rec2Low: o.rec2Low });
  if (raised) game.byKey = raised.keys;
  return raised?.award ?? null;
}

function keepRec2(game: DeviceGame, { rec2, rec2Low }: ApplyOptions): AwardRec2 | null {
  if (typeof rec2 !== 'number') return null;
  const raised = raiseRec2(game.rec2, rec2, rec2Low);
  game.rec2 = raised.now;
  return raised;
}

/** Best match with a legendary moment, in percent. */
function keepLegend(game: DeviceGame, n: number, match: ApplyOptions['match']): AwardLegend | null {
  if (!(n > 0) || match == null) return null;
  const prev = game.legends[n] ?? 0;
  const now = Math.max(prev, Math.round(match));
  game.legends[n] = now;
  return { n, prev, now, isNew: now > prev };
}

/** The normal and the master mode each keep their own medals and best score. */
function countRound(
  game: DeviceGame,
  master: boolean,
  { medal, stats }: Result,
  { isNew, now }: Award['record'],
): void {
  if (master) {
    game.medalsMaster[medal]!++;
    game.bestMedalMaster = Math.max(game.bestMedalMaster, medal);
    game.bestMaster = now;
    return;
  }
  game.plays++;
  game.medals[medal]!++;
  game.bestMedal = Math.max(game.bestMedal, medal);
  game.best = now;
  if (isNew) game.bestStats = stats ?? null;
}

function gameOf(link: MetaLink, id: string): DeviceGame {
  const stored = link.m.games[id];
  link.m.games[id] = stored ? Object.assign(stored, { ...blankGame(), ...stored }) : blankGame();
  return link.m.games[id]!;
}

/** Pays a round of the current lesson, or of none. */
function pay(meta: Meta, link: MetaLink, medal: number) {
  const day = link.rollDay();
  const lesson = link.c ?? { points: 0, coins: 0 };
  const paid = payRound(medal, !lesson.coins && !meta.budget().total, lesson, day);
  for (const sum of [lesson, day, link.m.totals]) {
    sum.points += paid.points;
    sum.coins += paid.coins;
  }
  return paid;
}

/** Credits a finished round to the device's record. */
function award(meta: Meta, link: MetaLink, id: string, result: Result, o: ApplyOptions): Award {
  const game = gameOf(link, id);
  const mode = o.mode || 'base';
  const master = mode === 'master';
  const trial = modeNumber(mode, 'trial');
  const legend = modeNumber(mode, 'legend');
  const medal = Math.trunc(result.medal) || 0;
  const score = Math.max(0, Math.round(result.score) || 0);
  const gold = !!o.gold;
  const newFeats = [...new Set(result.feats)].filter((feat) => !game.feats[feat]);

  const first = master ? game.medalsMaster.every((n) => !n) : !game.plays;
  const record = besideBest(master ? game.bestMaster : game.best, score, first, !trial && !legend);
  const growth = gainXp(game.xp, { medal, newFeats, beaten: record.beaten, gold });
  game.xp = growth.xp;
  if (trial) game.trials[trial] = Math.max(game.trials[trial] ?? 0, medal);
  else if (!legend) countRound(game, master, { ...result, medal }, record);
  if (gold) {
    game.goldRounds++;
    game.goldMedal = Math.max(game.goldMedal, medal);
  }
  for (const feat of newFeats) game.feats[feat] = true;

  const earned = {
    mode,
    gold,
    medal,
    score,
    newFeats,
    record,
    ...growth,
    ...pay(meta, link, medal),
    trialBest: trial ? game.trials[trial]! : null,
    rec2: mode === 'base' ? keepRec2(game, o) : null,
    legend: keepLegend(game, legend || Math.trunc(o.legend ?? 0), o.match),
    byKey: mode === 'base' ? keepKey(game, o, score, medal) : null,
  };
  meta.save();
  return { ...earned, roundsLeft: meta.budget().total };
}

function newLesson(meta: Meta, link: MetaLink, grade: number, temp: boolean): DeviceLesson {
  const day = link.rollDay();
  if (!temp) day.lessons++;
  const gives = temp || day.lessons <= meta.CAP.roundLessons;
  const lesson: DeviceLesson = {
    id: Date.now(),
    grade,
    normal: gives ? (ROUND_LIMITS.ROUNDS[grade] ?? 0) : 0,
    gold: gives && grade === 3,
    usedNormal: 0,
    usedGold: false,
    played: 0,
    points: 0,
    coins: 0,
    ...(temp && { temp }),
  };
  link.c = lesson;
  if (!temp) {
    link.m.lesson = lesson;
    meta.save();
  }
  return lesson;
}

/** The current lesson, and what may be played for it today. */
function budgetModel(meta: Meta, link: MetaLink): Partial<Meta> {
  return {
    newLesson: (grade) => newLesson(meta, link, grade, false),
    tempLesson: (grade) => newLesson(meta, link, grade, true),
    lesson: () => link.c,

    budget() {
      const lesson = link.c;
      const unspent = lesson ? lesson.normal - lesson.usedNormal : 0;
      const today = roundsToday(unspent, lesson?.gold && !lesson.usedGold ? 1 : 0, link.rollDay().rounds);
      return { ...today, gold: today.gold > 0, grade: lesson?.grade };
    },

    trainLeft() {
      const day = link.rollDay();
      if (!day.lessons && !link.c?.temp) return 0;
      return Math.max(0, Math.min(ROUND_LIMITS.TRAIN_DAY - day.train, meta.CAP.dayRounds - day.rounds));
    },
    oldRounds: () => 0,
  };
}

/** A round from its granting to its award. */
function roundsModel(meta: Meta, link: MetaLink, params: Params): Partial<Meta> {
  /** The round spent last. */
  let spent: 'train' | 'gold' | 'normal' | null = null;
  return {
    async spend(forceGold, id, ask) {
      const day = link.rollDay();
      const level = meta.level(link.m.games[id]?.xp ?? 0).level;
      if (ask.mode === 'train') {
        if (!meta.trainLeft()) return null;
        day.train++;
        day.rounds++;
        spent = 'train';
        meta.save();
        return { gold: false, index: 0, mode: 'train', arena: meta.roundOpts(level, 'base', ask.arena).arena };
      }
      const lesson = link.c;
      const budget = meta.budget();
      if (!lesson || !budget.total) return null;
      const gold = budget.gold && (forceGold || !budget.normal);
      if (gold) lesson.usedGold = true;
      else lesson.usedNormal++;
      spent = gold ? 'gold' : 'normal';
      lesson.played++;
      day.rounds++;
      link.m.totals.rounds++;
      meta.save();
      // Modes and arenas of the address are for testing: no level is asked.
      const { mode = 'base', arena = 'club' } = ask;
      const granted = params.mode || params.arena ? { mode, arena } : meta.roundOpts(level, mode, arena);
      return { gold, index: lesson.played, mode: granted.mode, arena: gold ? 'gold' : granted.arena };
    },

    async giveBack() {
      const day = link.rollDay();
      const lesson = link.c;
      if (!spent) return;
      if (spent === 'train') day.train = Math.max(0, day.train - 1);
      else if (lesson) {
        if (spent === 'gold') lesson.usedGold = false;
        else lesson.usedNormal--;
        lesson.played--;
        link.m.totals.rounds--;
      }
      day.rounds = Math.max(0, day.rounds - 1);
      spent = null;
      meta.save();
    },

    apply: async (id, result, o) => award(meta, link, id, result, o),
  };
}

/** All games are open. The theme, the hero, the club and the like come from the page's address, not from a career. */
function careerModel(params: Params): Partial<Meta> {
  return {
    isOpen: () => true,
    catalog: () => [],
    captain: () => null,
    goals: () => null,
    fresh: () => [],
    theme: () => params.theme,
    hero: () => params.hero,
    setHero(hero: HeroId) {
      const [address = '', query = ''] = location.href.replace(/#.*$/, '').split('?');
      const others = query.split('&').filter((part) => part && !/^(hero|wall)(=|$)/.test(part));
      location.replace(`${address}?${[...others, `hero=${hero}`].join('&')}`);
    },
    look: () => ({ items: params.items ?? [], cel: params.cel }),
    unlocks: () => ({ players: params.players ?? [] }),
    dream: () => (params.dream ? { name: 'Мечта', color: '#e8463a' } : null),
    venue: () => (params.venue ? { name: 'Клуб «Бархат»', stage: 'Артист клуба', step: 2 } : null),
    club: () =>
      params.club
        ? { name: 'Doruz', short: 'ДОР', logo: null, colors: ['#2b90dd', '#0c2c55'], dark: false, num: 10, step: 5 }
        : null,
  };
}

export function standaloneModel(meta: Meta, link: MetaLink, params: Params): Partial<Meta> {
  return {
    ...budgetModel(meta, link),
    ...roundsModel(meta, link, params),
    ...careerModel(params),

    game(id) {
      const game = { ...blankGame(), arena: 'club' as ArenaId, ...link.m.games[id] };
      return { ...game, level: meta.level(game.xp) };
    },

    today() {
      const { points, coins, rounds, lessons } = link.rollDay();
      const { dayPoints, dayCoins, dayRounds } = meta.CAP;
      const caps = { pointsCap: dayPoints, coinsCap: dayCoins, roundsCap: dayRounds };
      return { points, coins, rounds, lessons, ...caps, totals: link.m.totals };
    },
  };
}
