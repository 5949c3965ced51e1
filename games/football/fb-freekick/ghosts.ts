// The two ghost balls: the legend's, which shows the way, and the record's, which flies beside the child's.

import type { Ctx2D, Round } from '../../kit/contract';
import { disc, line, stroke } from '../../kit/pen';
import { BR, type Camera, pj } from '../common/ground';
import { wayOf } from './camera';
import type { Match } from './match';
import { at, newVec, type Plan, type Vec } from './plan';
import type { Scene } from './scene';
import type { Shot } from './shots';
import type { SceneView } from './snapshot';

type Sample = Vec & { t: number };

/** One kick of the record, and where it crossed the goal line. */
export interface RecordKick {
  samples: Sample[];
  cross: Vec | null;
}

function between(a: Vec, b: Vec, k: number): Vec {
  return { x: a.x + (b.x - a.x) * k, y: a.y + (b.y - a.y) * k, z: a.z + (b.z - a.z) * k };
}

/** The stored samples by kick. */
export function recordKicks(record: Round['ghost']): (RecordKick | undefined)[] {
  const kicks: RecordKick[] = [];
  for (const [, stored] of record?.snaps ?? []) {
    if (!Array.isArray(stored) || stored.length !== 5) continue;
    const [i, t, x, y, z] = stored as [number, number, number, number, number];
    const kick = (kicks[i] ??= { samples: [], cross: null });
    const last = kick.samples[kick.samples.length - 1];
    if (last && last.z < 0 && z >= 0) kick.cross ??= between(last, { x, y, z }, last.z / (last.z - z));
    kick.samples.push({ t, x, y, z });
  }
  return kicks;
}

/** The record's ball at a flight time. */
export function ghostAt({ samples }: RecordKick, t: number): Vec {
  const next = samples.findIndex((sample) => sample.t > t);
  const [a, b] = [samples[next - 1], samples[next]];
  return a && b ? between(a, b, (t - a.t) / (b.t - a.t)) : (b ?? samples[samples.length - 1]!);
}

/** A ring of so many metres round a point of the goal line. */
function ringAt(g: Ctx2D, c: Camera, x: number, y: number, r: number, color: string): void {
  const p = pj(c, x, y, 0);
  if (!p.ok) return;
  g.beginPath();
  g.arc(p.x, p.y, Math.max(8, r * p.s), 0, 2 * Math.PI);
  stroke(g, color, 3);
}

const POS = newVec();
const DOTTED = [2, 11];

function drawLegendPath(g: Ctx2D, c: Camera, lp: Plan, gold: string): void {
  g.save();
  g.setLineDash(DOTTED);
  g.lineCap = 'round';
  line(g, 'rgba(11,20,56,.5)', 8, ...wayOf(c, lp));
  stroke(g, gold, 5);
  g.restore();
  ringAt(g, c, lp.ax, lp.ay, 0.32, gold);
}

function drawLegend(g: Ctx2D, { ctx, phase, clock }: Match, v: SceneView, lp: Plan): void {
  const gold = ctx.world.palette.gold!;
  if (!v.fl) drawLegendPath(g, v.cam, lp, gold);
  else if (phase !== 'flight') return;
  const t = v.fl ? v.t : clock % (lp.T + 1);
  const { x, y, z } = at(lp, Math.min(t, lp.T), POS);
  const p = pj(v.cam, x, y, z);
  if (!p.ok || t > lp.T + 0.4) return;
  const r = Math.max(4, 1.1 * BR * p.s);
  g.globalAlpha = 0.6;
  ctx.gfx.glow(g, p.x, p.y, 3 * r, gold);
  disc(g, p.x, p.y, r, '#ffe9a0');
  g.globalAlpha = 1;
}

function drawRecord(g: Ctx2D, { ctx, phase }: Match, v: SceneView, kick: RecordKick): void {
  const { cross, samples } = kick;
  if (phase === 'aim' && cross) ctx.ghost.draw(g, (to, color) => ringAt(to, v.cam, cross.x, cross.y, 0.45, color));
  if (phase !== 'flight' || v.t > samples[samples.length - 1]!.t + 0.5) return;
  const { x, y, z } = ghostAt(kick, v.t);
  const p = pj(v.cam, x, y, z);
  if (p.ok) ctx.ghost.mark(g, p.x, p.y, Math.max(5, BR * p.s));
}

export function drawGhosts(g: Ctx2D, { m, GSEG }: Scene, v: SceneView, s: Shot): void {
  const kick = GSEG[s.i];
  if (s.lp) drawLegend(g, m, v, s.lp);
  if (kick && m.ctx.ghost.on) drawRecord(g, m, v, kick);
}
