// Small pictures of the scene for the child's portfolio, sent once the round's result is known.
import { localDay } from '../../../shared/dates';
import { newSurface } from '../../kit/surface';
import { G3 } from '../g3';
import type { PhotoInfo } from '../types';
import type { Photo, Run } from './types';

const PHOTOS = 3;
const SIDE = 192;
const MAX_BYTES = 12_288;
const QUALITIES = [0.6, 0.5, 0.4, 0.3, 0.2];

/** Size of the picture inside a base64 text. */
function decodedBytes(base64: string): number {
  const padding = base64.endsWith('==') ? 2 : base64.endsWith('=') ? 1 : 0;
  return Math.floor((base64.length * 3) / 4) - padding;
}

/** The surface scaled down and encoded until it is small enough; null when that can't be. */
function shoot(surface: HTMLCanvasElement): Omit<Photo, 'kind' | 'sent'> | null {
  const scale = Math.min(1, SIDE / Math.max(surface.width, surface.height));
  const w = Math.max(1, Math.round(surface.width * scale));
  const h = Math.max(1, Math.round(surface.height * scale));
  const small = newSurface(w, h);
  try {
    const g = small.getContext('2d')!;
    g.imageSmoothingQuality = 'high';
    g.drawImage(surface, 0, 0, w, h);
    for (const quality of QUALITIES) {
      let data = small.toDataURL('image/webp', quality);
      if (!data.startsWith('data:image/webp')) data = small.toDataURL('image/jpeg', quality);
      const bytes = decodedBytes(data.slice(data.indexOf(',') + 1));
      if (bytes <= MAX_BYTES) return { w, h, mime: data.slice(5, data.indexOf(';')), bytes, data };
    }
  } catch {
    // A surface that holds a picture from elsewhere can't be read back.
  } finally {
    small.width = 0;
    small.height = 0;
  }
  return null;
}

export async function takePhoto(
  mine: () => Run | null,
  surface: HTMLCanvasElement,
  { kind = 'photo' }: { kind?: string } = {},
): Promise<PhotoInfo | null> {
  const run = mine();
  if (!run || !surface?.width || !surface.height || run.photos.length >= PHOTOS) return null;
  const shot = shoot(surface);
  if (!shot) return null;
  run.photos.push({ ...shot, kind: String(kind).slice(0, 20), sent: false });
  postPhotos(run);
  const { data: _data, ...info } = shot;
  return info;
}

/** Sends what was not sent yet; before the round has its result, nothing. */
export function postPhotos(run: Run): void {
  const { result, round, def } = run;
  if (!result) return;
  const text = (value: unknown, length: number) =>
    value == null || value === '' ? null : String(value).slice(0, length);
  for (const photo of run.photos) {
    if (photo.sent) continue;
    photo.sent = true;
    const { sent: _sent, ...picture } = photo;
    G3.bridge.post('g3:photo', {
      game: def.id,
      world: def.world,
      mode: round.mode,
      medal: result.medal,
      score: result.score,
      gold: round.gold,
      key: text(result.stats.key, 40),
      keyName: text(result.stats.keyName, 24),
      date: localDay(),
      t: Date.now(),
      ...picture,
    });
  }
}
