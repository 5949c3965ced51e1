(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume-shine"] = {
  "image": "sh-trapeze-cel-own-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":174,"h":293,"ax":124.9,"ay":-25.7,"hx":124.9,"hy":-25.7,"cx":108.2,"cy":185},
    {"x":176,"y":0,"w":180,"h":289,"ax":124.9,"ay":-25.7,"hx":124.9,"hy":-25.7,"cx":108.2,"cy":185},
    {"x":358,"y":0,"w":188,"h":276,"ax":124.9,"ay":-25.7,"hx":124.9,"hy":-25.7,"cx":108.2,"cy":185},
    {"x":358,"y":0,"w":188,"h":276,"ax":124.9,"ay":-25.7,"hx":124.9,"hy":-25.7,"cx":108.2,"cy":185}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 170
};
