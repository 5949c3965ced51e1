// The stage hero on his card: pictures of one size, laid over each other by place.
import type { Thing } from '../../../shared/wardrobe';

/** From the back. */
const PLACES = ['cape', 'base', 'costume', 'shoes', 'pendant', 'bracelet', 'mic'] as const;

/** Every picture and its place. */
const LAYERS = {
  base: 'base',
  costume: 'costume',
  'costume-gold': 'costume',
  'costume-shine': 'costume',
  cape: 'cape',
  shoes: 'shoes',
  'shoes-comet': 'shoes',
  mic: 'mic',
  'mic-neon': 'mic',
  'mic-shine': 'mic',
  'pendant-star': 'pendant',
  'pendant-note': 'pendant',
  'pendant-bolt': 'pendant',
  bracelet: 'bracelet',
} as const satisfies Record<string, (typeof PLACES)[number]>;

const files = (hero: string) =>
  Object.fromEntries(Object.keys(LAYERS).map((layer) => [layer, `${hero}-${layer}.webp`]));

window.G3_HERO_CARD = {
  w: 520,
  h: 900,
  // Where he stands.
  anchor: [260, 862],
  order: [...PLACES],
  items: {
    's-cape': 'cape',
    's-shoes': 'shoes',
    's-kometa-shoes': 'shoes-comet',
    's-costume': 'costume-gold',
    's-siyanie-costume': 'costume-shine',
    's-mic': 'mic',
    's-neon-mic': 'mic-neon',
    's-siyanie-mic': 'mic-shine',
    's-pend-star': 'pendant-star',
    's-pend-note': 'pendant-note',
    's-molniya-pendant': 'pendant-bolt',
    's-neon-bracelet': 'bracelet',
  } satisfies Record<Exclude<Thing<'s'>, Thing<'s', 'trail' | 'light' | 'cel'>>, keyof typeof LAYERS>,
  slot: LAYERS,
  heroes: { artist: files('artist'), zaviduvu: files('zaviduvu') },
};
