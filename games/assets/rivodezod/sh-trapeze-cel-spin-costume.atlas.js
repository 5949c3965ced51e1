(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume"] = {
  "image": "sh-trapeze-cel-spin-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":110,"h":318,"ax":81.5,"ay":-8.8,"hx":81.5,"hy":-8.8,"cx":67.6,"cy":159.2},
    {"x":0,"y":320,"w":259,"h":85,"ax":38.1,"ay":40,"hx":38.1,"hy":40,"cx":142.4,"cy":42.1},
    {"x":112,"y":0,"w":100,"h":315,"ax":57.5,"ay":322.8,"hx":57.5,"hy":322.8,"cx":46.4,"cy":154.8},
    {"x":0,"y":407,"w":265,"h":76,"ax":256.8,"ay":35,"hx":256.8,"hy":35,"cx":127.6,"cy":32.9}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
