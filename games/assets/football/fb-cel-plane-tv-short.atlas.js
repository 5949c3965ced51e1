// Publishes the short layer of fb-cel-plane-tv, one frame per step; frame 7 heads the column at y
// 0 with height 41, which is why frame 5 starts at y 43.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-tv-short"] = {
  "image": "fb-cel-plane-tv-short.webp",
  "mask": "fb-cel-plane-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":85,"w":50,"h":37,"ax":15,"ay":129},
    {"x":0,"y":124,"w":49,"h":37,"ax":15,"ay":145},
    {"x":0,"y":239,"w":50,"h":34,"ax":20,"ay":139},
    {"x":0,"y":275,"w":50,"h":33,"ax":23,"ay":133},
    {"x":0,"y":202,"w":51,"h":35,"ax":20,"ay":148},
    {"x":0,"y":43,"w":50,"h":40,"ax":12,"ay":140},
    {"x":0,"y":163,"w":48,"h":37,"ax":4,"ay":136},
    {"x":0,"y":0,"w":50,"h":41,"ax":11,"ay":149}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-plane-tv",
  "layer": "short"
};
