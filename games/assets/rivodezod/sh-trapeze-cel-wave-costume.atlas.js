(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume"] = {
  "image": "sh-trapeze-cel-wave-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":110,"h":300,"ax":80,"ay":-14.3,"hx":80,"hy":-14.3,"cx":66.2,"cy":149.5},
    {"x":112,"y":0,"w":123,"h":299,"ax":93,"ay":-15.3,"hx":93,"hy":-15.3,"cx":79.2,"cy":148.5},
    {"x":0,"y":0,"w":110,"h":300,"ax":80,"ay":-14.3,"hx":80,"hy":-14.3,"cx":66.2,"cy":149.5},
    {"x":112,"y":0,"w":123,"h":299,"ax":93,"ay":-15.3,"hx":93,"hy":-15.3,"cx":79.2,"cy":148.5}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 150
};
