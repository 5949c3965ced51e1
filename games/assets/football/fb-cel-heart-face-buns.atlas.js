(window.ATLAS = window.ATLAS || {})["fb-cel-heart-face-buns"] = {
  "image": "fb-cel-heart-face-buns.webp",
  "mask": "fb-cel-heart-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":368,"w":141,"h":74,"ax":70,"ay":343},
    {"x":0,"y":444,"w":141,"h":74,"ax":70,"ay":342},
    {"x":0,"y":520,"w":141,"h":74,"ax":70,"ay":342},
    {"x":0,"y":596,"w":141,"h":74,"ax":70,"ay":342},
    {"x":0,"y":0,"w":137,"h":98,"ax":78,"ay":350},
    {"x":0,"y":200,"w":140,"h":82,"ax":73,"ay":345},
    {"x":0,"y":100,"w":137,"h":98,"ax":58,"ay":350},
    {"x":0,"y":284,"w":140,"h":82,"ax":66,"ay":345}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-face",
  "layer": "buns"
};
