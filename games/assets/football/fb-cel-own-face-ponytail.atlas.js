// Describes the ponytail layer of fb-cel-own-face as one column led by frame 3, which is 136
// pixels tall and puts frame 4 at y 138; changing a height affects the y of the rectangles below
// it.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-ponytail"] = {
  "image": "fb-cel-own-face-ponytail.webp",
  "mask": "fb-cel-own-face-ponytail-mask.webp",
  "frames": [
    {"x":0,"y":507,"w":165,"h":97,"ax":83,"ay":303},
    {"x":0,"y":385,"w":115,"h":120,"ax":67,"ay":388},
    {"x":0,"y":262,"w":162,"h":121,"ax":107,"ay":403},
    {"x":0,"y":0,"w":133,"h":136,"ax":51,"ay":410},
    {"x":0,"y":138,"w":152,"h":122,"ax":49,"ay":390},
    {"x":0,"y":606,"w":160,"h":95,"ax":61,"ay":306},
    {"x":0,"y":703,"w":153,"h":91,"ax":61,"ay":347},
    {"x":0,"y":796,"w":154,"h":91,"ax":62,"ay":341}
  ],
  "anims": {"ponytail":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "ponytail"
};
