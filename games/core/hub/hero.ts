// Who stands behind the hub's first card: the team mates or the stage's heroes, and the theme of the last story.
import type { HeroId } from '../../../shared/bridge';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { box, button, pic } from '../ui';

const HEROES: { id: HeroId; portrait: string; name: string }[] = [
  { id: 'artist', portrait: 'portrait-artist', name: 'Артистка' },
  { id: 'rivodezod', portrait: 'portrait-zaviduvu', name: 'Vivezi' },
];

/** A page loads the pictures of one hero only, so a choice reloads it. */
function heroPick(): HTMLElement {
  const current = G3.meta.hero();
  const pair = box(
    'hero-pick',
    ...HEROES.map(({ id, portrait, name }) => {
      const choose = () => {
        if (id === current || pair.classList.contains('is-busy')) return;
        pair.classList.add('is-busy');
        G3.audio.play('swish');
        G3.meta.setHero(id);
      };
      const face = button('', { icon: `assets/rivodezod-hero/${portrait}.webp`, label: name, onTap: choose });
      face.setAttribute('aria-pressed', String(id === current));
      return face;
    }),
  );
  return pair;
}

export function hero(): HTMLElement {
  const theme = G3.meta.theme();
  const stage = G3.hub.world === 'rivodezod';
  return box(
    'hub-hero',
    stage ? heroPick() : pic('assets/_placeholder/hub-crew.svg', 'hub-crew'),
    stage && G3.screens.mascot('dance'),
    theme &&
      box(
        'hub-story',
        pic(`assets/themes/${encodeURIComponent(theme)}.svg`, 'hub-theme'),
        pic(COMMON.story, 'hub-book'),
      ),
  );
}
