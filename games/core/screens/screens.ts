// The screens that are the same for all games. A screen that waits for the child resolves with
// one word, and the shell acts on it.
import { assign } from '../../../shared/values';
import './screens.css';
import { localDay } from '../../../shared/dates';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { conditions, meritText } from '../merit';
import { drawPosterFx, poster } from '../poster/poster';
import type { Screens } from '../shell/types';
import { box, button, el, pic, word } from '../ui';
import { util } from '../util';
import { replayButton, waysOn } from './buttons';
import { calibrate } from './calibrate';
import { drawGhost, ghostActive } from './hand';
import { intro } from './intro';
import { layers, open } from './layers';
import { mascot } from './mascot';
import { almost, banner, goldFlash, note, replayLabel } from './words';

const tap = () => G3.audio.play('tap');

/** How long the warning before leaving a round stands. */
const WARNING_MS = 4000;
/** How long hands play on after a pause has begun. */
const HANDS_OFF_MS = 1000;

/** Today as "26.12.2026". */
const today = () => localDay().split('-').reverse().join('.');

/** Says why there is no round now. The only way on is home. */
const noRound = (picture: string, title: string, text: string | null, host?: HTMLElement): Promise<'home'> =>
  new Promise((resolve) => {
    const home = () => {
      root.remove();
      resolve('home');
    };
    const lines = [el('h2', 'dim-title', title), text && el('p', 'dim-text', text)];
    const root = open(box('dim', pic(picture, 'dim-picture'), ...lines, waysOn(null, home)), host);
    G3.audio.play('almost', { vol: 0.6 });
  });

export const screens: Screens = {
  init(nodes) {
    assign(layers, nodes);
  },
  clearOverlay() {
    layers.over.textContent = '';
  },

  banner,
  almost,
  goldFlash,
  note,
  replayLabel,
  intro,
  drawGhost,
  ghostActive,
  mascot,
  calibrate,
  poster,
  drawPosterFx,

  /** The result in large, for somebody standing nearby. */
  show(run, award) {
    const { record } = award;
    const { trial, legend } = run.round;
    const best = legend ? `${run.result!.match ?? 0} %` : util.fmt(record.now);
    const card = box(
      `show-card is-medal-${award.medal}`,
      el('i', 'rays'),
      box('show-game', pic(run.icon), run.title),
      pic(COMMON.medal[award.medal] ?? COMMON.medal[0]!, 'show-medal'),
      trial
        ? conditions(trial, 'poster-conds', run.result!.conds)
        : el('b', 'show-score num', meritText(run, run.merit ?? award.score)),
      !trial && box('show-record', pic(COMMON.crown), record.beaten ? word('record') : el('span', 'num', best)),
      el('p', 'show-date', today()),
      button('round show-close', { text: '×', label: 'Закрыть', back: true, onTap: () => {} }),
    );
    card.addEventListener('click', () => {
      tap();
      card.remove();
    });
    open(card);
  },

  trainEnd: (run) =>
    new Promise((resolve) => {
      const root = open(box('dim', pic(run.icon, 'dim-icon'), el('h2', 'dim-title', word('train'))));
      const replay = replayButton(run, root);
      if (replay) root.append(replay);
      const next = { icon: COMMON.trainFor(G3.world!.id), text: word('next'), look: 'is-train' };
      root.append(
        waysOn(G3.meta.trainLeft() > 0 ? next : null, (choice) => {
          root.remove();
          resolve(choice);
        }),
      );
      G3.audio.play('transition', { vol: 0.6 });
    }),

  async noBudget(host) {
    const { total, dayDone = false } = G3.meta.budget();
    // There are rounds left, so the app hasn't answered: to ask for a story would be wrong.
    if (total) return noRound(COMMON.spark, word('noAnswer'), word('keptRound'), host);
    G3.voice.noBudget(dayDone);
    return dayDone
      ? noRound(COMMON.trophy, word('dayDone'), null, host)
      : noRound(COMMON.story, word('storyFirst'), null, host);
  },

  later: () => noRound(COMMON.spark, word('noPictures'), word('keptRound')),

  pause: ({ calibrate: rhythm, burns = true } = {}) =>
    new Promise((resolve) => {
      let warned = 0;
      const leave = (choice: 'resume' | 'home') => {
        clearTimeout(warned);
        tap();
        root.remove();
        resolve(choice);
      };
      const calm = () => {
        warned = 0;
        root.classList.remove('is-warned');
      };
      const play = button('pause-play', { icon: COMMON.play, label: 'Продолжить', onTap: () => leave('resume') });
      const home = button('pause-home', {
        icon: COMMON.home,
        label: 'Домой',
        back: true,
        onTap: () => {
          if (warned || !burns) {
            leave('home');
            return;
          }
          warned = window.setTimeout(calm, WARNING_MS);
          root.classList.add('is-warned');
          G3.audio.play('almost', { vol: 0.5 });
        },
      });
      home.dataset.once = ''; // of two quick taps only the first counts: the warning must be read
      const warning = box('pause-warning', pic(COMMON.burn), word('burn'));
      warning.setAttribute('role', 'status');
      const root = open(box('dim pause', box('pause-pair', play, home), warning));
      if (!rhythm) return;
      const onTap = () => {
        tap();
        calibrate();
      };
      const tune = button('soft pause-calibrate', { text: word('calibrate'), onTap });
      // It lies where notes are tapped, and the other hand may still be playing.
      setTimeout(() => root.append(tune), HANDS_OFF_MS);
    }),

  error(message) {
    // An error screen counts only while it is in the page: a cleared overlay takes it away.
    if (!layers.over || document.querySelector('#g3-app .error')) return;
    const { stage, loader } = G3.shell.nodes();
    // A launch that fails halfway leaves its loader turning.
    loader.hidden = true;
    const home = () => {
      root.remove();
      G3.shell.home();
    };
    const root = open(
      box(
        'dim error',
        el('i', 'error-badge num', '!'),
        el('h2', 'dim-title', 'Что-то сломалось'),
        G3.params.debug && el('pre', null, message),
        box('dim-buttons', button('go', { icon: COMMON.home, text: 'Домой', back: true, onTap: home })),
      ),
      stage.hidden ? layers.hubOver : layers.over,
    );
  },
};
