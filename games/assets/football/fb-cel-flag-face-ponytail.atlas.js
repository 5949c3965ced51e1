(window.ATLAS = window.ATLAS || {})["fb-cel-flag-face-ponytail"] = {
  "image": "fb-cel-flag-face-ponytail.webp",
  "mask": "fb-cel-flag-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":564,"w":124,"h":74,"ax":60,"ay":327},
    {"x":0,"y":166,"w":124,"h":79,"ax":49,"ay":336},
    {"x":0,"y":0,"w":124,"h":81,"ax":43,"ay":340},
    {"x":0,"y":408,"w":124,"h":77,"ax":51,"ay":334},
    {"x":0,"y":487,"w":125,"h":75,"ax":64,"ay":328},
    {"x":0,"y":247,"w":125,"h":79,"ax":75,"ay":336},
    {"x":0,"y":83,"w":124,"h":81,"ax":80,"ay":340},
    {"x":0,"y":328,"w":125,"h":78,"ax":73,"ay":335}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-face",
  "layer": "ponytail"
};
