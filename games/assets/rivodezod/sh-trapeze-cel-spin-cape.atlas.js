(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-cape"] = {
  "image": "sh-trapeze-cel-spin-cape.webp",
  "frames": [
    {"x":0,"y":166,"w":137,"h":143,"ax":113,"ay":-116.3,"hx":113,"hy":-116.3,"cx":99.6,"cy":45.7},
    {"x":0,"y":0,"w":148,"h":164,"ax":-56.1,"ay":28,"hx":-56.1,"hy":28,"cx":44.4,"cy":30},
    {"x":139,"y":166,"w":134,"h":135,"ax":47,"ay":260.3,"hx":47,"hy":260.3,"cx":36.4,"cy":98.3},
    {"x":150,"y":0,"w":126,"h":152,"ax":226.2,"ay":123,"hx":226.2,"hy":123,"cx":101.6,"cy":121}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
