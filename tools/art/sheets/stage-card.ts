// The stage hero on his card: the figure and everything he can wear, each as a picture of the card's size
// (places and layers: games/rivodezod/hero-card/hero-card.script.ts).
import { Matrix4, Quaternion, Vector3 } from 'three';
import { recolored } from '../../../games/kit/recolor';
import { createClay } from '../engine/clay';
import { createEasel, type Easel, type View } from '../engine/easel';
import { type Shot, shoot } from '../engine/shoot';
import { type Pose, solve, type Tri } from '../engine/skeleton';
import type { Figure, Garment, Model } from '../figure/figure';
import { type MicLook, sculptMic } from '../figure/mic';
import { mascot, star } from '../figure/people';
import type { Points } from '../figure/points';
import { type FigureShot, figureShot } from '../figure/shot';
import { sculptCape } from '../figure/stage-items';
import { arm, BACK, DOWN, leg, pose } from '../poses/words';
import type { Picture } from '../press/recipe';
import { type Jewel, paintJewel } from '../stage/jewels';

const CARD = { w: 520, h: 900, ax: 260, ay: 862 };
const BREEZE: Tri = [0.003, 0, 0];
const COMET = '#4c8dff';

interface Hero {
  fig: Figure;
  view: View;
  pose: Pose;
  /** How far the cape stands out: as far as the card has room. */
  spread: number;
  /** Pixels by which a pendant hangs lower, clear of the chin. */
  chain: number;
}
/** A hand on the hip, the other ready for the microphone. */
const ready = pose({
  hips: [0.03, -0.03, 0],
  hipTurn: [0, 4, 5],
  spine: [-3, -6, -8],
  head: [0, -5, 6],
  legL: leg([0.24, 0, 0.1], [0, 24, 0], 0.35),
  legR: leg([0.0, 0, -0.04], [0, 10, 0]),
  armL: arm([0.3, -0.66, 0.1], [1, 0.2, -0.2], 'fist'),
  armR: arm([0.1, -0.3, 0.62], DOWN, 'fist'),
  face: 'happy',
});
const HEROES: Record<'artist' | 'zaviduvu', Hero> = {
  artist: { fig: star, pose: ready, spread: 0.31, chain: 4, view: { yaw: -10, pitch: 3, scale: 508, ...CARD } },
  zaviduvu: {
    fig: mascot,
    spread: 0.22,
    chain: 24,
    view: { yaw: -12, pitch: 3, scale: 590, ...CARD },
    pose: {
      ...ready,
      armL: arm([0.4, -0.76, 0.2], BACK, 'fist'),
      armR: arm([0.24, -0.3, 0.8], DOWN, 'fist'),
    },
  },
};

let easel: Easel | undefined;
const draw = <P>(shot: Shot<P>) => {
  easel ??= createEasel(CARD.w, CARD.h, createClay(), 3);
  return shoot(easel, [shot])[0];
};

/** The microphone stands in the fist, along the thumb. */
function inFist({ clay, fig, bones }: Model, look: MicLook): void {
  const { end, q, side } = bones.armR;
  const hand = fig.build.hand;
  const axis = (x: number, y: number, z: number) => new Vector3(x, y, z).applyQuaternion(q);
  const at = axis(0, 0.78 * hand, 0.3 * hand * -side).add(end);
  const upright = new Matrix4().makeBasis(axis(0, 1, 0).negate(), axis(1, 0, 0), axis(0, 0, 1));
  sculptMic(clay, at, new Quaternion().setFromRotationMatrix(upright), look, fig.build.hand / 0.042, true);
}

type Paint = (hero: Hero, g: CanvasRenderingContext2D) => void;
const worn =
  (item: Garment, extra?: FigureShot['extra']): Paint =>
  (hero, g) =>
    g.drawImage(draw(figureShot({ ...hero, ...(extra ? { extra } : {}) }, [item])).colour, 0, 0);
const mic = (look: MicLook) => worn('mic', (m) => inFist(m, look));
const jewel =
  (name: Jewel): Paint =>
  (hero, g) => {
    const { chest } = draw<Points>(figureShot(hero)).points;
    const scale = hero.view.scale / 640;
    g.translate(chest.x, chest.y + hero.chain);
    g.rotate((((chest.angle ?? 90) - 90) * Math.PI) / 180);
    g.scale(scale, scale);
    paintJewel(g, name, 92);
  };
/** The whole cape: on the card it lies behind the hero. */
const cape: Paint = ({ fig, pose, view, spread }, g) => {
  const model = (clay: Model['clay']) => {
    sculptCape({ clay, fig, pose, bones: solve(fig.build, pose, undefined, BREEZE), items: [] }, spread, 2.05);
    return {};
  };
  g.drawImage(draw({ view, model }).colour, 0, 0);
};

const LAYERS: Record<string, Paint> = {
  base: (hero, g) => g.drawImage(draw(figureShot(hero)).colour, 0, 0),
  costume: worn('clothes'),
  'costume-gold': worn('costume'),
  'costume-shine': worn('shine'),
  cape,
  shoes: worn('glitter'),
  'shoes-comet': (hero, g) => {
    const { colour, mask } = draw(figureShot(hero, ['glitter']));
    g.drawImage(recolored(colour, mask, COMET), 0, 0);
  },
  mic: mic('mic'),
  'mic-neon': mic('mic_neon'),
  'mic-shine': mic('mic_shine'),
  'pendant-star': jewel('pend_star'),
  'pendant-note': jewel('pend_note'),
  'pendant-bolt': jewel('pend_bolt'),
  bracelet: worn('bracelet'),
};

export const pictures: Picture[] = Object.entries(HEROES).flatMap(([name, hero]) =>
  Object.entries(LAYERS).map(([layer, paint]) => ({
    file: `rivodezod/hero-card/${name}-${layer}.webp`,
    w: CARD.w,
    h: CARD.h,
    paint: (g: CanvasRenderingContext2D) => paint(hero, g),
  })),
);
