(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume-shine"] = {
  "image": "sh-trapeze-cel-spin-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":120,"h":232,"ax":77.3,"ay":-28.6,"hx":77.3,"hy":-28.6,"cx":63,"cy":123.8},
    {"x":0,"y":356,"w":232,"h":119,"ax":-27.9,"ay":41.7,"hx":-27.9,"hy":41.7,"cx":124.5,"cy":56},
    {"x":122,"y":0,"w":119,"h":232,"ax":41.7,"ay":259.9,"hx":41.7,"hy":259.9,"cx":56,"cy":107.5},
    {"x":0,"y":234,"w":232,"h":120,"ax":259.9,"ay":77.3,"hx":259.9,"hy":77.3,"cx":107.5,"cy":63}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
