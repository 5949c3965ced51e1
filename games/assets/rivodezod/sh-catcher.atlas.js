(window.ATLAS = window.ATLAS || {})["sh-catcher"] = {
  "image": "sh-catcher.webp",
  "frames": [
    {"x":0,"y":0,"w":137,"h":359,"ax":39.4,"ay":23.1,"hx":38.7,"hy":331.9,"cx":49.3,"cy":126.4},
    {"x":139,"y":0,"w":122,"h":350,"ax":38.4,"ay":23.1,"hx":45,"hy":338.9,"cx":46.5,"cy":129.1}
  ],
  "anims": {"hang":[0,1]},
  "fps": {"hang":4},
  "ppm": 150,
  "note": "Catcher, head down. ax, ay: knees on the bar; hx, hy: hands; cx, cy: centre of mass."
};
