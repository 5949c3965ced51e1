// The child's school grade and what it asks for: how much to retell, how fast to read.

import { $, setHTML, setText } from './page';
import { childGrade, saveState, state, takeGrade } from './record/state';
import { sndClick } from './sound';

export const GRADE_NORMS: Record<number, { retell: string; wpm: [low: number, high: number] }> = {
  1: { retell: '2–3 предложения', wpm: [30, 40] },
  2: { retell: '5–6 предложений', wpm: [50, 60] },
  3: { retell: '8–10 предложений', wpm: [70, 80] },
  4: { retell: '10–12 предложений', wpm: [90, 100] },
};

/** The goal under the record button. It names no length if the whole story has no more sentences than that: the
 *  stories of the cards are short. */
export function renderRetellGoal(sentences = Number.POSITIVE_INFINITY): void {
  const { retell } = GRADE_NORMS[childGrade()]!;
  const length = sentences > Number.parseInt(retell, 10) ? ` — <b>${retell}</b>` : '';
  setHTML('retell-goal', `Цель на сегодня: пересказать своими словами${length}`);
}

function renderGradeNote(): void {
  const { retell, wpm } = GRADE_NORMS[childGrade()]!;
  setText(
    'grade-note',
    `Ориентиры для пересказа: ${retell}. Чтение вслух: примерно ${wpm[0]}–${wpm[1]} слов в минуту. Приложение подстраивает цель на экране пересказа.`,
  );
}

/** Everything that shows the grade. */
export function renderGrade(): void {
  const list = $<HTMLSelectElement>('grade-sel');
  if (list) list.value = String(childGrade());
  renderRetellGoal();
  renderGradeNote();
}

/** The parent says which class the child is in now. */
export function chooseGrade(grade: number): void {
  state.taskPos.first ??= childGrade() === 1; // older apps didn't note it
  takeGrade({ grade });
  saveState();
  renderGrade();
}

/** The grade list of the parents' screen. */
export function wireGrade(): void {
  const list = $<HTMLSelectElement>('grade-sel');
  renderGrade();
  list?.addEventListener('change', () => {
    chooseGrade(Number(list.value));
    sndClick();
  });
}
