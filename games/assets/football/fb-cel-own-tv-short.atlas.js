// Stores the short layer of fb-cel-own-tv; the image and mask names point to two separate files,
// while the entry has a single frames list, so one set of rectangles is given for both.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-tv-short"] = {
  "image": "fb-cel-own-tv-short.webp",
  "mask": "fb-cel-own-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":323,"w":50,"h":35,"ax":25,"ay":126},
    {"x":0,"y":55,"w":48,"h":52,"ax":27,"ay":160},
    {"x":0,"y":0,"w":51,"h":53,"ax":25,"ay":169},
    {"x":0,"y":109,"w":50,"h":52,"ax":18,"ay":172},
    {"x":0,"y":247,"w":51,"h":36,"ax":23,"ay":163},
    {"x":0,"y":285,"w":50,"h":36,"ax":18,"ay":129},
    {"x":0,"y":163,"w":49,"h":40,"ax":30,"ay":144},
    {"x":0,"y":205,"w":49,"h":40,"ax":30,"ay":142}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-tv",
  "layer": "short"
};
