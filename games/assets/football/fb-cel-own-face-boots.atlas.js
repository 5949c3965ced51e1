(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-boots"] = {
  "image": "fb-cel-own-face-boots.webp",
  "mask": "fb-cel-own-face-boots-mask.webp",
  "frames": [
    {"x":336,"y":0,"w":117,"h":48,"ax":65,"ay":31},
    {"x":0,"y":0,"w":59,"h":85,"ax":52,"ay":111},
    {"x":154,"y":0,"w":100,"h":62,"ax":85,"ay":124},
    {"x":256,"y":0,"w":78,"h":62,"ax":-16,"ay":126},
    {"x":61,"y":0,"w":91,"h":65,"ax":25,"ay":101},
    {"x":260,"y":87,"w":143,"h":38,"ax":71,"ay":23},
    {"x":0,"y":87,"w":128,"h":43,"ax":64,"ay":28},
    {"x":130,"y":87,"w":128,"h":43,"ax":64,"ay":28}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "boots"
};
