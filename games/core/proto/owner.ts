// A small panel in the hub's corner for whoever tries the games without the app: it gives lessons,
// shows the day's counters and switches what a test needs. Loaded only when no app stands behind the page.
import type { G3Root } from '../types';

declare const G3: G3Root;

/** The buttons are larger than they look: their transparent border can be tapped too. */
const STYLE = `
.owner { position: fixed; z-index: 5; right: 8px; bottom: calc(8px + env(safe-area-inset-bottom, 0px)); display: flex;
  flex-direction: column; align-items: flex-end; font: 12px/16px var(--font-body); color: rgba(255, 255, 255, .6); }
.owner button, .owner a { display: flex; align-items: center; justify-content: center; min-width: 64px; height: 64px;
  padding: 0 6px; border: solid transparent; border-width: 17px 3px; white-space: nowrap; border-radius: 26px / 40px;
  background: rgba(255, 255, 255, .12) padding-box; color: inherit; font: inherit; text-decoration: none; }
.owner .owner-toggle { margin-top: -40px; padding: 0; border-width: 40px 0 0; background: none; }
.owner-toggle img { width: 14px; height: 14px; margin-right: 4px; opacity: .7; }
.owner-body { width: 340px; max-width: calc(100vw - 16px); margin-bottom: 40px; padding: 2px 10px 4px; border-radius: 14px; background: rgba(4, 8, 16, .94); }
.owner-line { display: flex; flex-wrap: wrap; align-items: center; }
.owner-line span { margin-right: 8px; }
.owner .is-on { background-color: rgba(255, 210, 63, .4); color: #fff; }
.owner .is-danger { color: #ff9c8a; }`;

let isOpen = false;

G3.hub.ownerPanel = ({ render, over }) => {
  const { meta, audio, juice, params, util } = G3;
  const { el } = util;
  const settings = meta.settings()!;
  const today = meta.today();

  const button = (text: string, act: (own: HTMLElement) => void, className = '') => {
    const node = el('button', className, text);
    node.addEventListener('click', () => act(node));
    return node;
  };
  const line = (...children: HTMLElement[]) => {
    const node = el('div', 'owner-line');
    node.append(...children);
    return node;
  };

  const grades = [1, 2, 3].map((grade) => {
    const give = () => {
      meta.newLesson(grade);
      audio.play('coin');
      render();
    };
    const node = button('★'.repeat(grade), give, meta.lesson()?.grade === grade ? 'is-on' : '');
    node.title = `Новый урок с оценкой ${grade}`;
    return node;
  });

  const toggle = (label: string, on: boolean, key: 'sound' | 'shake' | 'reduced', apply: (on: boolean) => void) =>
    button(`${label}: ${on ? 'вкл' : 'выкл'}`, () => {
      apply(!on);
      meta.setSetting(key, !on);
      render();
    });

  const counters =
    `Уроков сегодня: ${today.lessons} (раунды — за первые 2) · раундов ${today.rounds} / ${today.roundsCap}` +
    ` · очки ${today.points} / ${today.pointsCap} · монеты ${today.coins} / ${today.coinsCap}` +
    (meta.storage ? '' : ' · память устройства недоступна: всё забудется после закрытия');

  const latency = Math.round(settings.latencyMs || 0);
  const calibrate = () => G3.screens.calibrate(over).then(render);
  const reset = (node: HTMLElement) => {
    if (!node.dataset.armed) {
      node.dataset.armed = '1';
      node.textContent = 'Точно сбросить?';
      return;
    }
    meta.reset();
    meta.newLesson(2);
    render();
  };
  const debug = el('a', null, params.debug ? 'Отладка: вкл' : 'Отладка') as HTMLAnchorElement;
  debug.href = `?world=${G3.hub.world}${params.debug ? '' : '&debug=1'}`;

  const body = el('div', 'owner-body');
  body.hidden = !isOpen;
  body.append(
    line(el('span', null, 'Оценка урока'), ...grades),
    el('div', null, counters),
    line(
      toggle('Звук', !audio.muted, 'sound', (on) => audio.mute(!on)),
      toggle('Тряска', juice.shakeOn, 'shake', (on) => {
        juice.shakeOn = on;
      }),
      toggle('Меньше движения', juice.reduced, 'reduced', (on) => {
        juice.reduced = on;
      }),
    ),
    line(
      button(`Калибровка ритма (${latency >= 0 ? '+' : ''}${latency} мс)`, calibrate),
      button('Сброс', reset, 'is-danger'),
      debug,
    ),
  );

  const gear = el('img') as HTMLImageElement;
  gear.src = G3.COMMON.gear;
  gear.alt = '';
  const corner = button(
    '',
    () => {
      isOpen = !isOpen;
      body.hidden = !isOpen;
    },
    'owner-toggle',
  );
  corner.append(gear, 'прототип');

  const panel = el('aside', 'owner');
  panel.append(el('style', null, STYLE), body, corner);
  return panel;
};
