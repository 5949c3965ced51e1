(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-shoes"] = {
  "image": "sh-trapeze-cel-spin-shoes.webp",
  "frames": [
    {"x":0,"y":70,"w":52,"h":67,"ax":54.3,"ay":-221.6,"hx":54.3,"hy":-221.6,"cx":40,"cy":-69.2},
    {"x":0,"y":139,"w":67,"h":52,"ax":-220.9,"ay":-2.3,"hx":-220.9,"hy":-2.3,"cx":-68.5,"cy":12},
    {"x":0,"y":0,"w":52,"h":68,"ax":-2.3,"ay":287.9,"hx":-2.3,"hy":287.9,"cx":12,"cy":135.5},
    {"x":0,"y":193,"w":67,"h":52,"ax":287.9,"ay":54.3,"hx":287.9,"hy":54.3,"cx":135.5,"cy":40}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
