// The app's answers to the games page. The app keeps the bank: whatever a message claims, the app decides.

import { COMFORT, type GoalEvent, type HostMessage, type Replies } from '../../../shared/bridge';
import { isRecord } from '../../../shared/values';
import { changeForGood, rw3, rw3Today } from '../../rewards/bound';
import { g3Apply, g3RoundOpts } from '../../rules/rounds/award';
import { g3Budget, g3GiveBack, g3Spend, g3TrainLeft, g3TrainSpend } from '../../rules/rounds/budget';
import { textOf } from '../../rules/rounds/fields';
import { g3ComfortFix, g3Game } from '../../rules/rounds/record';
import { keepLesson } from '../../shell/lesson';
import { takeWaiting } from '../../shell/record/pull';
import { noteEvent, saveState, state } from '../../shell/record/state';
import { g3 } from '../bound';
import { g3PhotoSave } from '../portfolio/photos';
import { g3EvText } from '../texts/texts';
import { g3ViewFull } from './view';

/** A message as it comes from the other window: nothing in it is certain. */
type Message = Record<string, unknown>;

interface LiveRound {
  /** Number of the request that it was granted to. */
  req: unknown;
  game: string;
  /** Only a round of the bank can be credited. */
  paid: { k: number; gold: boolean; mode: string } | null;
  /** Play has begun: the round comes back only if the games page says that it could not be played. */
  begun: boolean;
}

/** The round granted last; a new one takes its place. */
let G3_LIVE: LiveRound | null = null;

/** Goals finished during this visit to the games. */
let G3_SESSION: GoalEvent[] = [];

/** What the games page has reported, for the developer's console. */
export const G3_ERRORS: string[] = [];
const ERRORS_KEPT = 50;

/** The layer has closed. Returns the goals finished meanwhile. */
export function g3EndVisit(): GoalEvent[] {
  const events = G3_SESSION;
  dropRound();
  G3_SESSION = [];
  return events;
}

/** Forgets the round granted last: it can't be finished any more. If play hasn't begun, it goes back to the bank. */
function dropRound(): void {
  const round = G3_LIVE;
  G3_LIVE = null;
  if (!round || round.begun) return;
  g3GiveBack(g3(), rw3Today(), round.paid);
  delete g3().coming;
  saveState();
}

type Answer<T extends keyof Replies> = Omit<Replies[T], 'req' | 'view'>;

function spend(message: Message): Answer<'g3:spend'> {
  takeWaiting();
  const g = g3();
  const rw = rw3();
  const { world } = state;
  const date = rw3Today();
  const { req } = message;
  const game = textOf(message.game, 40);
  const wanted = textOf(message.mode, 16) || 'base';
  const isOpen = g.open[world].includes(game);
  const { mode, arena } = g3RoundOpts(g, game, wanted, textOf(message.arena, 16), !!rw.dream?.[world]);
  dropRound();

  if (wanted === 'train') {
    const round = isOpen ? g3TrainSpend(g, rw, date) : null;
    if (round) {
      G3_LIVE = { req, game, paid: null, begun: false };
      g.coming = { k: 0, gold: false };
      saveState();
    }
    const last = !!round && !g3TrainLeft(g, rw, date);
    return { type: 'g3:spent', ok: !!round, gold: false, index: round?.index ?? 0, mode: 'train', arena, last };
  }

  const round = isOpen ? g3Spend(g, date) : null;
  if (!round) return { type: 'g3:spent', ok: false, gold: false, index: 0, mode, arena, last: false };
  const { k, gold, index } = round;
  g3Game(g, game).a = arena;
  G3_LIVE = { req, game, paid: { k, gold, mode }, begun: false };
  g.coming = { k, gold };
  saveState();
  const last = !g3Budget(g, date).total;
  return { type: 'g3:spent', ok: true, gold, index, mode, arena: gold ? 'gold' : arena, last };
}

function begun(): void {
  if (!G3_LIVE) return;
  G3_LIVE.begun = true;
  delete g3().coming;
  saveState();
}

/** A round that could not be played goes back to the bank. The answer's snapshot shows it there. */
function unplayed({ round }: Message): Answer<'g3:unplayed'> {
  if (G3_LIVE?.req === round) {
    G3_LIVE!.begun = false;
    dropRound();
  }
  return { type: 'g3:state' };
}

/** A page that has just been loaded knows of no round. */
function hello(): Answer<'g3:unplayed'> {
  dropRound();
  return { type: 'g3:state' };
}

function apply(message: Message): Answer<'g3:apply'> {
  // A lesson may have been paid in another tab meanwhile: the round counts on top of it.
  takeWaiting();
  // Cleared before anything is computed: a round is credited once.
  const live = G3_LIVE;
  G3_LIVE = null;
  delete g3().coming;
  if (!live?.paid || live.game !== message.game) return { type: 'g3:award', award: null };

  const { game, paid } = live;
  const date = rw3Today();
  const result = { ...message, game, mode: paid.mode };
  const award = changeForGood(() => {
    const earned = g3Apply(g3(), rw3(), result, { date, k: paid.k, gold: paid.gold });
    if (earned.event) noteEvent(earned.event.t);
    return earned;
  });
  for (const event of award.goalsDone) event.text = g3EvText(event, state.world);
  G3_SESSION.push(...award.goalsDone);
  saveState();
  void keepLesson();
  return { type: 'g3:award', award };
}

function comfort({ comfort: wanted }: Message): Answer<'g3:comfort'> {
  if (isRecord(wanted)) {
    const changed = COMFORT.filter((key) => key in wanted).map((key) => [key, wanted[key]]);
    g3ComfortFix(Object.assign(g3().comfort, Object.fromEntries(changed)));
    saveState();
  }
  return { type: 'g3:comfortset' };
}

function hero(message: Message): Answer<'g3:hero'> {
  g3().hero = message.hero === 'rivodezod' ? 'rivodezod' : 'artist';
  saveState();
  return { type: 'g3:heroset' };
}

const REQUESTS: ReadonlyMap<unknown, (message: Message) => { type: HostMessage['type'] }> = new Map(
  Object.entries({
    'g3:hello': hello,
    'g3:spend': spend,
    'g3:unplayed': unplayed,
    'g3:apply': apply,
    'g3:comfort': comfort,
    'g3:hero': hero,
  }),
);

/** Does what a message asks, and answers requests and `g3:hello`. Other notices and unknown messages get no answer. */
export function g3Answer(message: Message): HostMessage | null {
  const { type, req } = message;
  if (type === 'g3:photo') g3PhotoSave(message);
  if (type === 'g3:begun') begun();
  if (type === 'g3:error') {
    G3_ERRORS.push(textOf(message.message, 500));
    G3_ERRORS.splice(0, G3_ERRORS.length - ERRORS_KEPT);
  }
  const answer = REQUESTS.get(type)?.(message);
  if (!answer) return null;
  return { ...answer, ...(req === undefined ? {} : { req }), view: g3ViewFull() } as HostMessage;
}
