// The question before this device's record becomes a named child's, or gives way to another child's.

import { type Saved, starsOf } from '../../../shared/progress';
import { rw3Pl } from '../../../shared/text';
import { $, closeLayer, openLayer, setText } from '../page';
import type { Choice } from './move';

type Answer = Exclude<Choice, 'nobody to ask'>;
const BUTTONS: Record<Answer, string> = { join: 'replace-join', replace: 'replace-yes', keep: 'replace-no' };

/** `go` is the answer whose button stands out. `answers` are the buttons' texts; one without a text isn't offered. */
interface Question {
  title: string;
  text: string;
  go: Answer;
  answers: Partial<Record<Answer, string>>;
}
const KEEP = 'Оставить как есть';

const starsText = (record: Saved): string => {
  const stars = starsOf(record);
  return `${stars} ${rw3Pl(stars, ['звезда', 'звезды', 'звёзд'])}`;
};

function describe(place: string, record: Saved): void {
  setText(`${place}-name`, record.nickname || 'Без ника');
  setText(`${place}-stars`, starsText(record));
}

function questionOf(own: Saved, copy: Saved, name: string, isSafe: boolean): Question {
  if (isSafe) {
    return {
      title: 'Сменить ребёнка?',
      text: `Дальше на этом устройстве занимается ${name || 'другой ребёнок'}. Прежний прогресс сохранён: вернуть его сюда можно по коду из кабинета родителя.`,
      go: 'replace',
      answers: { replace: 'Сменить', keep: KEEP },
    };
  }
  if (!starsOf(copy)) {
    return {
      title: 'Чей это прогресс?',
      text: `${starsText(own)} и записи с этого устройства перейдут ${name ? `в профиль «${name}»` : 'первому ребёнку этой семьи'}. Если это код другого ребёнка, отмените подключение и возьмите в кабинете нужный.`,
      go: 'join',
      answers: { join: 'Всё верно, подключить', keep: KEEP },
    };
  }
  const more = starsText(starsOf(own) > starsOf(copy) ? own : copy);
  return {
    title: 'Это один ребёнок?',
    text: `Если ребёнок один, останется больший прогресс: ${more}. Если дети разные, замена сотрёт прогресс и записи с этого устройства: в кабинете родителя их нет. Чтобы сохранить их, добавьте в кабинете ещё одного ребёнка и введите здесь его код.`,
    go: 'keep',
    answers: { join: 'Это один ребёнок', replace: 'Это разные дети: заменить', keep: KEEP },
  };
}

/** `name` is the child's in the parent's cabinet; `isSafe` says that the record here can be reached there as well. */
export function askWhose(own: Saved, copy: Saved, name = '', isSafe = false): Promise<Choice> {
  const { title, text, go, answers } = questionOf(own, copy, name, isSafe);
  describe('replace-own', own);
  describe('replace-copy', copy);
  if (!starsOf(copy)) setText('replace-copy-name', 'Занятий ещё не было');
  setText('replace-title', title);
  setText('replace-whose', name ? `В профиле «${name}»` : 'В этой семье');
  setText('replace-text', text);
  openLayer('replace-gate');
  return new Promise((choose) => {
    for (const [answer, id] of Object.entries(BUTTONS) as [Answer, string][]) {
      const button = $(id)!;
      button.hidden = !answers[answer];
      button.textContent = answers[answer] ?? '';
      button.className = answer === go ? 'go' : 'soft';
      button.onclick = () => {
        closeLayer('replace-gate');
        choose(answer);
      };
    }
  });
}
