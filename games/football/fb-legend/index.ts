// «Гол-легенда»: a famous goal, filmed in three takes to a stadium song. Each touch of the ball is a note.

import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { FOLDER, sheetData } from '../common/folder';
import { CAST, DEFENDER, DIVER, KEEPER_TV, loadArt, loadPictures, UNNUMBERED } from './art';
import { botStep, newPlayer } from './bot';
import { bugChores } from './broadcast';
import { cardChores } from './card';
import { LEGENDS, PICTURES } from './catalogue';
import { boardChores } from './clapper';
import { type Filming, layout, newFilming } from './filming';
import { noteChores } from './notes';
import { start, update } from './round';
import { render, renderReplay } from './scene';
import { type GhostSnap, replayView, type Snap } from './snapshot';
import { defineSounds } from './song';
import { ID, newStudio } from './studio';
import { TH } from './takes';
import { listen } from './touch';
import { FEATS, TRIALS } from './trials';
import { makeVignette } from './weather';

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Filming> {
  const f = newFilming(ctx, round);
  const studio = newStudio(f);
  const player = newPlayer(f);
  let listeners: (() => void)[] = [];
  defineSounds(ctx);
  ctx.bg.set((round.gold ? ctx.world.bgGold : ctx.world.bg).slice(0, 2));
  makeVignette(studio);
  // The card is the first thing that the child sees.
  studio.chores.unshift(...cardChores(studio));
  studio.chores.push(...noteChores(studio), ...bugChores(studio), ...boardChores(studio));
  loadPictures(studio);
  const art = loadArt(studio);

  return {
    state: f,
    ready: () => art,
    start() {
      listeners = listen(f);
      start(f);
    },
    update: (dt) => update(f, dt),
    idle(dt) {
      f.Tm += dt;
    },
    render: (g) => render(g, studio),
    ghost: () => ({ kind: 'tap', path: [[f.L.ringX, f.L.laneY]], ms: 520 }),
    bot: (_, bot) => botStep(f, player, bot),
    drawReplay(g, stored) {
      const s = replayView(f, stored);
      if (s) renderReplay(g, studio, s);
    },
    clipData: () => ({ g: f.set.n }),
    resize(w, h) {
      if (Math.abs(w - f.L.W) <= 1 && Math.abs(h - f.L.H) <= 1) return;
      f.L = layout(w, h);
      void loadArt(studio);
    },
    destroy() {
      for (const stop of listeners) stop();
      f.timers = [];
      ctx.seq.stop(100);
      release(studio.sheets);
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Filming> = {
  id: ID,
  world: 'football',
  title: 'Гол-легенда',
  icon: `${PICTURES}icon.webp`,
  roundSec: 52,
  thresholds: TH,
  legends: LEGENDS,
  rec2: { icon: `${PICTURES}rec2.svg`, unit: '%' },
  feats: FEATS,
  trials: TRIALS,
  arenas: arenasIn(PICTURES),
  assets: [
    `${PICTURES}data.js`,
    `${FOLDER}bg-points.js`,
    `${FOLDER}bg-angle-points.js`,
    ...[UNNUMBERED, DIVER, KEEPER_TV, ...CAST.mate, ...CAST.rival, DEFENDER].map((name) => sheetData(FOLDER + name)),
  ],
  ghostTouches: false,
  rhythm: true,
  noAmbience: true,
  create,
};

Game.register(definition);
