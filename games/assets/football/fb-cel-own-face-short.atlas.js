// Publishes the short layer of fb-cel-own-face with one frame per step; the layer value matches
// the single key inside anims, and the registration key is the of value followed by a hyphen and
// that layer.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-short"] = {
  "image": "fb-cel-own-face-short.webp",
  "mask": "fb-cel-own-face-short-mask.webp",
  "frames": [
    {"x":0,"y":654,"w":123,"h":75,"ax":83,"ay":303},
    {"x":0,"y":248,"w":115,"h":119,"ax":67,"ay":387},
    {"x":0,"y":125,"w":119,"h":121,"ax":64,"ay":403},
    {"x":0,"y":0,"w":119,"h":123,"ax":37,"ay":410},
    {"x":0,"y":369,"w":115,"h":115,"ax":49,"ay":390},
    {"x":0,"y":731,"w":124,"h":74,"ax":61,"ay":306},
    {"x":0,"y":486,"w":123,"h":82,"ax":61,"ay":347},
    {"x":0,"y":570,"w":124,"h":82,"ax":62,"ay":341}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "short"
};
