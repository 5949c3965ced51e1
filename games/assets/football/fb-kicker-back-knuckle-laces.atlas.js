(window.ATLAS = window.ATLAS || {})["fb-kicker-back-knuckle-laces"] = {
  "image": "fb-kicker-back-knuckle-laces.webp",
  "mask": "fb-kicker-back-knuckle-laces-mask.webp",
  "frames": [
    {"x":81,"y":0,"w":5,"h":8,"ax":-62,"ay":36},
    {"x":12,"y":0,"w":9,"h":9,"ax":-69,"ay":64},
    {"x":23,"y":0,"w":9,"h":9,"ax":-68,"ay":75},
    {"x":34,"y":0,"w":10,"h":9,"ax":-66,"ay":79},
    {"x":0,"y":0,"w":10,"h":10,"ax":-64,"ay":70},
    {"x":46,"y":0,"w":9,"h":9,"ax":-52,"ay":38},
    {"x":57,"y":0,"w":10,"h":9,"ax":-44,"ay":25},
    {"x":88,"y":0,"w":4,"h":6,"ax":51,"ay":30},
    {"x":69,"y":0,"w":10,"h":9,"ax":-44,"ay":25}
  ],
  "anims": {"laces":[[],[],[0],[1],[2],[3],[4],[5],[6],[7,8]]},
  "fps": {},
  "of": "fb-kicker-back-knuckle",
  "layer": "laces"
};
