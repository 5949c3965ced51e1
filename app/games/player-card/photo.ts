// The look photo: the child's hero at the place the career has led to.

import { stroke } from '../../../games/kit/pen';
import { place } from '../../../games/kit/place';
import { newSurface } from '../../../games/kit/surface';
import type { World } from '../../../shared/child-state';
import { rw3Colors } from '../../../shared/clubs';
import { rw3 } from '../../rewards/bound';
import { g3HcPicture } from '../hero-card/files';
import { g3HcFootball, g3HcItems, g3HcScene, type HeroDrawing } from '../hero-card/hero-card';

const W = 300;
const H = 400;
/** The hero's feet, and the share of the photo that he fills. */
const FEET = { x: W / 2, y: H - 18 };
const HEIGHT = { football: 0.84, rivodezod: 0.8 };
/** A slow picture gives way to the drawn one. */
const WAIT_MS = 2500;

/** What stands behind the hero at each kind of place. The games have pictures of their own for the same kinds. */
const G3_PH_BG: Readonly<Record<string, string>> = {
  yard: 'fb-crossbar/cb-yard',
  academy: 'fb-venue-academy',
  league: 'fb-stands-tile',
  europe: 'fb-venue-cage',
  legend: 'fb-venue-bigstadium',
};

function placeKind(world: World): string {
  return place({ step: rw3().step }, world)!.kind;
}

function background(world: World): Promise<HTMLImageElement | null> {
  const kind = placeKind(world);
  const file = world === 'football' ? `football/${G3_PH_BG[kind]}` : `rivodezod/bg-venue-${kind}`;
  return g3HcPicture(`games/assets/${file}.webp`).catch(() => null);
}

/** Cuts an upright window out of the place and fills the photo with it. */
function drawPlace(g: CanvasRenderingContext2D, picture: HTMLImageElement, world: World): void {
  const { naturalWidth: iw, naturalHeight: ih } = picture;
  const onStage = world === 'rivodezod';
  const w = onStage ? iw : Math.min(iw, ih * (W / H));
  const h = w / (W / H);
  // The stage's picture is cut near its lower edge, so that the floor is in it; the others in the middle.
  const top = onStage ? Math.min(ih - h, 0.8 * ih - h) : (ih - h) / 2;
  const y = Math.max(0, top);
  g.drawImage(picture, (iw - w) / 2, y, w, Math.min(h, ih - y), 0, 0, W, H);
  if (!onStage) drawTurf(g);
}

/** The football places are pictures of stands and houses: the hero needs grass to stand on. */
function drawTurf(g: CanvasRenderingContext2D): void {
  const top = H - 56;
  g.fillStyle = '#2fa35d';
  g.fillRect(0, top, W, H);
  g.fillStyle = '#3dba6e';
  g.fillRect(0, top + 14, W, 18);
  g.fillStyle = '#e8f5ec';
  g.fillRect(0, top, W, 3);
}

function gradient(g: CanvasRenderingContext2D, from: number, stops: readonly [string, string]): CanvasGradient {
  const fill = g.createLinearGradient(0, from, 0, H);
  for (const [i, color] of stops.entries()) fill.addColorStop(i, color);
  return fill;
}

function plainColors(world: World): [string, string] {
  if (world === 'rivodezod') return ['#ff8ad8', '#5b2a86'];
  const [, color1, color2] = rw3Colors(rw3().pick.football);
  return [color1, color2];
}

/** A rectangle with round corners, the same distance from every edge of the photo. */
function frameAt(g: CanvasRenderingContext2D, inset: number, r: number): void {
  const [right, bottom] = [W - inset, H - inset];
  g.beginPath();
  g.moveTo(inset + r, inset);
  g.arcTo(right, inset, right, bottom, r);
  g.arcTo(right, bottom, inset, bottom, r);
  g.arcTo(inset, bottom, inset, inset, r);
  g.arcTo(inset, inset, right, inset, r);
  g.closePath();
}

/** The star in the corner; in football it carries the shirt number. */
function sticker(g: CanvasRenderingContext2D, number: string): void {
  g.save();
  g.translate(244, 58);
  g.rotate(-0.2);
  g.beginPath();
  for (let i = 0; i < 10; i++) {
    const r = i % 2 ? 19 : 40;
    const angle = (i * Math.PI) / 5;
    g.lineTo(r * Math.sin(angle), -r * Math.cos(angle));
  }
  g.closePath();
  g.fillStyle = '#ffd23f';
  g.fill();
  stroke(g, '#fff', 5);
  stroke(g, '#b8860b', 2);
  if (number) {
    g.fillStyle = '#2b1e00';
    g.font = '22px "Russo One", sans-serif';
    g.textAlign = 'center';
    g.textBaseline = 'middle';
    g.fillText(number, 0, 3);
  }
  g.restore();
}

interface LookPhoto {
  surface: HTMLCanvasElement;
  /** The place and what the hero wears, for diagnosis. */
  drawn: string[];
}

export async function g3PhotoLook(hero: HeroDrawing, world: World): Promise<LookPhoto> {
  const picture = await background(world);
  const surface = newSurface(W, H);
  const g = surface.getContext('2d')!;
  g.lineJoin = 'round';
  g.save();
  frameAt(g, 0, 24);
  g.clip();
  if (picture) drawPlace(g, picture, world);
  else {
    g.fillStyle = gradient(g, 0, plainColors(world));
    g.fillRect(0, 0, W, H);
  }
  g.fillStyle = gradient(g, H * 0.55, ['rgba(0,0,0,0)', 'rgba(0,0,0,.35)']);
  g.fillRect(0, H * 0.55, W, H);

  g.fillStyle = 'rgba(0,0,0,.35)';
  g.beginPath();
  g.ellipse(FEET.x, FEET.y, 62, 11, 0, 0, 2 * Math.PI);
  g.fill();
  const [footX, footY] = hero.foot;
  const scale = (H * HEIGHT[world]) / (footY - hero.top);
  const { width, height } = hero.surface;
  g.drawImage(hero.surface, FEET.x - footX * scale, FEET.y - footY * scale, width * scale, height * scale);
  g.restore();

  frameAt(g, 5, 20);
  stroke(g, '#fff', 10);
  frameAt(g, 13, 14);
  stroke(g, '#f2c94c', 3);
  sticker(g, world === 'football' ? String(rw3().num || 10).slice(0, 2) : '');
  return { surface, drawn: [`venue:${picture ? placeKind(world) : 'none'}`, ...hero.drawn] };
}

/** Markup of a box that waits for its photo and holds a drawn picture until then. */
export function heroBox(world: World, drawing: string): string {
  return `<div class="g3-hero is-waiting" data-hero="${world}">${drawing}</div>`;
}

/** Fills every waiting box with a photo. Where none can be made, or not in time, the drawn picture shows. */
export function g3HeroCard(root: ParentNode = document): void {
  for (const box of Array.from(root.querySelectorAll<HTMLElement>('.g3-hero[data-hero]'))) void fillBox(box);
}

async function fillBox(box: HTMLElement): Promise<void> {
  const world: World = box.dataset.hero === 'football' ? 'football' : 'rivodezod';
  delete box.dataset.hero;
  const show = (): void => box.classList.remove('is-waiting');
  const timer = setTimeout(show, WAIT_MS);
  try {
    const draw = world === 'football' ? g3HcFootball : g3HcScene;
    const { surface, drawn } = await g3PhotoLook(await draw(g3HcItems(world)), world);
    surface.setAttribute('aria-hidden', 'true');
    box.textContent = '';
    box.append(surface);
    box.dataset.drawn = drawn.join(' ');
    box.classList.add('has-photo');
  } catch {
    // the drawn picture stays
  }
  clearTimeout(timer);
  show();
}
