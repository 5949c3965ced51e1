import type { Garment } from './figure';

/** The layers of a football hero's sheet. */
export const FOOTBALL_ITEMS: Record<string, Garment[]> = {
  boots: ['boots'],
  socks: ['socks'],
  laces: ['laces'],
  band: ['band'],
};

/** Those whose goals are filmed: the skin as it is, the hair for the game to dye. */
export const SCORERS: Record<string, Garment[]> = {
  tan: ['tan'],
  short: ['wig'],
  ponytail: ['wig', 'ponytail'],
  buns: ['wig', 'buns'],
  curls: ['wig', 'curls'],
};
