// What the child's items and bow mean on the stage.
import { NEON, type Thing } from '../../../shared/wardrobe';
import type { AtlasOptions, Round } from '../../kit/contract';
import type { Sheets } from '../../kit/sheets';

export const STAGE = 'assets/rivodezod/';

/** Particles of the worn sets: animations of the sheet `sh-items`. */
export type Sparkle = 'spark' | 'comet' | 'shine';

export interface Bow {
  /** A move of the dance sheet, or the animation of its own sheet. */
  anim: 'bow' | 'spin' | 'jump' | 'heart' | 'wave' | 'own';
  sheet?: string;
  /** It can go round and round. */
  loop?: boolean;
  sparkle?: Sparkle;
}

export const CELS: Record<string, Bow> = {
  's-cel-bow': { anim: 'bow' },
  's-cel-spin': { anim: 'spin', loop: true },
  's-cel-jump': { anim: 'jump' },
  's-cel-heart': { anim: 'heart', sheet: 'sh-cel-heart' },
  's-cel-wave': { anim: 'wave', sheet: 'sh-cel-wave', loop: true },
  's-cel-own': { anim: 'own', sheet: 'sh-cel-own' },
  's-molniya-cel': { anim: 'bow', sparkle: 'spark' },
  's-kometa-cel': { anim: 'spin', loop: true, sparkle: 'comet' },
  's-siyanie-cel': { anim: 'bow', sparkle: 'shine' },
};

/** The worn bow, else the plain one once mastery has opened it. */
export const bowOf = ({ cel, celebrate }: Round['look']): Bow | null =>
  cel || celebrate ? (CELS[cel ?? ''] ?? CELS['s-cel-bow']!) : null;

const MICS: Record<Thing<'s', 'mic'>, string> = {
  's-mic': 'mic',
  's-neon-mic': 'mic_neon',
  's-siyanie-mic': 'mic_shine',
};
const TRAILS: Record<Thing<'s', 'trail'>, Sparkle> = { 's-molniya-trail': 'spark', 's-kometa-trail': 'comet' };
const LIGHTS: Record<Thing<'s', 'light'>, string> = { 's-neon-light': NEON };

export interface Worn {
  /** The microphone's animation in `sh-items`. */
  mic: string | null;
  trail: Sparkle | null;
  /** Colour of the child's own stage light. */
  light: string | null;
}

/** Of several items for one place the first counts. */
export function wornOf({ items }: Round['look']): Worn {
  const first = <T>(table: Record<string, T>) => items.map((item) => table[item]).find(Boolean) ?? null;
  return { mic: first(MICS), trail: first(TRAILS), light: first(LIGHTS) };
}

/** Loads a sheet of the stage that only changes the look; tells whether it has come. */
export function want({ ctx, expected }: Sheets, name: string, o?: AtlasOptions): Promise<boolean> {
  const coming = ctx.gfx.loadAtlas(`${STAGE}${name}.atlas.js`, o).then(
    () => true,
    () => false,
  );
  expected.push(coming);
  return coming;
}

/** Loads the worn layers of a hero's sheet that is there already. */
export const wear = ({ ctx, expected }: Sheets, sheet: string, o?: { half?: boolean }): void =>
  void expected.push(ctx.look.load(sheet, o).catch(() => {}));
