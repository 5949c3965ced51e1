// Small things that stage heroes wear or hold, and the particles of their trails and bows.
import { Quaternion, Vector3 } from 'three';
import { ball, KIND, tube } from '../engine/clay';
import type { View } from '../engine/easel';
import { painted } from '../engine/ink';
import { type Shot, shoot } from '../engine/shoot';
import { turn } from '../engine/skeleton';
import { ITEM_SCALES, SMALL_ITEMS } from '../facts/stage-items';
import { type MicLook, sculptMic } from '../figure/mic';
import type { Frame, Recipe } from '../press/recipe';
import { type Jewel, paintBracelet, paintJewel, paintParticle } from '../stage/jewels';

/** Metres in one unit of the figures. */
const METRES = 1.417;
const view = (ppm: number, w: number, h: number, up: number): View => ({
  yaw: 0,
  pitch: 0,
  scale: ppm * METRES,
  w,
  h,
  ax: w / 2,
  ay: h - up,
});
const level = new Quaternion();

const held = (look: MicLook): Shot<object> => ({
  view: view(560, 80, 172, 74),
  line: 4.6,
  model: (clay) => {
    sculptMic(clay, new Vector3(), turn([0, -30, 0]), look, 0.88);
    return {};
  },
});
const stand: Shot<object> = {
  view: view(100, 66, 184, 12),
  line: 2.4,
  model: (clay) => {
    const up = (y: number) => new Vector3(0, y, 0);
    const metal = { c: 0xc9c4e6, line: 10, kind: KIND.shine };
    ball(clay, up(0.02), [0.13, 0.03, 0.1], level, { c: 0x4a3a78, line: 12 }, 22);
    tube(clay, [up(0.03), up(0.9)], [0.013, 0.011], metal);
    tube(clay, [up(0.5), up(0.56)], [0.022, 0.022], { c: 0xffcc4d, line: 14 });
    sculptMic(clay, up(0.94), level, 'mic', 1.35);
    return {};
  },
};

const flat = (w: number, h: number, paint: (g: CanvasRenderingContext2D) => void, ax = w / 2): Frame =>
  painted(w, h, ax, h / 2, (g) => {
    g.translate(ax, h / 2);
    paint(g);
  });
const jewel = (name: Jewel, h: number) => flat(61, h, (g) => paintJewel(g, name, h));

export const sheets: Recipe[] = [
  {
    key: 'sh-items',
    facts: SMALL_ITEMS['sh-items'],
    draw: (easel) => [
      ...shoot(easel, [held('mic'), held('mic_gold'), held('mic_neon'), held('mic_shine'), stand]),
      jewel('pend_star', 92),
      jewel('pend_note', 93),
      jewel('pend_bolt', 98),
      flat(64, 33, paintBracelet),
      flat(32, 32, (g) => paintParticle(g, 'spark')),
      flat(72, 28, (g) => paintParticle(g, 'comet'), 58),
      flat(64, 64, (g) => paintParticle(g, 'shine')),
    ],
    fields: (_points, _at, frame) => (ITEM_SCALES[frame] ? { ppm: ITEM_SCALES[frame] } : {}),
  },
];
