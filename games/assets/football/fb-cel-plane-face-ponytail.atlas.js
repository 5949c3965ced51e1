// Adds the ponytail layer of fb-cel-plane-face; ax goes from 127 at frame 3 to -5 at frame 6, the
// only negative one, with frames 5 and 7 on either side sharing the value 28.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-face-ponytail"] = {
  "image": "fb-cel-plane-face-ponytail.webp",
  "mask": "fb-cel-plane-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":418,"w":162,"h":99,"ax":62,"ay":306},
    {"x":0,"y":109,"w":162,"h":101,"ax":62,"ay":329},
    {"x":0,"y":212,"w":165,"h":101,"ax":95,"ay":324},
    {"x":0,"y":0,"w":167,"h":107,"ax":127,"ay":318},
    {"x":0,"y":315,"w":165,"h":101,"ax":95,"ay":324},
    {"x":0,"y":519,"w":157,"h":96,"ax":28,"ay":324},
    {"x":0,"y":715,"w":152,"h":90,"ax":-5,"ay":316},
    {"x":0,"y":617,"w":157,"h":96,"ax":28,"ay":324}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-plane-face",
  "layer": "ponytail"
};
