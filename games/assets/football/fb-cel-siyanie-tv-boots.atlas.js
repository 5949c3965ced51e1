(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-tv-boots"] = {
  "image": "fb-cel-siyanie-tv-boots.webp",
  "mask": "fb-cel-siyanie-tv-boots-mask.webp",
  "frames": [
    {"x":47,"y":33,"w":49,"h":22,"ax":21,"ay":14},
    {"x":0,"y":0,"w":45,"h":31,"ax":22,"ay":29},
    {"x":131,"y":0,"w":20,"h":28,"ax":37,"ay":34},
    {"x":0,"y":33,"w":21,"h":25,"ax":-16,"ay":38},
    {"x":110,"y":0,"w":19,"h":29,"ax":39,"ay":36},
    {"x":23,"y":33,"w":22,"h":25,"ax":-18,"ay":40},
    {"x":47,"y":0,"w":61,"h":31,"ax":30,"ay":31},
    {"x":59,"y":60,"w":57,"h":20,"ax":28,"ay":14},
    {"x":98,"y":33,"w":57,"h":21,"ax":28,"ay":15},
    {"x":0,"y":60,"w":57,"h":21,"ax":28,"ay":15}
  ],
  "anims": {"boots":[[0],[1],[2,3],[4,5],[6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-siyanie-tv",
  "layer": "boots"
};
