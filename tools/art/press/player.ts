// A small page that plays any sheet in any colour and with any item.
import { canvas } from '../engine/shoot';
import type { AtlasEntry } from './assemble';
import { drawSheetFrame, dye, ITEMS, type Loaded, strip } from './strip';

const page = window as unknown as { ATLAS?: Record<string, AtlasEntry> };

async function picture(src: string): Promise<HTMLImageElement> {
  const img = new Image();
  img.src = src;
  await img.decode();
  return img;
}

/** Loads a sheet as the games do: its atlas file as a script, the pictures beside it. */
async function load(path: string): Promise<Loaded> {
  const key = path.slice(path.lastIndexOf('/') + 1);
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  await new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${path}.atlas.js`;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`no sheet ${path}`));
    document.head.append(script);
  });
  const entry = page.ATLAS![key];
  const mask = entry.mask ? await picture(folder + entry.mask) : undefined;
  return { entry, image: await picture(folder + entry.image), ...(mask ? { mask } : {}) };
}

/** `paths`: all sheets, without their ending; `first`: the key to begin with. */
export async function openPlayer(paths: string[], first: string): Promise<void> {
  document.body.innerHTML = `
    <style>
      body { margin: 0; padding: 12px; background: #5fae54; font: 16px sans-serif; color: #10301a; overflow: auto; }
      form { display: flex; flex-wrap: wrap; margin: -4px; } form > * { margin: 4px; }
      canvas { display: block; margin-top: 12px; max-width: 100%; }
    </style>
    <form>
      <select name="sheet"></select><select name="anim"></select>
      <input name="colour" type="color" value="#e8463a" aria-label="Colour">
      <label><input name="items" type="checkbox"> items</label>
    </form>`;
  const form = document.querySelector('form')!;
  const field = (name: string) => form.elements.namedItem(name) as HTMLInputElement & HTMLSelectElement;
  const name = (path: string) => path.slice(path.lastIndexOf('/') + 1);
  const figures = paths.filter(
    (p) => !paths.some((of) => p.startsWith(`${of}-`) && ITEMS.some(([i]) => p === `${of}-${i}`)),
  );
  field('sheet').innerHTML = figures.map((p) => `<option value="${p}">${name(p)}</option>`).join('');
  field('sheet').value = figures.find((p) => name(p) === first) ?? figures[0];

  let ticket = 0;
  const show = async () => {
    const mine = ++ticket;
    const path = field('sheet').value;
    const sheet = await load(path);
    const worn = field('items').checked ? ITEMS.filter(([item]) => paths.includes(`${path}-${item}`)) : [];
    const layers = await Promise.all(
      worn.map(async ([item, colour]) => ({ sheet: await load(`${path}-${item}`), colour })),
    );
    if (mine !== ticket) return;
    const names = Object.keys(sheet.entry.anims);
    const chosen = names.includes(field('anim').value) ? field('anim').value : names[0];
    field('anim').innerHTML = names.map((n) => `<option>${n}</option>`).join('');
    field('anim').value = chosen;
    for (const old of document.querySelectorAll('canvas')) old.remove();

    const colour = field('colour').value;
    const { frames } = sheet.entry;
    const [left, top] = [Math.max(...frames.map((f) => f.ax)) + 10, Math.max(...frames.map((f) => f.ay)) + 10];
    const w = left + Math.max(...frames.map((f) => f.w - f.ax)) + 10;
    const h = top + Math.max(...frames.map((f) => f.h - f.ay)) + 10;
    const [stage, g] = canvas(w, h);
    document.body.append(stage, strip(sheet, { colour, layers, scale: 0.5, number: '7' }));
    const pictures = { base: dye(sheet, colour), layers: layers.map((l) => dye(l.sheet, l.colour)) };
    const list = sheet.entry.anims[chosen] as number[];
    const started = performance.now();
    const play = () => {
      if (mine !== ticket) return;
      const beat = Math.floor(((performance.now() - started) / 1000) * (sheet.entry.fps[chosen] ?? 12));
      g.clearRect(0, 0, w, h);
      g.save();
      g.translate(left, top);
      drawSheetFrame(g, sheet, pictures, layers, list[beat % list.length]);
      g.restore();
      requestAnimationFrame(play);
    };
    play();
  };
  form.addEventListener('input', () => void show());
  await show();
}
