(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume-shine"] = {
  "image": "sh-trapeze-cel-jump-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":117,"h":303,"ax":82,"ay":-13.3,"hx":82,"hy":-13.3,"cx":69.2,"cy":150.5},
    {"x":119,"y":0,"w":209,"h":286,"ax":116,"ay":-13.3,"hx":116,"hy":-13.3,"cx":103.2,"cy":150.5},
    {"x":330,"y":0,"w":249,"h":257,"ax":136,"ay":-13.3,"hx":136,"hy":-13.3,"cx":123.2,"cy":150.5},
    {"x":119,"y":0,"w":209,"h":286,"ax":116,"ay":-13.3,"hx":116,"hy":-13.3,"cx":103.2,"cy":150.5}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 150
};
