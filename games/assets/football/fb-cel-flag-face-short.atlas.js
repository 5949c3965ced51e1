(window.ATLAS = window.ATLAS || {})["fb-cel-flag-face-short"] = {
  "image": "fb-cel-flag-face-short.webp",
  "mask": "fb-cel-flag-face-short-mask.webp",
  "frames": [
    {"x":0,"y":560,"w":124,"h":74,"ax":60,"ay":327},
    {"x":0,"y":244,"w":124,"h":78,"ax":49,"ay":335},
    {"x":0,"y":82,"w":124,"h":79,"ax":43,"ay":338},
    {"x":0,"y":404,"w":124,"h":77,"ax":51,"ay":334},
    {"x":0,"y":483,"w":125,"h":75,"ax":64,"ay":328},
    {"x":0,"y":163,"w":125,"h":79,"ax":75,"ay":336},
    {"x":0,"y":0,"w":124,"h":80,"ax":80,"ay":339},
    {"x":0,"y":324,"w":125,"h":78,"ax":73,"ay":335}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-face",
  "layer": "short"
};
