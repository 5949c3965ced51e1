// Where the round is played: the light of sky and grass, the stands behind the goal and the boards before them.

import type { Drawable } from '../../kit/contract';
import { keep, warm } from '../../kit/sheets';
import { newSurface } from '../../kit/surface';
import { BOARD_H, mkBoard, PANEL, type Panel } from '../common/boards';
import { FOLDER } from '../common/folder';
import { darkenTile, TILE_H, TILE_W } from '../common/stands';
import type { Scene } from './scene';
import type { Settings } from './settings';
import { mkYard } from './yard';

export interface Palette {
  /** Top and bottom of the sky. */
  sky: readonly [string, string];
  /** From the boards down to the child's feet. */
  turf: readonly [string, string, string];
  stripe: string;
  line: string;
  /** The turf where the floodlights shine on it. */
  lit: string;
}

const LINE = 'rgba(236,248,240,.82)';
const PALETTES: Record<'club' | 'gold' | 'a2' | 'a3', Palette> = {
  club: {
    sky: ['#050b18', '#12305a'],
    turf: ['#155a33', '#1b7a42', '#13623a'],
    stripe: 'rgba(255,255,255,.055)',
    line: LINE,
    lit: '#45c257',
  },
  gold: {
    sky: ['#120a02', '#4a300c'],
    turf: ['#173f22', '#1d6a36', '#11502a'],
    stripe: 'rgba(255,255,255,.055)',
    line: LINE,
    lit: '#86b53a',
  },
  a2: {
    sky: ['#02040c', '#101a38'],
    turf: ['#0e4a45', '#15675d', '#0c4640'],
    stripe: 'rgba(255,255,255,.045)',
    line: 'rgba(255,255,255,.78)',
    lit: '#2fae92',
  },
  a3: {
    sky: ['#1a2236', '#4a5a7a'],
    turf: ['#b9c8dc', '#e3ebf5', '#cfdbe9'],
    stripe: 'rgba(90,120,170,.10)',
    line: 'rgba(47,111,224,.72)',
    lit: '#f6faff',
  },
};

export function paletteOf({ ARENA, YARDLIKE, SNOWY, THEME, GOLD }: Settings): Palette {
  if (SNOWY && ARENA !== 'a3') return PALETTES.a3;
  const own = PALETTES[ARENA === 'gold' || ARENA === 'a3' ? ARENA : YARDLIKE ? 'a2' : 'club'];
  if (GOLD) return own;
  if (THEME === 'summer') {
    return { ...own, turf: ['#2f7a3a', '#3c9a48', '#2d7a3a'], stripe: 'rgba(255,255,220,.07)', lit: '#7bd04e' };
  }
  if (THEME === 'night' || THEME === 'space') {
    const [near, , far] = own.turf;
    return { ...own, sky: ['#01030a', '#081430'], turf: [near, far, far] };
  }
  return own;
}

// ── Stands ──────────────────────────────────────────────────────────────────

const VENUES: Record<string, string> = {
  academy: 'fb-venue-academy',
  europe: 'fb-venue-cage',
  legend: 'fb-venue-bigstadium',
  yard: 'fb-crossbar/cb-yard',
};

function standPicture({ VKIND, ARENA, GOLD, SNOWY }: Settings): string {
  const venue = VENUES[ARENA === 'a2' ? 'yard' : VKIND];
  const tile = GOLD ? 'fb-stands-tile-gold' : SNOWY ? 'fb-stands-tile-snow' : 'fb-stands-tile';
  return `${FOLDER}${venue ?? tile}.webp`;
}

/** In the dream arena the whole stand takes on the dream's colour. */
function dressVenue(sc: Scene, surface: HTMLCanvasElement): void {
  const { set, ctx } = sc.m;
  if (set.ARENA !== 'dream' || !set.DREAM) return;
  const x = surface.getContext('2d')!;
  x.globalCompositeOperation = 'source-atop';
  x.globalAlpha = 0.18;
  x.fillStyle = set.DREAM.color || ctx.world.palette.gold!;
  x.fillRect(0, 0, TILE_W, TILE_H);
}

/** The picture with its upper part in the dark, so that the goal stands out. */
function mkStandC(sc: Scene, img: Drawable): HTMLCanvasElement {
  const { naturalWidth, naturalHeight } = img as HTMLImageElement;
  const surface = newSurface(naturalWidth || TILE_W, naturalHeight || TILE_H);
  const x = surface.getContext('2d')!;
  x.scale(surface.width / TILE_W, surface.height / TILE_H);
  x.drawImage(img, 0, 0, TILE_W, TILE_H);
  // A golden bar before golden stands would be lost.
  darkenTile(x, 0.8, 0.22, sc.m.set.GOLD ? 0.7 : 0);
  dressVenue(sc, surface);
  return surface;
}

export async function loadStands(sc: Scene): Promise<void> {
  const { set, ctx } = sc.m;
  const path = standPicture(set);
  const img = await ctx.load.image(path).catch(() => null);
  ctx.load.forget(path);
  if (sc.sheets.gone) return;
  if (img) sc.STANDC = mkStandC(sc, img);
  else if (set.ARENA === 'a2' || set.VKIND === 'yard') sc.STANDC = mkYard();
  if (!sc.STANDC) return;
  keep(sc.sheets, 'stands', sc.STANDC);
  warm(sc.STANDC);
  sc.still.LKEY = '';
}

// ── Boards ──────────────────────────────────────────────────────────────────

const NAVY = '#14284f';
const GOLD = '#ffd23f';
const RED = '#e8463a';
const BRAND = 'ВЕРБИНКА';

const upper = (text: string): string => text.toUpperCase().slice(0, 14);

/** The captain's name on the boards, empty without a captain. */
function capTag({ CAP }: Settings): string {
  if (!CAP) return '';
  const name = (CAP.short || CAP.name).toUpperCase().slice(0, 12);
  return CAP.num ? `${name} ${CAP.num}` : name;
}

/** The panels of a club's ground and of the dream arena; null for the others. */
function boardPanels(set: Settings): Panel[] | null {
  const { ARENA, DREAM, CLUB, VKIND } = set;
  const tag = capTag(set);
  if (ARENA === 'dream' && DREAM) {
    const own = { back: DREAM.color || RED, color: '#fff', text: upper(DREAM.name) };
    return [own, { back: NAVY, color: GOLD, text: tag || BRAND }, own];
  }
  if (ARENA !== 'club' || !CLUB) return null;
  const [first = NAVY, second = '#ffffff'] = CLUB.colors;
  const kind = VKIND === 'yard' ? 'ДВОР' : VKIND === 'academy' ? 'АКАДЕМИЯ' : BRAND;
  return [
    { back: first, color: CLUB.dark ? '#141a2a' : '#fff', text: upper(CLUB.short || CLUB.name), logo: true },
    { back: second, color: first, text: tag || upper(CLUB.name), logo: true },
    { back: NAVY, color: GOLD, text: kind },
  ];
}

function panelsOf(set: Settings): Panel[] {
  const own = boardPanels(set);
  if (own) return own;
  const tag = capTag(set);
  const row = (...panels: [back: string, color: string, text: string][]): Panel[] =>
    panels.map(([back, color, text]) => ({ back, color, text }));
  if (set.ARENA === 'a2') {
    return row(['#1d5a3a', '#fff', 'ДВОР'], ['#e8e3d0', '#1d5a3a', tag || 'КОРОБКА'], ['#1d5a3a', GOLD, 'ДВОР']);
  }
  if (set.GOLD) {
    return row(['#b8860b', '#fff7d6', BRAND], ['#5a3d08', GOLD, tag || 'ДЗЫНЬ'], ['#2a1c05', '#ffe27a', BRAND]);
  }
  return row(['#d8323a', '#fff', BRAND], ['#1f9d55', '#fff', tag || 'ДЗЫНЬ'], [NAVY, GOLD, BRAND]);
}

function paintBoard(sc: Scene, logo: Drawable | null): void {
  const { set, ctx } = sc.m;
  sc.BOARD = mkBoard(panelsOf(set), (g, panel, x) => {
    const emblem = panel.logo && logo;
    if (emblem) {
      const k = 36 / Math.max(emblem.width, emblem.height);
      g.drawImage(emblem, x + 14, BOARD_H / 2 - (emblem.height * k) / 2, emblem.width * k, emblem.height * k);
    }
    g.font = `25px ${ctx.world.fontDisplay || 'sans-serif'}`;
    g.fillText(panel.text, x + PANEL / 2 + (emblem ? 22 : 0), 24);
  });
  keep(sc.sheets, 'board', sc.BOARD);
  warm(sc.BOARD);
}

/** The boards at once, and again when the club's emblem has come. */
export async function loadBoards(sc: Scene): Promise<void> {
  const { set, ctx } = sc.m;
  paintBoard(sc, null);
  const path = set.ARENA === 'club' && set.CLUB?.logo;
  const logo = path ? await ctx.gfx.loadImage(path).catch(() => null) : null;
  if (logo && !sc.sheets.gone) paintBoard(sc, logo);
}
