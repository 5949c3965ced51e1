(window.ATLAS = window.ATLAS || {})["hero-card-boots"] = {
  "image": "hero-card-boots.webp",
  "mask": "hero-card-boots-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":78,"h":64,"ax":124.5,"ay":100.1},
    {"x":0,"y":66,"w":80,"h":60,"ax":-0.5,"ay":56.1}
  ],
  "anims": {"boots":[[0,1]]},
  "fps": {},
  "of": "hero-card",
  "layer": "boots"
};
