(window.ATLAS = window.ATLAS || {})["sh-catcher"] = {
  "image": "sh-catcher.webp",
  "frames": [
    {"x":0,"y":0,"w":195,"h":318,"ax":156.9,"ay":52.4,"hx":108.6,"hy":276.7,"cx":129.5,"cy":151.1},
    {"x":0,"y":320,"w":207,"h":298,"ax":168.9,"ay":52.4,"hx":124.8,"hy":283.3,"cx":141.5,"cy":151.1}
  ],
  "anims": {"hang":[0,1]},
  "fps": {"hang":4},
  "ppm": 170,
  "note": "Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass."
};
