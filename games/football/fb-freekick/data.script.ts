// The five famous kicks, the looks of the stories' themes and the master's goalkeepers.
import { abroad } from '../../../shared/clubs';
import { CARD_IMG, RW3_RPL } from '../../../shared/names';
import { LEG, type Reconstruction } from './content';

/** In the order of the legends. */
const KICKS: Omit<Reconstruction, 'ph'>[] = [
  { vs: abroad('eng', 4), d: 21, x: -2, n: 4, wd: 9.15, near: -1, ax: -2.85, ay: 1.55, cn: 0.5, V: 22 },
  { vs: RW3_RPL[2]!, d: 27, x: 1, n: 4, wd: 9.15, near: 1, ax: -3.05, ay: 2.1, cn: 0.6, V: 24 },
  { vs: abroad('esp', 4), d: 20, x: -1.5, n: 4, wd: 9.15, near: -1, ax: -3, ay: 2.2, cn: 0.3, V: 23 },
  { vs: abroad('ger', 4), d: 29, x: -1, n: 4, wd: 9.15, near: -1, ax: -3.05, ay: 2.2, cn: -0.45, V: 25 },
  { vs: abroad('ita', 13), d: 14, x: 2.5, n: 6, wd: 5, near: 1, ax: 2.9, ay: 2.15, cn: -0.15, V: 17, cut: true },
];

globalThis.FK_DATA = {
  legends: Object.fromEntries(LEG.map(({ id, player }, i) => [id, { ...KICKS[i]!, ph: CARD_IMG[player!]! }])),
  themes: {
    winter: { wx: 'snow', tint: 'rgba(190,215,255,.22)', grass: ['#3d6b5a', '#4f8270', '#3a6656'], snow: true },
    night: { night: true },
    sea: { tint: 'rgba(20,130,150,.2)', grass: ['#14604a', '#1a7d5c', '#126446'], flag: true },
    space: { wx: 'stars', night: true, tint: 'rgba(70,30,140,.3)' },
    city: { tint: 'rgba(255,150,60,.16)' },
    forest: { wx: 'leaves', tint: 'rgba(40,120,60,.2)', grass: ['#12542e', '#1a7038', '#115a30'] },
    summer: { tint: 'rgba(255,225,150,.12)', grass: ['#1f7a3c', '#289a4c', '#1c7038'], sun: true },
    home: { tint: 'rgba(255,170,90,.18)' },
    circus: { wx: 'confetti', tint: 'rgba(200,40,120,.16)' },
  },
  keepers: {
    cat: { col: '#2fd18a', kv: 1.15, kdr: -0.06, reach: 1, read: 0.25 },
    rock: { col: '#ff8a3d', kv: 0.85, kdr: 0.03, reach: 1.18, read: 0.15, size: 1.08 },
    trick: { col: '#9b6bff', kv: 1, kdr: 0, reach: 1, read: 0.6, early: true },
    jump: { col: '#38c6ff', kv: 1.05, kdr: 0, reach: 1, read: 0.25, hop: true },
  },
};
