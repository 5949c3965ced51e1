(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume"] = {
  "image": "sh-trapeze-cel-wave-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":142,"h":299,"ax":118.9,"ay":-13,"hx":118.9,"hy":-13,"cx":80.6,"cy":147.6},
    {"x":144,"y":0,"w":155,"h":298,"ax":138.9,"ay":-14,"hx":138.9,"hy":-14,"cx":100.6,"cy":146.6},
    {"x":0,"y":0,"w":142,"h":299,"ax":118.9,"ay":-13,"hx":118.9,"hy":-13,"cx":80.6,"cy":147.6},
    {"x":144,"y":0,"w":155,"h":298,"ax":138.9,"ay":-14,"hx":138.9,"hy":-14,"cx":100.6,"cy":146.6}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 150
};
