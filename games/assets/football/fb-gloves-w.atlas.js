(window.ATLAS = window.ATLAS || {})["fb-gloves-w"] = {
  "image": "fb-gloves-w.webp",
  "mask": "fb-gloves-mask2.webp",
  "frames": [
    {"x":0,"y":485,"w":574,"h":330,"ax":287,"ay":167},
    {"x":344,"y":817,"w":318,"h":289,"ax":159,"ay":188},
    {"x":0,"y":0,"w":438,"h":483,"ax":335,"ay":141},
    {"x":0,"y":817,"w":342,"h":304,"ax":432,"ay":355}
  ],
  "anims": {"ready":[0],"catch":[1],"punch":[2],"dive":[3]},
  "fps": {"ready":1,"catch":1,"punch":1,"dive":1},
  "kit": "#ffcc00",
  "of": "fb-gloves"
};
