(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-short"] = {
  "image": "fb-cel-heart-face-short.webp",
  "mask": "fb-cel-heart-face-short-mask.webp",
  "frames": [
    {"x":0,"y":342,"w":125,"h":74,"ax":62,"ay":343},
    {"x":0,"y":418,"w":125,"h":74,"ax":62,"ay":342},
    {"x":0,"y":494,"w":125,"h":74,"ax":62,"ay":342},
    {"x":0,"y":570,"w":125,"h":74,"ax":62,"ay":342},
    {"x":0,"y":0,"w":119,"h":89,"ax":61,"ay":341},
    {"x":0,"y":262,"w":124,"h":78,"ax":62,"ay":341},
    {"x":0,"y":91,"w":120,"h":88,"ax":58,"ay":340},
    {"x":0,"y":181,"w":124,"h":79,"ax":61,"ay":342}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "short"
};
