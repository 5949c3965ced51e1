// All buttons of the reward screens: `data-rw3` names what a tap does.

import type { Dream } from '../shared/child-state';
import { rw3CardStory } from './career/card-stories';
import { rw3ShowFinal } from './career/final/final';
import { renderCareer } from './career/panel/panel';
import { rw3ShowContract } from './career/ritual/contract';
import { rw3Offer } from './career/ritual/offers';
import { rw3Sign } from './career/ritual/present';
import { dropAnswer, rw3Mic, rw3ShowPress } from './career/ritual/press';
import { rw3ShowWindow } from './career/ritual/window';
import { closeSheet } from './career/sheet';
import { rw3AskBuy, rw3DoBuy, rw3DreamSheet, rw3ShowShop } from './career/shop/shop';
import { rw3OpenCard } from './career/squad/card';
import { rw3ShowSquad } from './career/squad/squad';
import { foldTable, rw3ShowTable } from './career/table/table';
import { rw3ShowTrophies } from './career/trophies/trophies';
import { rw3EnterCardStory } from './lessons/card-story';
import { activateDue } from './lessons/library';
import { enterRetell } from './lessons/retell/retell';
import { initSchedule } from './lessons/schedule';
import { rw3 } from './rewards/bound';
import { wirePictures } from './rewards/crest';
import { RW3_SHOP } from './rules/careers/catalogue';
import { FIRST_LOOK, FIRST_NUMBER } from './rules/careers/tables';
import { renderAlbum } from './shell/album/album';
import { leaveLesson, lesson } from './shell/lesson';
import { activeScreen, onShow, show, tapTooSoon } from './shell/page';
import { petCelebrate, renderPet } from './shell/pet/pet';
import { onStage, saveState, state } from './shell/record/state';
import { ensureAudio, sndClick, sndCoin, tapSound } from './shell/sound';
import { renderChallenge } from './shell/wallet/wallet';
import './rewards/rewards.css';
import './career/career.css';

/** Closes the lesson and goes home; a transfer window that the lesson has opened comes first. */
export function rw3Home(): void {
  tapSound();
  const rewarded = !!lesson.paid;
  if (rewarded) leaveLesson();
  initSchedule();
  renderChallenge();
  renderCareer();
  if (rewarded) {
    if (onStage()) {
      renderPet();
      petCelebrate();
    }
    activateDue();
  }
  if (rewarded && rw3().window) afterSeason();
  else show('s-home');
}

/** The season's ceremony comes before the transfer window, until the child has gone on from it. */
function afterSeason(): void {
  const { seen, season } = rw3();
  if (activeScreen() === 's-final' && seen.final !== season.n) {
    seen.final = season.n;
    saveState();
  }
  if (seen.final === season.n) rw3ShowWindow();
  else rw3ShowFinal();
}

type Action = (button: HTMLElement) => void;

/** An action that begins with the click sound. */
const click =
  (act: Action): Action =>
  (button) => {
    sndClick();
    act(button);
  };

/** Begins the ceremony: a chosen offer, or null for staying. */
function startRitual(idx: number | null): void {
  const rw = rw3();
  rw.ritual = { idx, q: idx === null ? 2 : 0, number: rw.num || FIRST_NUMBER, look: rw.look || FIRST_LOOK };
  saveState();
}

/** Only the marks change: drawing the contract anew would wipe the signature. */
function press(button: HTMLElement): void {
  for (const other of Array.from(button.parentElement?.children ?? [])) {
    other.setAttribute('aria-pressed', String(other === button));
  }
}

function setDream({ dataset }: HTMLElement): void {
  const own = rw3().dream?.[state.world];
  const field = dataset.k as keyof Dream | undefined;
  if (!own || !field || !(field in own)) return;
  sndClick();
  own[field] = dataset.v ?? '';
  saveState();
  rw3DreamSheet();
  if (activeScreen() === 's-shop') rw3ShowShop();
}

const ACTIONS: ReadonlyMap<string, Action> = new Map(
  Object.entries<Action>({
    home: () => {
      if (lesson.paid) {
        rw3Home();
        return;
      }
      sndClick();
      renderCareer();
      show('s-home');
    },
    done: rw3Home,
    table: click(({ id }) => rw3ShowTable(id === 'rw3-match-cta' ? 'match' : 'home')),
    full: click(foldTable),
    final: click(rw3ShowFinal),
    window: click(afterSeason),
    trophies: click(rw3ShowTrophies),
    squad: click(rw3ShowSquad),
    album: click(() => {
      renderAlbum();
      show('s-album');
    }),
    again: click(enterRetell),
    offer: ({ dataset }) => {
      sndCoin();
      const idx = Number(dataset.i);
      startRitual(idx);
      if (rw3Offer(state.world, idx)?.keep) rw3Sign();
      else rw3ShowPress();
    },
    stay: click(() => {
      startRitual(null);
      rw3ShowContract();
    }),
    mic: rw3Mic,
    contract: click(rw3ShowContract),
    num: click((button) => {
      const { ritual } = rw3();
      if (!ritual) return;
      ritual.number = Number(button.dataset.v);
      press(button);
    }),
    look: click((button) => {
      const { ritual } = rw3();
      if (!ritual) return;
      ritual.look = button.dataset.v;
      press(button);
    }),
    signed: (button) => {
      if (!(button as HTMLButtonElement).disabled) rw3Sign();
    },
    'sheet-close': closeSheet,
    shop: click(rw3ShowShop),
    buy: click(({ dataset }) => rw3AskBuy(dataset.id ?? '')),
    pick: click(({ dataset }) => {
      const item = RW3_SHOP[state.world].find(({ cat }) => cat === 'pick');
      if (item) rw3AskBuy(item.id, dataset.card);
    }),
    'buy-ok': ({ dataset }) => rw3DoBuy(dataset.id ?? '', dataset.card),
    dream: click(rw3DreamSheet),
    'dream-set': setDream,
    cel: click(({ dataset }) => {
      const rw = rw3();
      rw.cel = { ...rw.cel, [state.world]: dataset.id };
      saveState();
      rw3ShowShop();
    }),
    'card-retell': (button) => {
      const story = rw3CardStory(button.dataset.card ?? '');
      if (!story) return;
      sndClick();
      closeSheet();
      rw3EnterCardStory(story);
    },
  }),
);

function onClick(event: MouseEvent): void {
  const target = event.target as Element;
  if (target.id === 'rw3-sheet') closeSheet();

  const card = target.closest<HTMLElement>('[data-rw3-card]');
  if (card) {
    tapSound();
    rw3OpenCard(card.dataset.rw3Card ?? '');
  }
  const button = target.closest<HTMLElement>('[data-rw3]');
  if (!button || (tapTooSoon(button) && !button.closest('#rw3-sheet'))) return;
  const act = ACTIONS.get(button.dataset.rw3 ?? '');
  if (!act) return;
  ensureAudio();
  act(button);
}

export function wireRewards(): void {
  document.addEventListener('click', onClick);
  wirePictures();
  // The microphone of the press conference never outlives its screen.
  onShow((id) => {
    if (id !== 's-press') dropAnswer();
  });
  // If the app was closed during a transfer window, it goes on from there.
  setTimeout(() => {
    if (state.rw3?.window && activeScreen() === 's-home') afterSeason();
  }, 800);
}
