// Registers the ponytail layer of fb-cel-kometa-face as a single row ordered by falling height,
// from 122 to 110; frame 5 therefore comes first at x 0 and frame 0 last, at x 1005.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-ponytail"] = {
  "image": "fb-cel-kometa-face-ponytail.webp",
  "mask": "fb-cel-kometa-face-ponytail-mask.webp",
  "frames": [
    {"x":1005,"y":0,"w":167,"h":110,"ax":36,"ay":297},
    {"x":859,"y":0,"w":144,"h":115,"ax":-35,"ay":291},
    {"x":428,"y":0,"w":134,"h":119,"ax":-94,"ay":251},
    {"x":713,"y":0,"w":144,"h":116,"ax":-118,"ay":159},
    {"x":564,"y":0,"w":147,"h":119,"ax":-129,"ay":150},
    {"x":0,"y":0,"w":140,"h":122,"ax":-125,"ay":185},
    {"x":142,"y":0,"w":141,"h":122,"ax":-118,"ay":188},
    {"x":285,"y":0,"w":141,"h":122,"ax":-118,"ay":188}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "ponytail"
};
