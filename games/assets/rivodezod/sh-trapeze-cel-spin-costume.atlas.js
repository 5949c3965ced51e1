(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume"] = {
  "image": "sh-trapeze-cel-spin-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":119,"h":253,"ax":76.3,"ay":-10.6,"hx":76.3,"hy":-10.6,"cx":62,"cy":141.8},
    {"x":0,"y":376,"w":252,"h":118,"ax":-10.9,"ay":41.7,"hx":-10.9,"hy":41.7,"cx":141.5,"cy":56},
    {"x":121,"y":0,"w":118,"h":253,"ax":41.7,"ay":262.9,"hx":41.7,"hy":262.9,"cx":56,"cy":110.5},
    {"x":0,"y":255,"w":253,"h":119,"ax":262.9,"ay":76.3,"hx":262.9,"hy":76.3,"cx":110.5,"cy":62}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
