(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume"] = {
  "image": "sh-trapeze-cel-heart-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":106,"h":298,"ax":85.9,"ay":-14,"hx":85.9,"hy":-14,"cx":47.6,"cy":146.6},
    {"x":108,"y":0,"w":103,"h":298,"ax":85.9,"ay":-14,"hx":85.9,"hy":-14,"cx":47.6,"cy":146.6},
    {"x":213,"y":0,"w":100,"h":298,"ax":85.9,"ay":-14,"hx":85.9,"hy":-14,"cx":47.6,"cy":146.6},
    {"x":315,"y":0,"w":102,"h":298,"ax":85.9,"ay":-14,"hx":85.9,"hy":-14,"cx":47.6,"cy":146.6}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
