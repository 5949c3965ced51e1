// How the games page begins: settings, fonts and the app's first answer, then the hub or the game asked for.

import type { World } from '../../../shared/child-state';
import { sleep } from '../../../shared/time';
import { MANIFEST } from '../../manifest';
import { G3 } from '../g3';
import { shell } from './round';

/** Text drawn before its font has come would stay in the wrong one. */
function fontsReady(): Promise<unknown> {
  const faces = [
    ['40px "Russo One"', 'Аа1'],
    ['600 20px "Golos Text"', 'Аа1'],
    ['800 20px "Golos Text"', 'Аа'],
    ['800 40px "Baloo 2"', '12'],
  ] as const;
  return Promise.all(faces.map(([font, text]) => document.fonts?.load(font, text))).catch(() => {});
}

/** A tile grows when its game has come, and pushes those below it down, maybe from under a child's finger. */
function gamesReady(world: World): Promise<unknown> {
  const games = MANIFEST.games.filter((game) => game.world === world);
  return Promise.all(games.map(({ id }) => shell.ensureGame(id)));
}

export async function start(): Promise<void> {
  const { meta, params, audio, quality, hub } = G3;
  meta.load();
  if (params.reset) meta.reset();
  audio.mute(params.mute || !meta.settings()!.sound);
  shell.comfort();
  audio.init();
  quality.init(params.quality);
  shell.init();
  const first = params.world ?? 'football';
  shell.setWorld(first);
  const parts = Promise.all([fontsReady(), !params.game && gamesReady(first)]);
  await Promise.all([Promise.race([parts, sleep(700)]), meta.ready]);
  shell.comfort();

  const { game } = params;
  if (!params.host) {
    const grade = params.grade ?? 2;
    const lesson = meta.lesson();
    if (game) meta.tempLesson(grade);
    else if (!lesson || (params.grade && lesson.grade !== grade)) meta.newLesson(grade);
  }
  if (!game) {
    hub.show(params.host ? (params.world ?? 'football') : (params.world ?? undefined));
    return;
  }
  const own = params.host ? null : shell.entry(game)?.world;
  const world = params.world ?? (own && own !== 'any' ? own : 'football');
  shell.setWorld(world);
  hub.world = world;
  await shell.launch(game);
}
