(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-face-curls"] = {
  "image": "fb-cel-siyanie-face-curls.webp",
  "mask": "fb-cel-siyanie-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":623,"w":149,"h":82,"ax":76,"ay":295},
    {"x":0,"y":275,"w":149,"h":85,"ax":76,"ay":379},
    {"x":0,"y":362,"w":149,"h":85,"ax":76,"ay":404},
    {"x":0,"y":449,"w":149,"h":85,"ax":76,"ay":406},
    {"x":0,"y":536,"w":149,"h":85,"ax":76,"ay":386},
    {"x":0,"y":0,"w":148,"h":90,"ax":76,"ay":329},
    {"x":0,"y":92,"w":148,"h":90,"ax":68,"ay":354},
    {"x":0,"y":184,"w":148,"h":89,"ax":66,"ay":355}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-siyanie-face",
  "layer": "curls"
};
