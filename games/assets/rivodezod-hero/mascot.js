// The stage's small mascot: 16 frames side by side, each animation from its first frame up to the one after its last.
window.G3_MASCOT = {
  src: 'assets/rivodezod-hero/mascot.webp',
  cw: 73,
  ch: 128,
  anims: { idle: [0, 8], move3: [8, 16] },
  fps: { idle: 10, move3: 14 },
};
