// Pictures that the hub, the screens and all games share: files by path, small vectors inline.
import type { GoalItem } from '../../shared/bridge';

const INK = '#0B1426';
const line = (color = INK, width = 3) =>
  `stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`;
const svg = (body: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 64 64">${body}</svg>`,
  )}`;

const drawn = (name: string) => `assets/_placeholder/${name}.svg`;
const picture = (name: string) => `assets/common/${name}.webp`;

const STAR = 'M32 7L39.3 22.6L56.3 24.7L43.8 36.5L47 53.3L32 45L17 53.3L20.2 36.5L7.7 24.7L24.7 22.6Z';

/** Shape of each slot; `c` is the item's colour. */
const SHAPES: Record<string, (c: string) => string> = {
  ball: (c) =>
    `<circle cx="32" cy="32" r="25" fill="${c}" ${line('#fff', 4)}/><path d="M32 20L43.4 28.3 39 41.7H25L20.6 28.3Z" fill="#fff"/>
     <path d="M32 20V9M43.4 28.3L54 25M39 41.7L45.5 51M25 41.7L18.5 51M20.6 28.3L10 25" ${line('#fff', 3)}/>`,
  mic: (c) =>
    `<path d="M15 29v3a17 17 0 0 0 34 0v-3M32 49v9M21 59h22" fill="none" ${line('#fff', 5)}/><rect x="21" y="4" width="22" height="37" rx="11" fill="${c}" ${line()}/>
     <path d="M27.5 13v13" ${line('#fff', 3.4)}/>`,
  trail: (c) =>
    `<path d="M5 20H28M11 32H27M5 44H28" ${line(c, 6)}/><circle cx="43" cy="32" r="15" fill="${c}" ${line('#fff', 4)}/>`,
  cel: (c) => `<path d="${STAR}" fill="${c}" ${line()}/><path d="M21 28l6-1.5 3-6" fill="none" ${line('#fff', 3)}/>`,
  boots: (c) =>
    `<path d="M12 12H30V27Q34 34 47 35Q57 36 57 47V51H12Z" fill="${c}" ${line()}/><path d="M12 50H57M19 51V58M33 51V58M49 51V58" ${line('#fff', 4)}/>
     <path d="M31 25l6-3M36 31l5-4" ${line('#fff', 3)}/>`,
  laces: (c) =>
    `<path d="M14 10L50 19 14 30 50 41 14 52" fill="none" ${line(INK, 11)}/><path d="M14 10L50 19 14 30 50 41 14 52" fill="none" ${line(c, 6)}/>`,
  kit: (c) =>
    `<path d="M20 10Q32 18 44 10L60 20 53 33 46 29V56H18V29L11 33 4 20Z" fill="${c}" ${line()}/><path d="M24 13Q32 20 40 13" fill="none" ${line('#fff', 3.4)}/>`,
  band: (c) =>
    `<rect x="6" y="21" width="52" height="22" rx="11" fill="${c}" ${line()}/><path d="M15 28H40" ${line('#fff', 3.4)}/>`,
  pendant: (c) =>
    `<path d="M14 5Q32 31 50 5" fill="none" ${line('#fff', 3.4)}/><path d="M32 18L50 36 32 59 14 36Z" fill="${c}" ${line()}/><path d="M22 35L31 26" ${line('#fff', 3.4)}/>`,
  light: (c) =>
    `<path d="M22 26L6 60H58L42 26Z" fill="${c}" opacity=".5"/><path d="M20 8H44L48 27H16Z" fill="${c}" ${line()}/><path d="M24 13V20" ${line('#fff', 3.4)}/>`,
};
const ALIASES: Record<string, string> = {
  shoes: 'boots',
  costume: 'kit',
  socks: 'band',
  bracelet: 'band',
  wrist: 'band',
  gloves: 'band',
  pendant2: 'pendant',
};

const target = svg(
  `<circle cx="32" cy="32" r="24" fill="#FF8A3C"/><circle cx="32" cy="32" r="17" fill="#fff"/><circle cx="32" cy="32" r="10" fill="#FF8A3C"/>
   <circle cx="32" cy="32" r="4" fill="#fff"/><path d="M32 3v10M32 51v10M3 32h10M51 32h10" ${line('#fff', 5)}/>`,
);

export const COMMON = {
  /** By medal: none, bronze, silver, gold. */
  medal: [picture('medal-none'), picture('medal-bronze'), picture('medal-silver'), picture('medal-gold')],
  crown: picture('crown'),
  coin: picture('coin'),
  /** The stage world's coin, and what stands in for any missing icon. */
  spark: picture('spark'),
  points: drawn('hex'),
  x2: picture('x2'),
  lock: picture('lock'),
  /** The fingertip is at (22, 6) of the 64 × 64 picture. */
  hand: drawn('hand'),
  story: drawn('story'),
  shield: drawn('shield'),
  pause: drawn('pause'),
  home: drawn('home'),
  play: drawn('play'),
  replay: drawn('replay'),
  show: drawn('show'),
  trophy: picture('trophy'),
  gear: drawn('gear'),
  unlock: {
    spark: picture('spark'),
    arena: drawn('arena'),
    ghost: drawn('ghost'),
    frame: drawn('frame'),
    crown: picture('crown'),
    trial: target,
  } as Record<string, string>,

  train: svg(
    `<path d="M26 8Q32 3 38 8L51 50H13Z" fill="#FF8A3C" ${line()}/><path d="M23.5 20H40.5L43.5 30H20.5ZM17.5 39H46.5L49 47H15Z" fill="#fff"/>
     <rect x="5" y="48" width="54" height="10" rx="4" fill="#FF6B4A" ${line()}/>`,
  ),
  rehearsal: svg(
    `<path d="M20 46V18L44 12V40" fill="none" ${line('#FF5FB0', 6)}/><ellipse cx="15" cy="47" rx="8.5" ry="6.5" fill="#FF5FB0"/>
     <ellipse cx="39" cy="41" rx="8.5" ry="6.5" fill="#FF5FB0"/><path d="M56 32a26 26 0 0 1-26 26M34 50l-7 8 9 5" fill="none" ${line('#FFCC4D', 5)}/>`,
  ),
  trial: target,
  burn: svg(
    `<path d="M34 4Q37 17 47 25T56 42Q56 60 32 60T8 42Q8 30 17 22 18 30 24 31 21 14 34 4Z" fill="#FF7A2E" ${line('#5A1606')}/>
     <path d="M33 31Q44 40 44 47 44 57 32 57T21 48Q21 42 26 38 28 43 32 42Z" fill="#FFF1A8"/>`,
  ),
  legend: svg(
    `<circle cx="32" cy="32" r="26" fill="#D58E0B" ${line('#7A4B00', 3.4)}/><circle cx="32" cy="31" r="21" fill="#FFD23F"/>
     <g transform="translate(10.5 9.5) scale(.67)"><path d="${STAR}" fill="#FFF6CF" ${line('#D58E0B', 3.4)}/></g>`,
  ),
  done: svg(
    `<circle cx="32" cy="32" r="29" fill="#2FBF71"/><path d="M18 33l10 10 19-21" fill="none" ${line('#fff', 8)}/>`,
  ),
  pack: svg(
    `<rect x="24" y="8" width="30" height="42" rx="5" fill="#F4F7FF" ${line()} transform="rotate(10 39 29)"/>
     <rect x="12" y="12" width="32" height="44" rx="5" fill="#FFD23F" ${line()} transform="rotate(-6 28 34)"/>
     <g transform="translate(13.5 19) scale(.46)"><path d="${STAR}" fill="#fff"/></g>`,
  ),

  trainFor: (world: string): string => (world === 'rivodezod' ? COMMON.rehearsal : COMMON.train),
  /** Picture of a goal's item, in the item's colour. */
  item(item?: Pick<GoalItem, 'slot' | 'color'> | null): string {
    const slot = item?.slot ?? '';
    const shape = SHAPES[ALIASES[slot] ?? slot] ?? SHAPES.cel!;
    // The colour comes from the app: only a plain colour may enter the markup.
    const color = /^#[0-9a-f]{3,8}$/i.test(item?.color ?? '') ? item!.color : '#ffd23f';
    return svg(shape(color));
  },
};
