(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":105,"h":304,"ax":75.8,"ay":-16.3,"hx":75.8,"hy":-16.3,"cx":65.2,"cy":148.4},
    {"x":259,"y":0,"w":128,"h":288,"ax":77.6,"ay":-16.3,"hx":77.6,"hy":-16.3,"cx":70.7,"cy":146.7},
    {"x":389,"y":0,"w":142,"h":269,"ax":84.5,"ay":-19.3,"hx":84.5,"hy":-19.3,"cx":76.9,"cy":148.5},
    {"x":107,"y":0,"w":150,"h":289,"ax":79,"ay":-14.1,"hx":79,"hy":-14.1,"cx":70.3,"cy":148.7}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 150
};
