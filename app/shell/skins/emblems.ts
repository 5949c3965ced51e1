// The small pictures both worlds are made of. Each constant is the inside of a picture of the size in its name,
// unless it is a whole picture with a frame of its own.

import { INK } from '../../../shared/styles/figures';

/** Outline of everything on the stage. */
export const SC_INK = INK.stage;
export const PITCH_INK = INK.football;

const turn = (radius: number, degrees: number): string => {
  const angle = (degrees * Math.PI) / 180;
  return `${(radius * Math.sin(angle)).toFixed(1)} ${(-radius * Math.cos(angle)).toFixed(1)}`;
};
const FIFTHS = [0, 72, 144, 216, 288];

/** A football around (0, 0): a pentagon in the middle, five seams, five patches cut by the rim. */
export function ball(r: number, line = r * 0.065): string {
  const patches = FIFTHS.map(
    (a) =>
      `M${turn(r * 0.62, a)}L${turn(r * 0.82, a + 21)}L${turn(r, a + 17)}A${r} ${r} 0 0 0 ${turn(r, a - 17)}L${turn(r * 0.82, a - 21)}Z`,
  );
  const seams = FIFTHS.map(
    (a) =>
      `M${turn(r * 0.35, a)}L${turn(r * 0.62, a)}M${turn(r * 0.82, a + 21)}Q${turn(r * 0.84, a + 36)} ${turn(r * 0.82, a + 51)}`,
  );
  const low = `${(r * 0.98).toFixed(1)} ${(r * 0.2).toFixed(1)}`;
  return `<circle r="${r}" fill="#fff"/>
<path d="M-${low}A${r} ${r} 0 0 0 ${low}A${r * 1.12} ${r * 1.12} 0 0 1 -${low}Z" fill="#cfe0e6"/>
<path d="${seams.join('')}" fill="none" stroke="${PITCH_INK}" stroke-width="${line.toFixed(1)}" stroke-linecap="round"/>
<path d="M${FIFTHS.map((a) => turn(r * 0.35, a)).join('L')}Z${patches.join('')}" fill="${PITCH_INK}" stroke="${PITCH_INK}" stroke-width="${(line * 0.8).toFixed(1)}" stroke-linejoin="round"/>
<ellipse cx="${-r * 0.4}" cy="${-r * 0.54}" rx="${r * 0.22}" ry="${r * 0.12}" fill="#fff" opacity=".9" transform="rotate(-35 ${-r * 0.4} ${-r * 0.54})"/>
<circle r="${r}" fill="none" stroke="${PITCH_INK}" stroke-width="${(line * 1.15).toFixed(1)}"/>`;
}

export const BALL100 = `<g transform="translate(50 50)">${ball(46)}</g>`;

/** A four-pointed sparkle. */
export function SC_SPARK(x: number, y: number, r: number, colour: string): string {
  const k = r * 0.28;
  return `<path d="M${x} ${y - r}L${x + k} ${y - k}L${x + r} ${y}L${x + k} ${y + k}L${x} ${y + r}L${x - k} ${y + k}L${x - r} ${y}L${x - k} ${y - k}Z" fill="${colour}" stroke="${colour}" stroke-width="1.5" stroke-linejoin="round"/>`;
}

/** The stage's microphone. Its gold #E8B23F stands for the colour that the child has chosen: the careers replace it. */
export const SC_MIC100 = `<path d="M26 46v4a24 24 0 0 0 48 0v-4M50 74v14M34 90h32" fill="none" stroke="${SC_INK}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>
<rect x="34" y="8" width="32" height="56" rx="16" fill="#E8B23F" stroke="${SC_INK}" stroke-width="5"/>
<path d="M41 22v18" stroke="#fff" stroke-opacity=".75" stroke-width="4.5" stroke-linecap="round"/>
<path d="M50 24h14M50 34h14M50 44h14" stroke="${SC_INK}" stroke-width="4" stroke-linecap="round"/>
${SC_SPARK(84, 20, 12, '#FF5FB0')}${SC_SPARK(16, 70, 8, '#4FC3F7')}`;

export const SC_MIC24 =
  '<rect x="8.4" y="2.5" width="7.2" height="12" rx="3.6" fill="currentColor"/><path d="M5 11.5a7 7 0 0 0 14 0M12 18.5V21M8.5 21.4h7" fill="none" stroke="currentColor" stroke-width="2.4" stroke-linecap="round"/>';

export const SC_STAR24 =
  '<path d="M12 3.2L14.7 8.8L20.8 9.6L16.3 13.8L17.5 19.9L12 16.9L6.5 19.9L7.7 13.8L3.2 9.6L9.3 8.8Z" fill="currentColor" stroke="currentColor" stroke-width="2.4" stroke-linejoin="round"/>';

const inDeep = 'style="color:var(--main-deep)" aria-hidden="true"';

const SC_NOTE = `<svg viewBox="0 0 18 18" width="18" height="18" ${inDeep}><ellipse cx="6" cy="13.8" rx="3.6" ry="2.8" transform="rotate(-18 6 13.8)" fill="currentColor"/><path d="M8.8 13V2.6Q10 6 14.4 7.4Q14.6 9.4 13.6 11" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

const RING24 =
  '<circle cx="12" cy="12" r="9.4" fill="none" stroke="currentColor" stroke-width="2.2"/><path d="M12 7.8L16 10.7 14.5 15.4H9.5L8 10.7Z" fill="currentColor"/><path d="M12 7.8V3M16 10.7L20.6 9.3M14.5 15.4L17.3 19.3M9.5 15.4L6.7 19.3M8 10.7L3.4 9.3" stroke="currentColor" stroke-width="1.8"/>';

const whole24 = (inside: string): string => `<svg viewBox="0 0 24 24" aria-hidden="true">${inside}</svg>`;
/** A star to be proud of: it smiles. */
const STAR = 'M50 14L62.8 35.3L87.1 40.9L70.8 59.7L72.9 84.6L50 74.8L27.1 84.6L29.2 59.7L12.9 40.9L37.2 35.3Z';
const starSlot = `<svg viewBox="0 0 100 100" aria-hidden="true"><path d="${STAR}" fill="none" stroke="${PITCH_INK}" stroke-width="17" stroke-linejoin="round"/><path d="${STAR}" transform="translate(0 3)" fill="#C98A12" stroke="#C98A12" stroke-width="9" stroke-linejoin="round"/><path d="${STAR}" fill="#FFCB3D" stroke="#FFCB3D" stroke-width="9" stroke-linejoin="round"/><path d="M35 39L45 35 50 22" fill="none" stroke="#FFF3C2" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/><path d="M41 48v6M59 48v6" stroke="${PITCH_INK}" stroke-width="6" stroke-linecap="round"/><path d="M42 62q8 8 16 0" fill="none" stroke="${PITCH_INK}" stroke-width="4.5" stroke-linecap="round"/><ellipse cx="33" cy="60" rx="4.5" ry="3" fill="#F58A3C" opacity=".7"/><ellipse cx="67" cy="60" rx="4.5" ry="3" fill="#F58A3C" opacity=".7"/></svg>`;
/** The pictures of the world switch: each world offers the other one. */
const switchIcons = { swPet: whole24(SC_MIC24), swBall: whole24(RING24) };

export const FOOTBALL_ICONS = {
  avatarBall: BALL100,
  trophy24:
    '<path d="M7 3.5h10v6a5 5 0 0 1-10 0Z" fill="currentColor"/><path d="M7 5.5H3.8q0 5 4 5.4M17 5.5h3.2q0 5-4 5.4" fill="none" stroke="currentColor" stroke-width="2"/><path d="M11 14h2v3.5h-2ZM7.5 17.5h9v3h-9Z" fill="currentColor"/>',
  ctaBall: BALL100,
  recBall: BALL100,
  procBall: BALL100,
  factSvg: `<svg viewBox="0 0 24 24" width="18" height="18" ${inDeep}>${RING24}</svg>`,
  starSlot,
  ...switchIcons,
};

const MIC_DISC = `<circle cx="50" cy="50" r="47" fill="#F1EAFF" stroke="${SC_INK}" stroke-width="5"/><g transform="translate(8 6) scale(.84)">${SC_MIC100}</g>`;

export const STAGE_ICONS = {
  avatarBall: `<g transform="translate(12 10) scale(.77)">${SC_MIC100}</g>`,
  trophy24: SC_MIC24,
  ctaBall: MIC_DISC,
  recBall: MIC_DISC,
  procBall: MIC_DISC,
  factSvg: SC_NOTE,
  starSlot,
  ...switchIcons,
};
