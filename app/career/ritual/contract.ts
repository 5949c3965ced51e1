// The contract: a shirt number or a look colour, and a signature: drawn with the finger, or written by two presses.

import { rw3Esc } from '../../../shared/text';
import { bringIntoView, mainButton } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { jerseySVG } from '../../rewards/cards';
import { kit, rw3Crest, rw3Me } from '../../rewards/crest';
import { evening } from '../../rewards/scenes';
import { words } from '../../rewards/words';
import { FIRST_LOOK, FIRST_NUMBER } from '../../rules/careers/tables';
import { $, setHTML, setText, show } from '../../shell/page';
import { onStage, state } from '../../shell/record/state';
import { sndClick } from '../../shell/sound';
import { lineId, rw3Line } from '../voice';
import { rw3RitualClub } from './offers';

const NUMBERS = [7, 9, 10, 11] as const;

/** Lies on the empty line until the finger takes over. */
const PEN = `<svg class="pen" viewBox="0 0 64 64" aria-hidden="true"><g stroke="#2a2417" stroke-width="2.6" stroke-linejoin="round" transform="rotate(38 32 32)"><path d="M32 68L25 50H39Z" fill="#FFCB3D"/><path d="M25 50V4Q32 -4 39 4V50Z" fill="#2F6FE0"/><path d="M25 16H39V22H25Z" fill="#FFCB3D"/></g></svg>`;

function choice(): string {
  const t = rw3T().contract;
  const { ritual, num, look } = rw3();
  const option = (action: string, value: string | number, on: boolean, inside: string, label = ''): string =>
    `<button data-rw3="${action}" data-v="${value}" aria-pressed="${on}"${label && ` aria-label="${rw3Esc(label)}"`}>${inside}</button>`;
  if (onStage()) {
    const chosen = ritual?.look ?? look ?? FIRST_LOOK;
    const swatches = t.looks.map(([value, name]) =>
      option('look', value, value === chosen, `<i style="background:${value}"></i>`, name),
    );
    return `<p class="tag">${rw3Esc(t.lookCap)}</p><div class="choose">${swatches.join('')}</div>`;
  }
  const chosen = ritual?.number ?? num ?? FIRST_NUMBER;
  const shirts = NUMBERS.map((n) => option('num', n, n === chosen, jerseySVG({ num: n }), String(n)));
  return `<p class="tag">${rw3Esc(t.numCap)}</p><div class="choose" style="${kit(rw3RitualClub())}">${shirts.join('')}</div>`;
}

export function rw3ContractHTML(): string {
  const t = rw3T().contract;
  const club = rw3RitualClub();
  const renewal = (rw3().ritual?.idx ?? null) === null;
  const rows = renewal ? [...t.lines, [t.bonusK, t.bonusV] as const] : t.lines;
  const row = ([label, value]: readonly [string, string]): string =>
    `<div><dt>${rw3Esc(label)}</dt><dd>${words(value, { club })}</dd></div>`;
  return `${evening()}<div class="ceremony"><p class="tag">${rw3Esc(renewal ? t.renewEyebrow : t.eyebrow)}</p></div>
<section class="paper-sheet"><div class="seal">${onStage() ? rw3Me(52) : rw3Crest(club, 48)}</div><h2>${rw3Esc(renewal ? t.renewT : t.title)}</h2><dl>${rows.map(row).join('')}</dl>
${choice()}<p class="tag" id="rw3-sign" role="status">${rw3Esc(t.sign)}</p><canvas id="rw3-sig" role="button" tabindex="0" data-once aria-label="${rw3Esc(t.signAria)}" aria-describedby="rw3-sign"></canvas>${PEN}</section>
${rw3Line(lineId('27'))}
${mainButton('signed', t.done, 'id="rw3-signed" disabled')}`;
}

export function rw3ShowContract(): void {
  setHTML('s-contract', rw3ContractHTML());
  show('s-contract');
  bringIntoView('#rw3-sig');
  const surface = $<HTMLCanvasElement>('rw3-sig');
  if (surface) takeSignature(surface);
}

/** A signature is longer than this, in shown pixels, over all its strokes. */
const SIGNED_PX = 60;
/** The most that a finger slips while it only taps. */
const SLIP_PX = 16;

interface Signature {
  surface: HTMLCanvasElement;
  ink: CanvasRenderingContext2D;
  /** Length of its strokes so far. */
  drawn: number;
}

function takeSignature(surface: HTMLCanvasElement): void {
  const ratio = window.devicePixelRatio || 1;
  surface.width = surface.clientWidth * ratio;
  surface.height = surface.clientHeight * ratio;
  const ink = surface.getContext('2d');
  if (!ink) return;
  ink.scale(ratio, ratio);
  ink.lineWidth = 3;
  ink.lineCap = 'round';
  ink.strokeStyle = ink.fillStyle = '#1b3a8c';
  const signature = { surface, ink, drawn: 0 };
  signByFinger(signature);
  signByPresses(signature);
}

function signByFinger(signature: Signature): void {
  const { surface, ink } = signature;
  let last: { x: number; y: number } | null = null;
  const point = ({ clientX, clientY }: PointerEvent) => {
    const { left, top } = surface.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  };
  surface.onpointerdown = (event) => {
    last = point(event);
    surface.classList.add('touched');
    try {
      surface.setPointerCapture(event.pointerId);
    } catch {
      // the stroke then ends at the edge
    }
  };
  surface.onpointermove = (event) => {
    if (!last) return;
    const next = point(event);
    ink.beginPath();
    ink.moveTo(last.x, last.y);
    ink.lineTo(next.x, next.y);
    ink.stroke();
    signature.drawn += Math.hypot(next.x - last.x, next.y - last.y);
    last = next;
    if (signature.drawn > SIGNED_PX) acceptSignature();
  };
  surface.onpointerup = surface.onpointercancel = () => {
    last = null;
  };
}

/** Whoever can't draw, with a keyboard, a switch or a screen reader, signs with the second press. */
function signByPresses(signature: Signature): void {
  const { surface, ink } = signature;
  let presses = 0;
  const press = () => {
    if (signature.drawn > SLIP_PX) return;
    if (!presses++) return setText('rw3-sign', 'Проведи пальцем или нажми ещё раз');
    signature.drawn = SIGNED_PX;
    surface.classList.add('touched');
    ink.font = `italic 30px ${getComputedStyle(surface).fontFamily}`;
    ink.fillText(state.nickname || '✓', 20, surface.clientHeight * 0.7, surface.clientWidth - 40);
    acceptSignature();
  };
  surface.onclick = press;
  surface.onkeydown = (event) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault(); // the space key would scroll
    if (!event.repeat) press();
  };
}

function acceptSignature(): void {
  const done = $<HTMLButtonElement>('rw3-signed');
  if (!done?.disabled) return;
  done.disabled = false;
  setText('rw3-sign', 'Подписано!');
  sndClick();
}
