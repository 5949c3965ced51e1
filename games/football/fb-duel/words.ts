// Where words stand, so that none covers another: the big ones over the stands, the small ones between them and the ball.

import { clamp } from '../../../shared/values';
import type { PopupOptions } from '../../kit/contract';
import type { Layout } from './layout';
import type { Match, Said } from './match';

/** The upper place of the big words; on a low stage it keeps clear of the scoreboard. The other one is a word lower. */
const wordsY = ({ ATOP, H }: Layout): number => Math.max(0.3 * H, ATOP + 94);
const WORD = 54;

/** A big word's height as a share of the stage's: one that comes while another is read takes the lower place. */
export function wordAt(m: Match, ms: number): number {
  const place = m.words[0] > m.tG ? 1 : 0;
  m.words[place] = m.tG + ms / 1000;
  return (wordsY(m.lay) + place * WORD) / m.lay.H;
}

export function shout(m: Match, word: string, tone: 'gold' | 'info' | 'almost', ms: number): void {
  m.ctx.banner(word, { tone, ms, y: wordAt(m, ms) });
}

/** How far small words rise, and the line that they leave free below the big ones for a second word of that moment. */
const RISE = 36;
const LINE = 20;

/** From middle to middle, so that words of these sizes can be read one above the other. */
const apart = (a: number, b: number): number => 0.48 * (a + b);

/** Keeps a small word off the last one: it stops below it, begins above it, or stands beside it for want of room. */
function settle({ lay, tG, words, said }: Match, X: number, Y: number, half: number, size: number) {
  const inside = (x: number) => clamp(x, half, lay.W - half);
  const ceiling = wordsY(lay) + (words[1] > tG ? WORD : 0) + apart(size, WORD) + LINE;
  const x = inside(X);
  const y = Math.max(Y, ceiling);
  const rise = clamp(y - ceiling, 0, RISE);
  const gap = apart(size, said.size);
  const free = tG > said.t + said.life || Math.abs(x - said.x) > half + said.half || y < said.y - said.rise - gap;
  if (free) return { x, y, rise };
  if (y > said.y + gap) return { x, y, rise: Math.min(rise, y - said.y - gap) };
  // Two of one moment rise together.
  if (tG === said.t) return { x, y: said.y - gap, rise: said.rise };
  const above = said.y - said.rise - gap;
  const aside = said.x + (said.x > lay.W / 2 ? -1 : 1) * (said.half + half);
  if (above < ceiling - LINE && inside(aside) === aside) return { x: aside, y, rise };
  return { x, y: above, rise: clamp(above - ceiling, 0, RISE) };
}

/** A rising text near a point of the screen, between the boards. */
export function popup(m: Match, X: number, Y: number, text: string, o: PopupOptions & Pick<Said, 'size' | 'life'>) {
  const half = Math.min(m.lay.W / 2, 0.32 * o.size * text.length + 4);
  const { x, y, rise } = settle(m, X, Y, half, o.size);
  m.said = { x, y, rise, half, size: o.size, t: m.tG, life: o.life };
  m.ctx.juice.popup(m.lay.X0 + x, y, text, { ...o, rise });
}
