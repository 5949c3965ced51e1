// What stands on the pitch: basket, target plate, ring, training dummy and flags.
import { type Camera, Quaternion, Vector3 } from 'three';
import { ball, type Clay, KIND, loft, type Paint, type Ring, tube } from '../engine/clay';
import type { View } from '../engine/easel';
import { css, INK, painted, rgb } from '../engine/ink';
import { type Shot, shoot } from '../engine/shoot';
import { PITCH_PROPS } from '../facts/props';
import type { Frame, Recipe } from '../press/recipe';
import { CORNER, type Flag, flag } from '../scenery/flag';

/**
 * Draws the frames of four prop sheets in two ways. The basket, the plate and the ring are painted
 * straight onto 2D canvases through `painted`, while the dummy and the flags are clay models that
 * `shoot` photographs. `sheets` turns both kinds into recipes, each with its facts from
 * PITCH_PROPS under the same key. Frames carry no name here, just their place in the returned
 * list, so inserting one shifts the numbers of those after it.
 */
const TAU = Math.PI * 2;
/**
 * Adapts a model function that returns nothing to a Shot, whose model has to hand back an object;
 * a prop has nothing to report, so that object is empty.
 */
const clayShot = (view: View, model: (clay: Clay, camera: Camera) => void): Shot<object> => ({
  view,
  model: (clay, camera) => {
    model(clay, camera);
    return {};
  },
});

// ---------------------------------------------------------------- the basket behind the goal

const RIM = { rx: 79, ry: 17, high: 112, foot: 0.8 };
const WICKER = { light: rgb(0xffa24a), dark: rgb(0xd9691f), deep: rgb(0x7a3318), rim: rgb(0xffd05c) };

/** A point of the woven wall: a round the basket (0 in front, right is positive), v from the rim down. */
const onWall = (a: number, v: number) => {
  // The wall narrows from full width at the rim to RIM.foot at the base, and the power 1.3 makes
  // it start slowly. At v = 1, k is 0.8, so the front of the base lies at y = 17 * 0.8 + 112 =
  // 125.6.
  const k = 1 - (1 - RIM.foot) * v ** 1.3;
  return { x: Math.sin(a) * RIM.rx * k, y: Math.cos(a) * RIM.ry * k + v * RIM.high };
};

/** One half of the wall as a chessboard of bent strips. */
function weave(g: CanvasRenderingContext2D, from: number, to: number, inside: boolean): void {
  const [columns, rows] = [12, 6];
  for (let i = 0; i < columns; i++) {
    for (let j = 0; j < rows; j++) {
      const [a, b] = [from + ((to - from) * i) / columns, from + ((to - from) * (i + 1)) / columns];
      // The corners run round the cell, top edge first. The stroke below doesn't close the path,
      // so the edge at angle a gets no line of its own.
      const corners = [onWall(a, j / rows), onWall(b, j / rows), onWall(b, (j + 1) / rows), onWall(a, (j + 1) / rows)];
      // Neighbours in both directions differ in parity, which makes strips seem to pass over and
      // under one another.
      const over = (i + j) % 2 === 0;
      // On the front wall the shadow starts at the ninth of the twelve columns, whose middle is at
      // about 0.65 radians; the eighth, at 0.39, stays light.
      const shaded = inside || (a + b) / 2 > 0.62;
      g.fillStyle = css(inside ? (over ? WICKER.dark : WICKER.deep) : over ? WICKER.light : WICKER.dark);
      g.beginPath();
      // On an empty path the first lineTo acts as a moveTo, so no separate start is needed; the
      // other outlines here rely on this too.
      for (const p of corners) g.lineTo(p.x, p.y);
      g.fill();
      if (shaded && !inside) {
        // The path is still the current one, so this second fill lays the shadow over exactly the
        // same cell.
        g.fillStyle = 'rgba(110,60,110,.24)';
        g.fill();
      }
      g.strokeStyle = css(WICKER.deep, 0.75);
      g.lineWidth = 1.1;
      g.stroke();
    }
  }
}

/**
 * Follows the wall's round at depth v with 40 straight pieces. It goes through onWall, so the line
 * fits the weave even where the basket is narrower, as at the base with v = 1.
 */
function ellipse(g: CanvasRenderingContext2D, from: number, to: number, colour: string, width: number, v = 0): void {
  g.strokeStyle = colour;
  g.lineWidth = width;
  g.beginPath();
  for (let i = 0; i <= 40; i++) {
    const p = onWall(from + ((to - from) * i) / 40, v);
    g.lineTo(p.x, p.y);
  }
  g.stroke();
}

/**
 * The angles for FRONT run from left to right, those for BEHIND from right to left, because x
 * follows the sine of the angle.
 */
const FRONT = [-Math.PI / 2, Math.PI / 2] as const;
const BEHIND = [Math.PI / 2, (Math.PI * 3) / 2] as const;
function rim(g: CanvasRenderingContext2D, [from, to]: readonly [number, number]): void {
  // The wider ink goes down first, so 2 pixels of it remain on either side of the coloured band.
  ellipse(g, from, to, INK, 11);
  ellipse(g, from, to, css(WICKER.rim), 7);
  ellipse(g, from + 0.3, from + 1.3, 'rgba(255,255,255,.75)', 2);
}
/** The outline of the front wall. */
function body(g: CanvasRenderingContext2D): void {
  // Down the left side, along the base, up the right side. The mouth stays open: a stroke draws no
  // line across it, while a fill closes it with a straight edge.
  g.beginPath();
  for (let i = 0; i <= 20; i++) {
    const p = onWall(FRONT[0], i / 20);
    g.lineTo(p.x, p.y);
  }
  for (let i = 0; i <= 30; i++) {
    const p = onWall(FRONT[0] + (i / 30) * Math.PI, 1);
    g.lineTo(p.x, p.y);
  }
  for (let i = 20; i >= 0; i--) {
    const p = onWall(FRONT[1], i / 20);
    g.lineTo(p.x, p.y);
  }
}

function basket(): Frame[] {
  // The back and the front are separate frames, so that something can be drawn between them. Both
  // put the middle of the mouth at the origin, and each pair of offsets appears twice, in
  // `painted` and in `translate`; change them together.
  const back = painted(178, 147, 88.9, 24.8, (g) => {
    g.translate(88.9, 24.8);
    body(g);
    g.strokeStyle = INK;
    g.lineWidth = 5;
    g.stroke();
    g.fillStyle = css(WICKER.deep);
    g.fill();
    // The inside: only what shows through the mouth.
    g.save();
    // Without this clip the far wall would show below the mouth, since weave draws it down to the
    // base.
    g.beginPath();
    g.ellipse(0, 0, RIM.rx, RIM.ry, 0, 0, TAU);
    g.clip();
    weave(g, BEHIND[0], BEHIND[1], true);
    g.restore();
    rim(g, BEHIND);
  });
  const front = painted(178, 137, 88.9, 9.8, (g) => {
    g.translate(88.9, 9.8);
    body(g);
    g.strokeStyle = INK;
    g.lineWidth = 5;
    g.stroke();
    // The weave comes after the outline and covers its inner half, leaving about 2.5 pixels of ink
    // outside.
    weave(g, FRONT[0], FRONT[1], false);
    // A smiling star invites the ball in.
    star(g, 0, 66, 25, '#fff3c4', 4);
    ellipse(g, FRONT[0], FRONT[1], css(WICKER.dark), 4, 1);
    rim(g, FRONT);
  });
  return [back, front];
}

function star(g: CanvasRenderingContext2D, x: number, y: number, r: number, fill: string, line: number): void {
  g.beginPath();
  for (let i = 0; i < 10; i++) {
    // Odd corners are pulled in to 0.52 of the radius. With r = 25 the tips lie 25 from the middle
    // and the notches 13.
    const k = i % 2 ? 0.52 : 1;
    const a = (i * Math.PI) / 5;
    g.lineTo(x + Math.sin(a) * r * k, y - Math.cos(a) * r * k);
  }
  g.closePath();
  g.lineJoin = 'round';
  g.strokeStyle = INK;
  g.lineWidth = line;
  // Stroked before it is filled, so just the outer half of the line survives and the star keeps
  // its full size.
  g.stroke();
  g.fillStyle = fill;
  g.fill();
}

// ---------------------------------------------------------------- the plate and the ring

const PLATE = { angles: [0, 25, 50, 75, 105, 130, 155, 180], r: 39.6 };

function plate(degrees: number, w: number): Frame {
  return painted(w, 94, w / 2, 47, (g) => {
    const a = (degrees * Math.PI) / 180;
    // The turned disc is as wide as the cosine of its angle, but never thinner than 0.14, so an
    // edge-on plate would still be visible.
    const squeeze = Math.max(0.14, Math.abs(Math.cos(a)));
    // Half the apparent thickness, signed by the side the face is on. At 75 degrees it is 3.86, at
    // 105 degrees -3.86; `|| 1` keeps a cosine of zero from wiping out the thickness.
    const edge = Math.sin(a) * 4 * Math.sign(Math.cos(a) || 1);
    g.translate(w / 2, 47);
    const disc = (r: number, fill: string, x = 0) => {
      g.fillStyle = fill;
      g.beginPath();
      g.ellipse(x, 0, r * squeeze, r, 0, 0, TAU);
      g.fill();
    };
    // Two ink discs, moved apart by the thickness, form the outline of the whole slab. The dark
    // back and then the face go on top, so this order matters.
    disc(PLATE.r + 3.4, INK, edge);
    disc(PLATE.r + 3.4, INK, -edge);
    disc(PLATE.r, '#a52a3a', -edge);
    disc(PLATE.r, '#f0493e', edge);
    disc(PLATE.r * 0.74, '#ffffff', edge);
    disc(PLATE.r * 0.48, '#f0493e', edge);
    disc(PLATE.r * 0.22, '#ffd23f', edge);
    // Shade below right, a streak of light above left.
    g.save();
    g.beginPath();
    g.ellipse(edge, 0, PLATE.r * squeeze, PLATE.r, 0, 0, TAU);
    g.clip();
    g.fillStyle = 'rgba(90,50,120,.24)';
    g.beginPath();
    g.rect(-80, -80, 160, 160);
    // With the even-odd rule the rectangle is filled except for this ellipse, which is moved up
    // and left. Clipped to the face, a crescent at the lower right remains.
    g.ellipse(edge - 9 * squeeze, -9, PLATE.r * squeeze * 1.02, PLATE.r * 1.02, 0, 0, TAU);
    g.fill('evenodd');
    g.restore();
    g.strokeStyle = 'rgba(255,255,255,.85)';
    g.lineWidth = 3;
    g.beginPath();
    g.ellipse(edge, 0, PLATE.r * 0.86 * squeeze, PLATE.r * 0.86, 0, Math.PI * 1.08, Math.PI * 1.36);
    g.stroke();
  });
}

function ring(hit: boolean): Frame {
  return painted(131, 131, 65.5, 65.5, (g) => {
    const r = 55.4;
    g.translate(65.5, 65.5);
    const circle = (radius: number, colour: string, width: number, from = 0, to = TAU) => {
      g.strokeStyle = colour;
      g.lineWidth = width;
      g.beginPath();
      g.arc(0, 0, radius, from, to);
      g.stroke();
    };
    if (hit) {
      // The glow is laid first so that the ring and its stars stay crisp above it.
      const glow = g.createRadialGradient(0, 0, 10, 0, 0, 65);
      glow.addColorStop(0, 'rgba(255,246,190,.1)');
      glow.addColorStop(0.72, 'rgba(255,236,130,.6)');
      glow.addColorStop(1, 'rgba(255,226,90,0)');
      g.fillStyle = glow;
      g.fillRect(-66, -66, 132, 132);
    }
    circle(r, INK, 15);
    circle(r, hit ? '#fff0a0' : '#ffc93a', 10);
    circle(r + 2.6, hit ? '#ffd23f' : '#e08a1e', 4, -0.5, Math.PI * 0.72);
    circle(r - 2, '#fffbe0', hit ? 4.5 : 2.8, Math.PI * 1.02, Math.PI * 1.62);
    for (let i = 0; i < 4; i++) {
      // The eighth of a turn puts the four stars on the diagonals, where the square picture has
      // the most room for their tips.
      const a = (i * TAU) / 4 + Math.PI / 4;
      star(g, Math.cos(a) * r, Math.sin(a) * r, hit ? 9.5 : 8, hit ? '#ffffff' : '#fff3c4', 2.6);
    }
  });
}

// ---------------------------------------------------------------- the training dummy

const YELLOW = 0xffc531;
const NAVY = 0x2f3a66;

/** A faceless plastic player of 1.85 m on a spring; `lean` bends him away from the ball. */
function dummy(clay: Clay, lean: number, squash: number): void {
  // The foot stays in place and the bend grows with height. For lean 0.4 the middle of the head,
  // at 1.66, moves back by 0.4 * 0.897 ** 1.5, about 0.34.
  const along = (h: number) => new Vector3(0, h * squash, -lean * (h / 1.85) ** 1.5);
  // Tips the cross-sections and the head the same way as the bend, so they don't stay level on a
  // leaning body.
  const q = new Quaternion().setFromAxisAngle(new Vector3(1, 0, 0), -lean * 0.7);
  const body: [number, number, number][] = [
    [0.34, 0.02, 0.02],
    [0.36, 0.15, 0.1],
    [0.6, 0.19, 0.12],
    [0.95, 0.2, 0.13],
    [1.2, 0.29, 0.14],
    [1.37, 0.32, 0.13],
    [1.46, 0.22, 0.11],
    [1.5, 0.07, 0.07],
  ];
  const slices = (from: number, to: number, grow: number) =>
    Array.from({ length: 15 }, (_, i): Ring => {
      const h = from + ((to - from) * i) / 14;
      let k = 0;
      // Finds the pair of rows around h. Stopping at the last but one keeps body[k + 1] valid when
      // h is the very top.
      while (k < body.length - 2 && h > body[k + 1][0]) k++;
      const [a, b] = [body[k], body[k + 1]];
      const t = Math.min(1, Math.max(0, (h - a[0]) / (b[0] - a[0])));
      // Smoothstep between two rows, flat at both ends, so the outline has no kinks. At h = 0.35,
      // halfway from 0.34 to 0.36, the half-width is 0.085.
      const e = t * t * (3 - 2 * t);
      const width = (i: 1 | 2) => a[i] + (b[i] - a[i]) * e + grow;
      // x needs no turning, because q turns about that very axis.
      return { p: along(h), x: new Vector3(width(1), 0, 0), z: new Vector3(0, 0, width(2)).applyQuaternion(q) };
    });
  const plastic: Paint = { c: YELLOW, line: 10, kind: KIND.shine };
  loft(clay, slices(0.35, 1.5, 0), plastic, 28, 0.86);
  // The bib follows the same body rows, 0.012 further out, so that it doesn't sink into the
  // plastic.
  loft(clay, slices(0.86, 1.06, 0.012), { c: NAVY, line: 12 }, 28, 0.86);
  ball(clay, along(1.66), [0.135, 0.17, 0.14], q, { ...plastic, line: 14 }, 22);
  // Spring and foot.
  const coil = Array.from({ length: 61 }, (_, i) => {
    const a = (i / 60) * TAU * 3.5;
    // Heights 0.07 to 0.39 overlap both the foot and the body, which hides the two ends of the
    // spring. Going through `along` makes it bend with the player.
    const p = along(0.07 + (i / 60) * 0.32);
    return p.add(new Vector3(Math.cos(a) * 0.075, 0, Math.sin(a) * 0.075));
  });
  tube(clay, coil, [0.02, 0.02], { c: 0xaab4cc, line: 20 }, { segments: 8 });
  ball(clay, new Vector3(0, 0.045, 0), [0.27, 0.05, 0.22], new Quaternion(), { c: NAVY, line: 22 }, 26);
}

/**
 * The three dummy shots share this view and the foot never moves, so he stays planted from frame
 * to frame.
 */
const DUMMY: View = { yaw: -28, pitch: 15, scale: 111.46, w: 160, h: 290, ax: 79.9, ay: 261.6 };
/**
 * At rest, bent back and a little squashed, then swung the other way and slightly stretched.
 */
const drawDummy = () => [
  clayShot(DUMMY, (clay) => dummy(clay, 0, 1)),
  clayShot(DUMMY, (clay) => dummy(clay, 0.4, 0.96)),
  clayShot(DUMMY, (clay) => dummy(clay, -0.2, 1.02)),
];

// ---------------------------------------------------------------- flags

const WIND: Flag = {
  pole: 1.63,
  width: 0.6,
  height: 0.42,
  cloth: [0xff6a3d, 0xffffff, 0xff6a3d].map((c) => ({ c, line: 20 })),
};
const WIND_VIEW: View = { yaw: 0, pitch: 8, scale: 171.7, w: 220, h: 340, ax: 39.9, ay: 309.8 };
/**
 * Twelve shots: six phases in full wind, then six at a quarter of it. The phase ends at five
 * sixths of a turn, so the starting angle isn't repeated.
 */
const windFlag = () =>
  [1, 0.25].flatMap((wind) =>
    Array.from({ length: 6 }, (_, i) => clayShot(WIND_VIEW, (clay) => flag(clay, WIND, (i / 6) * TAU, wind))),
  );

const CORNER_VIEW: View = { yaw: 0, pitch: 15, scale: 245.4, w: 400, h: 360, ax: 60.8, ay: 319.8 };
const cornerFlag = () =>
  Array.from({ length: 8 }, (_, i) =>
    clayShot(CORNER_VIEW, (clay) => flag(clay, CORNER, (i / 8) * TAU, 0.75, new Vector3(0.64, 0.026, -0.315))),
  );

/**
 * Takes the shots as a function, so the list is built when the sheet is drawn, not when the module
 * loads.
 */
const clayed = (key: 'fb-dummy' | 'fb-wind-flag' | 'fb-cel-flag-face-prop', shots: () => Shot<object>[]): Recipe => ({
  key,
  facts: PITCH_PROPS[key],
  draw: (easel) => shoot(easel, shots()),
});

export const sheets: Recipe[] = [
  {
    key: 'cb-props',
    facts: PITCH_PROPS['cb-props'],
    // Frames 0 and 1 are the basket, 2 to 9 the plate, 10 and 11 the ring. The widths pair with
    // PLATE.angles by index, so an added angle needs its own width.
    draw: () => [
      ...basket(),
      ...PLATE.angles.map((a, i) => plate(a, [94, 86, 65, 35, 35, 65, 86, 94][i])),
      ring(false),
      ring(true),
    ],
  },
  clayed('fb-dummy', drawDummy),
  clayed('fb-wind-flag', windFlag),
  clayed('fb-cel-flag-face-prop', cornerFlag),
];
