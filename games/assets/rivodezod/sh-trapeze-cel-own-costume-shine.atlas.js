(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume-shine"] = {
  "image": "sh-trapeze-cel-own-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":127,"h":319,"ax":82.5,"ay":-9.8,"hx":82.5,"hy":-9.8,"cx":68.2,"cy":160.2},
    {"x":129,"y":0,"w":153,"h":306,"ax":82.5,"ay":-9.8,"hx":82.5,"hy":-9.8,"cx":68.2,"cy":160.2},
    {"x":284,"y":0,"w":190,"h":279,"ax":100.5,"ay":-9.8,"hx":100.5,"hy":-9.8,"cx":86.2,"cy":160.2},
    {"x":284,"y":0,"w":190,"h":279,"ax":100.5,"ay":-9.8,"hx":100.5,"hy":-9.8,"cx":86.2,"cy":160.2}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 150
};
