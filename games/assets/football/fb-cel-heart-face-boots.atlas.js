(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-boots"] = {
  "image": "fb-cel-heart-face-boots.webp",
  "mask": "fb-cel-heart-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":136,"w":97,"h":41,"ax":48,"ay":26},
    {"x":0,"y":179,"w":115,"h":41,"ax":57,"ay":26},
    {"x":0,"y":222,"w":115,"h":41,"ax":57,"ay":26},
    {"x":0,"y":265,"w":115,"h":41,"ax":57,"ay":26},
    {"x":0,"y":46,"w":115,"h":43,"ax":57,"ay":28},
    {"x":0,"y":308,"w":115,"h":41,"ax":57,"ay":26},
    {"x":0,"y":0,"w":115,"h":44,"ax":57,"ay":29},
    {"x":0,"y":91,"w":115,"h":43,"ax":57,"ay":28}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "boots"
};
