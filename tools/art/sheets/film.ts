// Who plays with the hero and against him in a legendary goal, and the goals that belong to a background.
import { painted } from '../engine/ink';
import { FILM } from '../facts/film';
import type { Figure } from '../figure/figure';
import { defender, goalie, wallMan, wallMates } from '../figure/opponents';
import type { FigureShot } from '../figure/shot';
import { angle, freekick } from '../film/cameras';
import { dive, guard, sprawl, tackle } from '../poses/beaten';
import { dribble, kick, run } from '../poses/player';
import { figureSheet, type Recipe } from '../press/recipe';
import { drawFrame, drawNet, drawSlantedFrame, type GoalCamera } from '../scenery/goal';
import { type Actor, film, HERO, type Move, RUNNING } from '../tv/camera';

/** He looks to the left, out of his goal. */
const KEEPER: Actor = { fig: goalie, yaw: 56, shoulders: 0, head: 10 };
/** In the air and on the run he is seen more from the side, at his full length. */
const KEEPER_MOVING: Actor = { ...KEEPER, yaw: 68, head: 24 };

/** Another child on the hero's body, so that every move fits: his own head and boots, and no number. */
function player(key: keyof typeof FILM, who: Figure, moves: Move[]): Recipe {
  const actor: Actor = { ...HERO, fig: { ...who, build: HERO.fig.build }, ten: false };
  return figureSheet(FILM, key, { shots: moves.flatMap((move) => film(actor, move)) });
}
const RUN: Move = { keys: run, ...RUNNING };
const DEFENCE: Move[] = [{ keys: tackle }, { keys: sprawl }, RUN];
const ATTACK: Move[] = [RUN, { keys: dribble, loop: true }, { keys: kick }];
const [, girl, blond] = wallMates;

/** The dive carries him far to the left of his ground point. */
const roomAhead = (shot: FigureShot): FigureShot => ({ ...shot, view: { ...shot.view, ax: 290 } });

/** Frame and net, cut from their background at their places. */
function fixedGoal(key: 'fb-goal-freekick' | 'fb-goal-angle', camera: GoalCamera, posts: typeof drawFrame): Recipe {
  const facts = FILM[key];
  return {
    key,
    facts,
    draw: () =>
      facts.fixed.map(({ frame, w, h }) =>
        painted(w, h, 0, 0, (g) => {
          const [x, y] = facts.fields.place[frame];
          g.translate(-x, -y);
          if (frame) drawNet(g, camera, camera(0, 0).s);
          else posts(g, camera);
        }),
      ),
  };
}

export const sheets: Recipe[] = [
  player('fb-defender-tv', wallMan, DEFENCE),
  player('fb-defender-tv-2', defender, DEFENCE),
  player('fb-mate-tv', girl, ATTACK),
  player('fb-mate-tv-2', blond, ATTACK),
  figureSheet(FILM, 'fb-keeper-tv', {
    shots: [
      ...film(KEEPER, { keys: dive }).slice(0, 1),
      ...film(KEEPER_MOVING, { keys: dive }).slice(1).map(roomAhead),
    ],
  }),
  figureSheet(FILM, 'fb-keeper-tv-2', {
    shots: [...film(KEEPER, { keys: guard, loop: true }), ...film(KEEPER_MOVING, RUN)],
  }),
  fixedGoal('fb-goal-freekick', freekick, drawFrame),
  fixedGoal('fb-goal-angle', angle, drawSlantedFrame),
];
