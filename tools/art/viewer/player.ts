// A small page that plays any sheet in any colour and with any item, and shows a whole family at a glance.
import { LOOK, SMALL } from '../../../games/kit/look-tables';
import { canvas } from '../engine/canvas';
import { drawFigure, dress, groundOf, keyOf, type Outfit, reach, strip, withCape } from './strip';

/** Paths under assets, without their ending: all figures and props, and those of them that have a mask. */
export interface Shelf {
  paths: string[];
  masked: string[];
}

const ITEMS = [...Object.keys(LOOK), ...SMALL.filter((small) => !small.mic).map((small) => small.item)];

/** Takes the place of the hub. */
function openDesk(html = ''): HTMLElement {
  const desk = document.createElement('main');
  desk.style.cssText = 'position:fixed;top:0;left:0;right:0;max-height:100%;overflow:auto;z-index:9999;padding:8px';
  desk.style.font = '14px sans-serif';
  desk.style.color = '#fff';
  desk.innerHTML = `<style>body > :not(main) { display: none !important } main canvas { position: static; display: inline-block } main div { display: inline-block } main p { margin: 4px 0 }</style>${html}`;
  document.body.append(desk);
  return desk;
}

export async function openPlayer({ paths, masked }: Shelf, first: string): Promise<void> {
  const desk = openDesk(`<form>
    <select name="sheet">${paths.map((p) => `<option value="${p}">${keyOf(p)}</option>`).join('')}</select>
    <select name="anim"></select>
    <label><input name="dyed" type="checkbox"> dyed</label> <input name="colour" type="color" value="#e8463a" aria-label="Colour">
    <label><input name="mirror" type="checkbox"> mirrored</label>
    <label><input name="turn" type="range" min="-3.1" max="3.1" step="0.1" value="0"> turned</label>
    <p>${ITEMS.map((id) => `<label><input name="item" value="${id}" type="checkbox"> ${id}</label>`).join(' ')}</p>
  </form><section></section>`);
  const form = desk.querySelector('form')!;
  const field = (name: string) => form.elements.namedItem(name) as HTMLInputElement;
  field('sheet').value = paths.find((p) => keyOf(p) === first) ?? paths[0];
  // Football kits are white until they are dyed; the stage's heroes have colours of their own.
  field('dyed').checked = field('sheet').value.startsWith('football/');

  let ticket = 0;
  const show = async () => {
    const mine = ++ticket;
    const path = field('sheet').value;
    const colour = field('dyed').checked ? field('colour').value : undefined;
    const sheet = await dress(path, { colour, items: new FormData(form).getAll('item') as string[] }, masked);
    if (mine !== ticket) return;
    const names = Object.keys(sheet.anims ?? {});
    const chosen = names.includes(field('anim').value) ? field('anim').value : names[0];
    field('anim').innerHTML = names.map((name) => `<option>${name}</option>`).join('');
    field('anim').value = chosen;

    const how = { color: colour, mirror: field('mirror').checked, rot: Number(field('turn').value) };
    const { left, top, w, h } = reach(
      sheet.frames.flatMap((_, i) => withCape(sheet, i)),
      how,
    );
    const [stage, g] = canvas(w, h);
    desk.style.background = groundOf(path);
    desk.querySelector('section')!.replaceChildren(stage, strip(path, 0.5, how));
    const list = sheet.anims![chosen] as number[];
    const started = performance.now();
    const play = () => {
      if (mine !== ticket) return;
      const beat = Math.floor(((performance.now() - started) / 1000) * (sheet.fps?.[chosen] ?? 12));
      g.resetTransform();
      g.clearRect(0, 0, w, h);
      g.translate(left, top);
      drawFigure(g, path, list[beat % list.length], how);
      requestAnimationFrame(play);
    };
    play();
  };
  form.addEventListener('input', () => void show());
  await show();
}

/** A dark kit shows every pale seam that dyeing leaves. */
const BARE: Outfit = { colour: '#20266a', items: [] };
const DRESSED: Outfit = {
  colour: '#ffd23f',
  items: 'f-boots f-neon-socks f-laces f-neon-band s-costume s-kometa-shoes s-cape s-pend-note s-neon-bracelet'.split(
    ' ',
  ),
};

/** Every frame of these sheets twice: dyed, and wearing everything while mirrored and turned. */
export async function openContactSheet({ paths, masked }: Shelf): Promise<void> {
  const desk = openDesk();
  desk.style.background = groundOf(paths[0]);
  for (const path of paths) {
    desk.insertAdjacentHTML('beforeend', `<p>${keyOf(path)}</p>`);
    await dress(path, BARE, masked);
    desk.append(strip(path, 0.3, { color: BARE.colour }));
    await dress(path, DRESSED, masked);
    desk.append(strip(path, 0.3, { color: DRESSED.colour, mirror: true, rot: 0.2 }));
  }
}
