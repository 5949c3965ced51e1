// How long an MP3 recording is, from its frames alone: no decoder is needed to check what lies in the repository.

const RATES = [44_100, 48_000, 32_000];
const KBITS = {
  1: [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
  2: [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
};

/** Seconds of sound; 0 when the file is no whole MP3. */
export function secondsOf(file: Buffer): number {
  let at =
    file.toString('latin1', 0, 3) === 'ID3' ? 10 + file.subarray(6, 10).reduce((sum, byte) => sum * 128 + byte) : 0;
  let samples = 0;
  let rate = 0;
  while (at + 4 <= file.length && file.toString('latin1', at, at + 3) !== 'TAG') {
    const [sync, version, bits] = [file[at], file[at + 1]!, file[at + 2]!];
    // Only layer 3, of MPEG 1, 2 and 2.5.
    const generation = { 250: 1, 242: 2, 226: 4 }[version & 0xfe];
    const speed = RATES[(bits >> 2) & 3];
    const kbits = KBITS[generation === 1 ? 1 : 2][bits >> 4];
    if (sync !== 0xff || !generation || !speed || !kbits) return 0;
    rate = speed / generation;
    const length = generation === 1 ? 1152 : 576;
    const size = Math.floor((length / 8) * 1000 * (kbits / rate)) + ((bits >> 1) & 1);
    // The first frame may describe the others, and what the encoder added at both ends.
    const tag = samples
      ? -1
      : file
          .subarray(at, at + size)
          .findIndex((_, i, frame) => /^(Info|Xing)/.test(frame.toString('latin1', i, i + 4)));
    if (tag < 0) samples += length;
    else {
      const added = file.readUIntBE(at + tag + 141, 3);
      samples -= (added >> 12) + (added & 0xfff);
    }
    at += size;
    if (at > file.length) return 0;
  }
  return rate ? samples / rate : 0;
}
