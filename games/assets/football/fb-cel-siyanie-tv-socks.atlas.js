(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-tv-socks"] = {
  "image": "fb-cel-siyanie-tv-socks.webp",
  "mask": "fb-cel-siyanie-tv-socks-mask.webp",
  "frames": [
    {"x":320,"y":0,"w":50,"h":23,"ax":19,"ay":26},
    {"x":190,"y":0,"w":47,"h":24,"ax":19,"ay":40},
    {"x":239,"y":0,"w":23,"h":24,"ax":31,"ay":49},
    {"x":394,"y":0,"w":19,"h":22,"ax":-16,"ay":54},
    {"x":59,"y":0,"w":23,"h":26,"ax":34,"ay":51},
    {"x":372,"y":0,"w":20,"h":23,"ax":-17,"ay":56},
    {"x":0,"y":0,"w":57,"h":27,"ax":25,"ay":45},
    {"x":264,"y":0,"w":54,"h":24,"ax":25,"ay":27},
    {"x":84,"y":0,"w":51,"h":26,"ax":24,"ay":30},
    {"x":137,"y":0,"w":51,"h":25,"ax":24,"ay":29}
  ],
  "anims": {"socks":[[0],[1],[2,3],[4,5],[6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-siyanie-tv",
  "layer": "socks"
};
