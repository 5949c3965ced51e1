(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume-shine"] = {
  "image": "sh-trapeze-cel-wave-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":157,"h":286,"ax":107.9,"ay":-13.1,"hx":107.9,"hy":-13.1,"cx":92.2,"cy":180.9},
    {"x":159,"y":0,"w":160,"h":285,"ax":110.9,"ay":-14.1,"hx":110.9,"hy":-14.1,"cx":95.2,"cy":179.9},
    {"x":0,"y":0,"w":157,"h":286,"ax":107.9,"ay":-13.1,"hx":107.9,"hy":-13.1,"cx":92.2,"cy":180.9},
    {"x":159,"y":0,"w":160,"h":285,"ax":110.9,"ay":-14.1,"hx":110.9,"hy":-14.1,"cx":95.2,"cy":179.9}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 170
};
