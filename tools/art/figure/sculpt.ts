// A figure in a pose becomes clay.
import type { Clay } from '../engine/clay';
import type { Bones, Pose } from '../engine/skeleton';
import { sculptArms, sculptBands, sculptLegs } from './body';
import { sculptClothes } from './clothes';
import { type Figure, type Garment, has, type Model } from './figure';
import { sculptHead } from './head';

/** `items`: garments modelled as worn items, to be drawn as a layer of their own. */
export function sculpt(clay: Clay, fig: Figure, bones: Bones, pose: Pose, items: Garment[] = []): Model {
  const model: Model = { clay, fig, bones, pose, items };
  sculptArms(model);
  sculptLegs(model);
  sculptClothes(model);
  if (has(model, 'band')) sculptBands(model);
  sculptHead(model);
  return model;
}
