(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume-shine"] = {
  "image": "sh-trapeze-cel-heart-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":106,"h":261,"ax":85.9,"ay":-34,"hx":85.9,"hy":-34,"cx":47.6,"cy":126.6},
    {"x":314,"y":0,"w":103,"h":260,"ax":85.9,"ay":-35,"hx":85.9,"hy":-35,"cx":47.6,"cy":125.6},
    {"x":108,"y":0,"w":100,"h":261,"ax":85.9,"ay":-34,"hx":85.9,"hy":-34,"cx":47.6,"cy":126.6},
    {"x":210,"y":0,"w":102,"h":261,"ax":85.9,"ay":-34,"hx":85.9,"hy":-34,"cx":47.6,"cy":126.6}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
