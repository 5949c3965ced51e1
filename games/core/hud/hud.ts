// The strip over a running round: pause, score, record, the ring towards the next medal,
// attempts and track. It has no clock of its own: every change is a call.
import { assign } from '../../../shared/values';
import './hud.css';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { conditions } from '../merit';
import type { Hud, HudNodes } from '../shell/types';
import { bump, button, el, pic } from '../ui';
import { util } from '../util';

const { clamp, fmt } = util;
const DOTS = ['wait', 'ok', 'almost', 'now'];
/** Games tell their progress at every step; the page is restyled only when the bar has grown by about a pixel. */
const BAR_STEPS = 400;
const bar = { node: null as HTMLElement | null, filled: 0, atEdge: false };

/** The next medal to win, and how much of the way from the last one is done. */
function nextMedal({ th, ...hud }: Pick<Hud, 'value' | 'th'>): { medal: number; share: number } | null {
  if (!th) return null;
  const value = G3.run?.merit ?? hud.value;
  const steps = [0, th.bronze, th.silver, th.gold];
  const medal = steps.findIndex((step, i) => i > 0 && value < step);
  if (medal < 0) return null;
  const from = steps[medal - 1]!;
  return { medal, share: clamp((value - from) / (steps[medal]! - from), 0, 1) };
}

function recordText(round: Parameters<Hud['build']>[1], record: number): string {
  if (round.legend) return round.legend.best > 0 ? `${round.legend.best} %` : '—';
  return record > 0 ? fmt(record) : '—';
}

export const hud: Hud = {
  value: 0,
  record: 0,
  th: null,
  visible: false,
  passed: false,
  dotStates: [],

  build(def, round) {
    const root = G3.shell.nodes().hud;
    root.textContent = '';
    root.classList.toggle('is-gold', round.gold);
    root.classList.toggle('is-train', round.mode === 'train');

    const own = def.recordKey && round.mode === 'base';
    const record = own ? (G3.shell.keyRec(G3.run)?.best ?? 0) : round.record;
    assign(hud, { value: 0, passed: false, dotStates: [], record: round.legend ? 0 : record });
    hud.th = G3.shell.thresholds(def, round);

    const n: HudNodes = {
      score: el('b', 'hud-score num inked', '0'),
      rec: el('span', 'hud-record inked-thin'),
      recN: el('span', 'num', recordText(round, record)),
      goal: el('span', 'hud-goal'),
      goalImg: pic(COMMON.medal[1]!),
      dots: el('span', 'hud-dots'),
      prog: el('span', 'hud-track'),
      progBar: el('i'),
      ghost: null,
    };
    n.rec.append(pic(COMMON.crown), n.recN);
    n.goal.append(n.goalImg);
    // In a trial no score wins a medal: its conditions stand in the ring's place.
    const goal = round.trial ? conditions(round.trial, 'hud-conds') : n.goal;
    n.prog.append(n.progBar);
    n.prog.hidden = true;
    const side = el('span', 'hud-side');
    if (round.gold) side.append(pic(COMMON.x2, 'hud-x2'));
    if (round.ghost) {
      n.ghost = el('span', 'hud-ghost');
      n.ghost.append(pic(COMMON.unlock.ghost!), el('span', 'num', '0'));
      side.append(n.ghost);
    }

    const pause = button('round', { icon: COMMON.pause, label: 'Пауза', onTap: () => G3.shell.pause() });
    pause.dataset.ui = '';
    const top = el('div', 'hud-row');
    top.append(pause, n.score, n.rec);
    const second = el('div', 'hud-row');
    second.append(goal, n.dots, side);
    root.append(top, second, n.prog);
    hud.n = n;
    hud.updateGoal();
    hud.show();
  },

  show() {
    hud.visible = true;
    G3.shell.nodes().hud.classList.add('is-on');
  },

  hide() {
    hud.visible = false;
    G3.shell.nodes().hud.classList.remove('is-on');
  },

  updateGoal() {
    if (!hud.n) return;
    const { goal, goalImg } = hud.n;
    const next = nextMedal(hud);
    const picture = COMMON.medal[next?.medal ?? 3]!;
    // Past gold nothing is left to show.
    if (!next && goal.classList.contains('is-done')) return;
    goal.style.setProperty('--full', `${((next?.share ?? 1) * 100).toFixed(1)}%`);
    goal.classList.toggle('is-done', !next);
    if (goalImg.getAttribute('src') === picture) return;
    goalImg.src = picture;
    bump(goal, 450);
  },

  score(points) {
    if (!hud.n) return;
    const value = Math.max(0, Math.round(points) || 0);
    const before = hud.value;
    hud.value = value;
    if (value !== before) {
      hud.n.score.textContent = fmt(value);
      hud.updateGoal();
    }
    if (value > before) bump(hud.n.score, 300);
    if (!hud.passed && hud.record > 0 && value > hud.record) {
      hud.passed = true;
      hud.n.rec.classList.add('is-beaten');
      G3.audio.play('tick', { n: 12, vol: 0.8 });
    }
    G3.run?.onScore(value);
  },

  ghost(score, mine, passed) {
    const chip = hud.n?.ghost;
    if (!chip) return;
    chip.lastElementChild!.textContent = fmt(score);
    chip.classList.toggle('is-behind', mine > score);
    if (passed) bump(chip, 500);
  },

  dots(total, states = []) {
    if (!hud.n) return;
    hud.dotStates = new Array(total).fill(0);
    hud.n.dots.textContent = '';
    // Many dots are smaller, so that they fit between the ring and the right column.
    hud.n.dots.classList.toggle('is-many', total > 8);
    for (let i = 0; i < total; i++) hud.n.dots.append(el('i', DOTS[0]));
    states.forEach((state, i) => {
      hud.dot(i, state);
    });
  },

  dot(i, state) {
    const dot = hud.n?.dots.children[i];
    if (!dot) return;
    hud.dotStates[i] = Math.trunc(state);
    dot.className = DOTS[Math.trunc(state)] ?? '';
  },

  progress(share, atEdge = false) {
    if (!hud.n) return;
    const filled = Math.round(clamp(share, 0, 1) * BAR_STEPS) / BAR_STEPS;
    if (bar.node !== hud.n.prog || bar.atEdge !== atEdge) {
      assign(bar, { node: hud.n.prog, filled: -1, atEdge });
      hud.n.prog.classList.toggle('is-at-edge', atEdge);
      hud.n.prog.hidden = false;
    }
    if (bar.filled !== filled) hud.n.progBar.style.transform = `scaleX(${filled})`;
    bar.filled = filled;
  },
};
