(window.ATLAS = window.ATLAS || {})["sh-catcher"] = {
  "image": "sh-catcher.webp",
  "frames": [
    {"x":0,"y":0,"w":170,"h":371,"ax":65.7,"ay":34,"hx":60,"hy":334.6,"cx":71.1,"cy":101.8},
    {"x":0,"y":373,"w":170,"h":358,"ax":73.7,"ay":34,"hx":76,"hy":342.3,"cx":77.4,"cy":104.3}
  ],
  "anims": {"hang":[0,1]},
  "fps": {"hang":4},
  "ppm": 170,
  "note": "Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass."
};
