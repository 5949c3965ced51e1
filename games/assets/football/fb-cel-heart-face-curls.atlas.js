(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-curls"] = {
  "image": "fb-cel-heart-face-curls.webp",
  "mask": "fb-cel-heart-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":287,"w":149,"h":83,"ax":76,"ay":343},
    {"x":0,"y":456,"w":149,"h":81,"ax":76,"ay":342},
    {"x":0,"y":539,"w":149,"h":81,"ax":76,"ay":342},
    {"x":0,"y":622,"w":149,"h":81,"ax":76,"ay":342},
    {"x":0,"y":0,"w":140,"h":101,"ax":70,"ay":341},
    {"x":0,"y":198,"w":147,"h":87,"ax":75,"ay":341},
    {"x":0,"y":103,"w":148,"h":93,"ax":77,"ay":340},
    {"x":0,"y":372,"w":150,"h":82,"ax":77,"ay":342}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "curls"
};
