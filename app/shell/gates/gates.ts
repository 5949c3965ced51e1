// What stands between a first start and the home screen: the greeting with the choice of a world, then the parent's
// consent. Without it nothing recorded leaves the device.

import type { World } from '../../../shared/child-state';
import { applyWaitingCode, followWaitingCode } from '../family/codes';
import { ensureFamily } from '../family/guest';
import { famRefreshStatus } from '../family/status';
import { native } from '../native';
import { $, activeScreen, closeLayer, onShow, onTap, openLayer, restart, setHTML } from '../page';
import { LS_KEY } from '../record/device';
import { saveState, state } from '../record/state';
import { readKey, writeKey } from '../record/storage';
import { pullServerState } from '../record/sync';
import { SKY } from '../scenes';
import { consentSync, famKey, publicSite } from '../server';
import { BALL100, FOOTBALL_ICONS, STAGE_ICONS } from '../skins/emblems';
import { ensureAudio, tapSound } from '../sound';
import { trackEvent } from '../usage';
import { openNickname } from './nickname';
import { KIDS, LISTEN, TELL } from './pictures';
import './gates.css';

/** The phone app asks for its microphone permission now, while the parent is here. */
export function askMicAfterConsent(): void {
  native('askMic');
}

/** Must be called before the first save: a child counts as new while no record is stored. `redraw` draws the page in
 *  the world that a new child has chosen. */
export function wireGates(redraw: () => void): void {
  const welcome = $('welcome-gate');
  const consent = $('consent-gate');
  if (!welcome || !consent) return;
  const greeted = readKey('zw_welcome') === '1';
  wireWelcome(welcome, !readKey('zw_world_seen') && !readKey(LS_KEY), redraw);
  wireConsent(consent);
  if (!greeted) openLayer('welcome-gate');
  if (consentSync() !== '1') {
    if (greeted) openLayer('consent-gate');
    return;
  }
  consent.remove();
  // Only at home: a QR code may have opened the parents' screen to connect another child, and a nickname typed now
  // would pass for that child's.
  if (greeted) setTimeout(() => activeScreen() === 's-home' && openNickname(), 500);
}

function wireWelcome(gate: HTMLElement, newChild: boolean, redraw: () => void): void {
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
      // The choice may be out of sight, and a screen reader sees nothing shake.
      choice?.scrollIntoView({ block: 'center' });
      $('ww-football')?.focus({ preventScroll: true });
      return;
    }
    tapSound();
    writeKey('zw_welcome', '1');
    if (picked) {
      chooseWorld(picked);
      redraw();
    }
    closeLayer('welcome-gate');
    gate.remove();
    if (consentSync() !== '1') openLayer('consent-gate');
  });
}

function chooseWorld(world: World): void {
  state.world = world;
  writeKey('zw_world_seen', '1');
  trackEvent('world_chosen', { world });
  saveState();
}

const nothing = (): unknown => undefined;
/** What goes on once the parent has agreed. */
let agreed = nothing;

/** A lesson that lacks the consent asks for it on the spot. */
export function callParent(then: typeof agreed): void {
  agreed = then;
  openLayer('consent-gate');
}

/** The nickname is asked for later, at home: the waiting code may bring a child who already has one. */
let isNicknameDue = false;

function wireConsent(gate: HTMLElement): void {
  onShow((id) => {
    if (id !== 's-home' || !isNicknameDue) return;
    isNicknameDue = false;
    openNickname();
  });
  onTap('btn-consent', async () => {
    ensureAudio();
    writeKey('zw_consent', '1');
    askMicAfterConsent();
    closeLayer('consent-gate');
    gate.remove();
    agreed();
    // Don't wait for the server's answer here: the child already sees the home screen, and would tap there meanwhile.
    if (followWaitingCode()) isNicknameDue = true;
    else openNickname();
    // After a reset the device still has its key, and the server the child's record.
    if (famKey()) void pullServerState();
    else await ensureFamily();
    void famRefreshStatus();
    applyWaitingCode();
  });
  onTap('btn-consent-later', () => {
    writeKey('zw_consent', 'skip');
    agreed = nothing;
    closeLayer('consent-gate');
    openNickname();
  });
}

/** The gates' pictures, and their links to the public site. */
export function drawEmblems(): void {
  setHTML('ic-ball', BALL100);
  setHTML('ww-mic', STAGE_ICONS.ctaBall);
  setHTML('welcome-scene', SKY);
  setHTML('step-listen', LISTEN);
  setHTML('step-tell', TELL);
  setHTML('step-win', FOOTBALL_ICONS.starSlot);
  for (const place of Array.from(document.querySelectorAll('.gate .kids'))) place.innerHTML = KIDS;
  for (const link of Array.from(document.querySelectorAll<HTMLAnchorElement>('a[data-site]'))) {
    const aim = () => {
      link.href = publicSite() + link.dataset.site;
    };
    aim();
    link.addEventListener('click', aim); // a parent may have corrected the server's address
  }
}
