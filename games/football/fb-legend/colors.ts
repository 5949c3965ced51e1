export const GOLD = '#ffd23f';
export const WHITE = '#ffffff';
export const CYAN = '#3ee6ff';
export const CORAL = '#ff6b4a';
export const GREEN = '#3ddc84';
/** The turbo take's colour, and the lighter one of its words. */
export const PINK = '#ff3fb4';
export const ROSE = '#ff7ad1';
/** Below the film. */
export const NIGHT = '#060b18';
