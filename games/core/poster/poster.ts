// The screen that ends a scored round: the medal falls, the score counts up, then record, badges,
// experience and earnings follow one after another. A tap shows the rest at once, in silence.
import './poster.css';
import type { Award } from '../../../shared/bridge';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { open, veil } from '../screens/layers';
import { mascot } from '../screens/mascot';
import { canReplay } from '../shell/replay';
import type { Run, Screens } from '../shell/types';
import type { BurstOptions } from '../types';
import { box, bump, button, el, pic, word } from '../ui';
import { util } from '../util';

const { fmt, clamp } = util;

const MEDALS = [
  { name: 'Почти!', sound: 'almost', colors: ['#ffcf8a', '#ffe7c2'] },
  { name: 'Бронза', sound: 'bronze', colors: ['#e08a4f', '#ffc08a', '#b8622e'] },
  { name: 'Серебро', sound: 'silver', colors: ['#dfe7f2', '#ffffff', '#9fb0c8'] },
  { name: 'Золото', sound: 'gold', colors: ['#ffd23f', '#fff1a8', '#ffb000', '#ffffff'] },
];
/** The genitive of what a game keeps its records by. */
const KEY_WORDS: Record<string, string> = { track: 'трека', theme: 'темы' };
const LEVEL_UP_MS = 750;

let fxCanvas: HTMLCanvasElement | null = null;

/** Draws particles and pop-ups over the poster, in place of the scene below it. */
export const drawPosterFx: Screens['drawPosterFx'] = () => {
  if (!fxCanvas) return;
  const g = fxCanvas.getContext('2d')!;
  const dpr = fxCanvas.width / fxCanvas.clientWidth || 1;
  g.setTransform(1, 0, 0, 1, 0, 0);
  g.clearRect(0, 0, fxCanvas.width, fxCanvas.height);
  g.setTransform(dpr, 0, 0, dpr, 0, 0);
  G3.juice.draw(g);
};

const centre = (node: Element) => {
  const { left, top, width, height } = node.getBoundingClientRect();
  return { x: left + width / 2, y: top + height / 2, left };
};

/** Moves a bar to a share of its length. */
function fill(bar: HTMLElement, to: number, o: { from?: number; ms: number }): void {
  const at = (share: number) => `scaleX(${share.toFixed(4)})`;
  bar.style.transform = at(to);
  if (o.ms) bar.animate({ transform: [at(o.from ?? 0), at(to)] }, { duration: o.ms, easing: 'ease-out' });
}

/** "12,5 м" of the game's second record. */
function secondRecord({ def }: Run, value: number): string {
  const number = String(Math.round(value * 10) / 10).replace('.', ',');
  return def.rec2?.unit ? `${number} ${def.rec2.unit}` : number;
}

function keyRecord({ def }: Run, { byKey }: Award): { text: string; isNew: boolean } | null {
  if (!byKey || !def.recordKey) return null;
  const what = def.recordKeyTitle ?? KEY_WORDS[def.recordKey] ?? '';
  const name = byKey.name ? ` «${byKey.name}»` : '';
  const isNew = byKey.isNew && !byKey.first;
  return { text: isNew ? `Новый рекорд ${what}${name}!` : `Рекорд ${what}${name} — ${fmt(byKey.best)}`, isNew };
}

export const poster: Screens['poster'] = (run, award) =>
  new Promise((resolve) => {
    const { audio, juice, meta, voice, shell, screens } = G3;
    const { def, round } = run;
    const result = run.result!;
    const medal = MEDALS[award.medal] ?? MEDALS[0]!;
    const won = award.medal > 0;
    const stage = G3.world?.id === 'rivodezod';
    const { bronze } = run.ctx.thresholds;
    const timers: number[] = [];
    const later = (ms: number, act: () => void) => timers.push(window.setTimeout(act, ms));

    // ── What is on it ──

    const disc = box('poster-medal', pic(COMMON.medal[award.medal]!), el('i', 'sheen'));
    const score = el('b', 'poster-score num', '0');
    const recordText = el('span');
    const record = box('poster-line poster-record', pic(COMMON.crown), recordText);
    const distance = box(
      'poster-distance',
      `${word('toBronze')} — ${fmt(Math.max(0, bronze - award.score))}`,
      box('bar', el('i')),
    );
    const badges = box('poster-badges');
    const level = el('b', 'num', String(award.levelBefore.level));
    const shield = box('poster-shield', pic(COMMON.shield), level);
    const bar = el('i');
    const gain = box('poster-gain num', `+${award.xpGained}`, award.gold && pic(COMMON.x2));
    const unlock = box('poster-unlock');
    const exp = box('card poster-exp', box('row', shield, box('bar grow', bar), gain), unlock);
    const earned = box(
      'poster-line poster-earned num',
      award.points > 0 && box('row', `+${award.points}`, pic(COMMON.points)),
      award.coins > 0 && box('row', `+${award.coins}`, pic(stage ? COMMON.spark : COMMON.coin)),
    );
    const goals = box('poster-goals');

    const conds = round.trial?.conds
      .slice(0, 3)
      .map((cond, i) => box(`poster-cond ${result.conds?.[i] ? 'is-met' : ''}`, pic(cond.icon || COMMON.spark)));
    const body = box(
      'poster-body',
      mascot(won ? 'joy' : 'sad'),
      disc,
      box('poster-title', round.mode === 'master' && pic(COMMON.crown), medal.name),
      conds ? box('poster-conds', ...conds) : score,
      !conds && record,
      !conds && !won && distance,
      badges,
      exp,
      earned,
      goals,
    );

    const leave = (choice: 'next' | 'home') => () => {
      complete();
      timers.forEach(clearTimeout);
      audio.play('tap');
      fxCanvas = null;
      root.remove();
      resolve(choice);
    };
    const budget = meta.budget();
    const goldNext = !budget.normal && budget.gold;
    const home = { icon: COMMON.home, onTap: leave('home') };
    const buttons =
      award.roundsLeft > 0
        ? [
            button(`go grow ${goldNext ? 'is-gold' : ''}`, {
              icon: COMMON.play,
              text: word(goldNext ? 'goldRound' : 'next'),
              onTap: leave('next'),
            }),
            button('soft square', { ...home, label: 'Домой' }),
          ]
        : [button('go', { ...home, text: word('home') })];
    const replay = button('soft grow', {
      icon: COMMON.replay,
      text: word('replay'),
      onTap: () => {
        complete();
        veil(root, true);
        shell.playReplay(() => veil(root, false));
      },
    });
    const show = button('soft grow', {
      icon: COMMON.show,
      text: word('show'),
      onTap: () => {
        complete();
        audio.play('flash');
        screens.show(run, award);
      },
    });
    const footer = box(
      'poster-footer',
      box('poster-pair', canReplay(run) && replay, show),
      box('dim-buttons', ...buttons),
    );

    const canvas = el('canvas', 'poster-fx') as HTMLCanvasElement;
    const root = open(
      box(
        `award-poster is-medal-${award.medal} ${award.gold ? 'is-gold' : ''}`,
        won && el('i', 'poster-rays'),
        box('poster-scroll', body),
        footer,
        canvas,
      ),
    );
    const dpr = Math.min(2, window.devicePixelRatio || 1);
    canvas.width = Math.round(root.clientWidth * dpr);
    canvas.height = Math.round(root.clientHeight * dpr);
    fxCanvas = canvas;

    // ── What happens when ──

    const burst = (at: { x: number; y: number }, o: BurstOptions) => juice.burst(at.x, at.y, o);

    function land(): void {
      const at = centre(disc);
      audio.play(medal.sound, won ? {} : { vol: 0.9 });
      if (!won) {
        burst(at, { n: 10, colors: medal.colors, speed: [40, 140], gravity: -20, life: [0.6, 1.1], size: [3, 6] });
        return;
      }
      juice.shake(0.25 + 0.12 * award.medal);
      juice.buzz(30);
      burst(at, {
        n: [0, 26, 40, 70][award.medal],
        colors: medal.colors,
        shape: 'confetti',
        speed: [240, 640],
        gravity: 520,
        life: [1.1, 2],
        size: [6, 11],
        spread: 1.3 * Math.PI,
        drag: 0.6,
      });
      if (award.medal === 3) {
        const colors = ['#fff6c8', '#ffd23f'];
        burst(at, {
          n: 24,
          colors,
          shape: 'star',
          add: true,
          speed: [80, 300],
          gravity: 40,
          life: [0.8, 1.4],
          size: [5, 10],
        });
      }
      const cheer = G3.world?.sfx?.cheer;
      if (cheer) audio.play(cheer, { vol: 0.55 + 0.15 * award.medal, dur: 1.2 + 0.6 * award.medal });
    }

    let counting = 0;
    function countUp(): void {
      const ms = Math.min(1100, 400 + award.score / 4);
      const start = performance.now();
      let ticked = 0;
      const frame = (now: number) => {
        const k = clamp((now - start) / ms, 0, 1);
        score.textContent = fmt(Math.round(award.score * juice.ease.outCubic!(k)));
        if (k >= 1) return;
        if (now - ticked > 70) {
          ticked = now;
          audio.play('tick', { n: Math.round(12 * k), vol: 0.35 });
        }
        counting = requestAnimationFrame(frame);
      };
      counting = requestAnimationFrame(frame);
    }

    function showRecord(quiet: boolean): void {
      if (conds) return;
      const { rec2 } = award;
      if (rec2?.isNew && rec2.prev !== null) {
        const icon = def.rec2?.icon;
        record.after(box('poster-line is-on is-new', icon && pic(icon), secondRecord(run, rec2.now)));
      }
      if (round.legend) {
        recordText.textContent = `${result.match ?? 0} %`;
        record.classList.toggle('is-new', !!award.legend?.isNew);
      } else if (award.record.beaten) {
        recordText.textContent = word('record');
        record.classList.add('is-new');
      } else recordText.textContent = fmt(award.record.now);
      record.classList.add('is-on');
      const key = keyRecord(run, award);
      if (key) record.after(box(`poster-line is-on ${key.isNew ? 'is-new' : ''}`, pic(COMMON.crown), key.text));
      if (quiet || round.legend || !award.record.beaten) return;
      audio.play('record');
      const { left, y } = centre(record);
      const colors = ['#ffd23f', '#fff1a8'];
      burst(
        { x: left + 22, y },
        { n: 22, colors, shape: 'star', add: true, speed: [80, 320], gravity: 60, life: [0.7, 1.3], size: [5, 9] },
      );
    }

    function showBadges(quiet: boolean): void {
      result.feats.forEach((id, i) => {
        const feat = def.feats.find((own) => own.id === id);
        const badge = box('feat', feat?.icon ? pic(feat.icon) : el('span', null, '★'), feat?.name);
        badge.classList.toggle('is-new', award.newFeats.includes(id));
        badges.append(badge);
        if (quiet) return;
        badge.style.animationDelay = `${i * 120}ms`;
        badge.classList.add('is-popping');
        later(i * 120, () => audio.play('pop', { pitch: 2 * i }));
      });
    }

    function levelUp(quiet: boolean): void {
      level.textContent = String(award.level.level);
      shield.classList.add('is-up');
      if (!quiet) bump(shield, 700);
      fill(bar, award.level.frac, { ms: 0 });
      const opened = award.unlocked[award.unlocked.length - 1];
      if (opened) {
        unlock.append(
          pic(COMMON.unlock[opened.icon] ?? COMMON.spark),
          el('span', null, `${word('level')} ${award.level.level} · ${opened.text}`),
        );
      }
      if (!quiet) audio.play('levelup');
    }

    function showExp(quiet: boolean): void {
      exp.classList.add('is-on');
      const to = award.levelUp ? 1 : award.level.frac;
      fill(bar, to, { from: award.levelBefore.frac, ms: quiet ? 0 : LEVEL_UP_MS });
      if (!award.levelUp) return;
      if (quiet) levelUp(true);
      else later(LEVEL_UP_MS, () => levelUp(false));
    }

    function showEnd(): void {
      const scroll = body.parentElement!;
      scroll.scrollTo({ top: scroll.scrollHeight, behavior: 'smooth' });
    }

    function showEarned(quiet: boolean): void {
      earned.classList.add('is-on');
      if (!quiet && earned.childElementCount) audio.play('coin', { vol: 0.7 });
      const done = (award.goalsDone ?? []).filter(({ text }) => text);
      done.forEach(({ t, text }, i) => {
        const line = box(`poster-goal is-${t}`, pic(t === 'set' ? COMMON.pack : COMMON.done), text);
        line.style.animationDelay = quiet ? '0s' : `${250 + 180 * i}ms`;
        goals.append(line);
      });
      if (done.length && !quiet) later(250, () => audio.play('star', { vol: 0.7 }));
      // On a full poster the last lines lie below the edge; the level's unlock still comes in above them.
      if (quiet) showEnd();
      else later(300, showEnd);
    }

    const steps: { at: number; play(quiet: boolean): void; done?: boolean }[] = [
      { at: 250, play: (quiet) => disc.classList.add(quiet ? 'is-there' : 'is-falling') },
      {
        at: 820,
        play(quiet) {
          root.classList.add('is-landed');
          if (!quiet) land();
        },
      },
      {
        at: 1000,
        play(quiet) {
          if (quiet) score.textContent = fmt(award.score);
          else countUp();
          fill(distance.querySelector('i')!, clamp(award.score / bronze, 0, 1), { ms: 900 });
        },
      },
      { at: 2150, play: showRecord },
      { at: 2550, play: showBadges },
      { at: 2850, play: showExp },
      { at: 3500, play: showEarned },
    ];
    let finished = false;

    /** Runs what has not run yet, in order and in its final form. */
    function complete(): void {
      if (finished) return;
      finished = true;
      for (const step of steps) {
        if (step.done) continue;
        step.done = true;
        step.play(true);
      }
      if (!conds) {
        cancelAnimationFrame(counting);
        score.textContent = fmt(award.score);
      }
    }

    audio.play('transition', { vol: 0.6 });
    for (const step of steps) {
      later(step.at, () => {
        if (step.done) return;
        step.done = true;
        step.play(false);
      });
    }
    later(700, () => voice.poster(award, run));
    body.parentElement!.addEventListener('pointerdown', complete);
  });
