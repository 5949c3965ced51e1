// Adds the ponytail layer of fb-cel-knees-face to the shared table; frames 6 and 7 have equal ax
// and ay (61, 244) but different heights, 99 and 100, so their rectangles are not interchangeable.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-face-ponytail"] = {
  "image": "fb-cel-knees-face-ponytail.webp",
  "mask": "fb-cel-knees-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":720,"w":158,"h":97,"ax":62,"ay":332},
    {"x":0,"y":106,"w":162,"h":103,"ax":62,"ay":352},
    {"x":0,"y":0,"w":163,"h":104,"ax":62,"ay":263},
    {"x":0,"y":211,"w":161,"h":102,"ax":62,"ay":269},
    {"x":0,"y":417,"w":159,"h":99,"ax":61,"ay":255},
    {"x":0,"y":518,"w":158,"h":99,"ax":61,"ay":247},
    {"x":0,"y":619,"w":159,"h":99,"ax":61,"ay":244},
    {"x":0,"y":315,"w":159,"h":100,"ax":61,"ay":244}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-knees-face",
  "layer": "ponytail"
};
