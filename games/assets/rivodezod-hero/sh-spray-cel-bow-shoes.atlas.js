(window.ATLAS = window.ATLAS || {})["sh-spray-cel-bow-shoes"] = {
  "image": "sh-spray-cel-bow-shoes.webp",
  "frames": [
    {"x":0,"y":228,"w":147,"h":52,"ax":69,"ay":42},
    {"x":0,"y":59,"w":151,"h":55,"ax":69,"ay":45},
    {"x":0,"y":116,"w":153,"h":55,"ax":66,"ay":44},
    {"x":0,"y":0,"w":153,"h":57,"ax":63,"ay":46},
    {"x":0,"y":0,"w":153,"h":57,"ax":63,"ay":46},
    {"x":0,"y":173,"w":152,"h":53,"ax":68,"ay":43}
  ],
  "anims": {"bow":[0,1,2,3,4,5]},
  "fps": {"bow":10},
  "ppm": 165
};
