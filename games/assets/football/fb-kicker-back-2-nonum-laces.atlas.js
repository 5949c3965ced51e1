(window.ATLAS = window.ATLAS || {})["fb-kicker-back-2-nonum-laces"] = {
  "image": "fb-kicker-back-2-nonum-laces.webp",
  "mask": "fb-kicker-back-2-nonum-laces-mask.webp",
  "frames": [
    {"x":95,"y":0,"w":4,"h":7,"ax":-53,"ay":24},
    {"x":83,"y":0,"w":10,"h":8,"ax":-50,"ay":26},
    {"x":19,"y":0,"w":18,"h":11,"ax":-71,"ay":80},
    {"x":0,"y":0,"w":17,"h":12,"ax":-73,"ay":54},
    {"x":39,"y":0,"w":12,"h":11,"ax":-70,"ay":62},
    {"x":53,"y":0,"w":13,"h":10,"ax":-67,"ay":61},
    {"x":68,"y":0,"w":13,"h":10,"ax":-58,"ay":38}
  ],
  "anims": {"laces":[[0],[],[],[],[1],[2],[3],[4],[5],[6]]},
  "fps": {},
  "of": "fb-kicker-back-2-nonum",
  "layer": "laces"
};
