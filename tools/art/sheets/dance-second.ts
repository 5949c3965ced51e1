// The second hero dances, sings, runs and bows, in the build that has legs to do it with.
import type { Arm, Pose } from '../engine/skeleton';
import { DANCE_SECOND } from '../facts/dance';
import { acrobat } from '../figure/people';
import { danceSheets } from '../stage/dance';

/** His head is wide and sits low: a raised hand goes further out, one before the body stays below his chin. */
function clear(a: Arm): Arm {
  const [out, up, forward] = a.at;
  if (up > 0.3) return { ...a, at: [out, up * 0.9, forward + 0.2 * up] };
  return out < 0.35 && forward > 0.4 ? { ...a, at: [out, Math.min(up, -0.2 + 0.6 * up), forward] } : a;
}
const correct = (p: Pose): Pose => ({ ...p, armL: clear(p.armL), armR: clear(p.armR) });

// A hair shorter than the artist, and in a short cape: he is so much wider that the hit would run out of memory.
export const sheets = danceSheets(DANCE_SECOND, { fig: { ...acrobat, cape: [0.15, 1.35] }, scale: 312, correct });
