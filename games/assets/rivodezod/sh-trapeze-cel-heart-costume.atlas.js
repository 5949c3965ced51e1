(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-heart-costume"] = {
  "image": "sh-trapeze-cel-heart-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":81,"h":300,"ax":52,"ay":-14.3,"hx":52,"hy":-14.3,"cx":38.6,"cy":149.5},
    {"x":0,"y":302,"w":81,"h":299,"ax":52,"ay":-15.3,"hx":52,"hy":-15.3,"cx":38.6,"cy":148.5},
    {"x":0,"y":904,"w":81,"h":298,"ax":52,"ay":-16.3,"hx":52,"hy":-16.3,"cx":38.6,"cy":147.5},
    {"x":0,"y":603,"w":81,"h":299,"ax":52,"ay":-15.3,"hx":52,"hy":-15.3,"cx":38.6,"cy":148.5}
  ],
  "anims": {"heart":[0,1,2,3]},
  "fps": {"heart":8},
  "ppm": 150
};
