// The home screen's own buttons. What each card shows is drawn by the rooms it leads to.

import { rw3ShowSquad } from '../career/squad/squad';
import { stopInstruction } from '../shell/narrator';
import { $, onTap, show } from '../shell/page';
import { saveState, state } from '../shell/record/state';
import { ensureAudio, sndClick, tapSound } from '../shell/sound';
import './home.css';

/** The switch shows the current setting from the start on. */
export function renderSound(): void {
  $('ic-snd-on')?.toggleAttribute('hidden', !state.sound);
  $('ic-snd-off')?.toggleAttribute('hidden', state.sound);
  $('btn-sound')?.setAttribute('aria-pressed', String(state.sound));
}

function switchSound(): void {
  ensureAudio();
  state.sound = !state.sound;
  if (!state.sound) stopInstruction();
  renderSound();
  saveState();
  sndClick();
}

export function wireHome(): void {
  renderSound();
  onTap('btn-sound', switchSound);
  onTap('btn-career', () => {
    tapSound();
    rw3ShowSquad();
  });
  onTap('btn-parent', () => {
    tapSound();
    show('s-parent');
  });
}
