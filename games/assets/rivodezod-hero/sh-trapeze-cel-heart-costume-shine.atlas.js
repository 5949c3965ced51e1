(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume-shine"] = {
  "image": "sh-trapeze-cel-heart-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":154,"h":195,"ax":108.1,"ay":-95.5,"hx":108.1,"hy":-95.5,"cx":67.2,"cy":73.8},
    {"x":156,"y":0,"w":150,"h":195,"ax":109.1,"ay":-95.5,"hx":109.1,"hy":-95.5,"cx":68.2,"cy":73.8},
    {"x":308,"y":0,"w":137,"h":195,"ax":100.1,"ay":-95.5,"hx":100.1,"hy":-95.5,"cx":59.2,"cy":73.8},
    {"x":447,"y":0,"w":142,"h":195,"ax":102.1,"ay":-95.5,"hx":102.1,"hy":-95.5,"cx":61.2,"cy":73.8}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 170
};
