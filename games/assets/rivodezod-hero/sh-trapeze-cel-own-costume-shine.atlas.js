(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume-shine"] = {
  "image": "sh-trapeze-cel-own-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":163,"h":289,"ax":113.9,"ay":-13.1,"hx":113.9,"hy":-13.1,"cx":98.2,"cy":181},
    {"x":165,"y":0,"w":170,"h":285,"ax":113.9,"ay":-13.1,"hx":113.9,"hy":-13.1,"cx":98.2,"cy":181},
    {"x":337,"y":0,"w":178,"h":272,"ax":113.9,"ay":-13.1,"hx":113.9,"hy":-13.1,"cx":98.2,"cy":181},
    {"x":337,"y":0,"w":178,"h":272,"ax":113.9,"ay":-13.1,"hx":113.9,"hy":-13.1,"cx":98.2,"cy":181}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 170
};
