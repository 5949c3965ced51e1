// Brings in the pictures that this round's goal needs, each in its colours. The first take waits for them.
import { sleep } from '../../../shared/time';
import type { Drawable } from '../../kit/contract';
import { type CompactOptions, compact, free, inTurn, keep, takePicture, warm } from '../../kit/sheets';
import { FOLDER } from '../common/folder';
import { BACK, faceOf, gearSheets, loadGear } from '../common/kicker';
import type { Chore } from '../common/stamps';
import { cardChores } from './card';
import { WHITE } from './colors';
import type { Filming } from './filming';
import { backgroundOf, keyPointsOf } from './mouth';
import { cheers } from './settings';
import { buildFK, buildTV, buildVenue, VENUES } from './stadium';
import type { Studio } from './studio';

/** On TV: the scorer, his team-mates and the rivals, their keeper diving and on his feet. */
export const TEAM = 'fb-player-tv';
export const CAST = { mate: ['fb-mate-tv', 'fb-mate-tv-2'], rival: ['fb-defender-tv', 'fb-defender-tv-2'] } as const;
export const DIVER = 'fb-keeper-tv';
export const KEEPER_TV = 'fb-keeper-tv-2';
/** From behind: headers and volleys, the keeper, a defender, the goal. */
export const LEAPER = 'fb-kicker-back-nonum-2';
export const KEEPER = 'fb-keeper-front-s';
export const DEFENDER = 'fb-defender';
export const GOAL = 'goal';
/** The same frames as `TEAM`, without the 10 that would be on every back. */
export const UNNUMBERED = `${TEAM}-nonum`;

/** The ball is never wider than 26 points. */
const BALL_SCALE = 64 / 218;

/** "header" or "volley" for a goal that ends with one. */
export const leapOf = ({ attack: { goal } }: Filming) =>
  goal.fa === 'header' || goal.fa === 'volley' ? goal.fa : null;
/** The celebration's sheet; its prop's has "-prop" after the name. */
export const celOf = ({ set: { CELN }, attack: { goal } }: Filming): string =>
  goal.fin === 'back' ? faceOf(`${CELN}`) : `fb-cel-${CELN}-tv`;
export const keeperColor = ({ attack, ctx }: Filming): string => attack.goal.kc ?? ctx.world.kits.keeper ?? '#ffcc00';

function warn({ sheets }: Studio, name: string): void {
  if (!sheets.gone) console.warn(`fb-legend: графика набора не загрузилась — схема гола кодом (нет листа ${name})`);
}

/** A kit of one colour, or of two: the second goes where the picture `pattern` is white. White is the sheet's own. */
function dyed(color: string | null, second: string | null | undefined, pattern: string): CompactOptions {
  if (!color || !second) return { color };
  const mask = `${FOLDER}${pattern}.webp`;
  const main = { color, except: mask };
  return { passes: second === WHITE ? [main] : [main, { color: second, mask }] };
}

/** Brings a sheet's data in early. Fetched only in its turn, each would wait for a free moment of the busy page. */
const fetchData = ({ sheets }: Studio, name: string): void =>
  void sheets.ctx.load.script(`${FOLDER}${name}.atlas.js`).catch(() => {});

function sheet(studio: Studio, name: string, o?: CompactOptions): Promise<unknown> {
  fetchData(studio, name);
  return compact(studio.sheets, name, o).then((strip) => strip ?? warn(studio, name));
}

/** A team-mate or a rival; without his own sheet the scorer's stands in. */
async function player(
  studio: Studio,
  name: string,
  ...[color, second, pattern]: Parameters<typeof dyed>
): Promise<void> {
  if (await sheet(studio, name, dyed(color, second, `${name}-${pattern}`))) return;
  await sheet(studio, UNNUMBERED, { ...dyed(color, second, `${TEAM}-${pattern}`), key: name });
}

/** After so many ms of painting the page gets a turn to draw. */
const SLICE = 6;

async function doChores({ sheets }: Studio, chores: Chore[]): Promise<void> {
  while (chores.length) {
    await sleep();
    if (sheets.gone) return;
    const began = performance.now();
    do chores.shift()!();
    while (chores.length && performance.now() - began < SLICE);
  }
}

/** Loads a picture in its turn, has the needed part of it kept, and lets it go. */
function cut(studio: Studio, name: string, build: (studio: Studio, picture: Drawable) => void): Promise<unknown> {
  return inTurn(studio.sheets, async () => {
    const picture = await takePicture(studio.sheets, `${FOLDER}${name}.webp`);
    if (!picture) return warn(studio, name);
    // Decoding has filled this task.
    await sleep();
    try {
      build(studio, picture);
    } finally {
      free(picture);
    }
  });
}

/** The two pictures that are cut to the screen's size. */
async function loadBackgrounds(studio: Studio): Promise<void> {
  const { goal } = studio.f.attack;
  const variant = studio.f.set.gold ? '-gold' : '';
  await cut(studio, `bg-tv-half${variant}`, buildTV);
  if (goal.fin === 'back' && keyPointsOf(goal)) await cut(studio, backgroundOf(goal) + variant, buildFK);
}

async function loadBehind(studio: Studio): Promise<unknown> {
  const { f } = studio;
  const { kit, rc, rc2, bg, kf, df } = f.attack.goal;
  const leap = leapOf(f);
  const anims = ['idle', 'kick', ...(cheers(f.set) ? ['celebrate'] : []), ...(leap ? [] : ['runup'])];
  const coming = [
    sheet(studio, BACK, { ...dyed(...kit, `${BACK}-stripes`), anims }),
    sheet(studio, bg === 'angle' ? 'fb-goal-angle' : 'fb-goal-freekick', { key: GOAL }),
  ];
  if (leap) coming.push(sheet(studio, LEAPER, { color: kit[0], anims: [leap] }));
  if (df) coming.push(sheet(studio, DEFENDER, dyed(rc, rc2, `${DEFENDER}-checks`)));
  const low = (await f.ctx.gfx.atlasData(`${FOLDER}${KEEPER}.atlas.js`))?.anims?.['dive-low'] as number[] | undefined;
  studio.lying = low?.[low.length - 1] ?? 0;
  const frames = kf === 'dive' ? { anims: ['idle', 'dive-high', 'dive-low'] } : { pick: [studio.lying] };
  return Promise.all([...coming, sheet(studio, KEEPER, { color: keeperColor(f), ...frames })]);
}

/** The TV sheets come first: their data came with the game, so the worker paints them while the others' data loads. */
async function loadFigures(studio: Studio): Promise<unknown> {
  const { f, sheets } = studio;
  const { kit, rc, rc2, fin } = f.attack.goal;
  const { kind, WEAR, CELN, club, gold } = f.set;
  const venue = VENUES[kind ?? 'league'];
  const dressed = [TEAM];
  const coming = [
    venue.picture && cut(studio, venue.picture, (_, picture) => buildVenue(studio, picture, venue)),
    sheet(studio, UNNUMBERED, { ...dyed(...kit, `${TEAM}-stripes`), key: TEAM }),
    ...CAST.mate.map((name) => player(studio, name, ...kit, 'stripes')),
    ...CAST.rival.map((name) => player(studio, name, rc, rc2, 'checks')),
    ...[DIVER, KEEPER_TV].map((name) => sheet(studio, name, { color: keeperColor(f) })),
  ];
  if (fin === 'back') {
    coming.push(loadBehind(studio));
    dressed.push(BACK, ...(leapOf(f) ? [LEAPER] : []));
  }
  coming.push(sheet(studio, 'fb-ball', { key: 'ball', anims: [gold ? 'gold' : 'spin'], scale: BALL_SCALE }));
  const worn = gold ? null : f.ctx.look.ball();
  if (worn)
    coming.push(sheet(studio, worn.name, { key: 'ball-item', color: worn.color, anims: ['spin'], scale: BALL_SCALE }));
  if (CELN) {
    coming.push(sheet(studio, celOf(f), fin === 'back' ? dyed(...kit, `${celOf(f)}-stripes`) : { color: kit[0] }));
    if (CELN === 'flag') coming.push(sheet(studio, `${celOf(f)}-prop`, { color: club?.colors[0] ?? kit[0] }));
    dressed.push(celOf(f));
  }
  for (const { name } of dressed.flatMap((base) => gearSheets(WEAR, base))) fetchData(studio, name);
  return Promise.all([...coming, ...dressed.map((base) => loadGear(sheets, WEAR, base))]);
}

/**
 * Loads everything when the round is made, and the backgrounds again after a resize. One chain runs at a time: when the
 * screen has changed meanwhile, it goes round once more.
 */
export async function loadArt(studio: Studio): Promise<void> {
  const { f, sheets } = studio;
  if (f.ctx.params.art === '0') {
    for (const chore of studio.chores.splice(0)) chore();
    f.artReady = true;
    return;
  }
  if (studio.loading) return;
  studio.loading = true;
  const figures = f.artReady ? null : loadFigures(studio);
  let cutFor = f.L;
  const backgrounds = loadBackgrounds(studio);
  await doChores(studio, studio.chores);
  await backgrounds;
  if (figures) {
    await figures;
    // A browser may put off painting a surface until it is first drawn: that must not happen during a take.
    await doChores(
      studio,
      Object.keys(sheets.kept).map((name) => () => sheets.kept[name] && warm(sheets.kept[name])),
    );
  }
  while (cutFor !== f.L) {
    cutFor = f.L;
    await loadBackgrounds(studio);
  }
  studio.loading = false;
  const { kept, ready } = sheets;
  f.ART_TV = !!(kept.tv && ready[TEAM]);
  f.finBack = !!(kept.fk && ready[BACK] && ready[GOAL] && (!leapOf(f) || ready[LEAPER]));
  f.artReady = true;
}

/** The photos, the club's emblem and the hinting hand. Nothing waits for them. */
export function loadPictures(studio: Studio): void {
  const { f, sheets } = studio;
  const paths = {
    photo: f.attack.goal.photo,
    captain: f.set.cap?.photo,
    logo: f.set.club?.logo,
    hand: f.ctx.common.hand,
  };
  for (const [name, path] of Object.entries(paths)) {
    if (!path) continue;
    void takePicture(sheets, path).then((picture) => {
      keep(sheets, name, picture);
      if (name === 'photo' && sheets.kept.photo) void doChores(studio, cardChores(studio));
    });
  }
}
