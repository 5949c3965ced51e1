(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-boots"] = {
  "image": "fb-cel-own-face-boots.webp",
  "mask": "fb-cel-own-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":162,"w":117,"h":47,"ax":51,"ay":30},
    {"x":87,"y":87,"w":77,"h":65,"ax":16,"ay":99},
    {"x":0,"y":87,"w":85,"h":73,"ax":104,"ay":126},
    {"x":56,"y":0,"w":94,"h":75,"ax":25,"ay":122},
    {"x":0,"y":0,"w":54,"h":85,"ax":49,"ay":112},
    {"x":0,"y":301,"w":143,"h":38,"ax":71,"ay":23},
    {"x":0,"y":211,"w":128,"h":43,"ax":64,"ay":28},
    {"x":0,"y":256,"w":128,"h":43,"ax":64,"ay":28}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "boots"
};
