// The photos that games take. The list travels with the child's record; the pictures stay on this device.

import type { G3State, PhotoRow } from '../../../shared/child-state';
import { clamp, isRecord } from '../../../shared/values';
import { numberOf, textOf } from '../../rules/rounds/fields';
import { g3WorldOf } from '../../rules/rounds/record';
import { G3_CATALOG, G3E } from '../../rules/rounds/tables';
import { g3PhKey } from '../../shell/device';
import { saveState } from '../../shell/state';
import { readRecord, writeKey } from '../../shell/storage';
import { g3 } from '../bound';

const KINDS = ['cover', 'painting', 'look'];
/** A photo's sides are no longer than this. */
const SIDE = 192;

const PICTURE = /^data:image\/(webp|jpeg|png);base64,[A-Za-z0-9+/]+=*$/;
const PICTURE_LENGTH = Math.ceil((G3E.PH_MAX * 4) / 3) + 40;

const whole = (value: unknown): number => Math.round(numberOf(value) ?? 0);

/** The photo to give up first: the oldest without gold, else the oldest. */
function leastWanted(photos: PhotoRow[]): PhotoRow | undefined {
  const plain = photos.filter(({ m }) => m < 3);
  return (plain.length ? plain : photos).reduce<PhotoRow | undefined>(
    (oldest, photo) => (oldest && oldest.t <= photo.t ? oldest : photo),
    undefined,
  );
}

/** Lists a photo and keeps the list within its limits. Null when the message is no photo. `isHere` tells whether a
 *  photo's picture lies on this device. */
export function g3PhotoAdd(
  g: G3State,
  message: unknown,
  isHere = (_id: string): boolean => true,
): { id: string; dropped: string[] } | null {
  if (!isRecord(message)) return null;
  const game = textOf(message.game, 40);
  const kind = textOf(message.kind, 16);
  const b = whole(message.bytes);
  const t = whole(message.t);
  const isGame = G3_CATALOG[g3WorldOf(game)].some(({ id }) => id === game);
  if (!isGame || !KINDS.includes(kind) || b <= 0 || b > G3E.PH_MAX || t <= 0) return null;
  const id = `${game}:${t}`;
  if (g.portfolio.some((photo) => photo.id === id)) return null;

  const date = textOf(message.date, 11);
  g.portfolio.push({
    id,
    game,
    kind,
    m: clamp(whole(message.medal), 0, 3),
    s: Math.max(0, whole(message.score)),
    gold: !!message.gold,
    mode: textOf(message.mode, 16) || 'base',
    key: textOf(message.key, 40) || null,
    kn: textOf(message.keyName, 24),
    d: /^\d{4}-\d\d-\d\d$/.test(date) ? date : '',
    t,
    w: clamp(whole(message.w), 0, SIDE),
    h: clamp(whole(message.h), 0, SIDE),
    b,
  });

  const dropped: string[] = [];
  const drop = (photo: PhotoRow | undefined): void => {
    if (!photo) return;
    g.portfolio = g.portfolio.filter((other) => other !== photo);
    dropped.push(photo.id);
  };
  // Photos whose pictures lie on another phone take no room from those here.
  for (const here of [true, false]) {
    const photos = (): PhotoRow[] => g.portfolio.filter((photo) => (photo.id === id || isHere(photo.id)) === here);
    const ofGame = (): PhotoRow[] => photos().filter((photo) => photo.game === game);
    while (ofGame().length > G3E.PH_GAME) drop(leastWanted(ofGame()));
    const total = (): number => photos().reduce((sum, photo) => sum + photo.b, 0);
    while (photos().length > 1 && total() > G3E.PH_TOTAL) drop(leastWanted(photos()));
  }
  return { id, dropped };
}

/** The child's pictures on this device, by photo. */
export function g3PhotoData(): Record<string, unknown> {
  return readRecord(g3PhKey()) ?? {};
}

export function g3PhotoSave(message: Record<string, unknown>): void {
  const { data } = message;
  if (typeof data !== 'string' || data.length > PICTURE_LENGTH || !PICTURE.test(data)) return;
  const g = g3();
  const before = g.portfolio;
  g.portfolio = [...before];
  const pictures = g3PhotoData();
  const added = g3PhotoAdd(g, message, (id) => id in pictures);
  if (!added) return;
  const stored: Record<string, unknown> = { ...pictures, [added.id]: data };
  const kept = g.portfolio.flatMap(({ id }) => (stored[id] ? [[id, stored[id]]] : []));
  // A device without room for the new photo keeps all the old ones.
  if (!writeKey(g3PhKey(), JSON.stringify(Object.fromEntries(kept)))) g.portfolio = before;
  saveState();
}
