(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume-shine"] = {
  "image": "sh-trapeze-cel-spin-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":129,"h":248,"ax":85.9,"ay":-11.6,"hx":85.9,"hy":-11.6,"cx":70.6,"cy":149},
    {"x":0,"y":250,"w":248,"h":128,"ax":-11.5,"ay":42.1,"hx":-11.5,"hy":42.1,"cx":149.1,"cy":57.4},
    {"x":131,"y":0,"w":128,"h":248,"ax":42.1,"ay":258.5,"hx":42.1,"hy":258.5,"cx":57.4,"cy":97.9},
    {"x":0,"y":380,"w":249,"h":128,"ax":259.5,"ay":84.9,"hx":259.5,"hy":84.9,"cx":98.9,"cy":69.6}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
