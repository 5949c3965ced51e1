// What stands around the goal, in metres.

/** The stand wall and the boards behind the goal. */
export const BZ = 11;
/** The basket: height of its rim, radius of its opening. */
export const RIM = 0.85;
export const BKR = 0.6;
/** Width of the joint zone at each end of the bar. */
export const JOINT = 0.35;
/** The wall of mannequins: distance from the ball, half-width, height, and where the three stand. */
export const WALLD = 9.15;
export const WALLW = 0.9;
export const WALLH = 1.85;
export const WALLO = [-0.6, 0, 0.6] as const;
/** Radius of a ring in the top corner. */
export const RINGR = 0.42;
