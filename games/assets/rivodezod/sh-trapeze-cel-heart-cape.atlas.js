(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-cape"] = {
  "image": "sh-trapeze-cel-heart-cape.webp",
  "frames": [
    {"x":0,"y":0,"w":110,"h":152,"ax":97.9,"ay":-116,"hx":97.9,"hy":-116,"cx":59.6,"cy":44.6},
    {"x":0,"y":154,"w":110,"h":152,"ax":97.9,"ay":-116,"hx":97.9,"hy":-116,"cx":59.6,"cy":44.6},
    {"x":0,"y":308,"w":110,"h":152,"ax":97.9,"ay":-116,"hx":97.9,"hy":-116,"cx":59.6,"cy":44.6},
    {"x":0,"y":462,"w":110,"h":152,"ax":97.9,"ay":-116,"hx":97.9,"hy":-116,"cx":59.6,"cy":44.6}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
