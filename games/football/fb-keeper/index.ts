// «Вратарь»: seen from inside the goal, one finger moves the gloves. Only the striker's pose tells where he will shoot.

import type { Ctx, GameDef, Instance, Recognizer, Round } from '../../kit/contract';
import { release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { CLUBS_SCRIPT } from '../common/clubs';
import { FOLDER, sheetData } from '../common/folder';
import { buildView } from './backdrop';
import { drawBoards, hangBoards } from './boards';
import { botStep, newKeeper } from './bot';
import { bindInput } from './controls';
import { ghostDrive, ghostPath } from './demo';
import { drawGhost } from './hands';
import { type Match, newMatch } from './match';
import { drawOverlay, makeCounter } from './overlay';
import { updatePlayers } from './players';
import { begin, prepare, resize, settle, update } from './round';
import { renderScene } from './scene';
import { MOVES } from './settings';
import { cosmetic } from './shapes';
import { type GhostSnap, ghostSnap, type Snap, snap } from './snapshot';
import { defineSounds } from './sounds';
import { FEATS, PICTURES, TRIALS } from './trials';
import { BALL, DEFENDER, GLOVES, ID, loadPictures, newScene, STRIKER } from './wardrobe';
import { drawWeather, newWeather, weather } from './weather';

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Match> {
  const m = newMatch(ctx, round);
  const sc = newScene(m);
  const keeper = newKeeper(m);
  const chance = cosmetic(97);
  let specks = newWeather(m, chance);
  let finger: Recognizer | null = null;
  /** Real time at which the intro began; a record's replay has none. */
  let introAt: number | null = null;
  prepare(m);
  defineSounds(ctx);
  const pictures = Promise.all([buildView(sc), loadPictures(sc), hangBoards(sc)]);
  makeCounter(sc);

  return {
    state: m,
    ready: () => pictures,
    start() {
      finger = bindInput(m);
      begin(m);
    },
    update(dt) {
      update(m, dt);
      weather(m, specks, chance, dt);
      ctx.replay.record(snap(m));
      ctx.ghost.record(ghostSnap(m));
    },
    idle(dt) {
      weather(m, specks, chance, dt);
      if (m.ended) settle(m, dt);
      if (m.started) return;
      if (introAt !== null) ghostDrive(m, performance.now() - introAt, dt);
      updatePlayers(m, dt);
    },
    render(g) {
      renderScene(g, sc, snap(m));
      const record = m.started && ctx.ghost.on && ctx.ghost.lerp();
      if (record) drawGhost(g, m, record);
      drawWeather(g, m, specks);
      drawBoards(g, sc, !m.started);
      drawOverlay(g, sc);
    },
    ghost() {
      introAt = performance.now();
      return ghostPath(m.L);
    },
    bot: (_dt, b) => botStep(keeper, b),
    drawReplay: (g, stored) => renderScene(g, sc, stored),
    resize(w, h) {
      resize(m, w, h);
      specks = newWeather(m, chance);
      void buildView(sc);
    },
    destroy() {
      m.timers = [];
      finger?.off();
      release(sc.sheets);
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Match> = {
  id: ID,
  world: 'football',
  title: 'Вратарь',
  icon: `${PICTURES}icon.webp`,
  roundSec: 56,
  thresholds: { bronze: 700, silver: 1200, gold: 1700 },
  feats: FEATS,
  trials: TRIALS,
  moves: MOVES,
  rec2: { icon: `${PICTURES}rec2-streak.svg`, unit: '', lower: false },
  arenas: arenasIn(PICTURES),
  noAmbience: true,
  ghostTouches: false,
  assets: [
    `${PICTURES}fb-keeper-view.js`,
    `${FOLDER}fb-striker-emb.js`,
    CLUBS_SCRIPT,
    ...[STRIKER, DEFENDER, GLOVES, BALL].map((name) => sheetData(FOLDER + name)),
  ],
  create,
};

Game.register(definition);
