// What lies over the film: the arena's weather or the mood of the child's story, the vignette, the turbo take's rush.
import type { Ctx2D } from '../../kit/contract';
import { box, disc, polygon, spread, stroke } from '../../kit/pen';
import { bake } from '../../kit/sheets';
import { CYAN, GOLD, PINK } from './colors';
import { shine, TURN } from './shapes';
import type { View } from './snapshot';
import type { Speck, Studio } from './studio';

/** The film's area at game time t. */
interface Sky {
  g: Ctx2D;
  studio: Studio;
  W: number;
  H: number;
  t: number;
}

const range = (share: number, from: number, to: number): number => from + (to - from) * share;
const tint = ({ g, W, H }: Sky, color: string): void => box(g, color, 0, 0, W, H);
/** The sunset's or the dream's light from above; it has faded out at this share of the film's height. */
const skylight = ({ g, studio, W, H }: Sky, down: number): void =>
  spread(g, studio.sheets.kept.skylight as HTMLCanvasElement, 0, W, down * H);

function each({ studio }: Sky, count: number, draw: (speck: Speck) => void): void {
  for (let i = 0; i < count; i++) draw(studio.specks[i]!);
}

/** Strokes one straight streak for each of so many specks: its start, and how far it reaches. */
function streaks(sky: Sky, count: number, color: string, width: number, place: (speck: Speck) => number[]): void {
  const { g } = sky;
  g.beginPath();
  each(sky, count, (speck) => {
    const [x = 0, y = 0, dx = 0, dy = 0] = place(speck);
    g.moveTo(x, y);
    g.lineTo(x + dx, y + dy);
  });
  stroke(g, color, width);
}

function rainFx(sky: Sky): void {
  const { W, H, t } = sky;
  streaks(sky, 46, 'rgba(190,215,255,.45)', 1.4, ({ x, y, speed, size }) => {
    const long = range(size, 10, 24);
    return [((x + 0.08 * t) % 1) * W, ((y + range(speed, 0.9, 1.5) * t) % 1) * H, -0.25 * long, long];
  });
}

function snowFx(sky: Sky): void {
  const { g, W, H, t } = sky;
  tint(sky, 'rgba(205,225,255,0.13)');
  each(sky, 60, ({ x, y, speed, size, phase }) => {
    const across = (x * W + 14 * Math.sin(1.3 * t + phase * TURN) + W) % W;
    disc(g, across, ((y + range(speed, 0.05, 0.13) * t) % 1) * H, range(size, 1, 3.2), 'rgba(255,255,255,.85)');
  });
}

function night(sky: Sky): void {
  const { g, studio, W, H } = sky;
  for (const x of [0.12, 0.88]) shine(g, studio.f.ctx, x * W, 0.12 * H, 0.45 * W, '#cfe4ff', 0.35);
}

const THEMES: Record<string, (sky: Sky) => void> = {
  winter: snowFx,
  night,
  space(sky) {
    const { g, W, H, t } = sky;
    night(sky);
    each(sky, 40, ({ x, y, size, phase }) => {
      const alpha = 0.45 + 0.55 * Math.abs(Math.sin(2 * t + phase * TURN));
      disc(g, x * W, 0.32 * y * H, range(size, 0.8, 2.4), `rgba(255,255,255,${alpha})`);
    });
  },
  sea(sky) {
    const { g, W, H, t } = sky;
    const foam = 'rgba(255,255,255,.7)';
    tint(sky, 'rgba(40,150,190,0.16)');
    each(sky, 60, ({ x, y, phase }) =>
      box(g, foam, ((x + 0.35 * t) % 1) * W, y * H + 6 * Math.sin(3 * t + phase * TURN), 2.2, 2.2),
    );
    streaks(sky, 46, foam, 2, ({ x, y, speed, size }) => {
      const long = range(size, 10, 24);
      return [((x + 0.9 * range(speed, 0.9, 1.5) * t) % 1) * W, y * H, -1.6 * long, 0.12 * long];
    });
  },
  city(sky) {
    skylight(sky, 0.55);
    tint(sky, 'rgba(120,40,120,0.08)');
  },
  forest(sky) {
    const { g, W, H, t } = sky;
    tint(sky, 'rgba(60,140,60,0.08)');
    each(sky, 22, ({ x, y, speed, size, phase }) => {
      const across = x * W + 22 * Math.sin(1.1 * t + phase * TURN);
      g.beginPath();
      g.ellipse(across, ((y + range(speed, 0.05, 0.11) * t) % 1) * H, 5, 2.5, 2 * t + phase * TURN, 0, TURN);
      g.fillStyle = size < 0.5 ? '#7cc24a' : '#e8a23a';
      g.fill();
    });
  },
  summer(sky) {
    tint(sky, 'rgba(255,220,120,0.10)');
    shine(sky.g, sky.studio.f.ctx, 0.85 * sky.W, 0.08 * sky.H, 0.6 * sky.W, '#fff1b0', 0.55);
  },
  home: (sky) => tint(sky, 'rgba(255,170,90,0.12)'),
  circus({ g, W, H, t }) {
    g.save();
    g.globalCompositeOperation = 'lighter';
    g.globalAlpha = 0.1;
    [PINK, CYAN, GOLD].forEach((color, i) => {
      const lamp = (0.2 + 0.3 * i) * W;
      const spot = lamp + Math.sin(0.5 * Math.sin(0.9 * t + 2.1 * i)) * H;
      polygon(g, color, [lamp, 0], [spot + 40, H], [spot - 40, H]);
    });
    g.restore();
  },
};

function speedLines(sky: Sky, pulse: number): void {
  const { W, H, t } = sky;
  const reach = 0.75 * Math.max(W, H);
  streaks(sky, 16, `rgba(255,255,255,${0.22 + 0.2 * pulse})`, 2.5, ({ x, speed, size, phase }) => {
    const from = reach * (0.55 + 0.6 * ((t * range(speed, 0.6, 1.4) + range(x, 0.55, 0.85)) % 1));
    const long = reach * range(size, 0.12, 0.32);
    const [dx, dy] = [Math.cos(phase * TURN), Math.sin(phase * TURN)];
    return [W / 2 + from * dx, H / 2 + from * dy, long * dx, long * dy];
  });
}

export function makeVignette({ f, sheets }: Studio): void {
  bake(sheets, 'skylight', 1, 64, (g) => {
    for (let row = 0; row < 64; row++) {
      g.globalAlpha = 0.26 * (1 - row / 64);
      box(g, f.set.dream?.color ?? '#ff7828', 0, row, 1, 1);
    }
  });
  const shades = { dark: ['2,6,16', 0.55], neon: ['150,20,150', 0.7] };
  for (const [name, [rgb, alpha]] of Object.entries(shades)) {
    bake(sheets, name, 64, 128, (g) => {
      const shade = g.createRadialGradient(32, 60, 20, 32, 64, 90);
      shade.addColorStop(0, `rgba(${rgb},0)`);
      shade.addColorStop(1, `rgba(${rgb},${alpha})`);
      g.fillStyle = shade;
      g.fillRect(0, 0, 64, 128);
    });
  }
}

/** Rain and night darken the stadium before the players are drawn: they stand in the floodlights. */
export function drawDark(g: Ctx2D, { f: { round, L } }: Studio): void {
  const dusk = round.arena === 'club' && (round.theme === 'night' || round.theme === 'space');
  if (dusk || round.arena === 'a2') box(g, dusk ? 'rgba(4,8,26,0.46)' : 'rgba(8,16,40,0.30)', 0, 0, L.W, L.stripTop);
}

export function drawWeather(g: Ctx2D, studio: Studio, s: View): void {
  const { round, set, L, TK, ctx } = studio.f;
  const { W, stripTop: H } = L;
  const sky: Sky = { g, studio, W, H, t: s.T };
  const { turbo } = TK[s.take]!;
  if (round.arena === 'a2') rainFx(sky);
  else if (round.arena === 'a3') snowFx(sky);
  else if (set.dream) skylight(sky, 0.4);
  else if (!set.gold && round.theme) THEMES[round.theme]?.(sky);
  spread(g, studio.sheets.kept[turbo ? 'neon' : 'dark'] as HTMLCanvasElement, 0, W, H);
  if (!turbo) return;
  const pulse = 1 - (s.beat % 1);
  if (!ctx.settings.reduced) speedLines(sky, pulse);
  g.globalAlpha = 0.3 + 0.5 * pulse;
  box(g, PINK, 0, 0, 5, H);
  box(g, CYAN, W - 5, 0, 5, H);
  g.globalAlpha = 1;
}
