(window.ATLAS = window.ATLAS || {})["fb-cel-knees-face-laces"] = {
  "image": "fb-cel-knees-face-laces.webp",
  "mask": "fb-cel-knees-face-laces-mask.webp",
  "frames": [
    {"x":48,"y":0,"w":27,"h":13,"ax":-15,"ay":18},
    {"x":50,"y":83,"w":2,"h":2,"ax":-42,"ay":18},
    {"x":0,"y":0,"w":22,"h":17,"ax":44,"ay":59},
    {"x":24,"y":0,"w":22,"h":17,"ax":-22,"ay":52},
    {"x":0,"y":83,"w":48,"h":7,"ax":24,"ay":13},
    {"x":0,"y":72,"w":66,"h":9,"ax":33,"ay":5},
    {"x":0,"y":33,"w":83,"h":11,"ax":42,"ay":-3},
    {"x":0,"y":46,"w":84,"h":11,"ax":42,"ay":-9},
    {"x":0,"y":19,"w":83,"h":12,"ax":42,"ay":-12},
    {"x":0,"y":59,"w":80,"h":11,"ax":41,"ay":-13}
  ],
  "anims": {"laces":[[0,1],[2,3],[4],[5],[6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-knees-face",
  "layer": "laces"
};
