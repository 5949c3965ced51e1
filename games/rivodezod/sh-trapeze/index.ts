// «Трапеция»: hold to swing, let go to fly, tap for somersaults, and be caught.

import type { Ctx, Ctx2D, GameDef, Instance, Round } from '../../kit/contract';
import { DOT } from '../../kit/dots';
import { arenasIn } from '../../kit/trials';
import { type Act, newAct } from './act';
import { botStep } from './bot';
import { derive, K } from './constants';
import { demoHand, idle } from './demo';
import { loadFigures, releaseFigures } from './figures';
import { drawGhost } from './ghost';
import { drawCrowdFront, drawVenue, moveDome, setBg } from './hall';
import { drawBadge, drawHint, drawPoster, hangPoster } from './overlay';
import { resetRound, update } from './round';
import { drawWorld, newScene, releaseScene, type Scene } from './scene';
import { type GhostSnap, liveView, replayView, type Snap } from './snapshot';
import { defineSounds, songOf } from './sounds';
import { bindInput } from './touch';
import { FEATS, PICTURES, TRIALS } from './trials';
import { drawPlanet, themeFx } from './weather';

const STAGE = 'assets/rivodezod/';

function renderLive(g: Ctx2D, sc: Scene): void {
  const { a } = sc;
  drawPlanet(g, a);
  drawGhost(g, sc);
  drawWorld(g, sc, liveView(a));
  themeFx(g, a, sc.weather);
  drawCrowdFront(g, a);
  drawPoster(g, sc);
  drawBadge(g, sc);
  drawHint(g, a);
}

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Act> {
  derive();
  const a = newAct(ctx, round);
  const sc = newScene(a);
  const figures = loadFigures(a);
  defineSounds(ctx);
  setBg(a);
  hangPoster(sc);
  resetRound(a);
  moveDome(a);

  return {
    state: a,
    // Without the hero's sheet the round can't be played.
    ready: () => figures.then(() => !!a.fig.hero),
    start() {
      a.live = true;
      a.demo.hold = false;
      resetRound(a);
      a.session++;
      a.fingers.clear();
      ctx.hud.dots(3);
      ctx.hud.dot(0, DOT.current);
      ctx.hud.score(0);
      ctx.seq.play(songOf(), { layer: 0 });
      bindInput(a);
    },
    update(dt) {
      update(a, dt);
      drawVenue(a);
      moveDome(a);
    },
    idle(dt) {
      idle(a, dt);
      moveDome(a);
    },
    render: (g) => renderLive(g, sc),
    ghost: () => demoHand(a),
    bot: (_, bot) => botStep(a, bot),
    drawReplay(g, stored) {
      const view = replayView(stored);
      // Behind a replay the round goes on unseen, with a camera of its own: the dome must follow the replay's.
      moveDome(a, view.cam);
      drawWorld(g, sc, view);
      g.fillStyle = 'rgba(18,5,28,.18)';
      g.fillRect(0, 0, ctx.W, ctx.H);
    },
    resize(_, h) {
      a.S0 = h / 800;
      setBg(a);
      hangPoster(sc);
    },
    destroy() {
      for (const remove of a.unsub) remove();
      a.timers = [];
      releaseFigures(a);
      releaseScene(sc);
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Act> = {
  id: 'sh-trapeze',
  world: 'rivodezod',
  title: 'Трапеция',
  icon: `${PICTURES}icon.webp`,
  roundSec: 60,
  thresholds: { bronze: 1500, silver: 2800, gold: 4200 },
  arenas: { club: `${PICTURES}arena-club.webp`, ...arenasIn(PICTURES) },
  rec2: { icon: `${PICTURES}rec2.svg`, unit: '', lower: false },
  ghostTouches: false,
  trials: TRIALS,
  feats: FEATS,
  assets: [
    ...['sh-trapeze', 'sh-trapeze2', 'sh-catcher'].map((sheet) => `${STAGE}${sheet}.atlas.js`),
    `${PICTURES}trp-props.atlas.js`,
    `${STAGE}sh-crowd.atlas.js`,
    `${STAGE}sh-items.atlas.js`,
    'assets/_placeholder/hand.svg',
  ],
  tuning: K,
  create,
};

Game.register(definition);
