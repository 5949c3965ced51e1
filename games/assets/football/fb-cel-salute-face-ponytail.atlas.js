(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-ponytail"] = {
  "image": "fb-cel-salute-face-ponytail.webp",
  "mask": "fb-cel-salute-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":84,"w":125,"h":79,"ax":57,"ay":350},
    {"x":0,"y":165,"w":125,"h":79,"ax":57,"ay":350},
    {"x":0,"y":246,"w":125,"h":79,"ax":57,"ay":350},
    {"x":0,"y":327,"w":125,"h":79,"ax":57,"ay":350},
    {"x":0,"y":408,"w":125,"h":78,"ax":62,"ay":293},
    {"x":0,"y":0,"w":124,"h":82,"ax":46,"ay":391},
    {"x":0,"y":488,"w":125,"h":78,"ax":71,"ay":327},
    {"x":0,"y":568,"w":125,"h":78,"ax":56,"ay":339}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "ponytail"
};
