// Marks of clubs, venues and performers. Every one is drawn; a listed picture file takes the drawing's place.

import { hashN, RW3_LOGO, rw3Colors } from '../../shared/clubs';
import { rw3Esc } from '../../shared/text';
import { FIRST_LOOK, RW3_ARTIST_IMG, RW3_ARTISTS, RW3_SH_BOTS } from '../rules/careers/tables';
import { albumCount, petStage } from '../shell/album/album';
import { onStage } from '../shell/record/state';
import { SC_MIC100 } from '../shell/skins/emblems';
import { WORLDS } from '../shell/skins/skins';
import { rw3 } from './bound';
import { botIndex, rw3BotName } from './names';
import { safeColor } from './words';

const RW3_SH_COLORS = [
  '#3D7FD9',
  '#1F9E74',
  '#E0892B',
  '#7B4BC4',
  '#4A4560',
  '#2FA7C9',
  '#C9502F',
  '#8C9A2B',
  '#D9A21B',
  '#2E8C6A',
  '#A23B6B',
  '#3A62A8',
  '#B5651D',
  '#6E3FA8',
  '#5E8C31',
  '#C99A1E',
  '#B05AC9',
  '#1E9AA0',
] as const;

/** The style that paints the shirts inside an element in a club's colours. */
export function kit(club: string): string {
  const [, body, , dark] = rw3Colors(club);
  return `--kit:${body};--kit-ink:${dark ? '#1b1b1b' : '#fff'}`;
}

/** The style that dresses the heroes inside an element as the contract says: the club's shirt, or the look's colour. */
export function myKit(): string {
  const { num, look, pick } = rw3();
  if (onStage()) return look ? `--dress:${safeColor(look, FIRST_LOOK)}` : '';
  return num ? kit(pick.football) : '';
}

let shields = 0;
const SHIELD = 'M20 1.5L37 6V22Q37 37 20 44.5Q3 37 3 22V6Z';

export function rw3Crest(name: string, size = 40, plain = false): string {
  const height = Math.round(size * 1.15);
  const file = !plain && RW3_LOGO[name];
  if (file) {
    return `<img class="crest" src="img/clubs/${file}" width="${size}" height="${height}" alt="" data-crest="${rw3Esc(name)}" data-size="${size}">`;
  }
  const [short, color1, color2, dark] = rw3Colors(name);
  const clip = `rc${++shields}`;
  const ink = dark
    ? 'fill="#1b1b1b"'
    : 'class="light" fill="#fff" stroke="#000" stroke-opacity=".35" stroke-width=".6" paint-order="stroke"';
  return `<svg class="crest" viewBox="0 0 40 46" width="${size}" height="${height}" aria-hidden="true"><clipPath id="${clip}"><path d="${SHIELD}"/></clipPath><g clip-path="url(#${clip})"><rect width="40" height="46" fill="${rw3Esc(color2)}"/><path d="M0 0H40V17L0 31Z" fill="${rw3Esc(color1)}"/><path d="M6 20V9.5L19 5.6" fill="none" stroke="#fff" stroke-opacity=".4" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"/></g><path d="${SHIELD}" fill="none" stroke="#000" stroke-opacity=".35" stroke-width="1.4"/><text x="20" y="27.5" text-anchor="middle" style="font-family:var(--font-display)" font-size="${short.length > 3 ? 8.5 : 10}" ${ink}>${rw3Esc(short)}</text></svg>`;
}

/** A crest file that doesn't load gives way to the drawn shield. */
export function rw3LogoFail(image: HTMLElement): void {
  image.outerHTML = rw3Crest(image.dataset.crest || '', Number(image.dataset.size) || 40, true);
}

export function rw3Initial(name: string, size = 40): string {
  const letter = name.replace(/^[^a-zа-яё0-9]+/i, '')[0]?.toUpperCase() ?? '?';
  const color = RW3_SH_COLORS[hashN(name) % RW3_SH_COLORS.length];
  return `<svg class="initial" viewBox="0 0 100 100" width="${size}" height="${size}" aria-hidden="true"><circle cx="50" cy="50" r="48" fill="${color}"/><text x="50" y="66" text-anchor="middle" style="font-family:var(--font-body);font-weight:800" font-size="46" fill="#fff">${rw3Esc(letter)}</text></svg>`;
}

/** An artist's portrait in a circle. */
export function rw3Face(id: string, size = 40): string {
  const name = RW3_ARTISTS.find((artist) => artist.id === id)?.n ?? id;
  const file = RW3_ARTIST_IMG[id];
  if (!file) return rw3Initial(name, size);
  return `<img class="face" src="img/scene/${file}" width="${size}" height="${size}" alt="" data-face="${rw3Esc(name)}">`;
}

/** The child's microphone in the child's look colour. */
export function rw3Me(size = 40): string {
  return `<svg class="emblem" viewBox="0 0 100 100" width="${size}" height="${size}" aria-hidden="true">${recolored(SC_MIC100, rw3().look)}</svg>`;
}

/** The stage's pictures are drawn in the first look colour; the child's own takes its place. */
function recolored(picture: string, look?: string): string {
  return picture.split(FIRST_LOOK).join(safeColor(look, FIRST_LOOK));
}

/** What stands behind a judge's head and what lies on top. */
const RW3_JUDGE: readonly (readonly [behind: string, top: string])[] = [
  [
    '',
    '<path d="M33 42a17 17 0 0 1 34 0" fill="none" stroke="#E8B23F" stroke-width="6"/><rect x="27" y="36" width="10" height="17" rx="5" fill="#E8B23F"/><rect x="63" y="36" width="10" height="17" rx="5" fill="#E8B23F"/>',
  ],
  [
    '<path d="M28 86Q22 26 50 24T72 86Z" fill="#B0236B"/>',
    '<path d="M67 46L68.8 49.6L72.7 50.1L69.9 52.9L70.5 56.9L67 55L63.5 56.9L64.1 52.9L61.3 50.1L65.2 49.6Z" fill="#E8B23F"/>',
  ],
  [
    '',
    '<path d="M31 34Q34 18 54 20T70 32Q52 38 31 34Z" fill="#3FD3A6"/><path d="M50 72l-11-6v12ZM50 72l11-6v12Z" fill="#E8B23F"/>',
  ],
];

export function rw3Judge(i: number, size = 40): string {
  const [behind, top] = RW3_JUDGE[i % RW3_JUDGE.length]!;
  return `<svg class="judge" viewBox="0 0 100 100" width="${size}" height="${size}" aria-hidden="true">${behind}<g fill="#5B3E96"><circle cx="50" cy="42" r="16"/><path d="M19 94a31 25 0 0 1 62 0Z"/></g><g class="look" fill="none" stroke="#FFE9A8" stroke-width="2.4" stroke-linecap="round"><path d="M44.5 41v1.6M55.5 41v1.6" stroke-width="4.4"/><path d="M45 49q5 4.5 10 0"/></g>${top}</svg>`;
}

/** The mark of a table row: "me" or "b1" to "b15". */
export function rw3Mark(id: string, size = 40): string {
  if (onStage()) {
    return id === 'me' ? rw3Me(size) : rw3Initial(RW3_SH_BOTS[botIndex(id)]?.[0] ?? '?', size);
  }
  return rw3Crest(id === 'me' ? rw3().pick.football : rw3BotName(id, rw3().season), size);
}

/** The child's own stage, as large as the album has made it. */
export function rw3Pet(options: { look?: string } = {}): string {
  const pictures = WORLDS.rivodezod.pet?.svg ?? [];
  const picture = pictures[petStage(albumCount())] ?? pictures[0] ?? '';
  return recolored(picture, options.look)
    .replace(/ id="[^"]*"/g, '')
    .replace(/ role="img" aria-label="[^"]*"/, ' aria-hidden="true"');
}

/** Picture files that fail to load are replaced where they stand; one listener serves all screens. */
export function wirePictures(): void {
  document.addEventListener(
    'error',
    ({ target }) => {
      if (!(target instanceof HTMLImageElement)) return;
      if (target.dataset.crest) rw3LogoFail(target);
      else if (target.dataset.face) target.outerHTML = rw3Initial(target.dataset.face, target.width);
      else if (target.matches('.photo, .g3-item img')) target.remove();
    },
    true,
  );
}
