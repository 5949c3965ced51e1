import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { site, testBrowser } from '../../../tools/testing';
import type { Drawable, Sheet } from '../types';

const browser = testBrowser();
let page: Page;

beforeAll(async () => {
  ({ page } = await browser.open({ page: 'games' }));
  await page.waitForFunction(() => !!window.G3?.gfx?.canvas);
});

/** Adds a sheet to the site for these tests alone, with the sample's picture, and returns its address. */
function writeSheet(path: string, key: string): string {
  const file = join(site.dir, `app/games/assets/t/${path}.atlas.js`);
  mkdirSync(dirname(file), { recursive: true });
  const picture = '../../_placeholder/demo';
  const entry = {
    image: `${picture}.svg`,
    mask: `${picture}-mask.svg`,
    frames: [{ x: 0, y: 0, w: 8, h: 8 }],
    note: path,
  };
  writeFileSync(file, `ATLAS['${key}'] = ${JSON.stringify(entry)}`);
  return `assets/t/${path}.atlas.js`;
}

const DEMO = 'assets/_placeholder/demo.atlas.js';

it('recolours by the mask only, and keeps the shading and the edges', async () => {
  // Fully masked, half masked and unmasked; then the soft edges of a light and of a dark figure.
  const pixels = await page.evaluate(() => {
    const paint = (colors: string[]) => {
      const c = document.createElement('canvas');
      c.width = colors.length;
      c.height = 1;
      const g = c.getContext('2d')!;
      colors.forEach((color, i) => {
        g.fillStyle = color;
        g.fillRect(i, 0, 1, 1);
      });
      return c;
    };
    const { gfx } = G3;
    const frames = [{ x: 0, y: 0, w: 5, h: 1 }];
    const img = paint(['#808080', '#ffffff', '#336699', 'rgba(255, 255, 255, .5)', 'rgba(0, 0, 0, .5)']);
    const maskImg = paint(['#ffffff', '#808080', 'transparent', '#000000', '#000000']);
    const sheet = { name: 't', base: '', image: '', frames, img, maskImg, _tints: {}, _look: null, _small: null };
    gfx.atlases.t = sheet;
    const read = (color: string) => {
      const copy = gfx.recolor('t', color) as HTMLCanvasElement;
      return [...copy.getContext('2d')!.getImageData(0, 0, 5, 1).data];
    };
    return {
      red: read('#FF0000'),
      word: read('red'),
      once: new Set([1, 2, 3].map(() => gfx.recolor('t', '#FF0000'))).size,
    };
  });
  const near = (got: number[], want: number[]) => {
    for (const [i, v] of want.entries()) expect(Math.abs(got[i]! - v)).toBeLessThan(3);
  };
  near(pixels.red, [128, 0, 0, 255, 255, 127, 127, 255, 51, 102, 153, 255, 255, 255, 255, 128, 0, 0, 0, 128]);
  near(pixels.word, [128, 128, 128, 255, 255, 255, 255, 255, 51, 102, 153, 255, 255, 255, 255, 128, 0, 0, 0, 128]);
  expect(pixels.once).toBe(1);
});

it('pins frames by their anchor through every turn, mirror and scale', async () => {
  const spots = await page.evaluate(() => {
    // One red dot in a frame of 20 × 10, at (15, 5).
    const img = document.createElement('canvas');
    img.width = 20;
    img.height = 10;
    const paint = img.getContext('2d')!;
    paint.fillStyle = '#f00';
    paint.fillRect(14, 4, 2, 2);
    const frame = { x: 0, y: 0, w: 20, h: 10 };
    const frames = [{ ...frame, ax: 10, ay: 5 }, { ...frame, ax: 0.5, ay: 1 }, { ...frame, ax: 0, ay: 0 }, frame];
    const sheet = {
      name: 'dot',
      base: '',
      image: '',
      frames,
      img,
      maskImg: null,
      _tints: {},
      _look: null,
      _small: null,
    };
    G3.gfx.atlases.dot = sheet;
    const surface = document.createElement('canvas');
    surface.width = surface.height = 100;
    const g = surface.getContext('2d', { willReadFrequently: true })!;
    const spot = (index: number, o: object) => {
      g.clearRect(0, 0, 100, 100);
      G3.gfx.sprite(g, 'dot', index, 50, 50, o);
      const { data } = g.getImageData(0, 0, 100, 100);
      let [x, y, sum] = [0, 0, 0];
      for (let i = 0; i < 10000; i++) {
        const a = data[i * 4 + 3]!;
        sum += a;
        x += a * ((i % 100) + 0.5);
        y += a * (Math.floor(i / 100) + 0.5);
      }
      return sum ? [Math.round(x / sum), Math.round(y / sum)] : null;
    };
    return [
      spot(0, {}),
      spot(0, { mirror: true }),
      spot(0, { scale: 2, sx: 2 }),
      spot(0, { rot: Math.PI / 2 }),
      spot(0, { rot: Math.PI / 2, mirror: true, scale: 2 }),
      spot(1, {}),
      spot(2, {}),
      spot(3, {}),
      spot(0, { ax: 15, ay: 5 }),
      spot(0, { alpha: -0.1 }),
    ];
  });
  expect(spots).toEqual([
    [55, 50],
    [45, 50],
    [70, 50],
    [50, 55],
    [50, 40],
    [55, 45],
    [65, 55],
    [55, 50],
    [50, 50],
    null,
  ]);
});

it('reads sheets of one name from two folders, each when it is asked', async () => {
  writeSheet('one/twin', 'twin');
  writeSheet('two/twin', 'twin');
  const notes = await page.evaluate(async (demo) => {
    const { gfx } = G3;
    const load = async (folder: string) => {
      await gfx.loadAtlas(`assets/t/${folder}/twin.atlas.js`);
      return gfx.atlases.twin?.note;
    };
    const seen = [await load('one'), await load('two')];
    // A game that has run the file by itself may have taken the entry out again.
    delete ATLAS.twin;
    const data = await gfx.atlasData('assets/t/one/twin.atlas.js');
    const missing = await gfx.atlasData('assets/t/three/twin.atlas.js');
    const robot = await gfx.loadAtlas(demo);
    return [...seen, data?.note, missing, !Array.isArray(robot) && robot.name];
  }, DEMO);
  expect(notes).toEqual(['one/twin', 'two/twin', 'one/twin', null, 'demo-bot']);
});

it('frees what the last game held, and nothing that the hub or the next game needs', async () => {
  const result = await page.evaluate(
    async (path) => {
      const { gfx } = G3;
      gfx.rest();
      await gfx.loadImage('assets/_placeholder/home.svg');
      gfx.enter('first');
      await gfx.loadAtlas(path);
      await gfx.loadImage('assets/_placeholder/play.svg');
      const tint = gfx.recolor('mine', '#00ff00') as HTMLCanvasElement;
      const surface = document.createElement('canvas');
      gfx.enter('first', [path]);
      const kept = [surface.width, tint.width, gfx.has('mine')];
      gfx.rest();
      await gfx.loadImage('assets/_placeholder/gear.svg');
      gfx.enter('second');
      const left = [
        tint.width,
        gfx.has('mine'),
        'play home gear'.split(' ').map((name) => !!gfx.image(`assets/_placeholder/${name}.svg`)),
      ];
      await gfx.loadAtlas(path);
      return { kept, left, back: gfx.sprite(gfx.g, 'mine', 0, 0, 0) };
    },
    writeSheet('one/mine', 'mine'),
  );
  expect(result).toEqual({ kept: [0, 512, true], left: [0, false, [false, true, true]], back: true });
});

it('draws worn items over the hero, pinned to the same point of the figure', async () => {
  const drawn = await page.evaluate(async () => {
    const { gfx } = G3;
    const img = document.createElement('canvas');
    img.width = img.height = 100;
    const add = (name: string, more: object) => {
      gfx.atlases[name] = {
        name,
        base: 'none/',
        image: '',
        frames: [],
        img,
        maskImg: null,
        _tints: {},
        _look: null,
        _small: null,
        ...more,
      };
    };
    const frame = (w: number, ax: number) => ({ x: 0, y: 0, w, h: w, ax, ay: ax });
    add('fb-player-tv', { frames: [{ ...frame(40, 20), pts: { chest: [30, 10, 90], handR: [0, 0, 0, 0.2] } }] });
    // Three boot frames lie over the hero's frame 0. The one of a single pixel stands for an empty one: it isn't drawn.
    add('fb-player-tv-boots', {
      of: 'fb-player-tv',
      layer: 'boots',
      frames: [frame(9, -4), frame(1, 0), frame(8, 3)],
      anims: { boots: [[0, 1, 2]] },
    });
    add('sh-items', { frames: [{ ...frame(10, 5), ppm: 356 }], anims: { pend_star: [0], mic: [0] } });
    const hero = gfx.atlases['fb-player-tv']!;
    hero._look = [{ name: 'fb-player-tv-boots', layer: 'boots', color: null, half: true, k: 2 }];
    const small = (item: string, anim: string, point: string, mic: boolean) => ({ item, anim, point, mic });
    hero._small = [small('s-pend-star', 'pend_star', 'chest', false), small('s-mic', 'mic', 'handR', true)];
    // Where the top left corner of every drawn frame lands.
    const g = document.createElement('canvas').getContext('2d')!;
    const corners: number[][] = [];
    g.drawImage = ((...args: number[]) => {
      const [, , , w, , x, y, dw] = args as [number, number, number, number, number, number, number, number];
      const at = g.getTransform().transformPoint({ x, y });
      corners.push([w, Math.round(at.x), Math.round(at.y), Math.round(dw)]);
    }) as never;
    gfx.spriteLook(g, 'fb-player-tv', 0, 100, 100, { mic: true });
    gfx.spriteLook(g, 'fb-player-tv', 0, 100, 100, { ax: 30, ay: 20, mirror: true });
    return corners;
  });
  expect(drawn).toEqual([
    [40, 80, 80, 40],
    [9, 108, 108, 18],
    [8, 94, 94, 16],
    [10, 113, 88, 10],
    [40, 130, 80, 40],
    [9, 102, 108, 18],
    [8, 116, 94, 16],
    [10, 98, 88, 10],
  ]);
});

it('runs from the disk: sheets load and recolour where no pixel may be read', async () => {
  const opened = await browser.open({ page: 'games', file: true });
  await opened.page.waitForFunction(() => !!window.G3?.gfx?.canvas);
  const drawn = await opened.page.evaluate(async (demo) => {
    await G3.gfx.loadAtlas(demo, { tints: ['#2f6fe0'] });
    return G3.gfx.sprite(G3.gfx.g, 'demo-bot', 0, 50, 50, { color: '#2f6fe0' });
  }, DEMO);
  expect(drawn).toBe(true);
  // The browser notes that it has refused the worker's script.
  expect(opened.errors.filter((error) => !/^(Failed to load|Access to XMLHttpRequest)/.test(error))).toEqual([]);
});

it('shows its sheets in a browser that decodes pictures by elements alone', async () => {
  const before = 'delete window.createImageBitmap; delete window.OffscreenCanvas; delete window.Worker';
  const opened = await browser.open({ page: 'games', before });
  await opened.page.waitForFunction(() => !!window.G3?.gfx?.canvas);
  const drawn = await opened.page.evaluate(async () => {
    await G3.gfx.loadAtlas('assets/rivodezod/sh-sing.atlas.js');
    return G3.gfx.sprite(G3.gfx.g, 'sh-sing', 0, 50, 50);
  });
  expect([drawn, opened.errors]).toEqual([true, []]);
});

it('colours the comet shoes of a hero who wore the plain ones a round before', async () => {
  const colors = await page.evaluate(async () => {
    await G3.gfx.loadAtlas('assets/rivodezod/sh-sing.atlas.js');
    const wear = async (item: string) => (await G3.gfx.loadLook('sh-sing', [item])).map(({ color }) => color);
    return [await wear('s-shoes'), await wear('s-kometa-shoes')];
  });
  expect(colors).toEqual([[null], ['#4c8dff']]);
});

it('decodes a picture once that is asked for twice at the same time', async () => {
  const same = await page.evaluate(async () => {
    const [one, other] = await Promise.all([0, 1].map(() => G3.gfx.loadImage('assets/common/trophy.webp')));
    return one === other;
  });
  expect(same).toBe(true);
});

it('draws a sheet that is kept frame by frame as it draws the whole one, counts it and frees it', async () => {
  const { whole, apart } = await page.evaluate(async () => {
    const { gfx } = G3;
    const use = async (game: string, apart: boolean) => {
      gfx.enter(game);
      const before = gfx.memoryMB();
      await gfx.loadAtlas('assets/rivodezod/sh-dance.atlas.js', { apart });
      const { frames, img } = gfx.atlas('sh-dance')!;
      const mb = gfx.memoryMB() - before;
      const surface = Object.assign(document.createElement('canvas'), { width: 600, height: 600 });
      const g = surface.getContext('2d')!;
      const last = frames.length - 1;
      gfx.sprite(g, 'sh-dance', 3, 0, 0, { ax: -2, ay: -2 });
      gfx.spriteLook(g, 'sh-dance', last, 600, 0, { ax: -2, ay: -2, mirror: true });
      const picture = surface.toDataURL();
      gfx.enter('next');
      return { picture, cut: !img, mb, left: gfx.memoryMB() - before };
    };
    return { whole: await use('whole', false), apart: await use('apart', true) };
  });
  expect([whole.cut, apart.cut, apart.left]).toEqual([false, true, 0]);
  expect(whole.picture.length).toBeGreaterThan(50_000);
  expect(apart.picture === whole.picture).toBe(true);
  expect(apart.mb).toBeGreaterThan(whole.mb / 2);
  expect(apart.mb).toBeLessThanOrEqual(whole.mb);
});

it('dyes a sheet apart from the page as the page itself does, and decodes it once for all colours', async () => {
  const { here, apart, read } = await page.evaluate(async () => {
    const { gfx, load } = G3;
    const { buffer } = load;
    const colors = ['#36c9a8', '#ff8a3d'];
    const { base, image, mask, frames } = (await gfx.loadAtlas('assets/football/fb-wall.atlas.js')) as Sheet;
    const read: string[] = [];
    load.buffer = (path) => {
      read.push(path);
      return buffer(path);
    };
    const order = (color: string) => ({ image: base + image, frames, passes: [{ color, mask: base + mask }] });
    const made = await Promise.all(colors.map((color) => gfx.paintApart({ ...order(color), wanted: () => true })));
    load.buffer = buffer;
    const look = (picture: Drawable) => {
      const surface = document.createElement('canvas');
      Object.assign(surface, { width: picture.width, height: picture.height });
      surface.getContext('2d')!.drawImage(picture, 0, 0);
      return surface.toDataURL();
    };
    return {
      here: colors.map((color) => look(gfx.recolor('fb-wall', color)!)),
      apart: made.map((pictures) => look(pictures![0]!)),
      read: read.filter((path) => path.endsWith('.webp')).length,
    };
  });
  expect(here[0]!.length).toBeGreaterThan(50_000);
  expect(apart.map((picture, i) => picture === here[i])).toEqual([true, true]);
  expect(read).toBe(2);
});

it('dyes a costume by its hue apart from the page as the page itself does', async () => {
  const [apart, here] = await page.evaluate(async () => {
    const { gfx, shell, meta } = G3;
    const { paintApart } = gfx;
    Object.assign(meta, { theme: () => 'winter', isOpen: () => true });
    const costume = async () => {
      meta.tempLesson(3);
      await shell.launch('sh-trapeze');
      const suit = () => gfx.images['tint:sh-trapeze'];
      while (!suit()) await new Promise((go) => setTimeout(go, 50));
      const surface = document.createElement('canvas');
      Object.assign(surface, { width: suit()!.width, height: suit()!.height });
      surface.getContext('2d')!.drawImage(suit()!, 0, 0);
      shell.home();
      return surface.toDataURL();
    };
    const pictures = [await costume()];
    gfx.paintApart = async () => null;
    pictures.push(await costume());
    gfx.paintApart = paintApart;
    return pictures;
  });
  expect(apart!.length).toBeGreaterThan(50_000);
  expect(apart === here).toBe(true);
});
