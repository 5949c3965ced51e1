(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-short"] = {
  "image": "fb-cel-salute-face-short.webp",
  "mask": "fb-cel-salute-face-short-mask.webp",
  "frames": [
    {"x":0,"y":244,"w":125,"h":77,"ax":57,"ay":348},
    {"x":0,"y":323,"w":125,"h":77,"ax":57,"ay":348},
    {"x":0,"y":402,"w":125,"h":77,"ax":57,"ay":348},
    {"x":0,"y":481,"w":125,"h":77,"ax":57,"ay":348},
    {"x":0,"y":560,"w":125,"h":74,"ax":62,"ay":289},
    {"x":0,"y":0,"w":124,"h":82,"ax":46,"ay":391},
    {"x":0,"y":84,"w":125,"h":78,"ax":71,"ay":327},
    {"x":0,"y":164,"w":125,"h":78,"ax":56,"ay":339}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "short"
};
