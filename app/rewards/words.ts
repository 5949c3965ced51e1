// Texts of the reward screens as markup.

import { rw3Esc, rw3Fill, rw3Pl } from '../../shared/text';
import { SC_STAR24 } from '../shell/skins/emblems';

const STAR_W = ['звезда', 'звезды', 'звёзд'] as const;

const star = (lit: boolean): string =>
  `<svg${lit ? '' : ' class="dim"'} viewBox="0 0 24 24" aria-hidden="true">${SC_STAR24}</svg>`;

/** A template filled with values. Quotes inside quotes become „…“, and after the word «клуб» a name loses its «ФК». */
export function filled(template: string, values: Record<string, unknown> = {}): string {
  return rw3Fill(template, values)
    .replace(/(клуба? )«ФК («[^«»]*»)»/g, '$1$2')
    .replace(
      /«([^«»]*(?:«[^«»]*»[^«»]*)+)»/g,
      (_, inside: string) => `«${inside.replace(/«/g, '„').replace(/»/g, '“')}»`,
    );
}

/** The same as markup. The fonts have neither stars nor dots: both are drawn. A number stays on one line with what
 *  it counts. */
export function words(template: string, values: Record<string, unknown> = {}): string {
  return rw3Esc(filled(template, values))
    .replace(/\d (?:из )?| \d+\.?$/g, (glued) => glued.replace(/ /g, '\u00a0'))
    .replace(/((?:на|за) )?([★☆]+)([.!]?)/g, (_, before = '', run: string, after: string) => {
      const n = run.split('★').length - 1;
      const row = Array.from(run, (one) => star(one === '★')).join('');
      return `<span class="keep">${before}<span class="inline-stars" role="img" aria-label="${n} ${rw3Pl(n, STAR_W)}">${row}</span>${after}</span>`;
    })
    .replace(/●/g, '<i class="power-dot on" aria-hidden="true"></i>');
}

/** Stars of a lesson out of three. */
export function starRow(stars: number): string {
  const row = [1, 2, 3].map((i) => star(i <= stars)).join('');
  return `<span class="star-row" role="meter" aria-label="Оценка пересказа" aria-valuemin="0" aria-valuemax="3" aria-valuenow="${stars}">${row}</span>`;
}

/** A colour from a stored record may stand in a style only when it is one. */
export function safeColor(color: string | undefined, otherwise: string): string {
  return /^#[0-9a-f]{6}$/i.test(color ?? '') ? color! : otherwise;
}
