(window.ATLAS = window.ATLAS || {})["sh-spray-cel-bow-shoes"] = {
  "image": "sh-spray-cel-bow-shoes.webp",
  "frames": [
    {"x":0,"y":127,"w":108,"h":34,"ax":50,"ay":25},
    {"x":0,"y":163,"w":114,"h":34,"ax":50,"ay":26},
    {"x":0,"y":47,"w":129,"h":39,"ax":53,"ay":31},
    {"x":0,"y":0,"w":141,"h":45,"ax":56,"ay":37},
    {"x":0,"y":0,"w":141,"h":45,"ax":56,"ay":37},
    {"x":0,"y":88,"w":119,"h":37,"ax":51,"ay":29}
  ],
  "anims": {"bow":[0,1,2,3,4,5]},
  "fps": {"bow":10},
  "ppm": 178
};
