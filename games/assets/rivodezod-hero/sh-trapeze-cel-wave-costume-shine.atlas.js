(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-wave-costume-shine"] = {
  "image": "sh-trapeze-cel-wave-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":153,"h":290,"ax":104.9,"ay":-25.7,"hx":104.9,"hy":-25.7,"cx":88.2,"cy":184.9},
    {"x":155,"y":0,"w":169,"h":289,"ax":120.9,"ay":-26.7,"hx":120.9,"hy":-26.7,"cx":104.2,"cy":183.9},
    {"x":0,"y":0,"w":153,"h":290,"ax":104.9,"ay":-25.7,"hx":104.9,"hy":-25.7,"cx":88.2,"cy":184.9},
    {"x":155,"y":0,"w":169,"h":289,"ax":120.9,"ay":-26.7,"hx":120.9,"hy":-26.7,"cx":104.2,"cy":183.9}
  ],
  "anims": {"wave":[0,1,2,3]},
  "fps": {"wave":8},
  "ppm": 170
};
