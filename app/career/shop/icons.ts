// The goods of the shops, drawn on a grid of 64: outlines in the text's colour, fills in the theme's own.

const GOLD = 'var(--gold)';
const CORAL = 'var(--accent)';
const TINT = 'var(--tint)';
const PAPER = 'var(--surface)';

const draw = (path: string, fill = 'none', width = 3): string =>
  `<path d="${path}" fill="${fill}" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const disc = (x: number, y: number, r: number, fill = PAPER): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" stroke="currentColor" stroke-width="3"/>`;
/** A limb: outline first, cloth or skin on it. */
const limb = (path: string, fill = PAPER): string =>
  `${draw(path, 'none', 10)}<path d="${path}" fill="none" stroke="${fill}" stroke-width="4.6" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A five-pointed star, its first corner straight up. */
function star(x: number, y: number, r: number, fill = GOLD): string {
  const corners = Array.from({ length: 10 }, (_, i) => {
    const angle = (i * Math.PI) / 5;
    const reach = i % 2 ? r * 0.45 : r;
    return `${(x + reach * Math.sin(angle)).toFixed(1)} ${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return draw(`M${corners.join('L')}Z`, fill);
}

const heart = (x: number, y: number, k: number, fill = CORAL): string =>
  `<g transform="translate(${x} ${y}) scale(${k})">${draw('M0 20C-34 0 -22 -24 -6 -19Q-1 -17 0 -11Q1 -17 6 -19C22 -24 34 0 0 20Z', fill, 3 / k)}</g>`;
const grass = draw('M5 57H59M12 57l3 -5M30 57l3 -5M48 57l3 -5');
const card =
  draw('M14 5H50Q54 5 54 9V55Q54 59 50 59H14Q10 59 10 55V9Q10 5 14 5Z', PAPER) +
  draw('M17 12H47V41H17Z', TINT) +
  draw('M21 50H43');
const shirt = 'M22 7Q32 15 42 7L59 16 53 31 46 27V56H18V27L11 31 5 16Z';
const shoe = 'M7 18Q15 23 24 15Q29 30 43 32Q58 34 58 46H8Q4 32 7 18Z';
const pendant = draw('M12 4Q14 26 32 28Q50 26 52 4');

const RW3_SHOP_IC: Readonly<Record<string, string>> = {
  'f-pick': card + star(32, 27, 12),
  'f-cel-plane':
    `<g transform="rotate(42 32 32)">${draw('M32 4Q38 9 37 24L60 37V44L37 38L36 50L44 55V60L32 57L20 60V55L28 50L27 38L4 44V37L27 24Q26 9 32 4Z', PAPER)}${draw('M29 14H35', CORAL)}</g>` +
    draw('M5 51l8 -8M14 59l6 -6'),
  'f-cel-knees':
    grass +
    limb('M25 38L18 50H36', CORAL) +
    draw('M21 20L34 22L31 41L20 39Z', GOLD) +
    limb('M24 23L8 14M33 25L50 17') +
    disc(30, 12, 7.5),
  'f-cel-heart': heart(32, 33, 1.25),
  'f-cel-flag': grass + draw('M20 57V6', 'none', 4) + draw('M21 8L54 17 21 29Z', CORAL) + draw('M38 47q7 -9 14 0'),
  'f-cel-salute':
    limb('M26 46V56M38 46V56', CORAL) +
    draw('M21 27H43L41 48H23Z', GOLD) +
    limb('M23 31L12 43M41 31L51 9') +
    disc(31, 17, 8),
  'f-cel-own': star(32, 33, 27) + `<circle cx="32" cy="34" r="4.5" fill="currentColor"/>`,
  'f-ball':
    disc(32, 32, 26) +
    draw('M32 22L41.5 29 38 40H26L22.5 29Z', 'currentColor') +
    draw('M32 22V8M41.5 29L55 24M38 40L46 52M26 40L18 52M22.5 29L9 24'),
  'f-gloves':
    draw(
      'M17 44L10 31Q9 25 15 27L20 33V14Q20 9 25 10T28 15V9Q29 5 33 6T37 11V13Q39 9 43 11T45 17V21Q48 18 51 21T51 28L46 45Z',
      GOLD,
    ) +
    draw('M17 44H46V57H17Z', CORAL) +
    draw('M28 15V26M37 13V26M45 21V28'),
  'f-boots':
    draw(shoe, CORAL) +
    draw('M13 47v8M25 47v8M41 47v8M53 47v8', 'none', 4) +
    draw('M26 25L33 21M31 30L38 26M8 39H57') +
    draw('M13 25v6', 'none', 3),
  'f-kit':
    draw(shirt, GOLD) +
    `<text x="32" y="45" text-anchor="middle" style="font-family:var(--font-display)" font-size="19" fill="currentColor">10</text>`,
  'f-locker':
    draw('M12 4H52V56H12ZM17 56V61M47 56V61', TINT) +
    draw('M32 4V56') +
    draw('M18 12H26M18 18H26M38 12H46M38 18H46M27 30V37M37 30V37'),
  'f-case':
    draw('M7 5H57V59H7Z', TINT) +
    draw('M7 37H57') +
    draw('M22 12H40Q40 26 31 27Q22 26 22 12ZM31 27V32M25 33H37', GOLD) +
    draw('M22 15H17Q17 21 23 22M40 15H45Q45 21 39 22') +
    disc(32, 50, 5.5, GOLD) +
    draw('M28 40L32 44 36 40'),
  'f-laces':
    draw('M10 54Q10 38 26 30T54 12', 'none', 9) +
    `<path d="M10 54Q10 38 26 30T54 12" fill="none" stroke="${CORAL}" stroke-width="4" stroke-linecap="round"/>` +
    draw('M54 54Q54 38 38 30T10 12', 'none', 9) +
    `<path d="M54 54Q54 38 38 30T10 12" fill="none" stroke="${GOLD}" stroke-width="4" stroke-linecap="round"/>`,
  'f-band':
    draw('M12 18Q12 9 32 9T52 18V46Q52 55 32 55T12 46Z', CORAL) +
    `<ellipse cx="32" cy="18" rx="20" ry="9" fill="${PAPER}" stroke="currentColor" stroke-width="3"/>` +
    draw('M12 32Q14 40 32 40T52 32'),
  'f-dream':
    draw('M5 32Q32 18 59 32V55H5Z', TINT) +
    draw('M5 43Q32 31 59 43M5 32Q32 18 59 32') +
    draw('M24 55V46H40V55', GOLD) +
    draw('M32 25V4', 'none', 3) +
    draw('M32 5L48 10 32 16Z', CORAL),
  's-pick': card + heart(32, 28, 0.62),
  's-cel-bow':
    draw('M8 58H56') +
    limb('M34 36L36 56M26 35L24 56', TINT) +
    draw('M21 38Q18 22 34 20L48 26L44 36L36 32L37 40Z', CORAL) +
    limb('M42 31L45 44') +
    disc(53, 33, 7),
  's-cel-spin':
    draw('M32 32Q38 30 36 36T24 37T24 22T44 21T47 43T19 49T11 22T30 7T55 16', 'none', 3.4) + star(55, 17, 7),
  's-cel-heart': heart(32, 36, 1.1) + star(11, 12, 7) + star(54, 10, 6),
  's-cel-wave':
    limb('M17 36L13 16M32 36V12M47 36L51 16', GOLD) +
    [disc(12, 12, 5.5, GOLD), disc(32, 8, 5.5, GOLD), disc(52, 12, 5.5, GOLD)].join('') +
    draw('M4 44Q12 32 20 44T36 44T52 44T62 38V60H4Z', CORAL),
  's-cel-jump': draw('M12 59H52') + star(32, 28, 25),
  's-cel-own': star(25, 37, 21) + star(49, 15, 12, CORAL),
  's-cape':
    draw('M23 8H41L58 57Q45 51 32 58Q19 51 6 57Z', CORAL) +
    draw('M32 14V56M22 25L17 52M42 25L47 52') +
    draw('M20 6H44V15Q32 21 20 15Z', GOLD),
  's-shoes':
    draw(shoe, GOLD) +
    draw('M5 46H59V54Q59 57 56 57H8Q5 57 5 54Z', PAPER) +
    draw('M26 25L33 21M31 30L38 26') +
    star(18, 36, 7, PAPER),
  's-mic': `<g transform="rotate(38 32 32)">${draw('M26 29H38L35 62H29Z', TINT)}${disc(32, 17, 14, GOLD)}${draw('M19 24H45', 'none')}<path d="M26 13h.1M33 10h.1M39 15h.1M30 19h.1M37 20h.1" stroke="${PAPER}" stroke-width="4.6" stroke-linecap="round"/></g>`,
  's-costume': draw('M23 6Q32 14 41 6L55 14 50 27 44 24L54 58H10L20 24 14 27 9 14Z', CORAL) + star(32, 39, 10),
  's-mirror':
    draw('M10 8Q10 4 14 4H50Q54 4 54 8V48H10Z', GOLD) +
    draw('M18 12H46V42H18Z', PAPER) +
    draw('M24 27L33 17M29 33L40 21') +
    draw('M6 48H58V55H6ZM14 55V61M50 55V61', TINT),
  's-posters':
    draw('M6 9L33 6L36 46L9 49Z', CORAL) +
    star(21, 24, 9) +
    draw('M15 40L30 38.5') +
    draw('M34 18L59 21L55 60L30 57Z', TINT) +
    draw('M41 45V31L51 32V46') +
    `<ellipse cx="39" cy="46" rx="3" ry="2.5" fill="currentColor"/><ellipse cx="49" cy="47" rx="3" ry="2.5" fill="currentColor"/>`,
  's-shelf':
    draw('M4 46H60V53H4ZM11 53V60M53 53V60', TINT) +
    star(14, 34, 10) +
    draw('M28 46H40V40H28ZM34 40V30', GOLD) +
    disc(34, 23, 7, GOLD) +
    draw('M48 14L52 25 56 14', CORAL) +
    disc(52, 33, 8, GOLD),
  's-pend-star': pendant + star(32, 43, 16),
  's-pend-note':
    pendant +
    draw('M31 50V28L44 32V39', 'none', 3.6) +
    `<ellipse cx="25.5" cy="51" rx="7.5" ry="6" fill="${CORAL}" stroke="currentColor" stroke-width="3"/>`,
  's-dream':
    draw('M6 57V33Q6 12 32 12T58 33V57Z', TINT) +
    draw('M15 57V36Q15 22 32 22T49 36V57', CORAL) +
    draw('M22 57V46Q32 39 42 46V57Z', GOLD) +
    star(32, 10, 9),
};

/** An item without a drawing of its own shows the wristband. */
export function rw3ShopIcon(id: string, size = 44): string {
  return `<svg class="goods" viewBox="0 0 64 64" width="${size}" height="${size}" aria-hidden="true">${RW3_SHOP_IC[id] ?? RW3_SHOP_IC['f-band']}</svg>`;
}
