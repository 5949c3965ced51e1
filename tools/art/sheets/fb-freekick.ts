// Feats, trials, conditions, legends and arenas of «Штрафной», and the children who stand beside the first in its wall.
import { PORTRAITS } from '../../../app/rewards/portraits';
import { ball } from '../../../app/shell/skins/emblems';
import { LEG } from '../../../games/football/fb-freekick/content';
import { CARD_IMG } from '../../../shared/names';
import type { View } from '../engine/easel';
import { FREE_KICK } from '../facts/fb-freekick';
import { wallMates } from '../figure/opponents';
import { behind, flame, frame, goalOn, net } from '../icons/football';
import { arena, featPictures, H, specks, W } from '../icons/game';
import { ballAt, burst, digits, GOLD, icon, rod, round, shape, sparkle, star, tally } from '../icons/signs';
import { jump, stand } from '../poses/defence';
import { figureSheet, type Picture, type Recipe } from '../press/recipe';
import { glow, INK, line, put, rect, times } from '../scenery/kit';
import { moon } from '../scenery/town';
import { fromBehind, moves, WALL } from './facing';

const GAME = 'football/fb-freekick';

const mates = (view: View) => ({ shots: wallMates.flatMap((fig) => moves(fig, view, stand, jump)) });

export const sheets: Recipe[] = [
  figureSheet(FREE_KICK, 'fb-wall-mates', mates(WALL)),
  figureSheet(FREE_KICK, 'fb-wall-mates-back', mates(fromBehind(WALL))),
];

// ── Signs ───────────────────────────────────────────────────────────────────

const SKINS = ['#B0713F', '#FFCFAE', '#F3C08E'];
/** Three of the wall, standing on (0, 0). */
const wall = times(3, (i) => {
  const body = shape('M-6 0V-14Q-6 -19 0 -19T6 -14V0Z', '#3E86F0', 2.4);
  return put(11 * (i - 1), 0, `${body}<circle cy="-23" r="5.600" fill="${SKINS[i]}" ${line(INK, 2.4)}/>`);
});

const topNet = `<path d="M14 14V58M26 14V58M38 14V58M4 24H52M4 36H52M4 48H52" ${line('#fff', 1.6)} opacity=".55"/>`;
const joint = topNet + rod('M4 8H56V60', '#fff', 6);
const corner = `${joint}${burst(35, 29, 20)}${ballAt(35, 29, 11)}`;
const goal = `${net}${frame}${ballAt(30, 41, 13)}`;
const curl = `${put(21, 46, wall)}${rod('M22 58Q70 50 44 16', GOLD, 4.6)}${ballAt(38, 13, 10.5)}`;
const overWall = `${put(26, 60, wall)}${ballAt(18, 13, 10)}${rod('M38 20L46 28L59 9', '#3DDC84', 6)}`;
const LEAF = 'M8 52Q-2 14 44 5Q54 44 8 52Z';
const leaf = `${shape(LEAF, '#FF9F2E')}<path d="M3 59L35 17M15 43L14 29M23 33L35 32" fill="none" ${line('#9A4A12', 3)}/>${ballAt(46, 46, 13)}`;
const postIn = `${topNet}${rod('M4 8H50V60', '#fff', 6)}${burst(48, 26, 14)}${rod('M42 30L26 41', GOLD, 4)}${ballAt(17, 46, 12)}`;
const target = `<circle cx="32" cy="32" r="27" fill="${GOLD}" ${line(INK, 3)}/><circle cx="32" cy="32" r="19" fill="#E8463A" ${line(INK, 2.4)}/>${ballAt(32, 32, 12)}`;
const cup = `${rod('M18 13H8Q8 29 21 30M46 13H56Q56 29 43 30', GOLD, 3.4)}${shape('M28 38H36V50H44V59H20V50H28Z', '#F2A81E')}${shape('M16 6H48V22Q48 41 32 41T16 22Z', GOLD)}${ballAt(32, 22, 9.5)}`;
const smallCup = put(0, 28, cup, 0.56);
const far = `${rod('M36 24V7H60V24', '#fff', 3.8)}${rod('M12 40Q12 10 44 15', GOLD, 3.4)}${ballAt(12, 42, 10.5)}`;
const number = (text: string, x: number, y: number, size: number, color: string) =>
  digits(text, x, y, size, INK, 10) + digits(text, x, y, size, color, 4.6);
const fiveBalls = times(5, (i) =>
  ballAt(32 + 21 * Math.sin(0.4 * Math.PI * i), 34 - 21 * Math.cos(0.4 * Math.PI * i), 9.5),
);

const FEATS: Record<string, string> = {
  'top-corner': icon(corner),
  curl: icon(curl),
  'dry-leaf': icon(leaf),
  'post-in': icon(postIn),
  long: icon(far + number('30', 43, 47, 19, '#fff')),
  five: icon(fiveBalls + number('5', 32, 34, 22, GOLD)),
  original: icon(star(32, 34, 31) + ballAt(32, 35, 12) + sparkle(54, 11, 8)),
};

const SIGNS: Record<string, string> = {
  'trial-1': round('#E8463A', corner),
  'trial-2': round('#12807A', curl),
  'trial-3': round('#7B5CFF', leaf),
  'trial-4': round('#2F6FE0', flame),
  'trial-5': round('#1F8A4C', cup),
  'c-corner2': corner + tally(2),
  'c-corner3': corner + tally(3),
  'c-goals3': goal + tally(3),
  'c-five': goal + tally(5),
  'c-ring': target,
  'c-curl1': curl + tally(1),
  'c-curl2': curl + tally(2),
  'c-wall0': overWall,
  'c-dry1': leaf + tally(1),
  'c-dry2': leaf + tally(2),
  'c-streak3': flame + tally(3),
  'c-final': cup,
  'c-finalcorner': corner + smallCup,
  'c-finalring': put(10, 0, target, 0.84) + smallCup,
  rec2: put(12, 0, corner, 0.8) + rod('M6 58L26 38M15 37H27V49', GOLD, 4.4),
};

/** The player's card portrait in a gold ring. */
function legend(player: string): string {
  const portrait = PORTRAITS[`img/cards/${CARD_IMG[player]}`]!;
  return `<clipPath id="medal"><circle cx="32" cy="32" r="28"/></clipPath><g clip-path="url(#medal)">${put(2, 3, portrait, 0.3)}</g>
    ${rod('M32 4A28 28 0 0 0 32 60A28 28 0 0 0 32 4', GOLD, 2.6)}${ballAt(52, 52, 9.5)}`;
}

const sign = (name: string, body: string): Picture => ({
  file: `${GAME}/${name}.webp`,
  w: 128,
  h: 128,
  svg: icon(body),
});

// ── Arenas ──────────────────────────────────────────────────────────────────

const kick = `${put(196, 176, wall, 2.3)}${rod('M236 176Q316 150 272 104', GOLD, 6)}${put(264, 98, ball(19))}`;
const veil = (color: string, opacity: number) => rect(0, 0, W, H, color, `opacity="${opacity}"`);
const crowd = behind('fb-stands-tile', 830);
const rain = `<path d="${times(70, (i) => `M${(i * 173) % W} ${(i * 67) % H}l5 20`)}" ${line('#DCEEFF', 2.6)} opacity=".75"/>`;
const rainCloud = shape('M180 52Q158 52 160 34T186 20Q196 0 222 6T252 18Q290 10 290 34T266 52Z', '#C3D2E4', 4);

export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  ...Object.entries(SIGNS).map(([name, body]) => sign(name, body)),
  ...LEG.map(({ player }, i) => sign(`legend-${i + 1}`, legend(player!))),
  arena(GAME, 'club', crowd + goalOn('#35B25E', '#2A9C50', '#E8F5EC') + kick),
  arena(
    GAME,
    'a2',
    `${crowd}${veil('#070D30', 0.82)}${specks(18, 3)}${moon(225, 36, 24, '#0E1640')}${goalOn('#146A48', '#0F5A3C', '#CFE6FF')}${glow(225, 140, 150, '#BFE0FF', 0.3, 60)}${kick}`,
  ),
  arena(GAME, 'a3', crowd + veil('#3C4E62', 0.68) + goalOn('#2A8460', '#227252', '#DCEEFF') + kick + rain + rainCloud),
];
