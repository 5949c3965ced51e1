// A stage, upright as a phone holds it. The games rely on where things are, as shares of the height: the truss at
// 16.6 %, the screen from 31.5 to 54.8 % (18 to 82 % of the width), the floor from 60.7 %, the spot of light at 65.2 %,
// the stage's edge at 70.3 %. Before the edge lies a lower step, where the hero of a photo stands.
import { beam, glow, line, n, picture, put, rect, shade, times, wash } from './kit';

/**
 * Much in `stage` is written for this width: 540 is its middle, and seams 90 apart and truss
 * pieces of 60 fill 1080. Another W needs those changed too.
 */
export const [W, H] = [1080, 2340];
/**
 * In pixels these are 388, 737, 1420, 1526 and 1645. The cast makes a tuple of what `map` returns,
 * so names, shares and members must keep the same number and order.
 */
export const [TRUSS, SCREEN, FLOOR, SPOT, EDGE] = [0.166, 0.315, 0.607, 0.652, 0.703].map((k) => Math.round(k * H)) as [
  number,
  number,
  number,
  number,
  number,
];
const SCREEN_END = Math.round(0.548 * H);
export const STEP = 1905;

/**
 * `behind`, `wings`, `show` and `extra` are SVG markup; the rest are colours written into
 * attributes, `screen` being the fill of the frame. Markup is laid in the coordinates of the whole
 * picture, except `show`.
 */
interface Stage {
  /** Behind everything, down to the floor. */
  behind: string;
  /** The frame of the screen and what it shows. */
  screen: string;
  /**
   * Drawn round 0 0, which `stage` moves to the middle of the screen, 540 1009.5. Nothing clips
   * it, so it must keep within the frame by itself.
   */
  show: string;
  /** Beside the screen: boxes, curtains, plants. */
  wings: string;
  /**
   * Back, edge and lower step. The stage runs from the first to the second; the step below starts
   * with the third and goes back through the second to the first.
   */
  floor: readonly [string, string, string];
  seams: string;
  /** The front of stage and step, with its lamps. */
  front: readonly [string, string];
  lamps: readonly string[];
  steel: readonly [string, string];
  /**
   * Left, middle, right; the middle one also colours the pools of light on stage and step.
   */
  beams: readonly [string, string, string];
  night: string;
  /**
   * Painted over floor and step but under the beams, so the light falls on it too.
   */
  extra?: string;
}

/**
 * The lamp turns round the point where it hangs, and a negative turn points it to the right. The
 * glow stays outside the turned group: 24 + 52 = 76 puts it on the lens of an upright lamp, and at
 * 14 degrees the lens is only some 13 pixels off.
 */
const lamp = (x: number, steel: string, color: string, turn: number) =>
  `<g transform="translate(${x} ${TRUSS + 24}) rotate(${turn})"><path d="M0 -20V0" ${line(steel, 12)}/><path d="M-24 0H24L32 52H-32Z" fill="${steel}" ${line('#0E0418', 5)}/><ellipse cy="52" rx="31" ry="9" fill="${color}" ${line('#0E0418', 4)}/></g>${glow(x, TRUSS + 76, 90, color, 0.7)}`;

export function stage(s: Stage): string {
  const [light, dark] = s.steel;
  const frame = { x: 0.18 * W - 20, w: 0.64 * W + 40, h: SCREEN_END - SCREEN + 12 };
  // Seams draw together towards the back: the one at 0 on the edge reaches 140.4 at the floor's
  // far end. `boards2` starts from the same places under the front and spreads to -86.4, so both
  // floors share one perspective.
  const boards = times(13, (i) => `M${i * 90} ${EDGE}L${n(540 + (i * 90 - 540) * 0.74)} ${FLOOR}`);
  const boards2 = times(13, (i) => `M${n(540 + (i * 90 - 540) * 1.16)} ${STEP}L${i * 90} ${EDGE + 56}`);
  const row = (y: number, count: number) =>
    times(count, (i) => {
      const x = ((i + 0.5) * W) / count;
      const c = s.lamps[i % s.lamps.length]!;
      return `<circle cx="${n(x)}" cy="${y}" r="11" fill="${c}" ${line('#0E0418', 4)}/><path d="M${n(x - 4)} ${y - 4}h.1" ${line('#fff', 5)}/>${glow(x, y, 44, c, 0.5)}`;
    });
  // Later pieces cover earlier ones. The floor hides the foot of `behind` and `wings`, and truss
  // and lamps come after the beams so that they cover where these begin. The beams end near the
  // stage's edge: 458 + 1230 · cos 14° is about 1651.
  return picture(
    W,
    H,
    `${s.behind}${s.wings}
    <rect x="${frame.x}" y="${SCREEN - 14}" width="${frame.w}" height="${frame.h + 16}" rx="26" fill="${s.screen}" ${line('#0E0418', 14)}/><rect x="${frame.x + 9}" y="${SCREEN - 5}" width="${frame.w - 18}" height="${frame.h - 2}" rx="19" fill="none" ${line(light, 4)} opacity=".5"/>
    ${put(540, (SCREEN + SCREEN_END) / 2, s.show)}
    ${shade(0, FLOOR, W, EDGE - FLOOR, [0, s.floor[0]], [1, s.floor[1]])}<path d="${boards}" ${line(s.seams, 3.5)} opacity=".5"/><path d="M0 ${FLOOR}H${W}" ${line('#0E0418', 9)} opacity=".6"/>
    ${glow(540, SPOT, 430, s.beams[1], 0.55, 92)}<ellipse cx="540" cy="${SPOT}" rx="300" ry="58" fill="#fff" opacity=".17"/>
    ${rect(0, EDGE, W, 56, s.front[0])}${rect(0, EDGE, W, 8, '#fff', 'opacity=".4"')}${row(EDGE + 31, 12)}
    ${shade(0, EDGE + 56, W, STEP - EDGE - 56, [0, s.floor[2]], [0.25, s.floor[1]], [1, s.floor[0]])}<path d="${boards2}" ${line(s.seams, 4)} opacity=".45"/>${glow(540, 1806, 470, s.beams[1], 0.42, 84)}
    ${rect(0, STEP, W, 74, s.front[1])}${rect(0, STEP, W, 8, '#fff', 'opacity=".3"')}${row(STEP + 41, 9)}
    ${rect(0, STEP + 74, W, H, s.night)}${shade(0, STEP - 70, W, 260, [0, s.night, 0], [1, s.night, 0.9])}${s.extra ?? ''}
    ${wash(beam(288, TRUSS + 70, 1230, 470, -14, s.beams[0], 0.42) + beam(785, TRUSS + 70, 1230, 470, 14, s.beams[2], 0.42) + beam(540, TRUSS + 70, 1180, 560, 0, s.beams[1], 0.3), 'screen')}
    <path d="M0 ${TRUSS - 26}H${W}M0 ${TRUSS + 14}H${W}" ${line(dark, 15)}/><path d="${times(18, (i) => `M${i * 60} ${TRUSS + 14}l30 -40 30 40`)}" fill="none" ${line(dark, 8)}/><path d="M0 ${TRUSS - 29}H${W}M0 ${TRUSS + 10}H${W}" ${line(light, 4)}/>
    ${lamp(288, dark, s.beams[0], -14)}${lamp(540, dark, s.beams[1], 0)}${lamp(785, dark, s.beams[2], 14)}`,
  );
}

export const NOTE = (color: string) =>
  `<path d="M-34 70V-58L62 -84V44" fill="none" ${line(color, 17)}/><ellipse cx="-58" cy="72" rx="34" ry="26" transform="rotate(-16 -58 72)" fill="${color}"/><ellipse cx="38" cy="46" rx="34" ry="26" transform="rotate(-16 38 46)" fill="${color}"/>`;
export const STAR = (color: string) =>
  `<path d="M0 -120L36 -39L123 -30L58 28L77 115L0 71L-77 115L-58 28L-123 -30L-36 -39Z" fill="${color}" ${line(color, 16)}/>`;
/**
 * Boxes pile up from `y`, with `x` at their middle. Each is 160 high in a step of 168, and the 8
 * between them is just filled by the two outlines.
 */
export const column = (x: number, y: number, boxes: number, body: string, cone: string, edge: string) =>
  times(boxes, (i) =>
    put(
      x,
      y - (i + 1) * 168,
      `<rect x="-62" y="0" width="124" height="160" rx="14" fill="${body}" ${line('#0E0418', 8)}/><circle cy="52" r="27" fill="${cone}" ${line('#0E0418', 6)}/><circle cy="52" r="9" fill="${edge}"/><circle cy="114" r="36" fill="${cone}" ${line('#0E0418', 6)}/><circle cy="114" r="13" fill="${edge}"/>`,
    ),
  );
