(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-ponytail"] = {
  "image": "fb-cel-heart-face-ponytail.webp",
  "mask": "fb-cel-heart-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":328,"w":162,"h":99,"ax":62,"ay":343},
    {"x":0,"y":429,"w":162,"h":96,"ax":62,"ay":342},
    {"x":0,"y":527,"w":162,"h":96,"ax":62,"ay":342},
    {"x":0,"y":625,"w":162,"h":96,"ax":62,"ay":342},
    {"x":0,"y":226,"w":148,"h":100,"ax":61,"ay":352},
    {"x":0,"y":723,"w":158,"h":90,"ax":62,"ay":343},
    {"x":0,"y":0,"w":164,"h":118,"ax":58,"ay":340},
    {"x":0,"y":120,"w":164,"h":104,"ax":61,"ay":342}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "ponytail"
};
