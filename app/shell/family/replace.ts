// The question before this device's record becomes a named child's, gives way to another child's, or to what a link in the
// address asks for.

import { type Saved, starsOf } from '../../../shared/progress';
import { rw3Pl } from '../../../shared/text';
import { $, closeLayer, openLayer, setText } from '../page';
import { state } from '../state';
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

export const starsText = (record: Saved): string => {
  const stars = starsOf(record);
  return `${stars} ${rw3Pl(stars, ['звезда', 'звезды', 'звёзд'])}`;
};

const nameOf = (record: Saved): string => String(record.nickname || 'Без ника');

/** What the two rows above the text compare: whose progress, and how much of it. */
type Row = [name: string, worth: string];

function compare(here: Row, place: string, there: Row): void {
  const [ownName, ownWorth] = here;
  const [name, worth] = there;
  setText('replace-own-name', ownName);
  setText('replace-own-stars', ownWorth);
  setText('replace-whose', place);
  setText('replace-copy-name', name);
  setText('replace-copy-stars', worth);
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
  const whose = starsOf(copy) ? nameOf(copy) : 'Занятий ещё не было';
  const place = name ? `В профиле «${name}»` : 'В этой семье';
  compare([nameOf(own), starsText(own)], place, [whose, starsText(copy)]);
  return ask(questionOf(own, copy, name, isSafe));
}

/** The link that has opened the app would cost this child something: `own`, against what it brings. */
export async function askLink(title: string, text: string, yes: string, own: string, brought: Row): Promise<boolean> {
  compare([state.nickname || 'Без ника', own], 'Будет вместо этого', brought);
  const asked = `Об этом просит ссылка, по которой открыли приложение. ${text}`;
  return (await ask({ title, text: asked, go: 'keep', answers: { replace: yes, keep: KEEP } })) === 'replace';
}

function ask({ title, text, go, answers }: Question): Promise<Answer> {
  setText('replace-title', title);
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
