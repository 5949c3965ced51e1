import type { Garment } from './figure';

/** The layers of a football hero's sheet. */
export const FOOTBALL_ITEMS: Record<string, Garment[]> = {
  boots: ['boots'],
  socks: ['socks'],
  laces: ['laces'],
  band: ['band'],
};
