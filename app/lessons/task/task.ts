// The task of the day: read the problem aloud, say what is known, say a plan, then solve it.

import './task.css';
import { rw3Pl } from '../../../shared/text';
import type { RecordingKind } from '../../../shared/wire';
import type { Problem } from '../../content/types';
import { finishLesson, lesson, startLesson } from '../../shell/lesson';
import { $, onTap, setHTML, setText, show } from '../../shell/page';
import { PET_FORMS } from '../../shell/pet/pet';
import { childGrade, state } from '../../shell/record/state';
import { W2 } from '../../shell/skins/skins';
import { ensureAudio, sndClick, sndKick, sndStar, tapSound } from '../../shell/sound';
import { confetti } from '../../shell/wallet/wallet';
import { type Speech, startRecording, tapRecord } from '../recording';
import { takeReward } from '../reward';
import { audience } from '../scenes';
import { sendRecording } from '../upload';
import { nextProblem, operationsOf, solvedFor, typedNumber } from './problem';

/** The recorded steps. `taskStep` is 2 * i before step `i`, 2 * i + 1 while it is recorded, and 6 for the answer. */
const STEPS: { ball: string; kind: RecordingKind; caption: string; done: string; next: string }[] = [
  {
    ball: 'btn-taskball',
    kind: 'task-read',
    caption: 'task-step',
    done: 'Шаг 1 · Условие прочитано!',
    next: 'task-step2',
  },
  {
    ball: 'btn-taskball2',
    kind: 'task-retell',
    caption: 'task-step2-t',
    done: 'Шаг 2 · Условие пересказано!',
    next: 'task-step2b',
  },
  {
    ball: 'btn-taskball3',
    kind: 'task-plan',
    caption: 'task-step2b-t',
    done: 'Шаг 3 · План готов!',
    next: 'task-step3',
  },
];

let taskStep = 0;

export function problemForLesson(): { p: Problem; tier: number } {
  return nextProblem(solvedFor(state.taskPos, childGrade()), childGrade(), state.world);
}

export function enterTask(custom?: Problem): void {
  taskStep = 0;
  startLesson('task');
  const { p, tier } = custom ? { p: custom, tier: 0 } : problemForLesson();
  lesson.problem = p;
  setText('task-text', p.t);
  setText('task-level', levelLabel(tier));
  const operations = operationsOf(p);
  setText('task-operations', `${operations} ${rw3Pl(operations, ['действие', 'действия', 'действий'])}`);
  $('task-operations')!.hidden = !operations;
  const { task } = W2().s;
  for (const [i, words] of [task.step1, task.step2, task.step3].entries()) {
    setText(STEPS[i]!.caption, words);
    $(STEPS[i]!.next)?.setAttribute('hidden', '');
  }
  markDone();
  setText('task-verdict', '');
  $('task-result')?.setAttribute('hidden', '');
  $('task-step3')?.classList.remove('over');
  setHTML('task-friends', audience());
  show('s-task');
}

function levelLabel(tier: number): string {
  if (!tier) return 'Домашка из тетради';
  return W2()
    .s.task.lvlTier.replace('{n}', String(tier))
    .replace('{имя}', PET_FORMS[tier - 1] || '');
}

// ---------------------------------------------------------------- the three recorded steps

function tapStep(i: number): void {
  if (Math.floor(taskStep / 2) === i) tapRecord(() => taskRecStart(i));
}

export function taskRecStart(i: number): void {
  taskStep++;
  void startRecording({
    screen: 's-task',
    button: STEPS[i]!.ball,
    clock: 'task-timer',
    begun: sndKick,
    told: (speech) => taskRecStop(i, speech),
    // The child can record the step again.
    left: () => taskStep--,
  });
}

export function taskRecStop(i: number, { dur, audio }: Speech): void {
  const { kind, caption, done, next } = STEPS[i]!;
  taskStep++;
  setText(caption, done);
  $(next)?.removeAttribute('hidden');
  $(next)?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  markDone();
  void audio.then((said) => said && sendRecording(said, { kind, dur: Math.max(1, dur), attempts: 0 }));
}

/** Steps behind the child carry a tick; the one in front keeps its ball. */
function markDone(): void {
  for (const [i, { ball }] of STEPS.entries()) {
    $(ball)
      ?.closest('.step')
      ?.classList.toggle('done', taskStep >= 2 * i + 2);
  }
}

// ---------------------------------------------------------------- the answer

function checkAnswer(): void {
  const { ev } = W2().s;
  const hinted = !!$('task-verdict')?.textContent;
  if (typedNumber($<HTMLInputElement>('task-answer')?.value || '') === lesson.problem!.a) {
    finishLesson(3, ev.task3);
    showSolution();
    confetti();
    sndStar(2);
  } else if (!hinted) {
    setText('task-verdict', 'Почти! Перечитай ещё раз: что нужно найти?');
    $('task-verdict')?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    sndClick();
  } else {
    finishLesson(2, ev.task);
    showSolution();
  }
}

function showSolution(): void {
  const { task } = W2().s;
  const { stars } = lesson.best;
  const { s } = lesson.problem!;
  setText('task-verdict', stars === 3 ? task.verdict3 : '');
  setText('task-result-cap', stars === 3 ? task.cap3 : task.cap2);
  // A solution in several lines begins under the word «Решение».
  setText('task-solution', `Решение:${s.includes('\n') ? '\n' : ' '}${s}`);
  for (const [i, slot] of Array.from($('task-stars')?.children || []).entries()) {
    slot.classList.toggle('lit', i < stars);
  }
  $('task-result')?.removeAttribute('hidden');
  $('task-step3')?.classList.add('over');
  $('task-result')?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
}

/** The solved problem again, for a child who comes back to its reward. */
export function showSolved(): void {
  taskStep = 2 * STEPS.length;
  for (const { caption, done, next } of STEPS) {
    setText(caption, done);
    $(next)?.removeAttribute('hidden');
  }
  markDone();
  showSolution();
}

export function wireTask(): void {
  for (const [i, { ball }] of STEPS.entries()) onTap(ball, () => tapStep(i));
  onTap('btn-task-check', () => {
    ensureAudio();
    checkAnswer();
  });
  // The phone's keyboard covers the button, so its own key stands in for it.
  $('task-answer')?.addEventListener('keydown', (event) => {
    if (event.key !== 'Enter') return;
    $('task-answer')?.blur();
    $('btn-task-check')?.click();
  });
  onTap('btn-task-reward', () => {
    tapSound();
    takeReward();
  });
}
