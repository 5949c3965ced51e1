(window.ATLAS = window.ATLAS || {})["fb-cel-plane-face-socks"] = {
  "image": "fb-cel-plane-face-socks.webp",
  "mask": "fb-cel-plane-face-socks-mask.webp",
  "frames": [
    {"x":0,"y":169,"w":125,"h":42,"ax":62,"ay":55},
    {"x":112,"y":59,"w":111,"h":52,"ax":55,"ay":70},
    {"x":0,"y":0,"w":110,"h":57,"ax":65,"ay":74},
    {"x":127,"y":169,"w":43,"h":42,"ax":77,"ay":68},
    {"x":112,"y":118,"w":42,"h":47,"ax":9,"ay":66},
    {"x":172,"y":169,"w":41,"h":37,"ax":65,"ay":54},
    {"x":156,"y":118,"w":41,"h":45,"ax":-4,"ay":74},
    {"x":112,"y":0,"w":110,"h":57,"ax":44,"ay":74},
    {"x":0,"y":118,"w":110,"h":49,"ax":32,"ay":68},
    {"x":0,"y":59,"w":110,"h":57,"ax":44,"ay":74}
  ],
  "anims": {"socks":[[0],[1],[2],[3,4],[5,6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-plane-face",
  "layer": "socks"
};
