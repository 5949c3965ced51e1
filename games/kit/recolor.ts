// Recolours sheets: where the mask is white, the sheet's shading is multiplied by the colour. One costume would turn
// black that way, and gets the colour's hue instead.
// All of it is compositing: a page opened from the disk may draw its pictures, but not read their pixels.
import type { Ctx2D, Drawable, DyeWay, Rect } from './contract';
import { newSurface } from './surface';

/** What the colour takes away from white; a text that is no six-digit colour takes nothing. */
function complement(color: string): string {
  const value = /^#?([0-9a-f]{6})$/i.exec(color)?.[1] ?? 'ffffff';
  return `#${(0xffffff - Number.parseInt(value, 16)).toString(16).padStart(6, '0')}`;
}

/** A new surface with the picture, or one part of it, in the colour: picture × (1 − mask × (1 − colour)). */
export function recolored(picture: Drawable, mask: Drawable, color: string, part?: Rect): HTMLCanvasElement {
  const { x, y, w: width, h: height } = part ?? { x: 0, y: 0, w: picture.width, h: picture.height };

  // What every pixel is multiplied by. Transparent parts of the mask count as black.
  const factor = newSurface(width, height);
  const f = factor.getContext('2d')!;
  f.fillRect(0, 0, width, height);
  f.drawImage(mask, x, y, width, height, 0, 0, width, height);
  f.globalCompositeOperation = 'multiply';
  f.fillStyle = complement(color);
  f.fillRect(0, 0, width, height);
  f.globalCompositeOperation = 'difference';
  f.fillStyle = '#fff';
  f.fillRect(0, 0, width, height);

  const copy = newSurface(width, height);
  const c = copy.getContext('2d')!;
  c.drawImage(picture, x, y, width, height, 0, 0, width, height);
  // Multiplying makes half-transparent pixels pale: every figure would get a light rim. So the picture is drawn over
  // itself until its edge is solid; the last step makes the edge soft again.
  for (let i = 0; i < 3; i++) c.drawImage(copy, 0, 0);
  c.globalCompositeOperation = 'multiply';
  c.drawImage(factor, 0, 0);
  c.globalCompositeOperation = 'destination-in';
  c.drawImage(picture, x, y, width, height, 0, 0, width, height);
  c.globalCompositeOperation = 'source-over';

  factor.width = 0;
  factor.height = 0;
  return copy;
}

/**
 * A new surface on which the cloth has the colour's hue and its own light and shadow: multiplying would turn a violet
 * costume black.
 */
export function rehued(picture: Drawable, mask: Drawable, color: string, way: DyeWay, part?: Rect): HTMLCanvasElement {
  const { x, y, w, h } = part ?? { x: 0, y: 0, w: picture.width, h: picture.height };
  const surface = (paint: (g: Ctx2D) => void): HTMLCanvasElement => {
    const made = newSurface(w, h);
    paint(made.getContext('2d')!);
    return made;
  };
  const from = (g: Ctx2D, what: Drawable) => g.drawImage(what, x, y, w, h, 0, 0, w, h);
  const blend = (g: Ctx2D, mode: GlobalCompositeOperation, what: HTMLCanvasElement | string) => {
    g.globalCompositeOperation = mode;
    if (typeof what !== 'string') g.drawImage(what, 0, 0);
    else {
      g.fillStyle = what;
      g.fillRect(0, 0, w, h);
    }
  };
  // Laid over itself, the soft edge becomes solid: blended colours would leave a pale rim there.
  const solid = surface((g) => {
    for (let i = 0; i < 4; i++) from(g, picture);
  });
  const where = surface((g) => {
    g.fillRect(0, 0, w, h);
    from(g, mask);
  });
  const rest = surface((g) => {
    g.drawImage(where, 0, 0);
    blend(g, 'difference', '#ffffff');
    blend(g, 'multiply', solid);
  });
  // The dyed cloth, and everything else untouched: their sum is the figure.
  const done = surface((g) => {
    g.drawImage(solid, 0, 0);
    blend(g, 'color', color);
    if (way === 'gold') {
      // At the cloth's own brightness gold would be mustard on a dark jacket and nothing on white trousers.
      blend(g, 'color-dodge', '#555555');
      blend(g, 'multiply', '#ffe27a');
    }
    blend(g, 'multiply', where);
    blend(g, 'lighter', rest);
    g.globalCompositeOperation = 'destination-in';
    from(g, picture);
  });
  for (const one of [solid, where, rest]) one.width = 0;
  return done;
}
