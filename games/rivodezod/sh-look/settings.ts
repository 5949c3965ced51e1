// What is fixed for one round: its mode, its place, its themes and its rail.

import { hashN } from '../../../shared/clubs';
import { KOMETA, NEON, type Thing } from '../../../shared/wardrobe';
import type { Ctx, Round, Trial } from '../../kit/contract';
import { type Catalogue, type Item, onTheme } from './catalogue';
import { evalLook, type Judging, topLooks } from './judging';
import { genRail, ownedOf, placeOwned, type Rail, secretsOf } from './rail';
import { STORY, type Theme } from './tables';

export interface Settings {
  /** Id of the trial, or "". */
  TID: string;
  /** Seconds of dressing at which the delivery comes, the pedestal lights up, and the podium begins by itself. */
  W2T: number;
  W3T: number;
  BUILD: number;
  /** Factor of the rings' closing time. */
  RINGK: number;
  /** The rail shows every thing's tags, and the podium its hint. */
  TAGS: boolean;
  /** The jury's sheet is there; the child wants less motion. */
  JUR: boolean;
  RED: boolean;

  /** Kind of the venue. Without one `VK` is "club", and `VBG` is null: the usual stage is shown. */
  VK: string;
  VBG: string | null;
  DREAM: Round['dream'];
  /** Text of the neon sign. */
  SIGN: string;

  /** The bought bow, the colours of the bought trail, and what mastery has opened: sparkles and a celebration. */
  CELID: string | null;
  TRAIL: string[] | null;
  FX2: boolean;
  CEL: boolean;

  M: Catalogue;
  theme: Theme;
  theme2: Theme | null;
  /** The star friend's name, and the kind of the thing that the friend puts on the pedestal. */
  CAP: string;
  STY: string | null;
  rail: Rail;
  /** The child's own things by kind. */
  OWN: Map<string, Item>;
  CFG: Judging;
}

/** The bows of the sets are danced as plain ones. */
const SET_BOWS: Record<string, string> = {
  's-molniya-cel': 's-cel-jump',
  's-kometa-cel': 's-cel-spin',
  's-siyanie-cel': 's-cel-heart',
};
const TRAILS: Record<string, string[]> = {
  's-molniya-trail': ['#ffd84a', '#fff6a0'],
  's-kometa-trail': [KOMETA, '#bfe1ff'],
  's-neon-light': [NEON, '#7dfff0'],
} satisfies Record<Thing<'s', 'trail' | 'light'>, string[]>;

/** The same friend always brings the same thing for a theme, and never gives its secret away. */
function stylistItem({ captain }: Round, name: string, M: Catalogue, theme: Theme, th2: Theme | null): string | null {
  if (captain?.move && M.byId.has(captain.move)) return captain.move;
  const secrets = secretsOf(theme, th2).flat();
  const pool = M.items.filter((it) => onTheme(it, theme) && !secrets.includes(it.id));
  return pool[hashN(captain?.id || captain?.name || name) % pool.length]?.id ?? null;
}

/**
 * Whether a look with the highest marks on this rail meets all of the trial's conditions. In the trial `blitz` the
 * pedestal lights up too late, so its thing is left out.
 */
function canBeWon({ id, conds }: Trial, { cells, rare, wish, cov }: Rail, theme: Theme): boolean {
  const cfg = { sec: secretsOf(theme, null), cov };
  const looks = topLooks(id === 'blitz' ? cells : [...cells, rare], theme, wish, cfg);
  return looks.some((eq) => conds.every((cond) => cond.test({ ...evalLook(eq, theme, wish, cfg), exit: 19 })));
}

/** `tint`: things can be recoloured on this device. */
export function settingsOf(ctx: Ctx, round: Round, M: Catalogue, tint: boolean): Settings {
  const { rng, params } = ctx;
  const { look, venue, captain } = round;
  const master = round.mode === 'master';
  const TID = round.trial?.id ?? '';

  const wanted = TID === 'set' ? 'rock' : (STORY[round.theme ?? ''] ?? params.look);
  // Always drawn: the later draws must not depend on where the theme came from.
  const drawn = rng.pick(M.themes);
  const theme = M.themes.find((one) => one === wanted) ?? drawn;
  const theme2 = master && M.themes.length > 1 ? rng.pick(M.themes.filter((one) => one !== theme)) : null;

  const CAP = captain?.short || captain?.name || params.cap || '';
  const STY = CAP ? stylistItem(round, CAP, M, theme, theme2) : null;
  const OWN = ownedOf(look.items, M, tint);
  // Some rails of these trials can't be won.
  let rail: Rail;
  let deals = 0;
  do {
    rail = genRail(rng, theme, M, { th2: theme2, rare: STY, tint, gold: round.gold });
    placeOwned(rail, OWN, theme, theme2);
  } while (/^(blitz|wish|set)$/.test(TID) && !canBeWon(round.trial!, rail, theme) && ++deals < 30);

  const VBG = venue?.kind ?? params.vk ?? null;
  const DREAM = round.arena === 'dream' ? round.dream : null;
  return {
    TID,
    ...(master ? { W2T: 10, W3T: 21, BUILD: 36 } : { W2T: 14, W3T: 28, BUILD: 45 }),
    RINGK: master ? 0.75 : TID === 'runway' ? 0.85 : 1,
    TAGS: !master && !TID,
    JUR: ctx.gfx.has('sh-jury'),
    RED: ctx.settings.reduced,
    VK: VBG ?? 'club',
    VBG,
    DREAM,
    SIGN: DREAM?.name || venue?.name || '',
    CELID: SET_BOWS[look.cel ?? ''] ?? look.cel,
    TRAIL: look.items.map((item) => TRAILS[item]).find(Boolean) ?? null,
    FX2: look.fx2 || params.fx2 === '1',
    CEL: look.celebrate || params.cel === '1',
    M,
    theme,
    theme2,
    CAP,
    STY,
    rail,
    OWN,
    CFG: { th2: theme2, sec: secretsOf(theme, theme2), cov: rail.cov, strict: master, overN: master ? 2 : 3 },
  };
}
