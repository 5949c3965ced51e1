// The root of the games page. It is the first module to run: it reads the address, catches every
// error of the page and keeps the registry of games. Each later module is hung on `G3` by main.ts.
import { load } from './load';
import { readParams } from './params';
import type { G3Root, GameDef, GameRegistry, RegisteredGame, Thresholds } from './types';
import { util } from './util';

const LOG_LENGTH = 50;

const errors: string[] = [];

const bridge: G3Root['bridge'] = {
  log: [],
  post(type, data) {
    const message = { ...data, type };
    bridge.log.push(message);
    if (bridge.log.length > LOG_LENGTH) bridge.log.shift();
    if (window.parent === window) return;
    try {
      // Pages on the disk have no origin of their own, so the receiver can't be named.
      window.parent.postMessage(message, '*');
    } catch {
      // without the app the games play on
    }
  },
};

export function reportError(message: unknown, source?: string): void {
  const said = message instanceof Error ? message.message : String(message);
  const text = source ? `${said} @ ${source}` : said;
  errors.push(text);
  try {
    bridge.post('g3:error', { message: text });
    G3.screens?.error(text);
  } catch {
    // an error screen that fails must not hide the first error
  }
}

/**
 * Reports what a callback of the platform has thrown. A page on the disk would hear only "Script error." of it,
 * without a place, so the loop and the touches catch their errors themselves.
 */
export function reportThrown(error: unknown): void {
  const place = /([^/\s(]+\/[^/\s]+:\d+):\d+/.exec((error as Error)?.stack ?? '')?.[1];
  reportError(error, place);
}

/** One object for the page's life. The members of later modules are there once main.ts has run. */
export const G3 = {
  version: '3.0-proto',
  util,
  params: readParams(globalThis.location?.search ?? ''),
  errors,
  reportError,
  bridge,
  load,
  worlds: {},
  defineWorld(id, def) {
    G3.worlds[id] = Object.assign(def, { id }) as G3Root['worlds'][string];
  },
  run: null,
  lastResult: null,
  world: null,
  fonts: null,
} as Partial<G3Root> as G3Root;

const rising = (t: Partial<Thresholds>) => t.bronze! > 0 && t.silver! > t.bronze! && t.gold! > t.silver!;

const games: Record<string, RegisteredGame> = Object.create(null);

export const Game: GameRegistry = {
  register(def: GameDef) {
    if (!def?.id || typeof def.create !== 'function') {
      reportError('Game.register: нужны id и create()');
      return;
    }
    if (!rising(def.thresholds ?? {}))
      reportError(`Game.register(${def.id}): thresholds { bronze < silver < gold } обязательны`);
    if (def.thresholdsMaster && !rising(def.thresholdsMaster))
      reportError(`Game.register(${def.id}): thresholdsMaster { bronze < silver < gold }`);
    def.roundSec ||= 60;
    def.feats ??= [];
    def.assets ??= [];
    games[def.id] = def as RegisteredGame;
  },
  get: (id) => games[id] ?? null,
  all: () => games,
};

/** Every error that nobody caught reaches the log, the app and the error screen. */
function catchErrors(): void {
  // Files that fail to load don't bubble up to here; the loader's promises carry them.
  window.addEventListener('error', (event) => {
    const file = (event.filename ?? '').split('/').slice(-2).join('/');
    reportError(event.message || 'error', `${file}:${event.lineno || 0}`);
  });
  window.addEventListener('unhandledrejection', ({ reason }) => {
    reportError(`promise: ${reason?.message ?? reason}`);
  });
}

if (typeof window !== 'undefined') {
  Object.assign(window, { G3, Game, ATLAS: window.ATLAS ?? {} });
  catchErrors();
}
