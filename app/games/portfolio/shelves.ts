interface Shelf {
  game: string;
  kind: string;
  title: string;
  /** What the pictures are. */
  line: string;
  empty: string;
}

/** The portfolio's shelves. */
export const G3_PF = {
  look: {
    game: 'sh-look',
    kind: 'cover',
    title: 'Портфолио образов',
    line: 'Образы с «Гран-при» в игре «Образ»',
    empty: 'Здесь появятся твои образы с «Гран-при» — сыграй в «Образ».',
  },
  paint: {
    game: 'sh-graffiti',
    kind: 'painting',
    title: 'Галерея картин',
    line: 'Картины из игры «Граффити»',
    empty: 'Здесь появятся твои картины — сыграй в «Граффити».',
  },
} satisfies Record<string, Shelf>;

export type ShelfId = keyof typeof G3_PF;

/** A picture's medal in words, from none to gold. */
export const G3_PF_MEDAL = ['почти', 'бронза', 'серебро', 'золото'];
