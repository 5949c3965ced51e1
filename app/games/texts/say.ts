// The games' narrator on the app's screens: recorded lines one after another, never over another voice.

import { VOICE_GAMES } from '../../../games/voice-games';
import type { GoalEvent } from '../../../shared/bridge';
import type { GameLine } from '../../../shared/lines';
import type { LessonResult } from '../../rules/careers/lesson';
import { audioBase, G3_SAY_Q, instructionAudio, playLine, type SpokenLine } from '../../shell/narrator';
import { onStage, state } from '../../shell/record/state';

/** A line that has waited longer is dropped: its moment is over. */
const FRESH_MS = 8000;
const PAUSE_MS = 250;

/** Every request of the page's life, for the developer's console. */
export const G3_SAY_LOG: string[] = [];

function g3VoiceHas(id: GameLine): boolean {
  return VOICE_GAMES.lines[id] !== undefined;
}

/** Queues the first recorded line of the ids, given in order of preference, and returns it. */
export function g3Say(ids: GameLine | readonly GameLine[] = []): GameLine | null {
  const wanted = typeof ids === 'string' ? [ids] : ids;
  if (!wanted.length) return null;
  G3_SAY_LOG.push(wanted.join('|'));
  const id = wanted.find(g3VoiceHas);
  if (!id || !state.sound) return null;
  G3_SAY_Q.push({ id, t: Date.now() });
  g3SayNext();
  return id;
}

const soon = (): void => {
  setTimeout(g3SayNext, PAUSE_MS);
};

/** Another voice whose end the queue already waits for. */
let awaited: SpokenLine | null = null;

export function g3SayNext(): void {
  const now = Date.now();
  while (G3_SAY_Q[0] && now - G3_SAY_Q[0].t >= FRESH_MS) G3_SAY_Q.shift();
  if (!G3_SAY_Q.length) return;
  const speaking = instructionAudio;
  if (speaking && !speaking.paused && !speaking.ended) {
    if (awaited === speaking) return;
    awaited = speaking;
    // The time of a reward line doesn't count as waiting, because the queued lines belong to the same screen.
    const over = (): void => {
      if (speaking.__rw3) for (const entry of G3_SAY_Q) entry.t += Date.now() - Math.max(now, entry.t);
      soon();
    };
    speaking.addEventListener('over', over, { once: true });
    return;
  }
  const { id } = G3_SAY_Q.shift()!;
  awaited = playLine(`${audioBase('tembrik')}/games/${id}.mp3`, { rw3: true, ended: soon });
}

/** What the narrator says to finished goals. He speaks of a gift only where one came: later sets bring no things, and
 *  a child who has every card gets no more cards. */
export function g3SayGoals(events: GoalEvent[]): void {
  const { world } = state;
  const sets = events.flatMap((event) => (event.t === 'set' ? [event] : []));
  if (sets.some(({ cards }) => cards[world])) g3Say(onStage() ? '138' : '137');
  if (sets.length) g3Say('139');
  else if (events.some((event) => event.t === 'goal' && event.items[world])) g3Say('136');
}

const ROUNDS: Readonly<Record<number, GameLine>> = { 1: '008', 2: '009', 3: '010' };
const FEASTS: Readonly<Record<number, GameLine>> = { 5: '142', 10: '143', 25: '144', 50: '145', 100: '146' };

/** What the narrator adds to a match result: the rounds earned, then the goals or the feast. */
export function g3MatchVoice({ counted, again, stars, roundsUp, goalsDone = [], feast }: LessonResult): void {
  if (counted && !again) g3Say(ROUNDS[stars]);
  else if (again && roundsUp) g3Say(onStage() ? '012' : '011');

  const set = goalsDone.some(({ t }) => t === 'set');
  if (!set && !again && feast) g3Say(FEASTS[feast]);
  else g3SayGoals(goalsDone);
}
