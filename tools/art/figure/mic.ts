// Microphones: the same model lies in a hero's hand and on the sheet of small things.
import { type Quaternion, Vector3 } from 'three';
import { ball, type Clay, KIND, type Paint, tube } from '../engine/clay';

export type MicLook = 'mic' | 'mic_gold' | 'mic_neon' | 'mic_shine';
interface Colours {
  handle: number;
  head: number;
  ring: number;
  /** Covered with small stones. */
  stones: ('handle' | 'head')[];
}
/**
 * An empty `stones` list leaves both handle and head smooth and shiny.
 */
const LOOKS: Record<MicLook, Colours> = {
  mic: { handle: 0xff6fb4, head: 0xe9ecff, ring: 0xffcc4d, stones: ['handle', 'head'] },
  mic_gold: { handle: 0xffc93d, head: 0xffe9a8, ring: 0xb9741c, stones: [] },
  mic_neon: { handle: 0x2b2440, head: 0x19e3b1, ring: 0x19e3b1, stones: [] },
  mic_shine: { handle: 0xfff4fb, head: 0xff9be0, ring: 0x8fd8ff, stones: ['head'] },
};

/** The grip lies at `at`; the head points along the turned y axis. `size` 1 is 0.18 units long. */
export function sculptMic(clay: Clay, at: Vector3, q: Quaternion, look: MicLook, size = 1, item = false): void {
  // All parts are laid out along one axis through `up` and scaled by `size`, so position, turn and
  // proportions stay together. `item` is passed on to every paint, or parts of the microphone
  // would fall out of its layer.
  const { handle, head, ring, stones } = LOOKS[look];
  const up = (y: number) => new Vector3(0, y * size, 0).applyQuaternion(q).add(at);
  const w = (list: number[]) => list.map((v) => v * size);
  const paint = (c: number, part: 'handle' | 'head', line: number): Paint => ({
    c,
    line,
    kind: stones.includes(part) ? KIND.sequin : KIND.shine,
    fine: 3,
    item,
  });
  tube(clay, [up(-0.072), up(-0.03), up(0.045)], w([0.0125, 0.014, 0.0205]), paint(handle, 'handle', 130), {
    segments: 18,
  });
  const r = 0.031 * size;
  // The head reaches 0.076 + 0.032 = 0.108 up and the handle starts at -0.072, which makes the
  // 0.18. Its underside dips to about 0.044, into the ring.
  ball(clay, up(0.076), [r, r * 1.04, r], q, paint(head, 'head', 134), 20);
  tube(
    clay,
    [up(0.045), up(0.054)],
    w([0.0245, 0.0245]),
    { c: ring, line: 132, kind: KIND.shine, item },
    { segments: 18 },
  );
  // Both extra bands must be wider than what they surround: 0.0185 over a handle of about 0.014,
  // and 0.0335 over a head of 0.031. The dark one has no end caps, as the head passes through it.
  if (look === 'mic_neon') {
    tube(clay, [up(-0.034), up(-0.024)], w([0.0185, 0.0185]), { c: ring, line: 132, item }, { segments: 14 });
    tube(
      clay,
      [up(0.074), up(0.08)],
      w([0.0335, 0.0335]),
      { c: 0x2b2440, line: 135, item },
      {
        segments: 18,
        ends: ['none', 'none'],
      },
    );
  }
}
