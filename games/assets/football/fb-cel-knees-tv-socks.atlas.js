// Supplies the socks layer of fb-cel-knees-tv from rows of mixed widths; frame 7 (x 0, w 50) and
// frame 1 (x 52) share the row at y 53, leaving a 2-pixel gap between them.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-tv-socks"] = {
  "image": "fb-cel-knees-tv-socks.webp",
  "mask": "fb-cel-knees-tv-socks-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":53,"h":29,"ax":24,"ay":36},
    {"x":52,"y":53,"w":48,"h":19,"ax":15,"ay":37},
    {"x":55,"y":0,"w":47,"h":22,"ax":14,"ay":16},
    {"x":0,"y":31,"w":49,"h":20,"ax":4,"ay":14},
    {"x":51,"y":31,"w":48,"h":20,"ax":-3,"ay":13},
    {"x":50,"y":75,"w":48,"h":18,"ax":-9,"ay":11},
    {"x":0,"y":75,"w":48,"h":19,"ax":-12,"ay":10},
    {"x":0,"y":53,"w":50,"h":20,"ax":-13,"ay":10}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-knees-tv",
  "layer": "socks"
};
