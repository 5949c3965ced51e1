// Supplies the curls layer of fb-cel-salute-face; frames 0 to 3 differ only in y, which rises by
// 82 from 255 to 501, and ay then jumps from 289 at frame 4 to 391 at frame 5.
(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-curls"] = {
  "image": "fb-cel-salute-face-curls.webp",
  "mask": "fb-cel-salute-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":255,"w":150,"h":80,"ax":72,"ay":348},
    {"x":0,"y":337,"w":150,"h":80,"ax":72,"ay":348},
    {"x":0,"y":419,"w":150,"h":80,"ax":72,"ay":348},
    {"x":0,"y":501,"w":150,"h":80,"ax":72,"ay":348},
    {"x":0,"y":89,"w":149,"h":81,"ax":76,"ay":289},
    {"x":0,"y":0,"w":141,"h":87,"ax":53,"ay":391},
    {"x":0,"y":172,"w":145,"h":81,"ax":81,"ay":327},
    {"x":0,"y":583,"w":137,"h":80,"ax":63,"ay":339}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "curls"
};
