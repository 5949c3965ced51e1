// Children at different places of the games, for pictures and tests of the hub: what the app would tell,
// and games that have everything a game can have.
import type { Frame, Page } from 'playwright-core';
import type { HostGame, HostView } from '../../../shared/bridge';
import type { World } from '../../../shared/child-state';
import { copyOf } from '../../../shared/values';
import { MANIFEST } from '../../manifest';
import { blankGame } from '../device';
import type { GameDef } from '../types';

const DAY = { points: 0, pointsCap: 10, coins: 0, coinsCap: 20, rounds: 0, roundsCap: 8 };
const ids = (world: World) => MANIFEST.games.filter((game) => game.world === world).map((game) => game.id);

function view(world: World, more: Partial<HostView>): HostView {
  const catalog = MANIFEST.games.filter((game) => !game.debug).map((game) => game.id);
  return {
    world,
    budget: { normal: 3, gold: 0, total: 3, dayLeft: 8 },
    games: {},
    open: ids(world).slice(0, 3),
    catalog,
    today: DAY,
    comfort: {},
    hero: 'artist',
    theme: null,
    look: { items: [], cel: null },
    dream: null,
    unlocks: { players: [] },
    goals: null,
    train: { left: 0, cap: 2 },
    fresh: [],
    captain: null,
    club: null,
    venue: null,
    ...more,
  };
}

const goals = (world: World): HostView['goals'] => ({
  n: 2,
  title: '',
  card: 'next',
  newgame: null,
  setText: 'Набор 3',
  list: (world === 'football'
    ? ([
        ['Забей 3 штрафных', 3, 3, 'boots', 'Огненные бутсы', '#FF6B4A'],
        ['Сыграй 5 раундов в разных играх', 5, 3, 'ball', 'Ночной мяч', '#9AD7FF'],
        ['Попади в девятку', 1, 0, 'kit', 'Майка капитана', '#3DDC84'],
      ] as const)
    : ([
        ['Собери 20 нот подряд', 20, 20, 'mic', 'Ледяной микрофон', '#3EE6FF'],
        ['Выступи в трёх разных играх', 3, 2, 'pendant', 'Розовый кулон', '#FF2D95'],
        ['Получи серебро', 1, 0, 'cel', 'Поклон звезды', '#FFCC4D'],
      ] as const)
  ).map(([text, target, p, slot, name, color]) => {
    return { kind: '', target, p, done: p === target, text, item: { id: slot, slot, name, color } };
  }),
});

const played = (xp: number, bestMedal: number, best: number, more: Partial<HostGame> = {}): HostGame => ({
  ...blankGame(),
  arena: 'club',
  xp,
  best,
  bestMedal,
  plays: 9,
  medals: [2, 4, 3, bestMedal > 2 ? 5 : 0],
  ...more,
});

const masters = played(5200, 3, 12480, {
  medals: [12, 40, 31, 58],
  bestMaster: 9870,
  medalsMaster: [3, 5, 4, 2],
  bestMedalMaster: 3,
  trials: { 1: 3, 2: 2, 3: 3 },
  legends: { 1: 96, 2: 71 },
  feats: { one: 1, two: 1 },
  goldRounds: 14,
  goldMedal: 3,
  rec2: 12.5,
  arena: 'a3',
  byKey: Object.fromEntries(
    Array.from({ length: 12 }, (_, i) => [
      `k${i}`,
      { best: 3100 - i * 170, rec2: 90 - i, medal: i % 4, name: ['Небо', 'Огни города', 'Ритм'][i % 3]! },
    ]),
  ),
});

const CHILDREN = {
  /** The first visit after a first story: three games, nothing played. */
  first: (world: World) =>
    view(world, { fresh: ids(world).slice(0, 3), train: { left: 2, cap: 2 }, goals: goals(world) }),
  /** The app did not answer in time, or no story has been told yet. */
  empty: (world: World) => view(world, { budget: { normal: 0, gold: 0, total: 0, dayLeft: 8 }, open: [] }),
  /** Some weeks in: a game has opened, today's rounds are half played. */
  middle(world: World) {
    const [one, two, three, four] = ids(world) as [string, string, string, string];
    return view(world, {
      budget: { normal: 2, gold: 1, total: 3, dayLeft: 5 },
      today: { ...DAY, points: 4, coins: 7, rounds: 3 },
      open: [one, two, three, four],
      fresh: [four],
      theme: 'night',
      train: { left: 1, cap: 2 },
      goals: goals(world),
      games: { [one]: played(390, 3, 2480), [two]: played(230, 2, 1720), [three]: played(20, 1, 940) },
    });
  },
  /** Everything that can be there at once. */
  fullest: (world: World) =>
    view(world, {
      budget: { normal: 2, gold: 2, total: 4, dayLeft: 4 },
      today: { ...DAY, points: 10, coins: 20, rounds: 4 },
      open: ids(world),
      theme: 'circus',
      dream: { name: 'Мечта', color: '#e8463a' },
      train: { left: 2, cap: 2 },
      goals: goals(world),
      games: Object.fromEntries(ids(world).map((id) => [id, masters])),
    }),
  /** All eight rounds of the day are played. */
  done: (world: World) =>
    view(world, {
      budget: { normal: 0, gold: 0, total: 0, dayLeft: 0, dayDone: true },
      today: { ...DAY, points: 10, coins: 20, rounds: 8 },
      games: { [ids(world)[0]!]: played(390, 3, 2480) },
    }),
} satisfies Record<string, (world: World) => HostView>;

export type Child = keyof typeof CHILDREN;

const CONDS = ['crown', 'spark', 'coin'].map((name) => ({ icon: `assets/common/${name}.webp`, test: () => true }));

const games = (world: World): Omit<GameDef, 'create'>[] =>
  ids(world).map((id) => ({
    id,
    world,
    thresholds: { bronze: 1, silver: 2, gold: 3 },
    feats: ['one', 'two', 'three', 'four'].map((feat) => ({ id: feat, name: feat })),
    arenas: { dream: true },
    trials: Array.from({ length: 5 }, (_, i) => ({ id: `t${i}`, icon: '', conds: CONDS })),
    legends: ['Северов', 'Долгих', 'Ким'].map((name, i) => ({ id: name, name, year: 1984 + i * 9, lvl: 5 + i * 3 })),
    recordKey: 'track',
    rec2: { icon: '', unit: '%' },
  }));

/** A record whose clip has enough scenes for the hub to offer it. */
const record = {
  best: 12480,
  score: [],
  snaps: [],
  input: [],
  clip: Array.from({ length: 12 }, (_, t) => ({ t, s: {} })),
};

/**
 * Turns an open games page into the child's app with invented games in its frame. The scripts of `missing` games come
 * from the test's own routes, or else from the site.
 */
export async function insideApp(
  page: Page,
  world: World,
  child: Child,
  o: { query?: string; missing?: string[] } = {},
): Promise<Frame> {
  const ghosts = child === 'fullest' ? Object.fromEntries(ids(world).map((id) => [id, record])) : {};
  const defs = copyOf(games(world)).filter((def) => !o.missing?.includes(def.id));
  const address = `index.html?host=1&world=${world}${o.query ?? ''}`;
  await page.route(`**/games/${world}/*.js`, (route) => {
    const def = defs.find(({ id }) => route.request().url().endsWith(`/${id}.js`));
    if (!def) return route.fallback();
    const body = `Game.register({ ...${JSON.stringify(def)}, create: () => ({}) })`;
    return route.fulfill({ contentType: 'text/javascript', body });
  });
  await page.evaluate(
    ({ address, view, ghosts }) => {
      localStorage.setItem('zw_ghost_v1', JSON.stringify(ghosts));
      const got: unknown[] = [];
      Object.assign(window, { got, view });
      window.addEventListener('message', ({ data, source }) => {
        got.push(data);
        const games = source as Window;
        const reply = (type: string, fields = {}) => games.postMessage({ type, req: data.req, view, ...fields }, '*');
        if (data.type === 'g3:hello') reply('g3:state');
        if (data.type === 'g3:spend') reply('g3:spent', { ok: true, index: 1, mode: data.mode, arena: data.arena });
        if (data.type === 'g3:comfort') {
          Object.assign(view.comfort, data.comfort);
          reply('g3:comfortset');
        }
      });
      document.body.innerHTML = `<iframe src="${address}" style="position:fixed;left:0;top:0;width:100%;height:100%;border:0" allow="autoplay"></iframe>`;
    },
    { address, view: CHILDREN[child](world), ghosts },
  );
  const frame = (await (await page.waitForSelector('iframe')).contentFrame())!;
  await frame.waitForSelector('.hub-page');
  return frame;
}
