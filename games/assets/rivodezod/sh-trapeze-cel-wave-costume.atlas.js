(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume"] = {
  "image": "sh-trapeze-cel-wave-costume.webp",
  "frames": [
    {"x":0,"y":0,"w":132,"h":262,"ax":108.9,"ay":-33,"hx":108.9,"hy":-33,"cx":70.6,"cy":127.6},
    {"x":134,"y":0,"w":142,"h":261,"ax":125.9,"ay":-34,"hx":125.9,"hy":-34,"cx":87.6,"cy":126.6},
    {"x":0,"y":0,"w":132,"h":262,"ax":108.9,"ay":-33,"hx":108.9,"hy":-33,"cx":70.6,"cy":127.6},
    {"x":134,"y":0,"w":142,"h":261,"ax":125.9,"ay":-34,"hx":125.9,"hy":-34,"cx":87.6,"cy":126.6}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 150
};
