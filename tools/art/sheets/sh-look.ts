// Feats, trials, conditions and arenas of «Образ». They speak in the signs that the game's judges wear.
import { type Clay, createClay } from '../engine/clay';
import { createEasel } from '../engine/easel';
import { shoot } from '../engine/shoot';
import { solve } from '../engine/skeleton';
import { sculpt } from '../figure/sculpt';
import { figureShot } from '../figure/shot';
import { arena, featPictures, gameVectors, H, specks, W } from '../icons/game';
import { digits, GOLD, icon, rod, round, shape, sparkle, star, tally } from '../icons/signs';
import type { Picture } from '../press/recipe';
import { beam, glow, INK, line, n, put, shade, times, wash } from '../scenery/kit';
import { ACCESSORIES } from '../studio/accessories';
import { EFFECTS } from '../studio/effects';
import { HATS } from '../studio/hats';
import { ARTIST } from '../studio/models';
import type { Thing } from '../studio/tailor';
import { TOPS } from '../studio/tops';

const GAME = 'rivodezod/sh-look';

const WHEEL = ['#FF3D9E', GOLD, '#1FCF9F', '#45CDFD', '#8D63FF'];
const [HOT, , MINT, ICE, VIOLET] = WHEEL;
const dot = (x: number, y: number, r: number, fill: string, ink = 2.6) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${line(INK, ink)}/>`;
const box = (x: number, y: number, w: number, h: number, r: number, fill: string) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${line(INK, 3)}/>`;
const gleam = (path: string) => `<path d="${path}" fill="none" ${line('#fff', 2.4)} opacity=".75"/>`;
const tick = (x: number, y: number) =>
  `${dot(x, y, 11, MINT)}<path d="M${x - 5} ${y}l4 4l6 -8" fill="none" ${line('#fff', 3.4)}/>`;

// Things and signs are drawn round the origin.
const jacket = (color: string) =>
  `${shape('M-7 -17L-17 -13L-25 7L-17 10L-13 0V18H13V0L17 10L25 7L17 -13L7 -17Q0 -11 -7 -17Z', color)}${shape('M-7 -17Q0 -11 7 -17L0 3Z', '#fff', 2.2)}<path d="M0 3V18" ${line(INK, 2.2)}/>${gleam('M-15 -9L-19 1')}`;
const hat = (color: string) =>
  `${shape('M-11 6L-13 -13Q0 -17 13 -13L11 6Z', color)}${shape('M-11.500 0H11.500L11 6H-11Z', '#fff', 2.2)}${shape('M-20 5Q0 8 20 5Q19 13 0 13T-20 5Z', color)}${gleam('M-7 -10V-4')}`;
const gem = `${shape('M-6 -8H6L11 -2L0 11L-11 -2Z', ICE, 2.6)}<path d="M-9 -2H9M-3 -2L0 8L3 -2" fill="none" ${line('#fff', 1.6)}/>`;
const planet = `<g transform="rotate(-22)">${rod('M-21 0A21 6 0 0 1 21 0', GOLD, 2.4)}${dot(0, 0, 17, VIOLET)}${gleam('M-10 -5Q-8 -11 -2 -12')}<path d="M-21 0A21 6 0 0 0 21 0" fill="none" ${line(GOLD, 3.4)}/></g>`;
const rim = (i: number, r: number) => `${n(r * Math.sin(0.4 * Math.PI * i))} ${n(-r * Math.cos(0.4 * Math.PI * i))}`;
const wheel = (r: number) =>
  times(5, (i) => shape(`M0 0L${rim(i, r)}A${r} ${r} 0 0 1 ${rim(i + 1, r)}Z`, WHEEL[i], 2.6));
const key = `<g transform="rotate(-40)">${rod('M-6 0H25M23 0V8M14 0V6', GOLD, 5)}${dot(-14, 0, 12, GOLD, 3)}${dot(-16, 0, 4, HOT, 2.2)}</g>`;

/** A judge's plate with the mark to reach. */
const plate = (mark: number) =>
  `${rod('M0 10V22', '#C98A4B', 4)}${box(-18, -15, 36, 29, 7, mark >= 10 ? '#FFF4C9' : '#FFF8FC')}${digits(String(mark), 0, -0.5, 15, mark >= 10 ? '#C47D00' : '#8A1F6A', 3.8)}`;
const marked = (sign: string, mark: number) => icon(put(25, 21, sign) + put(43, 41, plate(mark), 0.86));

const secret = put(30, 33, key, 1.05) + sparkle(14, 13, 9) + sparkle(52, 50, 8, GOLD);
const watch = `${rod('M32 12V6M27 6H37M48 17L52 13', GOLD, 3.4)}${dot(32, 36, 23, HOT, 3)}${dot(32, 36, 17, '#fff', 2.2)}${shape('M35 22L23 38H31L29 50L41 33H33Z', GOLD, 2.2)}`;
const wish = `${shape('M18 12H44Q58 12 58 27Q58 36 54 39L60 52L43 43H18Q4 43 4 27T18 12Z', '#FFEAF5')}${dot(20, 27.5, 9, HOT)}${dot(42, 27.5, 9, HOT)}`;
const set = put(32, 41, jacket(VIOLET), 0.98) + put(32, 14, hat(VIOLET), 0.72) + put(32, 45, gem, 0.8);
const accent = `<ellipse cx="32" cy="53" rx="25" ry="8" fill="#5A2A82" ${line(INK, 3)}/>${put(30, 31, jacket(GOLD))}${star(51, 13, 11, '#fff')}${sparkle(10, 12, 7, GOLD)}`;
const mark = `<ellipse cx="32" cy="49" rx="27" ry="10" fill="${HOT}" ${line(INK, 3)}/><ellipse cx="32" cy="49" rx="17" ry="5" fill="none" ${line('#fff', 2.6)}/>`;
const threePoses = mark + star(13, 31, 11) + star(51, 31, 11) + star(32, 20, 15);
const runway = `${shape('M22 22H42L57 58H7Z', HOT)}<ellipse cx="32" cy="47" rx="13" ry="5" fill="none" ${line('#fff', 3)}/>${star(32, 22, 17)}`;
const crown = shape('M20 19L18 5L26 11L32 3L38 11L46 5L44 19Z', HOT, 2.6);
const thirty = `${star(11, 18, 9)}${star(53, 18, 9)}${star(32, 12, 11)}${put(32, 38, plate(30), 1.1)}`;

const FEATS: Record<string, string> = {
  thirty: icon(thirty),
  secret: icon(secret),
  'clean-set': icon(set + sparkle(55, 16, 8) + sparkle(9, 17, 7, GOLD)),
  flawless: icon(threePoses),
  accent: icon(accent),
  blitz: icon(watch),
};

const TRIALS: Record<string, string> = {
  'trial-secret': icon(round('#3B2A9E', secret)),
  'trial-blitz': icon(round('#2F6FE0', watch)),
  'trial-wish': icon(round('#12807A', wish)),
  'trial-set': icon(round('#C2500F', set)),
  'trial-runway': icon(round('#5A2A82', runway)),
  'c-secret': icon(secret),
  'c-theme8': marked(planet, 8),
  'c-theme10': marked(planet, 10),
  'c-det7': marked(wheel(19), 7),
  'c-det9': marked(wheel(19), 9),
  'c-pres7': marked(star(0, 2, 21), 7),
  'c-pres10': marked(star(0, 2, 21), 10),
  'c-fast20': icon(put(-3, -1, watch, 0.9) + tally(20)),
  'c-wish': icon(wish + tick(20, 50)),
  'c-harm': icon(put(30, 30, wheel(26)) + tick(50, 50)),
  'c-calm': icon(
    put(27, 27, jacket(MINT)) +
      dot(50, 14, 11, '#fff') +
      shape('M52 6L44 16H49L48 22L56 12H51Z', HOT, 1.4) +
      `<path d="M42 6L58 22" ${line('#FF4A5E', 3.4)}/>` +
      tally(5),
  ),
  'c-set4': icon(put(-4, 0, set) + tally(4)),
  'c-accent': icon(accent),
  'c-pose3': icon(threePoses),
  'c-boss': icon(mark + star(32, 35, 19) + crown),
  rec2: icon(put(32, 32, `${rod('M0 10V25', '#C98A4B', 5)}${box(-24, -27, 48, 39, 9, '#FFF8FC')}${star(0, -6, 15)}`)),
};

// ── Arenas ──────────────────────────────────────────────────────────────────

/** The artist from the waist up, in these things. */
const posing =
  (p: number, ...things: Thing[]): Picture['paint'] =>
  (g) => {
    const { fig } = ARTIST;
    const pose = ARTIST.poses[p];
    const view = { yaw: 0, pitch: 7, scale: 0.56 * ARTIST.scale, w: 340, h: 340, ax: 170, ay: 320 };
    const model = (clay: Clay) => {
      const bones = solve(fig.build, pose);
      ARTIST.outfit?.(sculpt(clay, fig, bones, pose));
      for (const thing of things) thing({ clay, fig, bones, pose, items: [], icon: false });
      return {};
    };
    const [{ colour }] = shoot(createEasel(340, 340, createClay(), 4), [
      { ...figureShot({ fig, pose, view }), model, line: 2 },
    ]);
    g.drawImage(colour, W / 2 - view.ax, 262 - view.ay);
  };

const lasers = `${shade(0, 0, W, H, [0, '#2A0A30'], [1, '#8A2A1A'])}${glow(225, 100, 150, '#FF9A3D', 0.7)}
  ${times(6, (i) => `<path d="M${i % 2 ? W : 0} 0L${i % 2 ? 60 + 50 * i : 340 - 50 * i} ${H}" ${line([ICE, HOT, VIOLET][i % 3], 6)}/>`)}`;
const snow = `${shade(0, 0, W, H, [0, '#1F3A7A'], [1, '#7AB4E8'])}${times(2, (i) => wash(beam(120 + 210 * i, -10, 240, 110, i ? 20 : -20, '#CFE8FF', 0.6), 'screen'))}${specks(40, 5)}
  ${sparkle(86, 60, 20)}${sparkle(366, 112, 22)}`;

export const pictures: Picture[] = [
  ...featPictures(GAME, FEATS),
  arena(GAME, 'a2', lasers, posing(2, TOPS['sequin-jacket'], HATS.headphones, EFFECTS['wings-neon'])),
  arena(GAME, 'a3', snow, posing(1, TOPS.puffer, HATS.beanie, ACCESSORIES.scarf)),
];

export const vectors = gameVectors(GAME, TRIALS);
