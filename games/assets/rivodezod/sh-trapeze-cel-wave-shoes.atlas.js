(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-shoes"] = {
  "image": "sh-trapeze-cel-wave-shoes.webp",
  "frames": [
    {"x":0,"y":0,"w":84,"h":66,"ax":59,"ay":-290.3,"hx":59,"hy":-290.3,"cx":45.2,"cy":-126.5},
    {"x":86,"y":0,"w":84,"h":66,"ax":59,"ay":-290.3,"hx":59,"hy":-290.3,"cx":45.2,"cy":-126.5},
    {"x":0,"y":0,"w":84,"h":66,"ax":59,"ay":-290.3,"hx":59,"hy":-290.3,"cx":45.2,"cy":-126.5},
    {"x":86,"y":0,"w":84,"h":66,"ax":59,"ay":-290.3,"hx":59,"hy":-290.3,"cx":45.2,"cy":-126.5}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 150
};
