// The night yard «Коробка» by code, for when its picture is missing: houses, a moon, two lamps and a chain-link fence.

import type { Ctx2D } from '../../kit/contract';
import { newSurface } from '../../kit/surface';
import { softLight, TILE_H, TILE_W } from '../common/stands';

function sky(g: Ctx2D): void {
  const night = g.createLinearGradient(0, 0, 0, TILE_H);
  night.addColorStop(0, '#02040c');
  night.addColorStop(0.55, '#0c1430');
  night.addColorStop(1, '#1a2448');
  g.fillStyle = night;
  g.fillRect(0, 0, TILE_W, TILE_H);
  g.fillStyle = 'rgba(255,255,255,.7)';
  for (let i = 0; i < 90; i++) g.fillRect((263.1 * i) % TILE_W, (97.7 * i) % 560, 2, 2);
  softLight(g, 830, 190, 20, 170, 'rgba(255,240,200,.34)');
  g.fillStyle = '#fff3d6';
  g.beginPath();
  g.arc(830, 190, 44, 0, 2 * Math.PI);
  g.fill();
}

function house(g: Ctx2D, n: number, x: number, w: number): void {
  const top = TILE_H - 460 - ((131 * n) % 340);
  g.fillStyle = n % 2 ? '#0d1530' : '#111b3a';
  g.fillRect(x, top, w, TILE_H - top);
  g.fillStyle = 'rgba(0,0,0,.25)';
  g.fillRect(x + w - 10, top, 10, TILE_H - top);
  for (let wx = x + 16; wx < x + w - 26; wx += 30) {
    for (let wy = top + 22; wy < TILE_H - 70; wy += 34) {
      const k = (7 * wx + 13 * wy + 31 * n) % 100;
      const lit = k < 30;
      g.globalAlpha = lit ? 0.6 + 0.08 * (k % 5) : 1;
      g.fillStyle = !lit ? 'rgba(40,52,90,.6)' : k < 4 ? '#9ad7ff' : k < 18 ? '#ffd88a' : '#ffe9b8';
      g.fillRect(wx, wy, 14, 18);
    }
  }
  g.globalAlpha = 1;
}

function lamp(g: Ctx2D, x: number): void {
  g.fillStyle = '#26304f';
  g.fillRect(x - 5, 330, 10, TILE_H - 330);
  softLight(g, x, 330, 10, 300, 'rgba(255,226,160,.4)');
  g.fillStyle = '#fff1c8';
  g.fillRect(x - 34, 318, 68, 22);
}

function fence(g: Ctx2D): void {
  g.strokeStyle = 'rgba(160,190,230,.26)';
  g.lineWidth = 1.6;
  g.beginPath();
  for (let x = -352; x < TILE_W + 352; x += 24) {
    g.moveTo(x, 860);
    g.lineTo(x + 352, TILE_H);
    g.moveTo(x + 352, 860);
    g.lineTo(x, TILE_H);
  }
  g.stroke();
  g.fillStyle = '#33415f';
  for (let x = 0; x < TILE_W; x += 180) g.fillRect(x, 850, 10, TILE_H - 850);
  g.fillRect(0, 850, TILE_W, 8);
}

export function mkYard(): HTMLCanvasElement {
  const surface = newSurface(TILE_W, TILE_H);
  const g = surface.getContext('2d')!;
  sky(g);
  for (let n = 0, x = -30; x < 1100; n++) {
    const w = 150 + ((73 * n) % 110);
    house(g, n, x, w);
    x += w + 18;
  }
  lamp(g, 120);
  lamp(g, 960);
  fence(g);
  return surface;
}
