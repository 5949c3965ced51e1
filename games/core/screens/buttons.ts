// The buttons that the screens after a round share.
import { COMMON } from '../common';
import { G3 } from '../g3';
import type { Run } from '../shell/types';
import { box, button, word } from '../ui';

/** Another round and a small way home; without `next`, home is the main button. */
export function waysOn(
  next: { icon: string; text: string; look?: string } | null,
  leave: (choice: 'next' | 'home') => void,
): HTMLElement {
  const to = (choice: 'next' | 'home') => () => {
    G3.audio.play('tap');
    leave(choice);
  };
  const home = { icon: COMMON.home, back: true, onTap: to('home') };
  if (!next) return box('dim-buttons', button('go', { ...home, text: word('home') }));
  return box(
    'dim-buttons',
    button(`go grow ${next.look ?? ''}`, { ...next, onTap: to('next') }),
    button('soft square', { ...home, label: 'Домой' }),
  );
}

/** Plays the best moment, when there is one long enough; the screen is out of sight meanwhile and keeps its place. */
export function replayButton(run: Run, screen: HTMLElement): HTMLElement | null {
  if ((run.clip?.length ?? 0) <= 10 || !run.inst.drawReplay) return null;
  const veil = (on: boolean) => {
    screen.style.opacity = on ? '0' : '';
    screen.style.pointerEvents = on ? 'none' : '';
  };
  return button('soft', {
    icon: COMMON.replay,
    text: word('replay'),
    onTap() {
      veil(true);
      G3.shell.playReplay(() => veil(false));
    },
  });
}
