(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":110,"h":316,"ax":81.5,"ay":-9.8,"hx":81.5,"hy":-9.8,"cx":67.2,"cy":160.2},
    {"x":225,"y":0,"w":93,"h":315,"ax":64.5,"ay":-10.8,"hx":64.5,"hy":-10.8,"cx":53.4,"cy":159.1},
    {"x":320,"y":0,"w":76,"h":313,"ax":47.5,"ay":-12.8,"hx":47.5,"hy":-12.8,"cx":37.8,"cy":157.3},
    {"x":112,"y":0,"w":111,"h":316,"ax":82.5,"ay":-9.8,"hx":82.5,"hy":-9.8,"cx":68.2,"cy":160.2}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 150
};
