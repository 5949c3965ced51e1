(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-shoes"] = {
  "image": "sh-trapeze-cel-spin-shoes.webp",
  "frames": [
    {"x":0,"y":0,"w":103,"h":85,"ax":63.9,"ay":-260.1,"hx":63.9,"hy":-260.1,"cx":48.6,"cy":-67.9},
    {"x":0,"y":87,"w":123,"h":68,"ax":-133.7,"ay":36,"hx":-133.7,"hy":36,"cx":-14,"cy":38},
    {"x":105,"y":0,"w":107,"h":85,"ax":67.9,"ay":344.1,"hx":67.9,"hy":344.1,"cx":55.4,"cy":151.9},
    {"x":125,"y":87,"w":72,"h":66,"ax":282.4,"ay":28,"hx":282.4,"hy":28,"cx":135,"cy":26}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
