// Game feel: tweens, squash, hit-stop, shake, flash, particles and floating texts.
// What belongs to the game's world runs on game time; what belongs to the screen runs on real time.
// Randomness here is the platform's own, never the round's seed: replays and ghosts don't depend on it.
import { newSurface } from '../kit/surface';
import { G3 } from './g3';
import { surface, textWidth, text as write } from './gfx/canvas';
import { keepSurface } from './gfx/memory';
import { loop } from './loop';
import { quality } from './quality';
import type { BurstOptions, Ctx2D, Ease, Juice, PopupOptions, Range, Tween, TweenOptions } from './types';

// ── Tweens ──────────────────────────────────────────────────────────────────

const ease: Record<string, Ease> = {
  outCubic: (t) => 1 - (1 - t) ** 3,
  inCubic: (t) => t ** 3,
  outQuad: (t) => 1 - (1 - t) ** 2,
  inQuad: (t) => t * t,
  inOutQuad: (t) => (t < 0.5 ? 2 * t * t : 1 - (2 - 2 * t) ** 2 / 2),
  inOutSine: (t) => (1 - Math.cos(Math.PI * t)) / 2,
  outBack: (t) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
  outElastic: (t) => (t <= 0 ? 0 : t >= 1 ? 1 : 1 + 2 ** (-10 * t) * Math.sin(((t * 10 - 0.75) * 2 * Math.PI) / 3)),
};

interface RunningTween extends Tween {
  obj: Record<string, number>;
  to: Record<string, number>;
  from: Record<string, number>;
  duration: number;
  /** Negative while the delay runs. */
  time: number;
  ease: Ease;
  real: boolean;
  started: boolean;
  onUpdate?: (obj: never, p: number) => void;
  onDone?: (obj: never) => void;
}

const tweens: RunningTween[] = [];

function curve(wanted: string | Ease | undefined): Ease {
  if (typeof wanted === 'function') return wanted;
  return (wanted && ease[wanted]) || ease.outCubic!;
}

function tween<T extends object>(
  obj: T,
  to: Partial<Record<keyof T, number>>,
  ms?: number,
  o: TweenOptions<T> = {},
): Tween {
  const made: RunningTween = {
    obj: obj as Record<string, number>,
    to: to as Record<string, number>,
    from: {},
    duration: Math.max(1, ms || 300) / 1000,
    time: -(o.delay ?? 0) / 1000,
    ease: curve(o.ease),
    real: !!o.real,
    started: false,
    dead: false,
    onUpdate: o.onUpdate as RunningTween['onUpdate'],
    onDone: o.onDone as RunningTween['onDone'],
    kill() {
      made.dead = true;
    },
  };
  tweens.push(made);
  return made;
}

const dropTween = (t: RunningTween) => {
  const i = tweens.indexOf(t);
  if (i >= 0) tweens.splice(i, 1);
};

/** From the newest to the oldest: a callback may add, end or kill tweens. */
function runTweens(dt: number, real: boolean): void {
  for (let i = tweens.length - 1; i >= 0; i--) {
    const t = tweens[i];
    if (!t) continue;
    if (t.dead) {
      dropTween(t);
      continue;
    }
    if (t.real !== real) continue;
    t.time += dt;
    if (t.time < 0) continue;
    if (!t.started) {
      // Read only now: an earlier tween may have moved the value during the delay.
      for (const key in t.to) t.from[key] = t.obj[key] ?? 0;
      t.started = true;
    }
    const p = Math.min(1, t.time / t.duration);
    const e = t.ease(p);
    for (const key in t.to) t.obj[key] = t.from[key]! + (t.to[key]! - t.from[key]!) * e;
    t.onUpdate?.(t.obj as never, p);
    if (p < 1 || t.dead) continue;
    t.dead = true;
    dropTween(t);
    t.onDone?.(t.obj as never);
  }
}

// ── Particles ───────────────────────────────────────────────────────────────

const SHAPES = ['dot', 'spark', 'confetti', 'star', 'ring', 'heart'] as const;

const newParticle = () => ({
  live: false,
  x: 0,
  y: 0,
  vx: 0,
  vy: 0,
  left: 0,
  life: 1,
  size: 0,
  rot: 0,
  spin: 0,
  color: '#fff',
  shape: 'dot' as (typeof SHAPES)[number],
  gravity: 0,
  /** Share of the speed left after one second. */
  drag: 1,
  add: false,
  grow: 0,
});
type Particle = ReturnType<typeof newParticle>;

const particles = Array.from({ length: 320 }, newParticle);
let live = 0;

const among = (r: Range) => (typeof r === 'number' ? r : r[0] + Math.random() * (r[1] - r[0]));

const SPEED: Range = [120, 420];
const LIFE: Range = [0.4, 0.9];
const SIZE: Range = [3, 7];
const PLAIN: BurstOptions = {};

function burst(x: number, y: number, o = PLAIN): void {
  const cap = quality.p.particles;
  let n = o.n || 16;
  if (juice.reduced) n /= 2;
  if (cap < 150) n /= 2;
  n = Math.round(n);
  const shape = SHAPES.find((name) => name === o.shape) ?? 'dot';
  for (const p of particles) {
    if (n <= 0 || live >= cap) return;
    if (p.live) continue;
    n--;
    live++;
    const angle = (o.angle ?? -Math.PI / 2) + (Math.random() - 0.5) * (o.spread ?? Math.PI * 2);
    const speed = among(o.speed ?? SPEED);
    p.live = true;
    p.x = x;
    p.y = y;
    p.vx = Math.cos(angle) * speed;
    p.vy = Math.sin(angle) * speed;
    p.life = p.left = among(o.life ?? LIFE);
    p.size = among(o.size ?? SIZE);
    p.rot = Math.random() * 6.28;
    p.spin = (Math.random() - 0.5) * 14;
    p.color = o.colors?.length ? o.colors[Math.floor(Math.random() * o.colors.length)]! : (o.color ?? '#fff');
    p.shape = shape;
    p.gravity = o.gravity ?? 600;
    p.drag = o.drag ?? 0.9;
    p.add = !!o.add;
    p.grow = o.grow ?? 0;
  }
}

function moveParticles(dt: number): void {
  if (!live) return;
  for (const p of particles) {
    if (!p.live) continue;
    p.left -= dt;
    if (p.left <= 0) {
      p.live = false;
      live--;
      continue;
    }
    const f = p.drag ** dt;
    p.vx *= f;
    p.vy = p.vy * f + p.gravity * dt;
    p.x += p.vx * dt;
    p.y += p.vy * dt;
    p.rot += p.spin * dt;
    if (p.grow) p.size = Math.max(0, p.size + p.grow * dt);
  }
}

function drawParticle(g: Ctx2D, p: Particle): void {
  const k = p.left / p.life;
  const { x, y, size } = p;
  g.globalAlpha = k < 0.3 ? k / 0.3 : 1;
  if (p.shape !== 'spark' && p.shape !== 'ring') g.fillStyle = p.color;
  if (p.shape === 'confetti') {
    // A rectangle turned by the rotation and squeezed along its own height, so that it flips over.
    const cos = Math.cos(p.rot);
    const sin = Math.sin(p.rot);
    const w = size / 2;
    const h = (size / 4) * Math.cos(p.rot * 1.7);
    g.beginPath();
    g.moveTo(x - cos * w + sin * h, y - sin * w - cos * h);
    g.lineTo(x + cos * w + sin * h, y + sin * w - cos * h);
    g.lineTo(x + cos * w - sin * h, y + sin * w + cos * h);
    g.lineTo(x - cos * w - sin * h, y - sin * w + cos * h);
    g.fill();
    return;
  }
  g.beginPath();
  if (p.shape === 'spark') {
    g.strokeStyle = p.color;
    g.lineWidth = size * 0.5;
    g.lineCap = 'round';
    g.moveTo(x, y);
    g.lineTo(x - p.vx * 0.035, y - p.vy * 0.035);
    g.stroke();
  } else if (p.shape === 'ring') {
    g.strokeStyle = p.color;
    g.lineWidth = 2.5;
    g.arc(x, y, size * (1.6 - k), 0, Math.PI * 2);
    g.stroke();
  } else if (p.shape === 'star') {
    for (let i = 0; i < 8; i++) {
      const r = i % 2 ? size * 0.38 : size;
      const angle = p.rot * 0.3 + (i * Math.PI) / 4;
      g.lineTo(x + Math.cos(angle) * r, y + Math.sin(angle) * r);
    }
    g.fill();
  } else if (p.shape === 'heart') {
    g.moveTo(x, y + size);
    g.bezierCurveTo(x - 2 * size, y - 0.3 * size, x - 0.6 * size, y - 1.5 * size, x, y - 0.45 * size);
    g.bezierCurveTo(x + 0.6 * size, y - 1.5 * size, x + 2 * size, y - 0.3 * size, x, y + size);
    g.fill();
  } else {
    g.arc(x, y, size * (0.4 + 0.6 * k), 0, Math.PI * 2);
    g.fill();
  }
}

function drawParticles(g: Ctx2D): void {
  if (!live) return;
  let glowing = false;
  for (const p of particles) {
    if (!p.live) continue;
    if (p.add) glowing = true;
    else drawParticle(g, p);
  }
  if (glowing) {
    g.globalCompositeOperation = 'lighter';
    for (const p of particles) if (p.live && p.add) drawParticle(g, p);
    g.globalCompositeOperation = 'source-over';
  }
  g.globalAlpha = 1;
}

// ── Floating texts ──────────────────────────────────────────────────────────

const popups = Array.from({ length: 24 }, () => ({
  live: false,
  x: 0,
  y: 0,
  text: '',
  color: '#fff',
  size: 30,
  left: 0,
  life: 1,
  rise: 70,
  font: 'display' as 'display' | 'body',
  stroke: null as string | null,
  /** Text and style as one key; `written` is the key of the text that `surface` shows. It fills w × h pixels there,
   *  and `ratio` of them make a layout pixel. */
  look: '',
  written: '',
  surface: null as HTMLCanvasElement | null,
  w: 0,
  h: 0,
  ratio: 1,
}));
type Popup = (typeof popups)[number];

function popup(x: number, y: number, text: string | number, o: PopupOptions = {}): void {
  const before = o.alone && popups.find((one) => one.live && one.x === x && one.y === y);
  const p = before || (popups.find((free) => !free.live) ?? popups[0]!);
  p.live = true;
  p.x = x;
  p.y = y;
  p.text = String(text);
  p.color = o.color ?? '#fff';
  p.size = o.size ?? 30;
  p.life = p.left = o.life ?? 0.9;
  p.rise = o.rise ?? 70;
  p.font = o.font === 'body' ? 'body' : 'display';
  p.stroke = o.stroke === undefined ? 'rgba(0,0,0,.55)' : o.stroke || null;
  p.look = [p.text, p.color, p.size, p.font, p.stroke].join();
}

/** Writes a text once, on a surface that only grows during a round: writing it in every frame would be too slow. */
function writePopup(p: Popup): void {
  const { dpr } = surface;
  const size = Math.round(p.size);
  const strokeW = Math.max(3, p.size * 0.14);
  const own = (p.surface ??= keepSurface(newSurface(0, 0)));
  p.w = Math.ceil(dpr * (textWidth(p.text, size, p.font) + 2 * strokeW + 2));
  p.h = Math.ceil(dpr * (1.5 * size + strokeW));
  if (own.width < p.w) own.width = p.w;
  if (own.height < p.h) own.height = p.h;
  const g = own.getContext('2d')!;
  g.setTransform(1, 0, 0, 1, 0, 0);
  g.clearRect(0, 0, own.width, own.height);
  g.setTransform(dpr, 0, 0, dpr, p.w / 2, p.h / 2);
  write(g, p.text, 0, 0, { size, font: p.font, color: p.color, stroke: p.stroke ?? undefined, strokeW });
  p.written = p.look;
  p.ratio = dpr;
}

function drawPopups(g: Ctx2D): void {
  for (const p of popups) {
    if (!p.live) continue;
    const t = 1 - p.left / p.life;
    const scale = t < 0.15 ? ease.outBack!(t / 0.15) : 1;
    if (scale * p.size < 0.5) continue;
    if (p.written !== p.look || p.ratio !== surface.dpr) writePopup(p);
    const w = (p.w * scale) / p.ratio;
    const h = (p.h * scale) / p.ratio;
    g.globalAlpha = t > 0.7 ? Math.max(0, 1 - (t - 0.7) / 0.3) : 1;
    g.drawImage(p.surface!, 0, 0, p.w, p.h, p.x - w / 2, p.y - p.rise * ease.outCubic!(t) - h / 2, w, h);
  }
  g.globalAlpha = 1;
}

// ── Shake and flash ─────────────────────────────────────────────────────────

const shaking = { el: null as HTMLElement | null, trauma: 0, time: 0, moved: false };
const flashing = { el: null as HTMLElement | null, strength: 0, fall: 0 };

const noise = (t: number, k: number) =>
  0.5 * Math.sin(1.7 * t + k) + 0.3 * Math.sin(3.1 * t + 2.3 * k) + 0.2 * Math.sin(7.3 * t + 0.7 * k);

function runShake(dt: number): void {
  const { el, trauma } = shaking;
  if (!el) return;
  if (trauma > 0 && juice.shakeOn && !juice.reduced) {
    shaking.time += 38 * dt;
    const a = trauma * trauma;
    const px = juice.maxShake * a;
    const x = (px * noise(shaking.time, 1.1)).toFixed(2);
    const y = (px * noise(shaking.time, 4.7)).toFixed(2);
    el.style.transform = `translate3d(${x}px, ${y}px, 0) rotate(${(0.02 * a * noise(shaking.time, 9.2)).toFixed(4)}rad)`;
    shaking.moved = true;
  } else if (shaking.moved) {
    el.style.transform = '';
    shaking.moved = false;
  }
  shaking.trauma = Math.max(0, trauma - 1.6 * dt);
}

function runFlash(dt: number): void {
  const f = flashing;
  if (!f.el || f.strength <= 0) return;
  f.strength = Math.max(0, f.strength - dt * f.fall * Math.max(f.strength, 0.2));
  f.el.style.opacity = f.strength.toFixed(3);
}

// ── The namespace ───────────────────────────────────────────────────────────

export const juice: Juice = {
  shakeOn: true,
  reduced: false,
  vibroOn: true,
  maxShake: 14,
  ease,

  tween,
  killTweens(obj) {
    for (const t of tweens) if (!obj || t.obj === obj) t.dead = true;
  },
  squash(obj, amount = 0.25, ms) {
    const by = juice.reduced ? amount / 2 : amount;
    obj.sx = 1 + by;
    obj.sy = 1 - by;
    return tween(obj, { sx: 1, sy: 1 }, ms || 380, { ease: 'outElastic' });
  },
  hitstop(steps) {
    loop.hitstop(juice.reduced ? Math.min(4, steps) : steps);
  },
  slowmo(scale, ms, returnMs) {
    loop.slowmo(scale, juice.reduced ? Math.min(200, ms || 300) : ms, returnMs);
  },

  attachShake(el) {
    shaking.el = el;
  },
  attachFlash(el) {
    flashing.el = el;
  },
  shake(amount = 0.4) {
    shaking.trauma = Math.min(1, shaking.trauma + amount);
  },
  flash(color = '#fff', ms, strength = 0.75) {
    const { el } = flashing;
    if (!el) return;
    flashing.strength = juice.reduced ? strength * 0.35 : strength;
    flashing.fall = 1000 / (ms || 90);
    el.style.background = color;
    el.style.opacity = flashing.strength.toFixed(3);
  },
  buzz(ms = 20) {
    // Before the first touch the platform refuses, and writes an error into the log.
    if (!juice.vibroOn || G3.params.bot || !navigator.userActivation?.hasBeenActive) return;
    try {
      navigator.vibrate?.(ms);
    } catch {
      // a phone that won't vibrate plays on
    }
  },

  burst,
  particleCount: () => live,
  clearParticles() {
    for (const p of particles) p.live = false;
    live = 0;
  },
  popup,

  update(dt) {
    runTweens(dt, false);
    moveParticles(dt);
    for (const p of popups) {
      if (!p.live) continue;
      p.left -= dt;
      if (p.left <= 0) p.live = false;
    }
  },
  frame(dt) {
    runTweens(dt, true);
    runShake(dt);
    runFlash(dt);
  },
  draw(g) {
    drawParticles(g);
    drawPopups(g);
  },
  reset() {
    tweens.length = 0;
    juice.clearParticles();
    for (const p of popups) {
      p.live = false;
      if (p.surface) p.surface.width = 0;
      p.written = '';
    }
    shaking.trauma = 0;
    runShake(0);
    flashing.strength = 0;
    if (flashing.el) flashing.el.style.opacity = '0';
  },
};
