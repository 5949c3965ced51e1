// What a replay keeps of a moment. Records on children's phones hold these names: they must stay.

export interface Snap {
  /** Song time, layer, the hall singing, the encore open (1 or 0), and the combo. */
  st: number;
  L: number;
  hl: number;
  bs: number;
  cb: number;
  /** The pose: left and right arm, spin, jump, mouth, wobble, hold, step, and the final pose's seconds. */
  aL: number;
  aR: number;
  sp: number;
  jp: number;
  mo: number;
  wb: number;
  ho: number;
  sk: number;
  ft: number;
  /** The lanes' flashes. */
  f0: number;
  f1: number;
  f2: number;
  /** Darkness, blast, and the friend's solo. */
  dk: number;
  bl: number;
  so: number;
}
