// How the games page begins: settings, fonts and the app's first answer, then the hub or the game asked for.

import { sleep } from '../../../shared/time';
import { G3 } from '../g3';
import { shell } from './round';

/** Text drawn before its font has come would stay in the wrong one. */
function fontsReady(): Promise<unknown> {
  const faces = [
    ['40px "Russo One"', 'Аа1'],
    ['800 20px "Golos Text"', 'Аа'],
    ['800 40px "Baloo 2"', '12'],
  ] as const;
  const loads = Promise.all(faces.map(([font, text]) => document.fonts?.load(font, text))).catch(() => {});
  return Promise.race([loads, sleep(700)]);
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
  shell.setWorld(params.world ?? 'football');
  await Promise.all([fontsReady(), meta.ready]);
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
