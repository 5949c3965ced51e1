(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-face-ponytail"] = {
  "image": "fb-cel-siyanie-face-ponytail.webp",
  "mask": "fb-cel-siyanie-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":556,"w":125,"h":74,"ax":62,"ay":295},
    {"x":0,"y":244,"w":125,"h":76,"ax":62,"ay":379},
    {"x":0,"y":322,"w":125,"h":76,"ax":62,"ay":404},
    {"x":0,"y":400,"w":125,"h":76,"ax":62,"ay":406},
    {"x":0,"y":478,"w":125,"h":76,"ax":62,"ay":386},
    {"x":0,"y":0,"w":124,"h":80,"ax":63,"ay":329},
    {"x":0,"y":82,"w":125,"h":79,"ax":55,"ay":354},
    {"x":0,"y":163,"w":125,"h":79,"ax":53,"ay":355}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-siyanie-face",
  "layer": "ponytail"
};
