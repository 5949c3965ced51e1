// What was heard: 0 to 3 stars, the facts told, and a hint for the next attempt, or the plain reason why nothing counts.

import './feedback.css';
import { rw3Fill } from '../../../shared/text';
import type { Score } from '../../../shared/wire';
import { RW3S, rw3Attempt } from '../../career/lesson';
import { $, onTap, setHTML, setNodes, setText, show } from '../../shell/page';
import { W2 } from '../../shell/skins/skins';
import { sndStar, tapSound } from '../../shell/sound';
import { state } from '../../shell/state';
import { ACTIVE } from '../active';
import { setAlbumSid } from '../lesson';
import { heroes } from '../scenes';
import { type NoScore, takeNoRec } from '../upload';
import { HINT_POS, NOREC_HEAD, NOREC_TXT, RETOLD_AMISS } from './reasons';

interface Attempt {
  stars: number;
  told: string[];
  missed: string[];
  /** Number of the story's facts. */
  total: number;
  /** The score counts facts; an attempt replaced by a better one counts as scored too. */
  scored: boolean;
  /** Why an unscored attempt has no score, "" when unknown. */
  reason: NoScore | '';
  /** A better attempt of this lesson is shown instead. */
  kept: boolean;
}

/** Closes one attempt; the lesson's best one stands. */
export function showFeedback(score: Score | null): void {
  state.attempts++;
  const attempt = keepBest(takeAttempt(score));
  state.sessionStars = attempt.stars;
  drawStars(attempt.stars);
  setText('fb-head', headOf(attempt));
  drawHall(attempt.stars);
  drawFacts(attempt.told);
  drawMiss(attempt, score);
  drawButtons(attempt.stars);
  show('s-feedback');
}

function takeAttempt(score: Score | null): Attempt {
  const facts = score?.facts_detail;
  const scored = !!facts;
  setAlbumSid(scored ? ACTIVE.id : '');
  const pending = takeNoRec();
  if (!facts) {
    return { stars: 0, told: [], total: ACTIVE.facts?.length || 0, scored, reason: pending, kept: false, missed: [] };
  }
  return {
    stars: score?.stars || 0,
    told: facts.filter((f) => f.ok).map((f) => f.fact),
    missed: facts.filter((f) => !f.ok).map((f) => f.fact),
    total: facts.length,
    scored,
    reason: '',
    kept: false,
  };
}

function keepBest(attempt: Attempt): Attempt {
  const kept = rw3Attempt(ACTIVE.id || '', attempt.stars, attempt.told, attempt.total, attempt.missed);
  if (RW3S.stars >= 1 && RW3S.total) setAlbumSid(RW3S.key);
  return kept ? { ...attempt, stars: RW3S.stars, told: RW3S.caught, total: RW3S.total, scored: true, kept } : attempt;
}

function headOf({ stars, scored, reason, kept }: Attempt): string {
  const { fb } = W2().s;
  if (kept) return fb.bestKept;
  if (stars > 0) return [fb.head1, fb.head2, fb.head3][stars - 1]!;
  if (scored) return fb.head0;
  return reason ? NOREC_HEAD[reason] || fb.head0 : fb.head0no;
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
    text.textContent = fact;
    row.append(text);
    return row;
  });
  setNodes('fb-caught', rows);
  $('fb-caught-block')?.toggleAttribute('hidden', !told.length);
}

function drawMiss({ stars, told, total, scored, reason }: Attempt, score: Score | null): void {
  const { fb } = W2().s;
  $('miss-card')?.toggleAttribute('hidden', stars === 3);
  setText('miss-t', stars > 0 ? fb.miss1 : scored ? fb.miss0 : fb.miss0no);
  setText('miss-a', !scored && RETOLD_AMISS.includes(reason) ? fb.missCardA0 : fb.missCardA);
  setText('miss-q', missLine());

  function missLine(): string {
    const counts = { n: told.length, m: total };
    if (stars === 0 && !scored) return reason ? NOREC_TXT[reason].replace('{t}', () => ACTIVE.title) : fb.missHint;
    if (stars === 0) return rw3Fill(fb.factLine0, counts);
    if (!score) return ACTIVE.missQ || '';
    const hint = (score.hint_pos && HINT_POS[score.hint_pos]) || ACTIVE.missQ;
    return rw3Fill(fb.factLine, counts) + (hint && told.length < total ? `. ${hint}` : '');
  }
}

function drawButtons(stars: number): void {
  const { fb } = W2().s;
  const retry = $('btn-retry');
  $('btn-reward')?.toggleAttribute('hidden', stars === 0);
  setText('btn-reward', fb.rewardBtn);
  if (!retry) return;
  retry.className = stars === 0 ? 'go' : 'soft';
  retry.textContent = stars === 0 ? fb.miss0no : fb.retryBtn;
  retry.hidden = stars === 3;
}

export function wireFeedback(retell: () => void): void {
  onTap('btn-retry', () => {
    tapSound();
    retell();
  });
}
