// The photos that games take. The list travels with the child's record; the pictures stay on this device.

import type { G3State, PhotoRow } from '../../../shared/child-state';
import { clamp, isRecord } from '../../../shared/values';
import { numberOf, textOf } from '../../rules/rounds/fields';
import { g3WorldOf } from '../../rules/rounds/record';
import { G3_CATALOG, G3E } from '../../rules/rounds/tables';
import { keepLesson, onNewChild } from '../../shell/lesson';
import { g3PhKey, leftBehind } from '../../shell/record/device';
import { keepLasting, readLasting } from '../../shell/record/lasting';
import { takeWaiting } from '../../shell/record/pull';
import { saveState } from '../../shell/record/state';
import { readRecord, writeKey } from '../../shell/record/storage';
import { famChild } from '../../shell/server';
import { g3 } from '../bound';

/** Entry of the lasting store: a child's pictures as they were after the latest photo; "" is a guest. */
const lastingOf = (child: string): string => `photos ${child}`;
const KINDS = ['cover', 'painting', 'look'];
/** A photo's sides are no longer than this. */
const SIDE = 192;

const PICTURE = /^data:image\/(webp|jpeg|png);base64,[A-Za-z0-9+/]+=*$/;
const PICTURE_LENGTH = Math.ceil((G3E.PH_MAX * 4) / 3) + 40;

const whole = (value: unknown): number => Math.round(numberOf(value) ?? 0);

/** The order in which photos are given up: first those without a gold medal, and older ones before newer. */
const byWorth = (a: PhotoRow, b: PhotoRow): number => Number(b.m < 3) - Number(a.m < 3) || a.t - b.t;

/** Those that must go: too many photos of the game that has just brought one, then too many bytes in all. */
function surplus(photos: PhotoRow[], game: string): PhotoRow[] {
  const ofGame = photos.filter((photo) => photo.game === game).sort(byWorth);
  const gone = ofGame.slice(0, Math.max(0, ofGame.length - G3E.PH_GAME));
  const rest = photos.filter((photo) => !gone.includes(photo)).sort(byWorth);
  let bytes = rest.reduce((sum, { b }) => sum + b, 0);
  while (rest.length > 1 && bytes > G3E.PH_TOTAL) {
    bytes -= rest[0]!.b;
    gone.push(rest.shift()!);
  }
  return gone;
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

  // Photos whose pictures lie on another phone take no room from those here.
  const near = (photo: PhotoRow): boolean => photo.id === id || isHere(photo.id);
  const far = (photo: PhotoRow): boolean => !near(photo);
  const dropped = [near, far].flatMap((place) => surplus(g.portfolio.filter(place), game));
  g.portfolio = g.portfolio.filter((photo) => !dropped.includes(photo));
  return { id, dropped: dropped.map((photo) => photo.id) };
}

/** The child's pictures on this device, by photo. Those of a guest may still lie in the guest's place: a phone that was
 *  killed soon after it was connected has forgotten that they had moved. */
export function g3PhotoData(): Record<string, unknown> {
  return { ...readRecord(g3PhKey('')), ...readRecord(g3PhKey()) };
}

export function g3PhotoSave(message: Record<string, unknown>): void {
  const { data } = message;
  if (typeof data !== 'string' || data.length > PICTURE_LENGTH || !PICTURE.test(data)) return;
  // Another window has given the device to another child: this photo would replace that child's pictures.
  if (leftBehind()) return;
  // The round's result, which follows, takes a better record: the photo must be in that one.
  takeWaiting();
  const g = g3();
  const before = g.portfolio;
  g.portfolio = [...before];
  const pictures = g3PhotoData();
  const added = g3PhotoAdd(g, message, (id) => id in pictures);
  if (!added) return;
  const stored: Record<string, unknown> = { ...pictures, [added.id]: data };
  const kept = Object.fromEntries(g.portfolio.flatMap(({ id }) => (stored[id] ? [[id, stored[id]]] : [])));
  // A device without room for the new photo keeps all the old ones.
  const isKept = writeKey(g3PhKey(), JSON.stringify(kept));
  if (!isKept) g.portfolio = before;
  saveState();
  if (!isKept) return;
  // The lesson is stored first: `keepLasting` also stores the child's record, which the lesson's `undo` must fit.
  void keepLesson();
  void keepLasting([lastingOf(famChild())], () => kept);
}

/** At start, and when another child gets this device: brings back the pictures that an app lost when it was killed soon
 *  after a round. */
export async function g3PhotosBack(): Promise<void> {
  // Those of all children here: this child may have come from another place. A photo's id holds its moment, so no other
  // child has the same.
  const entries = [...(await readLasting())].filter(([name]) => name.startsWith(lastingOf('')));
  const kept: Record<string, unknown> = Object.assign({}, ...entries.map(([, pictures]) => pictures));
  const here = g3PhotoData();
  const lost = g3().portfolio.flatMap(({ id }) => (kept[id] && !here[id] ? [[id, kept[id]]] : []));
  if (lost.length) writeKey(g3PhKey(), JSON.stringify({ ...readRecord(g3PhKey()), ...Object.fromEntries(lost) }));
}
onNewChild(g3PhotosBack);
