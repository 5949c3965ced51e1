(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-boots"] = {
  "image": "fb-cel-heart-face-boots.webp",
  "mask": "fb-cel-heart-face-boots-mask.webp",
  "frames": [
    {"x":812,"y":0,"w":97,"h":40,"ax":48,"ay":25},
    {"x":0,"y":0,"w":114,"h":42,"ax":57,"ay":27},
    {"x":116,"y":0,"w":114,"h":42,"ax":57,"ay":27},
    {"x":232,"y":0,"w":114,"h":42,"ax":57,"ay":27},
    {"x":348,"y":0,"w":114,"h":42,"ax":57,"ay":27},
    {"x":464,"y":0,"w":114,"h":42,"ax":57,"ay":27},
    {"x":580,"y":0,"w":114,"h":42,"ax":57,"ay":27},
    {"x":696,"y":0,"w":114,"h":42,"ax":57,"ay":27}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "boots"
};
