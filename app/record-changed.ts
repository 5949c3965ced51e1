// What the screens do when the child's record has been replaced by the server's or another tab's.

import { closeSheet } from './career/sheet';
import { G3_FRAME } from './games/frame/frame';
import { renderSound } from './home/home';
import { lessonRuns, resumeUnfinishedStory, rewardShows } from './lessons/library';
import { renderAlbum } from './shell/album/album';
import { closeNickname } from './shell/gates/nickname';
import { renderGrade } from './shell/grade';
import { $, activeScreen, show } from './shell/page';
import type { Screens } from './shell/record/pull';
import { state } from './shell/record/state';
import { redrawWorld } from './world';

function showRecord(): void {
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
  busy: () => lessonRuns() || rewardShows() || !!G3_FRAME,
  showRecord,
  showGrade: renderGrade,
};
