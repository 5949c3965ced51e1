(window.ATLAS = window.ATLAS || {})["fb-cel-flag-tv-socks"] = {
  "image": "fb-cel-flag-tv-socks.webp",
  "mask": "fb-cel-flag-tv-socks-mask.webp",
  "frames": [
    {"x":0,"y":218,"w":54,"h":22,"ax":24,"ay":27},
    {"x":0,"y":107,"w":54,"h":27,"ax":23,"ay":34},
    {"x":0,"y":39,"w":55,"h":34,"ax":23,"ay":41},
    {"x":0,"y":165,"w":54,"h":25,"ax":23,"ay":32},
    {"x":0,"y":192,"w":54,"h":24,"ax":22,"ay":28},
    {"x":0,"y":75,"w":58,"h":30,"ax":25,"ay":36},
    {"x":0,"y":0,"w":58,"h":37,"ax":25,"ay":43},
    {"x":0,"y":136,"w":57,"h":27,"ax":24,"ay":33}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-tv",
  "layer": "socks"
};
