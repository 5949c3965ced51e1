// The jury: three mentors in show chairs, dark against the light behind them, cut where the desk begins.
import { canvas } from '../engine/canvas';
import { JUDGES, STUDIO_THINGS } from '../facts/studio';
import type { Frame, Recipe } from '../press/recipe';
import { line, picture, times } from '../scenery/kit';

type Judge = keyof typeof JUDGES;
/** Everything is told from the middle of the desk's edge. The game looks for the head this far above it. */
const HEAD = -128;
/**
 * The picture's size and, as ax and ay, where the desk's edge lies in it: 240 units above it for
 * the mentors, 90 below for the desk.
 */
const VIEW = { w: 240, h: 330, ax: 120, ay: 240 };
/**
 * The plate's size. The drawing, the mark in frame and the facts in fields all read it, so the
 * three cannot drift apart.
 */
const CARD = { w: 46.2, h: 33.4 };
const [DARK, INK] = ['#241238', '#12081F'];

/** Elbow and hand; x runs away from the body. */
type Arm = [ex: number, ey: number, hx: number, hy: number];
/**
 * The hands rest 12 above the edge with a radius of 14.5, so their undersides are cut off by the
 * desk.
 */
const RESTS: Arm = [62, -16, 20, -12];
/** Idle, the plate at the chest and high, two frames of delight. The plate is in the hand on our left. */
const MOVES: { left: Arm; right: Arm; tilt: number; plate?: true }[] = [
  { left: RESTS, right: RESTS, tilt: 0 },
  { left: [64, -20, 52, -48], right: RESTS, tilt: 4, plate: true },
  { left: [66, -100, 62, -146], right: RESTS, tilt: 7, plate: true },
  { left: [68, -98, 72, -146], right: [70, -94, 72, -140], tilt: -6 },
  { left: [66, -48, 60, -96], right: [68, -52, 58, -102], tilt: 6 },
];
/** The middle of the plate in a hand. */
const plateAt = ([, , x, y]: Arm) => ({ x: -x, y: y - 34 });

/** `outline` joins the head's silhouette; `lit` and `dress` catch the light on head and chest. */
const LOOKS: Record<Judge, { outline: string; lit(c: string): string; dress(c: string): string }> = {
  theme: {
    outline: '<ellipse cy="-16" rx="50" ry="10"/><path d="M-29 -18L-25 -48Q-12 -55 0 -48Q12 -55 25 -48L29 -18Z"/>',
    lit: (c) =>
      `<path d="M-28 -24Q0 -17 28 -24" fill="none" ${line(c, 8)}/><path d="M-46 -14Q0 0 46 -14" fill="none" ${line(c, 2.5)}/><path d="M22 -27Q24 -52 42 -56Q42 -34 22 -27Z" fill="#FFF1D2"/>`,
    dress: (c) =>
      `<path d="M0 -78L-17 -87V-69L17 -87V-69Z" fill="${c}" ${line(c, 3)}/><path d="M-26 -78L0 -30L26 -78" fill="none" ${line(c, 2.5)} opacity=".6"/>`,
  },
  detail: {
    outline: '<circle cy="-42" r="16"/><path d="M-40 24Q-46 -36 0 -36T40 24Q30 32 20 24H-20Q-30 32 -40 24Z"/>',
    lit: (c) =>
      `${times(2, (i) => `<circle cx="${i * 30 - 15}" r="12.5" fill="${c}" fill-opacity=".3" ${line(c, 4)}/><path d="M${i * 30 - 21} -1l6 -6" ${line('#fff', 2.5)}/>`)}<path d="M-3 -2H3M-12 -33Q0 -38 12 -33" fill="none" ${line(c, 4)}/>`,
    // Seven beads from -24 to 24. The square lets the middle one hang lowest, at -64, and lifts
    // the ends to -82, like a necklace.
    dress: (c) => times(7, (i) => `<circle cx="${i * 8 - 24}" cy="${-64 - (i - 3) ** 2 * 2}" r="4" fill="${c}"/>`),
  },
  stage: {
    outline: '<path d="M-28 -16L-30 -42L-15 -34L-8 -55L4 -38L20 -52L21 -33L34 -36L28 -14Z"/>',
    // The broad dark strokes come before the narrower light ones and leave a dark border round
    // them, which separates them from the head's rim.
    lit: () =>
      `<path d="M-34 -4C-34 -40 34 -40 34 -4M35 10Q32 26 12 23" fill="none" ${line('#FFE0F2', 5)}/><path d="M-35 -6V9M35 -6V9" ${line(DARK, 21)}/><path d="M-35 -6V9M35 -6V9" ${line('#FFE0F2', 14)}/><circle cx="9" cy="22" r="5.5" fill="#FFE0F2"/>`,
    dress: (c) => `<path d="M5 -74L-11 -50H-1L-5 -32L11 -57H1Z" fill="${c}" ${line(c, 2)}/>`,
  },
};

/** A dark shape in a rim of light. */
const backlit = (shape: string, c: string) => `<g fill="${c}" ${line(c, 7)}>${shape}</g><g fill="${DARK}">${shape}</g>`;

/**
 * Side is -1 or 1 and mirrors x. Arm and hand are both drawn light first, then both dark, each 3
 * units slimmer all round. Finishing one before the other would leave a line of light across the
 * wrist.
 */
function armOf([ex, ey, hx, hy]: Arm, side: number, c: string): string {
  const path = `<path d="M${side * 38} -72L${side * ex} ${ey}L${side * hx} ${hy}" fill="none"`;
  const hand = `<circle cx="${side * hx}" cy="${hy}"`;
  return `${path} ${line(c, 24)}/>${hand} r="14.5" fill="${c}"/>${path} ${line(DARK, 18)}/>${hand} r="11.5" fill="${DARK}"/>`;
}

function judge(id: Judge, { left, right, tilt, plate }: (typeof MOVES)[number]): string {
  const c = JUDGES[id].fur;
  const look = LOOKS[id];
  const chair = 'M-58 10L-70 -128Q-72 -186 0 -186T70 -128L58 10Z';
  // Moves a drawing to the head's place and tilts it about a point 30 below the head's middle, at
  // the neck. Silhouette and highlights both pass through it, so they stay together at every tilt.
  const onNeck = (body: string) => `<g transform="translate(0 ${HEAD}) rotate(${tilt} 0 30)">${body}</g>`;
  const { x, y } = plateAt(left);
  // The stick is as long as the distance plateAt puts between plate and hand: for a hand at 52,
  // -48 the plate's middle is at -52, -82 and the stick ends in the hand.
  const card = `<path d="M${x} ${y}v34" ${line('#FFF1D2', 6)}/><rect x="${x - CARD.w / 2}" y="${y - CARD.h / 2}" width="${CARD.w}" height="${CARD.h}" rx="6" fill="#FFF8F0" ${line(INK, 3)}/>`;
  // Later parts cover earlier ones: chair, body, lights, plate, and the arms last, so that the
  // hand closes over the stick. The clip removes everything below 0. The ids can repeat from judge
  // to judge because every frame is a picture of its own.
  return `<radialGradient id="light" cy=".33" r=".62"><stop stop-color="#fff"/><stop offset=".45" stop-color="${c}"/><stop offset="1" stop-color="#6A2A98"/></radialGradient>
  <clipPath id="desk"><rect x="-120" y="-240" width="240" height="240"/></clipPath><g clip-path="url(#desk)">
  <path d="${chair}" fill="url(#light)" ${line(INK, 11)}/><path d="${chair}" fill="none" ${line(c, 5)}/>
  ${backlit(`<path d="M-40 10L-46 -66Q-44 -88 -12 -91V-110H12V-91Q44 -88 46 -66L40 10Z"/>${onNeck(`<ellipse rx="31" ry="33"/>${look.outline}`)}`, '#FFF4E8')}
  ${look.dress(c)}${onNeck(look.lit(c))}${plate ? card : ''}${armOf(left, -1, c)}${armOf(right, 1, c)}</g>`;
}

/**
 * Drawn from the same origin as the mentors. The top runs from -8 to 10 and so hides the straight
 * cut at 0.
 */
const DESK = `<path d="M-88 0H88L80 82H-80Z" fill="#5A2AA8" ${line(INK, 4)}/><rect x="-95" y="-8" width="190" height="18" rx="8" fill="#B48CFF" ${line(INK, 4)}/><path d="M0 24l7 14 16 2 -12 11 3 16 -14 -8 -14 8 3 -16 -12 -11 16 -2Z" fill="#FFCC4D"/>`;

/**
 * Turns markup into a canvas by way of an image. The text must be encoded, since the # of colours
 * and references would otherwise end the data address, and decode must be awaited, or there would
 * be nothing to draw yet.
 */
async function frame(body: string, plate?: { x: number; y: number }): Promise<Frame> {
  const { w, h, ax, ay } = VIEW;
  const drawing = new Image();
  drawing.src = `data:image/svg+xml,${encodeURIComponent(picture(w, h, `<g transform="translate(${ax} ${ay})">${body}</g>`))}`;
  await drawing.decode();
  const [colour, g] = canvas(w, h);
  g.drawImage(drawing, 0, 0);
  // The plate's upper left corner in the picture. For a plate at -52, -82 that is 44.9, 141.3.
  // Frames without a plate carry no marks.
  const marks = plate && { card: { x: ax + plate.x - CARD.w / 2, y: ay + plate.y - CARD.h / 2 } };
  return { colour, mask: colour, ax, ay, points: { marks } };
}

export const jurySheet: Recipe = {
  key: 'sh-jury',
  facts: STUDIO_THINGS['sh-jury'],
  // The order is the frame number: five moves for each judge, in the order of JUDGES, and the desk
  // last. With three judges, move 2 of the second is frame 7 and the desk frame 15, counted from
  // 0.
  draw: () =>
    Promise.all([
      ...(Object.keys(JUDGES) as Judge[]).flatMap((id) =>
        MOVES.map((move) => frame(judge(id, move), move.plate && plateAt(move.left))),
      ),
      frame(DESK),
    ]),
  // Only frames with a plate report a card. Its corner goes through at, while width and height
  // come straight from CARD.
  fields({ marks }, at) {
    if (!marks) return {};
    const [x, y] = at(marks.card);
    return { card: { x, y, ...CARD } };
  },
};
