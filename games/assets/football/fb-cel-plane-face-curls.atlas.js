// Registers the curls layer of fb-cel-plane-face; frames 5 and 7 match except for y, 0 against 89,
// which is the 87-pixel height plus the 2-pixel gap that separates rectangles in this column.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-face-curls"] = {
  "image": "fb-cel-plane-face-curls.webp",
  "mask": "fb-cel-plane-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":264,"w":149,"h":83,"ax":76,"ay":306},
    {"x":0,"y":178,"w":149,"h":84,"ax":76,"ay":329},
    {"x":0,"y":434,"w":149,"h":82,"ax":109,"ay":324},
    {"x":0,"y":349,"w":146,"h":83,"ax":141,"ay":318},
    {"x":0,"y":518,"w":149,"h":82,"ax":109,"ay":324},
    {"x":0,"y":0,"w":149,"h":87,"ax":43,"ay":324},
    {"x":0,"y":602,"w":139,"h":81,"ax":2,"ay":316},
    {"x":0,"y":89,"w":149,"h":87,"ax":43,"ay":324}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-plane-face",
  "layer": "curls"
};
