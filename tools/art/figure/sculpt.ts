// A figure in a pose becomes clay.
import { type Clay, KIND } from '../engine/clay';
import type { Bones, Pose } from '../engine/skeleton';
import { sculptArms, sculptBands, sculptLegs } from './body';
import { sculptClothes } from './clothes';
import { type Figure, type Garment, has, type Model } from './figure';
import { sculptHead } from './head';
import { sculptBracelet, sculptCape, sculptGlitter, sewSequins } from './stage-items';

/** `items`: garments modelled as worn items, to be drawn as a layer of their own. */
export function sculpt(clay: Clay, fig: Figure, bones: Bones, pose: Pose, items: Garment[] = []): Model {
  const model: Model = { clay, fig, bones, pose, items };
  sculptArms(model);
  sculptLegs(model);
  sculptClothes(model);
  if (has(model, 'band')) sculptBands(model);
  if (has(model, 'glitter')) sculptGlitter(model);
  if (has(model, 'bracelet')) sculptBracelet(model);
  if (has(model, 'cape')) sculptCape(model, ...(fig.cape ?? []));
  sculptHead(model);
  if (has(model, 'costume', 'shine')) sewSequins(model);
  else if (fig.dye) dyeClothes(clay, fig.dye, has(model, 'clothes'));
  return model;
}

/** Line numbers below this one belong to trousers, those above to everything worn on the trunk. */
const TRUNK = 80;

/** Gives the figure's white cloth its own colours; worn items keep theirs. */
function dyeClothes(clay: Clay, dye: { top: number; legs: number }, item: boolean): void {
  for (let i = clay.firstPoint; i < clay.points; i++) {
    if ((clay.info[i * 4] & 31) !== KIND.cloth) continue;
    if (item) clay.info[i * 4] |= 16;
    const colour = clay.colour[i * 4 + 3] < TRUNK ? dye.legs : dye.top;
    for (let k = 0; k < 3; k++) clay.colour[i * 4 + k] *= ((colour >> (16 - 8 * k)) & 255) / 255;
  }
}
