(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-ponytail"] = {
  "image": "fb-cel-heart-face-ponytail.webp",
  "mask": "fb-cel-heart-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":589,"w":125,"h":74,"ax":62,"ay":343},
    {"x":0,"y":352,"w":125,"h":77,"ax":62,"ay":345},
    {"x":0,"y":431,"w":125,"h":77,"ax":62,"ay":345},
    {"x":0,"y":510,"w":125,"h":77,"ax":62,"ay":345},
    {"x":0,"y":0,"w":119,"h":90,"ax":61,"ay":342},
    {"x":0,"y":184,"w":124,"h":82,"ax":62,"ay":345},
    {"x":0,"y":92,"w":120,"h":90,"ax":58,"ay":342},
    {"x":0,"y":268,"w":124,"h":82,"ax":61,"ay":345}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "ponytail"
};
