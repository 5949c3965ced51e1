(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-shoes"] = {
  "image": "sh-trapeze-cel-wave-shoes.webp",
  "frames": [
    {"x":0,"y":0,"w":74,"h":82,"ax":69.9,"ay":-273,"hx":69.9,"hy":-273,"cx":31.6,"cy":-112.4},
    {"x":0,"y":84,"w":74,"h":82,"ax":69.9,"ay":-273,"hx":69.9,"hy":-273,"cx":31.6,"cy":-112.4},
    {"x":0,"y":0,"w":74,"h":82,"ax":69.9,"ay":-273,"hx":69.9,"hy":-273,"cx":31.6,"cy":-112.4},
    {"x":0,"y":84,"w":74,"h":82,"ax":69.9,"ay":-273,"hx":69.9,"hy":-273,"cx":31.6,"cy":-112.4}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 150
};
