// Registers the curls layer of fb-cel-knees-face, with nine frames for eight steps: step 6 lists
// frames 6 and 7, an 8x12 piece beside a 140x79 one, so step 7 has to name frame 8.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-face-curls"] = {
  "image": "fb-cel-knees-face-curls.webp",
  "mask": "fb-cel-knees-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":90,"w":148,"h":85,"ax":77,"ay":332},
    {"x":0,"y":177,"w":149,"h":85,"ax":76,"ay":352},
    {"x":0,"y":520,"w":150,"h":82,"ax":77,"ay":263},
    {"x":0,"y":0,"w":148,"h":88,"ax":75,"ay":269},
    {"x":0,"y":350,"w":142,"h":83,"ax":69,"ay":255},
    {"x":0,"y":264,"w":142,"h":84,"ax":69,"ay":247},
    {"x":142,"y":604,"w":8,"h":12,"ax":73,"ay":165},
    {"x":0,"y":604,"w":140,"h":79,"ax":67,"ay":244},
    {"x":0,"y":435,"w":142,"h":83,"ax":69,"ay":244}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6,7],[8]]},
  "fps": {},
  "of": "fb-cel-knees-face",
  "layer": "curls"
};
