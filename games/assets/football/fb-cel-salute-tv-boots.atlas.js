(window.ATLAS = window.ATLAS || {})["fb-cel-salute-tv-boots"] = {
  "image": "fb-cel-salute-tv-boots.webp",
  "mask": "fb-cel-salute-tv-boots-mask.webp",
  "frames": [
    {"x":0,"y":115,"w":38,"h":20,"ax":15,"ay":13},
    {"x":0,"y":137,"w":38,"h":20,"ax":15,"ay":13},
    {"x":0,"y":159,"w":38,"h":20,"ax":15,"ay":13},
    {"x":0,"y":181,"w":38,"h":20,"ax":15,"ay":13},
    {"x":0,"y":67,"w":51,"h":22,"ax":22,"ay":14},
    {"x":0,"y":0,"w":36,"h":40,"ax":24,"ay":53},
    {"x":0,"y":42,"w":49,"h":23,"ax":21,"ay":15},
    {"x":0,"y":91,"w":49,"h":22,"ax":21,"ay":14}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-tv",
  "layer": "boots"
};
