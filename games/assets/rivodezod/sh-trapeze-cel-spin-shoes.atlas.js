(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-spin-shoes"] = {
  "image": "sh-trapeze-cel-spin-shoes.webp",
  "frames": [
    {"x":74,"y":0,"w":65,"h":59,"ax":42.5,"ay":-310.8,"hx":42.5,"hy":-310.8,"cx":28.6,"cy":-142.8},
    {"x":0,"y":62,"w":80,"h":49,"ax":-181.9,"ay":28,"hx":-181.9,"hy":28,"cx":-77.6,"cy":30.1},
    {"x":0,"y":0,"w":72,"h":60,"ax":50.5,"ay":368.8,"hx":50.5,"hy":368.8,"cx":39.4,"cy":200.8},
    {"x":82,"y":62,"w":73,"h":49,"ax":283.8,"ay":20,"hx":283.8,"hy":20,"cx":154.6,"cy":17.9}
  ],
  "anims": {"spin":[0,1,2,3]},
  "fps": {"spin":10},
  "ppm": 150
};
