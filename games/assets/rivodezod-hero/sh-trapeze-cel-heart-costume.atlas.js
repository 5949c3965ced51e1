(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume"] = {
  "image": "sh-trapeze-cel-heart-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":122,"h":289,"ax":72.9,"ay":-25.7,"hx":72.9,"hy":-25.7,"cx":56.6,"cy":184.9},
    {"x":0,"y":291,"w":122,"h":288,"ax":72.9,"ay":-26.7,"hx":72.9,"hy":-26.7,"cx":56.6,"cy":183.9},
    {"x":0,"y":581,"w":122,"h":288,"ax":72.9,"ay":-26.7,"hx":72.9,"hy":-26.7,"cx":56.6,"cy":183.9},
    {"x":0,"y":871,"w":122,"h":288,"ax":72.9,"ay":-26.7,"hx":72.9,"hy":-26.7,"cx":56.6,"cy":183.9}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 170
};
