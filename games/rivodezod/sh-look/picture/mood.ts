// The mood board on the stage's big screen: one theme, or two with a neon seam between them.
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, stroke } from '../../../kit/pen';
import { stamp } from '../../common/stamps';
import { FAM, FUCHSIA, STORY, storyBadge, type Theme, WHITE } from '../tables';
import { HINT_R, moodArt, unitOf } from './mood-art';
import type { Scene } from './scene';
import { themeIcon } from './signs';

const CORNER = 16;
const BADGE = 'rgba(18,6,28,.75)';

/** Each half is mirrored where needed, so that both hints stand at the outer edges. */
function twoThemes(g: Ctx2D, { s }: Scene, second: Theme): void {
  const { w, h } = s.at.mood;
  const a = 0.56 * w;
  [s.theme, second].forEach((theme, right) => {
    g.save();
    g.beginPath();
    g.moveTo(right * w, 0);
    g.lineTo(a, 0);
    g.lineTo(w - a, h);
    g.lineTo(right * w, h);
    g.clip();
    g.translate(right * (w - a), 0);
    if (HINT_R.includes(theme) !== !!right) g.transform(-1, 0, 0, 1, a, 0);
    moodArt(g, s.ctx.gfx, a, h, theme);
    g.restore();
  });
  g.save();
  g.shadowColor = FUCHSIA;
  g.shadowBlur = 10;
  line(g, '#ffd0ea', 3, [a, 0], [w - a, h]);
  g.restore();
}

function badges(g: Ctx2D, { s }: Scene): void {
  const { w, h } = s.at.mood;
  const b = 22 * Math.max(0.85, unitOf(w, h));
  const themeBadge = (theme: Theme, x: number) => {
    disc(g, x, b + 10, b, BADGE);
    stroke(g, FAM.gold[0], 2.5);
    themeIcon(g, theme, x, b + 10, 0.6 * b, FAM.gold[0]);
  };
  themeBadge(s.theme, b + 10);
  // The hero's head hides much of the top edge: the right corner is for the second theme, else for the story's picture.
  if (s.theme2) themeBadge(s.theme2, w - b - 10);

  const story = s.round.theme;
  const picture = story && STORY[story] && s.ctx.gfx.image(storyBadge(story));
  if (!picture) return;
  const r = 0.95 * b;
  const [x, y] = [s.theme2 ? 0.6 * w + b : w - r - 10, r + 10];
  disc(g, x, y, r, BADGE);
  stroke(g, WHITE, 2);
  g.drawImage(picture, x - 0.75 * r, y - 0.75 * r, 1.5 * r, 1.5 * r);
}

export function moodCanvas(sc: Scene): HTMLCanvasElement {
  const { ctx, at, theme, theme2 } = sc.s;
  const { w, h } = at.mood;
  return stamp(sc.sheets, 'mood', w, h, ctx.dpr, (g) => {
    g.save();
    ctx.gfx.rrect(g, 0, 0, w, h, CORNER);
    g.clip();
    if (theme2) twoThemes(g, sc, theme2);
    else moodArt(g, ctx.gfx, w, h, theme);
    // The rows of the screen's lamps.
    g.fillStyle = 'rgba(0,0,0,.16)';
    for (let y = 0; y < h; y += 3) g.fillRect(0, y, w, 1);
    g.restore();
    badges(g, sc);
    ctx.gfx.rrect(g, 1, 1, w - 2, h - 2, CORNER);
    stroke(g, 'rgba(255,156,207,.45)', 2);
  }).c;
}
