// The hall around the flight: the dome behind it, the front row before it, and the fireworks of the largest venue.

import type { BgLayer, Ctx2D } from '../../kit/contract';
import { type Act, playing } from './act';
import { glow } from './light';
import { GOLD, VENUE, WHITE } from './tables';

// ── The dome ────────────────────────────────────────────────────────────────

/** The picture is drawn larger than the screen, its truss a little below the trapezes'. */
const DK = 1.2;
const PICTURE = { w: 2160, h: 2340, truss: 0.23 };
/** Share of the camera's way that the dome moves. */
const DEPTH = 0.3;

const tileOf = ({ ctx }: Act): number => (ctx.H * DK * PICTURE.w) / PICTURE.h;

function domeOf({ set, round }: Act): string {
  if (set.GOLD) return 'gold';
  const kind = round.venue?.kind || set.VN?.id;
  return VENUE.some(({ id }) => id === kind) ? kind! : 'yard';
}

/** Houses of a paper city round the ring: left edge, width and height of each, in a tile of 180 × 100. */
const HOUSES = [
  [0, 26, 58],
  [26, 20, 40],
  [46, 34, 84],
  [80, 26, 52],
  [106, 16, 36],
  [122, 32, 70],
  [154, 26, 46],
] as const;

function skyline(): BgLayer {
  const windows = (x: number, w: number, h: number) => {
    let path = '';
    for (let y = 106 - h; y < 94; y += 10) {
      for (let at = x + 4; at < x + w - 5; at += 7) if ((at * 7 + y * 3) % 5 > 1) path += `M${at} ${y}h3v4h-3z`;
    }
    return path;
  };
  const walls = HOUSES.map(([x, w, h]) => `M${x} 100v-${h}h${w}v${h}z`).join('');
  const lights = HOUSES.map(([x, w, h]) => windows(x, w, h)).join('');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 180 100"><path fill="#120a26" d="${walls}"/><path fill="#ffd678" d="${lights}"/></svg>`;
  return {
    css: `url("data:image/svg+xml,${encodeURIComponent(svg)}") 0 100% / auto 100% repeat-x`,
    top: '66%',
    h: '16%',
    opacity: 0.9,
  };
}

const SHADE: BgLayer = {
  css: 'linear-gradient(180deg, rgba(18,5,28,.82), rgba(18,5,28,.55) 11%, rgba(18,5,28,0) 19%)',
};

export function setBg(a: Act): void {
  const { ctx, set } = a;
  const { W, H } = ctx;
  const dome: BgLayer = {
    src: `assets/rivodezod/bg-dome-pan-${domeOf(a)}.webp`,
    depth: 1,
    left: 0,
    top: 20 - 0.005 * H - PICTURE.truss * H * (DK - 1),
    w: `${Math.ceil(W + 44 + tileOf(a))}px`,
    h: `${Math.round(DK * H)}px`,
    size: 'auto 100%',
    pos: 'left top',
    repeat: 'repeat-x',
  };
  ctx.bg.set([
    { css: set.GOLD ? '#24110a' : '#1b0829' },
    dome,
    ...set.AR.over,
    ...(set.TH ? [{ css: set.TH.over, blend: set.TH.blend }] : []),
    ...(set.TH?.fx === 'city' ? [skyline()] : []),
    SHADE,
  ]);
}

/** The dome follows sideways only: a zoom must not push it along. */
export function moveDome(a: Act, cam = a.cam): void {
  const tile = tileOf(a);
  const x = (cam.x * a.S0 * DEPTH) % tile;
  a.ctx.bg.camera((x + tile) % tile, 0);
}

// ── Before the flight ───────────────────────────────────────────────────────

/**
 * Fireworks greet the artist in the stadium. Called in every step, not in every frame: some phones draw twice as many
 * frames, and frames go on in a pause.
 */
export function drawVenue(a: Act): void {
  const { set, ctx, tick } = a;
  if (!set.VN?.fireworks || set.REDUCED || !playing(a) || ctx.time() >= 1.2 || tick % 20) return;
  ctx.juice.burst([0.2, 0.5, 0.8][(tick / 20) % 3]! * ctx.W, 0.3 * ctx.H, {
    n: 18,
    colors: [GOLD, WHITE, '#ff2d95'],
    shape: 'star',
    speed: [80, 260],
    life: [0.5, 1],
    gravity: 160,
    add: true,
  });
}

export function drawCrowdFront(g: Ctx2D, a: Act): void {
  const { ctx, set, clock, crowdUp, crowdWave } = a;
  const { W, H, gfx } = ctx;
  const base = set.GOLD ? 2 : 0;
  const size = gfx.frameSize('sh-crowd', base);
  if (!size) return;
  const scale = Math.max((W + 60) / size.w, (0.15 * H) / 205) * (set.VN?.crowd ?? 1);
  const cheers = crowdUp > 0 && !set.REDUCED;
  const frame = crowdWave > 0 ? 1 : Math.floor(clock * (cheers ? 6 : 2)) % 2;
  const lift = cheers ? Math.abs(Math.sin(9 * clock)) * 7 * Math.min(1, crowdUp) : 0;
  const y = H + 4 + 46 * scale;
  gfx.sprite(g, 'sh-crowd', base + frame, W / 2, y - lift, { scale });
  if (crowdWave <= 0) return;
  const x = -60 + (W + 120) * (1 - crowdWave / 1.6);
  const alpha = Math.min(1, 2 * crowdWave);
  glow(g, a, x, y - 150 * scale, 80, GOLD, 0.6 * alpha);
  glow(g, a, x, y - 150 * scale + 30, 130, '#ff2d95', 0.3 * alpha);
}
