// Who stands in the hero's way in a legendary goal, and the goals that belong to a background.
import { painted } from '../engine/ink';
import { FILM } from '../facts/film';
import { goalie } from '../figure/opponents';
import type { FigureShot } from '../figure/shot';
import { angle, freekick } from '../film/cameras';
import { dive, guard, sprawl, tackle } from '../poses/beaten';
import { run } from '../poses/player';
import { figureSheet, type Recipe } from '../press/recipe';
import { drawFrame, drawNet, drawSlantedFrame, type GoalCamera } from '../scenery/goal';
import { type Actor, film, HERO, RUNNING } from '../tv/camera';

/** He looks to the left, out of his goal. */
const KEEPER: Actor = { fig: goalie, yaw: 56, shoulders: 0, head: 10 };
/** In the air and on the run he is seen more from the side, at his full length. */
const KEEPER_MOVING: Actor = { ...KEEPER, yaw: 68, head: 24 };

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
  // A rival runs up in the hero's sheet and only then slides in this one: both must show the same boy.
  figureSheet(FILM, 'fb-defender-tv', { shots: [tackle, sprawl].flatMap((keys) => film(HERO, { keys })) }),
  figureSheet(FILM, 'fb-keeper-tv', {
    shots: [
      ...film(KEEPER, { keys: dive }).slice(0, 1),
      ...film(KEEPER_MOVING, { keys: dive }).slice(1).map(roomAhead),
    ],
  }),
  figureSheet(FILM, 'fb-keeper-tv-2', {
    shots: [...film(KEEPER, { keys: guard, loop: true }), ...film(KEEPER_MOVING, { keys: run, ...RUNNING })],
  }),
  fixedGoal('fb-goal-freekick', freekick, drawFrame),
  fixedGoal('fb-goal-angle', angle, drawSlantedFrame),
];
