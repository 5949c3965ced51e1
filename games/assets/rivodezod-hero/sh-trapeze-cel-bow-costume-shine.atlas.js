(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":177,"h":289,"ax":124.9,"ay":-25.7,"hx":124.9,"hy":-25.7,"cx":108.2,"cy":185},
    {"x":508,"y":0,"w":161,"h":283,"ax":109.9,"ay":-31.7,"hx":109.9,"hy":-31.7,"cx":96.3,"cy":178.9},
    {"x":357,"y":0,"w":149,"h":284,"ax":96.9,"ay":-30.7,"hx":96.9,"hy":-30.7,"cx":84.7,"cy":180.1},
    {"x":179,"y":0,"w":176,"h":289,"ax":124.9,"ay":-25.7,"hx":124.9,"hy":-25.7,"cx":108.2,"cy":185}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 170
};
