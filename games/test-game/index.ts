// The smallest whole game, kept as the example of how a game is written: a robot catches falling stars.
// A game knows only its context and its round. It builds everything in `create`, and the shell calls
// the members of what `create` returns.
import type { Ctx, Ctx2D, Instance, Round } from '../kit/contract';
import { SONGS } from './songs';

const SHEET = 'demo-bot';
const ROUND_SEC = 30;
const STAR_EVERY = 0.7;
const FALL = 230;
/** Half the width that catches; near misses in a row make it wider. */
const REACH = 34;

interface Star {
  x: number;
  y: number;
  big: boolean;
}

/** One moment of a replay; the ghost keeps only the place. */
interface Snap {
  x: number;
  frame: number;
  stars: Star[];
}

function create(ctx: Ctx<Snap, Pick<Snap, 'x'>>, round: Round): Instance<Snap> {
  const { gfx, juice, rng, hud } = ctx;
  const kit = ctx.world.kits[round.gold ? 'gold' : 'home'] ?? ctx.world.kits.star ?? '#e8463a';
  // A recoloured copy takes a moment: make it now, not in the first frame that draws it.
  gfx.prepareTint(SHEET, kit);
  ctx.bg.set(round.gold ? ctx.world.bgGold : ctx.world.bg);

  // A game may have debugging keys of its own in the page's address.
  const length = Number(ctx.params.sec) || ROUND_SEC;

  const ground = () => ctx.H * 0.86;
  const robot = { x: ctx.W / 2, y: 0, sx: 1, sy: 1 };
  const run = gfx.anim(SHEET, 'idle');
  let stars: Star[] = [];
  let nextStar = 0.4;
  let score = 0;
  let caught = 0;
  let combo = 0;
  let bestCombo = 0;
  let over = false;

  const drag = ctx.input.drag({ target: robot, mode: 'relative', gain: 1.2 });
  // The robot stands on the ground: the finger moves it sideways only.
  const floor = () => {
    robot.x = ctx.util.clamp(robot.x, 30, ctx.W - 30);
    robot.y = ground();
  };
  floor();

  function take(star: Star): void {
    const points = (star.big ? 50 : 20) + Math.min(combo, 5) * 4;
    combo++;
    caught++;
    bestCombo = Math.max(bestCombo, combo);
    score += points;
    hud.score(score);
    // The better it goes, the more of the song is heard.
    ctx.seq.setLayer(Math.min(3, combo >> 1));
    ctx.audio.play('tick', { n: Math.min(combo, 12) });
    juice.squash(robot, 0.2);
    juice.burst(star.x, star.y, { n: 14, colors: ['#ffd23f', '#fff3c4'], shape: 'star' });
    juice.popup(star.x, star.y - 20, `+${points}`, { color: '#ffd23f' });
    if (star.big) ctx.replay.mark(points);
  }

  function drop(): void {
    combo = 0;
    ctx.seq.setLayer(0);
    ctx.almost();
  }

  function moveStars(dt: number): void {
    nextStar -= dt;
    if (nextStar <= 0) {
      nextStar += STAR_EVERY;
      stars.push({ x: rng.range(40, ctx.W - 40), y: -20, big: rng.chance(0.2) });
    }
    for (const star of stars) star.y += FALL * dt;
    const low = ground() - 70;
    const reach = REACH * (1 + ctx.assist());
    stars = stars.filter((star) => {
      const near = Math.abs(star.x - robot.x) < reach;
      if (star.y > low && star.y < ground() && near) take(star);
      else if (star.y >= ground()) drop();
      else return true;
      return false;
    });
  }

  function end(): void {
    over = true;
    drag.off();
    ctx.seq.stop();
    ctx.finish({
      score,
      feats: bestCombo >= 10 ? ['ten'] : [],
      stats: { caught, bestCombo },
    });
  }

  function scene(g: Ctx2D, x: number, frame: number, seen: Star[]): void {
    for (const { x: sx, y: sy, big } of seen) {
      gfx.glow(g, sx, sy, big ? 34 : 22, '#ffd23f');
      gfx.text(g, '★', sx, sy, { size: big ? 34 : 22, color: big ? '#fff3c4' : '#ffd23f' });
    }
    gfx.sprite(g, SHEET, frame, x, ground(), { sx: robot.sx, sy: robot.sy, color: kit });
  }

  return {
    // The hand that shows the gesture in the intro.
    ghost: () => ({
      kind: 'drag',
      path: [
        [ctx.W * 0.3, ground()],
        [ctx.W * 0.7, ground()],
      ],
    }),

    start() {
      ctx.seq.play(SONGS[ctx.world.id], { layer: 0 });
    },

    idle(dt) {
      run.update(dt);
    },

    update(dt) {
      run.update(dt);
      floor();
      if (over) return;
      moveStars(dt * round.comfort.speed);
      ctx.replay.record({ x: robot.x, frame: run.frame, stars: stars.map((star) => ({ ...star })) });
      ctx.ghost.record({ x: robot.x });
      hud.progress(ctx.time() / length);
      if (ctx.time() >= length) end();
    },

    render(g) {
      const rival = ctx.ghost.lerp();
      if (rival) ctx.ghost.mark(g, rival.x, ground() - 60, 10);
      scene(g, robot.x, run.frame, stars);
    },

    // The synthetic player runs under the lowest star, as well as its skill lets it.
    bot(_dt, bot) {
      if (bot.busy()) return;
      const lowest = stars[0];
      if (!lowest) return;
      const aim = lowest.x + (Math.random() - 0.5) * (1 - ctx.skill) * 200;
      const from = ctx.W / 2;
      const y = ctx.H / 2;
      bot.drag(
        [
          [from, y],
          [from + (aim - robot.x) / 1.2, y],
        ],
        160,
      );
    },

    drawReplay(g, snap) {
      scene(g, snap.x, snap.frame, snap.stars);
    },

    destroy() {
      stars = [];
    },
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
