// Describes the socks layer of fb-cel-plane-face, where the two-frame steps fall in the middle:
// step 3 lists frames 3 and 4, step 4 lists 5 and 6, and steps 5 to 7 go on with single frames 7
// to 9.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-face-socks"] = {
  "image": "fb-cel-plane-face-socks.webp",
  "mask": "fb-cel-plane-face-socks-mask.webp",
  "frames": [
    {"x":0,"y":172,"w":126,"h":42,"ax":63,"ay":55},
    {"x":112,"y":60,"w":112,"h":53,"ax":55,"ay":71},
    {"x":0,"y":0,"w":111,"h":58,"ax":66,"ay":75},
    {"x":128,"y":172,"w":44,"h":42,"ax":78,"ay":69},
    {"x":112,"y":120,"w":42,"h":47,"ax":9,"ay":66},
    {"x":174,"y":172,"w":42,"h":37,"ax":66,"ay":54},
    {"x":156,"y":120,"w":41,"h":46,"ax":-4,"ay":75},
    {"x":113,"y":0,"w":110,"h":58,"ax":44,"ay":75},
    {"x":0,"y":120,"w":110,"h":50,"ax":32,"ay":69},
    {"x":0,"y":60,"w":110,"h":58,"ax":44,"ay":75}
  ],
  "anims": {"socks":[[0],[1],[2],[3,4],[5,6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-plane-face",
  "layer": "socks"
};
