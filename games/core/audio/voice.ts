// The narrator speaks one recorded line at a time, with the music lowered under it.

import type { Award } from '../../../shared/bridge';
import type { GameId } from '../../../shared/games';
import type { GameLine } from '../../../shared/lines';
import { playFile } from '../../../shared/play-file';
import { sleep } from '../../../shared/time';
import { VOICE_GAMES } from '../../voice-games';
import { G3 } from '../g3';
import type { Run } from '../shell/types';
import type { Voice } from '../types';
import { audio } from './engine';

/** While a file loads, no other ordinary line may start. */
const LOADING_MS = 600;
const UNKNOWN_MS = 1500;

/** One line for both worlds, or one for each. */
type Line = GameLine | readonly [football: GameLine, stage: GameLine];

const INTRO: Record<GameId, GameLine> = {
  'fb-freekick': '017',
  'fb-keeper': '019',
  'fb-crossbar': '020',
  'fb-duel': '026',
  'fb-legend': '029',
  'sh-hit': '030',
  'sh-look': '031',
  'sh-light': '036',
  'sh-graffiti': '037',
  'sh-trapeze': '038',
};

export const EVENT = {
  count: '001',
  gold: '002',
  last: '003',
  storyFirst: '004',
  played: '005',
  train: '007',
  old: '013',
  dayDone: '014',
  coins: ['015', '016'],
  ghost: '046',
  record: '108',
  near: '109',
  feat: '114',
  rare: '115',
  masterGold: '116',
  level: '117',
  newGame: ['126', '127'],
  first: '128',
  captain: ['134', '135'],
} as const satisfies Record<string, Line>;

const MEDAL: GameLine[] = ['105', '106', '107'];
const ALMOST: GameLine[] = ['110', '111', '112'];
/** What a new level opens. */
const UNLOCK: Record<number, Line> = { 3: '118', 4: '119', 5: ['120', '121'], 6: '118', 7: '122', 10: '123' };
/** Lines that a game's forced line waits for instead of cutting them off. */
const UNCUT: GameLine[] = [EVENT.count, ...MEDAL, EVENT.masterGold];

/** Number of the latest request; the outcome of an earlier one changes nothing. */
let request = 0;
let almostN = 0;

const inWorld = (line?: Line) => (typeof line === 'object' ? line[G3.world?.id === 'rivodezod' ? 1 : 0] : line);
const busyMs = () => Math.max(0, voice.busyUntil - performance.now());

/** The line that an event has in the current world. */
export const eventLine = (event: keyof typeof EVENT): GameLine => inWorld(EVENT[event])!;

/** The most important thing the poster has to say. */
function posterLine({ record, ...award }: Award, { def, round, result }: Run): GameLine | null {
  const master = round.mode === 'master';
  const earned = def.feats?.filter((feat) => result?.feats.includes(feat.id)) ?? [];
  const near = !record.isNew && award.score < record.prev && award.score >= 0.95 * record.prev;
  // The lines for a round without a medal take turns. A turn is used up even when a more important line is spoken.
  const outcome = award.medal > 0 ? MEDAL[award.medal - 1] : ALMOST[almostN++ % ALMOST.length];
  return voice.pick([
    award.levelUp && inWorld(UNLOCK[award.unlocked[award.unlocked.length - 1]?.level ?? 0]),
    award.levelUp && EVENT.level,
    record.beaten && EVENT.record,
    master && award.medal === 3 && EVENT.masterGold,
    earned.some((feat) => feat.rare) && EVENT.rare,
    award.newFeats.length > 0 && EVENT.feat,
    (master || round.mode === 'base') && near && EVENT.near,
    outcome,
  ]);
}

function closingLine(award: Award, run: Run): GameLine | null {
  const { total, dayDone } = G3.meta.budget();
  // `roundsLeft` is also 0 when the app hasn't answered: only the budget tells whether there are really no rounds.
  if (!award.roundsLeft && !total) return dayDone ? EVENT.dayDone : EVENT.played;
  return run.coinsCapped ? eventLine('coins') : null;
}

// When the page is hidden, the narrator stops like the music, and begins nothing new: the phone may be in a pocket.
globalThis.document?.addEventListener('visibilitychange', () => {
  if (document.hidden) voice.stop();
});

// On a slow phone the first line comes long after the touch that asked for it. Safari then plays it only if the player
// was loaded or played during some touch: so it is loaded here.
for (const gesture of ['pointerup', 'keydown']) {
  globalThis.window?.addEventListener(
    gesture,
    () => {
      const player = (voice.current ??= new Audio());
      // Loading would cut off a line under way.
      if (player.paused && !voice.log.length) player.load();
    },
    true,
  );
}

export const voice: Voice = {
  map: VOICE_GAMES.lines,
  current: null,
  busyUntil: 0,
  log: [],

  has: (id) => id in voice.map,
  pick: (ids) => ids.find((id): id is GameLine => !!id && voice.has(id)) ?? null,

  stop() {
    voice.current?.pause();
    voice.current?.removeAttribute('src'); // else a line that is still being fetched would begin later
    voice.busyUntil = 0;
  },

  async play(id, o = {}) {
    const volume = o.vol ?? G3.meta?.settings()?.vol.voice ?? 1;
    if (!id || !voice.has(id) || audio.muted || !volume || globalThis.document?.hidden) return false;
    if (!o.force && busyMs() > 0) return false;
    const mine = ++request;
    voice.busyUntil = performance.now() + LOADING_MS;
    const player = (voice.current ??= new Audio());
    player.volume = volume;
    try {
      // Cuts off the line before, sounding or loading.
      await playFile(player, voice.map[id]!);
    } catch {
      if (mine === request) voice.busyUntil = 0;
      return false;
    }
    if (mine !== request) return false;
    const seconds = player.duration;
    const ms = seconds > 0 && Number.isFinite(seconds) ? Math.round(seconds * 1000) : UNKNOWN_MS;
    voice.busyUntil = performance.now() + ms;
    voice.log.push({ id, t: Date.now(), ms });
    audio.duck(0.65, ms + 150);
    return true;
  },

  async playForce(id, alive) {
    const last = voice.log[voice.log.length - 1];
    if (busyMs() > 0 && (!last || UNCUT.includes(last.id))) {
      await sleep(busyMs() + 120);
      if (alive && !alive()) return false;
    }
    return voice.play(id, { force: true });
  },

  async intro({ def, round }) {
    const world = G3.world?.id ?? 'football';
    const { captain } = round;
    const isNew = captain && G3.meta.mark('cap', world) !== captain.id;
    const line = voice.pick([
      round.mode === 'train' && EVENT.train,
      round.gold && EVENT.gold,
      round.last && EVENT.last,
      round.first && EVENT.first,
      isNew && eventLine('captain'),
      def.voiceIntro,
      INTRO[def.id as GameId],
    ]);
    const spoken = await voice.play(line);
    if (spoken && captain && line === eventLine('captain')) G3.meta.mark('cap', world, captain.id);
    return spoken;
  },

  count: () => voice.play(EVENT.count),

  noBudget(dayDone) {
    const line = dayDone ? EVENT.dayDone : G3.meta.today().rounds > 0 ? EVENT.played : EVENT.storyFirst;
    return voice.play(line, { force: true });
  },

  async poster(award, run) {
    const closing = closingLine(award, run);
    const spoken = await voice.play(posterLine(award, run), { force: true });
    if (closing) {
      sleep(busyMs() + 350).then(() => {
        // By then the child may be in the next round.
        if (G3.run === run) voice.play(closing);
      });
    }
    return spoken;
  },
};
