// The screen that ends a scored round: the card with the award, the buttons that lead on, and confetti over both.
import { assign } from '../../../shared/values';
import './poster.css';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { replayButton, waysOn } from '../screens/buttons';
import { open } from '../screens/layers';
import type { Screens } from '../shell/types';
import { box, button, el, word } from '../ui';
import { util } from '../util';
import { buildCard, type Card } from './card';
import { begin, complete, medalSpot, type Show } from './steps';

/** The medal takes the room that the lines leave, within these sizes. */
const MEDAL_PX = { least: 104, most: 232 };

/** The surface for the effects over the open poster, and its pixel ratio. */
let fxCanvas: { g: CanvasRenderingContext2D; dpr: number } | null = null;

/** Draws particles and pop-ups over the poster, in place of the scene below it. */
export const drawPosterFx: Screens['drawPosterFx'] = () => {
  if (!fxCanvas) return;
  const { g, dpr } = fxCanvas;
  g.setTransform(1, 0, 0, 1, 0, 0);
  g.clearRect(0, 0, g.canvas.width, g.canvas.height);
  g.setTransform(dpr, 0, 0, dpr, 0, 0);
  G3.juice.draw(g);
};

/** Where even the least medal has no room above the lines, it stands beside the score and only the lines scroll. */
function sizeMedal({ top, body }: Card): void {
  body.classList.remove('is-tight');
  top.style.fontSize = '0';
  const spare = body.parentElement!.clientHeight - body.offsetHeight;
  body.classList.toggle('is-tight', spare < MEDAL_PX.least);
  top.style.fontSize = `${util.clamp(spare, MEDAL_PX.least, MEDAL_PX.most)}px`;
}

export const poster: Screens['poster'] = (run, award) =>
  new Promise((resolve) => {
    const { audio, meta, screens } = G3;
    const card = buildCard(run, award);
    const rays = el('i', 'rays');
    const room = box('poster-room', card.body);
    const canvas = el('canvas', 'poster-fx') as HTMLCanvasElement;
    const root = box(`award-poster is-medal-${award.medal} ${award.gold ? 'is-gold' : ''}`, rays, room);
    const show: Show = { run, award, card, root, done: 0 };

    const budget = meta.budget();
    const gold = budget.gold && !budget.normal;
    const next = { icon: COMMON.play, text: word(gold ? 'goldRound' : 'next'), look: gold ? 'is-gold' : '' };
    const ways = waysOn(award.roundsLeft > 0 ? next : null, (choice) => {
      fxCanvas = null;
      canvas.width = 0;
      canvas.height = 0;
      root.remove();
      resolve(choice);
    });
    const share = button('soft', {
      icon: COMMON.show,
      text: word('show'),
      onTap() {
        audio.play('flash');
        screens.show(run, award);
      },
    });
    const extras = box('poster-pair', replayButton(run, root), share);
    extras.addEventListener('click', () => complete(show));
    room.addEventListener('pointerdown', () => complete(show));
    root.append(box('poster-footer', extras, ways), canvas);

    const fit = () => {
      if (!root.isConnected) return;
      sizeMedal(card);
      const { x, y } = medalSpot(card);
      assign(rays.style, { left: `${x}px`, top: `${y}px` });
      const dpr = Math.min(2, window.devicePixelRatio || 1);
      canvas.width = Math.round(root.clientWidth * dpr);
      canvas.height = Math.round(root.clientHeight * dpr);
      fxCanvas = { g: canvas.getContext('2d')!, dpr };
    };
    open(root);
    // Before the first picture, and again when the phone is turned.
    new ResizeObserver(fit).observe(root);
    begin(show);
  });
