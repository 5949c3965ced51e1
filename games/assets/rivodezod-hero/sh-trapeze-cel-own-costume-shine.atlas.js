(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume-shine"] = {
  "image": "sh-trapeze-cel-own-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":145,"h":228,"ax":95.8,"ay":-103,"hx":95.8,"hy":-103,"cx":81.3,"cy":69.7},
    {"x":147,"y":0,"w":204,"h":205,"ax":109.8,"ay":-103,"hx":109.8,"hy":-103,"cx":95.3,"cy":69.7},
    {"x":0,"y":230,"w":234,"h":148,"ax":130.8,"ay":-103,"hx":130.8,"hy":-103,"cx":116.3,"cy":69.7},
    {"x":0,"y":230,"w":234,"h":148,"ax":130.8,"ay":-103,"hx":130.8,"hy":-103,"cx":116.3,"cy":69.7}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 170
};
