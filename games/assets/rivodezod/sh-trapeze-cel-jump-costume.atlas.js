(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume"] = {
  "image": "sh-trapeze-cel-jump-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":123,"h":313,"ax":80.5,"ay":-9.8,"hx":80.5,"hy":-9.8,"cx":66.6,"cy":160.1},
    {"x":267,"y":0,"w":146,"h":302,"ax":80.5,"ay":-9.8,"hx":80.5,"hy":-9.8,"cx":66.6,"cy":160.1},
    {"x":415,"y":0,"w":188,"h":293,"ax":102.5,"ay":-9.8,"hx":102.5,"hy":-9.8,"cx":88.6,"cy":160.1},
    {"x":125,"y":0,"w":140,"h":305,"ax":80.5,"ay":-9.8,"hx":80.5,"hy":-9.8,"cx":66.6,"cy":160.1}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 150
};
