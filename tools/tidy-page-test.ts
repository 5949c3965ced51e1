// Around every page test: it leaves no page open, for an open page goes on drawing, and nothing on its devices.
import { afterAll, afterEach, beforeEach } from 'vitest';
import { devicesInUse, putAway } from './devices';

let older = devicesInUse();

beforeEach(() => {
  older = devicesInUse();
});

afterEach(async ({ task }) => {
  const isPassed = task.result?.state !== 'fail';
  for (const device of devicesInUse()) if (!older.includes(device)) await putAway(device, isPassed);
});

afterAll(async () => {
  for (const device of devicesInUse()) await putAway(device, true);
});
