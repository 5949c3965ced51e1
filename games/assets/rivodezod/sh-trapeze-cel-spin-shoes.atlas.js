(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-shoes"] = {
  "image": "sh-trapeze-cel-spin-shoes.webp",
  "frames": [
    {"x":0,"y":0,"w":63,"h":57,"ax":41,"ay":-299.3,"hx":41,"hy":-299.3,"cx":27.6,"cy":-137.3},
    {"x":72,"y":59,"w":76,"h":47,"ax":-176.1,"ay":27,"hx":-176.1,"hy":27,"cx":-75.6,"cy":29},
    {"x":65,"y":0,"w":70,"h":57,"ax":49,"ay":355.3,"hx":49,"hy":355.3,"cx":38.4,"cy":193.3},
    {"x":0,"y":59,"w":70,"h":48,"ax":273.2,"ay":20,"hx":273.2,"hy":20,"cx":148.6,"cy":18}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
