(window.ATLAS = window.ATLAS || {})["hero-card-band"] = {
  "image": "hero-card-band.webp",
  "mask": "hero-card-band-mask.webp",
  "frames": [
    {"x":51,"y":0,"w":53,"h":43,"ax":131.5,"ay":280.1},
    {"x":0,"y":0,"w":49,"h":46,"ax":-80.5,"ay":272.1}
  ],
  "anims": {"band":[[0,1]]},
  "fps": {},
  "of": "hero-card",
  "layer": "band"
};
