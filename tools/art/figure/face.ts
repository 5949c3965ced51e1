// Faces are flat drawings, one unit = one degree around the head, wrapped on the head like a sticker.
import { canvas } from '../engine/canvas';

/**
 * Positions and sizes are in the drawing's units, with y growing downwards from the middle of the
 * face. What is left out falls back where it is used: eyes 25 to each side and 5 down, mouth 33
 * down.
 */
export interface FaceStyle {
  iris: string;
  brow: string;
  skinDark: string;
  /** Length of the outer lashes. */
  lash?: number;
  freckles?: boolean;
  glasses?: string;
  /** Size of the eyes; their distance from the middle; their height. */
  big?: number;
  eyeX?: number;
  eyeY?: number;
  mouthY?: number;
  /** Width of the mouth. */
  mouth?: number;
  /** One small tooth over the lip. */
  tooth?: boolean;
  blush?: string;
  blushA?: number;
  adult?: boolean;
}

type Mouth = 'smile' | 'grin' | 'o' | 'grit' | 'sad' | 'sing';
/**
 * A closed eye ignores open and the gaze, and closed also overrules wink. What is left out means
 * eyes fully open and a mouth of normal width.
 */
interface Mood {
  /** How far the lids are open; or how the eyes are closed. */
  open?: number;
  closed?: 'happy' | 'calm';
  wink?: boolean;
  /** Lift and tilt. A positive tilt brings the inner ends down (bold); a negative one up, only for sadness. */
  brow: [number, number];
  mouth: Mouth;
  width?: number;
}

/**
 * The keys are the names drawFace accepts; any other name throws there.
 */
const moods: Record<string, Mood> = {
  smile: { brow: [1, -1], mouth: 'smile' },
  happy: { brow: [3, 1], mouth: 'grin' },
  joy: { closed: 'happy', brow: [5, 0], mouth: 'grin', width: 1.15 },
  bold: { open: 0.82, brow: [-3, 12], mouth: 'smile', width: 0.8 },
  proud: { open: 0.9, brow: [-1, 8], mouth: 'grin', width: 1.05 },
  effort: { open: 0.72, brow: [-4, 15], mouth: 'grit' },
  wow: { open: 1.12, brow: [6, -2], mouth: 'o' },
  sad: { open: 0.85, brow: [1, -13], mouth: 'sad' },
  sing: { closed: 'calm', brow: [4, -3], mouth: 'sing' },
  wink: { brow: [2, 2], mouth: 'grin', wink: true, width: 0.9 },
  oof: { closed: 'calm', brow: [-3, 10], mouth: 'grit' },
  blink: { closed: 'calm', brow: [1, -1], mouth: 'smile' },
};

const INK = '#2b1a2b';
const LIP = 2.3;

/** Fills and strokes one shape. */
type Draw = (shape: () => void, fill?: string, stroke?: string, width?: number) => void;

/**
 * Paints from back to front on a fresh canvas: cheeks, then each eye with its brow, then the
 * mouth, and glasses last so that they lie over the eyes. The transform and line style set here
 * hold for all the helpers, which share this one context.
 */
export function drawFace(s: FaceStyle, name: string, gaze: [number, number], size = 512): HTMLCanvasElement {
  const mood = moods[name];
  if (!mood) throw new Error(`There is no face "${name}".`);
  const [face, g] = canvas(size, size);
  g.translate(size / 2, size / 2);
  // The canvas shows 200 units across and 140 down, so x runs from -100 to 100 and y from -70 to
  // 70. At 512 pixels a unit is 2.56 wide but 3.66 high: shapes look stretched on the flat canvas.
  g.scale(size / 200, size / 140);
  g.lineCap = g.lineJoin = 'round';
  // Starts a new path each time, so shapes don't pile up, and fills before it strokes, so the ink
  // stays on top. It leaves transparency to the caller.
  const draw: Draw = (shape, fill, stroke, width = 2) => {
    g.beginPath();
    shape();
    if (fill) {
      g.fillStyle = fill;
      g.fill();
    }
    if (stroke) {
      g.strokeStyle = stroke;
      g.lineWidth = width;
      g.stroke();
    }
  };
  drawCheeks(g, draw, s);
  for (const side of [-1, 1]) {
    // A wink shuts only the eye on the canvas's right, and always in the happy form.
    const closed = mood.closed ?? (mood.wink && side > 0 ? 'happy' : undefined);
    if (closed) drawClosedEye(g, draw, s, side, closed);
    else drawEye(g, draw, s, side, mood.open ?? 1, gaze);
    drawBrow(g, draw, s, side, mood);
  }
  drawMouth(g, draw, s, mood);
  if (s.glasses) drawGlasses(g, draw, s, s.glasses);
  return face;
}

const eye = (s: FaceStyle) => {
  const big = s.big ?? 1;
  // w and h are measured from the eye's middle: an eye of normal size is 23.6 units wide.
  return { x: s.eyeX ?? 25, y: s.eyeY ?? 5, w: 11.8 * big, h: 16.5 * big };
};

function drawCheeks(g: CanvasRenderingContext2D, draw: Draw, s: FaceStyle): void {
  const e = eye(s);
  for (const side of [-1, 1]) {
    g.globalAlpha = s.blushA ?? 0.5;
    // The end angle 7 is a little more than a full turn, which canvas draws as a closed ellipse.
    // The same 7 is used for the other round shapes.
    draw(() => g.ellipse(side * (e.x + 13), e.y + e.h + 3, 9, 5.5, 0, 0, 7), s.blush ?? '#ff8f7d');
    // Back to full strength before the freckles; otherwise they and all that follows would be
    // drawn half transparent.
    g.globalAlpha = 1;
    if (!s.freckles) continue;
    for (const [x, y] of [
      [-4, 0],
      [1, 3],
      [5, -1],
    ]) {
      draw(() => g.arc(side * (e.x + 9 + x), e.y + e.h + 1 + y, 1.1, 0, 7), s.skinDark);
    }
  }
}

function drawClosedEye(
  g: CanvasRenderingContext2D,
  draw: Draw,
  s: FaceStyle,
  side: number,
  how: 'happy' | 'calm',
): void {
  const e = eye(s);
  const x = side * e.x;
  const y = how === 'happy' ? e.y + 4 : e.y + 1;
  // The curve reaches only halfway to this control point. With normal eyes the happy arc starts at
  // 9 and peaks near -1, a bow upwards; the calm one sags from 6 to about 12.
  const bow = how === 'happy' ? e.y - e.h * 0.95 : e.y + e.h * 0.75;
  draw(
    () => {
      g.moveTo(x - e.w, y);
      g.quadraticCurveTo(x, bow, x + e.w, y);
    },
    undefined,
    INK,
    3.8,
  );
  // Here the length doesn't count: any lash above zero adds the same short stroke at the outer
  // corner.
  if (!s.lash) return;
  draw(
    () => {
      g.moveTo(x + side * e.w, y);
      g.lineTo(x + side * (e.w + 4), y - 3);
    },
    undefined,
    INK,
    2.6,
  );
}

function drawEye(
  g: CanvasRenderingContext2D,
  draw: Draw,
  s: FaceStyle,
  side: number,
  open: number,
  gaze: [number, number],
): void {
  const { w: W, h: H, ...e } = eye(s);
  const x = side * e.x;
  // At open = 1 the lid stands a full H above the middle, at 0.5 it would lie level with it.
  // Effort, at 0.72, leaves 0.44 of H; wow, at 1.12, goes beyond to 1.24.
  const top = e.y - H * (2 * open - 1);
  // The more the eye closes, the flatter the lid: 0.56 when open, 0.67 at 0.72. Eyes opened wider
  // than 1 keep 0.56.
  const lid = 0.56 + 0.4 * Math.max(0, 1 - open);
  // A rounded drop: a flat lid above, full below.
  const shape = () => {
    g.moveTo(x - W, e.y);
    g.bezierCurveTo(x - W, e.y + (top - e.y) * lid, x - W * 0.52, top, x, top);
    g.bezierCurveTo(x + W * 0.52, top, x + W, e.y + (top - e.y) * lid, x + W, e.y);
    g.bezierCurveTo(x + W, e.y + H * 0.75, x + W * 0.5, e.y + H, x, e.y + H);
    g.bezierCurveTo(x - W * 0.5, e.y + H, x - W, e.y + H * 0.75, x - W, e.y);
  };
  draw(shape, '#ffffff');
  g.save();
  g.beginPath();
  shape();
  // Keeps iris and lights inside the white, however far the gaze moves them. The restore below
  // ends the clip, so that lid line and lash may reach past the edge.
  g.clip();
  // Both eyes turn 1.6 towards the nose before the gaze is added. A gaze of 1 shifts them 4 units,
  // to the right for x and upwards for y.
  const px = x - side * 1.6 + gaze[0] * 4;
  const py = e.y + 1.5 - gaze[1] * 4;
  // Offsets and radii are shares of the eye's size, so the lights keep their place in bigger eyes.
  const spot = (dx: number, dy: number, a: number, b: number, fill: string) =>
    draw(() => g.ellipse(px + dx * W, py + dy * H, a * W, b * H, 0, 0, 7), fill);
  spot(0, 0, 0.76, 0.8, s.iris);
  spot(0, -0.06, 0.5, 0.56, '#24141f');
  g.globalAlpha = 0.45;
  spot(0, 0.5, 0.42, 0.2, '#ffffff');
  g.globalAlpha = 1;
  spot(-0.28, -0.36, 0.27, 0.22, '#ffffff');
  spot(0.3, 0.2, 0.11, 0.09, '#ffffff');
  g.restore();

  draw(
    () => {
      g.moveTo(x - W + 0.3, e.y - 3);
      g.bezierCurveTo(x - W + 0.6, e.y + (top - e.y) * (lid + 0.1), x - W * 0.52, top, x, top);
      g.bezierCurveTo(x + W * 0.52, top, x + W - 0.6, e.y + (top - e.y) * (lid + 0.1), x + W - 0.3, e.y - 3);
    },
    undefined,
    INK,
    3.4,
  );
  const lash = s.lash;
  if (!lash) return;
  draw(
    () => {
      g.moveTo(x + side * W * 0.95, e.y - H * 0.35);
      g.lineTo(x + side * (W + 4.5 * lash), e.y - H * 0.35 - 4.5);
    },
    undefined,
    INK,
    3,
  );
}

/** One soft arc. How high its inner end stands makes the expression. */
function drawBrow(g: CanvasRenderingContext2D, draw: Draw, s: FaceStyle, side: number, mood: Mood): void {
  const e = eye(s);
  const x = side * e.x;
  // Over closed eyes the brow sits lower, since no raised lid needs the room. A positive lift is
  // subtracted because y grows downwards.
  const y = e.y - e.h * (mood.closed ? 1.1 : 1.36) - mood.brow[0];
  // Bold has a tilt of 12, so the inner end drops by 5.5 and the outer end rises by half as much.
  const tilt = mood.brow[1] * 0.46;
  draw(
    () => {
      g.moveTo(x - side * e.w * 0.72, y + tilt);
      g.quadraticCurveTo(x + side * e.w * 0.1, y - 6 + tilt * 0.2, x + side * e.w * 0.95, y + 1.5 - tilt * 0.5);
    },
    undefined,
    s.brow,
    s.adult ? 3 : 4,
  );
}

function drawMouth(g: CanvasRenderingContext2D, draw: Draw, s: FaceStyle, mood: Mood): void {
  const y = s.mouthY ?? 33;
  const w = 11 * (s.mouth ?? 1.22) * (mood.width ?? 1);
  // Heights grow with the width, so a wide mouth opens further too: joy, with the normal mouth,
  // has w = 15.4 and k = 1.4.
  const k = w / 11;
  /** An open mouth: dark inside, tongue, teeth. */
  const inside = (shape: () => void, depth: number, teeth = true) => {
    draw(shape, '#7c1f35');
    // Tongue and teeth are larger than the mouth and cut to its shape. The outline comes after the
    // restore, or the clip would take away its outer half.
    g.save();
    g.beginPath();
    shape();
    g.clip();
    draw(() => g.ellipse(1, y + depth, w * 0.7, depth * 0.55, 0, 0, 7), '#f0707a');
    if (teeth) draw(() => g.rect(-w * 1.5, y - 8 * k, w * 3, 8.5 * k), '#ffffff');
    g.restore();
    draw(shape, undefined, INK, LIP);
  };
  const line = (shape: () => void, width: number) => draw(shape, undefined, INK, width);

  if (mood.mouth === 'smile') {
    line(() => {
      g.moveTo(-w, y - 2);
      g.quadraticCurveTo(1.5, y + 8 * k, w + 1, y - 3.5);
    }, 2.7);
    line(() => {
      g.moveTo(w - 0.8, y - 5.5);
      g.lineTo(w + 2.6, y - 2.6);
    }, 2.2);
    // The tooth hangs from the lip line, right of the middle, and shows in the plain smile only.
    if (s.tooth) {
      const tooth = () => {
        g.moveTo(w * 0.25, y + 1.6 * k);
        g.lineTo(w * 0.42, y + 6.5 * k);
        g.lineTo(w * 0.62, y + 0.6 * k);
      };
      draw(tooth, '#ffffff', INK, 1.6);
    }
  } else if (mood.mouth === 'grin') {
    inside(() => {
      g.moveTo(-w * 1.15, y - 4);
      g.quadraticCurveTo(0, y - 0.5, w * 1.2, y - 5);
      g.bezierCurveTo(w, y + 12 * k, -w * 0.9, y + 12 * k, -w * 1.15, y - 4);
    }, 9 * k);
  } else if (mood.mouth === 'o') {
    // No teeth here: the band across the top would fill much of the small opening.
    inside(() => g.ellipse(0, y + 1, w * 0.5, 7 * k, 0, 0, 7), 7 * k, false);
  } else if (mood.mouth === 'sing') {
    inside(() => {
      g.moveTo(-w * 0.7, y - 4);
      g.quadraticCurveTo(0, y - 7, w * 0.7, y - 4);
      g.bezierCurveTo(w * 0.9, y + 13 * k, -w * 0.9, y + 13 * k, -w * 0.7, y - 4);
    }, 10 * k);
  } else if (mood.mouth === 'grit') {
    draw(() => g.roundRect(-w * 0.95, y - 4, w * 1.9, 8, 3.6), '#ffffff', INK, LIP);
    line(() => {
      g.moveTo(-w * 0.95, y);
      g.lineTo(w * 0.95, y);
      for (const x of [-0.35, 0.35]) {
        g.moveTo(x * w, y - 4);
        g.lineTo(x * w, y + 4);
      }
    }, 1);
  } else {
    // Whatever has no branch above ends here. Today that is 'sad' alone; a new kind of mouth needs
    // its own branch or it will look sad.
    line(() => {
      g.moveTo(-w * 0.8, y + 4);
      g.quadraticCurveTo(0, y - 4, w * 0.8, y + 4);
    }, 2.7);
  }
}

function drawGlasses(g: CanvasRenderingContext2D, draw: Draw, s: FaceStyle, colour: string): void {
  const e = eye(s);
  const rim = e.w + 6;
  for (const side of [-1, 1]) {
    draw(() => g.ellipse(side * e.x, e.y + 1, rim, e.h + 2, 0, 0, 7), undefined, colour, 3.4);
  }
  const bridge = () => {
    // Joins the inner sides of the two rims. With normal eyes a rim is 17.8 wide from its middle,
    // so the bridge spans -7.2 to 7.2.
    g.moveTo(-e.x + rim, e.y - 2);
    g.quadraticCurveTo(0, e.y - 7, e.x - rim, e.y - 2);
    for (const side of [-1, 1]) {
      g.moveTo(side * (e.x + rim), e.y - 2);
      // The side pieces run out to 96, just short of the drawing's edge at 100.
      g.lineTo(side * 96, e.y - 8);
    }
  };
  draw(bridge, undefined, colour, 3.4);
}
