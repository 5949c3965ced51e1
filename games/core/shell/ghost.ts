// The record ghost: the best round is kept on the device, and the child races it in a later one.
import { EVENT } from '../audio/voice';
import { G3 } from '../g3';
import type { Ctx, Ctx2D, GhostRecord, InputEntry, RegisteredGame, Round, Snapshot } from '../types';
import { due } from './replay';
import type { Run } from './types';

// ── Recording ───────────────────────────────────────────────────────────────

const SNAP_EVERY = 0.1;
const SNAPS = 900;
const SCORES = 600;

export const ghostRecording = (mode: string): Run['grec'] =>
  mode === 'base' || mode === 'master' ? { score: [], snaps: [], last: -1 } : null;

export function recordScore(run: Run, score: number): void {
  if (run.grec && score !== run.score && run.grec.score.length < SCORES) run.grec.score.push([qz(run.playSec), score]);
}

/** Rounds all numbers inside a value, large ones more coarsely, to save room in the store. */
export function qz<T>(value: T): T {
  if (typeof value === 'number') {
    const size = Math.abs(value);
    const scale = size >= 100 ? 1 : size >= 1 ? 100 : 1000;
    return (Math.round(value * scale) / scale) as T;
  }
  if (Array.isArray(value)) return value.map(qz) as T;
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([key, own]) => [key, qz(own)])) as T;
  return value;
}

// ── Storing ─────────────────────────────────────────────────────────────────

const INPUTS = 1500;
const FEW_INPUTS = 500;
const MAX_TEXT = 120_000;

const everySecond = <T>(list: T[]) => list.filter((_, i) => i % 2 === 0);

/** Makes a record small enough to be stored: what will be missed least goes first. */
export function fitGhost(ghost: GhostRecord): GhostRecord {
  const cuts: ((g: GhostRecord) => GhostRecord)[] = [
    (g) => ({ ...g, snaps: everySecond(g.snaps) }),
    (g) => (g.clip ? { ...g, clip: everySecond(g.clip) } : g),
    (g) => ({ ...g, input: g.input.slice(0, FEW_INPUTS) }),
    ({ clip: _clip, data: _data, ...g }) => g,
  ];
  let fit = ghost;
  for (const cut of cuts) {
    if (JSON.stringify(fit).length <= MAX_TEXT) break;
    fit = cut(fit);
  }
  return fit;
}

export function saveGhost(run: Run): void {
  const { grec, result, round, def, award } = run;
  if (!grec || !result?.score) return;
  const stored = G3.meta.ghost(def.id, round.mode);
  if (stored && stored.best >= result.score && !award?.record.isNew) return;
  const ghost: GhostRecord = {
    seed: round.seed,
    best: result.score,
    ms: run.playMs,
    W: Math.round(run.ctx.W),
    H: Math.round(run.ctx.H),
    arena: round.arena,
    gold: round.gold,
    key: run.key ?? (def.recordKey && result.stats.key ? String(result.stats.key).slice(0, 40) : null),
    score: grec.score,
    snaps: grec.snaps,
    input: run.input.slice(0, INPUTS),
    d: Date.now(),
  };
  if (run.clip && run.inst.drawReplay) {
    ghost.clip = qz(run.clip);
    try {
      if (run.inst.clipData) ghost.data = run.inst.clipData();
    } catch (error) {
      G3.reportError(error, `${def.id}.clipData`);
    }
  }
  const fit = fitGhost(ghost);
  if (G3.meta.saveGhost(def.id, round.mode, fit)) return;
  const { clip: _clip, data: _data, ...light } = fit;
  G3.meta.saveGhost(def.id, round.mode, { ...light, snaps: [] });
}

// ── Racing ──────────────────────────────────────────────────────────────────

const COLORS = { football: '#c8ecff', rivodezod: '#f6c8ff' };
/** The words after "Тени нет для ", by what the game keeps its records for. */
const NOGHOST: Record<string, string> = { theme: 'этой темы', track: 'этого трека' };

/** Index of the last entry not later than `sec`, −1 before the first. */
function lastAt(list: readonly [number, unknown][], sec: number): number {
  let low = 0;
  let high = list.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (list[middle]![0] <= sec) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}

function between(a: Snapshot, b: Snapshot, k: number): Snapshot {
  const mixed: Record<string, unknown> = { ...a };
  const next: Record<string, unknown> = { ...b };
  for (const key in mixed) {
    const from = mixed[key];
    const to = next[key];
    if (typeof from === 'number' && typeof to === 'number') mixed[key] = from + (to - from) * k;
  }
  return mixed;
}

export function ghostServices(def: RegisteredGame, round: Round, mine: () => Run | null): Ctx['ghost'] {
  const record = round.ghost;
  const snaps = record?.snaps ?? [];
  const scores = record?.score ?? [];
  const now = () => G3.run?.playSec ?? 0;
  const color = COLORS[G3.world?.id ?? 'football'];

  const ghost: Ctx['ghost'] = {
    on: !!record,
    color,
    touches: !!record && def.ghostTouches !== false,

    record(snap) {
      const run = mine();
      const own = run?.grec;
      if (run?.phase !== 'play' || !own || own.snaps.length >= SNAPS || !due(run.playSec, own.last, SNAP_EVERY)) return;
      own.last = run.playSec;
      own.snaps.push([qz(run.playSec), qz(snap)]);
    },

    at: (sec = now()) => snaps[lastAt(snaps, sec)]?.[1] ?? null,

    lerp(sec = now()) {
      const i = lastAt(snaps, sec);
      const before = snaps[i];
      const after = snaps[i + 1];
      if (!before || !after) return before?.[1] ?? null;
      return between(before[1], after[1], (sec - before[0]) / (after[0] - before[0]));
    },

    score: (sec = now()) => scores[lastAt(scores, sec)]?.[1] ?? 0,

    key(key) {
      const run = mine();
      run?.ctx.key(key);
      if (!ghost.on) return false;
      if (record?.key && record.key === String(key).slice(0, 40)) return true;
      ghost.on = false;
      ghost.touches = false;
      round.ghost = null;
      if (G3.hud.n?.ghost) G3.hud.n.ghost.hidden = true;
      G3.screens.note(`Тени нет для ${NOGHOST[def.recordKey ?? ''] ?? 'этого раунда'}`, 2600);
      return false;
    },

    draw(g, fn) {
      g.save();
      g.globalAlpha *= 0.4;
      try {
        fn(g, color);
      } finally {
        g.restore();
      }
    },

    mark(g, x, y, r) {
      ghost.draw(g, () => {
        G3.gfx.glow(g, x, y, r * 2.4, color, 0.9);
        g.beginPath();
        g.arc(x, y, r, 0, 2 * Math.PI);
        g.fillStyle = color;
        g.fill();
        g.lineWidth = 2;
        g.strokeStyle = '#fff';
        g.stroke();
      });
    },
  };
  return ghost;
}

const CHIP_EVERY = 0.15;

/** Shows the ghost's score beside the child's; overtaking it is celebrated once a round. */
export function raceGhost(run: Run, dt: number): void {
  run.gT += dt;
  if (run.gT <= CHIP_EVERY) return;
  run.gT = 0;
  const theirs = run.ctx.ghost.score(run.playSec);
  const own = G3.hud.value;
  const passed = run.gAhead && !run.gPassed && own > theirs;
  if (theirs > own) run.gAhead = true;
  G3.hud.ghost(theirs, own, passed);
  if (!passed) return;
  run.gPassed = true;
  G3.voice.play(EVENT.ghost);
}

const TOUCH_MS = 450;

/** The ghost's fingers: rings where they came down, trails where they moved. */
export function drawGhostTouches(run: Run, g: Ctx2D): void {
  const record = run.round.ghost;
  const input = record?.input as InputEntry[] | undefined;
  if (!record || !input?.length) return;
  const now = (run.paused ? run.pauseAt : performance.now()) - run.t0 - run.pausedMs;
  const kx = record.W ? run.ctx.W / record.W : 1;
  const ky = record.H ? run.ctx.H / record.H : 1;
  let { gTouch } = run;
  while (gTouch < input.length && input[gTouch]![0] <= now - TOUCH_MS) gTouch++;
  run.gTouch = gTouch;

  g.save();
  g.strokeStyle = run.ctx.ghost.color;
  g.lineCap = 'round';
  for (let i = gTouch; i < input.length && input[i]![0] <= now; i++) {
    const [t, kind, id, x, y] = input[i]!;
    const age = (now - t) / TOUCH_MS;
    if (kind === 0) {
      g.globalAlpha = 0.55 * (1 - age);
      g.lineWidth = 3;
      g.beginPath();
      g.arc(x * kx, y * ky, 12 + 26 * age, 0, 2 * Math.PI);
      g.stroke();
      continue;
    }
    const from = earlier(input, i, gTouch, id);
    if (!from) continue;
    g.globalAlpha = 0.35 * (1 - age);
    g.lineWidth = 10;
    g.beginPath();
    g.moveTo(from[3] * kx, from[4] * ky);
    g.lineTo(x * kx, y * ky);
    g.stroke();
  }
  g.restore();
}

/** The same finger's entry before this one, unless it had been lifted. */
function earlier(input: InputEntry[], i: number, first: number, id: number): InputEntry | null {
  for (let k = i - 1; k >= first; k--) {
    if (input[k]![2] === id) return input[k]![1] === 2 ? null : input[k]!;
  }
  return null;
}
