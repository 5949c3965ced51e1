// The child's own stage on the home screen: it grows with the album and celebrates a rewarded lesson.

import { rw3Fill } from '../../../shared/text';
import { albumCount, PET_STAGES, petStage } from '../album/album';
import { onNewChild } from '../lesson';
import { $, activeScreen, onShow, restart, setText } from '../page';
import { onStage } from '../record/state';
import { WORLDS } from '../skins/skins';
import { scMascotHome } from './mascot';
import { SC_FB_HAPPY, SC_STAGES } from './pictures';
import './pet.css';

/** The stages' names; on the stage the task of the day calls its level by them. */
export const PET_FORMS = PET_STAGES.map((stage) => stage.n);

/** Name of the stage just reached, until the home screen has told it. */
let grown = '';

export function petGrew(stage: string): void {
  grown = stage;
}

onShow(tellGrowth);
onNewChild(() => petGrew(''));

function showStage(): void {
  const picture = $('pet-svg');
  if (picture) picture.innerHTML = SC_STAGES[petStage(albumCount())]!;
}

export function renderPet(): void {
  if (!$('pet-home') || !onStage()) return;
  const told = albumCount();
  showStage();
  scMascotHome('idle');
  setText('pet-badge', PET_STAGES[petStage(told)]!.n);
  const words = WORLDS.rivodezod.s;
  setText('pet-counter', rw3Fill(words.home.pet.counter, { n: told }));
  tellGrowth();
}

/** Only on the home screen: after a season's last lesson its end is shown first. */
function tellGrowth(): void {
  if (!grown || !onStage() || activeScreen() !== 's-home') return;
  const text = WORLDS.rivodezod.s.ev.petGrow.replace('{стадия}', grown);
  grown = '';
  const notice = $('pet-toast');
  const picture = $('pet-svg');
  if (!notice || !picture) return;
  setText('pet-toast', text);
  notice.hidden = false;
  restart(picture, 'pulse');
  setTimeout(() => {
    notice.hidden = true;
    picture.classList.remove('pulse');
  }, 3000);
}

/** After a rewarded lesson the hall applauds for a moment. */
export function petCelebrate(): void {
  const picture = $('pet-svg');
  if (!picture || !onStage()) return;
  picture.innerHTML = SC_FB_HAPPY;
  restart(picture, 'hop');
  scMascotHome('joy');
  setTimeout(() => {
    picture.classList.remove('hop');
    if (!onStage()) return;
    showStage();
    scMascotHome('idle');
  }, 2500);
}
