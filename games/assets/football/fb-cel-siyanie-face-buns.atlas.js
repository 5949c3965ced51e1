(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-face-buns"] = {
  "image": "fb-cel-siyanie-face-buns.webp",
  "mask": "fb-cel-siyanie-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":556,"w":141,"h":74,"ax":70,"ay":295},
    {"x":0,"y":244,"w":141,"h":76,"ax":70,"ay":379},
    {"x":0,"y":322,"w":140,"h":76,"ax":69,"ay":404},
    {"x":0,"y":400,"w":141,"h":76,"ax":70,"ay":406},
    {"x":0,"y":478,"w":141,"h":76,"ax":70,"ay":386},
    {"x":0,"y":0,"w":140,"h":80,"ax":72,"ay":329},
    {"x":0,"y":82,"w":140,"h":79,"ax":64,"ay":354},
    {"x":0,"y":163,"w":140,"h":79,"ax":62,"ay":355}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-siyanie-face",
  "layer": "buns"
};
