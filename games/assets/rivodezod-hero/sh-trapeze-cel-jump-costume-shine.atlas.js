(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-jump-costume-shine"] = {
  "image": "sh-trapeze-cel-jump-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":174,"h":287,"ax":123.9,"ay":-25.7,"hx":123.9,"hy":-25.7,"cx":107.7,"cy":184.9},
    {"x":540,"y":0,"w":177,"h":282,"ax":123.9,"ay":-25.7,"hx":123.9,"hy":-25.7,"cx":107.7,"cy":184.9},
    {"x":176,"y":0,"w":186,"h":284,"ax":123.9,"ay":-25.7,"hx":123.9,"hy":-25.7,"cx":107.7,"cy":184.9},
    {"x":364,"y":0,"w":174,"h":283,"ax":123.9,"ay":-25.7,"hx":123.9,"hy":-25.7,"cx":107.7,"cy":184.9}
  ],
  "anims": {"jump":[0,1,2,3]},
  "fps": {"jump":8},
  "ppm": 170
};
