// The hero, the partner and the master's backup dancer: their sheets, their frames, and the marks that go with them.
import { clamp } from '../../../../shared/values';
import type { Ctx2D } from '../../../kit/contract';
import { disc, hoop, oval } from '../../../kit/pen';
import type { Sheets } from '../../../kit/sheets';
import { animOf, type Dance, frameLooped, frameOnce } from '../../common/dance';
import { asLight, drawStamp, type Stamp, stampSoon, txt } from '../../common/stamps';
import { type Bow, want, wear } from '../../common/worn';
import { COL_L } from '../dress';
import { FOUNTAIN_S } from '../effects';
import { BACKUP } from '../geometry';
import { BOW_B, type Fountain, realNow, type Show } from '../show';
import { blot, glyph, type Scene } from './scene';
import type { Light, View } from './view';

export const DANCER = 'sh-dance';
const PARTNER = 'sh-partner';
const RUNNERS = ['sh-run', 'sh-partner-run'] as const;

/** A standing artist's height in the dance sheet's pixels. */
const STANDING = 400;

/** A frame of a sheet, and how many times larger than the dance's it is drawn. */
type Pose = [sheet: string, frame: number, times: number];

/** The move of the dance sheet that goes with a bow. */
const BOW_MOVE = { bow: 'bow', spin: 'spin', jump: 'jump', heart: 'finale', wave: 'finale', own: 'bow' } as const;
const bowSheet = (bow: Bow | null) => bow?.sheet && `${bow.sheet}-half`;

/** Only what this round shows, with the worn items at half size: two dancers fill most of a small phone's memory. */
export function loadFigures({ dress }: Show, sheets: Sheets): void {
  for (const sheet of [DANCER, RUNNERS[0]]) wear(sheets, sheet, { half: true });
  const own = bowSheet(dress.bow);
  if (own) void want(sheets, own).then((there) => there && !sheets.gone && wear(sheets, own));
  if (dress.trail || dress.bow?.sparkle) void want(sheets, 'sh-items');
}

/** The backup dancer is the partner's run seen against the light: a dark shape with a pale rim. */
export function backupOf({ ctx: { gfx }, piece, dress }: Show, sheets: Sheets): Stamp[] {
  const sheet = RUNNERS[1];
  const frames = (piece.master && animOf(gfx, sheet, 'run')) || [];
  return frames.map((frame) => {
    const { w, h, ax = w / 2, ay = h } = gfx.atlas(sheet)!.frames[frame]!;
    const half = Math.max(ax, w - ax);
    const height = Math.max(ay, h);
    return stampSoon(sheets, `backup ${frame}`, 2 * half, height, 0.7, (g) => {
      const fill = (mode: GlobalCompositeOperation, color: string) => {
        g.globalCompositeOperation = mode;
        g.fillStyle = color;
        g.fillRect(0, 0, 2 * half, height);
      };
      gfx.sprite(g, sheet, frame, half, ay);
      fill('source-in', '#1d1140');
      // The same shape a little lower leaves a rim along every upper edge.
      g.globalCompositeOperation = 'destination-in';
      gfx.sprite(g, sheet, frame, half, ay + 6);
      fill('destination-over', dress.COL[BACKUP]);
      g.globalCompositeOperation = 'destination-in';
      gfx.sprite(g, sheet, frame, half, ay);
    });
  });
}

/** How much of the bow is done; null outside it. */
const bowShare = ({ dress }: Show, b: number) => (dress.bow && b >= BOW_B && b < 111.5 ? (b - BOW_B) / 3 : null);

/** The frame of the dance sheet; null while the artist simply runs. */
function danceFrame(s: Show, dance: Dance, { i, artist }: Light, b: number): number | null {
  const accent = s.rings.find((ring) => ring.j === i && b >= ring.b - 0.5 && b <= ring.b + 2.2);
  if (accent) return frameOnce(dance.finale, (b - accent.b + 0.5) / 2);
  const crossing = artist.mv && s.piece.crossings.find((at) => Math.abs(b - at) < 0.75);
  if (crossing) return frameOnce(dance.spin, (b - crossing + 0.75) / 1.5);
  const bowed = bowShare(s, b);
  if (bowed !== null) return frameOnce(dance[BOW_MOVE[s.dress.bow!.anim]], bowed);
  if (b >= s.riseB && b < s.riseB + 2) return frameOnce(dance.jump, (b - s.riseB) / 2);
  return artist.mv ? null : frameLooped(dance.idle, b / 4);
}

function poseOf(s: Show, dance: Dance, light: Light, b: number): Pose {
  const { gfx } = s.ctx;
  const { bow } = s.dress;
  const bowed = bowShare(s, b);
  const own = light.i === 0 && bowSheet(bow);
  if (own && bowed !== null && gfx.has(own)) return [own, frameOnce(animOf(gfx, own, bow!.anim) ?? [0], bowed), 2];
  const sheet = light.i === 1 && gfx.has(PARTNER) ? PARTNER : DANCER;
  const frame = danceFrame(s, dance, light, b);
  if (frame !== null) return [sheet, frame, 1];
  const runner = RUNNERS[light.i === 0 ? 0 : 1];
  const run = animOf(gfx, runner, 'run');
  return run ? [runner, frameLooped(run, b), 1] : [sheet, frameLooped(dance.step, b / 2), 1];
}

function drawArtistCode(g: Ctx2D, { GM: { ah }, dress }: Show, { i, artist }: Light, b: number): void {
  const y = artist.y + 3 * Math.sin(Math.PI * b);
  oval(g, artist.x, y - 0.3 * ah, 0.16 * ah, 0.3 * ah, dress.COL[i]);
  disc(g, artist.x, y - 0.72 * ah, 0.17 * ah, dress.COL[i]);
}

function drawArtist(g: Ctx2D, { s, DANCE, leaps, backup }: Scene, light: Light, b: number): void {
  const { x, y, sc, mv } = light.artist;
  if (!DANCE) drawArtistCode(g, s, light, b);
  else if (light.i !== BACKUP) {
    const { gfx, look } = s.ctx;
    const [sheet, frame, times] = poseOf(s, DANCE, light, b);
    leaps[light.i] = Math.max(0, times * (gfx.atlas(sheet)?.frames[frame]?.ay ?? 0) - STANDING);
    const o = { scale: times * sc, mirror: mv < 0, mic: true };
    if (light.i === 0) look.sprite(g, sheet, frame, x, y, o);
    else gfx.sprite(g, sheet, frame, x, y, o);
  } else if (backup.length) {
    const picture = backup[Math.floor(b * backup.length) % backup.length]!;
    g.save();
    g.transform(mv * sc, 0, 0, sc, x, y);
    drawStamp(g, picture, 0, -picture.h / 2, 1, light.present);
    g.restore();
  }
}

/** How many pixels a jump or a raised arm adds to an artist's height. */
export const leapOf = ({ leaps }: Scene, { i, artist }: Light): number => (i === BACKUP ? 0 : leaps[i] * artist.sc);

/** Side by side, as for the bow, the child's own hero is in front. */
const backToFront = (lights: Light[]) => [...lights].sort((p, q) => p.artist.y - q.artist.y || q.i - p.i);

/** A lit artist glows: the better the light, the brighter the air behind. */
export function drawAuras(g: Ctx2D, { s, T }: Scene, { lights }: View): void {
  const { ah } = s.GM;
  asLight(g, () => {
    for (const { i, artist, cred, present } of lights)
      blot(g, T.GLOW[i]!, artist.x, artist.y - 0.52 * ah, 0.44 * ah, 0.68 * ah, 0.7 * cred * present);
  });
}

export function drawArtists(g: Ctx2D, sc: Scene, { b, lights }: View): void {
  const { ah } = sc.s.GM;
  for (const light of backToFront(lights)) {
    if (!light.present) continue;
    oval(g, light.artist.x, light.artist.y + 2, 0.2 * ah, 0.055 * ah, 'rgba(6,2,12,.4)');
    drawArtist(g, sc, light, b);
  }
}

/** Lit artists are drawn once more over the fountains, whose light would turn them white in their best moment. */
export function drawThroughFire(g: Ctx2D, sc: Scene, { b, lights }: View): void {
  const heat = ({ born }: Fountain) => 2 - Math.abs((4 * (realNow() - born)) / FOUNTAIN_S - 2);
  const strength = Math.min(0.9, Math.max(0, ...sc.s.fountains.map(heat)));
  if (!strength) return;
  for (const light of backToFront(lights)) {
    g.globalAlpha = strength * light.cred;
    drawArtist(g, sc, light, b);
  }
  g.globalAlpha = 1;
}

/** Whose feet these are, also in the dark. */
export function drawFloorMarks(g: Ctx2D, { GM: { ah }, dress }: Show, { lights }: View): void {
  g.globalAlpha = 0.55;
  for (const { i, artist } of lights)
    if (i !== BACKUP) hoop(g, artist.x, artist.y, 0.17 * ah, 0.05 * ah, dress.COL[i], 2);
  g.globalAlpha = 1;
}

export const nameOf = ({ s, texts }: Scene): Stamp =>
  txt(texts, s.dress.CAP, { size: 12, color: COL_L[1], stroke: 'rgba(10,3,20,.85)' });

/** Over the heads: the friend's name, and the mark of an artist who has lost the light. */
export function drawHeadMarks(g: Ctx2D, sc: Scene, { b, lights, intro, calm }: View): void {
  const { GM, dress } = sc.s;
  const bob = calm ? 0 : 3 * Math.sin(2 * Math.PI * b);
  for (const light of lights) {
    const { i, artist, cred } = light;
    const top = artist.y - (GM.ah * artist.sc) / GM.sc - leapOf(sc, light);
    const named = i === 1 && dress.CAP && !intro;
    if (named) {
      const name = nameOf(sc);
      drawStamp(g, name, clamp(artist.x, name.w / 2, GM.W - name.w / 2), top - 10, 1, 0.85);
    }
    if (cred < 0.35) glyph(g, i, artist.x, top - (named ? 28 : 12) + bob, 9, COL_L[i]);
  }
}
