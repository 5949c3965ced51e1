(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume"] = {
  "image": "sh-trapeze-cel-jump-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":150,"h":310,"ax":95.8,"ay":-16,"hx":95.8,"hy":-16,"cx":82.2,"cy":156.7},
    {"x":152,"y":0,"w":226,"h":295,"ax":125.8,"ay":-16,"hx":125.8,"hy":-16,"cx":112.2,"cy":156.7},
    {"x":380,"y":0,"w":263,"h":267,"ax":143.8,"ay":-16,"hx":143.8,"hy":-16,"cx":130.2,"cy":156.7},
    {"x":152,"y":0,"w":226,"h":295,"ax":125.8,"ay":-16,"hx":125.8,"hy":-16,"cx":112.2,"cy":156.7}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 170
};
