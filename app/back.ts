// The back buttons of the screens that stand in the page.

import { stopSpeech } from './lessons/narration/narration';
import { rw3Home } from './reward-buttons';
import { lesson } from './shell/lesson';
import { show } from './shell/page';
import { tapSound } from './shell/sound';

export function wireBackButtons(): void {
  for (const button of Array.from(document.querySelectorAll<HTMLElement>('[data-back]'))) {
    button.addEventListener('click', () => {
      tapSound();
      stopSpeech();
      const target = button.dataset.back || 's-home';
      // Once the reward is taken, the way home closes the lesson.
      if (lesson.paid && target === 's-home') rw3Home();
      else show(target);
    });
  }
}
