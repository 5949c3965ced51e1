(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume"] = {
  "image": "sh-trapeze-cel-jump-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":157,"h":221,"ax":99.8,"ay":-105,"hx":99.8,"hy":-105,"cx":86.2,"cy":67.7},
    {"x":159,"y":0,"w":226,"h":206,"ax":125.8,"ay":-105,"hx":125.8,"hy":-105,"cx":112.2,"cy":67.7},
    {"x":387,"y":0,"w":263,"h":170,"ax":143.8,"ay":-105,"hx":143.8,"hy":-105,"cx":130.2,"cy":67.7},
    {"x":159,"y":0,"w":226,"h":206,"ax":125.8,"ay":-105,"hx":125.8,"hy":-105,"cx":112.2,"cy":67.7}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 170
};
