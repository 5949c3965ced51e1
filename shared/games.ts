import type { PerWorld, World } from './child-state';

/** The games of each world in the order in which they open. */
export const G3_CATALOG = {
  football: [
    { id: 'fb-freekick', t: 'Штрафной' },
    { id: 'fb-keeper', t: 'Вратарь' },
    { id: 'fb-legend', t: 'Гол-легенда' },
    { id: 'fb-crossbar', t: 'Перекладина' },
    { id: 'fb-duel', t: 'Дуэль 1×1' },
  ],
  rivodezod: [
    { id: 'sh-hit', t: 'Хит' },
    { id: 'sh-trapeze', t: 'Трапеция' },
    { id: 'sh-look', t: 'Образ' },
    { id: 'sh-graffiti', t: 'Граффити' },
    { id: 'sh-light', t: 'Свет' },
  ],
} as const satisfies PerWorld<readonly { id: string; t: string }[]>;
export type GameId = (typeof G3_CATALOG)[World][number]['id'];
