// Where words stand, so that none covers another: big ones over the stands, small ones between them and the ball.

import { clamp } from '../../../shared/values';
import type { PopupOptions } from '../../kit/contract';
import type { Layout } from './layout';
import type { Match, Said } from './match';

/** The upper place of the big words; on a low stage it keeps clear of the scoreboard. The other one is a word lower. */
const wordsY = ({ ATOP, H }: Layout): number => Math.max(0.3 * H, ATOP + 94);
const WORD = 54;

/** Where a big word stands, as a share of the stage's height. While the upper place is taken, it gets the lower one. */
export function wordAt(m: Match, ms: number): number {
  const place = m.words[0] > m.tG ? 1 : 0;
  m.words[place] = m.tG + ms / 1000;
  return (wordsY(m.lay) + place * WORD) / m.lay.H;
}

export function shout(m: Match, word: string, tone: 'gold' | 'info' | 'almost', ms: number): void {
  m.ctx.banner(word, { tone, ms, y: wordAt(m, ms) });
}

/** How far small words rise, and the line that they leave free below the big ones. */
const RISE = 36;
const LINE = 20;

/** How far apart the middles of two words of these sizes must be, one above the other, so that both can be read. */
const apart = (a: number, b: number): number => 0.48 * (a + b);

/** The place nearest to Y from which a small word can rise without touching one that is still read, or a big one. */
function settle({ lay, tG, words, said }: Match, x: number, Y: number, half: number, size: number) {
  const ceiling = wordsY(lay) + (words[1] > tG ? WORD : 0) + apart(size, WORD) + LINE;
  const near = said
    .filter((one) => tG < one.t + one.life && Math.abs(x - one.x) < half + one.half)
    .map((one) => ({ top: one.y - one.rise - apart(size, one.size), bottom: one.y + apart(size, one.size) }));
  const isFree = (y: number) => y >= ceiling && near.every(({ top, bottom }) => y <= top || y >= bottom);
  const wanted = Math.max(Y, ceiling);
  const places = [wanted, ...near.flatMap(({ top, bottom }) => [top, bottom])].filter(isFree);
  const y = places.sort((a, b) => Math.abs(a - wanted) - Math.abs(b - wanted))[0]!;
  const above = near.map(({ bottom }) => bottom).filter((bottom) => bottom <= y);
  return { y, rise: Math.min(RISE, y - Math.max(ceiling, ...above)) };
}

/** A rising text near a point of the screen, between the boards. */
export function popup(m: Match, X: number, Y: number, text: string, o: PopupOptions & Pick<Said, 'size' | 'life'>) {
  const { lay, tG } = m;
  const half = Math.min(lay.W / 2, 0.32 * o.size * text.length + 4);
  const x = clamp(X, half, lay.W - half);
  const { y, rise } = settle(m, x, Y, half, o.size);
  m.said = [...m.said.filter((one) => tG < one.t + one.life), { x, y, rise, half, size: o.size, t: tG, life: o.life }];
  m.ctx.juice.popup(lay.X0 + x, y, text, { ...o, rise });
}
