// Adds the short layer's frame table for fb-cel-heart-tv to window.ATLAS; rectangles stack in one
// column with 2-pixel gaps, so frame 4 (y 0, h 42) is followed by frame 5 at y 44.
(window.ATLAS = window.ATLAS || {})["fb-cel-heart-tv-short"] = {
  "image": "fb-cel-heart-tv-short.webp",
  "mask": "fb-cel-heart-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":120,"w":50,"h":35,"ax":25,"ay":143},
    {"x":0,"y":157,"w":50,"h":35,"ax":25,"ay":143},
    {"x":0,"y":194,"w":50,"h":35,"ax":25,"ay":143},
    {"x":0,"y":231,"w":50,"h":35,"ax":25,"ay":143},
    {"x":0,"y":0,"w":48,"h":42,"ax":25,"ay":143},
    {"x":0,"y":44,"w":49,"h":36,"ax":25,"ay":142},
    {"x":0,"y":82,"w":50,"h":36,"ax":25,"ay":142},
    {"x":0,"y":268,"w":50,"h":33,"ax":25,"ay":143}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-tv",
  "layer": "short"
};
