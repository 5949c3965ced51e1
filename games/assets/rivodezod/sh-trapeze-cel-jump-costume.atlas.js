(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume"] = {
  "image": "sh-trapeze-cel-jump-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":116,"h":270,"ax":82,"ay":-31.3,"hx":82,"hy":-31.3,"cx":69.2,"cy":132.5},
    {"x":118,"y":0,"w":184,"h":255,"ax":104,"ay":-31.3,"hx":104,"hy":-31.3,"cx":91.2,"cy":132.5},
    {"x":304,"y":0,"w":219,"h":229,"ax":121,"ay":-31.3,"hx":121,"hy":-31.3,"cx":108.2,"cy":132.5},
    {"x":118,"y":0,"w":184,"h":255,"ax":104,"ay":-31.3,"hx":104,"hy":-31.3,"cx":91.2,"cy":132.5}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 150
};
