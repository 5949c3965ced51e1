// Publishes the short layer of fb-cel-molniya-tv, whose step 3 lists two frames: a 5x10 piece,
// frame 3, and the 44x34 frame 4. Steps 4 to 7 therefore name frames 5 to 8.
(window.ATLAS = window.ATLAS || {})["fb-cel-molniya-tv-short"] = {
  "image": "fb-cel-molniya-tv-short.webp",
  "mask": "fb-cel-molniya-tv-short-mask.webp",
  "frames": [
    {"x":51,"y":0,"w":50,"h":35,"ax":25,"ay":144},
    {"x":103,"y":0,"w":51,"h":34,"ax":15,"ay":126},
    {"x":0,"y":0,"w":49,"h":36,"ax":21,"ay":136},
    {"x":390,"y":0,"w":5,"h":10,"ax":20,"ay":112},
    {"x":156,"y":0,"w":44,"h":34,"ax":15,"ay":137},
    {"x":202,"y":0,"w":45,"h":34,"ax":18,"ay":135},
    {"x":249,"y":0,"w":45,"h":34,"ax":17,"ay":136},
    {"x":296,"y":0,"w":45,"h":34,"ax":18,"ay":135},
    {"x":343,"y":0,"w":45,"h":34,"ax":17,"ay":136}
  ],
  "anims": {"short":[[0],[1],[2],[3,4],[5],[6],[7],[8]]},
  "fps": {},
  "of": "fb-cel-molniya-tv",
  "layer": "short"
};
