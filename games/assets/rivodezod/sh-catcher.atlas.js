(window.ATLAS = window.ATLAS || {})["sh-catcher"] = {
  "image": "sh-catcher.webp",
  "frames": [
    {"x":0,"y":0,"w":132,"h":346,"ax":37.6,"ay":22.4,"hx":37,"hy":320.1,"cx":47.2,"cy":122.1},
    {"x":134,"y":0,"w":118,"h":338,"ax":37.6,"ay":22.4,"hx":44,"hy":326.9,"cx":45.5,"cy":124.6}
  ],
  "anims": {"hang":[0,1]},
  "fps": {"hang":4},
  "ppm": 150,
  "note": "Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass."
};
