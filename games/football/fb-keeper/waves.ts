// The waves of each mode, and the characters of their strikers.

export interface Wave {
  /** Shots. */
  n: number;
  /** A home spot for each player, in metres. */
  team: readonly (readonly [x: number, z: number])[];
  /** Seconds: the true pose shows, the ball flies, the scene rests after a save. */
  tell: number;
  T: number;
  res: number;
  /** Chances of curl, of a ricochet off the defender, of a fake wind-up. */
  curve: number;
  ric: number;
  fake: number;
  /** How many crosses: at 1 the second shot is one, at 2 the fourth too. */
  cross: number;
  /** The defender stands before the goal; a forward parry leaves a rebound; shots begin with a pass. */
  def: boolean;
  reb: boolean;
  pass: boolean;
  boss: boolean;
}

const PLAIN = { curve: 0, ric: 0, fake: 0, cross: 0, def: false, reb: false, pass: false, boss: false };
const BOSS: Wave = { ...PLAIN, n: 1, team: [[0, 11]], tell: 0.32, T: 0.46, res: 1.4, boss: true };

const WV: readonly Wave[] = [
  { ...PLAIN, n: 3, team: [[0.4, 11.5]], tell: 0.55, T: 0.9, res: 1 },
  {
    ...PLAIN,
    n: 4,
    team: [
      [-3.6, 13],
      [3.8, 12.2],
    ],
    tell: 0.45,
    T: 0.65,
    res: 0.95,
    curve: 0.5,
    pass: true,
  },
  {
    ...PLAIN,
    n: 5,
    team: [
      [-5, 12],
      [0.4, 15.5],
      [5, 11.6],
    ],
    tell: 0.36,
    T: 0.56,
    res: 0.9,
    curve: 0.3,
    pass: true,
    ric: 0.4,
    def: true,
    reb: true,
  },
  BOSS,
];

const tune = (w: Wave, o?: Partial<Wave>): Wave => ({ ...w, ...o });
const tuned = (...changes: Partial<Wave>[]): Wave[] => WV.map((w, i) => tune(w, changes[i]));

const MASTERLY = tuned(
  { tell: 0.45, T: 0.76, curve: 0.3 },
  { tell: 0.36, T: 0.58, curve: 0.6, ric: 0.35, def: true, reb: true, cross: 1 },
  { tell: 0.3, T: 0.5, curve: 0.45, ric: 0.5, fake: 0.3, cross: 2 },
  { tell: 0.28, T: 0.4 },
);
const CROSSES = tuned({}, { cross: 1 }, { fake: 0.3, cross: 1 });
const RICOCHETS = tuned({}, { def: true, ric: 0.5, reb: true }, { ric: 0.6, fake: 0.3 });
const CANNONS = [tune(BOSS, { n: 10, tell: 0.34, T: 0.48, res: 1 })];

export interface Config {
  waves: readonly Wave[];
  /** Fewest and most ricochets in a wave that has any. */
  ricMin: number;
  ricCap: number;
  /** Every shot goes to a side. */
  corners: boolean;
}

/** `trial` counts from 1; 0 is no trial. */
export function configOf(master: boolean, trial: number): Config {
  const waves = master ? MASTERLY : ([WV, CROSSES, CROSSES, CROSSES, RICOCHETS, CANNONS][trial] ?? WV);
  const [ricMin, ricCap] = trial === 4 ? [2, 3] : [1, 2];
  return { waves, ricMin, ricCap, corners: trial === 3 };
}

export const hasCrosses = ({ waves }: Config): boolean => waves.some((wave) => wave.cross > 0);

export interface Character {
  id: 'power' | 'trick' | 'tech' | 'sniper' | 'rookie';
  /** Factors of the wave's times. */
  tell: number;
  T: number;
  /** Added to the wave's chance of curl. */
  curve: number;
  /** Chances: of a high shot, of a fake, that a centre shot goes to a side, that any shot goes to the centre. */
  hi: number;
  fake?: number;
  corner?: number;
  center?: number;
}

export const CHS: readonly Character[] = [
  { id: 'power', tell: 1, T: 0.9, curve: -0.3, hi: 0.62 },
  { id: 'trick', tell: 1, T: 1, curve: 0.1, hi: 0.45, fake: 0.35 },
  { id: 'tech', tell: 1.05, T: 1.04, curve: 0.45, hi: 0.45, corner: 0.7 },
  { id: 'sniper', tell: 0.85, T: 0.97, curve: 0, hi: 0.3, corner: 0.7 },
  { id: 'rookie', tell: 1.12, T: 1.03, curve: -0.3, hi: 0.4, center: 0.2 },
];
export const ROOKIE = 4;
