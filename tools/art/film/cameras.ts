// The three cameras of a legendary goal. Each maps metres to the pixels of its background at full size:
// x along the goal line, y up, z from the line into the goal, so the pitch lies at negative z.
import { Vector3 } from 'three';
import type { Tri } from '../engine/skeleton';
import { GOAL, type GoalCamera } from '../scenery/goal';

export const SHOT = { w: 1080, h: 2340 };
export const PANORAMA = { w: 3780, h: 2340 };

/** `lens`: millimetres on a film whose 36 mm fill the picture's width. */
function pinhole(from: Tri, to: Tri, lens: number): GoalCamera {
  const eye = new Vector3(...from);
  const ahead = new Vector3(...to).sub(eye).normalize();
  const right = new Vector3(0, 1, 0).cross(ahead).normalize();
  const up = ahead.clone().cross(right);
  return (x, y, z = 0) => {
    const ray = new Vector3(x, y, z).sub(eye);
    const s = (SHOT.w * lens) / 36 / ray.dot(ahead);
    return { x: SHOT.w / 2 + ray.dot(right) * s, y: SHOT.h / 2 - ray.dot(up) * s, s };
  };
}

/** From far out, over the kicker's head. */
export const freekick = pinhole([1.4, 3.4, -27.5], [0, 2.7, 0], 72);
/** From close by the near post. */
export const angle = pinhole([-8.58, 1.9, -7.199], [0.4, 1, 0.3], 45);
/** The TV camera sees everything at one size: far things only stand higher in the picture. */
export const panorama: GoalCamera = (x, y, z = 0) => ({
  x: 3360 + z * 52.5,
  y: 1791.1 + x * 10.018 - y * 51.56,
  s: 52.5,
});

const { half, high } = GOAL;
const CORNERS = {
  goal_bl: [-half, 0, 0],
  goal_br: [half, 0, 0],
  goal_tl: [-half, high, 0],
  goal_tr: [half, high, 0],
  penalty_spot: [0, 0, -11],
} satisfies Record<string, Tri>;

const round = (v: number, digits: number) => +v.toFixed(digits);
const ppm = (at: GoalCamera, place: Tri) => round(at(...place).s, 2);
const points = (at: GoalCamera, places: Record<string, Tri>) =>
  Object.fromEntries(
    Object.entries(places).map(([name, place]) => [name, [round(at(...place).x, 1), round(at(...place).y, 1)]]),
  );

/** Where the ball lies before the close shot. */
const CLOSE_BALL: Tri = [-6.8947, 0.11, -5.7849];

/** What the game knows of each background. */
export const KEY_POINTS = {
  'bg-tv': {
    ...PANORAMA,
    ppm_goal_line: ppm(panorama, [0, 0, 0]),
    points: points(panorama, {
      center_spot: [0, 0, -52.5],
      goal_l_bottom: [0, 0, 0],
      goal_top: [0, high, 0],
      near_touch_mid: [34, 0, -30],
      far_touch_mid: [-34, 0, -30],
      goal_far_post: CORNERS.goal_bl,
      goal_near_post: CORNERS.goal_br,
      penalty_spot: CORNERS.penalty_spot,
      box_edge_near: [20.16, 0, -16.5],
    }),
  },
  'bg-freekick': {
    ...SHOT,
    ppm_goal_line: ppm(freekick, [0, 0, 0]),
    points: points(freekick, {
      ...CORNERS,
      keeper: [0, 0, -0.4],
      ball: [1.2, 0.11, -20],
      wall: [0.7, 0, -10.9],
      box_left: [-20.16, 0, -16.5],
      box_right: [20.16, 0, -16.5],
    }),
  },
  'bg-angle': {
    ...SHOT,
    img_scale: 0.5,
    ppm_goal_line: ppm(angle, [0, 0, 0]),
    ppm_near_post: ppm(angle, CORNERS.goal_bl),
    ppm_far_post: ppm(angle, CORNERS.goal_br),
    ppm_ball: ppm(angle, CLOSE_BALL),
    camera: { loc: [-8.58, -7.199, 1.9], tgt: [0.4, 0.3, 1], lens_mm: 45, angle_deg: 40, dist_m: 9 },
    points: points(angle, {
      ...CORNERS,
      ball: CLOSE_BALL,
      keeper: [-0.6, 0, -0.5],
      goal_center: [0, 0, 0],
      goal_back_bl: [-half, 0, 2],
      goal_back_br: [half, 0, 2],
      goal_area_l: [-9.16, 0, -5.5],
      goal_area_r: [9.16, 0, -5.5],
    }),
  },
};
