// What a game is given: the round record, and the context with the engine and the round's services.

import type { World } from '../../../shared/child-state';
import { modeNumber } from '../../../shared/levels';
import type { GameLine } from '../../../shared/lines';
import { copyOf } from '../../../shared/values';
import { ballOf } from '../../kit/look-tables';
import { ballColor, celName, place } from '../../kit/place';
import { COMMON } from '../common';
import { G3 } from '../g3';
import type { Ctx, GameDef, RegisteredGame, Round, Settings, Thresholds } from '../types';
import { util } from '../util';
import { finish, medalOf } from './finish';
import { ghostServices } from './ghost';
import { takePhoto } from './photo';
import { markMoment, recordScene } from './replay';
import type { Run, Spent } from './types';

/** Every medal of a round is judged against these. */
export const thresholds = (def: GameDef, round: Pick<Round, 'mode' | 'legend'>): Thresholds =>
  (round.mode === 'master' && def.thresholdsMaster) || (round.legend && def.thresholdsLegend) || def.thresholds;

/** Legends are opened by the game's level, or by retelling the player's story. */
export function legends(def: GameDef, level: number, best: Record<string, number> = {}) {
  const { players } = G3.meta.unlocks();
  const open = (def.legends ?? []).flatMap(({ lvl = 1, player }, i) =>
    level >= lvl || (player && players.includes(player)) ? [i + 1] : [],
  );
  return { open, best };
}

export function makeRound(def: RegisteredGame, spent: Spent): Round {
  const { meta, params } = G3;
  const game = meta.game(def.id);
  const level = game.level.level;
  const settings = meta.settings()!;
  const world: World = def.world === 'rivodezod' ? 'rivodezod' : 'football';

  let mode = spent.mode || 'base';
  const trial = def.trials?.[modeNumber(mode, 'trial') - 1] ?? null;
  const n = modeNumber(mode, 'legend');
  const legend = def.legends?.[n - 1] ?? null;
  if (/^(trial|legend):/.test(mode) && !trial && !legend) mode = 'base';

  const master = mode === 'master';
  const races = (mode === 'base' || master) && (params.ghost || (level >= meta.OPEN.ghost && meta.ghostOn(def.id)));
  const ghost = races ? meta.ghost(def.id, mode) : null;
  const fresh = (Date.now() ^ Math.trunc(Math.random() * 1e9)) >>> 0;

  const captain = meta.captain();
  return {
    game: def.id,
    mode,
    gold: spent.gold,
    arena: spent.gold ? 'gold' : spent.arena || 'club',
    look: {
      fx2: level >= meta.OPEN.fx2,
      celebrate: level >= meta.OPEN.celebrate,
      frame: meta.frame(level),
      ...meta.look(),
    },
    captain: captain && {
      ...captain,
      move: def.moves?.[captain.id] ?? def.moves?.['*'] ?? null,
      cel: celName(captain.cel) && captain.cel,
    },
    theme: meta.theme(),
    club: world === 'football' ? place(meta.club(), world) : null,
    venue: world === 'rivodezod' ? place(meta.venue(), world) : null,
    dream: meta.dream(),
    unlocks: meta.unlocks(),
    trial,
    last: !!spent.last,
    legend: legend && { ...legend, n, best: game.legends[n] ?? 0 },
    legends: def.legends ? legends(def, level, game.legends) : null,
    record: master ? game.bestMaster : mode === 'base' ? game.best : 0,
    ghost,
    comfort: { speed: params.speed ?? settings.speed ?? 1, assist: settings.assist !== false },
    // A race against the ghost is the very round that it played.
    seed: params.seed ?? ghost?.seed ?? fresh,
    grade: meta.lesson()?.grade ?? 2,
    level,
    index: spent.index,
    first: !game.xp && !game.plays,
    hero: world === 'rivodezod' ? meta.hero() : null,
    rec2: game.rec2,
    recByKey: def.recordKey ? copyOf(game.byKey) : null,
    quality: G3.quality.p.name,
    debug: params.debug,
    bot: params.bot,
  };
}

/** A forced line waits for its turn, and is dropped when the round has reached another phase meanwhile. */
function roundVoice(): Ctx['voice'] {
  const { voice } = G3;
  const say = async (id: GameLine, o: { force?: boolean } = {}) => {
    if (!o.force) return voice.play(id, o);
    const run = G3.run;
    const phase = run?.phase;
    return voice.playForce(id, () => G3.run === run && run?.phase === phase);
  };
  return Object.assign(say, { has: voice.has });
}

/** What the child's hero wears, drawn on any sheet of his. */
function wornLook(round: Round): Ctx['look'] {
  const { gfx } = G3;
  return {
    load: (sheet, o) => gfx.loadLook(sheet, round.look.items, o),
    sprite: gfx.spriteLook,
    layers: (sheet) => gfx.atlas(sheet)?._look ?? [],
    ball() {
      const name = ballOf(round.look.items);
      if (!name) return null;
      return {
        name,
        src: `assets/football/${name}.atlas.js`,
        color: name === 'fb-ball-club' ? ballColor(round.club?.colors) : null,
      };
    },
    cel: (who) => celName(who === 'captain' ? round.captain?.cel : round.look.cel),
  };
}

function roundAudio(mine: () => Run | null): Ctx['audio'] {
  const { audio } = G3;
  return {
    play: audio.play,
    define: audio.define,
    load: audio.load,
    loadB64: audio.loadB64,
    kit: audio.kit,
    now: audio.now,
    duck: audio.duck,
    has: audio.has,
    // The round's loops are stopped at its end, even if the game forgets to do it.
    loop(name, vol) {
      const loop = audio.loop(name, vol);
      mine()?.loops.push(loop);
      return loop;
    },
  };
}

export function makeCtx(def: RegisteredGame, round: Round): Ctx {
  const { gfx, screens, params } = G3;
  const nodes = G3.shell.nodes();
  const th = thresholds(def, round);
  /** The run, while this context's round is the one on the stage. */
  const mine = (): Run | null => (G3.run?.ctx === ctx ? G3.run : null);

  const ctx: Ctx = {
    W: gfx.W,
    H: gfx.H,
    dpr: gfx.dpr,
    g: gfx.g,
    canvas: gfx.canvas,
    stage: nodes.stage,
    bg: gfx.bg,
    gfx,
    input: G3.input,
    juice: G3.juice,
    seq: G3.seq,
    rhythm: G3.rhythm,
    hud: G3.hud,
    world: G3.world!,
    quality: G3.quality,
    round,
    thresholds: th,
    seed: round.seed,
    rng: util.rng(round.seed),
    // Always the present settings, also when they change during the round. `reduced` includes the phone's own setting.
    settings: Object.create(G3.meta.settings()!, { reduced: { get: () => G3.juice.reduced } }) as Settings,
    debug: params.debug,
    botMode: params.bot,
    skill: params.skill,
    bot: G3.bot,
    load: G3.load,
    fonts: G3.fonts!,
    util,
    common: COMMON,
    params: params.raw,

    banner: screens.banner,
    almost: screens.almost,
    assist: () => G3.run?.assist ?? 0,
    time: () => G3.run?.playSec ?? 0,
    medalFor: (score) => medalOf(score, th),
    merit(percent) {
      const run = mine();
      if (!run) return;
      run.merit = percent;
      G3.hud.updateGoal();
    },
    replay: {
      record: (snap) => recordScene(mine(), snap),
      mark: (weight) => markMoment(mine(), weight),
    },
    finish(res) {
      const run = mine();
      if (run) finish(run, res ?? {});
    },
    voice: roundVoice(),
    handActive: screens.ghostActive,
    look: wornLook(round),
    key(key, name) {
      const run = mine();
      if (run && key) {
        run.key = String(key).slice(0, 40);
        if (name) run.keyName = String(name).slice(0, 24);
      }
      return run?.key;
    },
    photo: (surface, o) => takePhoto(mine, surface, o),
    audio: roundAudio(mine),
    ghost: ghostServices(def, round, mine),
  };
  return ctx;
}
