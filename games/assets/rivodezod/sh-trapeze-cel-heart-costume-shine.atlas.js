(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume-shine"] = {
  "image": "sh-trapeze-cel-heart-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":83,"h":316,"ax":53.5,"ay":-10.8,"hx":53.5,"hy":-10.8,"cx":39.6,"cy":159.1},
    {"x":0,"y":318,"w":83,"h":316,"ax":53.5,"ay":-10.8,"hx":53.5,"hy":-10.8,"cx":39.6,"cy":159.1},
    {"x":0,"y":636,"w":83,"h":316,"ax":53.5,"ay":-10.8,"hx":53.5,"hy":-10.8,"cx":39.6,"cy":159.1},
    {"x":0,"y":954,"w":83,"h":316,"ax":53.5,"ay":-10.8,"hx":53.5,"hy":-10.8,"cx":39.6,"cy":159.1}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
