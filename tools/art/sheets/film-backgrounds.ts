// The backgrounds of a legendary goal, plain and golden, and their key points.
import { angleView, DAY, freekickView, GOLDEN, type Light, tvPanorama } from '../film/backgrounds';
import { KEY_POINTS, PANORAMA, panorama, SHOT } from '../film/cameras';
import type { Picture, Script } from '../press/recipe';
import type { GoalCamera } from '../scenery/goal';
import { drawGoalBack, drawGoalFront } from '../scenery/side-goal';

function panoramaGoal(g: CanvasRenderingContext2D): void {
  g.scale(0.5, 0.5);
  g.lineJoin = g.lineCap = 'round';
  // Deeper and stouter than life: the players are as tall as the goal, and it must still be seen at a glance.
  const at: GoalCamera = (x, y, z = 0) => ({ ...panorama(x, y, z * 1.5), s: 76 });
  drawGoalBack(g, at);
  drawGoalFront(g, at);
}

const backgrounds = (light: Light, suffix: string): Picture[] =>
  [
    { name: 'bg-tv-half', w: PANORAMA.w / 2, h: PANORAMA.h / 2, svg: tvPanorama(light), paint: panoramaGoal },
    { name: 'bg-freekick', ...SHOT, svg: freekickView(light) },
    { name: 'bg-angle', w: SHOT.w / 2, h: SHOT.h / 2, svg: angleView(light) },
  ].map(({ name, ...picture }) => ({ ...picture, file: `football/${name}${suffix}.webp`, quality: 0.82 }));

export const pictures: Picture[] = [...backgrounds(DAY, ''), ...backgrounds(GOLDEN, '-gold')];

const keyPoints = (file: string, names: (keyof typeof KEY_POINTS)[]): Script => ({
  file: `football/${file}.js`,
  tables: () => ({
    FB_BG: Object.fromEntries(names.flatMap((name) => [name, `${name}-gold`].map((key) => [key, KEY_POINTS[name]]))),
  }),
});

export const scripts: Script[] = [
  keyPoints('bg-points', ['bg-freekick', 'bg-tv']),
  keyPoints('bg-angle-points', ['bg-angle']),
];
