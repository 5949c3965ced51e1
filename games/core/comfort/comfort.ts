// Makes the games gentler: slower, calmer, quieter. Every change counts at once and is kept.
import { COMFORT, COMFORT_SWITCHES, isSwitch } from '../../../shared/bridge';
import type { ComfortSwitch } from '../../../shared/child-state';
import { assign } from '../../../shared/values';
import './comfort.css';
import { G3 } from '../g3';
import { tap } from '../hub/games';
import { sheet } from '../hub/sheet';
import type { Settings } from '../types';
import { box, button, el, word } from '../ui';

const SPEEDS = [1, 0.85, 0.7];
const VOLUMES = [
  ['music', 'Музыка'],
  ['sfx', 'Эффекты'],
  ['voice', 'Голос'],
] as const;
const VIBRO_SAMPLE_MS = 30;

function set(changes: Partial<Settings>): void {
  G3.meta.setComfort(changes);
  G3.shell.comfort();
}

function speed(settings: Settings): HTMLElement {
  const choose = (value: number) => () => {
    set({ speed: value });
    mark(value);
    tap();
  };
  const choices = SPEEDS.map((value) => button('speed', { text: `${value * 100} %`, onTap: choose(value) }));
  const mark = (value: number) => {
    for (const [i, choice] of choices.entries()) choice.setAttribute('aria-pressed', String(SPEEDS[i] === value));
  };
  mark(settings.speed ?? 1);
  return box('comfort-line is-speed', el('span', null, 'Скорость'), box('speeds', ...choices));
}

function toggle(settings: Settings, key: ComfortSwitch): HTMLElement {
  let on = key === 'reduced' ? settings.reduced === true : settings[key] !== false;
  const line = button('comfort-line', {
    text: COMFORT_SWITCHES[key],
    onTap() {
      on = !on;
      set({ [key]: on });
      line.setAttribute('aria-checked', String(on));
      tap();
      if (key === 'vibro' && on) G3.juice.buzz(VIBRO_SAMPLE_MS);
    },
  });
  line.setAttribute('role', 'switch');
  line.setAttribute('aria-checked', String(on));
  line.append(el('i', 'switch'));
  return line;
}

function volume(key: (typeof VOLUMES)[number][0], label: string): HTMLElement {
  const slider = el('input') as HTMLInputElement;
  assign(slider, { type: 'range', min: '0', max: '1', step: '0.1' });
  slider.value = String(G3.meta.settings()!.vol?.[key] ?? 1);
  const paint = () => slider.style.setProperty('--at', slider.value);
  paint();
  slider.addEventListener('input', () => {
    paint();
    set({ vol: { ...G3.meta.settings()!.vol, [key]: Number(slider.value) } });
  });
  slider.addEventListener('change', () => G3.audio.play(key === 'sfx' ? 'coin' : 'tap'));
  const line = el('label', 'comfort-line');
  line.append(el('span', null, label), slider);
  return line;
}

export function comfort(): void {
  const settings = G3.meta.settings()!;
  const { body, close } = sheet('Комфорт');
  const ms = Math.round(settings.latencyMs || 0);
  const calibrate = button('soft comfort-rhythm', {
    text: `${word('calibrate')} (${ms >= 0 ? '+' : ''}${ms} мс)`,
    onTap() {
      close();
      G3.screens.calibrate(G3.shell.nodes().hubOver);
    },
  });
  body.append(
    speed(settings),
    ...COMFORT.filter(isSwitch).map((key) => toggle(settings, key)),
    ...VOLUMES.map(([key, label]) => volume(key, label)),
    calibrate,
  );
}
