/**
 * The child's one persistent record and everything inside it: plain data, no logic.
 * The field names are the stored form on the device and on the home server, so they never change.
 */

/** The two themed worlds: a football career and a stage career. Both read the same numbers. */
export type World = 'football' | 'rivodezod';
export type PerWorld<T> = Record<World, T>;

export interface ChildState {
  /** Screen-time minutes the parents grant each day; the app never changes it. */
  base: number;
  /** Minutes earned by lessons on `goldDay`; `base` and `gold` together never exceed `capDay`. */
  gold: number;
  /** Local date (YYYY-MM-DD) to which `gold` belongs. */
  goldDay?: string;
  /** Most minutes a day can bring. */
  capDay: number;
  /** The piggy bank the parent sees. */
  stars: number;
  /** The season's current tour, shown to the parent out of 10. */
  match: number;
  /** Carried in the stored form only. */
  matchNeed: number;
  /** The one sound switch: interface sounds, spoken lines and the games. */
  sound: boolean;
  /** The child's game nickname, "" until chosen. */
  nickname?: string;
  /** Reading speeds, oldest first. */
  wcpm: ReadingMeasure[];
  /** Reading level of the content plan, 1 to 3. */
  skill?: number;
  /** Lessons with 3 stars since the last one with at most 1 star, or since `skill` last rose. */
  streak3?: number;
  /** Lessons in a row with at most 1 star; 0 again when `skill` falls. */
  streakLow?: number;
  /** Challenge of the day, or null. */
  challenge?: string | null;
  /** Today's story in the library. */
  pos?: BankPosition;
  /** Today's text in the bank of reading texts. */
  readPos: BankPosition;
  /** `n`: problems of the bank solved; after grade 1 the count may begin anew. `first`: the last of them was solved in
   *  grade 1. `date`: UTC date of the last problem, homework included. */
  taskPos: { n: number; date: string; first?: boolean };
  /** The feed of the minutes wallet and of the parent's page, newest first; at least the last 20 lines are stored. */
  events: FeedEntry[];
  /** Football cards as the parent's page lists them; `pool` holds those not owned. */
  cards: { owned: FootballCard[]; pool: FootballCard[] };
  /** Team names of the older career. */
  leagues: string[];
  /** Steps taken in the older career (0 is the yard team). */
  transfers: number;
  /** The older career's transfer window, always null now. */
  transfer: null;
  /** Moves of the older career. */
  clubHistory: { club: string; d: string }[];
  /** The active world. */
  world: World;
  /** Best stars of every retold library story. */
  album: Record<string, number>;
  /** Everything of the reward careers; null until built. */
  rw3: Rw3 | null;
  /** Everything of the games; null until built. */
  g3: G3State | null;
  /** The grade, if it was chosen or came with a copy during this page's life. Stored apart, as `zw_grade`. */
  grade?: number;
  /** The class last taken from the parent's cabinet, 0 for none. A class chosen on a phone stays until the cabinet's
   *  class changes. */
  cabinetGrade?: number;
}

export interface ReadingMeasure {
  /** Local day and month, DD.MM. */
  d: string;
  /** Whole words per minute. */
  wpm: number;
}

interface BankPosition {
  /** Index in the bank. */
  i: number;
  /** UTC date of the last advance, or "". */
  date: string;
}

export interface FeedEntry {
  /** The text shown. */
  t: string;
  /** "+" and the minutes a lesson earned, or "". */
  v: string;
  /** Local day and month, DD.MM. */
  d: string;
}

export interface FootballCard {
  /** Display name; also the card's id. */
  name: string;
  /** "Вратарь", "Защитник", "Полузащитник", "Нападающий"; "" for a card the deck doesn't know. */
  role: string;
  /** Shirt number, "" when none. */
  num: number | '';
  /** "Легенда", "Редкая" or "Обычная". */
  rar: string;
}

// ---------------------------------------------------------------- reward careers

/** The reward careers of both worlds: one progress, told in two ways. */
export interface Rw3 {
  v: 1;
  /** Career points; never spent. */
  pts: number;
  /** Coins; spent in the shop only. */
  coins: number;
  /** Career step 0 to 11, the same in both worlds. */
  step: number;
  /** The child's current club and venue, by name. */
  pick: PerWorld<string>;
  /** The running league season. */
  season: Season;
  /** Cup rounds won towards the next cup; carried from season to season. */
  cup: number;
  /** Every trophy won, in the order won. */
  trophies: Trophy[];
  /** Owned cards of both worlds: id to level 1 to 3 (bronze, silver, gold). */
  cards: Record<string, number>;
  /** Up to 5 best football cards, then up to 5 best stage cards. */
  lineup: string[];
  /** Number of dates with a claimed lesson. */
  days: number;
  /** Local date (YYYY-MM-DD) of the last claimed lesson, or "". */
  lastDay: string;
  /** Lessons claimed on `lastDay`. */
  dayLessons: number;
  /** Coins earned on `lastDay` by lessons and game rounds together. */
  dayCoins: number;
  /** Stars of the last 10 lessons, oldest first. */
  form: number[];
  /** Goals of every tour played. */
  gAll: number;
  /** The open transfer window after a season final, or null. */
  window: TransferWindow | null;
  /** Progress of the transfer ceremony, or null. */
  ritual: Ritual | null;
  /** Summary of the last claimed lesson. */
  last: LastLesson | null;
  /** One-time hints already shown. */
  seen: Record<string, number>;

  // Added later by the shop, the signing and the migration; a missing field counts as empty.

  /** Shop items owned: id to 1. */
  shop?: Record<string, number>;
  /** The celebration worn in each world. */
  cel?: Partial<PerWorld<string>>;
  /** The child's own venue in each world. */
  dream?: Partial<PerWorld<Dream>>;
  /** Shirt number chosen at signing; 10 when missing. */
  num?: number;
  /** Look colour chosen at signing; #E8B23F when missing. */
  look?: string;
  /** Set once older stage cards have become artists. */
  sc?: 1;
}

export interface Season {
  /** Season number, from 1. */
  n: number;
  /** Career step the season is played at. */
  step: number;
  /** Tours played so far, 0 to 10. */
  tour: number;
  /** 16 entries in the fixtures' order: the child, then bots 1 to 15. */
  table: TableRow[];
  /** The child's place when the season began. */
  start: number;
  /** The child's current place. */
  rank: number;
  /** The child's goals in this season's tours. */
  goals: number;
  /** Tours played with 2 or 3 stars. */
  wins: number;
  /** Career points when the season began. */
  pts0: number;
  /** Date of the season final, or null. */
  endedAt: string | null;
}

export interface TableRow {
  /** "me" or "b1" to "b15". */
  id: string;
  /** Matches won, drawn, lost. */
  w: number;
  d: number;
  l: number;
  /** Goals for and against. */
  f: number;
  a: number;
  /** League points. */
  pts: number;
}

export type TrophyKind = 'champ' | 'silver' | 'bronze' | 'bomb' | 'rise' | 'ball' | 'call' | 'cup' | 'ucl';

export interface Trophy {
  k: TrophyKind;
  /** Career step when won. */
  step: number;
  /** Season number when won. */
  s: number;
  /** Local day and month, DD.MM. */
  d: string;
  /** The football club when won, in both worlds. */
  c: string;
}

export interface TransferWindow {
  /** The step the window leads to, or null when the club only renews the contract. */
  next: number | null;
  /** Indices of the open offers. */
  offers: number[];
  /** The child's form at the final, one decimal. */
  form: number;
}

interface Ritual {
  /** Index of the chosen offer, or null for staying. */
  idx: number | null;
  /** Press questions answered, 0 to 2. */
  q: number;
  /** Shirt number. */
  number?: number;
  /** Look colour. */
  look?: string;
}

interface LastLesson {
  stars: number;
  /** Facts told, of how many, and the goals they made. */
  told: number;
  total: number;
  goals: number;
  /** Opponent's id, or null when no tour was played. */
  opp: string | null;
  oppGoals: number | null;
  /** Career points added. */
  pts: number;
  coins: number;
  /** The child's place after and before the lesson. */
  place: number;
  placeBefore: number;
  /** Number of the tour played, 0 when none. */
  tour: number;
  date: string;
}

export interface Dream {
  name: string;
  color: string;
  chant: string;
}

// ---------------------------------------------------------------- games

/** The app's whole memory of the games. */
export interface G3State {
  v: 1;
  /** Last key given to a bank entry. */
  seq: number;
  /** Key of the bank entry made by the latest lesson, or null. */
  cur: number | null;
  /** Rounds earned by lessons, oldest first. */
  bank: BankEntry[];
  /** Counters of one date. */
  day: DayCounters;
  /** The round taken last, until its play begins: an app killed meanwhile gives it back. `k` is 0 for training. */
  coming?: { k: number; gold: boolean };
  /** Mastery and records of each game played. */
  games: Record<string, GameProgress>;
  /** Games opened in each world, in opening order. */
  open: PerWorld<string[]>;
  /** The child's comfort options. */
  comfort: Comfort;
  /** Date of the last «Мастер игры» event, or "". */
  master: string;
  /** Hero of the stage world's games. */
  hero: 'artist' | 'rivodezod';
  /** Theme of the last retold story that has one, or "". */
  theme: string;
  /** Goals by three. */
  goals: GoalTrack;
  /** Items worn per world: slot to item id. */
  eq: PerWorld<Record<string, string>>;
  /** Week card: this week, the last earlier active week, and the Monday of the week whose card was shown last. */
  wk: { cur: WeekRecord | null; prev: WeekRecord | null; seen: string };
  /** What the latest lesson credited, so that its second half credits only the difference. */
  lc: LessonCredit | null;
  /** Photos of the portfolio; the pictures lie in device storage. */
  portfolio: PhotoRow[];
}

/** Rounds earned by one lesson. */
export interface BankEntry {
  /** The entry's key: a round names by it the lesson it was spent from. */
  k: number;
  /** Date of the lesson. */
  d: string;
  /** Stars of the lesson. */
  s: number;
  /** Normal rounds and how many are used. */
  n: number;
  u: number;
  /** Gold rounds and how many are used. */
  g: number;
  ug: number;
  /** Career points and coins the entry's rounds have given. Below 0 if the entry joins several lessons, so that it can
   *  still give all that they had left. */
  p: number;
  c: number;
}

export interface DayCounters {
  /** The date the counters belong to. */
  d: string;
  /** Rounds started, training included. */
  r: number;
  /** Career points given by rounds. */
  p: number;
  /** Coins given by rounds. */
  c: number;
  /** Training rounds started. */
  t: number;
}

/** Counts by medal: none, bronze, silver, gold. */
type MedalCounts = [number, number, number, number];

/** What the child reached in one game. */
export interface GameProgress {
  /** Experience points. */
  x: number;
  /** Normal mode: best score, rounds played, rounds by medal, best medal. */
  b: number;
  p: number;
  m: MedalCounts;
  bm: number;
  /** Feats ever achieved. */
  f: Record<string, 1>;
  /** Gold rounds played. */
  gr: number;
  /** Master mode: rounds by medal, best score, best medal. */
  mM: MedalCounts;
  bM: number;
  bmM: number;
  /** Best medal per trial. */
  t: Record<string, number>;
  /** Last arena granted: "club", "a2", "a3" or "dream". */
  a?: string;
  /** Best medal of a gold round. */
  gm?: number;
  /** Secondary record of the normal mode. */
  r2?: number;
  /** Best match percentage per legend. */
  lg?: Record<string, number>;
  /** Records per round key. */
  k?: Record<string, KeyRecord>;
}

export interface KeyRecord {
  best: number;
  rec2: number | null;
  medal: number;
  /** Name shown for the key. */
  name: string;
}

/** Help after near misses, screen shaking, vibration, reduced motion. */
export type ComfortSwitch = 'assist' | 'shake' | 'vibro' | 'reduced';

/** The games page fills in what is missing. */
export interface Comfort extends Partial<Record<ComfortSwitch, boolean>> {
  /** Speed of the games: 1, 0.85 or 0.7. */
  speed: number;
  assist: boolean;
  /** Volumes from 0 to 1. */
  vol?: { music?: number; sfx?: number; voice?: number };
}

interface GoalTrack {
  /** Number of the current set, from 0 without end. */
  n: number;
  /** Progress and done flags of its three goals. */
  p: [number, number, number];
  d: [number, number, number];
  /** Items earned by goals, in the order earned. */
  got: string[];
}

export interface WeekRecord {
  /** The week's Monday, YYYY-MM-DD. */
  w: string;
  /** Flags of the days with a lesson, Monday first. */
  d: number[];
  /** Lessons, wins and goals (`LessonResult`). */
  m: number;
  v: number;
  f: number;
  /** Best stars and the story that first reached them. */
  s: number;
  sid: string;
  /** Records beaten and gold medals won in games. */
  r: number;
  au: number;
  /** Mastery levels reached, "game:level". */
  lv: string[];
}

export interface LessonCredit {
  /** Stars. */
  s: number;
  /** 1 for a win. */
  w: number;
  /** Facts told, as goals. */
  f: number;
  /** 1 for a comeback: a better second half, or 3 stars at once. */
  c: number;
  /** 1 when a card was raised, or when all are gold and none can rise. */
  u: number;
}

export interface PhotoRow {
  id: string;
  game: string;
  /** "cover", "painting" or "look". */
  kind: string;
  /** Medal, score, gold round and mode of the round. */
  m: number;
  s: number;
  gold: boolean;
  mode: string;
  /** The round's record key and its name. */
  key: string | null;
  kn: string;
  /** Local date, or "". */
  d: string;
  /** Time of the photo in milliseconds. */
  t: number;
  /** Size in pixels and bytes. */
  w: number;
  h: number;
  b: number;
}
