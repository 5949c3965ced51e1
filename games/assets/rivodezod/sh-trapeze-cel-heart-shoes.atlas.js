(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-shoes"] = {
  "image": "sh-trapeze-cel-heart-shoes.webp",
  "frames": [
    {"x":0,"y":0,"w":65,"h":72,"ax":41,"ay":-284.3,"hx":41,"hy":-284.3,"cx":27.6,"cy":-120.5},
    {"x":0,"y":74,"w":65,"h":72,"ax":41,"ay":-284.3,"hx":41,"hy":-284.3,"cx":27.6,"cy":-120.5},
    {"x":0,"y":148,"w":65,"h":72,"ax":41,"ay":-284.3,"hx":41,"hy":-284.3,"cx":27.6,"cy":-120.5},
    {"x":0,"y":222,"w":65,"h":72,"ax":41,"ay":-284.3,"hx":41,"hy":-284.3,"cx":27.6,"cy":-120.5}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
