// The hero's bow before the finished painting: from its sheet, or by moving the standing picture; or salvos of paint.
import { assign } from '../../../shared/values';
import { later } from '../../kit/timers';
import { usedColors } from './harmony';
import { heroNozzle } from './hero';
import { about, addItemMote } from './motes';
import { burst, HERO_SHEET, type Mural } from './mural';
import type { Settings } from './settings';

const WHITE = '#ffffff';
const UP = -Math.PI / 2;
/** Seconds of the final at which the bow begins, and until which it waits for its sheet. */
const BOW_AT = 0.8;
const GIVE_UP = 1.5;

const nozzleOf = (m: Mural) => heroNozzle(m) ?? { x: m.L.shX + 20, y: m.L.shY - 110 };

function celSound({ ctx }: Mural): void {
  ctx.audio.play('applause', { dur: 1.6 });
  ctx.audio.play('pop');
}

function move(m: Mural, to: Partial<Mural['HC']>, ms: number, delay: number, ease = 'inOutSine'): void {
  m.ctx.juice.tween(m.HC, to, ms, { delay, ease });
}

/** The bows without their sheets. */
const CELS: Record<NonNullable<Settings['CELK']>, (m: Mural) => void> = {
  bow(m) {
    move(m, { rot: 0.42 }, 320, 0, 'outQuad');
    move(m, { rot: 0 }, 360, 620);
  },
  spin(m) {
    for (const [i, sx] of [-1, 1, -1, 1].entries()) move(m, { sx }, 260, 260 * i);
    burst(m, m.L.shX, m.L.shY - 6, {
      n: 26,
      shape: 'ring',
      colors: [m.set.PAL.gold, WHITE, m.set.LINE.glow],
      add: true,
      speed: [80, 200],
      life: [0.4, 0.8],
      size: [3, 6],
    });
  },
  heart(m) {
    for (let i = 0; i < 9; i++) {
      m.hearts.push({
        x: m.L.shX + about(m, -20, 20),
        y: m.L.shY - about(m, 90, 120),
        vx: about(m, -20, 20),
        vy: -about(m, 60, 120),
        l: about(m, 1.2, 1.8),
        s: about(m, 7, 13),
        c: i % 3 ? m.set.PAL.fuchsia : m.set.PAL.gold,
      });
    }
    m.ctx.juice.squash(m.shSq, 0.2, 300);
  },
  wave(m) {
    const { x, y } = nozzleOf(m);
    for (const [i, rot] of [0.16, -0.16, 0.16, -0.16, 0].entries()) move(m, { rot }, 230, 230 * i);
    burst(m, x, y, {
      n: 30,
      colors: m.choice.CANS.map(({ c }) => c),
      angle: UP,
      spread: 2.2,
      gravity: 260,
      speed: [120, 260],
      life: [0.6, 1],
      size: [3, 6],
    });
  },
  jump(m) {
    move(m, { dy: -44 }, 260, 0, 'outQuad');
    move(m, { dy: 0 }, 260, 260, 'inQuad');
    move(m, { dy: -30 }, 220, 560, 'outQuad');
    move(m, { dy: 0 }, 220, 780, 'inQuad');
    later(m, 0.26, () =>
      burst(m, m.L.shX, m.L.shY - 150, {
        n: 30,
        shape: 'star',
        colors: [m.set.PAL.gold, WHITE],
        add: true,
        speed: [100, 260],
        life: [0.4, 0.8],
        size: [3, 7],
      }),
    );
  },
};

/** The bow from its sheet. */
export function beginCel(m: Mural): void {
  const anim = m.set.CELP;
  assign(m.hero, { celWait: false, celT: 0 });
  celSound(m);
  for (let i = 0; anim && i < 26; i++) {
    later(m, 0.05 * i, () => {
      const a = about(m, 0, 2 * Math.PI);
      addItemMote(m, {
        anim,
        x: m.L.shX + 30 * Math.cos(a),
        y: m.L.shY - 70 + 50 * Math.sin(a),
        vx: 60 * Math.cos(a),
        vy: -about(m, 40, 100),
        life: 0.9,
        scale: about(m, 0.5, 0.9),
        rot: anim === 'comet' ? a : about(m, 0, 2 * Math.PI),
      });
    });
  }
}

/** Three salvos from the hero's can, in the painting's colours. */
function celebrate(m: Mural): void {
  const { juice, audio } = m.ctx;
  const colors = [...usedColors(m).map(({ c }) => c), m.set.PAL.gold, WHITE];
  for (const i of [0, 1, 2]) {
    later(m, 0.9 + 0.3 * i, () => {
      const { x, y } = nozzleOf(m);
      burst(m, x, y, {
        n: 34,
        colors,
        shape: i === 1 ? 'star' : 'confetti',
        add: i === 1,
        angle: UP + (i - 1) * 0.35,
        spread: 0.7,
        speed: [160, 380],
        life: [0.6, 1.1],
        size: [3, 7],
        gravity: 320,
      });
      audio.play('gr-sputter', { vol: 0.6 });
      audio.play(i === 2 ? 'applause' : 'pop', { dur: 1.2 });
      juice.squash(m.shSq, 0.15, 260);
    });
  }
}

export function takeBow(m: Mural): void {
  const { CELK, CEL, LOOK } = m.set;
  if (!CELK) {
    if (CEL === 's-cel-own' || LOOK.celebrate) celebrate(m);
    return;
  }
  const byCode = () =>
    later(m, BOW_AT, () => {
      celSound(m);
      CELS[CELK](m);
    });
  if (!m.ctx.gfx.has(HERO_SHEET)) {
    byCode();
    return;
  }
  later(m, BOW_AT, () => (m.hero.celWait = true));
  later(m, GIVE_UP, () => {
    if (m.hero.celWait) byCode();
    m.hero.celWait = false;
  });
}
