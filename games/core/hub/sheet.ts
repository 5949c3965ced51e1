// The sheet that rises from the bottom edge over the hub.
import './sheet.css';
import { G3 } from '../g3';
import { open } from '../screens/layers';
import { box, button, el } from '../ui';
import { tap } from './games';

interface Sheet {
  body: HTMLElement;
  /** Closes the sheet without the sound of a tap. */
  close(): void;
}

export function sheet(title?: string): Sheet {
  const body = box('sheet-body');
  const close = () => root.remove();
  const leave = () => {
    tap();
    close();
  };
  const panel = box(
    'sheet-panel',
    button('round sheet-close', { text: '×', label: 'Закрыть', back: true, onTap: leave }),
    title && el('h2', null, title),
    body,
  );
  panel.setAttribute('role', 'dialog');
  if (title) panel.setAttribute('aria-label', title);
  const root = open(box('sheet', panel), G3.shell.nodes().hubOver);
  root.addEventListener('click', (event) => {
    if (event.target === root) leave();
  });
  G3.bridge.post('g3:deeper');
  return { body, close };
}
