// The arena's measures and the match's tables. x runs from the left board to the right one, y up from the grass;
// times are seconds of play, speeds units a second.

/** The scores for the medals. */
export const TH = { bronze: 1200, silver: 2500, gold: 2800 };
/** The end of the match, the latest end after a goal's pause, and the start of the final phase. */
export const T_END = 57;
export const T_LATEST = 58.6;
export const FINAL_T = 47;

/** The arena's width; a goal's depth and the height of its crossbar. */
export const AW = 375;
export const GW = 40;
export const GH = 122;
/** Radii of the ball and the crossbar. */
export const BR = 13.5;
export const BAR = 3.5;
/** Gravity on players and on the ball. */
export const PG = 1500;
export const BGR = 1000;
/** Full running speed, a jump's take-off speed, and the factor on every kick and header. */
export const RUN = 205;
export const JUMP = 560;
export const KS = 0.95;

/** A player is three circles: their heights above the feet and their radii. */
export const HEADY = 85;
export const HEADR = 20;
export const BODYY = 48;
export const BODYR = 18;
export const LEGY = 16;
export const LEGR = 12;
/** The head is carried so far before the feet. */
export const HEADX = 9;
/** A player's height, and the limits of his x. */
export const PH = 102;
export const P_MIN = 24;
export const P_MAX = 351;

/** Arena units to a pixel of a sheet. */
export const SC0 = 0.72;
/** How much higher the far post stands when the goal's picture is missing and code draws it. */
export const DZ = 15;

export const PTS = {
  goal: 50,
  steal: 200,
  block: 25,
  perfect: 20,
  counter: 50,
  clear: 50,
  knock: 30,
  volley: 50,
  final: 50,
};

/** How the rival plays. */
export interface Wave {
  /** When it begins. */
  t: number;
  /** Running speed as a share of `RUN`. */
  spd: number;
  /** Mean time between decisions. */
  react: number;
  /** Chance to jump at a high ball. */
  jump: number;
  /** Length of the wind-up before a kick. */
  windup: number;
  /** Factors on a kick's speed and on its aiming error. */
  power: number;
  err: number;
  /** Chance that a wind-up is a feint. */
  feint: number;
  /** Time between cannons; 0 for none. */
  cannon: number;
  /** How readily he presses, and how readily he defends. */
  aggr: number;
  back: number;
  /** The banner that announces it. */
  word?: string;
}

export const WAVES: readonly Wave[] = [
  {
    t: 0,
    spd: 0.5,
    react: 0.55,
    jump: 0,
    windup: 0.8,
    power: 0.7,
    err: 0.3,
    feint: 0,
    cannon: 0,
    aggr: 0.25,
    back: 0.35,
  },
  {
    t: 15,
    spd: 0.78,
    react: 0.34,
    jump: 0.45,
    windup: 0.55,
    power: 0.8,
    err: 0.18,
    feint: 0.2,
    cannon: 0,
    aggr: 0.5,
    back: 0.7,
    word: 'Темп!',
  },
  {
    t: 38,
    spd: 0.9,
    react: 0.26,
    jump: 0.6,
    windup: 0.46,
    power: 0.9,
    err: 0.1,
    feint: 0.28,
    cannon: 5.5,
    aggr: 0.62,
    back: 0.85,
    word: 'Финал!',
  },
];

/** What a club's way of playing adds to every wave. */
export interface Style extends Pick<Wave, 'aggr' | 'jump' | 'spd' | 'back'> {
  id: string;
}

export const STYLES: readonly Style[] = [
  { id: 'def', aggr: -0.12, jump: 0.1, spd: 0, back: 0.1 },
  { id: 'att', aggr: 0.15, jump: 0, spd: 0.05, back: -0.1 },
  { id: 'jump', aggr: 0, jump: 0.22, spd: 0, back: 0 },
];

/** The rival charges a cannon for so long. */
export const FOE_CHARGE = 0.95;
