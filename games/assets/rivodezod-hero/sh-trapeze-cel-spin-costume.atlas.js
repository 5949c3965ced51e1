(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume"] = {
  "image": "sh-trapeze-cel-spin-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":161,"h":285,"ax":112.9,"ay":-13.1,"hx":112.9,"hy":-13.1,"cx":97.6,"cy":179.1},
    {"x":0,"y":392,"w":269,"h":101,"ax":50.3,"ay":52,"hx":50.3,"hy":52,"cx":170,"cy":54},
    {"x":163,"y":0,"w":163,"h":284,"ax":75.9,"ay":295.1,"hx":75.9,"hy":295.1,"cx":63.4,"cy":102.9},
    {"x":0,"y":287,"w":271,"h":103,"ax":250.4,"ay":50,"hx":250.4,"hy":50,"cx":103,"cy":48}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
