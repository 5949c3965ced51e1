// The small text functions that all pages build their sentences with.

/** Makes a text safe for markup; a missing value becomes the empty text. */
export function rw3Esc(value: unknown): string {
  return String(value ?? '')
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/"/g, '&quot;');
}

/** The address of a site or server as people write it, ready for a path after it. */
export const withoutSlash = (address = ''): string => address.trim().replace(/\/+$/, '');

/** Puts the values in place of `{name}`; a name without a value stays as written. */
export function rw3Fill(template: string, values: Record<string, unknown>): string {
  return String(template).replace(/\{(\w+)\}/g, (hole, name: string) => String(values[name] ?? hole));
}

/** A text in which no line begins with a dash or a dot, ends with a word of one letter, a club's "ФК" or a number that
 *  counts the next word, or breaks inside "3-й" or "8–10". */
export const unbroken = (text: string): string =>
  text
    .replace(/ (?=[—–·] )/g, '\u00a0')
    .replace(/[\s«](?:[авикосу] )+|(?:ФК|СШ) /gi, (short) => short[0] + short.slice(1).replace(/ /g, '\u00a0'))
    .replace(/(\d) (?=[а-я])/g, '$1\u00a0')
    .replace(/\d(?:-(?=[а-я])|–(?=\d))/g, '$&\u2060');

/** The same for the texts of markup. */
export const unbrokenTexts = (markup: string): string => markup.replace(/(?:^|>)[^<]+/g, unbroken);

/** The three Russian plural forms: 1 минута, 2 минуты, 5 минут. */
export type PluralForms = readonly [one: string, few: string, many: string];

/** The form that belongs to a number. */
export function rw3Pl(n: number, forms: PluralForms): string {
  const tens = Math.abs(Math.trunc(n)) % 100;
  const ones = tens % 10;
  if (tens > 10 && tens < 20) return forms[2];
  if (ones === 1) return forms[0];
  return ones >= 2 && ones <= 4 ? forms[1] : forms[2];
}

/** 7000 as «7 000»: thousands apart by a no-break space, a decimal comma. */
export function rw3Fmt(n: number | null | undefined): string {
  const [whole = '0', part] = String(Math.abs(n || 0)).split('.');
  const sign = n && n < 0 ? '−' : '';
  return sign + whole.replace(/\B(?=(\d{3})+$)/g, '\u00a0') + (part ? `,${part.slice(0, 3)}` : '');
}
