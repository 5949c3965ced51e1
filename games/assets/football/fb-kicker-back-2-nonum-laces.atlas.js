(window.ATLAS = window.ATLAS || {})["fb-kicker-back-2-nonum-laces"] = {
  "image": "fb-kicker-back-2-nonum-laces.webp",
  "mask": "fb-kicker-back-2-nonum-laces-mask.webp",
  "frames": [
    {"x":19,"y":0,"w":6,"h":10,"ax":-43,"ay":27},
    {"x":91,"y":0,"w":9,"h":9,"ax":-50,"ay":27},
    {"x":27,"y":0,"w":17,"h":10,"ax":-71,"ay":79},
    {"x":0,"y":0,"w":17,"h":11,"ax":-73,"ay":53},
    {"x":46,"y":0,"w":13,"h":10,"ax":-69,"ay":61},
    {"x":61,"y":0,"w":13,"h":10,"ax":-67,"ay":61},
    {"x":76,"y":0,"w":13,"h":10,"ax":-57,"ay":38}
  ],
  "anims": {"laces":[[0],[],[],[],[1],[2],[3],[4],[5],[6]]},
  "fps": {},
  "of": "fb-kicker-back-2-nonum",
  "layer": "laces"
};
