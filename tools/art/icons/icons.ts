// The interface pictures of the games: one hand, one light from the upper left, one line weight.
// Drawn in a 64 box unless a size says otherwise; keys are paths under games/assets.
import { ball } from '../../../app/shell/skins/emblems';
import { INK, line } from '../scenery/kit';

/** One-colour pictures on buttons: white, the buttons' styles darken them where needed. */
const glyph = (body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 24 24" fill="none" ${line('#fff', 2.6)}>${body}</svg>`;
/**
 * Wraps finished markup in a picture of 64 by 64 pixels; box changes only the units the body is
 * drawn in. With '0 0 100 100' a stroke of 4 comes out 2.56 pixels wide, so drawings in the larger
 * box need heavier lines to match the rest. Unlike glyph, which draws in a 24 box and sets fill
 * and stroke on the root, this root passes nothing down: each shape brings its own colours, and a
 * curve without a fill of none gets SVG's default black area. The body goes in unescaped, so it
 * must be well-formed markup.
 */
const icon = (body: string, box = '0 0 64 64') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="${box}">${body}</svg>`;

/**
 * Gives path data for a closed five-pointed star, to be put in a d attribute. Ten corners go round
 * in steps of 36 degrees, even ones at r and odd ones at r * inner. The start at -PI / 2 points
 * straight up, because y grows downwards. star(32, 23, 8.5, 0.52) begins at 32.0 14.5, and its
 * second corner, 4.42 from the centre, is 34.6 19.4. A larger inner makes shallower notches: the
 * 0.82 in common/x2 gives a toothed badge whose notches stay at 38.5, outside the disc of 33 laid
 * on it.
 */
const star = (x: number, y: number, r: number, inner = 0.46) =>
  `M${Array.from({ length: 10 }, (_, i) => {
    const a = (i * Math.PI) / 5 - Math.PI / 2;
    const d = i % 2 ? r * inner : r;
    return `${(x + d * Math.cos(a)).toFixed(1)} ${(y + d * Math.sin(a)).toFixed(1)}`;
  }).join('L')}Z`;

// ───────── Medals: ribbon, rim, face, shine ─────────

interface Metal {
  /**
   * Seen as the thin edge below the face, the ring on the face and the outline of the star, so it
   * must stand out from both face and light.
   */
  rim: string;
  /**
   * Fills the upper disc, the largest area of the medal; ring, star and shine are all painted on
   * it.
   */
  face: string;
  /**
   * Fills the star and colours the curved shine at the upper left, so it has to be brighter than
   * face.
   */
  light: string;
  /**
   * Outlines the ribbon and the outer disc. Each metal has a dark tone of its own here instead of
   * the shared INK.
   */
  ink: string;
}
/**
 * The key type is plain string, so the compiler does not know which metals exist. PICTURES reads
 * gold, silver and bronze with a ! that drops the check for undefined. After renaming a key here
 * the old lookup would still compile, and medal would throw while taking undefined apart, as soon
 * as the module loads. Change a key and its lookup together.
 */
const METALS: Record<string, Metal> = {
  gold: { rim: '#D58E0B', face: '#FFD23F', light: '#FFF1A8', ink: '#3A2400' },
  silver: { rim: '#8C9BB0', face: '#DDE6F1', light: '#FFFFFF', ink: '#202B3D' },
  bronze: { rim: '#98532A', face: '#DB8B52', light: '#FFC79C', ink: '#34190A' },
};

/**
 * Later shapes cover earlier ones, so the ribbon comes first and the discs hide its ends. The face
 * sits 2 higher than the outer disc and is 2 smaller, which gives the medal its thickness. At the
 * top both discs start at 39 and the face covers the inner half of the outline; at the bottom the
 * face ends at 93, and rim shows from there to 95, where the outline begins. The ribbon halves
 * mirror each other about x = 50. noMedal repeats their paths by hand, so a new ribbon shape has
 * to be entered in both places.
 */
function medal({ rim, face, light, ink }: Metal): string {
  return icon(
    `<path d="M30 3H52L62 40 44 46Z" fill="#3B6FB6" ${line(ink)}/><path d="M70 3H48L38 40 56 46Z" fill="#5C93E0" ${line(ink)}/>
    <circle cx="50" cy="68" r="29" fill="${rim}" stroke="${ink}" stroke-width="4"/><circle cx="50" cy="66" r="27" fill="${face}"/>
    <circle cx="50" cy="66" r="20" fill="none" stroke="${rim}" stroke-width="3"/>
    <path d="${star(50, 66.5, 12.5, 0.55)}" fill="${light}" ${line(rim, 2.5)}/>
    <path d="M29 60Q32 47 43 43" fill="none" ${line(light, 4.5)}/>`,
    '0 0 100 100',
  );
}

/** No medal yet: the same shape, empty, waiting for its metal. */
const noMedal = icon(
  `<path d="M30 3H52L62 40 44 46Z" fill="#33486B" ${line('#0E1A30')}/><path d="M70 3H48L38 40 56 46Z" fill="#435C86" ${line('#0E1A30')}/>
  <circle cx="50" cy="67" r="28" fill="#24365A" stroke="#0E1A30" stroke-width="4"/>
  <circle cx="50" cy="66" r="20" fill="none" ${line('#6C84AD', 3.5)} stroke-dasharray="7 8.7"/>`,
  '0 0 100 100',
);

/**
 * Gives path data for a four-pointed glint, to be put in a d attribute like that of star. It runs
 * clockwise from the top through eight corners: the tips lie at distance r on the axes, and
 * between them the waists lie on the diagonals. sparkle(30, 34, 26) starts at 30 8, turns in at
 * about 37.28 26.72 and reaches the right tip at 56 34. The numbers are not rounded as in star, so
 * long decimals can end up in the path; SVG reads them all the same.
 */
const sparkle = (x: number, y: number, r: number) => {
  // The offset of a waist from the centre along both x and y. At 0.5 the waists would lie exactly
  // on the straight lines between the tips and the shape would be a plain diamond; below that the
  // sides bend inwards, and the smaller the factor, the thinner the rays.
  const d = r * 0.28;
  return `M${x} ${y - r}L${x + d} ${y - d}L${x + r} ${y}L${x + d} ${y + d}L${x} ${y + r}L${x - d} ${y + d}L${x - r} ${y}L${x - d} ${y - d}Z`;
};

/** Rendered to WebP, so that the poster can draw them large without redrawing a vector. */
export const PICTURES: Record<string, string> = {
  'common/medal-none': noMedal,
  'common/medal-bronze': medal(METALS.bronze!),
  'common/medal-silver': medal(METALS.silver!),
  'common/medal-gold': medal(METALS.gold!),
  'common/crown': icon(
    `<path d="M7 18L20 30 32 10 44 30 57 18 52 52H12Z" fill="#FFD23F" ${line('#7A4B00', 3.6)}/>
    <path d="M13 44H51" ${line('#D58E0B', 4.5)}/><path d="M15 27L20 33" ${line('#FFF1A8', 3.4)}/>
    <circle cx="32" cy="9" r="4.4" fill="#FF6B4A" ${line('#7A4B00', 2.6)}/>
    <circle cx="7" cy="16" r="3.8" fill="#5C93E0" ${line('#7A4B00', 2.6)}/><circle cx="57" cy="16" r="3.8" fill="#5C93E0" ${line('#7A4B00', 2.6)}/>`,
  ),
  'common/coin': icon(
    `<circle cx="32" cy="35" r="25" fill="#B5790F" ${line('#7A4B00', 3)}/><circle cx="32" cy="30" r="25" fill="#FFCB3D" ${line('#7A4B00', 3)}/>
    <circle cx="32" cy="30" r="16" fill="none" ${line('#D3930F', 4)}/><path d="M19 19q5-7 12-7.4" fill="none" ${line('#FFF3C2', 4.4)}/>`,
  ),
  'common/spark': icon(
    `<path d="${sparkle(30, 34, 26)}" fill="#FFCC4D" ${line('#7A4B00', 3)}/>
    <path d="M30 18L33 30" ${line('#FFF3C2', 3.6)}/><path d="${sparkle(53, 13, 9)}" fill="#FFF1A8" ${line('#7A4B00', 2)}/>`,
  ),
  'common/x2': icon(
    `<path d="${star(50, 50, 47, 0.82)}" fill="#FF6B4A" ${line('#5A1606', 4)}/><circle cx="50" cy="50" r="33" fill="#FFD23F" ${line('#D58E0B', 3)}/>
    <path d="M28 43L40 60M40 43L28 60" fill="none" ${line('#5A1606', 7)}/>
    <path d="M51 43Q53 36 60 36Q68 36 68 44Q68 50 51 62H70" fill="none" ${line('#5A1606', 7)}/>
    <path d="M28 28Q36 20 46 19" fill="none" ${line('#FFF1A8', 4)}/>`,
    '0 0 100 100',
  ),
  'common/lock': icon(
    `<path d="M20 30V20a12 12 0 0 1 24 0v10" fill="none" ${line(INK, 11)}/><path d="M20 30V20a12 12 0 0 1 24 0v10" fill="none" ${line('#AEBBD3', 5.5)}/>
    <rect x="11" y="28" width="42" height="30" rx="8" fill="#FFC33D" ${line()}/><path d="M17 35h12" ${line('#FFF1A8', 3.6)}/>
    <circle cx="32" cy="41" r="4.5" fill="${INK}"/><path d="M32 42v7" ${line(INK, 4.4)}/>`,
  ),
  'common/trophy': icon(
    `<path d="M18 14H6q0 20 16 20M46 14h12q0 20-16 20" fill="none" ${line('#7A4B00', 8)}/><path d="M18 14H6q0 20 16 20M46 14h12q0 20-16 20" fill="none" ${line('#F2A91B', 3.4)}/>
    <path d="M16 6H48V24Q48 42 32 42T16 24Z" fill="#FFD23F" ${line('#7A4B00')}/><path d="M32 42v8" ${line('#7A4B00', 9)}/><path d="M32 42v8" ${line('#F2A91B', 4)}/>
    <rect x="17" y="49" width="30" height="10" rx="3.5" fill="#3B6FB6" ${line('#7A4B00')}/>
    <path d="${star(32, 23, 8.5, 0.52)}" fill="#FFF1A8" ${line('#D58E0B', 1.8)}/><path d="M21.5 12v11" ${line('#FFF1A8', 3.6)}/>`,
  ),
};

/** Kept as vectors. */
export const VECTORS: Record<string, string> = {
  '_placeholder/home': glyph(
    '<path d="M3.5 11.5L12 4l8.5 7.5" stroke-width="2.8"/><path d="M6 11.5V20h4.2v-5h3.6v5H18v-8.5L12 6.2Z" fill="#fff" stroke="none"/>',
  ),
  '_placeholder/pause': glyph('<path d="M8.2 5.5v13M15.8 5.5v13" stroke-width="4.6"/>'),
  '_placeholder/play': glyph('<path d="M7.5 4.8v14.4L19 12Z" fill="#fff" stroke-width="2.4"/>'),
  '_placeholder/replay': glyph(
    '<path d="M5 13.5A7.2 7.2 0 1 0 7.4 7"/><path d="M3.4 4.2L9.6 10L3 10.6Z" fill="#fff" stroke-width="1.6"/>',
  ),
  '_placeholder/show': glyph(
    '<path d="M2.5 12Q7 5.6 12 5.6T21.5 12Q17 18.4 12 18.4T2.5 12Z" stroke-width="2.4"/><circle cx="12" cy="12" r="3.4" fill="#fff" stroke="none"/>',
  ),
  '_placeholder/gear': glyph(
    `<circle cx="12" cy="12" r="5.6" stroke-width="3.6"/><path d="${Array.from({ length: 8 }, (_, i) => {
      const a = (i * Math.PI) / 4;
      const at = (r: number) => `${(12 + r * Math.cos(a)).toFixed(1)} ${(12 + r * Math.sin(a)).toFixed(1)}`;
      return `M${at(7.4)}L${at(9.6)}`;
    }).join('')}" stroke-width="3.6"/>`,
  ),
  // The fingertip is at (22, 6).
  '_placeholder/hand': icon(
    `<path d="M16.5 11.5a5.5 5.5 0 0 1 11 0V27q0-4.5 5-4.5t5 4.6q.3-3.6 4.7-3.6t4.8 4.6q.6-2.6 4.2-2.6 4.3 0 4.3 5V42q0 19-18.5 19-11 0-16-8.5L10 39.5q-3-5.6 1.4-7.6 3.2-1.4 5.1 2Z" fill="#fff" ${line('#1B2740', 3.2)}/>
    <path d="M37.5 28v6M46.6 29v5.5" fill="none" ${line('#1B2740', 2.8)}/><path d="M21 47q4 8 13 8.4" fill="none" ${line('#C9D6EA', 3.4)}/>`,
  ),
  '_placeholder/story': icon(
    `<path d="M32 16Q20 7 5 11V50Q20 46 32 55 44 46 59 50V11Q44 7 32 16Z" fill="#F4F7FF" ${line()}/>
    <path d="M32 16V55" ${line()}/><path d="M12 20q7-1.4 13 1.6M12 29q7-1.4 13 1.6M12 38q7-1.4 13 1.6" fill="none" ${line('#8FA3C6', 3)}/>
    <path d="${star(45.5, 28.5, 10)}" fill="#FFD23F" ${line('#B57F00', 2.2)}/>`,
  ),
  '_placeholder/shield': icon(
    `<path d="M32 4L57 13V31Q57 52 32 61 7 52 7 31V13Z" fill="#2F6FE0" ${line('#fff', 4.5)}/><path d="M14 18.5L32 11.5" ${line('#8DB7FF', 4)}/>`,
  ),
  '_placeholder/hex': icon(
    `<path d="M32 4L56 17.6V45.4L32 59 8 45.4V17.6Z" fill="#D3930F" ${line('#7A4B00', 3.4)}/><path d="M32 16L45.5 23.8V39.2L32 47 18.5 39.2V23.8Z" fill="#FFDF80"/>
    <path d="M15 21L30 12.4" ${line('#FFF3C2', 3.6)}/>`,
  ),
  '_placeholder/arena': icon(
    `<path d="M4 30Q4 16 32 16T60 30V46Q60 58 32 58T4 46Z" fill="#3B6FB6" ${line()}/><ellipse cx="32" cy="31" rx="28" ry="14" fill="#5C93E0" ${line()}/>
    <ellipse cx="32" cy="33" rx="17" ry="7.6" fill="#3DDC84" ${line(INK, 2.6)}/><path d="M32 25.6V40.4" ${line('#fff', 2.2)}/>
    <path d="M12 16V5l9 3.4-9 3.6M52 16V5l-9 3.4 9 3.6" fill="#FFD23F" ${line(INK, 2.6)}/>`,
  ),
  '_placeholder/ghost': icon(
    `<path d="M10 56V30a22 22 0 0 1 44 0V56L46.7 49.6 39.3 56 32 49.6 24.7 56 17.3 49.6Z" fill="#C8ECFF" ${line()}/>
    <path d="M17 30a15 15 0 0 1 8-12.4" fill="none" ${line('#fff', 4)}/><circle cx="25" cy="31" r="4" fill="${INK}"/><circle cx="40" cy="31" r="4" fill="${INK}"/>
    <path d="M27 40q5.4 4.6 11 0" fill="none" ${line(INK, 3)}/>`,
  ),
  '_placeholder/frame': icon(
    `<rect x="7" y="7" width="50" height="50" rx="11" fill="#D58E0B" ${line('#7A4B00', 3.4)}/><rect x="16" y="16" width="32" height="32" rx="6" fill="#13284A" ${line('#7A4B00', 2.8)}/>
    <path d="${star(32, 32.6, 11.5)}" fill="#FFD23F"/><path d="M12.5 23V17q0-4.5 4.5-4.5h6" fill="none" ${line('#FFE79A', 3.4)}/>`,
  ),
  '_placeholder/world-football': icon(`<g transform="translate(32 32)">${ball(28)}</g>`),
  'rivodezod/world-mic': icon(
    `<path d="M15 29v3a17 17 0 0 0 34 0v-3M32 49v9M21 59h22" fill="none" ${line('#fff', 4.6)}/><rect x="21" y="4" width="22" height="37" rx="11" fill="#FFCC4D" ${line('#fff', 3.4)}/>
    <path d="M27 13v12" ${line('#FFF3C2', 3.4)}/><path d="M33 15h8M33 22h8M33 29h8" ${line('#B57F00', 2.6)}/>`,
  ),

  // What the last retold story was about.
  'themes/winter': icon(
    `<path d="M32 5V59M8.6 18.5L55.4 45.5M8.6 45.5L55.4 18.5" ${line(INK, 10)}/><path d="M32 5V59M8.6 18.5L55.4 45.5M8.6 45.5L55.4 18.5" ${line('#BFE9FF', 5)}/>
    <path d="M24 9l8 8 8-8M24 55l8-8 8 8M8 29l10.5-4L16.4 14M56 35l-10.5 4L47.6 50M16.4 50L18.5 39 8 35M47.6 14L45.5 25 56 29" fill="none" ${line('#BFE9FF', 4)}/>`,
  ),
  'themes/sea': icon(
    `<path d="M30 8V40H10Z" fill="#fff" ${line()}/><path d="M34 14V40H52Z" fill="#FF6B4A" ${line()}/><path d="M8 43H56L49 54H15Z" fill="#FFC46B" ${line()}/>
    <path d="M4 56q7-6 14 0t14 0 14 0 14 0" fill="none" ${line(INK, 9)}/><path d="M4 56q7-6 14 0t14 0 14 0 14 0" fill="none" ${line('#4FB3FF', 4.6)}/>`,
  ),
  'themes/night': icon(
    `<path d="M40 6A27 27 0 1 0 58 42 23 23 0 0 1 40 6Z" fill="#FFE08A" ${line()}/><path d="M14 30a18 18 0 0 1 8-11" fill="none" ${line('#FFF7D6', 4)}/>
    <path d="${star(49, 20, 9)}" fill="#fff" ${line(INK, 2.6)}/>`,
  ),
  'themes/space': icon(
    `<path d="M23 44L14 58l12-4M41 44l9 14-12-4" fill="#FF6B4A" ${line()}/><path d="M32 4Q47 16 45 36L40 48H24L19 36Q17 16 32 4Z" fill="#F4F7FF" ${line()}/>
    <circle cx="32" cy="25" r="7" fill="#4FB3FF" ${line()}/><path d="M27 51q5 14 10 0Z" fill="#FFD23F" ${line(INK, 2.6)}/><path d="M24.5 17q1.5-4 4.5-7" fill="none" ${line('#fff', 3)}/>`,
  ),
  'themes/city': icon(
    `<rect x="6" y="26" width="20" height="32" rx="2.5" fill="#5C93E0" ${line()}/><rect x="40" y="20" width="18" height="38" rx="2.5" fill="#FF8A3C" ${line()}/>
    <path d="M21 58V14L32 5 43 14V58Z" fill="#FFD23F" ${line()}/>
    <path d="M29 20h6M29 30h6M29 40h6M12 35h4M12 45h4M49 30h4M49 40h4" ${line(INK, 4)}/>`,
  ),
  'themes/forest': icon(
    `<path d="M32 46V60" ${line(INK, 10)}/><path d="M32 46V60" ${line('#A9683A', 5)}/><path d="M32 4L46 22H40L54 38H45L57 51H7L19 38H10L24 22H18Z" fill="#2FBF71" ${line()}/>
    <path d="M29 14l-4 5.5M24 29l-5 5.5" ${line('#A6F0C4', 3.6)}/>`,
  ),
  'themes/summer': icon(
    `<path d="${Array.from({ length: 8 }, (_, i) => {
      const a = (i * Math.PI) / 4;
      return `M${(32 + 21 * Math.cos(a)).toFixed(1)} ${(32 + 21 * Math.sin(a)).toFixed(1)}L${(32 + 27 * Math.cos(a)).toFixed(1)} ${(32 + 27 * Math.sin(a)).toFixed(1)}`;
    }).join('')}" ${line('#FFB300', 6)}/><circle cx="32" cy="32" r="15" fill="#FFD23F" ${line('#7A4B00')}/>
    <path d="M27 31v.1M37 31v.1" ${line('#7A4B00', 4.4)}/><path d="M27 36.5q5 4.5 10 0" fill="none" ${line('#7A4B00', 2.8)}/>`,
  ),
  'themes/home': icon(
    `<path d="M44 18V8h8V26" fill="#FF6B4A" ${line()}/><path d="M12 30V57H52V30L32 12Z" fill="#FFE9C2" ${line()}/><path d="M5 33L32 8 59 33" fill="none" ${line(INK, 9)}/><path d="M5 33L32 8 59 33" fill="none" ${line('#FF6B4A', 4.4)}/>
    <path d="M26 57V42q0-5 6-5t6 5V57Z" fill="#3B6FB6" ${line(INK, 2.8)}/>`,
  ),
  'themes/circus': icon(
    `<path d="M32 4V14" ${line()}/><path d="M32 4L44 7.5 32 11Z" fill="#FFD23F" ${line(INK, 2.6)}/><path d="M10 34H54V58H10Z" fill="#fff" ${line()}/>
    <path d="M17 35H25L24 58H16ZM39 35H47L48 58H40Z" fill="#FF2D95"/><path d="M27 58Q32 50 32 36 32 50 37 58Z" fill="${INK}" ${line(INK, 2)}/>
    <path d="M32 12Q40 26 58 32 56 39 49 39T40.6 35Q38 40 32 40T23.4 35Q21 39 15 39T6 32Q24 26 32 12Z" fill="#FF2D95" ${line()}/>`,
  ),
};
