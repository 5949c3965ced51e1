(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-own-costume-shine"] = {
  "image": "sh-trapeze-cel-own-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":138,"h":315,"ax":92.8,"ay":-16,"hx":92.8,"hy":-16,"cx":78.3,"cy":156.7},
    {"x":140,"y":0,"w":204,"h":293,"ax":109.8,"ay":-16,"hx":109.8,"hy":-16,"cx":95.3,"cy":156.7},
    {"x":346,"y":0,"w":234,"h":236,"ax":130.8,"ay":-16,"hx":130.8,"hy":-16,"cx":116.3,"cy":156.7},
    {"x":346,"y":0,"w":234,"h":236,"ax":130.8,"ay":-16,"hx":130.8,"hy":-16,"cx":116.3,"cy":156.7}
  ],
  "anims": {"own":[0,1,2,3]},
  "fps": {"own":8},
  "ppm": 170
};
