// A small hand holds the phone, and its thumb lies on the glass: what does that cost the hand that plays? The games'
// own players play whole rounds beside every kind of thumb. The bench tells the worst result, in per cent of the score
// without a thumb.
import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import type { Setting } from '../../games/core/headless';
import type { GameDef, Point } from '../../games/kit/contract';
import { GAMES } from '../../games/manifest';
import type { Bench } from '../bench';

const ROUNDS = 16;
const SKILL = 0.9;
const SIZE = { w: 360, h: 780 };

const PLACES: Record<string, Point> = {
  'at the left edge': { x: 8, y: 500 },
  'at the right edge': { x: 352, y: 470 },
  'low on the left': { x: 50, y: 690 },
  'low on the right': { x: 310, y: 720 },
};

/** How many pixels above its place the thumb lies at this second of the round; null while it is lifted. */
type Thumb = (sec: number) => number | null;

/** Rolls up in one second and back in the next; each way takes a fifth of a second. */
const rolls =
  (px: number): Thumb =>
  (sec) => {
    const way = Math.min(1, 5 * (sec % 1));
    return px * (Math.floor(sec) % 2 ? 1 - way : way);
  };
const gripsEvery =
  (pause: number): Thumb =>
  (sec) =>
    sec % pause < pause - 0.2 ? 0 : null;

const LYING: Record<string, Thumb> = {
  'lies still': () => 0,
  'comes later and lies still': (sec) => (sec < 7 ? null : 0),
  trembles: (sec) => 4 * Math.sin(40 * sec),
  'rolls by 12 px a second': rolls(12),
  'rolls by 25 px a second': rolls(25),
  'rolls by 40 px a second': rolls(40),
};
/** These thumbs come down again and again: each time, the game takes them for a new touch. */
const GRIPPING: Record<string, Thumb> = {
  'grips anew every 5 s': gripsEvery(5),
  'grips anew every 2.5 s': gripsEvery(2.5),
};

interface Worst {
  kind: string;
  share: number;
}

async function play(id: string): Promise<Worst[]> {
  const { headless } = await import('../../games/core/headless');
  const { file } = GAMES.find((game) => game.id === id)!;
  for (const data of ['data', 'stencils']) await import(`../../${file}/${data}.script`).catch(() => {});
  const { definition } = (await import(`../../${file}/index`)) as { definition: GameDef };
  const own = id === 'sh-look' && (await import('../../games/rivodezod/sh-look/testing')).newRound;
  const begin = own || ((o: Setting) => headless(definition, o));

  const total = (thumb: Thumb, { x, y }: Point): number => {
    let sum = 0;
    for (let seed = 1; seed <= ROUNDS; seed++) {
      let was: number | null = null;
      const played = begin({ seed, skill: SKILL, bot: true, size: SIZE, params: { art: '0' } });
      played.play(({ time, finger }) => {
        const now = thumb(time);
        if (now === was) return;
        if (now === null) finger.up();
        else finger[was === null ? 'down' : 'move'](x, y - now);
        was = now;
      });
      sum += played.result?.score ?? 0;
    }
    return sum;
  };
  const alone = total(() => null, { x: 0, y: 0 });
  return [LYING, GRIPPING].map((thumbs) => {
    const all = Object.entries(thumbs).flatMap(([does, thumb]) =>
      Object.entries(PLACES).map(([place, at]) => ({
        kind: `${does} ${place}`,
        share: (100 * total(thumb, at)) / alone,
      })),
    );
    return all.reduce((worst, one) => (one.share < worst.share ? one : worst));
  });
}

// A round without a page takes over the clock and the page's names: each game is played in a process of its own.
const FILE = fileURLToPath(import.meta.url);
if (process.argv[1] === FILE) process.send!(await play(process.argv[2]!));

const playApart = (id: string) =>
  new Promise<Worst[]>((resolve, reject) => {
    const game = fork(FILE, [id]);
    game.once('message', (worst) => resolve(worst as Worst[]));
    game.once('exit', (code) => code && reject(new Error(`${id} ended with ${code}`)));
  });

export const benches: Bench[] = [
  {
    name: 'thumbs',
    async run() {
      const all = await Promise.all(GAMES.map(async ({ id, name }) => ({ name, worst: await playApart(id) })));
      return all.flatMap(({ name, worst: [lying, gripping] }) => [
        { name: `«${name}» beside one that ${lying!.kind}`, value: lying!.share, unit: '%', limit: { least: 80 } },
        { name: `  and one that ${gripping!.kind}`, value: gripping!.share, unit: '%' },
      ]);
    },
  },
];
