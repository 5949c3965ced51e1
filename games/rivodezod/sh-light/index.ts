// «Свет»: two fingers keep two spotlights on two dancers, and a well-lit show grows into a stadium's.

import type { Ctx, Demo, GameDef, Instance, Round } from '../../kit/contract';
import { allReady, release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { STAGE } from '../common/worn';
import { botStep, newPlayer } from './bot';
import { offerPerf, timed } from './debug';
import { COL_L } from './dress';
import { apos } from './geometry';
import { drawScene, newScene, relayScene, render } from './picture/render';
import { replayView } from './picture/view';
import { idle, start, upd } from './round';
import { newShow, relay, type Show } from './show';
import type { GhostSnap, Snap } from './snapshot';
import { SOUNDS } from './sounds';
import { FEATS, PICTURES, TRIALS } from './trials';

/** The intro's hand follows the hero's first run, as far below the feet as a finger must be. */
function demoOf(s: Show): Demo {
  const halves = (length: number) => Array.from({ length }, (_, i) => i / 2);
  const b0 = Math.max(0, (halves(81).find((b) => apos(s, 0, b).mv) ?? 0) - 1);
  const path = halves(13).map((b) => apos(s, 0, b0 + b));
  return { kind: 'drag', path: path.map(({ x, y }) => [x, y + s.GM.off]), ms: 1500 };
}

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Show> {
  const s = newShow(ctx, round);
  const player = newPlayer(s);
  const perf = ctx.debug ? offerPerf() : null;
  const sc = newScene(s, perf);
  for (const [name, recipe] of Object.entries(SOUNDS)) ctx.audio.define(name, recipe);

  return {
    state: s,
    ready: () => allReady(sc.sheets),
    ghost: () => demoOf(s),
    idle: (dt) => idle(s, dt),
    start: () => start(s),
    update: timed(perf, 'update', (dt) => s.started && upd(s, dt)),
    bot: (dt) => botStep(s, player, dt),
    render: timed(perf, 'render', (g) => render(g, sc)),
    drawReplay: (g, snap) => drawScene(g, sc, replayView(s, snap)),
    resize(w, h) {
      if (Math.abs(w - s.GM.W) < 1 && Math.abs(h - s.GM.H) < 1) return;
      relay(s, w, h);
      relayScene(sc);
    },
    destroy() {
      for (const off of s.offs) off();
      release(sc.sheets);
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Show> = {
  id: 'sh-light',
  world: 'rivodezod',
  title: 'Свет',
  icon: `${PICTURES}icon.webp`,
  roundSec: 58,
  rhythm: true,
  thresholds: { bronze: 2500, silver: 3500, gold: 5400 },
  feats: FEATS,
  assets: [
    `${PICTURES}data.js`,
    ...['sh-dance', 'sh-partner'].map((name) => ({ src: `${STAGE}${name}.atlas.js`, apart: true })),
    ...['sh-run', 'sh-partner-run', 'sh-crowd'].map((name) => `${STAGE}${name}.atlas.js`),
    { src: `${PICTURES}shl-rig.atlas.js`, tints: [...COL_L] },
    { src: `${PICTURES}shl-ring.atlas.js`, tints: ['#ffcc4d'] },
    `${PICTURES}shl-pyro.atlas.js`,
  ],
  arenas: arenasIn(PICTURES),
  rec2: { icon: `${PICTURES}rec2.svg`, unit: '%' },
  ghostTouches: false,
  trials: TRIALS,
  create,
};

Game.register(definition);
