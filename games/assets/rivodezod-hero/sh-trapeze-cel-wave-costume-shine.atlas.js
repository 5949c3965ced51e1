(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume-shine"] = {
  "image": "sh-trapeze-cel-wave-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":175,"h":272,"ax":127.1,"ay":-18.5,"hx":127.1,"hy":-18.5,"cx":86.2,"cy":150.8},
    {"x":177,"y":0,"w":188,"h":268,"ax":150.1,"ay":-22.5,"hx":150.1,"hy":-22.5,"cx":109.2,"cy":146.8},
    {"x":0,"y":0,"w":175,"h":272,"ax":127.1,"ay":-18.5,"hx":127.1,"hy":-18.5,"cx":86.2,"cy":150.8},
    {"x":177,"y":0,"w":188,"h":268,"ax":150.1,"ay":-22.5,"hx":150.1,"hy":-22.5,"cx":109.2,"cy":146.8}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 170
};
