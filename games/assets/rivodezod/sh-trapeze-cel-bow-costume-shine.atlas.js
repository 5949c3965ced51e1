(window.ATLAS = window.ATLAS || {})["sh-trapeze-cel-bow-costume-shine"] = {
  "image": "sh-trapeze-cel-bow-costume-shine.webp",
  "frames": [
    {"x":0,"y":0,"w":105,"h":272,"ax":75.8,"ay":-31.3,"hx":75.8,"hy":-31.3,"cx":65.2,"cy":133.4},
    {"x":107,"y":0,"w":108,"h":251,"ax":65.6,"ay":-36.3,"hx":65.6,"hy":-36.3,"cx":58.7,"cy":126.7},
    {"x":362,"y":0,"w":118,"h":232,"ax":72.5,"ay":-40.3,"hx":72.5,"hy":-40.3,"cx":64.9,"cy":127.5},
    {"x":217,"y":0,"w":143,"h":239,"ax":83.1,"ay":-36.1,"hx":83.1,"hy":-36.1,"cx":76.2,"cy":127.1}
  ],
  "anims": {"bow":[0,1,2,3]},
  "fps": {"bow":8},
  "ppm": 150
};
