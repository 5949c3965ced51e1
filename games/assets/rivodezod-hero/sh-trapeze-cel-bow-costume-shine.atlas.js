(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":131,"h":224,"ax":85,"ay":-106,"hx":85,"hy":-106,"cx":73.5,"cy":67.6},
    {"x":0,"y":226,"w":120,"h":200,"ax":66.1,"ay":-109.6,"hx":66.1,"hy":-109.6,"cx":59.3,"cy":62.5},
    {"x":0,"y":618,"w":133,"h":165,"ax":74.5,"ay":-127.4,"hx":74.5,"hy":-127.4,"cx":67.4,"cy":50.1},
    {"x":0,"y":428,"w":148,"h":188,"ax":78.5,"ay":-107.4,"hx":78.5,"hy":-107.4,"cx":71.9,"cy":64.8}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 170
};
