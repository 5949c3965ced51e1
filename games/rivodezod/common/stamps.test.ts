import { expect, it } from 'vitest';
import { blank, blankPage } from '../../core/blank-page';
import type { Ctx } from '../../kit/contract';
import { allReady, newSheets, release } from '../../kit/sheets';
import { stampSoon } from './stamps';

it('paints stamps later and in order, but none that a resize has replaced or the round has left behind', async () => {
  blankPage();
  const sheets = newSheets(blank<Ctx>({ gfx: blank<Ctx['gfx']>({ images: {} }) }), 'sh-hit');
  const painted: string[] = [];
  const ask = (name: string, width: number) => stampSoon(sheets, name, width, 10, 1, () => painted.push(name + width));
  ask('road', 360);
  ask('row', 360);
  ask('road', 780);
  expect(painted).toEqual([]);
  await allReady(sheets);
  ask('beam', 96);
  release(sheets);
  await allReady(sheets);
  expect(painted).toEqual(['row360', 'road780']);
});
