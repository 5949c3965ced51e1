// The stage hero on his card: pictures of one size, laid over each other by place.
import type { Thing } from '../../../shared/wardrobe';

const LAYERS = [
  'base',
  'costume',
  'costume-gold',
  'costume-shine',
  'cape',
  'shoes',
  'shoes-comet',
  'mic',
  'mic-neon',
  'mic-shine',
  'pendant-star',
  'pendant-note',
  'pendant-bolt',
  'bracelet',
] as const;
type Layer = (typeof LAYERS)[number];

const files = (hero: string) => Object.fromEntries(LAYERS.map((layer) => [layer, `${hero}-${layer}.webp`]));

window.G3_HERO_CARD = {
  w: 520,
  h: 900,
  // Where he stands.
  anchor: [260, 862],
  // From the back.
  order: ['cape', 'base', 'costume', 'shoes', 'pendant', 'bracelet', 'mic'],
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
  } satisfies Record<Exclude<Thing<'s'>, Thing<'s', 'trail' | 'light' | 'cel'>>, Layer>,
  slot: {
    cape: 'cape',
    shoes: 'shoes',
    'shoes-comet': 'shoes',
    'costume-gold': 'costume',
    'costume-shine': 'costume',
    mic: 'mic',
    'mic-neon': 'mic',
    'mic-shine': 'mic',
    'pendant-star': 'pendant',
    'pendant-note': 'pendant',
    'pendant-bolt': 'pendant',
    bracelet: 'bracelet',
  },
  heroes: { artist: files('artist'), zaviduvu: files('zaviduvu') },
};
