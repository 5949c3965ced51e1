// The big screen behind the performer, whose bars dance with the music, and the caption along the stage's edge.
import type { Ctx2D, TextOptions } from '../../../kit/contract';
import type { Sheets } from '../../../kit/sheets';
import { asLight, drawStamp, stamp, stampSoon } from '../../common/stamps';
import { WHITE } from '../dress';
import type { Show } from '../show';
import { type Caches, type Scene, type Sign, showOn } from './scene';
import type { View } from './view';

const BARS = 16;
/** Height of a bar's segment with its gap. */
const SEGMENT = 7;
const CAPTION = 34;

/** Colours of the even and of the odd bars. */
function barColors({ dress }: Show, layer: number): string[] {
  const { GOLD, dream, P, LCOL } = dress;
  return GOLD ? [WHITE, P.gold] : [layer >= 3 ? P.fuchsia : P.violet, dream ?? LCOL[Math.max(1, layer)]!];
}

const barWidth = ({ GM }: Show) => (GM.ledX1 - GM.ledX0) / BARS;

/** A column for every colour that the round's bars can take; its segments grow brighter towards the top. */
export function eqTex(s: Show, sheets: Sheets): Caches['columns'] {
  const count = Math.ceil((0.19 * s.GM.H) / SEGMENT);
  const w = barWidth(s);
  const columns: Caches['columns'] = {};
  for (const color of [1, 2, 3, 4].flatMap((layer) => barColors(s, layer))) {
    columns[color] ??= stampSoon(sheets, `bars ${color}`, w, count * SEGMENT, Math.min(2, s.ctx.dpr), (g) => {
      g.fillStyle = color;
      for (let k = 0; k < count; k++) {
        g.globalAlpha = Math.min(0.5, 0.16 + 0.03 * k);
        g.fillRect(1.5, (count - 1 - k) * SEGMENT + 2, w - 3, SEGMENT - 2);
      }
    });
  }
  return columns;
}

export function drawLED(g: Ctx2D, { s, C }: Scene, V: View): void {
  if (V.L < 1 && !V.hall) return;
  const { GM } = s;
  const level = Math.min(1.25, 0.18 + 0.2 * V.L + (V.hall ? 0.3 : 0)) * (1 - 0.8 * V.dark) * 0.7;
  const colors = barColors(s, V.L);
  asLight(g, () => {
    for (let i = 0; i < BARS; i++) {
      const { c, w, h } = C.columns[colors[i % 2]!]!;
      const phase = 0.5 + 0.5 * Math.sin(1.93 * i + 1.7 * V.bt * V.mot);
      const wanted = 0.15 * GM.H * level * (0.2 + 0.8 * phase * (0.5 + 0.5 * V.kick * V.mot));
      const tall = Math.min(h, Math.floor(wanted / SEGMENT) * SEGMENT);
      if (tall) g.drawImage(c, 0, 0, c.width, (c.height * tall) / h, GM.ledX0 + i * w, GM.ledBot - 4 - tall, w, tall);
    }
  });
}

export const ledTxt = ({ GM, ctx }: Show, sheets: Sheets): Sign => ({
  ...stamp(sheets, 'caption', GM.W, 2.8 * CAPTION, Math.min(1.5, ctx.dpr)),
  shows: '',
});

export function drawLEDText(g: Ctx2D, sc: Scene): void {
  const { s } = sc;
  const { text, color, t, full } = s.fx.led;
  const { caption } = sc.C;
  if (t <= 0 || t > full) return;
  showOn(sc, caption, text + color, (c) => {
    const size = Math.min(CAPTION, Math.floor((CAPTION * 0.84 * s.GM.W) / s.ctx.gfx.textWidth(text, CAPTION)));
    const write = (o: TextOptions) => s.ctx.gfx.text(c, text, caption.w / 2, caption.h / 2, { size, color, ...o });
    // The glow first: laid over the outline it would melt the letters into the lights behind them.
    write({ shadow: color, shadowBlur: 0.45 * size });
    write({ stroke: 'rgba(20,4,30,.8)' });
  });
  const scale = 1 + 0.25 * Math.max(0, 1 - 6 * (full - t));
  drawStamp(g, caption, s.GM.cx, s.GM.captionY, scale, Math.min(0.92, 2.2 * t));
}
