(window.ATLAS = window.ATLAS || {})["fb-cel-flag-tv-boots"] = {
  "image": "fb-cel-flag-tv-boots.webp",
  "mask": "fb-cel-flag-tv-boots-mask.webp",
  "frames": [
    {"x":58,"y":91,"w":56,"h":20,"ax":26,"ay":13},
    {"x":0,"y":66,"w":58,"h":23,"ax":28,"ay":18},
    {"x":68,"y":0,"w":59,"h":31,"ax":29,"ay":26},
    {"x":60,"y":66,"w":58,"h":21,"ax":28,"ay":16},
    {"x":0,"y":91,"w":56,"h":21,"ax":23,"ay":13},
    {"x":0,"y":37,"w":63,"h":27,"ax":23,"ay":19},
    {"x":0,"y":0,"w":66,"h":35,"ax":23,"ay":27},
    {"x":65,"y":37,"w":62,"h":25,"ax":23,"ay":17}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-tv",
  "layer": "boots"
};
