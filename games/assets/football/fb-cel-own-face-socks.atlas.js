(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-socks"] = {
  "image": "fb-cel-own-face-socks.webp",
  "mask": "fb-cel-own-face-socks-mask.webp",
  "frames": [
    {"x":140,"y":61,"w":116,"h":47,"ax":68,"ay":57},
    {"x":0,"y":0,"w":63,"h":59,"ax":25,"ay":121},
    {"x":165,"y":0,"w":105,"h":49,"ax":79,"ay":152},
    {"x":0,"y":61,"w":95,"h":49,"ax":10,"ay":153},
    {"x":65,"y":0,"w":98,"h":50,"ax":56,"ay":120},
    {"x":86,"y":112,"w":137,"h":44,"ax":68,"ay":57},
    {"x":97,"y":61,"w":41,"h":48,"ax":54,"ay":66},
    {"x":0,"y":112,"w":41,"h":46,"ax":-19,"ay":63},
    {"x":225,"y":112,"w":42,"h":44,"ax":61,"ay":61},
    {"x":43,"y":112,"w":41,"h":46,"ax":-15,"ay":64}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6,7],[8,9]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "socks"
};
