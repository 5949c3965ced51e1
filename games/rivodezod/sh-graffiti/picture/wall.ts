// The bare wall: its picture, the arena's light on it, and the star friend's poster.
import type { Ctx2D, Drawable } from '../../../kit/contract';
import { box, disc, line, ring, stroke } from '../../../kit/pen';
import { drawPortrait, nameLines } from '../../common/audience';
import { hexA } from '../../common/stamps';
import type { Mural } from '../mural';
import { decorChance, type Settings, VENUES } from '../settings';
import { PICTURES } from '../trials';
import { drawWall } from './bricks';
import { blend, light, plate, shade } from './brush';
import type { Scene } from './scene';
import { paintAllSoon } from './surface';

export function wallPath({ ARENA, VKIND }: Settings): string {
  const kind = ARENA === 'gold' || ARENA === 'dream' ? '-gold' : ARENA === 'club' && VENUES[VKIND] ? `-${VKIND}` : '';
  return `${PICTURES}bg-wall${kind}.webp`;
}

function arenaTint(g: Ctx2D, { set, L: { W, H, WY0, WY1 } }: Mural, drand: () => number): void {
  const dye = (color: string, how: GlobalCompositeOperation = 'multiply') => {
    g.globalCompositeOperation = how;
    box(g, color, 0, 0, W, H);
    g.globalCompositeOperation = 'source-over';
  };
  if (set.ARENA === 'a2') {
    dye('#86b8ff');
    g.globalCompositeOperation = 'lighter';
    box(g, blend(g, 0, WY0, 0, WY1, hexA('#3c8cff', 0), hexA('#3c8cff', 0.14)), 0, WY0, W, WY1 - WY0);
    g.globalCompositeOperation = 'source-over';
    for (let i = 0; i < 70; i++) {
      const [x, y, len] = [W * drand(), WY0 + (WY1 - WY0 - 28) * drand(), 6 + 22 * drand()];
      line(g, hexA('#bee1ff', 0.06 + 0.1 * drand()), 1, [x, y], [x + 0.12 * len, y + len]);
    }
  } else if (set.ARENA === 'a3') {
    dye('#9a72ff');
    for (const at of [0.25, 0.75]) light(g, at * W, WY0, 0.5 * H, '#7a2dff', 0.22);
  } else if (set.ARENA === 'dream') {
    const color = set.LINE.glow;
    // The wall is a golden one: under blue or green light alone it would turn olive.
    dye(hexA(color, 0.7), 'color');
    dye(shade(color, 0.55));
    light(g, W / 2, 0.4 * WY0, 0.6 * H, color, 0.35);
    for (let i = 0; i < 46; i++) {
      box(g, i % 3 ? color : set.PAL.gold, W * drand(), 1.05 * WY0 * drand(), 2 + 3 * drand(), 1.5 + 2 * drand());
    }
  }
}

/** A neon sign in the wall's free corner. */
function drawFriend(g: Ctx2D, { m: { ctx, set, L }, sheets }: Scene, photo: Drawable | null): void {
  const { gold, fuchsia } = set.PAL;
  const w = 0.5 * L.W - 22;
  const h = 0.1 * L.MH;
  const size = Math.min(h / 2, 22);
  const r = 0.36 * h;
  const faceX = 0.95 * size - w / 2;
  g.save();
  g.translate(0.5 * L.W + w / 2, L.MY0 + 0.065 * L.MH);
  g.rotate(-0.04);
  ctx.gfx.rrect(g, -w / 2, -h / 2, w, h, 10);
  plate(g, 'rgba(18,5,28,.82)');
  stroke(g, hexA(gold, 0.35), 7);
  stroke(g, '#ffe9a8', 2);
  disc(g, faceX, 0, r, '#3a1458');
  if (photo) drawPortrait(g, photo, faceX, 0, r);
  else ctx.gfx.text(g, [...set.CNAME][0]!, faceX, 3, { size: 1.25 * r, color: gold });
  ring(g, faceX, 0, r, gold, 1.6);
  g.translate(0.55 * size, 3);
  const lines = nameLines(set.CNAME);
  const each = lines.length > 1 ? 0.75 * size : size;
  g.scale(Math.min(1, (w - 2.6 * size) / Math.max(...lines.map((line) => sheets.ctx.gfx.textWidth(line, each)))), 1);
  for (const [i, line] of lines.entries()) {
    const y = 1.1 * each * (i - (lines.length - 1) / 2);
    ctx.gfx.text(g, line, 0, y, { size: each, shadow: fuchsia, shadowBlur: 12 });
  }
  g.restore();
}

/** The same seed gives the same wall, however often it is drawn. */
export function drawBareWall(g: Ctx2D, sc: Scene, picture: Drawable | null, photo: Drawable | null): void {
  const { m } = sc;
  const drand = decorChance(m.round.seed);
  if (picture) g.drawImage(picture, 0, 0, m.L.W, m.L.H);
  else drawWall(g, m, drand);
  arenaTint(g, m, drand);
  if (m.set.CNAME) drawFriend(g, sc, photo);
}

export function paintWall(sc: Scene): void {
  const { BGI, photo } = sc;
  paintAllSoon(sc.sheets, sc.on.wall, (g) => drawBareWall(g, sc, BGI, photo));
}
