(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-cape"] = {
  "image": "sh-trapeze-cel-jump-cape.webp",
  "frames": [
    {"x":0,"y":0,"w":134,"h":123,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7},
    {"x":0,"y":125,"w":134,"h":123,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7},
    {"x":0,"y":250,"w":134,"h":89,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7},
    {"x":0,"y":125,"w":134,"h":123,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 170
};
