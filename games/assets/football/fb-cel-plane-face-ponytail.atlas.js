(window.ATLAS = window.ATLAS || {})["fb-cel-plane-face-ponytail"] = {
  "image": "fb-cel-plane-face-ponytail.webp",
  "mask": "fb-cel-plane-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":563,"w":125,"h":74,"ax":62,"ay":306},
    {"x":0,"y":486,"w":125,"h":75,"ax":62,"ay":329},
    {"x":0,"y":83,"w":124,"h":79,"ax":95,"ay":324},
    {"x":0,"y":0,"w":123,"h":81,"ax":127,"ay":318},
    {"x":0,"y":164,"w":124,"h":79,"ax":95,"ay":324},
    {"x":0,"y":326,"w":124,"h":78,"ax":28,"ay":324},
    {"x":0,"y":245,"w":123,"h":79,"ax":-5,"ay":316},
    {"x":0,"y":406,"w":124,"h":78,"ax":28,"ay":324}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-plane-face",
  "layer": "ponytail"
};
