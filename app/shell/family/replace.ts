// The question before a record that lies nowhere else becomes a named child's, or gives way to another child's.

import { type Saved, starsOf } from '../../../shared/progress';
import { rw3Pl } from '../../../shared/text';
import { $, closeLayer, openLayer, setText } from '../page';
import type { Choice } from './move';

const ANSWERS: Record<string, Choice> = { 'replace-join': 'join', 'replace-yes': 'replace', 'replace-no': 'keep' };

const starsText = (record: Saved): string => {
  const stars = starsOf(record);
  return `${stars} ${rw3Pl(stars, ['звезда', 'звезды', 'звёзд'])}`;
};

function describe(place: string, record: Saved): void {
  setText(`${place}-name`, record.nickname || 'Без ника');
  setText(`${place}-stars`, starsText(record));
}

/** `name` is the child's in the parent's cabinet. */
export function askWhose(own: Saved, copy: Saved, name = ''): Promise<Choice> {
  const two = starsOf(copy) > 0;
  const more = starsText(starsOf(own) > starsOf(copy) ? own : copy);
  describe('replace-own', own);
  describe('replace-copy', copy);
  if (!two) setText('replace-copy-name', 'Занятий ещё не было');
  setText('replace-title', two ? 'Это один ребёнок?' : 'Чей это прогресс?');
  setText('replace-whose', name ? `В профиле «${name}»` : 'В этой семье');
  setText(
    'replace-text',
    two
      ? `Если ребёнок один, останется больший прогресс: ${more}. Если дети разные, замена сотрёт прогресс и записи с этого устройства: в кабинете родителя их нет. Чтобы сохранить их, добавьте в кабинете ещё одного ребёнка и введите здесь его код.`
      : `${starsText(own)} и записи с этого устройства перейдут ${name ? `в профиль «${name}»` : 'первому ребёнку этой семьи'}. Если это код другого ребёнка, отмените подключение и возьмите в кабинете нужный.`,
  );
  setText('replace-join', two ? 'Это один ребёнок' : 'Всё верно, подключить');
  $('replace-yes')?.toggleAttribute('hidden', !two);
  // Of two records none is lost by the button that stands out.
  for (const id of Object.keys(ANSWERS))
    $(id)!.className = id === (two ? 'replace-no' : 'replace-join') ? 'go' : 'soft';
  openLayer('replace-gate');
  const opened = performance.now();
  return new Promise((answer) => {
    for (const [id, choice] of Object.entries(ANSWERS)) {
      $(id)!.onclick = () => {
        // The second tap of a double tap on «Подключить» has read nothing.
        if (performance.now() - opened < 450) return;
        closeLayer('replace-gate');
        answer(choice);
      };
    }
  });
}
