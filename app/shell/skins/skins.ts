// The two worlds are skins over one engine: words, small pictures and colours. Everything world-dependent is read
// through `W2` at the moment it is drawn.

import type { PerWorld } from '../../../shared/child-state';
import { RW3_TXT } from '../../content/careers';
import { SC_SHELF, SC_STORY } from '../album/pictures';
import { SC_FB_HAPPY, SC_FB_WAIT, SC_STAGES } from '../pet/pictures';
import { state } from '../record/state';
import { HALL, SHOT, SKY, SONG } from '../scenes';
import { PLAYER, SINGER } from '../wallet/pictures';
import { FOOTBALL_ICONS, STAGE_ICONS } from './emblems';
import { FOOTBALL_TEXTS, type SkinTexts } from './football';
import { STAGE_TEXTS } from './stage';

interface Skin {
  /** Words by screen; `rw3` holds the careers' texts. */
  s: SkinTexts & { rw3: (typeof RW3_TXT)[keyof typeof RW3_TXT] };
  /** Four colours of the confetti. */
  theme: { confetti: string[] };
  /** Pictures by name, for elements marked `data-wicon`. */
  icons: Record<string, string>;
  /** The child's own stage in its four sizes; the stage world only. */
  pet?: { svg: string[] };
}

export const WORLDS: PerWorld<Skin> = {
  football: {
    s: { ...FOOTBALL_TEXTS, rw3: RW3_TXT.football },
    theme: {
      confetti: ['oklch(0.82 0.155 85)', 'oklch(0.68 0.175 42)', 'oklch(0.56 0.135 152)', 'oklch(0.99 0.005 95)'],
    },
    icons: { ...FOOTBALL_ICONS, homeScene: SKY, missionScene: SHOT, walletKid: PLAYER },
  },
  rivodezod: {
    s: { ...STAGE_TEXTS, rw3: RW3_TXT.rivodezod },
    theme: {
      confetti: ['oklch(0.83 0.148 90)', 'oklch(0.64 0.21 350)', 'oklch(0.55 0.21 300)', 'oklch(0.95 0.03 300)'],
    },
    icons: {
      ...STAGE_ICONS,
      homeScene: HALL,
      missionScene: SONG,
      walletKid: SINGER,
      shelfBadge: SC_SHELF,
      storyIcon: SC_STORY,
      fbHappy: SC_FB_HAPPY,
      fbHungry: SC_FB_WAIT,
    },
    pet: { svg: SC_STAGES },
  },
};

/** The active world's skin. */
export function W2(): Skin {
  return WORLDS[state.world] || WORLDS.football;
}

/** The active skin's text at a path such as "home.quick.homework"; undefined when the path leads nowhere. */
export function w2str(path: string): unknown {
  let at: unknown = W2().s;
  for (const step of path.split('.')) {
    if (typeof at !== 'object' || at === null) return undefined;
    at = (at as Record<string, unknown>)[step];
  }
  return at;
}
