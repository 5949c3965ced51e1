// Writes the interface pictures of the games: vectors as they are, the others as WebP.
// npx tsx tools/art/icons/draw.ts
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { launch } from '../../browser';
import { GAME_ICONS, HUB_SCENES, SMALL } from './games';
import { PICTURES, VECTORS } from './icons';

const SIZE = 320;
const at = (name: string, ending: string) => `games/assets/${name}.${ending}`;

async function put(path: string, data: string | Buffer): Promise<void> {
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, data);
}

const tidy = (svg: string) => svg.replace(/\s*\n\s*/g, '');

for (const [name, svg] of Object.entries(VECTORS)) await put(at(name, 'svg'), tidy(svg));
for (const [name, svg] of Object.entries(SMALL)) await put(at(`_placeholder/${name}`, 'svg'), tidy(svg));
for (const [name, svg] of Object.entries(HUB_SCENES)) await put(at(`_placeholder/hub-${name}`, 'svg'), tidy(svg));
// A game names its own picture; until its script is there, the hub finds the same one by the game's id.
for (const [path, svg] of Object.entries(GAME_ICONS))
  await put(at(`_placeholder/icon-${path.split('/')[1]}`, 'svg'), tidy(svg));
const pictures = {
  ...PICTURES,
  ...Object.fromEntries(Object.entries(GAME_ICONS).map(([path, svg]) => [`${path}/icon`, svg])),
};

const browser = await launch();
try {
  const page = await browser.newPage();
  for (const [name, svg] of Object.entries(pictures)) {
    const webp = await page.evaluate(
      async ([text, size]) => {
        const img = new Image();
        img.src = `data:image/svg+xml,${encodeURIComponent(text)}`;
        await img.decode();
        const canvas = document.createElement('canvas');
        canvas.width = size;
        canvas.height = size;
        canvas.getContext('2d')!.drawImage(img, 0, 0, size, size);
        return canvas.toDataURL('image/webp', 0.9).split(',')[1]!;
      },
      [tidy(svg), SIZE] as const,
    );
    await put(at(name, 'webp'), Buffer.from(webp, 'base64'));
  }
} finally {
  await browser.close();
}
