// What the engine's drawing costs against the bare canvas calls it stands for, and what a round leaves to the
// garbage collector. Both sides draw the same pictures in turns within one run.
import type { Bench } from '../bench';
import { openPage } from '../browser';

const RATIO = { least: 0.8 };

export const benches: Bench[] = [
  {
    name: 'sprites',
    async run({ browser, site }) {
      const { page } = await openPage(browser, site, { page: 'games' });
      await page.waitForFunction(() => !!window.G3?.gfx?.canvas);
      const rates = await page.evaluate(async () => {
        const { gfx } = G3;
        const COLOR = '#2f6fe0';
        const SHEET = 'demo-bot';
        await gfx.loadAtlas('assets/_placeholder/demo.atlas.js', { tints: [COLOR] });
        const sheet = gfx.atlas(SHEET)!;
        const plain = sheet.img!;
        const tinted = gfx.recolor(SHEET, COLOR)!;
        // The robot twice over itself stands for a hero with two worn layers.
        const layer = { name: SHEET, layer: 'band', color: COLOR, half: false, k: 1 } as const;
        gfx.atlases.dressed = { ...sheet, name: 'dressed', _look: [layer, layer] };

        const canvas = document.createElement('canvas');
        canvas.width = 720;
        canvas.height = 1280;
        const g = canvas.getContext('2d')!;
        const turned = { color: COLOR, mirror: true, scale: 0.5 };
        const x = (i: number) => (i * 37) % 700;
        const y = (i: number) => (i * 91) % 1200;
        const bare = (picture: CanvasImageSource, i: number) => {
          const f = sheet.frames[i & 7]!;
          g.drawImage(picture, f.x, f.y, f.w, f.h, x(i) - f.ax!, y(i) - f.ay!, f.w, f.h);
        };
        const pairs: Record<string, [(i: number) => void, (i: number) => void]> = {
          'plain sprites': [(i) => gfx.sprite(g, SHEET, i & 7, x(i), y(i)), (i) => bare(plain, i)],
          'recoloured and mirrored sprites': [
            (i) => gfx.sprite(g, SHEET, i & 7, x(i), y(i), turned),
            (i) => {
              const f = sheet.frames[i & 7]!;
              g.save();
              g.translate(x(i), y(i));
              g.scale(-0.5, 0.5);
              g.drawImage(tinted, f.x, f.y, f.w, f.h, -f.ax!, -f.ay!, f.w, f.h);
              g.restore();
            },
          ],
          'heroes with two worn layers': [
            (i) => gfx.spriteLook(g, 'dressed', i & 7, x(i), y(i)),
            (i) => {
              bare(plain, i);
              bare(tinted, i);
              bare(tinted, i);
            },
          ],
        };

        // One batch a display frame: the painting itself, the same for both sides, happens between them.
        const batch = async (draw: (i: number) => void) => {
          await new Promise(requestAnimationFrame);
          const begin = performance.now();
          for (let i = 0; i < 600; i++) draw(i);
          return performance.now() - begin;
        };
        const median = (list: number[]) => list.sort((a, b) => a - b)[list.length >> 1]!;
        const found: { name: string; rate: number; ratio: number }[] = [];
        for (const [name, [engine, canvasCalls]] of Object.entries(pairs)) {
          const times: [number[], number[]] = [[], []];
          for (let round = 0; round < 45; round++) {
            const [a, b] = [await batch(engine), await batch(canvasCalls)];
            // The first rounds warm both up.
            if (round >= 5) times[0].push(a) && times[1].push(b);
          }
          const [a, b] = times.map(median) as [number, number];
          found.push({ name, rate: 600 / a, ratio: b / a });
        }
        return found;
      });
      await page.context().close();
      return rates.flatMap(({ name, rate, ratio }) => [
        { name, value: rate, unit: 'thousand a second' },
        { name: '  against bare canvas calls', value: ratio, unit: '×', limit: RATIO },
      ]);
    },
  },
  {
    name: 'running round',
    async run({ browser, site }) {
      const { page } = await openPage(browser, site, { page: 'games', query: 'bot=1&nointro=1&mute=1&quality=high' });
      await page.waitForFunction(() => !!window.G3?.gfx?.canvas && !!window.G3.meta.lesson());
      const used = await page.evaluate(async () => {
        const COLOR = '#2f6fe0';
        const SHEET = 'demo-bot';
        const options = { color: COLOR, scale: 0.5, mirror: true };
        Game.register({
          id: 'bench',
          world: 'any',
          thresholds: { bronze: 1, silver: 2, gold: 3 },
          assets: [{ src: 'assets/_placeholder/demo.atlas.js', tints: [COLOR] }],
          create: ({ gfx, juice }) => ({
            update() {
              if (juice.particleCount() < 100) juice.burst(180, 300, options as object);
            },
            render(g) {
              for (let i = 0; i < 200; i++) gfx.sprite(g, SHEET, i & 7, (i * 37) % 360, (i * 91) % 700, options);
            },
          }),
        });
        // The hub opens only games it knows.
        G3.meta.isOpen = () => true;
        await G3.shell.launch('bench');
        while (G3.run?.phase !== 'play') await new Promise(requestAnimationFrame);
        const heap = () => (performance as unknown as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize;
        for (let i = 0; i < 120; i++) await new Promise(requestAnimationFrame);
        let [sum, frames, last] = [0, 0, heap()];
        while (frames < 600) {
          await new Promise(requestAnimationFrame);
          const now = heap();
          // A smaller heap means that the collector has just been here.
          if (now >= last) sum += now - last;
          last = now;
          frames++;
        }
        return { bytes: sum / frames, late: G3.gfx.lateTints };
      });
      await page.context().close();
      return [
        {
          name: 'new memory a frame, 200 sprites, 100 particles',
          value: used.bytes / 1024,
          unit: 'KB',
          limit: { most: 8 },
        },
        { name: 'recoloured copies made during play', value: used.late, unit: '', limit: { most: 0 } },
      ];
    },
  },
];
