// What is seen, heard and felt around the play. Points are the scene's; the engine's particles don't follow the camera.

import { assign, clamp } from '../../../shared/values';
import type { BurstOptions, Point } from '../../kit/contract';
import { proj } from './layout';
import type { Match, Player } from './match';
import { CELS } from './settings';

const WHITE = '#ffffff';
const UP = -Math.PI / 2;
const SNOW = [WHITE, '#e8f2ff'];
const RAIN = ['#cfe6ff', WHITE];
/** Seconds of a celebration. */
export const CHEER = 0.65;

const BURSTS = {
  dive: { n: 8, shape: 'spark', color: WHITE, spread: 0.7, speed: [120, 260], life: [0.15, 0.3], gravity: 0 },
  wake: { n: 2, shape: 'spark', speed: [20, 90], life: [0.25, 0.45], size: [1.5, 3], gravity: 0, add: true },
  plant: { shape: 'dot', speed: [20, 70], angle: UP, spread: 1.4, life: [0.2, 0.4], size: [1.5, 3], gravity: 160 },
  deflect: { n: 14, shape: 'dot', colors: RAIN, speed: [60, 200], life: [0.2, 0.45], size: [1.5, 3] },
  save: { shape: 'spark', life: [0.3, 0.7], size: [2, 5], gravity: 200, add: true },
  ring: { n: 1, shape: 'ring', speed: 0, gravity: 0 },
  rain: { n: 12, shape: 'dot', colors: RAIN, speed: [80, 240], life: [0.3, 0.6], size: [1.5, 3], gravity: 420 },
  snow: { n: 14, shape: 'dot', colors: SNOW, speed: [40, 160], life: [0.4, 0.8], size: [2, 4], gravity: 60 },
  heart: {
    n: 16,
    shape: 'heart',
    colors: ['#ff5fa2', '#ff3d6e', WHITE],
    angle: UP,
    spread: 1.2,
    speed: [120, 300],
    life: [0.7, 1.2],
    size: [4, 7],
    gravity: -40,
  },
  knees: {
    n: 18,
    shape: 'dot',
    colors: ['#5fae5f', '#9fd39f', WHITE],
    angle: UP,
    spread: 1.6,
    speed: [80, 260],
    life: [0.3, 0.6],
    size: [2, 4],
    gravity: 500,
  },
  salute: { n: 12, shape: 'star', speed: [60, 180], life: [0.5, 0.9], size: [3, 6], gravity: 0, add: true },
  confetti: { shape: 'confetti', spread: 0.6, speed: [260, 520], life: [0.8, 1.4], size: [4, 7], gravity: 320 },
} satisfies Record<string, BurstOptions>;

function burst({ ctx, cam }: Match, { x, y }: Point, kind: keyof typeof BURSTS, more?: BurstOptions): void {
  ctx.juice.burst(x - cam.x, y - cam.y, { ...BURSTS[kind], ...more });
}

/** Top of the boards in the stands. */
export const boardsY = ({ L, cam }: Match): number => Math.max(L.yH - 0.205 * L.H, 112) - 0.15 * cam.y;

/** The big words stand just under the boards: a share of the screen's height. */
export function banY(m: Match): number {
  const boards = m.round.captain || m.look.CLUB || m.look.DREAM;
  return boards ? clamp((boardsY(m) + (m.round.captain ? 56 : 38)) / m.L.H, 0.25, 0.4) : 0.25;
}

export function diveFx(m: Match): void {
  m.ctx.audio.play('whoosh', { vol: 0.8 });
  burst(m, m.gl, 'dive', { angle: Math.atan2(-m.gl.uy, -m.gl.ux) });
}

export const wakeFx = (m: Match): void => burst(m, m.gl, 'wake', { colors: [m.look.FX2C, WHITE] });

export function plantFx(m: Match, striker: Player): void {
  const { WX } = m.look;
  const colors = WX === 'snow' ? SNOW : WX === 'rain' ? RAIN : ['#9fd39f', '#e8f5ec'];
  burst(m, proj(m.L, striker.x + 0.1, 0, striker.z), 'plant', { n: WX ? 9 : 6, colors });
  m.ctx.audio.play('swish', { vol: 0.18, pitch: -5 });
}

/** A ball is struck: the picture stands still for so many frames, and shakes. */
export function impact({ ctx }: Match, frames: number, shake: number): void {
  ctx.juice.hitstop(frames);
  ctx.juice.shake(shake);
}

export function deflectFx(m: Match): void {
  const { x, y, z } = m.ball;
  impact(m, 3, 0.2);
  m.ctx.audio.play('hit', { vol: 0.9 });
  burst(m, proj(m.L, x, y, z), 'deflect');
}

/** How much noise a save makes; `out` is a claim or an intercept. */
const SAVES = {
  big: { stop: 9, shake: 0.6, buzz: 40, sparks: 40, speed: 560, gold: true, size: 40, roar: 0.9, sec: 2.2 },
  catch: { stop: 8, shake: 0.4, buzz: 25, sparks: 22, speed: 380, gold: true, size: 32, roar: 0.55, sec: 1.2 },
  parry: { stop: 6, shake: 0.4, buzz: 25, sparks: 22, speed: 380, gold: false, size: 32, roar: 0.55, sec: 1.2 },
  out: { stop: 8, shake: 0.45, buzz: 30, sparks: 26, speed: 420, gold: true, size: 34, roar: 0.7, sec: 1.6 },
};

function wetFx(m: Match, at: Point): void {
  const { WX } = m.look;
  if (WX === 'rain' || WX === 'snow') burst(m, at, WX);
}

/** `thump`: the dull sound of a ball that stays in the hands. */
export function cheerSave(m: Match, at: Point, points: number, kind: keyof typeof SAVES, thump: boolean): void {
  const { ctx, look, cam, L, stats } = m;
  const { juice, audio } = ctx;
  const fx = SAVES[kind];
  impact(m, fx.stop, fx.shake);
  if (!ctx.botMode) juice.buzz(fx.buzz);
  burst(m, at, 'save', { n: fx.sparks, colors: [look.GOLDC, WHITE, look.ICE], speed: [160, fx.speed] });
  if (kind !== 'out') burst(m, at, 'ring', { color: WHITE, life: 0.35, size: 1.5 * L.br, grow: 14 * L.br });
  if (m.round.look.fx2)
    burst(m, at, 'ring', { color: look.FX2C, life: 0.45, size: 2 * L.br, grow: 18 * L.br, add: true });
  wetFx(m, at);
  if (m.rules.MODE !== 'train') {
    // Four characters must fit on the screen beside a post too.
    const x = clamp(at.x - cam.x, 1.3 * fx.size, L.W - 1.3 * fx.size);
    juice.popup(x, at.y - cam.y - 2 * L.br, `+${points}`, { color: fx.gold ? look.GOLDC : WHITE, size: fx.size });
  }
  audio.play('glove');
  audio.play(thump ? 'fbkThump' : 'hit', { vol: 0.8 });
  audio.play('roar', { vol: fx.roar, dur: fx.sec });
  m.crowd.setVolume(0.75);
  if (stats.streak < 2) return;
  audio.play('tick', { n: Math.min(stats.streak, 14) });
  m.streakPop = 1;
}

export function mkFlashes(m: Match, n: number): void {
  const { rng } = m.ctx;
  const { W, H, yH } = m.L;
  m.flashes = Array.from({ length: n }, () => ({
    x: rng() * W,
    y: yH - 18 - rng() * 0.2 * H,
    d: rng() * 0.6,
    l: 0.12 + rng() * 0.1,
  }));
}

export function celebrate(m: Match, boss: boolean): void {
  const { ctx, gl, L, look } = m;
  const { CEL, GOLDC } = look;
  if (!CEL) return;
  assign(gl, { cel: CHEER, ct: CELS.indexOf(CEL) });
  if (CEL === 'f-cel-heart') burst(m, { x: gl.x, y: gl.y - 0.4 * L.ph }, 'heart');
  if (CEL === 'f-cel-salute') burst(m, { x: gl.x, y: gl.y - L.ph }, 'salute', { colors: [GOLDC, WHITE] });
  if (CEL === 'f-cel-knees') {
    burst(m, { x: gl.x, y: L.gy1 }, 'knees');
    if (!ctx.settings.reduced) m.cam.ny = 14;
  }
  const paper = { ...BURSTS.confetti, n: boss ? 26 : 14, colors: [look.DREAM?.color ?? look.CC1, look.CC2, GOLDC] };
  ctx.juice.burst(0.06 * L.W, L.yH - 10, { ...paper, angle: -1.05 });
  ctx.juice.burst(0.94 * L.W, L.yH - 10, { ...paper, angle: -2.09 });
  ctx.audio.play('applause', { vol: 0.5, dur: 1.3 });
}

export function cleanSheetFx({ ctx, L, look }: Match): void {
  const colors = [look.GOLDC, WHITE, look.CC1, look.ICE];
  ctx.juice.burst(L.W / 2, 0.3 * L.H, { ...BURSTS.confetti, n: 50, colors, angle: UP, spread: 2.6 });
  ctx.audio.play('roar', { vol: 1, dur: 2.5 });
}
