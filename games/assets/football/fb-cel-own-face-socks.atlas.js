// Registers the socks layer of fb-cel-own-face, with ten frames for eight steps. The last two
// steps list two frames each, 6 with 7 and 8 with 9, and within each pair one ax is positive and
// the other negative.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-socks"] = {
  "image": "fb-cel-own-face-socks.webp",
  "mask": "fb-cel-own-face-socks-mask.webp",
  "frames": [
    {"x":97,"y":113,"w":116,"h":47,"ax":68,"ay":57},
    {"x":0,"y":0,"w":63,"h":59,"ax":25,"ay":121},
    {"x":100,"y":61,"w":105,"h":49,"ax":79,"ay":152},
    {"x":0,"y":113,"w":95,"h":49,"ax":10,"ay":153},
    {"x":0,"y":61,"w":98,"h":50,"ax":56,"ay":120},
    {"x":90,"y":164,"w":137,"h":44,"ax":68,"ay":57},
    {"x":65,"y":0,"w":48,"h":52,"ax":73,"ay":66},
    {"x":0,"y":164,"w":43,"h":47,"ax":-34,"ay":64},
    {"x":115,"y":0,"w":47,"h":52,"ax":73,"ay":65},
    {"x":45,"y":164,"w":43,"h":46,"ax":-35,"ay":63}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6,7],[8,9]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "socks"
};
