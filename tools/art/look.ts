// Any sheet as the games draw it, playing and as a strip: npm run look -- sheet:fb-ball --size 1200x1000
import { readdirSync } from 'node:fs';
import { buildSync } from 'esbuild';
import type { Places } from '../look';
import type * as Player from './press/player';

/**
 * Exists in the browser alone, once the script tag in `go` has run. The name must match
 * `globalName` there.
 */
declare const player: typeof Player;

export const places: Places = {
  sheet: {
    about: 'a sheet of the games, as in sheet:fb-ball',
    page: 'games',
    async go(page, { moment }) {
      const files = readdirSync('games/assets', { recursive: true }) as string[];
      // The nine characters cut off are `.atlas.js`, so `a/b.atlas.js` becomes
      // `/games/assets/a/b`.
      const paths = files.filter((f) => f.endsWith('.atlas.js')).map((f) => `/games/assets/${f.slice(0, -9)}`);
      // Nothing is written to disk: the bundle is handed to the page as text.
      const { outputFiles } = buildSync({
        entryPoints: ['tools/art/press/player.ts'],
        bundle: true,
        format: 'iife',
        globalName: 'player',
        write: false,
      });
      await page.addScriptTag({ content: outputFiles[0].text });
      await page.evaluate(([all, first]) => player.openPlayer(all, first), [paths, moment] as const);
    },
  },
};
