// The ten games' tile pictures and the night behind the hub: the interface icons' hand and light, with the
// picture-book people of the pages. A tile is a round window of 104 in a box of 120; what is lively leans out of it.
import { ball, SC_SPARK } from '../../../app/shell/skins/emblems';
import { at, bust, type Face, head } from '../../../shared/styles/figures';
import { INK, line } from '../scenery/kit';
import { rod, star } from './signs';

/**
 * The namespace is needed because draw.ts saves these strings as files and loads them as images,
 * where markup without it isn't drawn. Only a viewBox is set, so whoever shows the picture decides
 * its size. draw.ts also strips line breaks together with the spaces round them, so a break inside
 * a template may stand between tags but not between two attributes.
 */
const svg = (box: string, inside: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${inside}</svg>`;

/** Light from the upper left on the window's glass, a darker rim below right. */
const tile = (ground: string, inside: string, outside = '') =>
  svg(
    '0 0 120 120',
    `<clipPath id="w"><circle cx="60" cy="60" r="51"/></clipPath><g clip-path="url(#w)"><rect width="120" height="120" fill="${ground}"/>${inside}</g>
    <circle cx="60" cy="60" r="51" fill="none" ${line(INK, 3.4)}/><path d="M16.5 47A45.5 45.5 0 0 1 45 17" fill="none" ${line('#fff', 3.4)} opacity=".55"/>${outside}`,
  );

/**
 * Ten wedges leave the centre 36 degrees apart and are 0.31 radians wide, about 18 degrees, so
 * light and gap come out nearly equal. The outer edge is a straight chord, so `r` has to reach
 * well past the window or the blunt ends show.
 */
const rays = (x: number, y: number, r: number, colour: string, opacity = 0.22) => {
  const path = Array.from({ length: 10 }, (_, i) => {
    const p = (turn: number) => `${(x + r * Math.cos(turn)).toFixed(1)} ${(y + r * Math.sin(turn)).toFixed(1)}`;
    // For i = 1 with centre 60 60 and radius 80 the turn is 0.628, which gives the corners 124.7
    // 107.0 and 107.3 124.5. As y grows downwards, the wedges follow one another clockwise.
    const a = (i * Math.PI) / 5;
    return `M${x} ${y}L${p(a)}L${p(a + 0.31)}Z`;
  }).join('');
  return `<path d="${path}" fill="${colour}" opacity="${opacity}"/>`;
};

/** Spectators as one dotted path a colour. */
function crowd(width: number, rows: number, colours: string[], step = 9): string {
  // One string per colour keeps the markup small: a whole crowd costs as many path elements as
  // there are colours. It also means that dots overlap in the order of the colours, not of the
  // rows.
  const paths = colours.map(() => '');
  for (let row = 0; row < rows; row++) {
    // The row runs one seat past the width, so the right edge has no gap: at 120 wide and a step
    // of 9 the last seat stands at 126. The picture's box or the tile's round clip cuts the
    // surplus.
    for (let seat = 0; seat * step < width + step; seat++) {
      // A sine of row and seat stands in for a random number, so a new run draws the same crowd.
      // Adding 1 keeps it between 0 and 2000; a negative value would give a negative index into
      // the paths below.
      const chance = (Math.sin(row * 91.7 + seat * 47.3) + 1) * 1000;
      // Odd rows shift by half a step, so heads show between the heads of the next row. The
      // remainder adds a jitter below 1.4.
      const x = seat * step + (row % 2) * (step / 2) + (chance % 1.4);
      const y = step * 0.7 + row * step * 0.9 + (chance % 1.1);
      // The first seat of the first row has chance 1000. With a step of 9 and six colours it lands
      // at 0.4 6.4 and takes colour 1000 % 6 = 4, the fifth. The stroke of length .1 shows as a
      // dot only with round line ends.
      paths[Math.floor(chance) % colours.length] += `M${x.toFixed(1)} ${y.toFixed(1)}h.1`;
    }
  }
  // Dots are two thirds of a step wide, so the ground shows between neighbours. A new `step`
  // therefore scales the heads along with their spacing.
  return paths.map((path, i) => `<path d="${path}" fill="none" ${line(colours[i], step * 0.66)}/>`).join('');
}

/**
 * A colour's share of the crowd is its share of the entries: the first blue stands here twice and
 * gets two places in six. Gold comes last and so lies on top where dots touch.
 */
const NIGHT_FANS = ['#3F64A0', '#2F4F86', '#5C82BE', '#3F64A0', '#88A8D8', '#FFD23F'];

/**
 * These faces carry no expression; a tile spreads one and adds mouth and look. Their `skin` is
 * also read on its own for hands drawn apart from the figure, so a change here keeps both alike.
 */
const BOY: Face = { hair: 'spiky', color: '#C96A2B', skin: '#F6C9A0' };
const GIRL: Face = { hair: 'tail', color: '#4A2A1A', skin: '#C98A5E' };
const CURLS: Face = { hair: 'curls', color: '#2B1A16', skin: '#8D5A3A' };
const BLOND: Face = { hair: 'short', color: '#F2BB31', skin: '#F6C9A0' };
/**
 * In this file `STAR` is a face. The star-shaped outline is `STARRED` below.
 */
const STAR: Face = { hair: 'buns', color: '#9A4FE0', skin: '#EDB48C' };

/**
 * `horizon` is the y where the grass begins. The three rows of fans take just under 27 units, so
 * shifting them up by 27 sets them right on the chalk line. The grass is 90 high, so the horizon
 * must be 30 or lower in the picture to fill a box of 120. At 78 the second mown stripe starts at
 * 122 and is no longer seen.
 */
const stadium = (horizon: number, sky: string, grass: string, stripe: string) =>
  `<rect width="120" height="${horizon}" fill="${sky}"/><path d="M18 -6L-30 90H60ZM104 -6L62 90H150Z" fill="#BFE0FF" opacity=".2"/>
  <g transform="translate(0 ${horizon - 27})">${crowd(120, 3, NIGHT_FANS)}</g><rect y="${horizon}" width="120" height="90" fill="${grass}"/>
  <path d="M0 ${horizon + 12}H120V${horizon + 26}H0ZM0 ${horizon + 44}H120V${horizon + 66}H0Z" fill="${stripe}"/><path d="M0 ${horizon}H120" ${line('#E8F5EC', 2.6)}/>`;

/**
 * Threads run only between the edges, where the posts and bar belong. From 24 to 96 with a step of
 * 10 they stand at 34, 44 and so on to 94. The step must be above zero, or the loops never end.
 */
const net = (x0: number, x1: number, y0: number, y1: number, step: number) => {
  let path = '';
  for (let x = x0 + step; x < x1; x += step) path += `M${x} ${y0}V${y1}`;
  for (let y = y0 + step; y < y1; y += step) path += `M${x0} ${y}H${x1}`;
  return `<path d="${path}" ${line('#fff', 1.3)} opacity=".6"/>`;
};
/**
 * The same path is stroked twice, first in ink and 5 wider, which leaves a rim of 2.5 on either
 * side of the white. The order matters: the ink would cover the white if it came second.
 */
const goal = (path: string, width = 6) =>
  `<path d="${path}" fill="none" ${line(INK, width + 5)}/><path d="${path}" fill="none" ${line('#fff', width)}/>`;

/**
 * The mirror turns the glove about its own x = 0, so a caller can place and tilt either hand from
 * outside in the same way.
 */
const glove = (mirror: boolean) =>
  `<g${mirror ? ' transform="scale(-1 1)"' : ''}><path d="M-9 20V7L-16 -2Q-18 -9 -11 -8L-7 -4V-17Q-7 -22 -3 -22T1 -17V-20Q1 -24 5 -24T9 -19V-15Q10 -18 13 -17T16 -12V6Q16 14 10 20Z" fill="#FF8A3C" ${line()}/>
  <path d="M1 -16V-4M9 -14V-4" ${line(INK, 2.4)}/><path d="M-9 15H10.500V25H-9Z" fill="#fff" ${line()}/><path d="M-5 1Q-4 8 4 9" fill="none" ${line('#FFC08A', 3.4)}/></g>`;

/**
 * The ink strokes lie under the coloured ones as the outline. The two heads come after the stems
 * and cover their lower ends.
 */
const note = (x: number, y: number, scale: number, colour: string) =>
  at(
    x,
    y,
    scale,
    `<path d="M10 52V12L44 3V42" fill="none" ${line(INK, 12)}/><path d="M10 52V12L44 3V42" fill="none" ${line(colour, 6.4)}/>
    <path d="M10 17L44 8" ${line(colour, 9)}/><ellipse cx="2" cy="53" rx="12" ry="9.5" transform="rotate(-16 2 53)" fill="${colour}" ${line()}/>
    <ellipse cx="36" cy="43" rx="12" ry="9.5" transform="rotate(-16 36 43)" fill="${colour}" ${line()}/>
    <path d="M-5 50q3-4 7-4M29 40q3-4 7-4" fill="none" ${line('#fff', 3)}/>`,
  );

/** The stage's mascot: round, with a crest, small ears and one tooth. */
const mascotHead = `<circle cx="-24" cy="-20" r="8.5" fill="#2CC7BE" ${line()}/><circle cx="24" cy="-20" r="8.5" fill="#2CC7BE" ${line()}/>
  <circle cx="-24" cy="-19.5" r="3.6" fill="#FF9DB0"/><circle cx="24" cy="-19.5" r="3.6" fill="#FF9DB0"/>
  <path d="M-4 -25Q-12 -38 -3 -44Q1 -38 3 -36Q8 -42 14 -38Q14 -30 6 -24Z" fill="#FFC93D" ${line()}/>
  <path d="M0 -30Q34 -30 34 2Q34 28 0 28T-34 2Q-34 -30 0 -30Z" fill="#2CC7BE" ${line()}/><path d="M-27 -8Q-23 -22 -9 -24" fill="none" ${line('#A6F5EC', 4)}/>
  <ellipse cx="-12" cy="-1" rx="4.6" ry="6" fill="${INK}"/><ellipse cx="12" cy="-1" rx="4.6" ry="6" fill="${INK}"/><circle cx="-10.4" cy="-3.6" r="1.9" fill="#fff"/><circle cx="13.6" cy="-3.6" r="1.9" fill="#fff"/>
  <ellipse cx="-22" cy="9" rx="5" ry="3.4" fill="#FF7A9B" opacity=".6"/><ellipse cx="22" cy="9" rx="5" ry="3.4" fill="#FF7A9B" opacity=".6"/>
  <path d="M-10 9Q0 11.5 10 9Q9 21 0 21T-10 9Z" fill="#8E2B33" ${line(INK, 2.4)}/><path d="M2 10.500L7 10L5 15Z" fill="#fff"/>`;

/**
 * The middle player is painted after the other two and overlaps them, and the grass in front then
 * hides where their bodies end. The curve, its arrow and the ball are in the outer layer, which is
 * not clipped and so may cross the rim.
 */
const freekick = tile(
  '#1F8A4C',
  `${stadium(52, '#12305A', '#1F8A4C', '#1A7A43')}
  ${at(26, 27, 0.42, bust({ ...CURLS, mouth: 'oh', look: -2 }, '#2F6FE0', 'football'))}${at(78, 28, 0.4, bust({ ...BLOND, mouth: 'oh', look: -2 }, '#2F6FE0', 'football'))}
  ${at(50, 22, 0.47, bust({ ...GIRL, mouth: 'oh', look: -2 }, '#2F6FE0', 'football'))}
  <path d="M0 84Q30 76 60 78T120 84V120H0Z" fill="#2FA35D"/>`,
  `<path d="M34 72Q22 26 62 13T108 22" fill="none" ${line(INK, 9)}/><path d="M34 72Q22 26 62 13T108 22" fill="none" ${line('#FFD23F', 4.6)} stroke-dasharray="9 8"/>
  <path d="M99 11L113 24L96 31Z" fill="#FFD23F" ${line()}/><g transform="translate(35 88)">${ball(21)}</g>`,
);

/**
 * The arms come before the body, which hides where they start. The gloves go in the outer layer,
 * over the rim, at 33 and 87: equally far from the middle at 60, with opposite tilts.
 */
const keeper = tile(
  '#14633A',
  `${stadium(66, '#12305A', '#1F8A4C', '#1A7A43')}<path d="M14 22H106V92H14Z" fill="#fff" opacity=".1"/>${net(12, 108, 22, 96, 12)}
  ${rod('M44 92Q30 82 25 52', '#FFCC00', 12)}${rod('M76 92Q90 82 95 52', '#FFCC00', 12)}
  ${at(22, 38, 0.76, bust({ ...BLOND, mouth: 'laugh', eyes: 'open' }, '#FFCC00', 'football'))}`,
  `<g transform="translate(60 20)">${ball(17)}</g>${at(33, 34, 0.92, `<g transform="rotate(14)">${glove(true)}</g>`)}${at(87, 34, 0.92, `<g transform="rotate(-14)">${glove(false)}</g>`)}`,
);

/**
 * The gold ball is made by swapping colours in the finished markup of `ball`. This hangs on its
 * exact text: white is found only where it is the last attribute of a tag. If that markup changes,
 * nothing fails, but the ball keeps its usual colours.
 */
const legend = tile(
  '#5B4BC4',
  `${rays(60, 54, 80, '#fff', 0.2)}<path d="M0 92Q60 78 120 92V120H0Z" fill="#3B2F96"/><path d="M22 90H98" ${line('#FFD23F', 3)} stroke-dasharray="1 9"/>`,
  `<g transform="translate(57 62)">${ball(30).replaceAll('#fff"/>', '#FFD23F"/>').replaceAll('#cfe0e6', '#F0A818')}</g>
  <g transform="rotate(-9 86 88)"><path d="M62 78H112V108H62Z" fill="#24324F" ${line()}/><path d="M70 90H104M70 99H92" ${line('#8DA6D6', 3.4)}/><path d="M62 66H112V78H62Z" fill="#fff" ${line()}/>
  <path d="M68 67L76 77M82 67L90 77M96 67L104 77" ${line(INK, 5)}/></g>${SC_SPARK(24, 26, 13, '#fff')}${SC_SPARK(98, 30, 9, '#FFE79A')}`,
);

/**
 * The pale opening, the net and the posts share the figures 24, 96 and 46, so the goal can be
 * moved only by changing them together.
 */
const crossbar = tile(
  '#2C8FC9',
  `${stadium(78, '#1B5C9C', '#1F8A4C', '#1A7A43')}<path d="M24 46H96V92H24Z" fill="#fff" opacity=".14"/>${net(24, 96, 46, 92, 10)}${goal('M24 94V46H96V94', 7)}`,
  `<path d="M62 4L67 15L79 8L78 21L92 20L84 31L96 38L30 38L42 31L33 22L46 21L44 8L56 15Z" fill="#FFD23F" ${line()}/>
  <g transform="translate(62 31)">${ball(18)}</g><path d="M10 42Q6 47 10 52M110 42Q114 47 110 52M17 40Q14 47 17 54M103 40Q106 47 103 54" fill="none" ${line('#fff', 3.4)}/>`,
);

/**
 * The ground colour serves as the left half and the blue shape covers the right. The white zigzag
 * lies along the seam between them. Shirts are a darker tone of their own side, or they would sink
 * into it.
 */
const duel = tile(
  '#E8463A',
  `<path d="M70 0H120V120H44Z" fill="#2F6FE0"/>${rays(60, 62, 90, '#fff', 0.13)}<path d="M76 -4L56 46H66L42 124" fill="none" ${line('#fff', 5)}/>
  ${at(-6, 30, 0.72, bust({ ...BOY, mouth: 'grin', look: 3 }, '#B5271D', 'football'))}${at(54, 30, 0.72, bust({ ...CURLS, mouth: 'grin', look: -3 }, '#1B479E', 'football'))}`,
  `<g transform="translate(60 99)">${ball(17)}</g><path d="M69 6L51 33H61L54 52L75 25H64Z" fill="#FFD23F" ${line()}/>`,
);

/**
 * Depth comes from the drawing alone: the lanes spread from 32 wide at the top to 128 at the
 * bottom, and the discs on them grow from a radius of 6 to 15 on the way down.
 */
const hit = tile(
  '#3A1250',
  `<path d="M44 18H76L126 124H-6Z" fill="#6B1F8C"/><path d="M51 18L32 120M60 18V120M69 18L88 120" ${line('#FF8CD2', 1.8)} opacity=".6"/><path d="M44 18L-4 120M76 18L124 120" ${line('#3EE6FF', 3.6)}/>
  <path d="M10 96H110" ${line('#FFCC4D', 5)}/><ellipse cx="47" cy="44" rx="6" ry="3.4" fill="#3EE6FF" ${line(INK, 2)}/><ellipse cx="74" cy="56" rx="8" ry="4.4" fill="#19C39A" ${line(INK, 2)}/>
  <ellipse cx="24" cy="95" rx="15" ry="7.5" fill="#FFCC4D" ${line()}/><ellipse cx="24" cy="93" rx="8" ry="3" fill="#fff"/>`,
  `${note(41, 26, 1.06, '#FF4FA3')}${SC_SPARK(24, 34, 11, '#FFE38A')}${SC_SPARK(101, 88, 9, '#fff')}`,
);

/**
 * Legs and trunk are clipped by the window, while ropes, bar, arms and head lie over the rim. The
 * hands at 38 and 82 sit on the bar's line, y = 25, where the arms end.
 */
const trapeze = tile(
  '#2A62D0',
  `<path d="M60 -20L-30 130H10ZM60 -20L30 130H60ZM60 -20L84 130H116ZM60 -20L150 130H180Z" fill="#1F4AAE"/><path d="M60 -8L22 120H98Z" fill="#BFE4FF" opacity=".3"/>
  ${rod('M55 84Q58 96 68 102', '#FFF6FB', 10)}${rod('M67 83Q76 91 87 92', '#FFF6FB', 10)}${rod('M71 104L77 107M90 92L97 93', '#FF4FA3', 8)}
  <path d="M45 58Q59 52 73 58L76 82Q63 89 48 86Z" fill="#FF4FA3" ${line()}/>${star(61, 76, 7.5, '#FFE04D', 1.6)}`,
  `<path d="M30 6V24M90 6V24" ${line('#F4F7FF', 3)}/>${rod('M48 64Q34 48 38 29', '#FF4FA3', 7)}${rod('M71 63Q86 48 82 29', '#FF4FA3', 7)}
  <path d="M20 25H100" ${line(INK, 11)}/><path d="M20 25H100" ${line('#FFCC4D', 6)}/><circle cx="38" cy="25" r="6" fill="${STAR.skin}" ${line()}/><circle cx="82" cy="25" r="6" fill="${STAR.skin}" ${line()}/>
  ${at(59, 48, 0.62, head({ ...STAR, mouth: 'laugh' }, 'stage'))}${SC_SPARK(101, 78, 9, '#FFE38A')}${SC_SPARK(18, 70, 7, '#fff')}`,
);

/**
 * The star is centred on 0 0, so it can be scaled in place. Its outline scales too: a stroke of
 * 1.8 at scale 2.1 comes out 3.8 wide.
 */
const STARRED = 'M0 -11.500L3.3 -4.300L11 -3.400L5.3 2L6.8 9.600L0 5.800L-6.8 9.600L-5.3 2L-11 -3.400L-3.3 -4.300Z';
/**
 * The glasses' group is centred on 60 69, and the two lenses stand 12.5 to either side. The glints
 * lie outside the lenses' own transform, so they add `x` themselves.
 */
const look = tile(
  '#7B5CFF',
  `${rays(60, 60, 80, '#fff', 0.16)}<path d="M8 20Q60 44 112 20" fill="none" ${line('#FFE38A', 2.6)}/>
  ${at(15, 27, 0.9, bust({ ...STAR, mouth: 'grin' }, '#19C39A', 'stage'))}
  <path d="M40 96Q60 108 80 96" fill="none" ${line('#FFCC4D', 5)} stroke-dasharray=".1 7.5"/>`,
  `<g transform="translate(60 69)"><path d="M-8 1H8" ${line(INK, 4)}/>${[-12.5, 12.5].map((x) => `<path transform="translate(${x} 1) scale(1.16)" d="${STARRED}" fill="#FF2D95" ${line(INK, 2.6)}/><path d="M${x - 5} -1.500l5-4" ${line('#FFC3E1', 2.6)}/>`).join('')}</g>
  <g transform="rotate(-12 62 38)"><path d="M39 38Q38 12 62 12T85 38Z" fill="#FF2D95" ${line()}/><path d="M27 39Q62 30 97 39Q98 47 62 44Q26 47 27 39Z" fill="#FF2D95" ${line()}/><path d="M40 34Q62 28 84 34" fill="none" ${line('#FFCC4D', 5)}/><path d="M46 24q2-6 8-7" fill="none" ${line('#FFC3E1', 3.4)}/></g>
  ${SC_SPARK(101, 66, 10, '#FFE38A')}${SC_SPARK(18, 82, 8, '#fff')}`,
);

/**
 * Joints are 44 apart and jump by 22 from one course to the next, half a brick. The can turns
 * about its own middle, 88 78; the spray after it is not turned and has to be moved separately.
 */
const graffiti = tile(
  '#E2762B',
  `<path d="M0 24H120M0 46H120M0 68H120M0 90H120M30 2V24M74 2V24M8 24V46M52 24V46M96 24V46M30 46V68M74 46V68M8 68V90M52 68V90M96 68V90M30 90V112M74 90V112" ${line('#B9531A', 2.6)}/>
  <path d="M8 62Q2 40 20 34Q24 14 44 20Q62 8 74 26Q90 34 80 52Q84 74 62 74Q48 88 34 74Q12 80 8 62Z" fill="#FF4FA3" opacity=".95"/>
  <path transform="translate(42 48) scale(2.1)" d="${STARRED}" fill="#fff" ${line('#7B1A56', 1.8)}/><path d="M22 72V92M33 76V84M62 72V88" ${line('#FF4FA3', 5)}/>`,
  `<g transform="rotate(14 88 78)"><path d="M72 62H104V106Q88 112 72 106Z" fill="#3EE6FF" ${line()}/><path d="M72 74H104V92H72Z" fill="#7B5CFF" ${line(INK, 2.4)}/><path d="M73.5 62Q74 50 88 50T102.5 62Z" fill="#F4F7FF" ${line()}/>
  <rect x="82" y="38" width="12" height="12" rx="3" fill="#FF4FA3" ${line()}/><path d="M78 78V102" ${line('#D4FAFF', 3.6)}/></g><path d="M82 36Q76 32 72 34M83 29Q78 23 72 24M80 42L74 43" fill="none" ${line('#FF9BD0', 4)}/>`,
);

/**
 * The beams are in the clipped layer and the lamps in the outer one, so nothing ties them
 * together: a lamp that moves needs its beam's upper end moved too. Both beams end round the
 * bright oval on the floor.
 */
const light = tile(
  '#1B1A5C',
  `<path d="M26 18L34 124H98Z" fill="#3EE6FF" opacity=".55"/><path d="M100 10L16 124H84Z" fill="#FF4FA3" opacity=".5"/><path d="M0 100Q60 88 120 100V120H0Z" fill="#100F3A"/><ellipse cx="61" cy="103" rx="36" ry="8" fill="#FFF0B8"/>
  ${rod('M50 84Q36 80 34 66', '#7B5CFF', 9)}${rod('M72 84Q88 84 92 70', '#7B5CFF', 9)}${rod('M53 94L48 103M69 94L76 102', '#2CC7BE', 9)}<path d="M46 76H76L78 97Q61 103 44 97Z" fill="#7B5CFF" ${line()}/>
  <path transform="translate(61 88) scale(.7)" d="${STARRED}" fill="#FFCC4D"/>${at(61, 60, 0.76, mascotHead)}`,
  `<g transform="translate(24 16) rotate(-24)"><path d="M-13 -10H13L17 12H-17Z" fill="#3B4A78" ${line()}/><ellipse cy="12" rx="17" ry="6" fill="#D4FAFF" ${line()}/><path d="M-7 -5V5" ${line('#9DB2E8', 3.6)}/></g>
  <g transform="translate(99 15) rotate(32)"><path d="M-12 -9H12L16 11H-16Z" fill="#3B4A78" ${line()}/><ellipse cy="11" rx="16" ry="5.6" fill="#FFD3EA" ${line()}/><path d="M-6 -4V4" ${line('#9DB2E8', 3.6)}/></g>${SC_SPARK(104, 62, 8, '#FFE38A')}`,
);

/**
 * This tile is not among `GAME_ICONS` but in `SMALL`, so draw.ts writes it only as a vector and
 * makes no WebP of it.
 */
const robot = tile(
  '#24365A',
  `${rays(60, 60, 80, '#9AD7FF', 0.16)}<rect x="34" y="46" width="52" height="42" rx="14" fill="#E8463A" ${line()}/><rect x="42" y="55" width="36" height="18" rx="9" fill="#0B1426"/><path d="M52 64h.1M68 64h.1" ${line('#3EE6FF', 8)}/><path d="M60 46V34" ${line('#fff', 4)}/><circle cx="60" cy="31" r="5" fill="#FFD23F" ${line()}/>`,
);

/** Path below games/assets of each game's own picture. */
export const GAME_ICONS: Record<string, string> = {
  'football/fb-freekick': freekick,
  'football/fb-keeper': keeper,
  'football/fb-legend': legend,
  'football/fb-crossbar': crossbar,
  'football/fb-duel': duel,
  'rivodezod/sh-hit': hit,
  'rivodezod/sh-trapeze': trapeze,
  'rivodezod/sh-look': look,
  'rivodezod/sh-graffiti': graffiti,
  'rivodezod/sh-light': light,
};

/**
 * The gradient spans the shape it fills. The scene uses it on a strip 170 high, so the whole
 * change of colour happens there and not over the 900 of the picture.
 */
const beamSky = `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#07101F"/><stop offset="1" stop-color="#1B3A6B"/></linearGradient>`;
/**
 * A vertical skew tilts the lamp panel but leaves the post upright. The post reaches y = 162, and
 * the strip drawn later from 160 hides its foot.
 */
const lamps = (x: number, turn: number) =>
  `<g transform="translate(${x} 104) skewY(${turn})"><path d="M0 10V58" ${line('#2A3F63', 6)}/><rect x="-25" y="-18" width="50" height="35" rx="7" fill="#2A3F63"/>
  <path d="${[-15, 0, 15].map((c) => `M${c} -8h.1M${c} 8h.1`).join('')}" ${line('#FFF6C8', 11.5)}/></g>`;
/**
 * Stripes are 34 wide and 68 apart at the top of the pitch, so light and dark are equal there.
 */
const pitchStripes = Array.from({ length: 7 }, (_, i) => {
  const x = -30 + i * 68;
  // `far` is the x at the lower edge, y = 900, spread 4.4 times from the middle at 180. For i = 3,
  // x is 174 and far 153.6. The width grows alike, 34 to about 150, so the edges seem to run to
  // one point above the picture.
  const far = 180 + (x - 180) * 4.4;
  return `M${x} 168H${x + 34}L${far + 150} 900H${far}Z`;
}).join('');

/**
 * The keys end up in file names: draw.ts writes `football` as hub-football. In that scene the
 * bands overlap by 2 units, the stand to 162, the strip from 160 to 170 and the pitch from 168, so
 * no gap shows at any scale.
 */
export const HUB_SCENES: Record<string, string> = {
  football: svg(
    '0 0 360 900',
    `${beamSky}<rect width="360" height="900" fill="#07101F"/><rect width="360" height="170" fill="url(#sky)"/>
    <rect y="112" width="360" height="50" fill="#16305A"/><g transform="translate(0 113)">${crowd(360, 5, NIGHT_FANS, 10)}</g>${lamps(46, 4)}
    <rect y="160" width="360" height="10" fill="#0C1B36"/><path d="M14 165H60M82 165H120M142 165H200M222 165H262M284 165H346" ${line('#FF6B4A', 4)} opacity=".7"/>
    <rect y="168" width="360" height="740" fill="#14633A"/><path d="${pitchStripes}" fill="#1A7344"/><path d="M0 169H360" stroke="#E8F5EC" stroke-width="3"/>
    <ellipse cx="180" cy="470" rx="150" ry="92" fill="none" stroke="#E8F5EC" stroke-width="4" opacity=".5"/><path d="M-20 470H380" stroke="#E8F5EC" stroke-width="4" opacity=".5"/>`,
  ),
  rivodezod: svg(
    '0 0 360 900',
    `<rect width="360" height="900" fill="#1F0B2E"/><radialGradient id="a" cx="0" cy=".1" r=".7"><stop offset="0" stop-color="#FF2D95" stop-opacity=".4"/><stop offset="1" stop-color="#FF2D95" stop-opacity="0"/></radialGradient>
    <radialGradient id="b" cx="1" cy=".45" r=".7"><stop offset="0" stop-color="#7B5CFF" stop-opacity=".45"/><stop offset="1" stop-color="#7B5CFF" stop-opacity="0"/></radialGradient><rect width="360" height="900" fill="url(#a)"/><rect width="360" height="900" fill="url(#b)"/>
    <path d="M-4 6Q90 34 180 14T364 6" fill="none" ${line('#4B2068', 3)}/>
    ${Array.from({ length: 10 }, (_, i) => {
      const colour = ['#FF5FB0', '#FFCC4D', '#3EE6FF'][i % 3];
      const x = 14 + i * 37;
      const y = 18 + 7 * Math.sin(i * 0.9);
      return `<circle cx="${x}" cy="${y.toFixed(1)}" r="13" fill="${colour}" opacity=".24"/><circle cx="${x}" cy="${y.toFixed(1)}" r="6" fill="${colour}"/>`;
    }).join('')}
    <g transform="translate(0 800)"><rect width="360" height="110" fill="#150620"/>${crowd(360, 4, ['#3A1250', '#2C0D3E', '#4B2068'], 26)}</g>`,
  ),
};

/** Two team mates who look over the edge of the card below them. */
const hands = (x: number, skin: string) =>
  [-27, 27]
    .map((d) => `<rect x="${x + d - 8}" y="78" width="16" height="18" rx="8" fill="${skin}" ${line()}/>`)
    .join('');
/**
 * The hands are painted last, over the shirts, and reach down to 96 while the box ends at 92. The
 * cut makes them seem to grip the edge. Their centres, 44 and 112, have to follow the figures if
 * those move.
 */
const crew = svg(
  '0 0 150 92',
  `${at(6, 8, 0.86, bust({ ...BOY, mouth: 'laugh', look: -2 }, '#E8463A', 'football'))}${at(68, 14, 0.8, bust({ ...CURLS, mouth: 'grin', look: -3 }, '#E8463A', 'football'))}
  ${hands(44, BOY.skin)}${hands(112, CURLS.skin)}`,
);

/**
 * A key is the file's name in the placeholder folder. These stay vectors and do not pass through
 * the browser.
 */
export const SMALL: Record<string, string> = {
  'hub-crew': crew,
  'token-ball': svg('0 0 40 40', `<g transform="translate(20 20)">${ball(18.5)}</g>`),
  'token-mic': svg(
    '0 0 100 100',
    `<path d="M26 46v4a24 24 0 0 0 48 0v-4M50 74v14M34 90h32" fill="none" ${line('#fff', 7.5)}/><rect x="33" y="6" width="34" height="58" rx="17" fill="#FF5FB0" ${line('#fff', 5.5)}/>
    <path d="M42 21v18" ${line('#fff', 5)}/><path d="M52 24h12M52 34h12M52 44h12" ${line('#fff', 4)}/>`,
  ),
  'icon-demo': robot,
};
