// The stage that every round is played on: the page's elements, its world, its size and the child's comfort options.
import { wireFingers } from '../../../shared/fingers';
import { assign } from '../../../shared/values';
import './stage.css';
import { G3 } from '../g3';
import { stripOf } from './strip';
import type { StageNodes } from './types';

export const nodes = {} as StageNodes;

/** Hands the page's elements to the modules that draw on them and listen to them. */
export function attachStage(): void {
  const names: Record<keyof StageNodes, string> = {
    app: 'app',
    hub: 'hub',
    hubOver: 'hub-over',
    stage: 'stage',
    strip: 'strip',
    shake: 'shake',
    bg: 'bg',
    canvas: 'canvas',
    flash: 'flash',
    hud: 'hud',
    fx: 'fx',
    over: 'over',
    loader: 'loader',
  };
  for (const [key, id] of Object.entries(names)) Object.assign(nodes, { [key]: document.getElementById(`g3-${id}`) });
  G3.gfx.setup(nodes.canvas, nodes.bg);
  G3.juice.attachShake(nodes.shake);
  G3.juice.attachFlash(nodes.flash);
  G3.input.attach(nodes.stage, nodes.strip);
  G3.screens.init(nodes);
  wireFingers();
  G3.quality.onChange = () => resize(true);
  window.addEventListener('resize', () => resize());
}

export function setWorld(id: string): void {
  const world = G3.worlds[id] ?? G3.worlds.football!;
  G3.world = world;
  G3.fonts = { display: world.fontDisplay, body: world.fontBody };
  document.body.dataset.world = world.id;
  document.body.className = `${world.id === 'rivodezod' ? 'stage' : 'football'} night`;
}

/** Size of the strip that games are drawn on. */
const size = { w: 0, h: 0 };

export function resize(qualityChange?: boolean): void {
  if (nodes.stage.hidden) return;
  const { clientWidth, clientHeight } = nodes.stage;
  const { w, h, scale, left } = stripOf(clientWidth || window.innerWidth, clientHeight || window.innerHeight);
  assign(nodes.strip.style, {
    width: `${w}px`,
    height: `${h}px`,
    left: `${left}px`,
    transform: scale < 1 ? `scale(${scale})` : '',
  });
  const changed = Math.abs(w - size.w) > 1 || Math.abs(h - size.h) > 1;
  assign(size, { w, h });
  G3.gfx.resize(w, h);
  G3.input.setSize(w, h);
  G3.input.refresh();
  const run = G3.run;
  if (!run) return;
  assign(run.ctx, { W: w, H: h, dpr: G3.gfx.dpr });
  const member = changed ? 'resize' : qualityChange ? 'dpr' : null;
  if (!member) return;
  try {
    if (member === 'resize') run.inst.resize?.(w, h);
    else run.inst.dpr?.(G3.gfx.dpr);
  } catch (error) {
    G3.reportError(error, member);
  }
}

/** The options that a child may change at any time. */
export function comfort(): void {
  const { juice, audio, meta, voice } = G3;
  const { shake, vibro, reduced, vol } = meta.settings()!;
  juice.shakeOn = shake !== false;
  juice.vibroOn = vibro !== false;
  juice.reduced = reduced === true || matchMedia('(prefers-reduced-motion: reduce)').matches;
  document.documentElement.classList.toggle('is-calm', juice.reduced);
  audio.setVolume('music', 0.7 * (vol?.music ?? 1));
  audio.setVolume('sfx', 0.9 * (vol?.sfx ?? 1));
  if (voice.current) voice.current.volume = vol?.voice ?? 1;
}
