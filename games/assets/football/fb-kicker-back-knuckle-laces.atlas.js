(window.ATLAS = window.ATLAS || {})["fb-kicker-back-knuckle-laces"] = {
  "image": "fb-kicker-back-knuckle-laces.webp",
  "mask": "fb-kicker-back-knuckle-laces-mask.webp",
  "frames": [
    {"x":33,"y":0,"w":9,"h":10,"ax":-83,"ay":64},
    {"x":14,"y":0,"w":17,"h":11,"ax":-91,"ay":103},
    {"x":44,"y":0,"w":12,"h":10,"ax":-81,"ay":84},
    {"x":0,"y":0,"w":12,"h":13,"ax":-71,"ay":41},
    {"x":99,"y":0,"w":8,"h":7,"ax":75,"ay":32},
    {"x":58,"y":0,"w":12,"h":10,"ax":-71,"ay":31},
    {"x":109,"y":0,"w":8,"h":7,"ax":75,"ay":32},
    {"x":72,"y":0,"w":13,"h":10,"ax":-70,"ay":31},
    {"x":119,"y":0,"w":5,"h":6,"ax":52,"ay":30},
    {"x":87,"y":0,"w":10,"h":9,"ax":-44,"ay":25}
  ],
  "anims": {"laces":[[],[],[],[0],[1],[2],[3],[4,5],[6,7],[8,9]]},
  "fps": {},
  "of": "fb-kicker-back-knuckle",
  "layer": "laces"
};
