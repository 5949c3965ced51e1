(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume-shine"] = {
  "image": "sh-trapeze-cel-jump-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":124,"h":298,"ax":83,"ay":-13.3,"hx":83,"hy":-13.3,"cx":69.7,"cy":150.5},
    {"x":268,"y":0,"w":146,"h":288,"ax":83,"ay":-13.3,"hx":83,"hy":-13.3,"cx":69.7,"cy":150.5},
    {"x":416,"y":0,"w":182,"h":278,"ax":99,"ay":-13.3,"hx":99,"hy":-13.3,"cx":85.7,"cy":150.5},
    {"x":126,"y":0,"w":140,"h":290,"ax":83,"ay":-13.3,"hx":83,"hy":-13.3,"cx":69.7,"cy":150.5}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 150
};
