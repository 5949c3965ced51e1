// Everything that changes from one frame to the next, taken from the intro, the live round or a replay's snapshot.
import { clamp } from '../../../../shared/values';
import { isHeld } from '../beams';
import { ARTISTS } from '../choreography';
import { apos, BACKUP, newPosition, type Position } from '../geometry';
import { beatOf, type Show } from '../show';
import { type Snap, snapBeat } from '../snapshot';

/** A beam as it is drawn. */
export interface Light {
  /** Whose it is: 0 the hero's, 1 the partner's, 2 the backup dancer's. */
  i: 0 | 1 | 2;
  /** Its centre on the floor, and where it leaves its lamp. */
  x: number;
  y: number;
  lensX: number;
  lensY: number;
  /** From the lamp to the centre, in radians. */
  angle: number;
  /** A finger holds it, or it runs by itself. */
  steered: boolean;
  /** 1 while its artist is on the stage, 0 once the backup dancer has left. */
  present: number;
  /** How well it lights its artist, and where that artist is. */
  cred: number;
  artist: Position;
}

export interface View {
  /** The choreography's beat, the same in seconds, and the show level. */
  b: number;
  t: number;
  level: number;
  /** False in a replay. */
  live: boolean;
  intro: boolean;
  /** The child has asked for less movement. */
  calm: boolean;
  lights: Light[];
}

const positions = [newPosition(), newPosition(), newPosition()] as const;
type Aim = Pick<Light, 'x' | 'y' | 'steered' | 'cred'>;

function lightOf({ ctx, GM }: Show, i: Light['i'], artist: Position, { x, y, steered, cred }: Aim): Light {
  const lamp = GM.lamp[i]!;
  const angle = Math.atan2(y - lamp.y, x - lamp.x);
  const lens = ctx.gfx.has('shl-rig') ? 30 * GM.ls : 10;
  const lensX = lamp.x + lens * Math.cos(angle);
  const lensY = lamp.y + lens * Math.sin(angle);
  return { i, x, y, lensX, lensY, angle, steered, present: 1, cred, artist };
}

const onTheMark = (x: number, y: number): Aim => ({ x, y, steered: true, cred: 1 });

function viewOf(s: Show, b: number, level: number, live: boolean, aimOf: (j: 0 | 1, artist: Position) => Aim): View {
  const lights = ARTISTS.map((j) => {
    const artist = apos(s, j, b, positions[j]);
    return lightOf(s, j, artist, aimOf(j, artist));
  });
  if (s.piece.master) {
    const dancer = apos(s, BACKUP, b, positions[BACKUP]);
    // She leaves in time: her way would lead right across the final pose and the bow.
    const present = clamp((103 - b) / 2, 0, 1);
    lights.push({ ...lightOf(s, BACKUP, dancer, onTheMark(dancer.x, dancer.y)), present });
  }
  return { b, t: b * s.piece.BEAT, level, live, intro: live && !s.started, calm: s.ctx.settings.reduced, lights };
}

export function liveView(s: Show): View {
  if (!s.started) {
    return viewOf(s, (s.idleT / s.piece.BEAT) % 2, s.level, true, (j) => {
      const { x, y } = apos(s, j, 0);
      return onTheMark(x + 14 * Math.sin(1.3 * s.idleT + 2 * j), y);
    });
  }
  return viewOf(s, Math.max(0, beatOf(s)), s.level, true, (j) => {
    const beam = s.spots[j];
    return { x: beam.x, y: beam.y, steered: isHeld(beam) || beam.auto, cred: beam.cred };
  });
}

export const replayView = (s: Show, snap: Snap): View =>
  viewOf(s, snapBeat(snap), snap.l, false, (j) => onTheMark(snap.s[2 * j]!, snap.s[2 * j + 1]!));
