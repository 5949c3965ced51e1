// The front row of the hall, seen from behind, and the star friend's portrait and name.
import type { Ctx, Ctx2D, Drawable } from '../../kit/contract';
import { animOf, frameLooped } from './dance';

/** The row changes its frame on every beat; `dx` and `dy` move it from its place at the bottom of the screen. */
export function drawFrontRow(g: Ctx2D, { gfx, W, H, round }: Ctx, beat: number, dx = 0, dy = 0): void {
  const frames = animOf(gfx, 'sh-crowd', round.gold ? 'sway_gold' : 'sway');
  if (!frames) return;
  const all = gfx.atlas('sh-crowd')!.frames;
  const frame = frameLooped(frames, beat / frames.length);
  const scale = (W + 60) / all[frame]!.w;
  // The pictures end a little above their common anchor. The empty strip between goes below the screen's edge.
  const strip = Math.max(0, ...frames.map((i) => (all[i]!.ay ?? 0) - all[i]!.h));
  gfx.sprite(g, 'sh-crowd', frame, W / 2 + dx, H + 6 + strip * scale + dy, { scale });
}

/** Room for every performer's whole name: a child who is learning to read must not meet half a word. */
const LONGEST_NAME = 20;

export const friendName = (friend?: { short?: string; name?: string } | null): string =>
  (friend?.short || friend?.name || '').slice(0, LONGEST_NAME);

/** On a narrow plate a long name's last word goes to a second line. */
export const nameLines = (name: string): string[] => (name.length > 12 ? name.split(/ (?=\S+$)/) : [name]);

/** The square at the top of a photo, inside a circle. */
export function drawPortrait(g: Ctx2D, photo: Drawable, x: number, y: number, r: number): void {
  const side = Math.min(photo.width, photo.height);
  g.save();
  g.beginPath();
  g.arc(x, y, r, 0, 2 * Math.PI);
  g.clip();
  g.drawImage(photo, (photo.width - side) / 2, 0, side, side, x - r, y - r, 2 * r, 2 * r);
  g.restore();
}
