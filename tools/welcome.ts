// What the terminal says once the home server runs: where the pages are, and how a phone gets there.
import { encode } from 'uqr';
import { homeAddresses, inUrl } from '../server/addresses';
import { withoutSlash } from '../shared/text';

const pages = (site: string): string => `
  The child's app:    ${site}/
  The parent's page:  ${site}/parent/
`;

/** The numbers of black and white that no terminal theme changes. */
const ink = (isDark = false): number => (isDark ? 16 : 231);

/**
 * A QR code with the white border that cameras need. Each character is two dots, one above the other: the lower half of
 * a cell is what most fonts draw exactly.
 */
function drawCode(text: string): string {
  const { data } = encode(text, { ecc: 'M', border: 4 });
  const lines = data.flatMap((row, y) => {
    if (y % 2) return [];
    const dots = row.map((isDark, x) => `\x1b[48;5;${ink(isDark)};38;5;${ink(data[y + 1]?.[x])}m▄`);
    return `${dots.join('')}\x1b[0m\n`;
  });
  return lines.join('');
}

/** The words on the buttons are those of a phone in Russian. */
const WARNING = `
  The browser warns, since nobody vouches for a server at home. What to tap:
    Chrome   «Дополнительные настройки», then «Перейти на сайт …»
    Safari   «Подробнее», then «посетить этот веб-сайт»

  For a browser each address is a site of its own, also https after http, or
  this machine's next address in the Wi-Fi: it warns again, and the app is
  empty. A code from the parent's page brings the progress back, but only to a
  parent who has connected the child before: in the app, under «Родителям»,
  with «Открыть панель родителя» and an e-mail address.
  A QR code on the parent's page carries the address at which that page is
  open; a phone can't follow one to localhost.
`;

export function welcome(host: string | undefined, port: number, isTerminal: boolean): string {
  const here = pages(`http://localhost:${port}`);
  if (!host || /^(localhost|127\.|::1$)/.test(host)) return here;
  const [address] = homeAddresses(host);
  const own = withoutSlash(process.env.PUBLIC_SITE);
  if (!own && !address)
    return `${here}\n  No phone gets here: this machine is in no network. Join one and start again.\n`;
  const site = own || `https://${inUrl(address!)}:${port}`;
  const code = isTerminal ? `\n  For the camera of a phone in the same Wi-Fi:\n\n${drawCode(`${site}/`)}` : '';
  return pages(site) + (own ? '' : WARNING) + code;
}
