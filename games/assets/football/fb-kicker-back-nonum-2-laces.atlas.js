(window.ATLAS = window.ATLAS || {})["fb-kicker-back-nonum-2-laces"] = {
  "image": "fb-kicker-back-nonum-2-laces.webp",
  "mask": "fb-kicker-back-nonum-2-laces-mask.webp",
  "frames": [
    {"x":12,"y":0,"w":7,"h":11,"ax":-46,"ay":28},
    {"x":75,"y":0,"w":6,"h":7,"ax":62,"ay":31},
    {"x":31,"y":0,"w":9,"h":8,"ax":70,"ay":32},
    {"x":42,"y":0,"w":9,"h":8,"ax":75,"ay":32},
    {"x":0,"y":0,"w":10,"h":16,"ax":71,"ay":43},
    {"x":21,"y":0,"w":8,"h":10,"ax":-54,"ay":144},
    {"x":53,"y":0,"w":8,"h":8,"ax":-42,"ay":40},
    {"x":63,"y":0,"w":10,"h":8,"ax":-54,"ay":26}
  ],
  "anims": {"laces":[[0],[1],[2],[3],[4,5],[6],[],[],[],[],[],[7]]},
  "fps": {},
  "of": "fb-kicker-back-nonum-2",
  "layer": "laces"
};
