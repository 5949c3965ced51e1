// Adds the buns layer of fb-cel-salute-face; the first four frames repeat 141x78 with ax 63 and ay
// 349, and frame 7 has that size and ax too, but its ay is 339.
(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-buns"] = {
  "image": "fb-cel-salute-face-buns.webp",
  "mask": "fb-cel-salute-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":167,"w":141,"h":78,"ax":63,"ay":349},
    {"x":0,"y":247,"w":141,"h":78,"ax":63,"ay":349},
    {"x":0,"y":327,"w":141,"h":78,"ax":63,"ay":349},
    {"x":0,"y":407,"w":141,"h":78,"ax":63,"ay":349},
    {"x":0,"y":567,"w":141,"h":74,"ax":70,"ay":289},
    {"x":0,"y":0,"w":140,"h":84,"ax":50,"ay":393},
    {"x":0,"y":86,"w":141,"h":79,"ax":81,"ay":328},
    {"x":0,"y":487,"w":141,"h":78,"ax":63,"ay":339}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "buns"
};
