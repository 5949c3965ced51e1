(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume"] = {
  "image": "sh-trapeze-cel-heart-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":149,"h":270,"ax":106.1,"ay":-20.5,"hx":106.1,"hy":-20.5,"cx":65.2,"cy":148.8},
    {"x":151,"y":0,"w":145,"h":268,"ax":106.1,"ay":-22.5,"hx":106.1,"hy":-22.5,"cx":65.2,"cy":146.8},
    {"x":298,"y":0,"w":134,"h":267,"ax":99.1,"ay":-23.5,"hx":99.1,"hy":-23.5,"cx":58.2,"cy":145.8},
    {"x":434,"y":0,"w":138,"h":267,"ax":101.1,"ay":-23.5,"hx":101.1,"hy":-23.5,"cx":60.2,"cy":145.8}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 170
};
