// Registers the short layer of fb-cel-knees-tv, one frame per step; ax turns negative from frame 5
// on (-2, -6, -9), while the sheet coordinates x and y stay at zero or above.
(window.ATLAS = window.ATLAS || {})["fb-cel-knees-tv-short"] = {
  "image": "fb-cel-knees-tv-short.webp",
  "mask": "fb-cel-knees-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":51,"h":42,"ax":20,"ay":139},
    {"x":0,"y":124,"w":49,"h":37,"ax":26,"ay":146},
    {"x":0,"y":280,"w":50,"h":36,"ax":7,"ay":113},
    {"x":0,"y":44,"w":49,"h":38,"ax":5,"ay":115},
    {"x":0,"y":84,"w":48,"h":38,"ax":2,"ay":110},
    {"x":0,"y":163,"w":48,"h":37,"ax":-2,"ay":107},
    {"x":0,"y":202,"w":49,"h":37,"ax":-6,"ay":107},
    {"x":0,"y":241,"w":49,"h":37,"ax":-9,"ay":107}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-knees-tv",
  "layer": "short"
};
