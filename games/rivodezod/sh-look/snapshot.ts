// What a replay and a record's ghost keep of a round.
import { assign, isRecord } from '../../../shared/values';
import { variant } from './catalogue';
import { evalLook, lookOf, wornIn } from './judging';
import { eqMask, type Hero, ringOf, type Studio } from './studio';
import { WISH } from './tables';

export interface Snap extends Pick<Hero, 'x' | 'y' | 'sc' | 'rot' | 'jy' | 'sx' | 'sy' | 'pi'> {
  mir: number;
  /** How far the ring has closed, −1 without one, and the mark's index. */
  u: number;
  i: number;
  /** 0 in the dressing room, 1 on the podium. */
  ph: number;
}

export interface GhostSnap {
  /** A bit for each worn cell. Neither it nor `p` may be read from an interpolated snapshot. */
  e: number;
  /** The hero's place in shares of the screen, and 1 on the podium. */
  x: number;
  y: number;
  p: number;
}

export function snapOf(s: Studio): Snap {
  const { x, y, sc, rot, jy, sx, sy, tw, pi, mir } = s.shur;
  return {
    x,
    y,
    sc,
    rot,
    jy,
    sx: sx * tw,
    sy,
    pi,
    mir: +mir,
    u: ringOf(s) ?? -1,
    i: s.pod?.i ?? -1,
    ph: s.pod ? 1 : 0,
  };
}

export const ghostOf = (s: Studio): GhostSnap => ({
  e: eqMask(s),
  x: s.shur.x / s.at.W,
  y: s.shur.y / s.at.H,
  p: s.pod ? 1 : 0,
});

/**
 * The clothes of a record, each by its name and colour. Cells of the rail would not do: the rail that the record's seed
 * deals today may be another theme's.
 */
export const clothesOf = (s: Studio) => wornIn(s.eq).map(({ kind, fam, goldV }) => ({ id: kind, fam, gold: !!goldV }));

/** Sets the stage for a record's replay: the podium, and the hero in the stored clothes. */
export function restage(s: Studio, stored: unknown): void {
  const clothes = (Array.isArray(stored) ? stored.filter(isRecord) : []).flatMap((row) => {
    const it = s.M.byId.get(String(row.id));
    if (!it) return [];
    const fam = WISH.find((one) => one === row.fam);
    return fam && (fam !== it.fam || row.gold) ? variant(it, fam, !!row.gold) : it;
  });
  const eq = lookOf(clothes);
  assign(s, { phase: 'podium', eq, ev: evalLook(eq, s.theme, null, s.CFG) });
  for (const [i, judge] of s.judges.entries()) assign(judge, { ...s.at.seats[i]!, k: 1.15 });
}
