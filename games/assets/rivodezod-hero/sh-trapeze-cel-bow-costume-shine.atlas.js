(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":163,"h":285,"ax":113.9,"ay":-13.1,"hx":113.9,"hy":-13.1,"cx":98.2,"cy":181},
    {"x":330,"y":0,"w":147,"h":283,"ax":94.9,"ay":-15.1,"hx":94.9,"hy":-15.1,"cx":82.3,"cy":178.9},
    {"x":479,"y":0,"w":126,"h":279,"ax":72.9,"ay":-19.1,"hx":72.9,"hy":-19.1,"cx":61.7,"cy":175.1},
    {"x":165,"y":0,"w":163,"h":285,"ax":113.9,"ay":-13.1,"hx":113.9,"hy":-13.1,"cx":98.2,"cy":181}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 170
};
