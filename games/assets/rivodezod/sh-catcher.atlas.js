(window.ATLAS = window.ATLAS || {})["sh-catcher"] = {
  "image": "sh-catcher.webp",
  "frames": [
    {"x":0,"y":0,"w":164,"h":297,"ax":136.2,"ay":54.4,"hx":94.4,"hy":264.9,"cx":110.3,"cy":147.1},
    {"x":166,"y":0,"w":173,"h":283,"ax":145.2,"ay":54.4,"hx":107.5,"hy":271.5,"cx":119.3,"cy":147.1}
  ],
  "anims": {"hang":[0,1]},
  "fps": {"hang":4},
  "ppm": 150,
  "note": "Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass."
};
