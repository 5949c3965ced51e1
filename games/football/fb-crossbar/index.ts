// «Перекладина»: six shots at an empty goal, and the crossbar is what counts.

import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { newSheets, release, warm } from '../../kit/sheets';
import { newSurface } from '../../kit/surface';
import { arenasIn } from '../../kit/trials';
import { FOLDER, sheetData } from '../common/folder';
import { newStill } from '../common/pass';
import { mkVig } from '../common/stands';
import { mkTufts, mkTurf } from '../common/turf';
import { botStep } from './bot';
import { frame } from './camera';
import { type Match, newMatch, note } from './match';
import { drawOverlay } from './overlay';
import { loadSheets } from './prepare';
import { bindInput, demoPath, pullZone } from './pull';
import { beginAim, setupShot, update } from './round';
import { drawScene, type Scene } from './scene';
import { type GhostSnap, liveView, replayView, type Snap } from './snapshot';
import { defineSounds } from './sounds';
import { mkTheme } from './theme';
import { FEATS, PICTURES, TRIALS } from './trials';
import { loadBoards, loadStands, paletteOf } from './venue';

const ID = 'fb-crossbar';

function newScene(ctx: Ctx<Snap, GhostSnap>, round: Round): Scene {
  const m = newMatch(ctx, round);
  const AR = paletteOf(m.set);
  const sheets = newSheets(ctx, ID);
  return {
    m,
    sheets,
    KFAIL: false,
    AR,
    STANDC: null,
    BOARD: newSurface(1, 1),
    // Black corners would make snow look dirty.
    VIG: m.set.SNOWY ? mkVig(0.5, '36,72,150') : mkVig(),
    turf: mkTurf(AR.turf, AR.lit),
    tufts: mkTufts(),
    THO: null,
    CAPIMG: null,
    still: newStill(sheets),
    SKY: null,
  };
}

/** Everything that depends on the screen's size. */
function sizeUp(sc: Scene): void {
  frame(sc.m);
  if (sc.THO) sc.THO.width = 0;
  sc.THO = mkTheme(sc.m);
  sc.SKY = null;
  sc.still.LKEY = '';
  sc.still.PKEY = '';
}

async function loadCaptain(sc: Scene): Promise<void> {
  const photo = sc.m.set.CAP?.photo;
  if (photo) sc.CAPIMG = await sc.m.ctx.gfx.loadImage(photo).catch(() => null);
}

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Match> {
  const sc = newScene(ctx, round);
  const { m, sheets } = sc;
  let pull: ReturnType<typeof bindInput> | null = null;
  // The game draws its whole background itself.
  ctx.bg.set([]);
  defineSounds(ctx);
  sizeUp(sc);
  for (const surface of [sc.VIG, sc.turf, sc.tufts]) warm(surface);
  setupShot(m, 0, true);
  m.phase = 'intro';
  note(m, 'CBC', m.SH[5]!.ch);
  const pictures = Promise.all([loadBoards(sc), loadStands(sc), loadSheets(sc), loadCaptain(sc)]);

  return {
    state: m,
    ready: () => pictures,
    start() {
      ctx.hud.dots(6);
      ctx.hud.dot(0, DOT.current);
      pull = bindInput(m);
      beginAim(m);
    },
    update: (dt) => update(m, dt),
    idle(dt) {
      m.clock += dt;
    },
    render(g) {
      drawScene(g, sc, liveView(m));
      drawOverlay(g, sc);
    },
    ghost: () => ({ kind: 'drag', path: demoPath(m), ms: 1300 }),
    bot: (_, bot) => botStep(m, bot),
    drawReplay(g, stored) {
      const v = replayView(m, stored);
      if (v) drawScene(g, sc, v);
    },
    resize() {
      sizeUp(sc);
      if (pull) pull.zone = pullZone(m);
    },
    destroy() {
      m.timers = [];
      release(sheets);
      for (const surface of [sc.VIG, sc.turf, sc.tufts, sc.THO]) if (surface) surface.width = 0;
    },
  };
}

const SHEETS = ['fb-kicker-back-nonum', 'fb-kicker-back-2-nonum', 'fb-ball', 'fb-goal-back', 'fb-wind-flag'];

export const definition: GameDef<Snap, GhostSnap, Match> = {
  id: ID,
  world: 'football',
  title: 'Перекладина',
  icon: `${PICTURES}icon.webp`,
  roundSec: 60,
  thresholds: { bronze: 500, silver: 1100, gold: 1900 },
  thresholdsMaster: { bronze: 700, silver: 1500, gold: 2600 },
  moves: { '*': 'cannon' },
  rec2: { icon: `${PICTURES}rec2.svg`, unit: 'м', lower: false },
  feats: FEATS,
  arenas: { club: `${PICTURES}arena-club.webp`, ...arenasIn(PICTURES) },
  trials: TRIALS,
  assets: [
    `${PICTURES}fb-dummy.atlas.js`,
    ...SHEETS.map((name) => sheetData(FOLDER + name)),
    sheetData(`${PICTURES}cb-props`),
  ],
  create,
};

Game.register(definition);
