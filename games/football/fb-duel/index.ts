// «Дуэль 1×1»: a match against one player of a rival club, seen from the side and played with two fingers.

import type { Ctx, GameDef, Instance, Round } from '../../kit/contract';
import { release } from '../../kit/sheets';
import { arenasIn } from '../../kit/trials';
import { CLUBS_SCRIPT } from '../common/clubs';
import { FOLDER, sheetData } from '../common/folder';
import { botStep } from './bot';
import { TH } from './constants';
import { bindInput } from './controls';
import { layout } from './layout';
import { type Match, newMatch, running } from './match';
import { begin, update } from './round';
import { buildBg, drawReplay, hangBg, render } from './scene';
import { MOVES } from './settings';
import { type GhostSnap, ghostSnap, type Snap, snap } from './snapshot';
import { defineSounds } from './sounds';
import { newWeather } from './themes';
import { FEATS, PICTURES, TRIALS } from './trials';
import { BALL, DUEL, GOAL, ID, loadPictures, newScene, PLAYER, RIVAL } from './wardrobe';

function create(ctx: Ctx<Snap, GhostSnap>, round: Round): Instance<Snap, Match> {
  const m = newMatch(ctx, round);
  const sc = newScene(m);
  const weather = newWeather(m);
  const backdrop = hangBg(sc);
  const repaint = () => buildBg(sc, backdrop);
  let listening: (() => void)[] = [];
  defineSounds(ctx);
  const pictures = loadPictures(sc, repaint);
  repaint();

  return {
    state: m,
    ready: () => pictures,
    start() {
      listening = bindInput(m);
      begin(m);
    },
    update(dt) {
      update(m, dt);
      if (!running(m)) return;
      ctx.ghost.record(ghostSnap(m));
      ctx.replay.record(snap(sc));
    },
    render: (g) => render(g, sc, weather),
    // The intro's hand runs along the track. Meanwhile a second one, drawn by the game, taps the button.
    ghost() {
      const { X0, CXL, TRK, PADY } = m.lay;
      return { kind: 'drag', path: [-0.6, 0.6, -0.2].map((k) => [X0 + CXL + k * TRK, PADY]), ms: 1400 };
    },
    bot: (dt, B) => botStep(m, dt, B),
    drawReplay: (g, stored) => drawReplay(g, sc, stored),
    resize(w, h) {
      m.lay = layout(w, h);
      repaint();
    },
    destroy() {
      m.timers = [];
      for (const stop of listening) stop();
      backdrop.remove();
      release(sc.sheets);
    },
  };
}

export const definition: GameDef<Snap, GhostSnap, Match> = {
  id: ID,
  world: 'football',
  title: 'Дуэль 1×1',
  icon: `${PICTURES}icon.webp`,
  roundSec: 58,
  thresholds: TH,
  feats: FEATS,
  trials: TRIALS,
  moves: MOVES,
  rec2: { icon: `${PICTURES}rec2-diff.svg`, unit: '', lower: false },
  arenas: arenasIn(PICTURES),
  ghostTouches: false,
  assets: [
    ...[PLAYER, DUEL, RIVAL, BALL, GOAL].map((name) => sheetData(FOLDER + name)),
    CLUBS_SCRIPT,
    `${FOLDER}fb-hero-tv-emb.js`,
  ],
  create,
};

Game.register(definition);
