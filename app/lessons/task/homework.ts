// A problem from the school notebook, typed or photographed by a parent, goes through the same steps as the day's task.

import { timeLimit } from '../../../shared/time';
import { isRecord } from '../../../shared/values';
import { onNewChild } from '../../shell/lesson';
import { $, onTap, setText, show } from '../../shell/page';
import { famKey, serverBase } from '../../shell/server';
import { tapSound } from '../../shell/sound';
import { typedNumber } from './problem';
import { enterTask } from './task';

const field = (id: string): HTMLInputElement => $<HTMLInputElement>(id)!;

function note(text: string): void {
  setText('hw-ocr-note', text);
  $('hw-ocr-note')?.removeAttribute('hidden');
}

let preview = '';
/** Number of the latest photo; the answer to an earlier one comes too late. */
let photos = 0;
/** The form holds a former problem, from a photo or already worked on. The next photo clears it, with its answer. */
let past = false;

async function readPhoto(photo: File): Promise<void> {
  const mine = ++photos;
  if (past) for (const id of ['hw-text', 'hw-answer', 'hw-solution']) field(id).value = '';
  past = false;
  note('Распознаю текст…');
  const picture = $<HTMLImageElement>('hw-preview');
  URL.revokeObjectURL(preview);
  preview = URL.createObjectURL(photo);
  if (picture) picture.src = preview;
  picture?.removeAttribute('hidden');
  const reply = await recognise(photo);
  if (mine !== photos) return;
  if (!reply) return note('Сервер не ответил — впишите текст руками.');
  const text = reply.ok === true && typeof reply.text === 'string' ? reply.text.trim() : '';
  if (!text) return note(`${reply.error || 'Не распозналось'} — впишите текст руками.`);
  field('hw-text').value = text;
  past = true;
  note('Текст распознан. Проверьте числа и знаки и при необходимости поправьте условие.');
}

async function recognise(photo: File): Promise<Record<string, unknown> | null> {
  try {
    const reply = await fetch(`${serverBase()}/ocr`, {
      method: 'POST',
      headers: { 'Content-Type': photo.type || 'image/jpeg', 'X-Key': famKey() },
      body: photo,
      signal: timeLimit(90_000),
    });
    const body: unknown = await reply.json();
    return isRecord(body) ? body : {};
  } catch {
    return null;
  }
}

function startHomework(): void {
  const text = field('hw-text').value.trim();
  const answer = typedNumber(field('hw-answer').value);
  if (!text || Number.isNaN(answer)) {
    field('hw-text').placeholder = 'Сначала впиши текст задачи…';
    note(text ? 'Впишите ответ — он нужен для проверки' : 'Впишите условие задачи — тогда разберём её');
    return;
  }
  past = true;
  enterTask({
    t: text,
    a: answer,
    s: field('hw-solution').value.trim() || 'Спроси у мамы или папы, как решали в школе',
  });
}

/** What was typed for a brother or sister would give the answer away: siblings solve the same problems. */
function clearTyped(): void {
  photos++;
  past = false;
  for (const id of ['hw-text', 'hw-answer', 'hw-solution', 'task-answer']) field(id).value = '';
  for (const id of ['hw-preview', 'hw-ocr-note']) $(id)?.setAttribute('hidden', '');
}

export function wireHomework(): void {
  onNewChild(clearTyped);
  onTap('btn-homework', () => {
    tapSound();
    show('s-homework');
  });
  onTap('btn-hw-photo', () => field('hw-photo').click());
  $('hw-photo')?.addEventListener('change', () => {
    const photo = field('hw-photo').files?.[0];
    if (!photo) return;
    field('hw-photo').value = ''; // the same picture may be chosen again
    void readPhoto(photo);
  });
  onTap('btn-hw-start', () => {
    tapSound();
    startHomework();
  });
}
