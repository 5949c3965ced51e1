// The smallest whole game, kept as the example of how a game is written: a robot catches falling stars.
// A game knows only its context and its round. `create` makes the state of one round, and the shell calls the members
// of what it returns.
import type { Bot, Ctx, Instance, Round } from '../kit/contract';
import { ground, newStarfall, ROUND_SEC, SHEET, type Snap, type Starfall, update } from './round';
import { drawRound, drawScene } from './scene';
import { SONGS } from './songs';

/** The synthetic player runs under the lowest star, as well as its skill lets it. */
function botStep({ ctx, robot, stars }: Starfall, bot: Bot): void {
  const [lowest] = stars;
  if (bot.busy() || !lowest) return;
  const aim = lowest.x + (Math.random() - 0.5) * (1 - ctx.skill) * 200;
  const [x, y] = [ctx.W / 2, ctx.H / 2];
  bot.drag(
    [
      [x, y],
      [x + (aim - robot.x) / 1.2, y],
    ],
    160,
  );
}

function create(ctx: Ctx<Snap, Pick<Snap, 'x'>>, round: Round): Instance<Snap, Starfall> {
  const s = newStarfall(ctx, round);
  // A recoloured copy takes a moment: make it now, not in the first frame that draws it.
  ctx.gfx.prepareTint(SHEET, s.kit);
  ctx.bg.set(round.gold ? ctx.world.bgGold : ctx.world.bg);
  return {
    state: s,
    // The hand that shows the gesture in the intro.
    ghost: () => ({
      kind: 'drag',
      path: [
        [ctx.W * 0.3, ground(ctx)],
        [ctx.W * 0.7, ground(ctx)],
      ],
    }),
    start: () => ctx.seq.play(SONGS[ctx.world.id], { layer: 0 }),
    idle: (dt) => s.run.update(dt),
    update: (dt) => update(s, dt),
    render: (g) => drawRound(g, s),
    bot: (_, bot) => botStep(s, bot),
    drawReplay: (g, snap) => drawScene(g, s, snap),
  };
}

Game.register({
  id: 'test-game',
  world: 'any',
  title: 'Звездопад',
  icon: 'assets/common/spark.webp',
  roundSec: ROUND_SEC,
  thresholds: { bronze: 300, silver: 700, gold: 1100 },
  feats: [{ id: 'ten', name: 'Десять подряд', icon: 'assets/common/spark.webp' }],
  assets: ['assets/_placeholder/demo.atlas.js'],
  create,
});
