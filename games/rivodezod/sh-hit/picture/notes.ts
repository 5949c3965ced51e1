// The notes, the rings that they are hit in, and the hand that shows the first swipes.
import type { Ctx2D } from '../../../kit/contract';
import { disc, line, star, stroke } from '../../../kit/pen';
import { animOf, frac } from '../../common/dance';
import { asLight, hexA } from '../../common/stamps';
import { demoNotes } from '../demo';
import { WHITE } from '../dress';
import { pq, xq, yq } from '../geometry';
import type { Played, Show } from '../show';
import { downward, glow, type Scene } from './scene';
import type { View } from './view';

const SHEET = 'shh-notes';
/** Pixels across a gem or a ring of the sheet. */
const ACROSS = 160;

/** False without the sheet. */
function piece(g: Ctx2D, { ctx }: Show, anim: string, i: number, x: number, y: number, r: number, mirror = false) {
  const frame = animOf(ctx.gfx, SHEET, anim)?.[i];
  return frame !== undefined && ctx.gfx.sprite(g, SHEET, frame, x, y, { scale: (2 * r) / ACROSS, mirror });
}

export function receptor(g: Ctx2D, s: Show, lane: number, V: View, pulse: number): void {
  const { GM, dress } = s;
  const [x, y] = [xq(GM, lane), GM.hitY];
  const r = GM.nr * (1.02 + 0.05 * pulse);
  const [press, flash, color] = [V.press[lane]!, V.flash[lane]!, dress.LANE[lane]!];
  g.globalAlpha = lane === 1 ? 1 - 0.85 * V.cl : 1;
  if (flash > 0.05) glow(g, s, x, y, 2.4 * r, color, 0.55 * flash);
  if (!piece(g, s, press > 0.3 || flash > 0.6 ? 'pressed' : 'receptor', lane, x, y, 1.05 * r)) {
    g.beginPath();
    g.arc(x, y, r, 0, 2 * Math.PI);
    stroke(g, color, 4 + 3 * press);
  }
  const puff = V.live ? s.fx.puff[lane]! : 0;
  g.globalAlpha = 0.6 * puff;
  if (puff > 0) disc(g, x, y, r * (1.1 + 0.6 * (1 - puff)), dress.P.warm);
  g.globalAlpha = 1;
}

/** A note as one frame shows it. */
interface Shown extends Pick<Played, 'lane' | 'type' | 'dir'> {
  /** Seconds until it and until its end. */
  dt: number;
  dtEnd: number;
  miss?: boolean;
  holding?: boolean;
  solo?: boolean;
}

/** In a replay the times stamped on a note tell how it stood at that moment. */
function noteState(note: Played, { live, st }: View) {
  const struck = live ? note.state === 1 : st >= (note.hitAt ?? Number.POSITIVE_INFINITY);
  const holding = live ? note.holding : struck && note.end !== null && st < (note.relAt ?? note.end);
  const miss = live ? note.state === 2 : st >= (note.missAt ?? Number.POSITIVE_INFINITY);
  return { hit: struck && !holding, miss, holding };
}

function drawTail(g: Ctx2D, { GM, set, dress }: Show, { lane, dtEnd, holding }: Shown, q: number): void {
  const far = Math.min(1, Math.max(q, dtEnd / set.LEAD));
  // The perspective keeps straight lines straight: the band's corners are all that it takes.
  const half = (at: number) => 0.42 * GM.nr * pq(at);
  const head = [xq(GM, lane, q), yq(GM, q)] as const;
  const tip = [xq(GM, lane, far), yq(GM, far)] as const;
  g.beginPath();
  g.moveTo(head[0] - half(q), head[1]);
  g.ellipse(...tip, half(far), 0.6 * half(far), 0, Math.PI, 0);
  g.lineTo(head[0] + half(q), head[1]);
  g.fillStyle = hexA(dress.LANE[lane]!, holding ? 0.75 : 0.5);
  g.fill();
  line(g, hexA(WHITE, holding ? 1 : 0.55), 2.5, head, tip);
}

function drawNote(g: Ctx2D, s: Show, note: Shown): void {
  const { GM, dress } = s;
  const { lane, type, miss, holding, solo } = note;
  const swipe = type === 'swipe';
  const q = holding ? 0 : note.dt / s.set.LEAD;
  const alpha = miss ? 0.32 + note.dt : 1;
  if (alpha <= 0 || q > 1) return;
  const [x, y, r] = [xq(GM, lane, q), yq(GM, q), 0.92 * GM.nr * pq(q)];
  const color = swipe ? dress.P.emerald : dress.LANE[lane]!;

  g.globalAlpha = alpha;
  if (type === 'hold') drawTail(g, s, note, q);
  if (s.round.look.fx2 && !miss && q > 0.02) {
    const from = Math.min(1, q + 0.16);
    asLight(g, () => {
      g.globalAlpha = 0.7;
      g.lineCap = 'round';
      // The trail fades away behind the note: a solid one would pass for a hold's tail.
      g.strokeStyle = downward(g, yq(GM, from) - 0.4 * r, y, [0, hexA(color, 0)], [1, color]);
      g.lineWidth = 0.8 * r;
      g.beginPath();
      g.moveTo(xq(GM, lane, from), yq(GM, from));
      g.lineTo(x, y);
      g.stroke();
      g.lineCap = 'butt';
    });
  }
  if (!miss) glow(g, s, x, y, (swipe ? 2.3 : 2) * r, solo ? dress.P.gold : color, solo ? 0.7 : swipe ? 0.5 : 0.45);
  const drawn = swipe
    ? piece(g, s, 'arrow', miss ? 1 : 0, x, y, r, note.dir === 'left')
    : piece(g, s, miss ? 'miss' : type === 'hold' ? 'hold' : 'gem', miss ? 0 : lane, x, y, r);
  if (!drawn) disc(g, x, y, r, miss ? '#6b5a73' : color);
  // The friend's star covers the gem's own sign; a swipe keeps its arrow clear.
  if (solo && !miss) {
    const size = (swipe ? 0.3 : 0.55) * r;
    star(g, x, y - 0.05 * r, 1.3 * size, 5, 0.52, '#5a2a08');
    star(g, x, y - 0.05 * r, size, 5, 0.48, '#fff6c8');
  }
  g.globalAlpha = 1;
}

/** From the last to the first, so that nearer notes lie on top. */
export function drawNotes(g: Ctx2D, s: Show, V: View): void {
  if (V.demo) {
    for (const { lane, dt } of demoNotes(s).reverse()) drawNote(g, s, { lane, type: 'tap', dir: null, dt, dtEnd: dt });
  }
  for (let i = s.notes.length - 1; i >= 0; i--) {
    const note = s.notes[i]!;
    const dt = note.t - V.st;
    const dtEnd = (note.end ?? note.t) - V.st;
    if (dt > s.set.LEAD || dtEnd < -0.35 || note.state === 3) continue;
    const { hit, miss, holding } = noteState(note, V);
    const { lane, type, dir } = note;
    if (!hit) drawNote(g, s, { lane, type, dir, dt, dtEnd, miss, holding, solo: note.data.solo });
  }
}

export function drawHint(g: Ctx2D, { s, hand }: Scene, V: View): void {
  const { GM } = s;
  // Only for the next swipe: when two are in sight, two hands would point opposite ways.
  const note = s.hints.find(({ state, t }) => state === 0 && t - V.st > -0.2 && t - V.st < s.set.LEAD + 0.2);
  if (!note) return;
  const way = note.dir === 'left' ? -1 : 1;
  const sweep = frac(1.6 * V.st);
  const x = xq(GM, note.lane) + way * (70 * sweep - 20);
  const y = GM.hitY + 0.9 * GM.nr;
  g.save();
  g.globalAlpha = 0.85 * Math.min(1, 3 * (1 - sweep));
  g.lineCap = 'round';
  line(g, WHITE, 5, [x - way * 50 * sweep, y], [x, y]);
  if (hand) g.drawImage(hand, x - 22, y - 6, 60, 60);
  g.restore();
}
