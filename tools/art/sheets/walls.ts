// The walls that are sprayed on, upright as a phone holds them. The game relies on the wall reaching from 15.5 to 80 %
// of the height. The mural takes nearly all of it, in six bright colours: so the wall is dark and quiet. The place is
// shown by what looks over the wall, and by the ground, where the hero stands at the left and the cans beside him.
import { type Rng, rng } from '../../../shared/rng';
import type { Picture } from '../press/recipe';
import { beam, fall, glow, line, n, picture, put, rect, shade, times, wash } from '../scenery/kit';
import { giraffe, rows } from '../scenery/people';
import { type Bricks, bulbs, cat, cloud, house, moon, stars, tree } from '../scenery/town';

/**
 * Many counts below are fitted to this width by hand: 10 planks of 108, 12 ribs of 90, 27 bars of
 * 40, 18 braces of 60 and 4 garlands of 270 all come to 1080. With another width they have to be
 * worked out again.
 */
const [W, H] = [1080, 2340];
/**
 * Rounded to whole pixels: 362.7 becomes 363 and 1872.45 becomes 1872, which leaves 1509 for the
 * height of the wall.
 */
const [TOP, FOOT] = [0.155, 0.8].map((share) => Math.round(share * H));
const HIGH = FOOT - TOP;
const DARK = '#0E0820';
/**
 * Keep at least four colours here: the wheel's cabins pick theirs by `i % 4`, and posters and
 * splats take the first three by index.
 */
const NEONS = ['#FF5FAE', '#3EE6FF', '#FFD23F', '#5CF2B4'];
const GOLDS = ['#FFD23F', '#FFF1B8', '#FFB02E'];

/**
 * The parts are pieces of SVG in the coordinates of the whole picture, and `lit` stacks them. What
 * hangs below `TOP` in `beyond` disappears behind the wall, so nothing there has to end exactly on
 * the edge.
 */
interface Place {
  /** Everything above the wall. */
  beyond: string;
  /** What the wall is made of, and what hangs on it. */
  wall: string;
  /** The wall's top and plinth: lit, shaded. */
  coping: readonly [string, string];
  /** Sits or hangs on the top. */
  onTop: string;
  /**
   * One colour for the glow of the housings, their light on the wall and the pool of light at the
   * lower left.
   */
  lamp: string;
  /** Far, near. */
  ground: readonly [string, string];
  /** Joints of the ground, and what lies on it. */
  paving: string;
}

// ── What walls are made of ──────────────────────────────────────────────────

/** Courses of `w` × `h` with joints between them; `shift` moves every other course by that share of a stone. */
function courses(r: Rng, w: number, h: number, shift: number, joint: string, tones: string[], face = () => ''): string {
  // A stone is 4 smaller than its cell on each side, so the joint colour shows 8 wide between
  // neighbours. `face` is called anew for every stone, which lets its marks differ from one to the
  // next.
  const stone = (x: number, y: number) =>
    put(
      x,
      y,
      `${rect(4, 4, w - 8, h - 8, r.pick(tones), 'rx="8"')}<path d="M12 8H${w - 14}" ${line('#fff', 4)} opacity=".06"/><path d="M12 ${h - 7}H${w - 12}" ${line(DARK, 5)} opacity=".16"/>${face()}`,
    );
  // The extra stone fills the gap that the shift opens at the right. Stones 360 wide with a shift
  // of 0.5 would end at 900 if there were three of them; the fourth reaches 1260.
  const course = (row: number) => times(Math.ceil(W / w) + 1, (i) => stone((i - (row % 2) * shift) * w, TOP + row * h));
  // The last course may reach past the foot, where plinth and ground are painted over it later.
  // The heights in use, 63, 189, 216 and 252, all divide 1512, just 3 more than the wall is high,
  // so the lowest course looks whole. Another height can leave it visibly sliced.
  return rect(0, TOP, W, HIGH, joint) + times(Math.ceil(HIGH / h), course);
}

/**
 * About one brick in five gets a crack and a dot beside it.
 */
const bricks = (r: Rng, joint: string, tones: string[]) =>
  courses(r, 154, 63, 0.5, joint, tones, () =>
    r.chance(0.2)
      ? `<path d="M${r.int(24, 110)} ${r.int(22, 42)}h${r.int(4, 16)}m12 7h.1" ${line(DARK, 5)} opacity=".16"/>`
      : '',
  );

/**
 * With round line ends a stroke of length 0.1 is a dot as wide as the line. The same trick makes
 * the nails, the bolts and the lamps of the floodlights.
 */
const rivets = (w: number, h: number, inset: number, colour: string) =>
  `<path d="${[inset, w - inset].map((x) => `M${x} ${inset}h.1M${x} ${h - inset}h.1`).join('')}" ${line(colour, 11)}/>`;

function planks(r: Rng, joint: string, tones: string[]): string {
  const plank = (i: number) => {
    // Start and length are limited together: the lowest start is `HIGH - 260` and the longest
    // stroke 240, so the grain stops at least 20 above the foot of the plank.
    const grain = times(5, () => `M${r.int(18, 90)} ${r.int(40, HIGH - 260)}q${r.int(-9, 9)} 90 0 ${r.int(120, 240)}`);
    const knot = `<ellipse cx="${r.int(34, 74)}" cy="${r.int(200, HIGH - 200)}" rx="9" ry="17" fill="none" ${line(joint, 4)} opacity=".5"/>`;
    const nails = [120, HIGH - 150].map((y) => `M34 ${y}h.1M74 ${y}h.1`).join('');
    return put(
      i * 108,
      TOP,
      `${rect(4, 0, 100, HIGH, r.pick(tones))}${rect(4, 0, 5, HIGH, '#fff', 'opacity=".05"')}<path d="${grain}" fill="none" ${line(joint, 3.5)} opacity=".4"/>${knot}<path d="${nails}" ${line(joint, 9)}/>`,
    );
  };
  // Ten planks of 108 fill the width exactly, and the joint colour under them shows through the 8
  // between two planks.
  return rect(0, TOP, W, HIGH, joint) + times(10, plank);
}

// ── What earlier artists left: faint, so that nobody takes it for a line to trace ──

const EMBLEMS = {
  note: '<path d="M-14 30V-36L38 -48V18" fill="none" stroke="currentColor" stroke-width="11" stroke-linejoin="round"/><circle cx="-28" cy="32" r="19"/><circle cx="24" cy="20" r="19"/>',
  star: '<path d="M0 -52L15 -18L52 -14L24 11L32 48L0 29L-32 48L-24 11L-52 -14L-15 -18Z"/>',
  heart: '<path d="M0 46Q-60 4 -44 -26Q-24 -52 0 -20Q24 -52 44 -26Q60 4 0 46Z"/>',
  bolt: '<path d="M-6 -54H30L10 -12H36L-24 58L-8 6H-32Z"/>',
};
type Emblem = keyof typeof EMBLEMS;
/**
 * `color` is set along with `fill`, because the stem of the note is a stroke in `currentColor` and
 * would not follow the fill.
 */
const emblem = (name: Emblem, colour: string) => `<g fill="${colour}" color="${colour}">${EMBLEMS[name]}</g>`;

/** A tour poster, torn and bleached. */
const poster = (x: number, y: number, turn: number, colour: string, name: Emblem) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})" opacity=".2"><path d="M-92 -126H92V70L70 82L62 108L34 104L14 128L-20 116L-48 128H-92Z" fill="${colour}"/>${put(0, -36, emblem(name, '#fff'), 1.05)}
  <path d="M-62 54H56M-62 86H8" ${line(DARK, 14)} opacity=".7"/><path d="M-108 -108l42 -32M108 -108l-42 -32" stroke="#FFF1C8" stroke-width="24"/></g>`;
/**
 * They sit so near the sides that the picture's edge cuts them: a poster is 184 wide before it is
 * turned, so the one at 70 starts at about -22. The middle stays free for the mural.
 */
const posters = (names: readonly [Emblem, Emblem, Emblem]) =>
  poster(70, TOP + 250, -5, NEONS[1], names[0]) +
  poster(1030, TOP + 800, 4, NEONS[0], names[1]) +
  poster(40, TOP + 1180, 3, NEONS[2], names[2]);

/**
 * White at 12 %, even fainter than the posters at 20 %.
 */
const chalk = (x: number, y: number, path: string) =>
  put(x, y, `<path d="${path}" fill="none" ${line('#fff', 6)} opacity=".12"/>`);
/**
 * A ring of two half circles, eight rays, a smile, and two strokes of length 0.1 for the eyes.
 */
const SUN =
  'M-26 0a26 26 0 1 0 52 0a26 26 0 1 0 -52 0M0 -40v-18M0 40v18M40 0h18M-40 0h-18M30 -30l12 -12M-30 30l-12 12M30 30l12 12M-30 -30l-12 -12M-11 6q11 12 22 0M-9 -7v.1M9 -7v.1';
/**
 * The nought ends a hair away from where it starts. An arc with equal ends would vanish, so keep
 * that small step when changing it.
 */
const NOUGHTS =
  'M-18 -52V52M18 -52V52M-52 -18H52M-52 18H52M-8 -8l16 16m0 -16l-16 16M-46 -46l16 16m0 -16l-16 16M28 -38a10 10 0 1 0 .1 -1';

// ── The ground ──────────────────────────────────────────────────────────────

/** Joints that run towards the viewer, and across at the given depths. */
const joints = (count: number, across: number[], colour = DARK) =>
  `<path d="${times(count + 1, (i) => `M${n((i * W) / count)} ${FOOT}L${n(W / 2 + ((i * W) / count - W / 2) * 1.7)} ${H}`)}${across.map((y) => `M0 ${FOOT + y}H${W}`).join('')}" ${line(colour, 5)} opacity=".3"/>`;

/**
 * Squeezed to 40 % of its height, so that it lies flat on the ground instead of standing up: at
 * size 0.9 the vertical scale is 0.36.
 */
const splat = (x: number, y: number, size: number, colour: string) =>
  `<g transform="translate(${x} ${y}) scale(${size} ${n(size * 0.4)})" fill="${colour}" opacity=".42"><path d="M-34 -6Q-52 -30 -22 -26Q-10 -50 8 -28Q40 -42 34 -12Q62 4 32 16Q34 44 6 30Q-18 50 -24 22Q-56 20 -34 -6Z"/><circle cx="66" cy="-22" r="8"/><circle cx="-60" cy="34" r="6"/></g>`;
/**
 * Needs three colours; the first is used twice, and a fourth is ignored.
 */
const splats = (colours: string[]) =>
  splat(330, FOOT + 74, 0.9, colours[0]) +
  splat(850, FOOT + 60, 0.7, colours[1]) +
  splat(60, FOOT + 330, 0.8, colours[2]) +
  splat(1010, H - 26, 1.1, colours[0]);

/**
 * Each scrap is a short stroke from a random point, and `from` and `to` bound its height in the
 * picture.
 */
const confetti = (r: Rng, count: number, from: number, to: number, colours: string[]) =>
  times(
    count,
    () =>
      `<path d="M${r.int(0, W)} ${r.int(from, to)}l${r.int(-12, 12)} ${r.int(-6, 6)}" ${line(r.pick(colours), 7)} opacity=".6"/>`,
  );

/**
 * Tufts stand 76 apart and are pushed up to 40 to the right, so the row looks uneven but leaves no
 * wide gap. Their feet are 12 below `FOOT`, and as paving is painted after the plinth, the blades
 * stand in front of it.
 */
const grass = (r: Rng, colour: string) =>
  times(15, (i) =>
    put(
      i * 76 + r.int(0, 40),
      FOOT + 12,
      `<path d="M-20 0L-26 -30L-9 -12L-2 -44L8 -12L24 -34L20 0Z" fill="${colour}" ${line(colour, 4)}/>`,
      r.range(0.6, 1.1),
    ),
  );

// ── What looks over the wall ────────────────────────────────────────────────

const sky = (high: string, low: string) => shade(0, 0, W, TOP, [0, high], [1, low]);

/**
 * Draws houses from left to right until the width is full. With an empty `lights` it gives a bare
 * silhouette, fit for the row further away.
 */
function skyline(r: Rng, fill: string, from: number, to: number, lights: string[]): string {
  let body = '';
  // The step uses the `w` that the body has just set for this house, which is why it is declared
  // in the head. Starting at -20 lets the left edge cut into the first house.
  for (let x = -20, w = 0; x < W; x += w + 6) {
    const [columns, h] = [r.int(2, 4), r.int(from, to)];
    // Room for the columns of windows, 30 each, plus margins: two columns make 78, four make 138.
    w = columns * 30 + 18;
    // Windows are counted row by row: with 3 columns, window 7 is in column 1 of row 2. The length
    // is tested first, so a dark row neither picks from an empty list nor uses up a random number
    // for its windows.
    const lit = (i: number) =>
      lights.length && r.chance(0.4)
        ? rect(
            x + 16 + (i % columns) * 30,
            TOP - h + 20 + Math.floor(i / columns) * 34,
            15,
            18,
            r.pick(lights),
            'rx="3"',
          )
        : '';
    // The spire's base lies 1 below the roof line, so no sky shows between the two.
    const spire = r.chance(0.3)
      ? `<path d="M${x + 10} ${TOP - h + 1}L${x + w / 2} ${TOP - h - 44}L${x + w - 10} ${TOP - h + 1}Z" fill="${fill}"/>`
      : '';
    body += rect(x, TOP - h, w, h, fill, 'rx="5"') + spire + times(columns * Math.floor(h / 34), lit);
  }
  return body;
}

/**
 * Eighteen braces of 60 run along the whole width, between two bars that are 40 apart.
 */
const truss = (y: number, steel: string) =>
  `<path d="M0 ${y}H${W}M0 ${y + 40}H${W}" ${line(steel, 12)}/><path d="${times(18, (i) => `M${i * 60} ${y + 40}l30 -40 30 40`)}" fill="none" ${line(steel, 7)}/>`;

/**
 * The twelve lamps stand in 4 columns and 3 rows. The glow comes last and lies over mast and
 * housing.
 */
const floodlight = (x: number, y: number, steel: string, light: string) =>
  `<path d="M${x} ${y}V${TOP}" ${line(steel, 14)}/>${rect(x - 70, y - 46, 140, 92, steel, 'rx="14"')}<path d="${times(12, (i) => `M${x - 48 + (i % 4) * 32} ${y - 28 + Math.floor(i / 4) * 28}h.1`)}" ${line(light, 22)}/>${glow(x, y, 270, light, 0.55)}`;

/**
 * Two equal swags, each half the width. Their colours start one further on in the second, so that
 * it doesn't repeat the first.
 */
const pennants = (y: number, sag: number, colours: string[]) =>
  times(2, (half) => {
    // A parabola that hangs by `sag` at t = 0.5: with y = 369 and a sag of 26 the middle is at
    // 395.
    const at = (t: number) => [n((half + t) * (W / 2)), n(y + 4 * sag * t * (1 - t))];
    const flag = (i: number) => {
      const [x, top] = at((i + 0.5) / 9);
      // Flags tilt with the cord, from 12 degrees at the left through 0 in the middle to -12 at
      // the right.
      return `<path d="M${x - 22} ${top}h44l-22 46Z" transform="rotate(${(4 - i) * 3} ${x} ${top})" fill="${colours[(i + half) % colours.length]}" ${line(DARK, 3)}/>`;
    };
    // The control point is `2 * sag` down because a quadratic curve comes only half way to it.
    // That makes the cord the same parabola as in `at`, and the flags really hang from it. The
    // cord is drawn over their upper edges. An array put into a template becomes `x,y`, which a
    // path accepts.
    return `${times(9, flag)}<path d="M${at(0)}Q${at(0.5)[0]} ${y + 2 * sag} ${at(1)}" fill="none" ${line('#E8DDF5', 4)}/>`;
  });

/**
 * The foot of the drawing is at 0 and is placed on `TOP`, so a tent of any size stays standing on
 * the wall's edge.
 */
const tent = (x: number, size: number, colour: string) =>
  put(
    x,
    TOP,
    `<path d="M0 -150V-190l34 10l-34 12" fill="#FFD23F" ${line(DARK, 4)}/><path d="M-130 0V-56Q-40 -84 0 -150Q40 -84 130 -56V0Z" fill="#F6E6F0" ${line(DARK, 4)}/><path d="M0 -150Q-30 -84 -90 -56V0H-50V-56Q-14 -90 0 -150Q14 -90 50 -56V0H90V-56Q30 -84 0 -150L16 -56V0H-16V-56Z" fill="${colour}"/><path d="M-130 -56H130" ${line(DARK, 4)}/>`,
    size,
  );

function wheel(x: number, y: number, r: number): string {
  // Twelve points 30 degrees apart, clockwise from the top, shared by spokes and cabins.
  const at = (i: number) => [n(x + r * Math.sin((i * Math.PI) / 6)), n(y - r * Math.cos((i * Math.PI) / 6))];
  // Cabins are moved to their point but not turned, so they hang upright all round the wheel.
  const cabin = (i: number) =>
    put(
      at(i)[0],
      at(i)[1],
      `<path d="M-18 4Q0 -12 18 4V22Q0 36 -18 22Z" fill="${NEONS[i % 4]}" ${line(DARK, 4)}/>${rect(-10, 5, 20, 10, '#FFF6D0', 'rx="3"')}`,
    );
  // Spokes lie at the back, then the stand, the hub and the cabins. The wheel at the fest reaches
  // down to 220 + 150 = 370, a little below `TOP`, and the wall hides that end.
  return `${glow(x, y, r * 1.7, '#FF8AD0', 0.4)}<g fill="none" ${line('#E6C8FF', 5)}><circle cx="${x}" cy="${y}" r="${r}"/><circle cx="${x}" cy="${y}" r="${r / 2}"/><path d="${times(12, (i) => `M${x} ${y}L${at(i)}`)}"/></g>
  <path d="M${x - 60} ${TOP}L${x} ${y}L${x + 60} ${TOP}" fill="none" ${line('#B08AE0', 11)}/><circle cx="${x}" cy="${y}" r="15" fill="#FFD23F"/>${times(12, cabin)}`;
}

/**
 * Fourteen rays, long and short in turn: even ones run to 0.8 of the radius with a spark at 1, odd
 * ones to 0.64 with a spark at 0.82.
 */
const firework = (x: number, y: number, r: number, colour: string) =>
  glow(x, y, r * 1.6, colour, 0.4) +
  times(
    14,
    (i) =>
      `<path transform="translate(${x} ${y}) rotate(${n((i * 360) / 14)})" d="M0 ${n(r * 0.35)}V${n(r * (i % 2 ? 0.64 : 0.8))}M0 ${n(r * (i % 2 ? 0.82 : 1))}v.1" ${line(colour, 6)}/>`,
  );

/** A sign of glass tubes. */
const neon = (x: number, y: number, path: string, colour: string) =>
  glow(x, y, 170, colour, 0.5) +
  put(x, y, `<path d="${path}" fill="none" ${line(colour, 14)}/><path d="${path}" fill="none" ${line('#fff', 4.5)}/>`);
/**
 * Each note head is one arc that stops 1 short of its start, since a closed one would not be
 * drawn.
 */
const NEON_NOTES = 'M-18 34V-44L50 -58V20M-18 -20L50 -34M-18 34a19 16 0 1 1 0 -1M50 20a19 16 0 1 1 0 -1';
const NEON_STAR = 'M0 -62L18 -22L62 -17L29 13L38 57L0 35L-38 57L-29 13L-62 -17L-18 -22Z';
const NEON_OWL =
  'M-48 -56L-24 -38Q0 -46 24 -38L48 -56Q64 60 0 64Q-64 60 -48 -56ZM-38 -8a17 17 0 1 0 0 -1M4 -8a17 17 0 1 0 0 -1M-21 -8v.1M21 -8v.1M-8 18L0 30L8 18';

/**
 * The box stands on `TOP` and its cones are placed upwards from there. They need no `cx`, as it is
 * 0 by default.
 */
const speaker = (x: number) =>
  put(
    x,
    TOP,
    `${rect(-62, -170, 124, 170, '#1C1634', `rx="12" ${line('#51467E', 5)}`)}${[
      [-126, 22],
      [-58, 42],
    ]
      .map(
        ([y, r]) =>
          `<circle cy="${y}" r="${r}" fill="#0E0A20" ${line('#6A5CA0', 6)}/><circle cy="${y}" r="${r / 3}" fill="#6A5CA0"/>`,
      )
      .join('')}`,
  );

/**
 * The beam is painted first so that the lamp covers its narrow beginning, and both take the same
 * turn. The `screen` blend can only brighten what is behind it.
 */
const spotlight = (x: number, y: number, turn: number, colour: string) =>
  `${wash(beam(x, y + 30, 300, 240, turn, colour, 0.6), 'screen')}<g transform="translate(${x} ${y}) rotate(${turn})"><path d="M-22 -6H22L32 48H-32Z" fill="#39456E" ${line(DARK, 5)}/><ellipse cy="48" rx="31" ry="9" fill="${colour}" ${line(DARK, 4)}/></g>${glow(x, y + 50, 80, colour, 0.7)}`;

/** On its crane, it looks down at the mural. */
const camera = (x: number, y: number) =>
  put(
    x,
    y,
    `<path d="M30 10L420 120" ${line(DARK, 26)}/><path d="M30 10L420 120" ${line('#6B7BB0', 16)}/><g transform="rotate(-18)"><path d="M-56 -16L-104 -36V36L-56 16Z" fill="#39456E" ${line(DARK, 5)}/><ellipse cx="-104" rx="10" ry="36" fill="#9AE4FF" ${line(DARK, 5)}/>
    ${rect(-60, -40, 132, 80, '#8493C4', `rx="14" ${line(DARK, 5)}`)}${rect(-8, -20, 58, 38, '#1B2A5A', 'rx="6"')}${put(21, 0, emblem('star', '#FFD23F'), 0.28)}<circle cx="-36" cy="-16" r="9" fill="#FF4A5E"/>${glow(-36, -16, 44, '#FF4A5E', 0.8)}</g>`,
  );

/** Beside what the round shows over the picture: the medal, and the dots in the middle. */
const friend = (x: number, scarf: string, y = TOP + 26) => put(x, y, giraffe(scarf, '#fff'), 1.15);

// ── The places ──────────────────────────────────────────────────────────────

function city(r: Rng): Place {
  // Fields are evaluated from top to bottom and draw on the same random source. An extra draw in
  // `beyond` therefore changes the bricks as well. The taller row of houses without lights goes
  // behind the lower, darker one; the warm light is listed twice to come up more often than the
  // blue.
  return {
    beyond: `${sky('#120C3C', '#5A34A0')}${stars(r, 60, W, 240)}${moon(930, 120, 44, '#120C3C')}${skyline(r, '#3C2A80', 110, 220, [])}${skyline(r, '#1E1550', 60, 150, ['#FFD98A', '#FFD98A', '#8AE8FF'])}${friend(800, '#FF5FAE')}`,
    wall: bricks(r, '#231B44', ['#372B60', '#3A2D66', '#34295C', '#3E2E64']) + posters(['note', 'star', 'heart']),
    coping: ['#7868B0', '#463A78'],
    onTop: cat(390, TOP - 20, '#0E0A28', '#FFE27A', 1.5) + garland(NEONS),
    lamp: '#FFE2B0',
    ground: ['#2E3260', '#3D4478'],
    paving: joints(6, [90, 240]) + splats(NEONS),
  };
}

function yard(r: Rng): Place {
  const homes: Bricks = {
    wall: '#4A3E8A',
    side: '#382E70',
    lit: ['#FFD98A', '#FFC46B'],
    dark: '#2A2460',
    frame: '#241C50',
  };
  // The heights follow the bow of the washing line drawn below: it passes about 215 at the outer
  // shirts and 219 at the middle one. If the line moves, these numbers have to move with it.
  const washing = [NEONS[0], '#fff', NEONS[2]].map((c, i) =>
    put(
      490 + i * 62,
      214 + (i % 2) * 6,
      `<path d="M-14 0L-28 12L-20 22L-14 17V46H14V17L20 22L28 12L14 0Z" fill="${c}" ${line(DARK, 3)}/>`,
    ),
  );
  // Both houses are placed 10 below `TOP` and the trees 70 below, so the wall covers their feet.
  return {
    beyond: `${sky('#1B2260', '#E0789A')}${stars(r, 28, W, 150)}${cloud(560, 110, 220, '#8A6AC0', 0.5)}${house(r, homes, 150, TOP + 10, 5, 3, 0.8)}${house(r, { ...homes, wall: '#6A4484', side: '#52346E' }, 680, TOP + 10, 4, 3, 0.72)}
    <path d="M432 204Q552 234 680 204" fill="none" ${line('#F0E0F0', 3)}/>${washing.join('')}${tree(60, TOP + 70, 230, '#1A5058', '#2A7A6A')}${tree(1010, TOP + 70, 250, '#1A5058', '#2A7A6A')}${friend(850, '#3EC6FF')}`,
    wall:
      planks(r, '#14283A', ['#244458', '#27485E', '#224054', '#294A5C']) +
      chalk(990, TOP + 1300, SUN) +
      chalk(90, TOP + 880, NOUGHTS) +
      poster(70, TOP + 250, -5, NEONS[2], 'note'),
    coping: ['#5E8CA0', '#325468'],
    onTop: cat(300, TOP - 20, '#F09A48', '#2B1A16', 1.5) + garland(['#FFD98A', '#FFB46B']),
    lamp: '#FFD9A0',
    ground: ['#38385A', '#4A486C'],
    paving: `${grass(r, '#2A7A62')}<path d="M640 ${FOOT + 50}h330l22 56H630ZM750 ${FOOT + 50}v56M860 ${FOOT + 50}l11 56" fill="none" ${line('#fff', 5)} opacity=".2"/>${splat(330, FOOT + 84, 0.9, NEONS[0])}${splat(60, FOOT + 330, 0.8, NEONS[2])}`,
  };
}

function club(r: Rng): Place {
  // It runs down close to the right edge, then bends out of the picture: 1058 + 40 is beyond the
  // width, so its end is never seen.
  const pipe = `M1058 ${TOP}V${TOP + 1120}q0 40 40 40`;
  // Pipe and neon tube are both the same path drawn twice, wide and then narrow. For the pipe, 34
  // under 22 leaves a dark edge of 6 on either side; for the tube, the thin white line is its
  // bright core.
  return {
    beyond: `${sky('#140826', '#3A1450')}${times(9, (i) => `<path d="M0 ${i * 42}H${W}" ${line(DARK, 4)} opacity=".35"/>`)}${neon(290, 240, NEON_NOTES, NEONS[1])}${neon(540, 226, NEON_OWL, NEONS[0])}${neon(790, 240, NEON_STAR, NEONS[2])}${speaker(86)}${speaker(994)}${friend(790, '#5CF2B4', TOP + 60)}`,
    wall: `${bricks(r, '#24122C', ['#42223F', '#472442', '#3D203C', '#4A2840'])}<path d="${pipe}" fill="none" ${line('#24122C', 34)}/><path d="${pipe}" fill="none" ${line('#54406A', 22)}/>${posters(['bolt', 'note', 'star'])}`,
    coping: ['#8A5A94', '#4E2C5A'],
    onTop:
      wash(glow(W / 2, TOP + 34, 640, NEONS[0], 0.4, 70), 'screen') +
      `<path d="M0 ${TOP + 30}H${W}" ${line(NEONS[0], 10)}/><path d="M0 ${TOP + 30}H${W}" ${line('#fff', 3)}/>`,
    lamp: '#D8C0FF',
    ground: ['#25285A', '#343A74'],
    paving:
      joints(8, [60, 150, 280]) +
      glow(760, FOOT + 70, 260, NEONS[0], 0.25, 50) +
      splats([NEONS[1], NEONS[2], NEONS[0]]),
  };
}

function fest(r: Rng): Place {
  // A thin light strip and a broad dark one, repeated every 90, make flat colour look like folded
  // sheet metal.
  const rib = (i: number) =>
    rect(i * 90 + 12, TOP, 10, HIGH, '#fff', 'opacity=".05"') + rect(i * 90 + 58, TOP, 32, HIGH, DARK, 'opacity=".17"');
  // The seam crosses at half height, with one bolt to each rib.
  const seam = `${rect(0, TOP + HIGH / 2 - 14, W, 28, '#1F2E5C')}<path d="${times(12, (i) => `M${i * 90 + 36} ${TOP + HIGH / 2}h.1`)}" ${line('#34498A', 10)}/>`;
  return {
    beyond: `${sky('#24186A', '#FF8A7A')}${stars(r, 24, W, 130)}${firework(470, 130, 80, NEONS[2])}${firework(120, 110, 60, NEONS[1])}${wheel(850, 220, 150)}${tent(130, 1, '#E8468A')}${tent(560, 0.82, '#2AA8D8')}${friend(296, '#B06CFF')}`,
    wall: rect(0, TOP, W, HIGH, '#263870') + times(12, rib) + seam + posters(['star', 'heart', 'note']),
    coping: ['#6A84CC', '#354A8C'],
    onTop: pennants(TOP + 6, 26, NEONS),
    lamp: '#FFE2B0',
    ground: ['#1C4048', '#2A5654'],
    paving: grass(r, '#2E7A62') + confetti(r, 34, FOOT + 40, H, NEONS),
  };
}

function tv(r: Rng): Place {
  // The bars end exactly at `TOP`. Each has 20 added to its random height, so even the lowest
  // stands clear of the wall.
  const bars = times(27, (i) => {
    const h = r.int(30, 120);
    return rect(i * 40 + 6, TOP - h - 20, 28, h + 20, i % 2 ? '#2F6FE0' : '#22B8D8', 'rx="6" opacity=".55"');
  });
  // Called for each panel, and each of the four slots is left out one time in ten, so the panels
  // don't all look alike.
  const slots = () =>
    `<path d="${times(4, (i) => (r.chance(0.9) ? `M40 ${48 + i * 40}H176` : ''))}" ${line('#1A2244', 5)} opacity=".35"/>`;
  // Panels 216 wide fit five times into the width and have no shift, which gives a plain grid
  // instead of a bond. The dashes on the top keep the rhythm of the 40 wide bars above.
  return {
    beyond: `${sky('#080E2C', '#16286A')}${bars}${truss(92, '#4A5888')}${spotlight(110, 140, -16, NEONS[1])}${spotlight(380, 140, 8, NEONS[0])}${spotlight(970, 140, 16, NEONS[2])}${camera(690, 230)}${friend(250, '#FF4A5E')}`,
    wall: courses(r, 216, 216, 0, '#161C3A', ['#262F56', '#29335C', '#242C52'], slots),
    coping: ['#7C8CC4', '#3C4878'],
    onTop: `${glow(W / 2, TOP + 34, 640, NEONS[1], 0.35, 70)}<path d="${times(27, (i) => `M${i * 40 + 12} ${TOP + 30}h16`)}" ${line('#A8F0FF', 8)}/>`,
    lamp: '#CFE6FF',
    ground: ['#222A60', '#36428A'],
    paving: `${joints(4, [170])}<path d="M1080 ${FOOT + 50}Q900 ${FOOT + 100} 780 ${FOOT + 56}T520 ${FOOT + 30}" fill="none" ${line(DARK, 9)} opacity=".6"/>${splat(330, FOOT + 74, 0.9, NEONS[0])}${splat(60, FOOT + 330, 0.8, NEONS[1])}`,
  };
}

function stadium(r: Rng): Place {
  // The pink stands in the list twice, so that it turns up among the shirts more often than the
  // other two colours.
  const mood = { shirts: ['#E8468A', '#6A5CE0', '#22A8D0', '#E8468A'], lively: 0.6, sticks: NEONS, ink: '#160E38' };
  // The veil is painted over the crowd and is strongest a quarter of the way down, at 45 %.
  // Floodlights and the friend come after it and stay bright.
  return {
    beyond: `${sky('#0A1240', '#2A3C9A')}${stars(r, 30, W, 140)}${firework(540, 90, 66, NEONS[0])}${rect(0, 196, W, 170, '#1A1854')}${rows(r, mood, { x: 0, y: 226, w: W, seat: 60, rows: 3, step: 56, size: 1.2 })}
    ${shade(0, 150, W, 210, [0, '#141A5A', 0], [0.25, '#141A5A', 0.45], [1, '#141A5A', 0.05])}${floodlight(120, 110, '#39456E', '#EAF4FF')}${floodlight(960, 110, '#39456E', '#EAF4FF')}${friend(800, '#FF5FAE')}`,
    wall:
      courses(r, 360, 252, 0.5, '#1E2340', ['#323A5C', '#353D62', '#2F3758'], () => rivets(360, 252, 36, '#262C4C')) +
      poster(60, TOP + 1150, 3, NEONS[0], 'star') +
      poster(1030, TOP + 760, -4, NEONS[1], 'note'),
    coping: ['#8A94C4', '#4A5484'],
    onTop: pennants(TOP + 6, 20, ['#FF5FAE', '#fff', '#3EC6FF']),
    lamp: '#EAF4FF',
    ground: ['#2A3478', '#38469A'],
    paving: `<path d="${[56, 150, 290].map((y) => `M0 ${FOOT + y}H${W}`).join('')}" ${line('#fff', 6)} opacity=".2"/>${confetti(r, 26, FOOT + 30, H, NEONS)}`,
  };
}

/** The wall itself stays dark bronze: the golden signature must shine on it. */
function gold(r: Rng): Place {
  // The star sits at the middle of a stone of 270 by 189. It must be changed together with the
  // size given to `courses` below.
  const inlay = () =>
    `${rect(22, 22, 226, 145, 'none', `rx="8" ${line('#C8922E', 3)} opacity=".16"`)}<g opacity=".07">${put(135, 96, emblem('star', '#FFD23F'), 0.5)}</g>`;
  // Nine beams, 20 degrees apart, from 100 to 260. As a turn of 0 shines down, as the wall lamps
  // do, 180 points straight up and the fan is even on both sides. It starts 60 below `TOP`, so the
  // wall hides the point where the beams meet.
  const rays = times(9, (i) => beam(540, TOP + 60, 620, 110, 100 + i * 20, '#FFD23F', 0.5));
  // The narrow light strip lies off centre, so the flat bar looks round. One pillar stands at each
  // edge of the picture, `W - 22` being the left side of the right one.
  const pillar = (x: number) => `${rect(x, TOP, 22, HIGH, '#B8801E')}${rect(x + 4, TOP, 6, HIGH, '#FFE08A')}`;
  // The rays come right after the sky and so lie behind the skyline. The big star is painted at
  // the end, over its own glow.
  return {
    beyond: `${sky('#2A1408', '#B86A14')}${wash(rays, 'screen')}${stars(r, 50, W, 300, '#FFE9A8')}${skyline(r, '#4A260C', 50, 130, GOLDS)}${floodlight(194, 120, '#5A3410', '#FFF1B8')}${floodlight(886, 120, '#5A3410', '#FFF1B8')}${friend(784, '#E8463A')}
    ${glow(540, 262, 200, '#FFD23F', 0.7)}${put(540, 266, `<g ${line('#7A4B00', 5)}>${emblem('star', '#FFD23F')}</g>${put(-4, -3, emblem('star', '#FFF1A8'), 0.5)}`, 1.5)}`,
    wall: courses(r, 270, 189, 0, '#241208', ['#432812', '#472B13', '#3F2511'], inlay) + pillar(0) + pillar(W - 22),
    coping: ['#FFD95A', '#C0841A'],
    onTop: garland(GOLDS),
    lamp: '#FFD98A',
    ground: ['#3A1420', '#5A1E2C'],
    paving: `<path d="M0 ${FOOT + 44}H${W}" ${line('#E0A82E', 6)} opacity=".6"/>${confetti(r, 50, FOOT + 30, H, GOLDS)}`,
  };
}

/** It hangs close under the top, clear of the mural. */
function garland(colours: string[]): string {
  // Four lengths side by side, each starting where the last one ends. Odd lengths drop the first
  // colour, so that neighbours don't begin alike; the whole list is added behind it to have enough
  // colours either way.
  return times(4, (i) =>
    bulbs(i * 270, TOP + 14, (i + 1) * 270, TOP + 14, 24, [...colours.slice(i % 2), ...colours], 4, 8),
  );
}

/**
 * Turns a place into the finished picture. The order is the point here: sky, its dimming, wall,
 * lamplight, dark edges, ground, plinth, paving, then the top with what sits on it, and the lamp
 * housings over everything. Whatever comes later hides the loose ends of what came before.
 */
function lit({ beyond, wall, coping: [light, shaded], onTop, lamp, ground, paving }: Place): string {
  // Gives two strings: the first has to be put into the picture, the second is used as the fill of
  // the rectangle after it. The sides are darkened by 42 % and fade out by 0.16 of the width,
  // about 173, so the mural's middle keeps its full light.
  const [edges, darkEdges] = fall(
    [
      [0, DARK, 0.42],
      [0.16, DARK, 0],
      [0.84, DARK, 0],
      [1, DARK, 0.42],
    ],
    true,
  );
  // The score and the medal lie over the sky.
  const underScore = shade(0, 0, W, TOP, [0, DARK, 0.62], [0.6, DARK, 0.4], [1, DARK, 0.1]);
  // Used for both the light and the housings, so a lamp can't drift away from its own beam. The
  // centres are at about 238 and 842.
  const lamps = [0.22, 0.78].map((share) => share * W);
  const housing = (x: number) =>
    put(
      x,
      TOP - 4,
      `<path d="M-44 16Q-40 -22 0 -22T44 16Z" fill="${shaded}" ${line(DARK, 5)}/><path d="M-26 -2Q-20 -13 -4 -14" fill="none" ${line(light, 5)}/><ellipse cy="17" rx="40" ry="9" fill="#FFFBEA" ${line(DARK, 4)}/>${glow(0, 22, 110, lamp, 0.7)}`,
    );
  // A dark border of 4 above and below, a shaded face, and light on its upper 36 %. For the top,
  // `ledge(TOP - 22, 36)` has its face from 341 to 377, which hides the joint between sky and wall
  // and is where the cats sit.
  const ledge = (y: number, h: number) =>
    `${rect(0, y - 4, W, h + 8, DARK)}${rect(0, y, W, h, shaded)}${rect(0, y, W, h * 0.36, light)}`;
  // The ground starts at `FOOT` and covers the few pixels by which the courses run over. Its first
  // 70 are shaded from above, so that the wall seems to stand on it.
  return picture(
    W,
    H,
    `${beyond}${underScore}${wall}${lamps.map((x) => glow(x, TOP + 240, 440, lamp, 0.16, 760) + wash(beam(x, TOP, 900, 760, 0, lamp, 0.1), 'screen')).join('')}
    ${edges}${rect(0, TOP, W, HIGH, darkEdges)}${shade(0, TOP, W, HIGH, [0, DARK, 0.5], [0.04, DARK, 0], [0.75, DARK, 0], [1, DARK, 0.35])}
    ${shade(0, FOOT, W, H - FOOT, [0, ground[0]], [0.6, ground[1]], [1, ground[0]])}${shade(0, FOOT, W, 70, [0, DARK, 0.55], [1, DARK, 0])}${ledge(FOOT - 16, 24)}${paving}
    ${glow(162, H - 70, 260, lamp, 0.3, 330)}<ellipse cx="162" cy="${H - 38}" rx="128" ry="26" fill="${lamp}" opacity=".2"/>
    ${ledge(TOP - 22, 36)}${onTop}${lamps.map(housing).join('')}`,
  );
}

/**
 * The keys become the endings of the file names; the empty one gives `bg-wall.webp`.
 */
const PLACES = { '': city, '-yard': yard, '-club': club, '-fest': fest, '-tv': tv, '-stadium': stadium, '-gold': gold };

/**
 * The seed is 40 plus the position in `PLACES`, so the city has 40 and gold 46. A new place
 * belongs at the end: put in between, it would shift the seeds of those after it and change their
 * random details.
 */
export const pictures: Picture[] = Object.entries(PLACES).map(([ending, place], i) => ({
  file: `rivodezod/sh-graffiti/bg-wall${ending}.webp`,
  w: W,
  h: H,
  svg: lit(place(rng(40 + i))),
  quality: 0.82,
}));
