// The second hero on the trapeze, with a catcher of his own kind.
import type { Pose } from '../engine/skeleton';
import { TRAPEZE_SECOND } from '../facts/trapeze';
import { acrobat, mascotPartner } from '../figure/people';
import { trapezeSheets } from '../stage/trapeze';

/** Round the back of his wide head the near arm would be a long loop: it goes straight up past his cheek. */
const straightArm = (p: Pose): Pose => (p.armR.hold ? { ...p, armR: { ...p.armR, elbow: [1, 0, 0] } } : p);

export const sheets = trapezeSheets(TRAPEZE_SECOND, acrobat, mascotPartner, 240, straightArm);
