// Describes the laces layer of fb-cel-knees-face, where steps 0 and 1 each combine two frames;
// from then on the frame index is the step plus 2, so step 4 names frame 6, whose ay is -3.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-face-laces"] = {
  "image": "fb-cel-knees-face-laces.webp",
  "mask": "fb-cel-knees-face-laces-mask.webp",
  "frames": [
    {"x":131,"y":0,"w":25,"h":13,"ax":-15,"ay":18},
    {"x":192,"y":33,"w":2,"h":2,"ax":-40,"ay":18},
    {"x":0,"y":0,"w":21,"h":17,"ax":44,"ay":60},
    {"x":23,"y":0,"w":21,"h":17,"ax":-23,"ay":53},
    {"x":140,"y":33,"w":50,"h":7,"ax":25,"ay":13},
    {"x":0,"y":33,"w":64,"h":9,"ax":32,"ay":5},
    {"x":0,"y":19,"w":80,"h":12,"ax":41,"ay":-3},
    {"x":82,"y":19,"w":83,"h":12,"ax":42,"ay":-9},
    {"x":46,"y":0,"w":83,"h":16,"ax":42,"ay":-8},
    {"x":66,"y":33,"w":72,"h":9,"ax":36,"ay":-14}
  ],
  "anims": {"laces":[[0,1],[2,3],[4],[5],[6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-knees-face",
  "layer": "laces"
};
