(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume-shine"] = {
  "image": "sh-trapeze-cel-jump-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":163,"h":283,"ax":112.9,"ay":-13.1,"hx":112.9,"hy":-13.1,"cx":97.7,"cy":180.9},
    {"x":509,"y":0,"w":167,"h":278,"ax":112.9,"ay":-13.1,"hx":112.9,"hy":-13.1,"cx":97.7,"cy":180.9},
    {"x":165,"y":0,"w":176,"h":280,"ax":112.9,"ay":-13.1,"hx":112.9,"hy":-13.1,"cx":97.7,"cy":180.9},
    {"x":343,"y":0,"w":164,"h":279,"ax":112.9,"ay":-13.1,"hx":112.9,"hy":-13.1,"cx":97.7,"cy":180.9}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 170
};
