// «Хит»: notes run down three lanes, every hit is sung back, and clean playing brings the band in layer by layer.

import { sleep } from '../../../shared/time';
import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { allReady, release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { STAGE } from '../common/worn';
import { botPlan, newPlayer } from './bot';
import { offerDebug } from './debug';
import { handPath } from './demo';
import { led } from './effects';
import { layout } from './geometry';
import { drawGhostRing, LIC } from './picture/meter';
import { closeShow, loadExtras, newScene, relayScene, renderScene } from './picture/render';
import { liveView, replayView } from './picture/view';
import { idle, start, update } from './round';
import { type GhostSnap, newShow, type Show } from './show';
import type { Snap } from './snapshot';
import { buildMix, closeMix, hush } from './sound/mixer';
import { FEATS, PICTURES, TRIALS } from './trials';

/** Builds the mixing desk. The engine gives its music bus to sounds only, so the desk is defined and played as one. */
function callBand(s: Show): void {
  const { audio, quality, seq } = s.ctx;
  const { track, chart, STEP } = s.set;
  audio.define('shhit-mix', (kit, _t, _o, out) => {
    const m = buildMix(kit, out as GainNode, { gold: s.dress.GOLD, STEP, rich: () => quality.p.fx }, s);
    s.band = { m, track, chart, inst: seq.inst };
  });
  audio.play('shhit-mix', { bus: 'music', vol: 1 });
  // The engine keeps a recipe for good, and this one holds the round.
  audio.define('shhit-mix', forgotten);
}
const forgotten = () => {};

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Show> {
  const s = newShow(ctx, round);
  const { track } = s.set;
  ctx.key(track.id, track.name);
  if (round.ghost?.key) ctx.ghost.key(track.id);
  const player = ctx.botMode ? newPlayer(s) : null;
  const sc = newScene(s);
  led(s, track.name.toUpperCase(), s.dress.P.gold, 2.5);
  // In a task of its own: together with the making of the chart it would hold up the intro.
  const extras = sleep().then(() => {
    if (sc.sheets.gone) return;
    loadExtras(sc);
    callBand(s);
  });
  if (ctx.debug) offerDebug(s);

  return {
    state: s,
    ready: () => extras.then(() => allReady(sc.sheets)),
    start: () => start(s),
    update(dt) {
      if (player && !s.ended) botPlan(s, player);
      update(s, dt);
      if (s.pose.finT >= 0) closeShow(sc);
    },
    idle: (dt) => idle(s, dt),
    render(g) {
      renderScene(g, sc, liveView(s));
      drawGhostRing(g, s);
    },
    ghost: () => ({ kind: 'tap', path: handPath(s) }),
    clipData: () => ({ track: track.id }),
    drawReplay: (g, snap) => renderScene(g, sc, replayView(s, snap)),
    pause: () => hush(s.band?.m ?? null),
    resize(w, h) {
      s.GM = layout(w, h);
      relayScene(sc);
    },
    destroy() {
      for (const off of s.offs) off();
      release(sc.sheets);
      closeMix(s.band?.m ?? null);
      s.band = null;
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Show> = {
  id: 'sh-hit',
  world: 'rivodezod',
  title: 'Хит',
  icon: `${PICTURES}icon.webp`,
  roundSec: 58,
  thresholds: { bronze: 30_000, silver: 70_000, gold: 150_000 },
  thresholdsMaster: { bronze: 62_000, silver: 280_000, gold: 460_000 },
  feats: FEATS,
  assets: [
    `${PICTURES}data.js`,
    { src: `${STAGE}sh-dance.atlas.js`, apart: true },
    `${PICTURES}shh-notes.atlas.js`,
    `${STAGE}sh-crowd.atlas.js`,
    ...LIC,
  ],
  rhythm: true,
  arenas: arenasIn(PICTURES),
  moves: { '*': 'solo' },
  rec2: { icon: `${PICTURES}rec2.svg`, unit: '%', lower: false },
  recordKey: 'track',
  trials: TRIALS,
  create,
};

Game.register(definition);
