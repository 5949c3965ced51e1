// «Образ»: dress the hero for the theme on the screen, strike three poses on the runway, and face the jury.

import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { allReady, release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { STAGE } from '../common/worn';
import { botStep, newPlayer } from './bot';
import { entriesOf, kitMode } from './catalogue';
import { bestLook, evalLook } from './judging';
import { followPhase } from './picture/backdrop';
import { cover } from './picture/cover';
import { canTint } from './picture/dye';
import { drawReplay, render } from './picture/render';
import { fitScene, newScene } from './picture/scene';
import { genRail } from './rail';
import { common, demo, resultOf, start, update } from './round';
import { settingsOf } from './settings';
import { clothesOf, type GhostSnap, restage, type Snap } from './snapshot';
import { defineSounds } from './sounds';
import { newStudio, relayout, type Studio } from './studio';
import { HAND, STORY, storyBadge, TNAME } from './tables';
import { FEATS, IC, TRIALS } from './trials';

/** With fewer things there is nothing to choose from. */
const FEWEST_THINGS = 10;

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Studio> {
  const { gfx } = ctx;
  const body = gfx.atlas('sh-look-body');
  const racks = ['sh-look-items', 'sh-look-items2'].flatMap((name) => gfx.atlas(name) ?? []);
  const catalogue = kitMode(racks);
  if (!body || entriesOf(gfx.atlas('sh-look-items')).length < FEWEST_THINGS || !catalogue.themes.length) {
    console.warn('sh-look: нет листов sh-look-body / sh-look-items');
    return { ready: async () => false };
  }

  const s = newStudio(ctx, round, settingsOf(ctx, round, catalogue, ctx.params.tint !== '0' && canTint(racks)));
  ctx.key(s.theme, TNAME[s.theme]);
  if (ctx.ghost.on) ctx.ghost.key(s.theme);
  if (round.replay) restage(s, round.replay.data);
  defineSounds(ctx);
  const sc = newScene(s, body, racks);
  const player = newPlayer(ctx);

  return {
    state: s,
    ready: () => allReady(sc.sheets),
    start: () => start(s),
    update(dt) {
      const ended = s.phase === 'done';
      update(s, dt);
      followPhase(sc);
      if (ended || s.phase !== 'done' || !s.fin) return;
      ctx.seq.stop(900);
      if (round.gold) cover(sc, s.fin);
      ctx.finish(resultOf(s, s.fin));
    },
    idle: (dt) => common(s, dt),
    render: (g) => render(g, sc),
    ghost: () => demo(s),
    bot: (_, bot) => botStep(s, player, bot),
    drawReplay: (g, snap, progress) => drawReplay(g, sc, snap, progress),
    clipData: () => clothesOf(s),
    resize(w, h) {
      relayout(s, w, h);
      fitScene(sc);
    },
    dpr: () => fitScene(sc),
    destroy() {
      for (const off of s.offs) off();
      s.timers = [];
      s.flyers = [];
      release(sc.sheets);
    },
  };
}

/** `_lab`: the pure rules, for tools that deal and judge outside a round. */
export const definition: GameDef<Snap, GhostSnap, Studio> & { _lab: object } = {
  id: 'sh-look',
  world: 'rivodezod',
  title: 'Образ',
  icon: `${IC}icon.webp`,
  roundSec: 58,
  assets: [
    ...['sh-look-body', 'sh-look-items', 'sh-look-items2', 'sh-jury'].map((sheet) => `${STAGE}${sheet}.atlas.js`),
    ...Object.keys(STORY).map(storyBadge),
    HAND,
  ],
  thresholds: { bronze: 2200, silver: 2750, gold: 3200 },
  thresholdsMaster: { bronze: 2000, silver: 2500, gold: 2950 },
  feats: FEATS,
  voiceIntro: '031',
  arenas: arenasIn(IC),
  rec2: { icon: `${IC}rec2.svg`, unit: '', lower: false },
  recordKey: 'theme',
  moves: { '*': 'stylist' },
  ghostTouches: false,
  trials: TRIALS,
  _lab: { kitMode, evalLook, bestLook, genRail },
  create,
};

Game.register(definition);
