// «Штрафной»: five free kicks, each bent round the wall and past the goalkeeper by one swipe.

import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { newSheets, release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { newStill } from '../common/pass';
import { botSwipe } from './bot';
import { frameShots } from './camera';
import { LEG, MOVES, PICTURES } from './content';
import { recordKicks } from './ghosts';
import { keeperIdle } from './keeper';
import { type Match, newMatch } from './match';
import { drawBadges, drawOverlay } from './overlay';
import { loadPhotos, loadSheets } from './prepare';
import { beginAim, setupShot, update } from './round';
import { drawScene, type Scene } from './scene';
import { type GhostSnap, liveView, replayView, type Snap } from './snapshot';
import { defineSounds } from './sounds';
import { bindInput, demo } from './touch';
import { FEATS, TRIALS } from './trials';
import { buildVenue } from './venue';

const ID = 'fb-freekick';

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Match> {
  const m = newMatch(ctx, round);
  const sheets = newSheets(ctx, ID);
  const sc: Scene = { m, sheets, still: newStill(sheets), GSEG: recordKicks(round.ghost), labels: {}, photos: {} };
  defineSounds(ctx);
  frameShots(m);
  const pictures = Promise.all([buildVenue(sc), loadSheets(sc), loadPhotos(sc)]);
  // The game draws its whole background itself.
  ctx.bg.set([]);
  setupShot(m, 0, true);
  m.phase = 'intro';

  return {
    state: m,
    ready: () => pictures,
    start() {
      ctx.hud.dots(5);
      ctx.hud.dot(0, DOT.current);
      bindInput(m);
      beginAim(m);
    },
    update: (dt) => update(m, dt),
    idle(dt) {
      m.clock += dt;
      keeperIdle(m);
    },
    render(g) {
      drawScene(g, sc, liveView(m));
      drawOverlay(g, m);
      drawBadges(g, sc);
    },
    ghost: () => demo(m),
    bot: (_, bot) => botSwipe(m, bot),
    drawReplay(g, stored) {
      const v = replayView(m, stored);
      if (v) drawScene(g, sc, v);
    },
    resize: () => frameShots(m),
    destroy() {
      m.timers = [];
      release(sheets);
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Match> = {
  id: ID,
  world: 'football',
  title: 'Штрафной',
  icon: `${PICTURES}icon.webp`,
  roundSec: 55,
  thresholds: { bronze: 300, silver: 600, gold: 950 },
  thresholdsLegend: { bronze: 62, silver: 78, gold: 88 },
  feats: FEATS,
  arenas: { club: `${PICTURES}arena-club.webp`, ...arenasIn(PICTURES) },
  rec2: { icon: `${PICTURES}rec2.webp`, unit: 'м', lower: false },
  legends: LEG,
  moves: MOVES,
  ghostTouches: false,
  trials: TRIALS,
  assets: [`${PICTURES}data.js`],
  create,
};

Game.register(definition);
