// Lengths, rates and the time table of a round. Lengths are scene units (800 are the screen's height at zoom 1, y grows
// downward), angles radians: 0 hangs straight down, positive is forward, towards the next trapeze.
// Flight seconds run slower than the swing's: the child needs time to see the meeting.

export const K = {
  /** Height of the truss all trapezes hang from. */
  PY: 178,
  /** From the pivot to the bar; a catcher's hands hang as far. */
  L: 140,
  /** From the hands to the body's centre. */
  BODY: 52.8,
  /** From the pivot to the centre of a hanging body. */
  RC: 0,
  /** From the pivot to the catcher's knees: measured on the catcher's picture. */
  LC: 55,
  /** Period of a small swing, its rate, and the rate squared: the pull of gravity. */
  T: 2.4,
  W0: 0,
  W02: 0,
  /** Push of a held finger on the way forward, and its share on the way back. */
  PUMP: 1.35,
  PUMP_BACK: 0.4,
  DRAG: 0.06,
  DLIN: 0.02,
  /** Gravity in flight; share of the swing's speed that a flight begins with; flight seconds in a second of physics. */
  GF: 680,
  KV: 1,
  AIR: 0.78,
  /** Height of the net. */
  NETY: 560,
  /** The angle by which the bar is drawn back on the platform. */
  START: (50 * Math.PI) / 180,
  /** Reach of a catch. */
  R0: 28,
  /** Flight seconds of a somersault. The hands are free when less than `OPEN_TOL` radians are left to turn. */
  FLIP_T: 0.28,
  OPEN_TOL: 0.3,
  /** Share of the flight's speed that the swing keeps. */
  CATCH_KEEP: 0.9,
  /** A slower bar is not let go. */
  OM_JUMP: 0.35,
  /** Distance of the next rig, times its own factor and RC. */
  DN: 1.32,
  /** The chain multiplies the points for somersaults by this at most. */
  CHAIN_CAP: 2,
  /** The round's time table in seconds: swinging bars, catchers, the last catcher, the end. */
  WAVE2: 14,
  WAVE3: 31,
  FINAL: 46,
  ROUND: 58,
  /** A moving rig swings at least this many times as fast as the hero. */
  WMUL: 1.3,
};

/** Works out what follows from the rest; again for every round, so that a bench may try other values. */
export function derive(): void {
  K.RC = K.L + K.BODY;
  K.W0 = (2 * Math.PI) / K.T;
  K.W02 = K.W0 ** 2;
}
derive();

export const waveAt = (t: number): 0 | 1 | 2 => (t < K.WAVE2 ? 0 : t < K.WAVE3 ? 1 : 2);
