(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume-shine"] = {
  "image": "sh-trapeze-cel-wave-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":179,"h":195,"ax":129.1,"ay":-95.5,"hx":129.1,"hy":-95.5,"cx":88.2,"cy":73.8},
    {"x":181,"y":0,"w":189,"h":195,"ax":149.1,"ay":-95.5,"hx":149.1,"hy":-95.5,"cx":108.2,"cy":73.8},
    {"x":0,"y":0,"w":179,"h":195,"ax":129.1,"ay":-95.5,"hx":129.1,"hy":-95.5,"cx":88.2,"cy":73.8},
    {"x":181,"y":0,"w":189,"h":195,"ax":149.1,"ay":-95.5,"hx":149.1,"hy":-95.5,"cx":108.2,"cy":73.8}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 170
};
