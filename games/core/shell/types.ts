// What the shell, the progress model, the screens and the heads-up display offer to each other
// and to the engine. The contract with the games (Round, Ctx, Instance …) stands in games/kit/contract/.
import type {
  ApplyFields,
  ArenaId,
  Award,
  Captain,
  Club,
  GoalsView,
  HeroId,
  HostBudget,
  HostGame,
  HostToday,
  LevelRecord,
  PhotoFields,
  RoundMode,
  Unlock,
  Venue,
} from '../../../shared/bridge';
import type { Comfort, World } from '../../../shared/child-state';
import type { DayCounts, DeviceLesson, DeviceRecord } from '../device';
import type {
  AlmostOptions,
  BannerOptions,
  ClipFrame,
  Ctx,
  Display,
  GameDef,
  GhostRecord,
  InputEntry,
  Instance,
  LoopHandle,
  RegisteredGame,
  Round,
  Settings,
  Snapshot,
  Thresholds,
} from '../types';

// ── Worlds and the manifest ─────────────────────────────────────────────────

export interface ManifestEntry {
  id: string;
  world: World | 'any';
  /** Path of the game's script without its ending. */
  file: string;
  /** Shown until the game has registered its own title. */
  name: string;
  icon?: string;
  debug?: boolean;
}

// ── Progress model ──────────────────────────────────────────────────────────

/** A granted round. */
export interface Spent {
  gold: boolean;
  /** The round's number within its lesson. */
  index: number;
  mode: RoundMode;
  arena: ArenaId | 'gold';
  /** No round is left after this one; in training, no other training round. */
  last?: boolean;
}

interface BudgetView extends Omit<HostBudget, 'gold'> {
  gold: boolean;
  goldN?: number;
}

export type GameView = Omit<HostGame, 'arena'> & { arena?: ArenaId; level: LevelRecord };

/** What the progress model is told about a finished round. */
export type ApplyOptions = Partial<Omit<ApplyFields, 'game' | 'score' | 'medal' | 'feats' | 'conds'>>;

export interface Lesson {
  /** Stars of the retelling, 1 to 3. */
  grade: number;
  normal: number;
  gold: boolean;
  usedNormal: number;
  goldN?: number;
}

/** What the standalone progress model reaches of the device record. */
export interface MetaLink {
  /** Starts new counters when the calendar day has changed. */
  rollDay(): DayCounts;
  readonly m: DeviceRecord;
  /** The current lesson. */
  c: DeviceLesson | null;
}

/** Device settings, levels, budget, progress and awards: the same operations inside the app and alone. */
export interface Meta {
  _p: MetaLink;
  /** False once a read or write of the device record has failed. */
  storage: boolean;
  host?: boolean;
  /** Settles when the model can be read. */
  ready: Promise<void>;
  /** The phone's own way back, told by the app. */
  onBack?: () => void;
  CAP: {
    lessonPoints: number;
    dayPoints: number;
    lessonCoins: number;
    dayCoins: number;
    dayRounds: number;
    roundLessons: number;
  };
  LEVELS: readonly number[];
  UNLOCKS: readonly Unlock[];
  OPEN: Record<'fx2' | 'a2' | 'trials' | 'ghost' | 'celebrate' | 'a3' | 'master', number>;
  COMFORT: readonly (keyof Comfort)[];

  arenas(level: number): ArenaId[];
  frame(level: number): '' | 'bronze' | 'silver' | 'gold';
  roundOpts(level: number, mode?: string | null, arena?: string | null): { mode: RoundMode; arena: ArenaId };
  level(xp: number): LevelRecord;

  load(): unknown;
  save(): void;
  state(): DeviceRecord;
  reset(): void;
  settings(): Settings | null;
  setSetting<K extends keyof Settings>(key: K, value: Settings[K]): void;
  setComfort(changes: Partial<Comfort>): Promise<unknown>;
  ghost(id: string, mode: string): GhostRecord | null;
  saveGhost(id: string, mode: string, record: GhostRecord): boolean;
  ghostOn(id: string, value?: boolean): boolean;
  mark(kind: 'seen' | 'cap', key: string, value?: string | number): string | number | undefined;
  introSeen(id: string): number;
  markIntro(id: string): void;

  budget(): BudgetView;
  lesson(): Lesson | null;
  newLesson(grade: number): Lesson | null;
  tempLesson(grade: number): Lesson | null;
  today(): HostToday & { totals?: DeviceRecord['totals'] };
  isOpen(id: string): boolean;
  catalog(): string[];
  game(id: string): GameView;
  club(): Club | null;
  venue(): Venue | null;
  dream(): { name: string; color: string } | null;
  theme(): string | null;
  captain(): Captain | null;
  look(): { items: string[]; cel: string | null };
  unlocks(): { players: string[] };
  trainLeft(): number;
  oldRounds(): number;
  goals(): GoalsView | null;
  fresh(): string[];
  hero(): HeroId;
  setHero(hero: HeroId): void;
  spend(forceGold: boolean, id: string, ask: Pick<LaunchOptions, 'mode' | 'arena'>): Promise<Spent | null>;
  /** Gives the round spent last back, because it wasn't played. Settles when the budget has it again. */
  giveBack(): Promise<unknown>;
  apply(id: string, result: Result, options: ApplyOptions): Promise<Award>;
}

// ── A running round ─────────────────────────────────────────────────────────

/** The finish result as the shell judged it. */
export interface Result {
  score: number;
  medal: number;
  feats: string[];
  stats: Record<string, unknown>;
  /** True when a best-moment clip was captured. */
  highlight: true | null;
  /** Which of the three conditions a trial round met. */
  conds: boolean[] | null;
  match: number | null;
}

export type Phase = 'intro' | 'play' | 'end' | 'poster' | 'replay' | 'error';

export interface Photo extends Pick<PhotoFields, 'kind' | 'w' | 'h' | 'mime' | 'bytes' | 'data'> {
  sent: boolean;
}

/** The round on the stage. */
export interface Run {
  def: RegisteredGame;
  round: Round;
  ctx: Ctx;
  /** What the game's `create` returned. */
  inst: Instance;
  phase: Phase;
  icon: string;
  title: string;
  /** The last score the heads-up display showed. */
  score: number;
  /** Percent that decide the medal in place of the score; null in every other round. */
  merit: number | null;
  /** Help after near misses, 0 to 0.2; off for good once the score reaches bronze. */
  assist: number;
  assistOff: boolean;
  /** Near misses so far, and the page's time of the last. */
  almosts: number;
  lastAlmost: number;
  /** Game time played: the games' clock. */
  playSec: number;
  /** Page's time in ms at which play began, the length of all pauses, and when the present one began. */
  t0: number;
  pausedMs: number;
  paused: boolean;
  pauseAt: number;
  /** Sounds to stop when the round is torn down. */
  loops: LoopHandle[];

  /** Best moment: the last 10 seconds of scenes, the pending moment and the captured clip. */
  rec: ClipFrame[];
  recLast: number;
  mark: { t: number; w: number; done: boolean } | null;
  clip: ClipFrame[] | null;
  /** Weight of the captured moment: only one of at least this weight replaces it. */
  clipW: number;
  replaying: Replaying | null;

  /** Record ghost: this round's own recording, and the race against the stored one. */
  grec: { score: [number, number][]; snaps: [number, Snapshot][]; last: number } | null;
  /** Seconds since the ghost's chip was updated; the ghost has been ahead; the child has passed it. */
  gT: number;
  gAhead: boolean;
  gPassed: boolean;
  /** First of the ghost's touches that may still show. */
  gTouch: number;

  /** What the game named with `ctx.key`. */
  key?: string;
  keyName?: string;
  photos: Photo[];
  /** The round's touches, for its ghost. */
  input: InputEntry[];
  /** Known once the game has finished, and once the award has come. */
  result: Result | null;
  award: Award | null;
  /** Play time without pauses. */
  playMs: number;
  /** This round reached the day's cap of coins. */
  coinsCapped: boolean;
  onScore(score: number): void;
  noteAlmost(): void;
}

interface Replaying {
  clip: ClipFrame[];
  from: number;
  to: number;
  start: number;
  frame: number;
  stop(): void;
}

export interface StageNodes {
  app: HTMLElement;
  hub: HTMLElement;
  hubOver: HTMLElement;
  stage: HTMLElement;
  strip: HTMLElement;
  shake: HTMLElement;
  bg: HTMLElement;
  canvas: HTMLCanvasElement;
  flash: HTMLElement;
  hud: HTMLElement;
  fx: HTMLElement;
  over: HTMLElement;
  loader: HTMLElement;
}

export interface LaunchOptions {
  mode?: RoundMode;
  arena?: ArenaId;
  gold?: boolean;
}

export interface Shell {
  init(): void;
  inGame(): boolean;
  nodes(): StageNodes;
  thresholds(def: GameDef, round: Pick<Round, 'mode' | 'legend'>): Thresholds;
  legends(def: GameDef, level: number, best?: Record<string, number>): { open: number[]; best: Record<string, number> };
  keyRec(run: Run | null): { best: number; rec2: number | null; medal: number; name: string } | null;
  setWorld(id: string): void;
  resize(qualityChange?: boolean): void;
  entry(id: string): ManifestEntry | null;
  ensureGame(id: string): Promise<RegisteredGame | null>;
  launch(id: string, options?: LaunchOptions): Promise<void>;
  showRecord(id: string): Promise<boolean>;
  playReplay(done: () => void, big?: number): void;
  /** Ends a round that can't be played now, and gives it back. */
  postpone(run: Run): void;
  /** All that was painted beforehand is lost. */
  wiped(): void;
  pause(): void;
  resume(): void;
  next(): void;
  home(): void;
  comfort(): void;
}

// ── Heads-up display and screens ────────────────────────────────────────────

export interface Hud extends Display {
  record: number;
  th: Thresholds | null;
  visible: boolean;
  passed: boolean;
  dotStates: number[];
  n?: HudNodes;
  build(def: GameDef, round: Round): void;
  show(): void;
  hide(): void;
  updateGoal(): void;
  ghost(score: number, mine: number, passed: boolean): void;
}

export interface HudNodes {
  score: HTMLElement;
  rec: HTMLElement;
  recN: HTMLElement;
  goal: HTMLElement;
  goalImg: HTMLImageElement;
  dots: HTMLElement;
  prog: HTMLElement;
  progBar: HTMLElement;
  ghost: HTMLElement | null;
}

export interface Screens {
  init(nodes: Pick<StageNodes, 'hud' | 'fx' | 'over' | 'hubOver'>): void;
  clearOverlay(): void;
  banner(text: string, options?: BannerOptions): void;
  almost(options?: AlmostOptions): void;
  goldFlash(): void;
  intro(run: Run): Promise<void>;
  drawGhost(g: CanvasRenderingContext2D): void;
  ghostActive(): boolean;
  mascot(mood: 'dance' | 'joy' | 'sad'): HTMLElement | null;
  show(run: Run, award: Award): void;
  trainEnd(run: Run): Promise<'next' | 'home'>;
  replayLabel(on: boolean, big?: number): void;
  note(text: string, ms?: number): void;
  noBudget(host?: HTMLElement): Promise<'home'>;
  /** The round's pictures have not come. */
  later(): Promise<'home'>;
  /** `burns`: whoever leaves loses the round, and is warned. */
  pause(options?: { calibrate?: boolean; burns?: boolean }): Promise<'resume' | 'home'>;
  error(message: string): void;
  calibrate(root?: HTMLElement): Promise<number>;
  /** The award poster (../poster). */
  poster(run: Run, award: Award): Promise<'next' | 'home'>;
  drawPosterFx(): void;
}
