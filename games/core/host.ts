// The games page inside the child's app: everything is asked of the app, which answers
// with the result and a fresh snapshot. The app keeps budget, progress and awards.
import type { Award, HostGame, HostMessage, HostView, Replies, Requests } from '../../shared/bridge';
import { blankGame, type DeviceRecord } from './device';
import type { Meta, Result, Spent } from './shell/types';
import type { G3Root } from './types';

const ANSWER_MS = 4000;
const HELLO_MS = 3000;

type Snapshot = Pick<HostView, 'budget' | 'games' | 'open' | 'catalog' | 'today' | 'comfort'> & Partial<HostView>;

/** Stands in until the app has sent its snapshot: no rounds, no open games. */
function emptyView(cap: Meta['CAP']): Snapshot {
  return {
    budget: { normal: 0, gold: 0, total: 0, dayLeft: 0 },
    games: {},
    open: [],
    catalog: [],
    today: {
      points: 0,
      pointsCap: cap.dayPoints,
      coins: 0,
      coinsCap: cap.dayCoins,
      rounds: 0,
      roundsCap: cap.dayRounds,
      lessons: 0,
    },
    comfort: {},
  };
}

/** The poster always has something to show: the round as played, with nothing credited. */
export function nothingEarned(
  meta: Meta,
  id: string,
  { medal, score }: Pick<Result, 'medal' | 'score'>,
  gold: boolean,
  roundsLeft: number,
): Award {
  const { xp, level, best } = meta.game(id);
  return {
    ...{ medal, score, gold, xp, level, roundsLeft },
    ...{ xpGained: 0, xpBase: 0, levelBefore: level, prevLevel: level.level, levelUp: false, unlocked: [] },
    ...{ points: 0, coins: 0, newFeats: [], rec2: null, legend: null, byKey: null },
    record: { prev: best, now: Math.max(best, score), isNew: false, beaten: false, first: false },
  };
}

type Post = G3Root['bridge']['post'];

/** The members of the progress model that the app stands behind. */
export function hostModel(meta: Meta, record: () => DeviceRecord | null, save: () => void, post: Post): Partial<Meta> {
  let view = emptyView(meta.CAP);
  let known = false;
  let lastRequest = 0;
  const waiting = new Map<number, (answer: HostMessage | null) => void>();
  let greeted = () => {};
  const ready = new Promise<void>((resolve) => {
    greeted = resolve;
  });

  function request<T extends keyof Requests>(type: T, fields: Requests[T]): Promise<Replies[T] | null> {
    const req = ++lastRequest;
    return new Promise((resolve) => {
      const timer = setTimeout(() => {
        waiting.delete(req);
        resolve(null);
      }, ANSWER_MS);
      waiting.set(req, (answer) => {
        waiting.delete(req);
        clearTimeout(timer);
        resolve(answer as Replies[T] | null);
      });
      post<keyof Requests>(type, { ...fields, req });
    });
  }

  addEventListener('message', (event: MessageEvent) => {
    if (event.source !== parent || parent === window) return;
    const message = event.data as HostMessage | null;
    if (!message || typeof message !== 'object') return;
    if (message.view) {
      view = { ...emptyView(meta.CAP), ...message.view };
      known = true;
    }
    if (message.type === 'g3:state') greeted();
    else if (message.type === 'g3:back') meta.onBack?.();
    else if (message.req) waiting.get(message.req)?.(message);
  });
  post('g3:hello');
  setTimeout(greeted, HELLO_MS);

  return {
    host: true,
    ready,

    // The app's copy of the comfort options wins; what the app lacks keeps the device's value.
    settings() {
      const settings = record()?.settings;
      if (!settings) return null;
      for (const key of meta.COMFORT) {
        if (view.comfort[key] != null) Object.assign(settings, { [key]: view.comfort[key] });
      }
      return settings;
    },

    setComfort(changes) {
      const settings = Object.assign(meta.settings()!, changes);
      const comfort = Object.fromEntries(meta.COMFORT.map((key) => [key, settings[key]]));
      if (known) Object.assign(view.comfort, comfort);
      save();
      return request('g3:comfort', { comfort });
    },

    reset() {},

    budget() {
      const { normal, gold, total, dayLeft, grade, dayDone, nextGold } = view.budget;
      const goldN = Math.trunc(gold) || 0;
      return { normal, gold: goldN > 0, goldN, total, dayLeft, grade: grade || 2, dayDone: !!dayDone, nextGold };
    },
    lesson() {
      const { total, grade = 2, normal, gold, goldN } = meta.budget();
      return total > 0 ? { grade, normal, usedNormal: 0, gold, goldN } : null;
    },
    newLesson: () => null,
    tempLesson: () => null,
    today: () => view.today,
    isOpen: (id) => view.open.includes(id),
    catalog: () => view.catalog,
    game(id) {
      const known: Partial<HostGame> = view.games[id] ?? {};
      const game = { ...blankGame(), arena: 'club' as const, ...known };
      return { ...game, level: meta.level(game.xp) };
    },
    club: () => view.club ?? null,
    venue: () => view.venue ?? null,
    dream: () => view.dream ?? null,
    theme: () => view.theme || null,
    captain: () => view.captain ?? null,
    look: () => ({ items: view.look?.items ?? [], cel: view.look?.cel ?? null }),
    unlocks: () => ({ players: view.unlocks?.players ?? [] }),
    trainLeft: () => Math.trunc(view.train?.left ?? 0) || 0,
    oldRounds: () => Math.trunc(view.budget.old ?? 0) || 0,
    goals: () => (view.goals?.list?.length ? view.goals : null),
    fresh: () => view.fresh ?? [],
    hero: () => (view.hero === 'rivodezod' ? 'rivodezod' : 'artist'),
    setHero(hero) {
      request('g3:hero', { hero }).then(() => {
        const address = new URL(location.href);
        address.searchParams.delete('wall');
        location.replace(address.href);
      });
    },

    async spend(_forceGold, id, { mode, arena }): Promise<Spent | null> {
      const answer = await request('g3:spend', {
        game: id,
        mode: (mode || 'base') as Requests['g3:spend']['mode'],
        arena: (arena || 'club') as Requests['g3:spend']['arena'],
      });
      if (!answer?.ok) return null;
      return {
        gold: !!answer.gold,
        index: answer.index || 1,
        mode: answer.mode || 'base',
        arena: answer.arena || 'club',
        last: !!answer.last,
      };
    },

    giveBack: () => post('g3:unplayed'),

    async apply(id, result, o) {
      const answer = await request('g3:apply', {
        game: id,
        score: result.score,
        medal: result.medal,
        feats: result.feats ?? [],
        gold: !!o.gold,
        mode: o.mode ?? 'base',
        conds: result.conds ?? null,
        legend: o.legend ?? null,
        match: o.match ?? null,
        rec2: o.rec2 ?? null,
        rec2Low: !!o.rec2Low,
        key: o.key == null ? null : String(o.key).slice(0, 40),
        keyName: o.keyName ? String(o.keyName).slice(0, 24) : null,
      });
      if (answer?.award) return answer.award;
      return nothingEarned(meta, id, result, !!o.gold, 0);
    },
  };
}
