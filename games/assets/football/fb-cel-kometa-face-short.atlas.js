// Stores the short layer of fb-cel-kometa-face, one frame per step; only frame 0 has a positive ax
// (36), and the others run between -35 and -129, so the sign must survive any edit.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-short"] = {
  "image": "fb-cel-kometa-face-short.webp",
  "mask": "fb-cel-kometa-face-short-mask.webp",
  "frames": [
    {"x":839,"y":0,"w":123,"h":83,"ax":36,"ay":297},
    {"x":599,"y":0,"w":118,"h":87,"ax":-35,"ay":291},
    {"x":719,"y":0,"w":118,"h":87,"ax":-94,"ay":251},
    {"x":479,"y":0,"w":118,"h":88,"ax":-118,"ay":159},
    {"x":0,"y":0,"w":117,"h":89,"ax":-129,"ay":150},
    {"x":119,"y":0,"w":118,"h":89,"ax":-125,"ay":185},
    {"x":239,"y":0,"w":118,"h":89,"ax":-118,"ay":188},
    {"x":359,"y":0,"w":118,"h":89,"ax":-118,"ay":188}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "short"
};
