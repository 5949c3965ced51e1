// Feats, trials, conditions and arenas of «Дуэль 1×1».
import { ball } from '../../../app/shell/skins/emblems';
import { behind } from '../icons/football';
import { arena, featPictures, gameVectors, specks, W } from '../icons/game';
import { ballAt, burst, digits, GOLD, icon, rod, round, shape, sparkle, star, tally, turning } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { INK, line, put, rect, times } from '../scenery/kit';

/**
 * Draws the signs and arenas of a two-player game from two boys and a handful of props. head() and
 * kicker() take a Boy, so hero and rival share one body and differ by kit, skin and hair. The
 * motifs built from them are reused at several scales in the feats, which go out as pictures, and
 * in the trials and conditions, which go out as vectors. Both boys are drawn facing right, and the
 * rival is mirrored where he has to face left.
 */
const GAME = 'football/fb-duel';
const [RED, BLUE, ICE, FIRE] = ['#E8463A', '#2F6FE0', '#9AD7FF', '#FF6B4A'];

/**
 * The looks that differ between the two players; pose and proportions live in head() and kicker().
 */
interface Boy {
  kit: string;
  skin: string;
  /** Round a head of radius 12 that looks right. */
  hair: string;
}
const HERO: Boy = {
  kit: RED,
  skin: '#FFC9A0',
  hair: shape(
    'M-12 4Q-17 -8 -9 -13L-10 -18L-3 -15L2 -20L4 -14L12 -15L10 -10L14 -6Q4 -4 -1 -7Q-3 0 -8 0Z',
    '#B5622A',
    2.2,
  ),
};
/**
 * His hair holds a second stroke, a gold band, painted over the dark shape.
 */
const RIVAL: Boy = {
  kit: BLUE,
  skin: '#BD7A4A',
  hair: `${shape('M-12 4Q-19 -2 -14 -8Q-15 -16 -7 -16Q-2 -21 4 -17Q12 -18 13 -9L11 -6Q-2 -8 -7 3Z', '#4A2C34', 2.2)}<path d="M-9 1Q-3 -8 11 -6" fill="none" ${line(GOLD, 2.6)}/>`,
};

/**
 * Seen from the side, hence a single eye at x 5.5. Eye and mouth come after the hair so that a
 * fringe can't cover them. Passing another eye changes the expression, as the dizzy sign does.
 */
const head = ({ skin, hair }: Boy, eye = `<path d="M5.500 -1v2.400" ${line(INK, 3)}/>`) =>
  `<circle r="12" fill="${skin}" ${line(INK, 2.4)}/>${hair}${eye}<path d="M2 6.500Q5.500 8 8.500 5.500" fill="none" ${line(INK, 1.8)}/>`;

/** A boy who kicks to the right; his hips are at the origin. */
const kicker = (boy: Boy) =>
  `${rod('M-1 0L-3 11L-9 19', boy.skin, 4.6)}${rod('M-10 21h5', '#fff', 4.6)}${rod('M-3 -13L-14 -9L-17 -3M0 -13L11 -16', boy.skin, 4)}
  ${rod('M2 1L12 4L21 0', boy.skin, 4.6)}${rod('M22 1l3 -4', '#fff', 4.6)}${rod('M-2 -14L0 0L6 2', boy.kit, 10)}${put(-2, -27, head(boy), 0.86)}`;

/**
 * The shift is written before the turn, so the body turns around its own origin and that origin
 * lands on x, y.
 */
const tilted = (x: number, y: number, degrees: number, body: string) =>
  `<g transform="translate(${x} ${y}) rotate(${degrees})">${body}</g>`;

/**
 * The posts and bar come last, over the ends of the mesh lines.
 */
const net = `${rect(40, 8, 21, 50, '#10204A', 'opacity=".55"')}<path d="M48 8V58M55 8V58M40 20H61M40 33H61M40 46H61" stroke="#fff" stroke-width="1.6" opacity=".6"/>${rod('M40 58V8H60', '#fff', 4.6)}`;
const shield = (fill: string) => shape('M32 4L56 11V30Q56 50 32 60Q8 50 8 30V11Z', fill);

/**
 * Turning the kicker by -100 degrees about his hips at 39, 42 lays him on his back: his head comes
 * to about 16, 48 and the kicking foot to about 35, 22, just below the ball.
 */
const bicycle = `${tilted(39, 42, -100, put(0, 0, kicker(HERO), 0.86))}${burst(49, 15, 14)}${ballAt(49, 15, 8)}`;
/**
 * Only head and shoulders, with the head at 1.25 so it still reads at a small size.
 */
const header = `${rod('M19 52V55', RED, 15)}${put(21, 35, head(HERO), 1.25)}${burst(45, 18, 17)}${ballAt(46, 17, 10)}`;
/**
 * Two flames, the inner one gold, trail to the left. The ball is painted over their front ends.
 */
const cannon = `${shape('M43 14Q22 12 6 17L16 23L2 32L16 40L6 47Q22 52 43 50Z', FIRE)}${shape('M42 21L20 23L26 28L15 32L26 36L20 41L42 43Z', GOLD, 2)}${ballAt(44, 32, 17)}`;
/**
 * The handles come first, so the bowl covers the places where they join it.
 */
const cup = `${rod('M18 14H8Q8 30 21 31M46 14H56Q56 30 43 31', GOLD, 3.6)}${shape('M28 38H36V50H28Z', '#E8A23A')}${shape('M17 6H47V24Q47 41 32 41T17 24Z', GOLD)}${shape('M19 50H45V59H19Z', '#8E4A24')}${star(32, 22, 9, '#fff', 2)}`;
const stopped = `${shield(BLUE)}${ballAt(32, 30, 13)}`;
/**
 * The mark is a stroke from y - 5.5 to y and a dot at y + 5.5, so it stays centred in the circle.
 */
const warning = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="11" fill="${GOLD}" ${line(INK, 2.6)}/><path d="M${x} ${y - 5.5}v5.500M${x} ${y + 5.5}v.1" ${line(INK, 3.8)}/>`;
const steal = `${warning(50, 14)}${put(20, 39, kicker(HERO), 0.92)}${ballAt(47, 38, 9)}`;
/**
 * The shaft ends at 24 and the head starts at 22, so the overlap hides the join.
 */
const dart = (y: number, color: string) =>
  `${rod(`M5 ${y}H24`, color, 5)}${shape(`M22 ${y - 9}L35 ${y}L22 ${y + 9}Z`, color, 2.6)}`;
/**
 * Text longer than one character, such as 0-1, drops from size 25 to 15 and from stroke 6 to 3.6
 * to fit on the shield.
 */
const sheet = (conceded: string) =>
  `${shield('#1F8A4C')}${digits(conceded, 32, 30, conceded.length > 1 ? 15 : 25, '#fff', conceded.length > 1 ? 3.6 : 6)}`;
/**
 * Two crosses replace the default eye. The last argument of put mirrors the head, so the rival
 * looks left here, as he does on the pitch.
 */
const dizzy = `${tilted(30, 38, 24, put(0, 0, head(RIVAL, `<path d="M3 -2l5 5M8 -2l-5 5" ${line(INK, 2)}/>`), 1.4, true))}${star(10, 16, 8)}${star(30, 9, 7)}${star(53, 15, 8)}`;

/** Seen 28 points high on the poster. */
const FEATS: Record<string, string> = {
  bicycle: icon(bicycle),
  hattrick: icon(`${burst(32, 33, 30)}${ballAt(32, 20, 12)}${ballAt(19, 42, 12)}${ballAt(45, 42, 12)}`),
  clean: icon(sheet('0') + sparkle(53, 11, 9)),
  comeback: icon(`${put(13, 14, cup, 0.6)}${turning(32, 33, 26, 5, 8.6, '#3DDC84')}`),
  win: icon(cup),
  header: icon(header),
  cannon: icon(cannon),
};

/**
 * The t- signs sit on a coloured disc and reuse the feat motifs where they can. The c- signs have
 * no disc, and motifs are often shifted or shrunk to leave room for the count.
 */
const SIGNS: Record<string, string> = {
  't-bicycle': icon(round('#7B5CFF', bicycle)),
  't-wall': icon(round('#12807A', stopped)),
  't-steal': icon(round('#1F8A4C', steal)),
  't-head': icon(round(BLUE, header)),
  't-cannon': icon(round('#3A2F6E', cannon)),
  'c-bicycle': icon(bicycle),
  'c-perfect': icon(
    `<circle cx="28" cy="28" r="22" fill="${GOLD}" ${line()}/>${ballAt(28, 28, 14)}${sparkle(50, 12, 11)}${tally(5)}`,
  ),
  'c-win': icon(cup),
  'c-clean': icon(sheet('0-1')),
  'c-block': icon(put(-4, -2, stopped) + tally(3)),
  'c-steal': icon(put(-2, -1, steal, 0.94) + tally(6)),
  'c-counter': icon(`${net}${warning(16, 15)}${dart(42, GOLD)}${ballAt(49, 42, 10)}`),
  'c-goals3': icon(`${put(-14, -2, net)}${put(0, 6, dart(26, ICE), 0.7)}${ballAt(38, 24, 11)}${tally(3)}`),
  'c-head': icon(header + tally(4)),
  'c-headgoal': icon(net + header),
  'c-cannon': icon(net + put(0, 5, cannon, 0.9)),
  'c-knock': icon(put(-3, 0, dizzy) + tally(2)),
  'rec2-diff': icon(`${ballAt(24, 38, 19)}${rod('M48 6V30M36 18H60', '#3DDC84', 7)}`),
};

// ── Arenas ──────────────────────────────────────────────────────────────────

/** The two face each other over the ball. */
const pitch = (grass: string, stripe: string, chalk: string, boards: readonly string[]) =>
  `${times(6, (i) => rect(i * 75, 100, 73, 18, boards[i % 3]!))}${rect(0, 118, W, 62, grass)}${times(5, (i) => `<path d="M${i * 100 + 4} 118h44L${i * 136 - 16} 180h-62Z" fill="${stripe}"/>`)}
  <path d="M225 118V180" ${line(chalk, 4)}/><ellipse cx="225" cy="152" rx="78" ry="20" fill="none" ${line(chalk, 4)}/>
  ${put(166, 122, kicker(HERO), 1.9)}${put(284, 122, kicker(RIVAL), 1.9, true)}${put(225, 48, ball(24))}`;

/**
 * Each beam widens from 18 to 138 evenly about its axis. The axes are at 105, 225 and 345, so the
 * middle one, in the other colour, falls on the ball.
 */
const beams = times(
  3,
  (i) => `<path d="M${96 + i * 120} 0h18l60 180h-138Z" fill="${i % 2 ? '#20F0FF' : '#FF2BD6'}" opacity=".3"/>`,
);

/**
 * In a3 the dark veil and the beams go over the stands but under the pitch. The veil reaches 125
 * and the beams 180, while boards and grass start at 100 and 118 and cover them, so the players
 * stay bright.
 */
export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  arena(
    GAME,
    'a2',
    behind('fb-stands-tile-snow', 470) +
      pitch('#F4F8FF', '#D6E4F8', BLUE, [BLUE, '#F2F6FF', '#13284A']) +
      specks(26, 5),
  ),
  arena(
    GAME,
    'a3',
    `${behind('fb-stands-tile', 830)}${rect(0, 0, W, 125, '#12002E', 'opacity=".7"')}${beams}${pitch('#22703C', '#1C6234', '#82FFF0', ['#FF2BD6', '#20F0FF', '#7A3CFF'])}`,
  ),
];

/**
 * Keys of SIGNS are passed on as they stand, so renaming one changes what gameVectors receives.
 */
export const vectors = gameVectors(GAME, SIGNS);
