(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-shoes"] = {
  "image": "sh-trapeze-cel-spin-shoes.webp",
  "frames": [
    {"x":0,"y":0,"w":103,"h":85,"ax":64.9,"ay":-276.7,"hx":64.9,"hy":-276.7,"cx":48.6,"cy":-67.9},
    {"x":0,"y":87,"w":123,"h":68,"ax":-144.2,"ay":36,"hx":-144.2,"hy":36,"cx":-14,"cy":38},
    {"x":105,"y":0,"w":107,"h":85,"ax":68.9,"ay":360.7,"hx":68.9,"hy":360.7,"cx":55.4,"cy":151.9},
    {"x":125,"y":87,"w":72,"h":66,"ax":294.9,"ay":28,"hx":294.9,"hy":28,"cx":135,"cy":26}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
