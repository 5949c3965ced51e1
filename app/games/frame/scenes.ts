// Behind the word «Игры»: the pitch under its lights, the hall before the show.

const LAMPS = [-11, 0, 11].map((x) => `M${x} -6h.1M${x} 5h.1`).join('');
const mast = (x: number, lean: number): string =>
  `<g transform="translate(${x} 24)"><path d="M0 8V56" stroke="#4C6A99" stroke-width="5"/><path d="M-4 24L4 32M4 24L-4 32" stroke="#4C6A99" stroke-width="2"/><g transform="skewY(${lean})"><rect x="-18" y="-13" width="36" height="25" rx="5" fill="#4C6A99"/><path d="${LAMPS}" stroke="#FFF6C8" stroke-width="8.4" stroke-linecap="round"/></g></g>`;

const PITCH = `<rect width="328" height="96" fill="#13284A"/><path d="M26 14L120 96H-60ZM302 14L208 96H400Z" fill="#78BEFF" opacity=".22"/><path d="M0 83H328V96H0Z" fill="#1F8A4C"/><path d="M0 83H328" stroke="#E8F5EC" stroke-width="3"/>${mast(26, 6)}${mast(302, -6)}`;

/** The front row of the hall, seen from behind. */
const ROW = Array.from({ length: 16 }, (_, i) => {
  const x = -4 + i * 22.6;
  const y = i % 2 ? 86 : 82;
  return `<circle cx="${x.toFixed(1)}" cy="${y}" r="8.5"/><path d="M${(x - 14).toFixed(1)} 106q0 -15 14 -15t14 15Z"/>`;
}).join('');
const HALL = `<rect width="328" height="96" fill="#321042"/><path d="M26 0L120 92H20Z" fill="#FF5FB0" opacity=".55"/><path d="M302 0L208 92H308Z" fill="#3EE6FF" opacity=".4"/><path d="M164 -20L92 92H236Z" fill="#FFF0B8" opacity=".2"/><g fill="#12061C">${ROW}</g>`;

export function gamesScene(onStage: boolean): string {
  return `<svg class="night-scene" viewBox="0 0 328 96" preserveAspectRatio="xMidYMax slice" aria-hidden="true">${onStage ? HALL : PITCH}</svg>`;
}
