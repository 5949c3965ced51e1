(window.ATLAS = window.ATLAS || {})["fb-cel-flag-tv-short"] = {
  "image": "fb-cel-flag-tv-short.webp",
  "mask": "fb-cel-flag-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":76,"w":50,"h":35,"ax":24,"ay":137},
    {"x":0,"y":113,"w":50,"h":35,"ax":19,"ay":140},
    {"x":0,"y":0,"w":50,"h":36,"ax":16,"ay":142},
    {"x":0,"y":38,"w":50,"h":36,"ax":20,"ay":140},
    {"x":0,"y":150,"w":51,"h":34,"ax":26,"ay":137},
    {"x":0,"y":186,"w":52,"h":33,"ax":30,"ay":140},
    {"x":0,"y":221,"w":52,"h":33,"ax":32,"ay":141},
    {"x":0,"y":256,"w":51,"h":33,"ax":29,"ay":140}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-flag-tv",
  "layer": "short"
};
