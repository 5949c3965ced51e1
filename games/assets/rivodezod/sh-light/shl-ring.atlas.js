(window.ATLAS = window.ATLAS || {})["shl-ring"] = {
  "image": "shl-ring.webp",
  "mask": "shl-ring-mask.webp",
  "frames": [
    {"x":0,"y":279,"w":198,"h":94,"ax":99,"ay":47},
    {"x":0,"y":171,"w":234,"h":106,"ax":117,"ay":53},
    {"x":0,"y":0,"w":322,"h":169,"ax":161,"ay":102}
  ],
  "anims": {"ring":[0],"ring_on":[1],"ring_hit":[2]},
  "fps": {},
  "note": "A ring of radius 90 on the floor, anchored at its centre; dyed whole."
};
