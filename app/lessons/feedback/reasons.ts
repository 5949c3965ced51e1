// Why an attempt brought no stars, in words that never blame the child.

import type { Score } from '../../../shared/wire';
import type { NoScore } from '../../rules/road';

/** Where the first missing fact lies. */
export const HINT_POS: Record<NonNullable<Score['hint_pos']>, string> = {
  start: 'Вспомни, как всё началось',
  middle: 'Вспомни, что случилось потом',
  end: 'Вспомни, чем всё закончилось',
};

/** The hint when the score was given by length: nobody knows what was missing. */
export const WHOLE = 'Что было в начале, что потом и чем всё закончилось?';

const NOT_RECORDED = 'Запись не велась';
const NOT_SCORED = 'Не удалось оценить';

/** Headings; a reason without one takes the world's words for «not yet». */
export const NOREC_HEAD: Partial<Record<NoScore, string>> = {
  empty: NOT_RECORDED,
  consent: NOT_RECORDED,
  key: 'Запись не сохранилась',
  no_story: NOT_SCORED,
  video_not_scored: NOT_SCORED,
  processing_interrupted: 'Обработка прервалась',
  score_failed: NOT_SCORED,
};

/** {t} is the story's title. */
export const NOREC_TXT: Record<NoScore, string> = {
  empty: 'Запись получилась пустой. Проверь микрофон и расскажи ещё раз',
  consent: 'Без согласия родителя пересказ не записывается. Попроси родителя дать согласие',
  key: 'Ключ семьи не принят — попроси родителя подключить заново',
  off_story: 'Похоже, это о другом — расскажи историю «{t}»',
  too_short: 'Расскажи подробнее — что было в начале, что потом и чем всё закончилось',
  read_aloud: 'Похоже, это слово в слово как в книжке. Расскажи своими словами',
  other_part: 'Похоже, это другая часть истории. Послушай эту часть ещё раз и расскажи её',
  no_story: 'Запись сохранилась, но рассказ не определился. Открой нужный рассказ и попробуй ещё раз',
  video_not_scored:
    'Запись сохранилась, но старый видеорежим не поддерживает оценку. Открой рассказ в обновлённом приложении',
  processing_interrupted: 'Запись сохранилась, но обработка прервалась. Попробуй пересказать ещё раз',
  score_failed: 'Запись сохранилась, но оценить её не удалось. Попробуй ещё раз',
};
