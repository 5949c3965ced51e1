// What every stage hero's sheet has: the items he can wear as layers, and the places of small things.
import type { SheetFacts } from '../facts/types';
import type { FigureSheet, FrameFields } from '../press/recipe';

/** Costumes and capes are shown as painted; shoes can be dyed. */
export const STAGE_ITEMS: Pick<FigureSheet, 'layers' | 'layerForm' | 'undyed'> = {
  layers: { costume: ['costume'], 'costume-shine': ['shine'], cape: ['cape'], shoes: ['glitter'] },
  layerForm: 'frames',
  undyed: ['costume', 'costume-shine', 'cape'],
};

/** The directions that count as upright: down the trunk, up the hand. */
const UPRIGHT = { chest: 90, handR: -90, handL: -90 };
/** Below a quarter the games wear nothing there. */
const SEEN = 0.3;

/** Places of small things: x, y, how far the thing is turned, how much of the place is seen. */
export function wornPoints(hidden: SheetFacts['hidden'] = {}): FrameFields {
  return (p, at, frame) => {
    const place = (name: keyof typeof UPRIGHT) => {
      const { angle = 0, seen = 0 } = p[name];
      const turned = ((angle - UPRIGHT[name] + 540) % 360) - 180;
      const known = hidden[name];
      const shown = known ? (known.includes(frame) ? 0 : Math.max(SEEN, seen)) : seen;
      return [...at(p[name]), turned, +shown.toFixed(1)];
    };
    const { chest, handR, handL } = { chest: place('chest'), handR: place('handR'), handL: place('handL') };
    const mouthSeen = hidden.mouth ? Number(!hidden.mouth.includes(frame)) : (p.mouth.seen ?? 0);
    return { pts: { chest, mouth: [...at(p.mouth), mouthSeen], handR, handL } };
  };
}
