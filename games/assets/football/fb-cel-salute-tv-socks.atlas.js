(window.ATLAS = window.ATLAS || {})["fb-cel-salute-tv-socks"] = {
  "image": "fb-cel-salute-tv-socks.webp",
  "mask": "fb-cel-salute-tv-socks-mask.webp",
  "frames": [
    {"x":201,"y":0,"w":34,"h":22,"ax":13,"ay":29},
    {"x":237,"y":0,"w":34,"h":22,"ax":13,"ay":29},
    {"x":273,"y":0,"w":34,"h":22,"ax":13,"ay":29},
    {"x":309,"y":0,"w":34,"h":22,"ax":13,"ay":29},
    {"x":97,"y":0,"w":52,"h":23,"ax":20,"ay":25},
    {"x":0,"y":0,"w":46,"h":24,"ax":19,"ay":53},
    {"x":151,"y":0,"w":48,"h":23,"ax":18,"ay":26},
    {"x":48,"y":0,"w":47,"h":24,"ax":18,"ay":28}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-tv",
  "layer": "socks"
};
