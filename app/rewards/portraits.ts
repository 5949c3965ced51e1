// The portraits on the cards: every player and artist is a picture-book person. The build writes them as files
// beside the app, so that a card loads only the faces it shows.

import { bust, type Face, type Hair, headphones, INK, type Mood, type Mouth } from '../../shared/styles/figures';
import { CARD_IMG, RW3_ARTIST_IMG, RW3_ARTISTS, RW3_DECK } from '../rules/careers/tables';

const HAIR = {
  black: '#2B1A14',
  brown: '#5A3420',
  red: '#C8502B',
  ginger: '#E08A2E',
  blond: '#F0C24B',
  grey: '#B9BEC6',
  violet: '#6B2A7A',
  pink: '#FF6FB5',
  mint: '#3FD3A6',
  blue: '#2F6FE0',
  lilac: '#A873EA',
} as const;
const SKIN = { light: '#F6C9A0', rose: '#FBD9BC', warm: '#E8AE80', tan: '#C98A5B', dark: '#8D5A3A' } as const;

/** What a face wears beyond hair; drawn around the middle of the head. */
const EXTRAS: Readonly<Record<string, (ink: string) => string>> = {
  band: (ink) =>
    `<path d="M-27 -9Q0 -19 27 -9L26 -2Q0 -12 -26 -2Z" fill="#fff" stroke="${ink}" stroke-width="2.4" stroke-linejoin="round"/>`,
  beard: () => '<path d="M-24 6Q-22 26 0 26T24 6Q18 12 10 9Q0 5 -10 9Q-18 12 -24 6Z" fill="#3A2418" opacity=".9"/>',
  moustache: (ink) =>
    `<path d="M0 8Q8 3 14 11Q7 16 0 12Q-7 16 -14 11Q-8 3 0 8Z" fill="#5A3420" stroke="${ink}" stroke-width="2" stroke-linejoin="round"/>`,
  freckles: () =>
    '<path d="M-18 7h.1M-14 10h.1M-20 11h.1M18 7h.1M14 10h.1M20 11h.1" stroke="#A8542A" stroke-width="2.6" stroke-linecap="round"/>',
  glasses: (ink) =>
    `<g fill="#fff" fill-opacity=".35" stroke="${ink}" stroke-width="2.6"><circle cx="-10" cy="2" r="8"/><circle cx="10" cy="2" r="8"/><path d="M-2 1h4" /></g>`,
};

/** Words of a row: hair, hair colour, skin, and what the person wears. */
function person(row: string): { face: Face; extras: string[] } {
  const [hair, color, skin, ...extras] = row.split(' ');
  const face = { hair: hair as Hair, color: HAIR[color as keyof typeof HAIR], skin: SKIN[skin as keyof typeof SKIN] };
  return { face, extras };
}

const extrasOf = (names: string[], ink: string): string => names.map((name) => EXTRAS[name]?.(ink) ?? '').join('');

/** In the order of the deck. */
const PLAYERS = [
  'short grey rose moustache',
  'curls black tan band',
  'spiky brown warm beard',
  'tail red light freckles',
  'cap blue light',
  'buns brown rose',
  'short blond light beard',
  'long black warm band',
  'spiky blond rose',
  'short brown light freckles',
  'tail ginger rose',
  'curls brown light',
  'buns red light freckles',
  'spiky ginger light',
  'long brown warm glasses',
  'curls black dark',
  'tail black dark band',
  'short black tan',
  'cap red light',
  'short brown rose',
  'long ginger light glasses',
  'tail blond rose',
  'buns black light band',
  'spiky black warm',
  'cap mint light freckles',
  'buns ginger rose',
  'tail brown light',
  'short black light beard',
  'long blond rose band',
  'curls red light freckles',
  'tail blond light',
  'spiky brown rose',
  'buns brown light',
  'short ginger warm',
  'long black light',
  'tail red rose freckles',
  'short blond light glasses',
  'buns blond light',
  'curls black tan',
] as const;

/** Goalkeepers, defenders, midfielders and forwards by colour: shirt, sky, sun. */
const ROLES: Readonly<Record<string, readonly [shirt: string, sky: string, sun: string]>> = {
  Вратарь: ['#F2BB31', '#7CCBEF', '#C4ECF3'],
  Защитник: ['#2F6FE0', '#F8CF8A', '#FFE9BF'],
  Полузащитник: ['#1C8046', '#FFB98F', '#FFDCC2'],
  Нападающий: ['#EE5A33', '#8FD6A6', '#CDEFD5'],
};
const STRIPED = '#fff';

const frame = (sky: string, sun: string, inside: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 100 100"><rect width="100" height="100" fill="${sky}"/><circle cx="50" cy="52" r="42" fill="${sun}"/>${inside}</svg>`;

function player(i: number, role: string): string {
  const { face, extras } = person(PLAYERS[i]!);
  const [shirt, sky, sun] = ROLES[role]!;
  const mouth = (['smile', 'grin', 'smile', 'laugh'] as const)[i % 4]!;
  const collar = `<path d="M22 80L25 112M78 80L75 112" stroke="${STRIPED}" stroke-width="5" opacity=".85"/>`;
  const figure = `${bust({ ...face, mouth, eyes: i % 5 === 3 ? 'happy' : 'open' }, shirt, 'football')}${collar}<g transform="translate(50 46)">${extrasOf(extras, INK.football)}</g>`;
  return frame(sky, sun, `<g transform="translate(1 10) scale(.98)">${figure}</g>`);
}

/** Headbands with ears, for groups whose name is an animal's. */
const EARS: Readonly<Record<string, (color: string, ink: string) => string>> = {
  cat: (c, ink) => pair('M8 -26L14 -44 28 -28Z', c, ink),
  fox: (c, ink) => pair('M6 -27L18 -48 29 -24Z', c, ink),
  bear: (c, ink) => pair('M10 -28A9 9 0 1 1 25 -22Z', c, ink),
  hare: (c, ink) => pair('M6 -28Q4 -56 13 -57T19 -26Z', c, ink),
};
const pair = (path: string, color: string, ink: string): string =>
  ['', ' transform="scale(-1 1)"']
    .map(
      (flip) => `<path${flip} d="${path}" fill="${color}" stroke="${ink}" stroke-width="2.8" stroke-linejoin="round"/>`,
    )
    .join('');

/** Groups have three people, everybody else one. "=" begins what the whole group wears. */
const ARTISTS = [
  'spiky ginger light freckles',
  'buns lilac rose,long pink rose,short black light',
  'short mint warm =phones',
  'curls brown light,short red rose,cap blue light',
  'buns black rose,short lilac light,long mint rose =bear',
  'long blond tan',
  'tail brown rose',
  'short black light,buns black rose,spiky blue light =bear',
  'curls black dark',
  'long ginger light freckles',
  'buns pink rose,tail black light,long lilac rose',
  'short blond rose glasses',
  'buns brown light',
  'tail lilac rose,short mint light,buns pink rose =cat',
  'short grey light moustache',
  'curls red rose',
  'spiky black light,cap red warm,short blond light',
  'tail blond rose =violin',
  'buns red light freckles',
  'long mint rose,spiky mint light,tail blue rose',
  'long brown rose',
  'short ginger light,tail ginger rose,spiky red light =fox',
  'tail blue light',
  'curls pink rose,short blond light,buns ginger warm',
  'buns blond light',
  'cap mint light,spiky black rose,curls brown tan',
  'long pink rose,tail lilac light,buns blond rose =hare',
  'short red light,curls ginger warm,spiky brown light',
  'buns ginger rose,short black light,tail red rose',
  'spiky ginger warm,buns black rose,short ginger light =cat',
  'long lilac rose',
  'cap pink rose,tail mint light,curls blond warm',
] as const;

const SHOWS: Readonly<Record<string, readonly [sky: string, light: string, dress: string]>> = {
  ru: ['#7C3CCB', '#B98AF0', '#FF4FA3'],
  kpop: ['#E2459E', '#FF9BD0', '#7C3CCB'],
  west: ['#2E7FC2', '#8FD0F5', '#F2BB31'],
};

const MICROPHONE = `<g transform="translate(70 73) rotate(-32)"><path d="M-4 6h8l-2.5 30h-3Z" fill="#fff" stroke="${INK.stage}" stroke-width="2.8" stroke-linejoin="round"/><circle r="10" fill="#E8B23F" stroke="${INK.stage}" stroke-width="2.8"/><path d="M-7 -2h14M-6.5 3h13" stroke="${INK.stage}" stroke-width="2"/><circle cy="24" r="7" fill="#F6C9A0" stroke="${INK.stage}" stroke-width="2.8"/></g>`;
const VIOLIN = `<g transform="translate(68 88) rotate(38)"><path d="M-3 -40h6v30h-6Z" fill="#5A3420" stroke="${INK.stage}" stroke-width="2.4"/><path d="M0 -14C14 -14 10 0 8 4C16 14 8 26 0 26S-16 14 -8 4C-10 0 -14 -14 0 -14Z" fill="#C8662B" stroke="${INK.stage}" stroke-width="2.8"/></g><path d="M36 96L92 62" stroke="#fff" stroke-width="3" stroke-linecap="round"/>`;

function artist(i: number, part: string): string {
  const [people, wears = ''] = ARTISTS[i]!.split(' =');
  const [sky, light, dress] = SHOWS[part]!;
  const mood: Mood = 'stage';
  const mouths: Mouth[] = ['sing', 'grin', 'laugh'];
  const group = people!.split(',').map(person);
  const ears = (color: string): string => EARS[wears]?.(color, INK.stage) ?? '';
  const one = (k: number): string => {
    const { face, extras } = group[k]!;
    const shirt = [dress, '#FFCB3D', '#3FD3C6'][k]!;
    const eyes = (i + k) % 3 ? 'open' : 'happy';
    return `${bust({ ...face, mouth: mouths[(k + (group.length > 1 ? 1 : 0)) % 3]!, eyes }, shirt, mood)}<g transform="translate(50 46)">${ears(face.color)}${extrasOf(extras, INK.stage)}</g>`;
  };
  if (group.length > 1) {
    const behind = `<g transform="translate(-9 4) scale(.68)">${one(1)}</g><g transform="translate(42 4) scale(.68)">${one(2)}</g>`;
    return frame(sky, light, `${behind}<g transform="translate(11 25) scale(.78)">${one(0)}</g>`);
  }
  const holds = { phones: headphones(mood), violin: VIOLIN }[wears] ?? MICROPHONE;
  return frame(sky, light, `<g transform="translate(1 10) scale(.98)">${one(0)}${holds}</g>`);
}

/** Path beside the app page to picture. */
export const PORTRAITS: Readonly<Record<string, string>> = {
  ...Object.fromEntries(RW3_DECK.map((card, i) => [`img/cards/${CARD_IMG[card.name]}`, player(i, card.role)])),
  ...Object.fromEntries(RW3_ARTISTS.map(({ id, part }, i) => [`img/scene/${RW3_ARTIST_IMG[id]}`, artist(i, part)])),
};
