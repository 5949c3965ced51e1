(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-cape"] = {
  "image": "sh-trapeze-cel-jump-cape.webp",
  "frames": [
    {"x":0,"y":0,"w":133,"h":141,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7},
    {"x":0,"y":143,"w":133,"h":141,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7},
    {"x":0,"y":286,"w":133,"h":91,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7},
    {"x":0,"y":143,"w":133,"h":141,"ax":94.8,"ay":-130,"hx":94.8,"hy":-130,"cx":81.2,"cy":42.7}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 170
};
