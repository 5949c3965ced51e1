// Before play: the game's icon, what there is to win, the hand that shows how, and 3-2-1.
import './intro.css';
import { sleep } from '../../../shared/time';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { meritText } from '../merit';
import { painted } from '../shell/assets';
import type { Run } from '../shell/types';
import { box, el, pic } from '../ui';
import { util } from '../util';
import { HAND_MS, hideHand, loadHand, showHand } from './hand';
import { layers, open } from './layers';
import { goldFlash } from './words';

const BEAT_MS = 560;
const BOT_BEAT_MS = 420;
/** After so many intros of a game the child knows the gesture. */
const HAND_TIMES = 3;

/** The child can't see the intro: the page is hidden or paused. The synthetic player also plays on a hidden page. */
const unseen = (run: Run) => run.paused || (document.hidden && !G3.params.bot);

const chip = (src: string, text?: string, className = '') =>
  box(`goal-chip ${className}`, pic(src), text ? el('span', 'num', text) : null);

function recordChip(run: Run): HTMLElement | null {
  const { def, round } = run;
  if (round.legend) return chip(COMMON.legend, round.legend.best ? `${round.legend.best} %` : '—', 'is-record');
  if (def.recordKey && round.mode === 'base') {
    const best = G3.shell.keyRec(run)?.best;
    return chip(COMMON.crown, best ? util.fmt(best) : 'новый', 'is-record');
  }
  return round.record > 0 ? chip(COMMON.crown, util.fmt(round.record), 'is-record') : null;
}

/** What there is to win in this round, in pictures. */
function goals(run: Run): HTMLElement {
  const { round, def } = run;
  if (round.mode === 'train') return box('intro-goals', chip(COMMON.trainFor(G3.world!.id), '', 'is-large'));
  if (round.trial) {
    const conds = round.trial.conds.slice(0, 3);
    return box('intro-goals', ...conds.map((cond) => chip(cond.icon || COMMON.spark, '', 'is-large')));
  }
  const { bronze, silver, gold } = G3.shell.thresholds(def, round);
  return box(
    'intro-goals',
    ...[bronze, silver, gold].map((points, i) => chip(COMMON.medal[i + 1]!, meritText(run, points))),
    recordChip(run),
    round.ghost && chip(COMMON.unlock.ghost!, util.fmt(round.ghost.best || 0)),
  );
}

/** The round has been left, or its game has failed. */
const isOver = (run: Run) => G3.run !== run || run.phase !== 'intro';

/** Waits for the game's pictures; its icon and a turning ring show if that takes a while. False if they don't come. */
async function complete(run: Run, icon: HTMLElement): Promise<boolean> {
  const show = setTimeout(() => {
    icon.classList.remove('is-gone');
    icon.classList.add('is-loading');
  }, 100);
  const playable = await painted(run.inst);
  clearTimeout(show);
  return playable;
}

/** 3-2-1, from the start again when the page was hidden or paused meanwhile: play must not begin unseen. */
async function countdown(run: Run, root: HTMLElement): Promise<void> {
  while (unseen(run) && !isOver(run)) await sleep(100);
  for (const [i, n] of [3, 2, 1].entries()) {
    if (isOver(run)) return;
    if (i === 0) G3.voice.count();
    root.textContent = '';
    root.append(el('b', 'intro-count num', n));
    G3.audio.play('count', { pitch: i * 2 });
    await sleep(n > 1 && G3.params.bot ? BOT_BEAT_MS : BEAT_MS);
    if (unseen(run)) return countdown(run, root);
  }
}

export function intro(run: Run): Promise<void> {
  const { meta, params, audio, voice, juice } = G3;
  const icon = box(`intro-icon ${run.round.gold ? 'is-below-sign' : ''}`, pic(run.icon));
  const root = open(box('intro', icon));
  const strip = open(goals(run));
  // The child may already have asked for the pause screen.
  layers.over.prepend(root, strip);
  let counting = false;
  let pictures: Promise<boolean> | null = null;
  const later = (ms: number, act: () => void) => setTimeout(() => counting || isOver(run) || act(), ms);

  hideHand();
  audio.play('whoosh', { vol: 0.7 });
  voice.intro(run);
  if (run.round.gold) later(250, goldFlash);

  return new Promise((resolve) => {
    async function count() {
      if (counting) return;
      counting = true;
      hideHand();
      pictures ??= complete(run, icon);
      const playable = await pictures;
      if (isOver(run)) return;
      if (!playable) {
        G3.shell.postpone(run);
        return;
      }
      root.textContent = '';
      root.classList.add('is-counting');
      await countdown(run, root);
      root.remove();
      strip.remove();
      if (isOver(run)) return;
      audio.play('go');
      juice.flash('#fff', 120, 0.35);
      meta.markIntro(run.def.id);
      resolve();
    }

    root.addEventListener('pointerdown', () => {
      audio.resume();
      count();
    });
    const known = params.nointro || meta.introSeen(run.def.id) >= HAND_TIMES;
    const demo = run.inst.ghost?.();
    if (demo && !known) {
      loadHand();
      later(900, async () => {
        // What the hand points at must be there to be seen.
        pictures = complete(run, icon);
        const playable = await pictures;
        if (counting || isOver(run)) return;
        if (!playable) {
          count();
          return;
        }
        icon.classList.add('is-gone');
        showHand(demo);
        later(HAND_MS, count);
      });
    } else later(known ? 600 : 1000, count);
  });
}
