// «Граффити»: trace the stencils with a spray can, fill them with colour, and sign in gold.

import { assign } from '../../../shared/values';
import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { allReady, release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { STAGE } from '../common/worn';
import { botStep } from './bot';
import { inspection } from './debug';
import { heroFrame } from './hero';
import { build, type GhostSnap, HERO_SHEET, type Mural, newMural, type Snap } from './mural';
import { DEMO_MS } from './picture/guides';
import { render } from './picture/render';
import { clipData, drawReplay } from './picture/replay';
import { follow, newScene, relayScene } from './picture/scene';
import { checkGhost, start, update } from './round';
import { OFF } from './settings';
import { defineSounds, hissSet, hissStop } from './sounds';
import { FEATS, PICTURES, TRIALS } from './trials';

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Mural> {
  const m = newMural(ctx, round);
  const sc = newScene(m);
  checkGhost(m);
  defineSounds(ctx);
  heroFrame(m, 0);
  ctx.bg.set([{ css: round.gold ? 'linear-gradient(#120a02,#2a1d08)' : 'linear-gradient(#07020f,#1c0b30)', depth: 0 }]);
  if (ctx.debug) globalThis.__grDbg = inspection(m);

  return {
    state: m,
    ready: () => allReady(sc.sheets),
    start: () => start(m),
    update(dt) {
      update(m, dt);
      follow(sc);
    },
    render: (g) => render(g, sc),
    // The hand goes once round the first contour, as far below it as a finger must.
    ghost() {
      const { pts } = m.C[0];
      const path = [...pts.filter((_, i) => i % 4 === 0), pts[0]!].map(([x, y]) => [x, y + OFF]);
      return { kind: 'drag', path, ms: DEMO_MS };
    },
    bot: (_, bot) => botStep(m, bot),
    clipData: () => clipData(sc),
    drawReplay: (g, snap) => drawReplay(g, sc, snap),
    pause: () => hissSet(ctx, m.hiss, 0),
    resize(w, h) {
      // Once a stroke has been made, a new screen size only stretches the painting: a new layout would lose the paint.
      if (m.strokeId || (Math.abs(w - m.L.W) < 2 && Math.abs(h - m.L.H) < 2)) return;
      assign(m, build(w, h, m.choice));
      relayScene(sc);
    },
    destroy() {
      m.live = false;
      m.done = true;
      for (const off of m.unsub) off();
      hissStop(m.hiss);
      release(sc.sheets);
      globalThis.__grDbg = undefined;
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Mural> = {
  id: 'sh-graffiti',
  world: 'rivodezod',
  title: 'Граффити',
  icon: `${PICTURES}icon.webp`,
  roundSec: 58,
  thresholds: { bronze: 1000, silver: 1500, gold: 1900 },
  feats: FEATS,
  assets: [
    `${PICTURES}stencils.js`,
    `${STAGE}${HERO_SHEET}.atlas.js`,
    `${PICTURES}gr-cans.atlas.js`,
    `${PICTURES}gr-frame-gold.atlas.js`,
  ],
  arenas: arenasIn(PICTURES),
  moves: { '*': 'signature' },
  rec2: { icon: `${PICTURES}feat-mural-s.webp`, unit: '', lower: false },
  ghostTouches: false,
  trials: TRIALS,
  create,
};

Game.register(definition);
