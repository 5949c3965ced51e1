// The press conference: two questions that the child answers aloud. Nothing is recorded or sent; the microphone is
// only held open while the child speaks.

import { rw3Esc } from '../../../shared/text';
import { mainButton } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { rw3Crest, rw3Me } from '../../rewards/crest';
import { RW3_ICON } from '../../rewards/icons';
import { backdrop, supporters } from '../../rewards/scenes';
import { words } from '../../rewards/words';
import { closeMicrophone, type Microphone, openMicrophone } from '../../shell/capture';
import { stopInstruction } from '../../shell/narrator';
import { $, setHTML, setText, show } from '../../shell/page';
import { onStage, saveState } from '../../shell/record/state';
import { sndStar } from '../../shell/sound';
import { lineId, rw3Line } from '../voice';
import { rw3RitualClub } from './offers';
import { reporters } from './scenes';

/** An answer being spoken. */
interface Answer {
  /** Ends it after 12 seconds. */
  t: number;
  /** The open microphone; null while the permission is asked for and on devices without one. */
  microphone: Microphone | null;
}
let RW3_MIC: Answer | null = null;

const ANSWER_MS = 12_000;
const QUESTIONS = 2;

export function rw3PressHTML(): string {
  const { press: t, say } = rw3T();
  const club = rw3RitualClub();
  const q = rw3().ritual?.q ?? 0;
  const asking = q < QUESTIONS;
  const question = words([t.q1, t.q2][q] ?? say[lineId('26')] ?? '', { club });
  const badge = onStage() ? rw3Me(46) : rw3Crest(club, 42);
  const eyebrow = `<p class="tag">${words(t.eyebrow, { club })}</p>`;
  return `${backdrop(eyebrow + reporters(!asking), 29)}
<section class="card bubble"><p class="row">${badge}<span class="tag">${words(t.qn, { n: Math.min(QUESTIONS, q + 1) })}</span></p><h2>${question}</h2></section>
${
  asking
    ? `<div class="spoken"><button id="rw3-mic" data-rw3="mic" aria-label="${rw3Esc(t.micAria)}" aria-pressed="false">${RW3_ICON.mic}</button><div id="rw3-wave" aria-hidden="true" hidden><i></i><i></i><i></i><i></i><i></i></div><p id="rw3-mic-note" role="status">${rw3Esc(t.note)}</p></div>`
    : supporters(club)
}
${mainButton('contract', t.go, asking ? 'disabled' : '')}`;
}

export function rw3ShowPress(): void {
  setHTML('s-press', rw3PressHTML());
  // Only the voice is wanted, not the line's markup: the question already stands on the screen.
  const q = rw3().ritual?.q ?? 0;
  if (q < QUESTIONS) rw3Line(lineId(q ? '25' : '24'));
  show('s-press');
}

/** Starts the answer; the second tap ends it. */
export function rw3Mic(button: HTMLElement): void {
  if (!rw3().ritual) return;
  if (RW3_MIC) {
    rw3MicStop();
    return;
  }
  // The narrator doesn't talk over the child.
  stopInstruction();
  button.setAttribute('aria-pressed', 'true');
  $('rw3-wave')?.removeAttribute('hidden');
  setText('rw3-mic-note', rw3T().press.listening);
  const answer: Answer = { t: window.setTimeout(rw3MicStop, ANSWER_MS), microphone: null };
  RW3_MIC = answer;
  void openMicrophone().then((microphone) => {
    // A permission that comes after the answer has ended must not keep the microphone open.
    if (RW3_MIC === answer) answer.microphone = microphone;
    else closeMicrophone(microphone);
  });
}

/** Forgets the running answer and closes its microphone. */
export function dropAnswer(): boolean {
  if (!RW3_MIC) return false;
  clearTimeout(RW3_MIC.t);
  closeMicrophone(RW3_MIC.microphone);
  RW3_MIC = null;
  return true;
}

export function rw3MicStop(): void {
  const { ritual } = rw3();
  if (!dropAnswer() || !ritual) return;
  ritual.q++;
  saveState();
  sndStar(1);
  rw3ShowPress();
}
