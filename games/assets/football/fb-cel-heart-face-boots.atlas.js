(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-boots"] = {
  "image": "fb-cel-heart-face-boots.webp",
  "mask": "fb-cel-heart-face-boots-mask.webp",
  "frames": [
    {"x":351,"y":0,"w":97,"h":41,"ax":48,"ay":26},
    {"x":450,"y":0,"w":115,"h":41,"ax":57,"ay":26},
    {"x":567,"y":0,"w":115,"h":41,"ax":57,"ay":26},
    {"x":684,"y":0,"w":115,"h":41,"ax":57,"ay":26},
    {"x":117,"y":0,"w":115,"h":42,"ax":57,"ay":27},
    {"x":801,"y":0,"w":115,"h":41,"ax":57,"ay":26},
    {"x":234,"y":0,"w":115,"h":42,"ax":57,"ay":27},
    {"x":0,"y":0,"w":115,"h":43,"ax":57,"ay":28}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "boots"
};
