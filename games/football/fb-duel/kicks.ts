// Every kick of both players: where the ball goes, and how it feels.
import { saySpaced } from '../../kit/say';
import { BR, GH, KS, PH, PTS } from './constants';
import { addScore, burstAtBall, WHITE } from './effects';
import { sx, sy } from './layout';
import type { Kick, KickKind, Match, Player } from './match';
import { swing } from './players';
import { type Reach, reach, scissorsOk, sweet } from './reach';
import { heroTouched, send, setTouch } from './touches';
import { popup } from './words';

/** Degrees above the horizontal, and speed. */
function flightOf(m: Match, p: Player, kind: KickKind, { pw = 0.5, ang = 19, charge = 0 }: Kick): [number, number] {
  switch (kind) {
    case 'drive':
      return [19, 570];
    case 'lob':
      return [63, (545 + 50 * pw) * (p === m.foe ? 0.86 : 1)];
    case 'shot':
      return [ang, 520 + 170 * pw];
    case 'low':
      return [3, 620 + 130 * pw];
    case 'head':
      return [m.ball.y > GH + 34 ? -14 : 20, 510];
    case 'bicycle':
      return [-6, 650];
    case 'scissors':
      return [4, 690];
    case 'cannon':
      return [6, 600 + 420 * charge];
  }
}

/** The great kicks, and the seconds for which the ball burns after them. The hero's always go where they are aimed. */
const FIRE: Partial<Record<KickKind, number>> = { cannon: 1.4, bicycle: 0.9, scissors: 0.9 };
const COUNTED: Partial<Record<KickKind, 'bicycles' | 'headers' | 'cannons' | 'scissors'>> = {
  bicycle: 'bicycles',
  head: 'headers',
  cannon: 'cannons',
  scissors: 'scissors',
};

const isForward = (kind: KickKind): kind is 'drive' | 'shot' | 'low' =>
  kind === 'drive' || kind === 'shot' || kind === 'low';

function scissorsFx(m: Match): void {
  const { ctx, set, hero, lay } = m;
  ctx.juice.slowmo(0.35, 320);
  ctx.juice.hitstop(4);
  ctx.juice.shake(0.3);
  burstAtBall(m, { n: 22, colors: [set.HERO_KIT, WHITE, set.GOLDC], shape: 'star', size: [4, 8], speed: [160, 400] });
  const text = `Ножницы · ${set.CAP?.short || set.CAP?.name}`;
  popup(m, sx(lay, hero.x), sy(lay, hero.y + PH + 30), text, { color: set.GOLDC, size: 22, life: 1 });
  saySpaced(m, '125', m.tG, 3);
}

function kickFx(m: Match, p: Player, kind: KickKind, speed: number): void {
  const { juice, audio } = m.ctx;
  const { GOLDC, ENERGY } = m.set;
  juice.squash(p.sq, 0.12, 220);
  if (!FIRE[kind]) {
    const heavy = speed > 600;
    juice.hitstop(heavy ? 3 : 2);
    if (heavy) juice.shake(0.15);
    audio.play(heavy ? 'kickHeavy' : 'kick', { vol: 0.85 });
    burstAtBall(m, { n: 8, color: WHITE });
    return;
  }
  audio.play('kickHeavy');
  if (kind === 'cannon') {
    juice.hitstop(5);
    juice.shake(0.45);
    juice.flash(ENERGY, 70, 0.25);
    const angle = p.face > 0 ? Math.PI : 0;
    burstAtBall(m, { n: 24, colors: [ENERGY, GOLDC, WHITE], shape: 'spark', angle, spread: 1.5, speed: [200, 520] });
    return;
  }
  audio.play('swish');
  if (kind === 'scissors') {
    scissorsFx(m);
    return;
  }
  juice.slowmo(0.3, 380);
  juice.hitstop(5);
  juice.shake(0.35);
  burstAtBall(m, { n: 26, colors: [WHITE, GOLDC], shape: 'star', size: [4, 8], speed: [160, 400] });
}

function perfectKick(m: Match): void {
  const { ctx, lay, ball, stats } = m;
  stats.perfect++;
  stats.actPts += PTS.perfect;
  addScore(m, PTS.perfect);
  burstAtBall(m, { n: 12, color: WHITE, shape: 'ring' });
  const text = `${ctx.world.words.perfect ?? 'Идеально'} +${PTS.perfect}`;
  popup(m, sx(lay, ball.x), sy(lay, ball.y) - 26, text, { color: WHITE, size: 18, life: 0.6 });
  ctx.audio.play('perfect', { vol: 0.5 });
}

/** The player kicks the ball; `r` is the part of him that reaches it. */
export function doKick(m: Match, p: Player, spec: Kick, r: Reach): void {
  const { ball, ctx, L } = m;
  const isHero = p === m.hero;
  const pvx = ball.vx;
  let kind = spec.kind !== 'auto' ? spec.kind : r === 'head' && p.air ? 'head' : 'drive';
  if (isHero && isForward(kind) && scissorsOk(m, r)) kind = 'scissors';

  let [angle, speed] = flightOf(m, p, kind, spec);
  speed *= KS;
  const perfect = isHero && !FIRE[kind] && sweet(m, p, r);
  if (!isHero) {
    angle += (ctx.rng() - 0.5) * 40 * L.err;
    speed *= (kind === 'cannon' ? 1 : L.power) * (1 - ctx.assist());
  } else if (perfect) {
    if (kind === 'drive') angle = 14;
    speed *= kind === 'drive' ? 1.15 : 1.1;
  } else if (!FIRE[kind]) {
    angle += (ctx.rng() - 0.5) * 26;
    speed *= 0.86;
  }
  send(m, p, angle, speed);
  if (ball.y < BR + 1 && ball.vy < 0) ball.vy *= -0.5;
  ball.fire = FIRE[kind] ?? 0;
  p.noBall = kind === 'bicycle' ? 0.15 : 0.07;
  setTouch(m, p, isForward(kind) || kind === 'lob' ? (p.air ? 'volley' : 'shot') : kind);

  if (kind === 'bicycle') {
    p.flipT = 0;
    p.vy = Math.max(p.vy, 160);
  } else swing(p, kind);
  kickFx(m, p, kind, speed);
  if (!isHero) return;

  if (perfect) perfectKick(m);
  const counter = COUNTED[kind];
  if (counter) m.stats[counter]++;
  m.stats.kicks++;
  m.everKick = true;
  heroTouched(m, pvx, true);
}

/** The ball is just leaving his foot or his head. */
const leaves = ({ kickT, kickKind, flipT }: Player): boolean =>
  (!!kickKind && kickT >= 0 && kickT < 0.07) || (flipT >= 0 && flipT < 0.07);

/** The hero kicks now, or keeps the press a moment for a ball that is still on its way. */
export function heroKick(m: Match, spec: Kick): void {
  const { hero } = m;
  // A hasty second press must not spoil a good kick.
  if (leaves(hero)) return;
  const r = reach(m, hero);
  m.kickBuf = r ? null : { spec, t: 0.22 };
  if (r) {
    doKick(m, hero, spec, r);
    return;
  }
  if (!hero.air && hero.kickT < 0) swing(hero, null, 0.06);
  m.ctx.audio.play('swish', { vol: 0.3 });
}
