(window.ATLAS = window.ATLAS || {})["fb-cel-flag-face-buns"] = {
  "image": "fb-cel-flag-face-buns.webp",
  "mask": "fb-cel-flag-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":575,"w":141,"h":74,"ax":69,"ay":327},
    {"x":0,"y":170,"w":140,"h":81,"ax":59,"ay":338},
    {"x":0,"y":0,"w":140,"h":83,"ax":54,"ay":342},
    {"x":0,"y":336,"w":141,"h":79,"ax":61,"ay":336},
    {"x":0,"y":498,"w":141,"h":75,"ax":72,"ay":328},
    {"x":0,"y":253,"w":140,"h":81,"ax":80,"ay":338},
    {"x":0,"y":85,"w":140,"h":83,"ax":85,"ay":342},
    {"x":0,"y":417,"w":141,"h":79,"ax":79,"ay":336}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-face",
  "layer": "buns"
};
