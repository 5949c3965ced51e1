// What was heard: 0 to 3 stars, the facts told, and a hint for the next attempt, or the reason why nothing counts.

import './feedback.css';
import { rw3Fill, rw3Pl, unbroken } from '../../../shared/text';
import type { Attempt } from '../../rules/careers/claim';
import { rw3NextNeed } from '../../rules/careers/lesson';
import { attemptOf, type Heard, isBetter, type NoScore } from '../../rules/road';
import { callParent } from '../../shell/gates/gates';
import { lesson } from '../../shell/lesson';
import { $, onTap, setHTML, setNodes, setText, show } from '../../shell/page';
import { onStage } from '../../shell/record/state';
import { W2 } from '../../shell/skins/skins';
import { sndStar, tapSound } from '../../shell/sound';
import { minutesFor, takeReward } from '../reward';
import { heroes } from '../scenes';
import { HINT_POS, NOREC_HEAD, NOREC_TXT, WHOLE } from './reasons';

/** What the screen shows: the attempt, or the better one before it. */
interface Shown extends Attempt {
  /** A better attempt of this lesson is shown instead. */
  kept: boolean;
  /** Why this attempt has no score, "" when unknown; null when it has one. */
  reason: NoScore | '' | null;
  /** The hint's title when nobody has heard this attempt and a better one is shown instead. */
  unheard?: string;
}

/** Shows what became of one attempt, or the lesson's best one if that was better. */
export function showFeedback(heard: Heard): void {
  const attempt = attemptOf(heard, lesson.story);
  const kept = isBetter(lesson.best, attempt);
  const reason = typeof heard === 'string' ? heard : heard.facts_detail ? null : '';
  if (kept) showAttempt({ ...lesson.best, kept, reason: null, unheard: unheard(reason) });
  else showAttempt({ ...attempt, kept, reason });
}

/** The lesson's best attempt again, for a child who comes back. */
export function showBest(): void {
  showAttempt({ ...lesson.best, kept: false, reason: null });
}

/** The stars were earned by the length: nobody knows which facts were told. */
const isByLength = ({ stars, total }: Attempt): boolean => stars > 0 && !total;

function showAttempt(shown: Shown): void {
  drawStars(shown.stars);
  setText('fb-head', headOf(shown));
  $('fb-length')?.toggleAttribute('hidden', !isByLength(shown));
  drawHall(shown.stars);
  drawFacts(shown.caught);
  drawMiss(shown);
  drawButtons(shown);
  show('s-feedback');
}

/** The heading of an attempt that nobody has heard, or "". */
function unheard(reason: Shown['reason']): string {
  if (reason === '') return W2().s.fb.head0no;
  return (reason && NOREC_HEAD[reason]) || '';
}

function headOf(shown: Shown): string {
  const { stars, reason, kept, told, total } = shown;
  const { fb } = W2().s;
  if (kept) return fb.bestKept;
  if (isByLength(shown)) return fb.headLen;
  // Three stars forgive a forgotten fact, but the stage's heading speaks of the whole story.
  if (stars === 3 && told < total && onStage()) return fb.head2;
  // Two stars are possible with less than half of the facts: «почти вся история» would not be true.
  if (stars === 2 && told < total / 2) return fb.head1;
  if (stars > 0) return [fb.head1, fb.head2, fb.head3][stars - 1]!;
  if (reason === null) return fb.head0;
  return unheard(reason) || fb.head0;
}

// ---------------------------------------------------------------- drawing

const FIRST_STAR = 350;
const NEXT_STAR = 420;
let starTimers: number[] = [];

/** Each star pops on its own note. */
function drawStars(stars: number): void {
  for (const timer of starTimers) clearTimeout(timer);
  const slots = Array.from($('stars-row')?.children || []);
  for (const slot of slots) slot.classList.remove('lit');
  $('stars-row')?.setAttribute('aria-label', `${stars} из 3`);
  starTimers = slots.slice(0, stars).map((slot, i) =>
    window.setTimeout(
      () => {
        slot.classList.add('lit');
        sndStar(i);
      },
      FIRST_STAR + NEXT_STAR * i,
    ),
  );
}

/** Who listened: the team in football; on the stage the hall with its applause. */
function drawHall(stars: number): void {
  const merry = stars > 0;
  const { icons, s } = W2();
  setHTML('fb-heroes', heroes(merry));
  setHTML('fb-pet', (merry ? icons.fbHappy : icons.fbHungry) || '');
  $('s-feedback')?.classList.toggle('merry', merry);
  const taste = merry ? [s.fb.taste1, s.fb.taste2, s.fb.taste3][stars - 1]! : '';
  setText('fb-taste', taste);
  $('fb-taste')?.toggleAttribute('hidden', !taste);
}

function drawFacts(told: string[]): void {
  const rows = told.map((fact) => {
    const row = document.createElement('li');
    row.innerHTML = W2().icons.factSvg || '';
    const text = document.createElement('span');
    text.textContent = unbroken(fact);
    row.append(text);
    return row;
  });
  setNodes('fb-caught', rows);
  $('fb-caught-block')?.toggleAttribute('hidden', !told.length);
}

const MOMENTS = ['момент', 'момента', 'моментов'] as const;

function drawMiss(shown: Shown): void {
  const { fb } = W2().s;
  const { stars, reason, told, total } = shown;
  const byLength = isByLength(shown);
  // How many more moments bring the next star.
  const n = rw3NextNeed(stars, told, total);
  const need = { n, w: rw3Pl(n, MOMENTS) };
  $('miss-card')?.toggleAttribute('hidden', stars === 3);
  let title = reason === null ? fb.miss0 : fb.miss0no;
  if (stars > 0) title = shown.unheard || (byLength ? fb.missLen : n > 1 ? rw3Fill(fb.missN, need) : fb.miss1);
  setText('miss-t', reason === 'consent' ? 'Позови родителя' : title);
  let next = stars > 0 && n < 2 ? fb.missCardA : rw3Fill(fb.missCardN, need);
  if (byLength) next = fb.missCardLen;
  // Without a score no fact is asked for, so «скажи это тоже» would point at nothing.
  else if (reason !== null) next = fb.missCardA0;
  setText('miss-a', next.replace('{prize}', prize(stars)));
  $('miss-a')?.toggleAttribute('hidden', reason === 'consent');
  setText('miss-q', missLine(shown));
}

/** The minutes that one more star would bring, in words; "" for none. */
function prize(stars: number): string {
  const more = lesson.paid ? 0 : minutesFor(stars + 1) - (stars && minutesFor(stars));
  return more ? ` и +${more} ${rw3Pl(more, ['минуту', 'минуты', 'минут'])}` : '';
}

function missLine(shown: Shown): string {
  const { stars, reason, told, total, hint } = shown;
  const { fb } = W2().s;
  const { title, missQ } = lesson.story;
  if (reason !== null) return reason ? NOREC_TXT[reason].replace('{t}', () => title) : fb.missHint;
  if (isByLength(shown)) return WHOLE;
  const counts = { n: told, m: total };
  if (stars === 0) return rw3Fill(fb.factLine0, counts);
  const where = hint ? HINT_POS[hint] : missQ;
  return rw3Fill(fb.factLine, counts) + (where && told < total ? `. ${where}` : '');
}

function drawButtons({ stars, reason }: Shown): void {
  const { fb } = W2().s;
  const retry = $('btn-retry');
  $('btn-reward')?.toggleAttribute('hidden', stars === 0);
  setText('btn-reward', fb.rewardBtn);
  if (!retry) return;
  const alone = reason === 'consent';
  $('btn-call-parent')?.toggleAttribute('hidden', !alone);
  retry.className = stars === 0 && !alone ? 'go' : 'soft';
  retry.textContent = stars === 0 ? fb.miss0no : fb.retryBtn;
  retry.hidden = stars === 3;
}

export function wireFeedback(retell: () => void): void {
  onTap('btn-reward', takeReward);
  onTap('btn-call-parent', () => {
    tapSound();
    callParent(retell);
  });
  onTap('btn-retry', () => {
    tapSound();
    retell();
  });
}
