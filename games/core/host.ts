// The games page inside the child's app: everything is asked of the app, which answers
// with the result and a fresh snapshot. The app keeps budget, progress and awards.
import type { Award, HostGame, HostMessage, HostView, Replies, Requests } from '../../shared/bridge';
import { blankGame } from './device';
import { reopen } from './reopen';
import type { Meta, Result, Spent } from './shell/types';
import type { G3Root } from './types';

/** How long the page waits for an answer, and at its start for the app's first state. */
const ANSWER_MS = 4000;
const HELLO_MS = 3000;

type Snapshot = Pick<HostView, 'budget' | 'games' | 'open' | 'catalog' | 'today'> & Partial<HostView>;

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
  };
}

type Post = G3Root['bridge']['post'];

/** The app as this page knows it. */
interface App {
  post: Post;
  /** Its last snapshot. */
  view: Snapshot;
  /** Number of the last request, and who waits for which answer. */
  lastRequest: number;
  waiting: Map<number, (answer: HostMessage) => void>;
  /** Number of the request that brought the last round. */
  granted: number;
  /** Number of the request that told the last change of the comfort options. */
  comfort: number;
}

/** Asks the app; null when no answer comes in time. */
function ask<T extends keyof Requests>(app: App, type: T, fields: Requests[T]): Promise<Replies[T] | null> {
  const req = ++app.lastRequest;
  return new Promise((resolve) => {
    const timer = setTimeout(() => {
      app.waiting.delete(req);
      resolve(null);
    }, ANSWER_MS);
    app.waiting.set(req, (answer) => {
      app.waiting.delete(req);
      clearTimeout(timer);
      resolve(answer as Replies[T] | null);
    });
    app.post<keyof Requests>(type, { ...fields, req });
  });
}

/** Greets the app and hears it from now on. Resolves with its first state, or when it stays silent. */
function greet(app: App, meta: Meta): Promise<void> {
  return new Promise((greeted) => {
    addEventListener('message', (event: MessageEvent) => {
      if (event.source !== parent || parent === window) return;
      const message = event.data as HostMessage | null;
      if (!message || typeof message !== 'object') return;
      if (message.view) {
        app.view = { ...emptyView(meta.CAP), ...message.view };
        // The app's copy of the comfort options wins, unless it is older than the child's last change; what it lacks
        // keeps the device's value.
        const isOld = app.waiting.has(app.comfort) && message.req !== app.comfort;
        if (!isOld) Object.assign(meta.state().settings, message.view.comfort);
      }
      if (message.type === 'g3:state') greeted();
      if (message.type === 'g3:back') {
        meta.onBack?.();
        return;
      }
      const waiter = message.req && app.waiting.get(message.req);
      if (waiter) waiter(message);
      // A round was granted, but too late: its request has been given up, so the round goes back.
      else if (message.type === 'g3:spent' && message.ok) void ask(app, 'g3:unplayed', { round: message.req });
    });
    app.post('g3:hello');
    setTimeout(greeted, HELLO_MS);
  });
}

/** What may be played today. */
function budgetModel(app: App, meta: Meta): Partial<Meta> {
  return {
    budget() {
      const { normal, gold, total, dayLeft, grade, dayDone } = app.view.budget;
      const goldN = Math.trunc(gold) || 0;
      return { normal, gold: goldN > 0, goldN, total, dayLeft, grade: grade || 2, dayDone: !!dayDone };
    },
    lesson() {
      const { total, grade = 2, normal, gold, goldN } = meta.budget();
      return total > 0 ? { grade, normal, usedNormal: 0, gold, goldN } : null;
    },
    newLesson: () => null,
    tempLesson: () => null,
    today: () => app.view.today,
    trainLeft: () => Math.trunc(app.view.train?.left ?? 0) || 0,
    oldRounds: () => Math.trunc(app.view.budget.old ?? 0) || 0,
  };
}

/** The games, and how far the child has come in them. */
function progressModel(app: App, meta: Meta): Partial<Meta> {
  return {
    isOpen: (id) => app.view.open.includes(id),
    catalog: () => app.view.catalog,
    fresh: () => app.view.fresh ?? [],
    goals: () => (app.view.goals?.list?.length ? app.view.goals : null),
    game(id) {
      const known: Partial<HostGame> = app.view.games[id] ?? {};
      const game = { ...blankGame(), arena: 'club' as const, ...known };
      return { ...game, level: meta.level(game.xp) };
    },
  };
}

/** The child's career and hero, as the games draw them. */
function careerModel(app: App): Partial<Meta> {
  return {
    club: () => app.view.club ?? null,
    venue: () => app.view.venue ?? null,
    dream: () => app.view.dream ?? null,
    theme: () => app.view.theme || null,
    captain: () => app.view.captain ?? null,
    look: () => ({ items: app.view.look?.items ?? [], cel: app.view.look?.cel ?? null }),
    unlocks: () => ({ players: app.view.unlocks?.players ?? [] }),
    hero: () => (app.view.hero === 'rivodezod' ? 'rivodezod' : 'artist'),
    setHero(hero) {
      ask(app, 'g3:hero', { hero }).then(reopen);
    },
  };
}

/** A round from its granting to its award. */
function roundsModel(app: App, meta: Meta): Partial<Meta> {
  return {
    async spend(_forceGold, game, { mode = 'base', arena = 'club' }): Promise<Spent | null> {
      const answer = await ask(app, 'g3:spend', { game, mode, arena });
      if (!answer?.ok) return null;
      app.granted = answer.req;
      return {
        gold: !!answer.gold,
        index: answer.index || 1,
        mode: answer.mode || 'base',
        arena: answer.arena || 'club',
        last: !!answer.last,
      };
    },

    giveBack: () => ask(app, 'g3:unplayed', { round: app.granted }),

    async apply(id, result, o) {
      const answer = await ask(app, 'g3:apply', {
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
      return answer?.award ?? nothingEarned(meta, id, result, !!o.gold);
    },
  };
}

/** The members of the progress model that come from the app. */
export function hostModel(meta: Meta, post: Post): Partial<Meta> {
  const view = emptyView(meta.CAP);
  const app: App = { post, view, lastRequest: 0, waiting: new Map(), granted: 0, comfort: 0 };
  return {
    host: true,
    ready: greet(app, meta),
    reset() {},
    setComfort(changes) {
      const settings = Object.assign(meta.state().settings, changes);
      meta.save();
      const comfort = Object.fromEntries(meta.COMFORT.map((key) => [key, settings[key]]));
      const answer = ask(app, 'g3:comfort', { comfort });
      app.comfort = app.lastRequest;
      return answer;
    },
    ...budgetModel(app, meta),
    ...progressModel(app, meta),
    ...careerModel(app),
    ...roundsModel(app, meta),
  };
}

/** The award of a round that isn't credited, or for which the app gave no answer: the poster still shows the result. */
export function nothingEarned(
  meta: Meta,
  id: string,
  { medal, score }: Pick<Result, 'medal' | 'score'>,
  gold: boolean,
): Award {
  const { xp, level, best } = meta.game(id);
  return {
    medal,
    score,
    gold,
    xp,
    xpGained: 0,
    xpBase: 0,
    level,
    levelBefore: level,
    prevLevel: level.level,
    levelUp: false,
    unlocked: [],
    points: 0,
    coins: 0,
    newFeats: [],
    rec2: null,
    legend: null,
    byKey: null,
    roundsLeft: 0,
    record: { prev: best, now: Math.max(best, score), isNew: false, beaten: false, first: false },
  };
}
