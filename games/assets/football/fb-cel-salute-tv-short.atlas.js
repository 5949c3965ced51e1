(window.ATLAS = window.ATLAS || {})["fb-cel-salute-tv-short"] = {
  "image": "fb-cel-salute-tv-short.webp",
  "mask": "fb-cel-salute-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":73,"w":50,"h":33,"ax":24,"ay":145},
    {"x":0,"y":108,"w":50,"h":33,"ax":24,"ay":145},
    {"x":0,"y":143,"w":50,"h":33,"ax":24,"ay":145},
    {"x":0,"y":178,"w":50,"h":33,"ax":24,"ay":145},
    {"x":0,"y":37,"w":51,"h":34,"ax":17,"ay":122},
    {"x":0,"y":213,"w":49,"h":33,"ax":22,"ay":163},
    {"x":0,"y":0,"w":50,"h":35,"ax":30,"ay":135},
    {"x":0,"y":248,"w":49,"h":33,"ax":24,"ay":141}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-tv",
  "layer": "short"
};
