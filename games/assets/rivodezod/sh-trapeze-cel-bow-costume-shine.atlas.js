(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":118,"y":0,"w":116,"h":300,"ax":83,"ay":-14.3,"hx":83,"hy":-14.3,"cx":69.2,"cy":149.5},
    {"x":236,"y":0,"w":98,"h":299,"ax":70,"ay":-15.3,"hx":70,"hy":-15.3,"cx":59.3,"cy":148.5},
    {"x":336,"y":0,"w":87,"h":299,"ax":59,"ay":-15.3,"hx":59,"hy":-15.3,"cx":49.7,"cy":148.7},
    {"x":0,"y":0,"w":116,"h":301,"ax":84,"ay":-13.3,"hx":84,"hy":-13.3,"cx":70.2,"cy":150.5}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 150
};
