// The football stands behind an arena's small picture.
import { pictures } from '../sheets/stands';
import { W } from './game';

/** A strip of a stand's tile, from the height `y` of the tile. */
export function standsStrip(file: string, y: number): string {
  const { svg } = pictures.find((p) => p.file.endsWith(`${file}.webp`))!;
  const inside = svg!.replace(/^<svg[^>]*>/, '').replace(/<\/svg>$/, '');
  return `<svg width="${W}" height="125" viewBox="90 ${y} 900 250">${inside}</svg>`;
}
