// The child's hero in the spotlight, and the star friend who dances behind.

import type { Ctx2D } from '../../../kit/contract';
import { stroke } from '../../../kit/pen';
import { animOf, type Dance, danceInit, type Frames, frameLooped, frameOnce } from '../../common/dance';
import { asLight } from '../../common/stamps';
import { want, wear } from '../../common/worn';
import { WHITE } from '../dress';
import type { Show } from '../show';
import { glow, type Scene } from './scene';
import type { View } from './view';

export const DANCER = 'sh-dance';
const SINGER = 'sh-sing';
const PARTNER = 'sh-hit-partner';
/** The partner's sheet is a copy at this scale. */
const PARTNER_COPY = 0.7;
/** Seconds of the final pose before the bow, and frames a second of both. */
const POSE_S = 1.1;
const FPS = 12;

function loadDressed(sheets: Scene['sheets'], sheet: string): void {
  void want(sheets, sheet).then((there) => there && !sheets.gone && wear(sheets, sheet));
}

/** Only what this round shows: everything at once would not fit a small phone's memory. */
export function loadFigures(s: Show, sheets: Scene['sheets']): void {
  const { dress } = s;
  wear(sheets, DANCER);
  if (dress.IT.mic) loadDressed(sheets, SINGER);
  if (dress.IT.trail || dress.CS?.sparkle) void want(sheets, 'sh-items');
  if (s.set.friend) void want(sheets, 'sh-hit/partner', { apart: true });
}

export function loadCel({ s, sheets }: Scene): void {
  if (s.dress.CS?.sheet) loadDressed(sheets, s.dress.CS.sheet);
}

const timed = (frames: Frames, sec: number, loop = false) =>
  (loop ? frameLooped : frameOnce)(frames, (sec * FPS) / frames.length);

/** Sheet and frame of the hero. */
function heroFrame({ ctx, dress }: Show, dance: Dance, V: View): [string, number] {
  const { finT, spin, jump, hold, step } = V.pose;
  const { CS, IT } = dress;
  if (CS && finT > POSE_S) {
    const own = CS.sheet ? animOf(ctx.gfx, CS.sheet, CS.anim) : null;
    const frames = own ?? dance[CS.anim === 'spin' || CS.anim === 'jump' ? CS.anim : 'bow'];
    return [own ? CS.sheet! : DANCER, timed(frames, finT - POSE_S, CS.loop)];
  }
  if (finT >= 0) return [DANCER, timed(dance.finale, finT)];
  if (spin > 0) return [DANCER, frameOnce(dance.spin, spin)];
  if (jump > 0) return [DANCER, frameOnce(dance.jump, 1 - jump)];
  const song = IT.mic && (hold > 0.5 || V.hall || V.solo > 0.5) && animOf(ctx.gfx, SINGER, 'sing');
  if (song) return [SINGER, frameLooped(song, (Math.max(0, V.st) * 10) / song.length)];
  // The step's claps fall on the beat when its cycle begins a quarter of a beat later.
  if (step > 0 || V.L >= 3 || V.hall) return [DANCER, frameLooped(dance.step, (V.bt - 0.25) / 2)];
  return [DANCER, frameLooped(dance.idle, V.bt / 2)];
}

function drawSparkles(g: Ctx2D, { ctx: { gfx }, fx }: Show): void {
  asLight(g, () => {
    for (const { kind, x, y, vx, vy, life } of fx.PT) {
      const frame = animOf(gfx, 'sh-items', kind)?.[0];
      if (frame === undefined) continue;
      // They light up as they part: a whole volley on one spot is a white blot.
      const alpha = Math.min(life, 6 * (1 - life));
      gfx.sprite(g, 'sh-items', frame, x, y, { scale: 0.4 + 0.3 * life, alpha, rot: Math.atan2(vy, vx) });
    }
  });
}

export function drawPerformer(g: Ctx2D, { s, DANCE }: Scene, V: View): void {
  const { ctx, dress } = s;
  const { W, H, cx, perfY, unit } = s.GM;
  const { spin, sd, jump, wob, hold, mouth } = V.pose;
  const energy = (0.55 + 0.12 * V.L + (V.hall ? 0.2 : 0)) * V.mot;
  const swing = Math.sin(V.bt * Math.PI) * energy;
  const lift = jump > 0 ? 0.45 * unit * Math.sin((1 - jump) * Math.PI) : 0;
  // The performer steps aside for the friend's solo.
  const spot = cx + 0.06 * W * V.solo;
  const x = spot + 7 * swing;
  const y = perfY - lift;

  if (hold > 0.05) glow(g, s, x, y - 0.7 * unit, 1.6 * unit, dress.P.gold, 0.35 * hold);
  if (spin > 0) {
    g.globalAlpha = 0.5 * (1 - spin);
    g.beginPath();
    g.ellipse(x, y - 0.55 * unit, 0.9 * unit, 0.22 * unit, 0, 0, 2 * Math.PI);
    stroke(g, WHITE, 3);
    g.globalAlpha = 1;
  }
  g.fillStyle = 'rgba(0,0,0,.35)';
  g.beginPath();
  g.ellipse(spot + 4.2 * swing, perfY + 2, 0.62 * (unit - 0.4 * lift), 0.12 * unit, 0, 0, 2 * Math.PI);
  g.fill();
  if (!DANCE) return;

  const [sheet, frame] = heroFrame(s, DANCE, V);
  // The singer's picture holds the plain microphone already.
  const mic = sheet !== SINGER || dress.IT.mic !== 'mic';
  const scale = ((0.2 * H) / DANCE.h) * (1 + 0.04 * mouth);
  g.save();
  // The jump's frames carry most of the lift themselves.
  g.translate(x, y + 0.6 * lift);
  g.rotate(0.6 * (0.05 * swing + 0.12 * Math.sin(18 * wob) * wob));
  g.scale(1 + 0.05 * V.kick * energy, 1 - 0.07 * V.kick * energy + (jump > 0.6 ? 0.06 : 0));
  ctx.look.sprite(g, sheet, frame, 0, 0, { scale, mirror: spin > 0 && sd < 0, mic });
  g.restore();
  if (s.fx.PT.length) drawSparkles(g, s);
}

function partnerFrame(dance: Dance, V: View): number {
  const { finT, spin, jump } = V.pose;
  const solo = V.solo > 0.5;
  if (finT >= 0) return timed(dance.finale, finT);
  if (spin > 0 && solo) return frameOnce(dance.spin, spin);
  if (jump > 0) return frameOnce(dance.jump, 1 - jump);
  return frameLooped(V.L >= 2 || V.hall || solo ? dance.step : dance.idle, V.bt / 2);
}

export function drawPartner(g: Ctx2D, { s, DANCE }: Scene, V: View): void {
  const { gfx } = s.ctx;
  const { W, H, perfY, unit } = s.GM;
  // The sheet may still be there from an earlier round: without a friend nobody dances.
  const dance = s.set.friend && danceInit(gfx, PARTNER, 'finale');
  if (!dance || !DANCE) return;
  const scale = (((0.2 * H) / DANCE.h) * (0.84 + 0.1 * V.solo)) / PARTNER_COPY;
  const y = perfY - 0.22 * unit * (1 - V.solo);
  gfx.sprite(g, PARTNER, partnerFrame(dance, V), W * (0.24 + 0.09 * V.solo), y, { scale });
}
