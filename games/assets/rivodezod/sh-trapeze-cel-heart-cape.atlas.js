(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-cape"] = {
  "image": "sh-trapeze-cel-heart-cape.webp",
  "frames": [
    {"x":0,"y":0,"w":120,"h":145,"ax":96,"ay":-120.3,"hx":96,"hy":-120.3,"cx":82.6,"cy":43.5},
    {"x":122,"y":0,"w":120,"h":145,"ax":96,"ay":-120.3,"hx":96,"hy":-120.3,"cx":82.6,"cy":43.5},
    {"x":244,"y":0,"w":109,"h":145,"ax":96,"ay":-120.3,"hx":96,"hy":-120.3,"cx":82.6,"cy":43.5},
    {"x":355,"y":0,"w":120,"h":145,"ax":96,"ay":-120.3,"hx":96,"hy":-120.3,"cx":82.6,"cy":43.5}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
