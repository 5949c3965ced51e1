(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-face-ponytail"] = {
  "image": "fb-cel-siyanie-face-ponytail.webp",
  "mask": "fb-cel-siyanie-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":726,"w":162,"h":98,"ax":62,"ay":295},
    {"x":0,"y":0,"w":162,"h":103,"ax":62,"ay":379},
    {"x":0,"y":105,"w":162,"h":103,"ax":62,"ay":404},
    {"x":0,"y":210,"w":162,"h":103,"ax":62,"ay":406},
    {"x":0,"y":315,"w":162,"h":103,"ax":62,"ay":386},
    {"x":0,"y":420,"w":160,"h":100,"ax":63,"ay":329},
    {"x":0,"y":522,"w":158,"h":100,"ax":55,"ay":354},
    {"x":0,"y":624,"w":160,"h":100,"ax":53,"ay":355}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-siyanie-face",
  "layer": "ponytail"
};
