(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume-shine"] = {
  "image": "sh-trapeze-cel-own-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":122,"h":309,"ax":82,"ay":-13.3,"hx":82,"hy":-13.3,"cx":68.4,"cy":150.5},
    {"x":124,"y":0,"w":204,"h":284,"ax":108,"ay":-13.3,"hx":108,"hy":-13.3,"cx":94.4,"cy":150.5},
    {"x":0,"y":311,"w":238,"h":224,"ax":131,"ay":-13.3,"hx":131,"hy":-13.3,"cx":117.4,"cy":150.5},
    {"x":0,"y":311,"w":238,"h":224,"ax":131,"ay":-13.3,"hx":131,"hy":-13.3,"cx":117.4,"cy":150.5}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 150
};
