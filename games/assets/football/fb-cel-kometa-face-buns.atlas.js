// Adds the buns layer of fb-cel-kometa-face in two rows, at y 0 and 101; frames 6 and 7 match in
// size, ax and ay, yet occupy separate rectangles at x 0 and 132.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-buns"] = {
  "image": "fb-cel-kometa-face-buns.webp",
  "mask": "fb-cel-kometa-face-buns-mask.webp",
  "frames": [
    {"x":392,"y":101,"w":140,"h":85,"ax":41,"ay":299},
    {"x":399,"y":0,"w":131,"h":97,"ax":-35,"ay":301},
    {"x":264,"y":101,"w":126,"h":95,"ax":-94,"ay":259},
    {"x":134,"y":0,"w":132,"h":98,"ax":-118,"ay":169},
    {"x":0,"y":0,"w":132,"h":99,"ax":-129,"ay":160},
    {"x":268,"y":0,"w":129,"h":98,"ax":-125,"ay":194},
    {"x":0,"y":101,"w":130,"h":97,"ax":-118,"ay":196},
    {"x":132,"y":101,"w":130,"h":97,"ax":-118,"ay":196}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "buns"
};
