// What stands between a first start and the home screen: the greeting with the choice of a world, then the parent's
// consent. Without it nothing recorded leaves the device.

import type { World } from '../../../shared/child-state';
import { trackEvent } from '../events';
import { applyWaitingCode, createGuest, logConsent } from '../family/family';
import { native } from '../native';
import { $, onTap, restart, setHTML } from '../page';
import { consentSync, famKey } from '../server';
import { BALL100, SC_MIC100 } from '../skins/emblems';
import { redrawWorld } from '../skins/world';
import { ensureAudio, tapSound } from '../sound';
import { saveState, state } from '../state';
import { readKey, writeKey } from '../storage';
import { LS_KEY } from '../sync';
import { openNickname } from './nickname';
import './gates.css';

export { consentSync } from '../server';
export { logConsent } from '../family/family';

/** The phone app asks for its microphone permission now, while the parent is here. */
export function askMicAfterConsent(): void {
  native('askMic');
}

const openConsent = (): void => {
  const gate = $('consent-gate');
  if (gate) gate.hidden = false;
};

/** Before the first save: a stored record is what tells a known child from a new one. */
export function wireGates(): void {
  const welcome = $('welcome-gate');
  const consent = $('consent-gate');
  if (!welcome || !consent) return;
  const greeted = readKey('zw_welcome') === '1';
  wireWelcome(welcome, !readKey('zw_world_seen') && !readKey(LS_KEY));
  wireConsent(consent);
  if (!greeted) welcome.hidden = false;
  if (consentSync() !== '1') {
    if (greeted) openConsent();
    return;
  }
  consent.remove();
  if (greeted) setTimeout(openNickname, 500);
}

function wireWelcome(gate: HTMLElement, newChild: boolean): void {
  const cards: [id: string, world: World][] = [
    ['ww-football', 'football'],
    ['ww-rivodezod', 'rivodezod'],
  ];
  const choice = $('welcome-worlds');
  if (choice) choice.hidden = !newChild;
  let picked: World | null = null;
  for (const [id, world] of cards) {
    onTap(id, () => {
      tapSound();
      picked = world;
      for (const [other] of cards) {
        $(other)?.classList.toggle('picked', other === id);
        $(other)?.setAttribute('aria-pressed', String(other === id));
      }
    });
  }
  onTap('btn-welcome-play', () => {
    if (newChild && !picked) {
      if (choice) restart(choice, 'shake');
      return;
    }
    tapSound();
    writeKey('zw_welcome', '1');
    if (picked) chooseWorld(picked);
    gate.remove();
    if (consentSync() !== '1') openConsent();
  });
}

function chooseWorld(world: World): void {
  state.world = world;
  writeKey('zw_world_seen', '1');
  trackEvent('world_chosen', { world });
  saveState();
  redrawWorld();
}

function wireConsent(gate: HTMLElement): void {
  onTap('btn-consent', async () => {
    ensureAudio();
    writeKey('zw_consent', '1');
    askMicAfterConsent();
    gate.remove();
    if (!famKey()) {
      await createGuest();
      void logConsent();
    }
    openNickname();
    applyWaitingCode();
  });
  onTap('btn-consent-later', () => {
    writeKey('zw_consent', 'skip');
    gate.hidden = true;
    openNickname();
  });
}

/** The gates' pictures: the ball everywhere, the microphone on the stage's card. */
export function drawEmblems(): void {
  setHTML('ic-ball', BALL100);
  setHTML('ww-mic', SC_MIC100);
}
