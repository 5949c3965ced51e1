// Feats, trials, conditions and arenas of «Перекладина».
import { ball } from '../../../app/shell/skins/emblems';
import { behind, flame, frame, goalOn, net } from '../icons/football';
import { arena, featPictures, gameVectors, specks } from '../icons/game';
import { ballAt, burst, digits, GOLD, icon, metres, rod, round, shape, star, tally, turning } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { INK, line, put } from '../scenery/kit';
import { cat, fir } from '../scenery/town';

/**
 * Composes small SVG signs from shared football pieces and hands them out in two ways: feats and
 * arenas as pictures, trials and conditions as vectors. The motifs are bare strings, which the
 * tables below combine with a disc, a count or a distance before icon() wraps them. Changing one
 * motif therefore changes each sign that uses it.
 */
const GAME = 'football/fb-crossbar';

/**
 * The ball comes last so that the burst shines out from behind it. Four conditions share this
 * motif and differ only in the count or distance added.
 */
const ding = `${net}${frame}${burst(30, 20, 19.5)}${ballAt(30, 20, 9.5)}`;
const spin = `${ballAt(32, 34, 15)}${turning(32, 34, 25, 4, -7.4, '#9AD7FF')}`;
const corner = `${rod('M10 14H46V60', '#fff', 8)}${burst(43, 20, 19.5)}${ballAt(43, 20, 9.5)}`;
/**
 * Burst and ball shrink from 19.5 and 9.5 to 14 and 6.4, so that one fits at either corner.
 */
const corners = `${net}${frame}${burst(14, 20, 14)}${burst(50, 20, 14)}${ballAt(14, 20, 6.4)}${ballAt(50, 20, 6.4)}`;
/**
 * The dark opening is painted first, then the ball, then the front wall. The ball ends at y 30, in
 * the middle of the opening, so it seems to drop in.
 */
const basket = `<ellipse cx="29" cy="30" rx="23" ry="7.500" fill="#6B3F18" ${line()}/>${ballAt(30, 18, 12)}${shape('M6 30Q29 43 52 30L46 57Q29 63 12 57Z', '#E8A23A')}
  <path d="M12 41Q29 50 46 41M14 50Q29 58 44 50M20 38L22 59M38 38L36 59" fill="none" ${line('#9A5A1C', 2.8)}/>`;
/**
 * The ball is painted over the arrow: the tip is at x 17, while the ball reaches to 22.
 */
const back = `${rod('M30 8V24M30 10H58V26', '#fff', 4.4)}${rod('M40 22Q52 46 28 46', GOLD, 4.6)}${shape('M31 36L17 46L31 56Z', GOLD, 2.6)}${ballAt(12, 46, 10)}`;
/**
 * The flight is stroked twice, dark at 7 and then dotted gold at 3.6, which leaves a dark border
 * of 1.7 on each side. The feats outline their digits over it in the same way.
 */
const far = `${rod('M38 24V9H60V24', '#fff', 3.8)}<path d="M12 44Q16 6 46 9" fill="none" ${line('#0B1426', 7)}/><path d="M12 44Q16 6 46 9" fill="none" ${line(GOLD, 3.6)} stroke-dasharray=".1 6.600"/>${ballAt(12, 46, 10.5)}`;
const wind = `${rod('M4 18H34Q42 18 42 11T35 5M4 32H50Q59 32 59 25T51 18M4 46H26', '#9AD7FF', 4)}${ballAt(42, 46, 13)}`;
/**
 * The middle star is larger and comes last, since it overlaps each neighbour by about 10.
 */
const three = `${frame}${star(17, 17, 11)}${star(47, 17, 11)}${star(32, 15, 14)}`;

/** Seen 28 points high on the poster. */
const FEATS: Record<string, string> = {
  ding3: icon(three),
  return: icon(back),
  joint: icon(corner),
  far: icon(`${put(0, -4, far)}${digits('30', 44, 47, 19, '#0B1426', 10)}${digits('30', 44, 47, 19, '#fff', 4.6)}`),
  spin: icon(spin),
  basket: icon(basket),
  m40: icon(`${put(0, -4, far)}${digits('40', 44, 47, 19, '#0B1426', 10)}${digits('40', 44, 47, 19, GOLD, 4.6)}`),
};

/**
 * Keys with tr- get a coloured disc, those with c- stay bare. Some motifs are shifted a little
 * when a count or distance is added.
 */
const TRIALS: Record<string, string> = {
  'tr-spin': icon(round('#2F6FE0', spin)),
  'tr-joint': icon(round('#E8463A', corner)),
  'tr-wind': icon(round('#12807A', wind)),
  'tr-basket': icon(round('#7B5CFF', put(4, 0, basket))),
  'tr-far': icon(round('#1F8A4C', far)),
  'c-dz3': icon(ding + tally(3)),
  'c-dz5': icon(ding + tally(5)),
  'c-spin3': icon(put(-3, -4, spin) + tally(3)),
  'c-ret': icon(back),
  'c-joint1': icon(corner + tally(1)),
  'c-joint2': icon(corner + tally(2)),
  'c-joint-lr': icon(corners),
  'c-bk1': icon(basket + tally(1)),
  'c-bk3': icon(basket + tally(3)),
  'c-bk28': icon(put(2, -4, basket) + metres(28)),
  'c-far30': icon(ding + metres(30)),
  'c-far36': icon(ding + metres(36)),
  'c-streak3': icon(flame + tally(3)),
  rec2: icon(far),
};

// ── Arenas ──────────────────────────────────────────────────────────────────

const pitch = (...colors: Parameters<typeof goalOn>) => goalOn(...colors) + burst(225, 58, 44) + put(225, 54, ball(27));

/**
 * Built upwards from the ground at about y 0, so it can be placed by its foot. The head is painted
 * over the body, and scarf and hat over both.
 */
const snowman = `<circle cy="-24" r="28" fill="#fff" ${line(INK, 4)}/><circle cy="-66" r="20" fill="#fff" ${line(INK, 4)}/>${rod('M-16 -48Q0 -40 16 -48M10 -44V-28', '#E8463A', 6)}
  <path d="M-7 -71v.1M7 -71v.1" ${line(INK, 6)}/><path d="M0 -65L18 -60L0 -58Z" fill="#FF8A3C"/><path d="M-15 -80L-11 -102H11L15 -80Z" fill="#3E86D8" ${line(INK, 4)}/>`;

/**
 * Order within an arena is depth: stands, pitch, then figures, with the specks of a3 in front of
 * everything.
 */
export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  arena(GAME, 'club', behind('fb-stands-tile', 830) + pitch('#35B25E', '#2A9C50', '#E8F5EC')),
  arena(
    GAME,
    'a2',
    behind('cb-yard', 560) + pitch('#1C8A7A', '#167468', '#DDF0EC') + cat(366, 166, '#141034', '#FFE27A', 1.3),
  ),
  arena(
    GAME,
    'a3',
    `${behind('fb-stands-tile-snow', 470)}${pitch('#F4F8FF', '#D6E4F8', '#2F6FE0')}${put(352, 168, snowman)}${fir(90, 172, 110, '#1C6A62', '#35A67E')}${specks(26, 5)}`,
  ),
];

export const vectors = gameVectors(GAME, TRIALS);
