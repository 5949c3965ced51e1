(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume-shine"] = {
  "image": "sh-trapeze-cel-spin-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":132,"h":166,"ax":88.9,"ay":-93.6,"hx":88.9,"hy":-93.6,"cx":73.6,"cy":67},
    {"x":0,"y":334,"w":164,"h":131,"ax":-94.5,"ay":42.1,"hx":-94.5,"hy":42.1,"cx":66.1,"cy":57.4},
    {"x":0,"y":168,"w":131,"h":164,"ax":42.1,"ay":257.5,"hx":42.1,"hy":257.5,"cx":57.4,"cy":96.9},
    {"x":0,"y":467,"w":165,"h":131,"ax":259.5,"ay":87.9,"hx":259.5,"hy":87.9,"cx":98.9,"cy":72.6}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
