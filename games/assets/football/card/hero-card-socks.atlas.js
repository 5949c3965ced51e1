(window.ATLAS = window.ATLAS || {})["hero-card-socks"] = {
  "image": "hero-card-socks.webp",
  "mask": "hero-card-socks-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":63,"h":84,"ax":100.5,"ay":161.1},
    {"x":0,"y":86,"w":60,"h":80,"ax":-11.5,"ay":121.1}
  ],
  "anims": {"socks":[[0,1]]},
  "fps": {},
  "of": "hero-card",
  "layer": "socks"
};
