(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-ponytail"] = {
  "image": "fb-cel-own-face-ponytail.webp",
  "mask": "fb-cel-own-face-ponytail-mask.webp",
  "frames": [
    {"x":251,"y":129,"w":123,"h":77,"ax":83,"ay":305},
    {"x":242,"y":0,"w":154,"h":119,"ax":106,"ay":387},
    {"x":121,"y":0,"w":119,"h":125,"ax":64,"ay":403},
    {"x":0,"y":0,"w":119,"h":127,"ax":37,"ay":410},
    {"x":398,"y":0,"w":145,"h":115,"ax":49,"ay":390},
    {"x":376,"y":129,"w":124,"h":77,"ax":61,"ay":309},
    {"x":0,"y":129,"w":123,"h":82,"ax":61,"ay":347},
    {"x":125,"y":129,"w":124,"h":82,"ax":62,"ay":341}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "ponytail"
};
