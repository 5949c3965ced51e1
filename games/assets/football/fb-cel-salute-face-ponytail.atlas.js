(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-ponytail"] = {
  "image": "fb-cel-salute-face-ponytail.webp",
  "mask": "fb-cel-salute-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":218,"w":163,"h":102,"ax":57,"ay":348},
    {"x":0,"y":322,"w":163,"h":102,"ax":57,"ay":348},
    {"x":0,"y":426,"w":163,"h":102,"ax":57,"ay":348},
    {"x":0,"y":530,"w":163,"h":102,"ax":57,"ay":348},
    {"x":0,"y":634,"w":162,"h":96,"ax":62,"ay":289},
    {"x":0,"y":0,"w":164,"h":110,"ax":46,"ay":391},
    {"x":0,"y":732,"w":160,"h":78,"ax":71,"ay":327},
    {"x":0,"y":112,"w":163,"h":104,"ax":56,"ay":339}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "ponytail"
};
