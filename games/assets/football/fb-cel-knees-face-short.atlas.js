// Registers the short layer of fb-cel-knees-face in the shared table; the column starts with frame
// 5 (y 0, h 82), then frame 4 at y 84, so y cannot be worked out from the index.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-face-short"] = {
  "image": "fb-cel-knees-face-short.webp",
  "mask": "fb-cel-knees-face-short-mask.webp",
  "frames": [
    {"x":0,"y":489,"w":124,"h":76,"ax":62,"ay":332},
    {"x":0,"y":567,"w":125,"h":76,"ax":62,"ay":352},
    {"x":0,"y":410,"w":125,"h":77,"ax":62,"ay":263},
    {"x":0,"y":330,"w":125,"h":78,"ax":62,"ay":269},
    {"x":0,"y":84,"w":124,"h":81,"ax":61,"ay":255},
    {"x":0,"y":0,"w":124,"h":82,"ax":61,"ay":247},
    {"x":0,"y":249,"w":124,"h":79,"ax":61,"ay":244},
    {"x":0,"y":167,"w":124,"h":80,"ax":61,"ay":244}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-knees-face",
  "layer": "short"
};
