// Registers the boots layer of fb-cel-heart-tv in the shared window.ATLAS table, which is created
// only if no earlier script made it; frame 0 sits last in the row, at x 294.
(window.ATLAS = window.ATLAS || {})["fb-cel-heart-tv-boots"] = {
  "image": "fb-cel-heart-tv-boots.webp",
  "mask": "fb-cel-heart-tv-boots-mask.webp",
  "frames": [
    {"x":294,"y":0,"w":42,"h":21,"ax":18,"ay":14},
    {"x":0,"y":0,"w":47,"h":23,"ax":20,"ay":15},
    {"x":49,"y":0,"w":47,"h":23,"ax":20,"ay":15},
    {"x":98,"y":0,"w":47,"h":23,"ax":20,"ay":15},
    {"x":147,"y":0,"w":47,"h":23,"ax":20,"ay":15},
    {"x":196,"y":0,"w":47,"h":23,"ax":20,"ay":15},
    {"x":338,"y":0,"w":47,"h":21,"ax":20,"ay":13},
    {"x":245,"y":0,"w":47,"h":22,"ax":20,"ay":14}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-tv",
  "layer": "boots"
};
