// Publishes the buns layer of fb-cel-knees-face as eight one-frame steps; the rectangles share one
// column, and each carries its own ay, which runs from 352 in frame 1 down to 245 in frame 7.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-face-buns"] = {
  "image": "fb-cel-knees-face-buns.webp",
  "mask": "fb-cel-knees-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":496,"w":140,"h":76,"ax":71,"ay":332},
    {"x":0,"y":574,"w":141,"h":76,"ax":70,"ay":352},
    {"x":0,"y":417,"w":141,"h":77,"ax":69,"ay":263},
    {"x":0,"y":337,"w":141,"h":78,"ax":71,"ay":269},
    {"x":0,"y":86,"w":140,"h":83,"ax":72,"ay":257},
    {"x":0,"y":0,"w":140,"h":84,"ax":72,"ay":249},
    {"x":0,"y":171,"w":140,"h":81,"ax":72,"ay":246},
    {"x":0,"y":254,"w":140,"h":81,"ax":72,"ay":245}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-knees-face",
  "layer": "buns"
};
