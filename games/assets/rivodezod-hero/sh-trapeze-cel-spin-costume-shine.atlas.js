(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-costume-shine"] = {
  "image": "sh-trapeze-cel-spin-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":174,"h":290,"ax":123.9,"ay":-24.7,"hx":123.9,"hy":-24.7,"cx":107.6,"cy":184.1},
    {"x":0,"y":292,"w":275,"h":101,"ax":45.8,"ay":52,"hx":45.8,"hy":52,"cx":176,"cy":54},
    {"x":176,"y":0,"w":180,"h":289,"ax":83.9,"ay":311.7,"hx":83.9,"hy":311.7,"cx":70.4,"cy":102.9},
    {"x":0,"y":395,"w":278,"h":101,"ax":262.9,"ay":48,"hx":262.9,"hy":48,"cx":103,"cy":46}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 170
};
