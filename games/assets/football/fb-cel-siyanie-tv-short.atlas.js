(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-tv-short"] = {
  "image": "fb-cel-siyanie-tv-short.webp",
  "mask": "fb-cel-siyanie-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":263,"w":50,"h":34,"ax":17,"ay":124},
    {"x":0,"y":115,"w":50,"h":35,"ax":29,"ay":157},
    {"x":0,"y":152,"w":50,"h":35,"ax":29,"ay":167},
    {"x":0,"y":189,"w":50,"h":35,"ax":29,"ay":168},
    {"x":0,"y":226,"w":50,"h":35,"ax":29,"ay":160},
    {"x":0,"y":0,"w":49,"h":37,"ax":30,"ay":136},
    {"x":0,"y":39,"w":49,"h":36,"ax":27,"ay":146},
    {"x":0,"y":77,"w":49,"h":36,"ax":26,"ay":147}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-siyanie-tv",
  "layer": "short"
};
