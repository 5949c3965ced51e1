// Checks a stored rewards record once, when it is loaded: screens put its numbers, kinds and colours into markup as
// they are.

import type { Rw3, TransferWindow, Trophy, TrophyKind } from '../../../shared/child-state';
import type { Saved } from '../../../shared/progress';
import { isNumber, isRecord, shaped, shapedRows } from '../../../shared/values';
import { rw3Default, rw3NewSeason, rw3Row } from './record';
import { RW3_STEPS } from './tables';

const KINDS: readonly TrophyKind[] = ['champ', 'silver', 'bronze', 'bomb', 'rise', 'ball', 'call', 'cup', 'ucl'];
const TROPHY: Trophy = { k: 'cup', step: 0, s: 1, d: '', c: '' };

const isStep = (x: unknown): boolean => isNumber(x) && x in RW3_STEPS.football;
const isColor = (x: unknown): boolean => typeof x === 'string' && /^#[0-9a-f]{6}$/i.test(x);

/** A part that is lost or of another kind begins anew; all the rest stays as it was stored. */
export function rw3Repaired(saved: Saved): Rw3 {
  // `shaped` fills in missing fields. It must not add the first three cards to a collection that is still there.
  const rw = shaped(saved, { ...rw3Default(), ...(isRecord(saved.cards) && { cards: {} }) });
  if (!isStep(rw.step)) rw.step = 0;

  const fresh = rw3NewSeason(rw.season.n, rw.step, rw.pts);
  const table = shapedRows(rw.season.table, rw3Row('', 0));
  const whole =
    table.length === fresh.table.length && fresh.table.every((row) => table.some(({ id }) => id === row.id));
  rw.season = whole && isStep(rw.season.step) ? { ...rw.season, table } : fresh;

  rw.trophies = shapedRows(rw.trophies, TROPHY).filter(({ k, step }) => KINDS.includes(k) && isStep(step));
  rw.cards = Object.fromEntries(Object.entries(rw.cards).map(([id, level]) => [id, isNumber(level) ? level : 1]));
  rw.lineup = rw.lineup.filter((id) => typeof id === 'string');
  rw.form = rw.form.filter(isNumber);

  const market = isRecord(rw.window) ? shaped<TransferWindow>(rw.window, { next: null, offers: [], form: 0 }) : null;
  rw.window = market && {
    ...market,
    next: isStep(market.next) ? market.next : null,
    offers: market.offers.filter(isNumber),
  };
  rw.ritual = isRecord(rw.ritual) ? shaped(rw.ritual, { idx: null, q: 0 }) : null;
  if (rw.ritual) {
    if (!isNumber(rw.ritual.idx)) rw.ritual.idx = null;
    if (!isNumber(rw.ritual.number)) delete rw.ritual.number;
    if (!isColor(rw.ritual.look)) delete rw.ritual.look;
  }
  if (!isRecord(rw.last)) rw.last = null;
  for (const key of ['shop', 'cel', 'dream'] as const) if (!isRecord(rw[key])) delete rw[key];
  if (!isNumber(rw.num)) delete rw.num;
  if (!isColor(rw.look)) delete rw.look;
  return rw;
}
