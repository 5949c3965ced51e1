(window.ATLAS = window.ATLAS || {})["fb-kicker-back-outside-laces"] = {
  "image": "fb-kicker-back-outside-laces.webp",
  "mask": "fb-kicker-back-outside-laces-mask.webp",
  "frames": [
    {"x":38,"y":0,"w":4,"h":9,"ax":-13,"ay":34},
    {"x":0,"y":0,"w":10,"h":16,"ax":6,"ay":56},
    {"x":65,"y":0,"w":4,"h":6,"ax":60,"ay":36},
    {"x":27,"y":0,"w":9,"h":10,"ax":84,"ay":123},
    {"x":19,"y":0,"w":6,"h":13,"ax":61,"ay":45},
    {"x":12,"y":0,"w":5,"h":14,"ax":58,"ay":46},
    {"x":56,"y":0,"w":7,"h":8,"ax":-37,"ay":30},
    {"x":71,"y":0,"w":5,"h":6,"ax":52,"ay":30},
    {"x":44,"y":0,"w":10,"h":9,"ax":-44,"ay":25}
  ],
  "anims": {"laces":[[],[],[0],[1],[2],[3,4],[5],[],[6],[7,8]]},
  "fps": {},
  "of": "fb-kicker-back-outside",
  "layer": "laces"
};
