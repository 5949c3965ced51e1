(window.ATLAS = window.ATLAS || {})["fb-kicker-back-knuckle-laces"] = {
  "image": "fb-kicker-back-knuckle-laces.webp",
  "mask": "fb-kicker-back-knuckle-laces-mask.webp",
  "frames": [
    {"x":11,"y":0,"w":6,"h":9,"ax":-62,"ay":37},
    {"x":0,"y":0,"w":9,"h":10,"ax":-70,"ay":65},
    {"x":19,"y":0,"w":10,"h":9,"ax":-68,"ay":76},
    {"x":31,"y":0,"w":10,"h":9,"ax":-66,"ay":80},
    {"x":43,"y":0,"w":10,"h":9,"ax":-64,"ay":70},
    {"x":55,"y":0,"w":8,"h":9,"ax":-53,"ay":38},
    {"x":89,"y":0,"w":4,"h":6,"ax":52,"ay":30},
    {"x":65,"y":0,"w":10,"h":9,"ax":-44,"ay":25},
    {"x":95,"y":0,"w":5,"h":6,"ax":52,"ay":30},
    {"x":77,"y":0,"w":10,"h":9,"ax":-44,"ay":25}
  ],
  "anims": {"laces":[[],[],[0],[1],[2],[3],[4],[5],[6,7],[8,9]]},
  "fps": {},
  "of": "fb-kicker-back-knuckle",
  "layer": "laces"
};
