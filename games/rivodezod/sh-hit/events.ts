// The great moments of a show: a new layer, the hall singing, the encore, the three turns, and the song's waves.
import { DOT } from '../../kit/dots';
import { WHITE } from './dress';
import { cannons, confetti, led, pyro, say, stars } from './effects';
import { wordY, xq } from './geometry';
import { HALL_S, mult, TOP } from './points';
import { calm, comboOf, lostIn, type Show, songTime } from './show';
import { gates } from './sound/mixer';

const LNAME = ['Бит', 'Бас', 'Синт', 'Хор', 'Дроп'];
const WAVES = ['Разогрев', 'Подъём', 'Дроп', 'Финал'];
const DROP = 'ДРОП';

/** The band follows layer, hall and encore. */
export const remix = (s: Show): void => gates(s.band?.m ?? null, s);

/** A popup right over the multiplier's badge, so that the badge's number seems to swell. */
function showMult(s: Show, color: string, size: number, life: number): void {
  s.ctx.juice.popup(s.GM.multX - 3, s.GM.multY, `×${mult(s.layer, s.hallOn)}`, { color, size, life, rise: 0 });
}

export function layerUp(s: Show): void {
  const { ctx, fx, GM } = s;
  s.layer++;
  s.maxLayer = Math.max(s.maxLayer, s.layer);
  const color = s.dress.LCOL[s.layer]!;
  remix(s);
  ctx.seq.setLayer(s.layer);
  fx.layerPulse = 1;
  fx.multPulse = 1;
  s.pose.jump = 1;
  stars(s, GM.multX, GM.multY, 18, [color, WHITE]);
  if (s.layer === TOP) {
    s.topT0 = songTime(s);
    s.topSince = comboOf(s);
    hallStart(s, true);
    return;
  }
  led(s, LNAME[s.layer]!.toUpperCase(), color);
  ctx.juice.hitstop(2);
  ctx.juice.shake(0.2);
  ctx.juice.flash(color, 80, 0.12);
  showMult(s, color, 46, 0.9);
  ctx.audio.play('whoosh', { vol: 0.45 });
  ctx.replay.mark(1 + 0.3 * s.layer);
}

export function layerDown(s: Show): void {
  s.layer--;
  s.topT0 = -1;
  s.hallOn = false;
  s.hallUntil = -1;
  s.fx.layerPulse = 1;
  remix(s);
  if (s.maxLayer >= 2) say(s, '102', 'once');
}

/** `first`: the top layer has just been reached. A hall that sings already goes on for longer. */
export function hallStart(s: Show, first: boolean): void {
  const { ctx, fx } = s;
  const { gold } = s.dress.P;
  const singing = s.hallOn;
  s.hallOn = true;
  s.hallUntil = songTime(s) + HALL_S;
  remix(s);
  fx.multPulse = 1;
  fx.hallPulse = 1;
  if (singing) {
    ctx.audio.play('applause', { vol: 0.25, dur: 1 });
    return;
  }
  s.TS.halls++;
  say(s, '078');
  if (first) led(s, DROP, gold);
  else led(s, 'ЗАЛ ПОЁТ', gold, 1.5, 1.1);
  ctx.banner('Зал поёт!', { tone: 'gold', y: wordY(s.GM, 54, 0.32), ms: 1100 });
  ctx.audio.play('roar', { vol: 0.32, dur: 2.2 });
  ctx.audio.play('applause', { vol: 0.35, dur: 1.6 });
  ctx.juice.hitstop(3);
  ctx.juice.shake(0.35);
  ctx.juice.flash(gold, 110, 0.22);
  showMult(s, gold, 50, 1);
  confetti(s, 0.5, 40);
  ctx.replay.mark(3);
}

export function openBis(s: Show): void {
  const { ctx } = s;
  const { gold } = s.dress.P;
  s.bisOpen = true;
  remix(s);
  say(s, '079');
  led(s, 'ПОЛНЫЙ ЗАЛ', gold, 1.8, 1.2);
  ctx.banner('Полный зал', { tone: 'gold', y: wordY(s.GM), ms: 1200 });
  ctx.audio.play('applause', { vol: 0.5, dur: 2 });
  ctx.juice.flash(gold, 100, 0.2);
  pyro(s);
  ctx.replay.mark(3.5);
}

// ── The three turns ─────────────────────────────────────────────────────────

export function dropHit(s: Show): void {
  const { juice, replay } = s.ctx;
  juice.hitstop(6);
  juice.slowmo(0.45, 260);
  juice.shake(0.5);
  juice.flash(WHITE, 100, 0.35);
  juice.buzz(30);
  pyro(s);
  replay.mark(2.5 + 0.3 * s.layer);
}

export function finalHit(s: Show): void {
  const { ctx } = s;
  const { juice } = ctx;
  const top = s.layer === TOP;
  juice.hitstop(10);
  juice.slowmo(0.3, 600);
  juice.shake(0.7);
  juice.flash(s.dress.P.gold, 130, 0.5);
  juice.buzz(45);
  s.pose.finT = 0;
  s.fx.led.t = 0;
  if (s.dress.CS) s.celebrateT = 0;
  pyro(s);
  cannons(s);
  ctx.audio.play('roar', { vol: 0.55, dur: 2.6 });
  ctx.audio.play('applause', { vol: 0.6, dur: 2.4 });
  ctx.replay.mark(top ? 5 : 3.2);
  s.feat.encore = top;
  if (top) {
    say(s, '080');
    ctx.banner('Бис!', { tone: 'gold', y: wordY(s.GM, 72, 0.33), ms: 1500, size: 72 });
  } else ctx.banner('Хит!', { tone: 'good', y: wordY(s.GM, 66, 0.33), ms: 1300, size: 66 });
}

const starName = ({ set }: Show) => (set.friend?.CAPN ? `★ ${set.friend.CAPN}` : null);

function nameFriend(s: Show, sec: number): void {
  const name = starName(s);
  if (name) led(s, name, s.dress.P.gold, sec);
}

export function soloMove(s: Show): void {
  const { ctx, GM } = s;
  say(s, '125', 'forced');
  nameFriend(s, 1.8);
  const size = Math.min(40, Math.floor(GM.W / 11));
  ctx.banner('Фирменный приём!', { tone: 'gold', y: wordY(GM, size), ms: 1200, size });
  stars(s, 0.33 * GM.W, GM.perfY - GM.unit, 24, [s.dress.P.gold, WHITE]);
  ctx.replay.mark(3.4);
}

// ── The song's form ─────────────────────────────────────────────────────────

/** A wave with two misses at most has gone well. */
export function closeWave(s: Show): void {
  if (s.curWave >= 0) s.ctx.hud.dot(s.curWave, lostIn(s, s.curWave) <= 2 ? DOT.good : DOT.almost);
}

export function setWave(s: Show, wave: number): void {
  const { ctx, fx, dress } = s;
  closeWave(s);
  s.curWave = wave;
  ctx.hud.dot(wave, DOT.current);
  const welcome = wave === 0 && (dress.venueName ?? starName(s));
  const name = WAVES[wave]!.toUpperCase();
  if (dress.arena === 'a3' && wave >= 2 && !calm(s)) ctx.juice.flash('#dbe9ff', 140, 0.45);
  if (welcome) led(s, welcome, dress.P.gold, 2.4);
  else if (wave === 2) {
    fx.blast = 1;
    fx.dark = 0;
    if (fx.led.text !== DROP || fx.led.t <= 0) led(s, DROP, dress.P.fuchsia);
  } else if (wave === 3) {
    fx.blast = 0.8;
    led(s, 'ФИНАЛ', dress.P.gold);
  } else if (fx.led.t <= 0.3) led(s, name, WHITE, 1.3);
}

/** What happens at fixed times of the song. */
export function timeline(s: Show, st: number): void {
  const { set, fx, GM } = s;
  const crossed = (at: number) => s.lastSt < at && st >= at;
  if (crossed(set.GAP_T)) fx.dark = 1;
  if (set.SOLO && crossed(set.SOLO_T - set.BEAT)) nameFriend(s, 2);
  if (crossed(set.END_T)) fx.blast = 1;
  if (!set.TIER1 || s.opened || st < set.OPEN_T) return;
  s.opened = true;
  fx.flash[1] = 1;
  s.ctx.audio.play('whoosh', { vol: 0.5 });
  stars(s, xq(GM, 1), GM.hitY, 20, [s.dress.LANE[1]!, WHITE], true);
}
