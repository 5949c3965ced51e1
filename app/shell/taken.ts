// The screens' side of a record that is taken from the server or from another tab.

import { closeSheet } from '../career/sheet';
import { G3_FRAME } from '../games/frame/frame';
import { lesson } from '../lessons/lesson';
import { lessonRuns, resumeUnfinishedStory } from '../lessons/library';
import { renderGrade } from '../lessons/retell/grade';
import { renderAlbum } from './album/album';
import { closeNickname } from './gates/nickname';
import { renderSound } from './home/home';
import { $, activeScreen, show } from './page';
import type { Screens } from './pull';
import { redrawWorld } from './skins/world';
import { state } from './state';

function showRecord(): void {
  lesson.undo = null; // it holds the former record's careers
  if (!lessonRuns()) resumeUnfinishedStory();
  redrawWorld();
  renderSound();
  renderGrade();
  // A new phone asks for a nickname while the copy is on its way; a child who has one needs no other.
  if (state.nickname) closeNickname();
  if (activeScreen() === 's-album') renderAlbum();
  // The screens of the careers were drawn from the former record, and their buttons speak of it.
  closeSheet();
  if ($(activeScreen())?.classList.contains('rw3-screen')) show('s-home');
}

export const SCREENS: Screens = {
  busy: () => lessonRuns() || lesson.rewarded || !!G3_FRAME,
  showRecord,
  showGrade: renderGrade,
};
