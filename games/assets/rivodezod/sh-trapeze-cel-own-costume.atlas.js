(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume"] = {
  "image": "sh-trapeze-cel-own-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":116,"h":274,"ax":82,"ay":-31.3,"hx":82,"hy":-31.3,"cx":68.4,"cy":132.5},
    {"x":118,"y":0,"w":177,"h":254,"ax":96,"ay":-31.3,"hx":96,"hy":-31.3,"cx":82.4,"cy":132.5},
    {"x":297,"y":0,"w":203,"h":200,"ax":116,"ay":-31.3,"hx":116,"hy":-31.3,"cx":102.4,"cy":132.5},
    {"x":297,"y":0,"w":203,"h":200,"ax":116,"ay":-31.3,"hx":116,"hy":-31.3,"cx":102.4,"cy":132.5}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 150
};
