(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume"] = {
  "image": "sh-trapeze-cel-wave-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":120,"h":316,"ax":89.5,"ay":-9.8,"hx":89.5,"hy":-9.8,"cx":75.1,"cy":160.1},
    {"x":122,"y":0,"w":122,"h":315,"ax":91.5,"ay":-10.8,"hx":91.5,"hy":-10.8,"cx":77.1,"cy":159.1},
    {"x":0,"y":0,"w":120,"h":316,"ax":89.5,"ay":-9.8,"hx":89.5,"hy":-9.8,"cx":75.1,"cy":160.1},
    {"x":122,"y":0,"w":122,"h":315,"ax":91.5,"ay":-10.8,"hx":91.5,"hy":-10.8,"cx":77.1,"cy":159.1}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 150
};
