// A sample sheet: the robot of the example game. Its key differs from the file's name on purpose.
window.ATLAS = window.ATLAS || {};
window.ATLAS['demo-bot'] = {
  image: 'demo.svg',
  mask: 'demo-mask.svg',
  frames: [
    { x: 0, y: 0, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 128, y: 0, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 256, y: 0, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 384, y: 0, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 0, y: 128, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 128, y: 128, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 256, y: 128, w: 128, h: 128, ax: 64, ay: 122 },
    { x: 384, y: 128, w: 128, h: 128, ax: 64, ay: 122 },
  ],
  anims: { idle: [0, 0, 3, 0], run: [2, 0, 4, 0], jump: [5], cheer: [6, 7], all: [0, 1, 2, 3, 4, 5, 6, 7] },
  fps: { idle: 3, run: 10, cheer: 5, all: 10 },
};
