// The messages between the child's app and the games page in its frame, and the
// records they carry. The app keeps all progress; the games page asks and shows.

import type { Comfort, ComfortSwitch, KeyRecord, World } from './child-state';

export type ArenaId = 'club' | 'a2' | 'a3' | 'dream';
export type HeroId = 'artist' | 'rivodezod';

/** "base", "master", "train", "trial:N" or "legend:N", N counted from 1. */
export type RoundMode = 'base' | 'master' | 'train' | `trial:${number}` | `legend:${number}`;

/** The switches of the comfort sheet, with their words. */
export const COMFORT_SWITCHES: Record<ComfortSwitch, string> = {
  assist: 'Помощь после промахов',
  shake: 'Тряска',
  vibro: 'Вибро',
  reduced: 'Меньше движения',
};
export const isSwitch = (key: string): key is ComfortSwitch => Object.keys(COMFORT_SWITCHES).includes(key);
/** The options that follow the child: the app keeps them, the games page changes them. */
export const COMFORT = ['speed', ...Object.keys(COMFORT_SWITCHES).filter(isSwitch), 'vol'] as const;

/** Device storage of the games page's settings and marks. When a guest becomes a child of a family, the app puts the
 *  child's id before the marks. */
export const GAMES_KEY = 'g3_host_v1';
/** The name of a child's mark. A guest's marks have no id before them. */
export const markOf = (child: string, name: string): string => (child ? `${child} ${name}` : name);

// ── Levels and records ──────────────────────────────────────────────────────

/** Where a game's experience stands on the ladder of mastery levels. */
export interface LevelRecord {
  /** 1 to 10. */
  level: number;
  /** Mastery stars beyond level 10. */
  stars: number;
  /** Experience at which the current step begins and ends. */
  from: number;
  to: number;
  /** Share of the step done, 0 to 1. */
  frac: number;
}

/** What a level opens, as the poster shows it; `icon` is a key of the unlock pictures. */
export interface Unlock {
  level: number;
  text: string;
  icon: string;
}

// ── Goals by three ──────────────────────────────────────────────────────────

export interface GoalItem {
  id: string;
  slot: string;
  name: string;
  color: string;
}

export interface GoalView {
  kind: string;
  target: number;
  /** Progress, at most the target. */
  p: number;
  done: boolean;
  item: GoalItem | null;
  text: string;
}

export interface GoalsView {
  /** Number of the current set, from 0. */
  n: number;
  title: string;
  /** The card that the finished set will give. */
  card: string | null;
  /** The newest open game of the world. */
  newgame: string | null;
  list: GoalView[];
  /** Heading of the whole set. */
  setText: string;
}

interface GoalDoneEvent {
  t: 'goal';
  set: number;
  title: string;
  i: number;
  kind: string;
  target: number;
  /** Item earned per world; empty when the set gives none. */
  items: Partial<Record<World, string>>;
  /** The ready line for the poster, added on the way to the games page. */
  text?: string;
}

interface GoalSetEvent {
  t: 'set';
  set: number;
  title: string;
  /** Card given per world, where one was left to give. */
  cards: Partial<Record<World, string>>;
  text?: string;
}

export type GoalEvent = GoalDoneEvent | GoalSetEvent;

// ── Award of a round ────────────────────────────────────────────────────────

/** The mode's best score before and after a round. */
interface AwardRecord {
  prev: number;
  now: number;
  /** The score is above the old best. */
  isNew: boolean;
  /** A record was beaten: above the best, and not on the first play. */
  beaten: boolean;
  first: boolean;
}

export interface AwardRec2 {
  prev: number | null;
  now: number;
  isNew: boolean;
}

export interface AwardLegend {
  n: number;
  /** Match with the legend in percent. */
  prev: number;
  now: number;
  isNew: boolean;
}

export interface AwardKey {
  key: string;
  name: string;
  prev: number;
  best: number;
  isNew: boolean;
  /** The key had neither a best score nor a second record before. */
  first: boolean;
  rec2: number | null;
  rec2New: boolean;
  medal: number;
}

/** What a finished round earned; the poster shows it. */
export interface Award {
  game?: string;
  medal: number;
  score: number;
  xpGained: number;
  /** Experience before the doubling of a gold round. */
  xpBase: number;
  gold: boolean;
  /** The game's experience after the round. */
  xp: number;
  level: LevelRecord;
  prevLevel: number;
  levelBefore: LevelRecord;
  levelUp: boolean;
  unlocked: Unlock[];
  points: number;
  coins: number;
  record: AwardRecord;
  newFeats: string[];
  roundsLeft: number;
  mode?: RoundMode;
  /** Best medal of this trial; null outside trials. */
  trialBest?: number | null;
  rec2: AwardRec2 | null;
  legend: AwardLegend | null;
  byKey: AwardKey | null;
  /** Only from the app. */
  goalsDone?: GoalEvent[];
  event?: { t: string; v: string } | null;
}

// ── Host snapshot ───────────────────────────────────────────────────────────

export interface HostBudget {
  normal: number;
  /** Gold rounds that can be played today. */
  gold: number;
  total: number;
  /** Rounds that today's cap still allows. */
  dayLeft: number;
  /** Nothing more can be played today: the cap is reached, or no round is left and another story would bring none. */
  dayDone?: boolean;
  /** The next round spent is a gold one. */
  nextGold?: boolean;
  /** Stars of the lesson that has earned the next round. */
  grade?: number;
  /** Rounds left from lessons of earlier days. */
  old?: number;
}

/** One game's progress as the games page reads it. */
export interface HostGame {
  xp: number;
  best: number;
  plays: number;
  /** Rounds by medal: none, bronze, silver, gold. */
  medals: number[];
  bestMedal: number;
  /** Feats ever achieved. */
  feats: Record<string, 1 | true>;
  goldRounds: number;
  bestMaster: number;
  medalsMaster: number[];
  bestMedalMaster: number;
  /** Best medal per trial number. */
  trials: Record<string, number>;
  /** The arena of the last granted round. */
  arena: ArenaId;
  goldMedal: number;
  rec2: number | null;
  /** Best match in percent per legend number. */
  legends: Record<string, number>;
  byKey: Record<string, KeyRecord>;
}

export interface HostToday {
  points: number;
  pointsCap: number;
  coins: number;
  coinsCap: number;
  rounds: number;
  roundsCap: number;
  lessons?: number;
}

export interface Captain {
  id: string;
  name: string;
  short: string;
  num: number | string;
  role: string;
  photo: string | null;
  /** Celebration id. */
  cel: string | null;
}

export interface Club {
  name: string;
  short: string;
  colors: string[];
  /** Dark text on the shirt. */
  dark: boolean;
  logo: string | null;
  /** The child's shirt number. */
  num: number;
  /** Career step, 0 to 11. */
  step: number;
}

export interface Venue {
  name: string;
  /** Name of the career step. */
  stage: string;
  step: number;
}

/** The snapshot `view` that comes with every answer of the app. */
export interface HostView {
  world: World;
  budget: HostBudget;
  games: Record<string, HostGame>;
  /** Open games in opening order. */
  open: string[];
  catalog: string[];
  today: HostToday;
  /** A missing key means "as the device has it". */
  comfort: Partial<Comfort>;
  hero: HeroId;
  theme: string | null;
  look: { items: string[]; cel: string | null };
  dream: { name: string; color: string } | null;
  /** Cards whose stories the child has retold. */
  unlocks: { players: string[] };
  goals: GoalsView | null;
  train: { left: number; cap: number };
  /** Open games without any experience yet. */
  fresh: string[];
  captain: Captain | null;
  club: Club | null;
  venue: Venue | null;
}

// ── Games page → app ────────────────────────────────────────────────────────

/** What the games page says about a finished round when it asks for the award. */
export interface ApplyFields {
  game: string;
  score: number;
  medal: number;
  feats: string[];
  gold: boolean;
  mode: RoundMode;
  conds: boolean[] | null;
  legend: number | null;
  match: number | null;
  rec2: number | null;
  /** A lower second record is better. */
  rec2Low: boolean;
  key: string | null;
  keyName: string | null;
}

export interface PhotoFields {
  game: string;
  world?: string;
  kind: string;
  mode: RoundMode;
  medal: number;
  score: number;
  gold: boolean;
  key: string | null;
  keyName: string | null;
  /** YYYY-MM-DD. */
  date: string;
  /** Milliseconds since the epoch. */
  t: number;
  w: number;
  h: number;
  mime: string;
  bytes: number;
  /** The picture as a base64 data address. */
  data: string;
}

/** Fields of each request, by type; `req` is added by the sender. */
export interface Requests {
  'g3:spend': { game: string; mode: RoundMode; arena: ArenaId };
  'g3:apply': ApplyFields;
  'g3:comfort': { comfort: Partial<Comfort> };
  'g3:hero': { hero: HeroId };
  /** A round that can't be played, or that nobody waits for any more, goes back to the bank. */
  'g3:unplayed': {
    /** Number of the request that it was granted to. */
    round: number;
  };
}

/** Fields of each notice, by type. */
interface Notices {
  'g3:hello': Record<never, never>;
  'g3:photo': PhotoFields;
  'g3:ready': { game: string; world?: string };
  'g3:result': {
    game: string;
    world?: string;
    score: number;
    medal: number;
    feats: string[];
    gold: boolean;
    /** Play time without pauses. */
    ms: number;
    mode: RoundMode;
  };
  'g3:fps': { game: string; fps: number; p5: number };
  /** The child has tapped a way further in than the hub: from now on the phone's own way back is told as `g3:back`. */
  'g3:deeper': Record<never, never>;
  /** Play begins: from now on the round granted last is used up. */
  'g3:begun': Record<never, never>;
  'g3:exit': Record<never, never>;
  'g3:error': { message: string };
}

/** Everything the games page sends. */
export type Posts = Notices & { [T in keyof Requests]: Requests[T] & { req: number } };

// ── App → games page ────────────────────────────────────────────────────────

/** The answer to each request, by the request's type. */
export interface Replies {
  'g3:spend': {
    type: 'g3:spent';
    req: number;
    /** A round was granted. */
    ok: boolean;
    gold: boolean;
    /** The round's number within its lesson; 0 when refused. */
    index: number;
    mode: RoundMode;
    arena: ArenaId | 'gold';
    /** Nothing of this kind is left after this round. */
    last: boolean;
    view: HostView;
  };
  'g3:apply': { type: 'g3:award'; req: number; award: Award | null; view: HostView };
  'g3:comfort': { type: 'g3:comfortset'; req: number; view: HostView };
  'g3:hero': { type: 'g3:heroset'; req: number; view: HostView };
  'g3:unplayed': { type: 'g3:state'; req: number; view: HostView };
}

export type HostMessage =
  | { type: 'g3:state'; req?: undefined; view: HostView }
  /** The child took the phone's own way back. */
  | { type: 'g3:back'; view?: undefined }
  | Replies[keyof Replies];
