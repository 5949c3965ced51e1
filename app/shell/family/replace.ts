// The question before a record that is kept nowhere else gives way to another child's.

import { type Saved, starsOf } from '../../../shared/progress';
import { rw3Pl } from '../../../shared/text';
import { $, closeLayer, openLayer, setText } from '../page';
import type { Choice } from './move';

function describe(place: string, record: Saved): void {
  const stars = starsOf(record);
  setText(`${place}-name`, record.nickname || 'Без ника');
  setText(`${place}-stars`, `${stars} ${rw3Pl(stars, ['звезда', 'звезды', 'звёзд'])}`);
}

export function askToReplace(own: Saved, copy: Saved): Promise<Choice> {
  describe('replace-own', own);
  describe('replace-copy', copy);
  openLayer('replace-gate');
  const opened = performance.now();
  return new Promise((answer) => {
    for (const id of ['replace-yes', 'replace-no']) {
      $(id)!.onclick = () => {
        // The second tap of a double tap on «Подключить» has read nothing.
        if (performance.now() - opened < 450) return;
        closeLayer('replace-gate');
        answer(id === 'replace-yes' ? 'replace' : 'keep');
      };
    }
  });
}
