(window.ATLAS = window.ATLAS || {})["hero-card-laces"] = {
  "image": "hero-card-laces.webp",
  "mask": "hero-card-laces-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":36,"h":16,"ax":103.5,"ay":98.1},
    {"x":0,"y":18,"w":37,"h":13,"ax":-15.5,"ay":54.1}
  ],
  "anims": {"laces":[[0,1]]},
  "fps": {},
  "of": "hero-card",
  "layer": "laces"
};
